// Paints the practice islands.
import { rooms } from './rooms/archipelago.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
