// Paints the land that the road leads through, seen from above: a picture as large as a chapter's map.
import { materials, patterns } from '../town/materials.mjs';

const { abs, floor, hypot, max, min, sin, sqrt } = Math;
const smooth = (from, to, v) => { const s = min(1, max(0, (v - from) / (to - from))); return s * s * (3 - 2 * s); };
const mixed = (a, b, share) => [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share, a[2] + (b[2] - a[2]) * share];
const lit = ([r, g, b], bright) => [r * bright, g * bright, b * bright];
const ink = (hex) => [16, 8, 0].map((shift) => ((parseInt(hex, 16) >> shift & 255) / 255) ** 2.2);

const table = new Float32Array(4096);
for (let i = 0, s = 4711; i < table.length; ++i) table[i] = ((s = (Math.imul(s, 1103515245) + 12345) & 0x7fffffff) >> 8) / 0x7fffff;
const cell = (x, y) => table[(x * 73 + y * 157 + ((x * y) & 63) * 7) & 4095];
function noise(x, y) {
    const i = floor(x), j = floor(y), x1 = x - i, y1 = y - j, u = x1 * x1 * (3 - 2 * x1), v = y1 * y1 * (3 - 2 * y1);
    const low = cell(i, j) * (1 - u) + cell(i + 1, j) * u, high = cell(i, j + 1) * (1 - u) + cell(i + 1, j + 1) * u;
    return low * (1 - v) + high * v;
}
const rough = (x, y) => 0.55 * noise(x, y) + 0.3 * noise(2 * x + 7, 2 * y) + 0.15 * noise(4 * x, 4 * y + 3);

// A surface of the town, as colour and height.
const surface = (name, tone = 1) => {
    const { color, second, pattern: like } = materials[name], pattern = patterns[like], look = { shade: 1, second: 0 };
    return (u, v) => {
        const height = pattern(u, v, look);
        return { color: lit(mixed(color, second, look.second), look.shade * tone), height };
    };
};
const grass = surface('grass'), moss = surface('pine', 1.2), paving = surface('paving'), stone = surface('rock'), meadow = surface('grass', 0.85);
const over = (below, above, share) => (share <= 0 ? below : share >= 1 ? above
    : { color: mixed(below.color, above.color, share), height: below.height + (above.height - below.height) * share, glow: above.glow ?? below.glow });

const deep = ink('1d3f66'), shallow = ink('3f8f9c'), foam = ink('e6e0ea');
// Water, from its edge (0) on.
function water(u, v, far) {
    const wave = noise(u * 0.7 + 3 * noise(u * 0.2, v * 0.3), v * 1.9), edge = smooth(0.22, 0.04, abs(far - 0.2 - 0.3 * noise(u, v)));
    return { color: mixed(lit(mixed(shallow, deep, smooth(0, 4, far)), 0.8 + 0.5 * wave), foam, 0.55 * edge), height: 0.12 * wave - 0.2, isWater: true };
}

