// The kitchen of the town, where something is always on the fire for who has just come.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.6, 0.27], red = [1, 0.4, 0.13], evening = [0.85, 0.45, 0.75];

materials.pane = { ...materials.window, color: [0.1, 0.07, 0.16], glow: [0.95, 0.42, 0.62].map((c) => c * 0.9) };
materials.lamp = { ...materials.light, glow: [1, 0.52, 0.16].map((c) => c * 2.6) };
materials.copper = { ...materials.gold, color: [0.62, 0.22, 0.09] };
materials.crust = { ...materials.rose, color: [0.55, 0.25, 0.08] };
materials.blaze = { ...materials.ember, glow: [1, 0.22, 0.03].map((c) => c * 1.5) };
materials.flame = { ...materials.ember, glow: [1, 0.5, 0.1].map((c) => c * 2.2) };
materials.soup = { ...materials.ember, color: [0.8, 0.35, 0.08], glow: [0.9, 0.36, 0.06].map((c) => c * 0.5) };

function hearth(s) {
    const wide = 3.7, high = 2.7, deep = 1.5;
    for (const k of [-1, 1]) s.box((k * (wide + 0.7)) / 2, 0, deep / 2, 0.7, high, deep, 'stone');
    s.quad([-wide / 2, 0, 0.2], [wide / 2, 0, 0.2], [wide / 2, high, 0.2], [-wide / 2, high, 0.2], 'dark');
    s.box(0, high, deep / 2 + 0.1, wide + 1.8, 0.42, deep + 0.35, 'trim', 'pale');
    for (const k of [-1, 1]) s.beam([k * 2.2, high - 0.9, deep], [k * 2.2, high, deep + 0.2], 0.22, 'trim');
    // the hood
    for (let i = 0; i < 7; ++i) s.box(0, high + 0.42 + 0.62 * i, deep / 2 - 0.05 * i, wide + 0.9 - 0.28 * i, 0.64, deep - 0.1 * i, 'stone');
    // the fire below, and what is thrown onto it
    const random = chance(6);
    for (const [z, tall, material] of [[0.4, 1.25, 'blaze'], [0.62, 0.8, 'flame']])
        for (let x = -1.25; x < 1.2; x += 0.3) { const h = tall * random(0.6, 1) * (1.15 - 0.4 * Math.abs(x)),
            to = x + random(0, 0.3); s.triangle([x - 0.1, 0.1, z], [x + 0.42, 0.1, z], [to, 0.1 + h, z], material); }
    for (const [x, turn] of [[-0.75, 0.3], [-0.2, -0.25], [0.35, 0.2], [0.85, -0.35]]) s.beam([x - 0.45, 0.12, 0.75 - turn], [x + 0.4, 0.26, 0.75 + turn],
        0.19, 'trim');
    for (let i = 0; i < 9; ++i) s.lump(-1 + 0.25 * i, 0.1, 1 + 0.08 * (i % 3), 0.12, i % 2 ? 'ember' : 'dark', i + 1);
    s.box(0, 0, deep + 0.35, wide + 1.6, 0.1, 0.9, 'stone');
    s.lamp(0, 0.7, 1.5, red, 8, 8); s.lamp(0, 0.5, 2.4, red, 7, 9);
}

// It hangs from the chimney and is nearly full.
function pot(s, x, y, z) {
    const shape = [[0.55, 0], [0.92, 0.22], [1.02, 0.55], [0.94, 0.86], [0.86, 0.98]];
    for (let i = 0; i + 1 < shape.length; ++i) s.round(x, y + shape[i][1], z, shape[i][0], shape[i + 1][0], shape[i + 1][1] - shape[i][1], 20, 'iron',
        { top: i === 3 ? 'soup' : null });
    s.round(x, y + 0.95, z, 0.95, 0.95, 0.09, 20, 'copper', { top: 'soup' });
    for (let i = 0; i < 7; ++i) { const a = i * 2.4, r = 0.2 + 0.085 * i; s.lump(x + r * sin(a), y + 1.05, z + r * cos(a), 0.11,
        ['leaf', 'banner', 'gold'][i % 3], i + 3, { flat: 0.6 }); }
    for (let i = 0; i < 10; ++i) { const at = (t) => [x + 0.95 * cos(t), y + 1 + 1.15 * sin(t), z]; s.beam(at((i * PI) / 10), at(((i + 1) * PI) / 10), 0.07,
        'iron'); }
    s.beam([x, y + 2.1, z], [x, y + 3.4, z], 0.08, 'iron');
    s.beam([x + 0.35, y + 0.9, z + 0.2], [x + 0.95, y + 2, z + 0.55], 0.08, 'pale');
}

