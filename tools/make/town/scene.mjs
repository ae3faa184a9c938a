// The town as a whole: terraces above a harbour, and where everything stands on them.
import * as build from './buildings.mjs';
import { ground } from './camera.mjs';
import { paths } from './materials.mjs';
import { Solids, chance } from './solids.mjs';

const { exp, sin, PI } = Math;

const terraces = [
    { height: 0, edge: (x) => -0.2 + 0.4 * sin(x * 0.21 + 1) },
    { height: 4, edge: (x) => -17 + 0.9 * sin(x * 0.16 + 2) },
    { height: 7.5, edge: (x) => -31 + 1.2 * sin(x * 0.13 + 0.4) },
    { height: 11, edge: (x) => -58 + 15 * exp(-(((x + 3.2) / 11) ** 4)) },
];

export const quay = [0, -1.4, 0.3];

// name, where on the picture it stands, on which terrace, how it is turned, its size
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

export function town() {
    const s = new Solids();
    for (const [i, { height, edge }] of terraces.entries()) {
        const below = i ? terraces[i - 1].height : -3, last = i + 1 === terraces.length;
        for (let x = -60; x < 60; x += 1.5) {
            const x2 = x + 1.5, z = edge(x), z2 = edge(x2), b = last ? -82 + 3 * sin(x * 0.17) : terraces[i + 1].edge(x) - 3, b2 = last ? -82 + 3 * sin(x2 * 0.17) : terraces[i + 1].edge(x2) - 3;
            s.quad([x, below, z], [x2, below, z2], [x2, height, z2], [x, height, z], 'wall', [x, 0]);
            s.quad([x, height - 0.1, z + 0.25], [x2, height - 0.1, z2 + 0.25], [x2, height + 0.35, z2 + 0.25], [x, height + 0.35, z + 0.25], 'stone', [x, 0]);
            s.quad([x, height + 0.35, z + 0.25], [x2, height + 0.35, z2 + 0.25], [x2, height + 0.35, z2 - 0.35], [x, height + 0.35, z - 0.35], 'stone', [x, 0]);
            const top = i === 0 ? 'paving' : 'meadow';
            s.triangle([x, height, z], [x2, height, z2], [x2, height, b2], top, [[x, -z], [x2, -z2], [x2, -b2]]);
            s.triangle([x, height, z], [x2, height, b2], [x, height, b], top, [[x, -z], [x2, -b2], [x, -b]]);
        }
    }
    s.quad([-90, -1.4, 60], [90, -1.4, 60], [90, -1.4, -4], [-90, -1.4, -4], 'water');

    const stand = (x, y, terrace) => ground(x, y, terraces[terrace].height);
    const put = (x, y, terrace, turn, scale, draw) => s.at(...stand(x, y, terrace), { turn, scale }, draw);
    let thing = 0;
    for (const [name, [x, y, terrace, turn, scale]] of Object.entries(houses)) {
        s.thing = ++thing;
        put(x, y, terrace, turn, scale, () => build[name](s));
    }
    s.thing = 0;

    // Ways across the meadows, and stairs where they climb.
    const way = (terrace, ...points) => points.slice(1).forEach((to, i) => {
        const [ax, , az] = stand(...points[i], terrace), [bx, , bz] = stand(...to, terrace);
        paths.push([ax, -az, bx, -bz, 1.5]);
    });
    const place = (x, y, terrace, r) => { const [px, , pz] = stand(x, y, terrace); paths.push([px, -pz, px + 0.01, -pz, r]); };
    way(1, [0, 396], [205, 396], [312, 392], [430, 394], [640, 396]);
    place(92, 412, 1, 5); place(312, 410, 1, 6.6); place(530, 412, 1, 6);
    way(2, [60, 520], [200, 522], [300, 530], [430, 528], [535, 524]);
    place(535, 548, 2, 8); place(290, 600, 3, 8);
    const stairs = (x, upper, w = 3) => {
        const high = terraces[upper].height, low = terraces[upper - 1].height, z = terraces[upper].edge(x), steps = Math.round((high - low) / 0.35);
        for (let i = 0; i < steps; ++i) s.box(x, low, z + 0.25 + 0.42 * (steps - i), w, ((i + 1) * (high - low)) / steps, 0.44, 'stone');
        for (const k of [-1, 1]) s.beam([x + k * (w / 2 + 0.2), low + 0.5, z + 0.3 + 0.42 * steps], [x + k * (w / 2 + 0.2), high + 0.9, z + 0.2], 0.35, 'stone', 0.7);
    };
    stairs(-5.6, 1); stairs(16.2, 1, 2.4); stairs(2.2, 2); stairs(-2.4, 3, 3.4);

    s.at(...ground(572, 134, -1.5), { turn: 0.35, scale: 0.86 }, () => build.boat(s));
    s.at(...ground(452, 212, -1.5), {}, () => build.pier(s));

    const kinds = ['blossom', 'autumn', 'leaf', 'pine'];
    const trees = [
        [14, 246, 0, 0], [168, 284, 0, 0], [300, 290, 0, 1], [476, 300, 0, 0], [630, 280, 0, 0],
        [12, 400, 1, 1], [170, 424, 1, 0], [205, 440, 1, 2], [228, 405, 1, 0], [405, 440, 1, 0], [425, 405, 1, 1], [632, 425, 1, 0], [385, 450, 1, 2], [150, 450, 1, 3], [25, 450, 1, 3], [628, 460, 1, 3],
        [12, 528, 2, 3], [35, 545, 2, 3], [135, 540, 2, 0], [165, 562, 2, 3], [150, 525, 2, 1], [415, 555, 2, 0], [440, 530, 2, 0], [630, 525, 2, 0], [625, 560, 2, 3], [400, 580, 2, 3], [105, 575, 2, 3], [60, 578, 2, 3], [20, 575, 2, 3], [600, 590, 2, 3], [460, 590, 2, 3], [430, 596, 2, 3], [480, 600, 2, 2], [570, 600, 2, 3], [540, 605, 2, 3],
        [180, 608, 3, 0], [400, 606, 3, 0], [380, 622, 3, 3], [196, 625, 3, 3],
    ];
    for (let i = 0; i < 46; ++i) { const r = chance(i + 40); r(); trees.push([-10 + 660 * ((i + r()) / 46), 655 + 32 * r(), 3, r() < 0.82 ? 3 : r() < 0.5 ? 0 : 2]); }
    trees.forEach(([x, y, terrace, kind], i) => put(x, y, terrace, 0, 1, () => build.tree(s, kinds[kind], 0.85 + 0.35 * chance(i + 3)(), i + 11)));
    const bushes = chance(99);
    for (let i = 0; i < 60; ++i) {
        const terrace = 1 + (i % 2), x = bushes(-26, 26), z = terraces[terrace].edge(x) - bushes(0.7, 1.1);
        s.lump(x, terraces[terrace].height + 0.2, z, bushes(0.35, 0.6), ['leaf', 'blossom', 'pine', 'autumn'][i % 4], i + 200, { flat: 0.8 });
    }
    const cottages = [[182, 545, 2, 0.35, 'teal', 'rose'], [60, 556, 2, 0.5, 'amber', 'plaster'], [455, 566, 2, -0.3, 'red', 'plaster'], [108, 545, 2, 0.3, 'red', 'plaster'], [248, 436, 1, 0.2, 'amber', 'rose'], [15, 430, 1, 0.5, 'teal', 'plaster'], [622, 445, 1, -0.4, 'red', 'rose']];
    cottages.forEach(([x, y, terrace, turn, roof, wall], i) => put(x, y, terrace, turn, 0.95, () => build.cottage(s, { roof, wall, seed: i + 5 })));
    for (const [x, y, terrace] of [[165, 222, 0], [300, 222, 0], [478, 222, 0], [622, 222, 0], [22, 222, 0], [205, 398, 1], [420, 398, 1], [255, 524, 2], [400, 524, 2], [230, 596, 3], [345, 596, 3]]) put(x, y, terrace, 0, 1, () => build.lantern(s, 0, 0));
    return s;
}

// What passes by, each alone on a picture: how large that is, and the scale of what stands in its middle.
export const passers = { balloon: [64, 92, 0.55], wizard: [28, 36, 0.85], baker: [28, 30, 0.85], guard: [28, 34, 0.85], child: [24, 24, 0.85] };
export function passer(name) {
    const s = new Solids(), [width, , scale] = passers[name];
    s.at(...ground(width / 2, 3, 0), { turn: 0.3, scale }, () => build.passers[name](s));
    return s;
}
