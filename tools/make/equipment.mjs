// Equipment: its rows of the item table (asked for by items.mjs), how five make one (card_equip_hecheng), how shards make
// a whole (equip_hecheng), and what is left when things are melted (equip_fj, linti_fj).
import * as forge from './forge.mjs';
import { suitId, wokenBy } from './suits.mjs';
import { cardItem, gearShard, spiritShard } from './world/ids.mjs';
import { composing, contest, events, foundAt, plunder, road, shop } from './world/places.mjs';
import { range, writeTable } from './world/table.mjs';
import { asFound, columns, gearPieces, isHat, powerOf, puzzles, sharded, spiritPieces, virtues, worth } from './world/wares.mjs';

const honour = 221051012;

// ---- five of one quality become one of the next; any of the results has the same chance ----

const prices = [100, 200, 1000, 5000, 25000, 125000];
const cardPrices = [240, 1200, 6000, 30000, 150000, 750000];
const newcomers = { 2: 3, 3: 3, 4: 6, 5: 15, 6: 15, 7: 6 };

const pieceResults = (pieces) => (stars) => pieces.filter((piece) => piece.stars === stars).map(({ id }) => id);
const cardResults = (stars) => range(1, newcomers[stars]).map((number) => cardItem(stars * 1000 + number));

const recipes = (first, costs, results) =>
    costs.map((money_jb, at) => ({ id: first + at, money_jb, items: results(at + 2).map((id) => [id, 10]) }));

const composeRows = [
    ...recipes(1001, prices, pieceResults(gearPieces)),
    ...recipes(3001, cardPrices, cardResults),
    ...recipes(4001, prices, pieceResults(spiritPieces)),
];

// ---- shards ----

const spiritShards = ({ part, stars, number }) =>
    range(1, stars).map((count) => spiritShard(part, stars, number, count));
const puzzleRows = puzzles.map((piece) => ({
    id: piece.id,
    money: 0,
    id_list: spiritShards(piece).map((id) => [id, 1]),
}));

// ---- melting: black stones for gear, honour for spirit gear ----

const gearWorth = { 2: 160, 3: 800, 4: 4000, 5: 20000, 6: 100000, 7: 300000 };
const shardWorth = { 3: 160, 4: 400, 5: 1000, 6: 2000, 7: 3000 };
const spiritWorth = { 2: 1000, 3: 4800, 4: 12000, 5: 30000, 6: 60000, 7: 120000 };

const meltable = ({ stars }) => stars > 1;
const gearMeltRows = [
    ...gearPieces.filter(meltable).map(({ id, name, stars }) => ({ id, name, got_money: gearWorth[stars] })),
    ...sharded.map(({ part, stars, number, name }) => ({
        id: gearShard(part, stars, number),
        name: `${name}图纸`,
        got_money: shardWorth[stars],
    })),
];

const meltRow = (id, name, amount) => ({ id, name, got_items: [[honour, amount]] });
const spiritMeltRows = [
    ...spiritPieces.filter(meltable).map(({ id, name, stars }) => meltRow(id, name, spiritWorth[stars])),
    ...puzzles.flatMap((piece) => {
        const share = Math.round(spiritWorth[piece.stars] / piece.stars / 2);
        return spiritShards(piece).map((id) => meltRow(id, `${piece.name}残片`, share));
    }),
];

// ---- item rows ----

const gearPlaces = {
    1: [road],
    2: [road],
    3: [road, composing],
    4: [road, composing],
    5: [road, composing],
};
const gearFrom = ({ stars }) => foundAt(...(gearPlaces[stars] ?? [contest, events]));
const spiritPlaces = { 1: [], 2: [], 3: [plunder], 7: [events] };
const spiritFrom = ({ stars }) => foundAt(...(spiritPlaces[stars] ?? [plunder, shop.honour]));

const same = (piece) => ({
    id: piece.id,
    type: 1,
    part: piece.part,
    name: piece.name,
    describe: piece.about,
    color: piece.stars,
    sort: 1,
    overlap: 1,
    lvl: 0,
    pro_type: Math.max(1, piece.part - 3),
    src: piece.id,
    icon: piece.icon,
    power: powerOf(asFound(piece)),
    ...columns(virtues[piece.part], asFound(piece), Math.round),
});

