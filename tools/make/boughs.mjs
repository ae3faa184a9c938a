// Paints the boughs of the fruit trees.
import { rooms } from './rooms/boughs.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
