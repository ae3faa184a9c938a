// The second half of those whom songs are made of. Each grows once: the later form is the same person with more of it.
import { both, face, figure, glow, gold, head, light, mirrored, move, oval, path, rod, shade, stroke, turn } from './kit.mjs';

const bone = ['#fffbea', '#e6d2ac', '#a88a78'];

// Drawn around (0, 0) and put where it belongs: what is held or hangs.
const sized = (x, y, size, ...parts) => `<g transform="translate(${x} ${y}) scale(${size})">${parts.flat().join('')}</g>`;

const lantern = (x, y, size) => sized(x, y, size,
    stroke('M-20 -50 C-20 -84 20 -84 20 -50', '#2a1733', 12), stroke('M-20 -50 C-20 -84 20 -84 20 -50', '#f8c860', 5),
    path('M-44 -36 L44 -36 L52 42 L-52 42 Z', ['#fffbe0', '#ffe078', '#ffae40']),
        path('M0 -26 C26 4 28 34 0 36 C-28 34 -26 4 0 -26 Z', ['#ffd050', '#ff6a3a'], 3),
    path('M0 4 C12 18 12 32 0 32 C-12 32 -12 18 0 4 Z', '#fff8c8', 0),
    path('M-30 -56 L30 -56 L54 -32 L-54 -32 Z', ['#a86a78', '#5a3458']), path('M-58 40 L58 40 L50 56 L-50 56 Z', ['#a86a78', '#5a3458']),
        glow(0, 6, 50, '#fff0a0', 0.14));

// 顿顿 built the maze and cannot find the way out. First he trusts the plan, then he wears the wall.
function bull(grown) {
    const fur = ['#fff2dc', '#dcb89c', '#a07a7c'], hoof = ['#7a5468', '#4a3048'], cloth = ['#6ad8cc', '#2a7a98'], brick = ['#ffb088', '#d0606a', '#8a3a5c'];
    const plan = [
        both(path('M116 260 C66 282 60 346 92 384 L128 366 C118 344 122 322 136 308 Z', fur)),
        path('M112 314 Q156 298 200 312 Q244 326 288 310 L292 404 Q246 420 200 406 Q154 392 108 408 Z', ['#f4fbff', '#a8cbe4']),
        stroke('M138 392 L138 326 L262 326 L262 390 L160 390 L160 346 L240 346 L240 372 L182 372 L182 360 L216 360', '#3a6aa8', 5),
        both(oval(112, 366, 20, 18, fur)), rod('M70 70 C20 180 20 380 60 440 C90 480 110 440 84 434', '#ff7a6a', 6),
        oval(68, 450, 32, 28, ['#ff9a7a', '#d03a5a']), stroke('M44 442 Q70 424 92 446 M42 456 Q70 440 96 458 M54 430 Q62 456 56 472', '#8a2448', 3),
    ];
    const wall = [
        path('M98 276 C40 280 24 340 44 396 L88 392 C84 350 96 330 126 318 Z', fur),
            path('M302 276 C360 280 376 340 352 390 L312 384 C318 350 306 330 276 318 Z', fur),
        path('M62 250 H96 V232 H304 V250 H342 V306 H316 V334 H276 V360 H216 V346 H150 V362 H108 V330 H78 V304 H62 Z', brick),
        stroke('M64 278 H340 M80 306 H316 M110 334 H276 M110 278 V306 M170 278 V306 M230 278 V306 M290 278 V306 M140 306 V334 M200 306 V334 M260 306 V334',
            '#ffd8b8', 4),
        oval(66, 396, 25, 23, fur), lantern(334, 438, 0.75), oval(332, 384, 25, 21, fur),
    ];
    return figure(
        both(path('M136 396 L192 396 L190 456 L132 456 Z', fur), path('M128 450 L194 450 L196 480 L122 480 Z', hoof)),
        path('M150 236 C92 250 72 310 80 360 C92 424 140 436 200 436 C260 436 308 424 320 360 C328 310 308 250 250 236 Z', fur),
        both(rod('M150 250 L160 296', '#48b0b8', 11)), path('M144 292 L256 292 C262 330 286 380 274 416 Q200 444 126 416 C114 380 138 330 144 292 Z', cloth),
        grown ? wall : plan,
        both(path(grown ? 'M134 132 C60 140 8 96 22 18 C52 72 92 82 156 82 Z' : 'M134 126 C88 126 50 100 56 44 C76 76 104 84 152 82 Z', bone),
            path('M126 146 C92 130 60 142 56 168 C82 190 112 186 130 174 Z', fur),
                path('M116 156 C96 148 78 154 74 166 C90 176 106 174 118 168 Z', ['#ffb4a4', '#e0808a'], 0)),
        path('M120 150 C116 96 150 72 200 72 C250 72 284 96 280 150 C282 196 262 238 200 242 C138 238 118 196 120 150 Z', fur),
        path('M148 92 C160 60 186 54 206 62 C232 54 250 72 254 94 C240 92 232 102 228 116 C216 104 208 108 200 124 C190 106 180 104 172 114 C168 100 160 92 148 92 Z', ['#a86a58', '#6a3a4c']),
        oval(200, 214, 60, 36, ['#ffd8c8', '#e89a94']), both(oval(178, 204, 7, 9, '#7a3a50', 0)), stroke('M182 232 Q200 242 218 232', '#2a1733', 4),
        stroke('M188 212 C180 240 220 240 212 212', '#2a1733', 11), stroke('M188 212 C180 240 220 240 212 212', '#ffd060', 5),
        face({ y: 160, apart: 44, color: '#a8603a', look: grown ? 'fierce' : 'open', mouth: 'none' }),
        grown && [rod('M346 84 L346 108', '#c8946a', 4), path('M302 104 L364 104 L388 124 L364 144 L302 144 Z', ['#fff0b0', '#d8a058']),
            stroke('M316 124 L360 124 M348 114 L360 124 L348 134', '#8a4a3c', 6)],
    );
}

