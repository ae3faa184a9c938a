// The way of the parade: sixty steps through six lands, ten on each picture. Seen from so far above that the pictures can
// be joined.
import { things } from '../road/things.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { depthOf, fromAbove, wide } from './above.mjs';

export const page = { width: 640, height: 1288 };
// Where the steps are, from the lower left corner: of the first land, of those between, of the last.
const between = [[264.28, 69.99], [304.04, 198.47], [401.24, 328.96], [416.28, 458.45], [320.5, 586.94], [224.43, 712.42], [238.62, 840.91], [358.24, 969.4],
    [429, 1097.88], [412.15, 1226.37]];
export const steps = [
    [[267.04, 150], [383.25, 276], [416.27, 402], [347, 526], [268.42, 648], [200.62, 769], [292.82, 880], [387.49, 995], [448.76, 1116.52], [382.96, 1232.72]],
    between, between, between, between,
    [[278.31, 64], [298.05, 190.05], [398.26, 308.1], [415.27, 429.15], [347, 550.29], [264.43, 669.25], [203.62, 790.3], [297.32, 906.35], [401, 1017.4],
        [441.15, 1135.45]],
];

const earth = (name, color, like = 'plaster') => { materials[name] = { ...materials[like], color, second: color }; return name; };
earth('sea', [0.03, 0.3, 0.44]);
const sun = [1, 0.85, 0.64];

// What stands beside the way: a thing and its size, from the nearest to the furthest.
const lands = [
    { ground: earth('beach', [0.66, 0.48, 0.26]), trail: earth('boards', [0.42, 0.24, 0.12], 'wood'), sea: 4.3,
        beside: [['boat', 0.55], ['reef', 0.6], ['shells', 0.8], ['lighthouse', 0.42], ['palm', 0.8], ['raft', 0.5], ['boat', 0.45], ['palm', 0.66],
        ['customs', 0.5], ['palm', 0.74]] },
    { ground: earth('dune', [0.78, 0.36, 0.12]), trail: earth('worn', [0.5, 0.24, 0.12], 'paving'),
        beside: [['tents', 0.4], ['rocks', 0.9], ['ruins', 0.5], ['palm', 0.74], ['signs', 0.7], ['dead', 0.8], ['well', 0.7], ['tents', 0.36], ['palm', 0.7],
        ['cliff', 0.6]] },
    { ground: earth('pasture', [0.16, 0.4, 0.1], 'grass'), trail: earth('lane', [0.58, 0.4, 0.22], 'paving'),
        beside: [['leaf', 0.8], ['mill', 0.42], ['corn', 0.9], ['scarecrow', 0.72], ['cottage', 0.5], ['bush', 0.9], ['leaf', 0.9], ['laundry', 0.55],
        ['blossom', 0.8], ['dovecote', 0.5]] },
    { ground: earth('litter', [0.42, 0.17, 0.05], 'grass'), trail: earth('mud', [0.25, 0.13, 0.09], 'paving'),
        beside: [['autumn', 0.9], ['toadstools', 0.75], ['treehouse', 0.42], ['autumn', 0.8], ['rocks', 0.8], ['autumn', 1], ['oak', 0.36],
        ['toadstools', 0.6], ['autumn', 0.85], ['lamp', 0.7]] },
    { ground: earth('snowfield', [0.66, 0.74, 0.92]), trail: earth('ice', [0.3, 0.46, 0.72], 'paving'),
        beside: [['snowpine', 0.9], ['snowman', 0.7], ['crystals', 0.7], ['icetower', 0.5], ['snowpine', 1], ['rocks', 0.8], ['snowpine', 0.8],
        ['snowman', 0.55], ['crystals', 0.8], ['snowpine', 0.95]] },
    { ground: earth('plaza', [0.6, 0.36, 0.3], 'paving'), trail: earth('carpet', [0.5, 0.03, 0.06]),
        beside: [['blossom', 0.9], ['shops', 0.4], ['lamp', 0.8], ['sundial', 0.6], ['bluehouse', 0.45], ['blossom', 0.8], ['stage', 0.5], ['lamp', 0.8],
        ['tavern', 0.34], ['blossom', 1]] },
];

const { sin } = Math;
const deep = depthOf(page.height, page.width);
const place = (land, [x, y]) => fromAbove(page.width, page.height, -land * deep).ground(x, y);
const cells = steps.flatMap((list, land) => list.map((step) => ({ land, at: place(land, step) })));

function step(s, x, z) {
    s.round(x, 0, z, 1.06, 1, 0.16, 26, 'stone', { top: 'gold' });
    s.round(x, 0.16, z, 0.88, 0.84, 0.06, 26, 'marble');
}

function land(s, number) {
    const { ground, trail, sea, beside } = lands[number], from = -number * deep, random = chance(number + 5);
    s.quad([-wide, 0, from], [wide, 0, from], [wide, 0, from - deep], [-wide, 0, from - deep], ground);
    s.quad([-wide, -0.1, from - deep], [wide, -0.1, from - deep], [wide, -0.1, from - 2 * deep], [-wide, -0.1, from - 2 * deep],
        ground); // seen behind the last
    const patch = (x, z, r, material) => s.round(x, 0, z, r, r, 0.015, 14, material);
    for (let i = 0; i < 26; ++i) patch(random(-7.5, 7.5), from + random(-0.2, 0.9), random(0.5, 1.3), ground); // into the land before
    if (sea) {
        s.quad([sea, 0.01, from], [wide, 0.01, from], [wide, 0.01, from - deep], [sea, 0.01, from - deep], 'sea');
        for (let z = 0; z < deep - 1; z += 1.3) patch(sea + 0.5 * sin(z), from - z - 0.7, random(0.9, 1.4), 'sea');
    }
    cells.forEach(({ land: own, at: [x, z] }, i) => {
        if (own !== number) return;
        if (i) { const [px, pz] = cells[i - 1].at; s.beam([px, 0.03, pz], [x, 0.03, z], 0.95, trail, 0.06); }
        step(s, x, z);
    });
    beside.forEach(([name, size], i) => {
        const z = from - deep * ((i + 0.55) / beside.length), near = cells.reduce((a, b) => (Math.abs(b.at[1] - z) < Math.abs(a.at[1] - z) ? b : a)).at[0];
        s.at(near > 0 ? random(-5.9, -5) : random(4.8, 5.6), 0, z, { scale: size, turn: random(-0.3, 0.3) }, () => things[name](s));
    });
    for (let i = 0; i < 4; ++i) { const z = from - (deep * (i + 0.5)) / 4; s.lamp(-9, 15, z + 7, sun, 60, 40); }
}

export const rooms = Object.fromEntries(lands.map((_, number) => [`parade-${number + 1}`, {
    size: [page.width, page.height], rays: 2, air: [0.17, 0.18, 0.28], mood: { lamps: 1, bright: 0.9 },
    view: fromAbove(page.width, page.height, -number * deep).view,
    build() {
        const s = new Solids();
        for (const near of [number - 1, number, number + 1]) if (lands[near]) land(s, near);
        return s;
    },
}]));
