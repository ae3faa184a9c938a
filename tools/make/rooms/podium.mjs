// Where the champion of the tournament stands: steps with a carpet below a great round window, and the crowd in front.
import { materials } from '../town/materials.mjs';
import { hanging } from '../town/buildings.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { somebody } from './stadium.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.66, 0.32], dawn = [1, 0.78, 0.42], rose = [1, 0.42, 0.34];

materials.sunlit = { ...materials.light, color: [0.42, 0.16, 0.03], glow: [1, 0.5, 0.14].map((c) => c * 0.22) };
materials.glass = { ...materials.light, color: [0.3, 0.045, 0.02], glow: [0.9, 0.14, 0.08].map((c) => c * 0.2) };
materials.shine = { ...materials.light, color: [0.6, 0.34, 0.1], glow: [1, 0.72, 0.3].map((c) => c * 0.5) };
materials.laurel = { ...materials.leaf, color: [0.16, 0.34, 0.1], second: [0.34, 0.5, 0.14] };

// A sun of panes, held by golden spokes.
function roundWindow(s, y, r) {
    const parts = 16;
    const at = (a, radius, z = 0.12) => [radius * sin(a), y + radius * cos(a), z];
    for (let i = 0; i < parts; ++i) {
        const a = (2 * PI * i) / parts, b = (2 * PI * (i + 1)) / parts;
        s.triangle([0, y, 0.12], at(b, r * 0.45), at(a, r * 0.45), 'shine');
        s.quad(at(b, r * 0.45), at(b, r), at(a, r), at(a, r * 0.45), i % 2 ? 'sunlit' : 'glass');
        s.beam(at(a, r * 0.43, 0.2), at(a, r, 0.2), 0.1, 'gold');
        for (const [radius, wide] of [[r * 0.45, 0.14], [r, 0.36]]) s.beam(at(a, radius, 0.2), at(b, radius, 0.2), wide, radius === r ? 'marble' : 'gold', 0.3);
    }
}
function column(s, x, z) {
    s.box(x, 0, z, 1.2, 0.5, 1.2, 'marble'); s.round(x, 0.5, z, 0.42, 0.36, 7.4, 14, 'marble'); s.box(x, 7.9, z, 1.15, 0.4, 1.15, 'gold');
    for (let i = 0; i < 16; ++i) { const a = i * 0.8; s.lump(x + 0.46 * sin(a), 0.9 + i * 0.42, z + 0.46 * cos(a), 0.17, 'laurel', i + 1); }
    s.round(x * 0.8, 0, z + 2, 0.34, 0.24, 1.1, 8, 'stone'); s.round(x * 0.8, 1.1, z + 2, 0.26, 0.5, 0.32, 10, 'gold'); s.lump(x * 0.8, 1.6, z + 2, 0.34,
        'shine', 3, { flat: 1.4 });
    s.lamp(x * 0.8, 2.1, z + 2.4, warm, 6, 7);
}

export const rooms = {
    podium: {
        size: [640, 1390], rays: 5, air: [0.17, 0.1, 0.12],
        view: { eye: [0, 5.4, 21], target: [0, 3.4, 0], focus: 1180, centre: [320, 687] },
        mood: { lamps: 1.5, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(8);
            s.quad([-9, 0, 19], [9, 0, 19], [9, 0, 0], [-9, 0, 0], 'paving');
            s.quad([-9, 0, 0], [9, 0, 0], [9, 20, 0], [-9, 20, 0], 'warm');
            s.box(0, 0, 0.15, 18, 0.9, 0.3, 'stone');
            roundWindow(s, 6.3, 3.3);
            for (const k of [-1, 1]) { column(s, k * 4.7, 1.3); s.at(k * 3.95, 0, 0.2, {}, () => hanging(s, 0, 4.4, 0.9, 2.6, k < 0 ? 'banner' : 'pennant')); }
            for (const [i, h] of [[0, 0.35], [1, 0.7], [2, 1.05]]) s.round(0, 0, 3.4, 3.6 - 0.75 * i, 3.5 - 0.75 * i, h, 40, 'stone', { top: 'marble' });
            s.round(0, 1.05, 3.4, 1.72, 1.7, 0.08, 36, 'gold', { top: 'banner' });
            s.box(0, 0, 8, 2.2, 0.03, 5, 'banner'); for (const k of [-1, 1]) s.box(k * 1.05, 0.03, 8, 0.1, 0.02, 5, 'gold');
            for (const [i, h] of [[0, 0.35], [1, 0.7]]) s.box(0, h, 3.4 + 3.3 - 0.75 * i, 2.2, 0.04, 0.8, 'banner');
            for (let row = 0; row < 4; ++row) for (let x = -5.4 + 0.4 * (row % 2); x < 5.5; x += 0.85) if (Math.abs(x) > 1.5 + 0.3 * row) somebody(s,
                x + random(-0.1, 0.1), 0, 9.6 + 1.15 * row, random);
            s.lamp(0, 6.5, 3, dawn, 12, 14); s.lamp(0, 3, 7, dawn, 5, 8); s.lamp(-4, 4, 10, rose, 5, 10); s.lamp(4, 4, 10, rose, 5, 10);
            return s;
        },
    },
};
