// Everything else that fits into a bag. Each row: id, name, pictogram, stars, a line about it, and what it does.
import { cardItem, cardShard, gear } from './ids.mjs';
import { arena, cityWar, contest, dailyRuins, events, guild, islands, melting, plunder, rebels, recharge, road, sealing, shop, tavern, tavernShop, tower,
    worldBoss, worldMap } from './places.mjs';
import { range } from './table.mjs';

const gold = 221051001;
const diamond = 221051002;
const badge = 221051003;

// How a box opens. The client asks the player only for a choice; the other two are settled by the server.
const choice = (items) => ({ args: { arg_type: 108, s_arg1: items } });
const surprise = (items) => ({ args: { arg_type: 107, s_arg1: items }, is_use_all: 1 });
const bundle = (items) => ({ args: { arg_type: 106, s_arg1: items }, is_use_all: 1 });
const restores = (amount) => ({ exp: amount, is_use_all: 1 });

const one = (ids) => ids.map((id) => [id, 1]);
const cardsOf = (stars, count) => one(range(1, count).map((number) => cardItem(stars * 1000 + number)));
const gearOf = (stars, parts, numbers) => one(parts.flatMap((part) => range(1, numbers).map((number) => gear(part, stars, number))));
const gemsOf = (level) => one([1, 2, 3].map((kind) => 910100000 + (level + 1) * 1000 + kind));
const runesOf = (grade) => one(range(1, 7).map((kind) => 400200000 + grade * 1000 + kind));

const food = [
    [221011001, '黑麦面包', 'sliced-bread', 2, '掉在地上，地会疼。恢复5点体力。', restores(5), [road]],
    [221011002, '热汤', 'hot-meal', 3, '喝一口，想起家；喝两口，想起还没到。恢复10点体力。', restores(10), [tavernShop, events]],
    [221011003, '酒馆全席', 'meal', 5, '半盏灯酒馆的招牌，一共八道，七道是汤。恢复50点体力。', restores(50), [events]],
    [221011005, '旧拳套', 'gloves', 2, '前一位主人赢过三场，输的没数。恢复1次竞技场挑战。', restores(1), [arena]],
    [221011006, '新拳套', 'gauntlet', 3, '还有皮子味，以及一点跃跃欲试。恢复2次竞技场挑战。', restores(2), [tavernShop, events]],
    [221011007, '冠军拳套', 'mailed-fist', 5, '戴上它，连握手都像在决赛。恢复5次竞技场挑战。', restores(5), [events]],
    [221011008, '纸封条', 'folded-paper', 2, '贴在魔物额头上，一般能撑到你跑远。恢复1次封魔。', restores(1), [road]],
    [221011009, '铜封条', 'wax-tablet', 3, '附说明书，魔物看不懂，所以管用。恢复2次封魔。', restores(2), [tavernShop, events]],
    [221011010, '金封条', 'imprisoned', 5, '魔物被封住时普遍表示：有面子。恢复5次封魔。', restores(5), [events]],
    [221011011, '决斗帖', 'envelope', 4, '措辞客气，地点偏僻。增加5次跨服决斗。', restores(5), [events]],
    [221011012, '小战鼓', 'drum', 3, '敲一下，给自己壮胆。恢复1次世界首领挑战。', restores(1), [rebels]],
    [221011013, '大战鼓', 'djembe', 4, '敲一下，给邻居壮胆。恢复2次世界首领挑战。', restores(2), [events]],
    [221011014, '震天锣', 'gong', 5, '敲一下，首领先醒。恢复5次世界首领挑战。', restores(5), [events]],
    [221011015, '通缉令', 'target-poster', 3, '画像是凭想象画的，抓错过三次镇长。恢复1次降魔。', restores(1), [tavernShop, rebels]],
    [221011021, '巡游骰子', 'rolling-dices', 4, '有一面刻着“再来一次”。巡游棋里多掷一回。', {}, [events]],
];

