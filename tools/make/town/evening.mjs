// The evening outside: a low sun, the sky around it, and lamps that throw no shadows.
import { sights } from './camera.mjs';
import { Light, beyond, parts } from './light.mjs';

const { abs, cos, exp, hypot, max, min, sin, sqrt } = Math;
const { sunAt, skyAt, lampAt, glowAt, hazeAt } = parts;

const sun = [0.86, 0.36, 0.3].map((v, _, way) => v / hypot(...way));
const waves = [[0.5, 1.9, 0.018, 0], [-0.9, 2.7, 0.012, 2], [1.3, 4.1, 0.007, 4], [-1.1, 6.3, 0.0045, 1],
    [2.3, 8.7, 0.003, 3]]; // how long each way, how high, how far along
const nearSky = 14; // what stands further away darkens nothing

export class Evening extends Light {
    constructor(model, view) {
        super(model, view, sights[view.sight]);
        this.water = this.names.indexOf('water');
        this.air = new Float64Array(3);
    }

    sky(x, y, z) {
        const low = exp(-4 * max(0, y)), back = 0.5 - 0.5 * z, right = 0.5 + 0.5 * x;
        this.air[0] = 0.2 + low * (0.75 * back + 0.35 * right);
        this.air[1] = 0.2 + low * (0.34 * back + 0.12 * right);
        this.air[2] = 0.48 + low * (0.22 * back - 0.05);
    }

    ray(x, y, i, n) {
        return this.sight(x + ((n * 0.7548776662) % 1), y + ((n * 0.569840291) % 1));
    }

    // Whether light has to fall there.
    look(s, [ox, oy, oz, dx, dy, dz]) {
        const { scene, sum, weight } = this, id = scene.meet(ox, oy, oz, dx, dy, dz, beyond), { far } = scene;
        if (id < 0) return false;
        sum[s.at + hazeAt] += weight * min(0.6, max(0, (far - 92) / 120));
        this.meet(s, id, ox, oy, oz, dx, dy, dz, true, this.kinds[id] === this.water ? 0 : 1);
        if (this.kinds[id] === this.water) return this.mirror(s, id, far, dx, dy, dz);
        this.cover(s, id, far, s.nx, s.ny, s.nz);
        return true;
    }

    // Water shows what lies on the way from it.
    mirror(s, id, far, dx, dy, dz) {
        const { scene, sum, weight, air } = this, { at, x, y, z } = s;
        let wx = 0, wz = 0;
        for (const [ax, az, high, phase] of waves) {
            const slope = high * cos(x * ax + z * az + phase + 0.8 * sin(0.31 * x - 0.2 * z));
            wx += 0.3 * slope * ax;
            wz += slope * az;
        }
        const l = sqrt(wx * wx + 1 + wz * wz), nx = wx / l, ny = 1 / l, nz = wz / l, away = dx * nx + dy * ny + dz * nz, clear = 0.16 + 0.84 * (1 + away) ** 3;
        this.cover(s, id, far, nx, ny, nz);
        sum[at + glowAt] += 0.006 * weight; sum[at + glowAt + 1] += 0.014 * weight; sum[at + glowAt + 2] += 0.04 * weight;
        const rx = dx - 2 * away * nx, ry = abs(dy - 2 * away * ny), rz = dz - 2 * away * nz, other = scene.meet(x, y, z, rx, ry, rz, beyond);
        if (other < 0) {
            this.sky(rx, ry, rz);
            for (let k = 0; k < 3; ++k) { sum[at + k] += weight * clear; sum[at + skyAt + k] += weight * air[k]; }
            return false;
        }
        if (this.kinds[other] === this.water) return false;
        this.meet(s, other, x, y, z, rx, ry, rz, false, clear);
        return true;
    }

    shine() {
        this.enclose();
        this.shineSun();
        this.shineSky();
        this.shineLamps();
    }

    shineSun() {
        const { scene, spots, count, sum, weight } = this;
        for (let i = 0; i < count; ++i) {
            const s = spots[i];
            s.wx = sun[0] + 0.05 * (s.c1 - 0.5); s.wy = sun[1] + 0.05 * (s.c2 - 0.5); s.wz = sun[2] + 0.05 * (s.c3 - 0.5);
        }
        this.gatherAround(1e3);
        for (let i = 0; i < count; ++i) {
            const s = spots[i], facing = s.nx * sun[0] + s.ny * sun[1] + s.nz * sun[2];
            if (facing > 0 && !scene.isDark(s.x, s.y, s.z, s.wx, s.wy, s.wz, 1e3)) sum[s.at + sunAt] += weight * facing;
        }
    }

    shineSky() {
        const { scene, spots, count, air } = this;
        this.scatter('c3', 'c4');
        this.gatherAround(nearSky);
        for (let i = 0; i < count; ++i) {
            const s = spots[i];
            if (scene.isDark(s.x, s.y, s.z, s.wx, s.wy, s.wz, nearSky)) { s.r = 0.1; s.g = 0.06; s.b = 0.08; } // light that other things throw back
            else { this.sky(s.wx, s.wy, s.wz); s.r = air[0]; s.g = air[1]; s.b = air[2]; }
        }
        this.fall(skyAt);
    }

    shineLamps() {
        const { spots, count, lamps } = this;
        for (let i = 0; i < count; ++i) { const s = spots[i]; s.r = s.g = s.b = 0; }
        for (let i = 0; i < lamps.length; i += 7) {
            const reach = lamps[i + 6];
            if (this.nearest(i) > reach * reach) continue;
            for (let k = 0; k < count; ++k) {
                const s = spots[k], lx = lamps[i] - s.x, ly = lamps[i + 1] - s.y, lz = lamps[i + 2] - s.z, square = lx * lx + ly * ly + lz * lz;
                if (square > reach * reach) continue;
                const d = sqrt(square), bright = (s.nx * lx + s.ny * ly + s.nz * lz) / d;
                if (bright <= 0) continue;
                const fade = ((1 - d / reach) ** 2 * bright) / (square + 1);
                s.r += lamps[i + 3] * fade; s.g += lamps[i + 4] * fade; s.b += lamps[i + 5] * fade;
            }
        }
        this.fall(lampAt);
    }
}
