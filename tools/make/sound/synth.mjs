// Four ways to make a tone, and what joins them. A sound is a Float32Array of samples.
export const rate = 32000;

const samples = (seconds) => Math.round(seconds * rate);
const names = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
// 'A4' is 440 Hz; '#' raises, 'b' lowers.
export function pitch(note) {
    const shift = note.includes('#') ? 1 : note.includes('b') ? -1 : 0;
    const semitones = names[note[0]] + shift + 12 * (Number(note.at(-1)) - 4) - 9;
    return 440 * 2 ** (semitones / 12);
}

// Always the same noise, so that every build makes the same files.
let seed = 1;
export const resetNoise = (value) => { seed = value; };
const random = () => {
    seed = (Math.imul(seed, 1664525) + 1013904223) | 0;
    return seed / 2147483648;
};

// Struck: each partial is [times the pitch, strength, seconds until it has faded to a third].
export function struck(frequency, partials, seconds) {
    const out = new Float32Array(samples(seconds));
    for (const [ratio, strength, fade] of partials) {
        const angle = (2 * Math.PI * frequency * ratio) / rate;
        if (angle > 2.8) continue;
        const decay = Math.exp(-1 / (fade * rate)), turn = 2 * decay * Math.cos(angle), back = decay * decay;
        let before = 0, now = strength * decay * Math.sin(angle);
        for (let i = 1; i < out.length; ++i) {
            out[i] += now;
            const next = turn * now - back * before;
            before = now;
            now = next;
        }
    }
    return fadeEnd(out, 0.02);
}

const tables = new Map();
function wave(harmonics) {
    const key = harmonics.join();
    if (!tables.has(key)) {
        const table = new Float32Array(2049);
        harmonics.forEach((strength, k) => {
            for (let i = 0; i < table.length; ++i) table[i] += strength * Math.sin((2 * Math.PI * (k + 1) * i) / 2048);
        });
        tables.set(key, table);
    }
    return tables.get(key);
}

// Held: a note that swells and is let go. `spread` adds voices slightly out of tune, `end` lets the pitch slide.
export function held(frequency, seconds, { harmonics = [1], attack = 0.05, release = 0.1, vibrato = 0, spread = 0, end = frequency } = {}) {
    const out = new Float32Array(samples(seconds + release)), table = wave(harmonics);
    const detunes = spread ? [1, 1 + spread, 1 - spread] : [1];
    for (const detune of detunes) {
        let phase = 2048 * Math.abs(random());
        const slide = (end / frequency) ** (1 / out.length);
        let step = (frequency * detune * 2048) / rate;
        for (let i = 0; i < out.length; ++i) {
            const at = phase | 0;
            out[i] += (table[at] + (table[at + 1] - table[at]) * (phase - at)) / detunes.length;
            phase += vibrato ? step * (1 + vibrato * Math.min(1, i / (0.4 * rate)) * Math.sin((i * 2 * Math.PI * 5.2) / rate)) : step;
            if (phase >= 2048) phase -= 2048;
            step *= slide;
        }
    }
    const rise = samples(attack), fall = samples(release);
    for (let i = 0; i < rise && i < out.length; ++i) out[i] *= i / rise;
    for (let i = 0; i < fall && i < out.length; ++i) out[out.length - 1 - i] *= i / fall;
    return out;
}

// Blown: noise through a narrow or wide window that moves from one pitch to another.
export function blown(seconds, { from, to = from, width = 1, attack = 0.1, bend = 1 }) {
    const out = new Float32Array(samples(seconds)), top = attack * out.length;
    let low = 0, band = 0;
    for (let i = 0; i < out.length; ++i) {
        const part = i / out.length;
        const f = 2 * Math.sin((Math.PI * Math.min(from * (to / from) ** part, rate / 7)) / rate);
        low += f * band;
        band += f * (random() - low - width * band);
        out[i] = band * width * (i < top ? i / top : ((out.length - i) / (out.length - top)) ** (1 + bend));
    }
    return out;
}

