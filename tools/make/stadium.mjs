// Paints the arena of the tournament, and what its fighters stand on.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/stadium.mjs';

export const make = (folder) => paintHouse(folder, rooms);
