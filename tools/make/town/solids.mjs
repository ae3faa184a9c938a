// Solids made of triangles. Lengths are in metres: x to the right, y up, z towards the viewer.
const { cos, sin, PI, hypot, sqrt } = Math;

export const sub = (a, b) => [a[0] - b[0], a[1] - b[1], a[2] - b[2]];
export const cross = (a, b) => [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]];
export const unit = (a) => { const l = hypot(...a) || 1; return [a[0] / l, a[1] / l, a[2] / l]; };

// Repeatable chance.
export function chance(seed) {
    let s = seed * 2654435761 >>> 0 || 1;
    return (from = 0, to = 1) => {
        s ^= s << 13; s >>>= 0; s ^= s >>> 17; s ^= s << 5; s >>>= 0;
        return from + (to - from) * (s / 4294967296);
    };
}

// Each triangle has three corners, a place on its material for each of them, a material and the thing it belongs to.
export class Solids {
    corners = [];
    places = [];
    materials = [];
    things = [];
    lamps = []; // x, y, z, red, green, blue, reach
    marks = []; // places where something moves: { kind, at }
    thing = 0; // that the next triangles belong to
    #frame = { x: 0, y: 0, z: 0, c: 1, s: 0, scale: 1 };

    // Draws in a frame of its own: moved, turned about the upright axis, and scaled.
    at(x, y, z, { turn = 0, scale = 1 } = {}, draw) {
        const outer = this.#frame, [wx, wy, wz] = this.world([x, y, z]), angle = Math.atan2(outer.s, outer.c) + turn;
        this.#frame = { x: wx, y: wy, z: wz, c: cos(angle), s: sin(angle), scale: outer.scale * scale };
        draw();
        this.#frame = outer;
    }
    world([x, y, z]) {
        const f = this.#frame;
        return [f.x + f.scale * (x * f.c + z * f.s), f.y + f.scale * y, f.z + f.scale * (z * f.c - x * f.s)];
    }

