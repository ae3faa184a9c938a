// What belongs together: suits of gear (equip_suit), and the pairs of spirit gear that wake a card's talent (card_ltsuit).
import { sets, wakenings } from './world/armoury.mjs';
import { properties } from './world/crafts.mjs';
import { buff, cardItem, gear, spiritTalent } from './world/ids.mjs';
import { cards } from './world/people.mjs';
import { percent, range, writeTable } from './world/table.mjs';

// ---- suits ----

const suits = Object.entries(sets).flatMap(([stars, group]) =>
    group.filter(({ suit }) => suit).map(({ suit }, at) => ({ stars: Number(stars), number: at + 1, suit })),
);
export const suitId = (piece) =>
    601001 + suits.findIndex(({ stars, number }) => stars === piece.stars && number === piece.number);

// Gifts for two, three and four members: property and value, by turns. From five stars on there are three kinds of suit,
// whose flat gifts double with every star.
const modest = {
    3: [
        [103, 10],
        [102, 20],
        [105, 100],
    ],
    4: [
        [103, 30],
        [102, 60],
        [105, 180],
    ],
};
const great = {
    1: (flat, share) => [
        [103, 62.5 * flat],
        [102, 112.5 * flat],
        [127, share, 128, share],
    ],
    2: (flat, share) => [
        [105, 300 * flat],
        [102, 125 * flat],
        [106, 2 * share, 110, 2 * share],
    ],
    3: (flat, share) => [
        [103, 75 * flat],
        [105, 600 * flat],
        [108, 2 * share, 109, 2 * share],
    ],
};
const giftsOf = ({ stars, number }) =>
    modest[stars] ?? great[number](2 ** (stars - 5), 100 * (stars - 3)).map((gift) => gift.map(Math.floor));

const isRate = (id) => id === 106 || (id >= 108 && id <= 110) || id >= 127;
const inWords = ([id, value, ...more]) =>
    `${properties[id]} +${isRate(id) ? percent(value) : value}${more.length ? `  ${inWords(more)}` : ''}`;

function suitRow(suit) {
    const withSpirit = suit.stars === 2; // the first suit has six members, and one gift for each
    const gifts = withSpirit ? range(2, 6).map(() => [102, 100]) : [...giftsOf(suit), [], []];
    return {
        id: suitId(suit),
        name: suit.suit,
        items: range(1, withSpirit ? 6 : 4).map((part) => gear(part, suit.stars, suit.number)),
        items_name: gifts.map((gift) => (gift.length ? inWords(gift) : '')),
        prop_affect: gifts,
    };
}

// ---- spirit talents ----

const talented = cards.filter((card) => spiritTalent(card.key) && !card.standIn);
const pairOf = ({ number }) => ((number - 1) % 6) + 1;

function talentRow(card) {
    const id = spiritTalent(card.key);
    const [buffs, dec] = wakenings[id - 431001];
    return {
        id,
        need_ids: [6, 5].map((part) => gear(part, card.stars, pairOf(card))),
        buff_affect: buffs.map(buff),
        power: { 5: 15000, 6: 30000, 7: 70000 }[card.stars],
        dec,
    };
}

// The talents that a piece of spirit gear helps to wake, each with the cards that have it.
export const wokenBy = ({ stars, number }) =>
    talented
        .filter((card) => card.stars === stars && pairOf(card) === number)
        .map(({ key }) => [spiritTalent(key), [cardItem(key)]]);

export function make(folder) {
    writeTable(folder, 'equip_suit', suits.map(suitRow));
    writeTable(folder, 'card_ltsuit', talented.map(talentRow));
}
