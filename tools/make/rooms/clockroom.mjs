// Under the roof, where machines from the time of the moving sun are kept: a window that was a clock, wheels that still fit
// into each other, and a step in the last light for the machine that is looked after. The machines are pictures of their own.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';
import { disc } from './plunder.mjs';

const { PI, cos, sin } = Math;
const dusk = [1, 0.5, 0.26], warm = [1, 0.68, 0.34], violet = [0.6, 0.42, 1];

materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.copper = { ...materials.gold, color: [0.48, 0.17, 0.07] };
materials.patina = { ...materials.marble, color: [0.09, 0.3, 0.27] };
materials.roof = { ...materials.trim, color: [0.13, 0.07, 0.09] };
materials.boards = { ...materials.wood, color: [0.24, 0.12, 0.08] };
materials.sunset = { ...materials.light, color: [0.25, 0.06, 0.04], glow: [1, 0.3, 0.12].map((c) => c * 0.55) };
materials.low = { ...materials.light, color: [0.7, 0.4, 0.15], glow: [1, 0.62, 0.24].map((c) => c * 0.95) };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

// A hoop about a middle: leaned towards the viewer, then turned about the line of sight.
function hoop(s, [x, y, z], r, wide, material, { lean = 0, turn = 0, parts = 48, deep = wide } = {}) {
    const at = (i) => {
        const a = (2 * PI * i) / parts, u = r * sin(a), up = r * cos(a) * cos(lean);
        return [x + u * cos(turn) - up * sin(turn), y + u * sin(turn) + up * cos(turn), z + r * cos(a) * sin(lean)];
    };
    for (let i = 0; i < parts; ++i) s.beam(at(i), at(i + 1.03), wide, material, deep);
}
// A wheel with teeth that faces the viewer.
function gear(s, x, y, z, r, teeth, material, turn = 0) {
    hoop(s, [x, y, z], r, 0.2 * r, material, { parts: 3 * teeth, deep: 0.16 });
    for (let i = 0; i < teeth; ++i) {
        const a = turn + (2 * PI * i) / teeth;
        s.beam([x + r * sin(a), y + r * cos(a), z], [x + 1.24 * r * sin(a), y + 1.24 * r * cos(a), z], (2.6 * r) / teeth, material, 0.16);
    }
    for (let i = 0; i < 5; ++i) { const a = turn + (2 * PI * i) / 5; s.beam([x, y, z], [x + 0.95 * r * sin(a), y + 0.95 * r * cos(a), z], 0.13 * r, material,
        0.1); }
    s.lump(x, y, z + 0.06, 0.2 * r, 'gold', 1, { rough: 0 });
}
// The window: the hours are still on it, and the sun behind it has stopped.
function clock(s) {
    const [y, z, r] = [4.9, -5.8, 3];
    for (let i = 0; i < 48; ++i) { const p = (k) => { const a = (2 * PI * k) / 48; return [r * sin(a), y + r * cos(a), z]; }; s.triangle([0, y, z], p(i),
        p(i + 1), 'sunset'); }
    for (let i = 0; i < 24; ++i) { const p = (k) => { const a = (2 * PI * k) / 24; return [-0.5 + 1.05 * sin(a), y - 1 + 1.05 * cos(a),
        z + 0.03]; }; s.triangle([-0.5, y - 1, z + 0.03], p(i), p(i + 1), 'low'); }
    hoop(s, [0, y, z + 0.1], r, 0.42, 'copper', { deep: 0.4 }); hoop(s, [0, y, z + 0.16], 2.35, 0.09, 'roof');
    for (let i = 0; i < 12; ++i) { const a = (PI * i) / 6; s.beam([2.35 * sin(a), y + 2.35 * cos(a), z + 0.14], [r * sin(a), y + r * cos(a), z + 0.14],
        i % 3 ? 0.11 : 0.24, 'roof'); }
    for (const [a, l, w] of [[-0.72, 1.5, 0.2], [0.1, 2.2, 0.14]]) s.beam([-0.25 * sin(a), y - 0.25 * cos(a), z + 0.24],
        [l * sin(a), y + l * cos(a), z + 0.24], w, 'roof');
    s.lump(0, y, z + 0.3, 0.2, 'brass', 1, { rough: 0 });
}
function shelf(s, side) {
    const random = chance(side + 7);
    s.at(4.7 * side, 0, -2.6, { turn: -0.5 * side }, () => {
        for (const y of [0.9, 2.2, 3.5]) {
            s.box(0, y, 0, 2.5, 0.12, 0.8, 'wood');
            for (let x = -0.95; x < 1; x += random(0.42, 0.62)) {
                const kind = Math.floor(random(0, 4)), size = random(0.16, 0.26);
                if (kind === 0) { s.box(x, y + 0.12, 0, 0.4, 0.62, 0.3, 'trim'); hoop(s, [x, y + 0.5, 0.18], 0.13, 0.05, 'brass', { parts: 12 }); }
                else if (kind === 1) gear(s, x, y + 0.14 + 1.24 * size, 0, size, 9, 'brass');
                else if (kind === 2) { s.round(x, y + 0.12, 0, 0.17, 0.04, 0.24, 8, 'copper'); s.round(x, y + 0.36, 0, 0.04, 0.17, 0.24, 8, 'copper'); }
                else s.box(x, y + 0.12, 0, 0.3, random(0.4, 0.6), 0.34, random() < 0.5 ? 'banner' : 'teal');
            }
        }
        for (const x of [-1.2, 1.2]) s.box(x, 0, 0, 0.12, 4.4, 0.8, 'trim');
    });
}
function lantern(s, x, z) {
    s.round(x, 0, z, 0.34, 0.28, 0.16, 8, 'iron'); for (const [u, v] of [[-0.2, 0], [0.2, 0], [0, 0.2], [0, -0.2]]) s.box(x + u, 0.16, z + v, 0.05, 0.62, 0.05,
        'iron');
    s.lump(x, 0.44, z, 0.14, 'flame', 1, { flat: 1.6, rough: 0 }); s.round(x, 0.78, z, 0.34, 0.06, 0.26, 8, 'iron'); s.lamp(x, 0.7, z + 0.5, warm, 4, 6);
}

