// What VIP levels allow and bring, what is sold for money, and what another attempt costs.
import { between, range, writeTable } from './world/table.mjs';

const levels = range(1, 17);

// By limit: at VIP 1 and at VIP 10. The levels around them lie on the same line.
const limits = {
    40412: [15, 24], // stamina at most
    40422: [60, 105], // adventure attempts at most
    40323: [400, 400], // the money tree, each day
    40329: [0, 5], // friends helped on the practice islands, each day
    40328: [5, 50], // fresh goods in the shops, each day
    40336: [1800, 1800], // seconds for one attempt: arena, adventure, stamina
    40335: [120, 120],
    40337: [1800, 1800],
    40432: [15, 36], // arena attempts at most
    40502: [30, 30],
    40338: [1, 4], // world boss, each day
    40442: [20, 110],
    40354: [0, 0],
    40355: [0, 0],
    40356: [0, 0],
    40357: [0, 0],
    40363: [2, 20], // arena attempts to buy
    40452: [5, 5],
    40352: [10, 10],
    40364: [1, 6], // fresh starts of a stage, each day
    40365: [1, 4], // attempts at the tower's elite, each day
    40366: [5, 50], // duels with other servers to buy, each day
    40367: [1, 5], // fights in the guild's dungeon to buy, each day
    40321: [2, 20], // stamina to buy, each day: as much as the tavern sells
    40322: [2, 20], // adventure attempts likewise
    40362: [2, 20], // flights over the world map to buy, each day
};
const limitAt = ([first, tenth], vip) => Math.round(between([[1, first], [10, tenth]], vip));
const limitsAt = (vip) => ({
    ...Object.fromEntries(Object.entries(limits).map(([key, ends]) => [key, limitAt(ends, vip)])),
    ...(vip > 1 && { 40358: 8 + vip }), // duels with other servers come back up to here; the first level waits for them
});

// --- what is written about a level ---

// Diamonds recharged in all.
const needed = [
    0, 100, 500, 1500, 4000, 8000, 16000, 32000, 60000, 100000, 150000, 220000, 320000, 450000, 600000, 800000, 1000000,
];

// What a level opens, beside higher limits.
const opened = {
    1: ['改名可以用钻石，不必等改名卡'],
    2: ['关卡战斗可以直接看结果', '打过的关卡可以扫荡，不必等到15级', '分解伙伴和装备，不必等到25级'],
    3: ['伙伴游戏一口气玩五回', '熔炼宝物，不必等到35级', '头像框：借来的巫师帽'],
    5: ['命魂商店提前为你开门，还多一排稀有货'],
    6: ['头像框：退潮时的船长'],
    7: ['方舟每天可以多买四趟重来'],
    9: ['头像框：守夜人的旧盔'],
};
const daily = [
    [40321, (n) => `体力可以买${n}次`],
    [40322, (n) => `封魔次数可以买${n}次`],
    [40364, (n) => `每个关卡可以重置${n}次`],
    [40363, (n) => `竞技场次数可以买${n}次`],
    [40365, (n) => `方舟头目可以多挑战${n}次`],
    [40338, (n) => `世界首领可以多挑战${n}次`],
    [40366, (n) => `跨服争霸可以多打${n}场`],
    [40367, (n) => `教团副本可以多打${n}场`],
    [40362, (n) => `时光机可以多飞${n}趟`],
    [40328, (n) => `每家商店可以多换${n}次货`],
    [40329, (n) => n && `小岛上可以多帮${n}位好友`],
];

// In short: the way to a level, what it opens, and where it lets a player do more than the level before.
const headlines = (vip) => {
    const more = [40364, 40365, 40338, 40363, 40321].filter((key) => vip > 1 && limitsAt(vip)[key] > limitsAt(vip - 1)[key]);
    const risen = more.map((key) => daily.find(([of]) => of === key)[1](limitsAt(vip)[key]));
    const way = vip === 1 ? '第一次充值，不论多少，就是VIP1' : `累计充值${needed[vip - 1]}钻石，就是VIP${vip}`;
    return [way, ...[...(opened[vip] ?? []), ...risen].slice(0, 3)];
};

const caps = { 40412: '体力', 40422: '封魔次数', 40432: '竞技场次数' };
const privileges = (vip) => {
    const now = limitsAt(vip);
    const more = (key) => now[key] - limitsAt(1)[key];
    return [
        ...daily.map(([key, words]) => [1, words(now[key])]),
        ...Object.entries(caps).map(([key, name]) => [2, more(key) && `${name}的上限多${more(key)}`]),
        [3, `VIP${vip}礼包，只要1钻石`],
        [3, `VIP${vip}周礼包，每周一份`],
        [3, `VIP${vip}福利，每天免费领`],
    ].filter(([, words]) => words);
};

// --- gifts ---

