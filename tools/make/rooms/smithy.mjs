// The smithy: a hearth below its hood, bellows, and whatever is waiting to be hammered. The anvil is a picture of its own,
// for it shakes when it is struck.
import { barrel } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const ember = [1, 0.38, 0.12], warm = [1, 0.66, 0.34], dusk = [0.62, 0.42, 0.95];

materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.floor = { ...materials.paving, color: [0.12, 0.075, 0.085] };
materials.brick = { ...materials.stone, color: [0.34, 0.15, 0.11] };
materials.soot = { ...materials.stone, color: [0.07, 0.04, 0.05] };
materials.hide = { ...materials.plaster, color: [0.3, 0.13, 0.07] };
materials.steel = { ...materials.iron, color: [0.17, 0.16, 0.22] };
materials.coals = { ...materials.fire, glow: [1, 0.26, 0.05].map((c) => c * 1.1) };
materials.hot = { ...materials.ember, color: [0.2, 0.03, 0.01], glow: [1, 0.2, 0.03].map((c) => c * 0.6) };
materials.pane = { ...materials.window, color: [0.2, 0.08, 0.08], glow: [1, 0.3, 0.12].map((c) => c * 0.3) };
materials.pool = { ...materials.crystal, color: [0.05, 0.12, 0.2], glow: [0.1, 0.3, 0.5].map((c) => c * 0.4) };
materials.glint = { ...materials.iron, color: [0.62, 0.4, 0.3] };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

