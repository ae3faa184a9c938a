// Makes the rings in which the champion of all towns stands.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/astrolabe.mjs';

export const make = (folder) => paintHouse(folder, rooms);
