// Where the tournament is fought: a round floor, half in the light of embers and half in that of ice, below stands in
// which the whole town has found a seat.
import { materials } from '../town/materials.mjs';
import { hanging } from '../town/buildings.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.62, 0.3], ember = [1, 0.24, 0.08], ice = [0.22, 0.55, 1], night = [0.45, 0.42, 0.95];

const glowing = (color, glow, power) => ({ ...materials.light, color, glow: glow.map((c) => c * power) });
materials.sand = { ...materials.plaster, color: [0.62, 0.42, 0.26] };
materials.floor = { ...materials.plaster, color: [0.3, 0.2, 0.3] };
materials.seats = { ...materials.wall, color: [0.3, 0.2, 0.32] };
materials.skin = { ...materials.gold, color: [0.78, 0.5, 0.34] };
materials.night = glowing([0.02, 0.015, 0.05], [0.1, 0.05, 0.2], 0.7);
materials.torch = glowing([1, 0.6, 0.3], [1, 0.5, 0.14], 3);
materials.hot = glowing([0.7, 0.1, 0.03], [1, 0.2, 0.03], 1);
materials.cold = glowing([0.05, 0.25, 0.7], [0.06, 0.36, 1], 1.1);
const half = (x, hot = 'hot', cold = 'cold') => (x < 0 ? hot : cold);

// --- the floor ---

function circle(s, r, y, wide, count) {
    for (let i = 0; i < count; ++i) {
        const a = (2 * PI * i) / count, b = (2 * PI * (i + 1)) / count;
        s.beam([r * sin(a), y, r * cos(a)], [r * sin(b), y, r * cos(b)], wide, half(sin((a + b) / 2)), 0.04);
    }
}
function ring(s) {
    s.quad([-9, 0, 16], [9, 0, 16], [9, 0, -9], [-9, 0, -9], 'sand');
    s.round(0, 0, 0, 6, 5.9, 0.28, 48, 'stone', { top: 'marble' });
    s.round(0, 0.28, 0, 5.45, 5.4, 0.14, 48, 'gold', { top: 'floor' });
    circle(s, 5.05, 0.44, 0.09, 48); circle(s, 1.7, 0.44, 0.07, 32);
    for (let i = 0; i < 8; ++i) {
        const a = (PI * (i + 0.5)) / 4, b = a + (3 * PI) / 4, x = 5 * sin(a), z = 5 * cos(a);
        s.beam([x, 0.44, z], [5 * sin(b), 0.44, 5 * cos(b)], 0.05, half(x + 5 * sin(b)), 0.03);
    }
    // the line that nobody steps over before the bell
    s.box(0, 0.42, 0, 0.09, 0.03, 3.3, 'gold');
}

// --- who watches ---

export function somebody(s, x, y, z, random) {
    const coats = ['banner', 'violet', 'teal', 'amber', 'blue', 'pennant', 'red', 'leaf', 'canvas'], size = random(0.85, 1.1);
    s.at(x, y, z, { scale: size }, () => {
        s.round(0, 0, 0, 0.3, 0.17, 0.62, 6, coats[Math.floor(random(0, coats.length))]);
        s.lump(0, 0.79, 0, 0.19, 'skin', 2, { rough: 0 });
        const hat = random();
        if (hat < 0.25) s.round(0, 0.9, 0, 0.22, 0.02, 0.3, 6, coats[Math.floor(random(0, coats.length))]);
        else if (hat < 0.75) s.lump(0, 0.87, -0.05, 0.19, hat < 0.5 ? 'trim' : 'iron', 3, { rough: 0.1 });
        if (random() < 0.3) for (const k of [-1, 1]) s.beam([k * 0.2, 0.5, 0], [k * 0.36, 1.05, 0.05], 0.09, 'skin');
    });
}
function stands(s) {
    const random = chance(5), tiers = 7, first = 8, deep = 1.25, high = 0.95, wall = 1.7;
    const arc = { top: null, from: 0.2, to: 0.8 };
    s.round(0, 0, 0, first, first, wall, 40, 'warm', arc);
    for (let i = 0; i < tiers; ++i) {
        const r = first + i * deep, y = wall + i * high;
        for (let k = 0; k < 40; ++k) {
            const at = (j, radius) => { const a = 2 * PI * (0.2 + (0.6 * j) / 40); return [radius * sin(a), y, radius * cos(a)]; };
            s.quad(at(k + 1, r), at(k, r), at(k, r + deep), at(k + 1, r + deep), 'seats');
        }
        s.round(0, y, 0, r + deep, r + deep, high, 40, 'seats', arc);
        for (let a = 0.24 * 2 * PI; a < 0.76 * 2 * PI; a += (0.62 + random(0, 0.16)) / r) {
            if (Math.abs(a - PI) < 1.55 / r) continue; // the stairs
            somebody(s, (r + 0.55) * sin(a), y, (r + 0.55) * cos(a), random);
        }
        s.box(0, y, -r - deep / 2, 2.4, 0.3, deep, 'stone'); s.box(0, y + 0.3, -r - deep * 0.75, 2.4, 0.35, deep / 2, 'stone');
    }
    const r = first + tiers * deep, y = wall + tiers * high;
    s.round(0, y, 0, r, r, 3.4, 40, 'arches', arc);
    s.round(0, y + 3.3, 0, r - 0.2, r - 0.2, 0.5, 40, 'stone', arc);
    s.quad([-40, 0, -26], [40, 0, -26], [40, 40, -26], [-40, 40, -26], 'night');
}

