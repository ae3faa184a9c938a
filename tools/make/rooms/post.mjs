// The post office in the pigeon tower: a wall of pigeonholes, some of them with pigeons, and the counter in front. Who
// stands behind it is put there by the screen.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.68, 0.36], dusk = [1, 0.5, 0.42], violet = [0.6, 0.45, 1];

materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.paper = { ...materials.plaster, color: [0.62, 0.52, 0.36] };
materials.parcel = { ...materials.plaster, color: [0.3, 0.17, 0.08] };
materials.feather = { ...materials.marble, color: [0.62, 0.6, 0.7] };
materials.inside = { ...materials.trim, color: [0.035, 0.018, 0.02] };
materials.cabinet = { ...materials.wood, color: [0.26, 0.13, 0.07] };
materials.pane = { ...materials.window, color: [0.25, 0.1, 0.1], glow: [1, 0.36, 0.2].map((c) => c * 0.5) };
materials.seal = { ...materials.banner, color: [0.55, 0.04, 0.04] };
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };

function pigeon(s, x, y, z, turn) {
    s.at(x, y, z, { turn }, () => {
        s.lump(0, 0.2, 0, 0.24, 'feather', 1, { rough: 0, flat: 0.8 }); s.lump(0, 0.46, 0.14, 0.13, 'feather', 1, { rough: 0 }); s.round(0, 0.44, 0.24, 0.04,
            0, 0.02, 6, 'amber');
        s.beam([0, 0.22, -0.1], [0, 0.3, -0.42], 0.14, 'feather', 0.05); s.lump(0.06, 0.49, 0.25, 0.022, 'iron', 1, { rough: 0 }); s.lump(-0.06, 0.49, 0.25,
            0.022, 'iron', 1, { rough: 0 });
    });
}
// Letters, parcels, a pigeon, or nothing yet.
function hole(s, x, y, z, w, h, random) {
    s.quad([x - w / 2, y, z - 0.5], [x + w / 2, y, z - 0.5], [x + w / 2, y + h, z - 0.5], [x - w / 2, y + h, z - 0.5], 'inside');
    const what = random();
    if (what < 0.5) for (let i = 0, n = Math.floor(random(2, 6)); i < n; ++i) s.at(x + random(-0.1, 0.1), y + 0.07 * i, z - 0.14, { turn: random(-0.2, 0.2) },
        () => { s.box(0, 0, 0, 0.62 * w, 0.05, 0.5, 'paper'); if (i === n - 1) s.round(0, 0.05, 0.1, 0.05, 0.05, 0.01, 8, 'seal'); });
    else if (what < 0.72) { const k = random(0.4, 0.6); s.box(x + random(-0.1, 0.1), y, z - 0.2, k, k * 0.8, 0.4, 'parcel'); s.box(x, y, z + 0.01, 0.05,
        k * 0.8, 0.02, 'seal'); }
    else if (what < 0.86) pigeon(s, x, y, z - 0.16, random(-0.7, 0.7));
}
function wall(s) {
    const random = chance(14), [w, h] = [1.16, 0.98], z = -3.6;
    for (let i = 0; i < 10; ++i) for (let j = 0; j < 14; ++j) {
        const x = (i - 4.5) * w, y = 0.5 + j * h;
        if (Math.hypot(x, y - 6.3) > 2) hole(s, x, y, z, w, h, random);
    }
    for (let i = 0; i <= 10; ++i) for (let j = 0; j < 14; ++j) { const x = (i - 5) * w,
        y = 0.5 + (j + 0.5) * h; if (Math.hypot(x, y - 6.3) > 1.75) s.box(x, y - h / 2, z, 0.1, h, 0.9, 'cabinet'); }
    for (let j = 0; j <= 14; ++j) for (let i = 0; i < 10; ++i) { const x = (i - 4.5) * w,
        y = 0.5 + j * h; if (Math.hypot(x, y - 6.3) > 1.75) s.box(x, y - 0.05, z, w, 0.1, 0.94, 'cabinet'); }
    // a round window where the pigeons come in
    const onPane = ([x, y]) => [x, y - 6.3];
    for (let i = 0; i < 40; ++i) { const p = (k, r) => { const a = (2 * PI * k) / 40; return [r * sin(a), 6.3 + r * cos(a), z + 0.1]; }; s.triangle([0, 6.3,
        z + 0.1], p(i, 1.7), p(i + 1, 1.7), 'pane', [[0, 0], onPane(p(i, 1.7)), onPane(p(i + 1, 1.7))]); s.beam(p(i, 1.85), p(i + 1.05, 1.85), 0.42,
        i % 2 ? 'cabinet' : 'trim', 1); s.beam(p(i, 1.68), p(i + 1.05, 1.68), 0.07, 'brass', 1.05); }
    s.box(0, 4.3, z + 0.7, 2.4, 0.12, 0.9, 'trim'); pigeon(s, -0.6, 4.42, z + 0.8, 0.5); pigeon(s, 0.5, 4.42, z + 0.8, -0.6);
}
function counter(s) {
    const z = 1.4;
    s.box(0, 0, z, 11, 1.25, 1.5, 'cabinet'); s.box(0, 1.25, z, 11.4, 0.14, 1.8, 'trim'); s.box(0, 1.2, z + 0.93, 11.4, 0.06, 0.05, 'brass');
    for (let i = -4; i <= 4; ++i) { s.box(1.2 * i, 0.2, z + 0.76, 1, 0.85, 0.05, 'trim'); s.lump(1.2 * i, 0.62, z + 0.82, 0.06, 'brass', 1, { rough: 0 }); }
    // a pile of letters, a scale, parcels, a lamp
    const random = chance(9);
    for (let i = 0; i < 9; ++i) s.at(-2.5, 1.39 + 0.05 * i, z + 0.1, { turn: random(-0.4, 0.4) }, () => s.box(0, 0, 0, 0.95, 0.04, 0.62, 'paper'));
    s.at(-2.5, 1.85, z + 0.1, { turn: 0.2 }, () => { s.box(0, 0, 0, 0.95, 0.03, 0.62, 'paper'); s.round(0, 0.03, 0, 0.1, 0.1, 0.02, 10, 'seal'); });
    for (const [x, k, turn] of [[-3.75, 0.8, 0.2], [-3.6, 0.5, -0.3]]) s.at(x, k === 0.8 ? 1.39 : 2.03, z, { turn },
        () => { s.box(0, 0, 0, k * 1.2, k * 0.8, k, 'parcel'); s.box(0, 0, 0, 0.08, k * 0.8 + 0.02, k + 0.02, 'seal'); s.box(0, 0, 0, k * 1.2 + 0.02,
        k * 0.8 + 0.02, 0.08, 'seal'); });
    s.round(3.4, 1.39, z, 0.32, 0.26, 0.1, 14, 'brass'); s.round(3.4, 1.49, z, 0.05, 0.05, 0.8, 8, 'brass'); s.beam([2.8, 2.2, z], [4, 2.35, z], 0.06,
        'brass'); for (const [x, y] of [[2.8, 1.75], [4, 1.9]]) { s.beam([x, y + 0.45, z], [x, y, z], 0.02, 'brass'); s.round(x, y - 0.06, z, 0.14, 0.32, 0.08,
        14, 'brass'); }
    s.round(-1.3, 1.39, z + 0.3, 0.14, 0.12, 0.16, 10, 'seal'); s.beam([-1.3, 1.5, z + 0.3], [-1.12, 2.1, z + 0.2], 0.03, 'feather');
    s.round(-4.7, 1.39, z + 0.3, 0.24, 0.2, 0.1, 10, 'brass'); s.round(-4.7, 1.49, z + 0.3, 0.1, 0.1, 0.5, 8, 'paper'); s.lump(-4.7, 2.12, z + 0.3, 0.09,
        'flame', 1, { flat: 1.8, rough: 0 }); s.lamp(-4.5, 2.6, z + 0.7, warm, 5, 7);
}

export const rooms = {
    post: {
        size: [640, 1136], rays: 5, air: [0.18, 0.12, 0.17],
        view: { eye: [0, 4.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 420] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -4.2], [-9, 0, -4.2], 'wood'); s.quad([-9, 0, -4.15], [9, 0, -4.15], [9, 19, -4.15], [-9, 19, -4.15],
                'inside');
            wall(s); counter(s);
            for (const x of [-2.7, 2.7]) { s.beam([x, 17, 0], [x, 5, 0], 0.05, 'iron'); s.round(x, 4.5, 0, 0.5, 0.1, 0.4, 14, 'brass'); s.lump(x, 4.42, 0,
                0.14, 'flame', 1, { rough: 0 }); s.lamp(x, 3.9, 0.2, warm, 6, 8); }
            s.lamp(0, 6.3, -1.6, dusk, 9, 9); s.lamp(0, 5, 8, violet, 7, 14); s.lamp(0, 9, 0, warm, 7, 10); s.lamp(2, 3, 5, warm, 4, 8);
            return s;
        },
    },
};
