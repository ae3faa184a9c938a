// Bonds between cards (card_qinmi): each friend's side of a bond has its own row.
import { bonds } from './world/bonds.mjs';
import { crafts, properties } from './world/crafts.mjs';
import { cardItem, cardKind, gear } from './world/ids.mjs';
import { known } from './world/people.mjs';
import { percent, writeTable } from './world/table.mjs';

const gold = 1;
const worthOf = { 1: 800, 2: 1200 }; // by the number of friends

const gift = (name, members, property, value) => ({
    name,
    plus: `${properties[property]}+${percent(value)}`,
    qm_type: 1,
    cost: [[gold, 10000]],
    effect_ids: members,
    prop_affect: [[property, value]],
});

// A card's side of its bonds. In its last form it keeps the friends it had.
const sidesOf = ({ key, was }) =>
    bonds
        .filter(([, , members]) => members.includes(was ?? key))
        .map(([name, property, members]) => [name, property, members.filter((member) => member !== (was ?? key))]);

// Everybody also has a thing that they like to wear.
function favourite({ craft, stars }) {
    const [part, words] = crafts[craft].bond;
    return gift(words, [gear(part, Math.min(stars, 7))], 202, 1000);
}

const rowsOf = new Map();
let id = 412000;
for (const card of known) {
    const sides = sidesOf(card).map(([name, property, friends]) =>
        gift(name, friends.map(cardItem), property, worthOf[friends.length]),
    );
    const rows = [...sides, favourite(card)].map((row) => ({ id: ++id, ...row }));
    rowsOf.set(card.key, rows);
}
export const bondsOf = ({ key }) => rowsOf.get(key).map((row) => row.id);

// For the helpers: a character as such, with all its friends at once.
const characters = known.filter((card) => !card.was);
export const kindBond = ({ key }) => 413001 + characters.findIndex((card) => card.key === key);
const kindRows = characters.map((card) => {
    const friends = sidesOf(card).flatMap(([name, , others]) => others.map((other) => [cardKind(other), name]));
    return {
        id: kindBond(card),
        name: card.names[0],
        qm_type: 1,
        effect_ids: friends.map(([kind]) => kind),
        effect_names: friends.map(([, name]) => name),
    };
});

export const make = (folder) => writeTable(folder, 'card_qinmi', [...[...rowsOf.values()].flat(), ...kindRows]);
