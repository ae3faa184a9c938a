// The players, as they are seen from the front: see res/hero for their backs.
import { both, face, figure, glow, gold, head, light, oval, path, rod, shade, stroke } from './kit.mjs';

const leather = ['#a8745c', '#6a4038'], boots = ['#6a4a72', '#3a2450'];
const crown = (y) => path(`M138 ${y} L130 ${y - 58} L168 ${y - 30} L200 ${y - 70} L232 ${y - 30} L270 ${y - 58} L262 ${y} Q200 ${y - 20} 138 ${y} Z`,
    gold) + oval(200, y - 24, 9, 11, ['#ffd0e0', '#e8406a'], 3);
// What either of them can put on; `y` is where it sits on the forehead.
const hats = {
    champion: crown,
    wizard: (y) => path(`M118 ${y} Q142 ${y - 70} 190 ${y - 108} Q236 ${y - 122} 268 ${y - 84} Q238 ${y - 92} 232 ${y - 72} Q262 ${y - 40} 282 ${y} Z`,
        ['#6a8af0', '#3a4ab8', '#24287a']) +
        path(`M58 ${y + 6} Q200 ${y - 46} 342 ${y + 6} Q300 ${y + 30} 200 ${y + 14} Q100 ${y + 30} 58 ${y + 6} Z`, ['#5a78e0', '#2c3a98']) +
        path(`M122 ${y - 18} Q200 ${y - 42} 278 ${y - 18} L281 ${y} Q200 ${y - 22} 118 ${y} Z`, gold) + oval(178, y - 58, 7, 7, gold, 3) + oval(214, y - 74, 5,
            5, gold, 3),
    captain: (y) => path(`M56 ${y + 8} Q66 ${y - 74} 146 ${y - 74} Q200 ${y - 112} 254 ${y - 74} Q334 ${y - 74} 344 ${y + 8} Q270 ${y - 26} 200 ${y - 22} Q130 ${y - 26} 56 ${y + 8} Z`, ['#4a6a8c', '#2a3a5c', '#1a2440']) +
        stroke(`M72 ${y - 6} Q82 ${y - 60} 150 ${y - 60} Q200 ${y - 94} 250 ${y - 60} Q318 ${y - 60} 328 ${y - 6}`, '#f0c060', 7) + oval(200, y - 50, 17, 17,
            gold) + oval(200, y - 50, 7, 7, ['#ffb0a0', '#c8343c'], 3),
    helmet: (y) => path(`M120 ${y + 4} Q116 ${y - 84} 200 ${y - 90} Q284 ${y - 84} 280 ${y + 4} Z`,
        ['#e0e4f0', '#8a92ac', '#565c78']) + light(`M142 ${y - 20} Q144 ${y - 62} 184 ${y - 72} Q160 ${y - 50} 158 ${y - 20} Z`) +
        path(`M72 ${y + 14} Q200 ${y - 44} 328 ${y + 14} Q200 ${y + 22} 72 ${y + 14} Z`,
            ['#c0c6d8', '#6a7290']) + path(`M190 ${y - 104} L210 ${y - 104} L208 ${y - 12} L192 ${y - 12} Z`, ['#e8b888', '#a0663c'], 3),
};
const legs = both(path('M152 400 L192 400 L194 470 Q166 488 138 474 Z', boots));

