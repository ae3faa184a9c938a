// The player's room at the inn: a bed, the evening in the window, and in the middle the knapsack that everything goes into.
import { barrel } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.7, 0.38], dusk = [1, 0.5, 0.42], violet = [0.6, 0.45, 1];

materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.cloth = { ...materials.plaster, color: [0.14, 0.2, 0.13] };
materials.flap = { ...materials.plaster, color: [0.2, 0.27, 0.15] };
materials.strap = { ...materials.trim, color: [0.23, 0.1, 0.05] };
materials.quilt = { ...materials.canvas, color: [0.3, 0.06, 0.1], second: [0.42, 0.13, 0.1] };
materials.sheet = { ...materials.plaster, color: [0.6, 0.54, 0.5] };
materials.boards = { ...materials.wood, color: [0.24, 0.12, 0.07] };
materials.lime = { ...materials.plaster, color: [0.34, 0.24, 0.22] };
materials.pane = { ...materials.window, color: [0.25, 0.1, 0.1], glow: [1, 0.36, 0.2].map((c) => c * 0.5) };
materials.chart = { ...materials.plaster, color: [0.42, 0.3, 0.16] };
materials.rug = { ...materials.plaster, color: [0.16, 0.06, 0.2] };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

// A cylinder from one point to another: blankets, maps, bread.
function roll(s, a, b, r, material, end = material) {
    const d = b.map((v, i) => v - a[i]), l = Math.hypot(...d), u = [d[2] / l, 0, -d[0] / l], sides = 18;
    const p = (from, i) => { const t = (2 * PI * i) / sides; return from.map((v, n) => v + r * (cos(t) * u[n] + (n === 1 ? sin(t) : 0))); };
    for (let i = 0; i < sides; ++i) { s.quad(p(a, i), p(b, i), p(b, i + 1), p(a, i + 1), material, [0, 0.1 * i]); s.triangle(a, p(a, i + 1), p(a, i),
        end); s.triangle(b, p(b, i), p(b, i + 1), end); }
}
function belt(s, x, y, z, r, wide, from, to, material) {
    const parts = 16, at = (i) => { const a = from + ((to - from) * i) / parts; return [x + r * sin(a), y, z + r * cos(a)]; };
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1.05), 0.05, material, wide);
}
function knapsack(s) {
    const shape = [[0.92, 0], [1.12, 0.25], [1.16, 0.8], [1.08, 1.5], [0.98, 1.9], [0.6, 2.08]];
    for (let i = 0; i + 1 < shape.length; ++i) s.round(0, shape[i][1], 0, shape[i][0], shape[i + 1][0], shape[i + 1][1] - shape[i][1], 30, 'cloth',
        { top: i + 2 === shape.length ? 'cloth' : null });
    // what looks out of it, the flap, and the blanket on top
    roll(s, [-0.55, 1.9, -0.2], [-0.95, 3.1, -0.3], 0.13, 'sheet'); s.beam([0.6, 1.9, -0.3], [1, 3.2, -0.35], 0.1, 'iron'); s.beam([0.72, 2.86, -0.34],
        [1.1, 2.74, -0.34], 0.08, 'brass'); roll(s, [0.1, 1.9, -0.45], [0.3, 2.95, -0.5], 0.15, 'amber');
    for (let i = 0; i < 4; ++i) s.round(0, 1.55 + 0.17 * i, 0.06, 1.16 - 0.06 * i, 1.1 - 0.08 * i, 0.17, 30, 'flap', { top: i === 3 ? 'flap' : null });
    roll(s, [-1.15, 2.42, 0.1], [1.15, 2.42, 0.1], 0.27, 'quilt',
        'sheet'); for (const x of [-0.6, 0.6]) { roll(s, [x - 0.05, 2.42, 0.1], [x + 0.05, 2.42, 0.1], 0.3, 'strap'); s.beam([x, 1.75, 1.08], [x, 0.95, 1.2],
        0.13, 'strap', 0.05); s.box(x, 1.0, 1.2, 0.2, 0.2, 0.06, 'brass'); }
    belt(s, 0, 1.5, 0, 1.19, 0.1, -1.6, 1.6, 'strap');
    for (const side of [-1, 1]) { s.round(side * 1.2, 0.25, 0.25, 0.38, 0.42, 0.7, 16, 'flap'); s.round(side * 1.2, 0.9, 0.25, 0.45, 0.4, 0.16, 16, 'strap',
        { top: 'flap' }); }
    s.box(0, 0.3, 1.12, 0.78, 0.6, 0.22, 'flap'); s.box(0, 0.78, 1.15, 0.84, 0.2, 0.24, 'strap'); s.lump(0, 0.84, 1.3, 0.06, 'brass', 1, { rough: 0 });
}
function bed(s) {
    s.at(-4, 0, -1.2, { turn: 0.12 }, () => { s.box(0, 0.2, 0, 2.7, 0.5, 4.4, 'trim'); s.box(0, 0.7, 0.2, 2.5, 0.35, 3.9, 'quilt'); s.box(0, 0.7, -1.75, 2.4,
        0.5, 0.8, 'sheet'); s.box(0, 0, -2.25, 2.9, 2.3, 0.2, 'trim'); s.box(0, 0, 2.2, 2.9, 1.25, 0.2, 'trim'); });
}
function lantern(s, x, y, z) { s.round(x, y, z, 0.26, 0.22, 0.1, 8,
    'iron'); for (const k of [-0.17, 0.17]) { s.box(x + k, y + 0.1, z, 0.04, 0.5, 0.04, 'iron'); s.box(x, y + 0.1, z + k, 0.04, 0.5, 0.04, 'iron'); } s.lump(x,
    y + 0.3, z, 0.1, 'flame', 1, { flat: 1.6, rough: 0 }); s.round(x, y + 0.6, z, 0.27, 0.05, 0.2, 8, 'iron'); s.lamp(x, y + 0.6, z + 0.6, warm, 4.5, 7); }

