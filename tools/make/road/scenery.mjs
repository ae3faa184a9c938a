// What stands where on the map of each chapter.
import { chance } from '../town/solids.mjs';
import { mapSize, stagesOn, trailOf, wayOf } from '../world/trail.mjs';
import { isWater } from './ground.mjs';

// The great things of each chapter, in the order of places.mjs.
export const sights = [
    'tavern shops cottage bluehouse cottage bluehouse lamp lamp lamp lamp lamp lamp', 'tents shops tents bluehouse cottage shops lamp lamp lamp',
        'cliff cliff cliff cliff rocks signs rocks cliff', 'mill corn corn scarecrow cottage corn', 'signs signs signs cottage lamp',
        'tavern well lamp bluehouse signs', 'mill mill bluehouse corn', 'bridge well cottage lamp lamp', 'dovecote signs bluehouse lamp',
        'door lamp lamp rocks dead',
    'oak toadstools autumn autumn', 'windstand signs autumn autumn', 'oak rocks toadstools blossom', 'toadstools toadstools toadstools oak',
        'well well treehouse toadstools', 'windstand windstand signs treehouse', 'treehouse treehouse shops signs', 'moonflowers lamp lamp pier crystals',
        'snowpine icetower snowpine rocks', 'icetower snowman snowman snowpine snowpine',
    'forge bell rocks cliff', 'gears forge gears signs', 'gears gears cliff gears', 'bell windstand crystals cliff', 'library bell lamp lamp',
        'clock clock gears', 'gargoyle gargoyle gargoyle keep', 'clock lamp lamp lamp bluehouse', 'bell dead cliff gears', 'hand clock cliff bell',
    'palm reef shells raft shells', 'raft raft bluehouse palm', 'wreck wreck pier boat', 'reef reef boat shells', 'customs shells raft palm',
        'wreck boat wreck reef', 'lighthouse lighthouse cottage shells', 'boat signs palm hourglass', 'customs reef library palm', 'raft lamp lamp dead reef',
    'library shelf books lamp', 'shelf shelf books signs', 'shelf books books well', 'shelf crystals books dead', 'hourglass hourglass library books',
        'palace crystals lamp lamp', 'palace stage lamp lamp', 'stage stage gargoyle books', 'palace dead hourglass lamp',
        'moonflowers moonflowers library moonflowers',
    'furnace dead coals coals', 'furnace shops forge coals', 'furnace gargoyle coals coals', 'nest coals dead cliff', 'laundry laundry dead gargoyle',
        'ruins sundial ruins coals', 'sundial ruins hourglass coals', 'lamp lamp lamp lamp lighthouse', 'terrace ruins lamp lamp',
        'sun terrace lamp lamp moonflowers',
].map((names) => names.split(' '));

// What grows between them, by stretch.
const plants = ['leaf blossom autumn bush leaf blossom', 'pine leaf autumn pine bush pine', 'pine rocks dead bush pine autumn',
    'palm rocks bush shells palm leaf', 'blossom bush pine blossom leaf dead', 'dead rocks coals dead rocks coals'].map((names) => names.split(' '));
const lands = ['meadow', 'woods', 'rock', 'shore', 'court', 'ember'];
const isSnowy = (chapter) => chapter === 19 || chapter === 20;
// What belongs to the water, and how far from it that may lie: further up the beach there is grass. Only shells stay dry.
const shore = { boat: 25, bridge: 0, pier: 0, raft: 25, reef: 60, shells: 90, wreck: 60 };

// Of each kind of land there are two pieces, and each lies on some maps the other way round.
export const seedOf = (piece) => 3 + 4 * piece;
const groundOf = (chapter) => ({ kind: isSnowy(chapter) ? 'snow' : lands[Math.floor((chapter - 1) / 10)], piece: isSnowy(chapter) ? 0 : chapter % 2,
    mirrored: chapter % 4 > 1 });

