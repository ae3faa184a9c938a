// Those who found a place in the long dusk: a knight, a moth, a committee, an intern and a thief.
import { both, face, figure, forms, grow, head, light, mirrored, move, oval, path, rod, shade, stroke, turn } from './kit.mjs';

const brass = ['#fff0b0', '#e8a848', '#a8602c'], ember = ['#fffbd0', '#ffc050', '#ff7a3c'];
const all = (...parts) => parts.flat(Infinity).join('');
const on = (wanted, ...parts) => (wanted ? all(parts) : '');
const hand = (x, y, color) => oval(x, y, 15, 14, color);

// An arm along a line, with its hand at the end.
const arm = (along, skin, width = 18) => rod(along, skin[1], width) + hand(...along.match(/\d+/g).slice(-2), skin);

// A flame that stands on (x, y), 100 high before it grows.
const flame = (x, y, by = 1) => move(x, y, grow(by, 0, 0,
    path('M0 0 C-44 0 -40 -40 -20 -58 C-18 -44 -10 -44 -8 -52 C-10 -74 -2 -90 10 -100 C8 -78 36 -62 34 -30 C32 -8 18 0 0 0 Z', ember),
    path('M0 -4 C-18 -6 -16 -26 0 -44 C4 -30 18 -26 14 -12 Q10 -4 0 -4 Z', '#fffbe0', 0)));

const enamel = ['#fffaf0', '#ecd8d8', '#a890b4'], coral = ['#ff8a64', '#cc3450'];

// The lit room on top of a lighthouse, its floor at (x, y).
const lampRoom = (x, y, by = 1) => move(x, y, grow(by, 0, 0,
    path('M-22 -6 L-22 -38 L22 -38 L22 -6 Z', ['#fffbd0', '#ffb648']), stroke('M0 -36 L0 -8', '#c8743a', 4),
    path('M-32 -36 Q-8 -44 0 -64 Q8 -44 32 -36 Z', coral), path('M-32 -8 L32 -8 L32 3 L-32 3 Z', brass)));

