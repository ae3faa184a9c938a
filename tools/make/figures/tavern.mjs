// Whom one meets at the inn: the four-star fighters, the dolls that stand in for others, and two who only drop by.
import { both, face, figure, glow, grow, head, light, move, oval, path, rod, shade, star, stroke, turn } from './kit.mjs';

const skin = ['#ffe4c8', '#f0b090'], tan = ['#f8cc9c', '#d08a60'], brass = ['#fff0a8', '#e8a444', '#9a5a30'], steel = ['#f4fbff', '#a8c0d4', '#62789a'];
const boot = (fill) => path('M142 426 L186 426 L188 470 Q188 482 176 482 L128 482 Q114 480 122 462 Q132 450 142 446 Z', fill);
const arm = (d, color, [x, y], hand = skin) => rod(d, color, 28) + oval(x, y, 17, 16, hand);

// A ring of corners around (x, y), each as far out as `reach` says.
const ring = (x, y, corners, reach) => `M${Array.from({ length: corners }, (_, at) => {
    const angle = (2 * Math.PI * at) / corners - Math.PI / 2;
    return `${Math.round(x + reach(at) * Math.cos(angle))} ${Math.round(y + reach(at) * Math.sin(angle))}`;
}).join(' L')} Z`;
const gear = (x, y, r) => path(ring(x, y, 32, (at) => (at % 4 < 2 ? r : r * 0.76)), brass) + oval(x, y, r * 0.3, r * 0.3, '#5a3448', 3);

// 扳手珂珂 put six and a half of seven clocks back together. This is the half.
function mechanic() {
    const hair = ['#b0ffe0', '#48c8b0', '#1f7f8c'], cloth = ['#ffe27a', '#f0a038', '#b8622c'];
    return figure(
        turn(38, 200, 250, path('M184 60 L216 60 L220 470 Q200 490 180 470 Z', steel), oval(200, 456, 8, 10, '#5a3448', 3),
            path('M166 104 C128 84 130 30 160 6 L172 12 L174 52 L200 64 L226 52 L228 12 L240 6 C270 30 272 84 234 104 Z', steel),
                light('M150 84 C134 60 144 30 160 14 L164 60 Z', 0.6)),
        both(boot(['#b8684a', '#6a3440'])),
        path('M150 256 C126 300 128 380 128 436 L192 436 L200 404 L208 436 L272 436 C272 380 274 300 250 256 Z', cloth),
        path('M156 252 L176 252 L180 290 L220 290 L224 252 L244 252 L254 290 L240 318 L160 318 L146 290 Z', ['#ffffff', '#c8e8f0']),
            path('M166 290 L234 290 L230 348 L170 348 Z', cloth),
        gear(200, 320, 20), shade('M208 436 L272 436 C272 380 270 330 262 290 C250 340 240 380 206 400 Z', 0.2),
        arm('M152 278 Q104 300 98 342', '#e8f6fa', [100, 350]),
        oval(112, 88, 48, 46, hair), stroke('M84 84 Q110 62 138 84 M84 104 Q106 88 130 106', '#1f7f8c', 4), gear(92, 62, 24),
        head(skin),
        path('M110 176 C96 90 150 62 200 62 C250 62 304 90 290 176 C280 168 274 150 268 134 C246 146 222 142 206 128 C196 148 160 156 136 144 C126 156 122 170 110 176 Z', hair),
        face({ y: 184, color: '#e88a2c', mouth: 'grin' }), stroke('M248 208 L262 200 M252 216 L268 210', '#8a5a4a', 4),
        path('M112 112 Q200 76 288 112 L286 130 Q200 96 114 130 Z', ['#a8583c', '#6a3038']),
        both(oval(164, 104, 32, 29, brass), oval(164, 104, 21, 19, ['#fffbd0', '#ffb03c']), light('M150 104 Q152 90 166 88 L158 112 Z', 0.8)),
        // Half a clock, with its spring out.
        arm('M248 278 Q288 300 292 344', '#e8f6fa', [294, 350]),
        move(13, 6, rod('M326 334 q20 -8 10 -20 q-12 -8 4 -18 q18 -8 6 -20', '#fff0a8', 5), gear(350, 262, 18),
            path('M318 340 L298 288 A56 56 0 1 0 374 346 L350 352 L340 334 Z', brass),
                path('M316 350 L292 304 A43 43 0 1 0 358 358 L344 364 L332 346 Z', ['#fffdf0', '#ffe0b0'], 3),
            stroke('M318 350 L294 344 M318 350 L314 376', '#5a3448', 6)), oval(288, 366, 15, 14, skin),
    );
}

