// Boughs of the fruit trees, one for each of their steps: put one above the other they make a trunk that has no end. The
// first tree bears what gives strength, the second what gives life.
import { materials } from '../town/materials.mjs';
import { Solids, chance, cross, unit } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.8, 0.5], cool = [0.55, 0.6, 1];

materials.bark = { ...materials.trim, color: [0.2, 0.1, 0.08] };
// Of each tree: what lies in the dark, and its leaves.
const foliage = { rosy: [[0.34, 0.05, 0.16], [0.78, 0.26, 0.42], [0.62, 0.14, 0.32], [0.9, 0.5, 0.6]],
    young: [[0.03, 0.15, 0.1], [0.14, 0.38, 0.13], [0.07, 0.26, 0.14], [0.34, 0.54, 0.15]] };
for (const [kind, colors] of Object.entries(foliage)) colors.forEach((color, shade) => (materials[kind + shade] = { ...materials.leaf, color, second: color }));

const high = 3, trunk = -4.2; // in metres, of 60 points

// A soft ball, with leaves all over the side that is seen.
function puff(s, [x, y, z], r, kind, shades, random) {
    const sides = 22, rings = 13, at = (i, j) => { const a = (2 * PI * i) / sides,
        b = (PI * j) / rings; return [x + r * sin(b) * sin(a), y + 0.86 * r * cos(b), z + r * sin(b) * cos(a)]; };
    const place = ([px, py, pz]) => [3.4 * (px + 0.4 * pz), 3.4 * py];
    for (let i = 0; i < sides; ++i) for (let j = 0; j < rings; ++j) {
        const [a, b, c, d] = [at(i, j), at(i, j + 1), at(i + 1, j + 1), at(i + 1, j)];
        s.triangle(a, b, c, `${kind}0`, [a, b, c].map(place)); s.triangle(a, c, d, `${kind}0`, [a, c, d].map(place));
    }
    for (let i = 0; i < 430 * r * r; ++i) {
        const up = random(-0.95, 1), a = random(-1.5, 1.5), k = Math.sqrt(1 - up * up), out = [k * sin(a), up, k * cos(a)];
        const side = unit(cross([0, 1, 0], out)), down = cross(side, out), tilt = random(-0.7, 0.7), size = random(0.15, 0.23);
        const along = down.map((v, n) => -v * cos(tilt) + side[n] * sin(tilt)), across = cross(along, out);
        const p = (l, w, h) => [x, y, z].map((v, n) => v + (n === 1 ? 0.86 : 1) * r * out[n] + size * (l * along[n] + w * across[n]) + h * out[n]);
        const [stem, tip, left, right] = [p(-0.6, 0, 0.02), p(0.75, 0, 0.05), p(0, -0.42, 0.02), p(0, 0.42, 0.02)], middle = p(0, 0, 0.07);
        for (const [b, c] of [[stem, left], [left, tip], [tip, right], [right, stem]]) s.triangle(middle, b, c, kind + shades[i % shades.length]);
    }
}

function bough(kind, seed) {
    const s = new Solids(), random = chance(seed);
    s.round(trunk, -6, -0.4, 0.72, 0.72, 15, 16, 'bark');
    for (let i = 0; i < 5; ++i) s.beam([trunk - 0.5 + 0.26 * i, -6, 0.16 + 0.1 * (i % 2)], [trunk - 0.5 + 0.26 * i, 9, 0.16 + 0.1 * (i % 2)], 0.14, 'bark');
    const at = (t) => [trunk + 8.5 * t, 0.35 + 0.9 * t - 0.75 * t * t, 0.1 * t];
    for (let i = 0; i < 12; ++i) s.beam(at(i / 12), at((i + 1.05) / 12), 0.5 - 0.032 * i, 'bark');
    // Masses in the dark, before them those in the light; all get smaller towards both ends.
    const wide = (t) => 1.42 * Math.sqrt(Math.max(0, 1 - Math.abs(2 * t - 1.14) ** 3)) * (0.58 + 0.42 * Math.abs(sin(2.6 * PI * t - 0.5)));
    const grow = (count, size, depth, shades) => {
        for (let i = 0; i < count; ++i) {
            const t = 0.16 + (0.82 * (i + random())) / count, [x, y] = at(t), r = random(...size) * (0.55 + 0.45 * Math.min(1, wide(t))),
                room = Math.max(0, wide(t) - r), up = random(-1, 1);
            puff(s, [x, y + up * room, random(...depth)], r, kind, shades, random);
        }
    };
    grow(22, [0.56, 0.68], [-1.7, -1.4], [2, 0]);
    grow(44, [0.36, 0.6], [-1.15, -0.75], [1, 3, 2, 3, 1]);
    grow(6, [0.34, 0.46], [0.1, 0.3], [1, 3, 1, 2]);
    // From afar, so that boughs above each other are lit alike.
    for (const [x, y, color, power] of [[-30, 60, warm, 1750], [40, 10, cool, 800]]) s.lamp(x, y, 60, color, power, 240);
    return s;
}
const picture = (kind, seed) => ({
    size: [640, 60 * high], rays: 8, air: [0.3, 0.26, 0.36],
    view: { eye: [0, 0.5, 120], target: [0, 0.5, 0], focus: 7200, centre: [320, 30 * high] },
    mood: { lamps: 1.3, bright: 1 },
    build: () => bough(kind, seed),
});

export const rooms = { 'bough-1': picture('rosy', 3), 'bough-2': picture('young', 8) };
