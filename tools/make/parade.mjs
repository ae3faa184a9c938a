// The parade: the way that it takes, what lies on its steps, and what it gives.
import { rooms, steps } from './rooms/parade.mjs';
import { paintHouse } from './rooms/paint.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamonds = 221051002, honour = 221051012, ticket = 221015001, die = 221011021;

const common = { every_free_times: 5, shake_ten_times: 10, consume_count: 10, dice_score: 10, shop_item_count: 10, limit_min_rankscore: 40,
    surprises: [4000, 3000, 3000] };

// --- the steps: what lies there, by kind, with its weight ---

const kinds = [
    [2, 1, 2, 3, 1, 2, 5, 3, 4, 6], [7, 6, 1, 2, 3, 4, 5, 6, 7, 6], [1, 2, 3, 4, 5, 1, 7, 1, 6, 7],
    [1, 2, 3, 4, 5, 1, 2, 3, 4, 5], [6, 7, 1, 2, 3, 4, 5, 1, 2, 3], [1, 1, 1, 1, 1, 1, 1, 1, 1, 1],
];
const gift = (item, amount, weight = 10000) => [0, 0, weight, item, amount];
const gifts = { 2: [gift(ticket, 2)], 3: [gift(ticket, 20)], 4: [gift(diamonds, 10)], 5: [gift(diamonds, 100)] };
const change = [gift(honour, 100, 5000), gift(gold, 1000, 5000)], again = gift(die, 1);
const giftsOn = (id, page, type) => (type > 1 ? gifts[type] : page === 6 ? [again] : [26, 28].includes(id) ? [...change, again] : change);

const stepRows = kinds.flatMap((types, land) => types.map((type, at) => {
    const id = 10 * land + at + 1, [x, y] = steps[land][at];
    return { id, page: land + 1, type, x, y, ...(type < 6 && { awards: giftsOn(id, land + 1, type) }),
        ...(type === 6 && { zs_count: id === 29 ? [1, 7000, 3000] : [1, 5000, 5000] }) };
}));

// --- the shop that is there now and then: items, price, and who gets them ---

const spirits = (stars) => [1, 2, 3].flatMap((number) => [1, 2, 3, 4].map((part) => 221900000 + part * 10000 + stars * 1000 + number));
const shelves = [
    [1001, [[221062002, 200, 1, 0], [221063002, 2000, 1, 0], [221064002, 10000, 1, 0], [221065002, 40000, 1, 0]]],
    [2001, [112013001, 112023001, 112033001, 112043001, 221914001, 221924001, 221934001,
        221944001].map((item, at) => [item, at < 4 ? 800 : 400, at < 3 ? 1 : 0, 0])],
    [3001, spirits(5).map((item, at) => [item, 1000, at < 3 ? 0 : at < 6 ? 1 : 2, at < 6 ? 0 : 1])],
    [4001, spirits(6).map((item, at) => [item, 2000, at ? 0 : 2, at ? 0 : 1])],
];
const goods = shelves.flatMap(([first, all]) => all.map(([itemId, price, bd, fdb],
    at) => ({ id: first + at, itemId, amount: 1, price, original_price: price, count: 20, gailv: 50, bd, fdb })))
    .map((row, at) => ({ ...row, score: at + 1 }));

// --- for whole rounds, and for the first ten ---

const rounds = ['巡回一次', '巡回二次', '巡回三次', '巡回四次',
    '巡回五次'].map((desc, at) => ({ id: at + 1, tour_amount: at + 1, count: 1, desc, awards: [[221062002, 10], [221063002, 20 + at]] }));
const rankRow = (rank) => ({ id: rank, awards: [[221065002, rank === 1 ? 5 : rank < 4 ? 3 : 1], [221064002, 22 - 2 * rank], [gold, 1050000 - 50000 * rank]] });

export function make(folder) {
    writeTable(folder, 'parade_common', Object.entries(common).map(([name, value], at) => ({ id: at + 1, name, value })));
    writeTable(folder, 'parade_map', stepRows);
    writeTable(folder, 'parade_shop', goods);
    writeTable(folder, 'tour_award', rounds);
    writeTable(folder, 'parade_rank', range(1, 10).map(rankRow));
    return paintHouse(folder, rooms);
}