// 贝伦 wears his lighthouse until it learns to walk; then he rides it, and at last nothing puts either of them out.
function lighthouseKnight(form) {
    const ginger = ['#ffb05c', '#d0623a'], steel = '#ecd8d8', glove = ['#ffe0a0', '#c87a48'], trim = form === 2 ? brass : coral,
        breeches = ['#a8e4f0', '#4a90c0'];
    const pole = (top, color) => rod(`M336 ${top} L336 430`, color, 10);
    const held = [
        all(pole(150, '#d08a50'), path('M336 40 C362 52 360 120 346 160 L326 160 C312 120 310 52 336 40 Z', ['#fff0d0', '#d09a68']),
            stroke('M320 92 L352 92', '#cc3450', 9)),
        all(pole(96, '#fff0d0'), path('M336 120 L388 136 L376 152 L390 172 L336 176 Z', coral), lampRoom(336, 96, 0.95)),
        all(pole(124, '#ffd98a'), path('M304 116 L368 116 L354 146 L318 146 Z', brass), flame(336, 118, 1.08)),
    ][form];
    const legs = both(path('M146 396 L194 396 L194 474 Q160 486 130 474 Z', breeches), path('M140 440 L194 440 L194 474 Q160 486 130 474 Z', coral));
    const coat = all(path('M150 246 L250 246 L278 408 Q200 428 122 408 Z', enamel), path('M143 296 L257 296 L264 336 Q200 348 136 336 Z', coral),
        path('M130 374 Q200 388 270 374 L278 408 Q200 428 122 408 Z', coral),
        path('M182 419 L182 388 Q200 366 218 388 L218 419 Z', ['#a8324a', '#3c2048']), oval(200, 318, 12, 14, ember));
    const tower = all(
        path('M118 448 L190 448 L194 482 L92 482 Q94 458 118 448 Z', ['#c8b0c8', '#6a5480']),
            path('M212 436 L286 436 Q312 446 316 470 L216 470 Z', ['#c8b0c8', '#6a5480']),
        path('M134 334 L266 334 L292 450 Q200 466 108 450 Z', enamel), path('M129 356 L271 356 L277 384 Q200 394 123 384 Z', trim),
            path('M114 424 Q200 440 286 424 L292 450 Q200 466 108 450 Z', trim),
        both(oval(164, 396, 13, 16, ember), oval(166, 399, 5, 8, '#3c2048', 0)), path('M182 442 L182 424 Q200 402 218 424 L218 442 Z', ['#a8324a', '#3c2048']),
        path('M144 290 L256 290 L256 326 L144 326 Z', ['#fffbd0', '#ffb648']), stroke('M172 294 L172 324 M200 294 L200 324 M228 294 L228 324', '#c8743a', 4),
        path('M106 322 L294 322 L284 340 L116 340 Z', brass), path('M122 294 Q160 262 200 258 Q240 262 278 294 Z', trim));
    const astride = both(path('M166 256 C130 254 102 270 100 300 L96 336 L134 336 L136 302 Q146 288 172 286 Z', breeches),
        path('M98 316 L136 316 L136 350 L72 350 Q74 334 96 332 Z', glove));
    const knight = all(
        form ? path('M156 236 L244 236 L254 300 Q200 314 146 300 Z', enamel) + path('M150 272 L250 272 L254 300 Q200 314 146 300 Z', trim) : coat,
        both(path('M166 246 C130 240 112 262 116 290 Q140 300 160 284 Z', trim)),
        path('M102 180 C96 94 140 56 200 56 C260 56 304 94 298 180 L292 240 Q200 280 108 240 Z', enamel),
            shade('M250 68 C286 90 302 130 298 180 L292 240 Q270 254 250 258 Q284 180 250 68 Z', 0.16),
        path('M126 150 L274 150 L270 204 C262 238 230 250 200 250 C170 250 138 238 130 204 Z', ['#ffe0c4', '#eba98a']),
        face({ y: 190, color: '#3c8ab0', look: ['open', 'open', 'fierce'][form], mouth: 'none' }),
        both(path(['M200 220 Q170 210 158 232 Q180 240 200 230 Z', 'M200 218 C176 206 150 214 136 236 C160 246 190 240 200 230 Z',
            'M200 216 C176 202 148 212 122 234 Q112 240 106 228 Q106 254 136 252 C170 252 192 242 200 230 Z'][form], ginger, 3)),
        path('M98 142 Q200 86 302 142 L298 166 Q200 116 102 166 Z', trim), both(oval(106, 156, 12, 12, brass)),
        form === 2 ? all(flame(172, 74, 0.42), flame(228, 74, 0.42), flame(200, 74, 0.62), path('M150 64 L250 64 L254 80 Q200 68 146 80 Z', brass))
            : lampRoom(200, 68, 0.9));
    // The mirrors of the great lamp, open like wings, and a cloak that burns.
    const blaze = all(
        path('M140 230 C60 240 40 330 10 400 Q44 396 50 424 Q74 400 92 428 L308 428 Q326 400 350 424 Q356 396 390 400 C360 330 340 240 260 230 Z',
            ['#fff0a0', '#ff9a40', '#d03c50']),
        both(path('M120 60 Q30 70 12 210 L92 232 Q96 150 140 110 Z', brass), path('M112 76 Q44 90 28 200 L82 214 Q88 146 124 108 Z', ['#fffde0', '#ffd878']),
            stroke('M88 84 L104 124 M60 108 L92 146 M40 144 L86 176', '#d08a40', 5)));
    const arms = form ? [rod('M240 254 Q296 268 330 242', steel, 22), rod('M160 254 Q104 272 68 226', steel, 22)]
        : [rod('M246 272 Q290 290 330 286', steel, 24), rod('M154 272 Q112 280 84 300', steel, 24)];
    const shield = all(oval(66, 310, 48, 48, brass), oval(66, 310, 34, 34, form ? ember : ['#b8f0f0', '#3c8ab0']),
        light('M44 308 Q46 286 70 284 L56 326 Z', 0.6));
    const bell = turn(20, 62, 218, rod('M62 208 L62 244', '#d08a50', 8), oval(62, 304, 9, 9, brass),
        path('M28 304 Q42 292 42 264 Q44 242 62 242 Q80 242 82 264 Q82 292 96 304 Z', brass),
        hand(62, 218, glove));
    return figure(
        on(form === 2, blaze), held, form ? tower : legs, on(form, astride), arms,
        form ? grow(0.88, 200, 20, knight) : knight, hand(336, form ? 240 : 286, glove),
        form === 1 ? bell : move(0, form ? -44 : 0, shield),
    );
}

