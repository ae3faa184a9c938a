// Places of the line-up awaken: what their holes take and give, what each level costs and adds, and how materials are
// made of each other.
import { range, writeTable } from './world/table.mjs';

const gold = 1, attack = 102, defence = 103, life = 105;
const top = 50;
const material = (tier, number) => 710100000 + tier * 1000 + number;
const pairs = ([first, second, third]) => [[attack, first], [defence, second], [life, third]];
const add = (one, other) => one.map((value, at) => value + other[at]);

// ---- materials: simple ones are found, the others are made of three of the tier below ----

const recipes = {
    2: [[1, 2, 3], [2, 3, 4], [3, 4, 5], [4, 5, 6], [5, 6, 1], [6, 1, 2], [1, 6, 4], [1, 2, 6], [1, 2, 5], [1, 3, 4], [1, 3, 5], [2, 3, 5], [5, 3, 6],
        [2, 4, 5], [2, 4, 6], [3, 4, 6]],
    3: [[1, 2, 3], [2, 3, 4], [3, 4, 5], [4, 5, 6], [5, 6, 7], [6, 7, 8], [7, 8, 1], [8, 1, 2], [9, 10, 11], [10, 11, 12], [11, 12, 13], [12, 13, 14],
        [13, 14, 15], [14, 15, 16], [15, 16, 9], [16, 9, 10]],
    4: [[1, 10, 3], [2, 11, 12], [3, 12, 5], [4, 13, 14], [5, 14, 7], [6, 15, 16], [7, 16, 1], [8, 9, 10]],
};
const making = { 2: [2, 1000], 3: [2, 2000], 4: [1, 5000] }; // how many of each, and the price
const recipeRows = [
    ...range(1, 6).map((number) => ({ id: material(1, number), leaf: 1 })),
    ...Object.entries(recipes).flatMap(([tier, all]) => all.map((parts, at) => ({
        id: material(Number(tier), at + 1),
        leaf: 0,
        cost_items: parts.map((part) => [material(tier - 1, part), making[tier][0]]),
        cost_money: [[gold, making[tier][1]]],
    }))),
];

// ---- holes: four at each level ----

// From which level on, and which tiers they take then.
const wishes = [[0, [1, 1, 1, 1]], [3, [1, 1, 1, 2]], [5, [1, 1, 2, 2]], [10, [1, 2, 2, 2]], [13, [2, 2, 2, 2]], [16, [2, 2, 2, 3]], [19, [2, 2, 3, 3]],
    [25, [2, 3, 3, 3]], [31, [3, 3, 3, 3]], [37, [3, 3, 3, 4]], [42, [3, 3, 4, 4]], [46, [3, 4, 4, 4]], [49, [4, 4, 4, 4]]];
const tiersAt = (level) => wishes.findLast(([from]) => level >= from)[1];
const firstLevel = { 1: 0, 2: 3, 3: 16, 4: 37 };
const simple = [[29, 15, 207], [30, 15, 198], [31, 15, 189], [32, 15, 180], [33, 15, 171], [31, 15, 189]];
const worth = { 2: [186, 95, 1135], 3: [365, 193, 2330], 4: [740, 390, 4700] };

// What all four of a level give together; the last one makes up for the others.
const together = {
    3: [271, 140, 1654], 4: [274, 140, 1700], 5: [425, 220, 2645], 6: [425, 220, 2645], 7: [425, 220, 2645], 8: [425, 220, 2645], 9: [425, 220, 2644],
    10: [598, 300, 3576], 11: [611, 300, 3621], 12: [626, 300, 3648], 13: [770, 380, 4564], 14: [765, 380, 4600], 15: [765, 380, 4600], 16: [915, 478, 5773],
        17: [935, 478, 5740], 18: [965, 478, 5761],
};

function holesAt(level) {
    const tiers = tiersAt(level);
    const holes = tiers.map((tier, place) => {
        const kinds = tier === 1 ? simple.length : recipes[tier].length;
        const kind = (level - firstLevel[tier] + place - tiers.indexOf(tier)) % kinds;
        return { fill: material(tier, kind + 1), gift: tier === 1 ? simple[kind] : worth[tier] };
    });
    if (together[level]) {
        const others = holes.slice(0, -1).map(({ gift }) => gift).reduce(add);
        holes.at(-1).gift = together[level].map((value, at) => value - others[at]);
    }
    return holes;
}
const holes = range(0, top - 1).map(holesAt);
const holeRows = holes.flatMap((all, level) => all.map(({ fill, gift }, at) => ({
    id: 1000001 + level * 100 + at, fill_id: [fill, 1], props: pairs(gift),
})));

// ---- levels ----

// Attack, defence and life rise by turns, each time by more.
const rises = [
    (level) => [life, 975 + ((level - 3) * 1156) / 3],
    (level) => [attack, 163 + ((level - 1) * 578) / 9],
    (level) => [defence, 81.5 + ((level - 2) * 289) / 9],
];
const riseAt = (level) => rises[level % 3](level).map(Math.round);

const prices = [3500, 8800, 14300, 20900, 27500, 34100, 40700, 47300, 53900, 60500, 67100, 74500, 81900, 89500, 97200, 105000, 113000, 121100, 129400, 137700];
const priceAt = (level) => prices[level] ?? 137700 + 8500 * (level - 19) + 100 * Math.floor((level - 19) ** 2 / 2);
const neededLevels = [[0, 0], [10, 30], [15, 50], [20, 60], [25, 70], [30, 80], [40, 90]];

let total = [0, 0, 0];
const levelRows = range(0, top).map((level) => {
    const row = { id: level, limitelv: neededLevels.findLast(([from]) => level >= from)[1], cost_money: [[gold, priceAt(level)]] };
    if (level === 0) return { ...row, props: [[attack, 0]] };
    const rise = riseAt(level);
    total = [...holes[level - 1].map(({ gift }) => gift), [attack, defence, life].map((property) => (property === rise[0] ? rise[1] : 0))].reduce(add, total);
    return { ...row, prop_qd: rise, props: pairs(total) };
});

// ---- talents: each fifth level, in percent ----

const percents = [202, 203, 205], gift = 500;
const sums = {};
const talentRows = range(1, 10).map((number) => {
    const gained = number === 10 ? percents : [percents[(number - 1) % 3]];
    for (const property of gained) sums[property] = (sums[property] ?? 0) + gift;
    return { id: 5 * number, pro_add: gained.map((property) => [property, gift]),
        props: Object.entries(sums).map(([property, value]) => [Number(property), value]) };
});

export function make(folder) {
    writeTable(folder, 'awaken_hc', recipeRows);
    writeTable(folder, 'awaken_hole', holeRows);
    writeTable(folder, 'awaken_up', levelRows);
    writeTable(folder, 'awaken_tf', talentRows);
}
