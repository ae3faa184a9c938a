// Adventures: who walks in his sleep and is sealed before he hurts himself, and whom one meets beside the way.
import { cardRow } from './world/ids.mjs';
import { amount, questionRow, thing, who } from './world/questions.mjs';
import { writeTable } from './world/table.mjs';

const gold = 221051001, diamond = 221051002, badge = 221051003, blackStone = 221051009, soul = 221051010;
const sparkStone = 221033002, echoStone = 221066002, gemBag = 221023060;
const shortStory = 221061001, longStory = 221062001, goodStory = 221063001;

// ---- the sleepwalkers, one after the other ----

const sleepers = [
    [6010, 1, '梦游的莫里', 5, ['呼……左满舵……呼……', '船没沉，是枕头湿了。', '工钱？明天发。哪个明天？', '别敲甲板，我在睡觉。', '海里怎么长树了……靠岸。',
        '第八次下水，谁扶我一把……']],
    [6003, 2, '梦游的九敖', 10, ['三号脑袋睡了，请找四号。', '五票赞成做梦，四票失眠。', '谁在打呼？都说不是自己。', '梦里也要开会。散会。呼……',
        '八号抢了我的被子。', '数到第九只羊，是我自己。']],
    [6006, 2, '梦游的石砚', 15, ['三百年了，腿终于不麻了。', '梦见自己是块软石头。', '我的屋檐呢？谁搬走了？', '云……比人准时……呼……', '站着也能睡，这是本事。',
        '别碰，刚晒干的。']],
    [6007, 2, '梦游的绯夜', 25, ['我没睡，我在闭眼加班。', '考勤表上替我画个圈。', '关灯……哦，天没黑过。', '今天请假，梦里也请假。', '披风就是被子，省事。',
        '晚宴改早餐，菜不变。']],
    [6005, 2, '梦游的嘎吱', 50, ['这条梦我收了，留下买路钱。', '抢来的枕头，睡得真香。', '袋子里是什么？是我自己。', '还你还你……明天还……',
        '嘘，宝贝们在睡觉。', '谁踩我影子？要收费的。']],
];
const hurt = [
    '嘶——这张封条好凉。', '贴歪了，往左一点。', '再睡五分钟……', '谁拿纸糊我？', '痒，那儿是痒痒肉。', '这字不错，哪家写的？', '别贴眼睛，我还要做梦。',
    '好好好，我不动。', '额头满了，贴背上吧。', '轻点，梦要碎了。', '撕下来会疼吗？', '又一张？我又不是信封。', '唔……梦里下纸了。', '贴到我梦里来了！',
];
const die = ['好了好了，我回床上去睡。', '别忘了帮我关灯……呼……'];

// A fallen one leaves stories of one kind: by weight, at most, at least, and how often of a hundred.
const stories = (most, least) => [shortStory, longStory, goodStory].map((id) => [id, 10, most, least, 100]);
const sleeperRows = sleepers.map(([key, form, boosname, maxHp, normal], at) => ({
    id: 10001 + at, boosname, maxHp, nextid: 10001 + ((at + 1) % sleepers.length), src: cardRow(key, form - 1), awards: at ? stories(12, 5) : stories(2, 1),
        normal, hurt, die,
}));

// ---- encounters ----

const kinds = [
    { id: 1, name: '挑战BOSS', img_icon: 'crossed-swords', valid_time: 7200, land: 'volcano', words: '要过去？先打赢我。' },
    { id: 2, name: '神秘商店', img_icon: 'knapsack', valid_time: 7200, src: cardRow(3003, 0), land: 'lamp-bay', words: '只摆一个时辰的摊，看上就拿走。' },
    { id: 3, name: '伙伴修行', img_icon: 'meditation', valid_time: 7200, use_time: 1200, src: cardRow(6014, 2), land: 'heaven',
        words: '坐下，静心。过一会儿来接我。' },
    { id: 4, name: '神秘老人', img_icon: 'monk-face', valid_time: 7200, src: cardRow(4005, 0), land: 'card-3', words: '年轻人，我考考你。' },
];

// Who stands in front, and his company. `harder`: so many levels above the player.
const gang = (leader, ...others) => [others[0], leader, others[1], others[2], others[3], others[4]].map((key) => cardRow(key, 0));
const bear = gang(3002, 1003, 1003, 1002, 1006, 1003), owl = gang(4003, 2002, 1005, 1005, 3003, 1005), captain = gang(4002, 2003, 2003, 1001, 1006, 1001);
const foes = [['赖床的苔背熊', bear, 0], ['抢信的夜枭', owl, 0], ['讨债的独眼贝', captain, 0], ['没睡醒的苔背熊', bear, 3], ['彻夜不归的夜枭', owl, 3]];
const foeRows = foes.map(([boss_name, basic_army, harder], at) => ({
    id: 1001 + at, boss_name, awards: [[diamond, 5], [blackStone, 5]], gailv_awards: [[sparkStone, 10, 3333], [gemBag, 1, 3333], [echoStone, 10, 3333]],
        basic_army, harder, gailv: 100,
}));

const offers = [[sparkStone, 100, 300, 240], [221062002, 50, 100, 80], [221023055, 1, 450, 360], [221023061, 1, 200, 160]];
const offerRows = offers.map(([mid, amount, money_price, discount], at) => ({ id: at + 1, mid, amount, money_type: 2, money_price, discount, gailv: 50 }));