function jar(s, x, y, z, size, color) {
    s.round(x, y, z, 0.15 * size, 0.2 * size, 0.2 * size, 10, color); s.round(x, y + 0.2 * size, z, 0.2 * size, 0.13 * size, 0.18 * size, 10, color);
    s.round(x, y + 0.38 * size, z, 0.15 * size, 0.15 * size, 0.06 * size, 10, 'pale');
}
// Rings of other materials, from the outermost one on.
function disc(s, x, y, z, r, rings) {
    s.at(x, y, z, {}, () => rings.forEach(([k, material],
        step) => { for (let i = 0; i < 18; ++i) { const a = (2 * PI * i) / 18, b = a + (2 * PI) / 18,
        out = 0.025 * step; s.triangle([0, 0, out], [r * k * sin(b), r * k * cos(b), out], [r * k * sin(a), r * k * cos(a), out], material); } }));
}
const plate = (s, x, y, z, r, color) => disc(s, x, y + r, z, r, [[1, 'marble'], [0.86, color], [0.68, 'marble']]);
function loaf(s, x, y, z, seed, size = 1) {
    s.lump(x, y + 0.13 * size, z, 0.26 * size, 'crust', seed, { flat: 0.62, rough: 0.06 });
    for (const k of [-0.12, 0, 0.12]) s.beam([x + (k - 0.05) * size, y + 0.25 * size, z + 0.13 * size], [x + (k + 0.04) * size, y + 0.285 * size, z], 0.03,
        'canvas');
}

function shelf(s, x, y, wide, seed) {
    const random = chance(seed), colors = ['teal', 'clay', 'violet', 'marble', 'amber', 'banner', 'blue'];
    s.box(x, y, 0.32, wide, 0.1, 0.6, 'trim', 'pale');
    for (const k of [-1, 1]) s.beam([x + k * wide * 0.4, y - 0.4, 0.05], [x + k * wide * 0.4, y, 0.5], 0.09, 'trim');
    for (let at = x - wide / 2 + 0.25; at < x + wide / 2 - 0.15; at += random(0.42, 0.56)) jar(s, at, y + 0.1, 0.34, random(0.95, 1.35),
        colors[Math.floor(random(0, colors.length))]);
}

function hangingThings(s) {
    s.beam([-6, 5.75, 2], [6, 5.75, 2], 0.34, 'trim', 0.4);
    for (const [x, drop, kind] of [[-2.8, 0.6, 'pan'], [-3.4, 0.5, 'herbs'], [2.6, 0.55, 'herbs'], [3.3, 0.75, 'onions'], [1.95, 0.8, 'onions']]) {
        s.beam([x, 5.6, 2], [x, 5.6 - drop, 2], 0.035, 'iron');
        const y = 5.6 - drop;
        if (kind === 'pan') { s.beam([x, y, 2], [x, y - 0.6, 2], 0.08, 'trim'); disc(s, x, y - 0.95, 2, 0.4,
            [[1, 'dark'], [0.88, 'iron'], [0.7, 'dark'], [0.64, 'iron']]); }
        if (kind === 'herbs') for (let i = 0; i < 5; ++i) s.lump(x + 0.12 * (i - 2), y - 0.22 - 0.07 * (i % 2), 2, 0.19, i % 2 ? 'leaf' : 'pine', i + 5,
            { flat: 1.7 });
        if (kind === 'onions') for (let i = 0; i < 6; ++i) s.lump(x + (i % 2 ? 0.1 : -0.1), y - 0.17 * i, 2 + 0.05 * (i % 3), 0.14, i % 3 ? 'amber' : 'marble',
            i + 9, { rough: 0.05 });
    }
}

