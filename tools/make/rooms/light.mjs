// Light inside of houses: lamps that throw shadows, and corners that lie in the dark.
import { Light, channels, lampShadows, parts, skyShadow } from '../town/light.mjs';
import { surfaceAt } from '../town/materials.mjs';

const { abs, cos, hypot, sin, sqrt, PI } = Math;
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
        const a = (x - centre[0]) / focus, b = (y - centre[1]) / focus;
        const dx = forward[0] + a * right[0] + b * up[0], dy = forward[1] + a * right[1] + b * up[1], dz = forward[2] + a * right[2] + b * up[2],
            d = sqrt(dx * dx + dy * dy + dz * dz);
        return [dx / d, dy / d, dz / d];
    };
}

// All light falls into one channel, that of the sky, where `smoothed` takes the grain out of the shadows.
export class RoomLight extends Light {
    point(px, py, { rays, eye, ray }, into, at) {
        this.sum.fill(0);
        const start = (52.9829189 * ((0.06711056 * px + 0.00583715 * py) % 1)) % 1;
        for (let i = 0; i < rays; ++i) {
            const n = start + i, way = ray(px + spread(0.5 + i * 0.7548776662), py + spread(0.5 + i * 0.569840291));
            this.see(eye[0], eye[1], eye[2], way[0], way[1], way[2], 1 / rays, (n * 0.8191725134) % 1, (n * 0.6710436067) % 1, (n * 0.5497004779) % 1);
        }
        into.set(this.sum, at);
    }

    // Adds what is seen there to the sum, weighed; `c1` to `c3` are chances.
    see(ox, oy, oz, dx, dy, dz, weight, c1, c2, c3) {
        const { corners, places, sum, surface, lamps, air } = this, id = this.meet(ox, oy, oz, dx, dy, dz, 1e6);
        if (id < 0) return;
        const { far, u, v } = this, w = 1 - u - v, c = 9 * id, p = 6 * id, material = this.table[this.kinds[id]];
        const e1x = corners[c + 3] - corners[c], e1y = corners[c + 4] - corners[c + 1], e1z = corners[c + 5] - corners[c + 2];
        const e2x = corners[c + 6] - corners[c], e2y = corners[c + 7] - corners[c + 1], e2z = corners[c + 8] - corners[c + 2];
        let nx = e1y * e2z - e1z * e2y, ny = e1z * e2x - e1x * e2z, nz = e1x * e2y - e1y * e2x;
        const turn = (nx * dx + ny * dy + nz * dz > 0 ? -1 : 1) / (sqrt(nx * nx + ny * ny + nz * nz) || 1);
        nx *= turn; ny *= turn; nz *= turn;
        const x = ox + dx * far + nx * 2e-3, y = oy + dy * far + ny * 2e-3, z = oz + dz * far + nz * 2e-3;

        surfaceAt(material, places[p] * w + places[p + 2] * u + places[p + 4] * v, places[p + 1] * w + places[p + 3] * u + places[p + 5] * v, true, surface);
        const u1 = places[p + 2] - places[p], v1 = places[p + 3] - places[p + 1], u2 = places[p + 4] - places[p], v2 = places[p + 5] - places[p + 1],
            det = u1 * v2 - u2 * v1;
        if (abs(det) > 1e-9) { // lean with the relief
            const a = (surface.slopeX * v2 - surface.slopeY * u2) / det, b = (surface.slopeY * u1 - surface.slopeX * v1) / det;
            nx -= a * e1x + b * e2x; ny -= a * e1y + b * e2y; nz -= a * e1z + b * e2z;
            const l = sqrt(nx * nx + ny * ny + nz * nz);
            nx /= l; ny /= l; nz /= l;
        }

        // what is thrown back from everywhere, less in corners
        const angle = 2 * PI * c1, h = 2 * c2 - 1, k = sqrt(1 - h * h);
        const wx = nx + k * cos(angle), wy = ny + h, wz = nz + k * sin(angle), l = sqrt(wx * wx + wy * wy + wz * wz) || 1;
        const open = this.meet(x, y, z, wx / l, wy / l, wz / l, corner, skyShadow) < 0 ? 1 : 0.15;
        let r = air[0] * open, g = air[1] * open, b = air[2] * open;
        for (let i = 0; i < lamps.length; i += 7) {
            const lx = lamps[i] - x + flame * (c1 - 0.5), ly = lamps[i + 1] - y + flame * (c2 - 0.5), lz = lamps[i + 2] - z + flame * (c3 - 0.5),
                square = lx * lx + ly * ly + lz * lz, reach = lamps[i + 6];
            if (square > reach * reach) continue;
            const d = sqrt(square), bright = (nx * lx + ny * ly + nz * lz) / d;
            if (bright <= 0 || this.meet(x, y, z, lx / d, ly / d, lz / d, d - 0.35, lampShadows + i / 7) >= 0) continue;
            const fade = ((1 - d / reach) ** 2 * bright) / (0.12 * square + 1);
            r += lamps[i + 3] * fade; g += lamps[i + 4] * fade; b += lamps[i + 5] * fade;
        }
        sum[coverAt] += weight;
        sum[farAt] += weight * far;
        sum[thingAt] = this.things[id];
        sum[normalAt] += weight * nx; sum[normalAt + 1] += weight * ny; sum[normalAt + 2] += weight * nz;
        sum[skyAt] += weight * r; sum[skyAt + 1] += weight * g; sum[skyAt + 2] += weight * b;
        for (let i = 0; i < 3; ++i) {
            sum[i] += weight * surface.shade * (material.color[i] + (material.second[i] - material.color[i]) * surface.second);
            sum[glowAt + i] += weight * material.glow[i] * surface.glow;
        }
    }
}
export { channels };
