// Those whom the taverns sing about.
import { both, face, figure, glow, gold, grow, head, light, move, oval, path, rod, shade, star, stroke, turn } from './kit.mjs';

const pale = ['#fff0e0', '#f0bca4'], white = ['#ffffff', '#dfe4f4', '#a9aed0'];
const hand = (x, y, skin = pale) => oval(x, y, 15, 14, skin);
const boots = (fill, left = 150, right = 400 - left) => [left,
    right].map((x) => path(`M${x - 22} 408 L${x + 22} 408 L${x + 24} 470 Q${x} 486 ${x - 28} 474 Z`, fill));
const leaf = (x, y, tilt, size = 1) =>
    move(x, y, turn(tilt, 0, 0, grow(size, 0, 0, path('M-22 0 Q0 -20 24 0 Q0 18 -22 0 Z', ['#fff09a', '#ffac48'], 3), stroke('M-30 0 L10 0', '#8a5a34', 3))));

// 阿鲁 guards a door and never asks what is behind it. The door is his shield, his spear is its key.
function doorkeeper(sworn) {
    const steel = ['#ffffff', '#b4c8e4', '#7086b0'], red = ['#ffa860', '#e8503c', '#a02c48'], wood = ['#f4bc78', '#c07a40', '#8a4c38'];
    const iron = sworn ? gold : ['#dce6f4', '#8494b4'], hinge = (y) => path(`M-72 ${y} L18 ${y} Q34 ${y + 10} 18 ${y + 20} L-72 ${y + 20} Z`, iron, 3);
    const door = [
        path('M-76 114 L-76 -40 C-76 -146 76 -146 76 -40 L76 114 Z', sworn ? gold : ['#fff0d0', '#c8a484']),
            path('M-60 114 L-60 -36 C-60 -124 60 -124 60 -36 L60 114 Z', wood),
        stroke('M-30 -88 L-30 110 M0 -100 L0 110 M30 -88 L30 110', '#8a4c38', 3), hinge(-52), hinge(70), path('M12 -8 L52 -8 L52 54 L12 54 Z', iron, 3),
        glow(32, 20, sworn ? 50 : 34), path('M25 20 A11 11 0 1 1 39 20 L44 42 L20 42 Z', ['#fffbd8', '#ffc850'], 3),
        sworn ? light('M-60 114 L-60 100 L60 100 L60 114 Z', 0.9) : '',
    ];
    return figure(
        sworn ? path('M150 258 C90 300 60 380 22 440 Q60 440 74 466 Q110 446 140 474 L270 440 L256 262 Z', red) : '',
        boots(steel), path('M140 258 Q200 240 260 258 L276 418 Q200 440 124 418 Z', sworn ? steel : ['#ffffff', '#c0d4ee']),
        path('M126 372 L274 372 L276 396 L124 396 Z', red),
        sworn ? stroke('M200 262 L200 370 M150 330 Q200 350 250 330', '#7086b0', 4) : path('M138 262 L164 256 L270 368 L240 372 Z', ['#c88850', '#8a5444']),
        rod(sworn ? 'M64 474 L64 36' : 'M64 470 L64 170', '#e8b060', sworn ? 12 : 9),
        sworn ? path('M60 40 L14 40 L14 64 L30 64 L30 76 L14 76 L14 108 L60 108 Z', gold) : path('M64 108 L84 160 L64 180 L44 160 Z', steel),
        rod('M146 286 Q104 300 72 330', sworn ? '#b4c8e4' : '#e0eaf8', 26),
            sworn ? path('M110 306 C100 262 130 250 168 258 L162 300 Q134 296 110 306 Z', gold) : '', hand(66, 334),
        sworn ? move(296, 366, ...door) : move(286, 386, grow(0.82, 0, 0, ...door)),
        head(), face({ color: '#4a8ac8', look: sworn ? 'calm' : 'open', mouth: sworn ? 'smile' : 'flat' }),
        sworn ? path('M206 66 C150 40 170 4 236 10 C320 16 372 90 340 206 C326 180 318 150 290 120 Z', red)
            : path('M150 74 Q150 24 200 20 Q250 24 250 74 Z', red),
        path('M106 184 C94 94 144 54 200 54 C256 54 306 94 294 184 L276 216 L264 148 Q200 114 136 148 L124 216 Z', steel),
        path('M130 150 Q200 112 270 150 L272 132 Q200 92 128 132 Z', sworn ? gold : iron), light('M124 118 Q140 74 186 66 Q150 90 140 118 Z', 0.7),
        sworn ? [path('M122 124 C126 70 274 70 278 124 Q200 76 122 124 Z', steel),
            stroke('M160 94 L164 82 M186 88 L187 76 M214 88 L213 76 M240 94 L236 82', '#4c5c88', 5)] : '',
    );
}

