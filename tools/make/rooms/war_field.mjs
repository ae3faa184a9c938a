// Between two camps: the one has the evening sun, the other the moon, and nobody stands in the middle.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { somebody } from './stadium.mjs';

const { PI, cos, sin } = Math;
const noon = [1, 0.66, 0.28], moon = [0.4, 0.58, 1], fire = [1, 0.5, 0.18];

const glowing = (color, glow, power) => ({ ...materials.light, color, glow: glow.map((c) => c * power) });
materials.sunDisc = glowing([1, 0.6, 0.2], [1, 0.6, 0.2], 2.4);
materials.moonDisc = glowing([0.6, 0.75, 1], [0.6, 0.78, 1], 1.6);
materials.sunCloth = { ...materials.banner, color: [0.72, 0.22, 0.05] };
materials.moonCloth = { ...materials.banner, color: [0.1, 0.15, 0.5] };
materials.sunTent = { ...materials.canvas, color: [0.8, 0.55, 0.24], second: [0.66, 0.16, 0.06] };
materials.moonTent = { ...materials.canvas, color: [0.5, 0.56, 0.72], second: [0.13, 0.17, 0.5] };
materials.chalk = { ...materials.plaster, color: [0.7, 0.66, 0.6], second: [0.7, 0.66, 0.6] };
materials.blaze = glowing([1, 0.5, 0.2], [1, 0.46, 0.12], 3);

const camps = { sun: { side: -1, cloth: 'sunCloth', tent: 'sunTent', sign: 'sunDisc', light: noon },
    moon: { side: 1, cloth: 'moonCloth', tent: 'moonTent', sign: 'moonDisc', light: moon } };

function tent(s, x, z, size, { tent: cloth, sign }) {
    s.at(x, 0, z, { scale: size }, () => {
        s.round(0, 0, 0, 1.5, 1.35, 1.1, 12, cloth, { top: null }); s.round(0, 1.1, 0, 1.6, 0.06, 1.5, 12, cloth);
        s.box(0, 0, 1.38, 0.75, 0.95, 0.1, 'dark'); s.beam([0, 2.5, 0], [0, 3.1, 0], 0.07, 'gold'); s.lump(0, 3.15, 0, 0.15, sign, 1, { rough: 0 });
    });
}
// The great flag of a camp.
function standard(s, x, z, { cloth, sign, light }) {
    s.at(x, 0, z, {}, () => {
        s.round(0, 0, 0, 0.8, 0.7, 0.35, 12, 'stone'); s.beam([0, 0.3, 0], [0, 8, 0], 0.2, 'gold'); s.beam([-1.35, 7.6, 0.1], [1.35, 7.6, 0.1], 0.14, 'gold');
        const wave = (i, down) => [-1.2 + 0.3 * i, 7.5 - down, 0.16 + 0.14 * sin(i * 1.2 + down)];
        for (let i = 0; i < 8; ++i) for (let k = 0; k < 6; ++k) s.quad(wave(i, 0.7 * (k + 1)), wave(i + 1, 0.7 * (k + 1)), wave(i + 1, 0.7 * k),
            wave(i, 0.7 * k), cloth);
        s.triangle(wave(0, 4.2), [0, 2.5, 0.2], wave(8, 4.2), cloth);
        for (let i = 0; i < 20; ++i) { const a = (2 * PI * i) / 20,
            b = a + (2 * PI) / 20; s.triangle([0, 5.6, 0.42], [0.62 * sin(b), 5.6 + 0.62 * cos(b), 0.4], [0.62 * sin(a), 5.6 + 0.62 * cos(a), 0.4], sign); }
        s.lamp(0, 6, 2.4, light, 4, 7);
    });
}
function campfire(s, x, z) {
    for (let i = 0; i < 6; ++i) { const a = (PI * i) / 3; s.beam([x + 0.5 * sin(a), 0.05, z + 0.5 * cos(a)], [x, 0.4, z], 0.13, 'trim'); }
    s.lump(x, 0.55, z, 0.26, 'blaze', 3, { flat: 1.7 }); s.lamp(x, 1, z + 0.4, fire, 5, 6);
}
// The sky changes from the one side to the other, and is brightest above the hills.
function sky(s, random) {
    const z = -16, columns = 160, rows = 88, left = -15, right = 15, low = 0, high = 21;
    const mixed = (a, b, t) => a.map((value, i) => value + (b[i] - value) * t), smooth = (t) => t * t * (3 - 2 * t);
    for (let i = 0; i < columns; ++i) for (let j = 0; j < rows; ++j) {
        const across = smooth(i / (columns - 1)), up = j / (rows - 1), name = `sky-${i}-${j}`;
        const horizon = across < 0.5 ? mixed([1, 0.4, 0.1], [0.62, 0.24, 0.36], 2 * across) : mixed([0.62, 0.24, 0.36], [0.14, 0.3, 0.85], 2 * across - 1);
        materials[name] = glowing([0, 0, 0], mixed(horizon, mixed([0.3, 0.08, 0.16], [0.02, 0.04, 0.2], across), up ** 0.7), 0.3);
        const x = [i, i + 1].map((k) => left + ((right - left) * k) / columns), y = [j, j + 1].map((k) => low + ((high - low) * k) / rows);
        s.quad([x[0], y[0], z], [x[1], y[0], z], [x[1], y[1], z], [x[0], y[1], z], name);
    }
    const disc = (x, y, r, kind) => { for (let i = 0; i < 28; ++i) { const at = (k) => [x + r * sin((2 * PI * k) / 28), y + r * cos((2 * PI * k) / 28),
        z + 0.2]; s.triangle([x, y, z + 0.2], at(i + 1), at(i), kind); } };
    disc(-6.2, 8, 1.5, 'sunDisc'); disc(6.4, 9.4, 1.1, 'moonDisc');
    for (let i = 0; i < 46; ++i) disc(random(-1, 12), random(6, 19), random(0.025, 0.07), 'moonDisc');
    for (let i = 0; i < 9; ++i) s.lump(-13 + 3.2 * i, -0.6, -12 + (i % 3), 3 + (i % 2), 'rock', i + 2, { flat: 0.75 });
}

