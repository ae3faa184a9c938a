// The money tree, and what falls from it.
import { rooms } from './rooms/money_tree.mjs';
import { paintHouse } from './rooms/paint.mjs';
import { range, writeTable } from './world/table.mjs';

export function make(folder) {
    writeTable(folder, 'zhaocai_count', range(1, 200).map((level) => ({ id: level, reward_jb: 1900 + 100 * level })));
    return paintHouse(folder, rooms);
}
