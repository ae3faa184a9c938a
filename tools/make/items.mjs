// The item table: cards, shards, equipment, gems, runes, props and materials together.
import { itemRows as cards } from './cards.mjs';
import { itemRows as equipment } from './equipment.mjs';
import { itemRows as gems } from './gems.mjs';
import { foundAt } from './world/places.mjs';
import { fruitSeeds, materials, props } from './world/props.mjs';
import { materialStages, seedStages } from './world/road.mjs';
import { writeTable } from './world/table.mjs';

const prop = ([id, name, icon, color, describe, deeds, places], at) => ({
    id,
    type: 2,
    name,
    describe,
    color,
    sort: 100 + at,
    overlap: 9999,
    src: id,
    modelSrc: id,
    icon,
    ...deeds,
    ...foundAt(...places),
});

const material = (id, [name, icon], color, describe, places) => ({
    id,
    type: 7,
    name,
    describe,
    color,
    sort: 10 - color,
    overlap: 9999,
    src: id,
    icon,
    price: 50 * 4 ** (color - 2),
    ...foundAt(...places),
});

const layers = [
    '路边捡的。弯腰三次，总有一次值得。',
    '三样小东西拼的，谁也不肯先松手。',
    '已经看不出原来是什么了，这就叫手艺。',
    '放在掌心，位置自己醒了。',
];
const materialRows = [
    ...Object.entries(materials).flatMap(([layer, group]) =>
        group.map((thing, at) =>
            material(
                710100001 + layer * 1000 + at,
                thing,
                Number(layer) + 1,
                layers[layer - 1],
                layer === '1' ? materialStages(at) : [], // the others are made of these
            ),
        ),
    ),
    ...fruitSeeds.map((thing, at) =>
        material(710201001 + at, thing, 3, '种下去，过一会儿就会想结果。', seedStages(at)),
    ),
];

export const itemRows = () => [...cards(), ...equipment(), ...gems(), ...props.map(prop), ...materialRows];

export function make(folder) {
    writeTable(folder, 'item', itemRows());
}
