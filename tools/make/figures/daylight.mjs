// The dragon who saw the last noon, and the queen who keeps the sun from setting.
import { both, face, figure, glow, gold, grow, head, mirrored, oval, path, shade, stroke, turn } from './kit.mjs';

const ember = ['#fff6c0', '#ffb03a', '#f0602c'], cloud = ['#ffffff', '#ffe9b8', '#f6b860'];

// Rays around (x, y), long and short by turns.
function rays(x, y, inner, outer, count, fill = ember) {
    const at = (index) => {
        const angle = (Math.PI * index) / count, far = index % 2 ? inner : index % 4 ? (inner + 2 * outer) / 3 : outer;
        return `${(x + far * Math.sin(angle)).toFixed(1)} ${(y - far * Math.cos(angle)).toFixed(1)}`;
    };
    return path(`M${Array.from({ length: 2 * count }, (_, index) => at(index)).join(' L')} Z`, fill);
}

// The sun is small when one holds it, and has an opinion.
const sun = (x, y, size, look = 'calm', mouth = 'flat') =>
    grow(size, x, y, rays(x, y, 46, 68, 12), oval(x, y, 46, 46, ['#fffbd8', '#ffd050', '#ff9430']),
        grow(0.62, x, y, face({ x, y: y - 6, apart: 32, color: '#c8542c', look, mouth })));

const tear = (x, y) => path(`M${x} ${y - 14} C${x + 14} ${y + 4} ${x + 9} ${y + 15} ${x} ${y + 15} C${x - 9} ${y + 15} ${x - 14} ${y + 4} ${x} ${y - 14} Z`,
    ['#ffffff', '#8adcff'], 3);

const sky = { skin: ['#dcf8ff', '#6ac4f0', '#3a7cc8'], belly: ['#fffbe0', '#ffdc90'], mane: cloud, horn: gold };
const day = { skin: ['#ffffff', '#fff0b8', '#f2b450'], belly: ['#e4faff', '#8ad4f8'], mane: ['#c8f4ff', '#58b8f0', '#3474cc'],
    horn: ['#ffffff', '#8adcff', '#3a8cd8'] };

function dragonHead({ skin, belly, mane, horn }, { horns = 1, look = 'open', fang = false, wept = true }) {
    return [
        grow(horns, 200, 130, both(path('M150 104 C136 60 108 34 72 26 C84 50 84 84 112 128 Z', horn), stroke('M94 52 L112 46 M102 76 L126 68', '#a85c2c', 4))),
        both(path('M126 130 L70 112 L88 142 L48 150 L80 172 L52 196 L92 202 L84 230 L140 226 Z', mane)),
        path('M110 164 C108 104 148 78 200 78 C252 78 292 104 290 164 C298 204 272 244 200 246 C128 244 102 204 110 164 Z', skin),
        path('M200 128 C176 116 160 96 164 66 C176 78 182 78 186 52 C196 64 204 60 212 40 C216 62 226 70 238 66 C242 96 224 116 200 128 Z', mane),
        face({ y: 164, apart: 45, color: '#e8842c', look, mouth: 'none' }),
        path('M146 212 C146 186 172 184 200 184 C228 184 254 186 254 212 C254 236 230 246 200 246 C170 246 146 236 146 212 Z', belly),
        both(oval(182, 200, 5, 4, '#a8643c', 0)), stroke('M170 220 Q186 232 200 222 Q214 232 230 220', '#2a1733', 5),
        fang ? both(path('M172 222 L178 238 L186 226 Z', '#fff', 3)) : '', wept ? tear(270, 196) : '',
    ];
}

const wing = ({ mane }, by, lift = 0) => both(grow(by, 150, 300, turn(lift, 150, 300,
    path('M150 300 C120 230 70 190 8 184 C28 212 30 236 20 262 C44 254 60 266 66 292 C86 280 104 292 112 326 Z', mane),
    stroke('M146 296 C110 240 70 206 22 192 M124 262 L72 284 M96 228 L30 254', '#3a7cc8', 5))));
