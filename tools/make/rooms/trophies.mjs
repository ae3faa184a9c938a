// Where goals are kept that somebody has reached: cups, medals and stars on lit shelves, and the newest one on a pillar.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.72, 0.4], rose = [1, 0.5, 0.55], violet = [0.6, 0.42, 1];

materials.panelling = { ...materials.wood, color: [0.16, 0.065, 0.05], second: [0.16, 0.065, 0.05] };
materials.velvet = { ...materials.plaster, color: [0.13, 0.05, 0.2], second: [0.13, 0.05, 0.2] };
materials.trophy = { ...materials.gold, color: [0.72, 0.44, 0.12], glow: [1, 0.58, 0.16].map((c) => c * 0.12) };
materials.argent = { ...materials.gold, color: [0.52, 0.54, 0.64] };
materials.copperware = { ...materials.gold, color: [0.5, 0.23, 0.11] };
materials.bulb = { ...materials.light, glow: [1, 0.7, 0.34].map((c) => c * 1.5) };

const metals = ['trophy', 'argent', 'copperware'];

function cup(s, x, y, z, size, metal) {
    for (const [from, low, high, h] of [[0, 0.3, 0.26, 0.12], [0.12, 0.1, 0.07, 0.3], [0.42, 0.12, 0.34, 0.26], [0.68, 0.34, 0.4, 0.4]]) s.round(x,
        y + from * size, z, low * size, high * size, h * size, 16, metal, { top: from > 0.6 ? 'velvet' : metal });
    for (const k of [-1, 1]) for (let i = 0; i < 5; ++i) { const at = (t) => [x + k * size * (0.36 + 0.24 * sin(PI * t)), y + size * (1 - 0.5 * t),
        z]; s.beam(at(i / 5), at((i + 1) / 5), 0.06 * size, metal); }
}
function star(s, x, y, z, size, metal) {
    const at = (i, r) => [x + r * size * sin((PI * i) / 5), y + size * 0.55 + r * size * cos((PI * i) / 5), z];
    for (let i = 0; i < 10; ++i) s.triangle([x, y + size * 0.55, z + 0.12 * size], at(i + 1, i % 2 ? 0.5 : 0.22), at(i, i % 2 ? 0.22 : 0.5), metal);
    s.round(x, y, z, 0.22 * size, 0.16 * size, 0.1 * size, 10, metal);
}
function medal(s, x, y, z, size, metal) {
    s.quad([x - 0.16 * size, y + 0.5 * size, z], [x + 0.16 * size, y + 0.5 * size, z], [x + 0.16 * size, y + 1.1 * size, z],
        [x - 0.16 * size, y + 1.1 * size, z], 'banner');
    const at = (i) => [x + 0.27 * size * sin((2 * PI * i) / 16), y + 0.32 * size + 0.27 * size * cos((2 * PI * i) / 16), z + 0.05];
    for (let i = 0; i < 16; ++i) s.triangle([x, y + 0.32 * size, z + 0.14], at(i + 1), at(i), metal);
}

export const rooms = {
    trophies: {
        size: [640, 1136], rays: 5, air: [0.14, 0.09, 0.16],
        view: { eye: [0, 6.4, 18], target: [0, 5, 0], focus: 1180, centre: [320, 560] },
        mood: { lamps: 1.75, bright: 1 },
        build() {
            const s = new Solids(), random = chance(6);
            s.quad([-9, 0, 15], [9, 0, 15], [9, 0, -1], [-9, 0, -1], 'wood'); s.quad([-9, 0, -1], [9, 0, -1], [9, 20, -1], [-9, 20, -1], 'velvet');
            for (const x of [-5.1, -1.72, 1.72, 5.1]) s.box(x, 0, -0.4, 0.3, 18, 1.3, 'panelling');
            for (let row = 0; row < 8; ++row) {
                const y = 1.2 + 2.05 * row;
                s.box(0, y - 0.16, -0.35, 10.6, 0.16, 1.4, 'panelling'); s.box(0, y - 0.2, 0.36, 10.6, 0.07, 0.06, 'trophy');
                for (const [from, to] of [[-4.8, -2], [-1.4, 1.4], [2, 4.8]]) {
                    s.box((from + to) / 2, y + 1.8, 0.1, to - from, 0.05, 0.1, 'bulb'); s.lamp((from + to) / 2, y + 1.2, 0.9, warm, 0.9, 2.6);
                    for (let x = from + 0.45; x < to; x += random(0.78, 1)) [cup, star, medal, cup][Math.floor(random(0, 4))](s, x, y,
                        -0.2 + random(-0.15, 0.15), random(0.95, 1.2), metals[Math.floor(random(0, 3))]);
                }
            }
            s.box(0, 0, -0.2, 11, 1.05, 1.6, 'panelling');
            s.round(0, 0, 4, 3, 3, 0.04, 40, 'velvet'); for (const r of [2.85, 2.5]) { const at = (i) => [r * sin((2 * PI * i) / 48), 0.07,
                4 + r * cos((2 * PI * i) / 48)]; for (let i = 0; i < 48; ++i) s.beam(at(i), at(i + 1.03), 0.07, 'trophy', 0.03); }
            s.round(0, 0, 4, 0.85, 0.8, 0.22, 8, 'marble'); s.round(0, 0.22, 4, 0.6, 0.56, 1.1, 8, 'marble'); s.round(0, 1.32, 4, 0.78, 0.82, 0.16, 8,
                'trophy', { top: 'marble' }); cup(s, 0, 1.48, 4, 1.5, 'trophy');
            s.lamp(0, 5, 6.4, warm, 7, 8); s.lamp(0, 9, 9, rose, 5, 14); s.lamp(-5, 4, 8, violet, 4, 10); s.lamp(5, 4, 8, violet, 4, 10);
            return s;
        },
    },
};
