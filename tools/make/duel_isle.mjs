// Paints the deck beyond the sea where duels are fought.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/duel_isle.mjs';

export const make = (folder) => paintHouse(folder, rooms);
