const ofChapter = ({ id }) => [Math.floor(id / 100)];
const stages = (table) => [
    [table, 'model', 'card'],
    [table, 'army[]', 'card'],
    [table, 'awards[][0]', 'item'],
    [table, ofChapter, 'guild_chapter'],
];
export const references = [
    ['gonghui', 'qf_awards[][0]', 'item'],
    ['guild_chapter', 'levels[]', 'guild_fuben'],
    ['guild_chapter', 'award[][0]', 'item'],
    ...stages('guild_fuben'),
    ...stages('guild_fuben_ios_sh'),
    ['guild_chapter_hurt_rank', 'itemList[][0]', 'item'],
    ['guild_chapter_hurt_rank', 'time_items[][0]', 'item'],
    ['guild_chapter_hurt_rank', ofChapter, 'guild_chapter'],
    ['guild_shop', 'item_id', 'item'],
    ['guild_exchange_shop', 'itemId', 'item'],
    ['guild_tech', ({ id, value }) => (id === 1 ? value.map((prize) => prize[1]) : []), 'item'],
    ['guild_task_list', 'pre_task_id', 'guild_task_list'],
    ['guild_task_list', 'viewid[0]', 'view'],
    ['guild_dayachieve_awards', 'awards[][0]', 'item'],
    ['guild_achieve_shop', 'mid', 'item'],
    ['town_guild', 'members[]', 'inhabitant'],
    ['town_guild', 'stage', 'guild_fuben'],
];
