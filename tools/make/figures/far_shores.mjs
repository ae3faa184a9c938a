// Those who came from the far shores of the dusk.
import { both, face, figure, gold, grow, head, light, move, oval, path, rod, stroke, turn } from './kit.mjs';

const flame = ['#fffbd0', '#ffc040'];

// A closed row of bows around (x, y): those that swell make clouds and treetops, those that sink make shaggy fur.
function fringe(x, y, w, h, bows, swell, fill, width) {
    const at = (bow, by) => `${Math.round(x + w * by * Math.sin((bow * 2 * Math.PI) / bows))} ${Math.round(y - h * by * Math.cos((bow * 2 * Math.PI) / bows))}`;
    return path(`M${at(0, 1)} ${Array.from({ length: bows }, (_, bow) => `Q${at(bow + 0.5, swell)} ${at(bow + 1, 1)}`).join(' ')} Z`, fill, width);
}
const placed = (x, y, by, lean, ...parts) => move(x, y, turn(lean, 0, 0, grow(by, 0, 0, ...parts)));
const when = (so, ...parts) => (so ? parts : []);
const spark = (x, y, size) => placed(x, y, size / 20, 0, path('M0 -20 Q3 -3 20 0 Q3 3 0 20 Q-3 3 -20 0 Q-3 -3 0 -20 Z', flame, 3));
const bolt = (x, y, by = 1, lean = 0) => placed(x, y, by, lean, path('M4 -42 L-22 6 L-4 6 L-14 42 L22 -12 L4 -12 L20 -42 Z', ['#fffde0', '#ffd23c']));

const sandglass = (x, y, by, lean = 0) => placed(x, y, by, lean,
    path('M-25 -40 C-25 -12 -5 -10 -5 0 C-5 10 -25 12 -25 40 L25 40 C25 12 5 10 5 0 C5 -10 25 -12 25 -40 Z', ['#f4ffff', '#a8dcec']),
    path('M-19 -20 L19 -20 C14 -8 2 -6 0 8 C-2 -6 -14 -8 -19 -20 Z', flame, 0), path('M-21 37 Q0 2 21 37 Z', flame, 0),
    path('M-34 -52 L34 -52 L34 -39 L-34 -39 Z', gold), path('M-34 39 L34 39 L34 52 L-34 52 Z', gold));

