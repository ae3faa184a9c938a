// Paints the attic where fragments are put together, and the house where they are taken from.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/plunder.mjs';

export const make = (folder) => paintHouse(folder, rooms);
