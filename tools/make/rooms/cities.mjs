// Six cities that are fought over: the land with all of them, and each from close by, before its gate.
import { things } from '../road/things.mjs';
import { lantern, tree } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { fromAbove } from './above.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.3], ghostly = [0.3, 1, 0.62], hot = [1, 0.36, 0.1], icy = [0.45, 0.75, 1], violet = [0.7, 0.42, 1], noon = [1, 0.76, 0.42],
    moon = [0.5, 0.6, 1];

const glowing = (color, power) => ({ ...materials.light, color, glow: color.map((c) => c * power) });
const ground = (color, second = color) => ({ ...materials.grass, color, second });
Object.assign(materials, {
    heath: ground([0.1, 0.13, 0.09], [0.17, 0.13, 0.1]), moss: ground([0.1, 0.17, 0.13], [0.13, 0.1, 0.17]),
        gravel: ground([0.2, 0.17, 0.21], [0.14, 0.13, 0.15]),
    ash: ground([0.11, 0.08, 0.09], [0.2, 0.09, 0.06]), snow: ground([0.42, 0.5, 0.66], [0.3, 0.4, 0.6]), dune: ground([0.78, 0.54, 0.27], [0.62, 0.38, 0.18]),
    lava: glowing([1, 0.3, 0.06], 2.2), wisp: glowing([0.3, 1, 0.62], 2.4), ice: { ...materials.crystal, color: [0.5, 0.75, 0.95], glow: [0.1, 0.26, 0.42] },
        river: { ...materials.crystal, color: [0.3, 0.55, 0.85], glow: [0.04, 0.14, 0.3] },
    mud: { ...materials.plaster, color: [0.72, 0.46, 0.25] }, eye: glowing([1, 0.75, 0.2], 3), dusk: glowing([0.02, 0.015, 0.03], 0.5),
});

const grown = (s, thing, x, z, scale, turn = 0, y = 0) => s.at(x, y, z, { scale, turn }, () => (things[thing].draw ?? things[thing])(s));
const around = (count, radius, draw, from = 0) => { for (let i = 0; i < count; ++i) { const a = from + (2 * PI * i) / count; draw(radius * sin(a),
    radius * cos(a), a, i); } };

// A wall with towers around the place, and a gate towards the viewer.
function walls(s, stone, roof, { radius = 4.4, high = 1.3, towers = 7, light = warm } = {}) {
    const step = (2 * PI) / towers, at = (i) => { const a = step * (i + 0.5); return [radius * sin(a), 0.86 * radius * cos(a)]; };
    for (let i = 0; i < towers; ++i) {
        const [x, z] = at(i), [x2, z2] = at(i + 1), gate = i === towers - 1;
        s.round(x, 0, z, 0.62, 0.54, high + 0.9, 9, stone); s.round(x, high + 0.9, z, 0.72, 0.7, 0.22, 9, stone);
        if (roof) s.round(x, high + 1.12, z, 0.82, 0, 1.15, 9, roof, { top: null });
        if (!gate) { s.beam([x, high / 2, z], [x2, high / 2, z2], 0.42, stone, high); for (let k = 1; k < 6; ++k) s.box(x + ((x2 - x) * k) / 6, high,
            z + ((z2 - z) * k) / 6, 0.26, 0.26, 0.26, stone); }
    }
    const [x, z] = at(towers - 1);
    for (const k of [-1, 1]) s.box((k * (Math.abs(x) + 0.8)) / 2, 0, z, Math.abs(x) - 0.8, high, 0.42, stone);
    s.box(0, high, z, 2.2, 0.5, 0.6, stone); s.box(0, 0, z - 0.05, 1.6, high, 0.2, 'wood');
    for (const k of [-1, 1]) { s.box(k * 1.05, high * 0.7, z + 0.34, 0.16, 0.26, 0.16, 'light'); s.lamp(k * 1.3, high * 0.8, z + 1, light, 2.4, 4); }
}
// Where whoever holds the city has his flag.
const pole = (s, x, y, z, high) => { s.beam([x, y, z], [x, y + high, z], 0.11, 'gold'); s.lump(x, y + high + 0.1, z, 0.16, 'gold', 1, { rough: 0 }); };