const papers = [
    [221015001, '酒馆酒筹', 'ticket', 4, '凭此筹，老板替你请一位陌生人喝一杯。喝完通常就不陌生了。', { viewid: ['LUCKYDRAW', 1] }, [events]],
    [221015002, '铜号角', 'hunting-horn', 3, '吹一声，全世界都听见你想说什么。请先想好。', {}, [events]],
    [221015003, '小金币红包', 'swap-bag', 3, '分成10份，共100000金币。手快有，手慢也有，只是少。', { ext_type: 1, ext01: 10, ext02: 100000, ext03: 1 },
        [events]],
    [221015004, '大金币红包', 'money-stack', 4, '分成20份，共500000金币。沉得要两个人递。', { ext_type: 1, ext01: 20, ext02: 500000, ext03: 1 }, [events]],
    [221015005, '钻石红包', 'shiny-purse', 5, '分成20份，共500钻石。发的时候请摘下墨镜。', { ext_type: 2, ext01: 20, ext02: 500, ext03: 2 }, [recharge]],
    [221015006, '豪气钻石红包', 'gems', 6, '分成50份，共1000钻石。豪气是免费的，钻石不是。', { ext_type: 2, ext01: 50, ext02: 1000, ext03: 2 }, [recharge]],
    [221015007, '小钻石红包', 'love-letter', 4, '分成10份，共100钻石。心意到了，就是到得比较轻。', { ext_type: 2, ext01: 10, ext02: 100, ext03: 2 },
        [recharge]],
    [221015008, '徽章红包', 'ribbon-medal', 4, '分成10份，共2000徽章。抢到的人会不自觉挺胸。', { ext_type: 3, ext01: 10, ext02: 2000, ext03: 3 }, [events]],
    [221015009, '贡献红包', 'laurels', 4, '分成20份，共2000教团贡献。只在自己人里发。', { ext_type: 4, ext01: 20, ext02: 2000, ext03: 4 }, [events]],
    [221015011, '改名卡', 'quill', 4, '写下新名字，旧名字会自己找地方住。', {}, [events]],
    [221015012, '教团改名卡', 'vertical-banner', 5, '教团换一面旗。缝旗的人希望你想清楚。', {}, [events]],
    [221015021, '早签', 'sunrise', 3, '早晨已经停办三百年，签还照发。兑现10钻石。',
        { args: { arg1: 10 }, use_time: 0, viewid: ['ACTIVITY', 3007], is_use_all: 1 }, [events]],
    [221015022, '午签', 'sun', 4, '请在正午使用。没有正午，所以随时。兑现20钻石。',
        { args: { arg1: 20 }, use_time: 0, viewid: ['ACTIVITY', 3007], is_use_all: 1 }, [events]],
    [221015023, '晚签', 'sunset', 5, '四支签里唯一准时的。兑现50钻石。', { args: { arg1: 50 }, use_time: 0, viewid: ['ACTIVITY', 3007], is_use_all: 1 },
        [events]],
    [221015024, '夜签', 'moon', 6, '要等真正的夜晚来了才能兑现。先收着。兑现100钻石。',
        { args: { arg1: 100 }, use_time: 1893456000, viewid: ['ACTIVITY', 3007], is_use_all: 1 }, [events]],
    [221015025, '慢熟的罐子', 'honey-jar', 4, '里面的东西还没商量好。时候到了再打开。', { sp_type: 2, args: { arg1: 221023054, arg2: 1 } }, [events]],
    [221015026, '打盹的匣子', 'sleepy', 5, '有鼾声。等它睡醒，脾气会好很多。', { sp_type: 2, args: { arg1: 221023055, arg2: 1 } }, [events]],
    [221015027, '发酵的木桶', 'barrel', 6, '酿的是好运。提前开桶，就只是运。', { sp_type: 2, args: { arg1: 221023056, arg2: 1 } }, [events]],
    [221015065, '邻居的回礼', 'present', 4, '你搬来时送过他一盏灯。他说，等一个时辰，有好东西。', { sp_type: 2, args: { arg1: 221023055, arg2: 1 } }, [events]],
    [221015071, '苔壳蛋', 'easter-egg', 3, '壳上长了苔，里面的住户不着急。暖一暖，它会改主意。', { viewid: ['ACTIVITY', 1020] }, [events]],
    [221015072, '潮壳蛋', 'nest-eggs', 4, '贴着耳朵听，里面有海，还有谁在划船。', { viewid: ['ACTIVITY', 1020] }, [events]],
    [221015073, '焰壳蛋', 'dinosaur-egg', 5, '请勿放进口袋。上一位的口袋至今没有找到。', { viewid: ['ACTIVITY', 1020] }, [events]],
    [221015081, '夜光蝶', 'butterfly', 3, '夹在书里还在发光，书都睡不着。攒多了可以上榜，也可以换东西。', { viewid: ['ACTIVITY', 3016] }, [events]],
    [221015082, '小套娃', 'matryoshka-dolls', 4, '她说里面没有人了。摇一摇，有人笑。攒够了就去广场领礼物。', { viewid: ['ACTIVITY', 1033] }, [events]],
    [221015101, '换货令', 'card-exchange', 3, '对店家晃一晃，货架立刻换一批。', { viewid: ['SHOP_ENTRANCE', 1] }, [arena, tavernShop]],
    [221015102, '白旗', 'tattered-banner', 3, '插一个钟头，谁也不好意思来抢你的残片。', { viewid: ['FUNBENVIEW', 8] }, [plunder, tavernShop]],
    [221016101, '很大的白旗', 'truce', 4, '布料多了八倍，面子少了一点，能清静八个钟头。', { viewid: ['FUNBENVIEW', 8] }, [plunder, tavernShop]],
];

