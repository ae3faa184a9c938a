// The observatory by night: rings of brass around the place where a star is held, a telescope that was pointed at it for
// long enough, and a dome that stands open. The sky is behind.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { disc } from './plunder.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.28], star = [0.55, 0.8, 1], violet = [0.6, 0.4, 1];

materials.brass = { ...materials.gold, color: [0.52, 0.31, 0.09] };
materials.deep = { ...materials.marble, color: [0.028, 0.035, 0.1] };
materials.inlay = { ...materials.rune, color: [0.5, 0.4, 0.2], glow: [1, 0.72, 0.3].map((c) => c * 0.7) };
materials.slate = { ...materials.wall, color: [0.15, 0.14, 0.27] };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

function hoop(s, [x, y, z], r, w, material, { tilt = 0, turn = 0, from = 0, to = 1, sides = 44 } = {}) {
    const at = (i) => {
        const a = 2 * PI * (from + ((to - from) * i) / sides), u = r * sin(a), v = r * cos(a);
        return [x + u * cos(turn) - v * sin(tilt) * sin(turn), y + v * cos(tilt), z + u * sin(turn) + v * sin(tilt) * cos(turn)];
    };
    for (let i = 0; i < sides; ++i) s.beam(at(i), at(i + 1), w, material);
}
function telescope(s) {
    s.round(3.6, 0, -0.6, 0.7, 0.5, 0.25, 10, 'trim'); s.round(3.6, 0.25, -0.6, 0.16, 0.14, 1.9, 8, 'brass');
    const from = [4.7, 1.5, 0.2], along = (t) => from.map((v, i) => v + t * [-2.3, 3.1, -2.2][i]);
    for (const [a, b, w, m] of [[0, 0.3, 0.3, 'trim'], [0.26, 0.34, 0.42, 'brass'], [0.3, 0.66, 0.44, 'deep'], [0.64, 0.7, 0.56, 'brass'],
        [0.68, 1, 0.56, 'deep'], [0.96, 1.03, 0.7, 'brass']]) s.beam(along(a), along(b), w, m);
}
function shelves(s) {
    const random = chance(4), colors = ['banner', 'teal', 'violet', 'amber', 'leaf', 'blue', 'pale'];
    s.at(-4.9, 0, -1.2, { turn: 0.75 }, () => {
        s.box(0, 0, 0, 2.6, 5, 0.5, 'trim');
        for (let y = 0.3; y < 4.7; y += 0.9) for (let x = -1.15; x < 1.15; ) { const w = random(0.1, 0.2),
            h = random(0.5, 0.74); s.box(x + w / 2, y, 0.22, w * 0.92, h, 0.34, colors[Math.floor(random(0, colors.length))]); x += w; }
    });
}
const observatory = {
    size: [640, 1390], rays: 5, air: [0.08, 0.085, 0.19],
    view: { eye: [0, 5.2, 15.5], target: [0, 3.1, 0], focus: 1180, centre: [320, 640] },
    mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids();
        disc(s, 0, 0, 0, 11, 'slate'); disc(s, 0, 0.01, 0.6, 3.9, 'deep');
        for (const [r, w] of [[3.9, 0.14], [3.1, 0.05], [2.2, 0.05]]) hoop(s, [0, 0.03, 0.6], r, w, 'inlay', { tilt: PI / 2 });
        for (let i = 0; i < 12; ++i) { const a = (2 * PI * i) / 12; s.beam([2.2 * sin(a), 0.03, 0.6 + 2.2 * cos(a)], [3.1 * sin(a), 0.03, 0.6 + 3.1 * cos(a)],
            0.05, 'inlay'); }
        // the wall, and the ribs of the open dome
        for (let i = 0; i < 22; ++i) {
            const a = PI * (0.42 + (1.16 * i) / 22), b = PI * (0.42 + (1.16 * (i + 1)) / 22), p = (t, y) => [6.4 * sin(t), y, 6.4 * cos(t)];
            s.quad(p(b, 0), p(a, 0), p(a, 3.1), p(b, 3.1), 'slate');
            s.beam(p(a, 3.2), p(b, 3.2), 0.5, 'brass', 0.2);
        }
        for (const a of [0.5, 0.62, 0.76, 0.9, 1.1, 1.24, 1.38,
            1.5]) for (let i = 0; i < 9; ++i) { const at = (k) => { const t = (k / 9) * 1.25; return [6.4 * cos(t) * sin(PI * a), 3.2 + 6.4 * sin(t),
            6.4 * cos(t) * cos(PI * a)]; }; s.beam(at(i), at(i + 1), 0.16, 'brass'); }
        // where the star is held
        s.round(0, 0, 0.6, 1.3, 1.1, 0.25, 24, 'brass', { top: 'deep' }); s.round(0, 0.25, 0.6, 0.24, 0.16, 1.1, 10, 'brass');
        hoop(s, [0, 3.35, 0.6], 2, 0.13, 'brass', { turn: 0.35 }); hoop(s, [0, 3.35, 0.6], 2.15, 0.1, 'brass', { tilt: 1.25, turn: 0.2 });
        telescope(s); shelves(s);
        for (const x of [-3.4, 3.1]) { s.round(x, 0, 3.6, 0.3, 0.22, 0.9, 8, 'trim'); s.round(x, 0.9, 3.6, 0.07, 0.07, 0.3, 8, 'marble'); s.lump(x, 1.28, 3.6,
            0.06, 'flame', 1, { flat: 1.8, rough: 0 }); s.lamp(x, 1.6, 4, warm, 3.4, 6); }
        s.lamp(0, 3.4, 1.6, star, 9, 10); s.lamp(0, 10, -9, violet, 50, 26); s.lamp(0, 5, 11, [0.5, 0.5, 1], 4, 14);
        return s;
    },
};
export const rooms = { observatory };