// 塞图 puts one grain of sand back, then the whole clock, and in the end the sand runs upwards around him.
function sandReader(stage) {
    const fur = ['#fff0cc', '#f0bc78', '#c8804c'], linen = ['#ffffff', '#d8dcf4'], blue = ['#8ab8ff', '#4068d8', '#2c3c98'], arm = '#f0bc78';
    const floats = stage === 3;
    const whirl = path('M72 408 Q200 356 328 408 Q318 438 284 446 Q270 466 238 470 Q220 490 196 490 Q180 478 164 470 Q132 464 116 446 Q82 438 72 408 Z',
        ['#fff2b4', '#f0a848', '#c87038']) +
        stroke('M116 446 Q200 466 276 438 M164 470 Q204 480 240 464', '#b86a34', 5);
    return figure(
        when(floats, rod('M200 34 C434 34 434 396 200 396 C-34 396 -34 34 200 34 Z', '#7cf0dc', 11)),
        when(stage === 2, path('M140 262 C90 300 70 390 62 452 Q200 480 338 452 C330 390 310 300 260 262 Z', blue)),
        when(floats, whirl),
        floats ? path('M90 404 C96 366 150 350 200 352 C250 350 304 366 310 404 C306 436 250 430 200 420 C150 430 94 436 90 404 Z', linen)
            : [both(rod('M174 400 L172 458', arm, 18), path('M146 470 Q150 450 186 454 L188 480 L146 480 Z', gold)),
                path('M154 336 L246 336 L274 428 Q200 446 126 428 Z', linen)],
        path('M158 262 Q200 246 242 262 L248 352 L152 352 Z', fur), path('M182 344 L218 344 L226 426 L200 438 L174 426 Z', blue),
            path('M148 334 L252 334 L254 352 L146 352 Z', gold),
        path('M104 120 C84 190 92 262 108 300 L164 290 L236 290 L292 300 C308 262 316 190 296 120 Z', blue),
        both(stroke('M104 210 L140 206 M102 242 L142 236 M108 274 L146 266', '#ffe08a', 8)),
        when(stage === 1, rod('M150 284 Q110 310 122 356', arm, 18), rod('M250 284 Q300 310 322 236', arm, 18)),
        when(stage === 2, rod('M322 470 L322 190', '#c88a48', 10), rod('M250 284 Q290 320 322 310', arm, 18), rod('M150 284 Q100 300 92 350', arm, 18)),
        when(floats, both(rod('M150 284 Q84 306 108 352 Q130 384 164 386', arm, 18))),
        path('M130 256 Q200 316 270 256 L284 282 Q200 346 116 282 Z', gold), stroke('M128 274 Q200 330 272 274', '#4068d8', 7),
        both(path('M124 124 C100 80 100 40 112 10 C146 30 176 60 186 96 Z', fur),
            path('M132 104 C118 78 118 56 122 38 C142 54 156 72 162 94 Z', ['#f0908c', '#b85868'], 0)),
        path('M114 150 C114 96 152 76 200 76 C248 76 286 96 286 150 C286 196 250 210 236 228 Q200 258 164 228 C150 210 114 196 114 150 Z', fur),
        path('M170 196 Q200 176 230 196 C238 226 222 240 200 242 C178 240 162 226 170 196 Z', ['#fffaf0', '#f8dcb4'], 0),
        path('M184 194 Q200 186 216 194 Q212 210 200 212 Q188 210 184 194 Z', '#3a2140', 0),
            stroke('M200 212 L200 220 M184 222 Q192 230 200 220 Q208 230 216 222'),
        face({ y: 160, apart: 44, color: '#3c78d8', look: stage === 2 ? 'open' : 'calm', mouth: 'none', blush: null }),
            both(stroke('M140 172 Q126 184 124 200', '#3a2140', 5)),
        when(stage === 1, oval(122, 358, 15, 15, fur), oval(324, 230, 15, 15, fur), spark(334, 186, 34)),
        when(stage === 2, sandglass(322, 134, 1.25), oval(322, 308, 15, 15, fur), oval(92, 352, 15, 15, fur), spark(84, 380, 22)),
        when(floats, sandglass(200, 350, 1.05, 14), both(oval(160, 386, 16, 15, fur), spark(31, 250, 20), spark(44, 130, 30), spark(76, 352, 16))),
        path('M118 120 Q200 70 282 120 L278 136 Q200 92 122 136 Z', gold),
        floats ? path('M158 94 Q138 50 166 22 Q160 62 200 68 Q240 62 234 22 Q262 50 242 94 Q200 78 158 94 Z', gold) + oval(200, 40, 27, 27,
            ['#fffbd0', '#ff9a3c']) :
            oval(200, 98, 13 + stage * 2, 13 + stage * 2, ['#8affea', '#2a9ab0']),
    );
}

const leaf = (x, y, lean, fill, by = 1) => placed(x, y, by, lean, path('M0 -20 Q20 -2 0 20 Q-20 -2 0 -20 Z', fill, 3));
const lantern = (x, y) => rod(`M${x} ${y - 44} L${x} ${y - 20}`, '#b88058', 3) + oval(x, y, 20, 23, ['#fff6c0', '#ff8a4c']) +
    path(`M${x - 12} ${y - 24} L${x + 12} ${y - 24} L${x + 12} ${y - 16} L${x - 12} ${y - 16} Z`, gold, 3);
const nest = oval(206, 40, 28, 25, ['#f0faff', '#78b0f0']) + path('M230 32 L250 40 L230 46 Z', gold, 3) + oval(216, 34, 4, 5, '#2a1733', 0) +
    path('M166 58 Q204 74 244 58 L232 84 L178 84 Z', ['#d8a070', '#84563e']);

