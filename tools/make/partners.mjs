// How close partners come to each other: levels, milestones, what the two games cost and bring, and what is asked in
// one of them.
import { amount, questionRow, who } from './world/questions.mjs';
import { range, writeTable } from './world/table.mjs';

const top = 50;

// ---- levels, by where those of a card begin ----

const bases = { 4000: { worth: 1, hunger: 1 }, 5000: { worth: 2, hunger: 1.5 }, 6000: { worth: 4, hunger: 2 }, 7000: { worth: 8, hunger: 3 } };
const experience = (level) => (level <= 18 ? 3 + 5.48 * level + 0.075 * level ** 2 : 126 + 8 * (level - 18));
const levelRows = Object.entries(bases).flatMap(([base, { worth, hunger }]) => range(0, top).map((level) => ({
    id: Number(base) + level,
    ...(level < top && { att_101: Math.round(experience(level) * hunger) }),
    att_102: 5 * level * worth, att_103: 3 * level * worth, att_105: 30 * level * worth, att_126: level * worth, att_305: 170 * level * worth,
})));

// ---- milestones, by quality: each fifth level ----

const gifts = { 4: [11, 5, 65, 2], 5: [54, 27, 324, 10], 6: [270, 135, 1620, 50], 7: [1350, 675, 8100, 250] };
const targetRows = Object.entries(gifts).flatMap(([color, [attack, defence, life, initiative]]) => range(1, 10).map((number) => ({
    id: color * 1000 + number, color: Number(color), lev: 5 * number, att_102: attack, att_103: defence, att_105: life, att_126: initiative,
})));

const settings = { limite_lv: [5, 31], guest_reward: 30, guest_cost: 5, guest_reward_exp: 40, answer_reward: 40, answer_cost: 10, answer_reward_exp: 60,
    transfer_cost_coef: 10 };

// ---- questions ----

const questions = [
    who(5001, '立誓守住一扇门', '谁*，却从不问门后是什么？', [5004, 5010]),
    who(5003, '坩埚里煮的是影子', '谁的*？', [5005, 5011]),
    who(5004, '一锤定音，二锤定价', '“*”，这是谁家的规矩？', [5015, 5010]),
    who(5006, '唱退过三次海啸', '谁*？', [5002, 6001]),
    who(5007, '长暮里看不见星星', '*，谁便自己点？', [5013, 5009]),
    who(5008, '迷宫是他盖的', '*，自己却走不出来。他是谁？', [5001, 6006]),
    who(5012, '世上最后一场雪', '*，落在谁的鹿角上？', [6015, 5002]),
    who(5013, '从落日边上借的', '谁灯里的火，是*？', [5007, 6004]),
    who(6001, '一座会走路的灯塔', '谁骑的是*？', [6010, 5013]),
    who(6003, '九个脑袋轮流值班', '谁家*？', [6013, 6004]),
    who(6006, '蹲在钟楼上看了三百年风景', '谁*？', [7003, 6012]),
    who(6010, '船沉了七次', '谁的*，船员一个没少？', [7005, 6001]),
    who(6012, '三百年没落过一片叶子', '谁*？', [5012, 6006]),
    who(6015, '卖冰的雪怪', '*叫什么名字？', [5008, 5014]),
    who(7001, '最后一个见过正午的生灵', '*是谁？', [7006, 6007]),
    who(7002, '把太阳按在地平线上', '是谁*的？', [7004, 6009]),
    who(7003, '钟绳断时', '*，谁伸手接住了钟？', [6006, 5001]),
    who(7005, '不收钱，收故事', '谁的船*？', [6010, 7004]),
    amount(['kai', 15, 'value'], '级', '角色到了几级，阵容才能觉醒？', [18, 36]),
    amount(['g_open', 4, 'lock_lv'], '级', '第四个上阵的位置，几级开放？', [5, 15]),
    amount(['g_open', 6, 'lock_lv'], '级', '第六个上阵的位置，几级开放？', [25, 40]),
    amount(['sys_conf', 2, 'value'], '钻石', '在半盏灯酒馆开一坛陈酿，要多少？', [180, 380]),
    amount(['kai', 3, 'value'], '级', '装备从几级起可以精炼？', [17, 37]),
    amount(['kai', 4, 'value'], '级', '宝物从几级起可以精炼？', [23, 43]),
    amount(['kai', 7, 'value'], '级', '宝石从几级起可以镶嵌？', [28, 48]),
    amount(['kai', 22, 'value'], '级', '战役的困难难度，几级开放？', [10, 30]),
    amount(['kai', 1, 'value'], '级', '几级以后，才吹得响铜号角？', [5, 25]),
    amount(['item', 221011001, 'exp'], '点', '一块黑麦面包，恢复多少体力？', [3, 8], 5),
    amount(['item', 221011003, 'exp'], '点', '一桌酒馆全席，恢复多少体力？', [30, 80], 50),
    amount(['item', 221011013, 'exp'], '次', '敲一下大战鼓，能多挑战几次世界首领？', [1, 5], 2),
    amount(['item', 221061001, 'exp'], '点', '听完一个小故事，伙伴长多少经验？', [200, 1000], 500),
    amount(['awaken_hc', 710102001, 'cost_money', 0, 1], '金币', '合成一枚萤叶书签，手工费多少？', [500, 2000], 1000),
    amount(['awaken_tf', 5, 'id'], '级', '觉醒到几级，会醒来第一个天赋？', [3, 10], 5),
    amount(['hbqm_maxlv', 5000, 'maxlv'], '级', '伙伴之间的好感，最高能到几级？', [30, 99], top),
    amount(['hbqm_global', 3, 'value'], '点', '免费的那次以后，猜拳一回要多少活跃点？', [2, 20], settings.guest_cost),
    amount(['pata_common', 11, 'value'], '条', '爬一趟塔，有几条命可以用？', [1, 9], 3),
];

const questionRows = questions.map((question, at) => questionRow(question, at + 1, ((at * 5) % 3) + 1));

export function make(folder) {
    writeTable(folder, 'hbqm_global', Object.entries(settings).map(([name, value], at) => ({ id: at + 1, name, value })));
    writeTable(folder, 'hbqm_maxlv', Object.keys(bases).map((base) => ({ qm_att_pre: Number(base), maxlv: top })), 'qm_att_pre');
    writeTable(folder, 'hbqm_lv', levelRows);
    writeTable(folder, 'hbqm_target', targetRows);
    writeTable(folder, 'hbqm_ask', questionRows);
}
