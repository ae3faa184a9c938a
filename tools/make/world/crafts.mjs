// What a fighter does in a team: place, build, passive skills and talents.
//   trade      what a nameless one is called
//   build      attack, defence, life against the common measure; `edges` are rates in hundredths of a percent
//   passives   keys of arts.mjs, in the order in which stages open them
//   talents    name, property, hundredths of a percent; the first five for cards up to five stars, the rest for the others
//   bond       the part of the equipment that such a fighter is fond of, and what people say when it is worn
export const crafts = {
    guard: {
        place: '前排·守护', trade: '守卫', build: [0.7, 1.5, 1.45], edges: { att_108: 800, att_109: 100 }, passives: ['bread', 'bell', 'nap'],
            bond: [3, '合身'],
        talents: [['站得稳', 205, 400], ['不挪窝', 203, 600], ['厚脸皮', 108, 400], ['耐摔打', 205, 800], ['请从旁边走', 203, 1200],
            ['一夫当关', 205, 600], ['稳如旧桥', 203, 900], ['挨打有心得', 108, 800], ['身后有人', 205, 1400], ['山不转', 203, 2000]],
    },
    fighter: {
        place: '前排·斗士', trade: '斗士', build: [1.1, 1.05, 1.05], edges: { att_106: 700, att_110: 600 }, passives: ['grind', 'scar', 'boots'],
            bond: [2, '称手'],
        talents: [['手比嘴快', 202, 400], ['骨头硬', 205, 500], ['越打越饿', 202, 700], ['看准了打', 110, 500], ['打完再说', 202, 1000],
            ['先手为敬', 202, 600], ['硬碰硬', 205, 800], ['愈战愈勇', 202, 1000], ['刀口舔光', 106, 1000], ['不问胜负', 202, 1800]],
    },
    assassin: {
        place: '前排·刺客', trade: '游侠', build: [1.3, 0.7, 0.8], edges: { att_106: 1000, att_109: 800 }, passives: ['grind', 'ember', 'boots'],
            bond: [4, '摘不下'],
        talents: [['脚步轻', 109, 400], ['专挑软肋', 106, 600], ['出门不关灯', 202, 600], ['来去自如', 109, 700], ['一刀两清', 106, 1000],
            ['无声', 109, 700], ['薄刃', 106, 900], ['影子先到', 202, 1000], ['退路三条', 109, 1200], ['从未来过', 106, 1600]],
    },
    archer: {
        place: '后排·射手', trade: '射手', build: [1.2, 0.75, 0.85], edges: { att_106: 700, att_110: 1000 }, passives: ['boots', 'ember', 'letter'],
            bond: [2, '称手'],
        talents: [['眼神好', 110, 500], ['手不抖', 202, 500], ['算过风', 110, 700], ['连珠', 106, 700], ['百步以外', 202, 1000],
            ['千里目', 110, 900], ['满弓', 202, 900], ['风帮忙', 106, 1000], ['箭无虚邮', 110, 1300], ['落日也敢射', 202, 1700]],
    },
    mage: {
        place: '后排·术士', trade: '学徒', build: [1.25, 0.7, 0.8], edges: { att_106: 600, att_110: 700 }, passives: ['ink', 'ember', 'lamp'],
            bond: [1, '戴得住'],
        talents: [['背过书', 202, 400], ['念得快', 106, 500], ['咒不离口', 202, 700], ['心里有数', 110, 600], ['一字千钧', 202, 1100],
            ['过目不忘', 202, 700], ['灵光一闪', 106, 900], ['把字念活', 202, 1100], ['算无遗策', 110, 1200], ['万籁听令', 202, 1900]],
    },
    healer: {
        place: '后排·医者', trade: '医师', build: [0.9, 0.95, 1.05], edges: { att_108: 500, att_109: 400 }, passives: ['lamp', 'letter', 'tide'],
            bond: [4, '摘不下'],
        talents: [['手很暖', 205, 400], ['多喝热水', 205, 600], ['见惯了伤', 203, 600], ['不许喊疼', 202, 700], ['明天就好', 205, 1000],
            ['妙手', 205, 700], ['先救人', 203, 900], ['再救自己', 205, 1000], ['药到', 202, 1100], ['病也到此为止', 205, 1800]],
    },
    hexer: {
        place: '后排·咒师', trade: '卜者', build: [1.05, 0.85, 0.95], edges: { att_108: 300, att_110: 900 }, passives: ['ink', 'tide', 'scar'],
            bond: [1, '戴得住'],
        talents: [['话里有话', 110, 400], ['慢慢来', 205, 500], ['记仇', 202, 600], ['命中有你', 110, 800], ['越想越气', 202, 1000],
            ['一语成谶', 110, 800], ['有的是时间', 205, 900], ['过节不忘', 202, 1000], ['躲也没用', 110, 1300], ['都记在账上', 202, 1700]],
    },
};

// Where a talent opens: 11 * stage + evolution step.
export const talentsOpenAt = { 4: [2, 4, 6, 8, 10], 5: [3, 6, 10, 15, 21], 6: [5, 10, 16, 22, 32], 7: [5, 10, 16, 22, 32], 8: [2, 4, 6, 8, 10] };

export const properties = {
    102: '攻击', 103: '防御', 105: '生命', 106: '暴击', 107: '暴击伤害', 108: '抗暴', 109: '闪避', 110: '命中', 116: '破击',
    127: '伤害加成', 128: '伤害减免', 202: '攻击', 203: '防御', 205: '生命',
};
