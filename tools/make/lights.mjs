// Paints the lights that effects are made of: fire, cuts, bolts, rings. A picture holds only how hot each pixel is; the
// client gives it the colours of fire, ice or shadow. A formula gets x and y from -1 to 1, y upwards, and the time t from
// 0 to 1 over all frames, and tells the heat. Lights of one frame are one file, the others a folder.
import { mkdirSync, writeFileSync } from 'node:fs';
import { png } from './pictures/png.mjs';

const { abs, atan2, cos, exp, floor, hypot, max, min, PI, sin, sqrt } = Math;
const clamp = (v) => (v < 0 ? 0 : v > 1 ? 1 : v);
const smooth = (from, to, v) => { const s = clamp((v - from) / (to - from)); return s * s * (3 - 2 * s); };
const mixed = (a, b, share) => a + (b - a) * share;
const fract = (v) => v - floor(v);

const table = new Float32Array(4096);
for (let i = 0, s = 12345; i < table.length; ++i) table[i] = ((s = (Math.imul(s, 1103515245) + 12345) & 0x7fffffff) >> 8) / 0x7fffff;
const cell = (x, y, z) => table[(x * 73 + y * 157 + z * 311 + ((x * y) & 63) * 7) & 4095];
const wrap = (i, period) => ((i % period) + period) % period;
// Smooth noise that repeats every `py` upwards and every `pz` in time, so that loops close.
function noise(x, y, z = 0, py = 64, pz = 64) {
    const ix = floor(x), iy = floor(y), iz = floor(z);
    const fx = smooth(0, 1, x - ix), fy = smooth(0, 1, y - iy), fz = smooth(0, 1, z - iz);
    const plane = (k) => {
        const y0 = wrap(iy, py), y1 = wrap(iy + 1, py), x0 = ix + 1024;
        return mixed(mixed(cell(x0, y0, k), cell(x0 + 1, y0, k), fx), mixed(cell(x0, y1, k), cell(x0 + 1, y1, k), fx), fy);
    };
    return fz === 0 ? plane(wrap(iz, pz)) : mixed(plane(wrap(iz, pz)), plane(wrap(iz + 1, pz)), fz);
}
const rough = (x, y, z = 0, py = 64, pz = 64) =>
    0.55 * noise(x, y, z, py, pz) + 0.3 * noise(2 * x + 9, 2 * y, 2 * z, 2 * py, 2 * pz) + 0.15 * noise(4 * x, 4 * y, 4 * z, 4 * py, 4 * pz);

const blob = (x, y, width, height = width) => exp(-(x * x) / (width * width) - (y * y) / (height * height));
// How near a point is to a stretch from a to b: 1 on it, 0 at `width`, which can change along the way.
function stroke(x, y, ax, ay, bx, by, width, endWidth = width) {
    const dx = bx - ax, dy = by - ay, along = clamp(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy));
    return clamp(1 - hypot(x - ax - along * dx, y - ay - along * dy) / mixed(width, endWidth, along));
}

// A jagged way from top to bottom with side branches, as stretches.
function jagged(which) {
    const stretches = [], at = (k) => table[(which * 97 + k * 13) & 4095] - 0.5;
    let x = 0.2 * at(0), y = 1;
    for (let k = 1; k <= 9; ++k) {
        const nx = k === 9 ? 0 : x * 0.6 + 0.75 * at(k), ny = 1 - (2 * k) / 9;
        stretches.push([x, y, nx, ny, 1]);
        if (k % 3 === which % 3) {
            const bx = nx + 1.1 * at(k + 20), by = ny - 0.24;
            stretches.push([nx, ny, bx, by, 0.55], [bx, by, bx + 0.7 * at(k + 40), by - 0.2, 0.35]);
        }
        [x, y] = [nx, ny];
    }
    return stretches;
}
const bolts = [0, 1, 2, 3, 4, 5].map(jagged);

