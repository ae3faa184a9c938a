// What stands along the road of the campaign, each around its own ground. Lengths are in metres.
import * as town from '../town/buildings.mjs';
import { chance } from '../town/solids.mjs';

const { cos, sin, PI } = Math;
const warm = [1, 0.62, 0.28], cool = [0.35, 0.66, 1], hot = [1, 0.42, 0.14];

const around = (count, radius, draw, from = 0) => {
    for (let i = 0; i < count; ++i) { const a = from + (2 * PI * i) / count; draw(radius * sin(a), radius * cos(a), a, i); }
};
const ball = (s, x, y, z, r, material, seed = 1) => s.lump(x, y, z, r, material, seed, { rough: 0 });
const wheel = (s, x, y, z, r, teeth, material) => { // upright, facing the viewer
    for (let i = 0; i < 16; ++i) { const a = (PI * i) / 8,
        b = a + PI / 8; s.beam([x + r * cos(a), y + r * sin(a), z], [x + r * cos(b), y + r * sin(b), z], 0.4, material, r * 0.28); }
    for (let i = 0; i < teeth; ++i) { const a = (2 * PI * i) / teeth; s.beam([x + r * cos(a), y + r * sin(a), z],
        [x + r * 1.25 * cos(a), y + r * 1.25 * sin(a), z], 0.4, material, r * 0.2); }
    for (let i = 0; i < 3; ++i) { const a = (PI * i) / 3; s.beam([x - r * cos(a), y - r * sin(a), z], [x + r * cos(a), y + r * sin(a), z], 0.16, material,
        r * 0.16); }
};
const arch = (s, w, h, material, depth = 0.8) => {
    for (const side of [-1, 1]) s.box((side * w) / 2, 0, 0, 0.7, h, depth, material);
    for (let i = 0; i < 8; ++i) { const a = (PI * i) / 8, b = a + PI / 8,
        r = w / 2; s.beam([r * cos(a), h + r * sin(a) * 0.8, 0], [r * cos(b), h + r * sin(b) * 0.8, 0], depth, material, 0.7); }
};
const books = (s, x, z, count, seed) => {
    const random = chance(seed);
    for (let i = 0, y = 0; i < count; ++i) { const h = random(0.3, 0.55); s.at(x, y, z, { turn: random(-0.5, 0.5) },
        () => { s.box(0, 0, 0, random(1.6, 2.2), h, 1.4, ['banner', 'blue', 'teal', 'violet', 'wood'][i % 5]); s.box(0.1, 0.06, 0.06, 1.7, h - 0.12, 1.36,
        'plaster'); }); y += h; }
};
const frozen = (s, kind, size) => { town.tree(s, kind, size, 5); for (let i = 0; i < 4; ++i) s.round(0, size * (1 + 0.75 * i), 0, size * (0.85 - 0.18 * i),
    0.04, size * 0.85, 7, 'marble', { turn: i, top: null }); };

// Stands on its hinges and leans back: one looks into its hollow.
const openLid = (s, wood, metal) => {
    const lean = 0.2, r = 0.85, half = 1.3, bends = 8, up = [cos(lean), -sin(lean)], back = [-sin(lean), -cos(lean)];
    const at = (x, high, deep) => [x, 1.12 + high * up[0] + deep * back[0], -r + high * up[1] + deep * back[1]];
    const bend = (x, i) => at(x, r - r * cos((PI * i) / bends), r * sin((PI * i) / bends));
    for (let i = 0; i < bends; ++i) {
        s.quad(bend(-half, i), bend(half, i), bend(half, i + 1), bend(-half, i + 1), wood);
        for (const x of [-half, half]) s.triangle(at(x, r, 0), bend(x, i), bend(x, i + 1), wood);
        for (const x of [-1.15, 0, 1.15]) s.beam(bend(x, i), bend(x, i + 1), 0.2, metal, 0.08);
    }
    for (const x of [-half, half]) s.beam(at(x, 0, 0), at(x, 2 * r, 0), 0.16, metal);
    s.beam(at(-half - 0.08, 2 * r, 0), at(half + 0.08, 2 * r, 0), 0.16, metal);
};
const chest = (wood, metal, open) => (s) => s.at(0, 0, 0, { scale: 1.35 }, () => {
    s.box(0, 0, 0, 2.6, 1.1, 1.7, wood);
    for (const x of [-1.15, 0, 1.15]) s.box(x, 0, 0, 0.22, 1.14, 1.78, metal);
    s.box(0, 0.95, 0, 2.7, 0.2, 1.8, metal);
    const lid = () => { for (let i = 0; i < 6; ++i) { const a = (PI * i) / 6, b = a + PI / 6, at = (t) => [0.85 * sin(t), 0.85 * cos(t)]; const [y, z] = at(a),
        [y2, z2] = at(b); s.quad([-1.3, y, z], [1.3, y, z], [1.3, y2, z2], [-1.3, y2, z2], i % 5 ? wood : metal); } for (const x of [-1.3,
        1.3]) for (let i = 0; i < 6; ++i) { const a = (PI * i) / 6,
        b = a + PI / 6; s.triangle([x, 0, 0], [x, 0.85 * sin(a), 0.85 * cos(a)], [x, 0.85 * sin(b), 0.85 * cos(b)], metal); } };
    if (!open) { s.at(0, 1.12, 0, {}, lid); s.box(0, 0.85, 0.9, 0.4, 0.5, 0.12, 'gold'); return; }
    s.quad([-1.2, 1.16, 0.8], [1.2, 1.16, 0.8], [1.2, 1.16, -0.8], [-1.2, 1.16, -0.8], 'ember');
    openLid(s, wood, metal);
    s.lamp(0, 1.9, 0.9, warm, 5, 4);
});
const grown = (scale, draw) => (s) => s.at(0, 0, 0, { scale }, () => draw(s));