// 柯木 carries three hundred years of leaves on his shoulders; a plaster helps a little.
function lateLeaf(stage) {
    const bark = ['#f8d4a4', '#c89468', '#84563e'], twig = '#c08c60', moss = ['#d8f09a', '#6cac5c'];
    const leaves = [['#e8ff9a', '#8ccc4c', '#3c8a4c'], ['#fff09a', '#ffa844', '#d0583c'], ['#fffbd0', '#ffd858', '#e8943c']][stage - 1],
        fresh = [leaves[0], leaves[1]];
    const heap = (by) => fringe(94, 274, 42 * by, 38 * by, 8, 1.3, leaves);
    return figure(
        when(stage === 1, fringe(200, 92, 112, 56, 10, 1.25, leaves)),
        when(stage === 2, fringe(200, 102, 140, 56, 12, 1.25, leaves)),
        when(stage === 3, both(fringe(92, 128, 66, 66, 9, 1.25, leaves)), fringe(200, 88, 124, 66, 10, 1.22, leaves)),
        path('M136 240 C140 320 130 390 112 430 Q96 456 66 472 Q110 488 142 470 Q166 490 200 470 Q234 490 258 470 Q290 488 334 472 Q304 456 288 430 C270 390 260 320 264 240 Z', bark),
        stroke('M160 350 Q168 400 150 440 M238 360 Q232 410 246 440', '#84563e', 5),
        path('M118 120 C108 180 118 250 150 262 Q200 280 250 262 C282 250 292 180 282 120 Z', bark),
        when(stage === 1, rod('M276 300 Q330 340 304 392', twig, 20), stroke('M304 392 L292 414 M304 392 L316 414', twig, 9),
            both(heap(1.16), leaf(74, 262, -30, fresh))),
        when(stage === 2, rod('M340 478 L332 330 Q330 306 352 304', '#a06c4c', 11), rod('M270 310 Q300 370 334 358', twig, 20),
            both(heap(1.24), leaf(64, 262, -30, fresh))),
        when(stage === 3, both(heap(1), lantern(46, 238), rod('M134 320 Q70 376 48 318', twig, 21),
            stroke('M48 316 L32 296 M48 316 L50 290 M48 316 L68 298', twig, 9)),
            leaf(200, 404, 0, ['#ffffff', '#ffe45c'], 1.3)),
        when(stage < 3, rod('M130 336 Q196 360 250 306 L280 272', twig, 20), stroke('M268 276 L290 256 M274 280 L304 268 M276 288 L306 286', twig, 10)),
        when(stage === 2, placed(86, 290, 1, 24, path('M-26 -11 L26 -11 L26 11 L-26 11 Z', ['#fffaf0', '#f0d8c8'], 3),
            path('M-9 -11 L9 -11 L9 11 L-9 11 Z', '#f0a0a0', 0))),
        face({ y: 180, color: '#5a9a3c', look: ['open', 'calm', 'happy'][stage - 1], mouth: stage === 1 ? 'flat' : 'none', brow: '#5a8a3c' }),
        when(stage === 3, path('M134 212 Q168 196 200 210 Q232 196 266 212 Q276 240 254 252 Q260 284 232 290 Q228 322 200 336 Q172 322 168 290 Q140 284 146 252 Q124 240 134 212 Z',
            moss),
            stroke('M176 262 Q178 284 190 298 M224 262 Q222 284 210 298', '#5a9a54', 4),
                path('M182 226 Q200 232 218 226 Q214 246 200 246 Q186 246 182 226 Z', '#a8324a', 3)),
        when(stage === 2, path('M200 212 Q222 200 246 222 Q262 232 270 222 Q262 250 232 244 Q212 242 200 226 Q188 242 168 244 Q138 250 130 222 Q138 232 154 222 Q178 200 200 212 Z', moss)),
        fringe(200, 104, 88, 30, 9, 1.3, leaves), leaf(140, 64, -40, fresh),
        stage === 2 ? nest : leaf(206, 52, 12, fresh), leaf(262, 72, 50, fresh),
        when(stage === 3, both(leaf(70, 110, -50, fresh), leaf(86, 158, -20, fresh))),
    );
}

