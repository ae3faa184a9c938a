// The artifacts' shrine from within: a ring of columns around an altar, open to the last light. What floats above the altar
// is put there by the screen.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';
import { disc } from './plunder.mjs';

const { PI, cos, sin } = Math;
const dusk = [1, 0.55, 0.42], blue = [0.35, 0.62, 1], gold = [1, 0.74, 0.32];

materials.mirror = { ...materials.marble, color: [0.05, 0.07, 0.16] };
materials.vein = { ...materials.rune, color: [0.6, 0.42, 0.14], glow: [1, 0.66, 0.24].map((c) => c * 1.2) };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

function column(s, x, z) {
    s.box(x, 0, z, 1.15, 0.35, 1.15, 'marble');
    s.round(x, 0.35, z, 0.46, 0.5, 0.25, 16, 'gold');
    for (let i = 0; i < 12; ++i) { const a = (2 * PI * i) / 12; s.round(x + 0.3 * sin(a), 0.6, z + 0.3 * cos(a), 0.12, 0.1, 6.2, 6, 'marble'); }
    s.round(x, 0.6, z, 0.34, 0.28, 6.2, 12, 'marble');
    s.round(x, 6.8, z, 0.36, 0.62, 0.5, 12, 'gold'); s.box(x, 7.3, z, 1.25, 0.3, 1.25, 'marble');
}
function ring(s, y, r, w, sides, material, from = 0, part = 1) {
    for (let i = 0; i < sides; ++i) { const a = from + (2 * PI * i) / sides,
        b = a + (2 * PI * part) / sides; s.beam([r * sin(a), y, r * cos(a)], [r * sin(b), y, r * cos(b)], w, material, 0.04); }
}
function brazier(s, x, z) {
    for (let i = 0; i < 3; ++i) { const a = (2 * PI * i) / 3; s.beam([x + 0.4 * sin(a), 0, z + 0.4 * cos(a)], [x + 0.12 * sin(a), 1.3, z + 0.12 * cos(a)],
        0.08, 'iron'); }
    s.round(x, 1.2, z, 0.2, 0.5, 0.32, 12, 'gold'); s.round(x, 1.5, z, 0.36, 0, 0.75, 7, 'flame', { top: null });
    s.lamp(x, 2, z + 0.6, gold, 5, 8);
}

const shrine = {
    size: [640, 1390], rays: 5, air: [0.13, 0.1, 0.2],
    view: { eye: [0, 5.4, 17], target: [0, 2.4, 0], focus: 1240, centre: [320, 560] },
    mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids();
        disc(s, 0, 0, 0, 9, 'mirror');
        s.quad([-12, -0.02, 18], [12, -0.02, 18], [12, -0.02, 2], [-12, -0.02, 2], 'paving');
        for (const [r, y] of [[4.4, 0], [3.6, 0.28], [2.8, 0.56]]) s.round(0, y, 0, r, r, 0.28, 48, 'marble', { top: 'marble' });
        ring(s, 0.58, 3.2, 0.09, 40, 'vein'); ring(s, 0.86, 2.3, 0.07, 40, 'vein'); ring(s, 0.86, 1.5, 0.05, 32, 'vein');
        for (let i = 0; i < 6; ++i) { const a = (2 * PI * i) / 6; s.beam([1.5 * sin(a), 0.86, 1.5 * cos(a)], [2.3 * sin(a), 0.86, 2.3 * cos(a)], 0.06, 'vein',
            0.04); }
        s.round(0, 0.84, 0, 1, 0.62, 0.3, 8, 'gold'); s.round(0, 1.14, 0, 0.5, 0.62, 0.7, 8, 'marble'); s.round(0, 1.84, 0, 0.82, 0.9, 0.2, 8, 'gold',
            { top: 'vein' });
        for (const angle of [0.62, 1.15, 1.9, 2.5]) for (const side of [-1, 1]) column(s, side * 5.2 * sin(PI - angle), 5.2 * cos(PI - angle));
        for (let i = 0; i < 26; ++i) { const at = (k) => { const a = PI - 2.6 + (5.2 * k) / 26; return [5.2 * sin(a), 7.85, 5.2 * cos(a)]; }; s.beam(at(i),
            at(i + 1), 1.2, 'marble', 0.6); s.beam(at(i).map((v, j) => (j === 1 ? 8.25 : v)), at(i + 1).map((v, j) => (j === 1 ? 8.25 : v)), 1.4, 'gold',
            0.16); }
        brazier(s, -2.3, 5.1); brazier(s, 2.3, 5.1);
        s.lamp(0, 3.4, 1.8, gold, 6, 9); s.lamp(0, 9, -14, dusk, 90, 34); s.lamp(-9, 9, 9, blue, 16, 24); s.lamp(9, 9, 9, blue, 10, 24);
        return s;
    },
};
export const rooms = { shrine };
