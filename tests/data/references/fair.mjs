// Eggs, bags and the chessboard.
export const references = [
    ['act_lucky_bag', 'mid', 'item'],
    ['act_hatch', 'cost_item[][0]', 'item'],
    ['act_hatch', 'expect_reward[][0]', 'item'],
    ['act_checkerboard_grid', 'mid', 'item'],
    ['act_checkerboard_grid', 'scr', 'pictogram'],
];
