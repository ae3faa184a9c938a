// The town as a whole: terraces above a harbour, and what stands on them. Most places are those of the picture, from the
// lower left of a screen of 640 by 960 points, with the terrace: [x, y, terrace, ...].
import * as build from './buildings.mjs';
import { ground } from './camera.mjs';
import { paths } from './materials.mjs';
import { Solids, chance } from './solids.mjs';

const { exp, sin } = Math;

const terraces = [
    { height: 0, edge: (x) => -0.2 + 0.4 * sin(x * 0.21 + 1) },
    { height: 4, edge: (x) => -17 + 0.9 * sin(x * 0.16 + 2) },
    { height: 7.5, edge: (x) => -31 + 1.2 * sin(x * 0.13 + 0.4) },
    { height: 11, edge: (x) => -58 + 15 * exp(-(((x + 3.2) / 11) ** 4)) }, // comes forward below the castle
];
const horizon = (x) => -82 + 3 * sin(x * 0.17);
const sea = -1.4;
export const quay = [0, sea, 0.3];

// Those that the player visits: how they are turned, and their size.
export const houses = {
    forge: [92, 266, 0, 0.42, 1],
    post: [236, 262, 0, 0.3, 0.95],
    tavern: [388, 268, 0, 0.38, 1],
    shops: [552, 262, 0, -0.3, 1],
    barracks: [92, 416, 1, 0.35, 1],
    shrine: [312, 412, 1, 0, 1.05],
    festival: [530, 418, 1, -0.2, 1],
    arena: [535, 552, 2, -0.2, 1.02],
    castle: [288, 612, 3, 0.14, 1.06],
};
// turned, roof, walls
const cottages = [
    [15, 430, 1, 0.5, 'teal', 'plaster'], [248, 436, 1, 0.2, 'amber', 'rose'], [622, 445, 1, -0.4, 'red', 'rose'],
    [60, 556, 2, 0.5, 'amber', 'plaster'], [108, 545, 2, 0.3, 'red', 'plaster'], [182, 545, 2, 0.35, 'teal', 'rose'], [455, 566, 2, -0.3, 'red', 'plaster'],
];
const lanterns = [[22, 222, 0], [165, 222, 0], [300, 222, 0], [478, 222, 0], [622, 222, 0], [205, 398, 1], [420, 398, 1], [255, 524, 2], [400, 524, 2],
    [230, 596, 3], [345, 596, 3]];
const trees = {
    blossom: [[14, 246, 0], [168, 284, 0], [476, 300, 0], [630, 280, 0], [170, 424, 1], [228, 405, 1], [405, 440, 1], [632, 425, 1], [135, 540, 2],
        [415, 555, 2], [440, 530, 2], [630, 525, 2], [180, 608, 3], [400, 606, 3]],
    autumn: [[300, 290, 0], [12, 400, 1], [425, 405, 1], [150, 525, 2]],
    leaf: [[205, 440, 1], [385, 450, 1], [480, 600, 2]],
    pine: [
        [150, 450, 1], [25, 450, 1], [628, 460, 1], [12, 528, 2], [35, 545, 2], [165, 562, 2], [625, 560, 2], [400, 580, 2], [105, 575, 2], [60, 578, 2],
            [20, 575, 2],
        [600, 590, 2], [460, 590, 2], [430, 596, 2], [570, 600, 2], [540, 605, 2], [380, 622, 3], [196, 625, 3],
    ],
};
// Ways across the meadows, and trodden places with their radius.
const ways = [[1, [0, 396], [205, 396], [312, 392], [430, 394], [640, 396]], [2, [60, 520], [200, 522], [300, 530], [430, 528], [535, 524]]];
const yards = [[92, 412, 1, 5], [312, 410, 1, 6.6], [530, 412, 1, 6], [535, 548, 2, 8], [290, 600, 3, 8]];
const stairs = [[-5.6, 1, 3], [16.2, 1, 2.4], [2.2, 2, 3], [-2.4, 3, 3.4]]; // x in metres, the upper terrace, width

const stand = (x, y, terrace) => ground(x, y, terraces[terrace].height);

