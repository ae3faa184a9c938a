// Where a guild tries its luck: a table with nine places, seen from above, and the cup that covers each of them.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const violet = [0.72, 0.45, 1], warm = [1, 0.68, 0.36], teal = [0.3, 0.9, 0.85];

materials.felt = { ...materials.plaster, color: [0.085, 0.035, 0.2], second: [0.085, 0.035, 0.2] };
materials.mat = { ...materials.plaster, color: [0.2, 0.09, 0.4], second: [0.2, 0.09, 0.4] };
materials.brass = { ...materials.gold, color: [0.62, 0.32, 0.07] };
materials.enamel = { ...materials.gold, color: [0.24, 0.07, 0.5] };
materials.brew = { ...materials.crystal, color: [0.1, 0.6, 0.55], glow: [0.1, 0.75, 0.65].map((c) => c * 0.7) };
materials.potion = { ...materials.crystal, color: [0.6, 0.2, 0.7], glow: [0.75, 0.2, 0.9].map((c) => c * 0.6) };
materials.flame = { ...materials.light, glow: [1, 0.6, 0.22].map((c) => c * 3) };
materials.ocean = { ...materials.banner, color: [0.04, 0.14, 0.3] };
const bindings = ['banner', 'ocean', 'brass', 'enamel'];

function ringOf(s, x, y, z, r, wide, material) {
    const parts = 28, at = (i) => [x + r * sin((2 * PI * i) / parts), y, z + r * cos((2 * PI * i) / parts)];
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1), wide, material, 0.04);
}
function flask(s, x, y, z, size, brew) {
    s.lump(x, y + 0.34 * size, z, 0.36 * size, brew, 1, { rough: 0, flat: 0.95 });
    s.round(x, y + 0.6 * size, z, 0.12 * size, 0.1 * size, 0.42 * size, 12, brew); s.round(x, y + 1 * size, z, 0.15 * size, 0.15 * size, 0.08 * size, 12,
        'brass');
}
function candle(s, x, y, z, tall) {
    s.round(x, y, z, 0.3, 0.26, 0.1, 14, 'brass'); s.round(x, y + 0.1, z, 0.13, 0.13, tall, 10, 'marble');
    s.lump(x, y + tall + 0.28, z, 0.12, 'flame', 1, { flat: 1.8, rough: 0 }); s.lamp(x, y + tall + 0.7, z + 0.4, warm, 3.4, 6);
}
function books(s, x, z, random) {
    let y = 0;
    for (const color of bindings) { s.at(x, y, z, { turn: random(-0.25, 0.25) },
        () => { s.box(0, 0, 0, 1.2, 0.22, 0.85, color); s.box(0.04, 0.03, 0.04, 1.18, 0.16, 0.82, 'marble'); }); y += 0.23; }
}

// Behind the table stands what has been tried out already.
function shelves(s, random) {
    s.quad([-9, -3, -8.6], [9, -3, -8.6], [9, 12, -8.6], [-9, 12, -8.6], 'trim');
    for (const y of [-1.2, 1.5]) {
        s.box(0, y, -8.1, 12, 0.16, 1.1, 'pale');
        for (let x = -4.6; x < 4.8; x += random(0.75, 1.15)) {
            if (random() < 0.55) flask(s, x, y + 0.16, -8, random(0.75, 1.2), random() < 0.5 ? 'brew' : 'potion');
            else s.box(x, y + 0.16, -8.1, 0.55, random(0.9, 1.3), 0.7, bindings[Math.floor(random(0, 4))]);
        }
    }
    for (const [x, color] of [[-3, teal], [3, warm], [0, violet]]) s.lamp(x, 3.6, -5.8, color, 4, 7);
}

