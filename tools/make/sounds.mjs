// Makes every sound of the client: music, jingles, and the short cues of battle and screens.
import { mkdirSync, writeFileSync } from 'node:fs';
import * as play from './sound/instruments.mjs';
import { notes, tunes } from './sound/music.mjs';
import { beaten, blown, finish, hall, held, mix, pitch, resetNoise, struck, wav } from './sound/synth.mjs';

const { bell, choir, gong, harp, horn, taiko, wood } = play;

// --- battle: what is struck, burns, freezes ---
const whoosh = (seconds, from, to, width = 0.7) => blown(seconds, { from, to, width, attack: 0.35 });
const ring = (frequency, seconds = 0.5) =>
    struck(frequency, [[1, 0.4, 0.12], [1.51, 0.3, 0.1], [2.27, 0.3, 0.09], [3.61, 0.25, 0.07], [5.1, 0.2, 0.05]], seconds);
const thud = () => beaten(190, 55, 0.35, 0.6);
const boom = () => mix([[0, beaten(140, 38, 0.9, 0.5)], [0, blown(0.8, { from: 900, to: 120, width: 1.4, attack: 0.02 }), 0.9]]);
const crackle = (seconds, every, from) => {
    const parts = [];
    for (let at = 0, i = 0; at < seconds; ++i, at += every * (0.6 + 0.8 * ((i * 0.618) % 1)))
        parts.push([at, blown(0.03, { from: from * (0.8 + 0.5 * ((i * 0.382) % 1)), width: 0.5, attack: 0.05 }), 0.5 + ((i * 0.77) % 0.5)]);
    return mix(parts, seconds);
};
const chime = (list, gap, strength = 0.5) => mix(list.split(' ').map((note, i) => [i * gap, bell(note), strength]));
const growl = (frequency, end, seconds) =>
    mix([
        [0, held(frequency, seconds, { harmonics: [0.5, 0.5, 0.4, 0.35, 0.3, 0.2, 0.2, 0.1, 0.1], attack: 0.08, release: 0.3, vibrato: 0.05, spread: 0.03,
            end })],
        [0, blown(seconds + 0.2, { from: frequency * 6, to: end * 5, width: 0.9, attack: 0.2 }), 0.9],
    ]);

