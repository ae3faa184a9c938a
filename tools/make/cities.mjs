// Paints the cities that are fought over.
import { rooms } from './rooms/cities.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
