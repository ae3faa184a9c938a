// What fighters do: plain skills (one for each kind of art), the rages of common folk, passive skills and buffs.
// A card's own rage stands with the card, in roster.mjs.

// Plain skills, in the order of their ids. `effect` and `mark` are rows of effect_config; `on` says who is struck.
export const plain = {
    slash: { name: '月牙斩', icon: 'saber-slash', effect: 404001, mark: 404101, on: 'one', say: '借一弯落日当刀使，用完擦净归还' },
    claw: { name: '三道问候', icon: 'triple-claws', effect: 404002, mark: 404102, on: 'one', say: '礼貌地伸出爪子，收回来时就不太礼貌了' },
    hammer: { name: '闷钟一响', icon: 'thor-hammer', effect: 404003, mark: 404103, on: 'one', say: '高高跃起，重重落下，道理就讲完了' },
    twin: { name: '双燕剪', icon: 'crossed-sabres', effect: 404004, mark: 404101, on: 'one', say: '左手提问，右手作答' },
    bite: { name: '影噬', icon: 'carnivore-mouth', effect: 404005, mark: 404109, on: 'back', say: '敌人的影子先一步背叛了主人' },
    arrow: { name: '寄出一箭', icon: 'striking-arrows', effect: 404006, mark: 404101, on: 'back', say: '当面投递，概不退件' },
    fire: { name: '余烬弹', icon: 'fireball', effect: 404007, mark: 404104, on: 'one', say: '从落日边缘舀起一勺，趁热丢出' },
    frost: { name: '霜枪', icon: 'ice-spear', effect: 404009, mark: 404105, on: 'one', say: '掷出一支冰枪，附赠半日清凉' },
    bolt: { name: '天鼓', icon: 'lightning-arc', effect: 404011, mark: 404106, on: 'back', say: '敲一下云，让云去敲别人' },
    poison: { name: '瘴云', icon: 'poison-gas', effect: 404012, mark: 404107, on: 'row', say: '吹出一团绿云，闻过的人都说不出话' },
    light: { name: '晚祷之光', icon: 'sunbeams', effect: 404013, mark: 404108, on: 'one', say: '请一束光下来看看热闹' },
    earth: { name: '地牙', icon: 'crags', effect: 404014, mark: 404110, on: 'one', say: '大地打了个哈欠，不巧有人站在嘴边' },
    wind: { name: '裁风', icon: 'windy-stripes', effect: 404015, mark: 404111, on: 'back', say: '把风裁成一片，量好尺寸寄过去' },
    water: { name: '涨潮', icon: 'big-wave', effect: 404017, mark: 404112, on: 'row', say: '招一招手，海就来了，走时从不关门' },
    thorn: { name: '迟叶藤', icon: 'thorny-vine', effect: 404018, mark: 404113, on: 'one', say: '种下一粒刺藤，它长得比仇人跑得快' },
    heal: { name: '叶雨', icon: 'healing', effect: 404019, mark: 404114, on: 'friend', heals: true, say: '摇一摇看不见的树，落下的都是好消息' },
    ward: { name: '暖盾', icon: 'healing-shield', effect: 404020, mark: 404114, on: 'friend', heals: true, say: '把刚烤过火的盾牌披在同伴背上' },
    skull: { name: '引路魂', icon: 'skull-bolt', effect: 404021, mark: 404109, on: 'one', say: '放出一缕紫色的魂，它认路，也认人' },
    flurry: { name: '三步两脚', icon: 'quick-slash', effect: 404071, mark: 404101, on: 'one', hits: 3, say: '三刀里有一刀是送的，猜猜是哪一刀' },
    volley: { name: '五更箭', icon: 'arrow-cluster', effect: 404072, mark: 404101, on: 'one', hits: 5, say: '一更一箭，打更人听了都说准时' },
};

// Rages of folk who have none of their own.
export const common = {
    rush: { name: '憋了很久', icon: 'enrage', effect: 404061, mark: 404101, on: 'one', power: 160, say: '平时舍不得使的劲，一次全使出来' },
    tumble: { name: '一起滚下坡', icon: 'falling-rocks', effect: 404059, mark: 404110, on: 'row', power: 120, say: '自己先滚，再邀请别人' },
    swarm: { name: '呼朋引伴', icon: 'swamp-bat', effect: 404053, mark: 404109, on: 'all', power: 90, say: '一声尖叫，亲戚们都来了' },
    spores: { name: '打个大喷嚏', icon: 'pollen-dust', effect: 404065, mark: 404107, on: 'all', power: 80, also: 'poison', say: '捂住口鼻已经来不及了' },
    oil: { name: '打翻灯油', icon: 'small-fire', effect: 404041, mark: 404104, on: 'all', power: 90, also: 'burn', say: '本来想浇花的' },
    whistle: { name: '吹响集合哨', icon: 'whistle', effect: 404057, mark: 404114, on: 'friends', power: 90, heals: true,
        say: '听见哨声，大家都想起还没吃饭，精神一振' },
    gust: { name: '关不上的窗', icon: 'wind-hole', effect: 404047, mark: 404111, on: 'all', power: 90, say: '风从窗缝里挤进来，顺手带上了几把剪刀' },
    chill: { name: '谁动了冰窖', icon: 'frozen-block', effect: 404043, mark: 404105, on: 'all', power: 85, also: 'freeze', say: '门一开，所有人都后悔穿少了' },
};

