// Stairs that climb out of the sea towards a lamp: ten landings, each a little narrower than the one below.
import { lantern } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const sun = [1, 0.62, 0.42], rose = [1, 0.42, 0.5], warm = [1, 0.68, 0.34], sea = [0.3, 0.55, 0.95];

materials.shell = { ...materials.marble, color: [0.74, 0.44, 0.38] };
materials.pearl = { ...materials.marble, color: [0.86, 0.72, 0.66] };
materials.beacon = { ...materials.light, color: [1, 0.7, 0.4], glow: [1, 0.66, 0.3].map((c) => c * 3) };

export const landings = 10;
// Left and right in turn, further away and higher.
const landing = (i) => [(i % 2 ? 1 : -1) * (2.7 - 0.12 * i), 0.5 + 1.25 * i, -1.5 * i];

function way(s, i) {
    const [x, y, z] = landing(i), [x2, y2, z2] = landing(i + 1), steps = 7;
    for (let k = 1; k < steps; ++k) { const t = k / steps; s.box(x + (x2 - x) * t, y - 0.9 + (y2 - y) * t, z + (z2 - z) * t, 1.15, 0.95, 1.3, 'shell',
        'pearl'); }
}
export const rooms = {
    'duel-stairs': {
        size: [640, 820], rays: 6, air: [0.34, 0.2, 0.3],
        view: { eye: [0, 10.5, 19], target: [0, 6.4, -6], focus: 1010, centre: [320, 420] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids();
            for (let i = 0; i < landings; ++i) {
                const [x, y, z] = landing(i), r = 1.45 - 0.04 * i;
                s.round(x, y - 3, z, r * 0.7, r, 2.75, 16, 'shell', { top: null }); s.round(x, y - 0.25, z, r * 1.06, r * 1.06, 0.25, 24, 'gold',
                    { top: 'pearl' });
                if (i + 1 < landings) way(s, i);
                if (i % 3 === 0) s.at(x + (i % 2 ? 1 : -1) * r * 0.8, y, z - 0.3, {}, () => lantern(s, 0, 0, 1.8, 4));
            }
            const [x, y, z] = landing(landings - 1);
            for (const k of [-1, 1]) s.round(x + k * 1.2, y, z - 0.6, 0.16, 0.12, 3, 8, 'gold');
            s.beam([x - 1.5, y + 3, z - 0.6], [x + 1.5, y + 3, z - 0.6], 0.2, 'gold'); s.lump(x, y + 3.6, z - 0.6, 0.55, 'beacon', 2, { rough: 0 });
            for (let i = 0; i < 14; ++i) { const a = (2 * PI * i) / 14; s.lump(-2.7 + 1.9 * sin(a), -0.9, 1.9 * cos(a), 0.6, 'rock', i + 1, { flat: 0.7 }); }
            s.lamp(-8, 14, 6, sun, 36, 30); s.lamp(8, 8, 10, rose, 16, 24); s.lamp(x, y + 4, z + 3, warm, 14, 14); s.lamp(0, 1, 8, sea, 6, 12);
            return s;
        },
    },
};

// Where the feet of somebody are who stands on a landing, on the picture: [x, y from below, how much smaller].
export function spots({ size: [, height], view: { eye, target, focus, centre } } = rooms['duel-stairs']) {
    const sub = (a, b) => a.map((v, i) => v - b[i]), dot = (a, b) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2], unit = (a) => a.map((v) => v / Math.hypot(...a));
    const along = unit(sub(target, eye)), right = unit([-along[2], 0, along[0]]),
        up = [right[1] * along[2] - right[2] * along[1], right[2] * along[0] - right[0] * along[2], right[0] * along[1] - right[1] * along[0]];
    return Array.from({ length: landings }, (_, i) => { const p = sub(landing(i), eye),
        far = dot(p, along); return [centre[0] + (focus * dot(p, right)) / far, height - centre[1] + (focus * dot(p, up)) / far,
        19 / far].map((v) => Math.round(100 * v) / 100); });
}
