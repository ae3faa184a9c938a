// Paints the town of the main screen: a model of it in the light of the evening.
import { mkdirSync, writeFileSync } from 'node:fs';

import { evened } from './pictures/edges.mjs';
import { png } from './pictures/png.mjs';
import { seen } from './town/camera.mjs';
import { develop, hours, smoothed } from './town/develop.mjs';
import { life, sky, walkers } from './town/life.mjs';
import { channels, parts } from './town/light.mjs';
import { cut, packed, paintRows, paintTogether } from './town/paint.mjs';
import { houses, passer, passers, quay, town } from './town/scene.mjs';

const view = { sight: 'town', rays: 6 };
const whole = { ...view, width: 640, height: 936, below: 70 }; // it begins so far below a screen of 960 points

// What belongs to a house, with soft edges, and where that lies.
function outline(light, { width, height }, thing) {
    const own = (at) => light[at * channels + parts.thingAt] === thing;
    let l = width, r = 0, t = height, b = 0;
    for (let y = 0, at = 0; y < height; ++y) for (let x = 0; x < width; ++x,
        ++at) if (own(at)) { l = Math.min(l, x); r = Math.max(r, x); t = Math.min(t, y); b = Math.max(b, y); }
    const soft = (at) => { let sum = 0; for (const y of [-width, 0, width]) for (const x of [-1, 0, 1]) sum += own(at + x + y); return (sum * 255) / 9; };
    return { box: { x: l, y: t, w: r - l + 1, h: b - t + 1 }, soft };
}

// Ground and skyline, for the sky is seen through the upper rows only, and each house by itself.
function saveTown(folder, light) {
    const { width, height } = whole, soft = smoothed(light, width, height);
    let clear = 0;
    for (let at = 0; at < width * height; ++at) if (light[at * channels + parts.coverAt] < 0.999) clear = Math.floor(at / width) + 1;
    const outlines = Object.keys(houses).map((name, i) => [name, outline(light, whole, i + 1)]);
    for (const [hour, mood] of Object.entries(hours)) {
        const bytes = evened(develop(light, soft, width, height, mood), width, height),
            save = (name, ...what) => writeFileSync(`${folder}/town/${hour}-${name}.png`, cut(bytes, width, ...what));
        save('skyline', { x: 0, y: 0, w: width, h: clear });
        save('ground', { x: 0, y: clear, w: width, h: height - clear }, () => 255);
        for (const [house, { box, soft: opacity }] of outlines) save(house, box, opacity);
    }
    // From the lower left of the picture, as the client counts.
    const places = Object.fromEntries(outlines.map(([name, { box: { x, y, w, h } }]) => [name, [x, height - y - h, w, h]]));
    writeFileSync(`${folder}/town/places.json`, JSON.stringify(places, null, 1));
    return height - clear;
}

function savePasser(folder, name) {
    const [width, height] = passers[name], light = paintRows(packed(passer(name)), { ...view, width, height, below: 0 },
        new Float32Array(width * height * channels)), soft = smoothed(light, width, height);
    for (const [hour, mood] of Object.entries(hours)) writeFileSync(`${folder}/town/${hour}-${name}.png`,
        png(width, height, evened(develop(light, soft, width, height, mood), width, height)));
}

function saveEffects(folder, marks, clear) {
    const { width, height, below } = whole, onPicture = ([x, y, size]) => [x, y + below, size];
    const save = (name, effect) => writeFileSync(`${folder}/effect/${name}.json`, JSON.stringify(effect)), shore = onPicture(seen(quay))[1];
    save('town', life(marks.map(({ kind, at }) => ({ kind, at: onPicture(seen(at)) })), { left: 0, right: width, low: below, high: shore - 8 }));
    for (const hour of Object.keys(hours)) {
        const picture = (name) => `town/${hour}-${name}.png`;
        save(`town-${hour}-sky`, sky(picture('balloon'), { left: 0, right: width, low: clear, high: height + 60 }));
        save(`town-${hour}-people`, walkers(['wizard', 'baker', 'guard', 'child'].map(picture), { left: 0, right: width, y: shore + 33 }));
    }
}

export async function make(folder) {
    for (const part of ['town', 'effect']) mkdirSync(`${folder}/${part}`, { recursive: true });
    const solids = town(), clear = saveTown(folder, await paintTogether(packed(solids), whole));
    for (const name of Object.keys(passers)) savePasser(folder, name);
    saveEffects(folder, solids.marks, clear);
}