const room = {
    size: [640, 1390], rays: 5, air: [0.17, 0.1, 0.17],
    view: { eye: [0, 4.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 714] },
    mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids();
        s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -6], [-9, 0, -6], 'boards');
        s.quad([-9, 0, -6], [9, 0, -6], [9, 14, -6], [-9, 14, -6], 'dark');
        for (const side of [-1, 1]) { // the roof comes down on both sides
            s.quad([side * 7.4, 0, 14], [side * 7.4, 0, -6], [0, 14.4, -6], [0, 14.4, 14], 'roof');
            for (const z of [-5.6, -2.6, 0.4]) s.beam([side * 7.2, 0, z], [0, 14.1, z], 0.42, 'wood');
            shelf(s, side);
        }
        for (const z of [-2.6, 0.4]) s.beam([-4, 9.4, z], [4, 9.4, z], 0.42, 'wood');
        clock(s);
        gear(s, -3.9, 5.9, -5.2, 0.95, 14, 'copper'); gear(s, -4.6, 4.1, -5.1, 0.7, 11, 'brass', 0.2); gear(s, 4.1, 3.7, -5.1, 0.85, 13, 'brass'); gear(s, 3.9,
            5.6, -5.2, 0.68, 11, 'copper', 0.15);
        disc(s, 0, 0.01, 0.6, 3.1, 'roof');
        s.round(0, 0, 0.6, 2.5, 2.4, 0.3, 40, 'brass', { top: 'trim' }); s.round(0, 0.3, 0.6, 2.05, 1.95, 0.34, 40, 'patina', { top: 'patina' });
        hoop(s, [0, 0.66, 0.6], 1.8, 0.08, 'gold', { lean: PI / 2 });
        lantern(s, -3.3, 2.6); lantern(s, 3.3, 2.2);
        s.lamp(0, 5.4, -3.2, dusk, 12, 13); s.lamp(-0.6, 7.5, 4, warm, 9, 12); s.lamp(-5, 6, 7, violet, 8, 14); s.lamp(5, 6, 7, violet, 8, 14);
        return s;
    },
};

