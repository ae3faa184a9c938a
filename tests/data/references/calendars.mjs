// Activities that go by the calendar.
export const references = [
    ['act_daily', 'awards[][0]', 'item'],
    ['xs_task', 'awards[][0]', 'item'],
    ['xs_task', 'url[0]', 'view'],
    ['xs_task_open', 'limit_item[][0]', 'item'],
    ['xs_task_open', 'open_tasks[]', 'xs_task'],
    ['act_opengodcard_award', 'mid', 'item'],
    ['act_opengodcard_award1', 'mid', 'item'],
    ...['act_oldman_task', 'act_oldman_welfare', 'act_oldman_shop', 'act_oldman_cz'].map((table) => [table, 'awards[][0]', 'item']),
    ...['act_year_mrdb', 'act_year_limit_task', 'act_year_limit_shop', 'act_year_login'].map((table) => [table, 'awardList[][0]', 'item']),
    ['act_old_player_come_back', 'itemList[][0]', 'item'],
    ['double_sign', 'signConf[][0]', 'item'],
];