const battle = {
    fight_zhunbei: () => mix([[0, taiko()], [0.28, taiko(), 0.8], [0.46, taiko()], [0.62, horn('D4', 0.7), 0.5], [0.62, horn('A4', 0.7), 0.4],
        [0.62, gong('D3'), 0.3]]),
    fight_zhanji: () => mix([[0, whoosh(0.22, 900, 5200), 0.9], [0.1, ring(1870), 0.5], [0.1, thud(), 0.5]]),
    fight_zhuaji: () => mix([0, 0.07, 0.14].map((at) => [at, whoosh(0.16, 700, 3800, 0.45), 0.8]).concat([[0.16, thud(), 0.7]])),
    fight_zhongji: () => mix([[0, boom()], [0.02, ring(420, 0.4), 0.25]]),
    fight_jiandan: () => mix([[0, wood('A5'), 0.5], [0.02, whoosh(0.25, 2400, 1100, 0.3), 0.8]]),
    fight_zhongjian: () => mix([[0, thud(), 0.8], [0, wood('E4'), 0.8]]),
    fight_huo_xuli: () => mix([[0, whoosh(0.8, 200, 1500, 1.2)], [0, crackle(0.8, 0.05, 2600), 0.6]]),
    fight_huo_shouji: () => mix([[0, boom(), 0.8], [0.05, crackle(0.7, 0.035, 2400), 0.9], [0, whoosh(0.7, 1600, 300, 1.3), 0.6]]),
    fight_shui_shouji: () => mix([[0, whoosh(0.5, 500, 1800, 1.1), 0.9], [0.12, whoosh(0.5, 2600, 700, 0.8), 0.6],
        ...[0, 1, 2, 3].map((i) => [0.2 + i * 0.07, held(500 + i * 190, 0.04, { end: 1200 + i * 200, attack: 0.01, release: 0.05 }), 0.25])]),
    fight_bing_shouji: () => mix([[0, chime('C#7 G7 E7 B6', 0.035, 0.4)], [0, crackle(0.35, 0.022, 5200), 0.9], [0, thud(), 0.4]]),
    fight_lei_shouji: () => mix([[0, crackle(0.22, 0.012, 4200), 1.3], [0.05, boom()], [0.25, whoosh(0.9, 300, 90, 1.5), 0.8]]),
    fight_du_shouji: () => mix([0, 1, 2, 3, 4].map((i) => [i * 0.08,
        held(170 + 60 * ((i * 3) % 5), 0.07, { harmonics: [0.6, 0.2], end: 420 + 40 * i, attack: 0.01, release: 0.05 }),
        0.6]).concat([[0, whoosh(0.6, 900, 500, 0.6), 0.5]])),
    fight_guang_shouji: () => mix([[0, choir('D5', 0.4), 0.3], [0, choir('A4', 0.4), 0.3], [0, chime('D6 A6 D7 F#7', 0.05)],
        [0, whoosh(0.5, 1200, 5000, 0.8), 0.4]]),
    fight_an_shouji: () => mix([[0, growl(92, 60, 0.45), 0.6], [0, gong('C#3'), 0.35], [0.1, thud(), 0.7]]),
    fight_tu_shouji: () => mix([[0, boom()], [0.12, thud(), 0.6], [0.2, crackle(0.4, 0.05, 700), 1.2]]),
    fight_feng_shouji: () => mix([[0, whoosh(0.45, 600, 3400, 0.35)], [0.14, whoosh(0.4, 3000, 900, 0.35), 0.7]]),
    fight_teng_shouji: () => mix([[0, crackle(0.4, 0.03, 1300), 1.1], [0.1, whoosh(0.25, 500, 2200, 0.5), 0.7], [0.2, thud(), 0.5]]),
    fight_zhiliao: () => mix([...notes('harp', 'D5 F#5 A5 D6 F#6', { tempo: 150, step: 0.25 }), [0.1, chime('A6 D7', 0.12), 0.4]]),
    fight_hudun: () => mix([[0, ring(587, 0.8), 0.6], [0, choir('D4', 0.4), 0.4], [0.05, chime('A5 E6', 0.08), 0.5]]),
    fight_paoxiao: () => mix([[0, growl(110, 62, 1.0)], [0.05, boom(), 0.5]]),
    fight_zhaohuan: () => mix([[0, choir('D3', 0.9), 0.5], [0, choir('Ab3', 0.9), 0.4], [0, whoosh(1.1, 150, 1400, 0.9), 0.8], [0.9, boom(), 0.8]]),
    fight_yunshi: () => mix([[0, held(1400, 0.5, { end: 260, release: 0.1 }), 0.2], [0, whoosh(0.6, 2400, 500, 0.9), 0.7], [0.5, boom()],
        [0.55, crackle(0.5, 0.04, 1800), 0.7]]),
    fight_fenghuang: () => mix([[0, held(880, 0.35, { harmonics: [0.5, 0.3, 0.2], end: 1750, vibrato: 0.03 }), 0.4], [0.25, whoosh(0.8, 700, 2600, 1.1)],
        [0.5, crackle(0.5, 0.03, 2600), 0.7]]),
    fight_xuli: () => mix([[0, held(110, 0.6, { harmonics: [0.5, 0.3, 0.2], end: 440, spread: 0.01, attack: 0.4 }), 0.5],
        [0, whoosh(0.7, 300, 3000, 0.8), 0.6]]),
    fight_nuqi: () => mix([[0, taiko()], [0, growl(140, 180, 0.3), 0.4], [0.08, chime('A5 E6 A6', 0.04), 0.4]]),
    fight_siwang: () => mix([[0, held(330, 0.5, { harmonics: [0.5, 0.2, 0.1], end: 110 }), 0.4], [0, whoosh(0.9, 1800, 250, 0.9), 0.8],
        [0.1, gong('A2'), 0.3]]),
    fight_baoji: () => mix([[0, thud()], [0, ring(1240), 0.6], [0.02, whoosh(0.3, 3000, 600, 1), 0.8]]),
    fight_gedang: () => mix([[0, ring(880, 0.7), 0.9], [0, wood('E5'), 0.5]]),
};

