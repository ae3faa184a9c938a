// What stands about where few gifts are listed, or none: sacks from a ship, a smith's corner in the snow, closed stalls.
import { barrel, crate, lantern } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { chest } from './harbour.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.3], dusk = [0.6, 0.5, 0.95], fire = [1, 0.42, 0.12];

materials.sack = { ...materials.plaster, color: [0.52, 0.33, 0.16], second: [0.52, 0.33, 0.16] };
materials.snow = { ...materials.plaster, color: [0.72, 0.78, 0.95], second: [0.72, 0.78, 0.95] };
materials.steel = { ...materials.iron, color: [0.22, 0.23, 0.3] };

const seen = (scale, tilt, centre) => ({ eye: [0, 30 * sin(tilt), 30 * cos(tilt)], target: [0, 0, 0], focus: 30 * scale, centre });

// Tied with a cord; an open one shows what it is full of.
function sack(s, x, z, size, { turn = 0, open = false } = {}) {
    s.at(x, 0, z, { turn, scale: size }, () => {
        const shape = [[0.5, 0], [0.66, 0.26], [0.6, 0.62], [0.34, 0.94], [0.17, 1.06]], rings = open ? 3 : 4;
        for (let i = 0; i < rings; ++i) s.round(0, shape[i][1], 0, shape[i][0], shape[i + 1][0], shape[i + 1][1] - shape[i][1], 14, 'sack', { top: null });
        if (open) { for (let i = 0; i < 15; ++i) s.lump(0.3 * sin(i * 2.4) * (0.3 + i / 18), 0.95 + 0.06 * cos(i * 1.7), 0.3 * cos(i * 2.4) * (0.3 + i / 18),
            0.11, 'hoard', i + 1, { rough: 0.1 }); s.lamp(0, 1.4, 0.4, warm, 1.6, 3); return; }
        s.round(0, 1.02, 0, 0.21, 0.21, 0.08, 10, 'banner');
        s.round(0, 1.08, 0, 0.17, 0.4, 0.24, 9, 'sack', { top: 'sack' });
    });
}
function coins(s, from, to, z, count, seed) {
    const random = chance(seed);
    for (let i = 0; i < count; ++i) s.round(random(from, to), 0.01, z + random(-0.5, 0.6), 0.13, 0.13, 0.05, 10, 'hoard');
}

function sacks() {
    const s = new Solids();
    chest(s, 0.1, -0.4, 1.45, -0.12);
    sack(s, -1.75, -0.2, 1.25, { turn: 0.4 }); sack(s, -2.75, -0.7, 1.05); sack(s, -0.95, 0.9, 0.85, { open: true });
    sack(s, 1.95, 0.1, 1.2, { turn: 2, open: true }); sack(s, 2.8, -0.8, 1.15, { turn: 1 });
    barrel(s, -3.7, -0.4); crate(s, 3.75, -0.5, 0.85); sack(s, 3.7, 0.65, 0.65);
    coins(s, -2.6, 3, 1.15, 26, 4);
    s.lamp(-7, 8, 9, warm, 62, 26); s.lamp(8, 6, 6, dusk, 26, 22); s.lamp(0.3, 2.6, 2.4, warm, 4, 7);
    return s;
}

// --- the smith's corner ---

function anvil(s, x, z) {
    s.at(x, 0, z, { turn: -0.2 }, () => {
        s.round(0, 0, 0, 0.62, 0.56, 0.6, 14, 'trim', { top: 'pale' }); s.round(0, 0.2, 0, 0.63, 0.62, 0.09, 14, 'steel');
        s.box(0, 0.6, 0, 0.74, 0.16, 0.5, 'steel'); s.box(0, 0.76, 0, 0.42, 0.2, 0.32, 'steel'); s.box(0.06, 0.96, 0, 1.1, 0.26, 0.46, 'steel');
        for (let i = 0; i < 4; ++i) s.box(-0.56 - 0.13 * i, 1.04 + 0.03 * i, 0, 0.14, 0.18 - 0.035 * i, 0.34 - 0.07 * i, 'steel');
        s.beam([0.3, 1.26, 0.12], [-0.2, 1.29, -0.05], 0.11, 'ember');
        s.lamp(0, 1.7, 0.4, fire, 2.6, 3.4);
    });
}
function hearth(s, x, z) {
    s.at(x, 0, z, {}, () => {
        s.round(0, 0, 0, 0.95, 0.9, 0.8, 12, 'stone'); s.round(0, 0.8, 0, 1, 0.98, 0.14, 12, 'dark', { top: 'dark' });
        const random = chance(9);
        for (let i = 0; i < 20; ++i) { const a = random(0, 2 * PI),
            r = random(0, 0.7); s.lump(r * sin(a), 0.97, r * cos(a), 0.17, i % 3 ? 'ember' : 'dark', i + 1); }
        for (let i = 0; i < 7; ++i) { const a = (2 * PI * i) / 7,
            h = random(0.6, 1.1); s.triangle([0.4 * sin(a) - 0.2, 1, 0.4 * cos(a)], [0.4 * sin(a) + 0.2, 1, 0.4 * cos(a)],
            [0.25 * sin(a), 1 + h, 0.25 * cos(a)], 'fire'); }
        s.lamp(0, 1.9, 0.9, fire, 9, 8);
    });
}
function smithy() {
    const s = new Solids();
    anvil(s, -0.5, 0.4); hearth(s, 1.85, -0.3);
    s.beam([0.45, 0.04, 1], [1.1, 0.1, 1.35], 0.1, 'pale'); s.box(0.42, 0, 0.95, 0.3, 0.26, 0.5, 'steel');
    crate(s, -2.55, -0.3, 1); crate(s, -2.5, -0.35, 0.7, 1); crate(s, -1.7, -0.9, 0.8); barrel(s, -3.6, 0); barrel(s, 3.5, 0.1); crate(s, 4.5, -0.2, 0.8);
    for (const [x, y, z, r] of [[-2.55, 1.72, -0.3, 0.4], [-3.6, 0.92, 0, 0.4], [3.4, 0.92, 0.1, 0.4], [-1.7, 0.82, -0.9, 0.45],
        [4.5, 0.82, -0.2, 0.44]]) s.lump(x, y, z, r, 'snow', 3, { flat: 0.3 });
    s.lamp(-7, 8, 9, [0.75, 0.82, 1], 56, 26); s.lamp(8, 6, 6, dusk, 22, 22);
    return s;
}

