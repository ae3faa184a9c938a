// The practice islands: what can be found on each, what happens there, and who guards them.
import { cardRow } from './world/ids.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamonds = 2, arenaAttempts = 14, soul = 221051010, bread = 221011001, soup = 221011002;
const coconut = 221023036, notes = 221023041, driftBox = 221023045, spark = 221033002, echo = 221066002, hours = [4, 8, 12];
const finds = [
    [[gold, 10000, 3000], [soul, 80, 6000], [bread, 1, 1000]],
    [[gold, 12000, 3000], [coconut, 1, 3500], [spark, 6, 3500]],
    [[gold, 15000, 3000], [221062002, 10, 3500], [221061003, 10, 3500]],
    [[gold, 18000, 3000], [driftBox, 1, 1000], [soul, 120, 6000]],
    [[gold, 22000, 3000], [echo, 3, 3000], [221063002, 4, 4000]],
    [[gold, 30000, 2500], [soul, 200, 5000], [221064002, 2, 1500], [soup, 1, 1000]],
];

// Three ways to practise: the better ones find something more often, and ask for diamonds.
const ways = [
    { vip: 1, price: (step) => [arenaAttempts, step], pause: 1800 },
    { vip: 5, price: (step) => [diamonds, 30 * step], pause: 1200 },
    { vip: 7, price: (step) => [diamonds, 60 * step], pause: 600 },
];
const practiceRows = finds.flatMap((items, island) => ways.flatMap(({ vip, price, pause }, way) => hours.map((time_hour, at) => {
    const amount = 3 * way + at + 1;
    return {
        id: 100000000 + 10000 * (island + 1) + 100 * (way + 1) + at + 1, island_id: island + 1, lev: way + 1, time_hour, vip_lev: vip,
        cost_money: [price(at + 1)], award_diff: pause, items, sp_num: amount, seven_got: [[notes, amount]],
    };
})));

const who = '<font>2,%s</font>', what = '<font>2,%sX%d</font>', byLuck = `，一不小心居然捡到${what}。`;
const events = [
    [1, ['打战役副本、试炼吧', '玩吧', '吃宵夜吧'].map((leisure) => `主人，你放心地去${leisure}，${who}开始了探险。`)],
    [2, ['巧克力', '美女', '帅锅'].map((lure) => `${who}发现你的修炼场有很多${lure}，过来你的修炼场捣乱了！`)],
    [3, ['救火', '救援', '浇水', '种树', '喝酒', '救援'].map((help) => `你的好友${who}帮你${help}，赶走了${who}，你获得${what}。`)],
    [4, Array(4).fill(`你的好友${who}帮你救援，可惜打不过，惊走了${who}，你获得${what}。`)],
    [5, ['乱跑', '打架', '漂移', '乱翻'].map((play) => `${who}在修炼场中到处${play}${byLuck}`)],
    [6, ['修行', '修行大满贯', '修行任务'].map((work) => `${who}完成了${work}${byLuck}`)],
];
let next = 40101;
const eventRows = events.flatMap(([type, lines]) => lines.map((content_str) => ({ id: next++, type, content_str })));

const settings = [
    [3, 'riot_diff', [1200], '暴动间隔'], [4, 'day_riot_max', [36], '每日暴动上限'], [5, 'riot_rate', [10], '暴动几率'],
        [6, 'riot_scene_max', [3], '一个人同场暴动上限'],
    [7, 'award_diffs', ways.map(({ pause }) => pause), '奖励随机间隔'], [8, 'need_count', [5], '一键领取需要开启N个岛'],
        [9, 'help_rate', [50000], '救援胜利概率基数100000'],
    [10, 'help_other', [1, 1], '被救援者获得奖励{win,lose}'], [11, 'help_self', [10, 0], '救援暴动发起方奖励{win,lose}'],
        [12, 'self_help_jl', [1], '救援者获得精力'], [13, 'riot_state', [1, 2]],
].map(([id, name, value, desc]) => ({ id, name, value, desc }));

// Who has to leave before an island is the player's: the leader, and his company.
const crews = [
    [[6010, 0], 4002, 4004, 4003, 4005, 4006], [[6015, 0], 5008, 5010, 4002, 5006, 5009], [[6001, 0], 5001, 5004, 5006, 5002, 5007],
    [[6003, 1], 6010, 6006, 5006, 6007, 6009], [[7005, 0], 6001, 6003, 6012, 6007, 6011],
];
const guards = (powers, awards) => crews.map(([[key, form], ...others], at) => {
    const leader = cardRow(key, form), [left, right, ...behind] = others.map((other) => cardRow(other, 0));
    return { id: 900102 + at, boss_id: leader, power: powers[at], army: [left, leader, right, ...behind], awards: awards[at] };
});
const prizes = [[[gold, 50000], [221011005, 2]], [[gold, 80000], [221011006, 2]], [[gold, 100000], [driftBox, 3]], [[gold, 150000], [221023061, 2]],
    [[gold, 200000], [soul, 3000]]];
const prizesInReview = [[[gold, 50000], [221011007, 1]], [[gold, 80000], [coconut, 10]], [[gold, 100000], [driftBox, 3]], [[gold, 150000], [221064002, 50]],
    [[gold, 200000], [soul, 1500]]];

export function make(folder) {
    if (practiceRows.length !== range(1, 6).length * 9) throw new Error('an island lacks a way to practise');
    writeTable(folder, 'practice_dao_detail', practiceRows);
    writeTable(folder, 'practice_events', eventRows);
    writeTable(folder, 'practice_global', settings);
    writeTable(folder, 'common_fuben', guards([1000000, 1600000, 2400000, 4000000, 7000000], prizes));
    writeTable(folder, 'common_fuben_ios_sh', guards([58400, 116800, 204400, 321333, 467333], prizesInReview));
}
