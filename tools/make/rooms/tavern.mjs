// The tavern from within: a hall with a gallery, a bar, a hearth, and a door behind which anybody may stand.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.6, 0.27], candle = [1, 0.72, 0.4], red = [1, 0.42, 0.14];

// Lamps burn low, and behind the panes it is dusk.
materials.lamp = { ...materials.light, glow: [1, 0.52, 0.16].map((c) => c * 2.6) };
materials.pane = { ...materials.window, color: [0.1, 0.07, 0.16], glow: [0.95, 0.42, 0.62].map((c) => c * 0.9) };

function barrel(s, x, z, y = 0, size = 1) {
    s.at(x, y, z, { scale: size }, () => {
        s.round(0, 0, 0, 0.36, 0.46, 0.5, 14, 'wood');
        s.round(0, 0.5, 0, 0.46, 0.36, 0.5, 14, 'wood', { top: 'pale' });
        for (const h of [0.12, 0.8]) s.round(0, h, 0, 0.43, 0.43, 0.08, 14, 'iron');
    });
}
function mug(s, x, y, z) {
    s.round(x, y, z, 0.09, 0.1, 0.2, 9, 'gold');
    s.lump(x, y + 0.2, z, 0.095, 'marble', 3, { flat: 0.5 });
}
function table(s, x, z, seats) {
    s.round(x, 0, z, 0.4, 0.12, 0.2, 8, 'trim');
    s.round(x, 0.2, z, 0.12, 0.12, 0.75, 8, 'trim');
    s.round(x, 0.95, z, 0.95, 0.95, 0.09, 20, 'pale');
    s.round(x, 1.04, z, 0.05, 0.05, 0.22, 6, 'marble');
    s.lump(x, 1.31, z, 0.045, 'lamp', 1, { flat: 1.7, rough: 0 });
    s.lamp(x, 1.65, z, candle, 1.5, 6);
    for (let i = 0; i < seats; ++i) {
        const a = (2 * PI * (i + 0.35)) / seats;
        s.round(x + 1.45 * sin(a), 0, z + 1.45 * cos(a), 0.3, 0.26, 0.55, 9, 'wood', { top: 'banner' });
        mug(s, x + 0.6 * sin(a + 0.3), 1.04, z + 0.6 * cos(a + 0.3));
    }
}
function bottles(s, y, from, to, z, seed) {
    const random = chance(seed), colors = ['banner', 'teal', 'violet', 'gold', 'leaf', 'blue', 'amber'];
    for (let x = from; x < to; x += 0.26 + random(0, 0.1)) {
        const h = random(0.26, 0.44), color = colors[Math.floor(random(0, colors.length))];
        s.round(x, y, z, 0.085, 0.085, h, 7, color);
        s.round(x, y + h, z, 0.06, 0.03, 0.13, 7, color);
    }
}
function wheel(s, x, y, z, r, candles) {
    for (let i = 0; i < candles; ++i) {
        const a = (2 * PI * i) / candles, b = a + (2 * PI) / candles;
        s.beam([x + r * sin(a), y, z + r * cos(a)], [x + r * sin(b), y, z + r * cos(b)], 0.16, 'trim', 0.2);
        if (i % 2) s.beam([x, y, z], [x + r * sin(a), y, z + r * cos(a)], 0.08, 'trim');
        s.round(x + r * sin(a), y + 0.1, z + r * cos(a), 0.05, 0.05, 0.22, 6, 'marble');
        s.lump(x + r * sin(a), y + 0.39, z + r * cos(a), 0.055, 'lamp', 1, { flat: 1.7, rough: 0 });
    }
    s.beam([x, y, z], [x, y + 6, z], 0.06, 'iron');
    s.lamp(x, y + 1, z, candle, 5, 13);
    s.lamp(x, y - 0.5, z + 0.6, candle, 3.2, 11);
}
function lattice(s, x, y, z, w, h) {
    s.box(x, y - 0.1, z, w + 0.3, h + 0.2, 0.16, 'trim');
    s.quad([x - w / 2, y, z + 0.1], [x + w / 2, y, z + 0.1], [x + w / 2, y + h, z + 0.1], [x - w / 2, y + h, z + 0.1], 'pane');
}