const overlap = (a, b) => Math.max(0, Math.min(a.r, b.r) - Math.max(a.l, b.l)) * Math.max(0, Math.min(a.t, b.t) - Math.max(a.b, b.b));

// `sizes` tells of each thing how large its picture is and where its foot stands on it.
export function scenery(chapter, sizes) {
    const random = chance(chapter * 7919), trail = trailOf(chapter), stretch = Math.floor((chapter - 1) / 10), placed = [];
    const stages = stagesOn(trail).map(([x, y]) => ({ l: x - 62, r: x + 62, b: y - 22, t: y + 108 }));
    const steps = wayOf(trail).map(([x, y]) => ({ l: x - 24, r: x + 24, b: y - 16, t: y + 16 }));
    const boxOf = ({ width, height, foot }, x, y) => ({ l: x - 0.3 * width, r: x + width - foot[0] - 8, b: y - foot[1] * 0.6, t: y + height - foot[1] - 8 });
    const { kind: land, piece, mirrored } = groundOf(chapter);
    const hasWater = (from, to, y) => {
        for (let x = from; x <= to; x += 14) if (isWater(land, seedOf(piece), mirrored ? mapSize.width - x : x, mapSize.height - y)) return true;
        return false;
    };
    const fits = ({ name, x, y, box }) => {
        if (name in shore && !hasWater(x - shore[name], x + shore[name], y)) return false;
        return (name in shore && name !== 'shells') || ![box.b, y, 2 * y - box.b].some((near) => hasWater(box.l, box.r, near));
    };
    const inTheWay = (box) => [...stages, ...steps].reduce((sum, other) => sum + overlap(box, other), 0);
    const cost = (box) => 3 * inTheWay(box) + placed.reduce((sum, { box: other }) => sum + overlap(box, other),
        0) + 2 * overlap({ l: -400, r: 6, b: -100, t: 2000 }, box) + 2 * overlap({ l: 634, r: 1100, b: -100, t: 2000 }, box);

    const stand = (name, x, y) => ({ name, x, y, box: boxOf(sizes[name], x, y) });
    const area = ({ r, l, t, b }) => (r - l) * (t - b);
    // Where it is least in the way, if there is such a place.
    const put = (name, tries, most) => {
        let best;
        for (let i = 0; i < tries; ++i) {
            const one = stand(name, random(10, 630), random(150, mapSize.height - 110));
            one.price = fits(one) ? cost(one.box) / area(one.box) : Infinity;
            if (!best || one.price < best.price) best = one;
        }
        if (best.price <= most) placed.push(best);
    };
    // Trees keep company.
    const grove = () => {
        const [x, y] = [random(0, 640), random(0, mapSize.height)], wide = random(40, 120), kind = plants[stretch][Math.floor(random(0, 6))];
        for (let i = 0; i < wide / 9; ++i) {
            const name = random() < 0.72 ? kind : plants[stretch][Math.floor(random(0, 6))], angle = random(0, 2 * Math.PI), off = wide * Math.sqrt(random());
            const one = stand(name, x + off * Math.cos(angle), y + 0.7 * off * Math.sin(angle));
            const isFree = placed.every((other) => Math.hypot(one.x - other.x, (one.y - other.y) * 1.4) > (plants[stretch].includes(other.name) ? 24 : 62));
            if (isFree && inTheWay(one.box) === 0 && fits(one)) placed.push(one);
        }
    };
    const [main, ...others] = sights[chapter - 1];
    put(main, 300, 1);
    for (const name of others) put(name, 160, 0.2);
    for (const name of others) if (!['lamp', 'signs'].includes(name)) put(name, 60, 0);
    for (let i = 0; i < 34; ++i) grove();

    placed.sort((a, b) => b.y - a.y);
    return {
        ground: `${land}-${piece}`,
        life: `road-${land}`,
        mirrored,
        trail,
        things: placed.map(({ name, x, y }) => [name, Math.round(x - sizes[name].foot[0]), Math.round(y - sizes[name].foot[1])]),
    };
}
