// From a model to its light, on several processors at once, and from there to files.
import { availableParallelism } from 'node:os';
import { Worker, isMainThread, workerData } from 'node:worker_threads';

import { png } from '../pictures/png.mjs';
import { sights } from './camera.mjs';
import { Light, channels, grow } from './light.mjs';
import { paths } from './materials.mjs';

function shared(Type, from) {
    const numbers = new Type(new SharedArrayBuffer(from.length * Type.BYTES_PER_ELEMENT));
    numbers.set(from);
    return numbers;
}

// In a form that several workers can read at once.
export function packed(solids) {
    const names = [...new Set(solids.materials)], corners = shared(Float32Array, solids.corners), { boxes, links, order } = grow(corners);
    return {
        names, corners, boxes: shared(Float32Array, boxes), links: shared(Uint32Array, links), order: shared(Uint32Array, order),
            places: shared(Float32Array, solids.places),
        kinds: shared(Uint8Array, solids.materials.map((name) => names.indexOf(name))), things: shared(Uint8Array, solids.things),
            lamps: shared(Float32Array, solids.lamps),
    };
}

// Every so-manyth row. A view is as large as its picture and begins so far below the place that its sight calls 0.
export function paintRows(model, { sight, width, height, below, rays }, light, first = 0, step = 1) {
    const lit = new Light(model, sights[sight]);
    for (let y = first; y < height; y += step) for (let x = 0; x < width; ++x) lit.point(x, height - 1 - y - below, rays, light, (y * width + x) * channels);
    return light;
}

export async function paintTogether(model, view) {
    const light = shared(Float32Array, new Float32Array(view.width * view.height * channels)), step = Math.min(6, availableParallelism());
    const work = (first) => new Promise((done, failed) => new Worker(new URL(import.meta.url),
        { workerData: { model, paths, view, light, first, step } }).on('error', failed).on('exit', done));
    await Promise.all(Array.from({ length: step }, (_, first) => work(first)));
    return light;
}

if (!isMainThread) {
    const { model, view, light, first, step } = workerData;
    paths.push(...workerData.paths);
    paintRows(model, view, light, first, step);
}

// A part of a picture, as a file.
export function cut(bytes, width, { x, y, w, h }, opacity = (at) => bytes[4 * at + 3]) {
    const part = new Uint8Array(w * h * 4);
    for (let row = 0, to = 0; row < h; ++row)
        for (let column = 0; column < w; ++column, to += 4) {
            const at = (y + row) * width + x + column;
            part.set(bytes.subarray(4 * at, 4 * at + 3), to);
            part[to + 3] = opacity(at);
        }
    return png(w, h, part);
}
