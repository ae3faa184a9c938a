// The role's own tables that follow a rule: the levels and the names that the dice may roll.
import { givenNames, surnames } from './world/names.mjs';
import { between, range, writeTable } from './world/table.mjs';

// Gentle up to level 11, then a power of the level: straight lines on a logarithmic sheet.
const gentle = [
    [1, 200],
    [11, 500],
];
const steep = [
    [12, 795],
    [100, 1325118],
    [126, 2703167],
    [200, 10800000],
].map((point) => point.map(Math.log));
export const experience = (level) =>
    Math.round(level < 12 ? between(gentle, level) : Math.exp(between(steep, Math.log(level))));

const levelRow = (level) => {
    const step = Math.min(5, 1 + Math.floor(level / 25));
    return { id: level, att_101: experience(level), att_117: step, att_118: 5 * step };
};

export function make(folder) {
    writeTable(folder, 'base_property', range(1, 200).map(levelRow));
    writeTable(
        folder,
        'role_xing',
        surnames.map((xing, at) => ({ id: at + 1, xing })),
    );
    writeTable(
        folder,
        'role_name',
        givenNames.map((ming, at) => ({ id: at + 1, ming })),
    );
}
