// What rays see of a model, and where light has to fall: what is the same outside and inside of houses.
import { patterns, surfaceAt } from './materials.mjs';
import { Rays } from './rays.mjs';

const { PI, abs, cos, max, min, sin, sqrt } = Math;

// Each point of the picture gets, in this order: the colour of the surface (3), the sun on it (1), the sky on it (3),
// the lamps on it (3), its own light (3), the haze before it (1), how much it covers (1), where it looks (3), how far it
// is (1), the thing it belongs to (1).
export const channels = 20;
const [sunAt, skyAt, lampAt, glowAt, hazeAt, coverAt, normalAt, farAt, thingAt] = [3, 4, 7, 10, 13, 14, 15, 18, 19];
export const parts = { sunAt, skyAt, lampAt, glowAt, hazeAt, coverAt, normalAt, farAt, thingAt };

export const beyond = 1e4; // metres: there is nothing
export const tile = 6; // points of a picture that are painted together: they are lit by the same lamps, and lie in the same shadows

// What a ray has met: its point of the tile, where, how that leans, and four chances.
const spot = () => ({ at: 0, x: 0.5, y: 0.5, z: 0.5, nx: 0.5, ny: 0.5, nz: 0.5, c1: 0.5, c2: 0.5, c3: 0.5, c4: 0.5, wx: 0.5, wy: 0.5, wz: 0.5, r: 0.5, g: 0.5,
    b: 0.5 });

// Whoever extends it says how rays are spread over a point, `ray`, and lights all spots of a tile, `shine`.
export class Light {
    constructor({ names, materials, kinds, things, places, lamps, ...tree }, { rays }, sight) {
        Object.assign(this, { names, kinds, things, places, lamps, rays, sight, weight: 1 / rays });
        this.materials = materials.map((material) => ({ ...material, pattern: patterns[material.pattern] }));
        this.scene = new Rays(tree);
        this.spots = Array.from({ length: tile * tile * rays }, spot);
        this.count = 0;
        this.sum = new Float64Array(tile * tile * channels);
        this.from = new Float64Array(6); // the box around all spots
        this.to = new Float64Array(6);
        this.surface = { shade: 1, second: 0, glow: 0, slopeX: 0, slopeY: 0 };
    }

    // The tile with this upper left corner, of a picture whose own lower left may lie `beside` and `below` the place that its
    // sight calls 0.
    paint(left, top, { width, height, beside = 0, below = 0 }, into) {
        const { rays, sum } = this, right = min(width, left + tile), bottom = min(height, top + tile);
        sum.fill(0);
        this.count = 0;
        for (let y = top, at = 0; y < bottom; ++y)
            for (let x = left; x < right; ++x, at += channels) {
                const px = x - beside, py = height - 1 - y - below, start = (52.9829189 * ((0.06711056 * px + 0.00583715 * py) % 1)) % 1;
                for (let i = 0; i < rays; ++i) {
                    const n = start + i, s = this.spots[this.count];
                    s.at = at;
                    s.c1 = (n * 0.8191725134) % 1;
                    s.c2 = (n * 0.6710436067) % 1;
                    s.c3 = (n * 0.5497004779) % 1;
                    s.c4 = (n / rays) % 1;
                    if (this.look(s, this.ray(px, py, i, n))) ++this.count;
                }
            }
        if (this.count) this.shine();
        for (let y = top, at = 0; y < bottom; ++y)
            for (let x = left, to = (y * width + x) * channels; x < right; ++x) for (let k = 0; k < channels; ++k) into[to++] = sum[at++];
    }

