// Paints what the world map shows: the ground of each region in blocks that fit together, and what stands on it.
import { mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { png } from './pictures/png.mjs';
import { fields } from './road/fields.mjs';
import { paintGround } from './road/ground.mjs';
import { footOf, paint } from './road/paint.mjs';
import { things } from './road/things.mjs';
import { crew } from './town/paint.mjs';
import { regions } from './world/land.mjs';
import { range } from './world/table.mjs';

const block = 320, seam = 56, kinds = 4;
const smooth = (v) => { const t = Math.min(1, Math.max(0, v)); return t * t * (3 - 2 * t); };
const blend = (one, other, share) => one * (1 - share) + other * share;

// Beyond the last tile there is only evening.
function paintBeyond(width, height) {
    const bytes = new Uint8Array(width * height * 4), wave = (x, y) => Math.sin(x + 1.3 * Math.sin(y)) * Math.sin(y + 1.1 * Math.sin(1.7 * x));
    for (let y = 0, at = 0; y < height; ++y) for (let x = 0; x < width; ++x, at += 4) {
        const [u, v] = [(2 * Math.PI * x) / block, (2 * Math.PI * y) / block], cloud = 0.5 + 0.3 * wave(u, 2 * v) + 0.2 * wave(3 * u + 1, 4 * v);
        [44 + 62 * cloud, 32 + 34 * cloud, 74 + 46 * cloud, 255].forEach((value, k) => { bytes[at + k] = value; });
    }
    return bytes;
}

// The edge of all blocks of a region is the same; what lies within is not.
function paintBlocks(kind) {
    const wide = block + seam;
    const patch = (seed) => (kind === 'beyond' ? paintBeyond(wide, wide) : paintGround(kind, seed, wide, wide));
    const common = patch(-3), edge = new Float32Array(block * block * 4), at = (x, y, k) => 4 * (y * wide + x) + k;
    for (let y = 0; y < block; ++y) for (let x = 0; x < block; ++x) for (let k = 0; k < 4; ++k) {
        const across = smooth(x / seam), up = smooth(y / seam);
        const row = (line) => blend(common[at(x + (x < seam ? block : 0), line, k)], common[at(x, line, k)], x < seam ? across : 1);
        edge[4 * (y * block + x) + k] = y < seam ? blend(row(y + block), row(y), up) : row(y);
    }
    return range(1, kinds).map((number) => {
        const own = patch(-3 - 4.3 * number), bytes = new Uint8Array(edge.length);
        for (let y = 0; y < block; ++y) for (let x = 0; x < block; ++x) {
            const share = smooth((Math.min(x, y, block - 1 - x, block - 1 - y) - 6) / 60);
            for (let k = 0; k < 4; ++k) bytes[4 * (y * block + x) + k] = blend(edge[4 * (y * block + x) + k], own[at(x, y, k)], share) + 0.5;
        }
        return bytes;
    });
}

const jobs = [
    ...['beyond', ...regions.map(({ ground }) => ground)].map((kind) => (folder) => paintBlocks(kind).forEach((bytes,
        at) => writeFileSync(`${folder}/${kind}-${at}.png`, png(block, block, bytes)))),
    ...Object.entries(fields).map(([name, draw]) => (folder) => {
        const { width, height, foot, hours } = paint(draw);
        writeFileSync(`${folder}/${name}.png`, png(width, height, hours.dusk));
        writeFileSync(`${folder}/${name}.foot`, JSON.stringify(foot));
    }),
];
if (!isMainThread) {
    const { folder, first } = workerData;
    for (let at = first; at < jobs.length; at += crew) jobs[at](folder);
}

export async function make(root) {
    const folder = `${root}/map`;
    mkdirSync(folder, { recursive: true });
    const work = (first) => new Promise((done, failed) => new Worker(new URL(import.meta.url), { workerData: { folder, first } }).on('error',
        failed).on('exit', done));
    await Promise.all(range(0, crew - 1).map(work));

    // Where things stand on their pictures.
    const scenery = new Set(regions.flatMap(({ rocks, plants, sights }) => [rocks, plants, sights].flat()));
    const feet = Object.fromEntries([...scenery].map((name) => [name, footOf(things[name])]));
    for (const file of readdirSync(folder).filter((name) => name.endsWith('.foot'))) {
        feet[file.slice(0, -5)] = JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'));
        rmSync(`${folder}/${file}`);
    }
    writeFileSync(`${folder}/feet.json`, JSON.stringify(feet));
}
