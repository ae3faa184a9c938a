// Paints what stands on the festival square.
import { rooms } from './rooms/fair.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