// --- voices without words: a call for each temperament ---
const voices = {
    speak_hero: () => mix([[0, horn('A3', 0.16), 0.6], [0.16, horn('D4', 0.5), 0.8]]),
    speak_lady: () => mix([[0, choir('E5', 0.15), 0.5], [0.18, choir('A5', 0.4), 0.7]]),
    speak_beast: () => growl(130, 85, 0.55),
    speak_dragon: () => mix([[0, growl(72, 48, 0.9)], [0.2, whoosh(0.8, 900, 300, 1.2), 0.5]]),
    speak_ghost: () => mix([[0, held(520, 0.8, { harmonics: [0.6, 0.1], end: 390, vibrato: 0.03, attack: 0.3, release: 0.4 }), 0.5],
        [0, whoosh(1, 1400, 900, 0.15), 0.7]]),
    speak_mage: () => mix([[0, choir('D4', 0.5), 0.5], [0, choir('F4', 0.5), 0.4], [0.3, chime('D6 C#6 A6', 0.07), 0.4]]),
    speak_giant: () => mix([[0, growl(62, 70, 0.35)], [0.4, growl(70, 50, 0.5)], [0.4, taiko(), 0.6]]),
    speak_imp: () => mix([0, 1, 2, 3].map((i) => [i * 0.11,
        held(620 - 50 * i, 0.06, { harmonics: [0.5, 0.3, 0.2, 0.1], end: 820 - 60 * i, attack: 0.01, release: 0.04 }), 0.6])),
};

// --- screens and cards: a few notes on one instrument, [instrument, notes, tempo] ---
const motifs = {
    view_jiuguan: ['lute', 'A4 C5 E5 D5 E5', 150], view_zhanyi: ['horn', 'D4 D4 A4 -', 150], view_shilian: ['taiko', 'x . x x', 150],
    view_shangdian: ['bell', 'G5 C6 E6', 170], view_jiazu: ['horn', 'G3+D4 - A3+E4 -', 140], view_jiazufuben: ['strings', 'D3+A3 - F3+C4 -', 130],
    view_jiazuhongbao: ['bell', 'E6 G6 E6 A6', 200], view_jiazushangdian: ['bell', 'D5 G5 B5', 170], view_jiazufuli: ['harp', 'G4 B4 D5 G5', 170],
    view_zhandui: ['horn', 'A3 D4 F4 -', 170], view_quorvane: ['horn', 'D4+A4 - F4+C5 - A4+D5 - -', 170], view_quorvrendazhan: ['horn', 'D4 . D4 F4 A4 -', 190],
    view_xuanjuenan: ['horn', 'D4 F4 A4 -', 150], view_xuanjuenv: ['flute', 'A4 D5 F5 -', 150],
    view_vip: ['harp', 'D5 F#5 A5 D6 F#6', 200], view_chongzhi: ['bell', 'A5 D6 F#6 A6', 210], view_haoyou: ['flute', 'G4 B4 D5 -', 160],
    view_renwu: ['harp', 'A4 E5 C5 E5', 170], view_qianghua: ['wood', 'D4 D4 A4', 160], view_jingjichang: ['horn', 'A3 A3 E4 -', 170],
    view_shenyuan: ['choir', 'D3+G#3 - C#3+G3 -', 120], view_gonghui: ['horn', 'G3 D4 G4 -', 150], view_gonghuifuben: ['strings', 'E3+B3 - G3+D4 -', 130],
    view_gonghuishangdian: ['bell', 'B5 G5 D6', 170], view_xunshoushidasai: ['horn', 'E4 E4 G4 B4 -', 190],
        view_xunshoushizhiwang: ['horn', 'G3+D4 B3+G4 D4+B4 - -', 150],
    view_zhaocai_shuohua: ['lute', 'E5 C5 E5 G5 E5', 220], view_denglu: ['harp', 'D4 A4 D5 F5', 150], view_hecheng: ['bell', 'D5 A5 D6', 150],
    view_tanxian: ['lute', 'D4 E4 G4 A4', 170], view_duixing: ['taiko', 'x x . x', 170], view_chengjiu: ['horn', 'C4 E4 G4 -', 160],
    view_daojushangdian: ['bell', 'C5 E5 G5', 170], view_gonghui_pvp: ['horn', 'D4 G4 D4 A4 -', 190], view_gonghuikeji: ['wood', 'G4 D5 G5 D5', 190],
    view_gonghuiyanfa: ['wood', 'E4 B4 E5', 170], view_shenmishangdian: ['bell', 'C#5 G5 Bb5', 130], view_torvalix: ['choir', 'A3+E4 - B3+F4 -', 110],
    view_win_xingxing: ['bell', 'D6 A6', 400], ui_tangxian_1: ['taiko', 'x', 150], ui_tangxian_2: ['drum', 'x x', 300], ui_dialog: ['wood', 'A4 E5', 320],
    1001: ['horn', 'D4 A4 -', 160], 1002: ['lute', 'E5 D#5 E5 B4', 220], 1003: ['taiko', 'x x x', 240], 1004: ['choir', 'D4+A4 - -', 150],
    1005: ['strings', 'C#3+G3 - -', 130], 1006: ['bell', 'B5 F#6 C#7', 200], 1007: ['horn', 'E4 F4 E4 -', 240], 1008: ['spiccato', 'D4 D4 A4 D5', 260],
    1009: ['drum', 'x . x', 200], 1010: ['flute', 'G5 E5 G5 C6', 240], 1011: ['lute', 'D4 A3 F3', 130], 1012: ['bell', 'C5 F#5 B5', 150],
};
const motif = ([instrument, text, tempo]) => hall(mix(notes(instrument, text, { tempo, step: 0.5 })), { wet: 0.3, tail: 0.5 });

