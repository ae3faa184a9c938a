// What the arena pays at each rank, and how far apart its opponents stand. A band ends before `rank_end`.
import { between, writeTable } from './world/table.mjs';

const last = 50000;

// Whatever the audience throws: item, amount, weight.
const prizes = [[221015101, 1, 2000], [221066002, 3, 1000], [221051001, 12000, 1500], [221025007, 1, 1000], [221062001, 1, 1500], [221051003, 1000, 1500],
    [221051002, 10, 1500]];
const items = prizes.map(([id, amount, weight]) => [id, amount, 0, 0, weight]);

// The first hundred have a band each; after them, each is a tenth of its rank wide.
function* bands() {
    for (let from = 1; from < last; ) {
        const to = from <= 100 ? from + 1 : Math.min(last, Math.round(from * 1.1));
        yield [from, to];
        from = to;
    }
}
const badges = (rank) => Math.round(rank <= 100 ? 989 - 2 * rank : between([[100, 789], [500, 600], [1000, 500], [5000, 300], [last, 100]], rank));
const payRows = [...bands()].map(([from, to], at) => ({ id: 24 + at, type: 2, rank_begin: from, rank_end: to, money_hz: badges(from), items }));

// [from, to, how far apart]
const distances = [[1, 151, 1], [151, 301, 2], [301, 500, 5], [500, 1000, 20], [1000, 5000, 40], [5000, last, 100]];
const distanceRows = distances.map(([from, to, interval], at) => ({ id: 7 + at, type: 4, rank_begin: from, rank_end: to, duishou_interval: interval }));

export const make = (folder) => writeTable(folder, 'arena_award', [...distanceRows, ...payRows]);
