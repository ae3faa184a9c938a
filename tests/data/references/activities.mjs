export const references = [
    ['active', 'src', 'pictogram'],
    ['active', 'land', 'landscape'],
    ['active', ({ person }) => [`person/${person}`], 'pictogram'],
    ['active', 'id', 'event_days'],
    ['event_days', 'id', 'active'],
    ['event_kind', ({ id }) => [Math.floor(id / 1000)], 'active'],
    ...[
        'charge_count', 'crazy_feed_back', 'charge_per_day', 'act2_mrlc_conf', 'act2_mrdb_conf', 'seven_total_cz',
        'seven_cz', 'act_xfhl', 'special_palace_conf', 'open_act_jhsd',
    ].map((table) => [table, 'gifts[][0]', 'item']),
    ['act_level_rank_award', 'awardList[][0]', 'item'],
    ['act_level_rank_award', 'titleId', 'title_config'],
];