export const kitchen = {
    size: [640, 1390], rays: 5, air: [0.15, 0.1, 0.13],
    view: { eye: [0, 4.3, 18], target: [0, 2.6, 0], focus: 1480, centre: [320, 817] },
    mood: { lamps: 1.5, bright: 0.95 },
    build() {
        const s = new Solids(), left = -1.15;
        s.quad([-7, 0, 14], [7, 0, 14], [7, 0, 0], [-7, 0, 0], 'paving');
        s.quad([-7, 0, 0], [7, 0, 0], [7, 12, 0], [-7, 12, 0], 'plaster');
        s.box(0, 0, 0.05, 14, 1.2, 0.12, 'teal');
        s.box(0, 1.2, 0.08, 14, 0.12, 0.2, 'trim');
        s.at(left, 0, 0, {}, () => { hearth(s); pot(s, 0, 1.05,
            1.15); for (const [x, r, color] of [[-1.9, 0.34, 'blue'], [-1.2, 0.4, 'teal'], [1.3, 0.38, 'banner'], [1.95, 0.32, 'blue']]) plate(s, x, 3.14,
            1.63, r, color); });
        // the window, behind which it is always evening
        s.box(2.95, 2.25, 0.05, 1.75, 2.25, 0.2, 'trim');
        s.quad([2.2, 2.38, 0.18], [3.7, 2.38, 0.18], [3.7, 4.36, 0.18], [2.2, 4.36, 0.18], 'pane');
        s.box(2.95, 2.12, 0.28, 2, 0.13, 0.6, 'pale'); loaf(s, 2.5, 2.25, 0.35, 4); loaf(s, 3.2, 2.25, 0.35, 5);
        s.lamp(2.95, 3.3, 1.3, evening, 2.2, 6);
        shelf(s, -3.85, 3.1, 1.1, 8); shelf(s, -3.85, 4.2, 1.1, 5); shelf(s, 2.95, 5, 2, 3);
        hangingThings(s);
        // a table for whoever comes in
        s.box(3.1, 0.95, 2.6, 2.3, 0.12, 1.3, 'pale'); for (const x of [2.1, 4.1]) for (const z of [2.1, 3.1]) s.box(x, 0, z, 0.16, 0.95, 0.16, 'trim');
        loaf(s, 2.5, 1.07, 2.8, 1, 1.2); loaf(s, 3.05, 1.07, 2.5, 2, 1.2); jar(s, 3.6, 1.07, 2.7, 1.3, 'clay'); s.round(2.1, 1.07, 3, 0.05, 0.05, 0.2, 6,
            'marble'); s.lump(2.1, 1.32, 3, 0.05, 'lamp', 1, { flat: 1.7, rough: 0 }); s.lamp(2.1, 1.7, 3.1, warm, 1.6, 5);
        for (let i = 0; i < 9; ++i) s.at(-4.05 + 0.05 * (i % 2), 0, 1.2, {},
            () => s.beam([-0.35 + 0.33 * (i % 3), 0.17 + 0.32 * Math.floor(i / 3), -0.5], [-0.35 + 0.33 * (i % 3), 0.17 + 0.32 * Math.floor(i / 3), 0.6], 0.3,
            i % 2 ? 'trim' : 'wood'));
        s.box(1.62, 4.3, 0.5, 0.24, 0.34, 0.24, 'lamp'); s.beam([1.62, 4.6, 0.5], [1.62, 4.9, 0], 0.05, 'iron'); s.lamp(1.62, 4.2, 1, warm, 3.4, 7);
        s.lamp(-3.4, 4.6, 3, warm, 3, 8); s.lamp(0, 5, 9, [0.6, 0.42, 0.75], 2.4, 16);
        return s;
    },
};
export const rooms = { kitchen };
