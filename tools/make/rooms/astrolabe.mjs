// Where the championship of all towns ends: a step among the stars, and golden rings that turn around whoever stands there.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const gold = [1, 0.74, 0.34], violet = [0.56, 0.4, 1], star = [0.75, 0.85, 1];

const glowing = (color, glow, power) => ({ ...materials.light, color, glow: glow.map((c) => c * power) });
materials.starlight = glowing([0.8, 0.85, 1], [0.8, 0.88, 1], 0.9);
materials.orbit = { ...materials.gold, color: [0.9, 0.6, 0.2], glow: [1, 0.62, 0.2].map((c) => c * 0.18) };
materials.midnight = { ...materials.marble, color: [0.16, 0.12, 0.42] };

// A ring about a middle: leaned towards the viewer, then turned about the line of sight.
function orbit(s, r, wide, lean, turn, marks, kind = 'orbit') {
    const y = 3.2, at = (a, radius = r) => {
        const [u, v] = [radius * sin(a), radius * cos(a)], up = v * cos(lean), out = v * sin(lean);
        return [u * cos(turn) - up * sin(turn), y + u * sin(turn) + up * cos(turn), out - 0.6];
    };
    const parts = 72;
    for (let i = 0; i < parts; ++i) s.beam(at((2 * PI * i) / parts), at((2 * PI * (i + 1.04)) / parts), wide, kind, wide);
    for (let i = 0; i < marks; ++i) { const [x, h, z] = at((2 * PI * i) / marks); s.lump(x, h, z, 1.35 * wide, i % 4 ? 'gold' : 'starlight', i + 1,
        { rough: 0 }); }
}
function step(s) {
    s.round(0, -0.5, 0, 2.3, 2.5, 0.3, 40, 'gold'); s.round(0, -0.2, 0, 2.5, 2.45, 0.35, 40, 'midnight', { top: 'marble' }); s.round(0, 0.15, 0, 1.9, 1.85,
        0.16, 40, 'gold', { top: 'midnight' });
    for (let i = 0; i < 8; ++i) { const a = (PI * i) / 4,
        long = i % 2 ? 0.9 : 1.6; for (const k of [-1, 1]) s.triangle([0, 0.33, 0],
        k > 0 ? [0.3 * sin(a + 0.6), 0.33, 0.3 * cos(a + 0.6)] : [long * sin(a), 0.33, long * cos(a)],
        k > 0 ? [long * sin(a), 0.33, long * cos(a)] : [0.3 * sin(a - 0.6), 0.33, 0.3 * cos(a - 0.6)], k > 0 ? 'orbit' : 'gold'); }
    // the stem that carries it all
    s.round(0, -2.2, 0, 0.05, 0.9, 1.7, 12, 'gold'); s.lump(0, -2.3, 0, 0.2, 'starlight', 2, { rough: 0 });
}

export const rooms = {
    astrolabe: {
        size: [420, 520], rays: 6, air: [0.24, 0.2, 0.42],
        view: { eye: [0, 6.2, 19], target: [0, 2.6, 0], focus: 900, centre: [210, 300] },
        mood: { lamps: 1.5, bright: 1 },
        build() {
            const s = new Solids();
            step(s);
            orbit(s, 3.7, 0.17, 0, 0, 16); orbit(s, 3.35, 0.11, 1.15, 0.5, 12); orbit(s, 3.35, 0.11, 1.15, -0.5, 12); orbit(s, 3.95, 0.08, 1.32, 0, 24);
            s.lamp(0, 7, 8, gold, 12, 16); s.lamp(-6, 4, 7, violet, 10, 13); s.lamp(6, 4, 7, star, 8, 13); s.lamp(0, 1.6, 3, gold, 3, 6);
            return s;
        },
    },
};
