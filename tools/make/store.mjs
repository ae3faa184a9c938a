// Paints the shop where badges are money.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/store.mjs';

export const make = (folder) => paintHouse(folder, rooms);
