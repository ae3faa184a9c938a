// Beyond the sea: a round deck on a reef, with a compass in its floor. Whoever wants to fight here has come by ship.
import { boat, hanging, lantern } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const dawn = [0.72, 1, 0.66], sky = [0.3, 0.75, 0.85], warm = [1, 0.66, 0.3], deep = [0.1, 0.55, 0.6];

const glowing = (color, glow, power) => ({ ...materials.light, color, glow: glow.map((c) => c * power) });
materials.surf = { ...materials.gold, color: [0.3, 0.62, 0.6] };
materials.needle = glowing([0.1, 0.6, 0.55], [0.12, 0.9, 0.78], 0.9);
materials.tideCloth = { ...materials.banner, color: [0.03, 0.34, 0.36] };
materials.coral = { ...materials.banner, color: [0.7, 0.1, 0.06] };

function reef(s) {
    const random = chance(7), sides = 40, edge = Array.from({ length: sides }, () => random(0.97, 1.06));
    const at = (r, y, i) => { const a = (2 * PI * i) / sides, far = r * edge[i % sides]; return [far * sin(a), y, far * cos(a)]; };
    for (let i = 0; i < sides; ++i) s.quad(at(7.05, 0, i), at(7.05, 0, i + 1), at(6.6, 0.12, i + 1), at(6.6, 0.12, i), 'surf');
    for (let i = 0; i < 34; ++i) { const a = (2 * PI * i) / 34 + random(-0.06, 0.06); s.lump(6.3 * sin(a), 0.1, 6.3 * cos(a), random(0.5, 0.95), 'rock', i + 1,
        { flat: 0.8 }); }
}
// The long needles point to the four groups, the short ones between them.
function compass(s, y) {
    const needle = (turn, long, wide, light, dark, up = 0) => s.at(0, y + up, 0, { turn }, () => {
        s.triangle([0, 0, 0], [wide, 0, wide], [0, 0, long], light); s.triangle([0, 0, 0], [0, 0, long], [-wide, 0, wide], dark);
    });
    for (let i = 0; i < 4; ++i) needle((PI * i) / 2 + PI / 4, 3, 0.5, 'gold', 'wood');
    for (let i = 0; i < 4; ++i) needle((PI * i) / 2, 4.5, 0.62, 'needle', 'tideCloth', 0.03);
    for (const r of [3.3, 4.85]) for (let i = 0; i < 56; ++i) { const a = (2 * PI * i) / 56,
        b = a + (2 * PI) / 56; s.beam([r * sin(a), y, r * cos(a)], [r * sin(b), y, r * cos(b)], 0.09, 'needle', 0.03); }
}
function deck(s) {
    s.round(0, 0, 0, 6, 5.9, 0.75, 48, 'stone', { top: 'marble' });
    s.round(0, 0.75, 0, 5.5, 5.5, 0.12, 48, 'gold', { top: 'pale' });
    compass(s, 0.9);
}
// Posts with ropes between them; in front one can step ashore.
function railing(s) {
    const posts = [1.1, 1.75, 2.4, PI, -2.4, -1.75, -1.1], at = (a, y) => [5.7 * sin(a), y, 5.7 * cos(a)];
    posts.forEach((a, i) => {
        const [x, , z] = at(a, 0);
        s.round(x, 0.7, z, 0.2, 0.15, 1.5, 8, 'trim'); s.round(x, 2.2, z, 0.26, 0.1, 0.2, 8, 'gold');
        const next = posts[i + 1] ?? a;
        for (let k = 0; next !== a && k < 8; ++k) {
            const from = a + ((next > 0 || a < 0 ? next : next + 2 * PI) - a) * (k / 8),
                to = a + ((next > 0 || a < 0 ? next : next + 2 * PI) - a) * ((k + 1) / 8), sag = (t) => 1.95 - 0.5 * sin(PI * t);
            s.beam(at(from, sag(k / 8)), at(to, sag((k + 1) / 8)), 0.09, 'pale');
        }
    });
}
// Where the one stands whom nobody likes to meet: on the stump of a mast.
function highPlace(s) {
    s.at(0, 0.87, -3.9, {}, () => {
        s.round(0, 0, 0, 1.75, 1.6, 0.5, 24, 'stone', { top: 'marble' }); s.round(0, 0.5, 0, 1.3, 1.25, 0.4, 24, 'gold', { top: 'coral' });
        for (const k of [-1, 1]) { s.round(k * 2, 0, -0.5, 0.22, 0.16, 5, 8, 'trim'); s.lump(k * 2, 5.15, -0.5, 0.26, 'gold', 2, { rough: 0 }); s.at(k * 2, 0,
            -0.35, {}, () => hanging(s, 0, 4.6, 1, 2.1, 'coral')); }
        s.beam([-2.3, 4.8, -0.5], [2.3, 4.8, -0.5], 0.16, 'gold');
        s.lamp(0, 3, 2, warm, 4, 6);
    });
}
function ship(s, x, z, turn, size, cloth) {
    const before = s.materials.length;
    s.at(x, -0.3, z, { turn, scale: size }, () => boat(s));
    for (let i = before; i < s.materials.length; ++i) if (s.materials[i] === 'canvas') s.materials[i] = cloth;
}

export const rooms = {
    'duel-isle': {
        size: [940, 900], rays: 6, air: [0.16, 0.3, 0.32],
        view: { eye: [0, 11.5, 22], target: [0, 1.6, 0], focus: 1060, centre: [470, 410] },
        mood: { lamps: 1.35, bright: 0.92 },
        build() {
            const s = new Solids();
            reef(s); deck(s); railing(s); highPlace(s);
            ship(s, -6.4, -9.5, 0.5, 1.15, 'tideCloth'); ship(s, 6.6, -10.5, -0.45, 1.2, 'coral'); ship(s, 1, -19, 0.2, 1.2, 'canvas');
            for (const k of [-1, 1]) { s.at(k * 4.7, 0.87, 2.5, {}, () => lantern(s, 0, 0, 2.2, 6)); s.lamp(k * 7, 5, 9, sky, 8, 14); }
            s.lamp(0, 12, -14, dawn, 26, 30); s.lamp(0, 10, 13, dawn, 13, 26); s.lamp(0, 3, 3, deep, 4, 8);
            return s;
        },
    },
};
