// The fruit trees of the line-up's places: one for attack, one for life.
import { range, writeTable } from './world/table.mjs';

const steps = 10;
const material = (tier, number) => 710100000 + tier * 1000 + number;
const seed = (number) => 710201000 + number;
const holeId = (page, step, hole) => 100000000 + page * 10000 + step * 100 + hole;

// The first step has a little more than its share.
const share = (step) => (step === 1 ? 0.4 : (step * (step + 1)) / 6);

const firstCosts = {
    1: [[material(1, 1), 2], [material(1, 2), 2]],
    2: [[material(1, 1), 5], [material(1, 2), 3]],
    3: [[material(1, 1), 5], [material(1, 2), 6], [material(1, 3), 4]],
    4: [[material(1, 2), 8], [material(1, 3), 9], [material(1, 4), 7], [material(2, 1), 1]],
};
// The later ones ask for what nothing else is made of: nine small things in turn, and the four seeds.
const small = (count) => material(1, 7 + (count % 9));
const costAt = (step) => firstCosts[step] ?? [
    [small(2 * step - 10), 2 * step],
    [small(2 * step - 9), 2 * step],
    [material(2, step - 3), step - 3],
    step < 9 ? [seed(step - 4), step - 3] : [material(3, step - 7), step - 7],
];

// Each hole opens its neighbour; the first one the next step, too.
const opens = (page, step, hole) => [
    ...(hole < step ? [holeId(page, step, hole + 1)] : []),
    ...(hole === 1 && step < steps ? [holeId(page, step + 1, 1)] : []),
];

const trees = { 1: { property: 102, worth: 391.8 }, 2: { property: 105, worth: 391.8 * 12 } };
const rows = Object.entries(trees).flatMap(([text, { property, worth }]) => range(1, steps).flatMap((step) => range(1, step).map((hole) => {
    const page = Number(text), open = opens(page, step, hole);
    return {
        id: holeId(page, step, hole),
        jie: step,
        color: 1 + Math.floor((step - 1) / 3),
        cost_jb: Math.floor(5373 * share(step)),
        cons: costAt(step),
        ...(open.length && { open_hole: open }),
        fruit_icon: 1000000 + page * 100 + step,
        [`att_${property}`]: Math.floor(worth * share(step)),
        power: Math.floor(Math.floor(391.8 * share(step)) / 2),
    };
})));

export const make = (folder) => writeTable(folder, 'fruit_hc', rows);
