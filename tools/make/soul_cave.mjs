// Paints the cave where souls are spent.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/soul_altar.mjs';

export const make = (folder) => paintHouse(folder, rooms);
