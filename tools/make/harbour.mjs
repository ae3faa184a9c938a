// Paints the landing stage where the first purchases come ashore.
import { rooms } from './rooms/harbour.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