// By stretch of the road. `side` is how far a place lies from the middle, `seed` makes each piece of land another.
const sand = ink('d9b98a'), dry = ink('b98a5e'), rust = ink('7a4f48'), slag = ink('3d3038'), ash = ink('5a4450'), snow = ink('e3e6f4'), petals = ink('d98fae');
const straw = ink('a88b3f'), stubble = ink('7f7a38'), leaves = ink('9a6a35'), bark = ink('6a4a2c');
const lands = {
    meadow(u, v, seed) {
        const field = smooth(0.55, 0.62, rough(u * 0.07 + seed, v * 0.07)), furrow = 0.5 + 0.5 * sin(3.2 * (u + 0.4 * v));
        const stream = abs(u - 40 - 6 * sin(v * 0.09 + seed) - 3 * noise(v * 0.2, seed)) - 1.7;
        const land = over(grass(u, v), { color: mixed(straw, stubble, furrow), height: 0.2 * furrow }, field * 0.8);
        return stream < 0 ? water(u, v, -stream) : land;
    },
    woods(u, v, seed) {
        const litter = smooth(0.42, 0.7, rough(u * 0.3 + seed, v * 0.3));
        const floorOf = over(over(meadow(u, v), moss(u, v), 0.45),
            { color: mixed(leaves, bark, noise(u * 3, v * 3)), height: 0.15 * noise(u * 4, v * 4) }, litter * 0.6);
        const pond = hypot((u - 9 - seed) * 0.8, v - 60 + 3 * seed) - 7 - 2 * noise(u * 0.3, v * 0.3);
        return pond < 0 ? water(u, v, -pond) : floorOf;
    },
    snow(u, v, seed) {
        const drift = { color: lit(snow, 0.75 + 0.3 * noise(u, v)), height: 1.2 * rough(u * 0.3 + seed, v * 0.3) };
        return over(drift, lands.woods(u, v, seed), smooth(0.58, 0.68, rough(u * 0.14, v * 0.14 + 8)) * 0.7);
    },
    rock(u, v, seed) {
        const slab = rough(u * 0.16 + seed, v * 0.16), crack = smooth(0.05, 0, abs(rough(u * 0.22 + 9, v * 0.22 + seed) - 0.5));
        const land = over(over(stone(u * 0.6, v * 0.6), { color: lit(rust, 0.7 + 0.6 * noise(u * 2, v * 2)), height: 0.1 * noise(3 * u, 3 * v) },
            smooth(0.4, 0.62, slab)), grass(u, v), smooth(0.6, 0.72, rough(u * 0.12, v * 0.12 + 30 + seed)) * 0.8);
        return { color: lit(land.color, 1 - 0.4 * crack), height: land.height + 1.6 * slab - 0.5 * crack };
    },
    shore(u, v, seed) {
        const bay = u - 43 - 4 * sin(v * 0.08 + seed) - 5 * rough(v * 0.12, seed), ripple = 0.5 + 0.5 * sin(5 * v + 5 * noise(u * 0.4, v * 0.4));
        const beach = { color: mixed(sand, dry, 0.6 * rough(u * 0.4, v * 0.4) + 0.5 * smooth(-3, 0, bay)), height: 0.04 * ripple + 0.1 * noise(u * 2, v * 2) };
        return bay > 0 ? water(u, v, bay) : over(beach, grass(u, v), smooth(-9, -13, bay + 5 * rough(u * 0.3, v * 0.3)) * 0.9);
    },
    court(u, v, seed) {
        const bed = smooth(0.5, 0.56, rough(u * 0.13 + seed, v * 0.13)), old = paving(u * 0.7, v * 0.7), flower = smooth(0.74, 0.8, noise(u * 2.2, v * 2.2));
        const [r, g, b] = old.color, violet = { color: [0.46 * r, 0.44 * g, 0.72 * b], height: old.height }; // the way over it is lighter
        return over(violet, over(meadow(u, v), { color: petals, height: 0.3 }, flower * 0.7), bed);
    },
    ember(u, v, seed) {
        const vein = abs(rough(u * 0.13 + seed, v * 0.13) - 0.5), flow = smooth(0.45, 0.6, rough(u * 0.07 + 40, v * 0.07 + seed)),
            hot = smooth(0.016, 0.002, vein) * flow, warm = smooth(0.08, 0.01, vein) * (0.3 + 0.7 * flow);
        return {
            color: lit(mixed(slag, ash, rough(u * 0.5, v * 0.5 + seed)), 0.7 + 0.6 * noise(u * 3, v * 3)), height: 0.9 * rough(u * 0.4, v * 0.4) - 0.6 * hot,
            glow: [1.5 * hot + 0.16 * warm, 0.36 * hot ** 1.4 + 0.03 * warm, 0.06 * hot],
        };
    },
};
export const kinds = Object.keys(lands);
// Beside the road there is more of the shore. Its pools keep away from the edges of a piece of so many metres.
const piece = [26, 40.6];
const dunes = (u, v, seed) => {
    const rim = min(...[u, v].map((at, k) => abs(at - piece[k] * floor(at / piece[k] + 0.5)) / piece[k]));
    const ripple = 0.5 + 0.5 * sin(4.2 * v + 6 * noise(u * 0.35, v * 0.35)), pool = 0.36 - rough(u * 0.13 + seed, v * 0.13 + 20) - 0.4 * smooth(0.26, 0.1, rim);
    const beach = { color: mixed(sand, dry, 0.7 * rough(u * 0.4, v * 0.4 + seed)), height: 0.05 * ripple + 0.7 * rough(u * 0.2, v * 0.2 + seed) };
    return pool > 0 ? water(u, v, 30 * pool) : over(beach, grass(u, v), smooth(0.6, 0.68, rough(u * 0.16 + seed, v * 0.16)) * 0.85);
};

