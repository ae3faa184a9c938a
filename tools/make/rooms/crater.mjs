// The crater where the world boss waits: lava runs down its walls and through the cracks around a floor of black stone.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const fire = [1, 0.4, 0.1], ember = [1, 0.58, 0.24], dusk = [0.75, 0.4, 0.62];

materials.basalt = { ...materials.rock, color: [0.11, 0.065, 0.085], second: [0.17, 0.09, 0.1] };
materials.ash = { ...materials.paving, color: [0.16, 0.095, 0.1], second: [0.16, 0.095, 0.1] };
materials.lava = { ...materials.fire, color: [0.9, 0.3, 0.06], glow: fire.map((c) => c * 2.6) };
materials.melt = { ...materials.light, color: [0.9, 0.26, 0.04], glow: [1, 0.2, 0.03].map((c) => c * 0.85) };
materials.crust = { ...materials.light, color: [0.9, 0.3, 0.08], glow: fire.map((c) => c * 1.1) };
materials.bone = { ...materials.plaster, color: [0.5, 0.4, 0.32], second: [0.5, 0.4, 0.32] };

// A stream over the edge, broader below, with a pool at its foot.
function fall(s, x, z, high, wide, random) {
    const parts = 12, edges = Array.from({ length: parts + 1 },
        (_, i) => { const t = i / parts, w = wide * (0.28 + 0.5 * t) * random(0.8, 1.2),
        c = x + 0.25 * wide * sin(5 * t); return [c - w, c + w, high * (1 - t), z + 1.1 * t * t]; });
    for (let i = 0; i < parts; ++i) { const [l, r, y, d] = edges[i], [L, R, Y, D] = edges[i + 1]; s.quad([L, Y, D], [R, Y, D], [r, y, d], [l, y, d], 'melt'); }
    s.round(x, 0.02, z + 1.6, 1.5 * wide, 1.5 * wide, 0.03, 18, 'lava'); s.lamp(x, 1.6, z + 3, fire, 6, 7); s.lamp(x, 0.7 * high, z + 2, fire, 4, 6);
}
// Runs from the middle outwards and forks once.
function crack(s, turn, from, to, random, depth = 0) {
    let a = turn, r = from, at = [r * sin(a), 0.03, r * cos(a)];
    while (r < to) {
        r += random(0.35, 0.7); a += random(-0.16, 0.16);
        const next = [r * sin(a), 0.03, r * cos(a)];
        s.beam(at, next, random(0.05, 0.13), 'crust', 0.03); at = next;
        if (depth < 1 && random() < 0.22) crack(s, a + random(-0.5, 0.5), r, r + random(0.8, 1.8), random, depth + 1);
    }
}
// Tusks of those who came before him.
function tusk(s, x, z, size, lean) {
    const at = (t) => [x + lean * size * (0.2 + 1.1 * t * t), size * (2.4 * t - 0.7 * t * t), z];
    for (let i = 0; i < 8; ++i) s.beam(at(i / 8), at((i + 1) / 8), 0.36 * size * (1 - i / 9), 'bone');
}

export const rooms = {
    crater: {
        size: [640, 1136], rays: 5, air: [0.2, 0.08, 0.09],
        view: { eye: [0, 6, 17], target: [0, 3.2, 0], focus: 1180, centre: [320, 590] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(17);
            s.quad([-12, 0, 15], [12, 0, 15], [12, 0, -12], [-12, 0, -12], 'ash');
            for (let i = 0; i < 46; ++i) { const x = -9 + 18 * ((i * 0.618) % 1); s.lump(x, random(0, 3.6) + 0.08 * x * x, -8 + random(-0.8, 0.8),
                random(1.5, 2.5), 'basalt', i + 3); }
            for (let i = 0; i < 22; ++i) { const side = i % 2 ? 1
                : -1; s.lump(side * random(5.4, 7.6), random(0, 8), random(-6, 1), random(1.2, 2.2), 'basalt', i + 50); }
            for (let i = 0; i < 16; ++i) { const side = i % 2 ? 1 : -1; s.lump(side * random(4.2, 6), 0.1, random(1, 7), random(0.35, 0.8), 'basalt', i + 90); }
            fall(s, -3.7, -5.4, 5.4, 0.8, random); fall(s, 4.2, -5.2, 6.2, 1, random);
            s.round(0, 0, 0.4, 3.5, 3.2, 0.3, 22, 'basalt', { top: 'ash' });
            const rim = (i) => [3.56 * sin((2 * PI * i) / 50), 0.05, 0.4 + 3.56 * cos((2 * PI * i) / 50)]; for (let i = 0; i < 50; ++i) s.beam(rim(i),
                rim(i + 1.02), random(0.08, 0.18), 'crust', 0.04);
            for (let i = 0; i < 15; ++i) crack(s, (2 * PI * i) / 15 + random(-0.1, 0.1), 3.7, random(6, 9.5), random);
            for (const [x, z, size, lean] of [[-4.3, 0.2, 1.15, 1], [4.4, 0.3, 1.2, -1], [-3.9, -2.6, 0.9, 1], [3.9, -2.6, 0.95, -1]]) tusk(s, x, z, size,
                lean);
            s.lamp(0, 6, 6, ember, 8, 12); s.lamp(0, 1.2, 5, fire, 5, 8); s.lamp(0, 13, -3, dusk, 8, 14); s.lamp(-5, 3, 4, fire, 3, 7); s.lamp(5, 3, 4, fire,
                3, 7);
            return s;
        },
    },
};