// 茉丝 holds a candle at arm's length and looks the other way. The older she grows, the closer it may come.
function mothQueen(form) {
    const fluff = ['#ffffff', '#f8ece4', '#c8dce8'], wing = form === 2 ? ['#f4fff8', '#9ce8e0', '#5a90d0'] : ['#fff6d8', '#f4c88c', '#d08a80'];
    const skin = ['#ffeadc', '#f0b8a8'], gown = form === 2 ? ['#fffaf0', '#f0c8e0', '#a080d8'] : ['#b8f4dc', '#4cb0a8', '#2c6488'];
    const spot = (x, y, r) => all(oval(x, y, r, r * 1.15, form === 2 ? ['#fffbd0', '#ffc860'] : ['#ff9a64', '#d84a5c'], 3),
        oval(x, y, r * 0.5, r * 0.6, '#3c2458', 0),
        oval(x - 3, y - 5, 4, 4, '#fff', 0));
    const folded = all(path('M170 250 C110 260 50 350 40 452 C110 476 170 440 196 400 Z', wing), spot(88, 392, 19));
    const trail = form === 2 ? 'M190 290 C130 296 60 306 44 356 C36 396 64 404 74 430 Q76 462 48 484 Q98 490 112 436 C124 410 170 400 196 330 Z'
        : 'M190 290 C130 300 60 320 44 390 C40 424 70 440 84 424 C100 446 160 420 196 330 Z';
    const spread = all(
        path(trail, wing), spot(90, 370, 15),
        path('M190 260 C130 170 70 96 14 84 C4 140 10 170 22 190 Q10 214 34 238 C50 290 130 320 190 290 Z', wing), spot(66, 186, 22),
        stroke('M40 130 Q90 190 150 250 M50 250 Q100 270 150 272', form === 2 ? '#6a9cc8' : '#c08078', 3),
    );
    const feeler = path('M176 72 C160 40 120 14 84 20 Q88 34 98 38 Q100 50 114 52 Q120 64 134 62 Q148 78 172 84 Z', ['#fff0c0', '#e8a860']);
    const candle = (x, y) => all(path(`M${x - 11} ${y} L${x + 11} ${y} L${x + 11} ${y + 40} L${x - 11} ${y + 40} Z`, ['#fffaf0', '#e8c8b0']), flame(x, y, 0.5));
    const jar = all(path('M166 394 L166 346 Q168 318 200 318 Q232 318 234 346 L234 394 Z', ['#e8fff8', '#8ad0d8']), grow(0.9, 200, 390, candle(200, 356)),
        path('M158 390 L242 390 L238 404 L162 404 Z', brass), light('M174 384 L174 346 Q176 330 188 328 L184 384 Z', 0.7));
    const skirts = [
        'M158 270 C140 320 120 390 112 440 Q130 452 144 440 Q158 456 174 442 Q200 458 226 442 Q242 456 256 440 Q270 452 288 440 C280 390 260 320 242 270 Z',
        'M156 270 C130 330 100 410 70 468 Q100 490 126 472 Q150 492 176 474 Q200 492 224 474 Q250 492 274 472 Q300 490 330 468 C300 410 270 330 244 270 Z',
        'M156 270 C120 330 110 390 140 424 C170 450 190 450 196 486 C220 470 270 450 270 400 C272 350 260 310 244 270 Z',
    ];
    return figure(
        on(form === 2, oval(200, 148, 136, 136, ['#fffbe4', '#ffd890'])),
        both(form ? spread : folded), both(feeler),
        path('M116 130 C88 180 88 256 130 276 L270 276 C312 256 312 180 284 130 Z', fluff),
        on(form === 0, both(path('M160 430 L190 430 L190 476 Q166 484 148 476 Z', ['#f0b8a8', '#a86a80']))),
        path(skirts[form], gown), light('M164 290 C150 340 136 390 132 430 L150 436 C156 390 164 340 180 290 Z', 0.4),
        on(form === 1, path('M182 290 L218 290 L234 476 Q200 490 166 476 Z', ['#fff6d8', '#f4b880']),
            stroke('M200 320 L200 340 M200 360 L200 380 M200 400 L200 420', '#d84a5c', 8)),
        on(form === 0, candle(52, 262), path('M30 300 L74 300 L66 314 L38 314 Z', brass), arm('M160 282 Q110 300 72 300', skin),
            arm('M242 282 Q290 310 240 338', skin)),
        on(form === 1, rod('M326 200 L326 440', '#ffd98a', 8), candle(326, 170), path('M302 206 L350 206 L340 222 L312 222 Z', brass),
            arm('M160 284 Q120 310 108 346', skin),
            arm('M240 284 Q290 300 326 282', skin)),
        on(form === 2, jar, both(arm('M158 284 Q128 330 162 370', skin))),
        path('M128 266 Q114 242 146 246 Q160 232 180 246 Q200 232 220 246 Q240 232 254 246 Q286 242 272 266 Q284 292 254 294 Q240 310 220 298 Q200 314 180 298 Q160 310 146 294 Q116 292 128 266 Z', fluff),
        head(skin), face({ x: form ? 200 : 210, color: '#2c9a98', look: ['calm', 'calm', 'asleep'][form], mouth: ['flat', 'smile', 'smile'][form],
            blush: '#ff6a7a' }),
        path('M110 184 C100 100 146 60 200 60 C254 60 300 100 290 184 C284 160 270 146 258 118 C240 140 210 146 190 120 C176 142 150 146 138 140 C126 150 116 166 110 184 Z', fluff),
        stroke('M190 120 Q186 92 200 74 M138 140 Q136 110 152 92 M258 118 Q262 104 250 88', '#b8c4d8', 4),
        on(form > 0, path('M138 98 Q200 66 262 98 L268 62 L236 78 L200 34 L164 78 L132 62 Z', brass),
            oval(200, 74, 9, 11, form === 2 ? ['#c8fff8', '#4cb0c8'] : ['#ff9a64', '#d84a5c'], 3)),
    );
}