const polygon = (angle, sides) => cos(PI / sides) / cos(wrap(angle, (2 * PI) / sides) - PI / sides);
const line = (distance, width) => clamp(1 - abs(distance) / width);

// name: [width, height, frames, formula]
const lights = {
    glow: [96, 96, 1, (x, y) => smooth(1, 0, hypot(x, y)) ** 1.8],
    halo: [256, 256, 1, (x, y) => 0.8 * smooth(1, 0, hypot(x, y)) ** 1.6],
    ember: [12, 12, 1, (x, y) => 1.3 * smooth(1, 0.1, hypot(x, y))],
    spark: [12, 44, 1, (x, y) => 1.3 * clamp(1 - abs(x) / (0.25 + 0.7 * smooth(-1, 0.7, y))) * smooth(-1, 0.6, y) * smooth(1, 0.72, y)],
    star: [64, 64, 1, (x, y) => clamp(0.05 / (abs(x * y) * 9 + 0.045) - 0.08) * smooth(1, 0.1, hypot(x, y)) + blob(x, y, 0.16)],
    mote: [28, 28, 1, (x, y) => 0.75 * smooth(1, 0, hypot(x, y)) ** 1.5 + blob(x, y, 0.25)],
    // A paper lantern that rises: wide above, brightest over its candle.
    lantern: [48, 60, 1, (x, y) => {
        const wide = (0.46 + 0.1 * y) * smooth(0.78, 0.6, y) ** 0.35, body = smooth(1, 0.86, abs(x) / (wide + 0.001)) * (y > -0.62 && y < 0.78);
        return clamp(body * (0.5 + 0.28 * blob(x, y + 0.55, 0.5, 0.7) - 0.1 * (abs(x / (wide + 0.001)) > 0.45)) + 0.3 * smooth(1, 0, hypot(x, y + 0.1)) ** 2);
    }],

    flame: [80, 112, 12, (x, y, t) => {
        const up = (y + 1) / 2, n = rough(2.4 * x + 3, 2 * up - 4 * t + 40, 0, 4), sway = 0.5 * up * (noise(0.5, 2 * up - 4 * t + 40, 0, 4) - 0.5);
        const wide = 0.8 * (1 - up) ** 0.45 * smooth(-0.12, 0.2, up), body = 1 - ((x + sway) / (wide + 0.01)) ** 2;
        return clamp(1.45 * body - 0.15 - 2.3 * up ** 0.8 * (n - 0.22)) * smooth(1, 0.8, up) * smooth(0, 0.08, up);
    }],
    burst: [200, 200, 12, (x, y, t) => {
        const grown = 0.3 + 0.62 * (1 - (1 - t) ** 3), u = 3 + (2.4 * x) / grown, v = 3 + (2.4 * y) / grown, n = rough(u, v, 2.5 * t);
        const r = hypot(x, y), far = (r / grown) * (0.72 + 0.62 * noise(1.3 * u + 7, 1.3 * v, 2 * t + 5)), wisp = 1 - abs(2 * n - 1);
        const fire = smooth(1.1, 0.3, far) * (1.6 - 0.75 * t) - t * (0.5 * (1 - far) + 1.05 * (1 - wisp) + 0.25 * t);
        return clamp(fire) * smooth(1, 0.85, r) * smooth(1, 0.8, t);
    }],
    smoke: [144, 144, 10, (x, y, t) => {
        const grown = 0.5 + 0.45 * sqrt(t), n = rough(4 + 2 * x / grown, 4 + 2 * y / grown - t, 2 * t);
        return 0.85 * clamp(1.7 * (1 - hypot(x, y) / grown) - 0.9 * n - 0.8 * t * t + 0.25) * smooth(1, 0.8, hypot(x, y)) * (1 - t) ** 0.6;
    }],
    ring: [256, 256, 9, (x, y, t) => {
        const r = hypot(x, y), edge = 0.2 + 0.74 * (1 - (1 - t) ** 2);
        return (1 - t) ** 0.8 * (line(r - edge, 0.05 + 0.05 * (1 - t)) + 0.45 * smooth(edge - 0.5, edge, r) * (r < edge));
    }],
    ripple: [264, 116, 9, (x, y, t) => {
        const r = hypot(x, y), edge = 0.15 + 0.78 * (1 - (1 - t) ** 2);
        return (1 - t) ** 0.7 * (line(r - edge, 0.09) + 0.5 * line(r - edge * 0.66, 0.07) + 0.3 * smooth(edge - 0.5, edge, r) * (r < edge));
    }],

    // A blade's way through the air: runs from the upper right to the lower left, then thins.
    slash: [248, 248, 7, (x, y, t) => {
        const cx = x + 0.62, cy = y - 0.62, r = hypot(cx, cy), angle = (atan2(cy, cx) + PI / 4 + 1.12) / 2.24, head = 0.62 - 2.1 * t;
        if (angle < 0 || angle > 1) return 0;
        const behind = smooth(head, head + 0.22, angle), belly = sin(PI * angle) ** 0.8, thin = 1 - smooth(0.4, 1, t);
        const across = (1 - r) / (0.32 * belly * behind * (0.2 + 0.8 * thin) + 0.002);
        return across < 0 || across > 1 || behind < 0.05 ? 0 : smooth(0, 0.12, across) * (1 - across) ** 1.1 * (0.4 + 0.9 * thin) * 1.25;
    }],
    cut: [320, 36, 6, (x, y, t) => {
        const reach = 0.1 + 3 * t, wide = 0.85 * (1 - x * x) * smooth(reach, reach - 0.7, x + 1) * (1 - smooth(0.3, 1, t)) + 0.04;
        return x + 1 > reach ? 0 : 1.5 * clamp(1 - abs(y) / wide) * smooth(1, 0.7, abs(x)) * (1 - 0.7 * t);
    }],
    crescent: [176, 72, 1, (x, y) => {
        const r = hypot(0.9 * x, (y + 1.9) / 2.6), edge = (1.04 - r) / (0.34 * sqrt(max(0, 1 - x * x)) + 0.002);
        return edge < 0 || edge > 1 ? 0 : 1.25 * smooth(0, 0.15, edge) * (1 - edge) ** 1.2;
    }],
    claws: [208, 232, 7, (x, y, t) => {
        let heat = 0;
        for (let k = -1; k <= 1; ++k) {
            const up = (y + 1) / 2, reach = 0.62 - 2.6 * t + 0.12 * (k + 1), thin = 1 - smooth(0.4, 1, t);
            const middle = 0.5 * k + 0.52 * (up - 0.5) - 0.7 * (up - 0.5) ** 2;
            const wide = 0.16 * sin(PI * clamp(up)) ** 0.9 * smooth(reach, reach + 0.4, up) * (0.1 + 0.9 * thin) + 0.003;
            if (up > reach) heat = max(heat, clamp(1 - abs(x - middle) / wide) * (0.5 + 0.95 * thin));
        }
        return heat;
    }],

    bolt: [136, 440, 6, (x, y, t) => {
        let heat = 0;
        for (const [ax, ay, bx, by, strength] of bolts[floor(t * 6)]) {
            if (y > ay + 0.12 || y < by - 0.12) continue;
            const near = stroke(x, y * 3.2, ax, ay * 3.2, bx, by * 3.2, 0.4 * strength);
            heat = max(heat, strength * (0.5 * near * near + 1.1 * smooth(0.8, 0.95, near)));
        }
        return heat * smooth(1, 0.92, abs(x));
    }],
    arc: [112, 112, 6, (x, y, t) => {
        const k = floor(t * 6), angle = atan2(y, x), r = hypot(x, y);
        const way = 0.62 + 0.5 * (noise(angle * 2.2 + 8, k * 3.3) - 0.5) + 0.25 * (noise(angle * 7 + 30, k * 5.1) - 0.5);
        return (line(r - way, 0.13) ** 2 * 0.8 + line(r - way, 0.04)) * smooth(0.25, 0.6, noise(angle * 1.1 + 20, k * 7.7)) * smooth(1, 0.85, r);
    }],
    pillar: [152, 480, 8, (x, y, t) => {
        const up = (y + 1) / 2, n = rough(5 * x + 9, 3 * up - 3 * t + 30, 0, 3);
        const wide = 0.62 + 0.1 * sin(PI * up);
        return smooth(wide, 0.05, abs(x)) ** 1.2 * (0.55 + 0.6 * n) * smooth(0, 0.06, up) * smooth(1, 0.55, up) + 0.7 * blob(x, up, 0.5, 0.05);
    }],
    // Twelve rays that turn: after a twelfth of the circle they look the same, so the loop closes.
    rays: [256, 256, 10, (x, y, t) => {
        const r = hypot(x, y), turn = (atan2(y, x) * 12) / (2 * PI) + t, beat = atan2(y, x) * 3;
        const ray = smooth(0.55, 0.95, 0.5 + 0.5 * cos(2 * PI * turn)) * (0.7 + 0.3 * cos(beat * 2));
        return smooth(1, 0.12, r) ** 1.3 * (0.25 + 0.75 * ray) * smooth(0.04, 0.25, r);
    }],

    shard: [36, 92, 1, (x, y) => {
        const edge = y > 0.45 ? (1 - y) / 0.55 : (y + 1) / 1.45, inside = clamp((edge - abs(x)) * 6);
        return inside * (0.35 + 0.35 * (x < 0.1 - 0.2 * y) + 0.5 * line(x - 0.1 + 0.2 * y, 0.14) + 0.3 * line(edge - abs(x), 0.2));
    }],
    // Crystals, rocks and thorns that shoot up and sink.
    crystals: [208, 200, 8, (x, y, t) => {
        const out = smooth(0, 0.3, t) * (1 - 0.25 * smooth(0.7, 1, t)), fade = 1 - smooth(0.65, 1, t);
        let heat = 0;
        for (const [foot, lean, tall, wide] of [[-0.5, -0.5, 0.95, 0.16], [0.5, 0.5, 1, 0.17], [-0.2, -0.2, 1.45, 0.19], [0.22, 0.2, 1.6, 0.2],
            [0, 0, 1.85, 0.21]]) {
            const up = (y + 0.95) / (tall * out + 0.001);
            if (up < 0 || up > 1) continue;
            const side = (x - foot - lean * up * 0.7) / (wide * min(1, (1 - up) * 3.2));
            if (abs(side) < 1) heat = 0.3 + 0.25 * (side < 0.15) + 0.6 * line(side - 0.15, 0.16) + 0.45 * smooth(0.78, 1, abs(side)) + 0.25 * up;
        }
        return heat * fade;
    }],
    rocks: [232, 176, 8, (x, y, t) => {
        const out = smooth(0, 0.22, t) * (1 - smooth(0.7, 1, t)), n = rough(4 * x + 8, 4 * y + 8);
        let heat = 0;
        for (const [foot, lean, tall, wide] of [[-0.66, -0.3, 0.9, 0.2], [0.64, 0.3, 1, 0.21], [-0.34, -0.15, 1.4, 0.23], [0.34, 0.14, 1.3, 0.24],
            [0, 0, 1.85, 0.28]]) {
            const up = (y + 1) / (tall * out + 0.001);
            if (up < 0 || up > 1) continue;
            const side = (x - foot - lean * up) / (wide * (1 - up) ** 0.8) + 0.35 * (n - 0.5);
            if (abs(side) < 1) heat = 0.34 + 0.3 * (side < 0) + 0.3 * (n - 0.5) + 0.35 * smooth(0.8, 1, up) + 0.3 * smooth(0.8, 1, abs(side)) * (side < 0);
        }
        return heat;
    }],
    thorns: [224, 200, 9, (x, y, t) => {
        const fade = 1 - smooth(0.75, 1, t), up = (y + 1) / 2;
        let heat = 0;
        for (let k = 0; k < 4; ++k) {
            const grown = smooth(0.05 * k, 0.4 + 0.08 * k, t) * (0.75 + 0.07 * k);
            if (up > grown) continue;
            const way = (k - 1.5) * 0.4 * (1 - 0.5 * up) + 0.3 * sin(up * 7 + k * 1.9) * (0.3 + up), wide = 0.075 * (1.05 - up / (grown + 0.01)) + 0.012;
            const off = x - way, near = 1 - abs(off) / wide, spike = fract(up * 8 + k * 0.3);
            heat = max(heat, near > 0 ? 0.45 + 0.5 * near : 0,
                abs(off) < wide + 0.12 * (1 - spike * 2.6) && off * (floor(up * 8 + k * 0.3) % 2 ? 1 : -1) > 0 ? 0.7 : 0);
        }
        return heat * fade;
    }],
    crack: [264, 120, 6, (x, y, t) => {
        const angle = atan2(y, x), r = hypot(x, y), reach = smooth(0, 0.4, t) * 0.95, fade = 1 - smooth(0.5, 1, t);
        let heat = 0;
        for (let k = 0; k < 9; ++k) {
            const own = (k * 2 * PI) / 9 + 0.3 * sin(k * 5) + 0.5 * (noise(r * 5 + k * 7, k) - 0.5);
            const off = abs(atan2(sin(angle - own), cos(angle - own))) * r;
            heat = max(heat, clamp(1 - off / (0.085 * (1 - r / (reach + 0.01)) + 0.001)) * (r < reach));
        }
        return (1.2 * heat + 0.35 * blob(x, y, 0.4)) * fade;
    }],

    // A gate: arms that wind inwards. Three alike, so a third of a turn closes the loop.
    vortex: [216, 216, 12, (x, y, t) => {
        const r = hypot(x, y), arms = 0.5 + 0.5 * cos(3 * (atan2(y, x) + 3.2 * r) + 2 * PI * t + 4 * rough(3 * x + 8, 3 * y + 8));
        return smooth(1, 0.75, r) * (smooth(0.2, 0.55, r) * (0.18 + 0.8 * arms ** 1.6) + line(r - 0.82, 0.1) * 0.6);
    }],
    // A circle of signs, for the ground or behind a figure. Turns by a sixth.
    seal: [232, 232, 8, (x, y, t) => {
        const r = hypot(x, y), angle = atan2(y, x) + (t * PI) / 3, other = atan2(y, x) - (t * PI) / 3;
        const triangles = max(line(r - 0.68 * polygon(angle, 3), 0.03), line(r - 0.68 * polygon(angle + PI / 3, 3), 0.03));
        const signs = line(r - 0.84, 0.07) > 0 && fract((other * 24) / (2 * PI)) < 0.3 + 0.5 * table[floor(wrap((other * 24) / (2 * PI), 4)) + 50] ? 0.7 : 0;
        return smooth(0.998, 0.95, r) * max(line(r - 0.95, 0.028), line(r - 0.74, 0.024), 0.85 * triangles, signs * line(r - 0.84, 0.08),
            line(r - 0.3, 0.02)) + 0.16 * smooth(1, 0.2, r);
    }],
    shield: [192, 208, 10, (x, y, t) => {
        const r = 1.02 * hypot(x, y), u = x * 4, v = y * 4.6 - 0.5 * (floor(u) & 1), wave = smooth(0.35, 0, abs(y - 1.7 + 3.4 * t));
        const fx = fract(u) - 0.5, fy = fract(v) - 0.5, cellEdge = max(abs(fx) * 0.9 + abs(fy) * 0.5, abs(fy));
        return smooth(1, 0.95, r) * (0.8 * smooth(0.72, 0.98, r) ** 2 + smooth(0.38, 0.5,
            cellEdge) * (0.16 + 0.75 * wave) * (0.4 + 0.6 * r) + 0.1 + 0.16 * wave);
    }],
    roar: [288, 144, 8, (x, y, t) => {
        let heat = 0;
        const r = hypot(x, (y + 1.6) * 0.62);
        for (let k = 0; k < 3; ++k) heat = max(heat, line(r - 0.5 - 0.42 * fract(t + k / 3) * 1.35, 0.07) * sin(PI * fract(t + k / 3)));
        return heat * smooth(1, 0.55, abs(x)) * 1.2;
    }],
    splash: [208, 184, 9, (x, y, t) => {
        const up = (y + 1) / 2, fade = 1 - smooth(0.5, 1, t), n = noise(6 * x + 9, 6 * up - 5 * t + 30);
        let heat = 0.9 * clamp(1 - hypot(x / (0.35 + 0.6 * t), up / (0.3 * (1 - t) + 0.06))) * (0.5 + n);
        for (let k = -4; k <= 4; ++k) {
            const speed = (k % 2 ? 1.15 : 0.85) * (1.25 - 0.08 * abs(k)), far = (s) => [0.3 * k * s, speed * 2 * s - 2.1 * s * s];
            const [hx, hy] = far(t * 0.9 + 0.08), [tx, ty] = far(max(0, t * 0.9 - 0.16));
            heat = max(heat, 1.2 * stroke(x, up, hx, hy, tx, ty, 0.1, 0.045) * (0.7 + 0.5 * n));
        }
        return heat * fade * smooth(1, 0.9, up);
    }],

    // A light that runs round the edge of an item's frame.
    trace: [124, 124, 16, (x, y, t) => {
        const flat = abs(x) > abs(y), corner = hypot(max(0, abs(x) - 0.6), max(0, abs(y) - 0.6)), off = max(abs(x), abs(y)) > 0.6 ? corner - 0.22 : -1;
        const along = (flat ? (x > 0 ? 1 + y / x : 5 + y / x) : y > 0 ? 3 - x / y : 7 - x / y) / 8;
        const comet = (behind) => (1 - behind) ** 4 * smooth(0, 0.06, behind), tail = max(comet(fract(t - along)), comet(fract(t - along + 0.5)));
        return line(off, 0.17) ** 1.5 * (0.16 + tail) + 0.7 * line(off, 0.05) * tail;
    }],
    sheen: [88, 148, 1, (x, y) => 0.75 * smooth(0.5, 0, abs(x + 0.45 * y - 0)) ** 2 * smooth(1, 0.7, abs(y))],

    cloud: [240, 80, 1, (x, y) => 0.5 * smooth(1, 0.1, hypot(x, 1.3 * y + 0.25 * x * x)) * smooth(0.34, 0.75,
        rough(2.2 * x + 9, 1.6 * y + 5) + 0.18 * (1 - abs(x)))],
    beam: [240, 56, 1, (x, y) => { const out = (x + 1) / 2; return 0.6 * (1 - out) ** 0.8 * smooth(1, 0, abs(y) / (0.12 + 0.88 * out)) * smooth(0, 0.02,
        out); }],
    // A pennant in the wind, its pole at the left.
    pennant: [48, 32, 12, (x, y, t) => {
        const out = (x + 1) / 2, wave = 2 * PI * (1.1 * out - t), side = y - 0.28 * out * sin(wave), half = 0.62 * (1 - out) + 0.05;
        return out < 0.96 && abs(side) < half ? 0.5 + 0.24 * cos(wave) * min(1, 3 * out) + 0.12 * line(abs(side) - half + 0.08, 0.08) : 0;
    }],

    // Things.
    parchment: [560, 156, 1, (x, y) => {
        const worn = 0.93 + 0.05 * noise(14 * x + 20, 2) * (y > 0 ? 1 : -1), inside = clamp((worn - abs(y)) * 40);
        return inside * (0.72 + 0.1 * rough(9 * x + 12, 3 * y + 9) - 0.16 * smooth(0.6, 1, abs(y)) - 0.2 * smooth(0.9, 1, abs(x)));
    }],
    roll: [34, 180, 1, (x, y) => abs(y) < 0.9 ? (abs(x) < 0.85 ? 0.85 - 0.5 * abs(x + 0.15) : 0) : abs(x) < 0.5 ? 0.55 - 0.4 * abs(x) : 0],
    arrow: [20, 112, 1, (x, y) => max(y > 0.62 ? clamp(((1 - y) * 2.4 - abs(x)) * 5) : 0, abs(x) < 0.16 && y < 0.7 ? 0.62 : 0,
        y < -0.55 && abs(x) < 0.75 && fract(y * 9 + abs(x) * 1.2) < 0.7 ? 0.45 : 0)],
    sword: [64, 248, 1, (x, y) => {
        const blade = y < 0.45 ? clamp((min(0.34, (y + 1) * 1.3) - abs(x)) * 8) * (0.5 + 0.3 * (x < 0) + 0.5 * line(x, 0.07)) : 0;
        return max(blade, abs(y - 0.48) < 0.035 && abs(x) < 0.95 ? 0.9 : 0, y > 0.5 && y < 0.86 && abs(x) < 0.12 ? 0.6 : 0,
            0.95 * smooth(0.24, 0.18, hypot(x, (y - 0.91) * 3.6)));
    }],
    teeth: [184, 92, 1, (x, y) => {
        const jaw = 0.55 + 0.35 * x * x, k = fract(x * 3.5 + 0.5) - 0.5, tall = 1.15 - 0.35 * abs(x);
        const gum = y > jaw ? 0.5 + 0.4 * line(y - jaw, 0.15) : 0,
            tooth = y <= jaw && abs(k) < 0.47 * (1 - (jaw - y) / tall) ? 0.95 - 0.4 * abs(k) - 0.2 * (jaw - y) : 0;
        return max(gum, tooth) * smooth(1, 0.94, abs(x)) * (y < 0.98 ? 1 : 0);
    }],
    leaf: [26, 26, 1, (x, y) => {
        const along = (x + y) / 1.5, side = (x - y) / 1.5, wide = 0.5 * sqrt(max(0, 1 - along * along)) * (1 - 0.3 * along);
        return abs(side) < wide ? 0.55 + 0.35 * (side > 0) + 0.3 * line(side, 0.1) : 0;
    }],
    bubble: [36, 36, 1, (x, y) => { const r = hypot(x, y); return smooth(1, 0.94, r) * (0.2 + 0.75 * smooth(0.6, 0.95, r)) + 0.9 * blob(x + 0.35, y - 0.4,
        0.2); }],
    feather: [24, 64, 1, (x, y) => {
        const wide = 0.8 * sqrt(max(0, 1 - y * y)) * (0.6 + 0.4 * y), bend = x - 0.25 * y * y;
        return abs(bend) < wide ? 0.5 + 0.3 * fract(y * 6 + abs(bend)) + 0.3 * line(bend, 0.12) : 0;
    }],
};

function paint([width, height, frames, formula], frame) {
    const pixels = new Uint8Array(width * height), time = frames > 1 ? (frame + 0.001) / frames : 0;
    for (let py = 0, to = 0; py < height; ++py)
        for (let px = 0; px < width; ++px) pixels[to++] = 255 * clamp(formula(((px + 0.5) * 2) / width - 1, 1 - ((py + 0.5) * 2) / height, time)) + 0.5;
    return png(width, height, pixels);
}

export async function make(folder) {
    for (const [name, light] of Object.entries(lights)) {
        const frames = light[2], target = `${folder}/light/${name}`;
        mkdirSync(frames > 1 ? target : `${folder}/light`, { recursive: true });
        for (let frame = 0; frame < frames; ++frame) writeFileSync(frames > 1 ? `${target}/${frame}.png` : `${target}.png`, paint(light, frame));
    }
}
