// Paints the rooms that the player enters, each in its own light. That takes a while, so the pictures are kept beside
// the packages and used again until something here changes.
import { createHash } from 'node:crypto';
import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { png } from './pictures/png.mjs';
import { RoomLight, camera, channels } from './rooms/light.mjs';
import * as tavern from './rooms/tavern.mjs';
import { develop, smoothed } from './town/develop.mjs';
import { grow } from './town/light.mjs';

const rooms = { tavern: tavern.hall, 'door-frame': tavern.doorFrame, 'door-left': tavern.doorLeft, 'door-right': tavern.doorRight };
const strips = 4; // of a picture, painted side by side

const here = fileURLToPath(new URL('.', import.meta.url));
const sources = ['rooms.mjs', ...['light', 'solids', 'materials', 'develop'].map((file) => `town/${file}.mjs`), ...readdirSync(`${here}rooms`).map((file) => `rooms/${file}`)];
const version = sources.reduce((hash, file) => hash.update(readFileSync(here + file)), createHash('sha1')).digest('hex');

function paintStrip(room, light, strip) {
    const { size: [width, height], rays, air, view, build } = room, solids = build(), names = [...new Set(solids.materials)];
    const lit = new RoomLight({ ...solids, ...grow(solids.corners), names, kinds: solids.materials.map((name) => names.indexOf(name)) });
    lit.air = air;
    const eye = { rays, eye: view.eye, ray: camera(view) };
    for (let y = strip; y < height; y += strips) for (let x = 0; x < width; ++x) lit.point(x, height - 1 - y, eye, light, (y * width + x) * channels);
}

if (!isMainThread && workerData?.room) paintStrip(rooms[workerData.room], workerData.light, workerData.strip);

async function paint(name) {
    const { size: [width, height], mood } = rooms[name];
    const light = new Float32Array(new SharedArrayBuffer(4 * width * height * channels));
    const work = (strip) => new Promise((done, failed) => new Worker(new URL(import.meta.url), { workerData: { room: name, light, strip } }).on('error', failed).on('exit', done));
    await Promise.all(Array.from({ length: strips }, (_, strip) => work(strip)));
    const hour = { sun: [0, 0, 0], sky: [1, 1, 1], air: [0, 0, 0], ...mood };
    return png(width, height, develop(light, smoothed(light, width, height), width, height, hour));
}

export async function make(folder) {
    const kept = `${here}../../node_modules/.cache/rooms-${version}`;
    if (!existsSync(kept)) {
        const fresh = `${kept}-${process.pid}`;
        mkdirSync(`${fresh}/room`, { recursive: true });
        for (const name of Object.keys(rooms)) writeFileSync(`${fresh}/room/${name}.png`, await paint(name));
        try { renameSync(fresh, kept); } catch { rmSync(fresh, { recursive: true }); } // somebody else was faster
    }
    cpSync(kept, folder, { recursive: true });
}
