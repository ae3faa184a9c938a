// The court behind a guild's hall: a tree in blossom, full of red bags, below strings of lanterns.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.55, 0.24], rose = [1, 0.42, 0.46], gold = [1, 0.74, 0.3];

materials.crimson = { ...materials.plaster, color: [0.42, 0.05, 0.05], second: [0.42, 0.05, 0.05] };
materials.paper = { ...materials.light, color: [0.5, 0.03, 0.02], glow: [1, 0.09, 0.03].map((c) => c * 0.5) };
materials.wick = { ...materials.light, glow: [1, 0.6, 0.2].map((c) => c * 2.6) };
materials.bag = { ...materials.banner, color: [0.78, 0.05, 0.04] };

function lantern(s, x, y, z, size) {
    s.lump(x, y, z, size, 'paper', 2, { flat: 0.8, rough: 0 });
    for (const k of [-1, 1]) s.round(x, y + k * size * 0.78 - 0.06 * size, z, size * 0.45, size * 0.45, 0.14 * size, 12, 'gold');
    s.beam([x, y - size * 0.8, z], [x, y - size * 1.6, z], 0.07 * size, 'gold');
    s.lump(x, y - size * 0.2, z + size * 0.2, size * 0.2, 'wick', 1, { rough: 0 });
}
// Hangs between two places, lower in its middle.
function string(s, from, to, lanterns, size) {
    const at = (t) => from.map((v, i) => v + (to[i] - v) * t - (i === 1 ? 2.6 * t * (1 - t) : 0)), parts = 14;
    for (let i = 0; i < parts; ++i) s.beam(at(i / parts), at((i + 1) / parts), 0.05, 'trim');
    for (let i = 1; i <= lanterns; ++i) { const [x, y, z] = at(i / (lanterns + 1)); lantern(s, x, y - size * 1.05, z, size); }
}
function bag(s, x, y, z, size, turn) {
    s.beam([x, y, z], [x, y - 0.4 * size, z], 0.03, 'gold');
    s.at(x, y - 0.4 * size - 0.82 * size, z, { turn }, () => {
        s.box(0, 0, 0, 0.58 * size, 0.82 * size, 0.08 * size, 'bag');
        s.box(0, 0.56 * size, 0.045 * size, 0.58 * size, 0.035 * size, 0.02 * size, 'gold');
        s.round(0, 0.42 * size, 0.05 * size, 0.13 * size, 0.13 * size, 0.01, 12, 'gold');
        s.lump(0, 0.5 * size, 0.05 * size, 0.1 * size, 'gold', 1, { rough: 0, flat: 1 });
    });
}
function tree(s) {
    const limbs = [[[0, 0, 0], [0.15, 1.8, 0.1], 0.95], [[0.1, 1.6, 0.1], [-1.3, 3.4, 0.3], 0.55], [[0.2, 1.6, 0], [1.5, 3.3, 0.2], 0.55],
        [[0.12, 1.7, 0], [0, 4.4, 0], 0.6], [[-0.9, 2.9, 0.2], [-2.5, 3.8, 0.4], 0.3], [[1, 2.8, 0.2], [2.6, 3.7, 0.3], 0.3]];
    for (const [from, to, wide] of limbs) s.beam(from, to, wide, 'trim');
    for (let i = 0; i < 6; ++i) { const a = (2 * PI * i) / 6 + 0.3; s.beam([0.2 * sin(a), 0.45, 0.2 * cos(a)], [1.15 * sin(a), -0.05, 1.15 * cos(a)], 0.34,
        'trim'); }
    const crowns = [[0, 5.4, -0.3, 1.8], [-1.7, 4.7, 0, 1.4], [1.75, 4.6, 0, 1.4], [-2.9, 3.9, 0.3, 1], [3, 3.8, 0.2, 1.05], [-0.7, 6.5, -0.4, 1.1],
        [0.9, 6.3, -0.4, 1.1], [0, 4.4, 0.9, 1.1]], random = chance(4);
    crowns.forEach(([x, y, z, r], i) => {
        s.lump(x, y, z, r, 'blossom', i + 5, { flat: 0.82 });
        for (let k = 0; k < 9; ++k) { const a = random(0, 2 * PI),
            up = random(-0.5, 1); s.lump(x + r * 0.92 * cos(a) * (1 - 0.4 * up * up), y + 0.75 * r * up, z + 0.5 * r * Math.abs(sin(a)) + 0.3,
            random(0.28, 0.46), 'blossom', 9 * i + k + 20, { flat: 0.8 }); }
    });
    const hung = [[-3.2, 3.3, 1.2], [-2.3, 3.75, 1.5], [-1.3, 3.5, 1.75], [-0.35, 3.7, 2.05], [0.65, 3.6, 2.05], [1.6, 3.6, 1.7], [2.5, 3.5, 1.5],
        [3.4, 3.2, 1.2], [-1.9, 5.1, 1.5], [-0.7, 5.4, 1.75], [0.6, 5.3, 1.75], [1.9, 5, 1.6], [0, 6.6, 1.4]];
    hung.forEach(([x, y, z], i) => bag(s, x, y, z, 0.84 + 0.14 * (i % 3), 0.5 * sin(2.1 * i)));
}
function gate(s) {
    const sides = 22, r = 2.5, at = (i, by) => [by * sin((2 * PI * i) / sides), 3 + by * cos((2 * PI * i) / sides), 0.12];
    for (let i = 0; i < sides; ++i) { s.triangle([0, 3, 0.1], at(i + 1, r), at(i, r), 'dark'); s.beam(at(i, r + 0.2), at(i + 1, r + 0.2), 0.5, 'stone', 0.5); }
}

