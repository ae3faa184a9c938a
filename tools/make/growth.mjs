// How cards grow: levels, evolution, breakthrough, absorbed copies and talents.
import { crafts, properties } from './world/crafts.mjs';
import { cardItem, gear } from './world/ids.mjs';
import { known, topLevel, worth } from './world/people.mjs';
import { percent, range, writeTable } from './world/table.mjs';

const tinder = 221033001;
const sparkStone = 221033002;
const flameStone = 221033003;

// ---- levels ----

export const levelBase = { 1: 1000, 2: 3000, 3: 5000, 4: 7000, 5: 10000, 6: 13000, 7: 16000, 8: 19000 };
const hunger = { 1: 0.0005, 2: 0.1, 3: 0.2, 4: 0.5, 5: 0.8, 6: 1, 7: 1.4, 8: 2 };

// The first level asks for 4620, the next for 6919 more, and each further one for 1147 more than the last.
export const experience = (level) => 4620 + (level - 1) * 6919 + (1147 * (level - 1) * (level - 2)) / 2;

// In its last form a card keeps all that evolution had given it.
const keptIn = { 8: evolved(known.find((card) => card.becomes)) };

function levelRow(stars, level) {
    const { att_102 = 0, att_103 = 0, att_105 = 0, att_305 = 0 } = keptIn[stars] ?? {};
    return {
        id: levelBase[stars] + level,
        att_101: Math.round(experience(level) * hunger[stars]),
        att_102: Math.round(280 * level * worth[stars]) + att_102,
        ...(att_103 && { att_103 }),
        att_105: Math.round(8960 * level * worth[stars]) + att_105,
        att_305: Math.round(700 * level * worth[stars]) + att_305,
    };
}

const levelRows = Object.keys(levelBase).flatMap((stars) =>
    range(1, topLevel[stars]).map((level) => levelRow(stars, level)),
);

// ---- what growing costs in fellows ----

// Up to five stars any spare card of the same stars will do. From six on it must be the same card, and in its last form
// a card asks for the one it was. What was given comes back as a stand-in.
function fellows({ key, stars, was }, count) {
    if (!count) return {};
    const same = (id) => ({ cost_card: [cardItem(id), 1, 1, 0, 0] });
    if (was) return same(was);
    const standIn = cardItem(stars * 1000 + 99);
    return stars < 6 ? { cost_count: count, th_dj: [standIn, count] } : { ...same(key), th_dj: [standIn, 1] };
}

// ---- evolution: ten steps in each stage ----

const ownBlock = { 6: 403000, 7: 406000, 8: 407000 };
export const evolutionBase = ({ stars, number }) => ({ 4: 401000, 5: 402000 })[stars] ?? ownBlock[stars] + 100 * number;

const stones = [25, 90, 130, 170, 210, 250, 290, 330, 370, 410];
const fellowsAt = [0, 0, 1, 0, 0, 1, 0, 0, 1, 0];
const sameCardAt = [0, 0, 0, 1, 0, 0, 1, 0, 0, 1];

function stepPrice(card, stage, step) {
    const steep = (worth[card.stars] / worth[4]) * (1 + stage / 2);
    return {
        money_jb: Math.round(6000 * steep),
        cost_dj: [
            [sparkStone, Math.round(stones[step] * steep)],
            ...(card.stars > 4 && !card.was ? [[tinder, Math.round((12 + 3 * step) * steep)]] : []),
        ],
        ...fellows(card, (card.stars < 6 ? fellowsAt : sameCardAt)[step]),
        ...(card.was && step === 9 && { cost_equip: [[gear(2, 7), 1, 40, 5]] }),
    };
}

function stepBonus(card, step) {
    const measure = (step * worth[card.stars]) / worth[4];
    return {
        att_102: Math.round(66 * measure),
        att_103: Math.round(21 * measure),
        att_105: Math.round(221 * measure),
        att_305: Math.round(743 * measure),
    };
}

function evolved({ stars, names }) {
    const steps = stepBonus({ stars }, 10 * names.length);
    const stages = stageBonus(stars);
    return Object.fromEntries(Object.entries(steps).map(([id, value]) => [id, value + (stages[id] ?? 0)]));
}