// A bell of brass with a band and a knob, upside down over whatever it hides.
function bell(s) {
    const shape = [[0.98, 0], [0.95, 0.1], [0.84, 0.2], [0.78, 0.7], [0.7, 1.15], [0.52, 1.5], [0.24, 1.68]];
    for (let i = 0; i + 1 < shape.length; ++i) s.round(0, shape[i][1], 0, shape[i][0], shape[i + 1][0], shape[i + 1][1] - shape[i][1], 40,
        i === 2 || i === 3 ? 'enamel' : 'brass', { top: i + 2 === shape.length ? 'brass' : null });
    for (const [y, r] of [[0.24, 0.85], [0.68, 0.8], [1.14, 0.72]]) ringOf(s, 0, y, 0, r, 0.07, 'gold');
    for (let i = 0; i < 9; ++i) { const a = (2 * PI * i) / 9 + 0.17; s.lump(0.83 * sin(a), 0.46, 0.83 * cos(a), 0.09, 'gold', 1, { rough: 0 }); }
    s.round(0, 1.66, 0, 0.12, 0.1, 0.14, 12, 'gold'); s.lump(0, 1.92, 0, 0.19, 'gold', 1, { rough: 0 });
}

export const rooms = {
    'guild-cups': {
        size: [640, 1136], rays: 5, air: [0.13, 0.09, 0.19],
        view: { eye: [0, 34, 22], target: [0, 0, 0], focus: 2660, centre: [320, 548] },
        mood: { lamps: 1.5, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(21);
            s.quad([-9, -3, 12], [9, -3, 12], [9, -3, -9], [-9, -3, -9], 'wood');
            shelves(s, random);
            s.box(0, -0.4, 0, 8.9, 0.4, 12.4, 'trim', 'wood');
            s.box(0, 0, 0, 8.1, 0.04, 8.6, 'brass'); s.box(0, 0.04, 0, 7.9, 0.03, 8.4, 'felt');
            for (const x of [-1, 0, 1]) for (const z of [-1, 0, 1]) {
                s.round(2.45 * x, 0.07, 2.62 * z, 1.02, 1.02, 0.015, 36, 'mat'); ringOf(s, 2.45 * x, 0.09, 2.62 * z, 1.06, 0.06, 'gold');
            }
            for (const x of [-1, 1]) for (const z of [-1, 1]) { s.at(3.62 * x, 0.07, 3.85 * z, { turn: PI / 4 },
                () => s.box(0, 0, 0, 0.34, 0.05, 0.34, 'gold')); }
            flask(s, -3.3, 0, -5.2, 1.25, 'brew'); flask(s, -2.2, 0, -5.35, 0.9, 'potion'); flask(s, -1.35, 0, -5.1, 0.75, 'brew'); candle(s, 3.5, 0, -5.2,
                0.9); books(s, 1.5, -5.2, random);
            candle(s, -3.5, 0, 5.3, 0.7); s.at(-1.3, 0, 5.3, { turn: 0.16 },
                () => { s.box(0, 0, 0, 2, 0.02, 1.1, 'marble'); for (let i = 0; i < 4; ++i) s.box(-0.2, 0.02, -0.33 + 0.22 * i, 1.3 - 0.2 * (i % 2), 0.01,
                0.05, 'dark'); }); flask(s, 3.3, 0, 5.3, 0.9, 'potion');
            for (let i = 0; i < 7; ++i) s.round(1 + random(0, 1.2), 0.02 * i, 5.3 + random(-0.4, 0.4), 0.2, 0.2, 0.05, 16, 'gold');
            s.lamp(0, 6, 1, violet, 9, 12); s.lamp(-3, 3, -4.4, teal, 2.6, 6); s.lamp(3, 5, 3, warm, 4, 9); s.lamp(-3, 5, 0, warm, 3, 9);
            return s;
        },
    },
    cup: {
        size: [150, 156], rays: 8, air: [0.3, 0.24, 0.34],
        view: { eye: [0, 10.4, 16], target: [0, 0.8, 0], focus: 1090, centre: [75, 78] },
        mood: { lamps: 1.35, bright: 1 },
        build() {
            const s = new Solids();
            bell(s);
            s.lamp(-2.6, 4.4, 3.6, [1, 0.86, 0.66], 8, 9); s.lamp(2.6, 1.4, 2.6, violet, 4, 7); s.lamp(0.4, 4.6, -1, warm, 3, 7);
            return s;
        },
    },
};
