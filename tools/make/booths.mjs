// Paints the booths on the fairground of the activities.
import { rooms } from './rooms/booths.mjs';
import { paintHouse } from './rooms/paint.mjs';

export const make = (folder) => paintHouse(folder, rooms);
