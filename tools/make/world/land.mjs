// The world map: seven regions around an old garden, what grows between them, and where people settle. A field of tiles
// seen from above its lower corner: x grows to the upper right, y to the upper left.
import { chance } from '../town/solids.mjs';
import { range } from './table.mjs';

export const size = 300, tile = { width: 160, height: 80 };
export const ground = { open: 1, blocked: 2, rich: 3, boss: 19, lair: 20, sight: 100 }; // sights count on from there

// `at` is the middle of a region. Its level is that of the people who settle there, `rocks` stand in the way, `plants` do
// not, and `sights` are worth a journey.
export const regions = [
    { id: 1, name: '萤灯原', level: 1, at: [52, 52], ground: 'meadow', life: 'road-meadow', land: 'plains', tier: 1, rocks: 'oak rocks leaf',
        plants: 'leaf blossom bush corn lamp', sights: 'mill tavern scarecrow well shops cottage tents' },
    { id: 2, name: '迟叶林', level: 48, at: [48, 158], ground: 'woods', life: 'road-woods', land: 'forest', tier: 2, rocks: 'pine autumn oak',
        plants: 'autumn pine bush leaf toadstools', sights: 'treehouse toadstools windstand well signs' },
    { id: 3, name: '盐月滩', level: 56, at: [158, 48], ground: 'dunes', life: 'road-shore', land: 'lagoon', tier: 3, rocks: 'reef rocks palm',
        plants: 'palm shells bush palm rocks', sights: 'lighthouse wreck customs raft boat pier' },
    { id: 4, name: '最后一场雪', level: 64, at: [118, 252], ground: 'snow', life: 'road-snow', land: 'snow', tier: 4, rocks: 'snowpine icetower rocks',
        plants: 'snowpine rocks snowpine bush lamp', sights: 'snowman icetower library bluehouse signs' },
    { id: 5, name: '锈钟山', level: 74, at: [252, 118], ground: 'rock', life: 'road-rock', land: 'grotto', tier: 5, rocks: 'cliff rocks cliff',
        plants: 'rocks dead bush pine crystals', sights: 'clock bell gears forge gargoyle keep hand' },
    { id: 6, name: '良夜庭', level: 88, at: [150, 150], ground: 'court', life: 'road-court', land: 'hall', tier: 6, rocks: 'ruins gargoyle rocks',
        plants: 'blossom moonflowers bush lamp books', sights: 'palace library stage hourglass shelf' },
    { id: 7, name: '余烬坡', level: 108, at: [246, 246], ground: 'ember', life: 'road-ember', land: 'volcano', tier: 7, rocks: 'cliff coals dead',
        plants: 'coals dead rocks coals lamp', sights: 'furnace nest sundial ruins laundry terrace' },
].map((region) => ({ ...region, ...Object.fromEntries(['rocks', 'plants', 'sights'].map((what) => [what, region[what].split(' ')])) }));

const smooth = (v) => v * v * (3 - 2 * v);
const cells = ((random) => Float32Array.from({ length: 4096 }, () => random()))(chance(77));
const cell = (x, y) => cells[(x * 73 + y * 157 + ((x * y) & 63) * 7) & 4095];
function noise(x, y) {
    const i = Math.floor(x), j = Math.floor(y), u = smooth(x - i), v = smooth(y - j);
    return (cell(i, j) * (1 - u) + cell(i + 1, j) * u) * (1 - v) + (cell(i, j + 1) * (1 - u) + cell(i + 1, j + 1) * u) * v;
}
const rough = (x, y) => 0.65 * noise(x, y) + 0.35 * noise(2.3 * x + 9, 2.3 * y + 4);

// The region of a place, and how far it is to the next one.
function regionAt(x, y) {
    const [u, v] = [x + 34 * (rough(x / 26, y / 26) - 0.5), y + 34 * (rough(x / 26 + 40, y / 26 + 7) - 0.5)];
    const near = regions.map(({ id, at }) => [Math.hypot(u - at[0], v - at[1]) * (id === 6 ? 1.25 : 1), id]).sort((a, b) => a[0] - b[0]);
    return { id: near[0][1], border: near[1][0] - near[0][0] };
}

