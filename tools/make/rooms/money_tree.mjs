// The tree that carries gold: coins among its leaves, and some that have fallen already.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const sun = [1, 0.86, 0.6], sky = [0.66, 0.56, 1];

materials.bark = { ...materials.trim, color: [0.3, 0.13, 0.08], second: [0.3, 0.13, 0.08] };
materials.foliage = { ...materials.leaf, color: [0.1, 0.34, 0.1], second: [0.26, 0.5, 0.1] };
materials.coin = { ...materials.gold, color: [0.95, 0.56, 0.1], glow: [0.34, 0.17, 0.02] };

function coin(s, x, y, z, r, turn) {
    s.at(x, y, z, { turn }, () => {
        const sides = 14, at = (i, by, out) => [by * cos((2 * PI * i) / sides), by * sin((2 * PI * i) / sides), out];
        for (let i = 0; i < sides; ++i) {
            s.triangle([0, 0, 0.05], at(i, 0.74 * r, 0.05), at(i + 1, 0.74 * r, 0.05), 'coin');
            s.quad(at(i, 0.74 * r, 0.05), at(i, r, 0.1), at(i + 1, r, 0.1), at(i + 1, 0.74 * r, 0.05), 'coin');
            s.quad(at(i, r, 0.1), at(i, r, -0.06), at(i + 1, r, -0.06), at(i + 1, r, 0.1), 'coin');
        }
        s.box(0, -0.24 * r, 0.07, 0.48 * r, 0.48 * r, 0.06, 'bark');
    });
}

function trunk(s) {
    s.round(0, 0, 0, 0.95, 0.5, 0.75, 13, 'bark'); s.round(0, 0.75, 0, 0.5, 0.42, 1, 13, 'bark'); s.round(0, 1.75, 0, 0.42, 0.5, 0.9, 13, 'bark');
    for (const [from, to, wide] of [[[-0.1, 2.2, 0], [-1.7, 3.8, 0.2], 0.42], [[0.1, 2.2, 0], [1.75, 3.7, 0.1], 0.42],
        [[0, 2.4, 0], [0.1, 4.6, 0], 0.5]]) s.beam(from, to, wide, 'bark');
    for (let i = 0; i < 9; ++i) { const a = (2 * PI * i) / 9 + 0.2; s.beam([0.3 * sin(a), 0.6, 0.3 * cos(a)], [1.3 * sin(a), -0.06, 1.15 * cos(a)], 0.26,
        'bark'); }
}

export const rooms = {
    'money-tree': {
        size: [500, 440], rays: 9, air: [0.17, 0.15, 0.21],
        view: { eye: [0, 5.4, 30], target: [0, 3.35, 0], focus: 1600, centre: [250, 212] },
        mood: { lamps: 1.15, bright: 0.86 },
        build() {
            const s = new Solids(), random = chance(8);
            trunk(s);
            const crowns = [[0, 5.1, -0.2, 1.6], [-1.6, 4.7, 0, 1.35], [1.65, 4.65, 0, 1.4], [-2.65, 3.75, 0.2, 1.05], [2.7, 3.65, 0.2, 1.1],
                [-0.8, 6, -0.3, 1], [0.9, 5.95, -0.3, 1], [0, 4.1, 0.8, 1]];
            crowns.forEach(([x, y, z, r], i) => {
                s.lump(x, y, z, r, 'foliage', i + 3, { flat: 0.85 });
                for (let k = 0; k < 8; ++k) { const a = random(0, 2 * PI),
                    up = random(-0.6, 1); s.lump(x + 0.94 * r * cos(a) * (1 - 0.4 * up * up), y + 0.78 * r * up, z + 0.5 * r * Math.abs(sin(a)) + 0.2,
                    random(0.26, 0.46), 'foliage', 9 * i + k + 20, { flat: 0.8 }); }
            });
            const hung = [[-3.1, 3.1], [-2.35, 4.15], [-1.75, 3.35], [-1.5, 5.05], [-0.85, 4.25], [-0.6, 5.75], [0, 3.4], [0.15, 4.85], [0.75, 6.2],
                [0.95, 4.05], [1.55, 5.25], [2, 3.35], [2.35, 4.3], [3.15, 3.2], [-0.1, 6.55]];
            hung.forEach(([x, y], i) => coin(s, x, y, 1.75 - 0.28 * Math.abs(y - 4.3) - 0.1 * Math.abs(x), 0.33 + 0.05 * (i % 3), 0.5 * sin(2.3 * i)));
            for (let i = 0; i < 26; ++i) { const a = random(0, 2 * PI),
                d = random(0.9, 2.6); s.round(d * sin(a), 0.05 * (i % 3), 0.5 + 0.55 * d * cos(a), 0.24, 0.24, 0.07, 14, 'coin'); }
            s.lamp(-6, 10, 12, sun, 70, 34); s.lamp(7, 4, 9, sky, 26, 26); s.lamp(0, 4.4, 4, sun, 7, 8);
            return s;
        },
    },
};
