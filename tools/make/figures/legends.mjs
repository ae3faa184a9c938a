// Four who have kept at it for three hundred years.
import { both, face, figure, glow, gold, grow, head, light, move, oval, path, rod, stroke, turn } from './kit.mjs';

const fire = ['#fff6c0', '#ffb03a', '#f0602c'], paper = ['#fffdf0', '#f0dcb0'];

// Things are drawn around (0, 0) and put where they are held.
const put = (x, y, by, ...parts) => move(x, y, grow(by, 0, 0, ...parts));

// 钧 caught a bell when its rope broke. Nobody has told him that he may put it down, so things have begun to grow on him.
const bell = (x, y, by) => put(x, y, by,
    rod('M0 -84 C-4 -98 10 -100 6 -112', '#e8c890', 7), path('M-54 0 C-34 -18 -40 -46 -34 -62 C-26 -92 26 -92 34 -62 C40 -46 34 -18 54 0 Z', gold),
    light('M-36 -8 C-24 -24 -28 -48 -22 -62 Q-18 -76 -4 -78 L-10 -8 Z', 0.6), stroke('M-34 -48 Q0 -38 34 -48 M-36 -36 Q0 -26 36 -36', '#a85c2c', 4),
    path('M-58 -6 Q0 10 58 -6 Q66 4 56 12 Q0 26 -56 12 Q-66 4 -58 -6 Z', gold));
const bird = (x, y) => put(x, y, 1, path('M-18 0 C-20 -30 14 -34 16 -14 L28 -10 L16 -4 Q10 10 -6 8 L-30 6 Z', ['#ffffff', '#8adcff'], 3),
    oval(6, -15, 2.5, 3, '#2a1733', 0));
const eyes = (y, apart = 38, size = 15) => [-1, 1].map((side) => [glow(200 + side * apart, y, size * 1.9),
    oval(200 + side * apart, y, size, size, ['#fffbe0', '#ffc050'], 0)]);

function keeper(form) {
    const stone = ['#f0e6dc', '#b4a8b4', '#74688a'], moss = ['#c8e888', '#6aa860'], bronze = ['#ffe0a0', '#c88850', '#7a4a3c'];
    const legs = both(path('M116 396 L184 396 L188 468 Q150 488 104 472 Z', stone)),
        heart = [glow(200, 346, 46), path('M172 332 L200 314 L228 332 L222 366 L200 380 L178 366 Z', fire)];
    const trunk = path('M92 270 C96 226 304 226 308 270 L324 396 C284 430 116 430 76 396 Z', stone),
        cracks = stroke('M120 296 L142 324 L130 352 M284 376 L270 350 L284 330', '#74688a', 5);
    const skull = [path('M112 150 C112 92 150 78 200 78 C250 78 288 92 288 150 L284 222 C250 252 150 252 116 222 Z', stone),
        path('M122 140 L278 140 L272 190 L128 190 Z', '#3c2850'), eyes(165),
        stroke('M180 214 Q200 224 220 214', '#5a4c70', 6)];
    if (form === 1) return figure(
        legs, trunk, cracks, heart, path('M100 256 C50 254 20 310 26 360 L76 368 C80 340 100 320 118 300 Z', stone),
            path('M16 372 C14 346 84 342 86 372 L84 400 Q50 420 20 400 Z', stone),
        stroke('M40 410 L40 390 M60 410 L60 390', '#74688a', 4),
        path('M296 264 C352 256 376 200 362 140 L316 140 C318 190 300 214 280 226 Z', stone), skull, stroke('M244 84 L232 104 L246 122', '#74688a', 5),
            stroke('M156 84 Q152 56 164 40', '#4a7a50', 6),
        path('M156 66 Q124 66 120 42 Q150 40 156 66 Z', moss),
            [0, 72, 144, 216, 288].map((degrees) => turn(degrees, 166, 36, oval(166, 24, 8, 10, ['#ffffff', '#ffc0d8'], 3))),
        oval(166, 36, 7, 7, fire, 3),
        path('M110 116 Q132 62 204 78 Q190 98 166 98 Q150 116 136 106 Q124 126 110 116 Z', moss), bell(336, 112, 0.92),
            path('M306 126 C302 158 372 158 368 126 Z', stone));
    if (form === 2) return figure(
        legs, both(path('M106 440 L186 440 L188 466 L102 466 Z', bronze)), trunk, path('M84 360 Q200 400 316 360 L322 392 Q200 434 78 392 Z', bronze), heart,
        bell(200, 86, 0.84), move(0, 20, skull), path('M112 150 Q200 116 288 150 L286 122 Q200 84 114 122 Z', bronze),
        both(path('M116 264 C60 280 26 220 52 150 C62 118 100 90 140 76 L156 102 C120 122 92 160 98 200 C102 222 116 232 128 236 Z', stone),
            path('M52 150 L100 166 L98 198 L44 186 Z', bronze),
            path('M70 244 Q96 216 140 246 L132 292 Q90 296 70 244 Z', bronze)), bird(268, 118));
    return figure(
        legs, path('M60 300 C60 220 340 220 340 300 L336 404 C290 440 110 440 64 404 Z', stone),
        path('M190 66 C186 40 176 30 160 24 L176 16 L200 34 L222 12 L236 20 C216 34 214 50 216 66 Z', ['#b07850', '#6a4238']),
            oval(154, 36, 44, 26, ['#ffe4ee', '#f890b0']),
        oval(246, 34, 46, 25, ['#ffe4ee', '#f890b0']), oval(200, 28, 34, 19, ['#fff0f4', '#ffb0c8']),
        path('M118 80 C130 56 270 56 282 80 L294 236 C286 270 114 270 106 236 Z', stone), path('M108 130 L292 130 L284 176 L116 176 Z', '#3c2850'),
            eyes(156, 46),
        path('M186 120 L214 120 L226 204 Q200 218 174 204 Z', stone), stroke('M172 234 Q200 244 228 234', '#5a4c70', 7),
        path('M114 106 C110 60 150 56 200 58 C250 56 290 60 286 106 Q270 84 252 104 Q232 78 210 98 Q188 78 166 102 Q140 82 114 106 Z', moss),
            bell(200, 428, 1.42),
        both(path('M64 280 C20 300 14 380 60 402 C90 414 140 400 168 384 L160 346 C130 352 110 350 104 334 C104 316 110 300 112 286 Z', stone),
            path('M40 286 C50 250 100 250 116 280 Q100 300 84 288 Q64 308 40 286 Z', moss)), bird(330, 252));
}

