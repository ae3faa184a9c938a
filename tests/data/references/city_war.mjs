export const references = [
    ['wszd_lm', 'speed_conf', 'wszd_lm_speed'],
    ['wszd_lm', 'store_conf', 'wszd_lm_store'],
    ['wszd_rank_awards', 'awards[][0]', 'item'],
    ...['wszd_shop', 'wszd_award_shop'].map((shop) => [shop, 'items[][0]', 'item']),
];
