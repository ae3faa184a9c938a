// The jeweller's table from above: velvet with a rose of golden thread, in whose middle lies what is worked on, and around
// it whatever he needs.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const white = [0.8, 0.88, 1], warm = [1, 0.7, 0.38], blue = [0.35, 0.5, 1];

const gem = (color) => ({ ...materials.crystal, color: color.map((c) => c * 0.4), glow: color.map((c) => c * 0.16) });
materials.velvet = { ...materials.plaster, color: [0.022, 0.035, 0.13], second: [0.03, 0.05, 0.17] };
materials.thread = { ...materials.gold, color: [0.62, 0.42, 0.14], glow: [0.1, 0.07, 0.02] };
materials.dim = { ...materials.gold, color: [0.14, 0.14, 0.3] };
materials.ruby = gem([0.9, 0.12, 0.1]); materials.sapphire = gem([0.12, 0.35, 1]); materials.emerald = gem([0.1, 0.75, 0.3]);
materials.lens = { ...materials.crystal, color: [0.08, 0.13, 0.24], glow: [0.04, 0.08, 0.16] };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };
const gems = ['ruby', 'sapphire', 'emerald'];

function hoop(s, x, y, z, r, wide, material, parts = 48) {
    const at = (i) => [x + r * sin((2 * PI * i) / parts), y, z + r * cos((2 * PI * i) / parts)];
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1.05), wide, material, 0.05);
}
function rose(s) {
    const ray = (a, from, to, w, material) => {
        const p = (r, side) => [r * sin(a) + side * w * cos(a), 0.02, r * cos(a) - side * w * sin(a)];
        s.triangle(p(from, -1), p(to, 0), p(from, 1), material); s.triangle(p(from, -1), p(from, 1), p(from - 2.4 * w, 0), material);
    };
    for (let i = 0; i < 16; ++i) ray((PI * i) / 8, 2.35, i % 4 ? (i % 2 ? 2.9 : 3.3) : 4.1, i % 4 ? 0.1 : 0.16, i % 2 ? 'dim' : 'thread');
    for (const [r, w, m] of [[1.72, 0.1, 'thread'], [1.9, 0.04, 'thread'], [4.45, 0.08, 'thread'], [4.62, 0.03, 'dim']]) hoop(s, 0, 0.02, 0, r, w, m, 80);
    for (let i = 0; i < 32; ++i) { const a = (PI * i) / 16; s.lump(1.81 * sin(a), 0.03, 1.81 * cos(a), 0.05, 'thread', 1, { rough: 0 }); }
}
function cut(s, x, z, r, kind, turn) { s.at(x, 0, z, { turn },
    () => { s.round(0, 0, 0, 0.7 * r, 1.2 * r, 0.4 * r, 8, kind, { top: null }); s.round(0, 0.4 * r, 0, 1.2 * r, 0.6 * r, 0.7 * r, 8, kind); }); }
function loupe(s) { hoop(s, 0, 0.14, 0, 0.62, 0.16, 'thread', 30); s.round(0, 0.08, 0, 0.56, 0.56, 0.05, 26, 'lens'); s.beam([0, 0.14, 0.7], [0, 0.14, 1.75],
    0.2, 'trim'); s.lump(0, 0.14, 1.8, 0.14, 'thread', 1, { rough: 0 }); }
function tweezers(s) { for (const k of [-1, 1]) { s.beam([0, 0.1, -0.95], [0.14 * k, 0.1, 0.2], 0.08, 'iron'); s.beam([0.14 * k, 0.1, 0.2],
    [0.03 * k, 0.1, 0.95], 0.06, 'iron'); } }
function dish(s, random) { s.round(0, 0, 0, 0.6, 0.8, 0.2, 24, 'thread', { top: 'dim' }); for (let i = 0; i < 13; ++i) { const a = random(0, 2 * PI),
    d = random(0, 0.55); s.at(0, 0.2, 0, {}, () => cut(s, d * sin(a), d * cos(a), random(0.1, 0.17), gems[i % 3], a)); } }
function candle(s, x, z) { s.round(x, 0, z, 0.42, 0.36, 0.12, 20, 'thread'); s.round(x, 0.12, z, 0.19, 0.19, 0.9, 14, 'marble'); s.lump(x, 1.2, z, 0.12,
    'flame', 1, { flat: 1.8, rough: 0 }); s.lamp(x, 1.9, z, warm, 6, 7); }

export const rooms = {
    jeweller: {
        size: [640, 1390], rays: 5, air: [0.15, 0.15, 0.26],
        view: { eye: [0, 60, 14], target: [0, 0, 0], focus: 3700, centre: [320, 695] },
        mood: { lamps: 1.45, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(6);
            s.quad([-9, -0.02, 16], [9, -0.02, 16], [9, -0.02, -16], [-9, -0.02, -16], 'velvet');
            for (const side of [-1, 1]) { s.box(side * 5.6, 0, 0, 0.9, 0.16, 30, 'trim'); s.box(side * 5.12, 0, 0, 0.06, 0.18, 30, 'thread'); }
            rose(s);
            s.at(1.95, 0, -5.2, { turn: 0.5 }, () => loupe(s)); s.at(-2, 0, -5, { turn: -0.7 }, () => tweezers(s)); s.at(0.1, 0, -6.1, {},
                () => dish(s, random));
            s.at(-2.6, 0, 6, { turn: 0.9 }, () => loupe(s)); s.at(2.6, 0, 5.8, {}, () => dish(s, random)); s.at(0.4, 0, 7, { turn: 1.3 }, () => tweezers(s));
            candle(s, -4, -5.6); candle(s, 4, -5.6); candle(s, -4, 7.6); candle(s, 4.1, 8);
            s.lamp(0, 5.4, 0, white, 10, 9); s.lamp(0, 9, -8, blue, 9, 14); s.lamp(0, 9, 8, blue, 9, 14);
            return s;
        },
    },
};