// 洛叶 asks the wind before she shoots: first with a hand at her ear, later it carries her.
function windAsker(answered) {
    const ginkgo = ['#fff8a0', '#ffcc48', '#f09038'], hair = ['#f4fffa', '#a8ecd0', '#50b8a8'], cloth = ['#ffffff', '#c8f0dc', '#78c0a8'], bark = '#c88850',
        shoe = ['#f0a058', '#a85840'];
    const bow = (x, y) => [stroke(`M${x + 40} ${y - 130} L${answered ? `${x + 130} ${y}` : `${x + 40} ${y}`} L${x + 40} ${y + 130}`, '#fff4d8', 3),
        rod(`M${x + 44} ${y - 134} Q${x + 30} ${y - 90} ${x + 4} ${y - 50} Q${x - 12} ${y} ${x + 4} ${y + 50} Q${x + 30} ${y + 90} ${x + 44} ${y + 134}`, bark,
            9), leaf(x + 24, y + 96, 150, 0.8)];
    const fan = (x, y, tilt, size) => move(x, y, turn(tilt, 0, 0, grow(size, 0, 0,
        path('M0 0 C-20 30 -60 50 -84 62 Q-78 92 -50 92 Q-40 108 -8 100 L0 78 L8 100 Q40 108 50 92 Q78 92 84 62 C60 50 20 30 0 0 Z', ginkgo),
        stroke('M-10 30 L-50 72 M-4 34 L-22 84 M4 34 L22 84 M10 30 L50 72', '#e88a34', 3))));
    return figure(
        answered ? [path('M140 120 C220 60 330 130 390 100 C384 150 350 160 334 166 C360 178 380 176 392 170 C380 226 330 240 260 230 Z', hair),
            fan(236, 262, -76, 1.5), fan(232, 268, -32, 1.5)]
            : path('M120 130 C104 230 120 250 170 256 L240 250 C300 262 320 240 350 244 C316 220 304 190 286 130 Z', hair),
        answered ? [path('M160 380 L204 384 L196 462 Q170 484 146 466 Z', shoe), path('M214 380 L256 370 L304 424 Q306 452 276 456 Z', shoe)]
            : boots(shoe, 168),
        path('M158 256 Q200 240 242 256 L282 396 Q262 412 244 398 Q222 416 200 400 Q178 416 156 398 Q138 412 118 396 Z', cloth),
            path('M146 324 Q200 340 254 324 L258 346 Q200 362 142 346 Z', ginkgo),
        path('M160 254 L200 298 L240 254 L224 250 L200 274 L176 250 Z', ['#70d0b0', '#3a9a8a'], 3),
        answered ? [bow(38, 306), rod('M160 284 L60 304', '#c8f0dc', 24), rod('M240 284 Q262 330 176 312', '#c8f0dc', 24),
            rod('M20 306 L170 306', '#fff4d8', 4),
            path('M8 306 L34 292 L34 320 Z', gold), hand(42, 306), hand(170, 308)]
            : [bow(318, 320), rod('M240 284 Q280 300 312 318', '#c8f0dc', 24), hand(314, 320)],
        head(), path('M114 180 C100 100 150 70 200 70 C250 70 300 100 286 180 Q280 150 252 134 Q214 160 156 138 Q124 156 114 180 Z', hair),
        face({ y: 182, color: '#3a9a8a', look: answered ? 'open' : 'happy', mouth: answered ? 'grin' : 'smile', brow: '#3a8a80' }),
        rod('M200 46 Q206 22 236 16', '#f0a040', 7),
        path('M200 36 C174 70 120 92 72 112 Q84 146 122 136 Q144 152 182 136 L200 108 L218 136 Q256 152 278 136 Q316 146 328 112 C280 92 226 70 200 36 Z',
            ginkgo),
        stroke('M184 70 L112 118 M192 78 L150 128 M208 78 L250 128 M216 70 L288 118', '#e88a34', 4),
        answered ? [leaf(44, 100, 30, 1.4), leaf(344, 446, 40, 1.4), leaf(96, 462, -30, 1.2), leaf(346, 54, -20, 1.3)]
            : [rod('M158 284 Q96 290 96 224', '#c8f0dc', 24), hand(100, 208), leaf(46, 150, 24, 1.3), leaf(40, 226, -16, 1.4)],
    );
}