// 独眼贝船长 has two good eyes. The patch is where one of them sleeps.
function captain() {
    const shell = ['#fffaf0', '#ffd8b0', '#f0746c'], coat = ['#5ae0d8', '#2090a8', '#1a4a78'], beard = ['#ffc078', '#e8743c', '#a83c3c'];
    const rib = path('M186 136 L168 26 Q170 4 200 4 Q230 4 232 26 L214 136 Z', shell) + stroke('M200 28 L200 100', '#e88878', 5);
    return figure(
        both(boot(['#8a5a50', '#4a2a40'])),
        path('M130 262 C66 300 66 400 108 440 L292 440 C334 400 334 300 270 262 Z', coat),
        path('M168 262 L232 262 C262 330 258 400 246 440 L154 440 C142 400 138 330 168 262 Z', ['#ffffff', '#e8d8d0']),
        path('M92 372 Q200 408 308 372 L306 402 Q200 438 96 402 Z', ['#a8583c', '#6a3038']), path('M176 384 L224 384 L224 422 L176 422 Z', brass),
            oval(200, 403, 10, 9, '#6a3038', 3),
        path('M312 250 L340 254 L386 130 L382 92 L352 120 Z', steel), light('M320 246 L356 124 L374 106 L332 250 Z', 0.6),
        arm('M274 292 Q320 320 326 278', '#2090a8', [326, 268], tan), path('M294 250 Q326 232 356 262 L350 272 Q326 252 300 262 Z', brass),
        arm('M126 292 Q64 320 100 368', '#2090a8', [106, 372], tan),
        head(tan),
        path('M112 186 C96 250 130 320 200 322 C270 320 304 250 288 186 C276 214 250 212 232 208 Q200 194 168 208 C150 212 124 214 112 186 Z', beard),
        stroke('M150 250 Q160 284 186 292 M250 250 Q240 284 214 292 M200 262 L200 300', '#a83c3c', 5),
        face({ y: 176, color: '#2a9aa8', mouth: 'none' }), path('M178 226 Q200 232 222 226 Q218 250 200 250 Q182 250 178 226 Z', '#a8324a', 3),
        path('M200 206 C180 190 150 206 132 228 C160 236 188 232 200 220 C212 232 240 236 268 228 C250 206 220 190 200 206 Z', beard),
        stroke('M110 140 L288 168', '#4a2a40', 8), path('M132 152 L192 158 Q192 206 162 208 Q130 204 132 152 Z', ['#6a4060', '#3a2038']),
            stroke('M147 180 Q161 192 176 181', '#ffe0a8', 5),
        path('M64 142 C20 120 30 62 84 66 C120 12 280 12 316 66 C370 62 380 120 336 142 Q200 84 64 142 Z', coat),
        stroke('M62 128 C36 108 48 78 90 80 C126 30 274 30 310 80 C352 78 364 108 338 128', '#ffd070', 7),
        grow(0.74, 200, 120, ...[-66, 66, -44, 44, -22, 22, 0].map((degrees) => turn(degrees, 200, 136, rib)), oval(200, 128, 24, 22, ['#ffffff', '#a8f0f0'])),
    );
}

const letter = (x, y, degrees) => turn(degrees, x, y, path(`M${x - 34} ${y - 24} L${x + 34} ${y - 24} L${x + 34} ${y + 24} L${x - 34} ${y + 24} Z`,
    ['#fffdf4', '#ffe6c0'], 3.5),
    stroke(`M${x - 32} ${y - 22} L${x} ${y + 4} L${x + 32} ${y - 22}`, '#c89a78', 4), oval(x, y + 4, 8, 8, '#ff5a4a', 3));

