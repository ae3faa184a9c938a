// Paints the rooms that the player enters, each in its own light.
import { mkdirSync, writeFileSync } from 'node:fs';

import { paint, rooms } from './rooms/paint.mjs';

export async function make(folder) {
    mkdirSync(`${folder}/room`, { recursive: true });
    for (const name of Object.keys(rooms)) writeFileSync(`${folder}/room/${name}.png`, await paint(name));
}
