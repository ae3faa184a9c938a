// Time machines, from a patched balloon to the one that arrives the day after tomorrow. They fly over the world map.
import { boat } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin, sqrt } = Math;
const sun = [1, 0.86, 0.62], sky = [0.6, 0.62, 1], blue = [0.4, 0.8, 1];

const plain = (color) => ({ ...materials.plaster, color, second: color });
const cloths = { cream: [0.68, 0.56, 0.38], red: [0.6, 0.07, 0.06], ocean: [0.05, 0.2, 0.45], sea: [0.05, 0.38, 0.38], plum: [0.24, 0.1, 0.42],
    sunny: [0.8, 0.45, 0.06], rosy: [0.75, 0.3, 0.4], moss: [0.22, 0.36, 0.12], white: [0.72, 0.7, 0.74], silver: [0.46, 0.49, 0.6],
    gloom: [0.06, 0.04, 0.12] };
for (const [name, color] of Object.entries(cloths)) materials[name] = plain(color);
materials.brass = { ...materials.gold, color: [0.62, 0.38, 0.1] };
materials.wicker = { ...materials.trim, color: [0.4, 0.22, 0.1] };
materials.hover = { ...materials.crystal, color: [0.2, 0.6, 0.9], glow: [0.2, 0.65, 1] };
materials.flame = { ...materials.light, glow: [1, 0.55, 0.18].map((c) => c * 2.4) };
materials.core = { ...materials.light, color: [0.9, 0.9, 0.6], glow: [1, 0.72, 0.3].map((c) => c * 1.2) };

// An egg of three radii; `dress` says what it wears at each of its fields.
function egg(s, [x, y, z], [rx, ry, rz], dress, sides = 32, rings = 18) {
    const at = (i, j) => { const a = (2 * PI * i) / sides,
        b = (PI * j) / rings; return [x + rx * sin(b) * sin(a), y + ry * cos(b), z + rz * sin(b) * cos(a)]; };
    for (let i = 0; i < sides; ++i) for (let j = 0; j < rings; ++j) { const [a, b, c, d] = [at(i, j), at(i, j + 1), at(i + 1, j + 1), at(i + 1, j)],
        material = dress(i / sides, j / rings); s.triangle(a, b, c, material); s.triangle(a, c, d, material); }
}
function hoop(s, [x, y, z], r, wide, material, lean = PI / 2, turn = 0, parts = 48) {
    const at = (i) => { const a = (2 * PI * i) / parts, u = r * sin(a),
        up = r * cos(a) * cos(lean); return [x + u * cos(turn) - up * sin(turn), y + u * sin(turn) + up * cos(turn), z + r * cos(a) * sin(lean)]; };
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1.04), wide, material);
}

function balloon(s, dress, decks = 1) {
    egg(s, [0, 4.3, 0], [1.75, 1.75, 1.75], dress); s.round(0, 2.1, 0, 0.42, 1.25, 0.85, 20, 'cream', { top: null });
    if (decks > 1) egg(s, [0, 6.25, 0], [1.05, 0.85, 1.05], (u, v) => dress(u + 0.08, v));
    hoop(s, [0, 4.3, 0], 1.78, 0.09, 'brass');
    for (let k = 0; k < decks; ++k) {
        const y = 0.25 - 0.85 * k, w = 0.95 - 0.15 * k;
        s.box(0, y, 0, w, 0.62, w, 'wicker'); for (const up of [0, 0.58]) s.box(0, y + up, 0, w + 0.12, 0.1, w + 0.12, 'brass');
        for (const x of [-1, 1]) for (const z of [-1, 1]) s.beam([(x * w) / 2, y + 0.6, (z * w) / 2],
            k ? [x * 0.4, y + 0.9, z * 0.4] : [x * 0.72, 2.75, z * 0.72], 0.045, 'wicker');
    }
    s.lump(0, 1.7, 0, 0.16, 'flame', 1, { flat: 1.7, rough: 0 }); for (const x of [-0.55, 0.55]) egg(s, [x, 0.35, 0.45], [0.15, 0.22, 0.15], () => 'sunny', 10,
        6);
}
function airship(s, dress, trim, more = () => {}) {
    egg(s, [0, 3, 0], [2.9, 1.15, 1.15], dress, 36, 22); for (const x of [-1.5, 0, 1.5]) { const r = 1.17 * sqrt(1 - (x / 2.9) ** 2); const at = (i) => [x,
        3 + r * cos((PI * i) / 20), r * sin((PI * i) / 20)]; for (let i = 0; i < 40; ++i) s.beam(at(i), at(i + 1.04), 0.07, trim); }
    for (const [y, z] of [[1, 0], [-1, 0], [0, 1]]) for (const k of [0, 1]) s.triangle([2.1, 3 + 0.35 * y, 0.35 * z], [3.35, 3 + 1.25 * y, 1.25 * z],
        [3.1, 3 + 0.1 * y, 0.1 * z], k ? trim : trim);
    s.box(-0.2, 1.25, 0, 1.9, 0.62, 0.8, 'wicker'); s.box(-0.2, 1.85, 0, 2.1, 0.1, 0.95, trim); for (const x of [-0.8, -0.2, 0.4]) s.box(x, 1.42, 0.41, 0.34,
        0.3, 0.04, 'core');
    for (const k of [-1, 1]) s.beam([1.15, 1.55 + 0.42 * k, 0.1], [1.15, 1.55, 0.1], 0.07, 'brass', 0.22); s.lump(1.15, 1.55, 0.1, 0.12, 'brass', 1,
        { rough: 0 });
    more(s);
}
function ship(s, one, other, more = () => {}) {
    materials.canvas = { ...materials.canvas, color: cloths[one], second: cloths[other] };
    s.at(0, 0.6, 0, { scale: 0.74 }, () => { boat(s); more(s); });
    hoop(s, [0, 0.45, 0], 1.5, 0.1, 'hover'); hoop(s, [0, 0.2, 0], 0.9, 0.07, 'hover');
}

