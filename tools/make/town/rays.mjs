// What rays meet: triangles, in a tree of boxes.
const { floor, max, min } = Math;

const bins = 12, leafSize = 4;
const most = 64; // that are gathered: beyond that the tree is faster
const inner = 100; // and the axis along which its halves lie, in place of a number of triangles

// Parts them into boxes within boxes, of which each leaf holds the triangles from one place in the `order` to another.
function grow(corners) {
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

// What `Rays` need of triangles that are given by their corners, nine numbers each. The first corner of each stands for
// itself, the others as they are seen from there.
export function treeOf(corners) {
    const { boxes, links, order } = grow(corners), sheets = new Float64Array(corners.length);
    for (let i = 0, to = 0; i < order.length; ++i)
        for (let k = 0; k < 9; ++k, ++to) sheets[to] = corners[9 * order[i] + k] - (k < 3 ? 0 : corners[9 * order[i] + (k % 3)]);
    return { boxes, links, order, sheets };
}

// Triangles are called by their places in the tree's order.
export class Rays {
    u = 0; // where on the triangle
    v = 0;
    far = 0;
    #stack = new Uint32Array(128);
    #near = new Uint32Array(most); // what was gathered
    #count = 0; // of that, or -1: too much
    #ways = new Float64Array(12); // where those begin that gather, and one by how far they go
    #last = 0; // that threw a shadow: it is likely to throw the next one too

    constructor({ boxes, links, sheets }) {
        Object.assign(this, { boxes, links, sheets });
    }

    // How far away a ray meets a triangle, or `far`.
    #reach(at, ox, oy, oz, dx, dy, dz, far) {
        const { sheets } = this, c = 9 * at, e1x = sheets[c + 3], e1y = sheets[c + 4], e1z = sheets[c + 5], e2x = sheets[c + 6], e2y = sheets[c + 7],
            e2z = sheets[c + 8];
        const px = dy * e2z - dz * e2y, py = dz * e2x - dx * e2z, pz = dx * e2y - dy * e2x, det = e1x * px + e1y * py + e1z * pz;
        if (det > -1e-9 && det < 1e-9) return far;
        const inv = 1 / det, tx = ox - sheets[c], ty = oy - sheets[c + 1], tz = oz - sheets[c + 2], u = (tx * px + ty * py + tz * pz) * inv;
        if (u < 0 || u > 1) return far;
        const qx = ty * e1z - tz * e1y, qy = tz * e1x - tx * e1z, qz = tx * e1y - ty * e1x, v = (dx * qx + dy * qy + dz * qz) * inv;
        if (v < 0 || u + v > 1) return far;
        const t = (e2x * qx + e2y * qy + e2z * qz) * inv;
        if (t < 1e-3 || t >= far) return far;
        this.u = u;
        this.v = v;
        return t;
    }

    // The nearest triangle on the way, or -1; `far`, `u` and `v` tell where. Where `any` will do, it is the first found.
    meet(ox, oy, oz, dx, dy, dz, far, any = false) {
        const { boxes, links } = this, stack = this.#stack, ix = 1 / dx, iy = 1 / dy, iz = 1 / dz;
        const back = (dx < 0 ? 1 : 0) | (dy < 0 ? 2 : 0) | (dz < 0 ? 4 : 0); // which halves lie nearer
        let top = 0, node = 0, found = -1;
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
                    const t = this.#reach(i, ox, oy, oz, dx, dy, dz, far);
                    if (t === far) continue;
                    far = t;
                    found = i;
                    if (any) return found;
                }
            }
            if (top === 0) break;
            node = stack[--top];
        }
        this.far = far;
        return found;
    }

    // Rays that lie close together meet the same few triangles: looks for all that are on a way from somewhere in one box
    // to somewhere in another, of which only the part up to `until` counts. A box is its lowest x, y, z, then its highest.
    gather(from, to, until = 1) {
        const { boxes, links, sheets } = this, stack = this.#stack, near = this.#near, ways = this.#ways;
        for (let a = 0; a < 6; ++a) {
            ways[a] = from[a];
            ways[6 + a] = 1 / (to[a] - from[a] || 1e-30);
        }
        let top = 0, node = 0, count = 0;
        for (;;) {
            const b = 6 * node;
            if (this.#crosses(boxes[b], boxes[b + 1], boxes[b + 2], boxes[b + 3], boxes[b + 4], boxes[b + 5], until)) {
                const first = links[2 * node], triangles = links[2 * node + 1];
                if (triangles >= inner) {
                    stack[top++] = first;
                    ++node;
                    continue;
                }
                for (let i = first; i < first + triangles; ++i) {
                    const c = 9 * i, x = sheets[c], y = sheets[c + 1], z = sheets[c + 2];
                    const x1 = x + sheets[c + 3], y1 = y + sheets[c + 4], z1 = z + sheets[c + 5];
                    const x2 = x + sheets[c + 6], y2 = y + sheets[c + 7], z2 = z + sheets[c + 8];
                    if (!this.#crosses(min(x, x1, x2), min(y, y1, y2), min(z, z1, z2), max(x, x1, x2), max(y, y1, y2), max(z, z1, z2), until)) continue;
                    if (count === most) { this.#count = -1; return; }
                    near[count++] = i;
                }
            }
            if (top === 0) break;
            node = stack[--top];
        }
        this.#count = count;
    }

    // Whether a box reaches into the ways before their end. On the way the first box moves, and grows, into the second.
    #crosses(lx, ly, lz, hx, hy, hz, leave) {
        const ways = this.#ways, ix = ways[6], iy = ways[7], iz = ways[8], jx = ways[9], jy = ways[10], jz = ways[11];
        const x1 = (hx - ways[0]) * ix, x2 = (lx - ways[3]) * jx, y1 = (hy - ways[1]) * iy, y2 = (ly - ways[4]) * jy, z1 = (hz - ways[2]) * iz,
            z2 = (lz - ways[5]) * jz;
        let enter = 0;
        if (ix > 0) { if (x1 < leave) leave = x1; } else if (x1 > enter) enter = x1;
        if (jx > 0) { if (x2 > enter) enter = x2; } else if (x2 < leave) leave = x2;
        if (iy > 0) { if (y1 < leave) leave = y1; } else if (y1 > enter) enter = y1;
        if (jy > 0) { if (y2 > enter) enter = y2; } else if (y2 < leave) leave = y2;
        if (iz > 0) { if (z1 < leave) leave = z1; } else if (z1 > enter) enter = z1;
        if (jz > 0) { if (z2 > enter) enter = z2; } else if (z2 < leave) leave = z2;
        return enter <= leave;
    }

    // Whether something that was gathered stands in the way.
    isDark(ox, oy, oz, dx, dy, dz, far) {
        const near = this.#near, count = this.#count;
        if (count === 0) return false;
        if (this.#reach(this.#last, ox, oy, oz, dx, dy, dz, far) < far) return true;
        if (count < 0) {
            const found = this.meet(ox, oy, oz, dx, dy, dz, far, true);
            if (found >= 0) this.#last = found;
            return found >= 0;
        }
        for (let i = 0; i < count; ++i)
            if (this.#reach(near[i], ox, oy, oz, dx, dy, dz, far) < far) { this.#last = near[i]; return true; }
        return false;
    }
}
