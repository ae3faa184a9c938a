// The landing stage at sundown: a ship has come in, and what it brings stands on the planks. Sea and sky are behind it.
import { barrel, boat, crate, lantern } from '../town/buildings.mjs';
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';

const sun = [1, 0.62, 0.34], warm = [1, 0.6, 0.27], sky = [0.62, 0.42, 0.85];

materials.hoard = { ...materials.gold, glow: [1, 0.6, 0.16].map((c) => c * 0.5) };

// One that is full, and open.
export function chest(s, x, z, size, turn) {
    s.at(x, 0, z, { turn, scale: size }, () => {
        s.box(0, 0, 0, 1.3, 0.62, 0.85, 'wood');
        for (const k of [-0.45, 0.45]) s.box(k, 0, 0.03, 0.12, 0.64, 0.86, 'gold');
        s.box(0, 0.32, 0.44, 0.24, 0.26, 0.06, 'gold');
        for (let i = 0; i < 22; ++i) s.lump(-0.52 + 0.105 * (i % 11), 0.62 + 0.07 * Math.sin(i * 2.1) ** 2, i < 11 ? -0.18 : 0.16, 0.12, 'hoard', i + 1,
            { rough: 0.1 });
        s.quad([-0.65, 0.62, -0.43], [0.65, 0.62, -0.43], [0.65, 1.25, -0.75], [-0.65, 1.25, -0.75], 'wood');
        s.beam([-0.68, 1.25, -0.75], [0.68, 1.25, -0.75], 0.12, 'gold');
        s.lamp(0, 1.15, 0.3, [1, 0.7, 0.25], 2.4, 3);
    });
}

export const harbour = {
    size: [640, 620], rays: 6, air: [0.3, 0.2, 0.34],
    view: { eye: [0, 4.6, 17], target: [0, 3.1, 0], focus: 1020, centre: [320, 330] },
    mood: { lamps: 1.4, bright: 0.95 },
    build() {
        const s = new Solids();
        s.at(-1.1, 0.1, -1.5, { turn: -0.35, scale: 1.18 }, () => boat(s));
        // the stage
        s.box(0, 0.72, 6.2, 16, 0.2, 4.6, 'pale');
        for (const x of [-5, -2.6, 2.6, 5]) { s.round(x, -1, 4, 0.22, 0.2, 2.5, 8, 'trim'); s.round(x, 1.45, 4, 0.26, 0.26, 0.1, 8, 'iron'); }
        s.at(0, 0.92, 0, {}, () => {
            chest(s, -2.6, 6.2, 1.15, 0.25); chest(s, -0.9, 5.2, 0.95, -0.2);
            crate(s, -3.5, 4.7, 0.9); crate(s, -3.4, 4.7, 0.7, 0.9); barrel(s, -1.9, 4.5); barrel(s, 3.1, 5.6); barrel(s, 2.6, 5);
            lantern(s, 3.5, 4.4, 2.7, 6);
        });
        s.lamp(14, 9, 18, sun, 170, 60); s.lamp(-16, 10, 10, sky, 60, 50); s.lamp(0, 2.4, 8.6, warm, 2, 7);
        return s;
    },
};
export const rooms = { harbour };
