// The rooms of the guild's cellar, by their number: the stair down from the hall, then one for each chapter. The floor goes
// from 0 to -10 along z; what stands nearer than -3 is hidden by the wall before it, and the middle is the way through.
import { barrel, crate, lantern } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.3], red = [1, 0.36, 0.14], blue = [0.3, 0.55, 1], violet = [0.7, 0.42, 1], green = [0.35, 0.95, 0.6], gold = [1, 0.78, 0.35],
    pale = [0.75, 0.85, 1];

const glowing = (color, by) => ({ ...materials.light, glow: color.map((c) => c * by) });
materials.flame = glowing([1, 0.55, 0.18], 3);
materials.coldFlame = glowing([0.25, 0.6, 1], 2.4);
materials.eye = glowing([0.4, 1, 0.7], 2.2);
materials.lava = glowing([1, 0.3, 0.06], 1.7);
materials.puddle = { ...materials.gold, color: [0.05, 0.16, 0.3], glow: [0.02, 0.09, 0.16] };
materials.void = { ...materials.gold, color: [0.004, 0.004, 0.012] };
materials.hide = { ...materials.rock, color: [0.12, 0.2, 0.26], second: [0.2, 0.32, 0.34] };

const both = (draw) => { for (const k of [-1, 1]) draw(k); };
const candle = (s, x, y, z, fire = 'flame') => { s.round(x, y, z, 0.07, 0.07, 0.28, 7, 'marble'); s.lump(x, y + 0.38, z, 0.08, fire, 1,
    { flat: 1.7, rough: 0 }); };
function torch(s, x, light, fire = 'flame') {
    s.beam([x, 2, -9.9], [x, 2.5, -9.5], 0.1, 'iron');
    s.lump(x, 2.72, -9.4, 0.2, fire, 2, { flat: 1.5, rough: 0.1 });
    s.lamp(x, 2.7, -8.8, light, 4, 6);
}
const torches = (s, light, fire) => both((k) => torch(s, k * 2.6, light, fire));
function shelf(s, x, z, turn, seed) {
    const random = chance(seed), colors = ['red', 'teal', 'violet', 'amber', 'blue', 'marble'];
    s.at(x, 0, z, { turn }, () => {
        s.box(0, 0, 0, 2.5, 2.6, 0.7, 'trim', 'wood');
        for (const y of [0.2, 1, 1.8]) for (let at = -1.1; at < 1.05;) { const w = random(0.1, 0.22); s.box(at + w / 2, y, 0.3, w * 0.9, random(0.4, 0.62),
            0.3, colors[Math.floor(random(0, 6))]); at += w; }
        for (let i = 0; i < 4; ++i) s.box(-0.8 + 0.5 * i, 2.6, 0, 0.36, 0.1 + 0.08 * (i % 3), 0.5, colors[(i + seed) % 6]);
    });
}
function table(s, x, z, { turn = 0, size = 1, over = false } = {}) { // over: its legs are in the air
    s.at(x, 0, z, { turn, scale: size }, () => {
        s.box(0, over ? 0 : 0.85, 0, 2.2, 0.14, 1.2, 'pale');
        for (const [a, b] of [[-0.95, -0.45], [0.95, -0.45], [-0.95, 0.45], [0.95, 0.45]]) s.box(a, over ? 0.14 : 0, b, 0.15, 0.85, 0.15, 'trim');
    });
}
const ring = (s, x, z, r, material, wide = 0.12, sides = 28, y = 0.03) => {
    for (let i = 0; i < sides; ++i) { const at = (j, q) => [x + q * sin((2 * PI * j) / sides), y, z + q * cos((2 * PI * j) / sides)]; s.quad(at(i, r),
        at(i + 1, r), at(i + 1, r - wide), at(i, r - wide), material); }
};
function dummy(s, x, z) {
    s.round(x, 0, z, 0.1, 0.1, 1.2, 6, 'trim'); s.beam([x - 0.7, 1.2, z], [x + 0.7, 1.2, z], 0.12, 'trim');
    s.round(x, 0.75, z, 0.28, 0.32, 0.7, 9, 'canvas'); s.lump(x, 1.75, z, 0.26, 'pale', 3, { rough: 0.05 }); s.round(x, 0.95, z, 0.34, 0.34, 0.12, 9, 'banner');
}
function face(s, x, y, size, fire) { // in the wall, and it has an opinion
    s.at(x, y, -10.1, { scale: size }, () => {
        s.lump(0, 0.9, 0.1, 1, 'stone', 7, { rough: 0.1, flat: 1.1 });
        both((k) => { s.lump(k * 0.38, 1.2, 0.95, 0.17, fire, 2, { rough: 0, flat: 0.7 }); s.beam([k * 0.66, 1.62, 0.85], [k * 0.14, 1.42, 1.1], 0.15,
            'dark'); });
        s.lump(0, 0.95, 1.12, 0.2, 'stone', 4, { flat: 1.3 }); s.lump(0, 0.42, 0.92, 0.3, 'void', 2, { flat: 0.5, rough: 0 });
    });
}

