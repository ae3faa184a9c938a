// The campaign: sixty chapters, normal and hard, each with its stages, boxes and rewards. What the tip of an item says of
// a stage is what the stage drops.
import { itemRows } from './items.mjs';
import { sights } from './road/scenery.mjs';
import { common as rages, plain as arts } from './world/arts.mjs';
import { cards } from './world/people.mjs';
import { cardItem, cardRow, gear, gearShard } from './world/ids.mjs';
import { chapters } from './world/places.mjs';
import { folk, road } from './world/road.mjs';
import { between, range, writeTable } from './world/table.mjs';
import { stagesOn, trailOf } from './world/trail.mjs';
import { experience } from './role.mjs';

const gold = 221051001, diamond = 221051002, arcanePoint = 221051013;
const bread = 221011001, soup = 221011002, seal = 221011008, token = 221015001, spark = 221033002, embers = 221033003, tinder = 221033001;
// What is used up by then: at first for cards that evolve, later for treasures.
const polishes = [tinder, 221061003, 221061003, 221062003, 221062003, 221063003];

const normal = 2, hard = 3;
const stretchOf = (chapter) => Math.floor((chapter - 1) / 10);
const stageId = (digit, chapter, number) => (digit * 1000 + chapter) * 100 + number;
const countOf = (chapter) => road[chapter - 1].stages.length;

// Repeatable chance.
const chance = (seed) => () => {
    seed = (Math.imul(seed ^ (seed >>> 15), 0x2c1b3c6d) + 0x9e3779b9) | 0;
    return ((seed ^ (seed >>> 13)) >>> 0) / 4294967296;
};

// What a win teaches: more from level 30 on, because the level tasks don't wait, and when a level would ask for too many.
const mostWins = 700;
const lessonAt = (level) => Math.max(between([[1, 200], [30, 200], [36, 320], [200, 320]], level), experience(level) / mostWins);

// ---- how strong the opponents are: the level of a player who is just able to beat them ----

// Each chapter is a step: its people are weaker than its boss, and about as strong as the boss before them.
const levelAtEnd = [[1, 2], [2, 2], [3, 6], [5, 11], [10, 17], [13, 21], [16, 27], [20, 37], [30, 54], [40, 67], [60, 100]];
const matchLevel = (digit, chapter, number) => {
    const boss = between(levelAtEnd, chapter), level = digit === normal ? boss : 8 + boss * 1.22;
    return number === countOf(chapter) ? level : level * 0.86;
};

// ---- who is there ----

const isInFront = ({ craft }) => ['guard', 'fighter', 'assassin'].includes(craft);
const byKey = new Map(cards.map((card) => [card.key, card]));
const formAt = (card, form) => cardRow(card.key, Math.min(form, card.names.length - 1));

// How many meet the player: few on the first evening.
const crowd = (digit, chapter, number) => digit === hard ? 6 : chapter === 1 ? [1, 2, 2, 3, 3][number - 1] : chapter < 4 ? 3 + (number > 3)
    : Math.min(6, 4 + stretchOf(chapter) + (number > 4));

// The further the road, the further people have come.
const formOf = (digit, chapter) => Math.max(0, stretchOf(chapter) - 3) + (digit === hard);

// Whose face is on the map: another for each stage, and the boss at the end.
function leaderOf(digit, chapter, number) {
    const { boss, form, stages } = road[chapter - 1], around = folk[stretchOf(chapter)];
    const isLast = number === stages.length, card = byKey.get(isLast ? boss : around[(2 * chapter + number) % around.length]);
    return { card, row: formAt(card, isLast ? form + (digit === hard) : formOf(digit, chapter)) };
}

// By cell: three in front, three behind.
function armyOf(digit, chapter, number) {
    const random = chance(stageId(digit, chapter, number)), army = [0, 0, 0, 0, 0, 0], around = folk[stretchOf(chapter)];
    const place = ({ card, row }) => {
        const cells = isInFront(card) ? [2, 1, 3, 5, 4, 6] : [5, 4, 6, 2, 1, 3];
        army[cells.find((cell) => !army[cell - 1]) - 1] = row;
    };
    const leader = leaderOf(digit, chapter, number), trades = [leader.card.craft];
    place(leader);
    while (army.filter(Boolean).length < crowd(digit, chapter, number)) {
        const card = byKey.get(around[Math.floor(random() * around.length)]);
        if (trades.filter((trade) => trade === card.craft).length > 1) continue; // three of a trade are too much for anybody
        trades.push(card.craft);
        place({ card, row: formAt(card, formOf(digit, chapter)) });
    }
    return army;
}

