// Those who know why the sun stopped.
import { both, face, figure, glow, head, light, oval, path, rod, shade, stroke, turn } from './kit.mjs';

// 钧 holds a bell that nobody has told him to put down.
function keeper() {
    const stone = ['#b9a7a0', '#7d6a72', '#54445a'], dark = ['#8a7880', '#4c3c54'], bronze = ['#ffd98a', '#c8843a', '#7a4428'];
    return figure(
        both(path('M128 400 L180 396 L184 470 Q150 486 112 474 Z', dark)),
        path('M96 270 C96 226 304 226 304 270 L322 400 C280 432 120 432 78 400 Z', stone),
        shade('M200 240 L304 270 L322 400 C290 424 240 428 200 426 Z', 0.18),
        stroke('M130 300 L150 330 L138 362', '#4c3c54', 5), stroke('M262 380 L274 352 L262 334', '#4c3c54', 5),
        path('M170 330 L200 314 L230 330 L222 368 L200 380 L178 368 Z', ['#ffe9a0', '#ff9a34']), glow(200, 346, 46),
        // One arm hangs, the other holds the bell.
        path('M92 262 C50 262 30 320 40 376 C46 396 88 396 92 372 C96 340 110 318 116 300 Z', stone),
        path('M300 262 C350 250 366 200 358 150 L318 150 C316 190 300 214 284 226 Z', stone),
        path('M110 150 C110 92 150 78 200 78 C250 78 290 92 290 150 L284 224 C250 250 150 250 116 224 Z', stone),
        shade('M116 196 L284 196 L282 226 C250 250 150 250 118 226 Z', 0.25),
        path('M124 142 L276 142 L270 188 L130 188 Z', '#33203c'),
        [-1, 1].map((side) => [oval(200 + side * 38, 166, 13, 13, ['#fff2b0', '#ffb040'], 0), glow(200 + side * 38, 166, 24)]),
        stroke('M176 216 L224 216', '#4c3c54', 6), stroke('M150 96 L166 118 L158 132', '#4c3c54', 5),
        path('M118 104 Q140 70 186 78 Q170 96 150 98 Q134 112 118 104 Z', ['#9ac070', '#5a8048']),
        path('M292 66 Q338 10 384 66 L394 128 L282 128 Z', bronze), light('M304 70 Q322 40 340 38 L326 122 L296 122 Z'),
        path('M276 122 L400 122 L400 138 L276 138 Z', bronze), rod('M338 30 L338 12', '#c8843a', 6),
        path('M312 138 C312 160 364 160 364 138 Z', stone),
    );
}

// 晏岁 pressed the sun down onto the horizon.
function lastQueen() {
    const gown = ['#8a5ac0', '#4a2a80', '#241048'], gold = ['#fff0b0', '#e8a848', '#a8602c'], hair = ['#4a2a5c', '#1e1030'];
    return figure(
        path('M110 130 C70 220 70 330 100 390 L300 390 C330 330 330 220 290 130 Z', hair),
        path('M150 258 C110 300 92 400 66 476 C150 490 250 490 334 476 C308 400 290 300 250 258 Z', gown),
        shade('M214 270 C250 330 280 420 290 482 C310 480 322 478 334 476 C308 400 290 300 250 258 Z', 0.3),
        path('M176 262 L224 262 L236 482 Q200 488 164 482 Z', ['#ffb060', '#c84a5c', '#6a1e50']),
        stroke('M176 300 L226 300 M172 348 L230 348 M168 400 L234 400', '#ffe0a0', 4),
        both(path('M152 264 C120 276 98 312 92 352 L118 362 C130 330 146 312 164 300 Z', gown), oval(104, 362, 15, 14, ['#ffe0c4', '#e8a98a'])),
        path('M146 256 Q200 300 254 256 L262 276 Q200 322 138 276 Z', gold),
        head(['#f6d0b4', '#d89478']),
        path('M112 172 C100 96 146 62 200 62 C254 62 300 96 288 172 C280 140 262 124 236 118 C212 130 188 130 164 118 C138 124 120 140 112 172 Z', hair),
        both(path('M112 160 C100 200 104 250 116 282 L140 274 C128 240 126 200 130 164 Z', hair), path('M106 244 L138 240 L140 256 L108 260 Z', gold, 3)),
        face({ color: '#e8883c', look: 'calm', mouth: 'flat' }),
        path('M124 118 Q200 84 276 118 L272 134 Q200 100 128 134 Z', gold),
        glow(200, 56, 60, '#ffb050'), oval(200, 58, 34, 34, ['#fff4c0', '#ff9a3c']), path('M160 66 Q200 108 240 66 Q236 100 200 102 Q164 100 160 66 Z', gold),
    );
}

export const figures = { 'golem-head': keeper(), cleopatra: lastQueen() };
