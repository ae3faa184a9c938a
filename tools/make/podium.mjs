// Paints the place of the tournament's champion.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/podium.mjs';

export const make = (folder) => paintHouse(folder, rooms);
