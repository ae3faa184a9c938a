// How equipment grows: gear is strengthened and refined, spirit gear is broken through and refined, and a card whose
// pieces have all come far enough has a master's bonus.
import { between, range, writeTable } from './world/table.mjs';
import { asGained, columns, gearParts, isHat, powerOf, rising, spiritParts, spiritPieces, virtues, worth } from './world/wares.mjs';

const spiritStone = 221066002;

// ---- gear ----

export const gearPrefix = ({ part, stars }) => stars * 10000 + part * 1000;
export const topStrength = ({ stars }) => ({ 1: 20, 2: 50 })[stars] ?? 400;
export const topRefine = ({ stars }) => ({ 4: 20, 5: 30, 6: 30, 7: 30 })[stars] ?? 0;
const kinds = (parts, first, last) => range(first, last).flatMap((stars) => parts.map((part) => ({ part, stars })));

function strengthRow(kind, level) {
    const points = asGained(kind, 9 * level), felt = Math.floor(2.05 * level * worth(kind.stars));
    return {
        id: gearPrefix(kind) + level,
        money_jb: Math.ceil((level + 1) * worth(kind.stars)),
        ...(isHat(kind) ? { power: felt, att_105: felt } : { power: powerOf(points), ...columns(virtues[kind.part], points) }),
    };
}
const strengthRows = kinds(gearParts, 1, 7).flatMap((kind) =>
    range(0, topStrength(kind)).map((level) => strengthRow(kind, level)),
);

// What refining adds, and the experience that a level asks for.
const polish = {
    1: { 103: 1 },
    2: { 102: 2 },
    3: { 105: 64 },
    4: { 102: 1, 105: 32 },
    5: { 102: 1, 105: 32 },
    6: { 103: 1 / 2, 105: 48 },
};
const patience = [
    [0, 15],
    [1, 32],
    [10, 206],
    [30, 687],
    [50, 1300],
];

function refineRow(prefix, { part, stars }, level) {
    const measure = rising(3, 2, stars);
    const gained = 2.4 * level * 2.2 ** (stars - 2);
    return {
        id: prefix + level,
        exp: Math.round(between(patience, level) * Math.max(1, measure / 2)),
        money_jb: Math.round(100 * (level + 1) * measure),
        ...columns(polish[part], gained),
        att_305: 6 * Math.floor(gained),
    };
}
const refineRows = kinds(gearParts, 2, 7).flatMap((kind) =>
    range(0, 30).map((level) => refineRow(gearPrefix(kind), kind, level)),
);

// At every fifth level of refining, the same gift again. Helmets are the ones that grow most.
const refineGifts = {
    1: { 105: 1 },
    2: { 102: 1 / 6 },
    3: { 103: 2 / 15, 105: 1 / 5 },
    4: { 102: 1 / 10, 105: 2 / 5 },
};
const refineGoalRows = kinds(gearParts, 5, 7).flatMap(({ part, stars }) =>
    range(1, 6).map((step) => ({
        id: (stars * 10 + part) * 1000 + step * 5,
        ...columns(refineGifts[part], 3375 * (part === 1 ? 5 : 2) ** (stars - 5), Math.round),
    })),
);

// ---- spirit gear ----

export const spiritPrefix = ({ part, stars, number }) => stars * 1000000 + part * 100000 + number * 1000;
export const spiritRefinePrefix = ({ part, stars }) => stars * 1000000 + part * 100000;
export const topSpirit = 20;
export const topSpiritRefine = 50;

// From level 5 on a breakthrough also takes pieces of the same kind.
const breakthroughPrice = (piece, level) => ({
    cost_stone: [[spiritStone, 2 * (level + 1) * Math.max(1, piece.stars - 1)]],
    ...(level >= 5 && { cost_spirit_id: Math.ceil((level - 4) / 5) }),
});

function breakthroughRow(piece, level) {
    const points = asGained(piece, 20 * level);
    return {
        id: spiritPrefix(piece) + level,
        money_jb: Math.round(500 * level * worth(piece.stars)),
        ...(level < topSpirit && breakthroughPrice(piece, level)),
        ...columns(virtues[piece.part], points),
        power: powerOf(points),
    };
}
const breakthroughRows = spiritPieces.flatMap((piece) =>
    range(0, topSpirit).map((level) => breakthroughRow(piece, level)),
);

const goals = [3, 6, 9, 12, 15, 18, 20];
const goalGifts = { 5: { 102: 24, 105: 36 }, 6: { 103: 12, 105: 108 } };
const breakthroughGoalRows = spiritPieces.flatMap((piece) =>
    goals.map((goal, at) => ({
        id: spiritPrefix(piece) + goal,
        ...columns(goalGifts[piece.part], (at + 6) * rising(5, 4, piece.stars), Math.round),
    })),
);

const spiritRefineRows = kinds(spiritParts, 1, 7).flatMap((kind) =>
    range(0, topSpiritRefine).map((level) => refineRow(spiritRefinePrefix(kind), kind, level)),
);

// ---- masters ----

// A row for each master level: the level that every piece must have, and the whole bonus.
const track = ({ id, type, parts, top, needs, attack, price }) =>
    range(0, top).map((lev) => ({
        id: id + lev,
        lev,
        equip_type: type,
        parts,
        levels: parts.map(() => needs(lev)),
        att_102: attack * lev,
        att_103: Math.ceil((attack / 2) * lev),
        att_105: attack * 6 * lev,
        money_jb: price * lev,
    }));

const strengthTracks = [
    { id: 410000, type: 1, parts: gearParts, top: 40, needs: (lev) => 10 * lev, attack: 375, price: 1 },
    {
        id: 440000,
        type: 2,
        parts: spiritParts,
        top: 11,
        needs: (lev) => Math.min(2 * lev, lev + 9),
        attack: 500,
        price: 0,
    },
];
const refineTracks = [
    { id: 420000, type: 1, parts: gearParts, top: 6, needs: (lev) => 5 * lev, attack: 4500, price: 1 },
    { id: 430000, type: 2, parts: spiritParts, top: 10, needs: (lev) => 5 * lev, attack: 3000, price: 0 },
];
const tops = [...strengthTracks, ...refineTracks].map(({ id, top }) => ({ id, maxlv: top }));

export function make(folder) {
    writeTable(folder, 'card_equip_qianghua', strengthRows);
    writeTable(folder, 'equip_refine_exp', [...refineRows, ...spiritRefineRows]);
    writeTable(folder, 'equip_soul_refine', refineGoalRows);
    writeTable(folder, 'spirit_strengthen', breakthroughRows);
    writeTable(folder, 'spirit_beyond_level', breakthroughGoalRows);
    writeTable(folder, 'equip_master_strengthen', strengthTracks.flatMap(track));
    writeTable(folder, 'equip_master_refine', refineTracks.flatMap(track));
    writeTable(folder, 'equip_master_refine_max', tops);
}
