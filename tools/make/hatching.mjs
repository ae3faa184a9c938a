// The nest in which eggs are hatched.
import { rooms } from './rooms/hatching.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
