// On the fairground: a drum full of balls, from which the lottery is drawn, and crystals that give back more than they get.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.86, 0.66], cool = [0.6, 0.7, 1];
const colors = { cherry: [0.8, 0.06, 0.06], lemon: [0.95, 0.62, 0.06], mint: [0.1, 0.6, 0.34], azure: [0.08, 0.34, 0.8], plum: [0.5, 0.12, 0.66],
    cream: [0.9, 0.84, 0.74] };
for (const [name, color] of Object.entries(colors)) materials[name] = { ...materials.plaster, color, second: color };

function hoop(s, r, turn, wide) {
    const parts = 30, at = (i) => { const a = (2 * PI * i) / parts, x = r * cos(a); return [x * cos(turn), r * sin(a), x * sin(turn)]; };
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1), wide, 'gold');
}

materials.gem = { ...materials.crystal, color: [0.1, 0.5, 0.72], glow: [0.08, 0.5, 0.72].map((c) => c * 0.22) };
materials.core = { ...materials.crystal, color: [0.6, 0.9, 1], glow: [0.1, 0.34, 0.4] };

function crystal(s, x, z, r, high, [lean, back], material) {
    const sides = 6, at = (i, by, y) => { const a = (2 * PI * i) / sides; return [x + (lean * y) / high + by * sin(a), y,
        z + (back * y) / high + by * cos(a)]; };
    for (let i = 0; i < sides; ++i) {
        s.quad(at(i, 0.7 * r, 0), at(i + 1, 0.7 * r, 0), at(i + 1, r, 0.74 * high), at(i, r, 0.74 * high), material);
        s.triangle(at(i, r, 0.74 * high), at(i + 1, r, 0.74 * high), [x + lean, high, z + back], material);
    }
}

export const rooms = {
    'crystal-heap': {
        size: [230, 270], rays: 9, air: [0.2, 0.26, 0.36],
        view: { eye: [0, 7, 22], target: [0, 2.1, 0], focus: 960, centre: [115, 118] },
        mood: { lamps: 1.1, bright: 0.9 },
        build() {
            const s = new Solids();
            const heap = [[0, 0, 0.72, 4.7, [0.2, 0]], [-0.9, 0.2, 0.5, 3.4, [-0.9, 0.2]], [0.95, 0.1, 0.54, 3.7, [0.9, 0]],
                [-0.4, 0.8, 0.42, 2.4, [-0.3, 0.5]], [0.6, 0.9, 0.38, 2, [0.5, 0.6]], [-1.5, 0.5, 0.34, 1.7, [-0.8, 0.3]], [1.6, 0.5, 0.32, 1.6, [0.8, 0.3]]];
            heap.forEach(([x, z, r, high, lean], i) => crystal(s, x, z, r, high, lean, i % 3 === 1 ? 'core' : 'gem'));
            for (let i = 0; i < 9; ++i) { const a = (2 * PI * i) / 9; s.lump(1.7 * sin(a), 0.05, 0.4 + 1.1 * cos(a), 0.45, 'rock', i + 1, { flat: 0.6 }); }
            s.lamp(-5, 8, 9, warm, 44, 28); s.lamp(5, 3, 7, cool, 26, 20); s.lamp(0, 1, 2.4, [0.3, 0.8, 1], 5, 7);
            return s;
        },
    },
    'lottery-drum': {
        size: [400, 380], rays: 9, air: [0.24, 0.22, 0.3],
        view: { eye: [0, 3, 24], target: [0, 0.1, 0], focus: 1310, centre: [194, 200] },
        mood: { lamps: 1.1, bright: 0.9 },
        build() {
            const s = new Solids(), random = chance(12), names = Object.keys(colors), r = 2.1;
            for (let i = 0; i < 46; ++i) { const a = random(0, 2 * PI), up = random(-0.86, 0.28),
                out = random(0.2, 0.8) * Math.sqrt(1 - up * up); s.lump(r * out * cos(a), r * up * 0.86, r * out * sin(a), 0.37, names[i % names.length], 1,
                { rough: 0 }); }
            for (let i = 0; i < 5; ++i) hoop(s, r + 0.06, (PI * i) / 5 + 0.16, 0.07);
            const ring = (y, by) => { const parts = 30,
                at = (i) => [by * cos((2 * PI * i) / parts), y, by * sin((2 * PI * i) / parts)]; for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1), 0.09,
                'gold'); };
            ring(0, r + 0.08); ring(1.4, 1.6); ring(-1.4, 1.6);
            for (const k of [-1, 1]) {
                s.beam([k * 2.7, -2.75, 0.4], [k * 2.32, 0.1, 0], 0.26, 'banner'); s.beam([k * 2.7, -2.75, -0.6], [k * 2.32, 0.1, 0], 0.26, 'banner');
                s.lump(k * 2.36, 0.06, 0.02, 0.3, 'gold', 1, { rough: 0 });
            }
            s.beam([2.4, 0, 0], [3.1, 0, 0], 0.14, 'gold'); s.beam([3.1, 0, 0], [3.1, 0.9, 0], 0.14, 'gold'); s.lump(3.1, 1.05, 0, 0.24, 'cherry', 1,
                { rough: 0 });
            s.box(0, -3.1, 0, 6.6, 0.36, 2.4, 'banner'); s.box(0, -2.76, 0, 6.2, 0.08, 2.1, 'gold');
            s.round(0, -2.7, 0.3, 0.7, 0.5, 0.34, 18, 'gold'); s.lump(0, -2.14, 0.3, 0.34, 'cherry', 1, { rough: 0 });
            s.lamp(-6, 8, 11, warm, 60, 30); s.lamp(6, 2, 8, cool, 16, 20); s.lamp(0, 0, 5, warm, 3, 7);
            return s;
        },
    },
};