// 绮蕾 never glares, she looks closely: the sparrow held still for her. Later the lens is large and so is the lady.
function gazer(grown) {
    const scale = ['#c8f4a0', '#4ab890', '#1e6a80'], robe = ['#fff4f8', '#d8b8ec', '#8a68b8'], pale = ['#f4f4d4', '#c0d0a4'];
    const snake = (d, x, y) => rod(d, '#7ad894', 23) + sized(x, y, 1, oval(0, 0, 29, 20, ['#e0ffb0', '#68cc90']),
        [-11, 11].map((at) => oval(at, -3, 5.5, 5.5, '#2a1733', 0) + oval(at - 2, -5, 2, 2, '#ffffff', 0)), stroke('M-5 8 Q0 12 5 8', '#2a1733', 3));
    const lens = (x, y, size) => sized(x, y, size, oval(0, 0, 34, 34, ['#e8fcff', '#98dcec']), stroke('M-34 0 A34 34 0 1 1 -34 0.1', '#f8c860', 7),
        light('M-20 -4 Q-17 -20 4 -22 Q-10 -10 -20 -4 Z', 0.9));
    const sparrow = [path('M52 344 C44 312 68 292 90 302 C100 292 116 298 116 310 L126 317 L114 322 C112 346 82 354 52 344 Z M52 344 L32 334 L50 326 Z',
        ['#f0ecf4', '#96909e']),
        oval(101, 310, 4, 4, '#2a1733', 0), stroke('M64 326 Q78 338 92 326', '#6a6478', 4)];
    const legs = [both(path('M156 400 L190 400 L188 470 L154 470 Z', pale), path('M146 460 L192 460 L194 480 L138 480 Z', gold)),
        path('M172 240 C130 256 112 370 102 424 Q200 452 298 424 C288 370 270 256 228 240 Z', robe)];
    const coils = [path('M290 450 C364 448 396 400 374 330 C368 308 342 316 348 338 C356 380 320 400 280 396 Z', scale), oval(200, 442, 136, 38, scale),
        oval(200, 408, 100, 34, scale),
        stroke('M96 452 Q200 492 304 452 M128 416 Q200 446 272 416', '#e8ffb8', 5),
        path('M172 240 C140 256 132 350 128 396 Q200 430 272 396 C268 350 260 256 228 240 Z', robe)];
    return figure(
        both(snake('M160 110 C116 106 150 66 112 60', 108, 46), snake('M130 150 C86 176 96 116 54 130', 50, 120),
            snake('M132 200 C104 240 88 178 56 206', 50, 204)),
        grown || snake('M200 90 C176 66 222 56 202 34', 200, 28),
        grown ? coils : legs,
        path('M176 260 L224 260 L216 380 Q200 390 184 380 Z', ['#8ae0b0', '#2a8a8a']), path('M140 330 Q200 352 260 330 L263 350 Q200 372 137 350 Z', gold),
        both(path('M160 252 C116 264 92 310 84 344 L112 358 C124 334 140 318 164 308 Z', robe), oval(94, 354, 16, 15, pale)), sparrow,
        head(pale),
        path('M114 170 C100 96 146 62 200 62 C254 62 300 96 286 170 C280 136 250 130 232 106 C206 134 140 122 114 170 Z', scale),
        face({ color: '#e8a020', look: grown ? 'calm' : 'wide', mouth: grown ? 'smile' : 'oh', apart: 41 }),
        [-1, 1].map((side) => stroke(`M${200 + side * 41 - 32} 180 a32 32 0 1 1 0 0.1`, '#f8c860', 5)), stroke('M191 176 Q200 170 209 176', '#f8c860', 5),
        grown ? [path('M150 92 L146 46 L176 70 L200 32 L224 70 L254 46 L250 92 Q200 74 150 92 Z', gold), oval(200, 70, 9, 11, ['#ffb0a0', '#e03a5a'], 3),
            rod('M306 478 L306 300', '#f0b048', 9), lens(306, 262, 1.24), oval(306, 262, 20, 24, ['#ffd060', '#e87a28'], 3),
                oval(306, 262, 6, 18, '#2a1733', 0), oval(306, 354, 16, 15, pale)]
            : [rod('M306 356 L316 326', '#c87a48', 8), lens(326, 294, 1)],
    );
}

