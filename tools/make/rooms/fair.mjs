// What stands on the festival square: a counter for honoured guests, a stage with six places, and the winners' steps.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.68, 0.36], dawn = [1, 0.86, 0.62], rose = [1, 0.42, 0.5];

const plain = (color) => ({ ...materials.banner, color });
materials.velvet = plain([0.2, 0.012, 0.03]);
materials.satin = plain([0.42, 0.03, 0.05]);
materials.plum = plain([0.075, 0.028, 0.13]);
materials.ebony = plain([0.05, 0.024, 0.03]);
materials.bulb = { ...materials.light, glow: [1, 0.74, 0.34].map((c) => c * 2.4) };

// Seen from so far that lengths stay what they are: `scale` points for a metre, and `at` is where the picture says.
const far = 34;
const seen = (scale, tilt, at, centre) => ({ eye: [at[0], at[1] + far * sin(tilt), at[2] + far * cos(tilt)], target: at, focus: scale * far, centre });

function gildedBox(s, x, y, z, w, h, d, face, top) {
    s.box(x, y, z, w, h, d, face, top);
    for (const at of [y, y + h - 0.1]) s.box(x, at, z, w + 0.08, 0.1, d + 0.08, 'gold', top);
    for (const k of [-1, 1]) s.box(x + k * (w / 2 - 0.04), y, z + d / 2, 0.1, h, 0.06, 'gold');
}
function bulbs(s, from, to, y, z, count) {
    for (let i = 0; i < count; ++i) s.lump(from + ((to - from) * i) / (count - 1), y, z, 0.07, 'bulb', 1, { rough: 0 });
}

// --- the counter ---

// Falls in folds, gathered by a cord.
function curtain(s, side) {
    for (let i = 0; i < 6; ++i) {
        const x = side * (2.25 + 0.27 * i), drawn = side * (2.75 + 0.16 * i);
        s.beam([x, 4.2, 0.1], [drawn, 1.9, 0.16], 0.3, i % 2 ? 'velvet' : 'satin', 0.34);
        s.beam([drawn, 1.9, 0.16], [x + side * 0.3, 0, 0.1], 0.3, i % 2 ? 'velvet' : 'satin', 0.34);
    }
    s.box(side * 3.15, 1.82, 0.3, 1.15, 0.16, 0.3, 'gold');
}
function post(s, x, z) {
    s.round(x, 0, z, 0.24, 0.2, 0.1, 14, 'gold'); s.round(x, 0.1, z, 0.07, 0.06, 0.9, 8, 'gold'); s.lump(x, 1.08, z, 0.12, 'gold', 1, { rough: 0 });
}
function rope(s, a, b) {
    const at = (t) => [a[0] + (b[0] - a[0]) * t, 0.92 - 0.9 * t * (1 - t), a[1] + (b[1] - a[1]) * t];
    for (let i = 0; i < 8; ++i) s.beam(at(i / 8), at((i + 1) / 8), 0.1, 'satin');
}
function counter() {
    const s = new Solids();
    s.box(0, -0.3, 1.75, 7.3, 0.3, 4.7, 'gold', 'marble');
    s.box(0, 0, 1.75, 2.6, 0.02, 4.7, 'satin');
    s.box(0, 0, -0.35, 7, 4.2, 0.3, 'plum');
    for (let i = -5; i <= 5; ++i) s.round(i * 0.46, 0, -0.26, 0.2, 0.2, 4.2, 8, 'plum');
    curtain(s, -1); curtain(s, 1);
    s.box(0, 3.95, 0.25, 7.1, 0.5, 0.7, 'satin'); s.box(0, 3.88, 0.28, 7.2, 0.1, 0.74, 'gold'); s.box(0, 4.42, 0.28, 7.2, 0.1, 0.74, 'gold');
    bulbs(s, -3.3, 3.3, 4.2, 0.66, 15);
    gildedBox(s, 0, 0, 1.2, 5.9, 1.85, 1.1, 'ebony', 'velvet');
    for (const k of [-1, 1]) { post(s, k * 3.1, 1.9); post(s, k * 3.1, 3.7); rope(s, [k * 3.1, 1.9], [k * 3.1, 3.7]); }
    s.lamp(0, 3.6, 3.2, dawn, 7, 8); s.lamp(-2.8, 2.6, 3, warm, 4, 6); s.lamp(2.8, 2.6, 3, warm, 4, 6); s.lamp(0, 1.4, 5, rose, 4, 7);
    return s;
}

