// Two sides of a bad habit: the attic where loot lies on the table, and a house of five storeys whose people sleep. The
// night sky is behind both.
import { barrel, crate } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { chest } from './harbour.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.28], moon = [0.5, 0.66, 1];

materials.felt = { ...materials.grass, color: [0.035, 0.13, 0.1], second: [0.05, 0.17, 0.12] };
materials.sack = { ...materials.plaster, color: [0.36, 0.26, 0.15] };
materials.rug = { ...materials.canvas, color: [0.03, 0.035, 0.12], second: [0.05, 0.03, 0.11] };
materials.fringe = { ...materials.gold, color: [0.35, 0.17, 0.05] };
materials.night = { ...materials.plaster, color: [0.06, 0.065, 0.13] };
materials.soot = { ...materials.iron, color: [0.012, 0.011, 0.02] };
materials.eye = { ...materials.light, glow: [0.75, 1, 0.35].map((c) => c * 1.6) };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

// --- the attic ---

// A wall around a round hole, w to each side and h up from y.
function wallWithHole(s, z, [cx, cy], r, w, y, h, material) {
    const sides = 32, rim = (i, k) => [cx + k * r * sin((2 * PI * i) / sides), cy + k * r * cos((2 * PI * i) / sides), z];
    const edge = (i) => {
        const a = (2 * PI * i) / sides, dx = sin(a), dy = cos(a),
            far = Math.min(dx ? (dx > 0 ? w - cx : w + cx) / Math.abs(dx) : 99, dy ? (dy > 0 ? y + h - cy : cy - y) / Math.abs(dy) : 99);
        return [cx + far * dx, cy + far * dy, z];
    };
    for (let i = 0; i < sides; ++i) {
        const corners = [rim(i, 1), rim(i + 1, 1), edge(i + 1), edge(i)];
        for (const [a, b, c] of [[0, 1, 2], [0, 2, 3]]) s.triangle(...[a, b, c].map((at) => corners[at]), material,
            [a, b, c].map((at) => corners[at].slice(0, 2)));
        s.beam(rim(i, 1.05), rim(i + 1, 1.05), 0.22, 'trim', 0.34);
    }
    s.beam([cx - r, cy, z], [cx + r, cy, z], 0.09, 'trim');
    s.beam([cx, cy - r, z], [cx, cy + r, z], 0.09, 'trim');
}

// Lies flat, its pattern in one piece.
export function disc(s, x, y, z, r, material) {
    const sides = 48, at = (i) => [x + r * sin((2 * PI * i) / sides), y, z + r * cos((2 * PI * i) / sides)];
    for (let i = 0; i < sides; ++i) { const corners = [[x, y, z], at(i), at(i + 1)]; s.triangle(...corners, material, corners.map(([u, , v]) => [u, v])); }
}

