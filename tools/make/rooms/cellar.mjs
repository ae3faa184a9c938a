// What lies below the guild's house: one room behind the other, each further from the light. Seen from so far above that
// nothing gets smaller, so that their pictures can be put together to one way through all of them.
import { materials } from '../town/materials.mjs';
import { Solids } from '../town/solids.mjs';
import { depthOf, fromAbove, hiddenBehind, wide } from './above.mjs';
import { chambers } from './chambers.mjs';

const { PI, cos, sin } = Math;
const width = 640, height = 360, wall = 3.4, deep = depthOf(height, width);

materials.shaft = { ...materials.rock, color: [0.05, 0.045, 0.075], second: [0.08, 0.07, 0.11] };

function gate(s, frame) {
    const half = 1.25, high = 1.7, sides = 8, at = (i, r) => [r * cos((PI * i) / sides), high + r * sin((PI * i) / sides), 0.42];
    for (const k of [-1, 1]) {
        s.box((k * (wide / 2 + half)) / 2, 0, 0, wide / 2 - half, wall, 0.8, 'wall', 'stone');
        s.box(k * (half + 0.14), 0, 0.2, 0.28, high, 0.7, frame);
    }
    for (let i = 0; i < sides; ++i) {
        const [a, b] = [at(i, half), at(i + 1, half)];
        s.quad(b, a, [a[0], wall, 0.4], [b[0], wall, 0.4], 'wall');
        s.beam(at(i, half + 0.14), at(i + 1, half + 0.14), 0.34, frame, 0.5);
    }
    s.box(0, wall - 0.3, 0, 2 * half + 0.1, 0.3, 0.8, 'stone');
}

// One of them, with its door to the next at the far end.
function chamber(s, number) {
    const { ground = 'paving', frame = 'stone', light, furnish } = chambers[number];
    s.at(0, 0, -number * deep, {}, () => {
        s.quad([-wide / 2, 0, 0.4], [wide / 2, 0, 0.4], [wide / 2, 0, -deep], [-wide / 2, 0, -deep], ground);
        for (const k of [-1, 1]) s.box(k * (wide / 2 - 0.1), 0, -deep / 2, 0.7, wall, deep, 'wall', 'shaft');
        s.at(0, 0, -deep, {}, () => gate(s, frame));
        for (const k of [-1, 1]) s.lamp(k * 3.4, 3.3, -0.62 * deep, light, 5, 9);
        s.lamp(0, 2.6, -0.8 * deep, light, 5, 8);
        furnish(s);
    });
}

// From the upper edge of the wall before it to that of its own.
const room = (number) => ({
    size: [width, height], rays: 4, air: [0.12, 0.1, 0.19], mood: { lamps: 1.5, bright: 0.95 },
    view: fromAbove(width, height, -number * deep - hiddenBehind(wall)).view,
    build() {
        const s = new Solids();
        for (const near of [number - 1, number, number + 1]) if (chambers[near]) chamber(s, near);
        return s;
    },
});
export const rooms = Object.fromEntries(chambers.map((_, number) => [`cellar-${number}`, room(number)]));
