// Paints what lies below the guild's house: its rooms, and the way through each of them.
import { rooms as way } from './rooms/causeway.mjs';
import { rooms } from './rooms/cellar.mjs';
import { paintHouse } from './rooms/paint.mjs';

export async function make(folder) {
    await paintHouse(folder, rooms);
    await paintHouse(folder, way);
}
