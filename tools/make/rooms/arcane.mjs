// The three arcane trees, and the door between their roots. The trees: Their boughs meet again at the top, and along them hang the lights of the screen, at `lights`;
// each tree is painted twice: asleep, and glowing with all that has been learnt.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin, hypot } = Math;
const size = [640, 680], metre = 64;
const at = ([x, y], z = 0) => [(x - size[0] / 2) / metre, y / metre, z];

// From the root to the top, counted from the lower left of the picture.
const lights = [[320, 128], [180, 232], [460, 232], [108, 400], [532, 400], [320, 540]];
const boughs = [ // the ways between them: where each begins, where it bends to, where it ends
    [0, [250, 130], 1], [0, [390, 130], 2], [1, [92, 290], 3], [2, [548, 290], 4], [3, [170, 500], 5], [4, [470, 500], 5],
];
const curve = ([from, bend, to], t) => [0, 1].map((i) => (1 - t) ** 2 * lights[from][i] + 2 * t * (1 - t) * bend[i] + t * t * lights[to][i]);

const glowing = (color, power) => ({ ...materials.light, color, glow: color.map((c) => c * power) });
const kinds = {
    'arcane-1': { bark: [0.3, 0.19, 0.12], leaves: [[0.16, 0.4, 0.16], [0.5, 0.62, 0.2]], light: [1, 0.78, 0.32], night: [0.16, 0.2, 0.26], thick: 1,
        hanging: 0 },
    'arcane-2': { bark: [0.28, 0.26, 0.42], leaves: [[0.14, 0.25, 0.55], [0.4, 0.38, 0.85]], light: [0.42, 0.72, 1], night: [0.17, 0.19, 0.34], thick: 0.8,
        hanging: 1 },
    'arcane-3': { bark: [0.26, 0.12, 0.1], leaves: [[0.55, 0.12, 0.07], [0.9, 0.42, 0.1]], light: [1, 0.42, 0.18], night: [0.27, 0.17, 0.2], thick: 1.3,
        hanging: 0 },
};

// It gets thinner from its first point to its last.
function limb(s, points, from, to, bark) {
    points.slice(1).forEach((point, i) => {
        const wide = from + ((to - from) * i) / (points.length - 1);
        s.beam(points[i], point.map((v, k) => v + 0.12 * (v - points[i][k])), wide, bark);
        s.lump(...point, wide * 0.56, bark, i + 1, { rough: 0.1 });
    });
}

function tree(name, lit) {
    const s = new Solids(), { bark, leaves, light, thick, hanging } = kinds[name], random = chance(name.at(-1) * 7 + 2);
    const wood = `bark-${name}`, leaf = `leaf-${name}`, spark = `spark-${name}`, shade = `shade-${name}`;
    materials[wood] = { ...materials.trim, color: bark, second: bark };
    materials[leaf] = { ...materials.leaf, color: leaves[0], second: leaves[1] };
    materials[shade] = { ...materials.leaf, color: leaves[0].map((v) => v * 0.35), second: leaves[0].map((v) => v * 0.6) };
    materials[spark] = glowing(light, lit ? 3 : 0.35);

    // roots and trunk
    for (let i = 0; i < 7; ++i) { const a = (2 * PI * i) / 7 + 0.3,
        r = 1.5 + random(0, 0.9); limb(s, [[0.2 * sin(a), 0.85, 0.2 * cos(a)], [0.75 * sin(a), 0.25, 0.7 * cos(a)], [r * sin(a), -0.05, r * cos(a)]],
        0.55 * thick, 0.16, wood); }
    limb(s, [[0, 0, 0], [0.06, 0.7, 0], [-0.04, 1.4, 0], at(lights[0], -0.2)], 1.15 * thick, 0.8 * thick, wood);
    boughs.forEach((bough, i) => {
        const points = Array.from({ length: 9 }, (_, k) => at(curve(bough, k / 8), -0.35 + 0.12 * sin(k + i)));
        const wide = [0.55, 0.55, 0.4, 0.4, 0.26, 0.26].map((w) => w * thick);
        limb(s, points, wide[i], wide[i] * 0.75, wood);
        // twigs, and what grows on them
        for (let k = 1; k < 9; k += 2) for (const side of [-1, 1]) {
            const [x, y] = points[k], end = [x + side * random(0.35, 0.8), y + random(0.3, 0.7), -0.7];
            s.beam(points[k], end, 0.08 * thick, wood);
            for (let n = 0; n < 5; ++n) s.lump(end[0] + random(-0.4, 0.4), end[1] + random(-0.3, 0.35), end[2] + random(-0.5, 0), random(0.14, 0.28), leaf,
                90 * i + 10 * k + n + 1, { flat: 0.8, rough: 0.35 });
        }
    });
    // the crown: full outside, deep and dark where the boughs embrace it
    for (let i = 0; i < 620; ++i) {
        const a = random(-0.22, 1.22) * PI, far = random(0, 1) ** 0.6, x = 4.35 * far * cos(a), y = 5.35 + 4.5 * far * sin(a) * (sin(a) < 0 ? 0.75 : 1);
        const inside = hypot(x / 3.1, (y - 5) / 3.4) < 1;
        s.lump(x, y, inside ? random(-3, -2.2) : random(-2, -0.9), random(0.2, 0.46), inside ? shade : leaf, i + 200, { flat: 0.85, rough: 0.4 });
        if (i % 9 === 0) s.lump(x, y - 0.2, inside ? -1.9 : -0.45, random(0.035, 0.065), spark, 1, { rough: 0 });
        if (hanging && !inside && i % 3 === 0) for (let h = 1; h < 7; ++h) s.lump(x, y - 0.24 * h, -0.8, 0.15 - 0.015 * h, leaf, h + i, { flat: 1.4 });
    }
    for (let i = 0; i < 170; ++i) { const a = random(0, 2 * PI),
        far = random(0, 1) ** 0.5; s.lump(2.5 * far * cos(a), 4.3 + 2.1 * far * sin(a), random(-3.2, -2.4), random(0.26, 0.44), shade, i + 900,
        { rough: 0.4 }); }
    // the ground that it holds
    for (let i = 0; i < 22; ++i) s.lump(-3.4 + 0.32 * i, -0.32 + 0.2 * cos((i - 10.5) / 7), -0.6 + 0.5 * (i % 3), random(0.4, 0.6), i % 4 ? 'grass' : 'rock',
        i + 1, { flat: 0.7 });

    s.lamp(-9, 13, 12, [0.72, 0.6, 0.95], 11, 40); s.lamp(10, 9, 10, [1, 0.62, 0.5], 5, 34);
    if (lit) for (const [x, y, z] of lights.map((light_) => at(light_, 1.1))) s.lamp(x, y, z, light, 3.6, 5.5);
    return s;
}

