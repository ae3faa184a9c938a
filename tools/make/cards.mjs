// Cards: what they are in battle (card), and what their shards are worth (card_fj). Their rows of the item table are
// asked for by items.mjs.
import { bondsOf, kindBond } from './bonds.mjs';
import { evolutionBase, levelBase, stageBase, talentsOf } from './growth.mjs';
import { common, passive, plain } from './world/arts.mjs';
import { crafts, talentsOpenAt } from './world/crafts.mjs';
import {
    cardItem,
    cardKind,
    cardRow,
    cardShard,
    commonRage,
    ownRage,
    passiveSkill,
    plainSkill,
    spiritTalent,
} from './world/ids.mjs';
import { cards, topLevel, worth } from './world/people.mjs';
import { composing, events, foundAt, road, shop, stage, tavern } from './world/places.mjs';
import { road as stations } from './world/road.mjs';
import { flames, strangers } from './world/roster.mjs';
import { range, writeTable } from './world/table.mjs';

// ---- battle ----

const attack = 2400;
const defence = 800;
const life = 32 * attack; // as a level brings them

const skillsOf = ({ key, art, rage }) => [plainSkill(art), typeof rage === 'object' ? ownRage(key) : commonRage(rage)];

function battleRow(card, at) {
    const id = cardRow(card.key, at);
    const { build, edges } = crafts[card.craft];
    const measure = worth[card.stars] * (1 + at / 4);
    return {
        id,
        name: card.names[at],
        res_id: id,
        img_src: id,
        icon: `person/${card.icons[at]}`,
        skills: skillsOf(card),
        att_102: Math.round(attack * build[0] * measure),
        att_103: Math.round(defence * build[1] * measure),
        att_105: Math.round(life * build[2] * measure),
        ...edges,
        att_114: Math.round(6000 * measure),
        fight_speak: `speak_${card.voice}`,
    };
}

const battleRows = cards.flatMap((card) => card.names.map((_, at) => battleRow(card, at)));
const strangerRows = Object.entries(strangers).map(([text, { name, icon }]) => {
    const id = Number(text);
    return { id, name, res_id: id, img_src: id, icon };
});

// In the store's review mode everybody goes by a trade instead of a name.
const reviewRows = cards.flatMap((card) =>
    card.names.map((_, at) => ({ ...battleRow(card, at), name: `${crafts[card.craft].trade}${card.number}号` })),
);

// ---- item rows ----

// Small fry joins whoever has beaten it. Those with a name wait in the tavern, or as long as somebody sells them.
const isBoss = ({ key }) => stations.some(({ boss }) => boss === key);
function placesOf(card) {
    const { stars, number } = card;
    if (stars <= 3) return [...(isBoss(card) ? [road] : []), ...(stars === 3 && number <= 3 ? [tavern] : [])];
    if (stars === 4) return [tavern, composing];
    if (stars === 5) return number <= 9 ? [tavern, shop.soul, composing] : [composing];
    return stars === 6 && number <= 12 ? [shop.soul, events] : stars < 8 ? [events] : [];
}

const words = ({ name, say }) => `【${name}】${say}。`;

// What only a card with a name has: friends, talents, and skills that awake on the way.
function growing(card) {
    const { stars, craft, art, rage } = card;
    const passives = crafts[craft].passives.slice(0, stars === 4 ? 2 : 3);
    const last = card.names.length - 1;
    return {
        jh_att_pre: evolutionBase(card),
        ...(stars >= 5 && { jj_att_pre: stageBase(card), jj_cl_pre: stageBase(card) }),
        qm_att_pre: Math.min(stars, 7) * 1000,
        qm_id: bondsOf(card),
        tianfu_ids: talentsOf(card),
        open_tf_lv: talentsOpenAt[stars],
        passive_skills: passives.map(passiveSkill),
        passive_skill_rank: passives.map((_, at) => Math.min(at, last)),
        can_skill_level_up: passives.map(() => 1),
        desc_skill_pt: words(plain[art]),
        desc_skill_nq: words(typeof rage === 'object' ? rage : common[rage]),
        desc_skill_ql: passives.map((name) => `【${passive[name].name}】`).join(''),
        ...(spiritTalent(card.key) && { lt_suit: [spiritTalent(card.key)] }),
        ...(card.becomes && { new_id: cardItem(card.becomes) }),
        ...(card.was && { old_id: cardItem(card.was), zhuan: 1, conditions: [[1, 203010]] }),
    };
}