// 九敖 has nine heads. First most of them sleep through the shift, then all are up, and in the end they vote.
function committee(form) {
    const scales = ['#d0ffdc', '#5cd0b4', '#2a8098'], belly = ['#fff6d0', '#f0c080'], fin = ['#ffc070', '#f0605c'], wig = ['#ffffff', '#d8cce8'];
    const member = (x, y, mood, vote) => all(
        rod(`M190 340 Q${x + 10} ${y + 90} ${x + 12} ${y + 14}`, '#4cbca8', 20),
        on(vote, rod(`M${x - 8} ${y + 16} L${x - 8} ${y - 30}`, '#fff0d0', 5),
            oval(x - 8, y - 40, 17, 17, vote === 'yes' ? ['#fffbd0', '#ffc050'] : ['#ffffff', '#c8b8d8'], 3),
            stroke(vote === 'yes' ? `M${x - 16} ${y - 40} l6 7 l11 -14` : `M${x - 14} ${y - 46} l12 12 m0 -12 l-12 12`, vote === 'yes' ? '#2a8058' : '#c03850',
                5)),
        move(x, y, on(form, path('M14 -20 L42 -26 L32 -6 L44 8 L20 12 Z', fin, 3)),
            path('M-36 6 C-38 -10 -18 -10 -8 -20 C10 -32 34 -18 30 6 C28 24 0 26 -20 22 C-32 20 -36 14 -36 6 Z', scales),
            mood === 'asleep' ? stroke('M-8 -4 Q0 4 8 -4', '#2a1733', 4) : oval(0, -5, 9, 10, '#fff', 3) + oval(-3, -4, 4, 6, '#2a1733', 0),
            on(mood === 'cross', stroke('M-12 -14 L10 -20', '#2a1733', 5)),
                stroke(mood === 'cross' ? 'M-28 12 Q-18 6 -8 12' : 'M-30 8 Q-18 16 -6 10', '#2a1733', 3),
            on(!form, path('M-18 -14 Q-4 -46 34 -42 Q54 -36 50 -12 Q40 -24 30 -22 L28 -4 Q6 -22 -18 -14 Z', ['#ffffff', '#88a8f0'], 3),
                oval(50, -8, 8, 8, '#fffaf0', 3))),
    );
    const left = [[[58, 226, 'asleep']], [[112, 44, 'up'], [52, 122, 'cross'], [44, 206, 'asleep'], [64, 290, 'up']],
        [[116, 66, 'up', 'yes'], [50, 140, 'cross', 'no'], [46, 228, 'up', 'yes'], [62, 316, 'cross', 'no']]][form];
    const right = [[[58, 250, 'asleep']], [[112, 44, 'cross'], [52, 122, 'up'], [44, 206, 'up'], [64, 290, 'cross']],
        [[116, 66, 'cross', 'no'], [50, 140, 'up', 'yes'], [46, 228, 'asleep', 'no'], [62, 316, 'up', 'yes']]][form];
    return figure(
        path('M336 384 L328 340 L354 356 L382 330 L378 384 Z', fin), path('M250 420 C320 440 350 410 342 370 L374 372 C392 440 330 490 240 472 Z', scales),
        left.map((seat) => member(...seat)), mirrored(...right.map((seat) => member(...seat))),
        both(path('M112 420 C100 380 150 370 176 400 L182 476 L104 476 Q96 460 112 420 Z', scales),
            stroke('M124 474 L124 464 M144 474 L144 464', '#2a1733', 4)),
        path('M148 240 C110 300 104 380 136 436 Q200 470 264 436 C296 380 290 300 252 240 Z', scales),
        path('M166 250 C142 310 144 390 164 436 Q200 452 236 436 C256 390 258 310 234 250 Z', belly),
        stroke('M154 320 Q200 336 246 320 M152 362 Q200 378 248 362 M158 404 Q200 420 242 404', '#c88a60', 4),
        [
            [path('M172 326 L228 326 L222 376 L178 376 Z', ['#ffffff', '#d8c0d8']), stroke('M188 316 q-8 -10 0 -18 M208 316 q-8 -10 0 -18', '#fffaf0', 5),
                both(arm('M150 290 Q116 330 168 354', scales))],
            both(arm('M150 290 Q110 310 126 354', scales)),
            [both(path('M156 240 C104 290 88 390 96 446 Q124 462 152 446 C136 380 142 300 176 250 Z', ['#ffa070', '#d84058', '#a02c58'])),
                path('M180 250 L220 250 L230 306 L204 296 L200 276 L196 296 L170 306 Z', wig),
                turn(-24, 256, 360, rod('M256 410 L256 330', '#e0a060', 9), path('M222 300 L290 300 L290 338 L222 338 Z', brass),
                    stroke('M236 302 L236 336 M276 302 L276 336', '#a8602c', 4)),
                arm('M150 290 Q110 310 126 354', scales), arm('M250 290 Q294 330 258 364', scales)],
        ][form],
        both(path('M122 130 L68 92 L84 136 L60 156 L90 176 L74 204 L120 200 Z', fin)),
        path('M176 84 L186 36 L204 62 L226 30 L228 84 Z', fin),
        path('M116 146 C112 92 150 70 200 70 C250 70 288 92 284 146 C310 190 296 246 200 250 C104 246 90 190 116 146 Z', scales),
        path('M130 210 C130 180 160 186 200 186 C240 186 270 180 270 210 C268 238 236 244 200 244 C164 244 132 238 130 210 Z', belly),
        both(oval(182, 200, 4, 6, '#7a4a5c', 0)), stroke('M154 216 Q200 236 246 216', '#2a1733', 5), both(path('M164 220 L170 236 L180 225 Z', '#fff', 3)),
        face({ y: 150, apart: 46, color: '#e8703c', look: ['calm', 'open', 'fierce'][form], mouth: 'none', blush: '' }),
        on(form === 2, both(oval(112, 196, 20, 17, wig), oval(106, 166, 20, 17, wig), oval(110, 136, 20, 17, wig)),
            path('M98 124 C100 66 150 44 200 44 C250 44 300 66 302 124 Q280 132 262 108 Q230 90 200 108 Q170 90 138 108 Q120 132 98 124 Z', wig),
            stroke('M200 50 L200 104 M160 60 Q150 80 150 96 M240 60 Q250 80 250 96', '#b0a0c8', 4)),
    );
}