    // Adds what the triangle at the end of the ray looks like, less `bright`, and tells the spot where light has to fall.
    meet(s, id, ox, oy, oz, dx, dy, dz, closely, bright) {
        const { places, surface, sum, weight, scene: { sheets, far, u, v } } = this, w = 1 - u - v, c = 9 * id, p = 6 * id;
        const e1x = sheets[c + 3], e1y = sheets[c + 4], e1z = sheets[c + 5], e2x = sheets[c + 6], e2y = sheets[c + 7], e2z = sheets[c + 8];
        let nx = e1y * e2z - e1z * e2y, ny = e1z * e2x - e1x * e2z, nz = e1x * e2y - e1y * e2x;
        const turn = (nx * dx + ny * dy + nz * dz > 0 ? -1 : 1) / (sqrt(nx * nx + ny * ny + nz * nz) || 1);
        nx *= turn; ny *= turn; nz *= turn;
        s.x = ox + dx * far + nx * 2e-3; s.y = oy + dy * far + ny * 2e-3; s.z = oz + dz * far + nz * 2e-3;

        const { pattern, color, second, glow } = this.materials[this.kinds[id]];
        surfaceAt(pattern, places[p] * w + places[p + 2] * u + places[p + 4] * v, places[p + 1] * w + places[p + 3] * u + places[p + 5] * v, closely, surface);
        const u1 = places[p + 2] - places[p], v1 = places[p + 3] - places[p + 1], u2 = places[p + 4] - places[p], v2 = places[p + 5] - places[p + 1],
            det = u1 * v2 - u2 * v1;
        if (abs(det) > 1e-9) { // lean with the relief
            const a = (surface.slopeX * v2 - surface.slopeY * u2) / det, b = (surface.slopeY * u1 - surface.slopeX * v1) / det;
            nx -= a * e1x + b * e2x; ny -= a * e1y + b * e2y; nz -= a * e1z + b * e2z;
            const l = sqrt(nx * nx + ny * ny + nz * nz);
            nx /= l; ny /= l; nz /= l;
        }
        s.nx = nx; s.ny = ny; s.nz = nz;
        for (let k = 0; k < 3; ++k) {
            sum[s.at + k] += weight * bright * surface.shade * (color[k] + (second[k] - color[k]) * surface.second);
            sum[s.at + glowAt + k] += weight * bright * glow[k] * surface.glow;
        }
    }

    // Adds that something covers the point there, and how it leans.
    cover({ at }, id, far, nx, ny, nz) {
        const { sum, weight } = this;
        sum[at + coverAt] += weight;
        sum[at + farAt] += weight * far;
        sum[at + thingAt] = this.things[id];
        sum[at + normalAt] += weight * nx; sum[at + normalAt + 1] += weight * ny; sum[at + normalAt + 2] += weight * nz;
    }

    // Adds the light that has fallen on each spot.
    fall(part) {
        const { sum, weight, spots, count } = this;
        for (let i = 0; i < count; ++i) {
            const { at, r, g, b } = spots[i];
            sum[at + part] += weight * r; sum[at + part + 1] += weight * g; sum[at + part + 2] += weight * b;
        }
    }

    // Finds the box around all spots.
    enclose() {
        const { from, spots, count } = this;
        let lx = Infinity, ly = Infinity, lz = Infinity, hx = -Infinity, hy = -Infinity, hz = -Infinity;
        for (let i = 0; i < count; ++i) {
            const { x, y, z } = spots[i];
            if (x < lx) lx = x;
            if (y < ly) ly = y;
            if (z < lz) lz = z;
            if (x > hx) hx = x;
            if (y > hy) hy = y;
            if (z > hz) hz = z;
        }
        from[0] = lx; from[1] = ly; from[2] = lz; from[3] = hx; from[4] = hy; from[5] = hz;
    }

    // The square of how far a lamp is from that box, at least.
    nearest(lamp) {
        const { from, lamps } = this;
        let square = 0;
        for (let a = 0; a < 3; ++a) square += max(0, from[a] - lamps[lamp + a], lamps[lamp + a] - from[a + 3]) ** 2;
        return square;
    }

    // Looks for what the spots may meet on their ways, up to so far.
    gatherAround(far) {
        const { from, to, spots, count, scene } = this;
        let lx = 1, ly = 1, lz = 1, hx = -1, hy = -1, hz = -1;
        for (let i = 0; i < count; ++i) {
            const { wx, wy, wz } = spots[i];
            if (wx < lx) lx = wx;
            if (wy < ly) ly = wy;
            if (wz < lz) lz = wz;
            if (wx > hx) hx = wx;
            if (wy > hy) hy = wy;
            if (wz > hz) hz = wz;
        }
        to[0] = from[0] + far * lx; to[1] = from[1] + far * ly; to[2] = from[2] + far * lz;
        to[3] = from[3] + far * hx; to[4] = from[4] + far * hy; to[5] = from[5] + far * hz;
        scene.gather(from, to);
    }

    // Gives each spot a way to somewhere before its surface: `one` and `other` are the chances that choose it.
    scatter(one, other) {
        const { spots, count } = this;
        for (let i = 0; i < count; ++i) {
            const s = spots[i], angle = 2 * PI * s[one], h = 2 * s[other] - 1, k = sqrt(1 - h * h);
            const wx = s.nx + k * cos(angle), wy = s.ny + h, wz = s.nz + k * sin(angle), l = sqrt(wx * wx + wy * wy + wz * wz) || 1;
            s.wx = wx / l; s.wy = wy / l; s.wz = wz / l;
        }
    }
}
