export const references = [
    ['act_crsytal_change', 'awardList[][0]', 'item'],
    ['act_open_server_qian_dao', 'awards[][0]', 'item'],
    ...['act_open_seven', 'act_tthl', 'act_tthl_2', 'level_gift'].map((gifts) => [gifts, 'gifts[][0]', 'item']),
];
