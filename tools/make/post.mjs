// Paints the post office.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/post.mjs';

export const make = (folder) => paintHouse(folder, rooms);