// Things for the islands, five for each money. They stand about there and are good company.
const practice = [
    [gold, 1, [2000, 5000, 10000, 20000, 50000], [
        ['木桩', 'wood-pile', '站在那儿，谁来都不躲。'],
        ['沙袋', 'punching-bag', '挨了打也不还手，脾气比谁都好。'],
        ['石锁', 'stone-sphere', '很沉。搬来的人说什么也不肯再搬回去。'],
        ['铁球', 'spiked-ball', '滚到哪儿，哪儿就多一个坑。'],
        ['会躲的靶子', 'target-dummy', '它说今天不想上班。昨天也这么说。'],
    ]],
    [diamond, 2, [5, 10, 20, 40, 80], [
        ['薄荷茶', 'coffee-cup', '凉的。喝完打个激灵，天还是没黑。'],
        ['辣姜糖', 'wrapped-sweet', '含一颗，整座岛都听得见。'],
        ['老师傅的骂', 'shouting', '装在罐子里，盖紧了还漏音。'],
        ['月光浴', 'bathtub', '水温刚好，月光请自己想象。'],
        ['顿悟一次', 'enlightenment', '全想通了！一转身，又忘了。'],
    ]],
    [badge, 3, [200, 500, 1000, 2000, 4000], [
        ['旧教头的哨', 'whistle', '早就吹不响了，看见它的人还是会站直。'],
        ['摔跤毯', 'rolled-cloth', '躺过的人都说软，没人肯起来。'],
        ['冠军的汗巾', 'towel', '冠军说洗过了。冠军的话，听听就好。'],
        ['满座的掌声', 'glass-celebration', '叠得整整齐齐，一打开就响。'],
        ['决赛的门票', 'theater-curtains', '那一场早打完了。座位倒是很好。'],
    ]],
];
const practiceItems = practice.flatMap(([pays, money, prices, things], group) => things.map(([name, icon, says], at) => [
    221015050 + group * 5 + at, name, icon, at + 2, says,
    { args: { arg1: (at + 1) * 20, arg5: pays }, buy_price: prices[at], buy_type: money, viewid: ['FUNBENVIEW', 4] }, [islands],
]));

