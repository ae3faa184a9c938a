// What figures are drawn with. Each stands on a field of 400 by 500: its soles at 480, its face around (200, 170) and 170
// wide, a low sun to its left. Parts are listed from back to front. The client adds the rim, the glow and the lit edges.
const line = '#2a1733';

// Two colours and more flow from top to bottom of what they fill.
const flow = (colors) => `url(#${colors.map((color) => color.slice(1)).join('_')})`;
const paint = (fill) => (Array.isArray(fill) ? flow(fill) : fill);

export const path = (d, fill, width = 4) => `<path d="${d}" fill="${paint(fill)}" stroke="${line}" stroke-width="${width}" stroke-linejoin="round"/>`;
export const oval = (x, y, w, h, fill,
    width = 4) => `<ellipse cx="${x}" cy="${y}" rx="${w}" ry="${h}" fill="${paint(fill)}" stroke="${line}" stroke-width="${width}"/>`;
export const stroke = (d, color = line,
    width = 4) => `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
export const rod = (d, color, width) => stroke(d, line, width + 7) + stroke(d, color, width); // staffs, ropes, straps

// Without a line of their own: what lies in the dark, what catches the light, what shines.
export const shade = (d, opacity = 0.3) => `<path d="${d}" fill="#2a0f45" opacity="${opacity}"/>`;
export const light = (d, opacity = 0.35) => `<path d="${d}" fill="#ffe6b8" opacity="${opacity}"/>`;
export const glow = (x, y, radius, color = '#ffd070', opacity = 0.16) =>
    [1, 0.72, 0.46].map((part) => `<circle cx="${x}" cy="${y}" r="${radius * part}" fill="${color}" opacity="${opacity}"/>`).join('');

export const gold = ['#fff2b4', '#f0b04a', '#ac642c'];

export const turn = (degrees, x, y, ...parts) => `<g transform="rotate(${degrees} ${x} ${y})">${parts.join('')}</g>`;
export const move = (x, y, ...parts) => `<g transform="translate(${x} ${y})">${parts.join('')}</g>`;
export const grow = (by, x, y, ...parts) => `<g transform="translate(${x} ${y}) scale(${by}) translate(${-x} ${-y})">${parts.join('')}</g>`;
export const mirrored = (...parts) => `<g transform="translate(400 0) scale(-1 1)">${parts.join('')}</g>`;
export const star = (x, y, radius, tilt = 0, fill = ['#fffbd0', '#ffc040']) => {
    const corner = (at) => [at % 2 ? radius / 2 : radius, (at * Math.PI) / 5];
    const corners = Array.from({ length: 10 }, (_, at) => corner(at)).map(([far,
        angle]) => `${(far * Math.sin(angle)).toFixed(1)} ${(-far * Math.cos(angle)).toFixed(1)}`);
    return move(x, y, turn(tilt, 0, 0, path(`M${corners.join(' L')} Z`, fill, radius > 12 ? 4 : 2)));
};
export const both = (...parts) => parts.join('') + mirrored(...parts); // for pairs: ears, horns, boots, wings

// Eyes, brows, mouth and cheeks on a face around (x, y).
//   look   open, happy, calm (lids half shut), asleep, fierce, wide      mouth   smile, grin, flat, oh, fang, none
export function face({ x = 200, y = 178, apart = 40, color = '#7a4a9a', look = 'open', mouth = 'smile', blush = '#ff7a7a', brow = line } = {}) {
    const eye = (side) => {
        const at = x + side * apart;
        if (look === 'happy') return stroke(`M${at - 14} ${y + 4} Q${at} ${y - 16} ${at + 14} ${y + 4}`, line, 6);
        if (look === 'asleep') return stroke(`M${at - 14} ${y} Q${at} ${y + 12} ${at + 14} ${y}`, line, 6);
        const h = look === 'wide' ? 23 : 20;
        const ball = `<ellipse cx="${at}" cy="${y}" rx="14" ry="${h}" fill="${line}"/><ellipse cx="${at}" cy="${y + 6}" rx="10" ry="${h - 8}" fill="${color}"/>` +
            `<ellipse cx="${at}" cy="${y + 2}" rx="6" ry="8" fill="${line}"/><circle cx="${at - 5}" cy="${y - 8}" r="5.5" fill="#fff"/><circle cx="${at + 5}" cy="${y + 9}" r="2.6" fill="#fff" opacity="0.8"/>`;
        const lid = { calm: `M${at - 17} ${y - 6} Q${at} ${y - 11} ${at + 17} ${y - 6}`,
            fierce: `M${at - side * 17} ${y - 6} L${at + side * 19} ${y - 20}` }[look];
        return ball + (lid ? stroke(lid, line, 7) : '');
    };
    const lift = look === 'fierce' ? 0 : 4;
    const brows = look === 'fierce' ? '' : [-1,
        1].map((side) => stroke(`M${x + side * (apart - 13)} ${y - 33 + lift} Q${x + side * apart} ${y - 40} ${x + side * (apart + 14)} ${y - 32}`, brow,
        5)).join('');
    const mouths = {
        smile: stroke(`M${x - 11} ${y + 36} Q${x} ${y + 46} ${x + 11} ${y + 36}`, line, 4),
        grin: path(`M${x - 18} ${y + 33} Q${x} ${y + 37} ${x + 18} ${y + 33} Q${x + 14} ${y + 54} ${x} ${y + 54} Q${x - 14} ${y + 54} ${x - 18} ${y + 33} Z`,
            '#a8324a', 3),
        flat: stroke(`M${x - 9} ${y + 40} L${x + 9} ${y + 40}`, line, 4),
        oh: oval(x, y + 42, 6, 8, '#a8324a', 3),
        fang: stroke(`M${x - 13} ${y + 37} Q${x} ${y + 45} ${x + 13} ${y + 37}`, line,
            4) + path(`M${x + 4} ${y + 41} L${x + 8} ${y + 50} L${x + 11} ${y + 39} Z`, '#fff', 2),
        none: '',
    };
    const cheeks = blush ? [-1, 1].map((side) => `<ellipse cx="${x + side * (apart + 18)}" cy="${y + 27}" rx="13" ry="8" fill="${blush}" opacity="0.35"/>`).join('') : '';
    return cheeks + eye(-1) + eye(1) + brows + mouths[mouth];
}

// A head with a soft chin, and a neck of its own.
export const head = (skin = ['#ffe0c4', '#eba98a']) =>
    path('M116 160 C112 96 150 74 200 74 C250 74 288 96 284 160 C282 214 246 246 200 248 C154 246 118 214 116 160 Z', skin);

export const figure = (...parts) => {
    const drawn = parts.flat(Infinity).join('');
    const flows = [...new Set(Array.from(drawn.matchAll(/url\(#([0-9a-f_]+)\)/g), ([, id]) => id))];
    const stops = (id) => id.split('_').map((color, at, all) => `<stop offset="${(100 * at) / (all.length - 1)}%" stop-color="#${color}"/>`).join('');
    const defs = flows.map((id) => `<linearGradient id="${id}" x1="0%" y1="0%" x2="0%" y2="100%">${stops(id)}</linearGradient>`).join('');
    return `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="500" viewBox="0 0 400 500"><defs>${defs}</defs>${drawn}</svg>\n`;
};

// A fighter grows: one drawing for each of its forms, from 0.
export const forms = (draw, ...names) => Object.fromEntries(names.map((name, form) => [name, draw(form)]));
