// From light to a picture: smooths what few rays left grainy, and gives it the mood of an hour.
import { channels, parts } from './light.mjs';

const { abs, exp, max, min } = Math;
const { sunAt, lampAt, glowAt, hazeAt, coverAt, normalAt } = parts;

// exp(-v), mostly from a table.
const fineness = 64, fading = Float64Array.from({ length: 4 * fineness + 1 }, (_, i) => exp(-i / fineness));
function faded(v) {
    const place = v * fineness, i = place | 0;
    return place < fading.length - 1 ? fading[i] + (fading[i + 1] - fading[i]) * (place - i) : exp(-v);
}

// Sun and sky, from neighbours on the same surface.
export function smoothed(light, width, height, rounds = 2) {
    const own = 4, kernel = [0.06, 0.25, 0.38, 0.25, 0.06], surface = new Float32Array(width * height * own); // where it looks, and how far it is
    let from = new Float32Array(width * height * own), to = new Float32Array(from.length);
    for (let i = 0, p = 0; i < from.length; i += own, p += channels) for (let k = 0; k < own; ++k) {
        from[i + k] = light[p + sunAt + k];
        surface[i + k] = light[p + normalAt + k]; // its distance follows
    }
    for (let round = 0; round < rounds; ++round) {
        const step = 1 << round;
        for (let y = 0, i = 0; y < height; ++y)
            for (let x = 0; x < width; ++x, i += own) {
                const nx = surface[i], ny = surface[i + 1], nz = surface[i + 2], far = surface[i + 3];
                if (!far) continue;
                let a = 0, b = 0, c = 0, d = 0, weight = 0;
                for (let v = -2; v <= 2; ++v) {
                    const row = y + v * step;
                    if (row < 0 || row >= height) continue;
                    for (let u = -2; u <= 2; ++u) {
                        const column = x + u * step;
                        if (column < 0 || column >= width) continue;
                        const j = (row * width + column) * own, cos = nx * surface[j] + ny * surface[j + 1] + nz * surface[j + 2];
                        if (cos < 0.7) continue;
                        const square = cos * cos, fourth = square * square, alike = fourth * fourth * fourth,
                            near = kernel[u + 2] * kernel[v + 2] * alike * alike * faded(abs(far - surface[j + 3]) * 1.5);
                        weight += near; a += near * from[j]; b += near * from[j + 1]; c += near * from[j + 2]; d += near * from[j + 3];
                    }
                }
                if (weight > 0) { to[i] = a / weight; to[i + 1] = b / weight; to[i + 2] = c / weight; to[i + 3] = d / weight; }
                else for (let k = 0; k < own; ++k) to[i + k] = from[i + k];
            }
        [from, to] = [to, from];
    }
    return from;
}

export const hours = {
    dusk: { sun: [3.1, 1.1, 0.42], sky: [0.6, 0.56, 1.0], lamps: 1.55, air: [0.36, 0.17, 0.36], bright: 0.78 },
    night: { sun: [0.2, 0.3, 0.62], sky: [0.3, 0.36, 0.7], lamps: 1.5, air: [0.07, 0.07, 0.17], bright: 0.95 },
};

const film = (v) => min(1, max(0, (v * (2.51 * v + 0.03)) / (v * (2.43 * v + 0.59) + 0.14))) ** (1 / 2.2);

// Lights spill over their edges.
function bloom(colors, width, height) {
    const w = width >> 2, h = height >> 2, small = new Float32Array(w * h * 3);
    for (let y = 0; y < h * 4; ++y) for (let x = 0; x < w * 4; ++x) for (let k = 0; k < 3; ++k) small[((y >> 2) * w + (x >> 2)) * 3 + k] += max(0,
        min(5, colors[(y * width + x) * 3 + k]) - 1) / 16;
    const share = Float64Array.from({ length: 13 }, (_, i) => exp((-(i - 6) * (i - 6)) / 10) / 5.6);
    const pass = (from, dx, dy) => {
        const to = new Float32Array(from.length);
        for (let y = 0; y < h; ++y) for (let x = 0; x < w; ++x) for (let i = -6; i <= 6; ++i) {
            const q = min(h - 1, max(0, y + i * dy)) * w + min(w - 1, max(0, x + i * dx));
            for (let k = 0; k < 3; ++k) to[(y * w + x) * 3 + k] += share[i + 6] * from[q * 3 + k];
        }
        return to;
    };
    const soft = pass(pass(small, 1, 0), 0, 1);
    return (x, y, k) => {
        const fx = min(w - 1.001, max(0, (x + 0.5) / 4 - 0.5)), fy = min(h - 1.001, max(0, (y + 0.5) / 4 - 0.5)), i = fx | 0, j = fy | 0, u = fx - i,
            v = fy - j, at = (a, b) => soft[((j + b) * w + i + a) * 3 + k];
        return (at(0, 0) * (1 - u) + at(1, 0) * u) * (1 - v) + (at(0, 1) * (1 - u) + at(1, 1) * u) * v;
    };
}

// R, G, B, A bytes, rows from the top.
export function develop(light, soft, width, height, hour) {
    const colors = new Float32Array(width * height * 3), bytes = new Uint8Array(width * height * 4);
    for (let i = 0, p = 0, s = 0; i < colors.length; i += 3, p += channels, s += 4) {
        const cover = light[p + coverAt], haze = cover ? light[p + hazeAt] / cover : 0;
        if (cover) for (let k = 0; k < 3; ++k) {
            const fallen = soft[s] * hour.sun[k] + soft[s + 1 + k] * hour.sky[k] * 1.15 + light[p + lampAt + k] * hour.lamps;
            colors[i + k] = hour.bright * (((light[p + k] * fallen + light[p + glowAt + k] * hour.lamps) / cover) * (1 - haze) + hour.air[k] * haze);
        }
    }
    const spill = bloom(colors, width, height);
    for (let y = 0, i = 0; y < height; ++y)
        for (let x = 0; x < width; ++x, ++i) {
            for (let k = 0; k < 3; ++k) bytes[4 * i + k] = 255 * film(colors[3 * i + k] + 0.55 * spill(x, y, k)) + 0.5;
            bytes[4 * i + 3] = 255 * min(1, light[i * channels + coverAt]) + 0.5;
        }
    return bytes;
}
