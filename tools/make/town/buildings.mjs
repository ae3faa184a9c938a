// The houses of the town, each around its own ground, its front towards the viewer.
import { chance } from './solids.mjs';

const { cos, sin, PI } = Math;
const warm = [1, 0.62, 0.28];

// Draws on a wall: x along it, y up, z out of it. Walls are named by where they look.
function onWall(s, side, half, draw) {
    const turn = { front: 0, right: PI / 2, left: -PI / 2, back: PI }[side];
    s.at(half * sin(turn), 0, half * cos(turn), { turn }, draw);
}
export function pane(s, x, y, w = 0.9, h = 1.3, { shutters = false, arched = false } = {}) {
    s.box(x, y - 0.12, 0.05, w + 0.3, h + 0.24, 0.16, 'trim');
    s.quad([x - w / 2, y, 0.14], [x + w / 2, y, 0.14], [x + w / 2, y + h, 0.14], [x - w / 2, y + h, 0.14], 'window', [0.21, 0]);
    if (arched) s.round(x, y + h, 0.05, w / 2 + 0.12, w / 2 + 0.12, 0.16, 8, 'trim');
    s.box(x, y - 0.22, 0.12, w + 0.5, 0.1, 0.3, 'trim');
    if (shutters) for (const k of [-1, 1]) s.box(x + k * (w / 2 + 0.32), y - 0.05, 0.08, 0.42, h + 0.1, 0.1, shutters);
}
function door(s, x, w = 1.3, h = 2.3) {
    s.box(x, 0, 0.08, w + 0.5, h + 0.3, 0.24, 'trim');
    s.box(x, 0, 0.16, w, h, 0.16, 'wood');
    s.box(x, 0, 0.6, w + 0.9, 0.2, 0.9, 'stone');
}
function timber(s, w, y, h, posts, { braces = true } = {}) {
    for (const at of [y, y + h]) s.box(0, at - 0.11, 0.04, w + 0.1, 0.22, 0.14, 'trim');
    for (let i = 0; i <= posts; ++i) {
        const x = -w / 2 + (w * i) / posts;
        s.box(x, y, 0.04, 0.2, h, 0.14, 'trim');
        if (braces && i < posts && (i === 0 || i === posts - 1)) {
            const from = i === 0 ? x : x + w / posts, to = i === 0 ? x + w / posts : x;
            s.beam([from, y + h * 0.1, 0.05], [to, y + h * 0.9, 0.05], 0.13, 'trim', 0.16);
        }
    }
}
function chimney(s, x, y, z, h) {
    s.box(x, y, z, 0.9, h, 0.9, 'stone');
    s.box(x, y + h, z, 1.15, 0.25, 1.15, 'stone');
    s.round(x, y + h + 0.25, z, 0.25, 0.22, 0.4, 6, 'clay');
    s.mark('smoke', x, y + h + 0.7, z);
}
function battlements(s, x, y, z, r, sides, material, size = 0.55) {
    s.round(x, y, z, r + 0.25, r + 0.35, 0.5, sides, material);
    for (let i = 0; i < sides; i += 1) {
        const a = (2 * PI * (i + 0.5)) / sides;
        s.at(x + (r + 0.12) * sin(a), y + 0.5, z + (r + 0.12) * cos(a), { turn: a }, () => s.box(0, 0, 0, size, 0.6, 0.4, material));
    }
}
// A pole; the pennant moves.
export function flag(s, x, y, z, h, kind) {
    s.round(x, y, z, 0.07, 0.05, h, 5, 'iron');
    s.lump(x, y + h + 0.05, z, 0.13, 'gold', 3, { rough: 0 });
    s.mark(kind, x, y + h - 0.5, z);
}
export function hanging(s, x, y, w, h, material) {
    s.box(x, y, 0.08, w + 0.3, 0.12, 0.16, 'gold');
    s.quad([x - w / 2, y - h, 0.14], [x + w / 2, y - h, 0.14], [x + w / 2, y, 0.14], [x - w / 2, y, 0.14], material);
    s.triangle([x - w / 2, y - h, 0.14], [x, y - h - 0.5, 0.14], [x + w / 2, y - h, 0.14], material);
    s.box(x, y - h * 0.62, 0.15, w * 0.4, w * 0.4, 0.04, 'gold');
}
export function lantern(s, x, z, h = 2.6, power = 5) {
    s.round(x, 0, z, 0.2, 0.12, 0.3, 6, 'iron');
    s.round(x, 0.3, z, 0.07, 0.06, h - 0.3, 5, 'iron');
    s.box(x, h, z, 0.34, 0.46, 0.34, 'light');
    s.round(x, h + 0.46, z, 0.34, 0, 0.3, 4, 'iron', { turn: PI / 4 });
    s.lamp(x, h + 0.3, z + 0.4, warm, power, 8);
    s.mark('lantern', x, h + 0.25, z);
}
export function barrel(s, x, z, y = 0) {
    s.round(x, y, z, 0.36, 0.44, 0.45, 9, 'wood');
    s.round(x, y + 0.45, z, 0.44, 0.36, 0.45, 9, 'wood', { top: 'pale' });
    for (const h of [0.14, 0.68]) s.round(x, y + h, z, 0.45, 0.45, 0.08, 9, 'iron');
}
export function crate(s, x, z, size = 0.8, y = 0) { s.box(x, y, z, size, size, size, 'pale'); }

