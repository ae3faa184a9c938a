// What surfaces look like close by: a pattern that gives the colour and the height of each point, for places in metres.
const { abs, floor, max, min, sin, hypot, sqrt } = Math;
const fract = (v) => v - floor(v);
const smooth = (from, to, v) => { const s = min(1, max(0, (v - from) / (to - from))); return s * s * (3 - 2 * s); };

// Chance for each pair of whole numbers. The latest are kept, since neighbours ask for the same.
const kept = { x: new Int32Array(1 << 12).fill(1 << 30), y: new Int32Array(1 << 12), chance: new Float64Array(1 << 12) };
function scatter(x, y) {
    const at = (x + 61 * y) & 4095;
    if (kept.x[at] !== x || kept.y[at] !== y) {
        kept.x[at] = x;
        kept.y[at] = y;
        kept.chance[at] = fract(sin(x * 127.1 + y * 311.7) * 43758.5453);
    }
    return kept.chance[at];
}
function noise(x, y) {
    const i = floor(x), j = floor(y), x1 = x - i, y1 = y - j, u = x1 * x1 * (3 - 2 * x1), v = y1 * y1 * (3 - 2 * y1);
    const low = scatter(i, j) * (1 - u) + scatter(i + 1, j) * u, high = scatter(i, j + 1) * (1 - u) + scatter(i + 1, j + 1) * u;
    return low * (1 - v) + high * v;
}
const rough = (x, y) => 0.6 * noise(x, y) + 0.28 * noise(2.1 * x + 7, 2.1 * y) + 0.12 * noise(4.3 * x, 4.3 * y + 3);

// Of trodden ways: from, to, half their width.
export const paths = [];