// Beaten: a skin whose pitch drops while it fades.
export function beaten(from, to, seconds, click = 0.2) {
    const out = new Float32Array(samples(seconds));
    let phase = 0;
    for (let i = 0; i < out.length; ++i) {
        const part = i / out.length;
        phase += (2 * Math.PI * (to + (from - to) * Math.exp(-18 * part))) / rate;
        out[i] = Math.sin(phase) * (1 - part) ** 2.5 + click * random() * Math.exp(-i / (0.004 * rate));
    }
    return out;
}

function fadeEnd(sound, seconds) {
    const count = Math.min(samples(seconds), sound.length);
    for (let i = 0; i < count; ++i) sound[sound.length - 1 - i] *= i / count;
    return sound;
}

// Parts are [start in seconds, sound, strength]. With `around`, what reaches past the end sounds on at the beginning.
export function mix(parts, seconds, around = false) {
    const length = seconds ? samples(seconds) : Math.max(...parts.map(([at, sound]) => samples(at) + sound.length));
    const out = new Float32Array(length);
    for (const [at, sound, strength = 1] of parts) {
        let to = samples(at);
        for (let i = 0; i < sound.length; ++i, ++to) {
            if (to >= length) {
                if (!around) break;
                to -= length;
            }
            out[to] += sound[i] * strength;
        }
    }
    return out;
}

// A hall: four echoes that feed themselves, smeared by two more. `around` makes it seamless for loops.
export function hall(sound, { wet = 0.25, size = 1, tail = 0.8, around = false } = {}) {
    const length = around ? sound.length : sound.length + samples(tail);
    const out = new Float32Array(length);
    const combs = [1116, 1277, 1422, 1617].map((n) => ({ line: new Float32Array(Math.round(n * size)), at: 0, soft: 0 }));
    const smears = [225, 556].map((n) => ({ line: new Float32Array(n), at: 0 }));
    for (let i = around ? length - samples(1.5) : 0, pass = around ? 0 : 1; pass < 2; ++i) {
        if (i === length) {
            if (++pass === 2) break;
            i = 0;
        }
        const dry = i < sound.length ? sound[i] : 0;
        let echo = 0;
        for (const comb of combs) {
            const back = comb.line[comb.at];
            comb.soft += 0.6 * (back - comb.soft);
            comb.line[comb.at] = dry + comb.soft * 0.8;
            comb.at = comb.at + 1 === comb.line.length ? 0 : comb.at + 1;
            echo += back;
        }
        for (const smear of smears) {
            const back = smear.line[smear.at], into = echo + 0.5 * back;
            smear.line[smear.at] = into;
            smear.at = smear.at + 1 === smear.line.length ? 0 : smear.at + 1;
            echo = back - 0.5 * into;
        }
        out[i] = dry + (wet / 4) * echo;
    }
    return out;
}

// Brings a sound to one loudness, rounds its peaks off and cuts a silent end away.
export function finish(sound, loudness, cut = true) {
    let power = 0, loud = 0;
    for (let i = 0; i < sound.length; i += 4) if (Math.abs(sound[i]) > 0.01) { power += sound[i] ** 2; ++loud; }
    const gain = loudness / Math.sqrt(power / Math.max(1, loud) || 1);
    let end = sound.length;
    if (cut) while (end > 1 && Math.abs(sound[end - 1] * gain) < 0.002) --end;
    const out = sound.slice(0, end);
    for (let i = 0; i < end; ++i) out[i] = 0.9 * Math.tanh((out[i] * gain) / 0.9);
    for (let i = 0; cut && i < 32; ++i) out[i] *= i / 32;
    return cut ? fadeEnd(out, 0.01) : out;
}

export function wav(sound) {
    const file = Buffer.alloc(44 + 2 * sound.length);
    file.write('RIFF', 0);
    file.writeUInt32LE(36 + 2 * sound.length, 4);
    file.write('WAVEfmt ', 8);
    file.writeUInt32LE(16, 16);
    file.writeUInt16LE(1, 20);
    file.writeUInt16LE(1, 22);
    file.writeUInt32LE(rate, 24);
    file.writeUInt32LE(2 * rate, 28);
    file.writeUInt16LE(2, 32);
    file.writeUInt16LE(16, 34);
    file.write('data', 36);
    file.writeUInt32LE(2 * sound.length, 40);
    for (let i = 0; i < sound.length; ++i) file.writeInt16LE(Math.round(32767 * sound[i]), 44 + 2 * i);
    return file;
}
