// Paints the smithy and its anvil.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/smithy.mjs';

export const make = (folder) => paintHouse(folder, rooms);
