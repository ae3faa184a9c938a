// Where things are found: the sixty chapters of the road to the sun, and the screens that give something.

// Six stretches of ten chapters: from the town of lamps to the edge where the sun got stuck.
export const chapters = [
    '萤灯镇', '打烊的市集', '回声峡谷', '晾着的麦田', '三岔路口第四条', '迷路人的客栈', '磨坊与风的官司', '睡着的桥', '邮差的近路', '旧门',
    '迟叶林', '不落叶的坡', '熊的草原', '蘑菇议会', '倒着长的井', '听风台', '树屋税务所', '萤火沼', '鹿角小径', '最后一场雪',
    '锈钟山脚', '丢零件的工坊', '齿轮瀑布', '静心雷池', '修会的空椅子', '第七座半钟', '檐兽长廊', '打更人的环路', '断绳', '守钟者之手',
    '盐月滩', '不退的潮', '沉船船坞', '歌女的礁石', '贝壳海关', '七沉湾', '灯塔会走路', '海图背面', '九首合议厅', '雾中渡口',
    '静默图书馆', '缺页长廊', '咳嗽的书架', '禁借区', '回沙阶', '倒影宫门', '没有镜子的舞会', '人偶的后台', '伯爵的考勤簿', '良夜花园',
    '余烬坡', '炉火集市', '地狱实习处', '焚羽巢', '影子晾晒场', '正午遗址', '龙的旧日历', '长明之路', '挽日台', '地平线',
];

const difficulties = { normal: [2, '普通'], hard: [3, '困难'] };

// A stage that drops the thing: its way, and the three texts that go beside it.
export function stage(difficulty, chapter, number) {
    const [digit, mode] = difficulties[difficulty];
    return {
        way: ['COPY_CHAPTER', digit, chapter, number],
        title: chapters[chapter - 1],
        mode: `${mode} ${chapter}-${number}`,
        hint: ['打赢之后翻翻地上，常有人落下这个'],
    };
}

// Screens. Their words stand in the table role_miaoshu.
const screen = (...way) => ({ way, title: '', mode: '', hint: [''] });
export const tavern = screen('LUCKYDRAW', 1);
export const tavernShop = screen('LUCKYDRAW', 2);
export const road = screen('COPY', 0);
export const rebels = screen('COPY', 3);
export const sealing = screen('ADVENTUREVIEW', 0);
export const arena = screen('FUNBENVIEW', 1);
export const tower = screen('FUNBENVIEW', 2);
export const contest = screen('FUNBENVIEW', 3);
export const islands = screen('FUNBENVIEW', 4);
export const dailyRuins = screen('FUNBENVIEW', 7);
export const plunder = screen('FUNBENVIEW', 8);
export const worldMap = screen('FUNBENVIEW', 10);
export const worldBoss = screen('FUNBENVIEW', 11);
export const cityWar = screen('FUNBENVIEW', 13);
export const melting = {
    card: screen('FENJIE_MAIN', 1),
    gear: screen('FENJIE_MAIN', 2),
    spirit: screen('FENJIE_MAIN', 3),
};
export const composing = screen('FENJIE_MAIN', 4);
export const recharge = screen('RECHARGEVIEW', 0);
export const events = screen('ACTIVITY', 1001);
export const guild = {
    redBags: screen('GUILD_VIEW', 1),
    dungeon: screen('GUILD_VIEW', 2),
    home: screen('GUILD_VIEW', 3),
};
export const shop = {
    arena: screen('SHOP_ENTRANCE', 1),
    guild: screen('SHOP_ENTRANCE', 2),
    soul: screen('SHOP_ENTRANCE', 3),
    tower: screen('SHOP_ENTRANCE', 4),
    honour: screen('SHOP_ENTRANCE', 5),
};

// The columns of an item row that tell where it comes from.
export function foundAt(...places) {
    if (!places.length) return {};
    const way = { formView: places.map((place) => place.way) };
    if (places.every((place) => !place.title)) return way;
    return {
        ...way,
        jump_font: places.map((place) => place.title),
        mode: places.map((place) => place.mode),
        jump_desc: places.map((place) => place.hint),
    };
}
