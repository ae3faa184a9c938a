// The other players of the local server: who they are, how far they have come, and whom they send into battle. Their
// place is their rank when the arena opens.
import { chance } from './town/solids.mjs';
import { crafts } from './world/crafts.mjs';
import { cardItem } from './world/ids.mjs';
import { callings, habits, nicknames } from './world/neighbours.mjs';
import { known } from './world/people.mjs';
import { between, range, writeTable } from './world/table.mjs';

const count = 400;
const levels = [[1, 146], [15, 128], [30, 105], [50, 88], [150, 64], [250, 45], [330, 28], [count, 13]]; // by place
const portraits = { 1: 13, 2: 13 }; // as many as pictograms.json has beyond the usual ones, from 21 on

// Nobody shares a name: both words step on, by numbers that only meet again after all pairs.
const nameAt = (place) => {
    if (place <= 12 || place % 10 === 0) return nicknames[place <= 12 ? place - 1 : 10 + place / 10];
    return habits[place % habits.length] + callings[(place + Math.floor(place / habits.length)) % callings.length];
};

// The stars of a line-up: some have been lucky, most have what their level brings.
const starsAt = (level, luck) => Math.max(4, Math.min(7,
    Math.floor(between([[1, 4], [25, 4.4], [60, 5.5], [110, 6.7], [130, 7.2], [150, 7.3]], level) + luck)));
// 11 steps for each breakthrough; each needs a level.
const stepsAt = (level) => Math.floor(between([[1, 0], [20, 4], [40, 10], [60, 21], [80, 32], [110, 43], [150, 43]], level));

function teamAt(level, random) {
    const size = level < 20 ? 4 : level < 26 ? 5 : 6, team = [];
    while (team.length < size) {
        const stars = starsAt(level, random(-0.6, 0.9)), those = known.filter((card) => card.stars === stars && !team.includes(card));
        if (those.length) team.push(those[Math.floor(random(0, those.length))]);
    }
    // Who stands in front by trade does so, as long as there is room.
    const cells = { front: [2, 1, 3], back: [5, 4, 6] };
    return team.map((card) => {
        const own = crafts[card.craft].place.startsWith('前排') ? 'front' : 'back', other = own === 'front' ? 'back' : 'front';
        const steps = Math.min(stepsAt(level), 11 * card.names.length - 1);
        return [cardItem(card.key), cells[own].shift() ?? cells[other].shift(), Math.floor(steps / 11), steps % 11];
    });
}

function inhabitant(place) {
    const random = chance(place), level = Math.round(between(levels, place) + random(-2, 2)), sex = random() < 0.5 ? 1 : 2;
    const vip = Math.floor(random(0, 1) ** 2 * (place < 60 ? 13 : 6)), frame = level > 90 ? 5 : level > 70 ? 4 : level > 50 ? 3 : level > 25 ? 2 : 1;
    const head = sex * 1e8 + vip * 1e6 + frame * 100 + 21 + Math.floor(random(0, portraits[sex]));
    return { id: place, name: nameAt(place), head, level: Math.max(10, level), team: teamAt(level, random) };
}

export const make = (folder) => writeTable(folder, 'inhabitant', range(1, count).map(inhabitant));
