// Paints the maps of the campaign: the land, the ways over it, and what stands beside them.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { png } from './pictures/png.mjs';
import { kinds, paintGround, paintWay } from './road/ground.mjs';
import { paint } from './road/paint.mjs';
import { scenery, seedOf } from './road/scenery.mjs';
import { chests, things } from './road/things.mjs';
import { crew } from './town/paint.mjs';
import { mapSize, trailNames, wayOf } from './world/trail.mjs';
import { range } from './world/table.mjs';

const { width, height } = mapSize;
const saveThing = (folder, name) => {
    const { hours, ...size } = paint(things[name]);
    for (const [hour, bytes] of Object.entries(hours)) writeFileSync(`${folder}/${hour}-${name}.png`, png(size.width, size.height, bytes));
    writeFileSync(`${folder}/${name}.size`, JSON.stringify(size));
};
const saveChest = (folder, name) => {
    const { width: w, height: h, hours } = paint(chests[name], false);
    writeFileSync(`${folder}/${name}.png`, png(w, h, hours.dusk));
};
const jobs = [
    ...kinds.flatMap((kind) => (kind === 'snow' ? [0] : [0, 1]).map((at) => (folder) => writeFileSync(`${folder}/${kind}-${at}.png`,
        png(width, height, paintGround(kind, seedOf(at), width, height))))),
    ...trailNames.map((name) => (folder) => writeFileSync(`${folder}/way-${name}.png`, png(width, height, paintWay(wayOf(name), width, height)))),
    ...Object.keys(things).map((name) => (folder) => saveThing(folder, name)),
    ...Object.keys(chests).map((name) => (folder) => saveChest(folder, name)),
];

if (!isMainThread) {
    const { folder, first } = workerData;
    for (let at = first; at < jobs.length; at += crew) jobs[at](folder);
}

export async function make(root) {
    const folder = `${root}/road`;
    mkdirSync(folder, { recursive: true });
    const work = (first) => new Promise((done, failed) => new Worker(new URL(import.meta.url), { workerData: { folder, first } }).on('error',
        failed).on('exit', done));
    await Promise.all(range(0, crew - 1).map(work));
    const sizes = Object.fromEntries(Object.keys(things).map((name) => [name, JSON.parse(readFileSync(`${folder}/${name}.size`, 'utf8'))]));
    for (const name of Object.keys(things)) rmSync(`${folder}/${name}.size`);
    for (const chapter of range(1, 60)) writeFileSync(`${folder}/${chapter}.json`, JSON.stringify(scenery(chapter, sizes)));
}
