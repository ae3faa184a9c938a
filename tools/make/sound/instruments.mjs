// The instruments: each plays a pitch (a note's name or Hz) for some seconds.
import { beaten, blown, held, mix, pitch, struck } from './synth.mjs';

const hertz = (note) => (typeof note === 'number' ? note : pitch(note));

export const harp = (note, seconds = 1.4) =>
    struck(hertz(note), [[1, 0.5, 0.55], [2, 0.28, 0.4], [3, 0.16, 0.22], [4, 0.09, 0.14], [5, 0.05, 0.09], [7, 0.03, 0.05]], seconds + 0.6);
export const lute = (note, seconds = 0.9) =>
    struck(hertz(note), [[1, 0.4, 0.3], [2, 0.34, 0.24], [3, 0.2, 0.16], [4, 0.16, 0.1], [5, 0.1, 0.07], [6, 0.07, 0.05], [9, 0.04, 0.03]], seconds + 0.3);
export const bell = (note, seconds = 0.8) =>
    struck(hertz(note), [[1, 0.5, 0.7], [2.76, 0.25, 0.4], [5.4, 0.12, 0.2], [8.93, 0.06, 0.1]], seconds + 1);
export const gong = (note, seconds = 1) =>
    struck(hertz(note), [[1, 0.5, 1.2], [1.48, 0.3, 0.9], [2.11, 0.25, 0.8], [2.83, 0.2, 0.6], [3.9, 0.12, 0.35], [5.3, 0.08, 0.2]], seconds + 2);
export const wood = (note, seconds = 0.4) => struck(hertz(note), [[1, 0.6, 0.07], [3.9, 0.2, 0.03], [9.2, 0.1, 0.012]], seconds);

export const flute = (note, seconds) =>
    mix([
        [0, held(hertz(note), seconds, { harmonics: [0.6, 0.16, 0.06, 0.02], attack: 0.07, release: 0.14, vibrato: 0.006 })],
        [0, blown(seconds, { from: hertz(note) * 2, width: 0.5, attack: 0.1 }), 0.04],
    ]);
export const strings = (note, seconds) =>
    held(hertz(note), seconds, { harmonics: [0.5, 0.3, 0.22, 0.15, 0.11, 0.08, 0.05, 0.03], attack: 0.12, release: 0.25, vibrato: 0.003, spread: 0.004 });
export const spiccato = (note, seconds) =>
    held(hertz(note), seconds * 0.55, { harmonics: [0.5, 0.34, 0.25, 0.18, 0.13, 0.09, 0.06], attack: 0.012, release: 0.09, spread: 0.003 });
export const horn = (note, seconds) =>
    held(hertz(note), seconds, { harmonics: [0.45, 0.4, 0.28, 0.17, 0.1, 0.05, 0.03], attack: 0.06, release: 0.16, vibrato: 0.003, spread: 0.002 });
export const choir = (note, seconds) =>
    held(hertz(note), seconds, { harmonics: [0.5, 0.22, 0.3, 0.24, 0.06, 0.03, 0.05], attack: 0.25, release: 0.4, vibrato: 0.007, spread: 0.006 });
export const pad = (note, seconds) =>
    held(hertz(note), seconds, { harmonics: [0.6, 0.22, 0.1, 0.05], attack: 0.5, release: 0.8, spread: 0.005 });
export const bass = (note, seconds) =>
    held(hertz(note), seconds * 0.85, { harmonics: [0.7, 0.3, 0.12, 0.06], attack: 0.015, release: 0.12 });

export const drum = () => mix([[0, beaten(160, 74, 0.4, 0.25)], [0, beaten(330, 220, 0.12, 0.1), 0.3]]);
export const taiko = () => mix([[0, beaten(130, 56, 0.6, 0.3)], [0, beaten(270, 165, 0.22, 0.2), 0.45],
    [0, blown(0.1, { from: 900, to: 300, attack: 0.02 }), 0.7]]);
export const tap = () => mix([[0, beaten(330, 210, 0.12, 0.5), 0.6]]);
export const shaker = () => blown(0.09, { from: 4200, width: 0.8, attack: 0.35 });
export const cymbal = () => blown(1.2, { from: 4400, to: 3600, width: 1.2, attack: 0.01, bend: 2 });
