// Rays through the town: what they meet, and what light falls there.
import { sights } from './camera.mjs';
import { materials, surfaceAt } from './materials.mjs';

const { abs, exp, floor, hypot, max, min, PI, cos, sin, sqrt } = Math;

// --- a tree of boxes around the triangles ---

const bins = 12, leafSize = 4;
const inner = 100; // and the axis along which its halves lie, in place of a number of triangles

export function grow(corners) {
    const count = corners.length / 9, order = Uint32Array.from({ length: count }, (_, i) => i);
    const middles = new Float32Array(count * 3), bounds = new Float32Array(count * 6);
    for (let i = 0; i < count; ++i)
        for (let a = 0; a < 3; ++a) {
            const p = corners[9 * i + a], q = corners[9 * i + 3 + a], r = corners[9 * i + 6 + a];
            bounds[6 * i + a] = min(p, q, r);
            bounds[6 * i + 3 + a] = max(p, q, r);
            middles[3 * i + a] = (p + q + r) / 3;
        }

    const boxes = new Float64Array(count * 12), links = new Uint32Array(count * 4);
    let nodes = 0;
    const widen = (box, at, by, from) => {
        for (let a = 0; a < 3; ++a) {
            if (by[from + a] < box[at + a]) box[at + a] = by[from + a];
            if (by[from + 3 + a] > box[at + 3 + a]) box[at + 3 + a] = by[from + 3 + a];
        }
    };
    const empty = (box) => { for (let i = 0; i < box.length; ++i) box[i] = i % 6 < 3 ? 1e9 : -1e9; return box; };
    const surface = (b, i) => { const x = b[i + 3] - b[i], y = b[i + 4] - b[i + 1], z = b[i + 5] - b[i + 2]; return x < 0 ? 0 : x * y + y * z + z * x; };
    const cells = new Float64Array(bins * 6), sum = new Float64Array(6), counts = new Uint32Array(bins), after = new Float64Array(bins);

    // Where to part them so that a ray has the least to do.
    const cheapest = (from, to) => {
        const found = { cost: Infinity, axis: 0, border: 0 };
        for (let a = 0; a < 3; ++a) {
            let low = 1e9, high = -1e9;
            for (let i = from; i < to; ++i) { const m = middles[3 * order[i] + a]; if (m < low) low = m; if (m > high) high = m; }
            if (high - low < 1e-4) continue;
            empty(cells);
            counts.fill(0);
            for (let i = from; i < to; ++i) {
                const cell = min(bins - 1, floor(((middles[3 * order[i] + a] - low) / (high - low)) * bins));
                ++counts[cell];
                widen(cells, 6 * cell, bounds, 6 * order[i]);
            }
            empty(sum);
            for (let k = bins - 1, n = 0; k > 0; --k) { widen(sum, 0, cells, 6 * k); n += counts[k]; after[k] = n * surface(sum, 0); }
            empty(sum);
            for (let k = 1, n = 0; k < bins; ++k) {
                widen(sum, 0, cells, 6 * (k - 1));
                n += counts[k - 1];
                const cost = n * surface(sum, 0) + after[k];
                if (cost < found.cost) Object.assign(found, { cost, axis: a, border: low + ((high - low) * k) / bins });
            }
        }
        return found;
    };
    const build = (from, to) => {
        const node = nodes++, box = boxes.subarray(6 * node, 6 * node + 6);
        empty(box);
        for (let i = from; i < to; ++i) widen(box, 0, bounds, 6 * order[i]);
        links[2 * node] = from;
        links[2 * node + 1] = to - from;
        if (to - from <= leafSize) return node;
        const { axis, border } = cheapest(from, to);
        let split = from;
        for (let i = from; i < to; ++i)
            if (middles[3 * order[i] + axis] < border) { const t = order[i]; order[i] = order[split]; order[split++] = t; }
        if (split === from || split === to) split = (from + to) >> 1;
        build(from, split); // stands right behind its parent
        links[2 * node] = build(split, to);
        links[2 * node + 1] = inner + axis;
        return node;
    };
    build(0, count);
    return { boxes, links, order };
}