// --- those that the player visits ---

// Summoning: a tall half-timbered inn with a great sign.
export function tavern(s) {
    const w = 8.4, d = 6.2;
    s.box(0, 0, 0, w, 3.1, d, 'warm');
    s.box(0, 3.1, 0, w + 0.9, 2.9, d + 0.9, 'plaster');
    s.gable(0, 6, 0, w + 0.9, d + 0.9, 3.9, 'red', 'plaster', { out: 0.6 });
    onWall(s, 'front', d / 2, () => {
        door(s, -1.2, 1.7, 2.4);
        for (const x of [-3.2, 1.4, 3.2]) pane(s, x, 0.95, 1.15, 1.4);
        for (const x of [-3.4, -1.9, 0.7]) s.beam([x + 0.1, 2.2, 0], [x + 0.1, 3.1, 0.6], 0.16, 'trim');
    });
    onWall(s, 'front', d / 2 + 0.45, () => { timber(s, w + 0.9, 3.15, 2.75, 6); for (const x of [-2.3, -0.78, 0.78, 2.3]) pane(s, x, 3.95, 0.85, 1.25); });
    for (const side of ['left', 'right']) {
        onWall(s, side, w / 2 + 0.45, () => {
            timber(s, d + 0.9, 3.15, 2.75, 4);
            for (const x of [-0.9, 0.9]) pane(s, x, 3.95, 0.85, 1.25);
            pane(s, 0, 6.5, 0.9, 1.2);
            s.beam([-2.6, 6, 0.06], [0, 9, 0.06], 0.16, 'trim'); s.beam([2.6, 6, 0.06], [0, 9, 0.06], 0.16, 'trim');
        });
        onWall(s, side, w / 2, () => { for (const x of [-1.5, 1.5]) pane(s, x, 0.95, 1.05, 1.3); });
    }
    for (const x of [-2.3, 2]) s.at(x, 6.6, 2.2, {}, () => { // dormers
        s.box(0, 0, 0.1, 1.5, 1.35, 2.4, 'plaster');
        s.at(0, 0, 0.1, { turn: PI / 2 }, () => s.gable(0, 1.35, 0, 2.4, 1.5, 0.95, 'red', 'plaster', { out: 0.22, thick: 0.16 }));
        s.at(0, 0, 1.3, {}, () => pane(s, 0, 0.25, 0.75, 0.85));
    });
    chimney(s, 3.1, 7.2, -1.2, 3.6);
    // the sign: a mug on an iron arm
    s.beam([-4.75, 5.3, 3.3], [-4.75, 5.3, 5.1], 0.12, 'iron');
    s.beam([-4.75, 5.25, 4.9], [-4.75, 4.7, 4.9], 0.05, 'iron');
    s.beam([-4.75, 5.25, 3.9], [-4.75, 4.7, 3.9], 0.05, 'iron');
    s.box(-4.75, 3.2, 4.4, 0.18, 1.5, 1.5, 'wood');
    s.box(-4.86, 3.5, 4.45, 0.06, 0.85, 0.65, 'gold'); s.box(-4.64, 3.5, 4.45, 0.06, 0.85, 0.65, 'gold');
    s.lamp(-1.2, 2.6, 4.4, warm, 9, 9); s.lamp(3, 2.2, 4.6, warm, 6, 7); s.lamp(5.8, 2.4, 1, warm, 4, 7); s.lamp(-5.8, 2.4, 1, warm, 5, 7);
    barrel(s, 2.4, 4); barrel(s, 3.25, 4.1); barrel(s, 2.8, 4, 0.9); crate(s, -3.3, 4);
}

