// Paints the observatory, where stars are fed.
import { rooms } from './rooms/observatory.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