function hearth(s) {
    const [z, low, high, half] = [-3.4, 1.05, 3.15, 1.75];
    s.box(0, 0, z, 5.2, low, 2.6, 'brick'); s.box(0, low, z + 0.05, 5.5, 0.2, 2.8, 'stone');
    for (const side of [-1, 1]) s.box(side * 2.3, low + 0.2, z, 0.8, high - low - 0.2, 2.2, 'brick');
    s.quad([-half - 0.2, low, z - 0.9], [half + 0.2, low, z - 0.9], [half + 0.2, high + 0.6, z - 0.9], [-half - 0.2, high + 0.6, z - 0.9], 'soot');
    // an arch of wedges
    for (let i = 0; i < 9; ++i) {
        const at = (k, r, lift) => { const a = PI * (k / 9 - 0.5); return [r * sin(a), high - 0.7 + lift * cos(a), z + 1.16]; };
        s.quad(at(i, half + 0.1, 0.75), at(i + 1, half + 0.1, 0.75), at(i + 1, half + 0.75, 1.35), at(i, half + 0.75, 1.35), i % 2 ? 'stone' : 'warm');
    }
    const hood = [[2.75, high + 0.62], [1.15, high + 3.4], [1.05, 16]];
    for (let i = 0; i + 1 < hood.length; ++i) {
        const [[w, y], [v, t]] = [hood[i], hood[i + 1]], d = 1.2 * (w / 2.75), e = 1.2 * (v / 2.75);
        s.quad([-w, y, z + d], [w, y, z + d], [v, t, z + e], [-v, t, z + e], 'brick'); s.quad([w, y, z + d], [w, y, z - 1], [v, t, z - 1], [v, t, z + e],
            'brick'); s.quad([-w, y, z - 1], [-w, y, z + d], [-v, t, z + e], [-v, t, z - 1], 'brick');
    }
    s.box(0, high + 0.5, z + 0.1, 5.8, 0.26, 2.7, 'trim'); s.box(0, high + 0.5, z + 1.46, 5.9, 0.12, 0.06, 'brass');
    const random = chance(3);
    for (let i = 0; i < 60; ++i) s.lump(random(-half, half), low + 0.26 + random(0, 0.14), z + random(-0.8, 0.8), random(0.12, 0.24), i % 3 ? 'hot' : 'soot',
        i + 1);
    for (const [x, h] of [[-0.9, 0.8], [-0.35, 1.25], [0.2, 1.05], [0.75, 0.85], [1.15, 0.6], [-1.3, 0.5]]) s.round(x, low + 0.25, z - 0.2, 0.26, 0, h, 6,
        'coals', { top: null });
    s.beam([1.3, low + 0.5, z + 0.4], [2.4, low + 0.62, z + 1.7], 0.1, 'steel'); // a bar that waits
    s.lamp(0, 2.1, z + 0.5, ember, 16, 11); s.lamp(0, 1.9, z + 2.4, ember, 7, 9);
}
function bellows(s) {
    s.at(-4.1, 0, -1.7, { turn: 0.5 }, () => {
        for (const x of [-0.7, 0.7]) s.box(x, 0, 0, 0.16, 1.7, 0.16, 'trim');
        for (let i = 0; i < 5; ++i) s.round(0, 1.25 + 0.16 * i, 0, 0.74 - 0.05 * (i % 2), 0.8 - 0.05 * (i % 2), 0.15, 14, 'hide');
        s.round(0, 1.12, 0, 0.86, 0.86, 0.12, 14, 'wood'); s.round(0, 2.05, 0, 0.86, 0.86, 0.12, 14, 'wood'); s.beam([0, 2.15, 0.4], [0.2, 3.6, 1.1], 0.08,
            'trim'); s.beam([0.7, 1.3, -0.2], [1.9, 1.35, -0.9], 0.16, 'brass');
    });
}
// On the wall, in order of their size.
function tools(s) {
    s.box(4.1, 3.55, -4.2, 2.7, 0.14, 0.3, 'wood');
    for (let i = 0; i < 5; ++i) {
        const x = 3.05 + 0.52 * i, long = 1.1 + 0.14 * i;
        s.beam([x, 3.6, -4.05], [x, 3.6 - long, -4.05], 0.09, 'pale');
        if (i % 2) s.box(x, 3.45 - long, -4.05, 0.44, 0.26, 0.2,
            'steel'); else { s.beam([x, 3.6 - long, -4.05], [x - 0.14, 3.2 - long, -4.05], 0.07, 'steel'); s.beam([x, 3.6 - long, -4.05],
            [x + 0.14, 3.2 - long, -4.05], 0.07, 'steel'); }
    }
    // shields and a window on the other side
    s.box(-4, 3.1, -4.5, 2, 2.2, 0.1, 'trim'); s.quad([-4.85, 3.25, -4.42], [-3.15, 3.25, -4.42], [-3.15, 5.15, -4.42], [-4.85, 5.15, -4.42], 'pane');
}
function blades(s, x, z) {
    barrel(s, x, z);
    for (const [u, v, l, m] of [[-0.2, 0.1, 1.5, 'steel'], [0.15, -0.05, 1.8, 'steel'], [0.02, 0.2, 1.3, 'steel']]) { s.beam([x + u, 0.8, z + v],
        [x + 1.8 * u, 0.9 + l, z + v], 0.1, m, 0.04); s.beam([x + 1.6 * u - 0.2, 0.75 + l * 0.72, z + v], [x + 1.6 * u + 0.2, 0.75 + l * 0.72, z + v], 0.07,
        'brass'); }
}
const smithy = {
    size: [640, 1390], rays: 5, air: [0.15, 0.09, 0.16],
    view: { eye: [0, 4.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 714] },
    mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids();
        s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -5], [-9, 0, -5], 'floor');
        s.quad([-9, 0, -4.6], [9, 0, -4.6], [9, 16, -4.6], [-9, 16, -4.6], 'dark');
        for (const x of [-5.4, 5.4]) s.box(x, 0, -4, 0.5, 9, 0.5, 'trim');
        for (const y of [7, 10]) s.beam([-8, y, -1.5], [8, y, -1.5], 0.5, 'trim');
        hearth(s); bellows(s); tools(s);
        blades(s, 4.2, -1.9); barrel(s, 3.1, -0.7); s.round(3.1, 0.9, -0.7, 0.3, 0.3, 0.02, 14, 'pool');
        for (const x of [-2.6, 2.6]) { s.beam([x, 7, -1.5], [x, 5.9, -1.5], 0.05, 'iron'); s.round(x, 5.3, -1.5, 0.24, 0.24, 0.5, 8, 'pane'); s.round(x, 5.8,
            -1.5, 0.34, 0.05, 0.2, 8, 'iron'); s.lamp(x, 5.2, -0.8, warm, 4, 7); }
        s.lamp(-5, 7, 6, dusk, 7, 13); s.lamp(5, 7, 6, dusk, 7, 13); s.lamp(0, 3.5, 4, warm, 4, 9);
        return s;
    },
};
const anvil = {
    size: [240, 190], rays: 8, air: [0.24, 0.17, 0.26],
    view: { eye: [0, 5, 16], target: [0, 1, 0], focus: 1160, centre: [132, 96] },
    mood: { lamps: 1.4, bright: 1 },
    build() {
        const s = new Solids();
        s.round(0, 0, 0, 0.86, 0.8, 0.75, 14, 'trim', { top: 'pale' }); for (const y of [0.12, 0.55]) s.round(0, y, 0, 0.9, 0.9, 0.09, 14, 'steel',
            { top: null });
        s.box(0, 0.75, 0, 1.2, 0.16, 0.8, 'steel'); s.box(0, 0.9, 0, 0.74, 0.34, 0.55, 'steel'); s.box(0.12, 1.22, 0, 1.75, 0.34, 0.74, 'steel'); s.box(0.12,
            1.56, 0, 1.7, 0.03, 0.68, 'glint');
        s.at(-0.75, 1.42, 0, {}, () => { for (let i = 0; i < 24; ++i) { const t = i / 24,
            w = 0.32 * (1 - t * t); s.box(-0.02 - 0.95 * t, 0.13 - w, 0, 0.05, w, 0.62 * (1 - t * t), 'steel'); } });
        s.lamp(0, 3.4, -2.6, ember, 14, 9); s.lamp(-3, 4, 4, warm, 7, 9); s.lamp(3, 3, 4, dusk, 7, 9);
        return s;
    },
};
export const rooms = { smithy, anvil };
