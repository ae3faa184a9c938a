// What VIP levels allow, and what another attempt costs.
import { between, range, writeTable } from './world/table.mjs';

// By limit: at VIP 1 and at VIP 10. The levels around them lie on the same line.
const limits = {
    40412: [15, 24], // stamina at most
    40422: [60, 105], // adventure attempts at most
    40323: [400, 400], // the money tree, each day
    40329: [0, 5],
    40328: [5, 50], // fresh goods in the shops, each day
    40336: [1800, 1800], // seconds for one attempt: arena, adventure, stamina
    40335: [120, 120],
    40337: [1800, 1800],
    40432: [15, 36], // arena attempts at most
    40502: [30, 30],
    40338: [1, 4],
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
};
const limitsAt = (vip) =>
    Object.fromEntries(
        Object.entries(limits).map(([key, [first, tenth]]) => [key, Math.round(between([[1, first], [10, tenth]], vip))]),
    );
const vipRows = [{ vip: 0, vip_affect: { 40412: 15 } }, ...range(1, 17).map((vip) => ({ vip, vip_affect: limitsAt(vip) }))];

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
    writeTable(folder, 'vip_exp', vipRows, 'vip');
    writeTable(folder, 'buy_count_price', range(1, 400).map(priceRow));
}