const belly = (fill, y = 360) => [oval(200, y, 58, 76, fill),
    stroke(`M154 ${y - 26} Q200 ${y - 14} 246 ${y - 26} M146 ${y + 6} Q200 ${y + 18} 254 ${y + 6} M154 ${y + 38} Q200 ${y + 50} 246 ${y + 38}`, '#e0a458', 4)];
const feet = (skin) => both(path('M112 470 C104 430 176 424 182 468 Q182 484 148 484 Q114 484 112 470 Z', skin),
    stroke('M134 482 L134 470 M154 482 L154 470', '#fff', 5));
const tail = (skin, mane) => [path('M270 400 C330 420 356 380 340 330 L366 322 C392 400 350 472 262 452 Z', skin),
    path('M328 342 C304 300 340 290 336 254 C376 280 396 310 374 340 Q350 358 328 342 Z', mane)];

// 赫曦 has the colours of the sky at noon; nobody else remembers them. It still needs a handkerchief.
function dragon(form) {
    const { skin, mane } = sky;
    const trunk = path('M146 236 C104 290 96 360 108 420 C130 474 270 474 292 420 C304 360 296 290 254 236 Z', skin);
    if (form === 1) return figure(
        wing(sky, 0.62), tail(skin, mane), trunk, belly(sky.belly, 376), feet(skin), dragonHead(sky, { horns: 0.8, look: 'wide' }), tear(128, 200),
        path('M150 296 L250 290 L262 366 Q236 354 222 372 Q200 356 182 374 Q164 358 140 368 Z', ['#ffffff', '#ffe0d0']), rays(202, 328, 11, 20, 8),
        both(path('M124 268 C96 300 116 338 156 322 C170 312 160 292 146 296 Z', skin)));
    if (form === 2) return figure(
        wing(sky, 0.98), tail(skin, ember), trunk, belly(sky.belly), feet(skin),
            mirrored(path('M142 274 C104 290 92 330 112 350 C128 362 150 344 146 328 C150 316 158 306 166 300 Z', skin)),
        path('M142 274 C100 290 60 330 76 350 L104 352 C112 330 140 320 160 310 Z', skin),
            path('M58 352 C30 316 64 300 62 262 C96 286 124 320 104 356 Q80 372 58 352 Z', ember),
        path('M140 250 Q200 290 260 250 L268 274 Q200 316 132 274 Z', gold), dragonHead(sky, { horns: 1.06, look: 'fierce', fang: true, wept: false }));
    if (form === 3) return figure(
        rays(200, 344, 134, 146, 20), path('M318 372 C372 350 350 300 368 262 C394 300 398 370 340 424 Z', ember),
        path('M140 226 C20 280 30 482 200 482 C330 482 378 400 342 324 C330 390 290 424 210 424 C120 424 106 330 190 282 L262 226 Z', skin),
        stroke('M132 262 C64 320 90 452 210 454 C270 454 312 430 332 390', '#ffe9b0', 13),
        sun(214, 352, 1.05, 'happy', 'smile'), path('M250 244 C300 262 312 312 286 340 C268 352 250 338 258 322 C266 300 250 290 226 278 Z', skin),
        path('M130 300 C100 320 110 366 146 372 C168 372 170 350 156 344 C146 334 150 320 162 312 Z', skin),
        dragonHead({ ...sky, mane: ember }, { horns: 1.1, look: 'calm' }));
    return figure(
        rays(200, 184, 146, 174, 18, gold), wing({ ...sky, mane: ember }, 0.98), tail(skin, ember), trunk, feet(skin),
            path('M132 250 Q200 300 268 250 L280 284 Q200 330 120 284 Z', gold),
        sun(200, 362, 1.15, 'open', 'grin'), both(path('M130 280 C84 310 90 372 134 380 C156 380 160 356 146 348 C136 330 150 310 160 300 Z', skin)),
        dragonHead({ ...sky, mane: ember }, { horns: 1.1, look: 'happy' }), tear(130, 196));
}

