// Where a guild prays: three lamps below a round window, and along the walls a candle for everybody who has been here.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const amber = [1, 0.5, 0.16], moon = [0.45, 0.68, 1], sun = [1, 0.74, 0.26], night = [0.3, 0.4, 0.95];

const glowing = (color, by) => ({ ...materials.light, glow: color.map((c) => c * by) });
materials.candle = glowing([1, 0.55, 0.2], 3);
materials.sky = { ...materials.window, color: [0.06, 0.09, 0.2], glow: [0.16, 0.3, 0.85].map((c) => c * 0.42) };
materials.copper = { ...materials.gold, color: [0.62, 0.22, 0.09] };
materials.silver = { ...materials.gold, color: [0.62, 0.68, 0.8] };
materials.copperFire = glowing([1, 0.42, 0.1], 3);
materials.silverFire = glowing([0.5, 0.74, 1], 3);
materials.goldFire = glowing([1, 0.74, 0.24], 3.6);

function roundWindow(s, y, r) {
    const sides = 24, at = (i, by) => [by * cos((2 * PI * i) / sides), y + by * sin((2 * PI * i) / sides), 0.1];
    for (let i = 0; i < sides; ++i) {
        s.triangle([0, y, 0.1], at(i, r), at(i + 1, r), 'sky',
            [[r, r], [r + r * cos((2 * PI * i) / sides), r + r * sin((2 * PI * i) / sides)],
            [r + r * cos((2 * PI * (i + 1)) / sides), r + r * sin((2 * PI * (i + 1)) / sides)]]);
        s.beam(at(i, r + 0.16), at(i + 1, r + 0.16), 0.4, 'stone', 0.4);
        if (i % 4 === 0) s.beam([0, y, 0.16], at(i, r), 0.09, 'gold');
    }
    s.lump(0, y, 0.3, 0.42, 'goldFire', 3, { rough: 0 });
    s.lamp(0, y - 0.5, 2.4, night, 4, 13);
}

// Steps up to the wall, full of candles.
function candles(s, side) {
    const random = chance(side + 20);
    for (let step = 0; step < 3; ++step) {
        const x = side * (5.35 + 0.62 * step), y = 0.45 + 0.62 * step;
        s.box(x, 0, 3.2, 0.62, y, 6, 'stone', 'pale');
        for (let z = 0.5; z < 6; z += random(0.42, 0.75)) {
            const tall = random(0.16, 0.48), at = x + random(-0.17, 0.17);
            s.round(at, y, z, 0.08, 0.08, tall, 7, 'marble');
            s.lump(at, y + tall + 0.1, z, 0.075, 'candle', 1, { flat: 1.8, rough: 0 });
        }
    }
    for (const z of [1.2, 4.4]) s.lamp(side * 5, 2.5, z, amber, 2.6, 6);
}

// The better the metal, the higher it stands.
function lamp(s, x, z, size, metal, fire, light, power) {
    s.at(x, 0, z, { scale: size }, () => {
        s.round(0, 0, 0, 1.25, 1.2, 0.2, 20, 'stone', { top: 'marble' });
        s.round(0, 0.2, 0, 0.85, 0.8, 0.2, 20, 'stone', { top: 'marble' });
        s.round(0, 0.4, 0, 0.34, 0.16, 0.5, 12, metal); s.round(0, 0.9, 0, 0.16, 0.16, 0.5, 12, metal);
        s.lump(0, 1.15, 0, 0.27, metal, 1, { flat: 0.7, rough: 0 });
        s.round(0, 1.4, 0, 0.2, 0.78, 0.3, 18, metal); s.round(0, 1.7, 0, 0.82, 0.86, 0.12, 18, metal, { top: 'dark' });
        for (let i = 0; i < 6; ++i) { const a = (2 * PI * (i + 0.5)) / 6; s.beam([0.76 * sin(a), 1.8, 0.76 * cos(a)], [0.62 * sin(a), 3.05, 0.62 * cos(a)],
            0.07, metal); }
        s.lump(0, 2.3, 0, 0.42, fire, 2, { flat: 1.45, rough: 0.08 }); s.lump(0.08, 2.82, 0, 0.17, fire, 4, { flat: 1.8, rough: 0.05 });
        s.round(0, 3.05, 0, 0.86, 0.5, 0.26, 18, metal); s.round(0, 3.31, 0, 0.5, 0.1, 0.42, 18, metal);
        s.lump(0, 3.84, 0, 0.14, metal, 1, { rough: 0 });
    });
    s.lamp(x, 2.4 * size, z + 1.3, light, power, 9);
}

export const rooms = {
    'guild-lamps': {
        size: [640, 1136], rays: 5, air: [0.09, 0.09, 0.2],
        view: { eye: [0, 13.2, 24.5], target: [0, 2.3, 4.6], focus: 1235, centre: [320, 560] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-7, 0, 16], [7, 0, 16], [7, 0, 0], [-7, 0, 0], 'paving');
            s.quad([-7, 0, 0], [7, 0, 0], [7, 13, 0], [-7, 13, 0], 'wall');
            for (const k of [-1, 1]) s.quad([k * 7, 0, k < 0 ? 16 : 0], [k * 7, 0, k < 0 ? 0 : 16], [k * 7, 13, k < 0 ? 0 : 16], [k * 7, 13, k < 0 ? 16 : 0],
                'wall');
            s.box(0, 0, 9, 2.4, 0.02, 14, 'gold'); s.box(0, 0.02, 9, 2.15, 0.01, 14, 'pennant');
            roundWindow(s, 5.6, 2.3);
            candles(s, -1); candles(s, 1);
            lamp(s, -3.8, 5.6, 0.98, 'copper', 'copperFire', amber, 5);
            lamp(s, 0, 4.2, 1.2, 'gold', 'goldFire', sun, 8);
            lamp(s, 3.8, 5.6, 0.98, 'silver', 'silverFire', moon, 6);
            return s;
        },
    },
};