    triangle(a, b, c, material, places = [[0, 0], [0, 0], [0, 0]]) {
        const k = this.#frame.scale;
        for (const p of [a, b, c]) {
            const [x, y, z] = this.world(p);
            this.corners.push(x, y, z);
        }
        for (const [u, v] of places) this.places.push(u * k, v * k);
        this.materials.push(material);
        this.things.push(this.thing);
    }
    // Corners in turn, seen from outside against the clock; the material runs along a-b and up a-d.
    quad(a, b, c, d, material, start = [0, 0]) {
        const right = unit(sub(b, a)), rest = sub(d, a);
        const up = unit(sub(rest, right.map((v) => v * dot(rest, right))));
        const place = (p) => { const q = sub(p, a); return [start[0] + dot(q, right), start[1] + dot(q, up)]; };
        this.triangle(a, b, c, material, [place(a), place(b), place(c)]);
        this.triangle(a, c, d, material, [place(a), place(c), place(d)]);
    }
    // Stands on y, its middle at x and z.
    box(x, y, z, w, h, d, material, top = material) {
        const l = x - w / 2, r = x + w / 2, b = z - d / 2, f = z + d / 2, t = y + h;
        this.quad([l, y, f], [r, y, f], [r, t, f], [l, t, f], material);
        this.quad([r, y, f], [r, y, b], [r, t, b], [r, t, f], material, [w, 0]);
        this.quad([r, y, b], [l, y, b], [l, t, b], [r, t, b], material);
        this.quad([l, y, b], [l, y, f], [l, t, f], [l, t, b], material, [w, 0]);
        this.quad([l, t, f], [r, t, f], [r, t, b], [l, t, b], top);
        this.quad([l, y, b], [r, y, b], [r, y, f], [l, y, f], material);
    }
    // From one point to another, square or flat.
    beam(a, b, w, material, h = w) {
        const along = unit(sub(b, a)), side = unit(Math.abs(along[1]) > 0.99 ? [1, 0, 0] : cross([0, 1, 0], along)), up = cross(along, side);
        const p = (end, s, u) => end.map((v, i) => v + (side[i] * s * w) / 2 + (up[i] * u * h) / 2);
        const ring = [[-1, -1], [1, -1], [1, 1], [-1, 1]];
        for (let i = 0; i < 4; ++i) {
            const [s, u] = ring[i], [s2, u2] = ring[(i + 1) % 4];
            this.quad(p(a, s2, u2), p(a, s, u), p(b, s, u), p(b, s2, u2), material);
        }
        this.quad(p(a, -1, -1), p(a, 1, -1), p(a, 1, 1), p(a, -1, 1), material);
        this.quad(p(b, 1, -1), p(b, -1, -1), p(b, -1, 1), p(b, 1, 1), material);
    }
    // A tower, a cone, a column: sides from one radius to another.
    round(x, y, z, low, high, h, sides, material, { top = material, turn = 0, from = 0, to = 1 } = {}) {
        const at = (i, r, height) => { const a = turn + 2 * PI * (from + (to - from) * i / sides); return [x + r * sin(a), height, z + r * cos(a)]; };
        const step = 2 * low * sin((PI * (to - from)) / sides);
        for (let i = 0; i < sides; ++i) {
            const a = at(i, low, y), b = at(i + 1, low, y), c = at(i + 1, high, y + h), d = at(i, high, y + h);
            const up = hypot(low - high, h), shrink = (step * (1 - high / (low || 1))) / 2;
            this.triangle(a, b, c, material, [[i * step, 0], [(i + 1) * step, 0], [(i + 1) * step - shrink, up]]);
            if (high > 0) this.triangle(a, c, d, material, [[i * step, 0], [(i + 1) * step - shrink, up], [i * step + shrink, up]]);
            if (high > 0 && top !== null) this.triangle([x, y + h, z], d, c, top, [[0, 0], [0, high], [high, high]]);
        }
    }
    // A pitched roof over w by d with its ridge along x; it juts out on all sides. Returns the height of the ridge.
    gable(x, y, z, w, d, h, roof, wall, { out = 0.5, thick = 0.25, hip = 0 } = {}) {
        const l = x - w / 2, r = x + w / 2, f = z + d / 2, b = z - d / 2, slope = h / (d / 2);
        const drop = out * slope, L = l - out, R = r + out, F = f + out, B = b - out, low = y - drop, ridge = y + h, inset = hip * d / 2;
        if (!hip) {
            this.triangle([r, y, f], [r, y, b], [r, ridge, z], wall, [[0, 0], [d, 0], [d / 2, h]]);
            this.triangle([l, y, b], [l, y, f], [l, ridge, z], wall, [[0, 0], [d, 0], [d / 2, h]]);
        }
        const t = thick, ends = [L + inset, R - inset];
        this.quad([L, low + t, F], [R, low + t, F], [ends[1], ridge + t, z], [ends[0], ridge + t, z], roof);
        this.quad([R, low + t, B], [L, low + t, B], [ends[0], ridge + t, z], [ends[1], ridge + t, z], roof);
        this.quad([L, low, F], [R, low, F], [R, low + t, F], [L, low + t, F], 'trim');
        this.quad([L, low, B], [R, low, B], [R, low, F], [L, low, F], 'trim');
        for (const [X, E, s] of [[R, ends[1], 1], [L, ends[0], -1]]) {
            if (hip) { s > 0 ? this.quad([X, low + t, F], [X, low + t, B], [E, ridge + t, z], [E, ridge + t, z], roof)
                : this.quad([X, low + t, B], [X, low + t, F], [E, ridge + t, z], [E, ridge + t, z], roof); continue; }
            this.beam([X, low + t / 2, F], [X, ridge + t / 2, z], 0.22, 'trim', t + 0.15);
            this.beam([X, low + t / 2, B], [X, ridge + t / 2, z], 0.22, 'trim', t + 0.15);
        }
        this.beam([ends[0], ridge + t, z], [ends[1], ridge + t, z], 0.3, 'trim', 0.22);
        return ridge + t;
    }
    // A rough ball: leaves, rocks.
    lump(x, y, z, r, material, seed, { flat = 1, rough = 0.25 } = {}) {
        const random = chance(seed), g = (1 + sqrt(5)) / 2;
        const points = [[-1, g, 0], [1, g, 0], [-1, -g, 0], [1, -g, 0], [0, -1, g], [0, 1, g], [0, -1, -g], [0, 1, -g], [g, 0, -1], [g, 0, 1], [-g, 0, -1],
            [-g, 0, 1]].map(unit);
        let faces = [[0, 11, 5], [0, 5, 1], [0, 1, 7], [0, 7, 10], [0, 10, 11], [1, 5, 9], [5, 11, 4], [11, 10, 2], [10, 7, 6], [7, 1, 8], [3, 9, 4],
            [3, 4, 2], [3, 2, 6], [3, 6, 8], [3, 8, 9], [4, 9, 5], [2, 4, 11], [6, 2, 10], [8, 6, 7], [9, 8, 1]];
        const halves = new Map();
        const half = (a, b) => {
            const key = a < b ? a * 1000 + b : b * 1000 + a;
            if (!halves.has(key)) { halves.set(key, points.length); points.push(unit(points[a].map((v, i) => v + points[b][i]))); }
            return halves.get(key);
        };
        faces = faces.flatMap(([a, b, c]) => { const p = half(a, b), q = half(b, c), s = half(c, a); return [[a, p, s], [b, q, p], [c, s, q], [p, q, s]]; });
        const moved = points.map((p) => { const k = r * (1 + random(-rough, rough)); return [x + p[0] * k, y + p[1] * k * flat, z + p[2] * k]; });
        for (const [a, b, c] of faces) this.triangle(moved[a], moved[b], moved[c], material,
            [[moved[a][0], moved[a][1]], [moved[b][0], moved[b][1]], [moved[c][0], moved[c][1]]]);
    }
    mark(kind, x, y, z) {
        this.marks.push({ kind, at: this.world([x, y, z]) });
    }
    lamp(x, y, z, color, power, reach = 9) {
        this.lamps.push(...this.world([x, y, z]), ...color.map((c) => c * power), reach * this.#frame.scale);
    }
}
const dot = (a, b) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];
