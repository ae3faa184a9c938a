// Events of many days: for those who come back, and the festival with its four steps.
import { cardShard } from './world/ids.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, spark = 221033002, embers = 221033003, voucher = 221015001;
const [feast, story, legend, whetstone, silverChest, goldChest, gems] = [221011003, 221063001, 221064001, 221063002, 221023055, 221023056, 221023061];

// ---- tasks: the same for both, in four steps ----

const deeds = {
    101: (n) => `普通难度战役胜利${n}次`,
    103: (n) => `竞技场挑战${n}次`,
    104: (n) => `方舟挑战获得${n}星`,
    105: (n) => `困难难度战役胜利${n}次`,
    107: (n) => `参与世界首领${n}次`,
};
const steps = [
    [[101, 2], [103, 2], [104, 5], [105, 2], [107, 1], [101, 10], [103, 5]],
    [[101, 20], [103, 10], [104, 15], [105, 10]],
    [[101, 30], [103, 15], [104, 30], [107, 3]],
    [[101, 50], [103, 25], [104, 45], [105, 25]],
];
const tasks = steps.flatMap((step, at) => step.map(([type, count], place) => ({
    id: 1000 * (at + 1) + place + 1, title: deeds[type](count), type, count,
})));

// ---- what is sold in each step, and what recharges bring ----

const goods = [['酒馆全席', feast, 1, 10, 100], ['好故事', story, 5, 5, 200], ['水磨石', whetstone, 10, 5, 300], ['流光宝石袋', gems, 1, 5, 400],
    ['金灯宝箱', goldChest, 1, 5, 500]];
const inSteps = (count, row) => range(1, 4).flatMap((step) => range(1, count).map((number) => ({ id: step * 1000 + number, ...row(number - 1, step) })));
const tiers = [[6, 1], [30, 2], [50, 3], [100, 5], [200, 8], [500, 20], [1000, 40]];

// ---- for those who come back ----

const oldFriends = range(1, 7).map((day) => ({
    id: day, day,
    itemList: day < 7 ? [[221023004, 1], [diamond, 200 + 50 * day], [221023011, 1]] : [[221023005, 1], [diamond, 600], [221023012, 1]],
}));
const welcome = [[voucher, 3], [silverChest, 1], [legend, 1], [feast, 2], [gems, 2], [goldChest, 1], [cardShard(6001), 30]];

export function make(folder) {
    // Five in a hundred of what was missed for each task, and one more for the last five.
    writeTable(folder, 'act_oldman_task', tasks.map((task,
        at) => ({ ...task, percent: at < tasks.length - 5 ? 5 : 6, awards: [[gold, 20000 + 5000 * at], [spark, 5 + at]] })));
    writeTable(folder, 'act_oldman_welfare', welcome.map((gift,
        at) => ({ id: 1001 + at, title: `累计登录${at + 1}天`, count: at + 1, awards: [[diamond, 50 * (at + 1)], gift] })));
    writeTable(folder, 'act_oldman_shop', inSteps(goods.length, (at) => {
        const [, thing, amount, count, price] = goods[at];
        return { count, gold: price, awards: [[thing, amount]] };
    }));
    writeTable(folder, 'act_oldman_cz', [6, 10, 30, 50, 100, 200, 500].map((yuan, at) => ({
        id: 1001 + at, title: `累计充值${yuan}元`, gold: 10 * yuan, awards: [[silverChest, at + 1], [embers, 5 * (at + 1)], [gold, 50000 * (at + 1)]],
    })));
    writeTable(folder, 'act_old_player_come_back', oldFriends);

    writeTable(folder, 'act_year_mrdb', inSteps(tiers.length, (at, step) => {
        const [yuan, worth] = tiers[at];
        return { title: `单笔充值${yuan}元`, gold: 10 * yuan, count: Math.min(3, at + 1),
            awardList: [[spark, 10 * worth], [[silverChest, voucher, legend, gems][step - 1], Math.ceil(worth / 4)]] };
    }));
    writeTable(folder, 'act_year_limit_task', tasks.map((task, at) => ({ ...task, awardList: [[diamond, 20 + 5 * (at % 7)], [spark, 10 + at]] })));
    writeTable(folder, 'act_year_limit_shop', inSteps(goods.length, (at) => {
        const [title, thing, amount, person_count, price] = goods[at];
        return { title, count: [20, 8, 9, 10, 11][at], person_count, gold: price, awardList: [[thing, amount]] };
    }));
    writeTable(folder, 'act_year_login', inSteps(3, (at, step) => ({ gold: 10, awardList: [[gold, 20000 * step], [[feast, voucher, story][at], 1]] })));
}
