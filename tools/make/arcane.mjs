// The arcane trees: what each of their lights gives, level by level, and the door that opens when they have grown.
import { percent, range, writeTable } from './world/table.mjs';

const gold = 1, top = 30;

const trees = [
    { id: 1, icon: 'fruit-tree', open_player_lev: 21, last_used_ml: 0 },
    { id: 2, icon: 'willow-tree', open_player_lev: 50, last_used_ml: 1500 },
    { id: 3, icon: 'burning-tree', open_player_lev: 70, last_used_ml: 1500 },
];

// ---- what a light gives ----

const attack = 102, defence = 103, life = 105, crit = 106, critHurt = 107, critResistance = 108, pierce = 116, block = 119, blockBreak = 121, moreHurt = 127,
    lessHurt = 128, power = 305;
const heartened = 141, fury = 142, wall = 143; // see server/fight.cpp
const words = { [attack]: '攻击', [defence]: '防御', [life]: '生命', [crit]: '暴击', [critHurt]: '暴击伤害', [critResistance]: '抗暴', [pierce]: '破击',
    [block]: '格挡', [blockBreak]: '破挡', [moreHurt]: '伤害加成', [lessHurt]: '伤害减免' };

// Each level adds a little more than the one before it.
const rising = (from) => (level) => from * level + (level * (level - 1)) / 2;
const strong = (worth = 1) => (level) => Math.round(worth * rising(29)(level));
const healthy = (worth = 1) => (level) => Math.round(6 * worth * rising(29)(level));
const steadily = (step) => (level) => step * level;

// Place, name, pictogram, who gains (nobody named: all), what.
const nodes = {
    1: [
        ['一灯如豆', 'candle-flame', '', { [attack]: strong(), [life]: healthy() }],
        ['常青心', 'heart-wings', '', { [life]: healthy(1.2), [defence]: strong(0.5) }],
        ['荆棘手', 'thorny-vine', '', { [attack]: strong(1.2), [defence]: strong(0.4) }],
        ['逐影', 'crossed-slashes', '', { [moreHurt]: steadily(20) }],
        ['树影庇护', 'oak-leaf', '', { [lessHurt]: steadily(20) }],
        ['归林之歌', 'healing', '', { [heartened]: steadily(30) }],
    ],
    2: [
        ['月下新枝', 'moon', '', { [attack]: strong(1.8), [life]: healthy(1.8) }],
        ['星落如雨', 'falling-star', 'back', { [attack]: strong(2.4) }],
        ['夜视', 'crystal-eye', 'back', { [crit]: steadily(25) }],
        ['穿叶', 'thrown-spear', 'back', { [pierce]: steadily(40) }],
        ['月锋', 'moon-claws', 'back', { [critHurt]: steadily(60) }],
        ['残月更明', 'evil-moon', 'back', { [fury]: steadily(100) }],
    ],
    3: [
        ['余烬不冷', 'fluffy-flame', '', { [defence]: strong(1.2), [life]: healthy(2.4) }],
        ['炉中铁', 'anvil', 'front', { [defence]: strong(1.6) }],
        ['热盾', 'fire-shield', 'front', { [block]: steadily(30) }],
        ['火不惊', 'bolt-shield', 'front', { [critResistance]: steadily(25) }],
        ['破门槌', 'cracked-shield', 'front', { [blockBreak]: steadily(30) }],
        ['最后一块砖', 'defensive-wall', 'front', { [wall]: steadily(100) }],
    ],
};
const who = { '': '全队', back: '后排伙伴', front: '前排伙伴' }, longWho = { ...who, '': '全体上阵伙伴' };
const special = {
    [heartened]: ['怒气治疗时，被治疗的伙伴提高攻击和防御', (value) => `被怒气治疗的伙伴攻防提高${value}`],
    [fury]: ['后排伙伴受伤越重，攻击越高', (value) => `后排伙伴越受伤越强，攻击最多提高${value}`],
    [wall]: ['前排伙伴受伤越重，防御越高', (value) => `前排伙伴越受伤越硬，防御最多提高${value}`],
};
const isRate = (property) => ![attack, defence, life].includes(property);
const describe = (stands, gifts) => {
    const [first] = gifts;
    return special[first]?.[0] ?? `${longWho[stands]}提高${gifts.map((property) => words[property]).join('和')}`;
};
const tell = (stands, gifts, level) => {
    if (!level) return ' ';
    const worth = ([property, at]) => (isRate(Number(property)) ? percent(at(level)) : at(level));
    const [first] = gifts;
    return special[first[0]]?.[1](worth(first)) ?? `当前${who[stands]}提高${gifts.map((gift) => `${words[gift[0]]}${worth(gift)}`).reverse().join('、')}`;
};

// ---- where it hangs, and what it takes ----

const places = ['0101', '0201', '0202', '0301', '0302', '0401'];
const nodeId = (tree, at) => Number(`${tree}${places[at]}`);
const parents = (tree) => [[], [[0, tree === 1 ? 10 : 15]], [[0, 15]], [[1, 15]], [[2, 15]],
    [[3, 15], [4, 15]]].map((list) => list.map(([at, level]) => [nodeId(tree, at), level]));

const firstGold = [1, 6155, 9231, 12308, 15384, 20000, 24615, 29231, 33846, 38462];
const points = (level) => range(0, level).reduce((sum, at) => sum + 2 + Math.floor(at / 5), 0);
const goldFor = (level) => firstGold[level] ?? Math.round((points(level) * 20000) / 13);

const nodeRows = trees.flatMap(({ id: tree, open_player_lev: player_lev }) => nodes[tree].map(([name, icon, stands, gifts], at) => ({
    id: nodeId(tree, at), tree_id: tree, name, icon, max_lev: top, player_lev,
    desc: describe(stands, Object.keys(gifts).map(Number)),
    ...(stands && { stands }),
    ...(parents(tree)[at].length && { parent_levs: parents(tree)[at] }),
})));
// Rates have no power of their own, so it is told here.
const powerOf = (gifts, level) => (Object.keys(gifts).some((property) => isRate(Number(property))) ? { [`att_${power}`]: Math.round(1.4 * rising(29)(level)) }
    : {});
const levelRows = trees.flatMap(({ id: tree }) => nodes[tree].flatMap(([, , stands, gifts], at) => range(0, top).map((lev) => ({
    id: nodeId(tree, at) * 100 + lev, lev,
    ...(lev < top && { cost_jb: goldFor(lev), cost_ml: points(lev), x_text: tell(stands, Object.entries(gifts), lev + 1) }),
    d_text: tell(stands, Object.entries(gifts), lev),
    ...Object.fromEntries(Object.entries(gifts).map(([property, at_]) => [`att_${property}`, at_(lev)])),
    ...powerOf(gifts, lev),
}))));

// ---- the door ----

const steps = 27;
const doorRow = (step) => ({
    id: 100 + 20 * step, lev: 20 * step, con_levs: 20 * step,
    att_102: 269 * step, att_103: 134 * step, att_105: 1617 * step,
    cost_money: [[gold, 10000 * (step + 1)]],
    next_id: step < steps ? 120 + 20 * step : 0,
});

export function make(folder) {
    writeTable(folder, 'arcane_tree_conf', trees.map((tree) => ({ ...tree, up_conf: places.map((_, at) => nodeId(tree.id, at)) })));
    writeTable(folder, 'arcane_up', nodeRows);
    writeTable(folder, 'arcane_up_attr', levelRows);
    writeTable(folder, 'arcane_growth', range(0, steps).map(doorRow));
}