// The first eleven rows hold the bonus for every stage; the last row of all asks for nothing.
function evolutionRows(card) {
    const last = card.names.length * 10;
    return range(0, last).map((position) => ({
        id: evolutionBase(card) + position,
        ...(position < last && stepPrice(card, Math.floor(position / 10), position % 10)),
        ...(position > 0 && position <= 10 && stepBonus(card, position)),
    }));
}

// Cards of four and of five stars share a block.
const once = (rows) => [...new Map(rows.map((row) => [row.id, row])).values()];

// ---- breakthrough: from one stage to the next ----

export const stageBase = ({ stars, number }) => stars * 1000 + number * 10;
const breaking = known.filter((card) => card.stars >= 5);

function stageBonus(stars) {
    return {
        att_102: Math.round(3000 * worth[stars]),
        att_103: Math.round(900 * worth[stars]),
        att_105: Math.round(96000 * worth[stars]),
    };
}

const stageRows = breaking.flatMap((card) =>
    range(1, card.names.length - 1).map((stage) => ({
        id: stageBase(card) + stage,
        money_jb: 0,
        ...stageBonus(card.stars),
    })),
);

function stagePrice(card, stage) {
    const steep = (worth[card.stars] / worth[5]) * (stage + 1);
    const cost = [[flameStone, Math.round(300 * steep)]];
    return { money_jb: Math.round(110000 * steep), cost_dj: cost, ...fellows(card, stage ? 2 : 1), items: cost };
}

const stagePriceRows = breaking.flatMap((card) =>
    card.names.map((_, stage) => ({
        id: stageBase(card) + stage,
        ...(stage < card.names.length - 1 && stagePrice(card, stage)),
    })),
);

// ---- absorbed copies: each card learns from the next two of its stars ----

const copyBase = (stars, place) => 10000 + (stars - 5) * 1000 + place * 100;

function recipes(card, at, peers) {
    const next = (steps) => cardItem(peers[(at + steps) % peers.length].key);
    return range(1, card.names.length - 1).map((stage) => ({
        id: cardItem(card.key) * 10 + stage,
        cost_card_ids: [next(1), next(2)],
        att_suffix: [copyBase(card.stars, 0), copyBase(card.stars, 1)],
        max_level: [10 * stage, 10 * stage],
    }));
}

const recipeRows = [5, 6, 7].flatMap((stars) => breaking.filter((card) => card.stars === stars).flatMap(recipes));

function copyRow(stars, place, count) {
    const measure = worth[stars] / worth[5];
    const bonus = {
        att_102: Math.round(29502 * count * measure),
        att_105: Math.round(157345 * count * measure),
        att_305: Math.round(24585 * count * measure),
    };
    return { id: copyBase(stars, place) + count, money_jb: Math.round(625000 * measure), ...(count && bonus) };
}

const copyRows = [5, 6, 7].flatMap((stars) =>
    [0, 1].flatMap((place) => range(0, 30).map((count) => copyRow(stars, place, count))),
);

// ---- talents: blocks of five, one for each craft up to five stars and one for the greater cards ----

const talentBlock = (craft, great) => 411001 + 10 * (Object.keys(crafts).indexOf(craft) * 2 + Number(great));
export const talentsOf = ({ craft, stars }) => range(0, 4).map((place) => talentBlock(craft, stars > 5) + place);

const talentRows = Object.entries(crafts).flatMap(([craft, { talents }]) =>
    talents.map(([name, property, value], at) => ({
        id: talentBlock(craft, at > 4) + (at % 5),
        name,
        des: `${properties[property]}+${percent(value)}`,
        prop_affect: [[property, value]],
    })),
);

export function make(folder) {
    writeTable(folder, 'card_up_level_exp', levelRows);
    writeTable(folder, 'card_jinhua', once(known.flatMap(evolutionRows)));
    writeTable(folder, 'card_jinjie', stageRows);
    writeTable(folder, 'card_jinjie_item', stagePriceRows);
    writeTable(folder, 'card_evo', recipeRows);
    writeTable(folder, 'card_att_evo', copyRows);
    writeTable(folder, 'card_tianfu', talentRows);
}
