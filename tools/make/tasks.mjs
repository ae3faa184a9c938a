// What players are asked to do each day, and in a lifetime.
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, badge = 221051003;

// ---- each day ----

// What counts, words, how often, activity, from which level on, quality, pictogram, where.
const daily = [
    [201, '完成任意战役副本15次', 15, 12, 1, 5, 'treasure-map', ['COPY']],
    [202, '给伙伴升1级', 1, 7, 1, 3, 'upgrade', ['FORMATION', 0, [['PETDETAIL', 0], ['PROMOTE_LV', 1]]]],
    [203, '在酒馆请人喝1杯', 1, 7, 1, 4, 'beer-stein', ['LUCKYDRAW', 1]],
    [204, '买1次体力', 1, 7, 1, 3, 'hot-meal', ['COPY']],
    [205, '封印魔物5次', 5, 10, 14, 4, 'imprisoned', ['ADVENTUREVIEW']],
    [206, '走3段困难的路', 3, 10, 20, 5, 'moon', ['COPY', 2]],
    [207, '摇1次招财树', 1, 7, 10, 4, 'two-coins', ['ACTIVITY', 0, [['ACTIVITYZHAOCAI', 1]]]],
    [208, '在方舟上挑战10次', 10, 12, 27, 5, 'stone-tower', ['FUNBENVIEW', 2]],
    [209, '挑战每日宝藏2次', 2, 10, 29, 5, 'open-chest', ['FUNBENVIEW', 7]],
    [210, '在竞技场出手5次', 5, 10, 17, 4, 'crossed-swords', ['FUNBENVIEW', 1]],
    [211, '强化装备5次', 5, 7, 1, 3, 'anvil', ['FORMATION']],
    [212, '精炼装备1次', 1, 7, 27, 4, 'fire-gem', ['FORMATION']],
    [213, '给伙伴的技能升1级', 1, 7, 1, 4, 'magic-swirl', ['FORMATION']],
    [214, '在工坊分解1件东西', 1, 7, 1, 3, 'flat-hammer', ['FENJIE_MAIN', 1]],
    [215, '用掉背包里的3件道具', 3, 7, 1, 3, 'knapsack', ['PACK', 1]],
    [216, '在商店买1件东西', 1, 7, 17, 3, 'swap-bag', ['SHOP_ENTRANCE', 1]],
    [217, '上门争夺残片3次', 3, 10, 22, 4, 'black-flag', ['FUNBENVIEW', 8]],
    [218, '给3位好友送体力', 3, 7, 10, 3, 'three-friends', ['FRIEND']],
    [219, '派伙伴去练功岛1次', 1, 7, 32, 4, 'punching-bag', ['FUNBENVIEW', 4]],
    [220, '在教团祈福1次', 1, 7, 35, 3, 'prayer', ['GUILD_VIEW', 3]],
];
const taskId = (at) => 310001 + at;
const taskRow = ([type, des, total_count, day_hy, lvl, color, src, viewid],
    at) => ({ id: taskId(at), type, des, total_count, day_hy, lvl, color, src, viewid });

// The first task's reward, at each level of the player. The others have their share of it by their activity, and teach
// half as much: the road is the better teacher. Two of them pay with something better than gold.
const goldAt = (level) => 2400 + 240 * Math.max(0, level - 14);
const experienceAt = (level) => 2690 + 110 * Math.max(0, level - 19);
const better = { 204: () => [diamond, 10], 210: (level) => [badge, 50 + 5 * level] };
const rewardRow = ([type, , , activity], at) => (level) => {
    const share = (whole) => Math.round((whole * activity) / 120) * 10;
    return { id: taskId(at) * 1000 + level, awards: [better[type]?.(level) ?? [gold, share(goldAt(level))]],
        exp: share(experienceAt(level) / (type === 201 ? 1 : 2)) };
};

// ---- in a lifetime ----

const counted = (number) => (number >= 1e8 ? `${number / 1e8}亿` : number >= 1e4 ? `${number / 1e4}万` : String(number));
const diamonds = (...amounts) => (at) => [diamond, amounts[at] ?? amounts.at(-1)];
const modest = diamonds(10, 20, 30, 50, 80, 120, 200);