export const rooms = {
    'war-field': {
        size: [640, 1136], rays: 5, air: [0.16, 0.13, 0.2],
        view: { eye: [0, 8.4, 25], target: [0, 3.2, 0], focus: 1120, centre: [320, 620] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(16);
            sky(s, random);
            s.quad([-22, 0, 20], [22, 0, 20], [22, 0, -14], [-22, 0, -14], 'grass');
            s.quad([-1.5, 0.02, 20], [1.5, 0.02, 20], [1, 0.02, -12], [-1, 0.02, -12], 'paving');
            for (const x of [-1.6, 1.6]) s.quad([x - 0.06, 0.03, 20], [x + 0.06, 0.03, 20], [x * 0.66 + 0.05, 0.03, -12], [x * 0.66 - 0.05, 0.03, -12],
                'chalk');
            s.round(0, 0, -0.6, 2.3, 2.15, 0.5, 28, 'stone', { top: 'marble' }); s.round(0, 0.5, -0.6, 1.8, 1.75, 0.12, 28, 'gold', { top: 'stone' });
            for (const camp of Object.values(camps)) {
                const k = camp.side;
                standard(s, k * 4.6, 0.2, camp);
                tent(s, k * 3.6, -6, 0.9, camp); tent(s, k * 6.6, -4.4, 1.05, camp); tent(s, k * 6.4, 4.2, 1, camp); tent(s, k * 9, -7, 1, camp);
                campfire(s, k * 3.9, 4.9);
                for (let i = 0; i < 15; ++i) somebody(s, k * random(2.4, 6), 0, random(1.4, 9), random);
                s.lamp(k * 7, 8, 6, camp.light, 12, 15); s.lamp(k * 5, 3, 12, camp.light, 5, 10);
            }
            s.lamp(0, 7, 5, [0.9, 0.7, 0.8], 6, 9);
            return s;
        },
    },
};