const doll = (x, y, dress, lean = 0) => placed(x, y, 1, lean,
    path('M-12 18 L12 18 L24 56 Q0 64 -24 56 Z', dress), stroke('M-14 26 L-28 38 M14 26 L28 38', '#fff0e0', 7), oval(0, 0, 22, 21, ['#fff4e4', '#f0c8a8']),
    oval(-8, 2, 3, 4, '#2a1733', 0), oval(8, 2, 3, 4, '#2a1733', 0), path('M-22 -2 Q-20 -24 0 -24 Q20 -24 22 -2 Q0 -16 -22 -2 Z', dress, 3));
const yarn = (x, y, size, fill) => fringe(x, y, size, size, 8, 1.3, fill) +
    stroke(`M${x - size * 0.7} ${y + 4} Q${x} ${y - size} ${x + size * 0.8} ${y - 6} M${x - size * 0.6} ${y + 18} Q${x} ${y - size * 0.4} ${x + size * 0.8} ${y + 10}`, '#c8a4d0', 4);
const cross = (x, y, by, lean = 0) => placed(x, y, by, lean, rod('M-50 0 L50 0 M0 -16 L0 22', '#f0b04a', 11));

// 弥絮 pulls the strings of her dolls. Her own go up and out of the picture.
function stringed(stage) {
    const hair = ['#ffffff', '#f4e0f0', '#c8a4d0'], gown = ['#e0fff4', '#6cd8c0', '#2c8a94'], rose = ['#ffd0d4', '#f0607c'], lemon = ['#fff6b0', '#f0a848'],
        porcelain = '#fbdccc';
    const hangs = stage === 3, string = (d) => stroke(d, '#fff6d8', 5), arm = (d) => rod(d, porcelain, 15);
    const sleeve = path('M158 262 C130 262 112 284 104 312 L140 326 C150 312 160 304 172 300 Z', hangs ? rose : gown),
        hand = (x, y) => oval(x, y, 13, 13, porcelain);
    return figure(
        when(hangs, string('M34 8 L50 222 M66 8 L58 222 M366 8 L350 222 M334 8 L342 222'),
            [-44, -22, 0, 22, 44].map((lean) => turn(lean, 200, 170, rod('M200 80 L200 34', '#f0b04a', 6),
                oval(200, 30, 12, 12, lean % 44 ? lemon : rose, 3)))),
        when(!hangs, string('M200 8 L200 60')), when(stage === 2, string('M24 8 L66 290 M376 8 L334 290')),
        hangs ? path('M112 140 C40 220 90 290 50 350 Q30 390 14 384 Q24 440 84 420 Q130 440 150 350 L250 350 Q270 440 316 420 Q376 440 386 384 Q370 390 350 350 C310 290 360 220 288 140 Z', hair)
            : path('M112 140 C60 220 70 320 96 360 Q120 380 140 350 L260 350 Q280 380 304 360 C330 320 340 220 288 140 Z', hair),
        hangs ? both(turn(10, 176, 420, rod('M176 410 L176 452', porcelain, 14), path('M162 448 L190 448 L182 486 Q174 492 168 484 Z', rose)))
            : both(rod('M178 420 L178 462', porcelain, 14), path('M154 466 Q174 448 192 466 L192 481 L152 481 Z', rose)),
        grow(hangs ? 1.14 : 1, 200, 250,
            stage > 1 ? path('M170 270 C120 330 80 390 76 432 Q104 452 128 436 Q160 456 200 440 Q240 456 272 436 Q296 452 324 432 C320 390 280 330 230 270 Z',
                hangs ? gown : rose) : '',
            path('M162 256 L238 256 C246 320 276 360 290 412 Q268 430 246 414 Q224 434 200 416 Q176 434 154 414 Q132 430 110 412 C124 360 154 320 162 256 Z',
                hangs ? rose : gown),
            hangs ? stroke('M118 396 Q134 414 156 398 Q178 418 200 400 Q222 418 244 398 Q266 414 282 396', '#fff0c0', 5) : ''),
        path('M152 318 Q200 334 248 318 L252 336 Q200 352 148 336 Z', hangs ? gown : rose), both(path('M200 326 L166 308 L166 346 Z', lemon, 3)),
        stage === 1 ? [arm('M128 316 L112 356'), hand(110, 360), sleeve, string('M336 8 L334 226'), arm('M262 300 L306 288 L332 238'), hand(334, 230),
            turn(-34, 250, 280, path('M242 262 C270 262 288 284 296 312 L260 326 C250 312 240 304 228 300 Z', gown)),
            string('M66 384 L66 410 M110 366 L66 402 M110 366 L92 420'), doll(70, 410, rose, -6)] : [],
        stage === 2 ? both(arm('M124 312 L74 300'), hand(70, 298), turn(30, 150, 280, sleeve), string('M26 306 L44 390 M70 300 L62 370 M108 306 L80 396'),
            cross(68, 302, 0.8)) + doll(62, 390, lemon, 8) + doll(338, 390, lemon, -8) : [],
        hangs ? both(arm('M130 300 L84 300 L62 232'), hand(58, 226), turn(34, 150, 280, sleeve), oval(84, 300, 10, 10, lemon, 3), string('M58 232 L52 372')) +
            doll(52, 390, lemon, 10) + doll(348, 390, lemon, -10) : [],
        head(['#fff4ea', '#f4c8b4']), face({ color: '#e0607c', look: 'calm', mouth: stage === 1 ? 'smile' : 'flat' }),
        when(stage > 1, both(stroke('M180 214 L180 238', '#a8607c', 3))),
        path('M112 172 C100 96 146 62 200 62 C254 62 300 96 288 172 C276 140 256 130 232 132 Q214 132 200 112 Q186 132 168 132 C144 130 124 140 112 172 Z',
            hair),
        when(hangs, stroke('M278 186 L262 196 L266 208 L250 220', '#e8a03c', 4)),
        both(rod(stage > 1 ? 'M72 44 L134 116' : 'M82 58 L130 112', '#f0b04a', 5), oval(stage > 1 ? 70 : 80, stage > 1 ? 42 : 56, 9, 9, rose, 3),
            yarn(110, 88, 32 + stage * 3, hair)),
    );
}