const others = {
    ui_huodewuping: () => hall(mix([[0, chime('D6 A6 D7', 0.07)], [0.02, harp('D5'), 0.5], [0.1, harp('A5'), 0.5]]), { wet: 0.3 }),
    ui_qianghua: () => hall(mix([[0, ring(1400, 0.6), 0.7], [0, thud(), 0.7], [0.22, ring(1750, 0.7), 0.6], [0.3, chime('A5 E6 A6', 0.05), 0.4]]),
        { wet: 0.25 }),
    ui_choujiang: () => hall(mix([[0, whoosh(0.7, 300, 3500, 0.6), 0.7],
        ...'D5 E5 G5 A5 C6 D6 E6 G6 A6'.split(' ').map((note, i) => [i * 0.055, harp(note), 0.5]), [0.55, chime('D6 A6 D7', 0.06)]]), { wet: 0.35 }),
    jiuguan_qiaomen: () => hall(mix([[0, thud()], [0, wood('D3')], [0.005, wood('A3'), 0.5]]), { wet: 0.45 }),
    jiuguan_guike: () => hall(mix([[0, choir('D4', 1.1), 0.5], [0.25, choir('A4', 0.9), 0.5], [0.5, choir('F#5', 0.7), 0.5],
        ...[0, 0.32, 0.56, 0.74, 0.88, 0.98].map((at, i) => [at, taiko(), 0.35 + 0.12 * i]), [0, whoosh(1.2, 200, 3600, 0.8), 0.6]]), { wet: 0.4 }),
    view_zaocai: () => mix([0, 1, 2, 3, 4, 5, 6, 7].map((i) => [i * 0.06 + 0.02 * (i % 3),
        struck(2300 + 420 * ((i * 5) % 7), [[1, 0.4, 0.09], [1.83, 0.3, 0.07], [2.9, 0.2, 0.04]], 0.4), 0.6])),
    ui_touzi: () => hall(mix([0, 0.09, 0.17, 0.26, 0.33, 0.42, 0.55, 0.62].map((at, i) => [at, wood(['A5', 'D5', 'B5', 'E5'][i % 4]), 0.8 - 0.07 * i])),
        { wet: 0.2 }),
    ui_tiaoge: () => mix([[0, wood('G5'), 0.7], [0.01, harp('D6'), 0.4]]),
    denglujiemiandaoguangyin1: () => hall(mix([[0, whoosh(0.35, 1200, 6000, 0.5)], [0.2, ring(2093, 1), 0.6]]), { wet: 0.4 }),
};

export async function make(folder) {
    const target = `${folder}/sound`;
    mkdirSync(target, { recursive: true });
    const write = (cue, sound) => writeFileSync(`${target}/${cue}.wav`, wav(sound));
    resetNoise(7);
    for (const [cue, sound] of tunes()) write(cue, sound);
    for (const [cue, sound] of Object.entries(battle)) write(cue, finish(hall(sound(), { wet: 0.16, tail: 0.3 }), 0.17));
    for (const [cue, sound] of Object.entries({ ...voices, ...others })) write(cue, finish(sound(), 0.15));
    for (const [cue, lines] of Object.entries(motifs)) write(cue, finish(motif(lines), 0.13));
}
