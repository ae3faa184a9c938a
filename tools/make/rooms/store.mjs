// A shop for those who pay in badges, not in gold: shelves to the ceiling, and a rug where whoever keeps it stands.
import { barrel, crate } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.7, 0.38], violet = [0.6, 0.45, 1], teal = [0.35, 0.85, 0.8];

const glass = (color) => ({ ...materials.crystal, color: color.map((c) => c * 0.5), glow: color.map((c) => c * 0.3) });
materials.brass = { ...materials.gold, color: [0.56, 0.33, 0.09] };
materials.cabinet = { ...materials.wood, color: [0.24, 0.11, 0.08] };
materials.inside = { ...materials.trim, color: [0.05, 0.022, 0.03] };
materials.boards = { ...materials.wood, color: [0.22, 0.11, 0.08] };
materials.paper = { ...materials.plaster, color: [0.6, 0.5, 0.35] };
materials.rug = { ...materials.plaster, color: [0.3, 0.05, 0.09] };
materials.steel = { ...materials.iron, color: [0.34, 0.35, 0.44] };
materials.potion = glass([0.7, 0.2, 0.8]); materials.brew = glass([0.1, 0.75, 0.65]); materials.honey = glass([1, 0.5, 0.1]);
materials.flame = { ...materials.light, glow: [1, 0.62, 0.22].map((c) => c * 3.4) };
const dyes = ['banner', 'teal', 'violet', 'amber', 'blue'];

const wares = [
    (s, r) => { for (let i = 0; i < 3; ++i) { const h = r(0.3, 0.46),
        m = ['potion', 'brew', 'honey'][Math.floor(r(0, 3))]; s.round(-0.42 + 0.42 * i, 0, 0, 0.14, 0.17, h, 12, m); s.round(-0.42 + 0.42 * i, h, 0, 0.17,
        0.06, 0.1, 12, m); s.round(-0.42 + 0.42 * i, h + 0.1, 0, 0.06, 0.07, 0.12, 8, 'trim'); } },
    (s, r) => { for (let x = -0.56; x < 0.46; ) { const w = r(0.1, 0.19); s.box(x + w / 2, 0, 0, w * 0.9, r(0.5, 0.7), 0.42,
        dyes[Math.floor(r(0, 5))]); x += w; } },
    (s, r) => { for (const [x, k] of [[-0.3, 0.5], [0.32, 0.36]]) { s.box(x, 0, 0, k, k * 0.8, 0.4, dyes[Math.floor(r(0, 5))]); s.box(x, 0, 0, 0.08,
        k * 0.8 + 0.02, 0.42, 'brass'); } },
    (s) => { for (let i = 0; i < 5; ++i) { const x = -0.36 + 0.18 * i - (i > 2 ? 0.45 : 0),
        y = i > 2 ? 0.2 : 0; s.beam([x, y + 0.1, -0.2], [x, y + 0.1, 0.28], 0.16, 'paper'); s.beam([x, y + 0.1, 0.26], [x, y + 0.1, 0.3], 0.08, 'banner'); } },
    (s) => { s.round(0, 0, 0, 0.2, 0.16, 0.08, 10, 'brass'); s.lump(0, 0.36, 0, 0.28, 'steel', 1, { rough: 0 }); s.round(0, 0.34, 0, 0.3, 0.3, 0.07, 16,
        'brass'); s.box(0, 0.14, 0.24, 0.05, 0.3, 0.08, 'inside'); s.round(0, 0.6, 0, 0.05, 0.02, 0.16, 6, 'banner'); },
    (s) => { s.at(0, 0.34, 0, {}, () => { for (let i = 0; i < 20; ++i) { const p = (k, r) => [r * sin((2 * PI * k) / 20), r * cos((2 * PI * k) / 20),
        0.1]; s.triangle([0, 0, 0.16], p(i + 1, 0.33), p(i, 0.33), i % 10 < 5 ? 'banner' : 'amber'); s.beam(p(i, 0.33), p(i + 1.05, 0.33), 0.06,
        'brass'); } s.lump(0, 0, 0.16, 0.07, 'brass', 1, { rough: 0 }); }); },
    (s) => { s.round(0, 0, 0, 0.24, 0.2, 0.1, 8, 'iron'); s.lump(0, 0.3, 0, 0.09, 'flame', 1, { flat: 1.6, rough: 0 }); for (const k of [-0.16, 0.16]) s.box(k,
        0.1, 0, 0.04, 0.42, 0.04, 'iron'); s.round(0, 0.52, 0, 0.24, 0.04, 0.18, 8, 'iron'); },
];
function shelves(s) {
    const random = chance(27), [w, h, z] = [1.5, 1.06, -2.4];
    s.quad([-9, 0, z - 0.45], [9, 0, z - 0.45], [9, 20, z - 0.45], [-9, 20, z - 0.45], 'inside');
    for (let j = 0; j < 16; ++j) { s.box(0, 0.7 + j * h, z, 12, 0.1, 0.95, 'cabinet'); s.box(0, 0.72 + j * h, z + 0.48, 12, 0.05, 0.03, 'brass'); }
    for (let i = 0; i <= 8; ++i) s.box((i - 4) * w, 0, z, 0.13, 20, 0.97, 'cabinet');
    for (let i = 0; i < 8; ++i) for (let j = 0; j < 15; ++j) s.at((i - 3.5) * w, 0.8 + j * h, z, {},
        () => wares[Math.floor(random(0, wares.length))](s, random));
    s.box(0, 0, z + 0.1, 12, 0.72, 1.1, 'cabinet'); for (let i = 0; i < 8; ++i) { s.box((i - 3.5) * w, 0.12, z + 0.66, 1.25, 0.5, 0.04,
        'trim'); s.lump((i - 3.5) * w, 0.37, z + 0.71, 0.06, 'brass', 1, { rough: 0 }); }
}

