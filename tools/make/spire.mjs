// Paints the tower that players climb: three of its floors, as its screen shows them. It goes on above and below.
import { mkdirSync, writeFileSync } from 'node:fs';

import * as build from './town/buildings.mjs';
import { up } from './town/camera.mjs';
import { develop, hours, smoothed } from './town/develop.mjs';
import { cut, packed, paintTogether } from './town/paint.mjs';
import { Solids, chance } from './town/solids.mjs';

const { PI, cos, sin } = Math;
const width = 640, height = 1136, metre = 20;
const ledges = { first: 236, apart: 215 }; // their front edges, from the lower edge of the screen
const body = 8.6, ledge = 12.4;
const storey = ledges.apart / metre / up[1], first = (ledges.first / metre - ledge * up[2]) / up[1];
const evening = { ...hours.night, sun: [1.5, 0.62, 0.42], sky: [0.34, 0.34, 0.72], lamps: 1.7, bright: 0.86 };
const lamplight = [1, 0.6, 0.26], magic = [0.5, 0.5, 1];

function floorOf(s, i) {
    const random = chance(i + 20);
    // the gate from which its guardian steps, and windows on both sides
    s.at(0, 0, body * 0.985, {}, () => {
        s.box(0, 0, 0, 4.6, 5.6, 0.5, 'marble'); s.round(0, 5.3, -0.1, 2.3, 2.3, 0.5, 12, 'marble');
        s.quad([-1.6, 0, 0.3], [1.6, 0, 0.3], [1.6, 5, 0.3], [-1.6, 5, 0.3], 'wood', [0.2, 0]);
        for (const y of [1.1, 3.6]) s.box(0, y, 0.34, 3.2, 0.24, 0.1, 'iron');
        s.box(0, 6, 0.6, 0.6, 0.8, 0.6, 'light');
        s.lamp(0, 6, 2.2, lamplight, 16, 10);
    });
    for (const turn of [-1, 1]) {
        s.at(0, 0, 0, { turn: turn * 0.62 }, () => s.at(0, 0, body, {}, () => build.pane(s, 0, 3, 1.3, 2.6, { arched: true })));
        s.at(0, 0, 0, { turn: turn * 0.98 }, () => s.at(0, 0, body, {}, () => build.hanging(s, 0, 7.8, 1.5, 4.4, i % 2 ? 'banner' : 'pennant')));
        s.at(0, 0, 0, { turn: turn * 0.86 }, () => s.at(0, 0, ledge - 0.6, {},
            () => { s.round(0, 0, 0, 0.4, 0.3, 1.5, 8, 'iron'); s.lump(0, 1.9, 0, 0.5, 'crystal', 7); s.lamp(0, 2.2, 0.8, magic, 9, 8); }));
    }
    // a ledge of stone with a rim of gold, and what grows on it
    s.round(0, -1, 0, ledge - 1.2, ledge, 1, 40, 'marble', { top: 'paving' });
    s.round(0, -0.3, 0, ledge + 0.1, ledge + 0.1, 0.24, 40, 'gold', { top: null });
    s.round(0, -1.9, 0, body, ledge - 1.2, 0.9, 40, 'stone', { top: null });
    for (let k = 0; k < 9; ++k) { const a = random(-1.2, 1.2); s.lump((ledge + 0.05) * sin(a), -0.5 - random(0, 0.5), (ledge + 0.05) * cos(a),
        random(0.3, 0.55), ['leaf', 'pine', 'autumn'][k % 3], i * 10 + k, { flat: 1.2 }); }
    s.round(0, 8.6, 0, body + 0.2, body + 0.2, 0.4, 36, 'gold', { top: null });
    // stairs around the wall
    const side = i % 2 ? -1 : 1, steps = 20;
    for (let k = 0; k < steps; ++k) { const a = side * (0.95 + (0.95 * k) / steps),
        y = (storey * (k + 1)) / steps; s.at((body + 1.4) * sin(a), y - 0.6, (body + 1.4) * cos(a), { turn: a },
        () => s.box(0, 0, 0, 0.75, 0.6, 2.8, 'stone')); }
}

function spire() {
    const s = new Solids();
    for (let i = -2; i <= 4; ++i)
        s.at(0, first + i * storey, 0, {}, () => {
            s.round(0, 0, 0, body, body, storey, 36, 'wall', { top: null });
            floorOf(s, i);
        });
    return s;
}

export async function make(folder) {
    mkdirSync(`${folder}/tower`, { recursive: true });
    const light = await paintTogether(packed(spire()), { sight: 'wall', rays: 5, width, height, below: 0 });
    writeFileSync(`${folder}/tower/floors.png`, cut(develop(light, smoothed(light, width, height), width, height, evening), width,
        { x: 0, y: 0, w: width, h: height }));
}
