// What the championship of all towns hands out, and what can be staked on it.
import { writeTable } from './world/table.mjs';

const gold = 221051001, honour = 221051012, silverChest = 221023055, goldChest = 221023056, gems = 221023061, greatGems = 221023062;

const stakes = [[16, [5000, 20000, 50000]], [8, [10000, 40000, 100000]], [4, [20000, 80000, 200000]],
    [2, [50000, 200000, 500000]]].map(([id, moneys]) => ({ id, moneys }));
const awards = [
    [1, '冠军', [[honour, 30000], [goldChest, 3], [greatGems, 3]]], [2, '亚军', [[honour, 20000], [goldChest, 2], [greatGems, 2]]],
    [4, '四强', [[honour, 15000], [goldChest, 1], [greatGems, 1]]], [8, '八强', [[honour, 10000], [silverChest, 3], [gems, 2]]],
    [16, '十六强', [[honour, 7000], [silverChest, 2], [gems, 1]]],
].map(([id, name, items]) => ({ id, name, items }));
const forAll = [{ id: 1, name: '参加的人都有', items: [[honour, 2000], [silverChest, 1], [gold, 50000]] }];

export function make(folder) {
    for (const [name, rows] of Object.entries({ jingcai: stakes, reward: awards, rewardall: forAll })) writeTable(folder, `cross2_${name}`, rows);
}
