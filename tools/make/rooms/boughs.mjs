// Boughs of the fruit trees, one for each of their steps: put one above the other they make a trunk that has no end. The
// first tree bears what gives strength, the second what gives life.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const warm = [1, 0.8, 0.5], cool = [0.55, 0.6, 1];

materials.bark = { ...materials.trim, color: [0.2, 0.1, 0.08] };
materials.ripe = { ...materials.leaf, color: [0.36, 0.07, 0.05], second: [0.48, 0.15, 0.05] };
materials.young = { ...materials.leaf, color: [0.06, 0.2, 0.1], second: [0.14, 0.3, 0.09] };

const high = 3, trunk = -4.2; // in metres, of 60 points

function bough(leaves, seed) {
    const s = new Solids(), random = chance(seed);
    s.round(trunk, -6, -0.4, 0.72, 0.72, 15, 16, 'bark');
    for (let i = 0; i < 5; ++i) s.beam([trunk - 0.5 + 0.26 * i, -6, 0.16 + 0.1 * (i % 2)], [trunk - 0.5 + 0.26 * i, 9, 0.16 + 0.1 * (i % 2)], 0.14, 'bark');
    const at = (t) => [trunk + 9.4 * t, 0.35 + 0.9 * t - 0.75 * t * t, 0.1 * t];
    for (let i = 0; i < 12; ++i) s.beam(at(i / 12), at((i + 1.05) / 12), 0.5 - 0.032 * i, 'bark');
    for (const [t, x, y] of [[0.25, 0.9, 0.9], [0.5, 0.8, -0.8], [0.7, 0.8, 0.7]]) { const from = at(t); s.beam(from, [from[0] + x, from[1] + y, 0.2], 0.16, 'bark'); }
    for (let i = 0; i < 120; ++i) {
        const t = random(0.14, 0.97), [x, y] = at(t), room = 0.98 * Math.min(1, 5 * (1.06 - t), 0.55 + 2 * (t - 0.1));
        s.lump(x, y + random(-room, room), random(-1.1, i % 6 ? -0.3 : 0.5), random(0.3, 0.55), leaves, i + seed, { flat: 0.8 });
    }
    // From afar, so that boughs above each other are lit alike.
    for (const [x, color, power] of [[-30, warm, 1250], [30, cool, 700]]) s.lamp(x, 0.5, 70, color, power, 220);
    return s;
}
const picture = (leaves, seed) => ({
    size: [640, 60 * high], rays: 8, air: [0.3, 0.26, 0.36],
    view: { eye: [0, 0.5, 120], target: [0, 0.5, 0], focus: 7200, centre: [320, 30 * high] },
    mood: { lamps: 1.3, bright: 1 },
    build: () => bough(leaves, seed),
});

export const rooms = { 'bough-1': picture('ripe', 3), 'bough-2': picture('young', 8) };
