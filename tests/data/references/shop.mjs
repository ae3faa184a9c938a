const items = (table, column) => [table, column, 'item'];
export const references = [
    ...['shop_soul_item', 'shop_vip_soul_item', 'shop_hy_item', 'shop_item'].map((shelf) => items(shelf, 'mid')),
    items('shop_integral_item', 'itemId'),
    items('vip_shop', 'goodsConf[][0]'),
    ...['act_limit_count_shop', 'act_limit_time_shop'].map((packs) => items(packs, 'itemList[][0]')),
];