// Each returns the height of a place. Who wants to know more gives an object, and gets its shade there and, where that isn't
// nothing, the share of the second colour and how much it glows.
export const patterns = {
    plain(u, v, into) {
        if (into) into.shade = 1;
        return 0;
    },
    plaster(u, v, into) {
        if (into) into.shade = 0.82 + 0.26 * rough(u * 0.9, v * 0.9);
        return 0.02 * rough(4 * u, 4 * v);
    },
    stone(u, v, into) {
        const row = floor(v / 0.5), x = u / 1.05 + 0.5 * (row & 1) + 0.18 * scatter(row, 3), brick = floor(x), inX = fract(x), inY = fract(v / 0.5);
        const edge = min(min(inX, 1 - inX) * 1.05, min(inY, 1 - inY) * 0.5), body = smooth(0.01, 0.07, edge);
        if (into) into.shade = (0.55 + 0.45 * body) * (0.78 + 0.4 * scatter(brick, row)) * (0.9 + 0.2 * noise(3 * u, 3 * v));
        return 0.06 * body + 0.02 * noise(5 * u, 5 * v);
    },
    tile(u, v, into) {
        const row = floor(v / 0.46), x = u / 0.5 + 0.5 * (row & 1), inX = abs(fract(x) - 0.5) * 2, down = 1 - fract(v / 0.46);
        const round = smooth(1, 0.9, down + 0.3 * inX * inX);
        if (into) into.shade = (0.6 + 0.4 * round) * (0.72 + 0.46 * scatter(floor(x), row) ** 2) * (0.86 + 0.2 * down)
            * (0.88 + 0.24 * noise(u * 0.35, v * 0.35));
        return 0.12 * down * round + 0.03 * (1 - inX * inX);
    },
    plank(u, v, into) {
        const x = u / 0.34, gap = smooth(0, 0.1, min(fract(x), 1 - fract(x)));
        if (into) into.shade = (0.55 + 0.45 * gap) * (0.78 + 0.4 * scatter(floor(x), 5)) * (0.85 + 0.3 * noise(8 * u, 0.7 * v));
        return 0.04 * gap;
    },
    paving(u, v, into) {
        let near = 81, next = 81, column = 0, row = 0; // squares of how far the two nearest stones are
        const x = u / 0.85, y = v / 0.85, i = floor(x), j = floor(y);
        for (let a = i - 1; a <= i + 1; ++a) for (let b = j - 1; b <= j + 1; ++b) {
            const dx = a + 0.15 + 0.7 * scatter(a, b) - x, dy = b + 0.15 + 0.7 * scatter(b, a + 9) - y, d = dx * dx + dy * dy;
            if (d < near) { next = near; near = d; column = a; row = b; } else if (d < next) next = d;
        }
        const body = smooth(0.02, 0.16, sqrt(next) - sqrt(near));
        if (into) into.shade = (0.6 + 0.4 * body) * (0.8 + 0.36 * scatter(column, row + 5)) * (0.85 + 0.3 * noise(u * 0.3, v * 0.3));
        return 0.05 * body;
    },
    grass(u, v, into) {
        if (into) {
            into.shade = 0.7 + 0.6 * rough(u * 1.3, v * 1.3);
            into.second = smooth(0.45, 0.75, rough(u * 0.22 + 9, v * 0.22));
        }
        return 0.1 * rough(3 * u, 3 * v);
    },
    // Grass with trodden ways.
    meadow(u, v, into) {
        let off = 9;
        for (const [ax, ay, bx, by, wide] of paths) {
            const dx = bx - ax, dy = by - ay, t = max(0, min(1, ((u - ax) * dx + (v - ay) * dy) / (dx * dx + dy * dy)));
            off = min(off, hypot(u - ax - t * dx, v - ay - t * dy) - wide);
        }
        const trodden = smooth(0.5, -0.4, off + 0.9 * (rough(u * 0.9, v * 0.9) - 0.5));
        const high = patterns.grass(u, v, into), green = into?.shade, up = patterns.paving(u, v, into);
        if (into) {
            into.shade = green + (into.shade - green) * trodden;
            into.second = trodden;
        }
        return high + (up - high) * trodden;
    },
    leaf(u, v, into) {
        const n = rough(u * 2.2, v * 2.2);
        if (into) {
            into.shade = 0.7 + 0.55 * n;
            into.second = smooth(0.4, 0.7, rough(u * 0.7 + 4, v * 0.7));
        }
        return 0.35 * n;
    },
    cloth(u, v, into) {
        if (into) {
            into.shade = 0.95;
            into.second = fract(u / 1.1) < 0.5 ? 1 : 0;
        }
        return 0.04 * sin(u * 5);
    },
    // Lattice panes with light behind them, brighter below.
    window(u, v, into) {
        const bar = min(abs(fract(u / 0.42 + 0.5) - 0.5) * 0.42, abs(fract(v / 0.5 + 0.5) - 0.5) * 0.5) < 0.035;
        if (into) {
            into.shade = bar ? 0.25 : 0.6;
            into.glow = bar ? 0.06 : 0.75 + 0.5 * noise(u * 1.7 + 3, v * 1.3);
        }
        return 0;
    },
    // Rows of arches, a lamp in each.
    arches(u, v, into) {
        const x = fract(u / 2.3) * 2.3 - 1.15, y = fract(v / 3.4) * 3.4, wide = 0.68, head = 1.75;
        const inside = y > 0.25 && abs(x) < wide && (y < head || hypot(x, y - head) < wide),
            rim = !inside && y > 0.25 && abs(x) < wide + 0.18 && (y < head || hypot(x, y - head) < wide + 0.18);
        if (inside) {
            if (into) {
                into.shade = 0.2;
                into.glow = 0.16 + 0.5 * smooth(1.7, 0, hypot(x, y - 0.9));
            }
            return -0.3;
        }
        const ledge = y > 2.95, height = patterns.stone(u, v, into);
        if (into) into.shade *= rim ? 1.25 : ledge ? 1.2 : 0.95;
        return height + (rim || ledge ? 0.12 : 0);
    },
    glow(u, v, into) {
        if (into) into.shade = into.glow = 1;
        return 0;
    },
    // Hottest below.
    fire(u, v, into) {
        if (into) {
            const n = rough(u * 2.4, v * 1.6);
            into.shade = 0.3;
            into.glow = 0.1 + 1.1 * n * smooth(2, 0.1, v + 1.1 * n);
        }
        return 0;
    },
};