// 皮托 sets fire to all that he is given: reports as an intern, marshmallows on a good day, and at last his own contract.
function intern(form) {
    const skin = ['#ffd098', '#ff8c58', '#d84c54'], horn = ['#fffaf0', '#d8a8a0'], wing = ['#8ae8e8', '#3c7ab8'], ink = ['#5cb8d8', '#2c5aa0'];
    const paper = (x, y, ...marks) => move(x, y, path('M-36 -46 L36 -46 L36 46 L-36 46 Z', ['#fffdf0', '#f0d8c0']),
        stroke('M-22 -26 L22 -26 M-22 -10 L22 -10 M-22 6 L8 6', '#a88aa0', 4), ...marks);
    const wings = ['M160 290 C130 250 100 250 78 262 Q92 276 86 292 Q104 292 108 310 Q130 302 160 320 Z',
        'M160 300 C130 220 70 190 16 200 Q40 226 30 254 Q56 254 62 284 Q90 276 104 306 Q130 300 160 330 Z',
        'M160 300 C130 210 70 160 10 160 Q36 200 22 240 Q50 240 54 276 Q84 272 96 306 Q130 300 160 330 Z'];
    const horns = ['M150 96 C134 84 126 66 130 44 C146 56 166 66 176 82 Z', 'M146 100 C116 84 106 50 118 16 C130 42 156 60 178 80 Z',
        'M144 104 C92 96 66 50 90 10 C98 44 130 64 176 78 Z'];
    const body = [
        [path('M214 410 Q290 440 310 390 L296 386 L322 352 L338 396 L324 392 Q312 470 210 436 Z', skin),
            both(path('M152 400 L192 400 L192 474 Q160 486 136 474 Z', skin)),
            path('M152 250 C130 320 130 380 146 414 Q200 434 254 414 C270 380 270 320 248 250 Z', skin)],
        [path('M214 380 Q300 400 320 350 L304 348 L328 312 L346 354 L332 352 Q322 430 210 410 Z', skin), rod('M170 390 Q130 420 150 462', '#f0704c', 26),
            rod('M230 390 Q290 400 276 446', '#f0704c', 26), path('M152 250 C130 310 130 360 146 396 Q200 416 254 396 C270 360 270 310 248 250 Z', skin)],
        [path('M128 330 C90 400 150 420 120 470 C160 470 170 450 176 440 C180 470 200 470 206 488 C230 470 226 450 240 436 C250 450 270 460 290 456 C270 420 310 390 272 330 Z', ember),
            path('M160 370 C140 410 170 420 160 440 C190 430 180 410 196 404 C206 430 200 440 208 456 C226 430 214 420 226 400 C236 420 244 424 254 424 C244 400 256 390 240 370 Z', '#ffee98', 0),
            path('M140 250 C90 260 104 340 140 372 Q200 396 260 372 C296 340 310 260 260 250 Z', skin)],
    ][form];
    const dress = [
        [path('M138 362 Q200 380 262 362 Q266 396 256 426 L206 426 L200 414 L194 426 L144 426 Q134 396 138 362 Z', ink),
            stroke('M160 262 L200 330 L240 262', '#3c8ac0', 7),
            path('M176 326 L224 326 L224 378 L176 378 Z', ['#fffdf0', '#e8d0d8']), oval(200, 344, 9, 9, ['#ff9c50', '#e05848'], 2),
                stroke('M186 364 L214 364', '#a88aa0', 4)],
        [path('M150 256 L186 262 L200 300 L214 262 L250 256 C266 300 268 350 256 384 L206 392 L200 330 L194 392 L144 384 C132 350 134 300 150 256 Z', ink)],
        [path('M136 254 L182 256 L200 300 L218 256 L264 254 C300 280 286 340 260 372 Q200 396 140 372 C114 340 100 280 136 254 Z', ink),
            path('M168 250 L200 282 L232 250 L242 276 L212 296 L200 284 L188 296 L158 276 Z', ['#fffdf0', '#e8d8e0']),
            path('M190 286 L210 286 L216 346 L200 364 L184 346 Z', ['#ffd070', '#f0703c'])],
    ][form];
    const fork = [rod('M318 290 L350 90', '#ffd98a', 8), rod('M326 70 L330 100 Q352 112 374 104 L384 76', '#ffd98a', 6), flame(357, 84, 0.74),
        path('M334 52 Q356 42 380 54 L376 88 Q354 96 332 86 Z', ['#ffffff', '#fff0d8', '#c87a48'])];
    const held = [
        [turn(-10, 76, 320, paper(76, 330)), flame(66, 288, 0.7), arm('M156 276 Q104 290 100 338', skin), arm('M244 276 Q300 290 300 246', skin)],
        [fork, arm('M246 276 Q300 280 327 250', skin, 20), arm('M154 276 Q100 270 90 228', skin, 20)],
        [paper(66, 366, oval(16, 26, 15, 15, ['#ff8a70', '#c03048'], 3)), arm('M140 280 Q84 300 84 338', skin, 28), arm('M260 280 Q330 290 338 234', skin, 28),
            flame(338, 220, 0.95)],
    ][form];
    const hair = ['M154 112 C146 76 176 70 180 40 C198 56 206 50 214 30 C222 62 250 76 246 112 L226 92 L212 112 L198 92 L184 112 L172 94 Z',
        'M150 108 C140 70 170 62 176 28 C198 46 204 34 212 14 C222 42 254 62 250 108 L228 90 L214 114 L198 90 L182 114 L170 90 Z',
        'M130 124 C110 70 160 62 166 20 C186 44 200 30 208 8 C222 34 240 34 244 22 C246 60 290 70 270 124 L244 98 L226 126 L206 98 L184 126 L164 98 Z'][form];
    return figure(
        both(path(wings[form], wing)), body, dress, held,
        both(path('M126 162 L56 132 Q62 186 128 212 Z', skin), path(horns[form], horn)), on(form === 2, both(stroke('M98 66 L118 50', '#ffc050', 9))),
        head(skin), path(hair, ['#fffde0', '#ffe070', '#ff9a3c']),
        face({ color: '#2c7ab8', look: ['wide', 'happy', 'fierce'][form], mouth: ['grin', 'grin', 'fang'][form], blush: '#f03c50' }),
    );
}

