// A nest of twigs, and its front alone, which hides the foot of the egg that lies in it.
import { materials } from '../town/materials.mjs';
import { Solids, chance } from '../town/solids.mjs';

const { PI, cos, sin } = Math;
const aurora = [0.5, 1, 0.8], warm = [1, 0.72, 0.42];

materials.twig = { ...materials.trim, color: [0.36, 0.17, 0.08], second: [0.36, 0.17, 0.08] };
materials.straw = { ...materials.trim, color: [0.66, 0.42, 0.15], second: [0.66, 0.42, 0.15] };
materials.down = { ...materials.marble, color: [0.8, 0.74, 0.66] };

function nest(isFront) {
    const s = new Solids(), random = chance(5);
    for (let i = 0; i < 620; ++i) {
        const a = random(0, 2 * PI), up = random(0, 1), r = 2.1 + 0.75 * up + random(-0.16, 0.16), turn = a + random(-0.3, 0.3), half = random(0.6, 1.15),
            tilt = random(-0.22, 0.22);
        const x = r * sin(a), z = r * cos(a), along = [half * cos(turn), tilt, -half * sin(turn)];
        if (isFront && cos(a) < 0.18) continue;
        s.beam([x - along[0], 0.12 + up - along[1], z - along[2]], [x + along[0], 0.12 + up + along[1], z + along[2]], random(0.045, 0.095),
            i % 3 ? 'twig' : 'straw');
    }
    if (!isFront) s.round(0, 0, 0, 2.2, 2.4, 0.2, 24, 'twig');
    if (!isFront) for (let i = 0; i < 80; ++i) { const a = random(0, 2 * PI),
        d = 1.9 * Math.sqrt(random(0, 1)); s.lump(d * sin(a), 0.24, d * cos(a), random(0.16, 0.34), i % 3 ? 'straw' : 'down', i + 3, { flat: 0.45 }); }
    s.lamp(-5, 9, 10, aurora, 44, 30); s.lamp(6, 6, 9, warm, 40, 26); s.lamp(0, 3, 0, warm, 5, 6);
    return s;
}

const room = (isFront) => ({
    size: [400, 200], rays: 9, air: [0.17, 0.17, 0.2],
    view: { eye: [0, 12, 27], target: [0, 0.5, 0], focus: 1500, centre: [200, 100] },
    mood: { lamps: 1.15, bright: 0.86 },
    build: () => nest(isFront),
});
export const rooms = { nest: room(false), 'nest-front': room(true) };
