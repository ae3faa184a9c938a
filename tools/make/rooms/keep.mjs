// A chamber in the tower, where a boss waits on a round carpet between blue flames.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const blue = [0.3, 0.66, 1], warm = [1, 0.68, 0.36], violet = [0.6, 0.42, 1], moon = [0.5, 0.66, 1];

materials.carpet = { ...materials.plaster, color: [0.3, 0.03, 0.07], second: [0.3, 0.03, 0.07] };
materials.hem = { ...materials.gold, color: [0.6, 0.36, 0.1] };
materials.ghostfire = { ...materials.light, glow: blue.map((c) => c * 2.6) };
materials.night = { ...materials.light, color: [0.08, 0.12, 0.3], glow: [0.1, 0.16, 0.42] };
materials.standard = { ...materials.banner, color: [0.2, 0.05, 0.36] };

const radius = 8.2, middle = -0.6; // of the wall
const onWall = (turn, y, inwards = 0) => [(radius - inwards) * sin(turn), y, middle - (radius - inwards) * cos(turn)];

function wall(s) {
    const parts = 26, from = -1.75, at = (i) => from + (3.5 * i) / parts;
    for (let i = 0; i < parts; ++i) { const step = (3.5 / parts) * radius; s.quad(onWall(at(i), 0), onWall(at(i + 1), 0), onWall(at(i + 1), 20),
        onWall(at(i), 20), 'wall', [step * i, 0]); for (const [y, wide, material] of [[0.2, 0.5, 'stone'], [5.9, 0.34, 'stone'], [6.15, 0.12, 'hem'],
        [11.6, 0.34, 'stone']]) s.beam(onWall(at(i), y, 0.1), onWall(at(i + 1.02), y, 0.1), 0.4, material, wide); }
}
// Pointed, with the night and a star or two behind it.
function window(s, turn, y, size) {
    const at = (u, v, in_ = 0.1) => onWall(turn + (u * size) / radius, y + v * size, in_),
        outline = [[-0.5, 0], [0.5, 0], [0.5, 1.5], [0.32, 1.95], [0, 2.25], [-0.32, 1.95], [-0.5, 1.5]];
    outline.forEach(([u, v], i) => { const [a, b] = outline[(i + 1) % outline.length]; s.triangle(at(0, 1), at(u, v), at(a, b),
        'night'); s.beam(at(u, v, 0.15), at(a, b, 0.15), 0.2 * size, 'stone', 0.3); });
    s.beam(at(0, 0), at(0, 2.2), 0.07, 'iron'); s.beam(at(-0.5, 1.1), at(0.5, 1.1), 0.07, 'iron');
    for (const [u, v] of [[-0.2, 1.6], [0.28, 0.7]]) s.lump(...at(u, v, 0.16), 0.035, 'light', 1, { rough: 0 });
    s.lamp(...onWall(turn, y + 1.2 * size, 1.6), moon, 2.6, 5);
}
function banner(s, turn, y) {
    const at = (u, v, in_ = 0.25) => onWall(turn + u / radius, y + v, in_);
    s.beam(at(-0.75, 0), at(0.75, 0), 0.12, 'hem'); s.quad(at(-0.6, -2.9), at(0.6, -2.9), at(0.6, 0), at(-0.6, 0), 'standard'); s.triangle(at(-0.6, -2.9),
        at(0, -3.5), at(0.6, -2.9), 'standard');
    const star = (i, r) => at(r * sin((PI * i) / 4), -1.4 + r * cos((PI * i) / 4), 0.29); for (let i = 0; i < 8; ++i) s.triangle(at(0, -1.4, 0.29),
        star(i + 1, i % 2 ? 0.46 : 0.2), star(i, i % 2 ? 0.2 : 0.46), 'hem');
}
function brazier(s, x, z) {
    s.round(x, 0, z, 0.46, 0.2, 0.2, 10, 'iron'); s.round(x, 0.2, z, 0.09, 0.09, 1.3, 8, 'iron'); s.round(x, 1.5, z, 0.18, 0.5, 0.36, 12, 'hem',
        { top: 'iron' });
    for (const [dx, h, r] of [[0, 0.5, 0.27], [-0.16, 0.26, 0.18], [0.17, 0.3, 0.18]]) s.lump(x + dx, 1.9 + h * 0.6, z, r, 'ghostfire', 3,
        { flat: 1.9, rough: 0.12 });
    s.lamp(x, 2.7, z + 0.6, blue, 7, 7);
}

export const rooms = {
    keep: {
        size: [640, 1136], rays: 5, air: [0.09, 0.09, 0.2],
        view: { eye: [0, 6, 17], target: [0, 3.2, 0], focus: 1180, centre: [320, 660] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-12, 0, 15], [12, 0, 15], [12, 0, -10], [-12, 0, -10], 'paving');
            wall(s); for (const turn of [-0.36, 0.36]) window(s, turn, 7.2, 1.5); for (const turn of [-0.74, 0, 0.74]) banner(s, turn, turn ? 5.4 : 11.2);
            s.box(0, 0, -7.4, 2.7, 3.4, 0.9, 'stone'); s.box(0, 0, -7.1, 1.9, 2.9, 0.9, 'trim'); for (const x of [-0.5, 0.5]) s.beam([x, 0.1, -6.62],
                [x, 2.8, -6.62], 0.09, 'hem', 0.05);
            s.round(0, 0, 0.4, 3.5, 3.5, 0.08, 44, 'carpet'); s.round(0, 0.08, 0.4, 2.2, 2.2, 0.03, 40, 'standard');
            for (const r of [3.3, 2.95, 2.2]) { const at = (i) => [r * sin((2 * PI * i) / 52), 0.12,
                0.4 + r * cos((2 * PI * i) / 52)]; for (let i = 0; i < 52; ++i) s.beam(at(i), at(i + 1.03), 0.09, 'hem', 0.03); }
            s.quad([-0.95, 0.05, 14], [0.95, 0.05, 14], [0.95, 0.05, 3.7], [-0.95, 0.05, 3.7], 'carpet'); for (const x of [-0.86, 0.86]) s.beam([x, 0.07, 14],
                [x, 0.07, 3.8], 0.08, 'hem', 0.03);
            for (const [x, z] of [[-4.2, 1.6], [4.2, 1.6], [-3.5, -4.2], [3.5, -4.2]]) brazier(s, x, z);
            s.lamp(0, 7, 5, warm, 7, 12); s.lamp(0, 13, 0, violet, 7, 12); s.lamp(0, 4, 9, violet, 4, 10);
            return s;
        },
    },
};
