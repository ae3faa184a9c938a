// Paints the chamber where the tower's bosses wait.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/keep.mjs';

export const make = (folder) => paintHouse(folder, rooms);
