// The war for six cities: what each of them takes and gives, the veins that spirit power comes from, and what can be won
// and bought. Times and speeds in seconds and thousandths.
import { range, writeTable } from './world/table.mjs';

const settings = { open_lev: 48, time_conf: [36000, 79200], free_lm: 1001, score_ly_coef: 1000, citys_score_coef: [100, 130, 140, 150, 160, 170],
    win_coef: 1000, lose_coef: 1000, max_cost_ll: 54000 };

const sizes = { capital: [4500, 9000], town: [3000, 6000], fort: [1500, 3000] }; // the least to attack with, and what it brings
const cities = [['Quorvane社', 'capital'], ['幽冥墓地', 'town'], ['阴森洞窟', 'town'], ['爆裂火山', 'fort'], ['极寒冰河', 'fort'], ['荒芜沙漠', 'fort']]
    .map(([name, size], at) => ({ id: 1001 + at, name, min_li: sizes[size][0], score_speed: sizes[size][1], time: 60 }));

const veins = [['风之力', '从城墙缝里吹出来的，整夜不停。', 0], ['土之力', '埋得深，走得慢，来了就不走。', 200], ['火之力', '脾气最大，跑得也最快。', 200]]
    .map(([name, desc, need_zs], at) => ({ id: 1001 + at, name, color: 1, desc, need_zs, speed_conf: 100101 + 100 * at, store_conf: 100101 + 100 * at }));
const steps = [{}, { cost_zs: 200, vip: 4 }, { cost_zs: 400, vip: 7 }];
const levels = (column, values) => veins.flatMap(({ speed_conf: first }) => values.map((value, at) => ({ id: first + at, [column]: value, ...steps[at] })));

const honour = 221051012;
const ranks = [[1, 60000], [2, 50000], [3, 45000], [10, 40000], [100, 35000], [300, 30000], [1000, 25000], [2000, 20000]];

const goods = [[221033002, 50], [221033002, 100], [221033002, 100], [112015001, 1], [112035001, 1], [112045001, 1], [112025001, 1], [221023056, 1],
    [221023056, 1], [221023056, 1]]
    .map((item, at) => ({ id: at + 1, items: [item], cost_ly: 100, day_count: at + 1 }));

export function make(folder) {
    const write = (name, rows) => writeTable(folder, `wszd_${name}`, rows);
    write('global', Object.entries(settings).map(([name, value], at) => ({ id: at + 1, name, value })));
    write('city', cities);
    write('lm', veins);
    write('lm_speed', levels('speed', [5000, 7500, 10000]));
    write('lm_store', levels('max', [9000, 13500, 18000]));
    write('rank_awards', ranks.map(([last, amount], at) => ({ id: at + 1, rank_range: [at ? ranks[at - 1][0] + 1 : 1, last], awards: [[honour, amount]] })));
    write('shop', goods);
    write('award_shop', range(0, 9).map((at) => ({ ...goods[at], max_score: at ? at - 1 : 10000 })));
}
