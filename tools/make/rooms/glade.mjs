// The clearing where runaway shadows are sealed: a ring of old stones below trees that have seen worse.
import { materials } from '../town/materials.mjs';
import { tree } from '../town/buildings.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.28], moon = [0.42, 0.78, 0.95], jade = [0.25, 1, 0.62], gold = [1, 0.74, 0.28];

materials.paper = { ...materials.gold, color: [0.86, 0.66, 0.3], glow: [1, 0.6, 0.18].map((c) => c * 0.3) };
materials.seal = { ...materials.rune, color: [0.8, 0.5, 0.15], glow: [1, 0.62, 0.16].map((c) => c * 1.5) };
materials.cap = { ...materials.ember, color: [0.1, 0.42, 0.4], glow: [0.1, 0.8, 0.62].map((c) => c * 0.22) };
materials.lacquer = { ...materials.gold, color: [0.4, 0.05, 0.035] };
materials.lawn = { ...materials.grass, color: [0.05, 0.115, 0.075], second: [0.1, 0.16, 0.07] };
materials.moss = { ...materials.leaf, color: [0.07, 0.2, 0.11], second: [0.13, 0.3, 0.13] };

// A strip of paper with a red word on it.
function strip(s, x, y, z, size, turn = 0) {
    s.at(x, y, z, { turn, scale: size }, () => {
        s.quad([-0.13, -0.72, 0], [0.13, -0.72, 0], [0.13, 0, 0], [-0.13, 0, 0], 'paper');
        for (const [low, wide] of [[-0.2, 0.16], [-0.34, 0.1], [-0.46, 0.16], [-0.6, 0.08]]) s.box(0, low, 0.01, wide, 0.06, 0.01, 'banner');
    });
}

function gate(s) {
    const wide = 3.1, high = 5.1;
    for (const k of [-1, 1]) {
        s.round(k * wide, 0, 0, 0.4, 0.32, high, 14, 'lacquer'); s.round(k * wide, 0, 0, 0.56, 0.5, 0.5, 10, 'dark');
        s.lump(k * (wide + 0.25), 0.2, 0.4, 0.45, 'moss', k + 4, { flat: 0.6 });
        strip(s, k * wide, 3.2, 0.42, 1.5);
    }
    s.beam([-wide - 1.2, high - 0.75, 0], [wide + 1.2, high - 0.75, 0], 0.34, 'lacquer', 0.4);
    const roof = (t) => [(wide + 1.75) * t, high + 0.12 + 0.5 * t * t, 0];
    for (let i = -6; i < 6; ++i) { s.beam(roof(i / 6), roof((i + 1) / 6), 0.66, 'slate', 0.3); s.beam(roof(i / 6).map((v, j) => v - (j === 1 ? 0.26 : 0)),
        roof((i + 1) / 6).map((v, j) => v - (j === 1 ? 0.26 : 0)), 0.46, 'lacquer', 0.26); }
    s.box(0, high - 0.6, 0, 0.8, 0.7, 0.4, 'trim');
    // a rope, and what hangs from it
    const at = (t) => [wide * t, 4.05 - 0.55 * (1 - t * t), 0.35];
    for (let i = -8; i < 8; ++i) s.beam(at(i / 8), at((i + 1) / 8), 0.17, 'canvas');
    for (let i = -3; i <= 3; ++i) { const [x, y, z] = at(i / 4); strip(s, x, y, z + 0.1, 1.1 + 0.15 * (i & 1), 0.2 * sin(i * 3)); }
}

function stoneLamp(s, x, z, size = 1) {
    s.at(x, 0, z, { scale: size }, () => {
        s.round(0, 0, 0, 0.5, 0.42, 0.28, 6, 'stone'); s.round(0, 0.28, 0, 0.2, 0.17, 1.05, 6, 'stone'); s.round(0, 1.3, 0, 0.3, 0.46, 0.2, 6, 'stone');
        s.round(0, 1.5, 0, 0.3, 0.3, 0.44, 6, 'light'); for (let i = 0; i < 6; ++i) { const a = (i * PI) / 3; s.beam([0.33 * sin(a), 1.48, 0.33 * cos(a)],
            [0.33 * sin(a), 1.96, 0.33 * cos(a)], 0.09, 'stone'); }
        s.round(0, 1.94, 0, 0.66, 0.14, 0.36, 6, 'stone'); s.lump(0, 2.38, 0, 0.13, 'stone', 3, { rough: 0.05 }); s.lump(0.2, 2.14, 0.2, 0.2, 'moss', 8,
            { flat: 0.5 });
        s.lamp(0, 1.75, 0.9, warm, 5, 7);
    });
}

