// Makes the time machines of the world map: their pictures, and how each of them flies down the map and up.
import { mkdirSync, writeFileSync } from 'node:fs';

import { rooms } from './rooms/machines.mjs';
import { paintHouse } from './rooms/paint.mjs';

const undersides = [62, 62, 62, 32, 34, 32, 50, 50, 50, 50, 42]; // below their middles
const flight = (picture, side, below) => ({
    seconds: 1.6, loop: true, layers: [
        { picture: 'glow', color: 'night', at: [0, -below - 6], scale: [1.1, 0.28], opacity: 0.5 },
        { picture, scale: [side * 0.62, 0.62], at: [[0, 0, 0], [0.5, 0, 9], [1, 0, 0]], turn: [[0, -2], [0.5, 2], [1, -2]] },
        { picture: 'spark', count: 10, life: [0.4, 0.7], at: [0, 4 - below], scatter: [40, 6], toward: 180, speed: [40, 110], opacity: [[0, 0.9], [1, 0]] },
    ],
});

export async function make(folder) {
    await paintHouse(folder, rooms);
    const animations = Object.keys(rooms).flatMap((name, at) => [1, -1].map((side) => flight(`room/${name}.png`, side, undersides[at])));
    mkdirSync(`${folder}/effect`, { recursive: true });
    writeFileSync(`${folder}/effect/404864.json`, JSON.stringify({ about: 'Machines that travel through time, down the map and up', color: 'water',
        animations }));
}
