// Gems for the sockets of gear, and runes for cards. Item rows are asked for by items.mjs.
import { properties } from './world/crafts.mjs';
import { events, foundAt, guild, shop, tower } from './world/places.mjs';
import { range, writeTable } from './world/table.mjs';

// ---- gems: three kinds, seven levels; a gem is worth four of the level below ----

const gems = [
    {
        property: 102,
        prefix: 4000,
        drawing: 'ember',
        measure: 120,
        names: ['余烬砂', '火屑石', '赤萤石', '炉心石', '晚霞石', '落日石', '正午石'],
    },
    {
        property: 103,
        prefix: 4100,
        drawing: 'moss',
        measure: 60,
        names: ['苔藓粒', '青苔石', '迟叶石', '翠瓦石', '城砖石', '山骨石', '不动石'],
    },
    {
        property: 105,
        prefix: 4200,
        drawing: 'salt',
        measure: 720,
        names: ['盐花粒', '露水石', '潮汐石', '盐月石', '鲸歌石', '深海石', '不竭石'],
    },
];
const levels = range(1, 7);
const gemId = (kind, level) => 910100001 + (level + 1) * 1000 + kind;
const gemWorth = (level) => 10 * 4 ** (level - 1);

const gemRows = levels.flatMap((level) =>
    gems.map(({ property, measure }, kind) => ({
        id: gemId(kind, level),
        [`att_${property}`]: measure * 2 ** (level - 1),
        ...(level > 1 && { exp: gemWorth(level) - gemWorth(level - 1) }),
    })),
);

const gemItems = gems.flatMap(({ property, prefix, drawing, measure, names }, kind) =>
    levels.map((level) => {
        const id = gemId(kind, level);
        return {
            id,
            type: 9,
            name: names[level - 1],
            describe: `${properties[property]} +${measure * 2 ** (level - 1)}`,
            color: level + 1,
            sort: (8 - level) * 10 + kind,
            overlap: 1, // each has its own experience
            src: id,
            icon: `gem/${drawing}-${level}`,
            lvl: level,
            lv: level,
            exp: gemWorth(level),
            price: gemWorth(level),
            gem_pre: prefix,
            next_level_id: level < 7 ? gemId(kind, level + 1) : -1,
            ...foundAt(...(level > 1 ? [tower, guild.dungeon] : [])),
        };
    }),
);

// All four parts have the same six sockets.
const sockets = [
    ['生命', 4200],
    ['防御', 4100],
    ['攻击', 4000],
    ['攻击', 4000],
    ['防御', 4100],
    ['生命', 4200],
];
const socketRows = range(1, 4).flatMap((part) =>
    sockets.map(([des, prefix], at) => ({ id: part * 100 + at + 1, des, gem_pre: prefix, color: 3, str_level: 0 })),
);

// Six gems in each of four parts: the bonus doubles its steps.
const gemMasterRows = range(0, 7).map((lev) => {
    const attack = 1440 * (2 ** lev - 1);
    return {
        id: 410000 + lev,
        lev,
        levels: [lev, lev, lev, lev],
        parts: [1, 2, 3, 4],
        money_jb: 0,
        att_102: attack,
        att_103: attack / 2,
        att_105: attack * 6,
    };
});

// ---- runes: seven kinds in five grades, and dust to feed them ----

const runes = [
    { name: '锋', property: 102, measure: 40, icon: 'rune-sword' },
    { name: '息', property: 105, measure: 1280, icon: 'heart-beats' },
    { name: '壁', property: 103, measure: 20, icon: 'rune-stone' },
    { name: '裂', property: 106, measure: 6, icon: 'edge-crack' },
    { name: '影', property: 109, measure: 5, icon: 'two-shadows' },
    { name: '准', property: 110, measure: 6, icon: 'archery-target' },
    { name: '燎', property: 202, measure: 0.2, icon: 'flame' },
];
const grades = ['微光', '烛火', '灯火', '炉火', '天火'];
const topRune = (grade) => 10 + 10 * grade;
const runeId = (grade, kind) => 400200001 + grade * 1000 + kind;
const runePrefix = (grade, kind) => 1000 + grade * 100 + kind + 1;