function cardItemRow(card) {
    const { key, stars, standIn } = card;
    return {
        id: cardItem(key),
        type: 3,
        name: card.names[0],
        describe: card.about,
        color: stars,
        sort: (9 - stars) * 100 + card.number,
        overlap: 1,
        srcs: card.names.map((_, at) => cardRow(key, at)),
        jienname: flames.slice(0, card.names.length),
        pos: crafts[card.craft].place,
        sound: card.motif,
        type_id: standIn ? cardKind(99) : cardKind(card.was ?? key),
        max_lvl: topLevel[stars],
        exp: 500 * 4 ** (stars - 1),
        sj_att_pre: levelBase[stars],
        ...(isSharded(card) && { dj_id: cardShard(key) }),
        ...(standIn ? { isexpcard: 1, no_tujian: 1 } : stars >= 4 && growing(card)),
        ...foundAt(...(standIn ? [] : placesOf(card))),
    };
}

// Pieces of a promise: enough of them, and the friend comes. Some friends only ever come in person.
const promised = { 4: 6, 5: 9, 6: 12, 7: 6 };
const isSharded = ({ stars, number, standIn }) => standIn || number <= promised[stars];
const sharded = cards.filter(isSharded);
const enough = { 4: 20, 5: 30, 6: 50, 7: 80 };

function shardItemRow({ key, stars, number, names: [name], standIn }) {
    const onTheRoad = stars < 7 && !standIn;
    return {
        id: cardShard(key),
        type: 10,
        name: `${name}碎片`,
        describe: standIn
            ? `集齐${enough[stars]}片，缝成一个${name}。`
            : `一句没说完的约定。集齐${enough[stars]}片，${name}就会来。`,
        color: stars,
        sort: (9 - stars) * 100 + number,
        overlap: 9999,
        src: cardRow(key, 0),
        hc_id: cardItem(key),
        hc_cost_count: enough[stars],
        ...(onTheRoad
            ? foundAt(stage('hard', (stars - 4) * 20 + number, 5), shop.soul)
            : foundAt(events)),
    };
}

// A character as such, which all forms of a card share. No bag ever holds one.
const kindItemRow = (card) => ({
    id: cardKind(card.key),
    name: card.names[0],
    color: card.stars,
    type_id: cardKind(card.key),
    src: cardRow(card.key, 0),
    no_tujian: 1,
    ...(card.stars >= 4 && { qm_id: kindBond(card) }),
});
const standInKind = { id: cardKind(99), name: '替身', color: 4, type_id: cardKind(99), no_tujian: 1 };

export const itemRows = () => [
    ...cards.map(cardItemRow),
    ...sharded.map(shardItemRow),
    ...cards.filter((card) => !card.was && !card.standIn).map(kindItemRow),
    standInKind,
];

// ---- what is left when a card or its shard is let go ----

const souls = { 2: 36, 3: 180, 4: 900, 5: 4500, 6: 24000, 7: 60000 };
const shardSouls = { 4: 45, 5: 90, 6: 160, 7: 300 };
const farewellRows = [
    ...sharded.map(({ key, stars, names }) => ({
        id: cardShard(key),
        name: `${names[0]}碎片`,
        got_money: shardSouls[stars],
    })),
    ...cards
        .filter((card) => range(2, 3).includes(card.stars) || isSharded(card))
        .map(({ key, stars, names }) => ({ id: cardItem(key), name: names[0], got_money: souls[stars] })),
];

export function make(folder) {
    writeTable(folder, 'card', [...battleRows, ...strangerRows]);
    writeTable(folder, 'card_ios_sh', reviewRows);
    writeTable(folder, 'card_fj', farewellRows);
}