// --- the evening ---

const direction = (...d) => d.map((v) => v / hypot(...d));
const sun = direction(0.86, 0.36, 0.3);
const waves = [[0.5, 1.9, 0.018, 0], [-0.9, 2.7, 0.012, 2], [1.3, 4.1, 0.007, 4], [-1.1, 6.3, 0.0045, 1],
    [2.3, 8.7, 0.003, 3]]; // how long each way, how high, how far along
const nearSky = 14; // what stands further away darkens nothing

// Each point of the picture gets, in this order: the colour of the surface (3), the sun on it (1), the sky on it (3),
// the lamps on it (3), its own light (3), the haze before it (1), how much it covers (1), where it looks (3), how far it
// is (1), the thing it belongs to (1).
export const channels = 20;
const [sunAt, skyAt, lampAt, glowAt, hazeAt, coverAt, normalAt, farAt, thingAt] = [3, 4, 7, 10, 13, 14, 15, 18, 19];
export const parts = { sunAt, skyAt, lampAt, glowAt, hazeAt, coverAt, normalAt, farAt, thingAt };

export const sunShadow = 1, skyShadow = 2, lampShadows = 3; // their numbers, from there on those of the lamps

export class Light {
    constructor(model, sight = sights.town) {
        Object.assign(this, model);
        this.sight = sight;
        this.table = this.names.map((name) => materials[name]);
        this.water = this.names.indexOf('water');
        this.stack = new Uint32Array(128);
        this.thrown = new Uint32Array(lampShadows + this.lamps.length / 7);
        this.sum = new Float64Array(channels);
        this.air = new Float64Array(3);
        this.surface = { shade: 1, second: 0, glow: 0, slopeX: 0, slopeY: 0 };
    }

    // The nearest triangle on the way, or -1; `far`, `u` and `v` tell where. For a `shadow`, which has a number, any one will
    // do, and what threw the last one of that number is likely to throw this one too.
    meet(ox, oy, oz, dx, dy, dz, far, shadow = 0) {
        const { corners, boxes, links, order, stack, thrown } = this, ix = 1 / dx, iy = 1 / dy, iz = 1 / dz;
        const back = (dx < 0 ? 1 : 0) | (dy < 0 ? 2 : 0) | (dz < 0 ? 4 : 0); // which halves lie nearer
        let top = 0, node = shadow ? thrown[shadow] : 0, found = -1;
        if (node) stack[top++] = 0;
        for (;;) {
            const b = 6 * node;
            const x1 = (boxes[b] - ox) * ix, x2 = (boxes[b + 3] - ox) * ix, y1 = (boxes[b + 1] - oy) * iy, y2 = (boxes[b + 4] - oy) * iy,
                z1 = (boxes[b + 2] - oz) * iz, z2 = (boxes[b + 5] - oz) * iz;
            let enter = x1 < x2 ? x1 : x2, leave = x1 < x2 ? x2 : x1;
            if (y1 < y2) { if (y1 > enter) enter = y1; if (y2 < leave) leave = y2; } else { if (y2 > enter) enter = y2; if (y1 < leave) leave = y1; }
            if (z1 < z2) { if (z1 > enter) enter = z1; if (z2 < leave) leave = z2; } else { if (z2 > enter) enter = z2; if (z1 < leave) leave = z1; }
            if (leave >= enter && leave >= 0 && enter < far) {
                const first = links[2 * node], count = links[2 * node + 1];
                if (count >= inner) {
                    const swap = (back >> (count - inner)) & 1;
                    stack[top++] = swap ? node + 1 : first;
                    node = swap ? first : node + 1;
                    continue;
                }
                for (let i = first; i < first + count; ++i) {
                    const c = 9 * order[i], ax = corners[c], ay = corners[c + 1], az = corners[c + 2];
                    const e1x = corners[c + 3] - ax, e1y = corners[c + 4] - ay, e1z = corners[c + 5] - az, e2x = corners[c + 6] - ax,
                        e2y = corners[c + 7] - ay, e2z = corners[c + 8] - az;
                    const px = dy * e2z - dz * e2y, py = dz * e2x - dx * e2z, pz = dx * e2y - dy * e2x, det = e1x * px + e1y * py + e1z * pz;
                    if (det > -1e-9 && det < 1e-9) continue;
                    const inv = 1 / det, tx = ox - ax, ty = oy - ay, tz = oz - az, u = (tx * px + ty * py + tz * pz) * inv;
                    if (u < 0 || u > 1) continue;
                    const qx = ty * e1z - tz * e1y, qy = tz * e1x - tx * e1z, qz = tx * e1y - ty * e1x, v = (dx * qx + dy * qy + dz * qz) * inv;
                    if (v < 0 || u + v > 1) continue;
                    const t = (e2x * qx + e2y * qy + e2z * qz) * inv;
                    if (t < 1e-3 || t >= far) continue;
                    far = t; found = order[i]; this.u = u; this.v = v;
                    if (shadow) { thrown[shadow] = node; return found; }
                }
            }
            if (top === 0) break;
            node = stack[--top];
        }
        this.far = far;
        return found;
    }