// What waits for stars: pictures for buttons, without any ground.
export const chests = {
    chest1: chest('wood', 'iron', false),
    chest2: chest('blue', 'marble', false),
    chest3: chest('banner', 'gold', false),
    opened1: chest('wood', 'iron', true),
    opened2: chest('blue', 'marble', true),
    opened3: chest('banner', 'gold', true),
};

export const things = {
    // --- plants and stones ---
    leaf: grown(1.5, (s) => town.tree(s, 'leaf', 1.05, 3)),
    autumn: grown(1.5, (s) => town.tree(s, 'autumn', 1.05, 8)),
    blossom: grown(1.5, (s) => town.tree(s, 'blossom', 1.05, 12)),
    pine: grown(1.5, (s) => town.tree(s, 'pine', 1.25, 4)),
    snowpine: grown(1.5, (s) => frozen(s, 'pine', 1.25)),
    bush: grown(1.5, (s) => { s.lump(0, 0.5, 0, 0.75, 'leaf', 4); s.lump(0.9, 0.35, 0.2, 0.5, 'pine', 5); }),
    dead: grown(1.3, (s) => { s.beam([0, 0, 0], [0.2, 2.6, 0], 0.42,
        'trim'); for (const [x, y, to, up] of [[0.1, 1.5, -1.3, 2.9], [0.15, 1.9, 1.5, 3.4], [0.2, 2.5, -0.5, 4.2], [0.2, 2.4, 1, 4.6]]) s.beam([x, y, 0],
        [to, up, 0.2], 0.18, 'trim'); }),
    rocks: grown(1.2, (s) => { s.lump(0, 0.6, 0, 1.15, 'rock', 2, { flat: 0.9 }); s.lump(1.4, 0.35, 0.4, 0.65, 'rock', 3); s.lump(-1.3, 0.3, 0.5, 0.5, 'rock',
        4); }),
    cliff: (s) => { for (const [x, z, r, h, i] of [[0, 0, 1.7, 3.6, 1], [1.9, 0.5, 1.2, 2.2, 2], [-1.9, 0.4, 1.3, 2.6, 3]]) { s.round(x, 0, z, r, r * 0.55, h,
        6, 'wall', { turn: i }); s.lump(x, h, z, r * 0.6, 'rock', i); } },
    coals: grown(1.2, (s) => { s.lump(0, 0.45, 0, 1.1, 'dark', 2, { flat: 0.7 }); s.lump(1.2, 0.3, 0.4, 0.6, 'dark', 6); ball(s, 0.1, 0.2, 0.9, 0.4, 'fire',
        2); s.lamp(0.2, 0.8, 1.5, hot, 5, 5); }),
    shells: grown(1.5, (s) => { for (const [x, z, r] of [[0, 0, 0.7], [1.1, 0.5, 0.45], [-0.9, 0.6, 0.35]]) s.round(x, 0, z, r, 0.05, r * 1.4, 8, 'rose',
        { top: null }); }),
    corn: grown(1.2, (s) => { for (let i = 0; i < 14; ++i) s.beam([-1.8 + (i % 7) * 0.6, 0, i < 7 ? 0 : 0.7], [-1.7 + (i % 7) * 0.6, 1.7, i < 7 ? 0 : 0.7],
        0.22, i % 3 ? 'gold' : 'amber'); }),
    crystals: grown(1.2, (s) => { for (const [x, z, r, h, to] of [[0, 0, 0.6, 3.4, 0.3], [0.9, 0.4, 0.4, 2.1, 1.4], [-0.8, 0.3, 0.42, 2.4, -1.4]]) s.beam([x,
        0, z], [to, h, z], r, 'crystal'); s.lamp(0, 1.4, 1.6, cool, 6, 6); }),
    toadstools: grown(1.3, (s) => { for (const [x, z, r, h] of [[0, 0, 1.6, 3.2], [1.9, 0.8, 0.9, 1.6], [-1.7, 0.9, 0.7, 1.2]]) { s.round(x, 0, z, r * 0.3,
        r * 0.24, h, 8, 'plaster'); s.round(x, h, z, r, r * 0.7, r * 0.35, 12, 'red', { top: null }); s.round(x, h + r * 0.35, z, r * 0.7, 0, r * 0.4, 12,
        'red', { top: null }); around(5, r * 0.62, (a, b) => ball(s, x + a, h + r * 0.42, z + b, r * 0.13, 'marble')); } s.lamp(0, 1, 2, warm, 4, 5); }),

    // --- the town of lamps and its fields ---
    cottage: (s) => town.cottage(s, { seed: 3 }),
    bluehouse: (s) => town.cottage(s, { roof: 'teal', wall: 'rose', seed: 6 }),
    tavern: (s) => town.tavern(s),
    shops: (s) => town.shops(s),
    tents: (s) => town.festival(s),
    lamp: grown(1.4, (s) => town.lantern(s, 0, 0, 2.8, 7)),
    signs: grown(1.4, (s) => { s.beam([0, 0, 0], [0, 4.2, 0], 0.24,
        'trim'); for (const [y, turn, material] of [[3.4, 0.3, 'pale'], [2.7, 2.9, 'wood'], [2, -0.4, 'pale'], [1.3, 3.6, 'gold']]) s.at(0, y, 0.1, { turn },
        () => s.box(0.9, 0, 0, 1.7, 0.42, 0.12, material)); }),
    scarecrow: grown(1.5, (s) => { s.beam([0, 0, 0], [0, 3, 0], 0.16, 'trim'); s.beam([-1.2, 2, 0], [1.2, 2.1, 0], 0.16, 'trim'); s.round(0, 1, 0, 0.75, 0.3,
        1.3, 7, 'amber'); ball(s, 0, 2.75, 0, 0.4, 'canvas'); s.round(0, 2.95, 0, 0.85, 0.05, 0.75, 9, 'wood', { top: null }); }),
    mill: (s) => {
        s.round(0, 0, 0, 2.3, 1.5, 6.4, 10, 'plaster'); s.round(0, 6.4, 0, 2, 0, 2.2, 10, 'red', { top: null });
        s.at(0, 5.8, 2.1, {}, () => { for (let i = 0; i < 4; ++i) { const a = 0.45 + (PI * i) / 2; s.beam([0, 0, 0], [4.4 * cos(a), 4.4 * sin(a), 0], 0.14,
            'trim'); s.beam([1.2 * cos(a + 0.14), 1.2 * sin(a + 0.14), 0.02], [4.3 * cos(a + 0.12), 4.3 * sin(a + 0.12), 0.02], 0.06, 'canvas',
            0.95); } ball(s, 0, 0, 0.1, 0.32, 'gold'); });
        s.box(0, 0, 2.2, 1.1, 2, 0.3, 'wood'); s.lamp(0.9, 2, 3.4, warm, 6, 6);
    },
    bridge: (s) => { for (let i = -5; i < 5; ++i) { const y = (k) => 1.9 - 0.075 * k * k,
        x = i * 1.15; s.quad([x, y(i) - 0.7, 1.1], [x + 1.15, y(i + 1) - 0.7, 1.1], [x + 1.15, y(i + 1) + 0.5, 1.1], [x, y(i) + 0.5, 1.1],
        'stone'); s.quad([x, y(i), 1], [x + 1.15, y(i + 1), 1], [x + 1.15, y(i + 1), -1.1], [x, y(i), -1.1], 'paving'); s.quad([x, y(i) + 0.5, -1.1],
        [x + 1.15, y(i + 1) + 0.5, -1.1], [x + 1.15, y(i + 1) - 0.2, -1.1], [x, y(i) - 0.2, -1.1], 'stone'); } for (const x of [-3, 3]) s.box(x, 0, 0, 1, 1.1,
        2, 'stone'); s.at(-5.2, 0, 1.2, {}, () => town.lantern(s, 0, 0, 2.3)); s.at(5.2, 0, 1.2, {}, () => town.lantern(s, 0, 0, 2.3)); },
    dovecote: (s) => town.post(s),
    door: grown(1.3, (s) => { arch(s, 3.2, 3.6, 'stone'); s.box(0, 0, 0, 2.6, 4.2, 0.3, 'wood'); s.box(0.8, 1.9, 0.2, 0.2, 0.3, 0.2, 'gold'); s.box(0, 0, 0.9,
        4.6, 0.25, 1.6, 'stone'); s.lamp(0, 2.6, 2, warm, 9, 7); s.box(-0.55, 3, 0.18, 0.5, 0.6, 0.05, 'window'); }),

    // --- woods ---
    oak: (s) => { s.round(0, 0, 0, 1.5, 0.9, 4.2, 9, 'trim'); s.box(0, 0, 1.2, 0.95, 1.7, 0.3,
        'wood'); for (const [x, y, z, r] of [[0, 7, 0, 3], [-3, 5.8, 0.4, 2.1], [3, 6, 0.3, 2.2], [-1.4, 8.8, -0.4, 2], [1.8, 8.4, 0, 1.9]]) s.lump(x, y, z, r,
        'leaf', Math.round(y * 3), { rough: 0.16 }); s.lamp(0.9, 1.6, 2.6, warm, 6,
        6); for (const x of [-2.4, 2.3]) { s.box(x, 3.6, 1.9, 0.24, 0.34, 0.24, 'light'); s.lamp(x, 3.4, 2.5, warm, 3, 5); } },
    treehouse: (s) => { s.round(0, 0, 0, 1, 0.7, 6, 8, 'trim'); s.at(0, 3.1, 0.3, { scale: 0.85 },
        () => town.cottage(s, { roof: 'amber', seed: 9 })); s.round(0, 2.9, 0.3, 2.7, 2.7, 0.25, 10,
        'pale'); for (const [x, y, r] of [[-2.3, 6.9, 1.7], [2.3, 7.2, 1.8], [0, 8.3, 1.9]]) s.lump(x, y, -1.2, r, 'autumn',
        Math.round(r * 9)); s.beam([1.6, 0, 2.4], [1.3, 3, 2.4], 0.1, 'pale'); s.beam([2.2, 0, 2.4], [1.9, 3, 2.4], 0.1, 'pale'); },
    well: grown(1.25, (s) => { s.round(0, 0, 0, 1.4, 1.4, 1.1, 12, 'stone', { top: null }); s.round(0, 0.9, 0, 1.2, 1.2, 0.02, 12,
        'rune'); for (const x of [-1.3, 1.3]) s.beam([x, 1, 0], [x, 3.4, 0], 0.18, 'trim'); s.gable(0, 3.4, 0, 3.3, 2.4, 1.1, 'teal', 'wood',
        { out: 0.25, thick: 0.15 }); s.lamp(0, 1.8, 1.4, cool, 4, 5); }),
    windstand: (s) => { s.round(0, 0, 0, 2.1, 1.8, 3.4, 8, 'wall'); s.round(0, 3.4, 0, 2.3, 2.3, 0.4, 8, 'stone'); around(6, 1.7,
        (x, z) => s.beam([x, 3.7, z], [x, 6.3, z], 0.2, 'trim')); s.round(0, 6.3, 0, 2.7, 0, 1.9, 6, 'teal', { top: null }); s.beam([0, 8, 0], [0, 9.6, 0],
        0.08, 'iron'); s.triangle([0, 9.5, 0], [0, 8.7, 0], [1.6, 9.1, 0], 'banner'); s.lamp(0, 4.9, 1.2, warm, 8, 7); },
    snowman: grown(1.3, (s) => { ball(s, 0, 1, 0, 1.15, 'marble'); ball(s, 0, 2.55, 0, 0.8, 'marble'); ball(s, 0, 3.6, 0, 0.55, 'marble'); s.round(0, 3.95, 0,
        0.6, 0.6, 0.1, 9, 'iron'); s.round(0, 4, 0, 0.38, 0.38, 0.6, 9, 'iron'); s.beam([0, 3.6, 0.5], [0, 3.55, 1], 0.14, 'amber'); s.round(0, 3, 0, 0.66,
        0.62, 0.25, 9, 'banner'); s.beam([0.7, 2.7, 0], [1.8, 3.3, 0.2], 0.1, 'trim'); }),

    // --- the mountain of the rusty bell ---
    forge: (s) => town.forge(s),
    bell: grown(1.3, (s) => { for (const x of [-2.4, 2.4]) s.beam([x, 0, 0], [x * 0.8, 5, 0], 0.4, 'trim'); s.beam([-2.6, 5, 0], [2.6, 5, 0], 0.45,
        'trim'); s.round(0, 1.7, 0, 1.7, 1.1, 1.6, 14, 'amber', { top: null }); s.round(0, 3.3, 0, 1.1, 0.3, 1, 14, 'amber'); s.round(0, 1.5, 0, 1.85, 1.75,
        0.3, 14, 'gold', { top: null }); ball(s, 0, 1.5, 0, 0.35, 'iron'); s.lamp(0, 2, 3, warm, 4, 6); }),
    clock: (s) => { s.box(0, 0, 0, 3.6, 7.4, 3.6, 'wall'); s.box(0, 7.4, 0, 4.2, 3.4, 4.2, 'warm'); s.round(0, 10.8, 0, 3.5, 0, 3.6, 4, 'slate',
        { turn: PI / 4, top: null }); s.at(0, 9.1, 2.15, {},
        () => { for (let i = 0; i < 12; ++i) { const a = (PI * i) / 6; s.box(1.15 * cos(a), 1.15 * sin(a) - 0.1, 0.06, 0.2, 0.2, 0.08,
        'iron'); } for (let i = 0; i < 14; ++i) { const a = (PI * i) / 7,
        b = a + PI / 7; s.triangle([0, 0, 0.02], [1.5 * cos(a), 1.5 * sin(a), 0.02], [1.5 * cos(b), 1.5 * sin(b), 0.02], 'light'); } s.beam([0, 0, 0.1],
        [0.5, 0.8, 0.1], 0.14, 'iron'); s.beam([0, 0, 0.1], [-0.9, 0.5, 0.1], 0.1, 'iron'); }); s.lamp(0, 9, 4.4, warm, 7, 7); s.box(0, 0, 1.8, 1.2, 2.1, 0.2,
        'wood'); },
    gears: grown(1.25, (s) => { wheel(s, -1.3, 2, 0, 1.9, 10, 'amber'); wheel(s, 1.9, 1.5, 0.7, 1.3, 8, 'iron'); wheel(s, 3.4, 0.9, 1, 0.7, 6,
        'gold'); s.lump(-3, 0.3, 0.8, 0.6, 'rock', 3); }),
    keep: (s) => town.barracks(s),
    gargoyle: grown(1.2, (s) => { s.box(0, 0, 0, 2.2, 0.6, 2.2, 'stone'); s.box(0, 0.6, 0, 1.5, 3.4, 1.5, 'wall'); s.box(0, 4, 0, 2, 0.4, 2,
        'stone'); s.lump(0, 5.1, 0, 0.85, 'rock', 3); ball(s, 0, 6.1, 0.4, 0.5,
        'rock'); for (const x of [-1, 1]) { s.triangle([x * 0.4, 5.6, -0.2], [x * 2.3, 6.8, -0.5], [x * 1.6, 4.7, -0.4], 'wall'); s.beam([x * 0.25, 6.4, 0.3],
        [x * 0.45, 7, 0.2], 0.16, 'rock'); s.box(x * 0.2, 6.1, 0.88, 0.14, 0.14, 0.06, 'light'); } }),
    hand: grown(1.5, (s) => { s.round(0, 0, 0, 2.2, 2.4, 3.2, 8, 'wall'); [[-2, 4.6, 0.75], [-0.75, 5.6, 0.8], [0.6, 5.4, 0.8],
        [1.8, 4.6, 0.7]].forEach(([x, h, w]) => { s.beam([x * 0.9, 2.8, 0], [x * 1.2, h, 0.5], w, 'wall'); s.beam([x * 1.2, h - 0.2, 0.4],
        [x * 1.15, h + 1.2, 1.4], w * 0.9, 'wall'); }); s.beam([2, 1.4, 0.6], [3.6, 3.4, 1], 0.9, 'wall'); s.beam([3.6, 3.2, 1], [3.1, 4.5, 1.6], 0.8,
        'wall'); s.lamp(0, 4, 3.6, warm, 6, 7); s.round(0, 5.8, 1.8, 1.3, 0.6, 1.5, 12, 'amber'); }),
    icetower: (s) => { s.round(0, 0, 0, 2, 1.7, 4.6, 6, 'marble'); s.round(0, 4.6, 0, 2.2, 0, 3.6, 6, 'crystal', { top: null }); around(6, 2.3,
        (x, z, a, i) => s.round(x, 0, z, 0.5, 0, 1.4 + (i % 3), 5, 'crystal', { top: null })); s.lamp(0, 3, 3, cool, 8, 7); },

    // --- the sea ---
    palm: grown(1.25, (s) => { s.beam([0, 0, 0], [0.4, 2.4, 0], 0.36, 'pale'); s.beam([0.4, 2.3, 0], [1.1, 4.6, 0], 0.28, 'pale'); around(7, 1,
        (x, z, a) => { s.triangle([1.1, 4.6, 0], [1.1 + 2 * sin(a), 5, 2 * cos(a)], [1.1 + 1.4 * sin(a + 0.4), 4.9, 1.4 * cos(a + 0.4)],
        'leaf'); s.triangle([1.1 + 2 * sin(a), 5, 2 * cos(a)], [1.1 + 2.7 * sin(a), 4, 2.7 * cos(a)], [1.1 + 1.4 * sin(a + 0.4), 4.9, 1.4 * cos(a + 0.4)],
        'pine'); }); }),
    boat: (s) => town.boat(s),
    wreck: (s) => { for (let i = 0; i < 9; ++i) { const x = -4 + i,
        h = 2.4 - 0.1 * (i - 5) ** 2; s.beam([x, 0, 1.3], [x + 0.4, h, 1.9], 0.26, 'trim'); s.beam([x, 0, -0.9], [x + 0.4, h, -1.5], 0.26,
        'trim'); } for (const y of [0.5, 1.1, 1.7]) s.beam([-3.8, y, 1.55 + y * 0.2], [4.2 - y, y + 0.2, 1.55 + y * 0.2], 0.1, 'wood',
        0.4); s.beam([-0.6, 0, 0], [1.6, 6.4, 0], 0.34, 'trim'); s.beam([-0.6, 4.4, 0.2], [2.9, 3.4, 0.2], 0.16, 'trim'); s.quad([-0.2, 2.4, 0.3],
        [2.2, 2, 0.3], [2.5, 3.5, 0.3], [-0.4, 4.3, 0.3], 'slate'); s.lamp(2, 1, 3, cool, 5, 6); },
    lighthouse: (s) => town.lighthouse(s),
    pier: (s) => town.pier(s),
    reef: grown(1.3, (s) => { for (const [x, z, r, i] of [[0, 0, 1.6, 2], [2.1, 0.5, 1.1, 3], [-2.2, 0.4, 1.2, 5], [0.6, 1.5, 0.8, 7]]) s.lump(x, r * 0.5, z,
        r, 'rock', i, { flat: 1.1 }); s.beam([0, 1.8, 0], [0.4, 3.4, 0], 0.3, 'teal'); ball(s, 0.5, 3.7, 0, 0.34, 'rose'); s.beam([0.3, 2.6, 0.1],
        [1.3, 3, 0.4], 0.14, 'rose'); s.lamp(0.4, 3, 2, warm, 4, 6); }),
    customs: (s) => { arch(s, 5, 2.6, 'rose', 1.4); for (const x of [-4.2, 4.2]) { s.round(x, 0, 0, 1.1, 0.1, 2.2, 8, 'rose', { top: null }); s.lump(x, 0.3, 0,
        1, 'marble', 3, { flat: 0.4 }); } s.box(0, 4.9, 0.2, 2.2, 0.9, 0.4, 'gold'); s.lamp(0, 3, 2, warm, 9, 7); },
    raft: (s) => { s.box(0, 0, 0, 6, 0.3, 2.6, 'pale'); s.at(-0.6, 0.3, 0, { scale: 0.6 }, () => town.cottage(s, { roof: 'slate', seed: 2 })); s.at(2.3, 0.3,
        0.5, {}, () => town.lantern(s, 0, 0, 2.4, 8)); s.beam([-3.4, 0, 1.2], [-4.6, 3.6, 1.6], 0.12, 'trim'); },

    // --- the library and the palace ---
    shelf: grown(1.25, (s) => { s.box(0, 0, 0, 5.6, 5.2, 1.1,
        'trim'); for (let row = 0; row < 4; ++row) { s.box(0, 0.25 + row * 1.22, 0.5, 5.2, 1, 0.2, 'iron'); for (let i = 0; i < 14; ++i) s.box(-2.4 + i * 0.37,
        0.28 + row * 1.22, 0.62, 0.3, 0.72 + 0.2 * ((i * 7 + row * 3) % 3) * 0.5, 0.24,
        ['banner', 'blue', 'teal', 'pale', 'violet', 'gold'][(i * 5 + row) % 6]); } s.lamp(1, 2.6, 2.6, warm, 7, 6); }),
    books: grown(1.4, (s) => { books(s, 0, 0, 6, 4); books(s, 1.9, 0.8, 3, 9); s.box(0, 2.7, 0.3, 0.16, 0.5, 0.16, 'marble'); s.box(0, 3.2, 0.3, 0.14, 0.2,
        0.14, 'light'); s.lamp(0, 3.3, 1, warm, 5, 5); }),
    library: (s) => { s.box(0, 0, -1, 10, 0.7, 7, 'marble'); s.box(0, 0.7, -1.4, 8.6, 4.4, 4.6, 'marble'); for (let i = 0; i < 6; ++i) s.round(-4 + 1.6 * i,
        0.7, 1.8, 0.4, 0.34, 4.2, 10, 'marble'); s.at(0, 4.9, 0, { turn: PI / 2 },
        () => s.gable(0, 0, 0, 7.2, 9.8, 2.4, 'slate', 'marble', { out: 0.3 })); s.box(0, 0.7, 0.95, 1.6, 2.8, 0.1,
        'window'); for (const x of [-2.4, 2.4]) s.box(x, 1.8, 0.95, 0.9, 1.7, 0.1, 'window'); s.lamp(0, 2.6, 3.6, warm, 12, 8); },
    hourglass: grown(1.2, (s) => { for (const y of [0, 6.2]) s.round(0, y, 0, 1.9, 1.9, 0.4, 12, 'gold'); around(3, 1.6,
        (x, z) => s.beam([x, 0.3, z], [x, 6.3, z], 0.2, 'wood'), 0.5); s.round(0, 0.4, 0, 1.4, 0.16, 2.9, 12, 'crystal', { top: null }); s.round(0, 3.3, 0,
        0.16, 1.4, 2.9, 12, 'rune', { top: null }); s.lamp(0, 3, 2.6, cool, 6, 6); }),
    palace: (s) => s.at(0, 0, 0, { scale: 0.86 }, () => town.castle(s)),
    stage: grown(1.2, (s) => { s.box(0, 0, 0, 7, 0.8, 4, 'wood'); for (const x of [-3.3, 3.3]) s.box(x, 0.8, 1.2, 0.5, 4.6, 0.5, 'gold'); s.box(0, 5.2, 1.2,
        7.4, 0.7, 0.6, 'gold'); s.quad([-3, 0.8, -1.4], [3, 0.8, -1.4], [3, 5.2, -1.4], [-3, 5.2, -1.4],
        'pennant'); for (const x of [-1, 1]) for (let i = 0; i < 4; ++i) s.beam([x * (3 - i * 0.35), 0.8, 1], [x * (2.6 - i * 0.5), 5.2, 1], 0.36,
        'banner'); s.lamp(0, 2.6, 2.6, warm, 11, 7); }),
    moonflowers: grown(1.5, (s) => { for (const [x, z, h] of [[0, 0, 2.3], [1.2, 0.6, 1.5], [-1.2, 0.5, 1.7], [0.3, 1.2, 1]]) { s.beam([x, 0, z],
        [x + 0.1, h, z], 0.1, 'pine'); s.round(x + 0.1, h, z, 0.1, 0.6, 0.5, 8, 'crystal', { top: 'rune' }); } s.lump(-0.4, 0.2, 0.2, 0.7, 'pine',
        3); s.lamp(0, 1.6, 1.8, cool, 6, 6); }),

    // --- the slope down to the sun ---
    furnace: (s) => { s.round(0, 0, 0, 2.3, 1.5, 4.4, 9, 'dark'); s.round(0, 4.4, 0, 1, 0.8, 2.4, 8, 'iron', { top: 'ember' }); s.quad([-0.9, 0.5, 2.25],
        [0.9, 0.5, 2.25], [0.8, 2.3, 1.95], [-0.8, 2.3, 1.95], 'fire'); s.lamp(0, 1.4, 3.6, hot, 16, 8); s.box(2.7, 0, 1.3, 1, 1, 1, 'pale'); },
    nest: grown(1.4, (s) => { around(16, 2.5, (x, z, a, i) => s.beam([x, 0.2 + (i % 3) * 0.4, z],
        [2.7 * sin(a + 0.9), 1.1 + (i % 2) * 0.5, 2.7 * cos(a + 0.9)], 0.3, i % 2 ? 'trim' : 'ember')); s.round(0, 0.2, 0, 2.2, 2.4, 0.5, 12,
        'ember'); for (const [x, z] of [[0, 0], [0.9, 0.7], [-0.8, 0.7]]) s.lump(x, 1.2, z, 0.7, 'gold', 3, { rough: 0, flat: 1.35 }); s.lamp(0, 2.2, 1.4, hot,
        10, 7); }),
    laundry: (s) => { for (const x of [-4.2, 0, 4.2]) s.beam([x, 0, 0], [x, 3.4, 0], 0.16, 'trim'); s.beam([-4.2, 3.3, 0], [4.2, 3.3, 0], 0.05, 'pale'); [-3.2,
        -1.9, -0.7, 0.8, 2, 3.3].forEach((x, i) => s.quad([x - 0.5, 1 + 0.3 * (i % 3), 0.1], [x + 0.45, 0.9 + 0.3 * (i % 2), 0.2], [x + 0.45, 3.3, 0],
        [x - 0.5, 3.3, 0], i % 2 ? 'slate' : 'iron')); },
    ruins: (s) => { s.box(0, 0, 0, 8.4, 0.5, 4.4, 'warm'); [[-3.4, 1.4, 4.8], [-1.2, 1.4, 2.2], [1.2, 1.4, 5], [3.4, 1.4, 3.4], [-3.4, -1.5, 5],
        [3.4, -1.5, 5]].forEach(([x, z, h]) => { s.round(x, 0.5, z, 0.6, 0.5, h, 9, 'warm'); }); s.box(-1.1, 5.4, -1.5, 5.6, 0.7, 1, 'warm'); s.lump(0, 0.7,
        2.6, 0.6, 'rock', 4); s.lamp(0, 2, 3.4, warm, 8, 7); },
    sundial: (s) => { s.round(0, 0, 0, 2.7, 2.5, 0.7, 14, 'warm'); s.round(0, 0.7, 0, 2.2, 2.2, 0.05, 14, 'gold'); s.triangle([0, 0.7, 1.5], [0, 0.7, -1.2],
        [0, 3, -1.2], 'iron'); around(12, 1.8, (x, z) => s.box(x, 0.74, z, 0.2, 0.08, 0.2, 'iron')); s.lamp(0, 2, 2.4, warm, 6, 6); },
    terrace: (s) => { s.round(0, 0, 0, 5.2, 4.8, 1.3, 16, 'marble'); around(14, 4.5,
        (x, z, a, i) => { if (i > 1 && i < 13) { s.round(x, 1.3, z, 0.22, 0.2, 1, 6, 'marble'); } },
        0); for (let i = 2; i < 12; ++i) { const a = (2 * PI * i) / 14,
        b = a + (2 * PI) / 14; s.beam([4.5 * sin(a), 2.4, 4.5 * cos(a)], [4.5 * sin(b), 2.4, 4.5 * cos(b)], 0.4, 'gold', 0.24); } s.box(0, 1.3, -0.6, 1.2, 1.8,
        0.8, 'marble'); s.lamp(0, 2.6, 2, warm, 12, 8); },
    sun: (s) => {
        for (let i = 0; i < 14; ++i) { const a = (PI * i) / 13, b = 0.09,
            r = i % 2 ? 7.4 : 6.2; s.triangle([4.7 * cos(a - b), 4.7 * sin(a - b), -1], [4.7 * cos(a + b), 4.7 * sin(a + b), -1], [r * cos(a), r * sin(a), -1],
            'gold'); }
        ball(s, 0, 0.2, -1.4, 4.5, 'ember');
        s.at(0, 0.2, 1.2, {}, () => { for (let i = 0; i < 16; ++i) { const a = (PI * i) / 16,
            b = a + PI / 16; s.triangle([0, 0, 2.2], [3 * cos(a), 3 * sin(a), 1.6], [3 * cos(b), 3 * sin(b), 1.6], 'light'); } });
        s.lamp(0, 4, 5.6, hot, 20, 12); s.lamp(-5.6, 1.4, 3, hot, 12, 9); s.lamp(5.6, 1.4, 3, hot, 12, 9);
    },
};