const boxes = [
    [221023002, '五星来客匣', 'box-trap', 5, '敲三下，里面有人应门。随机一位五星伙伴。', surprise(cardsOf(5, 15)), [contest]],
    [221023003, '六星来客匣', 'box-unpacking', 6, '没等你敲，门先开了。随机一位六星伙伴。', surprise(cardsOf(6, 15)), [contest]],
    [221023004, '七星来客匣', 'magic-portal', 7, '打开前请整理衣领。随机一位七星伙伴。', surprise(cardsOf(7, 6)), [contest, events]],
    [221023005, '七星请柬', 'love-letter', 7, '名字那一栏空着，你来写。任选一位七星伙伴。', choice(cardsOf(7, 6)), [events]],
    [221023006, '小补给箱', 'cardboard-box-closed', 2, '贴着“易碎”，里面是面包。', surprise([[gold, 20000], [221033002, 5], [221011001, 1]]), [events]],
    [221023007, '大补给箱', 'wooden-crate', 3, '贴着“不易碎”，里面还是面包，多一点。', surprise([[gold, 60000], [221033002, 15], [221011002, 1]]), [events]],
    [221023009, '五星军械箱', 'crossed-axes', 5, '随机一件五星装备。说明书在箱底，箱底在装备下面。', surprise(gearOf(5, [1, 2, 3, 4], 3)), [contest]],
    [221023010, '六星军械箱', 'battle-gear', 6, '随机一件六星装备。搬的时候请弯膝盖。', surprise(gearOf(6, [1, 2, 3, 4], 3)), [contest]],
    [221023011, '七星军械箱', 'swords-emblem', 7, '随机一件七星装备。箱子本身也很想上战场。', surprise(gearOf(7, [1, 2, 3, 4], 3)), [contest, events]],
    [221023012, '七星军械图录', 'open-book', 7, '翻到哪一页，就送哪一件。任选一件七星装备。', choice(gearOf(7, [1, 2, 3, 4], 3)), [events]],
    [221023036, '海岛椰子', 'coconuts', 2, '砸开有惊喜，砸不开有力气。', surprise([[gold, 5000], [221061001, 2], [221033002, 1]]), [islands]],
    [221023041, '练功心得', 'notebook', 3, '字迹潦草，汗渍工整。翻到哪页算哪页，里面还夹着零钱。', bundle([[221061001, 1], [gold, 1000]]), [islands]],
    [221023045, '漂流木箱', 'open-treasure-chest', 4, '漂了很久，箱子里装着别人的假期。', surprise([[gold, 50000], [221051010, 100], [221062001, 2]]),
        [islands]],
    [221023054, '铜灯宝箱', 'chest', 3, '灯灭着，东西还温着。', surprise([[gold, 30000], [221033002, 10], [221062001, 1]]), [events]],
    [221023055, '银灯宝箱', 'locked-chest', 4, '一开就亮，晃得人忘了数。', surprise([[gold, 100000], [221033002, 30], [221063001, 1], [cardShard(5001), 5]]),
        [guild.home, events]],
    [221023056, '金灯宝箱', 'open-chest', 6, '锁是假的，光是真的。', surprise([[gold, 500000], [221033003, 60], [221064001, 2], [cardShard(6001), 10]]),
        [arena, events]],
    [221023057, '昼灯宝箱', 'sun-radiations', 7, '据说里面关着一小块中午。', surprise([[cardShard(7001), 20], [cardShard(7002), 20], [221065001, 5]]),
        [events]],
    [221023060, '碎光宝石袋', 'pouch-with-beads', 3, '任选一颗二级宝石。袋子也挺好看。', choice(gemsOf(2)), [tower]],
    [221023061, '流光宝石袋', 'knapsack', 4, '任选一颗三级宝石。', choice(gemsOf(3)), [tavernShop, tower]],
    [221023062, '极光宝石袋', 'light-backpack', 6, '任选一颗五级宝石。背着它走夜路，夜路会不好意思。', choice(gemsOf(5)), [tower, events]],
    [221023067, '五星媒介匣', 'jigsaw-box', 5, '随机一件五星媒介。摇一摇，它会先认你。', surprise(gearOf(5, [5], 6)), [events]],
    [221023068, '六星媒介匣', 'ring-box', 6, '随机一件六星媒介。', surprise(gearOf(6, [5], 6)), [events]],
    [221023074, '五星圣器匣', 'covered-jar', 5, '随机一件五星圣器。请用双手接。', surprise(gearOf(5, [6], 6)), [events]],
    [221023075, '六星圣器匣', 'jeweled-chalice', 6, '随机一件六星圣器。请用双手接，并屏住呼吸。', surprise(gearOf(6, [6], 6)), [events]],
    [221023082, '灯火符匣', 'rune-stone', 5, '随机一枚灯火符文。', surprise(runesOf(3)), [events]],
    [221023083, '炉火符匣', 'stone-tablet', 6, '随机一枚炉火符文。', surprise(runesOf(4)), [events]],
    [221023084, '灯火符册', 'scroll-quill', 5, '任选一枚灯火符文。撕下即用，请勿念出声。', choice(runesOf(3)), [events]],
    [221023085, '炉火符册', 'fire-spell-cast', 6, '任选一枚炉火符文。册子有点烫。', choice(runesOf(4)), [events]],
    [221023086, '观众的投掷物', 'apple-core', 3, '打得精彩时飞来的是花，平时飞来的是这个。', surprise([[badge, 50], [221011005, 1], [gold, 10000]]), [tower]],
    [221023088, '学徒工具箱', 'toolbox', 4, '宝物精炼用的一套零碎，缺的那件永远是下一件。', bundle([[221061003, 5], [221062003, 1]]), [tavernShop]],
    [221023089, '大师工具箱', 'anvil-impact', 6, '大师已经退休，工具还不想。', bundle([[221063003, 3], [221066002, 20]]), [events]],
    [221023090, '七星媒介匣', 'dream-catcher', 7, '随机一件七星媒介。它已经等你很久了。', surprise(gearOf(7, [5], 6)), [recharge]],
    [221023091, '七星圣器匣', 'holy-grail', 7, '随机一件七星圣器。落款：路过的神。', surprise(gearOf(7, [6], 6)), [recharge]],
    [221023102, '新居礼篮', 'fruit-bowl', 3, '萤灯镇欢迎你。梨是借的，篮子要还。', { ...bundle([[gold, 50000], [221011002, 2], [221015001, 1]]), is_limit: 3 },
        [events]],
    [221023103, '教团战利箱·攻', 'crossed-swords', 4, '分战利品时，拿刀的人先挑。', surprise([[910103001, 1], [221062002, 5], [221051004, 100]]),
        [guild.dungeon]],
    [221023104, '教团战利箱·守', 'round-shield', 4, '分战利品时，拿盾的人挡在前面先挑。', surprise([[910103002, 1], [910103003, 1], [221051004, 100]]),
        [guild.dungeon]],
    [221023162, '不碎的蛋', 'easter-egg', 5, '砸了九十九下，它请你直接选。', choice([[221023004, 1], [221023011, 1], [221015001, 10]]), [events]],
    [221024001, '开张纪念币', 'token', 5, '正面是太阳，背面也是太阳，落不下去的那种。', {}, [events]],
    [221025007, '四星约定包', 'bindle', 4, '几片没说完的约定，凑在一起也许就说完了。', surprise(range(1, 6).map((number) => [cardShard(4000 + number), 2])),
        [arena, plunder]],
    [221025009, '利刃礼匣', 'blade-drag', 5, '首充心意：一把称手的刀，一笔称心的钱。', bundle([[gear(2, 5, 1), 1], [gold, 100000]]), [recharge]],
    [221025010, '坚壁礼匣', 'defensive-wall', 5, '首充心意：一件合身的甲，一袋合口的粮。', bundle([[gear(3, 5, 3), 1], [221011002, 2]]), [recharge]],
    [221025011, '灵巧礼匣', 'feather', 5, '首充心意：一顶戴得住的冠，几张不重样的酒筹。', bundle([[gear(1, 5, 2), 1], [221015001, 3]]), [recharge]],
    [221025012, '焚暮礼匣', 'fire-axe', 6, '盒子有点烫手，好事都这样。', bundle([[gear(2, 6, 1), 1], [221033003, 50]]), [recharge]],
    [221025013, '猎星礼匣', 'star-struck', 6, '打开时请关灯，才看得清里面的亮。', bundle([[gear(1, 6, 2), 1], [221064001, 2]]), [recharge]],
    [221025014, '不沉礼匣', 'life-buoy', 6, '丢进海里会自己漂回来，还带条鱼。', bundle([[gear(3, 6, 3), 1], [221023062, 1]]), [recharge]],
];

