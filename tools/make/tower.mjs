// The tower: its floors, elite bosses, blessings, rewards and goods.
import { chance } from './town/solids.mjs';
import { crafts } from './world/crafts.mjs';
import { cardRow } from './world/ids.mjs';
import { cards } from './world/people.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, blackStone = 221051009;
const sparkStone = 221033002, flameStone = 221033003;
const floors = 216, difficulties = ['容易', '普通', '困难'];
const floorId = (floor, difficulty) => 410000 + 10 * floor + difficulty;

// ---- who stands in the way ----

const formAt = (card, form) => cardRow(card.key, Math.min(form, card.names.length - 1));
const places = { front: [2, 1, 3, 5, 4, 6], back: [5, 4, 6, 2, 1, 3] };

// Two floors have a single guardian, the third has three like him; soon there are as many as there is room for.
const firstGuardian = (floor, difficulty) => (floor === 1 && difficulty === 2 ? 631100301 : 631100201);
const firstPlaces = { 1: [5], 2: [5], 3: [1, 3, 5] };
const crowd = (floor) => (floor < 8 ? 3 : floor < 16 ? 5 : 6);
function armyOf(floor, difficulty, leader) {
    if (floor <= 3) return range(1, 6).map((cell) => (firstPlaces[floor].includes(cell) ? (leader ?? firstGuardian(floor, difficulty)) : 0));
    const random = chance(floor * 10 + difficulty), stars = Math.min(6, 1 + Math.floor((floor + 4 * difficulty) / 22)), form = Math.floor(floor / 70);
    const crew = cards.filter((card) => card.stars === stars && !card.standIn), army = [0, 0, 0, 0, 0, 0];
    if (leader) army[4] = leader;
    while (army.filter(Boolean).length < crowd(floor)) {
        const card = crew[Math.floor(random(0, crew.length))], order = places[crafts[card.craft].place.startsWith('前排') ? 'front' : 'back'];
        army[order.find((cell) => !army[cell - 1]) - 1] = formAt(card, form);
    }
    return army;
}

// ---- floors ----

// Steadily at first, then by a share of what it was. The harder ways ask for a third more each.
const firstPowers = [[43157, 57542, 71928], [58320, 77760, 97200], [73418, 97891, 122364]], steady = 15130, third = 73418;
const easyPower = (floor) => (floor <= 10 ? third + steady * (floor - 3) : (third + steady * 7) * 1.022 ** (floor - 10));
const powerOf = (floor, difficulty) => firstPowers[floor - 1]?.[difficulty - 1] ?? Math.round((easyPower(floor) * (2 + difficulty)) / 3);
const stones = [90, 180, 300];
const firstPass = (floor) => [[diamond, 20 + 5 * Math.floor(floor / 15)],
    [[sparkStone, 20 + floor], [flameStone, 5 + Math.floor(floor / 6)], [gold, 20000 + 1000 * floor]][(floor / 3) % 3]];

function floorRow(floor, difficulty) {
    const army = armyOf(floor, difficulty), guardian = army[4] || army.find(Boolean);
    return {
        id: floorId(floor, difficulty),
        name: `第${floor}关${difficulties[difficulty - 1]}`,
        guts: 5 + 5 * difficulty,
        lose_guts: 30,
        star: difficulty,
        power: powerOf(floor, difficulty),
        icon: guardian,
        army,
        awards: [[blackStone, Math.round(stones[difficulty - 1] * (1 + Math.max(0, floor - 3) / 60)), 10000]],
        ...(difficulty === 3 && floor % 3 === 0 && { first_awards: firstPass(floor) }),
    };
}
const everyFloor = (row) => range(1, floors).flatMap((floor) => range(1, 3).map((difficulty) => row(floor, difficulty)));

// The store's reviewers fight small ones, for little.
const reviewPower = (floor, difficulty) => [[311, 414, 518],
    [622, 829, 1036]][floor - 1]?.[difficulty - 1] ?? Math.round(((1413 + 700 * (floor - 3)) * (2 + difficulty)) / 3);
const reviewRow = (floor, difficulty) => ({
    ...floorRow(floor, difficulty),
    lose_guts: 90,
    icon: 631100401,
    power: reviewPower(floor, difficulty),
    awards: [[gold, 1, 2000], [gold, 1, 1000], [gold, 50, 10000], [diamond, 1, 9996 + 3 * floor + difficulty]],
});

// ---- settings ----