// --- the market by the water, on a day without one ---

function stall(s, x, z, roof, turn) {
    s.at(x, 0, z, { turn }, () => {
        const wide = 2.5, deep = 1.5, high = 2.15;
        for (const k of [-1, 1]) for (const d of [-1, 1]) s.box((k * wide) / 2, 0, (d * deep) / 2, 0.13, high, 0.13, 'trim');
        s.box(0, 0, deep / 2, wide, 0.95, 0.12, 'wood'); s.box(0, 0.95, deep / 2 + 0.08, wide + 0.2, 0.09, 0.42, 'pale');
        s.box(0, 1.04, deep / 2 - 0.04, wide - 0.1, high - 1.05, 0.07, 'pale'); // its shutter
        for (const k of [-0.7, 0, 0.7]) s.box(k, 1.04, deep / 2, 0.08, high - 1.05, 0.08, 'trim');
        s.beam([-wide / 2, 1.5, deep / 2 + 0.06], [wide / 2, 1.5, deep / 2 + 0.06], 0.09, 'iron');
        const front = [high - 0.18, deep / 2 + 0.62], back = [high + 0.72, -deep / 2 - 0.1], w = wide / 2 + 0.28;
        s.quad([-w, front[0], front[1]], [w, front[0], front[1]], [w, back[0], back[1]], [-w, back[0], back[1]], roof);
        s.quad([-w, front[0] - 0.3, front[1] + 0.02], [w, front[0] - 0.3, front[1] + 0.02], [w, front[0], front[1]], [-w, front[0], front[1]], roof);
    });
}
function stalls() {
    const s = new Solids();
    s.box(0, -0.3, 0.6, 13, 0.3, 5, 'pale'); s.box(0, -0.55, 3.1, 13, 0.5, 0.2, 'trim');
    for (let x = -5; x <= 5; x += 2.5) s.round(x, -2, 3, 0.2, 0.18, 2.5, 8, 'trim');
    stall(s, -3, 0, 'tent', 0.14); stall(s, 0, -0.4, 'canvas', 0); stall(s, 3, 0, 'awning', -0.14);
    lantern(s, -1.5, 1.5, 1.9, 6); lantern(s, 1.55, 1.5, 1.9, 6);
    barrel(s, -4.35, 1.5); barrel(s, 4.3, 1.4); crate(s, 3.6, 1.7, 0.55); crate(s, 0.15, 1.6, 0.6);
    // somebody sleeps on it
    s.lump(0.15, 0.74, 1.6, 0.27, 'iron', 5, { flat: 0.62, rough: 0.08 }); s.lump(0.38, 0.78, 1.74, 0.15, 'iron', 2, { rough: 0.05 });
    for (const k of [-1, 1]) s.round(0.4 + 0.07 * k, 0.88, 1.76, 0.045, 0, 0.1, 4, 'iron');
    s.lamp(-7, 8, 9, [0.5, 0.56, 1], 42, 28); s.lamp(8, 6, 8, [0.45, 0.6, 0.9], 26, 24);
    return s;
}

const mood = { lamps: 1.2, bright: 0.95 };
export const rooms = {
    'gift-sacks': { size: [640, 270], rays: 8, air: [0.2, 0.16, 0.18], view: seen(70, 0.36, [320, 82]), mood, build: sacks },
    'closed-stalls': { size: [640, 430], rays: 8, air: [0.16, 0.2, 0.32], view: seen(62, 0.28, [320, 150]), mood, build: stalls },
    'gift-smithy': { size: [640, 250], rays: 8, air: [0.2, 0.22, 0.32], view: seen(55, 0.3, [320, 64]), mood, build: smithy },
};