const growth = [
    [221033001, '火绒', 'fluffy-flame', 2, '进化的引子。一点就着，和新人一样。', { viewid: ['FORMATION', 0] }, [road]],
    [221033002, '火花石', 'flint-spark', 3, '敲一敲，伙伴心里那点火就旺一分。行家叫它突破石，进化时消耗。', { viewid: ['FORMATION', 0] },
        [dailyRuins, arena, tavernShop]],
    [221033003, '火种石', 'fire-gem', 5, '整座炉子的脾气都在里面。突破时消耗。', { viewid: ['FORMATION', 0] }, [road, events]],
    [221061001, '小故事', 'scroll-unfurled', 2, '讲完刚好走到下一个路口。伙伴经验+500。', { exp: 500, viewid: ['FORMATION', 0] }, [sealing]],
    [221062001, '长故事', 'open-book', 3, '讲到一半，汤凉了。伙伴经验+2000。', { exp: 2000, viewid: ['FORMATION', 0] }, [road, dailyRuins, sealing]],
    [221063001, '好故事', 'book-pile', 4, '听过的人都说自己在场。伙伴经验+8000。', { exp: 8000, viewid: ['FORMATION', 0] }, [sealing]],
    [221064001, '传说', 'book-aura', 5, '真假不重要，鸡皮疙瘩是真的。伙伴经验+32000。', { exp: 32000, viewid: ['FORMATION', 0] }, [guild.home, events]],
    [221065001, '史诗', 'spell-book', 6, '太长，一般只讲结尾。伙伴经验+128000。', { exp: 128000, viewid: ['FORMATION', 0] }, [tavernShop, events]],
    [221062002, '粗砂纸', 'tablet', 2, '蹭一蹭，锈和坏心情都会掉。拆开有软布，宝物用得上。', bundle([[221061003, 1]]), [guild.dungeon]],
    [221063002, '水磨石', 'stone-block', 3, '沉默寡言，效果惊人。化开是蜂蜡，宝物用得上。', bundle([[221062003, 2]]), [islands, events]],
    [221064002, '淬火油', 'oil-can', 4, '滋啦一声，是钢铁在叹气。静置能得月光粉和蜂蜡，宝物用得上。', bundle([[221063003, 2], [221062003, 2]]),
        [guild.home, events]],
    [221065002, '炉心炭', 'coal-pile', 5, '从不熄灭的那座炉子里借的。点得着许愿烛，宝物用得上。', bundle([[221064003, 2]]), [events]],
    [221061003, '软布', 'cloth-jar', 2, '擦宝物要顺着它的心思擦。宝物精炼经验+10。', { exp: 10, viewid: ['FORMATION', 0] }, [dailyRuins, shop.honour]],
    [221062003, '蜂蜡', 'honeycomb', 3, '亮的地方更亮，暗的地方更神秘。宝物精炼经验+50。', { exp: 50, viewid: ['FORMATION', 0] }, [shop.honour]],
    [221063003, '月光粉', 'fairy-wand', 4, '月亮挂久了，会掉粉。宝物精炼经验+200。', { exp: 200, viewid: ['FORMATION', 0] }, [shop.honour, events]],
    [221064003, '许愿烛', 'candlebright', 5, '点完才能许愿，许完才知道点错了头。宝物精炼经验+1000。', { exp: 1000, viewid: ['FORMATION', 0] },
        [tavernShop, shop.honour]],
    [221066002, '共鸣石', 'echo-ripples', 4, '两件宝物隔着它说悄悄话。宝物突破时消耗。', { viewid: ['FORMATION', 0] }, [dailyRuins, arena]],
];