// Suits pair the first two kinds of the three upper grades, and the next four of the highest.
const runeSuits = [
    { name: '灯与灯罩', grade: 3, kinds: [0, 1], gifts: { 2: [[205, 5]] } },
    { name: '炉与风箱', grade: 4, kinds: [0, 1], gifts: { 2: [[202, 5]] } },
    { name: '昼与暮', grade: 5, kinds: [0, 1], gifts: { 2: [[202, 6]] } },
    {
        name: '四扇窗',
        grade: 5,
        kinds: [2, 3, 4, 5],
        gifts: {
            2: [[202, 6]],
            4: [
                [202, 6],
                [205, 10],
            ],
        },
    },
];
const runeSuitOf = (grade, kind) =>
    runeSuits.findIndex((suit) => suit.grade === grade && suit.kinds.includes(kind)) + 1;
const runeSuitRows = runeSuits.map(({ name, grade, kinds, gifts }, at) => {
    const counts = range(2, 6).map((count) => gifts[count] ?? []);
    return {
        id: at + 1,
        name,
        items: kinds.map((kind) => runeId(grade, kind)),
        items_name: counts.map((gift) => gift.map(([id, value]) => `${properties[id]}+${value}%`).join('  ')),
        prop_affect: counts.map((gift) => gift.flat()),
    };
});

const runeNeed = (grade, level) => (level ? grade * (40 + 20 * level) : 0);
const runeExperience = (grade, level) =>
    50 * grade + range(1, level).reduce((sum, step) => sum + runeNeed(grade, step), 0);
const runeValue = ({ property, measure }, grade, level) =>
    property > 200 ? Math.floor(measure * grade * level) : Math.round(measure * grade * level);

const runeLevelRows = range(1, 5).flatMap((grade) =>
    runes.flatMap((rune, kind) =>
        range(0, topRune(grade)).map((level) => ({
            id: runePrefix(grade, kind) * 1000 + level,
            all_exp: runeExperience(grade, level),
            need_exp: runeNeed(grade, level),
            power: 30 * grade * level,
            [`att_${rune.property}`]: runeValue(rune, grade, level),
        })),
    ),
);

const runeItem = (grade, kind) => {
    const rune = runes[kind];
    const first = Math.max(1, Math.round(rune.measure * grade * 3));
    return {
        id: runeId(grade, kind),
        type: 11,
        name: `${grades[grade - 1]}·${rune.name}`,
        describe: `${properties[rune.property]} +${first}${rune.property > 200 ? '%' : ''}。写在灯影里的一个字，念出声就不灵了。`,
        color: grade + 2,
        sort: (6 - grade) * 10 + kind,
        overlap: 1,
        src: runeId(grade, kind),
        icon: rune.icon,
        power: 100 * grade,
        max_lvl: topRune(grade),
        att_pre: runePrefix(grade, kind),
        att_type: kind + 1,
        suit_id: runeSuitOf(grade, kind),
        [`att_${rune.property}`]: first,
        ...foundAt(...(grade === 3 || grade === 4 ? [shop.arena, events] : [events])),
    };
};
const dust = runeId(1, 7);
const runeItems = [
    ...range(1, 5).flatMap((grade) => runes.map((_, kind) => runeItem(grade, kind))),
    {
        id: dust,
        type: 11,
        name: '碎字',
        describe: '被橡皮擦下来的符文屑。其他符文很爱吃。',
        color: 3,
        sort: 99,
        overlap: 1,
        src: dust,
        icon: 'powder-bag',
        power: 0,
        max_lvl: 0,
        att_pre: runePrefix(1, 7),
        att_type: 8,
        suit_id: 0,
        ...foundAt(events),
    },
];
const dustRow = { id: runePrefix(1, 7) * 1000, all_exp: 500, need_exp: 0, power: 0 };

export const itemRows = () => [...gemItems, ...runeItems];

export function make(folder) {
    writeTable(folder, 'gem_att', gemRows);
    writeTable(folder, 'gem_slot', socketRows);
    writeTable(folder, 'gem_master', gemMasterRows);
    writeTable(folder, 'fuwen_up', [...runeLevelRows, dustRow]);
    writeTable(folder, 'fuwen_suit', runeSuitRows);
}
