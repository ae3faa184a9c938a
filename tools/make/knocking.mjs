// Somebody stands before the tavern's door, as an effect: he knocks, light falls through the gaps in the colour of his
// quality, and it opens. The better the guest, the longer he lets one wait.
import { mkdirSync, writeFileSync } from 'node:fs';

const arrivals = [
    { color: 'water', knocks: [0.3], opens: 1 },
    { color: 'rose', knocks: [0.3, 0.62], opens: 1.5 },
    { color: 'gold', knocks: [0.35, 0.95, 1.55], omen: 1.95, opens: 3.1 },
];
const hinge = 180, low = -283, high = 232; // of the door, from the middle of its picture
const swing = 0.42, whiteAfter = 0.2, ends = 0.75; // seconds from when it opens

const keys = (seconds, list) => list.map(([at, ...value]) => [at / seconds, ...value]);

function wing(side, { knocks, omen, opens }, seconds) {
    const shut = 0.1, at = [[0, 0, 0]];
    const tremble = (when, far) => at.push([when, 0, 0], [when + 0.03, far * side, 0], [when + 0.07, -far * side * 0.6, 0], [when + 0.12, 0, 0]);
    for (const knock of knocks) tremble(knock, 7);
    if (omen) for (let when = omen; when < opens - 0.15; when += 0.13) tremble(when, 2 + 4 * ((when - omen) / (opens - omen)));
    at.push([opens, 0, 0], [opens + swing, side * hinge * (1 - shut), 0, 'in']);
    return {
        picture: `room/door-${side < 0 ? 'left' : 'right'}.png`,
        at: keys(seconds, at),
        scale: keys(seconds, [[0, 1, 1], [opens, 1, 1], [opens + swing, shut, 1.05, 'in']]),
    };
}

function arrival(guest) {
    const { color, knocks, omen, opens } = guest, seconds = opens + ends, great = omen !== undefined;
    const gap = (from, lasts, strength) => [
        { picture: 'glow', from, lasts, at: [0, (low + high) / 2], scale: [[0, 0.1, 4], [0.15, 0.34 * strength, 6.8, 'out'], [1, 0.14, 6]],
            opacity: [[0, 0], [0.1, 1], [1, 0.35]] },
        { picture: 'glow', from, lasts, at: [0, low], scale: [[0, 2, 0.1], [0.15, 5.4, 0.5 * strength, 'out'], [1, 4.6, 0.2]],
            opacity: [[0, 0], [0.1, 1], [1, 0.35]] },
    ];
    const layers = [
        { picture: 'glow', at: [0, -20], scale: [9, 12] },
        { picture: 'rays', fps: 10, at: [0, -20], scale: 1.8 },
        wing(-1, guest, seconds), wing(1, guest, seconds),
        { picture: 'room/door-frame.png' },
        { picture: 'word:半盏灯酒馆?look=gold&font=brush&size=46', at: [0, 352] },
    ];
    knocks.forEach((knock, i) => {
        const next = knocks[i + 1] ?? omen ?? opens;
        layers.push(...gap(knock, next - knock, 1 + 0.5 * i));
        layers.push({ like: 'motes', color: 'brass', from: knock, lasts: 0.1, life: [0.5, 1], count: 8 + 8 * i, at: [0, high], scatter: [2 * hinge, 10],
            toward: [150, 210], speed: [40, 120] });
    });
    if (great) {
        const lasts = opens - omen;
        layers.push(...gap(omen, lasts + 0.1, 3.2));
        layers.push(
            { picture: 'rays', fps: 12, from: omen, lasts, at: [0, -20], scale: [[0, 0.4], [1, 3, 'in']], opacity: [[0, 0], [0.4, 0.6], [1, 1]] },
            { like: 'embers', from: omen, lasts, count: 70, at: [0, low], scatter: [2 * hinge, 10], speed: [120, 420], life: [0.6, 1.2] },
            { picture: 'glow', from: omen, lasts, at: [0, low - 60], scale: [[0, 1, 0.3], [1, 6, 1.6, 'in']], opacity: [[0, 0], [1, 0.8]] },
        );
    }
    layers.push(
        { picture: 'glow', from: opens, at: [0, -20], scale: [[0, 0.3, 4], [0.5, 5, 5.5, 'in'], [1, 9, 9]], opacity: [[0, 0.6], [0.5, 1], [1, 1]] },
        { like: 'sparks', from: opens + 0.05, at: [0, -20], count: great ? 90 : 36, speed: [400, 1500] },
        { like: 'ring', from: opens + 0.08, at: [0, -20], scale: great ? 2.6 : 1.6 },
    );
    const events = [...knocks.map((knock) => [knock, 'knock']), ...(great ? [[omen, 'omen']] : []), [opens + whiteAfter, 'UP']];
    return { seconds, color, events, layers };
}

export function make(folder) {
    mkdirSync(`${folder}/effect`, { recursive: true });
    writeFileSync(`${folder}/effect/404823.json`, JSON.stringify({ about: 'A guest of three, four or five stars arrives at the tavern',
        animations: arrivals.map(arrival) }));
}
