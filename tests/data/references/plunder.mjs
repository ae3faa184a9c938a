const peace = 2, cards = 4, finds = 17, pieces = 18;
const named = ({ id, value }) =>
    id === 1 ? value : id === peace ? value.map(([[item]]) => item) : id === cards || id === finds ? value.map(([item]) => item) : id === pieces ? value.flat()
        : [];
export const references = [['soul_global', named, 'item']];