// Some fight better than their numbers say: how many they strike or heal with both their skills, and whether it lasts.
const reach = { one: 1, back: 1, friend: 1, row: 2.5, all: 4, friends: 4 };
function skillOf(row) {
    const { art, rage } = byKey.get(Math.floor(row / 100) % 10000), { on, power, also } = rages[rage] ?? rage;
    return reach[arts[art].on] + reach[on] * (power / 100 + (also ? 0.3 : 0));
}
// A good company is as hard to beat as others are that have seen more.
function fairLevel(level, army) {
    const company = army.filter(Boolean).map(skillOf), usual = 5;
    const skill = company.reduce((sum, one) => sum + one, 0) / company.length;
    return Math.round(level * (1 - 0.04 * (skill - usual)));
}

// ---- what they leave behind: item, amount, chance in percent ----

const dropped = new Map(); // by stage, what the tips of items promise
for (const { id, color, formView = [] } of itemRows())
    for (const [view, digit, chapter, number] of formView)
        if (view === 'COPY_CHAPTER') {
            const stage = stageId(digit, chapter, number);
            dropped.set(stage, [...(dropped.get(stage) ?? []), [id, 1, digit === hard ? 70 - 5 * color : 60]]);
        }

// Stories make cards older. Those of the first evenings lie on the road, sleepwalkers tell the others. Who comes again
// rarely hears another.
function story(digit, chapter) {
    const stories = between([[1, 2], [4, 6], [15, 6], [20, 2], [60, 2]], digit === normal ? chapter : 60);
    return [221062001, Math.round(stories), 5];
}

function awardsOf(digit, chapter, number, boss) {
    const at = stretchOf(chapter), more = digit === hard ? 2 : 1, last = number === countOf(chapter), stars = Math.min(5, at + 2);
    const part = 1 + ((chapter + number) % 4), suit = stars === 5 ? 1 + (chapter % 3) : 1;
    return [
        ...(dropped.get(stageId(digit, chapter, number)) ?? []),
        story(digit, chapter),
        ...(digit === hard ? [[arcanePoint, 2 + at, 100]] : []),
        ...(number % 2 ? [[polishes[at], 2 * more, 50]] : [digit === hard ? [embers, 1, 30] : [spark, 5 * (1 + at), 50]]),
        ...(number === 1 ? [[bread, 1, 12]] : number % 3 === 2 ? [[seal, 1, 12]] : [[tinder, more, 40]]),
        ...(last || number % 5 === 0 ? [stars < 4 || digit === normal && stars < 5 ? [gear(part, Math.min(stars, 3)), 1, 35]
            : [gearShard(part, stars, suit), 2, 40]] : []),
        ...(number === 2 && at < 2 ? [[gear(part, 1 + at), 1, 30]] : []),
        ...(last && boss.stars <= 3 ? [[cardItem(boss.key), 1, 30]] : []),
    ];
}

// ---- rows ----

const plain = 1, elite = 2, chief = 3; // see StageRow

function stageRow(digit, chapter, number, position) {
    const { stages } = road[chapter - 1], last = number === stages.length, type = last ? chief : number % 3 === 0 && number > 3 ? elite : plain;
    const { card, row } = leaderOf(digit, chapter, number), army = armyOf(digit, chapter, number);
    return {
        id: stageId(digit, chapter, number),
        name: stages[number - 1],
        box_type: type,
        exp: { [plain]: 20, [elite]: 24, [chief]: 30 }[type] * (digit - 1),
        money_jb: { [plain]: 60, [elite]: 75, [chief]: 100 }[type] * (digit - 1),
        ...(last && { money_zs: digit === hard ? 3 : 2 }),
        got_coef: [100, 100],
        max_count: { [plain]: 10, [elite]: 5, [chief]: 3 }[type],
        model: row,
        position,
        awards: awardsOf(digit, chapter, number, card),
        ...(last && { boss_id: [row] }),
        match_level: fairLevel(matchLevel(digit, chapter, number), army),
        army,
    };
}

const boxes = (digit, chapter) => {
    const at = stretchOf(chapter), more = digit - 1;
    return [
        [[diamond, 20 * more], [gold, 5000 * (at + 1) ** 2 * more], story(digit, chapter).slice(0, 2)],
        [[diamond, 30 * more], [spark, 10 * (at + 1) * more], [soup, 1]],
        [[diamond, 50 * more], [token, 1], [polishes[at], 10 * more]],
    ];
};
const titles = { 4: 305001, 20: 305004, 30: 305005, 40: 305006, 50: 305007, 60: 305008 };
// Who waits in the last box of the first chapters.
const guests = { 2: 4001, 3: 5013, 5: 4004 };
const landscapes = ['plains', 'forest', 'desert', 'sea', 'hall', 'volcano'];
const landscapeOf = (chapter) => (chapter === 19 || chapter === 20 ? 'snow' : landscapes[stretchOf(chapter)]);