// 戈隆 is the most reasonable of his tribe. The book is for show, the argument (理) stands on his fist.
function debater(grown) {
    const hide = ['#e0f08a', '#94c058', '#4c8058'], wool = ['#f8ead0', '#c8a088'], leather = ['#b87a5c', '#6a3c50'];
    const word = 'M-23 -16 H-5 M-22 -2 H-6 M-24 14 L-4 11 M-14 -16 V12 M2 -18 H21 V2 H2 Z M2 -8 H21 M11 -18 V16 M3 9 H20 M-1 17 H24';
    const fist = (x, y, size) => sized(x, y, size, path('M-40 -20 C-40 -42 40 -42 42 -20 L40 24 C34 44 -34 44 -40 24 Z', hide),
        stroke('M-20 -36 L-20 -24 M0 -38 L0 -26 M20 -36 L20 -24', '#2a1733', 4),
        glow(0, 4, 34, '#ff9a30', 0.3), move(0, 6, stroke(word, '#c0402a', 10), stroke(word, '#fff4b8', 4.5)));
    const book = [path('M124 252 C56 256 36 326 66 372 L116 372 C108 340 122 316 148 300 Z', hide),
        path('M52 330 L128 318 L142 408 L66 420 Z', ['#7ad0e0', '#2a6aa0']),
        path('M128 318 L140 322 L154 404 L142 408 Z', bone), stroke('M70 346 L114 340 M74 364 L106 360', '#ffe9a0', 5), oval(112, 384, 24, 19, hide)];
    return figure(
        grown && path('M80 250 C20 320 30 430 56 462 L84 440 L104 470 L132 444 L268 444 L296 470 L316 440 L344 462 C370 430 380 320 320 250 Z',
            ['#d85a5a', '#8a2a58']),
        both(path('M124 396 L190 396 L190 462 L120 462 Z', hide), path('M112 450 L192 450 L194 480 L102 480 Z', leather)),
        path('M150 246 C92 250 76 310 92 360 L104 420 L296 420 L308 360 C324 310 308 250 250 246 Z', hide),
            stroke('M150 330 Q176 346 198 328 Q222 346 250 330', '#4c8058', 5),
        path('M96 376 L304 376 L312 430 L276 420 L250 446 L222 424 L200 450 L176 424 L150 446 L124 420 L88 430 Z', wool),
            path('M94 370 L306 370 L306 390 L94 390 Z', leather),
        oval(200, 380, 20, 17, gold),
        both(path('M120 170 L54 130 C56 172 84 204 126 200 Z', hide)),
        path('M114 150 C112 92 150 74 200 74 C250 74 288 92 286 150 C302 206 262 254 200 256 C138 254 98 206 114 150 Z', hide),
        face({ y: 164, color: '#c85a28', look: grown ? 'fierce' : 'calm', mouth: 'none', blush: '#e8a040' }),
        stroke('M156 220 Q200 204 244 220', '#2a1733', 5), both(path('M156 222 L150 190 L178 214 Z', bone)), stroke('M192 194 Q200 200 208 194', '#4c8058', 5),
        grown ? [both(path('M130 130 C80 116 60 70 84 26 C94 64 120 76 160 84 Z', bone)),
            path('M118 136 C112 70 150 46 200 46 C250 46 288 70 282 136 L262 116 L246 138 L226 118 L200 140 L174 118 L154 138 L138 116 Z', bone),
                both(oval(170, 90, 13, 15, '#4a2848', 0)),
            path('M194 112 L200 100 L206 112 Z', '#4a2848', 0),
            path('M276 270 C330 262 366 300 360 350 L280 370 Z', hide), book,
                both(path('M140 254 C104 218 44 236 36 296 L62 284 L74 312 L98 288 L118 310 Z', bone)), fist(292, 348, 1.6)]
            : [path('M160 90 C150 70 170 62 184 64 C176 40 190 22 210 18 C206 34 226 44 218 64 C236 62 250 72 240 90 Q200 76 160 90 Z', ['#7a4a68', '#43264c']),
                rod('M152 40 L250 74', '#e8b068', 6), path('M154 46 L126 38 L148 28 Z', ['#fff', '#5a4a78'], 3), book,
                path('M262 254 C300 256 312 280 314 300 L304 264 L374 264 C384 330 368 366 334 366 C300 362 272 336 256 304 Z', hide), fist(340, 250, 1.15)],
    );
}

