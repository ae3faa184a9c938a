// Paints one thing of the road on a picture of its own, with its shadow and the light of its lamps on the ground.
import { evened } from '../pictures/edges.mjs';
import { ground, seen } from '../town/camera.mjs';
import { develop, hours, smoothed } from '../town/develop.mjs';
import { channels, parts } from '../town/light.mjs';
import { packed, paintRows } from '../town/paint.mjs';
import { Solids } from '../town/solids.mjs';

const { cos, sin, min, max, PI } = Math;
const { lampAt, coverAt, thingAt } = parts;
const rays = 5, floor = 1;
const steeper = (13 * PI) / 180; // the road is seen from higher up than the town: so far the ground leans to the viewer

const middle = [320, 430]; // where the town's camera sees things without any slant

function model(draw, onGround) {
    const s = new Solids(), [fx, fy, fz] = ground(...middle, 0);
    const lean = (points, step) => {
        for (let i = 0; i < points.length; i += step) {
            const y = points[i + 1] - fy, z = points[i + 2] - fz;
            points[i + 1] = fy + y * cos(steeper) - z * sin(steeper);
            points[i + 2] = fz + z * cos(steeper) + y * sin(steeper);
        }
        return points;
    };
    s.at(fx, fy, fz, { turn: 0.22 }, () => draw(s));
    const box = boxOf(lean([...s.corners], 3), onGround);
    s.thing = floor;
    if (onGround) s.quad([fx - 40, 0, fz + 40], [fx + 40, 0, fz + 40], [fx + 40, 0, fz - 40], [fx - 40, 0, fz - 40], 'plaster');
    lean(s.corners, 3);
    lean(s.lamps, 7);
    return { solids: s, box };
}

// Where it is seen, with room for its shadow, which falls to the left.
function boxOf(corners, withShadow) {
    const box = { l: 1e9, r: -1e9, b: 1e9, t: -1e9 };
    for (let i = 0; i < corners.length; i += 3) {
        const [x, y] = seen(corners.slice(i, i + 3));
        box.l = min(box.l, x); box.r = max(box.r, x); box.b = min(box.b, y); box.t = max(box.t, y);
    }
    if (!withShadow) return { l: Math.floor(box.l - 2), r: Math.ceil(box.r + 2), b: Math.floor(box.b - 2), t: Math.ceil(box.t + 2) };
    const high = box.t - middle[1];
    return { l: Math.floor(box.l - 16 - 0.62 * high), r: Math.ceil(box.r + 14), b: Math.floor(box.b - 16), t: Math.ceil(box.t + 4) };
}

// The ground itself is not seen, only what the thing does to its light.
function shade(bytes, at, part, full, lamps) {
    const dark = 0.62 * (1 - min(1, part / full)), glow = min(0.5, 0.42 * lamps), all = dark + glow;
    const ink = [24, 14, 44], shine = [255, 176, 88];
    for (let k = 0; k < 3; ++k) bytes[at + k] = all ? (ink[k] * dark + shine[k] * glow) / all : 0;
    bytes[at + 3] = 255 * min(1, all);
}

// The place of its foot on its picture, without painting it.
export function footOf(draw) {
    const { box } = model(draw, true);
    return [middle[0] - box.l, middle[1] - box.b];
}

// Its size, the place of its foot on it from the lower left, and R, G, B, A bytes for each hour.
export function paint(draw, onGround = true) {
    const { box, solids } = model(draw, onGround), width = box.r - box.l, height = box.t - box.b;
    const view = { sight: 'town', rays, width, height, beside: -box.l, below: -box.b };
    const light = paintRows(packed(solids), view, new Float32Array(width * height * channels));
    const soft = smoothed(light, width, height, 3);
    const isFloor = (i) => light[i * channels + thingAt] === floor && light[i * channels + coverAt] > 0;
    const floorAt = Array.from({ length: width * height }, (_, i) => i).filter(isFloor);
    const hour = (mood) => {
        const bytes = develop(light, soft, width, height, mood), brightness = (i) => soft[4 * i] * mood.sun[1] + soft[4 * i + 2] * mood.sky[1];
        const full = floorAt.map(brightness).sort((a, b) => a - b)[Math.floor(floorAt.length * 0.7)];
        for (const i of floorAt) {
            shade(bytes, 4 * i, brightness(i) * 1.03, full, light[i * channels + lampAt] * mood.lamps);
            const x = i % width, y = (i / width) | 0, edge = min(x, width - 1 - x, y, height - 1 - y); // fades out before the picture ends
            bytes[4 * i + 3] *= min(1, edge / 14);
        }
        return evened(bytes, width, height);
    };
    return { width, height, foot: [middle[0] - box.l, middle[1] - box.b],
        hours: Object.fromEntries(Object.entries(hours).map(([name, mood]) => [name, hour(mood)])) };
}
