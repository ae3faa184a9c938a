// The daily dungeons: on which days they open, who stands in them, and what they give.
import { cardRow } from './world/ids.mjs';
import { cards } from './world/people.mjs';
import { range, writeTable } from './world/table.mjs';

const sparkStone = 221033002, softCloth = 221061003, echoStone = 221066002, longStory = 221062001, gold = 221051001;
const everyone = [0, 0, 0, 0, 0], grown = [20, 50, 75, 100, 125];

// Name, damage counts, days, the days of store review, place in the order of those that are closed, boss, pictogram,
// landscape, the limit of purchases, what the boss says.
const dungeons = {
    6001: ['突破石宝藏', 1, [1, 5], [1, 4], 1, cardRow(6002, 1), 'crystal-growth', 'volcano', 40354,
        ['石头会自己长，我只是看着。', '轻点敲，它们怕疼。我不怕。', '上次来的人，锤子还在这儿。']],
    6002: ['宝物经验宝藏', 0, [3, 6], [2, 5, 7], 3, cardRow(5009, 1), 'crown', 'hall', 40355,
        ['擦灰可以，别擦走。', '每件宝物都记得主人，除了我。', '门有五扇，后悔药没有。']],
    6003: ['宝物突破宝藏', 0, [2, 5], [3, 6], 2, cardRow(5005, 1), 'fire-gem', 'snow', 40356,
        ['里面有回声，别和它吵。', '冷吗？宝物就喜欢这样。', '你挑门，我挑你。']],
    6004: ['经验宝藏', 1, [2, 6, 7], [6], 4, cardRow(5013, 1), 'book-cover', 'forest', 40356,
        ['我讲故事，你挨打。', '经验就是疼过以后记得住。', '从前有个人，和你一样自信。']],
    6005: ['金币宝藏', 1, [4, 7], [7], 5, cardRow(5007, 1), 'two-coins', 'abyss', 40356,
        ['听见响声了吗？那是我的早饭。', '拿得动的算你的。', '数钱的时候，别让我看见牙。']],
};
const reviewNames = { 6002: '装备石宝藏', 6003: '魂灵石宝藏' };
const dungeonRow = (review) => ([id, [name, ext_award, open_time, reviewDays, sort, boss_id, icon, mapid, viptq_id, speak]]) => ({
    id: Number(id), name: (review && reviewNames[id]) || name, sort, comm_limit: 2, ext_award,
    condition: ext_award ? everyone : grown,
    difficulty: range(1, 5).map((level) => id * 100 + (ext_award ? 1 : level)),
    open_time: review ? reviewDays : open_time,
    speak, boss_id, icon, mapid, viptq_id,
});

// Six at once, better ones behind each further door.
const crew = (stars, from) => {
    const known = cards.filter((card) => card.stars === stars && !card.standIn);
    return range(0, 5).map((place) => cardRow(known[(from + place) % known.length].key, 0));
};
const doors = (dungeon, item, amounts) => amounts.map((amount, at) => ({
    id: dungeon * 100 + at + 1, army: crew(2 + at, dungeon % 10 + at), awards: [[item, amount, 100]],
}));
const lair = (dungeon, stage, item, amount) => ({ id: dungeon * 100 + stage, army: [0, dungeons[dungeon][5], 0, 0, 0, 0], awards: [[item, amount, 100]] });
const stages = [
    ...range(1, 5).map((stage) => lair(6001, stage, sparkStone, 10)),
    ...doors(6002, softCloth, [4, 8, 14, 21, 28]),
    ...doors(6003, echoStone, [10, 20, 30, 40, 50]),
    lair(6004, 1, longStory, 10),
    lair(6005, 1, gold, 100000),
];

const bands = [[18000, 45000], [45000, 180000], [180000, 360000], [360000, 720000], [720000, 1440000], [1440000, 2880000], [2880000, 5760000],
    [5760000, 15000000]];
const hurts = [
    [6001, sparkStone, [5, 10, 20, 40, 60, 80, 100, 120]],
    [6004, longStory, [5, 10, 20, 30, 40, 50, 60, 70]],
    [6005, gold, [50000, 100000, 200000, 300000, 400000, 500000, 600000, 700000]],
];

export function make(folder) {
    const rows = Object.entries(dungeons);
    writeTable(folder, 'daily_fb_conf', rows.map(dungeonRow(false)));
    writeTable(folder, 'daily_fb_conf_ios_sh', rows.map(dungeonRow(true)));
    writeTable(folder, 'daily_fuben', stages);
    writeTable(folder, 'daily_fb_hurt_award', hurts.flatMap(([dungeon, item, amounts]) => bands.map((hurt_range,
        at) => ({ id: dungeon * 1000 + at + 1, hurt_range, ext_awards: [[item, amounts[at]]] }))));
}
