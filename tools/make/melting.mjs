// Paints the fire that makes one of five.
import { rooms } from './rooms/melting.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
