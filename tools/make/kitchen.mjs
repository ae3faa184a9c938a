// Paints the kitchen where new players are fed.
import { rooms } from './rooms/kitchen.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
