// The three lucky stars: what lies on their rings, in their chests, and on the steps of the podium.
import { writeTable } from './world/table.mjs';

const gold = 221051001, doubleCard = -2;

// Item, amount, two marks, weight.
const ring = [
    [231005005, 1, 8, 0, 1600], [221033002, 30, 0, 0, 1700], [221023061, 1, 7, 0, 1700], [221023067, 1, 0, 0, 1000], [221023068, 1, 0, 0, 100],
        [221023062, 1, 0, 0, 10],
    [231006012, 1, 0, 0, 20], [doubleCard, 1, 0, 2, 1000], [231005009, 1, 0, 0, 300], [221033002, 50, 0, 0, 1200], [221023061, 1, 0, 0, 10],
        [221023074, 1, 0, 0, 1000],
    [221023075, 1, 0, 0, 100], [221023062, 1, 0, 0, 100], [231006010, 1, 0, 0, 10], [doubleCard, 1, 0, 0, 150],
];
const chests = [
    [[gold, 30000], [221023054, 1], [221023060, 1]], [[gold, 50000], [221023060, 1], [221023055, 1]], [[gold, 100000], [221023055, 1], [221023061, 1]],
    [[gold, 150000], [221023062, 1], [221023055, 1]], [[gold, 200000], [221023056, 1], [221023061, 1]],
];

// `other`: what lies in some of the sixteen places instead.
const star = ({ other = {}, weights = {}, first }) => Object.entries({
    itemList: ring.map(([item, amount, a, b, weight], cell) => [cell, other[cell] ?? item, amount, a, b, weights[cell] ?? weight]),
    free_time: 2, one_cost_diamond: 200, ten_cost_diamond: 2000, praise_free_count: 2, one_lucky_value: 1, ten_lucky_value: 10,
    treasure_lucky_value: [5, 20, 50, 100, 200], treasure_items: chests,
    rank_items: [[[first, 1]], [[first, 1]], [[221023056, 1]]], pop_items: [[gold, 300000], [221023055, 1], [221023061, 1]],
    rank_limit_count: 3, praise_add_value: 1, praise_limit_time: 3, rank_min_lucky_value: 50, lucky_star_clearing_day: 3, lucky_star_level_limit: 30,
}).map(([name, value], at) => ({ id: at + 1, name, value }));

const second = { 0: 221023055, 3: 221023082, 4: 221023083, 8: 221023055, 11: 221023084, 12: 221023085 };
const third = { 0: 231005007, 3: 221023082, 4: 221023083, 6: 231006008, 8: 231005008, 14: 231006009 };

export function make(folder) {
    writeTable(folder, 'act_lucky_star', star({ first: 231007001 }));
    writeTable(folder, 'act_lucky_star_2', star({ other: second, weights: { 15: 0 }, first: 231007006 }));
    writeTable(folder, 'act_lucky_star_3', star({ other: third, first: 231007004 }));
}