// It stopped waiting for the morning and became one.
const morning = () => figure(
    rays(200, 200, 144, 190, 20, ['#fffbe0', '#ffd860', '#ff9a3c']), wing({ mane: day.skin }, 0.8, -34), wing(day, 0.98),
    path('M60 392 C14 356 40 322 28 284 C70 300 110 334 104 384 Q86 410 60 392 Z', day.mane),
    path('M146 236 C100 280 92 350 140 392 C168 414 184 432 156 436 C128 440 96 416 78 366 C50 440 106 488 190 486 C290 484 326 420 296 350 C302 300 286 266 254 236 Z', day.skin),
    oval(200, 326, 60, 70, day.belly), glow(200, 326, 58, '#ffffff', 0.3), rays(200, 326, 30, 52, 10, ['#fff4a0', '#ffb030', '#f07030']),
        oval(200, 326, 17, 17, ['#ffffff', '#ffe070'], 3),
    both(path('M150 238 C96 266 84 340 112 366 C130 378 150 362 142 346 C134 330 158 300 172 250 Z', day.skin)),
        dragonHead(day, { horns: 1.12, look: 'fierce', fang: true, wept: false }));

// 晏岁 pressed the sun down onto the horizon. It has not forgiven her; she wears the evening in her hair.
const dusk = ['#3c2458', '#7a3a78', '#ff9a5c'], silk = ['#f0e4ff', '#a890f0', '#4a3aa0'], night = ['#ffffff', '#b8d4ff', '#5a78d0'],
    skin = ['#ffe4cc', '#e8a98a'];
const hand = (x, y) => oval(x, y, 15, 14, skin);
const robe = [path('M152 250 C112 300 96 400 62 472 C150 490 250 490 338 472 C304 400 288 300 248 250 Z', silk),
    shade('M216 270 C250 330 280 420 290 480 C310 478 322 476 338 472 C304 400 288 300 248 250 Z', 0.2), stroke('M76 450 Q200 476 324 450', '#ffd890', 6)];
const sleeve = path('M154 262 C120 276 92 312 84 352 L122 368 C132 336 148 316 168 302 Z', silk);
const locks = (hair) => path('M112 176 C98 98 146 62 200 62 C254 62 302 98 288 176 C282 144 262 122 226 108 C206 130 160 136 134 138 C120 150 116 160 112 176 Z', hair);
const collar = path('M146 250 Q200 292 254 250 L264 272 Q200 320 136 272 Z', gold);
const crown = (tall) => [path(`M132 100 L120 ${66 - tall} L160 ${76 - tall / 2} L200 ${48 - tall} L240 ${76 - tall / 2} L280 ${66 - tall} L268 100 Q200 74 132 100 Z`, gold),
    oval(200, 72 - tall / 3, 11, 11, ember, 3)];
const lady = (hair, looks) => [head(skin), both(path('M114 150 C98 200 98 256 112 300 L142 290 C126 250 124 200 132 156 Z', hair),
    path('M98 246 L132 240 L136 258 L102 264 Z', gold, 3)), locks(hair),
    face({ color: '#e8843c', ...looks })];

