// A room from its model to its picture, on several processors at once.
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { png } from '../pictures/png.mjs';
import { develop, smoothed } from '../town/develop.mjs';
import { grow } from '../town/light.mjs';
import { RoomLight, camera, channels } from './light.mjs';
import * as tavern from './tavern.mjs';

export const rooms = { tavern: tavern.hall, 'door-frame': tavern.doorFrame, 'door-left': tavern.doorLeft, 'door-right': tavern.doorRight };
const strips = 4;

function paintStrip(room, light, strip) {
    const { size: [width, height], rays, air, view, build } = room, solids = build(), names = [...new Set(solids.materials)];
    const lit = new RoomLight({ ...solids, ...grow(solids.corners), names, kinds: solids.materials.map((name) => names.indexOf(name)) });
    lit.air = air;
    const eye = { rays, eye: view.eye, ray: camera(view) };
    for (let y = strip; y < height; y += strips) for (let x = 0; x < width; ++x) lit.point(x, height - 1 - y, eye, light, (y * width + x) * channels);
}

if (!isMainThread) paintStrip(rooms[workerData.room], workerData.light, workerData.strip);

export async function paint(name) {
    const { size: [width, height], mood } = rooms[name];
    const light = new Float32Array(new SharedArrayBuffer(4 * width * height * channels));
    const work = (strip) => new Promise((done, failed) => new Worker(new URL(import.meta.url), { workerData: { room: name, light, strip } }).on('error', failed).on('exit', done));
    await Promise.all(Array.from({ length: strips }, (_, strip) => work(strip)));
    const hour = { sun: [0, 0, 0], sky: [1, 1, 1], air: [0, 0, 0], ...mood };
    return png(width, height, develop(light, smoothed(light, width, height), width, height, hour));
}