const cities = {
    1001: { soil: 'gravel', light: violet, draw(s) {
        walls(s, 'marble', 'violet', { towers: 9, high: 1.5 });
        grown(s, 'palace', 0, -0.5, 0.41);
        for (const [x, z, roof] of [[-2.4, 1.5, 'amber'], [2.3, 1.6, 'blue'], [-3.1, -0.4, 'red'], [3.1, -0.3, 'amber']]) s.at(x, 0, z, { scale: 0.28 },
            () => { s.box(0, 0, 0, 4, 2.6, 3.4, 'plaster'); s.gable(0, 2.6, 0, 4, 3.4, 2, roof, 'plaster'); s.box(0.6, 0.8, 1.72, 1, 1.2, 0.05, 'window'); });
        s.lamp(0, 4, 4, violet, 8, 8); s.lamp(0, 2, 2.4, warm, 6, 5);
    } },
    1002: { soil: 'moss', light: ghostly, draw(s) {
        walls(s, 'dark', null, { high: 0.7, light: ghostly });
        s.at(0, 0, -1.4, {}, () => { s.box(0, 0, 0, 3, 2, 2.2, 'wall'); s.at(0, 2, 0, { turn: PI / 2 },
            () => s.gable(0, 0, 0, 2.2, 3, 1.3, 'slate', 'wall', { out: 0.2, thick: 0.14 })); for (const x of [-1.1, 1.1]) s.round(x, 0, 1.25, 0.2, 0.18, 2, 8,
            'marble'); s.box(0, 0, 1.12, 0.95, 1.4, 0.06, 'wisp'); s.lump(0, 3.6, 0.9, 0.22, 'wisp', 1, { rough: 0 }); });
        const random = chance(5);
        for (const [x, z] of [[-3, 0.6], [-2.1, 1.5], [-2.9, 2], [-1, 2.4], [1, 2.3], [2, 1.4], [3, 0.6], [2.8, 1.9], [-3, -1], [3, -1.1]]) s.at(x, 0, z,
            { turn: random(-0.4, 0.4) }, () => { s.box(0, 0, 0, 0.6, 0.75, 0.18, 'marble'); s.round(0, 0.75, 0, 0.3, 0.12, 0.2, 8, 'marble'); });
        grown(s, 'dead', -2.7, -2, 0.6); grown(s, 'dead', 2.8, -1.9, 0.7, 2);
        for (const [x, y, z] of [[-1.9, 1.5, 0.8], [1.8, 2, 0.4], [0.5, 1.1, 1.9]]) { s.lump(x, y, z, 0.16, 'wisp', 2); s.lamp(x, y, z + 0.3, ghostly, 2.4,
            3.5); }
        s.lamp(0, 2, 2.2, ghostly, 5, 6);
    } },
    1003: { soil: 'gravel', light: warm, draw(s) {
        for (const [x, z, r, h, i] of [[0, -1.6, 2.6, 4.2, 1], [-2.4, -1.2, 1.8, 2.8, 2], [2.5, -1.3, 1.9, 3.2, 3], [-3.5, 0.2, 1.1, 1.5, 4],
            [3.6, 0, 1.1, 1.7, 5]]) { s.round(x, 0, z, r, r * 0.5, h, 7, 'rock', { turn: i }); s.lump(x, h, z, r * 0.55, 'rock', i); }
        s.at(0, 0, 0.72, {}, () => { s.round(0, 0, -0.7, 1.45, 1.3, 1.2, 14, 'iron', { top: 'iron' }); s.lump(0, 1.25, -0.5, 1.25, 'dusk', 3,
            { rough: 0.06, flat: 0.9 }); s.quad([-1, 0, 0.78], [1, 0, 0.78], [0.85, 1.7, 0.7], [-0.85, 1.7, 0.7],
            'dusk'); for (const k of [-1, 1]) s.lump(k * 0.36, 1.1, 0.86, 0.13, 'eye', 1,
            { rough: 0, flat: 1.3 }); for (let i = -3; i < 4; ++i) s.round(i * 0.3, 1.35 + 0.05 * (3 - Math.abs(i)), 0.84, 0.01, 0.13, 0.42, 5, 'marble'); });
        for (const k of [-1, 1]) for (let i = 0; i < 6; ++i) s.beam([k * (1.5 + 0.44 * i), 0, 2.7 - 0.22 * i],
            [k * (1.5 + 0.44 * i), 1.2 + 0.2 * (i % 2), 2.7 - 0.22 * i], 0.32, 'trim');
        for (const k of [-1, 1]) s.at(k * 1.35, 0, 3, { scale: 0.75 }, () => lantern(s, 0, 0, 2.4, 6));
        grown(s, 'crystals', 2.9, 1.5, 0.35); s.lamp(0, 1.4, 2.8, warm, 5, 5);
    } },
    1004: { soil: 'ash', light: hot, draw(s) {
        const slope = [[4, 0], [2.9, 1.3], [1.9, 3], [1.25, 4.3]];
        for (let i = 0; i + 1 < slope.length; ++i) s.round(0, slope[i][1], -1.1, slope[i][0], slope[i + 1][0], slope[i + 1][1] - slope[i][1], 11, 'dark',
            { top: null, turn: i * 0.2 });
        s.round(0, 4.1, -1.1, 1.2, 1.1, 0.02, 11, 'lava');
        for (const [a, wide] of [[0.1, 0.6], [-0.75, 0.4], [0.95, 0.42]]) for (let i = 0; i + 1 < slope.length; ++i) { const at = ([r, y],
            k) => { const b = a + 0.16 * sin(3 * y + a); return [(r + 0.05) * sin(b) + k * wide * 0.5 * cos(b), y + 0.06,
            (r + 0.05) * cos(b) - 1.1 - k * wide * 0.5 * sin(b)]; }; s.quad(at(slope[i], -1), at(slope[i], 1), at(slope[i + 1], 1), at(slope[i + 1], -1),
            'lava'); }
        for (const [x, z, r] of [[-3.4, 1.7, 0.5], [3.3, 1.9, 0.6], [-3.9, -0.2, 0.4], [2.4, 2.7, 0.3]]) s.lump(x, 0.2, z, r, 'dark', Math.round(r * 20));
        grown(s, 'furnace', -2.1, 2.5, 0.42); grown(s, 'keep', 1.9, 2.4, 0.3);
        s.lamp(0, 5.6, -0.6, hot, 16, 9); s.lamp(0.5, 2.2, 3, hot, 9, 7);
    } },
    1005: { soil: 'snow', light: icy, draw(s) {
        s.quad([-1, 0.04, 4.6], [0.7, 0.04, 4.6], [1.9, 0.04, -4.4], [0.5, 0.04, -4.4], 'river');
        grown(s, 'icetower', -1.9, -1, 0.62); grown(s, 'icetower', 2.9, -1.6, 0.42, 1);
        for (const [x, z, h] of [[-3.6, 0.8, 1.5], [-3.2, 1.6, 1], [3.5, 0.5, 1.9], [3, 1.4, 1.1], [-0.6, -2.8, 2.2], [3.8, -1, 1.4]]) s.round(x, 0, z, 0.42,
            0, h, 5, 'ice', { top: null, turn: x });
        grown(s, 'bridge', 0.4, 1.3, 0.34, 0.12, 0.1);
        grown(s, 'snowpine', -2.9, 2.6, 0.34); grown(s, 'snowpine', 2.5, 2.9, 0.4); grown(s, 'snowpine', -4, -1, 0.4);
        s.lamp(-1.2, 3, 3, icy, 3, 7);
    } },
    1006: { soil: 'dune', light: noon, draw(s) {
        walls(s, 'mud', null, { high: 1, towers: 5 });
        for (const [x, z, w, h] of [[0, -1.5, 2.5, 2.3], [-1.7, -0.4, 1.7, 1.3], [1.8, -0.5, 1.8, 1.5]]) { s.box(x, 0, z, w, h, w * 0.9, 'mud'); s.box(x, h, z,
            w + 0.16, 0.16, w * 0.9 + 0.16, 'pale'); s.box(x, h * 0.4, z + w * 0.45, 0.3, 0.5, 0.06, 'window'); }
        s.round(0, 2.4, -1.5, 0.85, 0.85, 0.5, 14, 'mud'); for (const [y, a, b, h] of [[2.9, 0.9, 0.8, 0.35], [3.25, 0.8, 0.5, 0.35],
            [3.6, 0.5, 0.05, 0.3]]) s.round(0, y, -1.5, a, b, h, 14, 'teal', { top: null });
        grown(s, 'palm', -2.6, 1, 0.5); grown(s, 'palm', 2.7, 1.2, 0.55, 2); grown(s, 'palm', 0.9, 1, 0.36, 4);
        s.round(-0.9, 0.02, 1.6, 0.75, 0.75, 0.03, 14, 'river'); s.lump(3.9, -0.2, 2.4, 1, 'dune', 3, { flat: 0.5 }); s.lump(-4, -0.2, 2.3, 0.9, 'dune', 4,
            { flat: 0.5 });
        s.lamp(0, 4, 4, noon, 9, 8);
    } },
};
const flags = { 1001: [0, 6.9, -1.35], 1002: [1.4, 0, 0.9], 1003: [0, 4.6, -1.4], 1004: [2, 2.4, 2.1], 1005: [-1.9, 5, -1], 1006: [0, 3.8, -1.5] };

