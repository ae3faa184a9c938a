// What the tournament hands out, what can be staked on it, and its five shops: the better the place, the lower the
// prices.
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, badges = 3;

const awards = [{ id: 1, name: 1 }, { id: 2, name: 2 }, { id: 4, name: '3-4' }, { id: 8, name: '5-8' },
    { id: 16, name: '参与奖', items: [[gold, 20000], [221023061, 1]] }];
const stakes = [[8, [3000, 10000, 30000]], [4, [20000, 50000, 80000]], [2, [50000, 100000, 300000]]].map(([id, money_jbs]) => ({ id, money_jbs }));

const shops = ['冠军', '亚军', '4强', '8强', '参与奖'].map((dec,
    place) => ({ id: place + 1, dec, src: ['laurels-trophy', 'podium-second', 'podium-third', 'podium', 'ticket'][place] }));
// Item, list price, and what differs from half of it, and a tenth more in each shop.
const goods = [[221023004, 42600], [221023003, 8400], [221023002, 1700, { 1: 860, 3: 1200 }], [221023011, 10000], [221023010, 2000], [221023009, 400],
    [221015054, 6000], [221015064, 6000]];
const articles = range(1, 5).flatMap((shopid) =>
    goods.map(([itemid, oldprice, odd = {}], place) => ({
        id: (shopid - 1) * goods.length + place + 1, shopid, sort: place + 1, itemid, type: badges,
        buyprice: odd[shopid] ?? (oldprice * (4 + shopid)) / 10, oldprice,
    })),
);

const thanks = [
    { cost: 0, zan_jb: 10000, reward: [[gold, 50000]] },
    { cost: 200, zan_jb: 20000, reward: [[221023055, 1], [221023061, 1]] },
    { cost: 2000, zan_jb: 30000, reward: [[221023056, 1], [221023062, 2]] },
].map((row, place) => ({ id: place + 1, type: 2, ...row }));

export function make(folder) {
    for (const [name, rows] of Object.entries({ awards, jingcai: stakes, shop: shops, shopitem: articles, winner: thanks })) writeTable(folder, `vqnt_${name}`,
        rows);
}