// --- six places ---

function place(s, x, y, z, size) {
    s.round(x, y, z, size, size * 0.94, 0.14, 32, 'marble', { top: 'marble' }); s.round(x, y + 0.14, z, size * 0.8, size * 0.78, 0.06, 32, 'gold',
        { top: 'satin' });
}
function stage() {
    const s = new Solids(), high = 1.36, deep = 2.5;
    gildedBox(s, 0, 0, deep / 2 - 0.1, 7, high, deep + 0.2, 'plum', 'marble');
    gildedBox(s, 0, 0, -0.85, 6.9, 2 * high, 1.7, 'plum', 'marble');
    s.box(0, 2 * high, -0.85, 2.1, 0.02, 1.7, 'satin'); s.box(0, high, deep / 2, 2.1, 0.02, deep, 'satin');
    for (const x of [-2.35, 0, 2.35]) { place(s, x, 2 * high, -0.72, x ? 0.72 : 0.9); place(s, x, high, deep - 0.85, 0.72); }
    for (const k of [-1, 1]) for (const [y, z] of [[2 * high, -1.4], [high, 0.4]]) { s.round(k * 3.3, y, z, 0.14, 0.1, 0.5, 8, 'gold'); s.lump(k * 3.3,
        y + 0.68, z, 0.2, 'bulb', 2, { rough: 0 }); s.lamp(k * 3, y + 1, z + 0.9, warm, 2.4, 5); }
    bulbs(s, -3.3, 3.3, high - 0.06, deep + 0.06, 17); bulbs(s, -3.3, 3.3, 2 * high - 0.06, 0.06, 17);
    s.lamp(0, 6.4, 3.2, dawn, 11, 11); s.lamp(-3, 4.6, 6, rose, 4, 9); s.lamp(3, 4.6, 6, rose, 4, 9);
    return s;
}

// --- the winners' steps ---

function steps() {
    const s = new Solids();
    s.box(0, -0.22, 0.2, 7.2, 0.22, 2.7, 'gold', 'marble');
    for (const [x, high] of [[0, 2.5], [-2.3, 2.1], [2.3, 1.85]]) {
        gildedBox(s, x, 0, x ? 0.1 : 0, 2.2, high, 1.9, 'dark', 'marble');
        s.box(x, high, x ? 0.1 : 0, 1.5, 0.03, 1.9, 'satin');
    }
    for (const k of [-1, 1]) s.at(k * 3.35, 0, 0.9, {},
        () => { s.round(0, 0, 0, 0.2, 0.12, 2.4, 10, 'marble'); s.round(0, 2.4, 0, 0.14, 0.34, 0.24, 12, 'gold'); s.lump(0, 2.86, 0, 0.26, 'bulb', 4,
        { flat: 1.4, rough: 0.2 }); s.lamp(-k * 0.5, 3.2, 0.8, warm, 3, 6); });
    s.lamp(0, 5.4, 3.4, dawn, 9, 10); s.lamp(0, 1.2, 5, dawn, 4, 8);
    return s;
}

const mood = { lamps: 1.4, bright: 0.98 };
export const rooms = {
    'fair-counter': { size: [640, 560], rays: 5, air: [0.16, 0.1, 0.14], view: seen(89, 0.3, [0, 0, 1.75], [320, 140]), mood, build: counter },
    'fair-stage': { size: [640, 560], rays: 5, air: [0.17, 0.12, 0.18], view: seen(90, 0.61, [0, 1.36, 0], [320, 300]), mood, build: stage },
    'fair-steps': { size: [640, 340], rays: 5, air: [0.19, 0.15, 0.17], view: seen(88, 0.3, [0, 0, 0.95], [320, 50]), mood, build: steps },
};