// 白喙 brews what even the bottle finds bitter. Take it three times a day; later he flies out to see that you do.
function doctor(grown) {
    const coat = ['#a8e0e0', '#4c90b0', '#2c5088'], mask = ['#ffffff', '#f0e4d4', '#b8a4a8'], felt = ['#88a8d8', '#3c4c84'],
        brew = ['#e8ff9a', '#7ad048', '#2a8a5a'];
    const wings = both(turn(16, 160, 262,
        path('M160 262 C110 200 40 200 10 236 Q24 254 40 254 C22 274 16 296 18 316 Q36 320 52 312 C40 336 40 360 48 380 Q72 378 84 360 C82 380 90 400 102 412 L170 380 Z', ['#ffffff', '#c4e4ec', '#5a9ab8']),
        stroke('M44 254 Q84 252 120 278 M54 312 Q84 298 124 304 M86 360 Q104 336 134 330', '#5a8aa8', 4)));
    const bottle = (x, y, size, tilt = 0) => turn(tilt, x, y,
        sized(x, y, size, path('M-11 -44 L11 -44 L11 -22 C40 -14 42 36 20 42 L-20 42 C-42 36 -40 -14 -11 -22 Z', brew),
        path('M-14 -54 L14 -54 L12 -40 L-12 -40 Z', ['#e8b888', '#a06a50']),
        stroke('M-22 -2 L-9 4 L-22 10 M22 -2 L9 4 L22 10 M-12 26 Q-6 18 0 24 Q6 30 12 22', '#1a4a3c', 4.5)));
    return figure(
        grown && wings,
        both(path('M160 440 L192 440 L192 480 L132 480 C132 466 146 462 160 460 Z', ['#6a4a68', '#3a2448'])),
        path('M162 246 C140 310 132 390 112 458 L160 450 L200 462 L240 450 L288 458 C268 390 260 310 238 246 Z', coat),
        shade('M200 260 L238 246 C260 310 268 390 288 458 L240 450 L200 462 Z', 0.22),
        grown || both(oval(182, 340, 5, 5, '#ffd060', 2), oval(182, 376, 5, 5, '#ffd060', 2)),
        path('M164 262 C130 280 104 316 92 352 L120 366 C134 338 150 322 172 310 Z', coat),
            path('M236 262 C270 276 296 300 322 306 L318 340 C280 338 250 326 228 310 Z', coat),
        path('M140 252 Q200 226 260 252 L278 300 Q200 330 122 300 Z', felt),
        head(mask),
        path('M176 172 C130 176 78 208 46 286 C104 284 190 262 226 216 C236 190 210 170 176 172 Z', ['#fffdf4', '#f4dcb0', '#d89a68']),
            stroke('M60 276 Q140 256 196 216', '#a86a58', 4),
        stroke('M138 198 L126 208', '#a86a58', 5),
        [[156, 158], [246, 162]].map(([x, y]) => [oval(x, y, 29, 29, gold), oval(x, y, 20, 20, ['#f0ffb0', '#5ac860']),
            `<circle cx="${x - 6}" cy="${y - 7}" r="6" fill="#fff"/>`, stroke(`M${x - 8} ${y + 6} L${x + 8} ${y + 6}`, '#1a4a3c', 5)]),
        path('M70 112 C110 84 290 84 330 112 C300 140 100 140 70 112 Z', felt), path('M138 104 L152 24 Q200 8 250 28 L262 104 Q200 122 138 104 Z', felt),
        path('M141 84 L259 84 L262 106 Q200 122 138 106 Z', ['#ffb070', '#d85a5a']),
        grown ? [path('M246 96 C250 50 280 14 326 12 C322 30 330 40 320 52 C326 66 300 96 262 106 Z', mask),
            path('M250 100 C280 66 320 50 362 64 C350 76 352 88 338 94 C330 112 290 120 258 110 Z', ['#bfeeff', '#5a9ab8']),
            stroke('M262 96 Q280 54 310 30 M268 102 Q306 78 342 74', '#5a8aa8', 4), rod('M336 478 L344 240', '#f4e8d0', 9),
                oval(346, 206, 30, 38, ['#ffffff', '#b8a4a8']),
            path('M322 204 Q346 192 370 204 C370 244 322 244 322 204 Z', brew), oval(338, 324, 17, 16, felt), bottle(84, 398, 0.95, 8),
                oval(100, 354, 17, 15, felt),
            path('M136 350 Q200 374 264 350 L267 366 Q200 390 133 366 Z', ['#ffb070', '#d85a5a']), bottle(160, 398, 0.6, 8), bottle(200, 408, 0.6),
                bottle(240, 398, 0.6, -8)]
            : [rod('M104 360 L60 392', '#f4e8d0', 6), oval(50, 400, 18, 13, ['#fff', '#b8a4a8']), oval(104, 362, 16, 15, felt), bottle(328, 290, 1.1, 10),
                oval(324, 334, 17, 15, felt)],
    );
}

