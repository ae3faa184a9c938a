// Light inside of houses: lamps that throw shadows, and corners that lie in the dark.
import { Light, beyond, parts } from '../town/light.mjs';

const { abs, hypot, max, sqrt } = Math;
const { skyAt } = parts;

const corner = 1.6; // what is nearer than that darkens
const spread = (step) => 0.5 + 1.4 * ((step % 1) - 0.5); // within a point and a little beyond, the same for all
const flame = 0.22, inLamp = 0.35; // how large they are: the softer the shadows; what is so near to them throws none

// Looks from a place to another; places on the picture are counted from its lower left.
export function camera({ eye, target, focus, centre }) {
    const l = hypot(...target.map((v, i) => v - eye[i])), forward = target.map((v, i) => (v - eye[i]) / l);
    const k = hypot(forward[0], forward[2]), right = [-forward[2] / k, 0, forward[0] / k];
    const up = [right[1] * forward[2] - right[2] * forward[1], right[2] * forward[0] - right[0] * forward[2], right[0] * forward[1] - right[1] * forward[0]];
    return (x, y) => {
        const a = (x - centre[0]) / focus, b = (y - centre[1]) / focus;
        const dx = forward[0] + a * right[0] + b * up[0], dy = forward[1] + a * right[1] + b * up[1], dz = forward[2] + a * right[2] + b * up[2],
            d = sqrt(dx * dx + dy * dy + dz * dz);
        return [eye[0], eye[1], eye[2], dx / d, dy / d, dz / d];
    };
}

// All light falls into one channel, that of the sky, where `smoothed` takes the grain out of the shadows.
export class RoomLight extends Light {
    constructor(model, view) {
        super(model, view, camera(view.camera));
        this.air = view.air;
    }

    ray(x, y, i) {
        return this.sight(x + spread(0.5 + i * 0.7548776662), y + spread(0.5 + i * 0.569840291));
    }

    look(s, [ox, oy, oz, dx, dy, dz]) {
        const { scene } = this, id = scene.meet(ox, oy, oz, dx, dy, dz, beyond), { far } = scene;
        if (id < 0) return false;
        this.meet(s, id, ox, oy, oz, dx, dy, dz, true, 1);
        this.cover(s, id, far, s.nx, s.ny, s.nz);
        return true;
    }

    shine() {
        this.enclose();
        this.shineAir();
        for (let i = 0; i < this.lamps.length; i += 7) this.shineLamp(i);
        this.fall(skyAt);
    }

    // What is thrown back from everywhere, less in corners.
    shineAir() {
        const { spots, count, scene, air } = this;
        this.scatter('c1', 'c2');
        this.gatherAround(corner);
        for (let i = 0; i < count; ++i) {
            const s = spots[i], open = scene.isDark(s.x, s.y, s.z, s.wx, s.wy, s.wz, corner) ? 0.15 : 1;
            s.r = air[0] * open; s.g = air[1] * open; s.b = air[2] * open;
        }
    }

    shineLamp(i) {
        const { spots, count, scene, lamps } = this, reach = lamps[i + 6];
        if (sqrt(this.nearest(i)) > reach + flame) return;
        let gathered = false;
        for (let k = 0; k < count; ++k) {
            const s = spots[k], lx = lamps[i] - s.x + flame * (s.c1 - 0.5), ly = lamps[i + 1] - s.y + flame * (s.c2 - 0.5),
                lz = lamps[i + 2] - s.z + flame * (s.c3 - 0.5), square = lx * lx + ly * ly + lz * lz;
            if (square > reach * reach) continue;
            const d = sqrt(square), bright = (s.nx * lx + s.ny * ly + s.nz * lz) / d;
            if (bright <= 0) continue;
            if (!gathered) { this.gatherTowards(i); gathered = true; }
            if (scene.isDark(s.x, s.y, s.z, lx / d, ly / d, lz / d, d - inLamp)) continue;
            const fade = ((1 - d / reach) ** 2 * bright) / (0.12 * square + 1);
            s.r += lamps[i + 3] * fade; s.g += lamps[i + 4] * fade; s.b += lamps[i + 5] * fade;
        }
    }

    // What may stand between the tile and a lamp.
    gatherTowards(i) {
        const { from, to, lamps, scene } = this;
        let far = 0;
        for (let a = 0; a < 3; ++a) {
            to[a] = lamps[i + a] - flame / 2;
            to[a + 3] = lamps[i + a] + flame / 2;
            far += max(abs(to[a] - from[a + 3]), abs(to[a + 3] - from[a])) ** 2;
        }
        scene.gather(from, to, 1 - inLamp / sqrt(far));
    }
}
