export const references = [
    ['map_region', 'life', 'effect'],
    ['map_region', 'land', 'landscape'],
    ['map_region', 'finds[][0]', 'grid_conf'],
    ['grid_conf', 'item', 'item'],
    ['grid_res_conf', ({ id }) => [Math.floor(id / 100) % 100], 'grid_conf'],
    ['sub_boss', 'src', 'card'],
    ['sub_boss', 'rank_awards[][][0]', 'item'],
    ['sub_boss', 'atk_awards[][0]', 'item'],
    ['sub_boss', 'join_awards[][0]', 'item'],
];