// Crafting: a stone smithy, its fire open to the street.
export function forge(s) {
    s.box(0, 0, -0.6, 7.6, 3.4, 5, 'dark');
    s.gable(0, 3.4, -0.6, 7.6, 5, 2.8, 'slate', 'dark', { out: 0.6 });
    s.round(-2.3, 0, -1.4, 1.7, 1.15, 7.4, 8, 'dark', { top: 'iron' });
    s.round(-2.3, 7.4, -1.4, 1.35, 1.35, 0.45, 8, 'stone', { top: 'iron' }); s.round(-2.3, 7.86, -1.4, 0.85, 0.85, 0.02, 8, 'ember');
    s.lamp(-2.3, 8.6, -1.4, [1, 0.45, 0.15], 5, 5); s.mark('sparks', -2.3, 8, -1.4);
    onWall(s, 'front', 1.9, () => {
        s.box(-1.5, 0, 0.1, 3.1, 2.7, 0.24, 'stone');
        s.quad([-2.7, 0.5, 0.25], [-0.3, 0.5, 0.25], [-0.3, 2.2, 0.25], [-2.7, 2.2, 0.25], 'fire');
        s.box(-1.5, 0, 0.35, 2.9, 0.55, 0.6, 'stone');
        pane(s, 2.1, 1.1, 1.2, 1.3);
    });
    onWall(s, 'left', 3.8, () => pane(s, 0.3, 1.2, 1, 1.2));
    onWall(s, 'right', 3.8, () => { pane(s, 0.6, 1.2, 1, 1.2); pane(s, 0.6, 4.1, 0.8, 0.9); });
    // a roof over the yard, an anvil below
    for (const x of [1, 3.9]) s.beam([x, 0, 4.6], [x, 2.7, 4.6], 0.2, 'trim');
    s.quad([0.6, 2.6, 5], [4.3, 2.6, 5], [4.3, 3.5, 1.8], [0.6, 3.5, 1.8], 'slate');
    s.quad([0.6, 2.5, 1.8], [4.3, 2.5, 1.8], [4.3, 2.5, 5], [0.6, 2.5, 5], 'trim');
    s.round(-1.6, 0, 4.2, 0.45, 0.4, 0.7, 8, 'wood');
    s.box(-1.6, 0.7, 4.2, 0.5, 0.3, 0.35, 'iron'); s.box(-1.5, 1, 4.2, 1.3, 0.28, 0.42, 'iron');
    s.lamp(-1.5, 1.3, 3.3, [1, 0.42, 0.12], 16, 9); s.mark('fire', -1.5, 1.3, 2.3); s.lamp(2.3, 2, 3.6, warm, 4, 6);
    barrel(s, 2.6, 3.4); crate(s, 3.5, 3.2, 0.7);
    s.at(3.9, 0, -0.6, {}, () => { // the water wheel
        for (let i = 0; i < 12; ++i) { const a = (PI * i) / 6; s.beam([0.5, 2 + 1.9 * sin(a), 1.9 * cos(a)],
            [0.5, 2 + 1.9 * sin(a + PI / 6), 1.9 * cos(a + PI / 6)], 0.9, 'wood', 0.14); if (i < 6) s.beam([0.5, 2 - 1.9 * sin(a), -1.9 * cos(a)],
            [0.5, 2 + 1.9 * sin(a), 1.9 * cos(a)], 0.12, 'trim'); }
    });
}

// Trade: two narrow houses and stalls under awnings.
export function shops(s) {
    const house = (x, z, w, h, wall, roof, shutters) => s.at(x, 0, z, {}, () => {
        s.box(0, 0, 0, w, 2.8, 4.6, 'warm'); s.box(0, 2.8, 0, w + 0.2, h, 4.8, wall);
        s.at(0, 0, 0, { turn: PI / 2 }, () => s.gable(0, 2.8 + h, 0, 4.8, w + 0.2, 2.6, roof, wall, { out: 0.45 }));
        onWall(s, 'front', 2.4, () => { timber(s, w + 0.2, 2.85, h - 0.1, 2, { braces: false }); for (const k of [-0.25, 0.25]) pane(s, k * w, 3.4, 0.75, 1.1,
            { shutters }); pane(s, 0, 2.9 + h, 0.7, 0.95); });
        onWall(s, 'front', 2.3, () => { pane(s, 0, 0.7, w * 0.62, 1.5); });
        for (const side of ['left', 'right']) onWall(s, side, w / 2 + 0.1,
            () => { timber(s, 4.8, 2.85, h - 0.1, 3, { braces: false }); pane(s, 0, 3.4, 0.8, 1.1); });
    });
    house(-2.2, -0.6, 3.7, 2.4, 'rose', 'teal', 'blue');
    house(1.8, -1.1, 3.9, 3.4, 'plaster', 'amber', 'red');
    chimney(s, 2.9, 7.4, -2.2, 2.2);
    const stall = (x, z, cloth) => s.at(x, 0, z, {}, () => {
        for (const i of [-1.2, 1.2]) { s.beam([i, 0, 1], [i, 1.9, 1], 0.1, 'trim'); s.beam([i, 0, -0.7], [i, 2.5, -0.7], 0.1, 'trim'); }
        s.quad([-1.5, 1.75, 1.4], [1.5, 1.75, 1.4], [1.5, 2.6, -0.8], [-1.5, 2.6, -0.8], cloth);
        s.quad([-1.5, 1.45, 1.42], [1.5, 1.45, 1.42], [1.5, 1.76, 1.4], [-1.5, 1.76, 1.4], cloth);
        s.quad([-1.5, 2.5, -0.8], [1.5, 2.5, -0.8], [1.5, 1.65, 1.4], [-1.5, 1.65, 1.4], cloth);
        s.box(0, 0, 0.5, 2.6, 0.9, 0.9, 'pale');
        for (let i = 0; i < 5; ++i) s.lump(-1 + 0.5 * i, 1.05, 0.55, 0.24, ['autumn', 'leaf', 'banner', 'blossom', 'gold'][i], i + 7);
        s.box(0, 1.7, 0.6, 0.2, 0.26, 0.2, 'light'); s.lamp(0, 1.5, 1.1, warm, 6, 6);
    });
    stall(-2.6, 3.6, 'canvas');
    stall(1.1, 3.9, 'awning');
    s.lamp(4, 2.5, 2.4, warm, 4, 7);
    crate(s, 3.4, 3.2, 0.8); crate(s, 3.5, 3.2, 0.6, 0.8); barrel(s, 4.2, 2.6);
}