// 乌茜 cooks shadows. The first one already looks out of the pot; later the pot flies.
function shadowCook(flying) {
    const teal = ['#8af0dc', '#36a8b0', '#24608a'], hair = ['#fff0fa', '#f4b0d8', '#c878b8'], iron = ['#b4bcd8', '#6c6c98', '#44406c'], brew = '#c8ff7a',
        night = ['#a89cff', '#5a48c4', '#2c2070'];
    const shadow = (x, y, size) => move(x, y, grow(size, 0, 0, path('M-36 24 C-40 -20 -20 -20 -26 -50 C-4 -40 4 -30 14 -34 C40 -20 36 0 36 24 Z', night),
        oval(-10, -8, 6, 9, brew, 0),
        oval(14, -8, 6, 9, brew, 0)));
    const pot = [path('M-80 -40 C-110 70 -50 90 0 90 C50 90 110 70 80 -40 Z', iron), light('M-74 -20 C-86 40 -60 66 -40 74 C-60 40 -58 0 -54 -20 Z', 0.4),
        path('M-92 -54 L92 -54 L88 -30 L-88 -30 Z', iron), path('M-60 -34 Q-58 14 -46 -6 Q-36 30 -24 0 Q-14 10 -12 -34 Z', [brew, '#5ac070'], 3)];
    const ladle = [rod('M0 0 L0 190', '#e8b060', 10), path('M-34 184 L34 184 Q30 226 0 226 Q-30 226 -34 184 Z', gold)];
    return figure(
        flying ? [path('M300 380 C350 420 380 440 392 400 C396 470 330 492 240 486 C150 492 60 490 12 440 C50 450 60 430 40 404 C80 416 100 410 120 380 Z',
            night), star(74, 452, 10),
            star(330, 446, 12), star(270, 470, 7), star(130, 470, 8)] : '',
        path('M116 140 C80 220 76 280 96 320 Q120 300 140 310 L260 310 Q290 300 306 320 C324 280 320 220 284 140 Z', hair),
        flying ? '' : boots(['#f8a050', '#b8543c'], 168),
        path(`M156 256 Q200 240 244 256 L${flying ? '262 370 L138 370' : '290 430 Q200 452 110 430'} Z`, teal),
        flying ? path('M150 254 Q200 290 250 254 L268 300 Q200 330 132 300 Z', ['#ffd080', '#f08848']) : stroke('M120 406 Q200 426 280 406', '#ffb860', 8),
        flying ? [turn(-6, 200, 380, move(196, 374, ...pot)), turn(-12, 314, 290, move(314, 236, ...ladle)), rod('M244 284 Q280 270 308 286', '#5cc8c4', 24),
            hand(314, 288), shadow(58, 202, 1.15),
            rod('M156 284 Q90 290 70 246', '#5cc8c4', 24), hand(66, 236)]
            : [shadow(200, 322, 0.95), move(200, 372, grow(0.66, 0, 0, ...pot)), both(rod('M154 284 Q116 310 136 364', '#5cc8c4', 24), hand(140, 370))],
        head(['#fff4ec', '#f0c4c0']), path('M112 196 C100 100 150 76 200 76 C250 76 300 100 288 196 Q282 160 262 138 Q230 158 206 126 Q180 160 136 140 Q118 162 112 196 Z', hair),
        face({ y: 186, color: '#58b838', look: flying ? 'happy' : 'calm', mouth: flying ? 'grin' : 'fang', brow: '#a05a98' }),
        path('M120 104 C150 60 170 30 240 10 C270 6 300 30 316 60 C290 44 270 44 262 56 C264 76 274 90 284 104 Z', teal),
        path('M124 98 Q200 66 280 98 L284 112 Q200 86 118 112 Z', ['#ffd080', '#f08848']),
        path('M54 120 Q200 62 346 120 Q200 138 54 120 Z', teal), shade('M90 122 Q200 102 310 122 Q200 134 90 122 Z', 0.25),
        flying ? [path('M322 34 A32 32 0 1 0 356 80 A28 28 0 0 1 322 34 Z', ['#fffbd0', '#ffc040']), star(206, 56, 14), star(244, 36, 8)]
            : oval(316, 64, 9, 9, gold),
    );
}

