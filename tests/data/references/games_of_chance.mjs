// Of a lucky star: the ring, then its gifts, each a list of [item, amount].
const given = ({ name, value }) => {
    if (name === 'itemList') return value.map(([, item]) => item).filter((item) => item > 0);
    if (name === 'pop_items') return value.map(([item]) => item);
    return ['treasure_items', 'rank_items'].includes(name) ? value.flat().map(([item]) => item) : [];
};

export const references = ['act_lucky_star', 'act_lucky_star_2', 'act_lucky_star_3'].map((table) => [table, given, 'item']);
