// Looks down from so high above that nothing gets smaller: such pictures can be put together, and things set on them.
const { cos, sin, PI } = Math;
const pitch = (48 * PI) / 180, away = 1500, wide = 14; // metres across a picture

// Of a picture whose lower edge shows the ground at z = `from`.
export function fromAbove(width, height, from) {
    const scale = width / wide, at = (y) => from - y / scale / sin(pitch), middle = at(height / 2);
    return {
        view: { eye: [0, away * sin(pitch), middle + away * cos(pitch)], target: [0, 0, middle], focus: away * scale, centre: [width / 2, height / 2] },
        ground: (x, y) => [x / scale - wide / 2, at(y)], // that is seen there
    };
}
export const depthOf = (height, width) => (height * wide) / width / sin(pitch); // of the ground on such a picture
export const hiddenBehind = (high) => (high * cos(pitch)) / sin(pitch); // of the ground, by a wall
export { wide };
