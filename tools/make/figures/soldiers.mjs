// The garrison of the last evening. It was told to hold the line until sunset and has not been told anything since.
// They move in battle, so each is a list of parts from back to front: [what it moves with, its joint, its drawing].
import { both, face, figure, glow, grow, head, light, mirrored, move, oval, path, rod, stroke, turn } from './kit.mjs';

const steel = ['#ffffff', '#c4c2e0', '#7a76a4'], brass = ['#fff0b0', '#f0b050', '#a8643c'], coral = ['#ffb49a', '#e8605a', '#a83a58'],
    linen = ['#ffffff', '#f4e4c4', '#d0a080'];
const leather = ['#c88a5c', '#7a4a48'], teal = ['#b4f0d0', '#4aa898', '#2c6a80'], patina = ['#dcfce8', '#78ccb0', '#3a7c8c'];
const skin = ['#ffe4c8', '#f0b090'], ginger = ['#ffc878', '#e07a3c'], wood = ['#e8a868', '#9a5440'], stick = '#b87a4c';

// What the moths had. Cloth is drawn clockwise, holes the other way round.
const hole = (x, y, r) => `M${x - r} ${y} a${r} ${r * 0.8} 0 1 0 ${2 * r} 0 a${r} ${r * 0.8} 0 1 0 ${-2 * r} 0 Z`;
// Their sign: half a sun on a line.
const sign = (x, y, by, color = '#fff2c0') => move(x, y, grow(by, 0, 0,
    path('M-24 0 A24 24 0 0 1 24 0 Z', [color, '#ffc050'], 3), stroke('M-38 0 L38 0 M0 -33 L0 -42 M-24 -24 L-31 -31 M24 -24 L31 -31', color, 6)));
const hand = (x, y) => oval(x, y, 19, 18, skin);

// Two of a kind: the same drawing on the other side.
const pair = ([name, other], [x, y], drawing) => [[name, [x, y], drawing], [other, [400 - x, y], mirrored(drawing)]];
const boots = (metal, cloth) => pair(['left', 'right'], [174, 400],
    path('M150 392 L192 392 L190 446 L154 446 Z', cloth) + path('M146 430 L192 430 L194 474 Q156 486 122 474 Q122 452 146 448 Z',
        metal) + light('M152 436 L164 436 L162 460 L146 462 Z'));
const cape = ['cape', [200, 262],
    path(`M140 252 L260 252 C306 300 326 376 334 440 L308 430 L292 454 L262 434 L236 458 L200 438 L164 458 L138 434 L108 454 L92 430 L66 440 C74 376 94 300 140 252 Z
        ${hole(96, 392, 9)} ${hole(300, 396, 10)}`, coral)];

// 甲士 keeps his visor up, to see whether the sun has moved.
const knight = [
    cape, ...boots(steel, ['#8a7a9a', '#5a4c70']),
    ['body', [200, 400], path('M138 258 C122 310 118 370 114 402 Q200 434 286 402 C282 370 278 310 262 258 Q200 236 138 258 Z', steel) +
        path(`M156 250 L244 250 L256 408 L240 428 L222 412 L200 432 L180 414 L160 426 L144 408 Z ${hole(226, 386, 8)}`, coral) +
        path('M118 366 L282 366 L285 388 L115 388 Z', leather) + oval(200, 377, 15, 13, brass) + sign(200, 334, 0.9)],
    ['shield', [270, 284], path('M250 262 C300 256 320 300 308 340 L276 340 C276 316 264 300 250 296 Z', steel) +
        path('M300 296 L316 312 L336 298 C372 316 380 372 348 398 C316 420 266 410 256 368 C250 332 270 304 300 296 Z', steel) +
        path('M300 316 C340 310 362 348 340 380 C316 402 276 390 274 358 C274 334 284 320 300 316 Z', coral) + sign(308, 364, 0.8)],
    ['arm', [134, 284], turn(-12, 84, 350, path('M70 338 L70 160 L84 128 L98 160 L98 214 L90 222 L98 232 L98 338 Z', ['#ffffff', '#d4e4ff', '#8a9ad0']),
        stroke('M84 160 L84 320', '#8a94c8', 4), path('M46 330 L122 330 L122 346 L46 346 Z', brass), rod('M84 350 L84 378', '#8a5a50', 9)) +
        path('M150 262 C100 258 74 310 72 344 L104 352 C108 324 126 304 146 300 Z', steel) + oval(88, 358, 22, 20, steel) +
        path('M160 258 C130 246 104 266 106 292 Q134 306 158 292 Z', steel)],
    ['head', [200, 248], path('M196 54 C180 10 232 -2 270 16 L266 30 L292 30 L290 46 L308 56 C310 74 300 88 292 96 C276 66 240 56 210 62 Z', coral) + head() +
        path('M132 186 Q150 214 176 204 Q200 196 224 204 Q250 214 268 186 C274 230 250 256 230 262 L220 254 L208 272 L196 258 L184 270 L174 256 C148 252 126 230 132 186 Z', ['#d08850', '#8a4a38']) +
        face({ y: 176, apart: 37, color: '#5a7ab0' }) + stroke('M146 148 L176 152 M254 148 L224 152', '#8a4a38', 9) +
        path('M102 156 C98 88 146 50 200 50 C254 50 302 88 298 156 L292 220 Q278 242 262 238 L266 156 Q200 118 134 156 L138 238 Q122 242 108 220 Z', steel) +
        path('M94 136 C104 84 158 68 200 68 C242 68 296 84 306 136 Q200 84 94 136 Z',
            steel) + stroke('M140 100 L152 92 M170 88 L184 84 M216 84 L230 88 M248 92 L260 100', '#4a4068', 7) +
        both(oval(106, 148, 13, 13, brass)) + light('M122 180 L128 160 L130 214 L122 212 Z', 0.5)],
];

