// Paints the table where a guild tries its luck, and its cups.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/cups.mjs';

export const make = (folder) => paintHouse(folder, rooms);