const practice = [[gold, 50000], [diamond, 50], [badge, 1000], [blackStone, 3000], [soul, 500]];
const practiceRows = practice.map((award, at) => ({ id: at + 1, awards: [award], gailv: 100 }));

// ---- what the old man asks ----

const questions = [
    who(1001, '偷灯油、偷灯芯、偷灯罩', '谁*，唯独不偷懒？', [1005, 2001]),
    who(1002, '守了三百年的门', '*，连门都没了的，是谁？', [5001, 6006]),
    who(1003, '讨厌别人问它能不能吃', '谁*？', [1006, 3002]),
    who(1004, '先把全镇扫了一遍', '主人没回来，谁*？', [2002, 1002]),
    who(1005, '拿糖纸补翅膀', '谁*，飞起来哗啦作响？', [4003, 1001]),
    who(1006, '误吞一面铜锣', '谁*，一打嗝就像开饭？', [1003, 4005]),
    who(2002, '没有一只乌鸦敢递投诉信', '谁上任三十年，*？', [1002, 4005]),
    who(2003, '左手锅盖，右手锅铲', '*，说的是谁？', [4004, 2002]),
    who(3001, '剑法是跟晾衣杆学的', '谁的*？', [5005, 4002]),
    who(3002, '背上长出半片草原', '一觉睡醒，谁*？', [5008, 6012]),
    who(3003, '长暮三百年没下过雨', '*，谁还在卖伞？', [6015, 2001]),
    who(4001, '拆开过七座钟', '谁*，装回去六座半？', [4004, 7003]),
    who(4002, '为了让它们轮流睡觉', '谁戴眼罩，是*？', [6010, 4003]),
    who(4003, '长暮没有早晚', '*，谁从不迟到？', [4005, 2002]),
    who(4004, '脾气不高，锤子很高', '个子不高，*。他是？', [5004, 4001]),
    who(4005, '没有夜，更还是要打的', '“*。”这话是谁说的？', [2002, 7003]),
    who(4006, '静默图书馆里唯一敢出声的人', '*是谁？', [3003, 5007]),
    who(5005, '把影子还回来', '谁办成了所有委托，除了“*”？', [6005, 5003]),
    thing(221011002, '热汤', '喝一口，想起家', '什么东西，*？', ['黑麦面包', '酒馆全席']),
    thing(221011005, '旧拳套', '前一位主人赢过三场', '*的，是哪一副？', ['新拳套', '冠军拳套']),
    thing(221011009, '铜封条', '附说明书，魔物看不懂', '*。这是哪种封条？', ['纸封条', '金封条']),
    thing(221011014, '震天锣', '首领先醒', '敲一下什么，*？', ['小战鼓', '大战鼓']),
    thing(221011015, '通缉令', '抓错过三次镇长', '凭它*。它是什么？', ['决斗帖', '换货令']),
    thing(221015021, '早签', '早晨已经停办三百年', '*，哪支签还照发？', ['午签', '夜签']),
    thing(221015023, '晚签', '四支签里唯一准时的', '*是哪支？', ['早签', '午签']),
    thing(221023045, '漂流木箱', '箱子里装着别人的假期', '*。那是什么箱子？', ['铜灯宝箱', '小补给箱']),
    thing(221023057, '昼灯宝箱', '关着一小块中午', '据说哪只宝箱里*？', ['金灯宝箱', '银灯宝箱']),
    thing(221063001, '好故事', '听过的人都说自己在场', '*。那是什么？', ['长故事', '史诗']),
    thing(221065001, '史诗', '太长，一般只讲结尾', '什么东西*？', ['传说', '长故事']),
    thing(221063003, '月光粉', '月亮挂久了', '*会掉什么？', ['火绒', '蜂蜡']),
    amount(['item', 221011002, 'exp'], '点', '一碗热汤，恢复多少体力？', [5, 20], 10),
    amount(['item', 221011010, 'exp'], '次', '一张金封条，能多封几次魔？', [2, 10], 5),
    amount(['item', 221062001, 'exp'], '点', '听完一个长故事，伙伴长多少经验？', [500, 8000], 2000),
    amount(['item', 221011007, 'exp'], '次', '戴上冠军拳套，能多打几场竞技场？', [1, 3], 5),
    amount(['open_func', 3002, 'level'], '级', '竞技场几级开门？', [10, 25]),
    amount(['open_func', 3010, 'level'], '级', '几级以后，能去敲世界首领？', [21, 45]),
];
const places = '221123121311111212113112332112233221';
const pays = [[gold, 30000], [diamond, 30], [badge, 1000]];
const answerRows = questions.map((question, at) => {
    const [item, count] = pays[at % pays.length];
    return { ...questionRow(question, at + 1, Number(places[at])), awards: [[item, count]], fail_awards: [[item, count / 2]], gailv: 100 };
});

// A minimum gap, a guarantee and a chance; then how often each kind comes.
const settings = { refresh_qy_rate: [5, 10, 5000], refresh_every_rate: [10000, 10000, 10000, 10000] };

export function make(folder) {
    writeTable(folder, 'adventure', sleeperRows);
    writeTable(folder, 'qiyu_type', kinds);
    writeTable(folder, 'qiyu_boss', foeRows);
    writeTable(folder, 'qiyu_shop', offerRows);
    writeTable(folder, 'qiyu_practice', practiceRows);
    writeTable(folder, 'qiyu_answer', answerRows);
    writeTable(folder, 'qiyu_global', Object.entries(settings).map(([name, value], at) => ({ id: at + 1, name, value })));
}
