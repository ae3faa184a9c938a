// Paints the hall that every guild meets in.
import { rooms } from './rooms/guild.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
