// The seven days after a server has opened: what there is to do on each, and what is sold.
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, badge = 221051003, spark = 221033002;
const [story, sandpaper, voucher, blackStone, seal, glove] = [221061001, 221062002, 221015001, 221051009, 221011008, 221011005];
const [grow, fight, recharge] = [1, 2, 3]; // the lists

// For each kind its number, its list, whether its progress is counted, where to do it, its words, and what it brings
// on a day.
const kinds = {
    recharged: [101, recharge, true, ['RECHARGEVIEW'], (n) => `累计充值${n / 10}元`, () => [gold, 80000]],
    level: [102, grow, false, ['COPY', 1], (n) => `升到${n}级`, (day, n) => [diamond, n < 20 ? 20 : n < 30 ? 40 : n === 30 ? 50 : n < 37 ? 60 : 70]],
    power: [103, grow, true, ['FORMATION'], (n) => `战力达到${n}`, (day) => [spark, 10 * day]],
    cards: [104, grow, true, ['FORMATION'], (n) => `伙伴一共升${n}级`, (day) => [story, 10 * day]],
    gear: [105, grow, true, ['FORMATION'], (n) => `强化装备${n}次`, (day) => [sandpaper, 10 * day]],
    drinks: [106, grow, true, ['LUCKYDRAW', 1], (n) => `在酒馆请人喝${n}杯`, () => [voucher, 1]],
    skills: [107, grow, true, ['FORMATION'], (n) => `伙伴的技能一共升${n}级`, (day) => [gold, 20000 * day]],
    stages: [111, fight, true, ['COPY', 1], (n) => `打赢${n}场战役`, (day) => [gold, 30000 * day]],
    chapters: [112, fight, true, ['COPY', 1], (n) => `走完${n}章战役`, (day) => [diamond, 20 + 10 * day]],
    hard: [113, fight, true, ['COPY', 2], (n) => `走${n}段困难的路`, (day) => [spark, 10 * day]],
    sealed: [114, fight, true, ['ADVENTUREVIEW'], (n) => `封印魔物${n}次`, () => [seal, 3]],
    arena: [115, fight, true, ['FUNBENVIEW', 1], (n) => `在竞技场出手${n}次`, (day) => [badge, 100 * day]],
    stars: [116, fight, true, ['FUNBENVIEW', 2], (n) => `在方舟上摘到${n}颗星`, (day) => [blackStone, 50 * day]],
    dungeons: [117, fight, true, ['FUNBENVIEW', 7], (n) => `挑战每日宝藏${n}次`, () => [glove, 2]],
};

const days = [
    { level: [10, 15], cards: [10], gear: [5], drinks: [1], stages: [15, 30], chapters: [1] },
    { level: [18, 20], power: [5000], cards: [30], stages: [60], chapters: [2], sealed: [5], arena: [5] },
    { level: [22, 25], gear: [30], drinks: [3], stages: [100], chapters: [3], sealed: [20], arena: [15] },
    { level: [28, 30], power: [20000], skills: [10], stages: [150], chapters: [4], hard: [10], stars: [10] },
    { level: [33], cards: [100], gear: [80], drinks: [5], stages: [200], hard: [20], arena: [30], dungeons: [2] },
    { level: [35], power: [50000], skills: [30], drinks: [8], stages: [260], hard: [40], stars: [40], dungeons: [5] },
    { level: [37, 39], power: [100000], cards: [200], stages: [320], chapters: [6], hard: [60], stars: [80] },
];

// Name, thing, how many, what it usually costs, what it costs that day.
const sales = [
    ['新居礼篮', 221023102, 1, 400, 200],
    ['喝一轮', voucher, 2, 560, 280],
    ['半夜的席', 221011003, 4, 800, 400],
    ['一匣光', 221023055, 3, 1200, 600],
    ['极光一袋', 221023062, 1, 2400, 1200],
    ['六星一件', 221023010, 1, 5000, 2500],
    ['一小块中午', 221023057, 1, 10000, 5000],
];

// Targets with the first ids of their kind, whether a day asks for them or not. The list for recharging is closed.
const known = { recharged: [60, 300, 500, 1000, 1500, 2000, 3000], level: [30, 33, 35, 37, 39] };

export function make(folder) {
    const targets = (name) => [...new Set([...(known[name] ?? []), ...days.flatMap((day) => day[name] ?? [])])];
    const taskId = (name, target) => kinds[name][0] * 100 + targets(name).indexOf(target) + 1;
    const dayOf = (name, target) => 1 + Math.max(0, days.findIndex((day) => day[name]?.includes(target)));
    writeTable(folder, 'xs_task', Object.entries(kinds).flatMap(([name, [type, stype, isCounted, url, words, award]]) =>
        targets(name).map((cons) => ({
            id: taskId(name, cons), type, ctype: isCounted ? 1 : 3, stype, cons, desc: words(cons),
            awards: [award(dayOf(name, cons), cons)], url,
        }))));
    writeTable(folder, 'xs_task_open', days.map((day, at) => {
        const [act_name, ...sale] = sales[at];
        return {
            id: at + 1, act_name, limit_item: [[...sale, 1]],
            open_tasks: Object.entries(day).flatMap(([name, wanted]) => wanted.map((target) => taskId(name, target))),
        };
    }));
    writeTable(folder, 'xs_btn_name', range(1, 7).map((day) => ({
        day, name1: '攻略达人', name2: '战役大师', name3: '累充豪礼', name4: '每日限购',
    })), 'day');
}
