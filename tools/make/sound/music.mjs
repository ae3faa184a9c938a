// The music, as notes. In a line a letter is a note, '-' holds it on, '.' rests and '|' only helps the eye.
import * as play from './instruments.mjs';
import { finish, hall, mix } from './synth.mjs';

const chords = {
    Am: 'A2 A3 C4 E4', Bb: 'Bb2 Bb3 D4 F4', C: 'C3 C4 E4 G4', Dm: 'D3 A3 D4 F4', E: 'E2 B3 E4 G#4', Em: 'E2 B3 E4 G4',
    F: 'F2 A3 C4 F4', G: 'G2 B3 D4 G4', Gm: 'G2 Bb3 D4 G4', A: 'A2 A3 C#4 E4', B: 'B2 B3 D#4 F#4', D: 'D3 A3 D4 F#4',
};

// Every instrument plays tokens of one length; `step` is that length in beats.
export function notes(instrument, text, { tempo, step = 0.5, strength = 1 }) {
    const beat = (60 / tempo) * step, parts = [], made = new Map();
    const tokens = text.split(/[\s|]+/).filter(Boolean);
    for (let i = 0; i < tokens.length; ++i) {
        if (tokens[i] === '-' || tokens[i] === '.') continue;
        let length = 1;
        while (tokens[i + length] === '-') ++length;
        for (const note of tokens[i].split('+')) {
            const key = note + length;
            if (!made.has(key)) made.set(key, play[instrument](note, length * beat));
            parts.push([i * beat, made.get(key), strength]);
        }
    }
    return parts;
}

// One bar's pattern over a row of chords: 0 is the chord's bass, 1 to 3 are its notes, 1' is an octave higher.
function pattern(progression, bar) {
    return progression.split(' ').map((name) => {
        const tones = chords[name].split(' ');
        return bar.split(' ').map((token) => {
            if (!/^\d/.test(token)) return token;
            return token.split('+').map((t) => {
                const tone = tones[Number(t[0])];
                return t.endsWith("'") ? tone.slice(0, -1) + (Number(tone.at(-1)) + 1) : tone;
            }).join('+');
        }).join(' ');
    }).join(' | ');
}
const repeat = (bar, times) => Array(times).fill(bar).join(' | ');