// 默 came out of a book and lost the page. He asks for silence while he looks for it.
const pages = (x, y, by) => put(x, y, by,
    path('M-92 -34 L0 -16 L92 -34 L92 30 L0 50 L-92 30 Z', ['#6ae0d0', '#2a7a90']),
    path('M0 -18 Q-40 -52 -82 -38 L-82 20 Q-40 8 0 38 Q40 8 82 20 L82 -38 Q40 -52 0 -18 Z', paper),
    stroke('M0 -16 L0 36 M-66 -20 L-22 -16 M-66 -2 L-22 4 M66 -20 L22 -16 M66 -2 L22 4', '#b89a7a', 4));

function curator(form) {
    const skin = ['#fff4e4', '#ecc8a8'], coat = ['#a8f4e0', '#3aa8a8', '#1e5a78'], hair = form === 3 ? ['#ffffff', '#a8e8f0'] : ['#f4f4ff', '#a8a8d0'],
        ribbon = ['#ff9a8a', '#e0405a'];
    const glasses = both(`<circle cx="160" cy="178" r="29" fill="#fff" fill-opacity="0.2" stroke="#c8843a" stroke-width="6"/>`) + stroke('M189 174 Q200 168 211 174', '#c8843a', 6);
    const hush = [path('M252 270 C300 290 300 330 262 322 C236 316 222 290 214 262 L236 250 Z', coat),
        path('M194 216 Q200 208 206 216 L208 240 Q232 242 228 264 Q214 280 194 268 Q186 250 194 240 Z', skin)];
    const top = [head(skin), path('M108 190 C92 100 140 54 206 58 C270 58 306 110 292 190 L276 150 L262 116 L236 134 L226 106 L190 132 L176 106 L144 140 L130 136 Z', hair),
        face({ color: '#2a9a9a', look: form === 3 ? 'open' : 'calm', mouth: 'none', blush: '#ffb09a' }), glasses];
    const quill = path('M276 110 C290 60 330 30 366 26 C366 70 336 110 286 124 Z', ['#ffffff', '#8adcff']) + stroke('M270 130 Q300 80 350 40', '#3a7cc8', 4);
    const body = path('M150 250 C118 300 112 380 104 450 Q200 474 296 450 C288 380 282 300 250 250 Z', coat),
        shirt = path('M172 254 L228 254 L214 340 L200 356 L186 340 Z', paper),
        tie = path('M190 264 L210 264 L218 320 L200 338 L182 320 Z', ribbon);
    if (form === 1) return figure(
        body, shirt, tie, path('M152 262 C112 280 88 330 84 380 L118 392 C130 350 146 324 166 304 Z', coat), oval(100, 388, 15, 14, skin),
            pages(200, 436, 1.4), top, quill, hush);
    if (form === 2) return figure(
        both(path('M140 440 L188 440 L190 474 Q160 486 126 476 Z', ['#7a5a8a', '#3c2850'])),
        path('M140 250 C90 300 70 390 56 450 L110 462 L200 430 L290 462 L344 450 C330 390 310 300 260 250 Z', coat), shirt, tie,
        path('M140 252 L178 252 L192 420 L168 434 Z', gold), path('M260 252 L222 252 L208 420 L232 434 Z', gold),
            path('M146 262 C100 276 64 300 50 340 L80 360 C110 336 140 330 166 308 Z', coat),
        [ribbon, paper, coat, gold].map((cover, at) => move(at % 2 * 10, at * -28, path('M8 322 L100 322 L100 346 L8 346 Z', cover))),
            oval(62, 356, 18, 14, skin),
        top, path('M118 92 L134 78 L144 18 L256 18 L266 78 L282 92 Q200 118 118 92 Z', coat), path('M136 70 L264 70 L268 90 Q200 108 132 90 Z', ribbon), hush);
    return figure(
        path('M200 120 C150 60 70 50 16 80 L16 380 C80 350 150 360 200 410 C250 360 320 350 384 380 L384 80 C330 50 250 60 200 120 Z', coat),
        path('M200 130 C150 76 80 70 32 94 L32 352 C90 330 150 340 200 390 C250 340 310 330 368 352 L368 94 C320 70 250 76 200 130 Z', paper),
        both(stroke('M50 130 L96 122 M50 164 L90 158 M50 232 L100 228 M50 266 L110 264 M50 300 L120 302', '#c8a884', 5)),
        path('M150 250 C118 300 120 360 150 400 C180 440 240 430 232 462 C228 480 200 478 196 488 C270 490 300 450 280 400 C290 350 282 300 250 250 Z', coat),
            shirt, tie,
        path('M152 262 C112 270 80 300 60 290 L52 322 C90 340 140 330 166 304 Z', coat), oval(54, 306, 15, 14, skin), top, quill,
        path('M132 246 Q200 290 268 246 L274 272 Q236 296 200 296 Q160 296 126 272 Z', ribbon), path('M128 262 L156 280 L140 372 L122 352 L100 366 Z', ribbon),
            hush);
}