// 夜枭邮差 cannot be late where it is never early.
function postman() {
    const down = ['#ffd890', '#e09a50', '#9a5a3c'], cap = ['#5ac8f0', '#2a70b8', '#24407c'];
    return figure(
        both(path('M160 430 L184 430 L184 462 L200 476 L186 482 L174 474 L164 484 L152 474 L136 480 L140 468 L160 460 Z', ['#ffc04a', '#d87a2c'])),
        [[88, 152, 18], [64, 176, -14], [50, 212, -44]].map(([x, y, degrees]) => grow(1.15, x, y, letter(x, y, degrees))),
        path('M136 270 C110 250 84 220 60 214 C44 232 40 250 50 262 C42 276 52 292 66 294 C66 312 84 322 98 318 C108 334 130 336 146 330 Z', down),
        path('M130 246 C84 300 100 440 200 446 C300 440 316 300 270 246 Z', down),
        path('M152 272 C124 340 150 426 200 428 C250 426 276 340 248 272 Z', ['#fffaf0', '#f8d8b0']),
        stroke('M176 350 q8 10 16 0 M208 350 q8 10 16 0 M192 378 q8 10 16 0 M160 322 q8 10 16 0 M224 322 q8 10 16 0', '#d89a60', 5),
        path('M262 262 C312 280 332 340 312 412 C296 410 280 396 278 380 C262 372 252 340 256 310 Z', down),
            stroke('M282 376 Q288 350 286 326 M304 390 Q310 350 302 320', '#9a5a3c', 5),
        stroke('M146 262 Q210 330 272 350', '#7a3c3c', 14), path('M236 340 L324 334 L330 404 L242 410 Z', ['#d8744c', '#8a3c40']),
        path('M234 338 L326 332 L322 366 Q284 392 240 372 Z', ['#f09a60', '#b0543c']), oval(284, 376, 9, 9, brass, 3),
        path('M100 170 C92 96 140 66 200 66 C260 66 308 96 300 170 C304 230 256 264 200 264 C144 264 96 230 100 170 Z', down),
        path('M200 132 C172 96 112 116 112 172 C112 222 162 246 200 256 C238 246 288 222 288 172 C288 116 228 96 200 132 Z', ['#ffffff', '#ffe8cc']),
        face({ y: 178, apart: 44, color: '#b8602c', mouth: 'none', brow: 'none' }),
            stroke('M200 150 L200 184 M184 152 Q192 166 190 184 M216 152 Q208 166 210 184', '#e8b888', 5),
        path('M184 192 Q200 180 216 192 L200 232 Z', ['#ffc04a', '#d87a2c']),
        path('M106 112 C80 40 150 18 214 22 C284 26 320 56 294 112 Q200 74 106 112 Z', cap),
            path('M92 124 Q200 58 308 124 Q200 106 92 124 Z', ['#3a3464', '#241a40']),
        grow(0.7, 200, 70, letter(200, 64, 0)),
    );
}

// 小铁砧 is not tall, and neither is his temper. The hammer is.
function smith() {
    const beard = ['#fff0c8', '#ffb858', '#d8703c'], iron = ['#dfeaf4', '#8aa0bc', '#4c5a80'];
    return figure(
        path('M316 100 L342 100 L344 480 L314 480 Z', ['#e8b078', '#a8643c', '#7a4438']),
            stroke('M316 300 L342 312 M316 330 L342 342 M316 360 L342 372', '#5a3040', 6),
        path('M262 22 Q262 10 274 10 L380 10 Q390 10 390 22 L390 112 Q390 124 380 124 L274 124 Q262 124 262 112 Z', iron),
            path('M262 40 L390 40 L390 58 L262 58 Z', brass, 3),
        light('M270 16 L300 16 L292 118 L270 118 Z', 0.4), oval(326, 90, 20, 20, brass), oval(326, 90, 10, 10, ['#fff0a0', '#ff7a34'], 3),
        move(-24, 14, both(path('M136 404 L188 404 L190 468 L118 468 Q110 438 136 430 Z', ['#a8583c', '#5a2c3c'])),
            path('M134 262 C92 290 92 380 116 420 L284 420 C308 380 308 290 266 262 Z', ['#7ae0b0', '#2c9a8a', '#1f5a6c']),
            arm('M126 300 Q92 330 118 358', '#2c9a8a', [128, 362], tan),
            head(tan),
            path('M112 176 C92 260 130 380 200 412 C270 380 308 260 288 176 C280 206 256 216 232 212 Q200 200 168 212 C144 216 120 206 112 176 Z', beard),
            stroke('M158 260 Q166 320 190 356 M242 260 Q234 320 210 356 M200 262 L200 340', '#d8703c', 5), path('M176 360 L224 360 L218 384 L182 384 Z', brass),
            face({ y: 174, look: 'happy', mouth: 'none', brow: '#d8703c' }), oval(200, 200, 17, 13, ['#ffb890', '#e07a5c']),
            stroke('M180 228 Q200 244 220 228', '#7a3040', 6),
            // The hat is where he got his name.
            path('M36 38 L270 34 L270 76 Q240 82 238 100 L272 118 L276 146 Q200 118 124 146 L128 118 L162 100 Q158 84 126 80 Q64 76 36 38 Z', iron),
            light('M52 42 L266 38 L266 48 L64 52 Z', 0.7),
            path('M150 36 L158 14 L222 12 L232 34 Z', ['#ffe070', '#ff6a34'])),
        arm('M240 326 Q280 350 322 318', '#2c9a8a', [328, 312], tan),
    );
}