// 葛兰 strikes bargains, with a hammer. The tag with the price is still on it.
function hammerSmith(red) {
    const skin = ['#ffd0a4', '#d88a60'], beard = ['#ffb050', '#f0642c', '#b8343c'], fur = ['#fff4e0', '#d8b898', '#9a7468'], leather = ['#c88858', '#7a4438'];
    const steel = red ? ['#fff0a0', '#ff8a3c', '#d83a34'] : ['#e8f0ff', '#9aaccc', '#5c6c94'];
    const hammer = [rod('M0 0 L0 170', '#e8b878', 13), path('M-66 -38 L66 -38 L74 -26 L74 26 L66 38 L-66 38 L-74 26 L-74 -26 Z', steel, 5),
        path('M-30 -40 L30 -40 L30 40 L-30 40 Z', gold),
        light('M-66 -32 L-34 -32 L-34 -18 L-70 -18 Z', 0.7)];
    const tag = (x, y) => [stroke(`M${x} ${y - 34} L${x} ${y}`, '#fff4d8', 3),
        turn(12, x, y, path(`M${x} ${y - 8} L${x + 18} ${y + 8} L${x + 18} ${y + 50} L${x - 18} ${y + 50} L${x - 18} ${y + 8} Z`, ['#ffffff', '#f0dcb8']),
            oval(x, y + 28, 9, 9, gold, 3))];
    return figure(
        red ? path('M100 262 C60 330 40 400 24 456 L60 448 L84 476 L200 460 L316 476 L360 462 C350 400 340 330 300 262 Z', ['#6cc8d0', '#34789c', '#28487c'])
            : [turn(-38, 92, 130, move(92, 130, ...hammer)), tag(46, 206)],
        boots(leather, 146), path('M104 270 Q200 220 296 270 L312 400 Q200 450 88 400 Z', skin), path('M130 300 L270 300 L290 420 Q200 448 110 420 Z', leather),
        path('M98 372 L302 372 L306 398 L94 398 Z', gold),
        red ? [rod('M104 290 Q40 300 48 230', '#f0b088', 36), [0, 1, 2, 3].map((at) => oval(46 + at * 3, 196 - at * 15, 28, 12, gold)),
            oval(46, 214, 22, 18, skin)]
            : [rod('M104 290 Q70 290 122 236', '#f0b088', 36), rod('M296 290 Q340 330 304 368', '#f0b088', 36), oval(298, 370, 20, 18, skin)],
        path('M92 282 Q90 240 150 244 L250 244 Q310 240 308 282 L284 270 L270 296 L246 276 L226 300 L200 280 L174 300 L154 276 L130 296 L116 270 Z', fur),
        red ? [move(306, 424, turn(180, 0, 0, grow(1.12, 0, 0, ...hammer))), stroke('M244 404 L256 420 L248 438 M352 400 L366 420 L358 444', '#fff4b0', 5),
            rod('M298 286 Q344 290 318 316', '#f0b088', 36), oval(308, 318, 21, 18, skin), tag(340, 356)] : '',
        head(skin),
        path('M112 170 Q120 206 156 202 Q200 190 244 202 Q280 206 288 170 C310 250 270 300 240 316 L200 348 L160 316 C130 300 90 250 112 170 Z', beard),
        path('M200 206 Q160 196 138 228 Q170 240 200 222 Q230 240 262 228 Q240 196 200 206 Z', ['#ffd078', '#f07a34']),
        face({ y: 166, color: '#c86a2c', look: red ? 'fierce' : 'open', mouth: 'none', brow: '#b8343c' }), oval(200, 192, 16, 13, ['#ffb898', '#e07a60']),
        red ? [path('M182 330 L218 330 L226 372 L200 392 L174 372 Z', beard), path('M172 316 L228 316 L224 336 L176 336 Z', gold),
            both(path('M120 108 C70 110 40 70 52 20 C70 60 100 70 138 76 Z', ['#fffaf0', '#e8c89c'])),
            path('M110 136 C108 80 150 52 200 52 C250 52 292 80 290 136 Q200 108 110 136 Z', ['#e8f0ff', '#8a9cc4']),
                path('M106 142 Q200 104 294 142 L292 120 Q200 84 108 120 Z', gold)]
            : [path('M176 84 C150 40 180 20 200 10 C220 20 250 40 224 84 Z', beard), path('M172 72 L228 72 L228 88 L172 88 Z', gold)],
    );
}

