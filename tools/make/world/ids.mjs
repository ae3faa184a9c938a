// How ids are made. A card's key is quality * 1000 + number: 5001 is the first five-star card.
import { buffs, common, passive, plain } from './arts.mjs';

const place = (book, key) => {
    const index = Object.keys(book).indexOf(key);
    if (index < 0) throw new Error(`nobody knows "${key}"`);
    return index;
};

export const quality = (key) => Math.floor(key / 1000);
export const cardItem = (key) => 231000000 + key;
export const cardKind = (key) => 230000000 + key; // shared by the forms of one character
export const cardRow = (key, stage) => 631000000 + quality(key) * 100000 + (key % 1000) * 100 + stage + 1;
export const cardShard = (key) => 221070000 + key;

export const plainSkill = (art) => 408001 + place(plain, art);
export const commonRage = (rage) => 403101 + place(common, rage);
export const ownRage = (key) => 420000 + Number(key);
export const passiveSkill = (name) => 409001 + place(passive, name);
export const buff = (name) => 501001 + place(buffs, name);

// Equipment: part 1 to 6, and a number within part and quality. Shards of the first four parts are props,
// those of spirit gear are counted: one piece is put together from several different ones.
export const gear = (part, stars, number = 1) => 112000000 + part * 10000 + stars * 1000 + number;
export const gearShard = (part, stars, number = 1) => 221900000 + part * 10000 + stars * 1000 + number;
export const spiritShard = (part, stars, number, count) =>
    810000000 + (part - 4) * 100000 + stars * 1000 + number * 10 + count;

// Spirit talents: 431001 to 431033, for the first cards of five, six and seven stars.
const talented = {
    5: { before: 431000, count: 12 },
    6: { before: 431012, count: 15 },
    7: { before: 431027, count: 6 },
};
export function spiritTalent(key) {
    const { before, count } = talented[quality(key)] ?? { count: 0 };
    const number = key % 1000;
    return number <= count ? before + number : undefined;
}
