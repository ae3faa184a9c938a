// The cores of the stars: which cards they take, what each step gives the whole line-up, and what is in the boxes.
import { cardItem } from './world/ids.mjs';
import { known } from './world/people.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, tokens = 221066002;

// One for each quality from the fourth on. Those of the first star take one copy, the others four.
const stars = [
    { quality: 4, lv: 1, dec: '', slots: 1, gift: 160, box: [[gold, 30000], [diamond, 20]], award: [[diamond, 200], [tokens, 10]] },
    { quality: 5, lv: 40, dec: '它睡得比别的星都浅。', slots: 4, gift: 90, box: [[gold, 120000], [diamond, 60]], award: [[diamond, 500], [tokens, 20]] },
    { quality: 6, lv: 60, dec: '老船长说，它从前指过路。', slots: 4, gift: 260, box: [[gold, 400000], [diamond, 120]], award: [[diamond, 1000], [tokens, 40]] },
    { quality: 7, lv: 80, dec: '天亮以前，最后一颗。', slots: 4, gift: 900, box: [[gold, 1500000], [diamond, 300]], award: [[diamond, 3000], [tokens, 100]] },
];
const experience = 10; // of each box; the star is full before its last cards are found
const needed = { 4: 6, 5: 10, 6: 10, 7: 6 };

// Attack, life and defence in turn, each as much worth as the others.
const gifts = [[102, 1], [105, 24], [103, 0.8]];
const cores = stars.flatMap(({ quality, slots, gift, box }) =>
    known.filter(({ stars: own }) => own === quality).map(({ key }, at) => {
        const [property, share] = gifts[at % gifts.length], each = Math.round(gift * share);
        return {
            id: cardItem(key),
            cons: range(1, slots).map(() => 0), // by slot: untouched copies
            award: box,
            property: range(1, slots).map((step) => [[property, each * step]]),
            property_before: range(1, slots).map(() => [[property, each]]),
        };
    }),
);
const starRows = stars.map(({ quality, lv, dec, award }, at) => ({ id: at + 1, lv, dec, total_exp: experience * needed[quality], award }));

export function make(folder) {
    writeTable(folder, 'science_core', cores);
    writeTable(folder, 'science_award', starRows);
}
