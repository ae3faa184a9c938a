// What stands on the world map to be collected, and where people live. Lengths are in metres.
import { chance } from '../town/solids.mjs';

const { cos, sin, PI } = Math;
const warm = [1, 0.62, 0.28], cool = [0.35, 0.66, 1], pale = [0.75, 0.5, 1];
const scaled = (scale, draw) => (s) => s.at(0, 0, 0, { scale }, () => draw(s));
const ring = (count, radius, draw) => { for (let i = 0; i < count; ++i) { const a = (2 * PI * i) / count; draw(radius * sin(a), radius * cos(a), a, i); } };
const heap = (s, x, z, size, material, seed) => {
    const random = chance(seed);
    s.lump(x, size * 0.3, z, size, material, seed, { flat: 0.55, rough: 0.12 });
    for (let i = 0; i < 9; ++i) s.round(x + random(-1.3, 1.3) * size, random(0, 0.1), z + random(-0.2, 1.2) * size, 0.26, 0.26, 0.1, 8, material);
};
const stones = (s, radius, count, material = 'rock') => ring(count, radius, (x, z, _, i) => s.lump(x, 0.2, z, 0.42 + 0.1 * (i % 3), material, i + 2));
const flag = (s, x, z, h, cloth) => { s.beam([x, 0, z], [x, h, z], 0.14, 'trim'); s.quad([x, h - 1.5, z], [x + 1.7, h - 1.3, z], [x + 1.7, h - 0.2, z],
    [x, h, z], cloth); };

// One for each region.
const homes = [['canvas', 'red', 'gold'], ['wood', 'leaf', 'gold'], ['rose', 'teal', 'pennant'], ['marble', 'crystal', 'blue'], ['warm', 'iron', 'banner'],
    ['plaster', 'violet', 'gold'], ['dark', 'amber', 'banner']];
const home = (wall, roof, cloth) => scaled(1.15, (s) => {
    s.round(0, 0, 0, 2.7, 2.5, 0.35, 12, 'paving');
    s.round(-0.3, 0.35, -0.4, 1.6, 1.5, 1.7, 10, wall); s.round(-0.3, 2, -0.4, 2, 0, 1.9, 10, roof, { top: null }); s.box(-0.3, 0.35, 1.1, 0.8, 1.3, 0.1,
        'window');
    flag(s, 1.7, -0.5, 4.4, cloth); s.round(-2.2, 0.3, 0.9, 0.4, 0.4, 0.8, 9, 'wood');
    s.lamp(0, 1.3, 2.6, warm, 11, 7);
});