const money = [
    [221051001, '金币', 'two-coins', 3, '正面是落日，反面是落日下排队的人。', {}, [road, dailyRuins]],
    [221051002, '钻石', 'cut-diamond', 5, '据说是停住的太阳掉下来的碎屑，所以才这么贵。', {}, [recharge, events]],
    [221051003, '徽章', 'medal', 4, '竞技场发的。别在左胸，走路会自动有节奏。', {}, [arena]],
    [221051004, '教团贡献', 'hand-of-god', 4, '为大家做过的事，大家记在了账上。', {}, [guild.home]],
    [221051006, '活跃点', 'walking-boot', 3, '今天走过的路，都算数。', {}, [events]],
    [221051007, '节点', 'hourglass', 4, '时间打结的地方。解开一个，时光机就多走一程。', {}, [worldMap]],
    [221051008, '工具', 'toolbox', 4, '搬家用的。少一把扳手，据点就会歪一边。', {}, [worldMap]],
    [221051009, '黑石', 'coal-wagon', 4, '塔里长出来的石头。越往上，越黑，越值钱。', {}, [tower]],
    [221051010, '命魂', 'soul', 4, '告别时留下的一点光。够多的时候，能请回另一个人。', {}, [melting.card]],
    [221051011, '友情果', 'shiny-apple', 3, '帮过忙的人手里都会多一颗。甜的那半归对方。', {}, [islands]],
    [221051012, '荣誉', 'laurel-crown', 4, '打过大家伙的人才有。掉在地上会响很久。', {}, [worldBoss, rebels]],
    [221051013, '秘法点', 'magic-swirl', 5, '弄懂一句咒语，多一点；弄懂一整本，少一半头发。夜路上捡得到。', {}, [road]],
    [221051014, '晶石', 'crystal-bars', 5, '透明，凉，里面冻着一句“多谢惠顾”。', {}, [recharge]],
    [221051017, '功绩', 'achievement', 4, '教团的差事做完一件，墙上多画一道。', {}, [guild.home]],
    [221051018, '战玉', 'emerald', 4, '城墙震下来的，还温着。守得越久，口袋越沉。', {}, [cityWar]],
    [221051078, '七日灯芯', 'candle-flame', 4, '连着来七天，就能接成一根完整的。', {}, [events]],
    [221051092, '至尊月卡', 'ace', 6, '三十天，每天一大份。每天来领一次，老板会假装刚认识你。', {}, [recharge]],
    [221051093, '月卡', 'calendar', 5, '三十天，每天一份。月亮不动，所以掌柜自己数日子。', {}, [recharge]],
    [221051094, '投资计划书', 'profit', 5, '图表的箭头画到了纸外面。', {}, [recharge]],
];

