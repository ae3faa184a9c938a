// The way through a chapter of the guild's cellar: from ledge to ledge over the dark. On the large ones somebody waits,
// on the small ones stands a chest.
import { chests } from '../road/things.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { range } from '../world/table.mjs';
import { fromAbove } from './above.mjs';

const { PI, cos, sin } = Math;
const width = 640, height = 1860;
const warm = [1, 0.62, 0.3], cold = [0.5, 0.62, 1];

materials.flame = { ...materials.light, glow: [1, 0.55, 0.18].map((c) => c * 3) };

function ledge(s, { x, z, wide }, seed) {
    const random = chance(seed);
    s.round(x, -0.45, z, wide, wide * 0.98, 0.45, 26, 'stone', { top: 'paving' });
    s.round(x, -0.02, z, wide * 0.8, wide * 0.8, 0.06, 26, 'stone', { top: 'marble' });
    s.round(x, 0.03, z, wide * 0.72, wide * 0.72, 0.03, 26, 'stone', { top: 'paving' });
    for (let i = 0; i < 5; ++i) s.round(x, -0.45 - 0.9 * (i + 1), z, wide * (0.72 - 0.13 * i), wide * (0.92 - 0.14 * i), 0.9, 11, 'rock');
    for (let i = 0; i < 7; ++i) { const a = random(0, 2 * PI); s.lump(x + 0.93 * wide * sin(a), 0.02, z + 0.93 * wide * cos(a), random(0.12, 0.26), 'rock',
        seed + i); }
}
function brazier(s, x, z) {
    s.round(x, 0, z, 0.16, 0.1, 0.7, 7, 'iron'); s.round(x, 0.7, z, 0.12, 0.3, 0.24, 9, 'gold', { top: 'dark' });
    s.lump(x, 1.12, z, 0.2, 'flame', 2, { flat: 1.6, rough: 0.12 });
    s.lamp(x, 1.4, z + 0.5, warm, 5, 7);
}
function bridge(s, from, to) { // from edge to edge
    const turn = Math.atan2(to.x - from.x, to.z - from.z), length = Math.hypot(to.x - from.x, to.z - from.z) - 0.88 * (from.wide + to.wide);
    s.at(from.x + 0.88 * from.wide * sin(turn), 0, from.z + 0.88 * from.wide * cos(turn), { turn }, () => {
        for (let i = 0; i * 0.42 < length; ++i) s.box(0, -0.16 - 0.22 * sin((PI * i * 0.42) / length), i * 0.42, 1.2, 0.09, 0.34, i % 3 ? 'pale' : 'wood');
        for (const k of [-1, 1]) for (let i = 0; i < 6; ++i) {
            const at = (j) => [k * 0.66, 0.5 - 0.35 * sin((PI * j) / 6), (length * j) / 6];
            s.beam(at(i), at(i + 1), 0.07, 'pale');
            if (i) s.beam([k * 0.66, -0.3, (length * i) / 6], at(i), 0.07, 'trim');
        }
    });
}

const chest = (which) => ({
    size: [150, 164], rays: 9, air: [0.34, 0.3, 0.4], mood: { lamps: 1.5, bright: 0.95 },
    view: { eye: [4.5, 8, 13], target: [0, 1.25, 0], focus: 500, centre: [75, 62] },
    build() {
        const s = new Solids();
        chests[which](s);
        s.lamp(5, 7, 8, warm, 40, 24); s.lamp(-6, 6, 4, cold, 16, 20);
        return s;
    },
});

const { view, ground } = fromAbove(width, height, 0);
export const rooms = {
    'cellar-chest': chest('chest3'),
    'cellar-opened': chest('opened3'),
    'cellar-way': {
        size: [width, height], rays: 4, air: [0.16, 0.15, 0.25], view, mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), ledges = range(0, 7).map((i) => {
                const [x, z] = ground(i % 2 ? 460 : 180, 95 + 220 * i);
                return { x, z, wide: i % 2 ? 1.55 : 2.5 };
            });
            ledges.forEach((one, i) => {
                ledge(s, one, i + 3);
                if (i % 2 === 0) for (const k of [-1, 1]) brazier(s, one.x + k * 1.95, one.z - 0.9);
                s.lamp(one.x - 2, 5, one.z + 3, cold, 7, 11);
                if (i) bridge(s, ledges[i - 1], one);
            });
            return s;
        },
    },
};
