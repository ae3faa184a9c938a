// Where a guild keeps count: for each job that is done somebody draws a stroke on the wall.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const green = [0.42, 1, 0.62], warm = [1, 0.68, 0.34], sea = [0.25, 0.7, 0.75];

materials.board = { ...materials.plaster, color: [0.02, 0.075, 0.07], second: [0.02, 0.075, 0.07] };
materials.chalk = { ...materials.light, color: [0.7, 0.8, 0.74], glow: [0.5, 0.72, 0.62].map((c) => c * 0.22) };
materials.goldChalk = { ...materials.light, color: [0.8, 0.6, 0.2], glow: [1, 0.7, 0.22].map((c) => c * 0.4) };
materials.shade = { ...materials.light, color: [0.02, 0.3, 0.14], glow: [0.1, 0.8, 0.36].map((c) => c * 0.55) };
materials.felt = { ...materials.plaster, color: [0.02, 0.12, 0.09], second: [0.02, 0.12, 0.09] };
materials.flame = { ...materials.light, glow: [1, 0.7, 0.3].map((c) => c * 3) };

// Four strokes, and one through them.
function tally(s, x, y, size, random, strokes, chalk) {
    for (let i = 0; i < Math.min(4, strokes); ++i) { const at = x + 0.17 * size * i,
        lean = random(-0.04, 0.04); s.beam([at + lean, y, 0.2], [at - lean, y + 0.56 * size, 0.2], 0.06 * size, chalk, 0.02); }
    if (strokes > 4) s.beam([x - 0.13 * size, y + 0.1 * size, 0.22], [x + 0.64 * size, y + 0.46 * size, 0.22], 0.06 * size, chalk, 0.02);
}
function wall(s, random) {
    s.box(0, 3.3, 0, 9.4, 6.4, 0.2, 'pale'); s.box(0, 3.55, 0.06, 8.9, 5.9, 0.2, 'board'); s.box(0, 3.18, 0.25, 9.4, 0.14, 0.5, 'wood');
    for (let row = 0; row < 6; ++row) {
        let x = -4;
        for (let i = 0; x < 3.5; ++i, x += 1.02) tally(s, x, 3.85 + 0.92 * row, 0.95, random, row === 0 && i > 4 ? 3 : 5,
            (i + 2 * row) % 9 === 3 ? 'goldChalk' : 'chalk');
    }
    for (let i = 0; i < 4; ++i) s.beam([-2.4 + 1.1 * i, 3.38, 0.4], [-2 + 1.1 * i, 3.38, 0.42], 0.1, i % 2 ? 'goldChalk' : 'marble');
}
// Drawers for everybody's papers.
function drawers(s, side, random) {
    s.at(side * 5.9, 0, 2.2, {}, () => {
        s.box(0, 0, 0, 1.9, 7.4, 2.6, 'trim');
        for (let y = 0.25; y < 7; y += 0.78) for (const k of [-1, 1]) { s.box(0.46 * k, y, 1.31, 0.82, 0.64, 0.06 + (random() < 0.15 ? 0.5 : 0),
            'wood'); s.lump(0.46 * k, y + 0.32, 1.4, 0.07, 'gold', 1, { rough: 0 }); }
    });
}
function lamp(s, x, y, z) {
    s.round(x, y, z, 0.42, 0.36, 0.1, 18, 'gold'); s.beam([x, y, z], [x, y + 1.1, z], 0.09, 'gold');
    s.round(x, y + 1, z, 0.68, 0.34, 0.42, 20, 'shade'); s.lump(x, y + 1.02, z, 0.2, 'flame', 1, { rough: 0 }); s.lamp(x, y + 0.85, z + 0.9, warm, 4.5,
        6); s.lamp(x, y + 2, z + 1, green, 3, 6);
}
function desk(s) {
    s.box(0, 0, 7.4, 6.6, 1.5, 1.5, 'wood'); s.box(0, 1.5, 7.4, 7, 0.16, 1.9, 'pale'); s.box(0, 1.66, 7.4, 6.2, 0.02, 1.3, 'felt');
    for (const x of [-2.1, 0, 2.1]) { s.box(x, 0.25, 8.17, 1.7, 1, 0.06, 'trim'); s.lump(x, 0.8, 8.25, 0.1, 'gold', 1, { rough: 0 }); }
    lamp(s, -2.5, 1.68, 7.2); lamp(s, 2.5, 1.68, 7.2);
    s.at(0.2, 1.68, 7.5, { turn: -0.12 }, () => { for (const k of [-1, 1]) s.box(0.62 * k, 0, 0, 1.2, 0.1, 0.9,
        'marble'); for (let i = 0; i < 5; ++i) for (const k of [-1, 1]) s.box(0.62 * k, 0.1, -0.3 + 0.15 * i, 0.9, 0.01, 0.035, 'dark'); });
    s.round(1.5, 1.68, 7.7, 0.14, 0.16, 0.22, 12, 'dark'); s.beam([1.52, 1.85, 7.7], [1.8, 2.6, 7.5], 0.05, 'marble');
}
function clock(s) {
    s.at(0, 10.9, 0.3, {}, () => {
        for (let i = 0; i < 24; ++i) { const at = (k, r) => [r * sin((2 * PI * k) / 24), r * cos((2 * PI * k) / 24), 0]; s.triangle([0, 0, 0.02],
            at(i + 1, 0.85), at(i, 0.85), 'marble'); s.beam(at(i, 0.92), at(i + 1, 0.92), 0.2, 'gold'); if (i % 2 === 0) s.beam(at(i, 0.62), at(i, 0.74), 0.05,
            'dark', 0.08); }
        s.beam([0, 0, 0.06], [-0.3, 0.34, 0.06], 0.08, 'dark', 0.04); s.beam([0, 0, 0.08], [0.1, 0.6, 0.08], 0.06, 'dark', 0.04);
    });
}

export const rooms = {
    'guild-tally': {
        size: [640, 1136], rays: 5, air: [0.08, 0.13, 0.14],
        view: { eye: [0, 10.4, 25], target: [0, 4.9, 2], focus: 1330, centre: [320, 560] },
        mood: { lamps: 1.45, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(33);
            s.quad([-8, 0, 16], [8, 0, 16], [8, 0, 0], [-8, 0, 0], 'wood');
            s.quad([-8, 0, 0], [8, 0, 0], [8, 16, 0], [-8, 16, 0], 'wall');
            s.box(0, 0, 0.05, 16, 2.6, 0.2, 'trim'); s.box(0, 2.6, 0.08, 16, 0.16, 0.3, 'gold');
            s.box(0, 0, 7, 9, 0.02, 6, 'felt');
            wall(s, random); drawers(s, -1, random); drawers(s, 1, random); clock(s); desk(s);
            s.lamp(0, 8, 6, green, 5, 11); s.lamp(-3.4, 8, 3.4, warm, 5, 8); s.lamp(3.4, 8, 3.4, warm, 5, 8); s.lamp(0, 12, 5, sea, 5, 9); s.lamp(0, 4, 13,
                warm, 3, 9);
            return s;
        },
    },
};
