export const references = [
    ['arcane_tree_conf', 'icon', 'pictogram'],
    ['arcane_tree_conf', 'up_conf[]', 'arcane_up'],
    ['arcane_up', 'icon', 'pictogram'],
    ['arcane_up', 'parent_levs[][0]', 'arcane_up'],
    ['arcane_up', 'tree_id', 'arcane_tree_conf'],
    ['arcane_up', ({ id, max_lev }) => [id * 100, id * 100 + max_lev], 'arcane_up_attr'],
    ['arcane_growth', 'next_id', 'arcane_growth'],
];
