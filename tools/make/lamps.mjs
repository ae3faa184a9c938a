// Paints the room where a guild prays.
import { rooms } from './rooms/lamps.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