// 弩手 has aimed at the sun for so long that one eye wears a patch. She is sure that it blinked first.
const bolt = (x, y) => rod(`M${x} ${y + 20} L${x} ${y + 56}`, stick,
    4) + path(`M${x - 9} ${y + 12} L${x} ${y} L${x + 9} ${y + 12} L${x + 6} ${y + 38} L${x - 6} ${y + 38} Z`, coral, 3);
const crossbow = [
    ['cape', [250, 300], turn(24, 270, 270, path('M250 236 L300 236 L294 360 L256 360 Z', leather), bolt(258, 176), bolt(274, 166), bolt(290, 176))],
    ...boots(leather, linen),
    ['body', [200, 400], path(`M150 254 C132 300 118 370 106 414 L130 424 L152 412 L176 428 L200 414 L226 428 L248 412 L272 424 L294 414 C282 370 268 300 250 254 Z ${hole(262, 396, 8)}`, teal) +
        stroke('M200 270 L200 404', '#2c6a80', 4) + path('M134 350 L266 350 L271 370 L129 370 Z',
            leather) + path('M142 252 Q200 290 258 252 L262 274 Q200 312 138 274 Z', coral)],
    ['head', [200, 248], path('M112 130 C88 190 96 250 84 300 L100 296 L108 320 L122 298 L138 306 C150 260 140 200 150 150 Z', ginger) +
        path('M80 282 L134 286 L132 300 L78 296 Z', teal, 3) + head(skin) + face({ color: '#3a9a7a', brow: '#b05a30' }) +
        path('M112 190 C108 140 130 112 200 108 C270 112 292 140 288 190 L268 146 L222 134 L196 150 L168 134 L134 150 Z',
            ginger) + stroke('M120 204 L220 168 L280 140', '#4a3a5a', 6) +
        path('M212 158 Q240 144 268 158 L266 188 Q240 212 216 188 Z', ['#7a5a8a', '#4a3a5a']) + sign(241, 184,
            0.45) + path('M132 112 C132 52 164 34 200 34 C236 34 268 52 268 112 Z', steel) +
        path('M62 128 C76 100 140 92 200 92 C260 92 324 100 338 128 C330 146 262 132 200 132 C138 132 70 146 62 128 Z', steel) +
        light('M150 90 C150 62 164 50 180 46 L172 92 Z', 0.6) + path('M226 58 L252 64 L250 88 L224 84 Z', coral, 3) + stroke('M220 66 L230 68 M246 74 L256 76',
            '#fff2c0', 3)],
    ['arm', [200, 330], both(path('M154 262 C110 270 100 320 118 352 L152 372 L172 350 L146 328 C142 312 152 300 166 292 Z', teal)) +
        stroke('M60 362 L200 330 L340 362', '#fff2d8',
            4) + path('M40 368 C70 318 130 300 200 300 C270 300 330 318 360 368 L342 374 C316 340 264 326 200 326 C136 326 84 340 58 374 Z', wood) +
        path('M176 292 L224 292 L230 392 L170 392 Z', wood) + path('M200 272 L220 306 L206 306 L206 348 L194 348 L194 306 L180 306 Z',
            brass) + both(hand(164, 368))],
];