function backWall(s) {
    s.quad([-6, 0, 0], [6, 0, 0], [6, 4.4, 0], [-6, 4.4, 0], 'plaster');
    s.quad([-6, 4.4, -1.8], [6, 4.4, -1.8], [6, 13, -1.8], [-6, 13, -1.8], 'plaster');
    s.box(0, 0, 0.05, 12, 1.1, 0.2, 'wood');
    for (const x of [-5.4, -3.4, -1.9, 1.9, 3.4, 5.4]) s.box(x, 0, 0.1, 0.26, 4.2, 0.26, 'trim');
    // the door
    s.box(0, 0, 0.12, 3, 3.5, 0.3, 'stone');
    for (const k of [-1, 1]) {
        s.box(k * 0.61, 0.02, 0.28, 1.18, 3.1, 0.14, 'wood');
        for (const y of [0.6, 2.4]) s.box(k * 0.66, y, 0.37, 1, 0.13, 0.05, 'iron');
        s.round(k * 0.16, 1.45, 0.38, 0.07, 0.07, 0.1, 8, 'gold');
    }
    for (const x of [-2.65, 2.65]) lattice(s, x, 1.6, 0.06, 1, 1.6);
    // the gallery and its rooms
    s.box(0, 4.25, 0.5, 12, 0.32, 2.4, 'trim', 'wood');
    s.box(0, 5.5, 1.62, 12, 0.14, 0.18, 'trim');
    for (let x = -5.8; x <= 5.8; x += 0.42) s.box(x, 4.55, 1.62, 0.09, 0.98, 0.09, 'pale');
    for (const x of [-5.4, -1.8, 1.8, 5.4]) { s.box(x, 4.5, 1.62, 0.22, 1.2, 0.22, 'trim'); s.beam([x, 3.2, 0.2], [x, 4.3, 1.4], 0.18, 'trim'); s.box(x, 4.4,
        -1.66, 0.26, 8, 0.26, 'trim'); }
    for (const [x, lit] of [[-3.6, 1], [0, 0], [3.6, 1]]) {
        s.box(x, 4.57, -1.7, 1.5, 2.5, 0.2, 'trim');
        if (lit) lattice(s, x, 5.5, -1.6, 0.9, 1.2); else s.box(x, 4.6, -1.62, 1.2, 2.3, 0.14, 'wood');
    }
    for (const x of [-1.8, 1.8]) { s.box(x, 6.3, -1.4, 0.2, 0.3, 0.2, 'lamp'); s.lamp(x, 6.3, -0.9, warm, 2.2, 6); }
}
function bar(s) {
    s.box(-4.1, 0, 3.6, 1.1, 1.25, 5, 'wood');
    s.box(-4.05, 1.25, 3.6, 1.4, 0.12, 5.2, 'pale');
    for (let z = 1.6; z < 6; z += 0.9) s.box(-3.52, 0.15, z, 0.06, 0.95, 0.12, 'trim');
    for (const [z, far] of [[2, 0], [2.9, 0.1], [4.3, -0.1], [5.3, 0.1]]) mug(s, -3.85 + far, 1.37, z);
    s.at(-5.8, 0, 3.4, { turn: PI / 2 }, () => {
        s.quad([-8, 0, 0], [5, 0, 0], [5, 13, 0], [-8, 13, 0], 'plaster');
        for (const y of [1.7, 2.5, 3.3]) { s.box(0, y, 0.22, 5.2, 0.09, 0.44, 'trim'); bottles(s, y + 0.09, -2.4, 2.4, 0.25, Math.round(10 * y)); }
    });
    s.box(-4.1, 2.6, 2.2, 0.24, 0.34, 0.24, 'lamp'); s.beam([-4.1, 2.9, 2.2], [-4.1, 4.3, 2.2], 0.04, 'iron'); s.lamp(-4.1, 2.5, 2.5, warm, 3.4, 7);
    s.box(-4.1, 2.6, 5, 0.24, 0.34, 0.24, 'lamp'); s.beam([-4.1, 2.9, 5], [-4.1, 9, 5], 0.04, 'iron'); s.lamp(-4.1, 2.5, 5.2, warm, 3, 7);
}
function hearth(s) {
    s.at(5.8, 0, 3.2, { turn: -PI / 2 }, () => {
        s.quad([-5, 0, 0], [8, 0, 0], [8, 13, 0], [-5, 13, 0], 'plaster');
        s.box(0, 2.1, 0.55, 3.4, 0.5, 1.1, 'stone'); s.box(0, 2.6, 0.4, 2.6, 10, 0.8, 'stone');
        for (const x of [-1.35, 1.35]) s.box(x, 0, 0.5, 0.7, 2.1, 1, 'stone');
        s.quad([-1, 0.1, 0.12], [1, 0.1, 0.12], [1, 2.1, 0.12], [-1, 2.1, 0.12], 'fire');
        for (const x of [-0.5, 0, 0.5]) s.beam([x - 0.3, 0.2, 0.5], [x + 0.35, 0.28, 0.75], 0.2, 'trim');
        s.box(0, 0, 0.9, 3.2, 0.14, 1, 'stone');
        s.lamp(0, 0.9, 1.3, red, 9, 11);
    });
}