function cat(s, x, y, z) {
    s.at(x, y, z, { turn: 0.5 }, () => {
        s.lump(0, 0.26, 0, 0.25, 'soot', 3, { flat: 1.3, rough: 0.03 });
        s.lump(0.02, 0.66, 0.08, 0.16, 'soot', 4, { rough: 0.02 });
        for (const k of [-1, 1]) { s.round(0.02 + k * 0.1, 0.74, 0.08, 0.06, 0, 0.16, 5, 'soot'); s.lump(0.02 + k * 0.06, 0.68, 0.22, 0.026, 'eye', 1,
            { rough: 0 }); }
        const tail = (i) => [-0.18 - 0.13 * sin(i * 0.42), 0.1 - 0.1 * i, 0.22];
        for (let i = 0; i < 7; ++i) s.beam(tail(i), tail(i + 1), 0.075, 'soot');
    });
}
function sack(s, x, z, size, seed) {
    s.lump(x, 0.42 * size, z, 0.5 * size, 'sack', seed, { rough: 0.1 });
    s.round(x, 0.82 * size, z, 0.13 * size, 0.22 * size, 0.2 * size, 9, 'sack');
    s.round(x, 0.8 * size, z, 0.16 * size, 0.16 * size, 0.06 * size, 9, 'banner');
}
function candle(s, x, y, z, h) {
    s.round(x, y, z, 0.15, 0.13, 0.03, 12, 'gold');
    s.round(x, y + 0.03, z, 0.05, 0.05, h, 8, 'marble');
    s.lump(x, y + h + 0.1, z, 0.045, 'flame', 1, { flat: 1.8, rough: 0 });
    s.lamp(x, y + h + 0.25, z + 0.1, warm, 1.6, 4.5);
}
function table(s) {
    s.round(0, 0, 0, 0.7, 0.3, 0.3, 10, 'trim'); s.round(0, 0.3, 0, 0.24, 0.3, 0.65, 10, 'trim');
    s.round(0, 0.92, 0, 2.02, 2.05, 0.13, 48, 'wood', { top: 'wood' });
    s.round(0, 1.05, 0, 1.82, 1.82, 0.02, 48, 'gold'); disc(s, 0, 1.08, 0, 1.78, 'felt');
    const random = chance(5);
    for (let i = 0; i < 13; ++i) { const a = random(0, 2 * PI), r = random(0.7, 1.25); s.round(r * sin(a), 1.08, r * cos(a), 0.05, 0.05, 0.02, 10, 'gold'); }
    candle(s, -1.62, 1.06, -1.05, 0.34); candle(s, 1.62, 1.06, -1.05, 0.26); candle(s, 1.86, 1.06, -0.72, 0.14);
}
// What hangs on the wall: a rope with a hook, and a mask or two.
function tools(s) {
    for (let i = 0; i < 20; ++i) { const at = (k) => [2.55 + 0.36 * sin((2 * PI * k) / 20), 2.2 + 0.5 * cos((2 * PI * k) / 20), -3.22]; s.beam(at(i),
        at(i + 1), 0.13, 'sack'); }
    s.beam([2.9, 2, -3.2], [3, 1.05, -3.2], 0.08, 'sack');
    for (const k of [-1, 0, 1]) s.beam([3, 1.05, -3.2], [3 + 0.24 * k, 0.82, -3.1], 0.06, 'iron');
    for (const [x, y, kind] of [[-2.5, 2.45, 'soot'], [-3.05, 1.85, 'banner']]) {
        s.lump(x, y, -3.25, 0.27, kind, 2, { flat: 0.62, rough: 0.02 });
        for (const k of [-1, 1]) s.lump(x + 0.1 * k, y + 0.02, -2.99, 0.05, 'marble', 1, { rough: 0 });
    }
}
const attic = {
    size: [640, 1390], rays: 5, air: [0.06, 0.06, 0.13],
    view: { eye: [0, 7.2, 8.6], target: [0, 1.05, 0], focus: 1290, centre: [320, 640] },
    mood: { lamps: 1.45, bright: 0.95 },
    build() {
        const s = new Solids();
        s.quad([-7, 0, 9], [7, 0, 9], [7, 0, -3.5], [-7, 0, -3.5], 'wood');
        wallWithHole(s, -3.5, [0, 2.75], 1.35, 7, 0, 8, 'wood');
        s.box(0, 1.1, -3.3, 3.2, 0.12, 0.5, 'trim');
        for (const x of [-4.2, -1.95, 1.95, 4.2]) s.box(x, 0, -3.38, 0.24, 8, 0.24, 'trim');
        disc(s, 0.2, 0.01, 0.5, 3, 'fringe'); disc(s, 0.2, 0.02, 0.5, 2.8, 'rug');
        table(s); tools(s); cat(s, 0.85, 1.22, -3.25);
        chest(s, -2.75, -1.9, 1.1, 0.5); chest(s, 2.75, 2.6, 0.95, -0.6);
        sack(s, 2.75, -1.9, 1.15, 4); sack(s, 3.4, -1.2, 0.9, 7); sack(s, -2.9, 2.5, 1.1, 9); sack(s, -2.3, 3.4, 0.8, 11);
        barrel(s, -3.5, -0.6); crate(s, 3.4, -2.9, 1); crate(s, 2.4, 4.2, 0.8);
        s.lamp(0, 4.3, 1.2, warm, 5.5, 8); s.lamp(0, 4.6, -5.6, moon, 40, 13); s.lamp(0, 3, 7, [0.5, 0.5, 1], 3, 12);
        return s;
    },
};

// --- the house ---

const storey = 2.4, storeys = 5, wide = 11.3;

