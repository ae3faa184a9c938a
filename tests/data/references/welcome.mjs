export const references = [
    ['act_first_onlinegift', 'awards[][0]', 'item'],
    ['act_limit_lev', 'gifts[][0]', 'item'],
    ['qiandao', 'awards[][0]', 'item'],
    ['qiandao_seq', 'award[][0]', 'item'],
];