// The evening lies on the land in patches.
const evening = (u, v, seed) => 0.42 + 0.3 * smooth(0.35, 0.7, rough(u * 0.045 + 3 * seed, v * 0.06));

const film = (v) => min(1, max(0, (v * (2.51 * v + 0.03)) / (v * (2.43 * v + 0.59) + 0.14))) ** (1 / 2.2);
const metre = 12.3, slant = 0.64;
const sunlight = [2.0, 1.05, 0.62], sky = [0.36, 0.34, 0.62];

// On a piece of land, counted from its upper left corner.
export const isWater = (kind, seed, x, y) => Boolean(lands[kind](x / metre, y / metre / slant, seed).isWater);

// R, G, B, A bytes, rows from the top.
export function paintGround(kind, seed, width, height) {
    const land = lands[kind] ?? dunes, bytes = new Uint8Array(width * height * 4), rows = [new Float32Array(width + 1), new Float32Array(width + 1)];
    const hill = (u, v) => 5 * rough(u * 0.05 + seed, v * 0.05);
    for (let y = height - 1, at = 0; y >= 0; --y) {
        const v = (height - y) / metre / slant, [row, above] = y & 1 ? rows : [rows[1], rows[0]];
        let left = 0;
        for (let x = 0; x < width; ++x, at += 4) {
            const u = x / metre, spot = land(u, v, seed), high = spot.height + hill(u, v);
            const east = x ? (high - left) * metre : 0, south = y < height - 1 ? (high - above[x]) * metre * slant : 0;
            left = row[x] = high;
            const bright = evening(u, v, seed), facing = max(0, (0.42 - 0.5 * east * 0.5 - 0.12 * south) / sqrt(1 + 0.25 * (east * east + south * south)));
            for (let k = 0; k < 3; ++k) {
                const fallen = bright * spot.color[k] * (sunlight[k] * facing + sky[k] * 1.15);
                bytes[at + k] = 255 * film(fallen + (spot.glow ? spot.glow[k] : 0)) + 0.5;
            }
            bytes[at + 3] = 255;
        }
    }
    return bytes;
}

// The paved way alone, on nothing.
export function paintWay(points, width, height) {
    const bytes = new Uint8Array(width * height * 4), cobble = surface('paving', 0.95), tint = [0.9, 0.93, 1.0];
    const near = new Float32Array(width * height).fill(99), reach = 32;
    for (const [px, py] of points)
        for (let y = max(0, floor(py - reach)); y < min(height, py + reach); ++y)
            for (let x = max(0, floor(px - reach)); x < min(width, px + reach); ++x) {
                const dx = x - px, dy = (y - py) / 0.8;
                near[y * width + x] = min(near[y * width + x], sqrt(dx * dx + dy * dy));
            }
    for (let y = 0; y < height; ++y)
        for (let x = 0; x < width; ++x) {
            const off = near[y * width + x];
            if (off > reach) continue;
            const u = x / metre, v = y / metre / slant, at = 4 * ((height - 1 - y) * width + x), { color, height: high } = cobble(u, v),
                east = (high - cobble(u - 0.1, v).height) * 10;
            const edge = 17 + 7 * (rough(u * 0.9, v * 0.9) - 0.5), inside = smooth(edge + 5, edge - 3, off), rim = smooth(edge + 13, edge, off) * (1 - inside);
            const light = max(0.1, 0.42 - 0.4 * east) * (1 - 0.3 * smooth(edge - 9, edge, off));
            for (let k = 0; k < 3; ++k) bytes[at + k] = inside > 0.02 ? 255 * film(0.62 * color[k] * tint[k] * (sunlight[k] * light + sky[k] * 1.15))
                : [38, 26, 44][k];
            bytes[at + 3] = 255 * max(inside, 0.4 * rim);
        }
    return bytes;
}