// Letters: a slender dovecote.
export function post(s) {
    s.box(0, 0, 0, 4.2, 2.8, 3.6, 'warm');
    s.gable(0, 2.8, 0, 4.2, 3.6, 1.7, 'violet', 'warm', { out: 0.45 });
    s.round(1.1, 0, -0.9, 1.45, 1.3, 6.4, 8, 'plaster');
    s.round(1.1, 6.4, -0.9, 1.85, 1.85, 1.7, 8, 'rose', { top: 'trim' });
    for (const y of [6.4, 8]) s.round(1.1, y - 0.08, -0.9, 1.95, 1.95, 0.18, 8, 'trim');
    for (let i = 0; i < 8; ++i) s.at(1.1, 0, -0.9, { turn: (i + 0.5) * PI / 4 }, () => s.at(0, 0, 1.7, {}, () => pane(s, 0, 6.75, 0.5, 0.7)));
    s.round(1.1, 8.1, -0.9, 2.3, 0, 3.1, 8, 'violet', { top: null });
    s.round(1.1, 11.1, -0.9, 0.05, 0.05, 0.9, 5, 'gold'); s.lump(1.1, 11.6, -0.9, 0.2, 'gold', 2, { rough: 0 });
    onWall(s, 'front', 1.8, () => { door(s, -0.9, 1.1, 2); pane(s, 0.9, 0.9, 0.9, 1.1); });
    onWall(s, 'left', 2.1, () => pane(s, 0, 0.9, 0.9, 1.1));
    s.at(1.1, 0, -0.9, {}, () => onWall(s, 'front', 1.35, () => pane(s, 0, 4, 0.6, 1)));
    s.box(-2.6, 0, 2.4, 0.5, 1.2, 0.5, 'banner'); s.round(-2.6, 1.2, 2.4, 0.35, 0.1, 0.25, 4, 'gold', { turn: PI / 4 });
    s.lamp(-0.9, 2.3, 2.9, warm, 6, 7); s.mark('doves', 1.1, 10, -0.9);
}

// Festivities: a great striped tent and bunting.
export function festival(s) {
    const tent = (x, z, r, h, cloth, color) => s.at(x, 0, z, {}, () => {
        s.round(0, 0, 0, r, r, h * 0.42, 12, cloth, { top: null });
        s.round(0, h * 0.42, 0, r * 1.12, r * 0.28, h * 0.4, 12, cloth, { top: null });
        s.round(0, h * 0.82, 0, r * 0.28, 0, h * 0.3, 12, cloth, { top: null });
        s.round(0, h * 0.38, 0, r * 1.14, r * 1.14, h * 0.06, 12, 'gold', { top: null });
        s.at(0, 0, r * 0.97, {}, () => { s.triangle([-r * 0.28, 0, 0.06], [r * 0.28, 0, 0.06], [0, h * 0.36, 0.02], 'light'); });
        flag(s, 0, h * 1.08, 0, 1.5, color);
        s.lamp(0, 1.2, r + 1, warm, 7, 7);
    });
    tent(0, -0.6, 3.4, 6.6, 'canvas', 'scarlet');
    tent(4, 1.6, 1.8, 3.8, 'tent', 'royal');
    tent(-3.9, 1.9, 1.6, 3.4, 'awning', 'scarlet');
    const poles = [[-5, 4.2], [-1.4, 4.9], [2, 4.9], [5.4, 4]];
    for (const [x, z] of poles) s.beam([x, 0, z], [x, 3, z], 0.12, 'trim');
    for (let i = 0; i < 3; ++i) {
        const [ax, az] = poles[i], [bx, bz] = poles[i + 1];
        for (let k = 0; k < 7; ++k) {
            const t = (k + 0.5) / 7, x = ax + (bx - ax) * t, z = az + (bz - az) * t, y = 2.9 - 2.2 * t * (1 - t);
            s.triangle([x - 0.2, y, z], [x, y - 0.5, z], [x + 0.2, y, z], ['banner', 'gold', 'pennant', 'teal'][k % 4]);
            if (k % 3 === 1) s.box(x, y - 0.3, z + 0.05, 0.16, 0.2, 0.16, 'light');
        }
        s.lamp((ax + bx) / 2, 2, (az + bz) / 2, warm, 2.5, 6);
    }
}