// 渡舟 takes stories instead of fares. The better they are, the slower he rows.
function ferryman(form) {
    const cloak = ['#e8fff0', '#88d8b8', '#2e7a80'], inside = ['#2e2850', '#1c1838'], wood = ['#f0b878', '#a86440', '#5a3038'], bone = ['#ffffff', '#e4dcf4'];
    const boat = [path('M14 396 C40 410 70 416 110 418 L290 418 C330 416 360 410 386 396 C380 450 340 480 290 480 L110 480 C60 480 20 450 14 396 Z', wood),
        stroke('M40 436 Q200 456 360 436', '#5a3038', 5),
        path('M10 474 Q40 452 70 470 Q100 452 134 470 Q166 452 200 470 Q234 452 266 470 Q300 452 330 470 Q360 452 390 474 Q390 490 370 490 L30 490 Q10 490 10 474 Z', ['#d8f8ff', '#58b8e8'])];
    const mask = (look, mouth) => [path('M134 168 C134 120 164 104 200 104 C236 104 266 120 266 168 C266 202 246 210 244 230 Q200 246 156 230 C154 210 134 202 134 168 Z', bone),
        face({ y: 168, apart: 31, color: '#58d8b8', look, mouth, blush: '#a8a0ff' })];
    const hood = [path('M88 226 C84 110 130 50 214 22 C216 44 222 54 236 64 C296 90 318 150 312 226 C280 262 120 262 88 226 Z', cloak),
        path('M118 192 C110 120 150 88 200 88 C250 88 290 120 282 192 C276 250 124 250 118 192 Z', inside)];
    const body = path('M140 236 C92 290 80 370 78 424 L322 424 C320 370 308 290 260 236 Z', cloak),
        shawl = path('M88 226 C120 262 280 262 312 226 L322 262 Q200 320 78 262 Z', gold);
    const lamp = (x, y, by) => put(x, y, by,
        glow(0, 0, 44), path('M-22 -24 L22 -24 L28 24 L-28 24 Z', fire), path('M-30 -22 L0 -44 L30 -22 Z', wood),
            path('M-32 22 L32 22 L26 34 L-26 34 Z', wood));
    const soul = (x, y, by) => put(x, y, by,
        path('M-20 0 C-20 -30 22 -30 20 2 C18 24 -4 22 -14 42 C-22 24 -20 14 -20 0 Z', ['#ffffff', '#a8f0ff'], 3), oval(-7, -2, 3, 5, '#2a1733', 0),
            oval(7, -2, 3, 5, '#2a1733', 0));
    const oar = [rod('M346 60 L318 420', '#d89058', 12), path('M330 20 Q352 -2 370 22 L360 108 Q346 118 334 106 Z', wood)],
        sleeve = path('M256 240 C300 262 336 280 346 300 L330 336 C290 334 250 320 226 262 Z', cloak);
    if (form === 1) return figure(body, oar, sleeve, oval(332, 318, 16, 15, bone),
        path('M150 240 C106 280 92 320 90 360 L124 370 C134 340 160 320 178 270 Z', cloak), oval(106, 368, 15, 14, bone),
        hood, mask('open', 'smile'), boat, lamp(66, 372, 0.9));
    if (form === 2) return figure(
        path('M140 236 C80 290 60 360 40 430 L84 412 L100 466 L150 430 L190 488 L226 432 L280 470 L296 414 L350 436 C336 360 316 290 260 236 Z', cloak),
        rod('M60 470 L60 60 Q64 20 110 24', '#d89058', 11), lamp(56, 110, 1.05), hood, mask('calm', 'flat'),
        path('M150 258 C110 280 70 290 52 310 L66 346 C120 344 160 330 190 270 Z', cloak), oval(60, 328, 16, 15, bone),
        path('M250 258 C300 290 330 310 346 300 L350 334 C300 356 240 340 210 270 Z', cloak), oval(352, 316, 15, 14, bone), shawl,
        soul(350, 250, 1.1), soul(356, 130, 0.8), soul(320, 410, 0.9));
    return figure(
        rod('M352 40 L336 440', '#d89058', 12), path('M372 62 C366 14 300 -4 226 22 C280 24 316 44 332 84 Z', ['#ffffff', '#a8f0ff', '#58a8d8']),
            rod('M44 430 L34 250 Q34 236 52 236', '#d89058', 8),
        body, hood, mask('happy', 'grin'), path('M150 258 C100 290 100 360 150 366 L190 360 L186 330 C160 330 166 300 184 262 Z', cloak), shawl,
        path('M236 296 C310 316 352 280 332 214 L296 214 C300 240 280 258 236 272 Z', cloak), oval(308, 206, 17, 20, bone),
        path('M176 322 L236 322 Q234 364 206 366 Q178 364 176 322 Z', ['#ffffff', '#8adcff']),
            stroke('M194 308 Q186 298 194 288 M216 308 Q208 298 216 288', '#ffffff', 5),
        oval(186, 350, 15, 13, bone), boat, soul(66, 380, 1.1), soul(340, 384, 0.9), lamp(56, 290, 0.85));
}