// --- all of them ---

const width = 640, height = 1136;
const above = fromAbove(width, height, 0);
const places = { 1001: [320, 775, 0.58], 1002: [122, 636, 0.5], 1003: [518, 636, 0.48], 1004: [122, 376, 0.5], 1005: [320, 500, 0.46], 1006: [518, 376, 0.5] };

function patch(s, x, z, r, soil, seed) {
    const random = chance(seed), sides = 20, edge = Array.from({ length: sides }, () => random(0.88, 1.12)),
        at = (i, k, y) => { const a = (2 * PI * i) / sides; return [x + k * r * edge[i % sides] * sin(a), y, z + k * r * 0.9 * edge[i % sides] * cos(a)]; };
    for (let i = 0; i < sides; ++i) { s.triangle([x, 0.07, z], at(i, 0.82, 0.07), at(i + 1, 0.82, 0.07), soil,
        [[x, z], at(i, 0.82, 0).filter((_, k) => k !== 1), at(i + 1, 0.82, 0).filter((_, k) => k !== 1)]); s.quad(at(i, 1, 0.02), at(i + 1, 1, 0.02),
        at(i + 1, 0.82, 0.07), at(i, 0.82, 0.07), soil); }
}
function way(s, [x, z], [x2, z2]) {
    const steps = 9, random = chance(Math.round(9 * (x + z2)));
    for (let i = 1; i < steps; ++i) s.round(x + ((x2 - x) * i) / steps + random(-0.08, 0.08), 0.03, z + ((z2 - z) * i) / steps, 0.2, 0.17, 0.06, 7, 'paving');
}
const land = {
    size: [width, height], rays: 4, air: [0.2, 0.17, 0.3], view: above.view, mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids(), random = chance(8), at = Object.fromEntries(Object.entries(places).map(([id, [x, y]]) => [id, above.ground(x, y)]));
        s.quad([-9, 0, 2], [9, 0, 2], [9, 0, -36], [-9, 0, -36], 'heath');
        for (const [one, other] of [[1001, 1002], [1001, 1003], [1001, 1005], [1002, 1004], [1003, 1006], [1005, 1004], [1005, 1006], [1002, 1005],
            [1003, 1005]]) way(s, at[one], at[other]);
        for (const [id, { soil, light, draw }] of Object.entries(cities)) {
            const [x, z] = at[id], scale = places[id][2];
            patch(s, x, z, 5.2 * scale, soil, +id);
            s.at(x, 0.07, z, { scale }, () => { draw(s); pole(s, ...flags[id], 1.7); });
            s.lamp(x - 1, 4, z + 3, light, 3, 7);
        }
        for (let i = 0; i < 130; ++i) {
            const x = random(-7.4, 7.4), z = random(-34, 0);
            if (Object.entries(at).some(([id, [cx, cz]]) => Math.hypot(x - cx, z - cz) < 6.3 * places[id][2])) continue;
            if (i % 3) s.at(x, 0, z, {}, () => tree(s, i % 2 ? 'pine' : 'autumn', random(0.2, 0.34), i)); else s.lump(x, 0.05, z, random(0.12, 0.3), 'rock', i);
        }
        for (let i = 0; i < 7; ++i) s.lamp(i % 2 ? -5 : 5, 6, -4 - 4.4 * i, moon, 9, 12);
        return s;
    },
};
// --- one of them ---

