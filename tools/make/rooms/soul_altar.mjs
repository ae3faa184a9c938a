// A basin in a cave that the tide has left behind. What lies in its water shines by itself.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const ghost = [0.3, 1, 0.82], deep = [0.16, 0.42, 0.85], pink = [1, 0.5, 0.75];

const glowing = (color, glow, power) => ({ ...materials.light, color, glow: glow.map((c) => c * power) });
materials.soulWater = glowing([0.02, 0.16, 0.18], [0.08, 0.62, 0.52], 0.6);
materials.soulRim = glowing([0.2, 0.8, 0.7], [0.2, 0.95, 0.8], 0.9);
materials.cave = { ...materials.rock, color: [0.09, 0.14, 0.22], second: [0.14, 0.2, 0.3] };
materials.coralRed = { ...materials.plaster, color: [0.62, 0.16, 0.26] };

function basin(s) {
    for (const [r, y, h, kind] of [[4.2, 0, 0.4, 'dark'], [3.5, 0.4, 0.45, 'stone'], [2.9, 0.85, 0.5, 'marble']]) s.round(0, y, 0, r, r * 0.97, h, 40, kind);
    s.round(0, 1.35, 0, 2.5, 2.5, 0.04, 40, 'gold', { top: 'soulWater' });
    for (let i = 0; i < 48; ++i) { const a = (2 * PI * i) / 48,
        b = (2 * PI * (i + 1)) / 48; s.beam([2.5 * sin(a), 1.45, 2.5 * cos(a)], [2.5 * sin(b), 1.45, 2.5 * cos(b)], 0.12, 'soulRim', 0.08); }
    s.lamp(0, 2.6, 0.6, ghost, 12, 10); s.lamp(0, 1.9, 3.4, ghost, 3, 5);
}
function coral(s, x, z, size, seed) {
    const random = chance(seed);
    for (let i = 0; i < 6; ++i) { const a = random(-0.9, 0.9), h = size * random(1, 2.4),
        to = [x + h * 0.5 * sin(a), h, z + 0.3 * cos(a * 3)]; s.beam([x, 0, z], to, 0.2 * size, 'coralRed'); s.lump(...to, 0.2 * size, 'coralRed', i + 1,
        { rough: 0.1 }); }
}
export const rooms = {
    'soul-altar': {
        size: [640, 1136], rays: 5, air: [0.1, 0.16, 0.24],
        view: { eye: [0, 7.4, 17], target: [0, 2.6, 0], focus: 1090, centre: [320, 520] },
        mood: { lamps: 1.5, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(9);
            s.quad([-14, -0.02, 16], [14, -0.02, 16], [14, -0.02, -12], [-14, -0.02, -12], 'dark');
            basin(s);
            for (let i = 0; i < 44; ++i) { const a = PI * (0.42 + (1.16 * i) / 43),
                r = random(8, 10.5); for (let k = 0; k < 4; ++k) s.lump(r * sin(a), 0.6 + 3.1 * k, r * cos(a), random(1.9, 2.8), 'cave', 5 * i + k + 1,
                { rough: 0.3 }); }
            for (let i = 0; i < 16; ++i) s.round(random(-7, 7), random(8.5, 11), random(-7, 0), 0.05, random(0.4, 0.9), random(2, 4), 7, 'cave');
            coral(s, -5.2, 1.6, 1.1, 2); coral(s, 5.4, 0.8, 1.2, 5); coral(s, -4.2, -3.6, 1, 8); coral(s, 4.4, -3.8, 1, 3);
            for (const [x, z, c] of [[-6, 3.5, pink], [6, 3, deep], [0, -5, deep], [-5, -4, deep], [5.5, -4, pink]]) s.lamp(x, 4, z, c, 8, 10);
            return s;
        },
    },
};
