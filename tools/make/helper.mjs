// The little helper's advice: what a fighter lags behind in, line-ups worth having, and where money comes from.
import { crafts } from './world/crafts.mjs';
import { cardItem } from './world/ids.mjs';
import { cards } from './world/people.mjs';
import { writeTable } from './world/table.mjs';

// ---- to grow stronger ----

// From one level of the player to the next the value that he should have: the last pairs are [level, value].
const steps = (levels, values) => levels.map((level, at) => [level, values[at]]);
const decades = [40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90, 95, 100, 110, 120, 130, 140, 150, 160, 170, 180, 190, 200];
const even = (first, step) => steps(decades, decades.map((_, at) => first + step * at));
const evolution = steps([25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90, 95, 100, 110, 200],
    [1, 2, 3, 5, 7, 9, 11, 13, 15, 17, 19, 21, 23, 25, 27, 29, 31, 32]);
const refining = steps(decades, [5, 6, 7, 8, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 75, 80, 85, 90, 95, 100]);
const affection = steps(decades, [2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 14, 16, 18, 20, 22, 24, 26, 28, 30, 35, 40, 45, 50]);

// Name, how it is judged, what is needed, from which level on, place, pictogram, a word of advice.
const strong = [
    ['伙伴等级', 1, 0, 1, 1, 'upgrade', '你升级了，他还在原地。喂他几个故事吧'],
    ['伙伴进化', 3, evolution, 1, 2, 'butterfly', '火花石攒着不会生小石头'],
    ['伙伴技能', 2, 0, 1, 5, 'magic-swirl', '招式也要练，不然敌人会打哈欠'],
    ['装备穿戴', 4, 0, 1, 3, 'checked-shield', '他身上还空着，风直接灌进来'],
    ['装备强化', 1, 0, 1, 4, 'anvil', '铁匠说这把刀还能再响一点'],
    ['装备精炼', 3, refining, 32, 6, 'fire-gem', '磨一磨，藏着的光就出来了'],
    ['宝物穿戴', 4, 0, 22, 8, 'crown', '宝物要有人戴，才不算古董'],
    ['圣器精炼', 3, even(2, 2), 38, 9, 'spiral-bloom', '擦擦圣器，它记得谁对它好'],
    ['媒介精炼', 3, even(2, 2), 38, 10, 'crystal-shine', '媒介蒙了灰，话就传不清楚'],
    ['圣器突破', 3, even(1, 1).slice(0, 20), 38, 11, 'sunrise', '圣器卡在门槛上，推它一把'],
    ['媒介突破', 3, even(1, 1).slice(0, 20), 38, 12, 'crystal-growth', '媒介也想换个大一点的声音'],
    ['秘法', 3, even(20, 20), 21, 7, 'spell-book', '书架最上面那排，还没翻过'],
    ['好感', 3, affection, 31, 13, 'three-friends', '聊聊天吧，他等你开口很久了'],
    ['觉醒', 3, even(5, 2), 20, 14, 'sun', '这个位置还在打瞌睡'],
    ['角色等级', 5, 9999, 1, 15, 'walking-boot', '往前走，经验都在路上'],
];
const strongRow = ([name, type, judgment_lv, openlv, sort, icon, hint], at) => ({ id: at + 1, name, icon, hint, type, judgment_lv, openlv, sort });

// ---- line-ups ----

// Three in front and three behind, the first of their stars; `skip` leaves some out for others.
function team(front, back, skip = 0) {
    const at = (row, stars, from) => cards.filter((card) => card.stars === stars && !card.standIn && crafts[card.craft].place.startsWith(row))[from];
    const pick = (row, list) => list.map((stars, place) => at(row, stars, list.slice(0, place).filter((other) => other === stars).length + skip) ?? at(row,
        stars, place % 2));
    const chosen = [...pick('前排', front), ...pick('后排', back)].map((card) => cardItem(card.key));
    if (new Set(chosen).size < 6) throw new Error(`somebody stands in two places: ${chosen}`);
    return chosen;
}
const lineUps = [
    ['五星街坊队', 1, team([5, 5, 5], [5, 5, 5]), '都是好请的客人。前排挡得住，后排跟得上，够你走到很远的地方。'],
    ['青黄不接队', 3, team([6, 5, 5], [6, 5, 5]), '先换一前一后两位六星，其余的老朋友再陪你走一段。'],
    ['破门队', 2, team([6, 6, 6], [6, 5, 5]), '专拆对面的第一排。门一倒，屋里的人就好说话了。'],
    ['越墙队', 4, team([6, 5, 5], [6, 6, 6]), '不和门较劲，直接问候后排。记得给自己的后排留点面包。'],
    ['七星夜宴队', 5, team([7, 7, 6], [7, 7, 6]), '凑齐的人不多，凑齐以后也不必多说什么。'],
];

// ---- money ----

const money = [
    ['徽章', 'medal', '竞技场的硬通货，赢了就有', [['FUNBENVIEW', 1, 1]]],
    ['钻石', 'cut-diamond', '停住的太阳掉下来的碎屑', [['RECHARGEVIEW', 0, 1]]],
    ['金币', 'two-coins', '摇一摇树，总会掉几枚', [['ACTIVITY', 1001, 1]]],
    ['荣誉', 'laurels', '打大个子和打恶魔都算数', [['FUNBENVIEW', 11, 1], ['COPY', 3, 2]]],
    ['命魂', 'sunrise', '好好告别，就会留下一点', [['FENJIE_MAIN', 1, 1]]],
    ['黑石', 'stone-tower', '方舟上捡的，或者拆旧装备', [['FUNBENVIEW', 2, 1], ['FENJIE_MAIN', 2, 1]]],
    ['教团贡献', 'castle', '为自己人出力，自己人都记着', [['GUILD_VIEW', 1, 1], ['GUILD_VIEW', 2, 2]]],
];

export function make(folder) {
    writeTable(folder, 'helper_strong', strong.map(strongRow));
    writeTable(folder, 'helper_lineup', lineUps.map(([name, sort, linedata, desc], at) => ({ id: at + 1, name, desc, linedata, sort })));
    writeTable(folder, 'helper_res', money.map(([name, icon, desc, formView], at) => ({ id: at + 1, name, icon, desc, formView })));
}