function queen(form) {
    const satin = ['#fff0c8', '#ffb060'], shoe = ['#ff9a8a', '#c83a6a'], front = path('M178 270 L222 270 L234 482 Q200 488 166 482 Z', satin);
    const long = path('M112 130 C66 210 62 330 84 410 L160 380 L240 380 L316 410 C338 330 334 210 288 130 Z', dusk);
    if (form === 1) return figure(
        long, robe, front, sleeve, hand(102, 364), sun(318, 416, 0.95),
        path('M246 262 C290 270 326 300 336 336 L300 356 C284 326 262 312 238 302 Z', silk), hand(318, 356), collar, lady(dusk, { look: 'calm' }),
        path('M128 112 Q200 78 272 112 L268 128 Q200 96 132 128 Z', gold));
    if (form === 2) return figure(
        path('M96 470 L84 110 Q84 60 120 70 L150 40 L200 14 L250 40 L280 70 Q316 60 316 110 L304 470 Z', gold),
            path('M112 440 L106 120 Q200 20 294 120 L288 440 Z', ['#8a3a78', '#4a2060']),
        long, sun(200, 432, 0.84, 'fierce'), both(oval(180, 394, 17, 13, shoe)),
            path('M150 250 C110 290 80 330 86 376 Q200 410 314 376 C320 330 290 290 250 250 Z', silk),
        path('M180 270 L220 270 L228 392 Q200 396 172 392 Z', satin),
        both(path('M62 340 L118 340 L118 366 L62 366 Z', gold), sleeve, hand(96, 348)), collar, lady(dusk, { look: 'calm', mouth: 'smile' }), crown(12));
    if (form === 3) return figure(
        path('M120 120 C90 200 70 260 20 300 C60 320 40 380 10 400 C90 430 190 400 240 330 L290 150 Z', dusk),
        turn(7, 200, 250, path('M172 430 L196 430 L192 476 Q176 490 164 474 Z', shoe), path('M214 430 L238 430 L244 466 Q232 484 216 470 Z', shoe),
            grow(0.9, 200, 250, robe, front)),
        path('M156 244 L246 244 L254 284 L146 284 Z', ['#f0e4ff', '#d8c8f8'], 0), sleeve, hand(104, 362),
        path('M318 148 L334 148 L346 250 C376 300 344 340 380 400 L352 410 L340 396 C318 350 344 310 326 256 Z', ['#ffc0b0', '#ff6a7a']),
        path('M246 262 C290 280 316 270 326 240 L354 262 C346 310 290 330 238 302 Z', silk), hand(338, 246), collar, lady(dusk, { look: 'open', mouth: 'oh' }),
            crown(0),
        path('M326 158 L300 146 L302 174 Z M326 158 L352 146 L350 174 Z', ['#ffc0b0', '#ff6a7a']), sun(322, 92, 0.98, 'fierce'));
    return figure(
        rays(200, 176, 136, 168, 22), oval(200, 176, 134, 134, ['#3a1c50', '#1e0e34']), long,
        path('M140 250 C60 300 40 400 20 470 Q200 496 380 470 C360 400 340 300 260 250 Z', ['#5a3a90', '#ff8a5c']), robe, collar,
            sun(200, 346, 1.12, 'happy', 'smile'),
        both(path('M150 262 C96 290 84 360 124 396 L170 398 L168 368 C140 356 140 320 168 300 Z', silk), hand(178, 384)),
        lady(dusk, { look: 'calm', mouth: 'smile' }), tear(264, 206), crown(14));
}

// She let go at last. Both of them were tired.
const goodnight = () => figure(
    path('M330 30 C180 60 120 300 330 420 C250 500 60 480 24 330 C-10 180 130 10 330 30 Z', ['#fffef0', '#ffe9a0', '#f0b860']),
    grow(0.94, 250, 300, path('M112 130 C80 220 80 320 110 400 L300 400 C326 320 320 210 288 130 Z', ['#5a6ac8', '#a8c8ff']),
        path('M152 250 C110 310 100 380 96 440 Q200 480 304 440 C300 380 290 310 248 250 Z', night), both(rays(136, 420, 6, 14, 5)), rays(168, 442, 5, 11, 5),
            rays(232, 442, 5, 11, 5),
        both(oval(160, 458, 26, 18, ['#ffd0dc', '#f088a8'])), sun(200, 372, 0.8, 'asleep', 'oh'),
        both(path('M152 262 C108 290 100 350 130 386 L164 380 C150 350 150 320 168 300 Z', night), hand(156, 384)),
        lady(['#5a6ac8', '#a8c8ff'], { look: 'asleep', mouth: 'smile' }),
            path('M116 124 C120 60 190 30 260 50 C330 60 370 120 352 190 C330 150 310 130 284 124 Q200 90 116 124 Z', ['#a8c8ff', '#5a6ad0']),
        path('M108 130 Q200 82 292 130 L290 106 Q200 56 110 106 Z', night), rays(352, 204, 15, 28, 5)));

export const figures = {
    'dragon-head': dragon(1), 'spiked-dragon-head': dragon(2), 'dragon-spiral': dragon(3), 'dragon-orb': dragon(4), 'double-dragon': morning(),
    cleopatra: queen(1), 'throne-king': queen(2), 'orbital-rays': queen(3), eclipse: queen(4), 'tarot-18-the-moon': goodnight(),
};