// 阿嗔 was told to calm down. He did; the thunder did not.
function thunderMonk(stage) {
    const skin = ['#ffb890', '#f0705c', '#b83c58'], robe = ['#ffffff', '#d4f0f0', '#7cb0c8'], sash = ['#5cd8d0', '#24808c'], horn = ['#fffbe0', '#f0c070'],
        hide = ['#fff0a0', '#ffa83c'], limb = '#f07c64';
    const hair = [['#e8f4ff', '#8ca8e0'], ['#fffce0', '#ffd040'], ['#ffffff', '#b8e8ff']][stage - 1], sits = stage === 3;
    const drum = (x, y) => oval(x, y, 36, 36, ['#ffc45c', '#c06a34']) + oval(x, y, 26, 26, ['#fffbe8', '#f0d0a0'], 3) + bolt(x, y, 0.42);
    const beads = [-2, -1, 0, 1, 2].map((at) => oval(200 + at * 25, 306 - at * at * 7, 12, 12, at ? hide : sash, 3));
    return figure(
        when(stage === 2, rod('M50 236 C10 10 390 10 350 236', '#f0b04a', 9), both(drum(50, 226), drum(54, 130), drum(112, 50)), drum(200, 46)),
        when(sits, [-84, -56, -28, 0, 28, 56, 84].map((lean) => turn(lean, 200, 196, bolt(200, 50, 0.95))),
            fringe(200, 440, 168, 44, 13, 1.3, ['#ffffff', '#b8d8ff', '#7c90d8'])),
        sits ? path('M200 66 C280 60 310 130 300 200 Q300 270 326 318 Q270 320 250 280 L150 280 Q130 320 74 318 Q100 270 100 200 C90 130 120 60 200 66 Z', hair)
            : fringe(200, 134, stage === 1 ? 126 : 108, 104, 11, 0.7, hair),
        sits ? path('M60 424 C70 376 140 366 200 372 C260 366 330 376 340 424 C330 450 250 440 200 428 C150 440 70 450 60 424 Z', robe)
            : both(path('M128 380 L198 380 L194 452 L132 452 Z', hide), stroke('M134 412 L152 416 M134 432 L148 434 M192 420 L176 424', '#a85030', 6),
                path('M112 480 Q112 446 160 448 L190 450 L190 480 Z', skin)),
        path('M110 282 C120 244 280 244 290 282 L280 392 Q200 412 120 392 Z', skin),
        path('M150 252 L290 290 L282 394 Q200 414 118 394 L114 350 Z', robe), stroke('M140 270 Q170 340 264 362 M222 276 Q236 320 276 340', '#7cb0c8'),
        path('M116 366 Q200 386 284 366 L286 390 Q200 412 114 390 Z', sash), beads,
        stage === 2 ? both(rod('M136 292 Q84 300 66 336', limb, 34), rod('M84 366 L42 262', '#f0d0a0', 9), oval(40, 260, 13, 13, horn),
            oval(68, 330, 22, 20, skin))
            : both(rod('M120 288 Q84 350 180 340', limb, 30)) + path('M176 362 C172 330 184 306 200 298 C216 306 228 330 224 362 Q200 374 176 362 Z',
                skin) + stroke('M200 302 L200 364'),
        when(sits, bolt(200, 376, 0.7, 8)),
        head(skin), both(path('M134 112 C100 96 92 56 108 24 C122 52 146 66 170 82 Z', horn), stroke('M108 66 Q122 70 130 60', '#c8884c', 4)),
        path('M122 136 Q128 86 200 82 Q272 86 278 136 L254 116 L240 134 L220 110 L200 132 L180 110 L160 134 L146 116 Z', hair),
        face({ color: '#f0b030', look: ['fierce', 'fierce', 'asleep'][stage - 1], mouth: ['flat', 'grin', 'smile'][stage - 1], blush: '#ff5c5c' }),
        when(stage === 1, bolt(200, 50, 0.9, 12)),
        both(path('M178 222 L182 206 L190 222 Z', '#fff', 2)),
    );
}

