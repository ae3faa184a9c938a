// Where five things become one: the fire in its floor, seen from above, and five stones around it from which all runs into
// the middle.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const ember = [1, 0.36, 0.1], warm = [1, 0.66, 0.32], violet = [0.55, 0.42, 1];

materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.soot = { ...materials.paving, color: [0.11, 0.08, 0.13] };
materials.slab = { ...materials.marble, color: [0.2, 0.16, 0.25] };
materials.stream = { ...materials.ember, color: [0.12, 0.02, 0.01], glow: [1, 0.2, 0.04].map((c) => c * 0.42) };
materials.heart = { ...materials.ember, color: [0.12, 0.03, 0.01], glow: [1, 0.27, 0.05].map((c) => c * 0.5) };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

// In points of the screen from the fire, as the layout has them.
const stones = [[0, 180], [220, 50], [136, -174], [-136, -174], [-220, 50]].map(([x, y]) => [x / 60, -y / 60]);

function hoop(s, x, y, z, r, wide, material, parts = 40) {
    const at = (i) => [x + r * sin((2 * PI * i) / parts), y, z + r * cos((2 * PI * i) / parts)];
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1.05), wide, material, 0.08);
}
function stone(s, x, z) {
    s.beam([0, 0.03, 0], [x, 0.03, z], 0.62, 'brass', 0.05); s.beam([0, 0.06, 0], [x, 0.06, z], 0.4, 'stream', 0.05);
    s.round(x, 0, z, 1.28, 1.2, 0.3, 8, 'dark', { top: 'slab' }); hoop(s, x, 0.32, z, 1.02, 0.09, 'brass', 32);
    s.lamp(x, 1.6, z + 0.4, warm, 1.5, 4);
}
function fire(s) {
    s.round(0, 0, 0, 1.95, 1.8, 0.42, 24, 'dark', { top: null }); hoop(s, 0, 0.42, 0, 1.62, 0.42, 'slab', 48); hoop(s, 0, 0.48, 0, 1.38, 0.09, 'brass',
        48); hoop(s, 0, 0.48, 0, 1.86, 0.07, 'brass', 48);
    s.round(0, 0.08, 0, 1.5, 1.5, 0.04, 32, 'heart');
    const random = chance(5);
    for (let i = 0; i < 30; ++i) { const a = random(0, 2 * PI),
        d = random(0.75, 1.3); s.lump(d * sin(a), 0.14, d * cos(a), random(0.1, 0.2), i % 3 ? 'soot' : 'stream', i + 1); }
    s.lamp(0, 1.6, 0, ember, 5, 9);
}
function anvil(s) { s.round(0, 0, 0, 0.6, 0.55, 0.6, 10, 'trim'); s.box(0, 0.6, 0, 0.42, 0.3, 0.4, 'iron'); s.box(0.08, 0.9, 0, 1.25, 0.24, 0.5,
    'iron'); s.beam([-0.6, 1.02, 0], [-0.95, 1.02, 0], 0.22, 'iron'); }
function coal(s, seed) { const random = chance(seed); s.round(0, 0, 0, 0.6, 0.72, 0.7, 12, 'trim', { top: 'soot' }); hoop(s, 0, 0.62, 0, 0.72, 0.07, 'iron',
    20); for (let i = 0; i < 14; ++i) s.lump(random(-0.42, 0.42), 0.78, random(-0.42, 0.42), random(0.12, 0.2), 'iron', i + seed); }
function tongs(s) { for (const k of [-1, 1]) { s.beam([0.12 * k, 0.06, -0.9], [-0.16 * k, 0.06, 0.5], 0.08, 'iron'); s.beam([-0.16 * k, 0.06, 0.5],
    [-0.05 * k, 0.06, 0.9], 0.08, 'iron'); } }
function hammer(s) { s.beam([0, 0.1, -0.8], [0, 0.1, 0.8], 0.12, 'pale'); s.box(0, 0, 0.85, 0.7, 0.28, 0.3, 'iron'); }

export const rooms = {
    melting: {
        size: [640, 1136], rays: 5, air: [0.2, 0.14, 0.25],
        view: { eye: [0, 60, 14], target: [0, 0, 0], focus: 3700, centre: [320, 568] },
        mood: { lamps: 1.45, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-9, 0, 16], [9, 0, 16], [9, 0, -16], [-9, 0, -16], 'soot');
            s.round(0, 0, 0.1, 5.2, 5.2, 0.02, 48, 'slab'); hoop(s, 0, 0.03, 0.1, 5.15, 0.14, 'brass', 72); hoop(s, 0, 0.03, 0.1, 4.8, 0.05, 'brass', 72);
            stones.forEach(([x, z]) => stone(s, x, z));
            fire(s);
            s.at(-4.1, 0, -5, { turn: 0.5 }, () => anvil(s)); s.at(4.2, 0, -5, {}, () => coal(s, 3)); s.at(4.2, 0, 5.2, { turn: 0.7 },
                () => hammer(s)); s.at(-4.2, 0, 5, { turn: -0.5 }, () => tongs(s));
            s.at(3.2, 0, 7, { turn: 2 }, () => tongs(s)); s.at(-3.8, 0, 7.1, {}, () => coal(s, 8)); s.at(-2.2, 0, -7.2, { turn: 1.2 },
                () => hammer(s)); s.at(2.6, 0, -7.4, { turn: -0.3 }, () => anvil(s));
            for (const [x, z] of [[-4.6, -7.5], [4.6, -7.5], [-4.6, 7], [4.6, 7]]) s.lamp(x, 4, z, warm, 5, 9);
            s.lamp(0, 9, 2, violet, 10, 16);
            return s;
        },
    },
};