// 无铭 never gave the shadow back. He wears it as a scarf until it outgrows him.
function nameless(blades) {
    const cloth = ['#ffffff', '#c8dcea', '#7c98b8'], dark = ['#6c8ae8', '#3c44a8', '#241a60'], eyes = '#7affea';
    const knife = (x, y, tilt) => turn(tilt, x, y, path(`M${x - 9} ${y} L${x - 9} ${y - 66} Q${x} ${y - 90} ${x + 11} ${y - 98} L${x + 9} ${y} Z`,
        ['#ffffff', '#a0f0e8']),
        path(`M${x - 17} ${y - 4} L${x + 17} ${y - 4} L${x + 17} ${y + 6} L${x - 17} ${y + 6} Z`, gold, 3),
            rod(`M${x} ${y + 8} L${x} ${y + 24}`, '#5a4aa8', 8));
    const stare = (x, y, size) => move(x, y, grow(size, 0, 0, path('M-28 -10 L-6 0 Q-18 12 -28 -10 Z M28 -10 L6 0 Q18 12 28 -10 Z', eyes, 0),
        stroke('M-20 20 L-10 26 L0 20 L10 26 L20 20', eyes, 4)));
    return figure(
        blades ? [path('M170 480 C60 440 130 330 90 250 C60 230 46 200 50 170 L22 172 L40 146 L20 124 L52 126 L62 96 L82 124 L112 132 C104 190 120 220 160 240 L250 240 C256 200 244 130 258 94 C274 50 300 30 346 10 C350 40 392 74 390 140 Q388 176 372 198 C398 240 370 300 388 350 C396 400 366 420 390 480 Z', dark),
            path('M284 160 C276 96 310 74 336 62 C364 78 380 110 372 158 Q330 200 284 160 Z', ['#241a60', '#1a1248'], 0), stare(334, 122, 1.25)]
            : [path('M230 240 C270 216 296 192 310 168 C298 140 310 110 302 82 C324 96 356 96 384 78 C396 130 398 200 362 236 C320 270 280 276 240 284 Z',
                dark), stare(346, 138, 1.05)],
        blades ? boots(['#8aa4c0', '#4c5c88'], 168) : [path('M168 380 L206 380 L196 470 Q170 486 146 474 Z', ['#8aa4c0', '#4c5c88']),
            path('M214 380 L250 372 L290 440 Q280 466 252 460 Z', ['#8aa4c0', '#4c5c88'])],
        path('M162 256 Q200 244 238 256 L250 400 Q200 420 150 400 Z', cloth), stroke('M176 262 L214 320 L200 396', '#7c98b8', 5),
            path('M152 336 L248 336 L250 356 L150 356 Z', dark),
        blades ? [path('M150 256 C110 300 90 380 80 440 L112 424 L128 450 L160 300 Z', cloth),
            path('M250 256 C290 300 310 380 320 440 L288 424 L272 450 L240 300 Z', cloth), knife(96, 330, -38),
            knife(304, 330, 38), both(rod('M158 286 Q120 300 104 334', '#c8dcea', 22), hand(100, 338, dark))]
            : [knife(84, 346, -60), rod('M162 284 Q120 300 96 340', '#c8dcea', 22), hand(92, 344, dark), rod('M238 284 Q270 310 254 340', '#c8dcea', 22),
                hand(250, 344, dark)],
        head(pale),
        face({ y: 172, color: '#3ab8b0', look: blades ? 'fierce' : 'calm', mouth: 'none', blush: '' }),
        path('M116 196 Q200 214 284 196 C280 232 246 254 200 256 C154 254 120 232 116 196 Z', dark),
        blades ? [path('M96 230 C84 120 130 70 190 44 C262 66 316 120 304 230 L272 246 C292 190 280 150 200 122 C120 150 108 190 128 246 Z', cloth),
            path('M200 78 L214 98 L200 118 L186 98 Z', gold)]
            : [path('M112 180 C96 90 150 64 200 64 C250 64 304 90 288 180 Q284 146 200 138 Q116 146 112 180 Z', cloth),
                path('M112 154 Q200 116 288 154 L288 134 Q200 96 112 134 Z', dark),
                oval(200, 126, 13, 13, gold)],
        path('M134 244 Q200 286 266 244 L274 270 Q200 310 126 270 Z', dark),
    );
}

