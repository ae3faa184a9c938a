// What players are asked here and there: questions whose answers stand in the game's own tables. Each knows where.
import { readFileSync } from 'node:fs';
import { cardItem } from './ids.mjs';
import { cards } from './people.mjs';

// Who or what it is: words that are said of it, and two others.
export const thing = (id, name, words, question, others) => ({ dec: question.replace('*', words), right: name, wrong: others,
    truth: ['item', id, 'describe', words] });
export const who = (key, words, question, others) => {
    const [right, ...wrong] = [key, ...others].map((one) => cards.find((card) => card.key === one).names[0]);
    return thing(cardItem(key), right, words, question, wrong);
};

// How much it is: the way to the number in a table, written with its unit.
const conf = (name) => JSON.parse(readFileSync(new URL(`${name}.json`, new URL('../../../res/conf/', import.meta.url))));
export const amount = (way, unit, question, others, value) => ({ dec: question,
    right: `${value ?? way.slice(1).reduce((cell, step) => cell[step], conf(way[0]))}${unit}`, wrong: others.map((other) => `${other}${unit}`), truth: way });

// The right answer goes to its place, from 1.
export function questionRow({ dec, right, wrong, truth }, id, answer) {
    const options = [...wrong];
    options.splice(answer - 1, 0, right);
    return { id, dec, dec_3: options, answer, truth };
}
