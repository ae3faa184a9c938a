// What opens with a level of the player is written down wherever somebody reads about it: at the gate, in the hub, in
// reminders and promises. They name the same level.
import { existsSync, readFileSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const rowsOf = (table) => {
    const file = ['res/conf', 'res/made/conf'].map((folder) => `${root}${folder}/${table}.json`).find(existsSync);
    return Object.values(JSON.parse(readFileSync(file, 'utf8')));
};

const columns = {
    open_func: ['font', 'level'],
    fuben_active: ['name', 'lv'],
    task_tips: ['des', 'lv'],
    role_miaoshu: ['buy_tl', 'lv'],
    role_lv_up: ['buy_tl', 'lv'],
    shop_in: ['font', 'limit'],
    'active/registry': ['name', 'lv'],
};
const gates = { mf_openlimit: '秘法', guild_lv_limit: '创建教团', chat_world: '世界频道聊天', hardlevel: '战役困难关卡', baoshixiangqiang: '宝石镶嵌',
    cross_war: '跨服争霸', faction_war: '阵营战', open_rank_level: '开服排行榜' };

const told = new Map();
const tell = (feature, level, where) => told.set(feature, [...(told.get(feature) ?? []), { level: Math.max(1, level ?? 0), where }]);
for (const [table, [name, level]] of Object.entries(columns)) for (const row of rowsOf(table)) tell(row[name], row[level], table);
for (const { name, value } of [...rowsOf('sys_conf'), ...rowsOf('kai')]) if (name in gates) tell(gates[name], value, name);

const faults = [...told].filter(([, levels]) => new Set(levels.map(({ level }) => level)).size > 1);
for (const [feature, levels] of faults)
    console.log(`${feature} opens at ${levels.map(({ level, where }) => `${level} in ${where}`).join(', ')}`);

// Advice may come later than the place that it sends to, but not before.
const opens = new Map(rowsOf('role_miaoshu').map(({ name, page, lv }) => [`${name} ${page}`, lv]));
const early = rowsOf('strategy_conf_3').filter(({ viewid: [view, page = 0], limited_LV: level }) => opens.get(`${view} ${page}`) > level);
for (const { id, viewid, limited_LV: level } of early) console.log(`strategy ${id} sends to ${viewid.join(' ')} from level ${level}, before it opens`);
process.exit(faults.length + early.length ? 1 : 0);