export const rooms = {
    'guild-bags': {
        size: [640, 1136], rays: 5, air: [0.17, 0.08, 0.11],
        view: { eye: [0, 8.6, 24], target: [0, 3.5, 2], focus: 1180, centre: [320, 470] },
        mood: { lamps: 1.45, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(15);
            s.quad([-8, 0, 18], [8, 0, 18], [8, 0, 0], [-8, 0, 0], 'paving');
            s.quad([-8, 0, 0], [8, 0, 0], [8, 16, 0], [-8, 16, 0], 'crimson');
            for (const k of [-1, 1]) { s.round(k * 5.4, 0, 1, 0.45, 0.42, 12, 14, 'crimson'); s.box(k * 5.4, 0, 1, 1.2, 0.5, 1.2, 'stone'); s.box(k * 5.4, 0.5,
                1, 1, 0.14, 1, 'gold'); }
            for (const [y, h] of [[8.4, 0.35], [9, 0.2]]) s.box(0, y, 0.15, 16, h, 0.4, 'gold');
            s.quad([-8, 9.4, 2.2], [8, 9.4, 2.2], [8, 12, 0], [-8, 12, 0], 'slate');
            gate(s);
            string(s, [-5.4, 9.3, 3], [5.4, 9.3, 3], 4, 0.62); string(s, [-6, 10.6, 5], [6, 10.6, 5], 3, 0.78);
            s.round(0, 0, 3.6, 2.7, 2.6, 0.45, 30, 'stone', { top: 'grass' });
            s.at(0, 0.4, 3.6, {}, () => tree(s));
            for (let i = 0; i < 90; ++i) { const a = random(0, 2 * PI),
                d = random(1.2, 6); s.lump(d * sin(a), d < 2.6 ? 0.47 : 0.02, 4.4 + 0.8 * d * cos(a), random(0.06, 0.12), 'blossom', i + 1, { flat: 0.3 }); }
            for (const [x, z, turn] of [[-3.7, 6.6, 0.4], [3.8, 6.4, -0.4]]) s.at(x, 0, z, { turn },
                () => { s.box(0, 0, 0, 1.5, 0.75, 1, 'crimson'); s.box(0, 0.75, 0, 1.56, 0.12, 1.06, 'gold'); s.box(0, 0.36, 0.51, 0.3, 0.36, 0.06,
                'gold'); for (let i = 0; i < 12; ++i) s.round(random(-0.6, 0.6), 0.87 + 0.03 * (i % 3), random(-0.4, 0.4), 0.14, 0.14, 0.04, 10, 'gold'); });
            s.lamp(0, 3, 7.4, warm, 9, 10); s.lamp(0, 7.6, 6, rose, 8, 10); s.lamp(-3.6, 7, 4.5, warm, 4.5, 8); s.lamp(3.6, 7, 4.5, warm, 4.5, 8); s.lamp(-4,
                2, 8.5, gold, 3, 6); s.lamp(4, 2, 8.5, gold, 3, 6); s.lamp(0, 6, 14, rose, 3, 12);
            return s;
        },
    },
};
