// Paints the rooms of the tavern, each in its own light.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/tavern.mjs';

export const make = (folder) => paintHouse(folder, rooms);