// 汐音 knows the first verse of every song: below it her sheet is empty. Later she sings from the salt moon.
function tideSinger(moon) {
    const hair = ['#ffffff', '#bcd8ff', '#7c9ce8'], scales = ['#ffe0a0', '#ff9a6c', '#e8587c'], fin = ['#ffffff', '#ffd8c0', '#ff9a8c'],
        silk = ['#ffffff', '#c4f4ec', '#6cc8c8'];
    const sleeve = (from, to, hem) => path(`M${from} 262 Q${to} 270 ${to} ${hem} L${to + (to < 200 ? 44 : -44)} ${hem + 30} Q${from} 330 ${from} 306 Z`, silk);
    return figure(
        moon ? [rod('M346 40 L346 96', '#e8a848', 5),
            path('M362 30 C170 -30 10 100 10 264 C10 420 170 536 362 440 C230 440 84 400 84 262 C84 140 200 74 362 30 Z', ['#ffffff', '#fff0c8', '#e8c0a8']),
            oval(50, 220, 12, 16, '#f0dcc0', 0), oval(64, 330, 9, 12, '#f0dcc0', 0), oval(90, 120, 10, 8, '#f0e4cc', 0),
            path('M322 100 L370 100 L378 142 L346 168 L314 142 Z', ['#ffffe0', '#ffc850', '#f08c48']), path('M326 88 L366 88 L372 104 L320 104 Z', gold),
            path('M338 168 L354 168 L346 190 Z', gold, 3)] : '',
        path('M118 130 C70 200 92 240 70 290 C60 320 80 350 110 352 C140 340 150 330 200 330 C250 330 262 340 290 346 C316 340 330 310 316 280 C300 240 330 200 282 130 Z', hair),
        path('M296 404 C262 372 262 340 276 312 Q300 330 312 350 Q332 326 366 322 C368 366 340 400 296 404 Z', fin),
        path('M156 322 C130 400 160 476 236 478 C300 478 326 436 320 392 L288 388 C286 420 262 428 252 412 C242 392 250 350 244 322 Z', scales),
        stroke('M176 370 q12 12 24 0 q12 12 24 0 M172 400 q12 12 24 0 q12 12 24 0 M186 430 q12 12 24 0 q12 12 24 0', '#d84c78', 4),
        path('M160 256 Q200 244 240 256 L254 346 Q200 372 146 346 Z', silk),
            path('M170 252 L206 306 L238 252 L224 248 L204 280 L186 248 Z', ['#5cb8d0', '#3c78b8'], 3),
        path('M150 312 Q200 330 250 312 L254 334 Q200 352 146 334 Z', ['#5cb8d0', '#3c78b8']),
        moon ? [sleeve(238, 304, 276), hand(306, 274), sleeve(162, 96, 316), hand(102, 330)]
            : [turn(-10, 86, 300, path('M40 236 L126 236 L126 356 Q86 342 40 356 Z', ['#fffdf0', '#f0dcc0']),
                stroke('M52 262 L114 262 M52 278 L114 278', '#b89a90', 3),
                oval(68, 274, 7, 6, '#d8486c', 0), oval(96, 262, 7, 6, '#d8486c', 0), stroke('M75 274 L75 252 M103 262 L103 244', '#d8486c', 4)),
                    sleeve(162, 108, 316), hand(112, 328),
                sleeve(238, 300, 270), hand(302, 262)],
        head(['#fff0e4', '#f4bcb0']), both(path('M120 170 L84 150 Q92 176 82 192 Q100 200 122 200 Z', fin)),
        path('M112 186 C98 98 150 68 200 68 C250 68 302 98 288 186 Q280 140 230 112 Q180 156 128 146 Q116 160 112 186 Z', hair),
        face({ color: '#e8587c', look: moon ? 'happy' : 'open', mouth: moon ? 'grin' : 'oh', brow: '#6c84c8' }),
        moon ? [path('M140 100 L132 54 L160 74 L176 34 L200 66 L224 34 L240 74 L268 54 L260 100 Q200 72 140 100 Z', ['#ffffff', '#ffd0a0', '#ff8a78']),
            oval(200, 84, 12, 12, ['#e0ffff', '#5cb8d0'])]
            : [star(256, 102, 28, 12, ['#fff0a0', '#ff9a50'])],
    );
}