    sky(x, y, z) {
        const low = exp(-4 * max(0, y)), back = 0.5 - 0.5 * z, right = 0.5 + 0.5 * x;
        this.air[0] = 0.2 + low * (0.75 * back + 0.35 * right);
        this.air[1] = 0.2 + low * (0.34 * back + 0.12 * right);
        this.air[2] = 0.48 + low * (0.22 * back - 0.05);
    }

    // Adds what is seen there to the sum, weighed; `c1` to `c4` are chances. Water shows what lies on the way from it, less
    // `bright`.
    look(ox, oy, oz, dx, dy, dz, weight, bright, c1, c2, c3, c4) {
        const mirrored = bright < 1;
        const { corners, places, sum, surface, air } = this, id = this.meet(ox, oy, oz, dx, dy, dz, 1e6);
        if (id < 0) {
            if (!mirrored) return;
            this.sky(dx, dy, dz);
            for (let i = 0; i < 3; ++i) { sum[i] += weight * bright; sum[skyAt + i] += weight * air[i]; }
            return;
        }
        const { far, u, v } = this, w = 1 - u - v, c = 9 * id, p = 6 * id, kind = this.kinds[id], material = this.table[kind];
        const e1x = corners[c + 3] - corners[c], e1y = corners[c + 4] - corners[c + 1], e1z = corners[c + 5] - corners[c + 2];
        const e2x = corners[c + 6] - corners[c], e2y = corners[c + 7] - corners[c + 1], e2z = corners[c + 8] - corners[c + 2];
        let nx = e1y * e2z - e1z * e2y, ny = e1z * e2x - e1x * e2z, nz = e1x * e2y - e1y * e2x;
        const turn = (nx * dx + ny * dy + nz * dz > 0 ? -1 : 1) / (hypot(nx, ny, nz) || 1);
        nx *= turn; ny *= turn; nz *= turn;
        const x = ox + dx * far + nx * 2e-3, y = oy + dy * far + ny * 2e-3, z = oz + dz * far + nz * 2e-3;
        const haze = min(0.6, max(0, (far - 92) / 120));
        if (!mirrored) {
            sum[coverAt] += weight; sum[hazeAt] += weight * haze; sum[farAt] += weight * far;
            sum[thingAt] = this.things[id];
        }

        if (kind === this.water) {
            if (mirrored) return;
            let wx = 0, wz = 0;
            for (const [ax, az, high, phase] of waves) { const slope = high * cos(x * ax + z * az + phase + 0.8 * sin(0.31 * x - 0.2 * z)); wx += 0.3 * slope * ax; wz += slope * az; }
            const l = hypot(wx, 1, wz);
            nx = wx / l; ny = 1 / l; nz = wz / l;
            const away = dx * nx + dy * ny + dz * nz, clear = 0.16 + 0.84 * (1 + away) ** 3;
            sum[normalAt] += weight * nx; sum[normalAt + 1] += weight * ny; sum[normalAt + 2] += weight * nz;
            sum[glowAt] += 0.006 * weight; sum[glowAt + 1] += 0.014 * weight; sum[glowAt + 2] += 0.04 * weight;
            this.look(x, y, z, dx - 2 * away * nx, abs(dy - 2 * away * ny), dz - 2 * away * nz, weight, clear, c1, c2, c3, c4);
            return;
        }

        surfaceAt(material, places[p] * w + places[p + 2] * u + places[p + 4] * v, places[p + 1] * w + places[p + 3] * u + places[p + 5] * v, !mirrored,
            surface);
        if (surface.slopeX || surface.slopeY) { // lean with the relief
            const u1 = places[p + 2] - places[p], v1 = places[p + 3] - places[p + 1], u2 = places[p + 4] - places[p], v2 = places[p + 5] - places[p + 1],
                det = u1 * v2 - u2 * v1;
            if (abs(det) > 1e-9) {
                const a = (surface.slopeX * v2 - surface.slopeY * u2) / det, b = (surface.slopeY * u1 - surface.slopeX * v1) / det;
                nx -= a * e1x + b * e2x; ny -= a * e1y + b * e2y; nz -= a * e1z + b * e2z;
                const l = hypot(nx, ny, nz); nx /= l; ny /= l; nz /= l;
            }
        }
        if (!mirrored) { sum[normalAt] += weight * nx; sum[normalAt + 1] += weight * ny; sum[normalAt + 2] += weight * nz; }

        const facing = nx * sun[0] + ny * sun[1] + nz * sun[2];
        if (facing > 0 && this.meet(x, y, z, sun[0] + 0.05 * (c1 - 0.5), sun[1] + 0.05 * (c2 - 0.5), sun[2] + 0.05 * (c3 - 0.5), 1e3,
            sunShadow) < 0) sum[sunAt] += weight * facing;

        const angle = 2 * PI * c3, h = 2 * c4 - 1, k = sqrt(1 - h * h);
        let vx = nx + k * cos(angle), vy = ny + h, vz = nz + k * sin(angle);
        const l = hypot(vx, vy, vz) || 1;
        vx /= l; vy /= l; vz /= l;
        if (this.meet(x, y, z, vx, vy, vz, nearSky, skyShadow) < 0) this.sky(vx, vy, vz);
        else { air[0] = 0.1; air[1] = 0.06; air[2] = 0.08; } // light that other things throw back

        const { lamps } = this, shade = surface.shade, share = surface.second;
        let r = 0, g = 0, b = 0;
        for (let i = 0; i < lamps.length; i += 7) {
            const lx = lamps[i] - x, ly = lamps[i + 1] - y, lz = lamps[i + 2] - z, square = lx * lx + ly * ly + lz * lz, reach = lamps[i + 6];
            if (square > reach * reach) continue;
            const d = sqrt(square), bright = (nx * lx + ny * ly + nz * lz) / d;
            if (bright <= 0) continue;
            const fade = ((1 - d / reach) ** 2 * bright) / (square + 1);
            r += lamps[i + 3] * fade; g += lamps[i + 4] * fade; b += lamps[i + 5] * fade;
        }
        sum[lampAt] += weight * r; sum[lampAt + 1] += weight * g; sum[lampAt + 2] += weight * b;
        for (let i = 0; i < 3; ++i) {
            sum[i] += weight * bright * shade * (material.color[i] + (material.second[i] - material.color[i]) * share);
            sum[skyAt + i] += weight * air[i];
            sum[glowAt + i] += weight * bright * material.glow[i] * surface.glow;
        }
    }

    // One point of the picture, from several rays that are spread evenly.
    point(px, py, rays, into, at) {
        const { sum } = this;
        sum.fill(0);
        const start = (52.9829189 * ((0.06711056 * px + 0.00583715 * py) % 1)) % 1;
        for (let i = 0; i < rays; ++i) {
            const n = start + i, look = this.sight(px + ((n * 0.7548776662) % 1), py + ((n * 0.569840291) % 1));
            this.look(...look, 1 / rays, 1, (n * 0.8191725134) % 1, (n * 0.6710436067) % 1, (n * 0.5497004779) % 1, ((i + start) / rays) % 1);
        }
        into.set(sum, at);
    }
}