function sky(s, color) {
    const z = -15, rows = 90, top = 18, random = chance(4);
    for (let i = 0; i < rows; ++i) {
        const up = i / (rows - 1), name = `sky-${color.join()}-${i}`, at = (k) => -1 + (top * k) / rows;
        materials[name] = glowing(color.map((value, k) => value * 0.11 * (1 - up) ** 2 + [0.02, 0.016, 0.05][k]), 0.8);
        s.quad([-24, at(i), z], [24, at(i), z], [24, at(i + 1), z], [-24, at(i + 1), z], name);
    }
    for (let i = 0; i < 60; ++i) s.lump(random(-14, 14), random(3, 14), z + 0.3, random(0.02, 0.06), 'light', 1, { rough: 0 });
}
const closeBy = ([id, { soil, light, draw }]) => [`city-${id}`, {
    size: [640, 470], rays: 5, air: [0.2, 0.17, 0.3], mood: { lamps: 1.4, bright: 0.95 },
    view: { eye: [0, 8.6, 19], target: [0, 2.2, 0], focus: 960, centre: [320, 210] },
    build() {
        const s = new Solids(), random = chance(+id);
        sky(s, light);
        for (let i = 0; i < 9; ++i) s.lump(-14 + 3.5 * i, -0.8, -11 + (i % 3), 2.6 + (i % 2), 'rock', i + 2, { flat: 0.7 });
        s.quad([-24, -0.02, 16], [24, -0.02, 16], [24, -0.02, -14], [-24, -0.02, -14], 'heath');
        patch(s, 0, 0, 5.8, soil, +id);
        for (let i = 0; i < 9; ++i) s.round(0.3 * sin(i), 0.03, 4.6 + 0.95 * i, 0.62, 0.55, 0.06, 8, 'paving');
        draw(s);
        pole(s, ...flags[id], 1.7);
        for (const k of [-1, 1]) for (let i = 0; i < 5; ++i) s.at(k * random(6.4, 9.5), 0, random(-5, 4.5), {},
            () => tree(s, i % 2 ? 'pine' : 'autumn', random(0.5, 0.85), i + 2));
        s.lamp(-7, 8, 11, moon, 26, 22); s.lamp(4, 5, 9, light, 9, 14);
        return s;
    },
}];