// 老梆子 beats the watches of a night that does not come. Out of habit.
function watchman() {
    const robe = ['#d8f0e8', '#7ab8b8', '#44708c'], wood = ['#ffd898', '#d08a4c', '#8a4c38'], white = ['#ffffff', '#d0d8e8'];
    return figure(
        rod('M140 440 C90 330 20 220 22 66 Q26 22 64 32', '#b8784c', 9), stroke('M64 34 L64 52', '#5a3040', 5),
        both(path('M160 440 L184 440 L186 474 Q170 486 134 480 Q138 468 160 462 Z', tan), stroke('M146 468 L178 462', '#8a4c38', 6)),
        path('M164 254 C138 310 134 390 122 452 Q200 470 278 452 C266 390 262 310 236 254 Z', robe),
        path('M164 256 L200 330 L236 256 L222 252 L200 296 L178 252 Z', ['#fff0c8', '#e8b078'], 3),
        path('M134 358 L266 358 L270 378 L130 378 Z', ['#e8744c', '#a83c48']), path('M222 400 L254 396 L258 428 L226 432 Z', ['#ffd070', '#e89a40'], 3),
        stroke('M218 410 L230 408 M250 420 L262 418', '#5a3040', 3),
        head(tan), both(path('M116 170 C84 170 86 216 122 218 Z', tan), path('M118 150 C92 136 84 176 108 196 C100 176 112 170 122 176 Z', white)),
        light('M160 92 Q190 78 214 86 Q180 96 160 116 Z', 0.7),
        path('M158 214 Q200 196 242 214 C236 250 222 340 198 372 C180 340 164 250 158 214 Z', white), stroke('M200 240 Q204 290 198 340', '#a8b4cc', 4),
        face({ y: 172, look: 'asleep', mouth: 'none', brow: 'none' }), stroke('M186 218 Q200 226 214 218', '#7a3040', 5),
        both(path('M182 140 C160 122 132 126 116 146 C98 176 96 220 106 254 C118 226 116 186 136 156 Q160 146 182 140 Z', white)),
        // The clapper and its stick.
        arm('M242 284 Q300 300 334 250', '#7ab8b8', [338, 242], tan),
        turn(-16, 270, 340, path('M216 318 Q270 296 326 318 L326 364 Q270 384 216 364 Z', wood), path('M234 336 L308 336 L308 347 L234 347 Z', '#5a2c34', 0)),
        rod('M350 214 L312 292', '#ffe0a0', 10), oval(310, 294, 13, 13, '#ff6a4a'), oval(338, 242, 16, 15, tan),
        arm('M156 290 Q150 356 212 362', '#7ab8b8', [224, 362], tan),
        move(-66, 0, path('M96 60 L164 60 L172 76 L88 76 Z', wood, 3),
            path('M92 76 C70 100 74 130 94 146 L166 146 C186 130 190 100 168 76 Z', ['#fff6b8', '#ffb040', '#f0643c']),
            stroke('M116 80 Q102 110 116 142 M144 80 Q158 110 144 142', '#e8783c', 4), path('M96 146 L164 146 L158 158 L102 158 Z', wood, 3)),
    );
}

const book = (x, y, w, fill) => path(`M${x - w} ${y} L${x + w} ${y} L${x + w} ${y + 30} L${x - w} ${y + 30} Z`, fill) +
    stroke(`M${x + w - 26} ${y + 4} l0 22 m12 -22 l0 22`, '#fff0c0', 5);

