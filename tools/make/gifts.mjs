// Paints what lies about where few gifts are listed.
import { rooms } from './rooms/gifts.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