export const rooms = {
    store: {
        size: [640, 1136], rays: 5, air: [0.17, 0.12, 0.18],
        view: { eye: [0, 4.6, 16], target: [0, 3.2, 0], focus: 1180, centre: [320, 330] },
        mood: { lamps: 1.4, bright: 0.95 },
        build() {
            const s = new Solids();
            s.quad([-9, 0, 14], [9, 0, 14], [9, 0, -3], [-9, 0, -3], 'boards'); shelves(s);
            s.round(0, 0.01, 1.5, 2.5, 2.5, 0.03, 44, 'rug'); for (const r of [2.3, 1.95]) { const at = (i) => [r * sin((2 * PI * i) / 48), 0.05,
                1.5 + r * cos((2 * PI * i) / 48)]; for (let i = 0; i < 48; ++i) s.beam(at(i), at(i + 1.03), 0.08, 'brass', 0.03); }
            barrel(s, -3.6, 0); barrel(s, -4.5, 0.5); s.at(-3.6, 0.9, 0, {},
                () => { for (const [x, l] of [[-0.15, 1.7], [0.12, 2], [0, 1.4]]) { s.beam([x, -0.2, 0], [2 * x, l, -0.1], 0.09, 'steel',
                0.04); s.beam([1.6 * x - 0.2, l * 0.62, 0], [1.6 * x + 0.2, l * 0.62, 0], 0.07, 'brass'); } });
            s.at(3.8, 0, 0.2, { turn: -0.2 }, () => crate(s, 0, 0)); s.at(3.75, 0, 0.2, {},
                () => { s.round(0, 0.9, 0, 0.36, 0.5, 0.2, 16, 'brass'); for (let i = 0; i < 12; ++i) s.lump(0.32 * sin(i * 2.4), 1.13, 0.32 * cos(i * 2.4),
                0.12, ['potion', 'brew', 'honey'][i % 3], i, { rough: 0.2 }); });
            for (const x of [-2.5, 2.5]) { s.beam([x, 18, 0.4], [x, 5.4, 0.4], 0.05, 'iron'); s.round(x, 4.9, 0.4, 0.5, 0.1, 0.4, 14, 'brass'); s.lump(x, 4.82,
                0.4, 0.14, 'flame', 1, { rough: 0 }); s.lamp(x, 4.2, 0.7, warm, 7, 8); }
            s.lamp(0, 2.6, 3, warm, 4, 8); s.lamp(0, 9, 3, violet, 9, 12); s.lamp(-4, 2, 2.5, teal, 2, 5);
            return s;
        },
    },
};