// He walks with a lantern, and has a hat for every weather: this one.
function traveller(hat) {
    const cloak = ['#9a78d8', '#5a3f9a', '#3a2766'], scarf = ['#ffb060', '#e0603c', '#a8323c'];
    return figure(
        rod('M330 478 L318 150 Q316 118 344 122', '#b07a50', 9), glow(346, 164, 56),
        path('M330 134 L362 134 L368 194 L324 194 Z', ['#fff0b0', '#ff9a34']), path('M326 124 L366 124 L370 138 L322 138 Z', leather, 3),
            path('M322 192 L370 192 L364 204 L328 204 Z', leather, 3),
        legs,
        path('M140 250 C96 290 84 380 78 436 Q140 456 200 440 Q260 456 322 436 C316 380 304 290 260 250 Z', cloak),
            shade('M210 260 C246 320 262 380 264 446 Q296 444 322 436 C316 380 304 290 260 250 Z', 0.25),
        stroke('M168 300 Q164 380 150 436 M230 300 Q238 380 250 436', '#3a2766', 4),
        path('M254 290 Q300 300 330 330 L318 356 Q280 340 246 336 Z', cloak), oval(324, 344, 17, 16, ['#ffe0c4', '#eba98a']),
        head(), path('M118 176 C110 130 130 100 200 100 C270 100 290 130 282 176 Q262 148 244 130 Q226 152 196 132 Q176 156 150 134 Q130 150 118 176 Z',
            ['#7a4a5c', '#4a2438']),
        face({ color: '#4a8ac0' }),
        path('M120 240 Q200 282 280 240 Q296 262 276 282 Q200 312 124 282 Q104 262 120 240 Z', scarf), path('M128 276 L166 288 L150 352 L116 340 Z', scarf),
        hat ? hats[hat](122) : path('M66 124 Q200 72 334 124 Q300 152 200 138 Q100 152 66 124 Z', leather) +
            path('M130 112 C126 52 160 24 204 26 C250 28 276 56 270 112 Q200 92 130 112 Z',
                leather) + path('M129 92 Q200 70 271 92 L270 114 Q200 92 130 114 Z',
                ['#ffb060', '#d8603c']) + light('M146 84 C146 56 164 40 186 36 Q164 56 162 80 Z'),
    );
}

// Her cape knows only one direction: forward.
function swordswoman(hat) {
    const cape = ['#ff9a5c', '#d84a3c', '#8a2440'], dress = ['#c8a0f0', '#8a5ac0', '#5a3a8a'], hair = ['#b06a48', '#7a3a34', '#4a2430'],
        steel = ['#ffffff', '#b8c0e0', '#8088b8'];
    return figure(
        path('M236 84 C330 40 392 100 366 190 C360 230 336 240 330 220 C350 170 320 130 256 136 Z', hair),
        path('M140 252 C92 300 70 400 62 446 Q120 430 200 446 Q280 430 338 446 C330 400 308 300 260 252 Z', cape),
        legs,
        path('M156 256 C130 320 120 380 112 418 Q200 446 288 418 C280 380 270 320 244 256 Z', dress),
            shade('M212 260 C240 320 252 380 254 430 L288 418 C280 380 270 320 244 256 Z', 0.22),
        path('M138 336 L262 336 L266 356 L134 356 Z', leather, 3), path('M186 330 L214 330 L214 362 L186 362 Z', gold, 3),
        path('M78 120 L98 104 L106 330 L84 330 Z', steel), stroke('M93 130 L96 316', '#8088b8', 3), path('M62 326 L128 326 L128 342 L62 342 Z', gold),
            rod('M95 346 L96 376', '#8a5a48', 9),
        path('M150 268 C112 290 96 320 88 348 L112 366 C126 340 146 330 164 320 Z', dress), oval(97, 358, 16, 15, ['#ffe0c4', '#eba98a']),
        path('M250 268 C288 290 298 330 284 362 L258 358 C262 336 250 326 236 318 Z', dress), oval(270, 364, 15, 14, ['#ffe0c4', '#eba98a']),
        head(), path('M112 190 C96 96 148 66 202 66 C256 66 304 96 288 190 C282 150 268 130 250 118 C226 148 168 150 138 126 C122 144 118 164 112 190 Z',
            hair), light('M150 92 Q190 70 228 84 Q190 84 160 106 Z', 0.3),
        face({ color: '#e0903c' }), path('M138 248 Q200 284 262 248 L274 272 Q200 312 126 272 Z', cape), oval(200, 280, 13, 13, gold, 3),
        hat ? hats[hat](108) : path('M232 92 Q262 70 284 96 Q262 112 232 92 Z', ['#ffb060', '#d8603c']),
    );
}

const dressed = (name, draw) => [[name, draw()], ...Object.keys(hats).map((hat) => [`${name}-${hat}`, draw(hat)])];
export const figures = Object.fromEntries([...dressed('traveller', traveller), ...dressed('swordswoman', swordswoman)]);