// 伊凛 carries the last snow of the world and walks softly, so that some is left. Later the antlers are winter itself.
function deer(grown) {
    const coat = ['#ffffff', '#cfe2f6', '#86a4d4'], far = ['#a8c0e4', '#6a84b8'], hoof = ['#5a6a9c', '#38406c'], ice = ['#ffffff', '#a8ecff', '#5a9ce8'],
        cloth = ['#ff9a6a', '#d0405a'];
    const leg = (x, fill, y = 384) => path(`M${x - 20} ${y} L${x + 20} ${y} L${x + 14} 462 L${x - 14} 462 Z`,
        fill) + path(`M${x - 15} 456 L${x + 15} 456 L${x + 18} 480 L${x - 18} 480 Z`, hoof);
    const flake = (x, y, size) => sized(x, y, size, stroke('M-20 0 H20 M-10 -17 L10 17 M10 -17 L-10 17', '#e8fbff', 5 / size));
    const snow = 'M-16 10 C-20 -10 0 -14 6 -8 C20 -12 26 6 16 10 Z';
    const twigs = [both(rod('M158 98 C140 70 100 70 88 26 M124 70 C110 74 84 76 66 62 M140 78 C140 56 136 46 140 32', '#d8a88c', 11)),
        [[84, 24, 1.2], [60, 60, 1], [310, 26, 1.2], [260, 32, 0.9]].map(([x, y, size]) => sized(x, y, size, path(snow, '#ffffff', 3)))];
    const crystals = both(path('M164 104 L120 92 L58 100 L10 60 L56 72 L84 70 L46 10 L100 56 L116 66 L112 12 L140 66 L176 88 Z', ice),
        stroke('M150 92 L112 76 L66 82 M104 68 L72 36 M128 74 L120 44', '#fff', 4));
    return figure(
        grown && [path('M96 480 C90 452 130 448 150 456 C180 436 240 440 256 454 C290 440 356 446 370 480 Z', ['#ffffff', '#b8dcf8'])],
        path('M326 306 C350 280 376 290 372 314 C366 336 344 338 330 332 Z', coat), leg(242, far), leg(326, far, 360), leg(288, coat, 360),
        path('M132 250 C112 310 126 380 160 398 C210 410 260 404 300 400 C352 392 360 330 334 300 C310 278 272 284 252 284 L252 246 Z', coat),
        grown ? [path('M258 296 C290 274 326 282 342 308 C358 344 346 384 332 402 Q282 414 236 402 C248 370 258 330 258 296 Z',
            ['#8ab4ff', '#4a5ac8', '#3a2a80']),
            stroke('M246 392 Q286 402 328 390', '#ffd870', 6), flake(292, 332, 1), leg(196, coat),
            path('M134 322 L172 360 C150 378 122 382 102 378 L100 412 L74 412 L72 356 C90 346 116 344 134 322 Z', coat),
                path('M72 406 L102 406 L106 430 L68 430 Z', hoof),
            path('M138 226 C112 238 104 258 98 284 L122 278 L116 320 L144 306 L150 350 L176 324 L198 366 L216 322 L246 346 L248 304 L278 312 L272 276 L298 280 C294 256 284 238 258 226 Z', ['#ffffff', '#d8ecff', '#a0c4f0'])]
            : [leg(154, coat), leg(204, coat), light('M270 300 C300 292 326 310 326 330 C306 314 290 312 270 316 Z', 0.6), flake(300, 346, 0.55),
                flake(268, 366, 0.4),
                path('M214 262 L262 336 L232 342 L222 368 L190 280 Z', cloth),
                    path('M122 236 C140 276 250 280 278 236 L284 262 C256 304 144 304 116 262 Z', cloth),
                stroke('M130 262 Q200 300 270 262', '#ffd8a0', 4)],
        both(path('M130 142 C100 108 62 112 48 128 C62 166 104 178 132 170 Z', coat),
            path('M116 146 C96 126 76 126 64 134 C80 156 102 162 118 160 Z', ['#ffc8c8', '#e89aa8'], 0)),
        grown ? crystals : twigs,
        path('M118 150 C116 100 150 80 200 80 C250 80 284 100 282 150 C282 196 240 250 200 252 C160 250 118 196 118 150 Z', coat),
        path('M200 84 C220 100 214 150 236 196 C238 232 218 248 200 249 C182 248 162 232 164 196 C186 150 180 100 200 84 Z', '#ffffff', 0),
        path('M184 206 Q200 198 216 206 Q214 222 200 226 Q186 222 184 206 Z', ['#6a74b0', '#3a3c70']),
            stroke('M200 226 L200 232 M188 234 Q200 242 212 234', '#2a1733', 4),
        face({ y: 168, apart: 46, color: '#4a8ae0', look: grown ? 'calm' : 'open', mouth: 'none', brow: '#7a90c0', blush: '' }),
        grown ? [path('M200 92 L214 116 L200 142 L186 116 Z', ['#fff0a0', '#ff9a3a'], 3), glow(200, 117, 30), stroke('M146 252 Q200 306 254 252', '#f0b048', 6),
            oval(200, 290, 17, 17, ['#fff2b0', '#ff9a3a']), glow(200, 290, 32)]
            : path('M168 90 C160 70 184 62 192 70 C202 58 228 66 226 80 C240 84 236 98 222 98 C206 92 186 100 168 90 Z', '#fff', 3),
    );
}