// Artifacts: columns around a floating crystal.
export function shrine(s) {
    for (const [r, y] of [[4.6, 0], [4, 0.35], [3.4, 0.7]]) s.round(0, y, 0, r, r, 0.35, 20, 'marble', { top: 'marble' });
    s.round(0, 1.05, 0, 2.2, 2.2, 0.03, 20, 'rune'); s.round(0, 1.06, 0, 1.9, 1.9, 0.03, 20, 'marble');
    s.round(0, 1.05, 0, 1, 0.8, 0.9, 8, 'marble', { top: 'rune' });
    for (let i = 0; i < 8; ++i) {
        if (i === 0) continue;
        const a = (i * PI) / 4, x = 2.9 * sin(a), z = 2.9 * cos(a);
        s.round(x, 1.05, z, 0.42, 0.42, 0.25, 8, 'marble'); s.round(x, 1.3, z, 0.3, 0.26, 3.3, 8, 'marble'); s.round(x, 4.6, z, 0.3, 0.48, 0.3, 8, 'marble');
    }
    s.round(0, 4.9, 0, 3.5, 3.5, 0.5, 20, 'marble', { top: null, from: 0.06, to: 0.94 });
    s.round(0, 4.9, 0, 2.6, 2.6, 0.5, 20, 'marble', { top: null, from: 0.06, to: 0.94 });
    for (let i = 1; i < 8; ++i) { const a = (i * PI) / 4; s.round(3.05 * sin(a), 5.4, 3.05 * cos(a), 0.22, 0, 0.9, 4, 'gold'); }
    s.round(0, 2.7, 0, 0, 0.75, 1.2, 6, 'crystal', { top: null }); s.round(0, 3.9, 0, 0.75, 0, 1.9, 6, 'crystal', { top: null });
    s.mark('crystal', 0, 4, 0);
    s.lamp(0, 3.6, 1.2, [0.3, 0.66, 1], 8, 10); s.lamp(0, 4, -1.4, [0.3, 0.66, 1], 4, 9);
    for (const x of [-1.3, 1.3]) s.box(x, 0, 4.9, 0.5, 1, 0.5, 'marble');
}

// The corps: a keep with long banners.
export function barracks(s) {
    s.box(0, 0, 0, 6.4, 5.2, 5, 'wall');
    s.box(0, 5.2, 0, 7, 0.45, 5.6, 'stone');
    for (const [x, z, n] of [[0, 2.65, 6], [0, -2.65, 6]]) for (let i = 0; i < n; ++i) s.box(x - 3 + (6 * i) / (n - 1), 5.65, z, 0.65, 0.7, 0.4, 'stone');
    for (const x of [-3.3, 3.3]) for (let i = 0; i < 4; ++i) s.box(x, 5.65, -1.7 + 1.15 * i, 0.4, 0.7, 0.6, 'stone');
    for (const x of [-3.1, 3.1]) {
        s.round(x, 0, 2.4, 1.15, 1, 6.6, 8, 'wall'); battlements(s, x, 6.6, 2.4, 1, 8, 'stone', 0.45);
        s.at(x, 0, 2.4, {}, () => onWall(s, 'front', 1.05, () => pane(s, 0, 4.3, 0.45, 1)));
    }
    s.box(0, 5.65, -0.6, 3, 2.6, 2.6, 'wall'); s.round(0, 8.25, -0.6, 2.4, 0, 2.4, 4, 'blue', { turn: PI / 4, top: null });
    flag(s, 0, 10.5, -0.6, 1.9, 'scarlet');
    s.at(0, 5.65, -0.6, {}, () => { onWall(s, 'front', 1.3, () => pane(s, 0, 0.9, 0.8, 1)); onWall(s, 'left', 1.5, () => pane(s, 0, 0.9, 0.8, 1)); });
    onWall(s, 'front', 2.5, () => { s.box(0, 0, 0.1, 2.8, 3.1, 0.5, 'stone'); s.box(0, 0, 0.3, 1.9, 2.5, 0.3, 'wood'); hanging(s, -1.75, 4.9, 0.75, 2,
        'banner'); hanging(s, 1.75, 4.9, 0.75, 2, 'banner'); hanging(s, 0, 5, 0.9, 1.1, 'pennant'); });
    onWall(s, 'left', 3.2, () => { hanging(s, 0, 4.8, 1, 2.2, 'banner'); pane(s, -1.6, 2.2, 0.6, 1.1); pane(s, 1.6, 2.2, 0.6, 1.1); });
    onWall(s, 'right', 3.2, () => { hanging(s, 0, 4.8, 1, 2.2, 'banner'); });
    s.lamp(-1.7, 2.4, 4, warm, 7, 7); s.lamp(1.7, 2.4, 4, warm, 7, 7);
    for (const x of [-1.6, 1.6]) s.box(x, 2.2, 3.1, 0.2, 0.35, 0.2, 'light');
    for (const x of [-2.7, -1.9]) { s.beam([x, 0, 5.6], [x, 1.7, 5.6], 0.16, 'trim'); s.lump(x, 1.8, 5.6, 0.26, 'pale', 4); s.beam([x - 0.45, 1.25, 5.6],
        [x + 0.45, 1.25, 5.6], 0.12, 'trim'); }
}

