// What the shopping street and the shops of events sell.
import { cardItem, cardShard } from './world/ids.mjs';
import { between, range, writeTable } from './world/table.mjs';

const gold = 221051001;
const sparkStone = 221033002;

// --- for souls: cards, and pieces of better ones ---

const souls = 12;
const soulGoods = (...shelves) => shelves
    .flatMap(([stars, count, item, amount, price]) => range(1, count).map((number) => [item(stars * 1000 + number), amount, price]))
    .map(([mid, amount, price], at) => ({ id: at + 1, mid, amount, cost_soul: price, money_type: souls, weight: 1000, bd: 0, fbd: 0 }));
const soulRows = soulGoods([4, 6, cardItem, 1, 800], [5, 9, cardItem, 1, 4000], [5, 9, cardShard, 10, 800]);
const vipSoulRows = soulGoods([6, 12, cardItem, 1, 20000], [6, 12, cardShard, 10, 2000]);

// --- for points: runes, dearer each time ---

const runes = range(400201001, 400201008);
const pointRows = runes.map((itemId, at) => (at < 7 ? { id: at + 1, itemId, price: [21, 25, 37, 40 + at] }
    : { id: at + 1, itemId, price: [50], isNoLimit: 1 }));

// --- for daily activity: item, price, weight ---

const activity = 6;
const activityGoods = [
    [221023010, 20, 5], [221015059, 60, 2], [221015101, 10, 5], [221011002, 15, 5], [221011006, 15, 5], [221011009, 15, 5], [221062001, 4, 3],
        [221063001, 12, 3], [221066002, 3, 3],
    ...[...range(710101007, 710101015), ...range(710201001, 710201004)].map((piece) => [piece, 5, 1]),
];
const activityRows = activityGoods.map(([mid, money_price, gailv],
    at) => ({ id: at + 1, mid, amount: 1, money_price, money_type: activity, gailv, type: 2, sm_bd_count: 0, sm_fbd_count: 0 }));

// --- always there: item, price, money ---

const staples = [
    [221023006, 21, 2], [221023007, 61, 2], [221061001, 300, 1], [221062001, 1200, 1], [221063001, 4800, 1], [221064001, 19200, 1], [221065001, 76800, 1],
        [221015005, 500, 2], [221015007, 100, 2],
];
const stapleRows = staples.map(([mid, money_price, money_type], at) => ({ id: at + 1, mid, amount: -1, money_price, money_type }));

// --- a pack a day for each VIP level, at half its worth: item, what one is worth in diamonds ---

const ofDays = [
    [sparkStone, 3], [221063001, 8], [221011002, 20], [221064002, 20], [221066002, 3], [221023060, 20], [221063003, 20],
    [221015001, 60], [221064001, 25], [221011006, 20], [221023061, 80], [221015101, 5], [221011009, 20], [221065001, 100],
];
const dailyPack = (vip, day) => {
    const worth = 10 * Math.round(between([[0, 6], [5, 30], [17, 240]], vip));
    const [item, price] = ofDays[day - 1];
    return { id: vip * 100 + day, old_price: worth, price: worth / 2,
        goodsConf: [[item, Math.max(1, Math.round((worth * 0.8) / price))], [gold, 400 * worth]] };
};
const packRows = range(0, 17).flatMap((vip) => ofDays.map((_, day) => dailyPack(vip, day + 1)));

// --- packs of which there are few, or which are gone soon: what is in them beside gold and stones ---

const packs = [
    ['讲给新人听', 221064001, 20], ['一整部史诗', 221065001, 7], ['口袋里的流光', 221023061, 10], ['炉火正旺', 221033003, 100], ['滋啦一声', 221064002, 50],
    ['不熄的炭', 221065002, 16], ['许个愿', 221064003, 8], ['它会先认你', 221023067, 2], ['请用双手', 221023074, 2], ['敲门的人', 221023002, 3],
];
const eventRows = (events, limited) => events.flatMap((event) => packs.map(([title, item, amount], at) => {
    const cost = 300 + 100 * at;
    return { id: event * 1000 + at + 1, title, cost_diamond: cost, discount: 5, itemList: [[item, amount], [sparkStone, cost / 10], [gold, 200 * cost]],
        ...limited(at) };
}));
const fewRows = eventRows([1024, 1026], (at) => ({ limit_count: 10 - at }));
const briefRows = eventRows([1025, 1027], (at) => ({ limit_count: 1, prob: Math.round(between([[0, 8000], [9, 500]], at)), bd: Math.floor(at / 2) + 1,
    fbd: 0 }));

export function make(folder) {
    writeTable(folder, 'shop_soul_item', soulRows);
    writeTable(folder, 'shop_vip_soul_item', vipSoulRows);
    writeTable(folder, 'shop_integral_item', pointRows);
    writeTable(folder, 'shop_hy_item', activityRows);
    writeTable(folder, 'shop_item', stapleRows);
    writeTable(folder, 'vip_shop', packRows);
    writeTable(folder, 'act_limit_count_shop', fewRows);
    writeTable(folder, 'act_limit_time_shop', briefRows);
}
