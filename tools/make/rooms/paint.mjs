// Rooms from their models to their pictures. A house is a file beside this one, which exports its `rooms` by the names of
// their pictures.
import { mkdirSync, writeFileSync } from 'node:fs';

import { evened } from '../pictures/edges.mjs';
import { png } from '../pictures/png.mjs';
import { develop, smoothed } from '../town/develop.mjs';
import { packed, paintTogether } from '../town/paint.mjs';

async function paint({ size: [width, height], rays, air, view, mood, build }) {
    const light = await paintTogether(packed(build()), { width, height, rays, air, camera: view });
    const hour = { sun: [0, 0, 0], sky: [1, 1, 1], air: [0, 0, 0], ...mood };
    return png(width, height, evened(develop(light, smoothed(light, width, height), width, height, hour), width, height));
}

export async function paintHouse(folder, rooms) {
    mkdirSync(`${folder}/room`, { recursive: true });
    for (const [name, room] of Object.entries(rooms)) writeFileSync(`${folder}/room/${name}.png`, await paint(room));
}