// The contest: a round arena with rows of lit arches.
export function arena(s) {
    const rings = [[6.2, 6.2, 3.4], [5.9, 5.9, 3.4]];
    let y = 0;
    for (const [low, high, h] of rings) { s.round(0, y, 0, low, high, h, 24, 'arches', { top: null }); s.round(0, y + h - 0.15, 0, high + 0.25, high + 0.25,
        0.3, 24, 'warm', { top: null }); y += h; }
    s.round(0, y, 0, 5.7, 5.7, 1.9, 24, 'warm', { top: null, from: 0.2, to: 0.8 }); // the back stands higher
    s.round(0, 0, 0, 3.4, 5.75, 6.6, 24, 'stone', { top: null }); // the seats within
    s.round(0, 0, 0, 3.5, 3.5, 0.1, 24, 'pale');
    for (let i = 0; i < 8; ++i) { const a = (i * PI) / 4 + 0.2; s.at(5.8 * sin(a), 0, 5.8 * cos(a), {},
        () => flag(s, 0, 6.8 + (cos(a) < 0.3 ? 1.8 : 0), 0, 2, i % 2 ? 'scarlet' : 'brass')); }
    s.at(0, 0, 6.1, {}, () => { s.box(0, 0, 0.3, 4, 4.6, 1, 'warm'); s.box(0, 0, 0.85, 1.9, 2.9, 0.1, 'fire'); s.box(0, 4.6, 0.3, 4.5, 0.4, 1.4,
        'warm'); s.gable(0, 5, 0.3, 4, 1.2, 0.9, 'warm', 'warm', { out: 0.1 }); hanging(s, -1.45, 4.2, 0.6, 1.9, 'banner'); hanging(s, 1.45, 4.2, 0.6, 1.9,
        'banner'); });
    s.mark('fire', 0, 1.6, 7.1);
    s.lamp(0, 2, 8.6, [1, 0.5, 0.2], 12, 9); s.lamp(0, 3, 0, warm, 26, 9);
}

// The guild: a castle above the town.
export function castle(s) {
    const tower = (x, z, r, h, roof, sides = 10) => {
        s.round(x, 0, z, r * 1.06, r, h, sides, 'marble');
        s.round(x, h, z, r * 1.25, r * 1.3, 0.7, sides, 'marble');
        s.round(x, h + 0.7, z, r * 1.5, 0, r * 3.1, sides, roof, { top: null });
        s.round(x, h + r * 3.1 + 0.5, z, 0.06, 0.05, 1.1, 4, 'gold');
        for (const [turn, at] of [[0, 0.45], [0, 0.8], [-0.9, 0.62], [0.9, 0.62]]) s.at(x, 0, z, { turn },
            () => s.at(0, 0, r * 1.0, {}, () => pane(s, 0, h * at, r * 0.36, r * 0.75)));
    };
    s.box(0, 0, -1, 10, 5.4, 5.4, 'marble');
    s.gable(0, 5.4, -1, 10, 5.4, 3.2, 'blue', 'marble', { out: 0.4 });
    tower(0, -2.4, 2, 11.5, 'blue', 12);
    tower(-5, 1.2, 1.5, 6.8, 'blue'); tower(5, 1.2, 1.5, 6.8, 'blue');
    tower(-3.1, -3, 1.25, 9, 'violet'); tower(3.3, -3, 1.25, 8.4, 'violet');
    s.box(0, 0, 3, 8.4, 2.6, 0.9, 'marble');
    for (let i = 0; i < 8; ++i) s.box(-3.7 + 1.06 * i, 2.6, 3.2, 0.55, 0.55, 0.4, 'marble');
    s.box(0, 0, 3.3, 3.2, 3.7, 1.4, 'marble'); s.box(0, 3.7, 3.3, 3.5, 0.3, 1.7, 'gold');
    s.at(0, 0, 4.02, {}, () => { s.box(0, 0, 0, 1.9, 2.6, 0.1, 'wood'); s.quad([-0.75, 0.1, 0.08], [0.75, 0.1, 0.08], [0.75, 2.3, 0.08], [-0.75, 2.3, 0.08],
        'window'); });
    onWall(s, 'front', 1.7, () => { for (const x of [-3.2, -1.6, 0, 1.6, 3.2]) pane(s, x, 3.1, 0.8, 1.5); });
    s.at(0, 0, -0.3, {}, () => onWall(s, 'front', 2.1, () => hanging(s, 0, 9.2, 1.3, 3.2, 'pennant')));
    flag(s, 0, 18, -2.4, 2, 'scarlet');
    s.lamp(0, 2.4, 6, warm, 10, 9); s.lamp(-3.6, 3.4, 4.4, warm, 5, 7); s.lamp(3.6, 3.4, 4.4, warm, 5, 7);
}