// 欧罗 misses the stars and lights them himself, in his nightcap, with a lamplighter's pole.
function starLighter(sown) {
    const blue = ['#b4e8ff', '#5c9cf0', '#3c58c0'], night = ['#7cb0ff', '#4458c8', '#34308c'], skin = ['#ffe0c4', '#f0ac90'];
    const ring = (sweep) => turn(-18, 200, 300, rod(`M24 300 A176 58 0 0 ${sweep} 376 300`, '#ffd078', 8));
    return figure(
        sown ? [path('M130 260 C70 300 40 380 20 450 Q110 490 200 470 Q290 490 380 450 C360 380 330 300 270 260 Z', night), star(62, 430, 10),
            star(340, 420, 13), star(316, 360, 8), star(92, 380, 8),
            ring(1)] : '',
        boots(['#f0a860', '#a85840'], 160), path('M140 262 Q200 236 260 262 C300 320 306 380 302 440 Q200 466 98 440 C94 380 100 320 140 262 Z',
            sown ? blue : ['#ffffff', '#d0e4ff', '#8cacec']),
        sown ? path('M98 424 Q200 450 302 424 L302 442 Q200 468 98 442 Z', gold)
            : [stroke('M128 310 L116 440 M160 330 L156 450 M240 330 L244 450 M272 310 L284 440', '#6c98ec', 8), rod('M62 474 L62 110', '#e8b878', 10),
                star(62, 74, 46)],
        path('M122 190 C100 260 130 330 160 370 Q176 410 206 436 Q214 400 238 370 C272 330 300 260 278 190 Z', white),
            stroke('M170 290 Q176 340 196 376 M226 290 Q226 330 214 366', '#a9aed0', 4),
        sown ? [star(160, 290, 12), star(236, 310, 14), star(194, 344, 12), star(206, 390, 9), rod('M130 296 Q80 290 62 250', '#6cacf0', 28),
            hand(58, 244, skin),
            rod('M270 296 Q320 300 340 270', '#6cacf0', 28), hand(344, 264, skin)]
            : [star(206, 330, 11), rod('M132 296 Q90 310 70 296', '#d0e4ff', 28), hand(64, 292, skin), rod('M268 296 Q316 320 290 360', '#d0e4ff', 28),
                path('M264 360 Q250 410 290 414 Q330 410 314 360 L324 344 L254 344 Z', ['#ffb868', '#c8643c']), hand(290, 352, skin), star(276, 340, 10),
                    star(304, 338, 12)],
        head(skin), path('M112 176 Q124 214 160 214 Q200 204 240 214 Q276 214 288 176 C296 240 250 276 200 276 C150 276 104 240 112 176 Z', white),
        path('M200 212 Q160 200 130 240 Q176 248 200 228 Q224 248 270 240 Q240 200 200 212 Z', white),
        face({ y: 170, color: '#4c6ce0', look: sown ? 'happy' : 'open', mouth: 'none', brow: '#ffffff' }), oval(200, 196, 18, 15, ['#ffc0a0', '#f08c78']),
        both(path('M140 138 Q160 112 188 132 Q164 134 146 150 Z', white, 3)),
        sown ? [path('M114 120 C110 56 160 14 224 24 C276 32 290 66 334 36 L354 62 C338 104 300 96 284 122 Q200 92 114 120 Z', blue), star(180, 62, 14),
            star(232, 60, 10), star(348, 46, 36)]
            : [path('M114 120 C120 50 190 10 262 34 C336 56 366 120 352 190 L330 194 C326 150 310 124 284 122 Q200 92 114 120 Z', blue),
                stroke('M190 36 Q170 60 172 96 M254 36 Q236 64 240 100 M316 70 Q290 84 284 116', '#fff4c0', 7)],
        path('M106 128 Q200 84 294 128 L292 104 Q200 64 108 104 Z', sown ? gold : white),
        sown ? [ring(0), star(44, 204, 28, -10), star(356, 222, 24), star(70, 96, 22, 14)] : star(342, 208, 26),
    );
}

export const figures = {
    'spartan-helmet': doorkeeper(false), 'visored-helm': doorkeeper(true),
    'robin-hood-hat': windAsker(false), bowman: windAsker(true),
    'witch-face': shadowCook(false), 'witch-flight': shadowCook(true),
    barbarian: hammerSmith(false), 'viking-head': hammerSmith(true),
    'ninja-mask': nameless(false), 'hooded-assassin': nameless(true),
    mermaid: tideSinger(false), 'triton-head': tideSinger(true),
    'wizard-face': starLighter(false), astrolabe: starLighter(true),
};