// Chains: what counts, pictogram, words, targets, awards. Those without a sum are done or not.
const chains = [
    [110, 'upgrade', (n) => `升到${n}级`, [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 120], diamonds(20, 30, 40, 50, 60, 80, 100, 120, 150, 200)],
    [101, 'two-coins', (n) => `获得${counted(n)}金币`, [1e5, 1e6, 5e6, 2e7, 1e8, 5e8, 2e9], modest],
    [102, 'cut-diamond', (n) => `获得${n}钻石`, [500, 1000, 3000, 5000, 7000, 10000, 20000, 30000, 50000, 100000],
        diamonds(10, 10, 40, 40, 40, 60, 200, 200, 400, 1000)],
    [103, 'medal', (n) => `获得${counted(n)}徽章`, [1000, 5000, 20000, 100000, 500000], (at) => [badge, [100, 300, 1000, 3000, 10000][at]]],
    [111, 'biceps', (n) => `战力达到${counted(n)}`, [1e4, 5e4, 2e5, 1e6, 3e6, 1e7], modest],
    [125, 'mountain-road', (n) => `走完${n}章战役`, [1, 2, 3, 5, 8, 12, 16, 20, 25, 30, 40, 50, 60],
        diamonds(20, 20, 30, 30, 40, 50, 60, 80, 100, 120, 150, 200, 500)],
    [127, 'moon', (n) => `在困难战役里走完${n}章`, [1, 3, 5, 10, 20, 30, 45, 60], diamonds(30, 40, 50, 80, 120, 150, 200, 500)],
    [201, 'treasure-map', (n) => `打赢${counted(n)}场战役`, [30, 100, 300, 1000, 3000, 10000], modest],
    [203, 'beer-stein', (n) => `在酒馆请人喝${n}杯`, [5, 20, 50, 100, 300, 1000], modest],
    [202, 'muscle-up', (n) => `伙伴一共升${counted(n)}级`, [20, 100, 300, 1000, 3000], modest],
    [213, 'magic-swirl', (n) => `伙伴的技能一共升${counted(n)}级`, [10, 50, 200, 1000, 3000], modest],
    [114, 'linked-rings', (n) => `结成${n}段羁绊`, [1, 5, 10, 20, 40], modest],
    [211, 'anvil', (n) => `强化装备${counted(n)}次`, [20, 100, 500, 2000, 10000], modest],
    [212, 'fire-gem', (n) => `精炼装备${n}次`, [5, 20, 100, 300, 1000], modest],
    [117, 'sunrise', (n) => `阵位觉醒${n}次`, [3, 10, 30, 60, 120], modest],
    [118, 'three-friends', (n) => `和伙伴亲近${n}次`, [5, 30, 100, 300, 1000], modest],
    [208, 'stone-tower', (n) => `在方舟上挑战${counted(n)}次`, [10, 50, 200, 1000, 3000], modest],
    [209, 'open-chest', (n) => `挑战每日宝藏${n}次`, [2, 10, 50, 200, 500], modest],
    [210, 'crossed-swords', (n) => `在竞技场出手${counted(n)}次`, [5, 30, 100, 500, 2000], (at) => [badge, [100, 300, 800, 2000, 5000][at]]],
    [128, 'podium', (n) => (n === 1 ? '站上竞技场第1名' : `进入竞技场前${n}名`), [500, 200, 100, 50, 20, 10, 3, 1],
        diamonds(20, 30, 50, 80, 120, 200, 400, 1000), 0],
    [105, 'calendar', (n) => `在萤灯镇住满${n}天`, [2, 7, 15, 30, 60, 100, 200, 365], diamonds(20, 50, 80, 100, 150, 200, 300, 500)],
];
const chainRows = ([type, src, words, targets, award, is_sum = 1], chain) => targets.map((total_count, at) => {
    const id = 410001 + chain * 100 + 100 + at, pay = award(at);
    return {
        id, type, des: words(total_count), total_count, is_sum,
        ...(at > 0 && { pre_id: id - 1 }), ...(at + 1 < targets.length && { next_id: id + 1 }),
        color: Math.min(7, 2 + Math.floor((5 * at) / targets.length)), src, award: pay,
    };
});

export function make(folder) {
    writeTable(folder, 'task_daily', daily.map(taskRow));
    writeTable(folder, 'task_daily_award', daily.map(rewardRow).flatMap((row) => range(1, 200).map(row)));
    writeTable(folder, 'task_honor', chains.flatMap(chainRows));
}