const numbers = (entries, amount) => entries.map(([times, ...row]) => Array(times).fill([amount, 1, ...row])).flat();
const settings = {
    rand_shop_items: numbers([[4, 1000, 800, 0, 0, 5000], [1, 2000, 1600, 0, 0, 3000], [1, 2000, 1600, 0, 0, 5000], [1, 2000, 1600, 0, 0, 3000],
        [1, 2000, 1600, 0, 7, 3000], [3, 5000, 4000, 0, 7, 1500], [1, 5000, 4000, 0, 0, 1500], [4, 10000, 8000, 0, 5, 500]], gold),
    rand_shop_purple_items: numbers([[4, 5000, 4000, 0, 0, 1500]], gold),
    rand_shop_has_discount_item: 1,
    rand_shop_max_refresh_count: 15,
    rand_shop_refresh_cost_diamond: 10,
    rand_shop_refresh_cost_black_stone: 1,
    rand_shop_diamond_refresh_max_count: 50,
    rand_shop_refresh_time_gap: 3600,
    award_shop_items: [[221023086, 1, 3, 100], [112024001, 1, 30, 500], [112014001, 1, 50, 500], [112034001, 1, 70, 500], [112044001, 1, 90, 500],
        [112025002, 1, 120, 1000], [112015002, 1, 150, 1000], [112035002, 1, 180, 1000], [112045002, 1, 250, 1000]],
    award_shop_buy_limit: 1,
    max_life: 3,
    max_reset_count: 1,
    treasure_items: [[221023062, 1, 400, 0, 0, 2000], [221023068, 1, 640, 0, 0, 1000], [gold, 500000, 400, 0, 0, 2000], [221023056, 1, 1600, 0, 0, 500],
        [221023075, 1, 640, 0, 0, 500], [221023056, 1, 1600, 0, 0, 2000]],
    treasure_remain_time: 3600,
    treasure_max_count: 10,
    black_stone_item_id: 221015101,
    rand_buff_buy_cost_diamonds: 2,
    elite_boss_fight_count: 3,
};

// ---- blessings: by what they raise, in three sizes ----

const gaps = { 1: [[100, 160], [160, 240], [240, 300]], 2: [[300, 360], [360, 440], [440, 500]], 3: [[500, 560], [560, 640], [640, 700]] };
const buffRows = range(1, 3).flatMap((tier) => [102, 105, 106, 108, 109, 110, 127, 128].map((property) => ({
    id: tier * 10000 + property, guts: 30 * tier, factor: property === 109 || property === 128 ? 500 : 1500, rand_gap: gaps[tier], rate: [5000, 3000, 2000],
})));

// ---- elite bosses: who, for each victory, for the first ----

const elites = [
    [631100201, [gold, 5000]], [631500101, [gold, 20000]], [631500801, [blackStone, 2000]], [631500501, [221023060, 1]], [631500401, [gold, 30000]],
        [631500701, [blackStone, 2500]],
    [631500301, [221023060, 2]], [631600201, [gold, 40000]], [631500601, [blackStone, 3000]], [631500901, [221023060, 3]], [631500601, [gold, 50000]],
        [631500301, [blackStone, 3500]],
    [631600401, [221023060, 3]], [631600601, [gold, 60000]], [631500301, [blackStone, 4000]], [631500201, [221023060, 4]], [631600301, [gold, 70000]],
        [631500701, [blackStone, 4500]],
    [631600501, [221023060, 4]], [631500901, [gold, 80000]], [631600101, [blackStone, 5000]], [631500501, [221023061, 1]],
];
const eliteRows = elites.map(([card, award], at) => ({
    id: at + 1, pass_level: at ? 10 * at : 1, card_id: card, money_type: 11, army: armyOf(at ? 10 * at : 1, 3, card), award: [award],
        first_award: [[blackStone, 2000 + 1000 * at]],
}));

// ---- rewards for stars ----

const starRow = (stars, worth) => (id) => ({ id, star: stars(id), items: [[blackStone, 100 + 40 * id], worth(id)] });
const ofRun = starRow((id) => (id <= 10 ? 3 * id : 30 + 10 * (id - 10)),
    (id) => [[gold, 5000 + 1000 * id], [sparkStone, 5 + id], [diamond, 5 + Math.floor(id / 3)]][id % 3]);
const ofAll = starRow((id) => 30 * id + 5 * id * (id - 1),
    (id) => [[gold, 20000 + 5000 * id], [221023060, 1 + Math.floor(id / 10)], [diamond, 20 + 2 * id]][id % 3]);

// The box of stars that the tower sells: some of everything that a climber needs.
const starBox = { id: 1, items: [[blackStone, 500], [sparkStone, 6], [gold, 40000]], price: 50, price10: 450, count: 20 };

export function make(folder) {
    const save = (name, rows) => writeTable(folder, name, rows);
    save('pata_common', Object.entries(settings).map(([name, value], at) => ({ id: at + 1, name, value })));
    save('pata_fuben', everyFloor(floorRow));
    save('pata_fuben_ios_sh', everyFloor(reviewRow));
    save('pata_rand_buff', buffRows);
    save('pata_elite_boss', eliteRows);
    save('pata_rank_award', range(1, 20).map((id) => (id === 1 ? { id, title: 302001, add_att: [[102, 100], [103, 100]] } : { id })));
    save('pata_shop', [[1001, 221023060, 2000, 1], [1002, 221023061, 10000,
        2]].map(([id, itemId, price, place]) => ({ id, itemId, amount: 1, count: 99999, level_limit: 1, page_type: 1, price, sort_id: place, star_limit: 0 })));
    save('pata_star_award', range(1, 40).map(ofRun));
    save('pata_total_star_award', range(1, 40).map(ofAll));
    save('pata_star_box', [starBox]);
}
