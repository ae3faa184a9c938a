// Light inside of houses: lamps that throw shadows, and corners that lie in the dark.
import { Light, channels, parts } from '../town/light.mjs';
import { surfaceAt } from '../town/materials.mjs';

const { cos, hypot, sin, sqrt, PI } = Math;
const { skyAt, glowAt, coverAt, normalAt, farAt, thingAt } = parts;

const corner = 1.6; // what is nearer than that darkens
const spread = (step) => 0.5 + 1.4 * ((step % 1) - 0.5); // within a point and a little beyond, the same for all
const flame = 0.22; // how large they are: the softer the shadows

// Looks from a place to another; places on the picture are counted from its lower left.
export function camera({ eye, target, focus, centre }) {
    const l = hypot(...target.map((v, i) => v - eye[i])), forward = target.map((v, i) => (v - eye[i]) / l);
    const k = hypot(forward[0], forward[2]), right = [-forward[2] / k, 0, forward[0] / k];
    const up = [right[1] * forward[2] - right[2] * forward[1], right[2] * forward[0] - right[0] * forward[2], right[0] * forward[1] - right[1] * forward[0]];
    return (x, y) => {
        const a = (x - centre[0]) / focus, b = (y - centre[1]) / focus, d = forward.map((v, i) => v + a * right[i] + b * up[i]), length = hypot(...d);
        return d.map((v) => v / length);
    };
}

// All light falls into one channel, that of the sky, where `smoothed` takes the grain out of the shadows.
export class RoomLight extends Light {
    point(px, py, { rays, eye, ray }, into, at) {
        this.sum.fill(0);
        const start = (52.9829189 * ((0.06711056 * px + 0.00583715 * py) % 1)) % 1;
        for (let i = 0; i < rays; ++i) {
            const n = start + i, chances = [0.8191725134, 0.6710436067, 0.5497004779].map((step) => (n * step) % 1);
            this.see(eye, ray(px + spread(0.5 + i * 0.7548776662), py + spread(0.5 + i * 0.569840291)), 1 / rays, chances);
        }
        into.set(this.sum, at);
    }

    see([ox, oy, oz], [dx, dy, dz], weight, [c1, c2, c3]) {
        const { corners, places, sum, surface, lamps } = this, id = this.meet(ox, oy, oz, dx, dy, dz, 1e6, false);
        if (id < 0) return;
        const { far, u, v } = this, w = 1 - u - v, c = 9 * id, p = 6 * id, material = this.table[this.kinds[id]];
        const e1 = [0, 1, 2].map((i) => corners[c + 3 + i] - corners[c + i]), e2 = [0, 1, 2].map((i) => corners[c + 6 + i] - corners[c + i]);
        let n = [e1[1] * e2[2] - e1[2] * e2[1], e1[2] * e2[0] - e1[0] * e2[2], e1[0] * e2[1] - e1[1] * e2[0]];
        const turn = (n[0] * dx + n[1] * dy + n[2] * dz > 0 ? -1 : 1) / (hypot(...n) || 1);
        n = n.map((value) => value * turn);
        const x = ox + dx * far + n[0] * 2e-3, y = oy + dy * far + n[1] * 2e-3, z = oz + dz * far + n[2] * 2e-3;

        surfaceAt(material, places[p] * w + places[p + 2] * u + places[p + 4] * v, places[p + 1] * w + places[p + 3] * u + places[p + 5] * v, true, surface);
        const u1 = places[p + 2] - places[p], v1 = places[p + 3] - places[p + 1], u2 = places[p + 4] - places[p], v2 = places[p + 5] - places[p + 1], det = u1 * v2 - u2 * v1;
        if (Math.abs(det) > 1e-9) {
            const a = (surface.slopeX * v2 - surface.slopeY * u2) / det, b = (surface.slopeY * u1 - surface.slopeX * v1) / det;
            n = n.map((value, i) => value - a * e1[i] - b * e2[i]);
            const l = hypot(...n);
            n = n.map((value) => value / l);
        }

        // what is thrown back from everywhere, less in corners
        const angle = 2 * PI * c1, h = 2 * c2 - 1, k = sqrt(1 - h * h);
        const way = [n[0] + k * cos(angle), n[1] + h, n[2] + k * sin(angle)], l = hypot(...way) || 1;
        const open = this.meet(x, y, z, way[0] / l, way[1] / l, way[2] / l, corner, true) < 0 ? 1 : 0.15;
        const light = this.air.map((value) => value * open);
        for (let i = 0; i < lamps.length; i += 7) {
            const lx = lamps[i] - x + flame * (c1 - 0.5), ly = lamps[i + 1] - y + flame * (c2 - 0.5), lz = lamps[i + 2] - z + flame * (c3 - 0.5), d = hypot(lx, ly, lz), reach = lamps[i + 6];
            const bright = (n[0] * lx + n[1] * ly + n[2] * lz) / d;
            if (d > reach || bright <= 0 || this.meet(x, y, z, lx / d, ly / d, lz / d, d - 0.35, true) >= 0) continue;
            const fade = ((1 - d / reach) ** 2 * bright) / (0.12 * d * d + 1);
            for (let j = 0; j < 3; ++j) light[j] += lamps[i + 3 + j] * fade;
        }
        sum[coverAt] += weight;
        sum[farAt] += weight * far;
        sum[thingAt] = this.things[id];
        for (let i = 0; i < 3; ++i) {
            sum[normalAt + i] += weight * n[i];
            sum[skyAt + i] += weight * light[i];
            sum[i] += weight * surface.shade * (material.color[i] + (material.second[i] - material.color[i]) * surface.second);
            sum[glowAt + i] += weight * material.glow[i] * surface.glow;
        }
    }
}
export { channels };