const machines = [
    (s) => { const random = chance(5), patches = Array.from({ length: 16 },
        () => [random(), random(0.2, 0.8), ['red', 'sea', 'plum', 'moss'][Math.floor(random(0, 4))]]); balloon(s,
        (u, v) => patches.find(([a, b]) => Math.abs(((u - a + 1.5) % 1) - 0.5) < 0.055 && Math.abs(v - b) < 0.085)?.[2] ?? 'cream'); },
    (s) => balloon(s, (u) => (Math.floor(u * 16) % 2 ? 'red' : 'white')),
    (s) => balloon(s, (u, v) => (v > 0.42 && v < 0.58 ? 'sunny' : Math.floor(u * 8) % 2 ? 'ocean' : 'sea'), 2),
    (s) => airship(s, (u, v) => (Math.abs(v - 0.5) < 0.07 ? 'white' : Math.floor((u + 0.02) * 9) % 3 === 0 ? 'red' : 'cream'), 'brass',
        () => { s.box(-0.1, 2.75, 1.16, 1.1, 0.72, 0.05, 'white'); s.beam([-0.65, 3.45, 1.22], [-0.1, 3.05, 1.24], 0.06, 'ocean',
        0.04); s.beam([-0.1, 3.05, 1.24], [0.45, 3.45, 1.22], 0.06, 'ocean', 0.04); }),
    (s) => airship(s, (u, v) => (v < 0.3 ? 'ocean' : 'plum'), 'rosy', () => {
        for (const x of [-1.55, -0.75]) for (let i = 0; i < 6; ++i) { const p = (k) => [x + 0.25 * cos(PI + (PI * k) / 6),
            3.15 + 0.16 * sin(PI + (PI * k) / 6), 1.17]; s.beam(p(i), p(i + 1.1), 0.08, 'white'); }
        for (let i = 0; i < 6; ++i) s.round(-1.7 + 0.13 * i, 3.85 + 0.17 * i, 0, 0.62 - 0.1 * i, 0.55 - 0.1 * i, 0.18, 16, i % 2 ? 'white' : 'red'); egg(s,
            [-0.9, 4.95, 0], [0.2, 0.2, 0.2], () => 'white', 12, 8);
    }),
    (s) => airship(s, (u, v) => (Math.floor(v * 11) % 2 ? 'silver' : 'white'), 'brass',
        () => { egg(s, [-2.85, 3, 0], [0.35, 0.35, 0.35], () => 'core', 14, 8); }),
    (s) => ship(s, 'cream', 'sunny', () => { const c = [0.3, 3.9, 1.05]; for (const [r, m] of [[0.75, 'wicker']]) hoop(s, c, r, 0.12, m, 0); s.beam(c,
        [0.3, 4.45, 1.08], 0.09, 'wicker'); s.beam(c, [0.72, 3.75, 1.08], 0.09, 'wicker'); }),
    (s) => ship(s, 'white', 'sea', () => { for (const k of [0, 1]) s.triangle([-3.7, 1.6, 0.05 * k], [-0.2, 6.2, 0.05 * k], [-1, 2, 0.3],
        k ? 'sea' : 'white'); s.beam([-3, 1.3, 0], [-4.4, 1.8, 0], 0.12, 'trim'); }),
    (s) => ship(s, 'ocean', 'silver', () => { hoop(s, [1.6, 0.95, 1.3], 0.95, 0.13, 'brass',
        0); for (let i = 0; i < 8; ++i) { const a = (PI * i) / 4; s.beam([1.6, 0.95, 1.3], [1.6 + 1.15 * sin(a), 0.95 + 1.15 * cos(a), 1.3], 0.1, 'wicker',
        0.24); } }),
    (s) => ship(s, 'red', 'sunny', () => {
        for (let i = 0; i < 8; ++i) egg(s, [-3.5 - 0.16 * i, 1.3 + 0.27 * i, 0], [0.36 - 0.02 * i, 0.34, 0.34 - 0.02 * i], () => (i % 2 ? 'sea' : 'moss'), 12,
            8);
        egg(s, [-5.1, 3.5, 0], [0.62, 0.36, 0.4], () => 'sea', 16,
            10); for (const z of [-0.2, 0.2]) { s.beam([-4.8, 3.7, z], [-4.2, 4.4, z], 0.13, 'sunny'); s.lump(-5.3, 3.68, z * 1.6, 0.1, 'core', 1,
            { rough: 0 }); }
        for (let i = 0; i < 5; ++i) { egg(s, [-2.2 + 1.1 * i, 1.25, 1.32], [0.24, 0.28, 0.2], () => 'core', 12, 8); }
    }),
    (s) => {
        egg(s, [0, 3, 0], [1.15, 1.15, 1.15], (u, v) => (v < 0.45 ? 'core' : 'gloom')); s.round(0, 2.85, 0, 1.22, 1.22, 0.2, 30, 'brass'); s.round(0, 1.5, 0,
            0.25, 0.8, 0.5, 20, 'brass', { top: null });
        hoop(s, [0, 3, 0], 2.1, 0.16, 'brass', 0.35, 0.3); hoop(s, [0, 3, 0], 2.45, 0.12, 'silver', 1.25, -0.2); hoop(s, [0, 3, 0], 2.75, 0.09, 'hover', 1.45,
            0.1);
        for (let i = 0; i < 12; ++i) { const a = (PI * i) / 6, u = 2.1 * sin(a),
            up = 2.1 * cos(a) * cos(0.35); s.lump(u * cos(0.3) - up * sin(0.3), 3 + u * sin(0.3) + up * cos(0.3), 2.1 * cos(a) * sin(0.35),
            i % 3 ? 0.13 : 0.22, i % 3 ? 'brass' : 'core', 1, { rough: 0 }); }
        for (const k of [-1, 1]) for (const [a, b, m] of [[0.2, 1.1, 'silver'], [-0.25, 0.75, 'white']]) s.triangle([k * 1.1, 3 + a, -0.1],
            [k * 3.1, 3.4 + b, -0.5], [k * 1.2, 2.5 + a, 0], m);
        s.lamp(0, 4.4, 1.8, [1, 0.7, 0.3], 4, 5);
    },
];
// How high they reach, and how wide they are.
const heights = [6.1, 6.1, 7.1, 4.3, 5.2, 4.3, 5.6, 5.6, 5.6, 5.6, 5.8], lows = [0.2, 0.2, -0.7, 1.2, 1.2, 1.2, 0.2, 0.2, 0.2, 0.2, 0.3];

export const rooms = Object.fromEntries(machines.map((build, at) => {
    const middle = (heights[at] + lows[at]) / 2, wide = Math.max(heights[at] - lows[at], at === 9 ? 7.8 : at > 2 ? 6.6 : 0) + 0.5;
    return [`machine-${at + 1}`, {
        size: [220, 220], rays: 8, air: [0.3, 0.26, 0.38],
        view: { eye: [-3.5, middle + 7, 19], target: [at === 9 ? -0.8 : 0, middle, 0], focus: (220 * 20.6) / wide, centre: [110, 110] },
        mood: { lamps: 1.4, bright: 1 },
        build() { const s = new Solids(); build(s); s.lamp(-5, 9, 7, sun, 22, 20); s.lamp(6, 2, 7, sky, 12, 16); s.lamp(0, 0, 3, blue, 3, 6); return s; },
    }];
}));