// 咳嗽的馆员 is the one noise in the silent library. Hands go right through him.
function librarian() {
    const mist = ['#f4fff8', '#a8f0e8', '#5ab0d8'], wool = ['#ffd070', '#f0803c', '#c04a44'];
    return figure(
        path('M140 250 C108 300 116 370 150 410 C176 442 150 470 108 474 C170 496 262 482 276 410 C290 360 288 300 260 250 Z', mist),
        path('M150 268 L188 262 L200 330 L212 262 L250 268 C270 320 268 360 258 384 L204 372 L200 350 L196 372 L146 384 C130 350 134 310 150 268 Z',
            ['#7a8ae0', '#4a4aa0']),
        [330, 354].map((y) => oval(210, y, 5, 5, '#ffe0a0', 2)),
        book(310, 378, 72, ['#ff9a5a', '#c04a44']), book(304, 348, 64, ['#ffe07a', '#d8903c']), book(314, 318, 60, ['#7ae0a0', '#2a8a80']),
            book(298, 288, 56, ['#ff9ab8', '#c84a7a']),
        arm('M254 290 Q282 340 282 404', '#a8f0e8', [288, 410], mist),
        head(mist), path('M118 170 C84 150 92 110 116 104 C110 78 146 74 152 92 C140 110 128 130 118 170 Z', ['#ffffff', '#c0d8f0']),
        path('M282 170 C316 150 308 110 284 104 C290 78 254 74 248 92 C260 110 272 130 282 170 Z', ['#ffffff', '#c0d8f0']),
        stroke('M200 76 Q190 50 214 46 M212 78 Q214 56 236 58', '#e8f4ff', 6),
        face({ y: 170, color: '#3a6ab0', mouth: 'none', blush: '#ff8a9a', brow: '#5a80a8' }),
        both(stroke('M136 172 A26 27 0 1 0 188 172 A26 27 0 1 0 136 172', '#e8a444', 6)), stroke('M188 168 Q200 160 212 168', '#e8a444', 6),
        path('M130 232 Q200 276 270 232 L278 262 Q200 306 122 262 Z', wool), path('M134 262 L172 276 L160 346 L120 336 Z', wool),
            stroke('M126 318 L164 326', '#ffe0a0', 6),
        // A cough, behind a polite fist.
        [[126, 220, 15], [92, 206, 22], [46, 180, 32]].map(([x, y, r]) => oval(x, y, r, r * 0.85, ['#ffffff', '#d8e8f8'])),
        arm('M146 296 Q120 260 168 226', '#a8f0e8', [182, 220], mist),
    );
}

const seam = (...points) => points.map(([x, y]) => stroke(`M${x - 6} ${y - 6} l12 12 m0 -12 l-12 12`, '#7a4a50', 4));
const button = (x, y, fill) => [oval(x, y, 25, 25, fill), oval(x, y, 17, 17, fill, 2),
    [[-6, -6], [6, -6], [-6, 6], [6, 6]].map(([right, down]) => oval(x + right, y + down, 3.5, 3.5, '#2a1733', 0))];

// 布偶替身 has a patch from everybody.
function clothDoll() {
    const linen = ['#fff4dc', '#f0d0a0', '#c8946c'], yarn = ['#ffb050', '#e0643c'];
    return figure(
        both(path('M150 390 L190 390 C196 430 190 450 180 476 Q150 490 128 472 C134 440 144 420 150 390 Z', ['#7ad8d0', '#2a8a98'])),
        path('M160 252 C128 300 126 360 134 410 Q200 430 266 410 C274 360 272 300 240 252 Z', linen),
        path('M204 300 L262 296 L268 356 L208 360 Z', ['#8ad86a', '#4a9a58'], 3), path('M132 340 L180 336 L184 392 L134 396 Z', ['#ff8a6a', '#d04a5a'], 3),
        seam([204, 318], [206, 344], [180, 352], [182, 378]),
        path('M164 286 C146 266 176 252 182 274 C190 252 220 266 200 286 L182 306 Z', ['#ff7a5a', '#e0404a'], 3),
        path('M244 268 C290 266 330 290 346 330 C350 352 318 358 308 342 C296 322 276 312 250 312 Z', ['#ffe07a', '#e0983c']),
        path('M160 262 C116 262 84 246 54 220 C36 208 16 232 32 250 C60 286 110 304 152 306 Z', linen), stroke('M50 222 L36 246', '#c8946c', 4),
        both(...[[104, 108], [130, 84], [164, 66], [108, 146]].map(([x, y]) => oval(x, y, 27, 27, yarn))),
        path('M112 168 C104 100 146 78 200 78 C254 78 296 100 288 168 C288 222 248 250 200 250 C152 250 112 222 112 168 Z', linen),
        path('M226 82 C270 90 292 116 290 160 L236 156 Z', ['#a8c8ff', '#6a8ae0'], 3), seam([234, 106], [238, 136], [262, 160]),
        [[126, 112, 20], [218, 82, 20], [152, 94, 24], [188, 88, 26]].map(([x, y, r]) => oval(x, y, r, r, yarn)),
        button(158, 178, ['#ff9a5a', '#d04a44']), button(242, 178, ['#5ab0e8', '#2a5aa8']),
        stroke('M168 216 Q200 244 232 216 M162 220 L172 210 M228 210 L238 220', '#7a3a48', 6),
        [146, 254].map((x) => `<ellipse cx="${x}" cy="216" rx="14" ry="9" fill="#ff7a6a" opacity="0.5"/>`),
    );
}