const loops = {
    // The gate at dusk: a harp, a far flute.
    bg_login: {
        tempo: 72, bars: 12, wet: 0.4,
        lines: [
            ['harp', 0.6, 0.5, pattern('Dm Bb F C Dm Gm Bb A Dm F Gm A', "0 1 2 3 1' 3 2 1")],
            ['pad', 0.24, 4, pattern('Dm Bb F C Dm Gm Bb A Dm F Gm A', '0+1+2+3')],
            ['flute', 0.62, 0.5, `
                A4 - - - D5 - E5 - | F5 - - E5 D5 - - - | C5 - - - A4 - C5 - | G4 - - - - - . . |
                A4 - - - D5 - F5 - | G5 - - F5 D5 - - - | F5 - E5 - D5 - Bb4 - | C#5 - - - - - . . |
                F5 - - E5 D5 - A4 - | A4 - C5 - F5 - - - | G5 - F5 - D5 - Bb4 - | A4 - - - C#5 - E5 -`],
            ['bell', 0.1, 2, pattern('Dm Bb F C Dm Gm Bb A Dm F Gm A', "3' .")],
        ],
    },
    // The town: a lute that walks, a flute that answers.
    bg_zhuchengbeijingyinyue: {
        tempo: 96, bars: 16, wet: 0.28,
        lines: [
            ['lute', 0.5, 0.5, pattern('Am G F G Am C G Em F C Dm Am F G Am E', '0 2 3 2 1 2 3 2')],
            ['bass', 0.34, 1, pattern('Am G F G Am C G Em F C Dm Am F G Am E', '0 - 0 .')],
            ['pad', 0.13, 4, pattern('Am G F G Am C G Em F C Dm Am F G Am E', '1+2+3')],
            ['flute', 0.5, 0.5, `
                E5 - C5 - A4 - B4 C5 | D5 - B4 - G4 - - . | C5 - A4 - F4 - A4 C5 | B4 - - - D5 - - . |
                E5 - C5 - A4 - C5 E5 | G5 - E5 - C5 - - . | D5 - E5 D5 B4 - G4 - | B4 - - - - - . . |
                A4 - C5 - F5 - E5 - | E5 - - - G4 - C5 - | D5 - F5 - A5 - G5 F5 | E5 - - - C5 - - . |
                F5 - E5 - C5 - A4 - | B4 - D5 - G5 - F5 - | E5 - C5 - A4 - - - | B4 - - - G#4 - B4 -`],
            ['drum', 0.3, 1, repeat('x . x .', 16)],
            ['tap', 0.22, 0.5, repeat('. . x . . x x .', 16)],
            ['shaker', 0.16, 0.5, repeat('. x . x . x . x', 16)],
        ],
    },
    // The world from above: the time machine ticks, a flute sees far, a horn answers from below.
    bg_map: {
        tempo: 108, bars: 16, wet: 0.34,
        lines: [
            ['harp', 0.42, 0.5, pattern('G D Em C G D C D Em C G D Am C D D', "0 2 3 1' 2' 1' 3 2")],
            ['bass', 0.3, 1, pattern('G D Em C G D C D Em C G D Am C D D', '0 - . 0')],
            ['strings', 0.1, 4, pattern('G D Em C G D C D Em C G D Am C D D', '1+2+3')],
            ['flute', 0.5, 0.5, `
                G4 - B4 - D5 - - G5 | F#5 - - E5 D5 - A4 - | B4 - - - E5 - D5 B4 | C5 - - - - - . . |
                D5 - G5 - B5 - - A5 | A5 - F#5 - D5 - - - | E5 - G5 - E5 - C5 - | D5 - - - - - . . |
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . F#5 - A5 - |
                C6 - - - B5 - A5 - | G5 - - - E5 - C5 - | D5 - - E5 F#5 - A5 - | F#5 - - - D5 - - .`],
            ['horn', 0.34, 0.5, `
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . G3 - C4 - |
                . . . . . . . . | . . . . . . . . | . . . . . . . . | . . . . A3 - D4 - |
                E4 - - - G4 - F#4 E4 | E4 - - - C4 - G3 - | B3 - D4 - G4 - D4 - | F#4 - - - D4 - - . |
                A3 - - - C4 - E4 - | G4 - - - E4 - - - | D4 - - - - - - - | A3 - - - . . . .`],
            ['wood', 0.16, 0.5, repeat('D6 . A5 . D6 . A5 A5', 16)],
            ['shaker', 0.1, 0.5, repeat('. x . x . x . x', 16)],
            ['taiko', 0.16, 0.5, repeat('x . . . . . x .', 16)],
        ],
    },
    // The battle: strings that drive, a horn that calls.
    bg_zhandoubeijingyinyue: {
        tempo: 132, bars: 20, wet: 0.22,
        lines: [
            ['spiccato', 0.5, 0.5, pattern('Dm Dm Bb C Dm Dm Gm A Bb C Dm Dm Gm Dm Bb A Dm Bb Gm A', '1 1 2 1 3 1 2 3')],
            ['bass', 0.42, 0.5, pattern('Dm Dm Bb C Dm Dm Gm A Bb C Dm Dm Gm Dm Bb A Dm Bb Gm A', '0 . 0 0 . 0 0 .')],
            ['strings', 0.16, 4, pattern('Dm Dm Bb C Dm Dm Gm A Bb C Dm Dm Gm Dm Bb A Dm Bb Gm A', "2'+3'")],
            ['horn', 0.44, 0.5, `
                . . . . . . . . | . . . . . . A3 - | D4 - - F4 E4 - D4 - | E4 - - - C4 - - - |
                D4 - - A4 - - G4 F4 | E4 - F4 - D4 - - . | Bb4 - - A4 G4 - F4 - | E4 - - - - - . . |
                F4 - - D4 F4 - Bb4 - | G4 - - E4 G4 - C5 - | A4 - - - - - F4 - | D4 - - - . . . . |
                G4 - A4 - Bb4 - D5 - | A4 - - - F4 - D4 - | Bb4 - - A4 G4 - F4 - | E4 - - - C#4 - E4 - |
                D4 - F4 - A4 - D5 - | D5 - - C5 Bb4 - - . | G4 - Bb4 - D5 - - . | C#5 - - - A4 - E4 -`],
            ['taiko', 0.5, 0.5, repeat('x . . x . . x .', 20)],
            ['tap', 0.3, 0.5, repeat('. . x . . x . x', 20)],
            ['cymbal', 0.1, 4, repeat('x | . | . | .', 5)],
        ],
    },
    // The enemy that nobody has beaten yet.
    bg_zhandou_hard: {
        tempo: 148, bars: 24, wet: 0.26,
        lines: [
            ['spiccato', 0.52, 0.5, pattern('Em Em F F Em Em D C Am Am B B Em F Em F Am Em F B Em F Am B', "1 1 1' 1 1 2 3 2")],
            ['bass', 0.34, 0.5, pattern('Em Em F F Em Em D C Am Am B B Em F Em F Am Em F B Em F Am B', '0 . 0 . 0 . 0 0')],
            ['choir', 0.3, 4, pattern('Em Em F F Em Em D C Am Am B B Em F Em F Am Em F B Em F Am B', "1+2+3")],
            ['horn', 0.42, 0.5, `
                . . . . . . . . | . . . . . . . . | F4 - - E4 F4 - - - | A4 - - - F4 - - . |
                E4 - - B4 - - A4 G4 | E4 - - - . . . . | F#4 - - A4 D5 - - - | C5 - - B4 G4 - - . |
                A4 - - E4 A4 - C5 - | E5 - - - C5 - A4 - | B4 - - F#4 B4 - D#5 - | F#5 - - - - - . . |
                E5 - - - B4 - - - | C5 - - - A4 - - - | B4 - G4 - E4 - - - | F4 - A4 - C5 - - - |
                E5 - D5 C5 A4 - - - | B4 - - - G4 - E4 - | F4 - A4 - C5 - F5 - | D#5 - - - B4 - - . |
                E5 - - B4 G4 - E4 - | F5 - - C5 A4 - F4 - | A4 - C5 - E5 - - - | D#5 - - - F#4 - B3 -`],
            ['taiko', 0.42, 0.5, repeat('x . . x . . x .', 24)],
            ['tap', 0.26, 0.5, repeat('. x . x x . x x', 24)],
            ['cymbal', 0.12, 4, repeat('x | .', 12)],
            ['gong', 0.2, 4, repeat('E3 | . | . | . | . | . | . | .', 3)],
        ],
    },
};