// 小萤 borrowed a flame from the edge of the sunset. First it is almost too heavy for her, then it carries her.
function firefly(grown) {
    const hair = ['#fff6b0', '#f8cc58', '#d88a48'], leaf = ['#d8f890', '#58b868', '#2a7a70'], wing = ['#ffffff', '#c8fff0', '#78d8d0'],
        pale = ['#ffe8d0', '#f0b498'];
    const wings = grown ? both(path('M180 280 C130 170 60 110 12 128 C4 200 60 280 176 296 Z', wing),
        path('M176 290 C110 280 40 310 30 370 C70 410 150 370 184 310 Z', wing),
        stroke('M164 276 Q100 210 44 160 M160 284 Q100 270 46 222 M160 304 Q110 320 62 358', '#58b8b8', 4),
        oval(62, 176, 13, 16, ['#fff2a0', '#ffb050'], 3), oval(76, 350, 10, 12, ['#fff2a0', '#ffb050'], 3))
        : both(path('M176 290 C130 220 60 214 34 248 C36 300 110 330 176 304 Z', wing),
            path('M176 304 C120 306 74 336 80 370 C116 386 170 350 184 316 Z', wing),
            stroke('M160 288 Q110 254 64 256 M158 314 Q126 328 104 352', '#58b8b8', 4));
    return figure(
        wings, grown && path('M118 130 C70 180 84 270 60 320 C100 330 130 300 140 270 L260 270 C270 300 300 330 340 320 C316 270 330 180 282 130 Z', hair),
        grown ? [lantern(200, 408, 1.36),
            path('M154 316 C128 330 108 352 92 380 C110 376 122 378 132 388 C140 376 150 372 160 374 L176 392 L200 372 L224 392 L240 374 C250 372 260 376 268 388 C278 378 290 376 308 380 C292 352 272 330 246 316 Z', ['#ffe890', '#ff9a48', '#f0506a']),
            both(path('M146 366 L172 366 L168 424 L150 424 Z', pale), path('M146 414 L170 414 L170 434 C164 448 146 448 138 440 Z', leaf)),
            path('M168 252 C160 280 154 300 150 326 Q200 346 250 326 C246 300 240 280 232 252 Z', leaf),
                path('M150 318 Q200 338 250 318 L254 336 Q200 356 146 336 Z', gold)]
            : [both(path('M172 372 L194 372 L192 440 L176 440 Z', pale)),
                path('M170 252 C158 290 142 330 126 366 L152 358 L164 390 L186 366 L200 398 L214 366 L236 390 L248 358 L274 366 C258 330 242 290 230 252 Z',
                    leaf)],
        path('M150 252 L172 282 L186 262 L200 290 L214 262 L228 282 L250 252 Q200 236 150 252 Z', ['#f4ffb8', '#98d870']),
        both(path('M162 94 C150 60 130 44 112 40 L108 48 C126 56 140 74 150 100 Z', hair), oval(106, 40, 14, 14, ['#fffbd0', '#ffc048']), glow(106, 40, 22)),
        head(pale),
        path('M108 196 C90 96 146 58 200 58 C254 58 310 96 292 196 C288 214 272 214 270 200 C276 160 258 134 238 116 C220 140 170 146 140 136 C126 154 126 180 130 200 C128 214 112 214 108 196 Z', hair),
        light('M140 92 Q170 70 206 70 Q170 84 150 110 Z', 0.8),
        face({ color: '#3a9a78', look: grown ? 'happy' : 'wide', mouth: grown ? 'grin' : 'smile', brow: '#b8743c' }),
        grown ? [path('M130 106 L142 74 L164 92 L180 56 L200 84 L220 56 L236 92 L258 74 L270 106 Q200 78 130 106 Z', ['#fff8c0', '#ffb040']),
            both(path('M166 262 C140 282 110 284 86 272 L78 292 C108 308 146 306 174 296 Z', pale),
                path('M74 214 C98 244 100 272 74 274 C48 272 50 244 74 214 Z', ['#fff6b0', '#ffb040', '#ff6a3a'], 3), glow(74, 250, 30),
                    oval(78, 282, 14, 12, pale))]
            : [both(path('M166 262 C138 284 130 320 146 346 L166 334 C158 314 164 300 180 292 Z', pale)), lantern(200, 396, 1.05),
                both(oval(174, 334, 13, 12, pale))],
    );
}

