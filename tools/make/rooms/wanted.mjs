// A corner of the old wall where the town looks for people: posters on a board of planks, under a roof and two lanterns.
import { barrel, crate } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const warm = [1, 0.64, 0.3], moon = [0.42, 0.6, 1];

materials.plank = { ...materials.wood, color: [0.13, 0.062, 0.03], second: [0.13, 0.062, 0.03] };
materials.parchment = { ...materials.plaster, color: [0.62, 0.44, 0.23], second: [0.62, 0.44, 0.23] };
materials.oldPaper = { ...materials.plaster, color: [0.4, 0.27, 0.15], second: [0.4, 0.27, 0.15] };
materials.print = { ...materials.iron, color: [0.05, 0.026, 0.022] };
materials.stamp = { ...materials.banner, color: [0.5, 0.035, 0.03] };
materials.flame = { ...materials.light, glow: [1, 0.66, 0.26].map((c) => c * 3.2) };

// One of those who are wanted, hung a little askew. All in it lies on the paper.
function poster(s, x, y, size, lean, who) {
    const at = (u, v, up = 0) => [x + size * (u * cos(lean) - v * sin(lean)), y + size * (u * sin(lean) + v * cos(lean)), 0.34 + up];
    const sheet = (u, v, w, h, material, up) => s.quad(at(u - w / 2, v, up), at(u + w / 2, v, up), at(u + w / 2, v + h, up), at(u - w / 2, v + h, up),
        material);
    const disc = (u, v, r, material, up, from = 0, to = 1) => {
        const edge = (i) => { const a = 2 * PI * (from + ((to - from) * i) / 18); return at(u + r * sin(a), v + r * cos(a), up); };
        for (let i = 0; i < 18; ++i) s.triangle(at(u, v, up), edge(i + 1), edge(i), material);
    };
    sheet(0, 0, 1, 1.36, who % 4 ? 'parchment' : 'oldPaper', 0);
    sheet(0, 1.14, 0.74, 0.12, 'print', 0.01);
    disc(0, 0.74, 0.17, 'print', 0.01);
    disc(0, 0.42, 0.29, 'print', 0.012, -0.25, 0.25);
    if (who % 3 === 0) for (const k of [-1, 1]) s.triangle(at(k * 0.16, 0.8, 0.014), at(k * 0.2, 1.02, 0.014), at(k * 0.04, 0.9, 0.014), 'print'),
        s.triangle(at(k * 0.2, 1.02, 0.014), at(k * 0.16, 0.8, 0.014), at(k * 0.04, 0.9, 0.014), 'print');
    if (who % 3 === 1) sheet(0, 0.86, 0.5, 0.05, 'print', 0.014), sheet(0, 0.88, 0.26, 0.17, 'print', 0.014);
    if (who % 3 === 2) sheet(0, 0.72, 0.3, 0.05, 'parchment', 0.016);
    for (const [v, w] of [[0.27, 0.62], [0.17, 0.46]]) sheet(0, v, w, 0.045, 'print', 0.01);
    disc(0.3, 0.16, 0.1, 'stamp', 0.018);
    s.lump(...at(0, 1.29, 0.03), 0.055 * size, 'gold', 1, { rough: 0 });
}
function lantern(s, x, y) {
    const k = Math.sign(x);
    s.beam([x + k * 0.2, y + 1.1, 0.2], [x, y + 1.1, 1.5], 0.1, 'iron'); s.beam([x, y + 1.1, 1.4], [x, y + 0.75, 1.4], 0.05, 'iron');
    s.round(x, y + 0.55, 1.4, 0.34, 0.08, 0.26, 8, 'iron'); s.round(x, y - 0.2, 1.4, 0.27, 0.27, 0.1, 8, 'iron');
    for (let i = 0; i < 4; ++i) { const a = PI / 4 + (PI * i) / 2; s.beam([x + 0.26 * sin(a), y - 0.1, 1.4 + 0.26 * cos(a)],
        [x + 0.26 * sin(a), y + 0.56, 1.4 + 0.26 * cos(a)], 0.04, 'iron'); }
    s.lump(x, y + 0.2, 1.4, 0.17, 'flame', 2, { flat: 1.3, rough: 0.05 });
    s.lamp(x * 0.9, y - 0.4, 2.8, warm, 7, 8);
}
function board(s, random) {
    s.box(0, 1.5, 0.1, 9.6, 8.3, 0.3, 'plank');
    for (const x of [-4.85, 4.85]) s.box(x, 0, 0.25, 0.42, 10.4, 0.5, 'trim');
    for (const y of [1.3, 9.7]) s.box(0, y, 0.25, 9.9, 0.36, 0.5, 'trim');
    s.gable(0, 10.4, 0.7, 9.6, 2, 1.1, 'slate', 'trim', { out: 0.5 });
    let who = 0;
    for (let row = 0; row < 4; ++row)
        for (let i = 0; i < 5; ++i, ++who) poster(s, -3.66 + 1.83 * i + random(-0.12, 0.12), 7.72 - 1.98 * row + random(-0.1, 0.1), random(1.14, 1.32),
            random(-0.1, 0.1), who);
}

export const rooms = {
    'wanted': {
        size: [640, 1136], rays: 5, air: [0.07, 0.08, 0.15],
        view: { eye: [0, 7.4, 25], target: [0, 6.9, 0], focus: 1500, centre: [320, 520] },
        mood: { lamps: 1.35, bright: 0.95 },
        build() {
            const s = new Solids(), random = chance(21);
            s.quad([-9, 0, 18], [9, 0, 18], [9, 0, 0], [-9, 0, 0], 'paving');
            s.quad([-9, 0, 0], [9, 0, 0], [9, 18, 0], [-9, 18, 0], 'wall');
            board(s, random);
            for (const x of [-4.5, 4.5]) lantern(s, x, 8.2);
            barrel(s, -4, 2.4); barrel(s, -3, 1.9); crate(s, 3.9, 2.2, 1.1); crate(s, 3.8, 2.1, 0.7, 1.1);
            s.lamp(0, 12.5, 6, moon, 7, 11); s.lamp(0, 5.6, 6, warm, 7, 11); s.lamp(0, 2, 7, warm, 4, 9);
            return s;
        },
    },
};
