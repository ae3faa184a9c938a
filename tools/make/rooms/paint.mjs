// Rooms from their models to their pictures, on several processors at once. A house is a file beside this one, which
// exports its `rooms` by the names of their pictures.
import { mkdirSync, writeFileSync } from 'node:fs';
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { evened } from '../pictures/edges.mjs';
import { png } from '../pictures/png.mjs';
import { develop, smoothed } from '../town/develop.mjs';
import { grow } from '../town/light.mjs';
import { RoomLight, camera, channels } from './light.mjs';

const strips = 4;

function paintStrip(room, light, strip) {
    const { size: [width, height], rays, air, view, build } = room, solids = build(), names = [...new Set(solids.materials)];
    const lit = new RoomLight({ ...solids, ...grow(solids.corners), names, kinds: solids.materials.map((name) => names.indexOf(name)) });
    lit.air = air;
    const eye = { rays, eye: view.eye, ray: camera(view) };
    for (let y = strip; y < height; y += strips) for (let x = 0; x < width; ++x) lit.point(x, height - 1 - y, eye, light, (y * width + x) * channels);
}

if (!isMainThread) paintStrip((await import(`./${workerData.house}.mjs`)).rooms[workerData.room], workerData.light, workerData.strip);

async function paint(house, room, { size: [width, height], mood }) {
    const light = new Float32Array(new SharedArrayBuffer(4 * width * height * channels));
    const work = (strip) => new Promise((done, failed) => new Worker(new URL(import.meta.url), { workerData: { house, room, light, strip } }).on('error',
        failed).on('exit', done));
    await Promise.all(Array.from({ length: strips }, (_, strip) => work(strip)));
    const hour = { sun: [0, 0, 0], sky: [1, 1, 1], air: [0, 0, 0], ...mood };
    return png(width, height, evened(develop(light, smoothed(light, width, height), width, height, hour), width, height));
}

export async function paintHouse(folder, house, rooms) {
    mkdirSync(`${folder}/room`, { recursive: true });
    for (const [name, room] of Object.entries(rooms)) writeFileSync(`${folder}/room/${name}.png`, await paint(house, name, room));
}