// 多米 tells the jokes, and nobody may laugh before him. The bundle with the punch line ticks; later it goes off.
function jester(grown) {
    const rose = ['#ff9ac8', '#e04a8a', '#8a2a78'], milk = ['#ffffff', '#f0dcec', '#b49ac4'], mint = ['#b0ffe0', '#4ac0a8', '#2a7890'],
        chalk = ['#fffaf6', '#e8d0dc'];
    const bell = (x, y) => sized(x, y, 1, oval(0, 0, 14, 14, gold), stroke('M-8 3 H8', '#7a4428', 4));
    const shoe = path('M148 450 L192 450 L194 480 L120 480 C90 480 88 446 108 444 C108 458 130 460 148 450 Z', mint) + bell(102, 440);
    const bundle = (x, y) => sized(x, y, 1, path('M-46 0 C-46 -44 46 -44 46 0 C46 46 -46 46 -46 0 Z', mint),
        path('M0 -30 L-36 -52 L-10 -56 L0 -36 L12 -58 L36 -50 Z', mint),
        oval(0, 4, 23, 23, ['#fffbe0', '#ffd888']), stroke('M0 -10 L0 4 L10 9', '#c02a4a', 5));
    const glove = [stroke('M84 352 L64 338 L96 328 L64 314 L92 302', '#2a1733', 11), stroke('M84 352 L64 338 L96 328 L64 314 L92 302', '#f4e8ff', 5),
        path('M42 286 C10 240 26 204 68 204 C108 204 122 240 102 286 Z', ['#ff9a7a', '#e83a4a']),
            path('M84 246 C96 226 126 232 122 254 C118 274 96 284 84 274 Z', ['#ff9a7a', '#e83a4a']),
        light('M40 240 Q44 216 66 214 Q52 226 50 246 Z', 0.8), path('M40 282 L104 282 L102 302 L44 302 Z', '#ffffff')];
    return figure(
        grown && path('M140 250 C60 290 40 380 30 440 L70 424 L92 456 L130 430 L270 430 L308 456 L330 424 L370 440 C360 380 340 290 260 250 Z',
            ['#8a78f0', '#4a3aa8', '#2c1c68']),
        path('M156 380 L198 380 L194 460 L158 460 Z', milk), shoe,
        grown ? [path('M208 380 L246 366 L310 410 L292 440 Z', rose),
            turn(-50, 300, 430, path('M276 412 L320 412 L322 442 L366 442 C392 440 394 410 376 408 C374 420 352 422 320 412 Z', mint), bell(380, 404))]
            : [path('M202 380 L244 380 L242 460 L206 460 Z', rose), mirrored(shoe)],
        path('M158 252 C146 300 138 350 134 396 L156 420 L178 396 L200 424 L200 250 Z', rose),
            path('M242 252 C254 300 262 350 266 396 L244 420 L222 396 L200 424 L200 250 Z', milk),
        path('M168 330 L182 306 L196 330 L182 354 Z', milk, 3), path('M204 330 L218 306 L232 330 L218 354 Z', rose, 3),
        grown ? [path('M236 262 C270 262 300 240 316 210 L344 226 C330 276 290 306 244 304 Z', milk),
            path('M164 262 C130 276 100 300 84 330 L108 350 C130 326 150 312 172 308 Z', rose)]
            : [path('M164 262 C124 280 100 310 92 336 L118 352 C134 326 152 312 172 308 Z', rose),
                path('M238 262 C290 276 312 300 290 326 C272 326 250 316 236 300 Z', milk)],
        path('M134 254 L146 286 L164 268 L180 298 L200 272 L220 298 L236 268 L254 286 L266 254 Q200 226 134 254 Z', ['#fff8d0', '#ffd058']),
        head(chalk),
        grown && [path('M140 110 C146 50 170 22 222 22 C212 44 232 66 260 110 Z', mint), bell(226, 24)],
        path('M200 108 C170 112 132 132 120 158 C92 150 66 162 50 196 C30 150 54 66 130 66 C160 62 190 70 200 84 Z', rose),
        path('M200 108 C230 112 268 132 280 158 C308 150 334 162 350 196 C370 150 346 66 270 66 C240 62 210 70 200 84 Z', milk),
        bell(50, 204), bell(350, 204),
        path('M118 160 C150 118 250 118 282 160 L276 140 C250 98 150 98 124 140 Z', gold),
        face({ color: '#d0408a', look: grown ? 'calm' : 'open', mouth: grown ? 'none' : 'flat' }),
            path('M240 206 L248 220 L240 236 L232 220 Z', ['#ff7ab0', '#d03a7a'], 0),
        grown ? [path('M206 132 C160 130 118 140 114 164 C112 214 146 252 206 254 C196 230 212 216 200 196 C212 176 196 156 206 132 Z',
            ['#fff6c0', '#f8c050', '#c87a38']),
            path('M138 178 Q160 150 182 178 Q160 168 138 178 Z', '#4a1c48', 3),
                path('M140 204 Q164 224 202 216 L202 238 Q156 240 140 204 Z', ['#8a2048', '#d04a6a'], 3),
            glove, bundle(80, 400), oval(106, 350, 15, 14, chalk), path('M318 180 L346 60 L362 66 L346 188 Z', ['#ffffff', '#a8d0f0']),
            path('M304 180 L358 190 L356 202 L302 192 Z', gold), oval(332, 212, 17, 16, chalk)]
            : [bundle(82, 396), oval(104, 348, 15, 14, chalk),
                path('M232 292 C216 270 212 250 208 222 C206 210 220 208 222 220 L232 256 C256 250 280 270 286 300 Z', chalk)],
    );
}

