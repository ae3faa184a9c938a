// Paints the arena's ladder: a house front with a balcony for each rank, and stairs from one to the next. It begins in
// the street and ends under the open sky.
import { mkdirSync, writeFileSync } from 'node:fs';

import * as build from './town/buildings.mjs';
import { up } from './town/camera.mjs';
import { develop, hours, smoothed } from './town/develop.mjs';
import { moving, seconds } from './town/life.mjs';
import { cut, packed, paintTogether } from './town/paint.mjs';
import { Solids, chance } from './town/solids.mjs';

// As the client has them: how many ranks are seen, and how high each is. The picture goes on above and below.
const ranks = 22, floorHeight = 197, below = 84, above = 85;
const metre = 20, parts = 4, width = 640, height = (ranks + 1) * floorHeight + below + above;
const storey = floorHeight / metre / up[1], deep = 5, half = width / metre / 2;
const warm = [1, 0.62, 0.28];

// What the house is made of, from below: rank by rank it gets nobler.
const styles = [
    { until: 4, wall: 'clay', post: 'trim', floor: 'pale', edge: 'trim', rail: 'trim', banner: 'awning', stand: 'wood' },
    { until: 12, wall: 'warm', post: 'stone', floor: 'stone', edge: 'stone', rail: 'iron', banner: 'banner', stand: 'clay' },
    { until: 23, wall: 'wall', post: 'marble', floor: 'marble', edge: 'gold', rail: 'gold', banner: 'pennant', stand: 'gold', runner: 'banner' },
];
const evening = { ...hours.dusk, sun: [2.1, 0.8, 0.36], sky: [0.44, 0.42, 0.82], bright: 0.72 };
const styleOf = (floor) => styles.find(({ until }) => floor < until) ?? styles.at(-1);

// Everything is built for a floor whose stairs leave on the right; `side` -1 turns it round.
function stairs(s, side, { floor, edge }) {
    const steps = 22, from = 5.6, to = 14.6;
    for (let i = 0; i < steps; ++i) {
        const x = from + ((to - from) * (i + 0.5)) / steps, y = (storey * (i + 1)) / steps;
        s.box(side * x, Math.max(0, y - 1.3), 1.6, (to - from) / steps + 0.04, Math.min(y, 1.3), 3, floor === 'marble' ? 'marble' : 'stone');
    }
    for (const z of [0.3, 3.1]) s.beam([side * from, 1.2, z], [side * to, storey + 1.2, z], 0.18, edge);
    for (let i = 0; i <= 5; ++i) { const t = i / 5; s.beam([side * (from + (to - from) * t), storey * t, 3.1],
        [side * (from + (to - from) * t), storey * t + 1.2, 3.1], 0.12, edge); }
}

function balcony(s, floor, side) {
    const { post, floor: ground, edge, rail, runner } = styleOf(floor), random = chance(floor + 3);
    // The stairs from below come up beside it.
    const gap = floor ? 4.2 : 0, left = side > 0 ? -half + gap : -half, right = side > 0 ? half : half - gap, middle = (left + right) / 2, long = right - left;
    s.box(middle, -0.9, deep / 2, long, 0.9, deep, post, ground);
    for (const y of [-0.28, -1.1]) s.box(middle, y, deep - 0.1, long + 0.2, 0.3, 0.5, edge);
    if (runner) s.box(middle, 0, deep / 2, long, 0.04, 2.2, runner);
    for (const x of [left + 0.4, right - 0.4]) { s.box(x, 0, deep - 0.4, 0.5, 1.3, 0.5, ground); s.lump(x, 1.55, deep - 0.4, 0.3, rail, 5, { rough: 0 }); }
    // Flowers hang over the edge.
    for (let i = 0; i < 7; ++i) s.lump(random(left + 1, right - 1), -0.5, deep + 0.05, random(0.28, 0.5),
        ['leaf', 'blossom', 'pine', 'autumn'][(floor + i) % 4], floor * 9 + i, { flat: 0.8 });
}

