// The soldiers of the opening battle move on joints: their drawings part by part, and what each part does.
import { mkdirSync, writeFileSync } from 'node:fs';

import { figure } from './figures/kit.mjs';
import { soldiers } from './figures/soldiers.mjs';

// Keys of turns in degrees, and of ways (`all` is the whole soldier); see res/effect/README.md.
const moves = {
    stand: { seconds: 1.6, loop: true, all: [[0, 0, 0], [0.5, 0, -4], [1, 0, 0]],
        body: [[0, 0], [0.5, 1.5], [1, 0]], head: [[0, 0], [0.5, -3], [1, 0]], arm: [[0, 0], [0.5, -4], [1, 0]], shield: [[0, 0], [0.5, 4], [1, 0]],
            cape: [[0, 0], [0.5, -2], [1, 0]] },
    act: { seconds: 0.9, events: [[0.42, 'hit']], all: [[0, 0, 0], [0.3, 14, 6, 'out'], [0.45, -20, -8, 'in'], [0.7, -16, -6], [1, 0, 0]],
        left: [[0, 0], [0.45, 14], [1, 0]], right: [[0, 0], [0.45, -16], [1, 0]], body: [[0, 0], [0.3, 10], [0.45, -12], [0.7, -10], [1, 0]],
            head: [[0, 0], [0.45, 8], [1, 0]],
        arm: [[0, 0], [0.3, 62, 'out'], [0.45, -84, 'in'], [0.7, -76], [1, 0]], shield: [[0, 0], [0.45, -20], [1, 0]], cape: [[0, 0], [0.45, 10], [1, 0]] },
    hurt: { seconds: 0.45, all: [[0, 0, 0], [0.25, 14, 6, 'out'], [1, 0, 0]],
        body: [[0, 0], [0.25, 12, 'out'], [1, 0]], head: [[0, 0], [0.25, 12], [1, 0]], arm: [[0, 0], [0.25, 22], [1, 0]],
            shield: [[0, 0], [0.25, -24], [1, 0]] },
    run: { seconds: 1, all: [[0, -420, 0], [0.12, -368, 8], [0.25, -316, 0], [0.37, -262, 8], [0.5, -210, 0], [0.62, -158, 8], [0.75, -104, 0], [0.88, -50, 6],
        [1, 0, 0]],
        left: [[0, 30], [0.25, -30], [0.5, 30], [0.75, -30], [1, 0]], right: [[0, -30], [0.25, 30], [0.5, -30], [0.75, 30], [1, 0]],
            body: [[0, 8], [0.9, 8], [1, 0]],
        arm: [[0, 12], [0.25, -12], [0.5, 12], [0.75, -12], [1, 0]], shield: [[0, -16], [0.25, 16], [0.5, -16], [0.75, 16], [1, 0]],
            cape: [[0, 8], [0.9, 8], [1, 0]] },
};

// How large each is, what lights up when it strikes, and how its strike differs.
const ranks = {
    70301801: { name: 'old-knight', size: 0.54, light: { like: 'slash', color: 'steel', from: 0.34, scale: 1.1, at: [-50, -40] } },
    70301802: { name: 'old-crossbow', size: 0.54, light: { like: 'flash', color: 'gold', from: 0.4, at: [0, -50] },
        act: { all: [[0, 0, 0], [0.3, 0, -8, 'out'], [0.45, 0, -8], [0.5, 0, 12, 'out'], [1, 0, 0]], body: 0,
            arm: [[0, 0], [0.3, -6, 'out'], [0.45, -6], [0.5, 10, 'out'], [1, 0]] } },
    70301803: { name: 'old-bearer', size: 0.54, light: { like: 'slash', color: 'fire', from: 0.34, scale: 1.1, at: [-50, -40] },
        act: { arm: [[0, 0], [0.3, 24, 'out'], [0.45, -48, 'in'], [0.7, -42], [1, 0]] } },
    70303503: { name: 'old-giant', size: 0.7, light: { like: 'stones', from: 0.4, at: [0, -130] },
        act: { all: [[0, 0, 0], [0.3, 0, 34, 'out'], [0.45, 0, -6, 'in'], [1, 0, 0]], body: 0,
            arm: [[0, 0], [0.3, 110, 'out'], [0.45, -16, 'in'], [0.7, -12], [1, 0]],
                shield: [[0, 0], [0.3, -110, 'out'], [0.45, 16, 'in'], [0.7, 12], [1, 0]] } },
};

// On the field of the drawings, but for the ground: that is where a battle expects their soles.
const hips = [200, 400], middle = [200, 250], soles = 480, ground = -148;

// A part has the dark rim that whole figures get from the client.
const rim = (drawing) => drawing.replace(/stroke="[^"]+"/g, 'stroke="#1a0d22"').replace(/stroke-width="([\d.]+)"/g,
    (_, width) => `stroke-width="${Number(width) + 7}"`);
const picture = (drawing, size) => figure(rim(drawing), drawing).replace('width="400" height="500"', `width="${400 * size}" height="${500 * size}"`);

// A part turns about its joint, and what is above the hips turns with them.
function hung([part, joint], picture, size, turns) {
    const way = ([x, y], [toX, toY]) => [(toX - x) * size, (y - toY) * size], root = [200, soles + ground / size];
    const hangingFrom = (from) => ({ at: way(from, joint), turn: turns[part] ?? 0, layers: [{ picture, at: way(joint, middle) }] });
    if (['body', 'left', 'right'].includes(part)) return hangingFrom(root);
    return { at: way(root, hips), turn: turns.body ?? 0, layers: [hangingFrom(hips)] };
}

export function make(folder) {
    for (const part of ['soldier', 'effect']) mkdirSync(`${folder}/${part}`, { recursive: true });
    for (const [id, { name, size, light, ...own }] of Object.entries(ranks)) {
        const parts = soldiers[name], file = (at) => `soldier/${name}-${at}.svg`;
        parts.forEach(([, , drawing], at) => writeFileSync(`${folder}/${file(at)}`, picture(drawing, size)));
        const animations = Object.entries(moves).map(([move, { seconds, loop, events, ...usual }]) => {
            const { all, ...turns } = { ...usual, ...own[move] }, start = move === 'run' ? [[0, -420, ground], [1, 0, ground]] : [0, ground];
            const shadow = { picture: 'glow', color: 'night', at: start, scale: [2 * size, 0.45 * size], opacity: 0.6 };
            const body = { at: all, layers: parts.map((part, at) => hung(part, file(at), size, turns)) };
            return { name: move, seconds, loop, events, layers: [shadow, body, ...(move === 'act' ? [light] : [])] };
        });
        writeFileSync(`${folder}/effect/${id}.json`, JSON.stringify({ about: name, animations }));
    }
}