const hat = ({ stars }) => ({ power: Math.ceil(38 * worth(stars)), att_105: Math.ceil(73 * worth(stars)) });

const gearRow = (piece) => ({
    ...same(piece),
    ...(isHat(piece) && hat(piece)),
    max_lvl: forge.topStrength(piece),
    max_rank: forge.topRefine(piece),
    qh_att_pre: forge.gearPrefix(piece),
    jl_att_pre: forge.gearPrefix(piece),
    ...(piece.stars > 1 && { suit_id: suitId(piece) }),
    ...(sharded.includes(piece) && { dj_id: gearShard(piece.part, piece.stars, piece.number) }),
    ...gearFrom(piece),
});

const spiritRow = (piece) => ({
    ...same(piece),
    max_lvl: forge.topSpirit,
    max_rank: forge.topSpiritRefine,
    qh_att_pre: forge.spiritPrefix(piece),
    jl_att_pre: forge.spiritRefinePrefix(piece),
    ...(piece.stars === 2 && piece.number === 1 && { suit_id: suitId(piece) }),
    ...(piece.stars > 4 && { lt_suit_equip: wokenBy(piece) }),
    ...(puzzles.includes(piece) && { dj_id: spiritShards(piece)[0] }),
    ...spiritFrom(piece),
});

const enough = { 3: 10, 4: 20, 5: 30, 6: 50, 7: 80 };

function gearShardRow(piece) {
    const count = enough[piece.stars];
    return {
        id: gearShard(piece.part, piece.stars, piece.number),
        type: 2,
        sp_type: 1,
        name: `${piece.name}图纸`,
        describe: `撕成${count}份的图纸，撕的人说是为了防伪。集齐可打造${piece.name}。`,
        color: piece.stars,
        sort: 600 - piece.stars,
        overlap: 9999,
        src: piece.id,
        modelSrc: piece.id,
        hc_id: piece.id,
        hc_cost_count: count,
        args: { arg1: piece.id, arg2: count },
        ...gearFrom(piece),
    };
}

const ordinals = '一二三四五六';
const counts = '零一两三四五';
const spiritShardRows = (piece) =>
    spiritShards(piece).map((id, at) => ({
        id,
        type: 8,
        name: `${piece.name}残片·${ordinals[at]}`,
        describe: `“${piece.name}”，第${ordinals[at]}块。其余${counts[piece.stars - 1]}块，多半在别人口袋里。`,
        color: piece.stars,
        sort: 700 - piece.stars,
        overlap: 999,
        src: piece.id,
        pro_type: piece.part - 3,
        hc_id: piece.id,
        ...foundAt(...(isSold(piece, at) ? [plunder, shop.honour] : [plunder])),
    }));

// ---- what honour buys: things that spirit gear grows with, and the first piece of each that is worth the trouble ----

// Melted, it brings less than it costs.
const isSold = ({ stars }, at) => at === 0 && stars >= 4;
const shardPrice = { 4: 4000, 5: 8000, 6: 13000 };
const sold = [
    // thing, amount, price, level of the player, purchases a day
    [221061003, 10, 200, 33, 50], [221062003, 10, 900, 33, 20], [221063003, 5, 1700, 45, 10], [221064003, 1, 1600, 60, 5], [221066002, 5, 1200, 33, 10],
    ...puzzles.filter((piece) => isSold(piece, 0)).map((piece) => [spiritShards(piece)[0], 1, shardPrice[piece.stars], piece.stars === 6 ? 60 : 33, 3]),
    [221023067, 1, 36000, 50, 1], [221023074, 1, 36000, 50, 1], [221023068, 1, 70000, 70, 1], [221023075, 1, 70000, 70, 1],
];
const honourRows = sold.map(([item, amount, price, level, limit], at) => ({ id: at + 1, item, amount, price, level, limit }));

export const itemRows = () => [
    ...gearPieces.map(gearRow),
    ...spiritPieces.map(spiritRow),
    ...sharded.map(gearShardRow),
    ...puzzles.flatMap(spiritShardRows),
];

export function make(folder) {
    writeTable(folder, 'card_equip_hecheng', composeRows);
    writeTable(folder, 'equip_hecheng', puzzleRows);
    writeTable(folder, 'equip_fj', gearMeltRows);
    writeTable(folder, 'linti_fj', spiritMeltRows);
    writeTable(folder, 'honour_shop', honourRows);
}