function bedroom(s, y, seed) {
    const random = chance(seed), left = -wide / 2;
    s.box(0, y, 0, wide, storey, 1, 'night');
    s.box(0, y - 0.11, 0.1, wide + 0.2, 0.22, 1.1, 'trim');
    for (const x of [left + 0.1, left + 2.55, wide / 2 - 0.1]) s.box(x, y, 0.1, 0.22, storey, 0.96, 'trim');
    const x = left + 1.34;
    s.box(x, y + 0.3, 0.52, 2, 1.86, 0.14, 'trim');
    s.quad([x - 0.86, y + 0.38, 0.6], [x + 0.86, y + 0.38, 0.6], [x + 0.86, y + 2.08, 0.6], [x - 0.86, y + 2.08, 0.6], 'window');
    s.box(x, y + 0.14, 0.75, 2.2, 0.16, 0.5, 'pale');
    for (let i = 0; i < 5; ++i) s.lump(x - 0.9 + random(0, 1.8), y + 0.36, 0.9, random(0.1, 0.17), i % 2 ? 'blossom' : 'leaf', seed + i, { rough: 0.2 });
    s.lamp(x + 0.5, y + 1.2, 1.8, warm, 2.2, 4.4);
}
function roof(s, y) {
    const half = wide / 2 + 0.45, high = 5.2;
    s.quad([-half, y - 0.2, 1], [half, y - 0.2, 1], [half * 0.62, y + high, -2.4], [-half * 0.62, y + high, -2.4], 'slate');
    s.box(0, y - 0.3, 0.95, 2 * half, 0.2, 0.3, 'trim');
    s.box(3.3, y + 1.2, -0.6, 0.9, 2.4, 0.9, 'stone'); s.box(3.3, y + 3.5, -0.6, 1.15, 0.25, 1.15, 'stone');
    cat(s, 1.6, y + 1.45, 0.15);
}
function street(s) {
    s.quad([-9, 0, 24], [9, 0, 24], [9, 0, -2], [-9, 0, -2], 'paving');
    s.box(0, 0, 0, wide - 0.2, 3.4, 0.9, 'dark');
    s.box(0, 0, 0.4, 2.1, 2.9, 0.3, 'trim'); s.box(0, 0, 0.5, 1.6, 2.6, 0.3, 'wood'); s.lump(0.5, 1.3, 0.68, 0.08, 'gold', 1, { rough: 0 }); s.box(0, 0, 1,
        2.6, 0.18, 1, 'stone');
    for (const k of [-1, 1]) { s.box(k * 1.6, 2.2, 0.75, 0.3, 0.42, 0.3, 'light'); s.round(k * 1.6, 2.62, 0.75, 0.3, 0, 0.26, 4, 'iron',
        { turn: PI / 4 }); s.lamp(k * 1.6, 2.3, 1.7, warm, 4, 5); }
    barrel(s, 3.6, 1.2); barrel(s, 4.4, 1); crate(s, -3.6, 1.1, 0.9); crate(s, -4.5, 1, 1.1);
}
// The way up.
function rope(s, top) {
    const x = wide / 2 - 0.02, at = (i) => [x + 0.05 * sin(i * 0.9), top - 0.6 * i, 1.3];
    for (let i = 0; i < top / 0.6 - 1; ++i) { s.beam(at(i), at(i + 1), 0.1, 'sack'); if (i % 3 === 1) s.lump(...at(i), 0.13, 'sack', i, { rough: 0.1 }); }
    for (const k of [-1, 0, 1]) s.beam([x, top, 1.3], [x - 0.35, top + 0.25, 1.2 + 0.2 * k], 0.09, 'iron');
}
const house = {
    size: [640, 1390], rays: 5, air: [0.1, 0.12, 0.25],
    view: { eye: [0, 9.4, 40], target: [0, 9.4, 0], focus: (39.5 * 128) / storey, centre: [320, 695] },
    mood: { lamps: 1.3, bright: 0.9 },
    build() {
        const s = new Solids(), ground = 3.4;
        street(s);
        for (let i = 0; i < storeys; ++i) bedroom(s, ground + i * storey, i + 3);
        roof(s, ground + storeys * storey); rope(s, ground + storeys * storey + 0.2);
        s.lamp(-14, 24, 20, moon, 90, 50);
        return s;
    },
};

export const rooms = { attic, house };