// All machines stand on the same spot and are seen as the room is.
const machine = (build) => ({
    size: [360, 360], rays: 8, air: [0.26, 0.19, 0.24],
    view: { eye: [0, 5, 16], target: [0, 1.9, 0], focus: 1130, centre: [180, 176] },
    mood: { lamps: 1.45, bright: 1 },
    build() {
        const s = new Solids();
        build(s);
        s.lamp(-3, 6, 5, [1, 0.84, 0.6], 9, 12); s.lamp(4, 3, 4, violet, 7, 10); s.lamp(0, 4, -4, dusk, 12, 10);
        return s;
    },
});
function sundial(s) {
    s.round(0, 0, 0, 0.95, 0.8, 0.26, 8, 'marble'); s.round(0, 0.26, 0, 0.4, 0.32, 0.9, 8, 'marble'); s.round(0, 1.16, 0, 0.36, 0.62, 0.2, 8, 'brass');
    const middle = [0, 2.25, 0.1], lean = -0.5, onFace = (u, v, out) => [u, middle[1] + v * cos(lean) - out * sin(lean),
        middle[2] + v * sin(lean) + out * cos(lean)];
    const plate = (r, from, to, material) => { for (let i = 0; i < 48; ++i) { const a = (PI * i) / 24,
        b = (PI * (i + 1)) / 24; s.quad(onFace(r * sin(a), r * cos(a), from), onFace(r * sin(b), r * cos(b), from), onFace(r * sin(b), r * cos(b), to),
        onFace(r * sin(a), r * cos(a), to), material); s.triangle(onFace(0, 0, to), onFace(r * sin(a), r * cos(a), to), onFace(r * sin(b), r * cos(b), to),
        material); } };
    plate(1.6, -0.12, 0.04, 'brass'); plate(1.4, 0, 0.07, 'patina'); plate(0.5, 0, 0.1, 'brass');
    for (let i = 0; i < 12; ++i) { const a = (PI * i) / 6,
        near = i % 3 ? 1.12 : 0.95; s.beam(onFace(near * sin(a), near * cos(a), 0.1), onFace(1.34 * sin(a), 1.34 * cos(a), 0.1), i % 3 ? 0.07 : 0.14, 'gold',
        0.05); }
    s.triangle(onFace(0, -0.45, 0.1), onFace(0.05, 0.95, 0.1), onFace(0.3, 0.7, 1.15), 'gold'); s.beam(onFace(0, -0.45, 0.1), onFace(0.3, 0.7, 1.15), 0.1,
        'gold'); s.beam(onFace(0.05, 0.95, 0.1), onFace(0.3, 0.7, 1.15), 0.08, 'gold');
    for (let i = 0; i < 16; ++i) { const a = (PI * i) / 8,
        far = i % 2 ? 1.86 : 2.08; s.beam(onFace(1.58 * sin(a), 1.58 * cos(a), -0.04), onFace(far * sin(a), far * cos(a), -0.04), i % 2 ? 0.1 : 0.17, 'brass',
        0.08); }
}
function orrery(s) {
    const y = 2.35;
    s.round(0, 0, 0, 0.95, 0.75, 0.2, 24, 'trim'); s.round(0, 0.2, 0, 0.75, 0.2, 0.35, 24, 'brass'); s.round(0, 0.55, 0, 0.12, 0.09, y - 0.7, 10, 'brass');
    s.lump(0, y, 0, 0.5, 'low', 1, { rough: 0 });
    // One arm has nothing to carry.
    for (const [r, a, size, color] of [[0.95, 2.3, 0.17, 'copper'], [1.4, 0.7, 0.24, 'teal'], [1.85, -1.25, 0.3, 'violet'], [1.85, 2.05, 0, '']]) {
        const [x, z] = [r * sin(a), r * cos(a)];
        hoop(s, [0, y - 0.1, 0], r, 0.045, 'gold', { lean: PI / 2, parts: 60 });
        s.beam([0, y - 0.55, 0], [x, y - 0.55, z], 0.07, 'brass'); s.beam([x, y - 0.55, z], [x, y, z], 0.06, 'brass');
        if (size) s.lump(x, y + size, z, size, color, 1, { rough: 0 }); else hoop(s, [x, y + 0.2, z], 0.2, 0.035, 'gold', { parts: 16 });
        if (color === 'violet') hoop(s, [x, y + size, z], 0.46, 0.06, 'gold', { lean: 1.25, turn: 0.3, parts: 30 });
    }
    hoop(s, [0, y, 0], 2.05, 0.09, 'brass', { lean: 0.2, turn: 0.3, parts: 72 });
}
function pendulum(s) {
    const top = 3.75;
    s.box(0, 0, 0, 3.1, 0.24, 1.5, 'trim'); s.box(0, 0.24, 0, 2.8, 0.1, 1.25, 'brass');
    for (const z of [-0.5, 0.5]) { for (const x of [-1.25, 1.25]) { s.round(x, 0.34, z, 0.08, 0.08, top - 0.4, 10, 'brass'); s.lump(x, top, z, 0.13, 'gold', 1,
        { rough: 0 }); } s.beam([-1.25, top - 0.05, z], [1.25, top - 0.05, z], 0.1, 'brass'); }
    for (let i = 0; i < 5; ++i) {
        const x = (i - 2) * 0.44, swung = i === 0 ? 0.62 : 0, l = 2.55, ball = [x - l * sin(swung), top - 0.05 - l * cos(swung), 0];
        for (const z of [-0.5, 0.5]) s.beam([x, top - 0.05, z], ball, 0.026, 'gold');
        s.lump(...ball, 0.22, i === 0 ? 'copper' : 'gold', 1, { rough: 0 });
    }
    // Somebody sleeps on it.
    s.lump(1.0, top + 0.14, 0.5, 0.2, 'violet', 2, { rough: 0, flat: 0.7 }); s.lump(0.82, top + 0.2, 0.56, 0.13, 'violet', 3, { rough: 0 });
}

export const rooms = { clockroom: room, 'device-sundial': machine(sundial), 'device-orrery': machine(orrery), 'device-pendulum-swing': machine(pendulum) };