export const chambers = [
    { light: warm, furnish(s) { // down from the hall
        for (let i = 0; i < 9; ++i) s.box(0, 0, -2.2 - 0.62 * i, 3.4, 1.9 - 0.21 * i, 0.64, 'stone');
        both((k) => { s.beam([k * 1.85, 2.4, -2], [k * 1.85, 0.5, -7.9], 0.28, 'stone', 0.9); lantern(s, k * 2.6, -8.4, 1.7, 5); barrel(s, k * 4.6,
            -8.8); barrel(s, k * 5.5, -8.6); crate(s, k * 5, -7.2, 0.9); });
        torches(s, warm);
    } },
    { light: warm, furnish(s) { // behind the door
        both((k) => shelf(s, k * 4.7, -9.3, 0, 5 + k));
        for (const [x, z] of [[-5.6, -6.6], [-4.7, -6.2], [-5.2, -5.2]]) barrel(s, x, z);
        crate(s, 4.9, -6.2, 1); crate(s, 5.6, -5.2, 0.8); crate(s, 4.9, -6.2, 0.7, 1);
        for (const [x, z, a] of [[-2.3, -8.6, 0.6], [2.6, -7.6, 2.2]]) s.at(x, 0, z, { turn: a },
            () => { s.box(0, 0, 0, 1, 0.1, 0.7, 'canvas'); s.box(0.1, 0.1, 0, 0.8, 0.08, 0.6, 'red'); });
        lantern(s, 2.5, -5, 1.6, 5); torches(s, warm);
    } },
    { light: gold, ground: 'wood', frame: 'trim', furnish(s) { // barrels, and somewhere between them the way
        for (const [x, z, high] of [[-5.9, -9.2, 2], [-5, -9.1, 1], [-4.1, -9.3, 1], [-5.9, -7.9, 1], [-3.1, -7.8, 2], [-2.2, -7.7, 1], [-5.8, -6.3, 2],
            [-4.9, -6, 1], [-4, -6.1, 1], [-5.7, -4.4, 1], [-2.6, -4.6, 1], [5.9, -9.2, 1], [5, -9.1, 2], [4.1, -9.2, 1], [5.8, -7.9, 2], [3, -7.3, 1],
            [3.1, -6.2, 2], [5.9, -6.2, 1], [4.9, -5.2, 1], [5.8, -4.5, 2], [2.4, -4.6, 1]]) for (let i = 0; i < high; ++i) barrel(s, x, z, 0.95 * i);
        s.at(-4, 0, -7.9, { turn: 0.4 }, () => s.round(0, 0, 0, 0.6, 0.7, 0.08, 14, 'puddle'));
        for (const [x, z] of [[-1.7, -6], [1.8, -8.4]]) candle(s, x, 0, z);
        torches(s, gold);
    } },
    { light: green, frame: 'marble', furnish(s) { // the walls talk
        face(s, -4.6, 0.2, 1.25, 'eye'); face(s, 4.6, 0.2, 1.25, 'eye');
        for (const [x, z, h] of [[-5.4, -5.4, 1.5], [5.4, -5.8, 1.1], [-3, -6.4, 0.7], [3.4, -7, 0.9]]) { s.round(x, 0, z, 0.5, 0.42, h, 8, 'stone',
            { top: 'marble' }); s.lump(x, h + 0.3, z, 0.34, 'stone', 6,
            { rough: 0.12 }); both((k) => s.lump(x + 0.14 * k, h + 0.36, z + 0.3, 0.06, 'eye', 1, { rough: 0 })); }
        ring(s, 0, -6.6, 1.7, 'eye', 0.06);
        both((k) => s.lamp(k * 4.4, 1.8, -7.6, green, 5, 6));
    } },
    { light: gold, ground: 'wood', frame: 'gold', furnish(s) { // where the books were kept, and the money
        both((k) => { table(s, k * 4.3, -5.6, { turn: k * 0.15 }); candle(s, k * 3.7, 1, -5.5); for (let i = 0; i < 3; ++i) s.box(k * (4.3 + 0.35 * i), 1,
            -5.8, 0.32, 0.12 + 0.1 * i, 0.42, ['red', 'teal', 'violet'][i]); });
        s.at(-4.6, 0, -9.2, {}, () => { s.box(0, 0, 0, 1.9, 2.1, 1.2, 'iron'); s.round(0.2, 1.05, 0.62, 0.3, 0.3, 0.06, 12,
            'gold'); for (const y of [0.35, 1.65]) s.box(0, y, 0.62, 1.7, 0.1, 0.05, 'gold'); });
        const random = chance(12);
        for (let i = 0; i < 46; ++i) { const r = random(0, 1.5),
            a = random(0, 2 * PI); s.round(4.7 + r * sin(a), 0, -8.6 + r * cos(a) * 0.8, 0.17, 0.17, random(0.1, 1.5 * (1.6 - r)), 9, 'gold'); }
        torches(s, gold);
    } },
    { light: blue, frame: 'wood', furnish(s) { // the library leaks
        [-5.2, -3.1, 3.1, 5.3].forEach((x, i) => shelf(s, x, -9.3, 0, 40 + i)); both((k) => shelf(s, k * 5.6, -5.8, -k * 1.2, 21 + k));
        for (const [x, z, r] of [[-1.6, -5.6, 1.3], [2.2, -6.8, 1.6], [0.3, -8, 0.9], [-3.4, -7.3, 0.9]]) { s.lump(x, -0.02, z, r, 'puddle', r * 9,
            { flat: 0.04, rough: 0.18 }); ring(s, x, z, r * 0.5, 'marble', 0.04, 20, 0.06); }
        for (const [x, z] of [[2.2, -6.6], [-1.7, -5.5]]) { s.round(x, 0, z, 0.26, 0.36, 0.5, 11, 'iron', { top: 'puddle' }); }
        torches(s, blue, 'coldFlame');
    } },
    { light: red, ground: 'dark', frame: 'iron', furnish(s) { // nobody has put it out
        s.at(-4.5, 0, -8.4, {}, () => { s.round(0, 0, 0, 1.7, 1.5, 2, 14, 'iron'); s.round(0, 2, 0, 1.5, 0.5, 0.8, 14, 'iron'); s.round(0, 2.8, 0, 0.4, 0.4, 1,
            10, 'iron'); s.box(0, 0.45, 1.5, 1.3, 0.85, 0.3, 'lava'); for (const x of [-0.45, 0, 0.45]) s.box(x, 0.4, 1.7, 0.1, 0.95, 0.08, 'iron'); });
        s.beam([-2.9, 1.4, -8.8], [-1.9, 1.4, -9.6], 0.3, 'iron');
        s.lamp(-4.5, 1.1, -5.6, red, 12, 9);
        for (const x of [3.1, 4.6]) s.box(x + 0.4, 0.02, -6.9, 0.5, 0.03, 6.4, 'lava');
        s.lamp(4.3, 1, -6.8, red, 8, 7);
        const random = chance(31);
        for (let i = 0; i < 24; ++i) s.lump(5.6 + random(-0.6, 0.7), random(0, 0.7), -8.8 + random(-0.7, 0.8), random(0.2, 0.42), i % 5 ? 'void' : 'lava',
            i + 1);
        torches(s, red);
    } },
    { light: violet, frame: 'wood', furnish(s) { // the tables stand on their heads
        for (const [x, z, turn] of [[-4.5, -5.3, 0.2], [4.5, -5.7, -0.15], [-4.4, -8.3, -0.1], [4.4, -8.5, 0.25]]) { table(s, x, z,
            { turn, over: true }); both((k) => s.at(x + k * 0.6, 0, z + 1.15, { turn: turn + k, scale: 0.5 }, () => table(s, 0, 0, { over: true }))); }
        s.round(0, 0, -6.8, 0.1, 0.1, 1.5, 8, 'gold'); // a chandelier that grows from the floor
        for (let i = 0; i < 8; ++i) { const a = (2 * PI * i) / 8, x = 1.1 * sin(a),
            z = -6.8 + 1.1 * cos(a); s.beam([0, 1.1, -6.8], [x, 1.4, z], 0.08, 'gold'); candle(s, x, 1.4, z); }
        s.lamp(0, 2.6, -6.2, gold, 7, 7); torches(s, violet);
    } },
    { light: pale, ground: 'meadow', frame: 'red', furnish(s) { // each blow comes back
        s.quad([-7, 0.01, 0], [7, 0.01, 0], [7, 0.01, -10], [-7, 0.01, -10], 'plaster');
        for (const r of [1, 1.9, 2.9, 4]) ring(s, 0, -6.6, r, 'banner', 0.1, 36);
        for (const [x, z] of [[-5.2, -8.4], [-5.3, -6.5], [-5.2, -4.6], [5.2, -8.4], [5.3, -6.5], [5.2, -4.6]]) dummy(s, x, z);
        both((k) => { s.beam([k * 3.2, 0, -9.3], [k * 3.2, 2.6, -9.3], 0.18, 'red'); }); torches(s, warm);
    } },
    { light: [0.16, 0.2, 0.5], ground: 'dark', frame: 'dark', furnish(s) { // nobody lends it a light
        for (const z of [-4.6, -7, -9.2]) both((k) => { s.box(k * 3.4, 0, z, 0.8, 0.25, 0.8, 'stone'); s.round(k * 3.4, 0.25, z, 0.3, 0.26, 3, 10,
            'dark'); s.box(k * 3.4, 3.1, z, 0.8, 0.25, 0.8, 'stone'); s.box(k * 5.4, 1.1, z, 0.3, 0.42, 0.3, 'iron'); s.round(k * 5.4, 0, z, 0.07, 0.07, 1.1,
            6, 'iron'); });
        candle(s, 0.9, 0, -6.4, 'coldFlame'); s.lamp(0.9, 0.8, -6.1, blue, 7, 5.5);
    } },
    { light: pale, frame: 'teal', furnish(s) { // the last train is late
        s.box(0, 0.01, -5.2, 13.4, 0.02, 2.4, 'shaft');
        for (let x = -6.3; x < 6.5; x += 0.75) s.box(x, 0.03, -5.2, 0.3, 0.08, 2, 'trim');
        for (const z of [-4.5, -5.9]) s.box(0, 0.1, z, 13.4, 0.14, 0.12, 'marble');
        s.box(0, 0, -6.9, 13.4, 0.28, 0.25, 'gold'); s.box(0, 0, -8.4, 13.4, 0.26, 2.8, 'pale');
        s.at(-4.5, 0.2, -5.2, {}, () => { s.box(0, 0.25, 0, 3.4, 1.6, 1.8, 'teal', 'slate'); s.box(0, 1.85, 0, 3.7, 0.14, 2.05,
            'gold'); for (const x of [-1.1, 0, 1.1]) s.box(x, 0.95, 0.92, 0.7, 0.6, 0.03, 'flame'); for (const x of [-1.1, 1.1]) s.lump(x, 0.2, 0.9, 0.28,
            'iron', 3, { rough: 0 }); });
        s.round(4.2, 0.26, -8.6, 0.1, 0.1, 2.2, 8, 'iron'); s.at(4.2, 2.9, -8.6, {},
            () => { s.lump(0, 0, 0, 0.5, 'gold', 2, { rough: 0 }); s.lump(0, 0, 0.16, 0.42, 'marble', 2, { rough: 0 }); s.beam([0, 0, 0.6], [0, 0.3, 0.55],
            0.05, 'void'); s.beam([0, 0, 0.6], [0.2, 0.05, 0.58], 0.05, 'void'); });
        s.box(-4, 0.6, -8.9, 2.4, 0.12, 0.6, 'wood'); both((k) => s.box(-4 + k, 0.26, -8.9, 0.12, 0.4, 0.5, 'iron'));
        s.lamp(-4.5, 1.6, -3.4, warm, 5, 6); torches(s, pale, 'coldFlame');
    } },
    { light: gold, frame: 'gold', furnish(s) { // six are open
        for (let i = 0; i < 7; ++i) {
            const a = ((i - 3) / 3) * 1.25, x = 4.6 * sin(a), z = -4.6 - 4.1 * cos(a), shut = i === 3, size = shut ? 1.7 : 1;
            s.at(shut ? 0 : x, 0, shut ? -7.6 : z, { turn: -a * 0.5, scale: size }, () => {
                s.box(0, 0.1, 0, 0.95, 0.85, 0.4, shut ? 'gold' : 'iron'); s.lump(0, 0.6, 0.22, 0.13, 'void', 1, { rough: 0 }); s.box(0, 0.25, 0.21, 0.09,
                    0.32, 0.03, 'void');
                for (let j = 0; j < 8; ++j) { const at = (t) => [0.32 * cos(t) - (shut ? 0 : 0.25), 0.95 + (shut ? 0 : 0.3) + 0.42 * sin(t),
                    0]; s.beam(at((j * PI) / 8), at(((j + 1) * PI) / 8), 0.13, 'marble'); }
            });
        }
        both((k) => { for (let i = 0; i < 13; ++i) s.lump(k * (0.9 + 0.42 * i), 0.9 + 0.012 * (i - 5) ** 2, -7.8 - 0.09 * i, 0.2, 'iron', i + 2,
            { flat: i % 2 ? 0.5 : 1.1, rough: 0.05 }); });
        s.lamp(0, 2.6, -5.8, gold, 8, 7); torches(s, gold);
    } },
    { light: [0.5, 0.7, 0.9], ground: 'dark', frame: 'rock', furnish(s) { // it snores
        const spine = [[-5.3, -5.4, 0.5], [-5.6, -6.7, 0.85], [-4.7, -7.9, 1.2], [-3.2, -8.4, 1.55], [-1.5, -8.4, 1.8], [0.3, -8.2, 1.85], [2, -7.8, 1.6],
            [3.3, -7.1, 1.2]];
        spine.forEach(([x, z, r], i) => { s.lump(x, r * 0.3, z, r, 'hide', i + 3, { rough: 0.03, flat: 0.85 }); s.round(x, r * 1.05, z, 0.22 * r, 0, 0.55 * r,
            5, 'amber'); });
        s.at(4.3, 0, -6.3, { turn: -0.2 }, () => {
            s.lump(0, 0.65, 0, 1.05, 'hide', 30, { rough: 0.03, flat: 0.75 }); s.lump(0.1, 0.42, 0.95, 0.72, 'hide', 31, { rough: 0.03, flat: 0.65 });
            both((k) => { s.round(k * 0.6, 1.2, -0.35, 0.2, 0, 0.95, 7, 'marble'); s.beam([k * 0.62 - 0.2, 1.1, 0.66], [k * 0.62 + 0.2, 1.1, 0.66], 0.1,
                'void'); s.lump(0.1 + k * 0.22, 0.72, 1.5, 0.08, 'void', 1, { rough: 0 }); });
        });
        const random = chance(9);
        for (let i = 0; i < 30; ++i) s.round(random(-2.5, 3), 0, random(-6.2, -3.8), 0.15, 0.15, random(0.05, 0.2), 8, 'gold');
        s.lamp(2.4, 3.4, -4.6, gold, 8, 8); torches(s, blue, 'coldFlame');
    } },
    { light: [0.25, 0.3, 0.8], ground: 'dark', frame: 'dark', furnish(s) { // and it goes on
        for (let i = 0; i < 7; ++i) s.round(0, 0.012 * i, -6.6, 4.4 - 0.42 * i, 4.4 - 0.42 * i, 0.01, 40, i % 2 ? 'dark' : 'shaft');
        s.round(0, 0.1, -6.6, 1.7, 1.7, 0.01, 40, 'void'); ring(s, 0, -6.6, 1.75, 'rune', 0.06, 40, 0.13); ring(s, 0, -6.6, 4.45, 'rune', 0.07, 48);
        s.lamp(0, 0.9, -6.6, blue, 6, 6);
    } },
];
