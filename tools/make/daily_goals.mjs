// The goal of each day: five steps for each kind of deeds.
import { range, writeTable } from './world/table.mjs';

const diamond = 221051002;

// Kind, the first of its ids, how many deeds a step takes, and its words.
const goals = [
    [101, 20001, 5, (n) => `竞技场${n}次`],
    [102, 10001, 10, (n) => `通关战役${n}次`],
    [103, 30001, 120, (n) => `封魔${n}次`],
    [104, 40001, 10, (n) => `方舟挑战获得${n}星`],
    [105, 50001, 5, (n) => `宝物抢夺${n}次`],
];

export function make(folder) {
    writeTable(folder, 'act_daily', goals.flatMap(([type, first, each, words]) => range(1, 5).map((step) => ({
        id: first + step - 1, type, cons: each * step, desc: words(each * step), awards: [[diamond, 25]],
    }))));
}
