// The hall of a guild: a great lamp that is never put out, and around it a counter, a board with what there is to do, a
// table for those who try things, a tree with red bags, and the way down into the cellar.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.3], dusk = [0.66, 0.42, 0.95], deep = [0.25, 0.6, 1];

materials.lamp = { ...materials.light, glow: [1, 0.52, 0.16].map((c) => c * 2.6) };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };
materials.pane = { ...materials.window, color: [0.1, 0.07, 0.16], glow: [0.72, 0.4, 0.95].map((c) => c * 0.8) };
materials.depth = { ...materials.rune, glow: [0.08, 0.26, 0.7].map((c) => c * 0.5) };

// --- the house ---

function arched(s, x, y, z, w, h) {
    s.box(x, y - 0.25, z + 0.05, w + 0.7, 0.25, 0.5, 'stone');
    for (const k of [-1, 1]) s.box(x + k * (w / 2 + 0.14), y, z + 0.05, 0.28, h, 0.34, 'stone');
    const r = w / 2, sides = 8, at = (i, radius) => [x - radius * cos((PI * i) / sides), y + h + radius * sin((PI * i) / sides), z];
    s.quad([x - r, y, z], [x + r, y, z], [x + r, y + h, z], [x - r, y + h, z], 'pane');
    for (let i = 0; i < sides; ++i) {
        s.triangle([x, y + h, z], at(i + 1, r), at(i, r), 'pane', [[r, h], [r, h], [r, h]]);
        s.beam(at(i, r + 0.14), at(i + 1, r + 0.14), 0.34, 'stone', 0.3);
    }
}
function flag(s, x, y, z, w, h, cloth) {
    s.beam([x - w / 2 - 0.15, y, z], [x + w / 2 + 0.15, y, z], 0.1, 'gold');
    s.quad([x - w / 2, y - h, z], [x + w / 2, y - h, z], [x + w / 2, y, z], [x - w / 2, y, z], cloth);
    s.triangle([x - w / 2, y - h, z], [x, y - h - 0.5, z], [x + w / 2, y - h, z], cloth);
    s.round(x, y - h * 0.45, z + 0.03, 0.3 * w, 0.3 * w, 0.02, 18, 'gold', { turn: 0 });
    s.lump(x, y - h * 0.45, z + 0.04, 0.24 * w, 'gold', 3, { flat: 1.2, rough: 0 });
}
function pillar(s, x, z, lit) {
    s.box(x, 0, z, 0.95, 0.35, 0.95, 'stone');
    s.round(x, 0.35, z, 0.36, 0.32, 7, 12, 'warm');
    s.box(x, 7.2, z, 1, 0.4, 1, 'stone');
    if (!lit) return;
    const side = x < 0 ? 1 : -1;
    s.beam([x, 3.5, z + 0.3], [x + side * 0.3, 3.5, z + 0.6], 0.07, 'iron');
    s.box(x + side * 0.34, 3, z + 0.66, 0.24, 0.36, 0.24, 'lamp');
    s.lamp(x + side * 0.6, 3.1, z + 1.1, warm, 2.6, 7);
}
function walls(s) {
    s.quad([-7, 0, 0], [7, 0, 0], [7, 12, 0], [-7, 12, 0], 'wall');
    for (const k of [-1, 1]) s.quad([k * 7, 0, k < 0 ? 16 : 0], [k * 7, 0, k < 0 ? 0 : 16], [k * 7, 12, k < 0 ? 0 : 16], [k * 7, 12, k < 0 ? 16 : 0], 'wall');
    s.box(0, 0, 0.1, 14, 0.7, 0.3, 'stone');
    arched(s, 0, 3.1, 0.08, 2.2, 2.6);
    for (const k of [-1, 1]) { arched(s, k * 4.4, 3.4, 0.08, 1.3, 2); flag(s, k * 2.35, 6.3, 0.25, 1.05, 2.7, k < 0 ? 'pennant' : 'banner'); }
    for (const z of [2.6, 7.4]) for (const k of [-1, 1]) pillar(s, k * 6.25, z, true);
    for (const z of [1, 4.5, 8]) s.beam([-7, 8.9, z], [7, 8.9, z], 0.5, 'trim', 0.6);
    s.quad([-7, 9.2, 0], [7, 9.2, 0], [7, 11.5, 14], [-7, 11.5, 14], 'trim');
    s.lamp(0, 5.6, 2.2, dusk, 5, 12);
}

