// Paints the room with everything that was achieved.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/trophies.mjs';

export const make = (folder) => paintHouse(folder, rooms);
