// Paints the arcane trees.
import { rooms } from './rooms/arcane.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
