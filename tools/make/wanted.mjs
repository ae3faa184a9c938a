// Paints the wall with the posters of those who are wanted.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/wanted.mjs';

export const make = (folder) => paintHouse(folder, rooms);
