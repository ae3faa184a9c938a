// Paints the rooms that the player enters, each in its own light.
import { mkdirSync, writeFileSync } from 'node:fs';

import { paint, rooms } from './rooms/paint.mjs';
import { keptPictures } from './town/paint.mjs';

export const make = (folder) =>
    keptPictures(folder, 'rooms', ['rooms.mjs', 'rooms'], async (fresh) => {
        mkdirSync(`${fresh}/room`, { recursive: true });
        for (const name of Object.keys(rooms)) writeFileSync(`${fresh}/room/${name}.png`, await paint(name));
    });
