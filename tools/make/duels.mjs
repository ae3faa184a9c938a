// The seasons of the duels abroad: their rules, and what places and victories bring.
import { range, writeTable } from './world/table.mjs';

const honour = 221051012;

const rules = [
    ['refresh_cd', 5, 'seconds before there are other opponents again'],
    ['recovery_cd', 3600, 'seconds for one challenge to come back'],
    ['chalenge_count_max', 10, 'the most challenges that come back by themselves'],
    ['score_gdz', 500, 'score for a victory'],
    ['score_coef', 300, 'over somebody far ahead so many hundredths of it'],
    ['mid_range', [-5, 6], 'places between a player and his opponents: those about him'],
    ['left_range', [-10, -2], 'those before him'],
    ['right_range', [2, 10], 'those behind him'],
    ['hight_score_range', [7, 200], 'the one far ahead, as places before him'],
    ['play_buy_cost', [10, 10, 15, 15, 20, 20, 25, 25, 30, 30], 'diamonds for the first bought challenge, the second, ...'],
].map(([name, value, desc], place) => ({ id: place + 1, name, value, desc }));

const places = [15000, 10000, 9000, 8000, 7000, 6000, 5500, 5000, 4500, 4000]
    .map((amount, place) => ({ id: place + 1, rank_range: [place + 1, place + 1], awards: [[honour, amount]] }));
const targets = range(1, 15).map((id) => ({ id, winTimes: 10 * id, awards: [[honour, id <= 7 ? 2000 : id <= 12 ? 2500 : 3000]] }));

export function make(folder) {
    for (const [name, rows] of Object.entries({ global: rules, rank_awards: places, target_awards: targets })) writeTable(folder, `duel_${name}`, rows);
}
