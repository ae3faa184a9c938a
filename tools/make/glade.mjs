// Paints the clearing of the adventures.
import { rooms } from './rooms/glade.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