// --- what people come for ---

function greatLamp(s) {
    s.at(0, 0, 2.7, {}, () => {
        s.round(0, 0, 0, 1.75, 1.7, 0.22, 28, 'stone', { top: 'marble' });
        s.round(0, 0.22, 0, 1.2, 1.15, 0.22, 24, 'stone', { top: 'marble' });
        s.round(0, 0.44, 0, 0.34, 0.26, 0.95, 10, 'gold');
        s.round(0, 1.39, 0, 0.62, 0.72, 0.14, 8, 'gold');
        for (let i = 0; i < 8; ++i) { const a = (2 * PI * (i + 0.5)) / 8; s.beam([0.6 * sin(a), 1.5, 0.6 * cos(a)], [0.5 * sin(a), 2.75, 0.5 * cos(a)], 0.07,
            'gold'); }
        s.lump(0, 2.05, 0, 0.36, 'flame', 2, { flat: 1.5, rough: 0 });
        s.round(0, 2.75, 0, 0.72, 0.12, 0.55, 8, 'gold');
        s.lump(0, 3.42, 0, 0.12, 'gold', 1, { rough: 0 });
        s.lamp(0, 2.2, 0.9, warm, 9, 12);
        s.lamp(0, 3.6, 1.4, warm, 3, 9);
    });
    for (const k of [-1, 1]) for (const [x, z] of [[1.35, 3.6], [0.7, 4.15]]) { s.round(k * x, 0.22, z, 0.06, 0.06, 0.26, 7, 'marble'); s.lump(k * x, 0.53, z,
        0.06, 'lamp', 1, { flat: 1.7, rough: 0 }); }
}
function counter(s) {
    s.at(-4, 0, 3.2, { turn: 0.38 }, () => {
        s.box(0, 0, 0, 2.9, 1.1, 0.9, 'wood');
        s.box(0, 1.1, 0, 3.1, 0.12, 1.1, 'pale');
        for (const x of [-1.1, 0, 1.1]) s.box(x, 0.15, 0.48, 0.7, 0.75, 0.06, 'trim');
        for (const k of [-1, 1]) s.beam([k * 1.45, 1.1, -0.2], [k * 1.45, 3.1, -0.2], 0.12, 'trim');
        s.quad([-1.65, 2.65, 0.75], [1.65, 2.65, 0.75], [1.65, 3.3, -0.5], [-1.65, 3.3, -0.5], 'awning');
        for (const [x, size, color] of [[-1, 0.2, 'violet'], [-0.55, 0.16, 'teal'], [0.95, 0.2, 'amber']]) { s.round(x, 1.22, 0.1, size, size * 0.9, 0.3, 9,
            color); s.round(x, 1.52, 0.1, size * 0.5, size * 0.35, 0.14, 9, 'gold'); }
        s.box(0.2, 1.22, 0.05, 0.62, 0.34, 0.42, 'trim'); s.box(0.2, 1.56, 0.05, 0.66, 0.07, 0.46, 'gold');
        s.lamp(0, 2.3, 0.9, warm, 2.4, 5);
    });
}
function board(s) {
    s.at(4.05, 0, 3, { turn: -0.38 }, () => {
        for (const k of [-1, 1]) s.beam([k * 1.2, 0, 0], [k * 1.2, 3, 0], 0.16, 'trim');
        s.box(0, 1, 0, 2.3, 1.85, 0.12, 'pale');
        s.quad([-1.5, 2.9, 0.35], [1.5, 2.9, 0.35], [1.5, 3.35, -0.25], [-1.5, 3.35, -0.25], 'red');
        for (const [x, y, w, h, color] of [[-0.72, 1.95, 0.55, 0.7, 'marble'], [0, 2.1, 0.6, 0.5, 'canvas'], [0.7, 1.9, 0.5, 0.75, 'marble'],
            [-0.6, 1.2, 0.65, 0.55, 'marble'], [0.2, 1.2, 0.5, 0.7, 'marble'], [0.82, 1.2, 0.4, 0.5, 'plaster']]) {
            s.quad([x - w / 2, y, 0.08], [x + w / 2, y, 0.08], [x + w / 2, y + h, 0.08], [x - w / 2, y + h, 0.08], color === 'canvas' ? 'marble' : color);
            s.lump(x, y + h - 0.07, 0.1, 0.05, 'banner', 1, { rough: 0 });
        }
        s.lamp(0, 2.6, 1.2, warm, 2.2, 5);
    });
}
function cups(s) {
    s.at(-3.55, 0, 8, { turn: 0.2 }, () => {
        for (const x of [-1.05, 1.05]) for (const z of [-0.45, 0.45]) s.beam([x, 0, z], [x, 0.95, z], 0.14, 'trim');
        s.box(0, 0.95, 0, 2.5, 0.12, 1.25, 'wood');
        for (let i = 0; i < 9; ++i) s.round(-0.72 + 0.72 * (i % 3), 1.07, -0.36 + 0.36 * Math.floor(i / 3), 0.15, 0.1, 0.26, 10, i === 4 ? 'gold' : 'violet');
        s.lamp(0, 2.1, 0.6, [0.8, 0.5, 1], 2.4, 4.5);
    });
}
function bagTree(s) {
    s.at(3.65, 0, 8, {}, () => {
        s.round(0, 0, 0, 0.62, 0.7, 0.55, 12, 'clay', { top: 'trim' });
        s.beam([0, 0.5, 0], [0.1, 1.6, 0], 0.2, 'trim');
        for (const [x, y, z, r] of [[0, 2.2, 0, 0.85], [-0.65, 1.85, 0.15, 0.55], [0.7, 1.9, 0.1, 0.55], [0.1, 2.8, 0, 0.5]]) s.lump(x, y, z, r, 'blossom', 5);
        for (const [x, y, z] of [[-0.75, 1.35, 0.6], [-0.25, 1.6, 0.85], [0.3, 1.45, 0.85], [0.85, 1.4, 0.55], [-0.5, 2.15, 0.8], [0.45, 2.2, 0.8],
            [0, 2.6, 0.7]]) { s.box(x, y, z, 0.22, 0.3, 0.05, 'banner'); s.box(x, y + 0.13, z + 0.03, 0.08, 0.08, 0.02, 'gold'); }
        s.lamp(0, 2, 1.9, warm, 3, 5);
    });
}
function cellar(s) {
    s.at(0, 0, 9.6, {}, () => {
        for (const k of [-1, 1]) s.box(k * 1.12, 0, 0, 0.24, 0.16, 1.9, 'stone');
        for (const k of [-1, 1]) s.box(0, 0, k * 0.9, 2.4, 0.16, 0.24, 'stone');
        s.quad([-1, 0.03, 0.8], [1, 0.03, 0.8], [1, 0.03, -0.8], [-1, 0.03, -0.8], 'depth');
        for (let i = 0; i < 4; ++i) s.box(0, 0.035 + 0.012 * (3 - i), -0.6 + 0.4 * i, 1.9 - 0.16 * i, 0.01, 0.2, 'dark');
        s.beam([-1.02, 0.14, -0.86], [-1.5, 1.1, -0.86], 0.1, 'iron');
        s.lamp(0, 0.9, 0, deep, 2, 4);
    });
}

export const rooms = {
    'guild-hall': {
        size: [640, 1136], rays: 5, air: [0.15, 0.11, 0.19],
        view: { eye: [0, 13.2, 24.5], target: [0, 2.3, 4.6], focus: 1235, centre: [320, 560] },
        mood: { lamps: 1.5, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-7, 0, 16], [7, 0, 16], [7, 0, 0], [-7, 0, 0], 'paving');
            s.box(0, 0, 6.2, 2.6, 0.02, 4.4, 'banner'); s.box(0, 0.02, 6.2, 2.2, 0.01, 4.2, 'pennant');
            walls(s); greatLamp(s); counter(s); board(s); cups(s); bagTree(s); cellar(s);
            return s;
        },
    },
};