// 莎珂 cheats neither old nor young, and if so, then fairly. The price hangs on her sting, and it is a firm one.
function trader(grown) {
    const tan = ['#f8c8a0', '#d08a68'], shell = ['#ffd8ec', '#d08ad0', '#8a4aa8'], linen = ['#ffffff', '#f0e0e8', '#b8a0c4'],
        blue = ['#9ad8ff', '#3a78e0', '#2a3a98'],
        hair = ['#a878c8', '#5a3488'], boot = ['#e8a880', '#8a4a58'];
    const [middle, wide, high, end, thick] = grown ? [222, 136, 200, -2.1, 31] : [262, 98, 152, -0.72, 28];
    const tail = [...Array(17).keys()].map((at) => {
        const angle = 1.3 + ((end - 1.3) * at) / 16, radius = Math.round(thick * (1 - at / 38));
        return oval(Math.round(middle + wide * Math.cos(angle)), Math.round(240 + high * Math.sin(angle)), radius, radius, shell);
    });
    const sting = (x, y) => sized(x, y, 1, stroke('M-22 40 V54', '#2a1733', 4), path('M-22 48 L-4 62 V102 H-40 V62 Z', ['#fffbe0', '#ffd888']),
        oval(-22, 63, 4, 4, '#2a1733', 0), stroke('M-31 78 H-13 M-31 90 H-13', '#c03a4a', 5),
        path('M22 -14 C10 -34 -30 -30 -34 0 C-36 20 -30 32 -22 44 C-16 26 14 24 22 -14 Z', ['#fff0a0', '#ffa040', '#f05a4a']));
    return figure(
        tail, grown ? sting(113, 68) : sting(324, 114),
        both(path('M160 400 L194 400 L190 462 L162 462 Z', tan), path('M150 430 L194 430 L196 480 L134 480 Z', boot)),
        path('M156 254 C142 310 128 370 116 420 L150 408 L176 432 L200 410 L224 432 L250 408 L284 420 C272 370 258 310 244 254 Z', linen),
        path('M146 344 Q200 364 254 344 L260 368 Q200 390 140 368 Z', blue), oval(200, 368, 15, 13, gold),
        path('M238 262 C276 276 296 306 290 340 C284 360 262 368 248 366 L244 346 L236 306 Z', tan), oval(250, 354, 16, 15, tan),
        path('M162 262 C126 274 98 300 84 330 L106 350 C126 326 146 314 168 306 Z', tan),
        path('M134 250 Q200 222 266 250 L292 316 L246 306 L200 342 L154 306 L108 316 Z', blue),
            stroke('M122 300 L156 290 L200 322 L244 290 L278 300', '#fff0b0', 5),
        grown && both(path('M136 256 C108 240 70 250 58 282 C48 306 56 326 72 336 C70 316 78 306 90 304 C88 316 92 324 102 330 C124 316 144 290 136 256 Z',
            shell)),
        head(tan),
        path('M112 186 C96 90 146 56 200 56 C254 56 304 90 288 186 C280 150 262 132 246 112 C216 140 160 132 138 128 C124 144 116 160 112 186 Z', hair),
        face({ color: '#d84a9a', look: grown ? 'fierce' : 'calm', mouth: grown ? 'grin' : 'smile', brow: '#5a3488' }),
        path('M118 150 C92 176 90 220 112 240 C92 262 96 290 118 300 L126 326 L138 300 C156 286 150 262 134 244 C146 220 140 180 134 160 Z', hair),
        path('M106 234 L142 234 L142 248 L106 248 Z', gold, 3),
        grown ? [path('M124 128 Q200 84 276 128 L272 144 Q200 102 128 144 Z', gold), path('M200 88 L214 108 L200 130 L186 108 Z', ['#ffb0a0', '#e03a5a'], 3)]
            : both(path('M150 84 C120 84 104 60 116 32 C122 44 130 46 136 42 C134 34 138 26 146 22 C166 40 172 64 166 80 Z', shell)),
        grown ? [stroke('M110 196 L110 470', '#fff', 4), rod('M110 196 C104 240 56 270 70 332 C56 394 104 426 110 470', '#ffc860', 13),
            rod('M26 332 L112 332', '#f8e8d0', 5),
            path('M34 316 L10 332 L34 348 Z', ['#fff', '#a8d0f0'], 3), oval(76, 336, 18, 17, tan)]
            : [rod('M84 300 L84 420', '#c8845a', 14), rod('M30 336 C44 300 68 306 84 310 C100 306 124 300 138 336', '#ffc860', 9),
                stroke('M30 336 L84 372 L138 336', '#fff', 3),
                path('M84 276 L96 300 L72 300 Z', ['#fff', '#a8d0f0'], 3), oval(86, 354, 17, 16, tan)],
    );
}

export const figures = {
    minotaur: bull(false), 'buffalo-head': bull(true), 'medusa-head': gazer(false), 'snake-totem': gazer(true),
    'orc-head': debater(false), brute: debater(true), 'plague-doctor-profile': doctor(false), 'bird-mask': doctor(true),
    'stag-head': deer(false), deer: deer(true), fairy: firefly(false), 'lantern-flame': firefly(true),
    'jester-hat': jester(false), 'carnival-mask': jester(true), scorpion: trader(false), 'scorpion-tail': trader(true),
};