export const rooms = {
    inn: {
        size: [640, 1136], rays: 5, air: [0.18, 0.12, 0.18],
        view: { eye: [0, 4.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 430] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(4);
            s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -4], [-9, 0, -4], 'boards'); s.quad([-9, 0, -4], [9, 0, -4], [9, 19, -4], [-9, 19, -4], 'lime');
            for (const x of [-5.3, -1.9, 2.2, 5.4]) s.box(x, 0, -3.9, 0.34, 19, 0.3, 'trim'); for (const y of [0, 7.4, 11.6]) s.box(0, y, -3.85, 12, 0.36,
                0.34, 'trim');
            s.box(0.15, 3.2, -3.9, 2.9, 3.3, 0.12, 'trim'); s.quad([-1.05, 3.4, -3.8], [1.35, 3.4, -3.8], [1.35, 6.3, -3.8], [-1.05, 6.3, -3.8],
                'pane'); s.box(0.15, 3.05, -3.6, 3.2, 0.14, 0.6, 'trim');
            for (const side of [-1, 1]) s.at(0.15 + side * 1.65, 3.1, -3.6, {},
                () => { for (let i = 0; i < 4; ++i) s.box(side * 0.14 * i, 0, 0.03 * (i % 2), 0.14, 3.5, 0.1, 'quilt'); });
            s.round(0.9, 3.19, -3.5, 0.16, 0.2, 0.24, 10, 'amber'); for (let i = 0; i < 7; ++i) s.lump(0.9 + random(-0.16, 0.16), 3.6 + random(0, 0.24), -3.5,
                0.12, i % 2 ? 'blossom' : 'leaf', i + 2);
            // a map with two islands and the way between them, and a shelf
            s.box(3.8, 3.8, -3.82, 2.2, 1.6, 0.05, 'chart');
            for (const [x, y, r, seed] of [[3.2, 4.25, 0.3, 2], [3.5, 4.1, 0.22, 3], [4.4, 4.95, 0.28, 5], [4.15, 5.05, 0.2, 6]]) s.at(x, y, -3.78, {},
                () => s.lump(0, 0, 0, r, 'leaf', seed, { rough: 0.3, flat: 0.8 }));
            for (let i = 0; i < 6; ++i) s.box(3.45 + 0.13 * i, 4.4 + 0.07 * i + 0.05 * (i % 2), -3.5, 0.07, 0.05, 0.02, 'banner');
            s.box(3.8, 2.4, -3.5, 2.5, 0.12, 0.7, 'trim'); for (let x = 2.8; x < 4.3; ) { const w = random(0.14, 0.26); s.box(x + w / 2, 2.52, -3.5, w * 0.9,
                random(0.5, 0.8), 0.45, ['banner', 'teal', 'violet', 'amber', 'blue'][Math.floor(random(0, 5))]); x += w; }
            bed(s); s.round(0.1, 0.01, 1.6, 3.1, 3.1, 0.03, 40,
                'rug'); for (const r of [2.9, 2.5]) { const at = (i) => [0.1 + r * sin((2 * PI * i) / 48), 0.05,
                1.6 + r * cos((2 * PI * i) / 48)]; for (let i = 0; i < 48; ++i) s.beam(at(i), at(i + 1.03), 0.08, 'brass', 0.03); }
            s.at(0.1, 0.04, 1.5, { turn: -0.12 }, () => knapsack(s));
            barrel(s, 4.1, 0.2); lantern(s, 4.1, 0.9, 0.2); lantern(s, -2.3, 0.04, 2.6);
            for (const [x, turn] of [[2.35, 0.5], [2.8, 0.2]]) s.at(x, 0.04, 2.7, { turn },
                () => { s.round(0, 0, 0, 0.2, 0.18, 0.62, 12, 'strap', { top: 'inside' }); s.box(0, 0, 0.18, 0.32, 0.2, 0.5, 'strap'); });
            s.lamp(0.2, 4.6, -2.2, dusk, 10, 10); s.lamp(0, 5, 8, violet, 6, 14); s.lamp(-2, 5, 5, warm, 5, 10); s.lamp(3, 7, 1, warm, 4, 10);
            return s;
        },
    },
};
materials.inside = { ...materials.trim, color: [0.03, 0.015, 0.015] };