// What is seen at one place of a surface, and how it slopes there.
const step = 0.06, depth = 0.9;
export function surfaceAt(pattern, u, v, closely, into) {
    into.second = into.glow = into.slopeX = into.slopeY = 0;
    const height = pattern(u, v, into);
    if (!closely) return;
    into.slopeX = (depth * (pattern(u + step, v) - height)) / step;
    into.slopeY = (depth * (pattern(u, v + step) - height)) / step;
}

const ink = (hex) => [16, 8, 0].map((shift) => ((parseInt(hex, 16) >> shift & 255) / 255) ** 2.2);
const surface = (pattern, color, { second = color, glow = '000000', power = 0 } = {}) => ({ pattern, color: ink(color), second: ink(second),
    glow: ink(glow).map((c) => c * power) });

export const materials = {
    plaster: surface('plaster', 'e8d3ae'),
    rose: surface('plaster', 'dcae9a'),
    clay: surface('plaster', 'c98f6a'),
    marble: surface('plaster', 'e6e2ee'),
    stone: surface('stone', 'a49aa8'),
    warm: surface('stone', 'c9a984'),
    dark: surface('stone', '6d6478'),
    wall: surface('stone', '8d8194'),
    red: surface('tile', 'b8452f'),
    blue: surface('tile', '3f6fa8'),
    teal: surface('tile', '2f8f8a'),
    violet: surface('tile', '7a4fb0'),
    slate: surface('tile', '5f5f7d'),
    amber: surface('tile', 'd08a35'),
    trim: surface('plank', '6b4630'),
    wood: surface('plank', '8a5f3c'),
    pale: surface('plank', 'b88a58'),
    gold: surface('plain', 'f0bc50'),
    iron: surface('plain', '4a4658'),
    paving: surface('paving', 'b3a08f'),
    meadow: surface('meadow', '56733f', { second: 'a08f80' }),
    grass: surface('grass', '5f7f45', { second: '8a8f4a' }),
    pine: surface('leaf', '2f5f4f', { second: '467a55' }),
    leaf: surface('leaf', '5d8a45', { second: '8fa850' }),
    autumn: surface('leaf', 'd9793a', { second: 'efae4c' }),
    blossom: surface('leaf', 'e88fae', { second: 'ffc4d0' }),
    rock: surface('leaf', '7d7488', { second: '8f8698' }),
    canvas: surface('cloth', 'f3e3c3', { second: 'c8473c' }),
    awning: surface('cloth', 'f3e3c3', { second: '2f8f8a' }),
    tent: surface('cloth', 'f6dca0', { second: '8a4fb8' }),
    banner: surface('plain', 'c43a3a'),
    pennant: surface('plain', '8a55d0'),
    window: surface('window', '6a4a30', { glow: 'ffb45a', power: 3.4 }),
    arches: surface('arches', 'd6b58c', { glow: 'ff9a45', power: 3 }),
    fire: surface('fire', '5a2a18', { glow: 'ff7a26', power: 7 }),
    ember: surface('glow', '3a1a12', { glow: 'ff6a20', power: 1.2 }),
    light: surface('glow', 'ffd890', { glow: 'ffce80', power: 8 }),
    crystal: surface('glow', '7fd8ff', { glow: '4fb8ff', power: 1.5 }),
    rune: surface('glow', '7fd8ff', { glow: '58b0ff', power: 0.8 }),
    water: surface('plain', '1c2a4a'),
};
