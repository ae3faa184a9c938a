// Paints the crater where the world boss waits.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/crater.mjs';

export const make = (folder) => paintHouse(folder, rooms);