// Passive skills. `grows` is the bonus at level 1: attack, life. `at` is the stage that opens it on most cards.
export const passive = {
    lamp: { name: '灯下有人', icon: 'lantern-flame', grows: [17, 57], say: '灯亮着，心就不慌。攻击提升#，生命提升#。' },
    bread: { name: '黑麦面包', icon: 'sliced-bread', grows: [9, 150], say: '嚼得动它的人，什么都扛得住。攻击提升#，生命提升#。' },
    grind: { name: '磨刀的习惯', icon: 'scythe', grows: [30, 20], say: '长暮没有早晨，所以任何时候都是磨刀的早晨。攻击提升#，生命提升#。' },
    boots: { name: '合脚的旧靴', icon: 'leather-boot', grows: [20, 70], say: '路认得它，它也认得路。攻击提升#，生命提升#。' },
    bell: { name: '听过钟声', icon: 'carillon', grows: [14, 120], say: '据说钟还会再响一次，活着就能听见。攻击提升#，生命提升#。' },
    letter: { name: '没拆的家信', icon: 'love-letter', grows: [18, 90], say: '留着不拆，就总有一件事值得回去。攻击提升#，生命提升#。' },
    scar: { name: '会疼的旧伤', icon: 'scar-wound', grows: [28, 45], say: '变天会疼，动手前也会疼，比哨兵可靠。攻击提升#，生命提升#。' },
    nap: { name: '站着打盹', icon: 'night-sleep', grows: [8, 170], say: '在不黑的世界里，睡觉是一门手艺。攻击提升#，生命提升#。' },
    ink: { name: '页边的批注', icon: 'quill-ink', grows: [26, 60], say: '前人写满了“此处小心”，唯独没写小心什么。攻击提升#，生命提升#。' },
    tide: { name: '不退的潮', icon: 'wave-crest', grows: [16, 110], say: '月亮挂着不走，潮水也就不好意思先走。攻击提升#，生命提升#。' },
    ember: { name: '揣着火星', icon: 'burning-embers', grows: [32, 30], say: '口袋里总有一粒火，烫手，也暖手。攻击提升#，生命提升#。' },
    sunset: { name: '看过落日的人', icon: 'sunset', grows: [24, 100], say: '看了三百年还没看完，于是谁也舍不得死。攻击提升#，生命提升#。' },
};

// Buffs. Shown as `label`; rows of one code share their label. The last group removes or moves anger.
export const buffs = {
    stun: { code: 104, label: '定身', effect: 404121, kind: 7, args: [1], bouts: 1, rate: 25, tells: '定身1回合' },
    freeze: { code: 104, label: '定身', effect: 404124, kind: 7, args: [1], bouts: 1, rate: 25, tells: '定身1回合' },
    burn: { code: 105, label: '灼痛', effect: 404122, kind: 8, args: [2000], bouts: 2, rate: 50, tells: '灼痛2回合' },
    bleed: { code: 105, label: '灼痛', effect: 404125, kind: 8, args: [1800], bouts: 2, rate: 50, tells: '灼痛2回合' },
    poison: { code: 110, label: '中毒', effect: 404123, kind: 8, args: [1500], bouts: 3, rate: 60, tells: '中毒3回合' },
    bloom: { code: 115, label: '回春', effect: 404126, kind: 10, args: [2500], bouts: 2, rate: 100, tells: '持续回复2回合' },
    strong: { code: 1, label: '攻击提升', effect: 404131, kind: 1, args: [102, 1500], bouts: 2, rate: 100, tells: '攻击提升15%' },
    tough: { code: 2, label: '防御提升', effect: 404132, kind: 1, args: [103, 1500], bouts: 2, rate: 100, tells: '防御提升15%' },
    nimble: { code: 3, label: '闪避提升', effect: 404133, kind: 1, args: [109, 1500], bouts: 2, rate: 100, tells: '闪避提升15%' },
    weak: { code: 4, label: '攻击下降', effect: 404134, kind: 1, args: [102, -1500], bouts: 2, rate: 60, tells: '攻击下降15%' },
    frail: { code: 5, label: '防御下降', effect: 404134, kind: 1, args: [103, -1500], bouts: 2, rate: 60, tells: '防御下降15%' },
    clean: { code: 6, label: '净化', effect: 404135, kind: 14, args: [0], step: 1, bouts: 0, rate: 100, tells: '净化一身坏运气' },
    rouse: { code: 102, label: '怒气提升', effect: 404136, kind: 1, args: [0, 2], bouts: 0, rate: 100, tells: '怒气增加2点' },
    calm: { code: 103, label: '怒气下降', effect: 404137, kind: 1, args: [-2], bouts: 0, rate: 60, tells: '怒气减少2点' },
    // On the fighter itself, after its own action.
    warmUp: { code: 1, label: '攻击提升', effect: 404131, kind: 1, args: [102, 1500], step: 2, bouts: 2, rate: 100, tells: '自己攻击提升15%' },
    dugIn: { code: 2, label: '防御提升', effect: 404132, kind: 1, args: [103, 2000], step: 2, bouts: 2, rate: 100, tells: '自己防御提升20%' },
    slip: { code: 3, label: '闪避提升', effect: 404133, kind: 1, args: [109, 2000], step: 2, bouts: 2, rate: 100, tells: '自己闪避提升20%' },
};
