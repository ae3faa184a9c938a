// Few rays leave edges ragged. Each point of an edge is mixed with what lies before and behind it along the edge, so
// that it gets even and yet stays sharp.
const { floor, max, min, sqrt } = Math;

const slight = 14, strong = 60; // how much the light has to change, of 255

export function evened(bytes, width, height) {
    const laid = new Float32Array(bytes.length), light = new Float32Array(width * height);
    for (let i = 0, p = 0; i < light.length; ++i, p += 4) {
        const cover = bytes[p + 3] / 255;
        for (let k = 0; k < 3; ++k) laid[p + k] = bytes[p + k] * cover;
        laid[p + 3] = bytes[p + 3];
        light[i] = 0.3 * laid[p] + 0.55 * laid[p + 1] + 0.15 * laid[p + 2] + 0.5 * laid[p + 3];
    }
    const at = (x, y) => min(height - 1, max(0, y)) * width + min(width - 1, max(0, x));
    const mixed = new Float32Array(4);
    const add = (x, y, weight) => {
        const i = floor(x), j = floor(y), u = x - i, v = y - j, a = 4 * at(i, j), b = 4 * at(i + 1, j), c = 4 * at(i, j + 1), d = 4 * at(i + 1, j + 1);
        for (let k = 0; k < 4; ++k)
            mixed[k] += weight * ((laid[a + k] * (1 - u) + laid[b + k] * u) * (1 - v) + (laid[c + k] * (1 - u) + laid[d + k] * u) * v);
    };
    const even = new Uint8Array(bytes);
    for (let y = 0; y < height; ++y)
        for (let x = 0; x < width; ++x) {
            const above = at(0, y - 1), row = at(0, y), below = at(0, y + 1), left = max(0, x - 1), right = min(width - 1, x + 1);
            const slant = light[below + right] - light[above + left], other = light[below + left] - light[above + right];
            const across = (slant - other + 2 * (light[row + right] - light[row + left])) / 4;
            const down = (slant + other + 2 * (light[below + x] - light[above + x])) / 4;
            const change = sqrt(across * across + down * down);
            if (change < slight) continue;
            const part = min(1, (change - slight) / (strong - slight)), dx = -down / change, dy = across / change, p = 4 * (y * width + x);
            mixed.fill(0);
            for (const [step, weight] of [[-2, 0.15], [-1, 0.23], [0, 0.24], [1, 0.23], [2, 0.15]]) add(x + step * dx, y + step * dy, weight);
            for (let k = 0; k < 4; ++k) mixed[k] = laid[p + k] + part * (mixed[k] - laid[p + k]);
            for (let k = 0; k < 3; ++k) even[p + k] = mixed[3] ? min(255, (mixed[k] * 255) / mixed[3] + 0.5) : 0;
            even[p + 3] = mixed[3] + 0.5;
        }
    return even;
}
