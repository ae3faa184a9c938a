// The world map: its land, what can be found there, who guards it, and the time machines.
import { cardRow } from './world/ids.mjs';
import { makeLand, regions, size, tile } from './world/land.mjs';
import { range, writeTable } from './world/table.mjs';
import { mkdirSync, writeFileSync } from 'node:fs';

const gold = 221051001, diamonds = 221051002, badges = 221051003, nodes = 221051007, tools = 221051008, souls = 221051010;
const money = { gold: 1, diamonds: 2, badges: 3, nodes: 7, tools: 8 };
const base = 3;

// By model: what is collected there, and how much of it, from level to level.
const finds = {
    1: { src: 'gold', item: gold, sums: [30000, 45000, 65000, 90000, 120000, 155000, 195000, 240000],
        names: ['漏底的钱袋', '撒金麦垄', '老井零钱', '沉船钱柜', '冻金溪', '齿轮金库', '伯爵私账', '龙的零钱罐'] },
    2: { src: 'badges', item: badges, sums: [60, 80, 105, 135, 170, 210, 255, 300],
        names: ['旧靶场', '落选者营地', '退潮擂台', '雪人校场', '锈甲堆', '骑士衣帽间', '凯旋门残件', '没颁的奖台'] },
    4: { src: 'nodes', item: nodes, sums: [4, 5, 6, 7, 8, 9, 10, 12],
        names: ['松动的钟点', '掉队的三点钟', '潮汐时刻', '冻住的一刻', '齿轮缝里的午后', '迟到的良夜', '抄漏的一天', '烧剩的正午'] },
    5: { src: 'tools', item: tools, sums: [3, 4, 4, 5, 6, 6, 7, 8],
        names: ['掉漆工具箱', '树屋仓库', '搁浅货箱', '雪橇修理站', '修会工棚', '管家储物间', '炉火工坊', '造日人的工棚'] },
    6: { src: 'diamonds', item: diamonds, sums: [8, 10, 12, 15, 18, 22, 26, 30],
        names: ['露水闪光处', '琥珀树根', '盐晶滩', '冰棱洞', '雷击石', '良夜花房', '余烬晶簇', '太阳碎屑坑'] },
    7: { src: 'souls', item: souls, sums: [60, 80, 100, 130, 160, 200, 240, 300],
        names: ['萤火草窝', '许愿树洞', '海的晚安', '雪下低语', '没人敲的钟', '缺页的故事', '未点的灯', '落日余光'] },
};
// How likely each of them is, by region.
const shares = { 1: [8, 3, 4, 3, 1, 1], 2: [3, 2, 3, 8, 1, 3], 3: [5, 3, 3, 2, 4, 3], 4: [2, 4, 7, 3, 2, 2], 5: [3, 8, 3, 4, 2, 1], 6: [3, 3, 3, 3, 3, 7],
    7: [5, 3, 3, 2, 7, 2] };

const models = [...Object.entries(finds).map(([id, { src, item }]) => ({ id: Number(id), src, item })), { id: base, src: 'base-1' }];
const wholeTime = (level) => 6000 + 900 * level; // seconds until nothing is left
const powers = [80000, 200000, 330000, 430000, 550000, 720000, 1000000, 1400000];
const points = Object.entries(finds).flatMap(([model, { sums, names }]) => names.map((name, at) => ({
    id: 10000 + 100 * model + at + 1, name, power: powers[at], sum: sums[at], speed: Math.max(1, Math.round((10000 * sums[at]) / wholeTime(at + 1))),
})));

const machines = ['补丁热气球', '条纹热气球', '双层热气球', '邮政飞艇', '打盹的飞艇', '银壳飞艇', '迟到的帆船', '追风帆船', '逆流帆船', '长明龙船',
    '后天见号'].map((name, level) => ({
    id: 101000 + level, name, src: level + 1, speed: 80000 + 20000 * level, prcent: 100 + 25 * level,
    ...(level < 10 && { cost_res: [[money.gold, 40000 * (level + 1) * (level + 2)], ...(level > 2 ? [[money.badges, 150 * (level - 1)]] : [])] }),
}));

const settings = [
    [4, [[money.nodes, 1], [money.diamonds, 10]], '派遣花费，二选一'], [7, 600, '飞行次数恢复秒数'], [8, 10, '飞行次数上限'],
    [9, [[money.tools, 5], [money.diamonds, 50]], '迁移花费，二选一'], [11, 30, '抢占比例'], [13, [100, 90, 80, 70, 60], '同时采集时每支队伍的战力'],
].map(([id, value, desc]) => ({ id, value, desc }));

// One for each region. Places, then the last blow, then everybody.
const bosses = [[3002, 0, '抱着钱罐的苔背熊', [1]], [6012, 1, '收落叶税的柯木', [1, 3]], [6003, 1, '分赃不匀的九敖', [2, 1]],
    [6015, 1, '囤雪涨价的团雪', [3, 1]], [7003, 1, '拾钟不昧的钧', [3, 2]], [6006, 1, '看守花房的石砚', [2, 3, 1]], [7001, 1, '趴在宝藏上的赫曦', [2, 1, 3]]];
const bossRow = ([key, form, name, icon], at) => {
    const worth = 1 + 0.5 * at, some = (amount) => { const step = amount > 5000 ? 1000 : amount > 99 ? 10
        : 1; return step * Math.max(1, Math.round((amount * worth) / step)); };
    const place = (rank) => [[diamonds, some(120 / (rank + 1))], [gold, some(Math.max(10000, 200000 / (rank + 1)))], [badges, some(400 / (rank + 1))]];
    return { id: 101001 + 1001 * at, name, src: cardRow(key, form), icon, rank_awards: range(1, 10).map(place), atk_awards: [[diamonds, some(50)]],
        join_awards: [[gold, some(20000)], [badges, some(40)]] };
};

export function make(folder) {
    const { tiles, owner, camps } = makeLand();
    mkdirSync(`${folder}/conf`, { recursive: true });
    const layers = [{ name: 'tiles', data: tiles }, { name: 'regions', data: owner }];
    writeFileSync(`${folder}/conf/bigworldmap.json`, JSON.stringify({ width: size, height: size, tilewidth: tile.width, tileheight: tile.height, layers }));
    writeTable(folder, 'map_region', regions.map(({ id, name, level, tier, ground, land, life, rocks, plants, sights }) => ({
        id, name, level, tier, ground, land, life, rocks, plants, sights, camps: camps[id],
            finds: Object.keys(finds).map((model, at) => [Number(model), shares[id][at]]),
    })));
    writeTable(folder, 'grid_conf', models);
    writeTable(folder, 'grid_res_conf', points);
    writeTable(folder, 'big_world_plan', machines);
    writeTable(folder, 'big_world_conf', settings);
    writeTable(folder, 'sub_boss', bosses.map(bossRow));
}