function raiseTerrace(s, i) {
    const { height, edge } = terraces[i], foot = i ? terraces[i - 1].height : sea - 2,
        back = i + 1 < terraces.length ? (x) => terraces[i + 1].edge(x) - 3 : horizon;
    const top = i ? 'meadow' : 'paving', step = 1.5;
    for (let x = -60; x < 60; x += step) {
        const r = x + step, z = edge(x), zr = edge(r), b = back(x), br = back(r), rim = height + 0.35;
        s.quad([x, foot, z], [r, foot, zr], [r, height, zr], [x, height, z], 'wall', [x, 0]);
        s.quad([x, height - 0.1, z + 0.25], [r, height - 0.1, zr + 0.25], [r, rim, zr + 0.25], [x, rim, z + 0.25], 'stone', [x, 0]);
        s.quad([x, rim, z + 0.25], [r, rim, zr + 0.25], [r, rim, zr - 0.35], [x, rim, z - 0.35], 'stone', [x, 0]);
        s.triangle([x, height, z], [r, height, zr], [r, height, br], top, [[x, -z], [r, -zr], [r, -br]]);
        s.triangle([x, height, z], [r, height, br], [x, height, b], top, [[x, -z], [r, -br], [x, -b]]);
    }
}

function buildStairs(s, x, upper, width) {
    const high = terraces[upper].height, low = terraces[upper - 1].height, z = terraces[upper].edge(x), steps = Math.round((high - low) / 0.35), deep = 0.42;
    for (let i = 0; i < steps; ++i) s.box(x, low, z + 0.25 + deep * (steps - i), width, ((i + 1) * (high - low)) / steps, 0.44, 'stone');
    for (const side of [-1, 1]) {
        const rail = x + side * (width / 2 + 0.2);
        s.beam([rail, low + 0.5, z + 0.3 + deep * steps], [rail, high + 0.9, z + 0.2], 0.35, 'stone', 0.7);
    }
}

function treadWays() {
    for (const [terrace, ...points] of ways)
        for (let i = 1; i < points.length; ++i) {
            const [ax, , az] = stand(...points[i - 1], terrace), [bx, , bz] = stand(...points[i], terrace);
            paths.push([ax, -az, bx, -bz, 1.5]);
        }
    for (const [x, y, terrace, radius] of yards) {
        const [px, , pz] = stand(x, y, terrace);
        paths.push([px, -pz, px + 0.01, -pz, radius]);
    }
}

function plant(s) {
    const random = chance(77);
    const tree = (kind, [x, y, terrace]) => s.at(...stand(x, y, terrace), {}, () => build.tree(s, kind, random(0.85, 1.2), Math.floor(random(0, 1e6))));
    for (const [kind, places] of Object.entries(trees)) for (const place of places) tree(kind, place);
    const forest = 46;
    for (let i = 0; i < forest; ++i) tree(random() < 0.82 ? 'pine' : random() < 0.5 ? 'blossom' : 'leaf',
        [-10 + (660 * (i + random())) / forest, random(655, 687), 3]);
    for (let i = 0; i < 60; ++i) { // flowers along the walls
        const { height, edge } = terraces[1 + (i % 2)], x = random(-26, 26);
        s.lump(x, height + 0.2, edge(x) - random(0.7, 1.1), random(0.35, 0.6), ['leaf', 'blossom', 'pine', 'autumn'][i % 4], i + 200, { flat: 0.8 });
    }
}

export function town() {
    const s = new Solids(), put = ([x, y, terrace], turn, scale, draw) => s.at(...stand(x, y, terrace), { turn, scale }, draw);
    terraces.forEach((_, i) => raiseTerrace(s, i));
    s.quad([-90, sea, 60], [90, sea, 60], [90, sea, -4], [-90, sea, -4], 'water');
    for (const [x, upper, width] of stairs) buildStairs(s, x, upper, width);
    treadWays();
    plant(s);

    Object.entries(houses).forEach(([name, [x, y, terrace, turn, scale]], i) => {
        s.thing = i + 1;
        put([x, y, terrace], turn, scale, () => build[name](s));
    });
    s.thing = 0;
    cottages.forEach(([x, y, terrace, turn, roof, wall], i) => put([x, y, terrace], turn, 0.95, () => build.cottage(s, { roof, wall, seed: i + 5 })));
    for (const place of lanterns) put(place, 0, 1, () => build.lantern(s, 0, 0));
    put([52, 648, 3], 0.2, 0.74, () => build.lighthouse(s));
    s.at(...ground(572, 134, sea), { turn: 0.35, scale: 0.86 }, () => build.boat(s));
    s.at(...ground(452, 212, sea), {}, () => build.pier(s));
    return s;
}

// What passes by, each alone on a picture: how large that is, and the scale of what stands in its middle.
export const passers = { balloon: [64, 92, 0.55], wizard: [28, 36, 0.85], baker: [28, 30, 0.85], guard: [28, 34, 0.85], child: [24, 24, 0.85] };
export function passer(name) {
    const s = new Solids(), [width, , scale] = passers[name];
    s.at(...ground(width / 2, 3, 0), { turn: 0.3, scale }, () => build.passers[name](s));
    return s;
}