const hall = {
    size: [640, 1136], rays: 5, air: [0.13, 0.085, 0.12],
    view: { eye: [0, 8.2, 25], target: [0, 4.1, 2], focus: 1300, centre: [320, 590] },
    mood: { lamps: 1.5, bright: 0.92 },
    build() {
        const s = new Solids();
        s.quad([-6, 0, 16], [6, 0, 16], [6, 0, 0], [-6, 0, 0], 'wood');
        backWall(s); bar(s); hearth(s);
        s.round(0.2, 0.01, 4.6, 2.3, 2.3, 0.03, 32, 'banner', { top: 'banner' }); s.round(0.2, 0.03, 4.6, 2, 2, 0.03, 32, 'pennant',
            { top: 'pennant' }); s.round(0.2, 0.05, 4.6, 1.7, 1.7, 0.03, 32, 'banner', { top: 'banner' });
        table(s, 0.2, 4.6, 4); table(s, 3.3, 7.4, 3); table(s, -2, 8.6, 4);
        barrel(s, 4.9, 6.2); barrel(s, 5.2, 7.2); barrel(s, 5, 6.7, 1); barrel(s, -5, 7.6); barrel(s, -4.2, 8.1, 0, 0.9);
        for (const z of [1.2, 5, 9]) s.beam([-6, 9.3, z], [6, 9.3, z], 0.42, 'trim', 0.5);
        s.quad([-6, 9.6, 0], [6, 9.6, 0], [6, 11.5, 14], [-6, 11.5, 14], 'trim');
        wheel(s, 0, 7.4, 3.4, 1.7, 10);
        return s;
    },
};

// The door alone, as large as the screen. Its wings are pictures of their own, for they open.
const doorView = { eye: [0, 2.9, 13], target: [0, 2.75, 0], focus: 1340, centre: [320, 568] };
const doorAir = [0.05, 0.035, 0.1], doorMood = { lamps: 1.2, bright: 0.8 }, wide = 1.75, high = 5;
function doorLamps(s) { for (const k of [-1, 1]) s.lamp(k * 2.75, 4.1, 1.1, warm, 2.6, 5); s.lamp(0, 3, 7, [0.55, 0.4, 1], 0.9, 14); }

function wing(side) {
    const s = new Solids(), middle = (side * wide) / 2;
    doorLamps(s);
    s.box(middle, 0, 0, wide - 0.03, high, 0.2, 'wood');
    for (const x of [0.14, wide - 0.16]) s.box(side * x, 0.02, 0.14, 0.22, high - 0.04, 0.08, 'trim');
    for (const y of [0.1, 2.3, high - 0.36]) s.box(middle, y, 0.14, wide - 0.1, 0.26, 0.09, 'trim');
    for (const y of [1.15, 3.65]) {
        s.box(side * (wide - 0.72), y, 0.2, 1.4, 0.17, 0.05, 'iron');
        s.round(side * (wide - 1.5), y + 0.02, 0.2, 0.2, 0.2, 0.14, 10, 'iron');
        for (const x of [0.25, 0.75, 1.25]) s.lump(side * (wide - x), y + 0.085, 0.24, 0.055, 'gold', 1, { rough: 0 });
    }
    for (let i = 0; i < 14; ++i) { const a = (2 * PI * i) / 14, b = a + (2 * PI) / 14,
        at = (t) => [side * 0.42 + 0.19 * sin(t), 2.62 + 0.19 * cos(t), 0.27]; s.beam(at(a), at(b), 0.06, 'gold'); }
    s.lump(side * 0.42, 2.84, 0.27, 0.09, 'gold', 1, { rough: 0 });
    return s;
}
function frame() {
    const s = new Solids(), side = 4, top = 9;
    doorLamps(s);
    for (const k of [-1, 1]) {
        s.box(k * (wide + side / 2), -3, -0.2, side, top + 3, 0.4, 'plaster');
        s.box(k * (wide + 0.28), -0.2, 0.1, 0.56, high + 0.3, 0.5, 'stone');
        s.box(k * 2.72, 3.7, 0.35, 0.3, 0.46, 0.3, 'lamp'); s.round(k * 2.72, 4.16, 0.35, 0.28, 0, 0.26, 4, 'iron',
            { turn: PI / 4 }); s.beam([k * 2.72, 4.4, 0], [k * 2.72, 4.4, 0.4], 0.07, 'iron');
    }
    s.box(0, high, -0.2, 2 * wide, top - high, 0.4, 'plaster');
    s.box(0, high, 0.12, 2 * wide + 1.5, 0.62, 0.56, 'stone');
    s.box(0, high + 0.74, 0.1, 2.9, 1, 0.12, 'wood'); // for its name
    for (const y of [high + 0.7, high + 1.7]) s.box(0, y, 0.14, 3, 0.08, 0.12, 'gold');
    s.quad([-6, 0, 9], [6, 0, 9], [6, 0, 0.1], [-6, 0, 0.1], 'wood');
    s.box(0, 0, 0.2, 2 * wide + 1, 0.1, 0.7, 'stone');
    return s;
}
const door = (build) => ({ size: [640, 1136], rays: 5, air: doorAir, view: doorView, mood: doorMood, build });
export const rooms = { tavern: hall, 'door-frame': door(frame), 'door-left': door(() => wing(-1)), 'door-right': door(() => wing(1)) };
