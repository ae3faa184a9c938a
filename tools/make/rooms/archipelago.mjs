// The six practice islands, each alone on the sea.
import { boat, lantern, lighthouse, tree } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { things } from '../road/things.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const sun = [1, 0.78, 0.5], sky = [0.5, 0.65, 1], warm = [1, 0.62, 0.28];

materials.sand = { ...materials.plaster, color: [0.72, 0.53, 0.29] };
materials.surf = { ...materials.gold, color: [0.75, 0.92, 0.95], glow: [0.4, 0.6, 0.66].map((c) => c * 0.35) };
materials.bronze = { ...materials.gold, color: [0.32, 0.27, 0.12] };
materials.noon = { ...materials.light, glow: [1, 0.62, 0.18].map((c) => c * 3) };

const grown = (thing) => thing.draw ?? thing;

function ground(s, seed, size = 1) {
    const random = chance(seed), sides = 22, edge = Array.from({ length: sides }, () => random(0.9, 1.1));
    const ring = (r, y, i) => { const a = (2 * PI * i) / sides; return [r * edge[i % sides] * sin(a), y, 0.82 * r * edge[i % sides] * cos(a)]; };
    const rings = [[5.1, 0, 'surf'], [4.75, 0.05, 'sand'], [4.1, 0.45, 'sand'], [3.3, 0.72, 'grass'], [2.2, 0.95, 'grass'],
        [0, 1, 'grass']].map(([r, y, kind]) => [r * size, y, kind]);
    for (let k = 0; k + 1 < rings.length; ++k) for (let i = 0; i < sides; ++i) s.quad(ring(rings[k][0], rings[k][1], i), ring(rings[k][0], rings[k][1], i + 1),
        ring(rings[k + 1][0], rings[k + 1][1], i + 1), ring(rings[k + 1][0], rings[k + 1][1], i), rings[k][2]);
    for (let i = 0; i < 6; ++i) { const a = random(0, 6.28),
        r = size * random(3.6, 4.4); s.lump(r * sin(a), 0.2, 0.82 * r * cos(a), random(0.2, 0.5), 'rock', i + seed, { flat: 0.7 }); }
}
const palm = (s, x, z, size, turn = 0) => s.at(x, 0.7, z, { turn, scale: size }, () => grown(things.palm)(s));
// Who practises here strikes it.
function dummy(s, x, z) {
    s.at(x, 0.85, z, {}, () => { s.round(0, 0, 0, 0.26, 0.24, 1.7, 8, 'wood'); for (const [y, a] of [[0.9, 0.5], [1.25, -0.6], [1.5, 1.6]]) s.beam([0, y, 0],
        [0.8 * sin(a), y + 0.05, 0.8 * cos(a)], 0.12, 'trim'); s.round(0, 1.2, 0, 0.3, 0.3, 0.2, 8, 'banner'); });
}
function lock(s, x, z, size) {
    s.at(x, 0.85, z, { scale: size }, () => { s.lump(0, 0.55, 0, 0.62, 'dark', x * 3 + 9,
        { rough: 0.05 }); for (let i = 0; i < 8; ++i) { const at = (t) => [0.42 * cos(t), 1.05 + 0.42 * sin(t), 0]; s.beam(at((i * PI) / 8),
        at(((i + 1) * PI) / 8), 0.16, 'iron'); } });
}

const scenes = {
    island_1(s) { palm(s, -2, -0.6, 0.62); palm(s, 2.1, -1, 0.72, 2.4); palm(s, 1, -1.7, 0.5, 1); dummy(s, -0.2, 0.6); s.at(-2.6, 0.5, 1.4, { scale: 0.7 },
        () => lantern(s, 0, 0, 2)); },
    island_2(s) { lock(s, -1.5, 0.5, 1.15); lock(s, 0.7, 1.2, 0.8); lock(s, 1.7, -0.3, 1.4); palm(s, -0.4, -1.6, 0.7, 0.6); s.lump(-2.6, 0.9, -0.9, 0.9,
        'rock', 4); },
    island_3(s) { for (const [x, z, r, h] of [[0.4, -0.9, 1.7, 2.6], [-1.1, -0.7, 1.1, 1.6], [1.8, -0.4, 0.9, 1.2]]) s.round(x, 0.6, z, r, r * 0.72, h, 7,
        'rock', { top: 'grass' }); s.at(0.4, 3.1, -0.9, {}, () => tree(s, 'blossom', 0.62, 5)); dummy(s, -1.5, 1.3); },
    island_4(s) { s.at(-0.9, 0.5, 0.2, { turn: 0.4 }, () => { for (const [y, a, b, h] of [[0, 1.55, 1.3, 0.5], [0.5, 1.3, 1.05, 1], [1.5, 1.05, 0.62, 0.6],
        [2.1, 0.62, 0.2, 0.25]]) s.round(0, y, 0, a, b, h, 14, 'bronze'); s.round(0, 0.5, 0, 1.36, 1.36, 0.14, 14, 'gold'); s.round(0, 2.3, 0, 0.16, 0.16, 0.4,
        8, 'iron'); }); s.at(2.2, 0.35, -0.6, { turn: 1.1, scale: 0.5 }, () => boat(s)); palm(s, 0.8, -1.8, 0.55); },
    island_5(s) { s.at(0.2, 0.8, -0.7, { scale: 0.46 }, () => lighthouse(s)); palm(s, -2.2, 0.2, 0.6); lock(s, -1, 1.4, 0.7); s.at(2.5, 0.5, 1.2,
        { scale: 0.7 }, () => lantern(s, 0, 0, 2)); },
    island_6(s) { for (let i = 0; i < 7; ++i) { const a = (2 * PI * i) / 7 + 0.4,
        h = [2.9, 1.3, 3.1, 2, 2.8, 0.8, 2.3][i]; s.round(2 * sin(a), 0.8, 1.6 * cos(a) - 0.2, 0.26, 0.22, h, 8, 'marble'); if (h > 2.5) s.box(2 * sin(a),
        0.8 + h, 1.6 * cos(a) - 0.2, 0.7, 0.18, 0.7, 'marble'); } s.round(0, 0.9, -0.1, 1.1, 1, 0.22, 16, 'stone'); s.lump(0, 2.3, -0.1, 0.72, 'noon', 3,
        { rough: 0.03 }); s.lamp(0, 2.5, 1.4, warm, 12, 8); },
};

const room = (seed, draw) => ({
    size: [270, 250], rays: 9, air: [0.3, 0.27, 0.36],
    view: { eye: [0, 10.5, 17], target: [0, 1.6, 0], focus: 470, centre: [135, 112] },
    mood: { lamps: 1.5, bright: 0.9 },
    build() {
        const s = new Solids();
        ground(s, seed);
        draw(s);
        s.lamp(9, 11, 12, sun, 75, 44); s.lamp(-13, 9, 6, sky, 22, 40);
        return s;
    },
});
export const rooms = Object.fromEntries(Object.entries(scenes).map(([name, draw], at) => [name, room(at + 3, draw)]));