// 木偶替身 remembers every step, and every joint of it can be heard.
function woodenDoll() {
    const birch = ['#fff0d0', '#f0c890', '#b88058'], paint = ['#70d8f0', '#2a8ac0', '#24508c'],
        joint = (x, y, r = 15) => oval(x, y, r, r, ['#ffe8b8', '#c08a58']);
    const bone = (x, y, degrees, length, fill = birch) => turn(degrees, x, y,
        path(`M${x - 15} ${y + 4} Q${x} ${y - 6} ${x + 15} ${y + 4} L${x + 19} ${y + length} Q${x} ${y + length + 12} ${x - 19} ${y + length} Z`, fill));
    const shin = (x, y, degrees) => bone(x, y, degrees, 32, paint) + turn(degrees, x, y,
        path(`M${x - 22} ${y + 34} Q${x} ${y + 24} ${x + 20} ${y + 34} Q${x + 40} ${y + 38} ${x + 40} ${y + 54} L${x - 22} ${y + 54} Z`,
            ['#ff9a6a', '#c84048']));
    return figure(
        bone(172, 374, 14, 46), bone(228, 374, -42, 44), shin(160, 428, 0), shin(262, 414, 34), joint(160, 424), joint(262, 410),
        path('M158 258 Q200 244 242 258 L232 318 L244 372 Q200 392 156 372 L168 318 Z', birch), path('M160 262 Q200 250 240 262 L232 318 L168 318 Z', paint),
        star(200, 292, 25, 0, ['#fff6b0', '#ffb040']),
        bone(150, 276, 112, 44), bone(250, 276, -62, 44), joint(150, 274), joint(250, 274), joint(102, 256), joint(296, 302), bone(102, 256, 168, 46, paint),
        bone(296, 302, -158, 46, paint), joint(92, 200, 17), joint(316, 250, 17),
        head(birch), stroke('M134 108 Q200 84 266 108 M128 128 Q150 116 168 116', '#d8a878', 4),
        path('M114 150 C104 92 150 62 200 62 C250 62 296 92 286 150 C262 130 240 122 200 122 C160 122 138 130 114 150 Z', paint),
        path('M200 64 L168 26 L200 34 L220 10 L228 38 L256 34 L230 70 Z', ['#ff9a6a', '#e0504a']),
        face({ y: 176, color: '#2a8ac0', look: 'wide', mouth: 'none', blush: '#ff6a5a', brow: '#8a5a44' }), oval(200, 202, 10, 9, ['#ff9a6a', '#e0504a'], 3),
        stroke('M254 220 Q266 210 272 196 M246 232 Q256 226 262 218', '#d8a878', 4),
            path('M174 218 L226 218 Q222 238 200 238 Q178 238 174 218 Z', '#a8324a', 3),
        path('M180 218 L220 218 L218 225 L182 225 Z', '#ffffff', 0),
    );
}

// 瓷偶替身 has been broken before. It was mended with gold, and counts all the same.
function chinaDoll() {
    const china = ['#ffffff', '#e4f0fa', '#a8bce0'], blue = '#3a6ad0', gold = '#ffc04a';
    const petal = (x, y, r) => `<ellipse cx="${x}" cy="${y - r}" rx="${r * 0.55}" ry="${r * 0.8}" fill="${blue}"/>`;
    const flower = (x, y, r) => [[0, 72, 144, 216, 288].map((degrees) => turn(degrees, x, y, petal(x, y, r))), oval(x, y, r * 0.4, r * 0.4, gold, 0)];
    return figure(
        path('M126 244 C60 290 50 420 104 470 Q200 494 296 470 C350 420 340 290 274 244 Z', china),
        path('M80 430 Q200 470 320 430 L296 470 Q200 494 104 470 Z', ['#5a8ae8', '#2a4aa0']), stroke('M76 414 Q200 454 324 414', blue, 5),
        flower(200, 354, 30), flower(276, 384, 15),
        both(path('M112 276 C84 296 84 340 116 352 C134 352 140 330 138 310 Z', china)),
        path('M104 170 C92 90 140 50 200 50 C260 50 308 90 296 170 C300 230 256 262 200 262 C144 262 100 230 104 170 Z', ['#7aa8f8', '#3a60c8', '#2a3a90']),
        path('M200 50 L190 24 Q200 10 210 24 Z', ['#ffe49a', '#e0983c']),
        path('M124 176 C118 116 156 92 200 92 C244 92 282 116 276 176 C276 222 240 246 200 246 C160 246 124 222 124 176 Z', ['#ffffff', '#fff4f4', '#e8d0e0']),
        path('M124 166 C122 112 160 92 200 92 C240 92 278 112 276 166 C256 156 216 140 200 112 C184 140 144 156 124 166 Z', ['#6a5a88', '#3a2c58']),
        face({ y: 182, apart: 36, color: blue, look: 'calm', mouth: 'none', blush: '#ff6a8a' }),
            path('M190 220 Q200 214 210 220 Q200 232 190 220 Z', '#e0405a', 2),
        flower(274, 92, 16), stroke('M72 334 L98 362 L90 388 L118 408 L112 436 M98 362 L124 356 M118 408 L140 402', gold, 7),
        path('M164 262 L200 276 L236 262 L240 296 L200 280 L160 296 Z', ['#ffe49a', '#e0983c']),
    );
}