// Tunes that end: what the music channel plays when something is won, lost or gained.
const jingles = {
    ui_guanqiashengli: {
        tempo: 126, beats: 8, wet: 0.35,
        lines: [
            ['horn', 0.5, 0.25, 'D4 . D4 D4 G4 - - - B4 - - - D5 - - - B4 - D5 - G5 - - - - - - - . . . .'],
            ['strings', 0.3, 2, 'G3+B3+D4 C4+E4+G4 G3+D4+B4 -'],
            ['taiko', 0.5, 0.5, 'x . x . x . x . x x x . . . . .'],
            ['bell', 0.3, 1, '. . . . G5 D6 G6 .'],
            ['cymbal', 0.14, 1, '. . . . x . . .'],
        ],
    },
    ui_guanqiashibai: {
        tempo: 76, beats: 6, wet: 0.45,
        lines: [
            ['strings', 0.4, 1, 'A3+D4+F4 - G3+Bb3+E4 - F3+A3+D4 -'],
            ['flute', 0.4, 0.5, 'A4 - F4 E4 D4 - C#4 - D4 - - -'],
            ['gong', 0.3, 1, 'D3 . . . D2 .'],
        ],
    },
    ui_shengji: {
        tempo: 132, beats: 6, wet: 0.4,
        lines: [
            ['harp', 0.6, 0.25, 'D4 F#4 A4 D5 F#5 A5 D6 . A5 . D6 . F#6 - - - . . . . . . . .'],
            ['bell', 0.4, 0.5, '. . . . D6 . A6 . . . . .'],
            ['horn', 0.4, 0.5, '. . A3+D4 - D4+F#4 - F#4+A4 - - - . .'],
        ],
    },
    ui_veldojinhua: {
        tempo: 100, beats: 9, wet: 0.45,
        lines: [
            ['choir', 0.4, 1, 'A3+D4 - Bb3+F4 - C4+G4 - D4+A4+F#5 - -'],
            ['harp', 0.5, 0.25, 'D4 A4 D5 F5 D4 Bb4 D5 F5 E4 C5 E5 G5 F4 C5 F5 A5 G4 C5 G5 C6 A4 E5 A5 C6 D5 F#5 A5 D6 F#6 - - - . . . .'],
            ['taiko', 0.5, 0.5, '. . . . . . . . . . x x x . . . . .'],
            ['bell', 0.4, 1, '. . . . . . D6 A6 .'],
        ],
    },
};

function perform({ tempo, lines }) {
    return lines.flatMap(([instrument, strength, step, text]) => notes(instrument, text, { tempo, step, strength }));
}

export function* tunes() {
    for (const [cue, tune] of Object.entries(loops)) {
        const sound = mix(perform(tune), (tune.bars * 4 * 60) / tune.tempo, true);
        yield [cue, finish(hall(sound, { wet: tune.wet, size: 1.3, around: true }), 0.1, false)];
    }
    for (const [cue, tune] of Object.entries(jingles))
        yield [cue, finish(hall(mix(perform(tune), (tune.beats * 60) / tune.tempo + 1), { wet: tune.wet }), 0.17)];
}