// --- what hangs and burns there ---

function gateway(s) {
    s.at(0, 0, -7.9, {}, () => {
        s.box(0, 0, 0, 3.6, 3.1, 0.8, 'stone'); s.box(0, 3.1, 0, 4.1, 0.35, 1.1, 'gold');
        s.quad([-1, 0, 0.42], [1, 0, 0.42], [1, 2.4, 0.42], [-1, 2.4, 0.42], 'fire');
        for (let x = -0.8; x <= 0.81; x += 0.4) s.box(x, 0, 0.48, 0.08, 2.4, 0.06, 'iron');
        for (const k of [-1, 1]) { s.round(k * 1.5, 0, 0.55, 0.24, 0.2, 3.1, 10, 'marble'); s.lump(k * 1.5, 3.75, 0.2, 0.34, 'gold', 1, { rough: 0 }); }
    });
    // the bell
    s.at(0, 3.45, -7.9, {}, () => {
        for (const k of [-1, 1]) s.beam([k * 1.1, 0, 0], [k * 0.75, 2.6, 0], 0.16, 'trim');
        s.beam([-1, 2.6, 0], [1, 2.6, 0], 0.2, 'trim');
        s.round(0, 0.75, 0, 0.72, 0.5, 0.5, 16, 'gold'); s.round(0, 1.25, 0, 0.5, 0.28, 0.75, 16, 'gold'); s.lump(0, 2.1, 0, 0.22, 'gold', 1,
            { rough: 0 }); s.lump(0, 0.7, 0, 0.17, 'iron', 1, { rough: 0 });
    });
    s.lamp(0, 4.6, -5.6, warm, 5, 7);
}
function brazier(s, x, z) {
    s.round(x, 0, z, 0.6, 0.4, 0.25, 8, 'stone'); s.round(x, 0.25, z, 0.2, 0.16, 0.4, 8, 'iron'); s.round(x, 0.6, z, 0.34, 0.72, 0.45, 12, 'iron',
        { top: 'hot' });
    s.lamp(x, 1.9, z + 0.6, half(x, ember, ice), 12, 9);
}
function wallCloths(s) {
    for (let i = -4; i <= 4; ++i) {
        const turn = PI + i * 0.32 + (i < 0 ? -0.06 : i > 0 ? 0.06 : 0);
        if (i === 0) continue;
        s.at(7.92 * sin(turn), 0, 7.92 * cos(turn), { turn: turn - PI }, () => { hanging(s, 0, 1.62, 1.15, 0.85, half(sin(turn), 'banner', 'blue')); });
        s.at(7.85 * sin(turn + 0.16), 1.85, 7.85 * cos(turn + 0.16), {},
            () => { s.round(0, 0, 0, 0.1, 0.16, 0.3, 6, 'iron'); s.lump(0, 0.42, 0, 0.15, 'torch', 2, { flat: 1.5 }); });
    }
    for (const [x, z] of [[-6.2, -3.6], [6.2, -3.6], [-3, -6.1], [3, -6.1]]) s.lamp(x, 2.8, z, warm, 5, 7);
}

const stadium = {
    size: [640, 1390], rays: 5, air: [0.14, 0.1, 0.2],
    view: { eye: [0, 12, 21], target: [0, 0.4, 0], focus: 1210, centre: [320, 582] },
    mood: { lamps: 1.5, bright: 0.95 },
    build() {
        const s = new Solids();
        ring(s); stands(s); gateway(s); wallCloths(s);
        for (const [x, z] of [[-6.2, -3.5], [6.2, -3.5]]) brazier(s, x, z);
        s.lamp(-3.4, 3.4, 2.5, ember, 5, 9); s.lamp(3.4, 3.4, 2.5, ice, 6, 9); s.lamp(0, 6.5, 1, [1, 0.85, 0.7], 11, 13);
        for (const x of [-8, 0, 8]) s.lamp(x, 11, -9, x ? warm : night, 16, 14);
        return s;
    },
};

// Where a fighter stands: his own light goes with him.
const plinth = (light, glow) => ({
    size: [240, 120], rays: 6, air: [0.3, 0.26, 0.34],
    view: { eye: [0, 5.2, 9.4], target: [0, 0.1, 0], focus: 960, centre: [120, 58] },
    mood: { lamps: 1.2, bright: 1 },
    build() {
        const s = new Solids();
        s.round(0, 0, 0, 1.2, 1.12, 0.22, 40, 'stone', { top: 'marble' });
        s.round(0, 0.22, 0, 0.98, 0.96, 0.08, 40, 'gold', { top: 'floor' });
        for (let i = 0; i < 40; ++i) { const a = (2 * PI * i) / 40,
            b = (2 * PI * (i + 1)) / 40; s.beam([0.8 * sin(a), 0.31, 0.8 * cos(a)], [0.8 * sin(b), 0.31, 0.8 * cos(b)], 0.08, light, 0.02); }
        s.lamp(0, 2.6, 1.6, glow, 3, 7); s.lamp(0, 1.6, -0.3, glow, 1.5, 4);
        return s;
    },
});

export const rooms = { stadium, 'plinth-hot': plinth('hot', [1, 0.6, 0.4]), 'plinth-cold': plinth('cold', [0.5, 0.7, 1]) };