// 金偶替身 would rather you asked whom it stands in for less often.
function goldenDoll() {
    const gold = ['#fff8c0', '#ffd050', '#d8803c'], velvet = ['#60e0d0', '#1f8a9c', '#1c4a74'];
    return figure(
        path('M140 262 C70 320 60 420 44 462 Q200 496 356 462 C340 420 330 320 260 262 Z', velvet),
            path('M44 462 Q200 496 356 462 L352 440 Q200 470 50 440 Z', ['#ffffff', '#e8e0f0']),
        [[90, 464], [140, 472], [200, 475], [260, 472], [310, 464]].map(([x, y]) => oval(x, y, 4, 7, '#3a2040', 0)),
        both(path('M150 400 L190 400 L190 470 Q190 482 178 482 L130 482 Q130 462 150 456 Z', gold)),
        path('M156 258 C138 310 142 360 132 410 Q200 430 268 410 C258 360 262 310 244 258 Z', gold),
            shade('M212 258 L244 258 C262 310 258 360 268 410 Q240 420 214 420 Z', 0.16),
        star(200, 334, 34, 0, ['#ff8a6a', '#d03a4a']),
        light('M150 280 Q156 270 168 268 L156 380 L142 384 Z', 0.7),
        arm('M248 282 Q304 310 258 356', '#ffd050', [254, 360], gold), arm('M152 282 Q96 280 82 226', '#ffd050', [80, 216], gold),
        rod('M80 250 L80 130', '#e8a444', 8), oval(80, 112, 22, 22, ['#ffb0a0', '#e0404a']),
        head(gold), light('M134 150 Q134 106 172 92 Q150 116 148 160 Z', 0.8),
        face({ y: 180, color: '#c0504a', look: 'calm', mouth: 'smile', blush: '#ff6a3a', brow: '#9a5a30' }),
        path('M116 118 L100 36 L148 74 L170 18 L200 64 L230 18 L252 74 L300 36 L284 118 Q200 86 116 118 Z', ['#fffbe0', '#ffc040', '#c8703c']),
        path('M114 112 Q200 80 286 112 L286 132 Q200 100 114 132 Z', ['#ff7a6a', '#b82c4a']),
            both(oval(100, 34, 9, 9, '#60e0d0'), oval(170, 18, 9, 9, '#ff8a6a')),
        oval(200, 96, 12, 12, ['#d8fff8', '#30b0b0']),
    );
}

// 贪睡宝箱 swallowed the treasure and lay down at once.
function sleepyChest() {
    const wood = ['#ffe6a8', '#f0ac68', '#b0604c'], cap = ['#8af0e0', '#2a9ab0', '#1f5a88'],
        tooth = (x, y, to) => path(`M${x - 13} ${y} L${x + 13} ${y} L${x} ${to} Z`, '#fffbea', 3);
    return figure(
        both(oval(134, 458, 48, 24, ['#ff9ab0', '#d0506a']), oval(118, 448, 16, 12, '#ffffff', 3)),
        path('M74 250 L326 250 L312 436 Q200 456 88 436 Z', wood), path('M82 252 L318 252 L314 302 L86 302 Z', '#5a1a38'), glow(200, 300, 60, '#ffc850', 0.3),
        [120, 156, 244, 280].map((x) => tooth(x, 306, 276)), path('M74 304 L326 304 L324 326 L76 326 Z', brass),
            both(path('M96 326 L124 326 L128 440 L104 436 Z', brass)),
        path('M172 288 Q200 270 228 288 L232 350 Q200 386 168 350 Z', ['#ff9a9a', '#e0506a']), stroke('M200 296 L200 346', '#b83a54', 5),
        path('M64 252 C48 130 110 82 200 82 C290 82 352 130 336 252 Z', wood),
            both(path('M66 252 C58 190 70 140 96 112 L116 98 C94 140 86 190 92 252 Z', brass)),
        [142, 178, 222, 258].map((x) => tooth(x, 254, 280)), path('M60 236 L340 236 L340 258 L60 258 Z', brass),
        grow(1.5, 200, 178, face({ y: 172, apart: 34, look: 'asleep', mouth: 'none', blush: '#ff4a4a', brow: 'none' })),
            path('M186 212 Q200 202 214 212 L212 240 L188 240 Z', brass),
        oval(200, 222, 5, 6, '#5a1a38', 0), oval(246, 214, 26, 26, ['#ffffff', '#a8e0ff'], 3), light('M228 210 Q230 194 246 194 L236 216 Z', 0.9),
        move(0, -26, path('M92 134 C110 50 210 16 290 46 C350 70 372 130 356 186 L330 184 C334 150 316 124 296 116 L300 128 Q190 80 92 134 Z', cap),
            path('M82 138 Q196 68 314 130 L308 156 Q196 100 92 164 Z', ['#ffffff', '#d0e0f8']), oval(344, 196, 24, 23, ['#ffffff', '#ffe0a8'])),
    );
}