// 旗手 is the youngest. The helm was his father's, the moths in the banner are his own: he has given them names.
const small = (...parts) => grow(0.9, 180, 480, move(-12, 0, ...parts));
const bearer = [
    ...boots(leather, coral).map(([name, joint, drawing]) => [name, joint, small(drawing)]),
    ['body', [190, 400], small(path('M148 256 C128 310 120 370 112 408 Q200 440 288 408 C280 370 272 310 252 256 Z',
        linen) + path('M126 352 L274 352 L279 374 L121 374 Z', leather) +
        sign(200, 330, 1, '#e8605a') + path('M232 386 L262 382 L264 406 L236 410 Z', coral, 3))],
    ['shield', [130, 300], small(path('M156 260 C110 262 84 310 92 350 L122 350 C122 326 138 306 156 300 Z', linen) + hand(106, 358))],
    ['arm', [306, 350], rod('M320 18 L320 476', stick, 9) + path('M306 20 L320 -2 L334 20 L320 32 Z', brass) +
        path(`M314 132 C270 112 220 150 170 134 C130 120 100 142 62 134 L90 96 L66 80 L84 66 L58 30 C92 40 128 22 168 34 C220 52 270 6 314 30 Z ${hole(122, 62, 10)} ${hole(286, 104, 8)}`,
            ['#fff4c0', '#ffc45a', '#e8803c']) + sign(184, 82, 1.05, '#ff8a6a')],
    ['head', [186, 280], small(head(['#ffe8d0', '#f4b898']) + face({ y: 178, color: '#b0683a', mouth: 'grin', look: 'wide' }) +
        path('M96 158 C88 84 140 52 200 52 C260 52 312 84 304 158 Q200 130 96 158 Z', steel) + path('M86 152 Q200 114 314 152 L316 174 Q200 138 84 174 Z',
            brass) +
        stroke('M236 80 L250 100 L240 112', '#7a76a4', 5) + light('M122 138 C124 104 144 84 164 76 L152 130 Z', 0.6))],
    ['arm', [306, 350], path('M238 298 C270 296 296 320 306 346 L286 366 C270 348 250 342 232 340 Z', linen) + hand(312, 356)],
];

// 巨像 was the monument of the garrison. When the others had to stay it stepped down, and somebody knitted it a scarf.
const lamp = (x) => glow(x, 74, 18) + path(`M${x - 9} 92 L${x - 9} 72 A9 9 0 0 1 ${x + 9} 72 L${x + 9} 92 Z`, ['#fffbe0', '#ffc050'], 3);
const giant = [
    ...pair(['left', 'right'], [156, 396], path('M112 380 L190 380 L190 440 L116 440 Z', patina) +
        path('M88 430 L194 430 L196 480 L76 480 L94 462 Z', ['#fff4e4', '#b8a4b0']) + stroke('M112 448 L168 448 M118 462 L150 462', '#9a8498', 4)),
    ['body', [200, 400], path('M84 238 C100 206 300 206 316 238 L290 398 Q200 424 110 398 Z', patina) +
        path('M104 366 L296 366 L290 402 Q200 426 110 402 Z', brass) + glow(192, 330, 46) + sign(186, 348, 1.4)],
    ...pair(['arm', 'shield'], [96, 256], path('M128 216 C60 206 26 260 26 330 L88 338 C92 306 108 290 130 280 Z', patina) +
        light('M60 262 C70 240 92 230 112 230 L104 246 C84 250 74 264 66 284 Z', 0.6) + path('M20 318 L94 324 L92 348 L18 342 Z', brass) +
        path('M12 346 C26 330 86 334 98 352 L102 402 Q60 426 12 406 Z', patina) + stroke('M36 412 L36 386 M58 416 L58 388 M80 410 L80 386', '#3a7c8c', 5)),
    ['head', [200, 236], path('M112 84 L110 30 L146 30 L146 48 L172 48 L172 30 L206 30 L206 48 L230 48 L240 36 L252 52 L266 46 L288 84 L284 108 L116 108 Z',
        brass) +
        lamp(152) + lamp(200) + lamp(248) + path('M102 108 L298 108 C300 150 296 190 286 212 Q250 248 200 250 Q150 248 114 212 C104 190 100 150 102 108 Z',
            patina) +
        path('M92 94 L308 94 L304 120 L96 120 Z', brass) + path('M188 158 L212 158 L220 196 Q200 206 180 196 Z', patina,
            3) + stroke('M178 218 Q200 230 222 218', '#2c5a70', 6) +
        both(oval(154, 176, 25, 25, '#2c5a70'), glow(154, 178, 32), oval(154, 178, 16, 17, ['#fffbe0', '#ffb040'], 0),
            path('M116 158 L180 134 L186 150 L124 176 Z', ['#ecfff0', '#8ad8bc']))],
    ['head', [200, 236], path('M108 228 Q200 270 292 228 L298 256 Q200 304 102 256 Z', coral) +
        path(`M236 264 L272 256 L284 348 L272 340 L262 354 L252 342 L242 352 Z ${hole(260, 314, 8)}`, coral)],
];

export const soldiers = { 'old-knight': knight, 'old-crossbow': crossbow, 'old-bearer': bearer, 'old-giant': giant };
export const figures = Object.fromEntries(Object.entries(soldiers).map(([name, parts]) => [name, figure(parts.map(([, , drawing]) => drawing))]));
