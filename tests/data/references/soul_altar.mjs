export const references = [['soul_altar_goods', 'item', 'item'], ['soul_altar', 'src', 'pictogram']];
