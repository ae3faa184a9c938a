// Where the town is seen from. Places on the picture are those of the screen: from its lower left, 640 wide.
const { cos, sin, sqrt, PI } = Math;
const pitch = (27 * PI) / 180, away = 96, focus = 1180;
const target = [0, 6, -22], centre = [320, 440];
export const forward = [0, -sin(pitch), -cos(pitch)], up = [0, cos(pitch), -sin(pitch)];
export const eye = target.map((v, i) => v - forward[i] * away);

export function ray(x, y) {
    const a = (x - centre[0]) / focus, b = (y - centre[1]) / focus, dx = a + forward[0], dy = b * up[1] + forward[1], dz = b * up[2] + forward[2],
        l = sqrt(dx * dx + dy * dy + dz * dz);
    return [dx / l, dy / l, dz / l];
}

// Where the look begins that leads through a place of the picture, and where it goes.
export const sights = {
    town(x, y) {
        const [dx, dy, dz] = ray(x, y);
        return [eye[0], eye[1], eye[2], dx, dy, dz];
    },
    // Of a wall that is higher than any screen: nothing gets smaller. The picture's lower left lies at its foot, and 20
    // points are a metre.
    wall(x, y) {
        const before = 40;
        return [x / 20 - 16, (y / 20 - before * up[2]) / up[1], before, forward[0], forward[1], forward[2]];
    },
};

// The point at this height that is seen there.
export function ground(x, y, height) {
    const d = ray(x, y), t = (height - eye[1]) / d[1];
    return [eye[0] + d[0] * t, height, eye[2] + d[2] * t];
}
export function seen([x, y, z]) {
    const d = [x - eye[0], y - eye[1], z - eye[2]], depth = d[1] * forward[1] + d[2] * forward[2];
    return [centre[0] + (focus * d[0]) / depth, centre[1] + (focus * (d[1] * up[1] + d[2] * up[2])) / depth, focus / depth];
}