const picture = (name, lit) => ({
    size, rays: 6, air: kinds[name].night,
    view: { eye: [0, 5.3, 40], target: [0, 5.3, 0], focus: 40 * metre, centre: [320, 5.3 * metre] },
    mood: { lamps: 1.2, bright: 0.95 },
    build: () => tree(name, lit),
});

// Two wings of old wood in an arch of roots; behind them it is day.
function door(s) {
    materials.gate = { ...materials.trim, color: [0.34, 0.2, 0.11], second: [0.34, 0.2, 0.11] };
    materials.day = glowing([1, 0.8, 0.42], 1.7);
    const wide = 1.9, high = 2.6;
    s.quad([-9, 0, 8], [9, 0, 8], [9, 0, -3], [-9, 0, -3], 'grass');
    s.quad([-wide, 0, -0.5], [wide, 0, -0.5], [wide, high + 1, -0.5], [-wide, high + 1, -0.5], 'day');
    for (const side of [-1, 1]) s.at(side * wide, 0, 0, { turn: side * 0.85 }, () => {
        s.box((-side * wide) / 2, 0, 0, wide, high + 1.1, 0.16, 'gate');
        for (const y of [0.5, 1.7, 2.9]) s.box((-side * wide) / 2, y, 0.1, wide, 0.16, 0.08, 'gold');
        s.lump(-side * (wide - 0.25), 1.5, 0.2, 0.12, 'gold', 2, { rough: 0 });
    });
    const random = chance(5);
    for (let strand = 0; strand < 5; ++strand) {
        const r = wide + 0.25 + 0.2 * strand, arch = Array.from({ length: 15 },
            (_, i) => { const a = (PI * i) / 14; return [(r + random(0, 0.16)) * cos(a), high * Math.min(1, 3 * sin(a)) + (r - 0.5) * sin(a) * 0.75,
            0.3 - 0.16 * strand + random(-0.1, 0.1)]; });
        limb(s, [[r + 0.5, -0.1, 0.7], ...arch, [-r - 0.5, -0.1, 0.7]], 0.36, 0.32, 'trim');
    }
    for (let i = 0; i < 90; ++i) { const a = PI * random(0, 1),
        r = random(2.4, 3.6); s.lump(1.25 * r * cos(a), 1 + r * sin(a) * 1.25, -0.7 + random(-0.5, 0.5), random(0.25, 0.5), i % 5 ? 'leaf' : 'blossom', i + 1,
        { rough: 0.4 }); }
    for (let i = 0; i < 60; ++i) s.lump(random(-7, 7), random(0.5, 4.8), -2.2, random(0.5, 0.9), 'pine', i + 3, { rough: 0.4 });
    for (let i = 0; i < 5; ++i) s.round(0.25 * sin(i * 2), 0, 1 + 0.9 * i, 0.75, 0.7, 0.08, 7, 'stone', { turn: i });
    s.lamp(0, 2, 1.6, [1, 0.76, 0.4], 10, 9); s.lamp(0, 1.2, 4, [1, 0.7, 0.36], 4, 7); s.lamp(-8, 9, 9, [0.66, 0.55, 0.95], 12, 30);
    return s;
}

export const rooms = Object.fromEntries(Object.keys(kinds).flatMap((name) => [[name, picture(name, false)], [`${name}-lit`, picture(name, true)]]));
rooms['arcane-door'] = {
    size: [560, 300], rays: 6, air: [0.16, 0.16, 0.26],
    view: { eye: [0, 2.6, 15], target: [0, 2.3, 0], focus: 800, centre: [280, 146] },
    mood: { lamps: 1.3, bright: 0.95 },
    build: () => door(new Solids()),
};