export const fields = {
    gold: scaled(1.25, (s) => {
        heap(s, 0, 0, 1.7, 'gold', 5); heap(s, 2, 0.8, 0.9, 'gold', 8);
        s.box(-2.1, 0, 0.2, 1.5, 1.3, 1.2, 'wood'); s.box(-2.1, 0.5, 0.82, 1.56, 0.2, 0.06, 'iron'); s.round(-2.1, 1.3, 0.2, 0.6, 0.3, 0.35, 9, 'gold');
        s.lamp(0.2, 1.6, 2.2, warm, 9, 7);
    }),
    badges: scaled(1.25, (s) => {
        for (const x of [-1.9, 1.9]) s.beam([x, 0, 0], [x, 3.3, 0], 0.24, 'trim');
        s.beam([-2.2, 3.2, 0], [2.2, 3.2, 0], 0.24, 'trim');
        for (const [x, cloth] of [[-1.2, 'banner'], [0, 'gold'], [1.2, 'blue']]) { s.quad([x - 0.45, 1.2, 0.16], [x + 0.45, 1.2, 0.16], [x + 0.45, 3.1, 0.14],
            [x - 0.45, 3.1, 0.14], cloth); s.round(x, 0.95, 0.2, 0.34, 0.34, 0.14, 10, 'gold'); }
        s.round(-2.7, 0, 1.1, 0.5, 0.5, 1.2, 9, 'wood'); s.round(2.8, 0, 0.9, 0.8, 0.2, 0.9, 9, 'iron');
        s.lamp(0, 2, 2.4, warm, 7, 7);
    }),
    nodes: scaled(1.2, (s) => {
        s.round(0, 0, 0, 2.6, 2.4, 0.4, 14, 'stone');
        ring(12, 2, (x, z, _, i) => s.box(x, 0.4, z, 0.24, i % 3 ? 0.3 : 0.8, 0.24, 'iron'));
        s.round(0, 0.4, 0, 1.5, 1.5, 0.06, 14, 'rune');
        for (const [to, h] of [[0.4, 3.2], [-1, 2.1], [1.2, 1.8]]) s.beam([to * 0.3, 0.4, 0], [to, h, 0.1], 0.4, 'crystal');
        s.lamp(0, 1.9, 1.8, cool, 11, 7);
    }),
    tools: scaled(1.15, (s) => {
        s.box(0, 0, -0.5, 3.4, 2, 2.2, 'wood'); s.gable(0, 2, -0.5, 3.4, 2.2, 1.1, 'slate', 'wood', { out: 0.35, thick: 0.16 }); s.box(0, 0, 0.62, 1.2, 1.5,
            0.06, 'window');
        ring(8, 0.75, (x, z) => s.box(2.6 + x, 0.85 + z, 0.9, 0.3, 0.3, 0.24, 'iron')); s.at(2.6, 0.95, 0.9, {},
            () => s.lump(0, 0, 0, 0.6, 'amber', 2, { rough: 0 }));
        s.box(-2.4, 0, 0.8, 1.1, 0.8, 0.8, 'red'); s.beam([-2.8, 0.9, 0.8], [-2, 1.5, 0.8], 0.16, 'iron');
        s.lamp(0, 1.4, 2.4, warm, 8, 6);
    }),
    diamonds: scaled(1.2, (s) => {
        stones(s, 1.9, 9);
        for (const [x, z, r, h, to] of [[0, 0, 0.75, 3.3, 0.4], [1.1, 0.5, 0.5, 2.2, 1.8], [-1, 0.4, 0.55, 2.5, -1.7], [0.3, 1.1, 0.4, 1.3, 0.6]]) s.beam([x,
            0, z], [to, h, z], r, 'crystal');
        s.lamp(0, 1.6, 2.2, [0.5, 0.9, 1], 13, 7);
    }),
    souls: scaled(1.2, (s) => {
        s.round(0, 0, 0, 1.2, 1, 1.1, 10, 'stone', { top: 'rune' }); stones(s, 2, 7, 'pine');
        for (const [x, y, z] of [[0, 2.3, 0], [-1.3, 1.7, 0.7], [1.3, 1.9, 0.5], [0.5, 3.3, -0.2]]) { s.lump(x, y, z, 0.3, 'light', 3, { rough: 0 }); s.lamp(x,
            y, z + 0.6, pale, 4, 4); }
    }),
    empty: scaled(1.2, (s) => {
        s.round(0, 0, 0, 2, 1.5, 0.25, 12, 'dark'); stones(s, 1.9, 10);
        s.beam([0.6, 0, 0.6], [1.3, 2.2, 0.2], 0.14, 'pale'); s.box(-1.9, 0, 1, 1, 0.6, 0.8, 'wood');
    }),
    lair: (s) => {
        for (let i = 0; i < 15; ++i) { const a = (2 * PI * i) / 15 + 0.2,
            r = 9.6; s.lump(r * sin(a), 0.5 + 0.3 * (i % 3), r * cos(a), 0.9 + 0.25 * (i % 3), 'rock', i + 3); }
        for (const [x, z] of [[-5, 3], [5.4, 2], [3, -5]]) heap(s, x, z, 0.9, 'gold', Math.round(x * 3 + 40));
        s.lamp(-4, 1.4, 5, warm, 8, 8); s.lamp(5, 1.4, 4, warm, 8, 8);
    },
    ...Object.fromEntries(homes.map(([wall, roof, cloth], at) => [`base-${at + 1}`, home(wall, roof, cloth)])),
};
