// Paints the cave where runes are cut.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/rune_cave.mjs';

export const make = (folder) => paintHouse(folder, rooms);