// --- what stands around them ---

export function cottage(s, { wall = 'plaster', roof = 'red', w = 4.2, h = 2.7, seed = 1 } = {}) {
    const random = chance(seed), d = 3.6;
    s.box(0, 0, 0, w, 0.8, d, 'stone'); s.box(0, 0.8, 0, w - 0.1, h - 0.8, d - 0.1, wall);
    s.gable(0, h, 0, w, d, 2 + random(0, 0.5), roof, wall, { out: 0.45 });
    for (const side of ['front', 'left', 'right']) onWall(s, side, side === 'front' ? d / 2 : w / 2,
        () => { timber(s, (side === 'front' ? w : d), 0.8, h - 0.9, 3, { braces: side === 'front' }); pane(s, side === 'front' ? 0.9 : 0, 1.15, 0.75, 0.95); });
    onWall(s, 'front', d / 2, () => door(s, -0.9, 0.95, 1.9));
    chimney(s, (random() < 0.5 ? -1 : 1) * w * 0.25, h + 0.6, -0.5, 2);
    s.lamp(0.2, 1.8, d / 2 + 1, warm, 3, 5);
}
export function tree(s, kind, size, seed) {
    const random = chance(seed);
    if (kind === 'pine') {
        s.round(0, 0, 0, 0.22 * size, 0.15 * size, size, 5, 'trim');
        for (let i = 0; i < 4; ++i) s.round(0, size * (0.55 + 0.75 * i), 0, size * (1.25 - 0.26 * i), 0.05, size * 1.25, 7, 'pine',
            { turn: random(0, 2), top: null });
        return;
    }
    s.beam([0, 0, 0], [0.15 * size, 1.5 * size, 0], 0.3 * size, 'trim');
    s.lump(0, 2.3 * size, 0, 1.15 * size, kind, seed, { rough: 0.16 });
    for (let i = 0; i < 4; ++i) { const a = (i * PI) / 2 + random(0, 1); s.lump(0.85 * size * cos(a), size * (1.75 + random(0, 0.55)), 0.85 * size * sin(a),
        size * random(0.6, 0.85), kind, seed + i + 1, { rough: 0.18 }); }
}
export function lighthouse(s) {
    s.round(0, 0, 0, 2.6, 2.3, 1, 12, 'stone');
    for (let i = 0; i < 5; ++i) s.round(0, 1 + 1.9 * i, 0, 1.75 - 0.13 * i, 1.62 - 0.13 * i, 1.9, 12, i % 2 ? 'banner' : 'marble', { top: null });
    for (const y of [3, 6.8]) s.at(0, 0, 1.5 - y * 0.06, {}, () => pane(s, 0, y, 0.5, 0.8));
    s.round(0, 10.5, 0, 1.5, 1.6, 0.35, 12, 'stone');
    s.round(0, 10.85, 0, 0.85, 0.85, 1.3, 8, 'light'); s.round(0, 12.15, 0, 1.25, 0, 1.3, 12, 'red', { top: null });
    s.at(2.6, 0, 0.6, { scale: 0.8 }, () => { s.box(0, 0, 0, 2.6, 2, 2.4, 'plaster'); s.gable(0, 2, 0, 2.6, 2.4, 1.2, 'red', 'plaster',
        { out: 0.3 }); onWall(s, 'front', 1.2, () => pane(s, 0, 0.7, 0.7, 0.8)); });
    s.lamp(0, 11.5, 2, [1, 0.85, 0.55], 12, 9); s.mark('beam', 0, 11.5, 0);
}
export function boat(s) {
    const ring = (t) => [1.15 * Math.sqrt(Math.max(0, 1 - t * t)) + 0.02, 0.9 + 0.5 * t * t]; // half width and height of the side along the hull
    for (let i = -6; i < 6; ++i) for (const side of [-1, 1]) {
        const [w, h] = ring(i / 6), [w2, h2] = ring((i + 1) / 6), x = i * 0.6, x2 = x + 0.6;
        s.quad([x, 0, side * w * 0.6], [x2, 0, side * w2 * 0.6], [x2, h2, side * w2], [x, h, side * w], 'wood');
        s.quad([x, h, side * w], [x2, h2, side * w2], [x2, h2 + 0.16, side * w2 * 1.06], [x, h + 0.16, side * w * 1.06], 'gold');
        s.quad([x, 0.5, 0], [x2, 0.5, 0], [x2, 0.5, side * w2 * 0.8], [x, 0.5, side * w * 0.8], 'pale');
    }
    s.round(0.3, 0.4, 0, 0.11, 0.07, 6.4, 6, 'trim');
    s.beam([-1.7, 2.1, 0.1], [2.5, 2.1, 0.1], 0.1, 'trim');
    for (let i = 0; i < 6; ++i) { // a sail full of wind
        const at = (k) => [2.2 + 3.6 * (k / 6), 0.75 * sin((PI * k) / 6), 2.2 * (1 - 0.75 * (k / 6) ** 1.6)], [y, out, w] = at(i), [y2, out2, w2] = at(i + 1);
        s.quad([0.3 - w, y, 0.2 + out * 0.4], [0.3, y, 0.2 + out], [0.3, y2, 0.2 + out2], [0.3 - w2, y2, 0.2 + out2 * 0.4], 'canvas');
        s.quad([0.3, y, 0.2 + out], [0.3 + w, y, 0.2 + out * 0.4], [0.3 + w2, y2, 0.2 + out2 * 0.4], [0.3, y2, 0.2 + out2], 'canvas');
    }
    s.mark('scarlet', 0.3, 6.8, 0);
    s.box(-3.1, 1.5, 0, 0.3, 0.4, 0.3, 'light'); s.lamp(-3.1, 1.8, 0.8, warm, 5, 7); s.mark('lantern', -3.1, 1.7, 0);
}
export function pier(s) {
    s.box(0, 0.95, 3, 2.6, 0.18, 7, 'pale');
    for (const z of [0.6, 3, 5.9]) for (const x of [-1.2, 1.2]) s.round(x, -1, z, 0.16, 0.16, 2.6, 6, 'trim');
    s.at(0.9, 1.13, 5.9, {}, () => lantern(s, 0, 0, 2));
    s.at(0, 1.13, 0, {}, () => { barrel(s, -0.7, 4.9); crate(s, -0.6, 3.8, 0.7); });
}

