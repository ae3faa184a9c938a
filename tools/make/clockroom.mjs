// Paints the room under the roof, and the old machines that are kept there.
import { rooms } from './rooms/clockroom.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
