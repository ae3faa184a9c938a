// Paints the vault where diamonds come from.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/vault.mjs';

export const make = (folder) => paintHouse(folder, rooms);
