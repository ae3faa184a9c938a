// Paints the wall on which a guild counts what was done.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/tally.mjs';

export const make = (folder) => paintHouse(folder, rooms);
