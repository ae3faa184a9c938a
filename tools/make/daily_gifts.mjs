// What the activity hub gives for levels, and for coming back.
import { cardItem, gear } from './world/ids.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, spark = 221033002;

// ---- for levels ----

const levels = [
    [16, [gear(2, 4, 1), 1], [diamond, 50], [221015002, 1]],
    [20, [gear(3, 4, 1), 1], [diamond, 60], [221015001, 1]],
    [25, [gear(1, 4, 1), 1], [spark, 30], [221011002, 2]],
    [28, [gear(4, 4, 1), 1], [diamond, 80], [221015001, 1]],
    [30, [gear(2, 5, 1), 1], [spark, 40], [221062001, 20]],
    [35, [221023060, 1], [diamond, 100], [221015001, 2]],
    [40, [gear(3, 5, 2), 1], [spark, 60], [221063001, 5]],
    [45, [221023061, 1], [diamond, 120], [221066002, 20]],
    [50, [cardItem(5007), 1], [gold, 500000], [221015001, 2]],
    [55, [gear(1, 5, 3), 1], [diamond, 150], [221063002, 20]],
    [60, [221023055, 3], [spark, 100], [221064001, 2]],
    [65, [221023067, 1], [diamond, 200], [221015001, 3]],
    [70, [cardItem(5013), 1], [gold, 800000], [221033003, 20]],
    [75, [221023010, 1], [diamond, 250], [221064002, 5]],
    [80, [221023062, 1], [spark, 200], [221064001, 5]],
    [85, [221023068, 1], [diamond, 300], [221015001, 5]],
    [90, [221023075, 1], [gold, 1500000], [221033003, 40]],
    [95, [221023085, 1], [diamond, 400], [221065001, 2]],
    [100, [cardItem(6009), 1], [spark, 60], [221011003, 1]],
];

// ---- ladders of seven days ----

const days = range(1, 7), sparks = (day) => [spark, 15 + 5 * day], chest = (day) => [221023055, day === 7 ? 2 : 1];
const ladder = days.map((id) => ({ id, gifts: [chest(id), [221023061, id < 3 ? 2 : 3], sparks(id)] }));
const ladders = [6000, 30000, 98000].flatMap((first) => days.map((day) => ({ id: first + day, gifts: [chest(day), sparks(day)] })));

// ---- seven days with something else in the middle ----

const diamonds = (day) => [diamond, 50 + 50 * day];
const middle = { 1: [gold, 100000], 2: [gear(2, 5, 2), 1], 3: [221015001, 5], 4: [gold, 200000], 5: [221023009, 1], 6: [gold, 300000] };
const wick = [221051078, 1];
const logins = days.map((id) => ({
    id,
    gifts: [diamonds(id), middle[id] ?? [gear(6, 6, 3), 1], ...(id > 1 ? [wick] : [])],
    ...(id === 7 && { vip_dec: '（可升至VIP2）' }),
}));
const vips = [2, 3, 4, 4, 5, 5, 6];
const opening = days.map((id) => ({ id, vip_lvl: vips[id - 1], awards: [diamonds(id), middle[id] ?? [gear(5, 6, 2), 1]] }));

export function make(folder) {
    writeTable(folder, 'level_gift', levels.map(([level, ...gifts], at) => ({ id: at + 1, level, gifts })));
    writeTable(folder, 'act_tthl', ladder);
    writeTable(folder, 'act_tthl_2', ladders);
    writeTable(folder, 'act_open_seven', logins);
    writeTable(folder, 'act_open_server_qian_dao', opening);
}