const gold = 221051001;
const diamonds = 221051002;
const refining = 221033002;
const novels = 221062001;
const cloth = 221061003;
const epics = 221065001;
const guests = (vip) => (vip < 5 ? 221023002 : vip < 10 ? 221023003 : 221023004); // of five, six and seven stars
const growing = (first, last, vip, step = 10) => step * Math.round((first * (last / first) ** ((vip - 1) / 16)) / step);

const priced = (vip, price, items) => ({ id: vip, vip, money_type: 2, ...price, items });
const welcomeRow = (vip) =>
    priced(vip, { money_price: 1, old_price: growing(200, 620000, vip, 100) }, [
        [diamonds, growing(100, 12000, vip)],
        [gold, 100000 * vip],
        ...(vip > 1 ? [[refining, 50 * vip], [guests(vip), Math.ceil(vip / 4)]] : []),
    ]);
const onLine = (first, tenth, last, vip) => Math.round(between([[1, first], [10, tenth], [17, last]], vip));
const weekRow = (vip) =>
    priced(vip, { money_price: onLine(70, 880, 1840, vip), old_price: onLine(110, 1259, 2638, vip) }, [
        [refining, 20 * vip],
        [novels, 10 + 4 * vip],
        ...(vip >= 5 ? [[cloth, 10 * vip]] : []),
        ...(vip >= 10 ? [[epics, vip - 8]] : []),
    ]);
const dayRow = (vip) => ({
    id: vip,
    vip,
    items: [
        [gold, 1000 * Math.round(between([[1, 10], [17, 95]], vip))],
        ...(vip >= 4 ? [[refining, Math.round(between([[4, 5], [17, 50]], vip))]] : []),
        ...(vip >= 8 ? [[cloth, Math.round(between([[8, 5], [17, 30]], vip))]] : []),
    ],
});

// Single things for one diamond: two at the first level, four at each further one.
const shelf = [
    221061001, 221011001, 221011005, 221011008, 221033001, 221062001, 221011002, 221011006, 221011009, 221023006, 221015002,
    221033002, 221015101, 221015003, 221011012, 221063001, 221015001, 221023007, 221023060, 221015007, 221011013, 221023054,
    221066002, 221011003, 221011007, 221011010, 221064001, 221023061, 221023055, 221023088, 221015011, 221023002, 221065001,
];
const bargainRow = (id) => ({
    id,
    mid: shelf[Math.floor((id - 1) / 2)],
    amount: 1,
    money_type: 2,
    money_price: 1,
    old_price: Math.round(between([[1, 2], [10, 90], [26, 180], [66, 600]], id)),
    vip: Math.floor((id + 5) / 4),
});

const vipRows = levels.map((vip) => ({
    vip,
    exp: needed[vip - 1],
    dec: headlines(vip),
    dec_2: privileges(vip),
    reward: welcomeRow(vip).items,
    vip_affect: limitsAt(vip),
}));

// --- what is sold for money ---

const tierRows = [1000, 500, 200, 100, 50, 30, 6].map((rmb, at) => ({ id: at + 1, mid: diamonds, rmb, money_price: 10 * rmb }));

// --- attempts ---

// Diamonds for the first purchase of the day, for the tenth, and from the hundredth on.
const prices = {
    buy_tl: [30, 80, 80], // stamina
    buy_chuling: [10, 30, 50], // world boss
    buy_rest_fb: [20, 100, 100], // a stage once more
    buy_pata_rest: [0, 500, 500], // the tower once more
    buy_pata_boss_price: [75, 150, 150], // the tower's elite
    buy_guild_fb_count: [20, 60, 60],
    buy_tx: [10, 50, 50], // adventure
    buy_dsj: [50, 300, 300], // flights over the world map
    buy_zhaocai: [5, 14, 20], // the money tree
    buy_cross: [50, 140, 140], // duels with other servers
    buy_dayfb: [75, 150, 150],
    buy_jjc: [50, 100, 100], // arena
};
const priceOf = ([first, tenth, last], purchase) => {
    const step = tenth < 20 ? 1 : 5; // round numbers
    return step * Math.round(between([[1, first], [10, tenth], [100, last], [400, last]], purchase) / step);
};
const priceRow = (id) => ({
    id,
    ...Object.fromEntries(Object.entries(prices).map(([column, steps]) => [column, priceOf(steps, id)])),
});

export function make(folder) {
    writeTable(folder, 'vip_exp', [{ vip: 0, vip_affect: { 40412: 15 } }, ...vipRows], 'vip');
    writeTable(folder, 'shop_vip2_item', levels.map(welcomeRow));
    writeTable(folder, 'shop_week_item', levels.map(weekRow));
    writeTable(folder, 'shop_vip_day_award', levels.map(dayRow));
    writeTable(folder, 'shop_vip_item', range(1, 66).map(bargainRow));
    writeTable(folder, 'shop_recharge', tierRows);
    writeTable(folder, 'buy_count_price', range(1, 400).map(priceRow));
}