function chapterRow(digit, chapter) {
    const count = countOf(chapter), award = boxes(digit, chapter);
    if (digit === normal && guests[chapter]) award[2][1] = [cardItem(guests[chapter]), 1];
    if (digit === normal && chapter === 1) award[0] = [];
    return {
        id: digit * 1000 + chapter,
        name: chapters[chapter - 1],
        line: road[chapter - 1].line,
        icon: `road/${digit === normal ? 'dusk' : 'night'}-${sights[chapter - 1][0]}.png`,
        mapid: landscapeOf(chapter),
        mapid2: `road/${chapter}`,
        title: digit === normal ? (titles[chapter] ?? 0) : 0,
        award,
        cstars: count === 5 ? [digit === normal && chapter === 1 ? 0 : 3, 9, 15] : [10, 20, 30],
        levels: range(1, count).map((number) => stageId(digit, chapter, number)),
    };
}

const both = (row) => [normal, hard].flatMap((digit) => range(1, 60).flatMap((chapter) => row(digit, chapter)));
const stageRows = both((digit, chapter) => stagesOn(trailOf(chapter)).map((place, at) => stageRow(digit, chapter, at + 1, place)));

// ---- by hand: the first evening ----

const byHand = {
    // The first three are fought at a touch, and nobody gets hurt.
    200101: { enter: 1, army: [0, cardRow(1001, 0), 0, 0, 0, 0], match_level: 0 },
    200102: { enter: 1, army: [cardRow(1001, 0), 0, cardRow(1003, 0), 0, 0, 0], match_level: 0 },
    200103: { enter: 1, army: [cardRow(1004, 0), 0, cardRow(1004, 0), 0, 0, 0], match_level: 0 },
    200104: { army: [cardRow(2003, 0), 0, cardRow(1001, 0), 0, cardRow(2001, 0), 0] },
    200105: { army: [cardRow(1001, 0), cardRow(1001, 0), cardRow(1001, 0), 0, 0, 0] },
    200201: { army: [0, cardRow(1006, 0), 0, cardRow(1005, 0), 0, cardRow(1005, 0)] },
    200203: { army: [cardRow(1005, 0), 0, cardRow(1005, 0), 0, cardRow(3003, 0), 0] },
    200305: { army: [cardRow(1006, 0), cardRow(1006, 0), cardRow(1006, 0), 0, cardRow(1006, 0), 0], match_level: 6, plotfight: ['hiccups'] },
};

// What is said there stands in res/conf/guide_config/road.json: a step before the first battle, and one after it.
const told = { 200104: [1], 200105: [1, 2], 200201: [1], 200205: [1, 2], 200301: [1], 200305: [1, 2] };

for (const row of stageRows) {
    for (const part of told[row.id] ?? []) row[part === 1 ? 'plot' : 'plot_end'] = row.id * 10 + part;
    const own = byHand[row.id];
    if (own) Object.assign(row, own, row.box_type !== chief && own.army && { model: own.army.find(Boolean) });
}

// ---- in the store's review mode every chapter has ten stages, and none begins at a touch ----

const reviewStage = (digit, chapter) =>
    stagesOn('10-0').map((position, at) => {
        const { stages } = road[chapter - 1], number = at + 1, like = stageRow(digit, chapter, Math.min(number, stages.length), position);
        return { ...like, id: stageId(digit, chapter, number), name: `第${number}关`, auto_gift: [[spark, 1]] };
    });
const reviewChapter = (digit, chapter) => ({
    ...chapterRow(digit, chapter),
    name: `第${chapter}章`,
    cstars: [10, 20, 30],
    levels: range(1, 10).map((number) => stageId(digit, chapter, number)),
});

// ---- what stars are worth in all, and what a level makes of a win ----

const thresholds = [40, 80, 120, 140, 160, 180, 200, ...range(1, 51).map((step) => 200 + 50 * step)];
const starRow = (stars, at) => ({
    index: at + 1,
    stars,
    award: [[diamond, 30 + 5 * Math.floor(at / 5)], [gold, 10000 + 5000 * at], at % 5 === 4 ? [token, 2] : [spark, 10 + 2 * at]],
});

const levelRow = (id) => ({
    id,
    fb_exp_coef: Math.round(lessonAt(id) / 20),
    fb_jb_coef: Math.round(10 + 0.9 * (id - 1)),
    exp: experience(id),
});

export function make(folder) {
    writeTable(folder, 'base_fuben', stageRows);
    writeTable(folder, 'fb_chapter', both(chapterRow));
    writeTable(folder, 'base_fuben_ios_sh', both(reviewStage));
    writeTable(folder, 'fb_chapter_ios_sh', both(reviewChapter));
    writeTable(folder, 'fb_award', range(0, thresholds.length - 1).map((at) => starRow(thresholds[at], at)), 'index');
    writeTable(folder, 'fb_lvl_exp', range(1, 200).map(levelRow));
}
