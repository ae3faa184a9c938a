// Paints the table where gems are set and fed.
import { rooms } from './rooms/jeweller.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
