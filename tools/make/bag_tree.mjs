// Paints the court where a guild's red bags hang.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/bag_tree.mjs';

export const make = (folder) => paintHouse(folder, rooms);