export const props = [...food, ...papers, ...practiceItems, ...boxes, ...growth, ...money];

// What wakes a place in the line-up: simple finds, and what is made of them. Name and pictogram.
export const materials = {
    1: [['萤粉', 'sparkles'], ['迟叶', 'linden-leaf'], ['钟锈', 'dust-cloud'], ['盐晶', 'crystalize'], ['墨渣', 'ink-swirl'], ['灰羽', 'two-feathers'],
        ['蜡滴', 'candles'],
        ['麦芒', 'wheat'], ['蛛丝', 'spider-web'], ['旧齿轮', 'cog'], ['贝壳纽扣', 'shirt-button'], ['松脂', 'amber-mosquito'], ['鱼鳞', 'fish-scales'],
            ['粉笔头', 'highlighter'], ['断弦', 'lyre']],
    2: [['萤叶书签', 'bookmark'], ['锈叶风铃', 'windchimes'], ['咸墨', 'quill-ink'], ['盐羽毛笔', 'quill'], ['墨羽扇', 'handheld-fan'],
        ['萤羽耳坠', 'feather-necklace'], ['灰光别针', 'safety-pin'], ['叶羽哨', 'flute'],
        ['叶脉地图', 'leaf-skeleton'], ['锈盐灯罩', 'lantern'], ['锈墨印章', 'stamper'], ['叶锈护符', 'tribal-pendant'], ['沉墨钟摆', 'pendulum-swing'],
            ['盐墨信笺', 'envelope'], ['叶盐香囊', 'powder-bag'], ['锈羽风向标', 'paper-windmill']],
    3: [['口袋黄昏', 'sunset'], ['会响的叶子', 'musical-notes'], ['海的便条', 'paper-boat'], ['羽毛罗盘', 'compass'], ['墨色折扇', 'folded-paper'],
        ['半扇窗', 'window'], ['别在风上的针', 'needle-drill'], ['书签城堡', 'castle'],
        ['叶脉星图', 'astrolabe'], ['旧灯塔模型', 'lighthouse'], ['盖过章的雾', 'fog'], ['护符鼓', 'drum'], ['停摆的钟', 'cuckoo-clock'],
            ['没寄的海', 'waves'], ['装风的香囊', 'wind-hole'], ['风向标鸡', 'rooster']],
    4: [['一捧黄昏', 'forward-sun'], ['森林的回信', 'forest'], ['海的全文', 'big-wave'], ['风的家谱', 'whirlwind'], ['黑夜样品', 'night-sky'],
        ['城堡的钥匙', 'skeleton-key'], ['停住的日出', 'sunrise'], ['整座图书馆', 'bookshelf']],
};
export const fruitSeeds = [['日种', 'sunflower'], ['月种', 'moon'], ['星种', 'flat-star'], ['钟种', 'ringing-bell']];
