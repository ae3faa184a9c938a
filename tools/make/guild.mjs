// The guilds: what a level brings, prayers, goods, red bags, research, tasks, the dungeon below the house, and who has
// founded one in the town before the player came.
import { chance } from './town/solids.mjs';
import { crafts } from './world/crafts.mjs';
import { houses } from './world/guilds.mjs';
import { cardRow } from './world/ids.mjs';
import { cards } from './world/people.mjs';
import { range, writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, contribution = 221051004, merit = 221051017;
const spark = 221033002, echo = 221066002, longStory = 221062001, goodStory = 221063001, softCloth = 221061003, oil = 221064002;
const silverBox = 221023055, gemBag = 221023060, brightGemBag = 221023061, wax = 221062003, legend = 221064001;

// ---- levels and prayers ----

const experience = [1120, 2464, 5376, 11648, 25088, 53760, 114688, 243712, 516096];
const levelRow = (level) => ({
    id: level,
    ...(experience[level - 1] && { exp: experience[level - 1], src: `icon_vip${level}` }),
    limit_count: 18 + 2 * level,
    qf_jindu: 54 + 6 * level,
    qf_awards: [[gold, 7000 + 1000 * level], [contribution, 700 + 100 * level], [oil, 5],
        [goodStory, 3]].map(([item, amount], at) => [item, amount, (at + 1) * (11 + level)]),
    fb_daylimit: 20 + 2 * level,
});
const prayers = [[50, 20, 3750], [100, 30, 7500], [200, 50, 15000]].map(([cost, add_exp, add_gongxian],
    at) => ({ id: at + 1, cost, type: 2, add_jingdu: 1, add_exp, add_gongxian }));

// ---- the dungeon: a stair that leads down from the cellar ----

const landscapes = ['hall', 'grotto', 'treasury', 'forge', 'abyss', 'volcano'];
const depths = ['地窖门后', '酒桶迷宫', '会说话的墙', '旧账房', '漏水的藏书室', '没熄的炉子', '倒挂的食堂', '回声练兵场', '借不到光的走廊', '地下的月台',
    '第七把锁', '睡着的大家伙', '更深的地方'];
const lines = ['谁把地窖的灯点了？刺眼。', '楼上在开宴会吧？我闻到了。', '排队，一次只打一个。', '你们教团每天都来，不累吗？', '轻一点，墙会记仇。',
    '上次的会友把帽子落这儿了。', '我数到三……我数数很慢。', '再往下？先过我这张桌子。',
    '门是推的，不是拉的。你们撞了三天。', '今天第几个了？我都记在墙上。', '别叫我首领，叫我管理员。', '你的灯借我看一眼名单……没有你。',
        '打坏的椅子要赔，打坏我不用。', '我不守宝箱，我只是坐在旁边。', '昨天那位下手真重，替我谢谢他。', '安静，下面那位在睡觉。'];
const says = (chapter, stage) => range(0, 2).map((turn) => lines[(3 * chapter + stage + 5 * turn) % lines.length]);
const chapterId = (chapter) => 5000 + chapter;
const stageId = (chapter, stage) => chapterId(chapter) * 100 + stage;
const stronger = range(0, 14).map((day) => [202, 203, 205].map((property) => [property, 500 * day]));

const chapterRow = (chapter) => ({
    id: chapterId(chapter), title: `第${chapter}章`, name: depths[chapter - 1],
    mapid: landscapes[Math.floor((chapter - 1) / 2) % landscapes.length], mapid2: `room/cellar-${chapter}`,
    levels: range(1, 4).map((stage) => stageId(chapter, stage)),
    award: [[221023103, 1], [221023104, 1], [gold, 36000 + 12000 * chapter]],
    strong_buff: stronger,
    damping_factor: 300, ratio: 100, min_gx: 1400 + 100 * chapter, max_gx: 4200 + 300 * chapter, money_gx: 737 + 53 * chapter,
});

const nameOf = (model) => cards.flatMap(({ key, names }) => names.map((name, step) => [cardRow(key, step), name])).find(([row]) => row === model)?.[1];
const firstBosses = [631100101, 631100201, 631100301, 631100201];
function stageRow(chapter, stage) {
    const random = chance(stageId(chapter, stage)), stars = Math.min(6, 1 + Math.floor(chapter / 2));
    const crew = cards.filter((card) => card.stars === stars && !card.standIn), leader = crew[Math.floor(random(0, crew.length))];
    const model = chapter === 1 ? firstBosses[stage - 1] : cardRow(leader.key, 0);
    const place = chapter === 1 || crafts[leader.craft].place.startsWith('前排') ? 1 : 4;
    const loot = [longStory, spark, gold, softCloth][stage - 1], more = Math.floor((chapter - 1) / 3);
    const sizes = { [longStory]: [7, 4, 2], [spark]: [20, 12, 6], [gold]: [58800, 33600, 16800], [softCloth]: [14, 8, 4] }[loot];
    return {
        id: stageId(chapter, stage), model, name: nameOf(model), speak: says(chapter, stage),
        army: range(0, 5).map((cell) => (cell === place ? model : 0)),
        awards: [[diamond, 50, 2], ...sizes.map((amount, at) => [loot, loot === gold ? amount + 6000 * more : amount + more, [4, 6, 28][at]])],
    };
}
const reviewLoot = [[spark, 20, 14, 8, 4], [softCloth, 10, 7, 4, 2], [gold, 22500, 15750, 9000, 4500], [longStory, 5, 4, 2, 1]];
const reviewRow = ({ id, army }) => {
    const [item, ...amounts] = reviewLoot[(id % 100) - 1];
    return { id, model: 631100401, army, awards: amounts.map((amount, at) => [item, amount, [2, 4, 6, 28][at]]) };
};
const hurts = [2000, 1500, 1400, 1300, 1200, 1100];
const rankRow = (chapter) => (place) => ({
    id: stageId(chapter, place), chapter,
    itemList: [[contribution, hurts[place - 1]]],
    time_items: [[gold, 21000 - 1000 * place], [contribution, 1600 - 100 * place]],
});

// ---- goods, red bags and research ----

const goods = [[silverBox, 20000, 3], [brightGemBag, 5000, 3], [wax, 2500, 10], [legend, 5000, 10]];
const redBags = [[50, 15000, 5, 20, 3750], [100, 50, 5, 30, 7500], [200, 7500, 5, 50, 5000]];
const prizes = [
    [diamond, 100], [gold, 10000], [spark, 20], [echo, 20], [gemBag, 1], [longStory, 5], [softCloth, 10], [gold, 20000], [spark, 50], [echo, 50], [gemBag, 1],
    [contribution, 2000], [echo, 20], [goodStory, 1], [longStory, 5], [softCloth, 10], [gold, 40000], [spark, 80], [echo, 80], [gemBag, 1],
        [contribution, 4000],
].map(([item, amount], at) => [at + 1, item, amount, at ? 0 : 1, 0, 0, at ? 500 : 10000]);
const research = [['tech_items', prizes], ['max_open_count', 9], ['max_free_refresh_count', 4], ['max_record_count', 10],
    ['each_cost_diamond', range(2, 9).map((cup) => 15 * cup)], ['free_selected_count', 1]];

// ---- tasks ----

const chains = [ // what is said, its kind, the level from which it is there, its picture, where it leads; then how often, for how much merit
    ['完成战役副本%次', 301, 30, 310001, ['COPY'], [30, 8], [60, 10], [90, 12]],
    ['完成恶魔挑战%次', 305, 30, 310002, ['COPY'], [10, 8], [20, 10], [30, 12]],
    ['完成竞技场挑战%次', 302, 30, 221051003, ['FUNBENVIEW', 1], [15, 5], [25, 10], [50, 20]],
    ['今日教团贡献达到%', 308, 30, 310006, ['GUILD_VIEW'], [3000, 5], [18000, 10], [40000, 25]],
    ['完成宝物抢夺%次', 303, 30, 310006, ['FUNBENVIEW', 8], [15, 5], [25, 10], [50, 20]],
    ['完成教团副本挑战%次', 306, 30, 310006, ['GUILD_VIEW'], [3, 5], [5, 10]],
    ['挑战世界boss%次', 304, 33, 310002, ['FUNBENVIEW', 11], [10, 5], [20, 10], [30, 15]],
];
const taskRows = [];
for (const [words, condition_type, open_task_level, src, viewid, ...steps] of chains)
    steps.forEach(([finish_value, achieve_awards], step) => {
        const id = 100001 + taskRows.length;
        taskRows.push({
            id, task_name: words.replace('%', finish_value), condition_type, finish_value, pre_task_id: step ? id - 1 : 0,
            open_task_level, achieve_awards, color: (steps.length === 2 ? 4 : 3) + step, src, viewid,
        });
    });
const taskSettings = [
    ['open_guild_task_level', '教团任务开放的教团等级', 1], ['open_guild_task_playerlevel', '教团任务开放的玩家等级', 20],
    ['standard_achieve_value', '标准功绩', 146], ['stardard_achieve_persent', '功绩占标准功绩的百分比', [50, 135]],
];
const dayBand = (lvl, at) => ({ id: at + 1, lvl, achieve_value: [50, 100, 150, 200], awards: [7, 9, 11, 13].map((amount) => [merit, amount]),
    achieve_limit: 215 });
const weekEnds = [2800, 3000, 3300, 3600, 3900, 4200, 4500, 5000, 5500, 6000, 7000, 99999];

// ---- who lives in which guild: the strong are rather among the strong, and some go their own ways ----

const townsfolk = 400;
function townGuilds() {
    const random = chance(35), joined = range(1, townsfolk).filter(() => random() > 0.16);
    const drawn = joined.map((place) => ({ place, rank: place + random(-45, 45) })).sort((one, other) => one.rank - other.rank);
    const size = Math.floor(drawn.length / houses.length);
    return houses.map(([name, notice], at) => ({
        id: at + 1, name, icon: 1 + (at % 3), notice,
        level: Math.max(1, 9 - Math.floor(at / 2.2)),
        stage: stageId(Math.max(1, 11 - Math.floor(at / 1.8)), 1 + ((3 * at) % 4)),
        // Only the best look closely at who knocks.
        power: at < 6 ? [1500000, 1200000, 900000, 600000, 400000, 200000][at] : 0,
        open: at >= 3 && (at % 5 !== 3 || at > 15) ? 1 : 0,
        members: drawn.slice(at * size, (at + 1) * size).map(({ place }) => place).sort((one, other) => one - other),
    }));
}

const logs = [ // how the log tells it
    '%s点亮了教团的第一盏灯', '%s加入了教团', '%s离开了教团', '%s点了一盏%s：灯火+%s，教团经验+%s，贡献+%s', '教团升到了%s级', '%s在地窖里造成了%s点伤害',
        '“%s”已经打扫干净了',
];

export function make(folder) {
    const save = (name, rows) => writeTable(folder, name, rows), levels = range(1, 10), chapters = range(1, depths.length);
    const stages = chapters.flatMap((chapter) => range(1, 4).map((stage) => stageRow(chapter, stage)));
    const settings = (rows) => rows.map(([name, value], at) => ({ id: at + 1, name, value }));
    save('gonghui', levels.map(levelRow));
    save('gonghui_qifu', prayers);
    save('guild_chapter', chapters.map(chapterRow));
    save('guild_fuben', stages);
    save('guild_fuben_ios_sh', stages.map(reviewRow));
    save('guild_chapter_hurt_rank', chapters.flatMap((chapter) => range(1, 6).map(rankRow(chapter))));
    save('guild_fuben_rank_award', levels.map((id) => ({ id, rank_begin: id - 1, rank_end: id })));
    save('guild_shop', goods.map(([item_id, money_gx], at) => ({ id: at + 1, item_id, amount: 1, money_gx, weight: 2000, bd: 0, fbd: 0 })));
    save('guild_exchange_shop', goods.map(([itemId, price, count], at) => ({ id: at + 1, itemId, amount: 1, price, count, guild_level: 1, sort_id: at + 1 })));
    save('guild_red_bag', levels.map((level) => ({ id: level, level, sendLimitCount: 60 + 6 * level, red_bag_list: redBags })));
    save('guild_tech', settings(research));
    save('guild_task_list', taskRows);
    save('guild_task_var', taskSettings.map(([name, desc, value], at) => ({ id: at + 1, name, desc, value })));
    save('guild_dayachieve_awards', [[1, 40], [41, 50], [51, 60], [61, 999]].map(dayBand));
    save('guild_weekachieve_awards', weekEnds.map((end,
        at) => ({ id: at + 1, guild_achieve: [at ? weekEnds[at - 1] + 1 : 0, end], zs_awards: 500 + 100 * at })));
    save('guild_achieve_shop', [[silverBox, 1, 20], [brightGemBag, 1, 5],
        [gold, 500000, 20]].map(([mid, amount, cost_count], at) => ({ id: at + 1, mid, amount, cost_count, guild_lvl: 2, limit_count: 99, money_type: 19 })));
    save('guild_dongtai_template', logs.map((text, at) => ({ id: 10001 + at, text })));
    save('town_guild', townGuilds());
}