// 绛羽 burns herself once in a hundred years, mostly for the new hairstyle.
function phoenix(form) {
    const down = ['#fff4d8', '#ffb088', '#f0607a'], white = ['#ffffff', '#ffe8d0'], teal = ['#c8fff0', '#40c8c0', '#2a7aa8'], beak = ['#fff0a0', '#f0a030'];
    const plume = (degrees, long, fill = down, y = 400) => turn(degrees, 200, y,
        path(`M192 ${y} C164 ${y - long / 2} 152 ${y - long} 200 ${y - long} C248 ${y - long} 236 ${y - long / 2} 208 ${y} Z`, fill),
            oval(200, y + 26 - long, 12, 15, teal, 3));
    const legs = both(rod('M172 440 L170 470 M170 472 L150 480 M170 472 L172 482 M170 472 L192 480', '#ffc050', 7));
    const body = [path('M130 230 C80 300 80 440 200 452 C320 440 320 300 270 230 Z', down),
        path('M156 250 C126 320 140 424 200 430 C260 424 274 320 244 250 Z', white),
        stroke('M176 320 L186 330 L196 320 M206 320 L216 330 L226 320 M190 356 L200 366 L210 356', '#f0a088', 4)];
    const brow = (look) => [path('M110 168 C108 104 148 78 200 78 C252 78 292 104 290 168 C292 220 250 248 200 248 C150 248 108 220 110 168 Z', down),
        path('M200 126 C160 100 122 134 126 180 C130 226 168 240 200 240 C232 240 270 226 274 180 C278 134 240 100 200 126 Z', white),
        face({ y: 174, color: '#2a9aa8', look, mouth: 'none' }), path('M176 194 Q200 178 224 194 Q218 220 200 228 Q182 220 176 194 Z', beak),
            stroke('M180 200 Q200 210 220 200', '#a8602c', 4)];
    const wing = path('M134 270 C80 280 50 330 56 400 L84 384 L92 416 L114 392 L128 414 C150 370 156 320 150 280 Z', teal);
    if (form === 1) return figure(
        plume(60, 176), plume(84, 180, fire), path('M240 290 C320 290 356 260 364 214 L338 220 L330 194 L306 210 C300 224 280 230 240 232 Z', teal), legs,
            body, wing, brow('open'),
        path('M106 144 C62 96 84 36 152 34 C210 10 276 30 312 8 C312 30 330 38 356 36 C336 60 350 88 312 118 C316 100 308 96 296 96 C296 110 288 118 278 122 C230 98 160 104 106 144 Z', fire),
        stroke('M122 112 C120 66 190 56 290 46 M160 98 C200 76 260 78 312 66', '#e0602c', 5),
        rod('M326 216 L364 150 M352 214 L322 150', '#e8f4ff', 8), oval(322, 224, 13, 13, beak), oval(356, 228, 13, 13, beak));
    if (form === 2) return figure(
        [-104, 104, -80, 80].map((degrees, at) => plume(degrees, 180, at < 2 ? down : fire)), legs, body,
        both(path('M140 270 C100 220 60 180 12 150 C10 190 18 210 34 226 L14 236 C24 262 40 274 60 280 L46 296 C70 320 110 330 146 320 Z', fire),
            path('M142 280 C110 244 80 220 50 200 C60 250 100 296 146 306 Z', teal)), brow('fierce'),
        path('M108 150 C70 110 90 70 82 36 C110 50 120 60 128 74 C130 44 150 24 160 8 C176 30 180 44 182 62 C196 40 216 30 224 10 C240 34 240 50 238 70 ' +
            'C256 56 276 50 300 26 C300 60 320 110 292 150 C270 116 240 104 200 112 C160 104 130 116 108 150 Z', fire),
        path('M134 112 C116 92 124 80 120 66 C138 78 146 88 150 98 C152 78 158 64 164 50 C176 68 178 80 180 92 C194 74 208 66 218 52 ' +
            'C230 70 228 84 226 96 C244 86 258 80 272 66 C272 86 272 100 264 114 Q200 92 134 112 Z', ['#ffffe0', '#ffd860'], 0));
    return figure(
        [-100, 100, -75, 75, -50, 50, -25, 25].map((degrees, at) => plume(degrees, [184, 190, 226, 240][at >> 1], at & 2 ? fire : down, 260)), body,
            both(wing), brow('happy'),
        path('M104 190 C90 110 130 64 200 60 C270 64 310 110 296 190 C290 214 270 214 270 190 C272 150 262 130 250 118 Q200 138 150 118 C138 130 128 150 130 190 C130 214 110 214 104 190 Z', teal),
        path('M200 62 C180 40 184 20 200 8 C216 20 220 40 200 62 Z', fire),
        path('M76 392 L110 416 L136 386 L168 418 L200 388 L232 418 L264 386 L290 416 L324 392 C330 460 270 484 200 484 C130 484 70 460 76 392 Z', white),
            both(oval(130, 446, 9, 7, teal, 0)),
        oval(200, 458, 12, 9, teal, 0));
}

export const figures = {
    'golem-head': keeper(1), 'metal-golem-head': keeper(2), moai: keeper(3), 'evil-book': curator(1), 'book-aura': curator(2), 'spell-book': curator(3),
    'grim-reaper': ferryman(1), 'hooded-figure': ferryman(2), scythe: ferryman(3), 'eagle-head': phoenix(1), 'eagle-emblem': phoenix(2),
        'condor-emblem': phoenix(3),
};
