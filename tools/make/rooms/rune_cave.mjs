// The cave where runes are cut: standing stones around a table of rock, and signs that glow in all of them.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const violet = [0.62, 0.36, 1], rose = [1, 0.45, 0.8], cold = [0.4, 0.6, 1], warm = [1, 0.66, 0.36];

materials.cliff = { ...materials.rock, color: [0.1, 0.08, 0.19], second: [0.15, 0.11, 0.26] };
materials.slab = { ...materials.plaster, color: [0.2, 0.17, 0.32], second: [0.2, 0.17, 0.32] };
materials.ground = { ...materials.paving, color: [0.13, 0.1, 0.22], second: [0.13, 0.1, 0.22] };
materials.sign = { ...materials.light, color: [0.6, 0.4, 1], glow: violet.map((c) => c * 2.1) };
materials.faintSign = { ...materials.light, color: [0.5, 0.3, 0.9], glow: violet.map((c) => c * 0.8) };
materials.flame = { ...materials.light, glow: [1, 0.66, 0.26].map((c) => c * 3.2) };

// What they stand for is told by strokes: pairs of places between the lower edge (0) and the upper one (1).
const line = (...at) => at.slice(1).map(([x, y], i) => [at[i][0], at[i][1], x, y]);
const signs = [
    [...line([-0.2, 0.1], [0.2, 0.1], [0.28, 0.6], [0, 0.86], [-0.28, 0.6], [-0.2, 0.1]), ...line([0, 0.26], [0, 0.54])], // a lantern
    [...line([-0.36, 0.34], [0.36, 0.34]), ...line([-0.22, 0.34], [0, 0.62], [0.22, 0.34]), ...line([0, 0.76], [0, 1]), ...line([-0.24, 0.68], [-0.38, 0.86]),
        ...line([0.24, 0.68], [0.38, 0.86]), ...line([-0.22, 0.16], [0.22, 0.16])], // the sun above the sea
    [...line([-0.26, 0], [0.26, 0], [-0.26, 1], [0.26, 1], [-0.26, 0])], // an hourglass
    [...line([0, 0.1], [0.34, 0.5], [0, 0.9], [-0.34, 0.5], [0, 0.1]), ...line([0, 0.36], [0, 0.64])], // an eye
    [...line([0, 0], [0, 0.3]), ...line([-0.34, 0.3], [0.34, 0.3], [0, 0.66], [-0.34, 0.3]), ...line([-0.24, 0.62], [0, 1], [0.24, 0.62])], // a tree
    [0.2, 0.5, 0.8].flatMap((y) => line([-0.36, y], [-0.18, y + 0.12], [0, y], [0.18, y + 0.12], [0.36, y])), // waves
    [...line([0.2, 0.95], [-0.2, 0.72], [-0.2, 0.28], [0.2, 0.05], [0.02, 0.34], [0.02, 0.66], [0.2, 0.95])], // the moon
];
function carve(s, which, at, wide, material) { for (const [a, b, c, d] of signs[which % signs.length]) s.beam(at(a, b), at(c, d), wide, material, wide * 0.6); }

function stone(s, x, z, high, turn, which, material = 'sign') {
    s.at(x, 0, z, { turn }, () => {
        const w = 0.3 * high, up = [0, 0.55 * high, 0.9 * high, high], wide = [w, 0.92 * w, 0.74 * w, 0.42 * w];
        for (let i = 0; i < 3; ++i) s.round(0, up[i], 0, wide[i], wide[i + 1], up[i + 1] - up[i], 6, 'slab', { turn: PI / 6, top: i === 2 ? 'slab' : null });
        carve(s, which, (u, v) => [1.12 * w * u, high * (0.26 + 0.46 * v), w * (0.9 - 0.1 * v)], 0.026 * high, material);
    });
    s.lamp(x + 0.9 * sin(turn), 0.5 * high, z + 0.9 * cos(turn), violet, 2.4, 4.5);
}
// The table lies on three steps; a ring of signs runs around what is cut on it.
function table(s, x, z) {
    for (const [r, y, h] of [[3, 0, 0.22], [2.6, 0.22, 0.22], [1.7, 0.44, 0.62]]) s.round(x, y, z, r, 0.97 * r, h, 30, 'slab');
    const ring = (r, y, wide, material) => { const at = (i) => [x + r * sin((2 * PI * i) / 48), y,
        z + r * cos((2 * PI * i) / 48)]; for (let i = 0; i < 48; ++i) s.beam(at(i), at(i + 1.02), wide, material, 0.03); };
    ring(2.42, 0.46, 0.05, 'faintSign'); ring(1.5, 1.08, 0.06, 'sign');
    for (let i = 0; i < 14; ++i) { const a = (2 * PI * i) / 14,
        out = [sin(a), cos(a)]; carve(s, i, (u, v) => { const r = 2.28 - 0.42 * v; return [x + r * out[0] + 0.42 * u * out[1], 0.47,
        z + r * out[1] - 0.42 * u * out[0]]; }, 0.045, 'sign'); }
    carve(s, 0, (u, v) => [x + 2 * u, 1.1, z + 0.95 - 1.9 * v], 0.09, 'sign');
    s.lamp(x, 2.6, z + 0.4, violet, 7, 7); s.lamp(x, 1.5, z + 2, rose, 2, 4);
}
function candle(s, x, z, h) { s.round(x, 0, z, 0.1, 0.09, h, 9, 'marble'); s.lump(x, h + 0.09, z, 0.05, 'flame', 1, { flat: 2, rough: 0 }); s.lamp(x, h + 0.4,
    z + 0.3, warm, 1.5, 3); }

export const rooms = {
    'rune-cave': {
        size: [640, 1136], rays: 5, air: [0.09, 0.07, 0.2],
        view: { eye: [0, 5.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 440] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(12);
            s.quad([-10, 0, 14], [10, 0, 14], [10, 0, -5], [-10, 0, -5], 'ground');
            s.quad([-12, 0, -7], [12, 0, -7], [12, 22, -7], [-12, 22, -7], 'cliff');
            for (let i = 0; i < 34; ++i) s.lump(random(-8, 8), random(0, 16), -6.4 + random(-0.6, 0.6), random(1.6, 2.6), 'cliff', i + 3);
            for (let i = 0; i < 14; ++i) { const side = i % 2 ? 1
                : -1; s.lump(side * random(5.2, 6.6), random(0, 13), random(-4, 1), random(1.1, 2), 'cliff', i + 60); }
            for (let i = 0; i < 11; ++i) s.round(random(-5, 5), 13 - random(3, 5.2), random(-4, -1), 0.02, random(0.3, 0.55), 6, 7, 'cliff');
            for (const [x, z, high, turn, which] of [[-3.9, -2.2, 5.4, 0.4, 0], [3.9, -2.2, 5.2, -0.4, 2], [-1.7, -4, 6.4, 0.14, 1], [1.8, -4, 6.1, -0.14, 4],
                [-4.9, 1, 3.2, 0.8, 5], [4.9, 1.1, 3, -0.8, 6]]) stone(s, x, z, high, turn, which);
            table(s, 0, 0.6);
            for (const [x, z, h] of [[-3.1, 3, 0.5], [-2.8, 3.4, 0.32], [3, 3.1, 0.55], [3.4, 2.8, 0.36], [2.75, 3.6, 0.22]]) candle(s, x, z, h);
            s.lamp(0, 9, 0, cold, 7, 12); s.lamp(0, 6, 8, violet, 4, 12); s.lamp(0, 13, -2, rose, 4, 8);
            return s;
        },
    },
};
