// Paints the stairs out of the sea.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/duel_stairs.mjs';

export const make = (folder) => paintHouse(folder, rooms);
