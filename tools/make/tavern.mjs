// The tavern: whom one may meet there, and what is sold at the bar.
import { cardItem } from './world/ids.mjs';
import { range, writeTable } from './world/table.mjs';

// Three groups of guests; the fourth chair has always been empty.
const guests = [
    [1, 1, 3],
    [2, 5, 4],
    [3, 11, 5],
];
const seats = { 3: 3, 4: 6, 5: 9 };
const guestRows = guests.flatMap(([type, first, stars]) =>
    range(1, seats[stars]).map((number) => ({
        index: first + number - 1,
        type,
        mid: cardItem(stars * 1000 + number),
        amount: 1,
    })),
);

// Of ten thousand draws so many bring somebody of a group: [pool, group, draws]. The first pool is for tickets.
const chances = [
    [1, 1, 8200],
    [1, 2, 1800],
    [2, 2, 9300],
    [2, 3, 700],
];
const chanceRows = chances.map(([pool, type, rate]) => ({ id: 10 * pool + type, pool, type, rate }));

// What a purchase costs, and how many a day each VIP level allows: the first, and as many more for each further level.
const vips = (first, more) => range(0, 16).map((step) => first + more * step);
const helping = { vip_buy_price: [20, 20, 30, 30, 40, 40, 50, 50, 60, 60, 70, 70], discount_show: [4, 4, 6, 6, 8, 8] };
const bar = [
    [1, 221051001, 100000, vips(50, 10), { vip_buy_price: [50, 60, 70, 80, 90, 100] }],
    [18, 221033002, 1, [999], { vip_buy_price: [3] }],
    [14, 221066002, 1, [200], { vip_buy_price: [3] }],
    [3, 221011002, 1, vips(2, 2), helping],
    [4, 221011006, 1, vips(2, 2), helping],
    [5, 221011009, 1, vips(2, 2), helping],
    [
        17,
        221011015,
        1,
        vips(10, 5),
        { vip_buy_price: [5, 5, 5, 5, 10, 10, 10, 10, 15, 15, 20, 20], discount_show: [5, 5, 5, 5] },
    ],
    [2, 221065001, 1, [200], { vip_buy_price: [100, 120, 140, 160, 180, 200], discount_show: [5, 6, 7, 8, 9] }],
    [6, 221023061, 1, vips(5, 5), { vip_buy_price: [80, 90, 100, 100, 100, 100], discount_show: [8, 9] }],
    [7, 221023088, 1, vips(2, 2), { vip_buy_price: [40, 120, 140, 160, 160, 160], discount_show: [5, 7] }],
    [8, 221015101, 1, [999], { vip_buy_price: [5] }],
    [9, 221015102, 1, [999], { vip_buy_price: [50] }],
    [10, 221016101, 1, [999], { vip_buy_price: [150] }],
    [11, 221064003, 1, [200], { vip_buy_price: [200] }],
];
const barRows = bar.map(([id, itemId, amount, counts, prices], at) => ({
    id,
    seq: at + 1,
    itemId,
    amount,
    level: 1,
    vip_buy_count: counts,
    ...prices,
}));

export function make(folder) {
    writeTable(folder, 'lucky_item', guestRows, 'index');
    writeTable(folder, 'lucky_chance', chanceRows);
    writeTable(folder, 'lucky_shop', barRows);
}