function wallOf(s, floor, side) {
    const { wall, post, edge, banner } = styleOf(floor), random = chance(floor + 40);
    s.quad([-half - 1, 0, 0], [half + 1, 0, 0], [half + 1, storey, 0], [-half - 1, storey, 0], wall, [0, floor * storey]);
    s.box(0, storey - 1.2, 0.1, 2 * half + 2, 0.3, 0.3, edge);
    const place = (x, draw) => s.at(side * x, 0, 0.05, {}, draw);
    for (const x of [-3.1, 0, 3.1]) place(x, () => build.pane(s, 0, 5.2, 1.3, 2.3, { arched: floor > 3, shutters: floor < 4 && 'teal' }));
    for (const x of [-11.9, -5.9, 4.6]) place(x, () => { s.box(0, 0, 0.1, 0.8, storey, 0.5, post); s.box(0, storey - 1.7, 0.15, 1.2, 0.5, 0.8, edge); });
    for (let i = 0; i < 12; ++i) s.lump(side * (15.6 - random(0, 2.4)), storey - 1.5 - random(0, 4.4) * random(), 0.1, random(0.25, 0.6),
        ['leaf', 'pine', 'autumn'][floor % 3], floor * 20 + i, { flat: 1.1 });
    place(-13.9, () => build.hanging(s, 0, 8.6, 1.5, 4.2, banner));
    place(-8.9, () => build.pane(s, 0, 5.6, 1.5, 2, { arched: floor > 3 }));
    const light = (x, y, power) => { s.box(side * x, y, 0.75, 0.5, 0.7, 0.5, 'light'); s.box(side * x, y + 0.7, 0.5, 0.7, 0.12, 1, 'iron'); s.lamp(side * x,
        y + 0.2, 1.9, warm, power, 9); s.mark('lantern', side * x, y + 0.3, 1.2); };
    light(-5.9, 5.4, 12);
    light(4.6, 4.6, 10);
}

// What has been put away under the stairs.
function things(s, floor, side) {
    const { stand } = styleOf(floor);
    s.at(side * 14.4, 0, 1.6, {}, () => {
        if (stand === 'wood') { build.barrel(s, 0, 0); build.barrel(s, -1, 0.2); build.crate(s, -2.1, 0, 0.9); }
        else { s.round(0, 0, 0, 0.6, 0.85, 1, 8, stand); s.at(0, 0.5, 0, {}, () => build.tree(s, ['blossom', 'autumn', 'leaf'][floor % 3], 0.75, floor)); }
    });
}

// The last floor has no wall behind it, only the evening.
function summit(s) {
    for (const x of [-half + 1.6, half - 1.6]) { s.round(x, 0, 1.5, 1.5, 1.3, 4.4, 10, 'marble'); s.round(x, 4.4, 1.5, 1.9, 0, 3.4, 10, 'blue',
        { top: null }); build.flag(s, x, 7.5, 1.5, 1.6, 'scarlet'); }
    for (let x = -10; x <= 10; x += 2) { s.box(x, 0, 0.5, 0.9, 1.3, 0.7, 'marble'); s.box(x, 1.3, 0.5, 1.1, 0.22, 0.9, 'gold'); }
    s.box(0, 0, 0.9, 5.2, 0.6, 2.6, 'marble'); s.box(0, 0.6, 0.6, 4.2, 0.5, 1.8, 'marble');
    s.box(0, 1.1, 0.2, 2.6, 4.2, 0.5, 'gold'); s.box(0, 1.1, 0.8, 2.2, 1, 1.2, 'banner');
    for (const x of [-1.2, 1.2]) { s.box(x, 1.1, 0.9, 0.4, 1.7, 1.3, 'gold'); s.lump(x, 5.5, 0.2, 0.4, 'gold', 3, { rough: 0 }); }
    s.lamp(0, 4, 3, warm, 22, 12);
    for (const x of [-7, 7]) { s.round(x, 0, 2, 0.5, 0.8, 1.2, 8, 'iron'); s.lump(x, 1.5, 2, 0.6, 'fire', 8); s.lamp(x, 2.4, 3, warm, 14, 10); s.mark('fire',
        x, 1.9, 2.4); }
}

function ladder() {
    const s = new Solids(), foot = below / metre / up[1];
    s.at(0, foot, 0, {}, () => {
        for (let floor = 0; floor <= ranks; ++floor) {
            const side = floor % 2 ? -1 : 1;
            s.at(0, floor * storey + 2.4, 0, {}, () => {
                if (floor) balcony(s, floor, side);
                if (floor === ranks) return summit(s);
                wallOf(s, floor, side);
                things(s, floor, side);
                stairs(s, side, styleOf(floor));
            });
        }
        // The street, and the cellar below it.
        s.box(0, 1.9, 20, 2 * half + 2, 0.5, 40, 'paving');
    });
    return s;
}

function saveEffect(folder, marks) {
    const at = ([x, y, z]) => [(x + half) * metre, (y * up[1] + z * up[2]) * metre, metre];
    const layers = moving(marks.map((mark) => ({ kind: mark.kind, at: at(mark.at) })));
    writeFileSync(`${folder}/effect/ladder.json`, JSON.stringify({ about: 'Lamps along the ladder', color: 'gold',
        animations: [{ seconds, loop: true, layers }] }));
}

export async function make(folder) {
    for (const part of ['ladder', 'effect']) mkdirSync(`${folder}/${part}`, { recursive: true });
    const solids = ladder(), light = await paintTogether(packed(solids), { sight: 'wall', rays: 4, width, height, below: 0 });
    const bytes = develop(light, smoothed(light, width, height), width, height, evening), h = height / parts;
    for (let part = 0; part < parts; ++part) writeFileSync(`${folder}/ladder/${part + 1}.png`, cut(bytes, width, { x: 0, y: h * part, w: width, h }));
    saveEffect(folder, solids.marks);
}
