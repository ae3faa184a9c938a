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

const who = '<font>2,%s</font>', what = '<font>2,%s×%s</font>';
const events = [
    [1, [`${who}放下行李，先挑了棵影子最长的椰子树。`, `${who}上岛了，说让你放心去打战役。`, `${who}对着木桩鞠了一躬，开始练。`]],
    [2, [`${who}闻着饭香上了岛，赖着不走。`, `${who}把沙袋当枕头，睡了一地。`, `${who}说这座岛是它先看见的。`]],
    [3, [`好友${who}划船赶来，请走了${who}，还留下${what}。`, `好友${who}带着锅铲上岛，${who}跑了，留下${what}。`, `好友${who}跟${who}讲了讲道理，顺手留下${what}。`, `好友${who}吹了声号角，${who}游走了。沙滩上多了${what}。`, `好友${who}陪${who}喝到天亮（天没亮），最后留下${what}。`, `好友${who}猜拳赢了${who}，留下${what}。`]],
    [4, [`好友${who}没打过${who}，不过吵得它也睡不着，走了。留下${what}。`, `好友${who}猜拳输给${who}，它高兴得回家报喜去了。留下${what}。`, `好友${who}被${who}追了三圈，两边都累了。留下${what}。`, `好友${who}和${who}打成平手，各自宣布胜利。留下${what}。`]],
    [5, [`${who}追着螃蟹跑，螃蟹没追上，捡到${what}。`, `${who}一拳打空，沙子里露出${what}。`, `${who}爬上椰子树看海，掉下来时抱着${what}。`, `${who}说要休息一下，坐到了${what}。`]],
    [6, [`${who}练完了，鞋里倒出${what}。`, `${who}向木桩道别，木桩回赠${what}。`, `${who}收拾行李，发现多了${what}。`]],
];
let next = 40101;
const eventRows = events.flatMap(([type, lines]) => lines.map((content_str) => ({ id: next++, type, content_str })));

const settings = [
    [3, 'riot_diff', [1200], '暴动间隔'], [4, 'day_riot_max', [36], '每日暴动上限'], [5, 'riot_rate', [10], '暴动几率'], [6, 'riot_scene_max', [3], '一个人同场暴动上限'],
    [7, 'award_diffs', ways.map(({ pause }) => pause), '奖励随机间隔'], [8, 'need_count', [5], '一键领取需要开启N个岛'], [9, 'help_rate', [50000], '救援胜利概率基数100000'],
    [10, 'help_other', [1, 1], '被救援者获得奖励{win,lose}'], [11, 'help_self', [10, 0], '救援暴动发起方奖励{win,lose}'], [12, 'self_help_jl', [1], '救援者获得精力'], [13, 'riot_state', [1, 2]],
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
const prizes = [[[gold, 50000], [221011005, 2]], [[gold, 80000], [221011006, 2]], [[gold, 100000], [driftBox, 3]], [[gold, 150000], [221023061, 2]], [[gold, 200000], [soul, 3000]]];
const prizesInReview = [[[gold, 50000], [221011007, 1]], [[gold, 80000], [coconut, 10]], [[gold, 100000], [driftBox, 3]], [[gold, 150000], [221064002, 50]], [[gold, 200000], [soul, 1500]]];

export function make(folder) {
    if (practiceRows.length !== range(1, 6).length * 9) throw new Error('an island lacks a way to practise');
    writeTable(folder, 'practice_dao_detail', practiceRows);
    writeTable(folder, 'practice_events', eventRows);
    writeTable(folder, 'practice_global', settings);
    writeTable(folder, 'common_fuben', guards([1000000, 1600000, 2400000, 4000000, 7000000], prizes));
    writeTable(folder, 'common_fuben_ios_sh', guards([58400, 116800, 204400, 321333, 467333], prizesInReview));
}