function mushrooms(s, x, z, seed) {
    const random = chance(seed);
    for (let i = 0; i < 5; ++i) {
        const a = x + random(-0.6, 0.6), b = z + random(-0.4, 0.5), h = random(0.2, 0.6);
        s.round(a, 0, b, 0.06, 0.05, h, 6, 'marble'); s.round(a, h, b, 0.24 * (0.5 + h), 0.03, 0.2 * (0.6 + h), 9, 'cap');
    }
    s.lamp(x, 0.8, z + 0.5, jade, 1.5, 3.6);
}

// Where they are held: a ring of stones around a seal that is alight.
function ring(s) {
    s.round(0, 0, 0, 3.15, 3, 0.2, 32, 'dark', { top: 'dark' }); s.round(0, 0.2, 0, 2.75, 2.7, 0.14, 32, 'stone', { top: 'paving' });
    const circle = (r, w, count, from = 0, part = 1) => { for (let i = 0; i < count; ++i) { const a = from + (2 * PI * i) / count,
        b = a + (2 * PI * part) / count; s.beam([r * sin(a), 0.355, r * cos(a)], [r * sin(b), 0.355, r * cos(b)], w, 'seal', 0.03); } };
    circle(2.42, 0.07, 40); circle(1.5, 0.05, 32);
    for (let i = 0; i < 8; ++i) { const a = (i * PI) / 4,
        b = a + (3 * PI) / 4; s.beam([2.4 * sin(a), 0.355, 2.4 * cos(a)], [2.4 * sin(b), 0.355, 2.4 * cos(b)], 0.045, 'seal', 0.03); }
    for (let i = 0; i < 9; ++i) { const a = (2 * PI * (i + 0.5)) / 9, x = 3.45 * sin(a), z = 3.45 * cos(a),
        low = z > 1; s.round(x, 0, z, 0.32, 0.2, low ? 0.45 : 1.15, 5, 'stone', { turn: i }); if (!low) strip(s, x, 0.98, z + 0.33, 0.8); s.lump(x + 0.2, 0.1,
        z + 0.2, 0.24, 'moss', i + 3, { flat: 0.6 }); }
    s.lamp(0, 1.4, 1.6, gold, 2.6, 6); s.lamp(0, 0.9, -1.6, gold, 2.2, 5);
}

export const glade = {
    size: [640, 1390], rays: 5, air: [0.09, 0.15, 0.2],
    view: { eye: [0, 5.6, 18], target: [0, 2.6, 0], focus: 1400, centre: [320, 800] },
    mood: { lamps: 1.5, bright: 1, air: [0.05, 0.13, 0.16] },
    build() {
        const s = new Solids(), random = chance(11);
        s.quad([-14, 0, 16], [14, 0, 16], [14, 0, -16], [-14, 0, -16], 'lawn');
        for (const [x, z, r] of [[0.1, 4.6, 0.75], [-0.35, 5.9, 0.85], [0.35, 7.2, 0.85], [-0.2, 8.6, 0.95], [0.3, 10.1, 1]]) s.round(x, 0, z, r, r * 0.95,
            0.09, 7, 'stone', { top: 'paving', turn: x * 9 });
        ring(s);
        s.at(0, 0, -4.6, {}, () => gate(s));
        stoneLamp(s, -2.95, 3.9, 0.95); stoneLamp(s, 2.95, 3.9, 0.95);
        for (const [x, z, size, kind] of [[-6.6, -3, 2.6, 'pine'], [6.7, -3.4, 2.8, 'pine'], [-5.4, -8.5, 2.7, 'pine'], [5.2, -9, 2.6, 'pine'],
            [-2.2, -12, 2.5, 'pine'], [2.4, -13, 2.7, 'pine'], [-5.1, 2, 1.5, 'pine'], [5.3, 1.4, 1.6, 'pine']]) s.at(x, 0, z, {},
            () => tree(s, kind, size, x * 7 + 90));
        for (const [x, z] of [[-2.3, 6.2], [2.35, 6.6], [-4.1, 1.1], [4.1, 0.7], [1.75, 9.3], [-1.9, 9]]) mushrooms(s, x, z, x * 10 + 80);
        for (let i = 0; i < 60; ++i) { const x = random(-5, 5),
            z = random(4, 12); if (Math.abs(x) > 1.3) s.lump(x, 0.02, z, random(0.08, 0.26), i % 4 ? 'moss' : 'rock', i + 2, { flat: 0.6 }); }
        s.lamp(-7, 15, 4, moon, 30, 40); s.lamp(8, 12, -14, [0.5, 0.6, 1], 60, 36); s.lamp(0, 4, 13, [0.6, 0.6, 0.9], 3, 14);
        return s;
    },
};
export const rooms = { glade };
