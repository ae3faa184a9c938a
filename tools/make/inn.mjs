// Paints the player's room at the inn.
import { rooms } from './rooms/inn.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