// 嘎吱 gives everything back, to somebody. The sack grows, and so does the crown that he is only looking after.
function thief(form) {
    const skin = ['#e0f890', '#8ccc58', '#4c9058'], sackcloth = ['#ffe8b8', '#d8a068', '#9a6048'],
        rags = [['#ffb87c', '#c8604c'], ['#ffd070', '#d8703c'], ['#fffaf0', '#d8b8c8']][form];
    const patch = (x, y) => [path(`M${x - 18} ${y - 14} L${x + 16} ${y - 18} L${x + 20} ${y + 14} L${x - 14} ${y + 18} Z`, ['#7ad0d0', '#3c88a8'], 3),
        stroke(`M${x - 22} ${y - 4} l8 0 M${x + 14} ${y + 2} l8 0 M${x} ${y - 20} l0 8`, '#fff0d0', 3)];
    const spoon = (x, y, by) => turn(by, x, y, rod(`M${x} ${y} L${x} ${y - 44}`, '#f0e8f8', 5), oval(x, y - 54, 11, 15, ['#ffffff', '#b8a8d0'], 3));
    const robe = ['#8af0e0', '#3ca0b8', '#2c5a98'];
    const coin = (x, y) => oval(x, y, 14, 14, ['#fff6b0', '#ffc840'], 3);
    const legs = [
        both(path('M150 396 L190 396 L190 462 Q190 480 160 480 L116 480 Q118 462 148 458 Z', skin)),
        [rod('M176 390 Q140 420 92 420', skin[1], 24), path('M96 400 L70 392 Q56 420 68 446 L96 438 Z', skin), rod('M226 390 Q280 410 264 452', skin[1], 24),
            path('M246 446 L284 446 L286 478 L222 478 Q224 460 246 456 Z', skin)],
        both(rod('M176 400 Q120 396 116 440', skin[1], 26), path('M98 434 L136 434 L136 480 L82 480 Q82 460 98 454 Z', ['#fff0b0', '#d08a48'])),
    ][form];
    const loot = [
        [path('M264 300 C250 220 330 210 356 250 C392 300 390 390 340 410 C290 420 262 370 264 300 Z', sackcloth), patch(334, 340), spoon(330, 232, 14)],
        [path('M250 300 C230 190 300 130 350 160 C396 200 396 330 350 370 C300 392 258 360 250 300 Z', sackcloth), patch(336, 300), spoon(340, 160, 20),
            spoon(310, 156, -12), coin(366, 398),
            coin(330, 420), coin(376, 444)],
        [path('M60 480 C10 440 20 330 80 310 C120 290 280 290 320 310 C380 330 390 440 340 480 Z', sackcloth), patch(200, 456), spoon(350, 336, 30),
            coin(36, 466), coin(60, 474),
            coin(352, 472), coin(372, 462)],
    ][form];
    const held = [
        [path('M60 250 L104 250 L98 292 L66 292 Z', ember), path('M54 250 Q82 214 110 250 Z', brass), rod('M82 228 L82 220', '#e8a848', 5),
            arm('M246 276 Q290 300 286 262', skin),
            arm('M154 276 Q126 312 88 298', skin)],
        [path('M66 280 L20 230 Q10 270 54 304 Z', ['#ffffff', '#a8b8d8']), rod('M50 284 L72 306', '#d08a50', 8), arm('M246 276 Q280 290 280 234', skin),
            arm('M154 276 Q110 310 68 298', skin)],
        [both(path('M150 248 Q120 270 130 310 Q150 300 176 268 Z', ['#ffffff', '#e0d0e0'])), rod('M336 262 L336 410', '#ffd98a', 9),
            path('M300 250 Q302 276 336 276 Q370 276 372 250 L356 250 Q354 260 336 260 Q318 260 316 250 Z', brass, 3),
            flame(308, 250, 0.4), flame(364, 250, 0.4), flame(336, 252, 0.55), arm('M246 280 Q290 320 334 308', skin, 20),
                arm('M154 280 Q110 310 146 342', skin, 20)],
    ][form];
    const crown = [path('M112 92 L96 16 L146 48 L200 8 L254 48 L304 16 L288 92 Q200 60 112 92 Z', brass), light('M118 84 L108 36 L140 58 L146 76 Z'),
        oval(200, 54, 12, 14, ['#ff9a90', '#d03050'], 3), both(oval(142, 66, 8, 9, ['#a8fff0', '#2c98a8'], 3)),
        stroke('M284 88 Q300 92 304 104', '#fff0d0', 4),
        turn(-18, 304, 104, path('M304 98 L318 110 L318 144 L290 144 L290 110 Z', ['#fffdf0', '#f0c8b0'], 3),
            stroke('M297 122 L311 122 M297 132 L307 132', '#d03050', 4))];
    return figure(
        loot, on(form === 2, path('M146 250 C90 270 70 350 54 430 Q76 444 96 430 Q116 446 136 432 L264 432 Q284 446 304 430 Q324 444 346 430 C330 350 310 270 254 250 Z', robe)), legs,
        path('M154 250 C130 310 130 370 142 410 L164 398 L182 416 L202 400 L222 416 L240 398 L258 410 C270 370 270 310 246 250 Z', rags),
            rod('M140 368 Q200 384 260 368', '#9a6048', 9),
        path('M186 364 L214 364 L214 386 L186 386 Z', brass, 3),
        held,
        both(path('M130 140 C90 120 50 110 12 84 C16 150 70 210 130 206 Z', skin),
            path('M122 160 C90 150 64 136 40 118 C54 156 86 188 122 190 Z', ['#ffc8a0', '#e08878'], 0)),
        both(stroke('M52 154 q-8 12 2 18 q10 -2 8 -12', '#ffc050', 5)),
        head(skin),
        on(form === 1, path('M112 158 Q200 130 288 158 L284 206 Q240 216 200 196 Q160 216 116 206 Z', ['#ff9a64', '#d0484c']),
            both(oval(160, 178, 21, 24, '#fff6e0', 3))),
        face({ y: 176, color: '#e8902c', look: ['open', 'wide', 'calm'][form], mouth: 'none', blush: form === 1 ? '' : '#ff7a5a' }),
        path('M188 186 C180 206 176 216 190 222 Q204 228 214 218 C220 208 212 200 210 186 Z', ['#b8e870', '#6cb058'], 3),
        path('M154 224 Q200 238 250 216 Q240 244 200 246 Q166 246 154 224 Z', '#8a2c48', 3),
            path('M172 230 L178 242 L186 232 Z M222 228 L228 240 L234 224 Z', '#fff', 2),
        form === 2 ? crown : path('M118 120 C120 70 160 50 200 50 C250 50 282 74 284 122 Q240 92 200 96 Q150 96 118 120 Z', rags),
        on(form === 0, path('M276 100 L320 84 L306 112 L330 128 L282 120 Z', rags)),
    );
}

export const figures = {
    ...forms(lighthouseKnight, 'black-knight-helm', 'mounted-knight', 'lighthouse'),
    ...forms(mothQueen, 'woman-elf-face', 'angel-wings', 'moon-bats'),
    ...forms(committee, 'hydra', 'hydra-shot', 'sea-dragon'),
    ...forms(intern, 'imp', 'imp-laugh', 'ifrit'),
    ...forms(thief, 'goblin-head', 'goblin', 'robber'),
};