const board = (x, y, lean, word) => placed(x, y, 1, lean, path('M-36 -32 L36 -32 L36 32 L-36 32 Z', ['#ffe4a8', '#d8985c']), stroke(word, '#7a2a3c', 6));
const closed = 'M-14 -20 L-25 0 M-19 -8 L-19 20 M-9 -6 L25 -6 M8 -20 L8 20 M8 -6 Q2 8 -10 14 M8 -6 Q14 8 26 14';
const cold = 'M-23 -13 L-17 -6 M-25 15 L-16 3 M6 -20 L6 18 L0 14 M-10 -6 L1 -6 L-10 11 M20 -12 L9 -3 M8 -3 L23 13';

// 团雪 sells ice where nobody sweats. Business is bad, so in the end it closes the shop and eats the goods.
function iceSeller(stage) {
    const fur = ['#ffffff', '#dceeff', '#94b8f0'], skin = ['#c4e4ff', '#80a8f0'], ice = ['#f0ffff', '#98e8f8', '#50b0e0'], straw = ['#fff0a8', '#e8b050'],
        wood = '#c88a48',
        red = ['#ff9c90', '#e0485c'];
    const block = (x, y) => placed(x, y, 0.95, 0, path('M-34 -20 L0 -36 L34 -20 L34 24 L0 40 L-34 24 Z', ice),
        stroke('M-34 -20 L0 -4 L34 -20 M0 -4 L0 40', '#ffffff', 4));
    const lolly = (x, y, by, lean) => placed(x, y, by, lean, rod('M0 30 L0 70', '#f0d0a0', 9),
        path('M-26 34 L-26 -16 Q-26 -46 0 -46 Q26 -46 26 -16 L26 34 Z', red),
        light('M-16 24 L-16 -14 Q-16 -32 -4 -34 L-4 24 Z', 0.6));
    const tuft = 'M200 44 Q206 62 232 50 Q232 68 264 66 Q264 86 294 96 Q290 114 316 134 Q302 150 322 180 Q302 190 308 222 Q280 222 272 248 Q236 246 200 262 Q164 246 128 248 Q120 222 92 222 Q98 190 78 180 Q98 150 84 134 Q110 114 106 96 Q136 86 136 66 Q168 68 176 34 Q182 54 200 44 Z';
    const coat = 'M200 236 Q280 240 296 300 Q296 322 318 344 Q304 364 316 400 Q296 412 296 444 Q272 444 262 466 Q230 456 200 470 Q170 456 138 466 Q128 444 104 444 Q104 412 84 400 Q96 364 82 344 Q104 322 104 300 Q120 240 200 236 Z';
    return figure(
        when(stage === 3, path('M12 478 C-10 130 70 34 200 34 C330 34 410 130 388 478 Z', ice),
            stroke('M14 400 L386 400 M14 310 L386 310 M26 220 L374 220 M58 130 L342 130', '#ffffff', 5),
            stroke('M60 404 L60 472 M340 404 L340 472 M36 314 L36 396 M364 314 L364 396 M66 224 L66 306 M334 224 L334 306 M110 70 L96 126 M290 70 L304 126',
                '#ffffff', 5)),
        when(stage === 2, rod('M26 286 Q200 246 374 286', wood, 11), both(stroke('M44 286 L20 360 M44 286 L74 360', '#fff0c0', 4), block(46, 372))),
        both(path('M104 484 Q100 440 146 440 Q190 440 188 484 Z', fur)),
        stage === 1 ? grow(0.8, 200, 470, path(coat, fur)) : path(coat, fur),
        when(stage === 2, path('M132 330 L268 330 L278 430 Q200 452 122 430 Z', ['#6ca8f8', '#3c60c0']), board(200, 384, 0, cold)),
        when(stage === 1, path('M236 250 L270 250 L286 334 L250 340 Z', red), stroke('M250 324 L282 318', '#ffe0b0', 5)),
        path(tuft, fur), when(stage === 1, path('M124 238 Q200 282 276 238 L282 262 Q200 308 118 262 Z', red)),
        path('M130 176 C120 116 170 112 200 134 C230 112 280 116 270 176 C270 226 236 236 200 236 C164 236 130 226 130 176 Z', skin),
        face({ y: 172, apart: 34, color: '#3c68c8', look: ['wide', 'open', 'happy'][stage - 1], mouth: ['oh', 'grin', 'fang'][stage - 1], blush: '#ff90b0' }),
        when(stage === 1, lolly(326, 300, 1.1, 16), both(oval(110, 356, 26, 24, fur))),
        when(stage === 2, path('M70 96 Q200 -70 330 96 Q200 130 70 96 Z', straw), stroke('M200 16 L150 104 M200 16 L250 104 M200 16 L200 110', '#b87838', 4),
            both(oval(92, 290, 28, 24, fur))),
        when(stage === 3, stroke('M146 290 L200 330 L254 290', '#b87838', 5), placed(200, 370, 1.3, -5, board(0, 0, 0, closed)), lolly(336, 230, 1.4, 10),
            oval(322, 330, 30, 26, fur),
            oval(80, 350, 30, 26, fur),
            both(path('M134 96 Q166 84 194 98 Q192 128 164 128 Q136 126 134 96 Z', ['#4c4480', '#ff8a5c'])), stroke('M190 100 L210 100', '#2a1733', 6)),
    );
}

export const figures = {
    anubis: sandReader(1), horus: sandReader(2), 'sands-of-time': sandReader(3),
    'tree-face': lateLeaf(1), 'shambling-mound': lateLeaf(2), 'holy-oak': lateLeaf(3),
    puppet: stringed(1), 'voodoo-doll': stringed(2), 'android-mask': stringed(3),
    oni: thunderMonk(1), 'lightning-mask': thunderMonk(2), 'thunder-struck': thunderMonk(3),
    sasquatch: iceSeller(1), 'ice-golem': iceSeller(2), igloo: iceSeller(3),
};