// 灯灵小烛 knows how it all began and tells it, whether asked or not. The match is for dramatic pauses.
function littleCandle() {
    const wax = ['#fff8dc', '#ffe4b0', '#f0a87c'], flame = ['#ff6a3a', '#ffa63c', '#ffe27a'];
    const drips = 'M112 142 C108 106 150 98 200 98 C250 98 292 106 288 142 C290 160 288 178 279 178 C268 178 270 152 258 146 C248 142 244 152 234 148 C222 144 222 134 210 134 ' +
        'C198 134 200 158 188 158 C176 158 178 138 166 138 C152 138 150 144 144 150 C136 158 138 192 126 192 C112 192 112 160 112 142 Z';
    return figure(
        path('M134 128 C92 84 136 60 138 26 C158 40 170 46 176 56 C184 28 214 14 248 8 C232 34 250 48 262 66 C270 62 274 54 274 44 C298 74 296 108 266 128 Z',
            flame),
        path('M160 124 C138 92 168 80 172 66 C190 80 198 70 220 44 C216 70 256 84 240 124 Z', ['#ffe070', '#fffbe0'], 0),
        both(path('M160 400 L188 400 L190 466 Q190 480 178 480 L138 480 Q132 462 160 454 Z', ['#ff8a5a', '#c0444c'])),
        path('M158 240 C148 290 146 330 140 384 L260 384 C254 330 252 290 242 240 Z', wax),
        rod('M304 366 C350 330 374 394 300 384', '#e8a444', 10),
        path('M86 358 C92 342 308 342 314 358 C308 384 250 400 200 400 C150 400 92 384 86 358 Z', brass),
            path('M98 360 Q200 342 302 360 Q200 384 98 360 Z', ['#a8583c', '#d8843c'], 3),
        path('M150 352 L250 352 C262 366 248 382 236 374 C226 392 206 388 200 374 C190 386 170 388 164 372 C150 380 138 366 150 352 Z', wax, 3),
        rod('M70 470 L88 190', '#ffdca0', 11), path('M70 196 C62 160 78 142 94 142 C110 146 114 170 106 198 Z', ['#ff7a6a', '#c8304a']),
        arm('M160 280 Q120 320 82 300', '#ffe8bc', [80, 300], wax),
        arm('M242 282 Q300 300 318 244', '#ffe8bc', [320, 234], wax), rod('M324 226 L332 196', '#fff2d4', 13),
        path('M116 128 C124 104 276 104 284 128 C292 160 292 190 286 208 C274 242 236 252 200 252 C164 252 126 242 114 208 C108 190 108 160 116 128 Z', wax),
        face({ y: 186, apart: 42, color: '#f07a2c', mouth: 'none', brow: 'none', blush: '#ff6a4a' }),
        path('M176 218 Q204 226 230 210 Q230 240 204 242 Q182 240 176 218 Z', '#a8324a', 3.5),
            path('M190 236 Q206 222 222 232 Q214 244 204 242 Z', '#ff8a8a', 0),
        path(drips, ['#ffffff', '#fff0cc']),
        stroke('M140 134 Q156 124 174 130', '#d8743c', 6), stroke('M226 130 Q246 112 262 128', '#d8743c', 6),
        path('M148 244 Q200 272 252 244 L260 266 Q200 298 140 266 Z', ['#50d8d0', '#1f8a9c']),
            path('M216 270 L246 260 L258 312 L226 318 Z', ['#50d8d0', '#1f8a9c']),
    );
}

export const figures = {
    'steampunk-goggles': mechanic(), 'pirate-captain': captain(), 'barn-owl': postman(), 'dwarf-face': smith(), 'monk-face': watchman(), spectre: librarian(),
    'gingerbread-man': clothDoll(), meeple: woodenDoll(), 'matryoshka-dolls': chinaDoll(), 'meeple-king': goldenDoll(), 'mimic-chest': sleepyChest(),
        'candle-flame': littleCandle(),
};
