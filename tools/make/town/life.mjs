// What moves in the town, as an effect over its picture: smoke, fires, pennants, lanterns that flicker, glints on the
// water. Places are those of the picture, from its lower left.
import { chance } from './solids.mjs';

export const seconds = 24;
const round = (v) => Math.round(v * 100) / 100;
const part = (k, steps) => Math.round((1e4 * k) / steps) / 1e4;

// Keys from dim to bright and back, so many times, never quite the same.
function flicker(dim, bright, times, seed) {
    const random = chance(seed + 1), keys = [];
    for (let i = 0; i < 2 * times; ++i) keys.push([round((i + (i ? random(-0.3, 0.3) : 0)) / (2 * times)),
        round(i % 2 ? bright - random(0, 0.3) * (bright - dim) : dim + random(0, 0.3) * (bright - dim))]);
    return [...keys, [1, keys[0][1]]];
}
const smoke = (at, size, opacity, more) => ({
    picture: 'smoke', color: 'bone', fps: 4, count: 24, life: [3.4, 4.8], at, scatter: [2, 2], toward: [6, 26], speed: [9, 15], sway: [2, 3],
    size: [round(size / 75), round(size / 50)], scale: [[0, 0.35], [1, 1.3]], opacity: [[0, 0], [0.2, opacity], [1, 0]], ...more,
});
const pennant = (color) => (at, size, i) => [{ picture: 'pennant', color, fps: 11 + (i % 3), at: [round(at[0] + 1.1 * size), at[1]],
    scale: round((2.2 * size) / 48) }];

// By kind of mark; `size` is a metre there.
const kinds = {
    smoke: (at, size) => [smoke(at, size, 0.2)],
    sparks: (at, size) => [
        smoke(at, size, 0.26, { color: 'smoke', count: 34, scatter: [8, 2] }),
        { picture: 'ember', color: 'fire', count: 130, life: [0.9, 1.9], at, scatter: [12, 3], toward: [-16, 28], speed: [24, 46], sway: [5, 1.4],
            size: [0.25, 0.55], opacity: [[0, 1], [0.6, 0.8], [1, 0]] },
    ],
    fire: (at, size, i) => [{ picture: 'glow', color: 'fire', at, scale: round(size / 16), opacity: flicker(0.25, 0.55, 40, i) }],
    lantern: (at, size, i) => [{ picture: 'glow', color: 'ember', at, scale: round(size / 30), opacity: flicker(0.3, 0.6, 7, i) }],
    crystal: (at, size, i) => [
        { picture: 'glow', color: 'ice', at, scale: round(size / 12), opacity: flicker(0.05, 0.35, 9, i) },
        { picture: 'mote', color: 'ice', count: 150, life: [1.6, 3], at: [at[0], round(at[1] - 3 * size)], scatter: [round(4 * size), 8], toward: [-6, 6],
            speed: [10, 22], size: [0.25, 0.55], opacity: [[0, 0], [0.3, 1], [1, 0]] },
    ],
    // A lighthouse turns: its beam grows short, shines at the viewer, and grows long on the other side.
    beam: (at, size) => {
        const turns = 3, steps = 16 * turns, angle = (k) => (2 * Math.PI * k * turns) / steps;
        const keys = (value) => Array.from({ length: steps + 1 }, (_, k) => [part(k, steps), ...value(angle(k)).map(round)]);
        return [
            { at, scale: keys((a) => [Math.cos(a), 1]),
                layers: [{ picture: 'beam', color: 'gold', at: [round(13 * size), 0], scale: round(size / 9), opacity: 0.55 }] },
            { picture: 'glow', color: 'gold', at, scale: round(size / 9), opacity: keys((a) => [0.25 + 0.75 * Math.max(0, Math.sin(a)) ** 6]) },
        ];
    },
    // Pigeons circle their tower.
    doves: (at, size) => [0, 0.22, 0.4, 0.78].map((lead, i) => {
        const steps = 48, wide = (3.6 + 0.7 * (i % 3)) * size, angle = (k) => 2 * Math.PI * (2 * k / steps + lead);
        const place = Array.from({ length: steps + 1 },
            (_, k) => [part(k, steps), round(at[0] + wide * Math.cos(angle(k))), round(at[1] + 0.32 * wide * Math.sin(angle(k)) + 5 * i)]);
        const way = Array.from({ length: steps + 1 }, (_, k) => [part(k, steps), Math.sin(angle(k)) > 0 ? -1 : 1, 1, 'jump']);
        return { at: place, scale: way, layers: [{ figure: 'dove/15', color: 'bone', opacity: 0.9 }] };
    }),
    scarlet: pennant('scarlet'),
    royal: pennant('royal'),
    brass: pennant('brass'),
};

// A mark is { kind, at: [x, y, size] }.
export const moving = (marks) => marks.flatMap(({ kind, at: [x, y, size] }, i) => kinds[kind]([round(x), round(y)], size, i));

// The water reaches from left to right and from low to high.
export function life(marks, { left, right, low, high }) {
    const glints = { picture: 'star', color: 'gold', count: 260, life: [0.7, 1.6], at: [(left + right) / 2, (low + high) / 2],
        scatter: [right - left, high - low], size: [0.1, 0.26], opacity: [[0, 0], [0.5, 0.8], [1, 0]] };
    return { about: 'The town breathes', color: 'gold', animations: [{ seconds, loop: true, layers: [...moving(marks), glints] }] };
}

// What moves behind the town: clouds, and a balloon.
export function sky(balloon, { left, right, low, high }) {
    const way = right - left, middle = (low + high) / 2;
    const clouds = { picture: 'cloud', count: 4, life: [110, 140], at: [right + 130, low + 0.62 * (high - low)], scatter: [60, 0.6 * (high - low)],
        toward: 270, speed: [7, 8.5], size: [0.7, 1.3], scale: [[0, 1.2, 1]], opacity: [[0, 0], [0.1, 0.5], [0.9, 0.5], [1, 0]] };
    const drift = { picture: balloon, from: 12, lasts: 100,
        at: [[0, left - 50, middle - 10], [0.4, left + 0.4 * way, middle + 26, 'out'], [1, right + 50, middle - 20]],
        turn: [[0, -2], [0.25, 3], [0.5, -2], [0.75, 3], [1, -2]] };
    return { about: 'Evening above the town', color: 'rose', animations: [{ seconds: 120, loop: true, layers: [clouds, drift] }] };
}

// People on the quay: from one end to the other, each in his own time.
export function walkers(pictures, { left, right, y }) {
    const layers = pictures.map((picture, i) => {
        const [from, to] = i % 2 ? [right + 20, left - 20] : [left - 20, right + 20], lasts = 74 + 11 * i, steps = Math.round(lasts * 1.5);
        const walk = { picture, lasts, at: Array.from({ length: 2 * steps + 1 }, (_, k) => [part(k, 2 * steps), 0, k % 2 ? 1.5 : 0]) };
        return { from: 3 + 22 * i, lasts, at: [[0, from, y - 2 * i], [1, to, y - 2 * i]], scale: [i % 2 ? -1 : 1, 1], layers: [walk] };
    });
    return { about: 'An evening walk along the quay', color: 'gold', animations: [{ seconds: 180, loop: true, layers }] };
}