// Names stand below what they belong to: things that carry one keep so far from each other, in points.
const tooNear = ([x, y], [u, v]) => Math.abs(x - y - u + v) * tile.width < 2 * 165 && Math.abs(x + y - u - v) * tile.height < 2 * 125;

export function makeLand() {
    const random = chance(2024), tiles = new Array(size * size).fill(ground.open), owner = new Array(size * size);
    const at = (x, y) => y * size + x, inside = (x, y, edge) => x >= edge && y >= edge && x < size - edge && y < size - edge;
    const around = ([x, y], reach) => range(-reach, reach).flatMap((i) => range(-reach, reach).map((j) => [x + i, y + j])).filter(([u, v]) => inside(u, v, 0));
    const all = range(0, size - 1).flatMap((y) => range(0, size - 1).map((x) => [x, y]));
    for (const [x, y] of all) {
        const { id, border } = regionAt(x, y);
        owner[at(x, y)] = id;
        const ridge = border < 3.2 && rough(x / 7, y / 7 + 60) > 0.42, grove = rough(x / 5 + 90, y / 5) > 0.74;
        if (ridge || grove) tiles[at(x, y)] = ground.blocked;
    }

    // So many places of a region, far from each other.
    const places = (id, count, edge, apart, taken) => {
        const found = [];
        for (let tries = 0; found.length < count && tries < 20000; ++tries) {
            const spot = [Math.floor(random(0, size)), Math.floor(random(0, size))];
            const isWithin = inside(...spot, edge) && around(spot, 4).every(([x, y]) => owner[at(x, y)] === id);
            if (isWithin && [...taken, ...found].every((other) => Math.hypot(spot[0] - other[0], spot[1] - other[1]) > apart)) found.push(spot);
        }
        if (found.length < count) throw new Error(`region ${id} is too small`);
        return found;
    };
    const camps = Object.fromEntries(regions.map(({ id }) => [id, places(id, 5, 10, 17, [])]));
    for (const camp of Object.values(camps).flat()) for (const [x, y] of around(camp, 5)) if (Math.hypot(x - camp[0], y - camp[1]) < 5.5) tiles[at(x,
        y)] = ground.open;
    for (const { id } of regions)
        for (const lair of places(id, 5, 8, 11, camps[id])) {
            for (const [x, y] of around(lair, 2)) tiles[at(x, y)] = ground.open;
            for (const [x, y] of around(lair, 1)) tiles[at(x, y)] = ground.lair;
            tiles[at(...lair)] = ground.boss;
        }

    // Where people live there is more to find.
    const named = new Map(), key = (x, y) => Math.floor(x / 5) * 1000 + Math.floor(y / 5);
    const isRoomy = (spot) => [-1, 0, 1].every((i) => [-1, 0,
        1].every((j) => (named.get(key(spot[0] + 5 * i, spot[1] + 5 * j)) ?? []).every((other) => !tooNear(spot, other))));
    const isFree = (spot) => around(spot, 2).every(([x, y]) => tiles[at(x, y)] !== ground.boss && tiles[at(x, y)] !== ground.lair);
    for (const spot of all.map((one) => [random(), one]).sort((a, b) => a[0] - b[0]).map(([, one]) => one)) {
        const place = at(...spot), region = regions[owner[place] - 1];
        if (tiles[place] !== ground.open || !inside(...spot, 2) || !isFree(spot) || !isRoomy(spot)) continue;
        const home = Math.min(...camps[region.id].map(([x, y]) => Math.hypot(spot[0] - x, spot[1] - y))), draw = random();
        if (draw < (home < 5 ? 0.05 : home < 13 ? 0.4 : 0.1)) tiles[place] = ground.rich;
        else if (home > 3 && draw > 0.975) tiles[place] = ground.sight + Math.floor(random(0, region.sights.length));
        else continue;
        const shelf = key(...spot);
        named.set(shelf, [...(named.get(shelf) ?? []), spot]);
    }
    return { tiles, owner, camps };
}
