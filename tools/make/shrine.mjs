// Paints the inside of the artifacts' shrine.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/shrine.mjs';

export const make = (folder) => paintHouse(folder, rooms);
