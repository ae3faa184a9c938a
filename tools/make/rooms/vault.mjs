// The town's vault: a round door of brass, and before it heaps of gold with diamonds in them.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { chest } from './harbour.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.7, 0.36], cold = [0.36, 0.72, 1], violet = [0.6, 0.44, 1];

materials.brass = { ...materials.gold, color: [0.5, 0.3, 0.1] };
materials.steel = { ...materials.iron, color: [0.16, 0.15, 0.24] };
materials.coin = { ...materials.gold, color: [0.86, 0.53, 0.13], glow: [1, 0.55, 0.12].map((c) => c * 0.16) };
materials.gem = { ...materials.crystal, color: [0.12, 0.5, 0.8], glow: [0.06, 0.42, 0.8].map((c) => c * 0.55) };
materials.facet = { ...materials.crystal, color: [0.7, 0.94, 1], glow: [0.3, 0.72, 1].map((c) => c * 0.75) };
materials.flame = { ...materials.light, glow: [1, 0.66, 0.26].map((c) => c * 3.2) };

function door(s, y) {
    const ring = (r, wide, material, z, deep = 0.2) => { const at = (i) => [r * sin((2 * PI * i) / 44), y + r * cos((2 * PI * i) / 44),
        z]; for (let i = 0; i < 44; ++i) s.beam(at(i), at(i + 1.03), wide, material, deep); };
    const disc = (r, material, z) => { const at = (i) => [r * sin((2 * PI * i) / 44), y + r * cos((2 * PI * i) / 44),
        z]; for (let i = 0; i < 44; ++i) s.triangle([0, y, z], at(i + 1), at(i), material, [[0, 0], [1, 0], [1, 1]]); };
    disc(3, 'steel', -3.6); ring(3.1, 0.5, 'brass', -3.55, 0.5); ring(2.2, 0.12, 'brass', -3.5); ring(1.1, 0.16, 'brass', -3.4);
    for (let i = 0; i < 12; ++i) { const a = (2 * PI * i) / 12; s.lump(2.65 * sin(a), y + 2.65 * cos(a), -3.5, 0.16, 'brass', 1, { rough: 0 }); }
    for (let i = 0; i < 5; ++i) { const a = (2 * PI * i) / 5 + 0.3; s.beam([0, y, -3.1], [1.65 * sin(a), y + 1.65 * cos(a), -3.1], 0.16,
        'brass'); s.lump(1.7 * sin(a), y + 1.7 * cos(a), -3.1, 0.2, 'coin', 1, { rough: 0 }); }
    s.lump(0, y, -3.05, 0.42, 'coin', 1, { rough: 0 });
}
function diamond(s, x, y, z, r, lean) {
    s.at(x, y, z, { turn: lean }, () => { s.round(0, 0, 0, 0.03, r, 0.95 * r, 9, 'gem', { top: null }); s.round(0, 0.95 * r, 0, r, 0.58 * r, 0.36 * r, 9,
        'facet', { top: 'facet' }); });
}
// Coins that lie on a mound of gold.
function heap(s, x, z, r, high, random) {
    s.round(x, 0, z, r, 0.72 * r, 0.42 * high, 26, 'coin'); s.round(x, 0.42 * high, z, 0.72 * r, 0.12 * r, 0.58 * high, 26, 'coin');
    for (let i = 0; i < 190 * r; ++i) {
        const a = random(0, 2 * PI), out = Math.sqrt(random(0, 1)), up = out > 0.72 ? 0.42 * ((1 - out) / 0.28) : 0.42 + 0.58 * (1 - out / 0.72);
        s.round(x + r * out * sin(a), up * high - 0.03, z + r * out * cos(a), 0.14, 0.14, random(0.05, 0.12), 8, i % 5 ? 'coin' : 'brass', { top: 'coin' });
    }
}
function lantern(s, x, y) { s.round(x, y, -3, 0.3, 0.26, 0.1, 8, 'brass'); s.lump(x, y + 0.42, -3, 0.2, 'flame', 2, { flat: 1.4, rough: 0.05 }); s.round(x,
    y + 0.8, -3, 0.32, 0.05, 0.24, 8, 'brass'); s.lamp(x, y + 0.4, -2, warm, 6, 8); }

export const rooms = {
    vault: {
        size: [640, 1136], rays: 5, air: [0.12, 0.1, 0.2],
        view: { eye: [0, 4.8, 16], target: [0, 3.4, 0], focus: 1180, centre: [320, 470] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(8);
            s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -4], [-9, 0, -4], 'paving'); s.quad([-9, 0, -4], [9, 0, -4], [9, 19, -4], [-9, 19, -4], 'wall');
            for (const x of [-4.5, 4.5]) { s.round(x, 0, -3, 0.75, 0.62, 16, 16, 'wall'); s.box(x, 0, -3, 1.9, 0.7, 1.9, 'stone'); s.round(x, 8.4, -3, 0.78,
                0.78, 0.3, 16, 'brass'); }
            door(s, 5.4); for (const x of [-3.1, 3.1]) lantern(s, x, 8.6);
            heap(s, 1.5, -0.2, 2.7, 2.3, random); heap(s, -2.5, -0.8, 1.9, 1.5, random); heap(s, 3.5, 2.4, 1.2, 0.8, random); heap(s, -3.3, 2.6, 0.9, 0.5,
                random);
            for (const [x, y, z, r, lean] of [[1.5, 2.05, 0, 0.75, 0.3], [0.35, 0.85, 1.5, 0.42, 0.9], [2.9, 1.1, 1.2, 0.5, 1.7], [-2.4, 1.3, -0.6, 0.55, 0.5],
                [-1.4, 0.3, 0.9, 0.34, 1.2], [3.6, 0.66, 2.6, 0.36, 0.2], [-0.5, 0.02, 3.2, 0.24, 0.7], [1.6, 0.02, 3.9, 0.2, 1.4]]) diamond(s, x, y, z, r,
                lean);
            chest(s, -2.7, 2, 1.25, 0.35);
            for (let i = 0; i < 46; ++i) s.round(random(-4, 4), 0.01, random(2.2, 6), 0.13, 0.13, 0.05, 10, 'coin');
            s.lamp(1.5, 4.4, 2.2, cold, 6, 8); s.lamp(0, 5, 7, warm, 7, 12); s.lamp(0, 12, 4, violet, 6, 12); s.lamp(-2.5, 3, 2.5, warm, 4, 7);
            return s;
        },
    },
};
