// Every piece of equipment: gear (parts 1 to 4) and spirit gear (parts 5 and 6), and what parts and stars are worth.
import { pairs, sets } from './armoury.mjs';
import { gear } from './ids.mjs';
import { range } from './table.mjs';

const piece = (part, stars, number, [name, icon, about]) => ({
    id: gear(part, Number(stars), number),
    part,
    stars: Number(stars),
    number,
    name,
    icon,
    about,
});

export const gearPieces = Object.entries(sets).flatMap(([stars, group]) =>
    group.flatMap(({ pieces }, index) => pieces.map((words, at) => piece(at + 1, stars, index + 1, words))),
);
export const spiritPieces = Object.entries(pairs).flatMap(([stars, group]) =>
    group.flatMap((pair, index) => pair.map((words, at) => piece(at + 5, stars, index + 1, words))),
);

// Gear from three stars on can be made from shards; spirit gear from three to six stars is put together from as many
// different shards as it has stars.
export const sharded = gearPieces.filter(({ stars }) => stars >= 3);
export const puzzles = spiritPieces.filter(({ stars }) => stars >= 3 && stars <= 6);

// Up to five stars things cost so many times more with each star, and from there on twice. One of three stars is the
// measure.
export const rising = (times, from, stars) => times ** (Math.min(stars, 5) - from) * 2 ** Math.max(0, stars - 5);
export const worth = (stars) => ({ 1: 0.1, 2: 0.3 })[stars] ?? rising(5, 3, stars);

// What they give rises as fighters do, so that a kit that suits its wearer is always a sixth to a third of him: what a
// piece is found with faster than what it gains with each step.
export const asFound = ({ stars }) => 280 * 1.65 ** (stars - 3);
export const asGained = ({ stars }, points) => points * 1.38 ** (stars - 3);

// What a part is good for: shares of a point by property. A point is one of attack or defence, or the life that cards
// have for each of attack; and it has as much power as theirs.
const life = 32;
export const virtues = {
    1: { 105: life },
    2: { 102: 1 },
    3: { 103: 1 / 2, 105: life / 2 },
    4: { 102: 1 / 2, 105: life / 2 },
    5: { 102: 1 / 2, 105: life / 2 },
    6: { 103: 1 / 4, 105: (life * 3) / 4 },
};
export const powerOf = (points) => Math.round(1.25 * points);

// Up to three stars a helmet is but a hat, and strengthening makes it no steel.
export const isHat = ({ part, stars }) => part === 1 && stars <= 3;

// The columns att_N for such shares of a measure.
export const columns = (shares, measure, round = Math.floor) =>
    Object.fromEntries(Object.entries(shares).map(([id, share]) => [`att_${id}`, round(measure * share)]));

export const gearParts = range(1, 4);
export const spiritParts = range(5, 6);
