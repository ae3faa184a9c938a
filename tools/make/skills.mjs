// Skills, their levels and the buffs they bring. Whom a skill reaches and how hard it strikes is the server's
// business (atk_target, skill_affect); the client shows what stands in skill_config.
import { buffs, common, passive, plain } from './world/arts.mjs';
import { buff, commonRage, ownRage, passiveSkill, plainSkill, quality } from './world/ids.mjs';
import { roster } from './world/roster.mjs';
import { range, writeTable } from './world/table.mjs';

const topLevel = 200;
const inspireEvery = 10;

// Whom a skill reaches: the words, how many, the server's rule.
const reaches = {
    one: { words: '一名敌人', count: 1, rule: 110100 },
    back: { words: '后排一名敌人', count: 1, rule: 110200 },
    row: { words: '一排敌人', count: 3, rule: 120100 },
    all: { words: '全体敌人', count: 6, rule: 130100 },
    friend: { words: '最虚弱的同伴', count: 1, rule: 200200 },
    friends: { words: '全体同伴', count: 6, rule: 200300 },
};

function brings(also) {
    const { rate, tells } = buffs[also];
    return rate < 100 ? `，${rate}%几率使其${tells}` : `，${tells}`;
}

function description({ say, on, heals, hits, also }, power) {
    const who = reaches[on].words;
    const deed = heals
        ? `为${who}回复攻击${power}%的生命，还有额外治疗#`
        : `${hits ? `分${hits}次` : ''}对${who}造成${power}%伤害和额外伤害#`;
    return `${say}。${deed}${also ? brings(also) : ''}。`;
}

const skillRow = ({ id, skill, power, anger }) => ({
    id,
    name: skill.name,
    icon: id,
    pictogram: skill.icon,
    dec: description(skill, power),
    dec_value: skill.heals ? '额外治疗' : '额外伤害',
    anger,
    attack_effect: skill.effect,
    smitten_effect: [skill.mark, 0],
    skill_num: skill.hits ?? reaches[skill.on].count,
    delay: anger > 0 ? 0.3 : 0.5,
    ...(anger < 0 && { shake_type: 1, skill_name_img: skill.name }),
});

const passiveRow = ({ id, skill }) => ({
    id,
    name: skill.name,
    icon: id,
    pictogram: skill.icon,
    dec: skill.say,
    dec_value: '攻击#生命',
});

const ruleRow = ({ id, skill, power, anger }) => ({
    id,
    stype: skill.heals ? 2 : 1,
    tar_get_id: reaches[skill.on].rule,
    ...(anger < 0 && { del_mp: 4 }),
    args_1: [Math.round((power * 100) / (skill.hits ?? 1))],
    ...(skill.also && { buff: [buff(skill.also), buffs[skill.also].rate] }),
});

// Every skill that is used in battle. `growth` is how fast its level adds to it; the rages of common folk have no levels.
const ownRages = Object.entries(roster).filter(([, card]) => typeof card.rage === 'object');
const battleSkills = [
    ...Object.entries(plain).map(([art, skill]) => ({ id: plainSkill(art), skill, power: 100, anger: 2, growth: 1 })),
    ...Object.entries(common).map(([rage, skill]) => ({ id: commonRage(rage), skill, power: skill.power, anger: -4 })),
    ...ownRages.map(([key, { rage }]) => ({
        id: ownRage(key),
        skill: rage,
        power: rage.power,
        anger: -4,
        growth: 1.6 ** (quality(key) - 4),
    })),
];
const growing = battleSkills.filter(({ growth }) => growth);
const passives = Object.entries(passive).map(([name, skill]) => ({ id: passiveSkill(name), skill }));

const bonus = (level, growth) => Math.round(8.5 * level * growth);
const price = (level, growth) => (level ? Math.round((20.1 + 19.9 * level) * growth) : 0);
const inspired = (step, growth) => Math.round((0.8158 * step * step + 20.184 * step) * growth);

const activeLevels = ({ id, growth }) =>
    range(0, topLevel).map((level) => ({
        id: id * 1000 + level,
        att_102: bonus(level, growth),
        money_jb: price(level, growth),
    }));

function passiveLevels({ id, skill }) {
    const [attack, life] = skill.grows;
    return range(0, topLevel).map((level) => ({
        id: id * 1000 + level,
        att_102: attack * level,
        att_105: life * level,
        money_jb: price(level, 1.5),
        pro_value: `${attack * level}#${life * level}`,
        ...(!level && { condi: '（继续突破就能领悟）' }),
    }));
}

const inspireLevels = ({ id, growth = 1 }) =>
    range(1, topLevel / inspireEvery).map((step) => ({
        id: id * 1000 + step * inspireEvery,
        level: step,
        dec_value: '攻击',
        att_102: inspired(step, growth),
    }));

const buffRow = ([name, { code, label, effect, kind, args, step, bouts, rate }]) => ({
    id: buff(name),
    show_id: code,
    label,
    affect_type: kind,
    affect: args,
    ...(step && { step }),
    max_bout: bouts,
    effect_id: effect,
    rate,
});

// For a fighter on cell 1 to 6: the cells of the other side, the nearest first. Cells 1 to 3 are the front.
function nearest(cell, firstRow) {
    const column = (cell - 1) % 3;
    const columns = [0, 1, 2].sort((a, b) => Math.abs(a - column) - Math.abs(b - column) || a - b);
    return [...columns.map((other) => other + 1 + firstRow), ...columns.map((other) => other + 4 - firstRow)];
}

const targetRules = [
    ...['one', 'back', 'row', 'all'].flatMap((on) =>
        range(1, 6).map((cell) => ({
            id: reaches[on].rule + cell,
            targets: nearest(cell, on === 'back' ? 3 : 0),
            tar_count: reaches[on].count,
        })),
    ),
    { id: reaches.friend.rule, targets: [50, 50, 50, 50, 50, 50], tar_type: 1 },
    { id: reaches.friends.rule, targets: [50, 50, 50, 50, 50, 50], tar_type: 2 },
];

export function make(folder) {
    writeTable(folder, 'skill_config', [...battleSkills.map(skillRow), ...passives.map(passiveRow)]);
    writeTable(folder, 'active_skill', growing.flatMap(activeLevels));
    writeTable(folder, 'passive_skill', passives.flatMap(passiveLevels));
    writeTable(folder, 'passive_skill_inspire', [...growing, ...passives].flatMap(inspireLevels));
    writeTable(folder, 'buff_affect', Object.entries(buffs).map(buffRow));
    writeTable(folder, 'skill_affect', battleSkills.map(ruleRow));
    writeTable(folder, 'atk_target', targetRules);
}