// --- where spirit power comes from ---

const springs = [[-3.4, 'pillar', [0.35, 1, 0.8]], [0, 'stone', [1, 0.66, 0.22]], [3.4, 'fire', [1, 0.3, 0.1]]];
const veins = {
    size: [640, 350], rays: 6, air: [0.16, 0.13, 0.24], mood: { lamps: 1.4, bright: 0.95 },
    view: { eye: [0, 4.4, 13], target: [0, 1.7, 0], focus: 800, centre: [320, 165] },
    build() {
        const s = new Solids(), random = chance(3);
        s.quad([-12, 0, 9], [12, 0, 9], [12, 0, -6], [-12, 0, -6], 'gravel');
        s.quad([-14, 0, -7], [14, 0, -7], [14, 12, -7], [-14, 12, -7], 'dusk');
        for (let i = 0; i < 13; ++i) s.lump(-10 + 1.7 * i, random(0, 4.4), -4 - (i % 2), random(2, 2.9), 'rock', i + 1);
        for (const [x, name, color] of springs) {
            const light = (materials[`spring-${name}`] = glowing(color, 0.75)) && `spring-${name}`;
            s.round(x, 0, 0, 1.35, 1.15, 0.6, 14, 'stone', { top: 'marble' }); s.round(x, 0.6, 0, 0.95, 0.95, 0.04, 14, light);
            for (let i = 0; i < 5; ++i) { const a = (2 * PI * i) / 5; s.beam([x + 0.5 * sin(a), 0.6, 0.5 * cos(a)],
                [x + 0.9 * sin(a), 1.5 + 0.7 * (i % 2), 0.9 * cos(a)], 0.3, light); }
            s.beam([x, 0.6, 0], [x, 2.9, 0], 0.46, light);
            for (let i = 0; i < 9; ++i) s.round(x + 0.3 * sin(2 * i + x), 0.02, 1.6 + 0.75 * i, 0.2, 0.16, 0.03, 7, light);
            s.lamp(x, 2.2, 1.8, color, 3, 6); s.lamp(x, 3.4, -1, color, 2.4, 5);
        }
        return s;
    },
};

export const rooms = { 'city-land': land, 'city-veins': veins, ...Object.fromEntries(Object.entries(cities).map(closeBy)) };