// --- what passes by, each alone ---

export function balloon(s) {
    const shape = [[0.5, 2.6], [1.5, 3.4], [2.9, 5], [3.3, 6.6], [2.9, 8.2], [1.7, 9.4], [0, 9.9]];
    for (let i = 0; i + 1 < shape.length; ++i) s.round(0, shape[i][1], 0, shape[i][0], shape[i + 1][0], shape[i + 1][1] - shape[i][1], 14,
        i === 2 || i === 3 ? 'tent' : 'canvas', { top: null });
    s.box(0, 0, 0, 1.1, 0.9, 1.1, 'wood'); s.box(0, 0.9, 0, 1.25, 0.12, 1.25, 'gold');
    for (const x of [-0.5, 0.5]) for (const z of [-0.5, 0.5]) s.beam([x, 0.9, z], [x * 0.9, 2.7, z * 0.9], 0.05, 'trim');
    s.round(0, 1.7, 0, 0.16, 0, 0.6, 6, 'light'); s.lamp(0, 2.2, 1.4, warm, 9, 8);
}
const citizen = (robe, hat, lit) => (s) => {
    s.round(0, 0, 0, 0.42, 0.2, 1.2, 8, robe); s.lump(0, 1.42, 0, 0.24, 'clay', 1, { rough: 0 });
    if (hat) s.round(0, 1.52, 0, 0.34, 0, hat, 8, robe); else s.lump(0, 1.5, -0.05, 0.25, 'trim', 2, { rough: 0 });
    s.beam([0.1, 1, 0.2], [0.5, 0.85, 0.3], 0.12, robe);
    if (lit) { s.box(0.55, 0.5, 0.32, 0.16, 0.22, 0.16, 'light'); s.lamp(0.5, 0.7, 0.9, warm, 2.5, 3); }
};
export const passers = { balloon, wizard: citizen('violet', 0.75, true), baker: citizen('canvas', 0, false), guard: citizen('banner', 0.3, true),
    child: (s) => s.at(0, 0, 0, { scale: 0.7 }, () => citizen('teal', 0, false)(s)) };
