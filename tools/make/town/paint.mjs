// From a model to its light, on several processors at once, and from there to files.
import { once } from 'node:events';
import { Worker } from 'node:worker_threads';

import { png } from '../pictures/png.mjs';
import { RoomLight } from '../rooms/light.mjs';
import { Evening } from './evening.mjs';
import { channels, tile } from './light.mjs';
import { materials, paths } from './materials.mjs';
import { treeOf } from './rays.mjs';

function shared(Type, from) {
    const numbers = new Type(new SharedArrayBuffer(from.length * Type.BYTES_PER_ELEMENT));
    numbers.set(from);
    return numbers;
}

// In a form that several workers can read at once, all triangles in the order of their tree.
export function packed(solids) {
    const names = [...new Set(solids.materials)], numbers = new Map(names.map((name, i) => [name, i])), { order, ...tree } = treeOf(solids.corners);
    const places = new Float64Array(solids.places.length);
    order.forEach((from, i) => { for (let k = 0; k < 6; ++k) places[6 * i + k] = solids.places[6 * from + k]; });
    return {
        paths, names, materials: names.map((name) => materials[name]), kinds: shared(Uint16Array, order.map((i) => numbers.get(solids.materials[i]))),
        things: shared(Uint8Array, order.map((i) => solids.things[i])), places: shared(Float64Array, places), lamps: shared(Float64Array, solids.lamps),
        boxes: shared(Float64Array, tree.boxes), links: shared(Uint32Array, tree.links), sheets: shared(Float64Array, tree.sheets),
    };
}

// Every so-manyth row of tiles. A view has the size of its picture, and what its light needs: that of a room or of the evening.
export function paintRows(model, view, light, first = 0, step = 1) {
    const lit = view.camera ? new RoomLight(model, view) : new Evening(model, view);
    if (model.paths !== paths) paths.splice(0, paths.length, ...model.paths);
    for (let y = first * tile; y < view.height; y += step * tile) for (let x = 0; x < view.width; x += tile) lit.paint(x, y, view, light);
    return light;
}

// They stay for the next picture, and don't keep the program from ending. More would be faster for one maker alone, but each
// has to warm up, and the build runs many makers at once.
export const crew = 2;
const painters = [];

export async function paintTogether(model, view) {
    const light = new Float32Array(new SharedArrayBuffer(4 * view.width * view.height * channels));
    while (painters.length < crew) painters.push(new Worker(new URL('./painter.mjs', import.meta.url)));
    await Promise.all(painters.map(async (painter, first) => {
        painter.ref();
        painter.postMessage([model, view, light, first, crew]);
        await once(painter, 'message');
        painter.unref();
    }));
    return light;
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
