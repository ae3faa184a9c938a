// What recharging brings later.
export const references = [
    ['act_invest_growth', 'itemList[][0]', 'item'],
    ['act_invest_welfare', 'itemList[][0]', 'item'],
    ['act_rebate', 'gifts[][0]', 'item'],
];
