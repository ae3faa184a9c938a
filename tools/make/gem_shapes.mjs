// Cut gems: each kind has a shape and a colour of its own, and with every level the cut becomes finer and the fire
// brighter. gem/ember-3.svg is the third level of the attacking ones.
import { mkdirSync, writeFileSync } from 'node:fs';

const middle = 50, sun = -2.2; // the light comes from the upper left

// The outline as a distance from the middle, by the angle.
const kinds = {
    ember: { // pointed like a flame
        colors: ['#3d0509', '#b3161a', '#ff5a24', '#ffc45e', '#fff6dc'],
        radius: (angle) => 31 + 13 * Math.max(0, -Math.sin(angle)) ** 3 + 6 * Math.max(0, Math.sin(angle)) ** 4,
    },
    moss: { // broad like a shield
        colors: ['#03301c', '#0b7a3e', '#2fc86a', '#a6f59a', '#f6ffe6'],
        radius: (angle) => 34 / Math.max(Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))) ** 0.72,
    },
    salt: { // round like a drop of the sea
        colors: ['#07184a', '#1a56c4', '#3aa8f4', '#a8ecff', '#ffffff'],
        radius: () => 39,
    },
};
const cuts = [5, 6, 7, 8, 10, 12, 16]; // corners of the girdle, by level

const mix = (colors, at) => {
    const place = Math.max(0, Math.min(0.9999, at)) * (colors.length - 1), low = Math.floor(place);
    const part = (color, from) => parseInt(color.slice(from, from + 2), 16);
    const channels = [1, 3, 5].map((from) =>
        Math.round(part(colors[low], from) + (part(colors[low + 1], from) - part(colors[low], from)) * (place - low)));
    return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
};
const written = (points) => `M${points.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}Z`;

function jewel({ colors, radius }, level) {
    const corners = cuts[level - 1], rough = Math.max(0, 3 - level) * 4, size = 0.84 + 0.026 * level;
    // Chance that is the same each time.
    let seed = corners * 7 + colors[0].length + parseInt(colors[1].slice(1), 16) % 97;
    const chance = () => (seed = (seed * 16807) % 2147483647) / 2147483647;
    const angleOf = (corner) => (corner / corners) * 2 * Math.PI - Math.PI / 2;
    const at = (angle, share, off = 0) => {
        const distance = (radius(angle) + off) * share * size;
        return [middle + distance * Math.cos(angle), middle + distance * Math.sin(angle)];
    };
    const facets = [];
    const facet = (points, light) => {
        const color = mix(colors, light); // its own rim closes the seam to the next one
        facets.push(`<path d="${written(points)}" fill="${color}" stroke="${color}" stroke-width="0.7"/>`);
    };
    const litFrom = (angle, contrast) => 0.5 + contrast * Math.cos(angle - sun);

    const girdle = Array.from({ length: corners }, (_, corner) => at(angleOf(corner), 1, -rough * chance()));
    const table = Array.from({ length: corners }, (_, corner) => at(angleOf(corner + 0.5), 0.58, -rough * chance()));
    const next = (list, corner) => list[(corner + 1) % corners];
    for (let corner = 0; corner < corners; ++corner) {
        const fire = (chance() - 0.5) * 0.05 * level;
        facet([girdle[corner], next(girdle, corner), table[corner]], litFrom(angleOf(corner + 0.5), 0.36) + fire);
        facet([table[corner], next(table, corner), next(girdle, corner)], litFrom(angleOf(corner + 1), 0.26) - fire);
    }
    // Through the table one sees the far side, where the light turns round.
    for (let corner = 0; corner < corners; ++corner) {
        const depth = at(angleOf(corner + 1), 0.16);
        const glow = litFrom(angleOf(corner + 1) + Math.PI, 0.24) + (corner % 2 ? 0.11 : -0.07) * Math.min(1, level / 4);
        facet([table[corner], next(table, corner), [middle, middle]], glow);
        if (level > 3) facet([table[corner], depth, [middle, middle]], glow + 0.14);
    }
    const shine = level > 1 ? `<path d="${written([table[corners - 1], table[0], at(sun, 0.3), table[corners - 2]])}" stroke="none" fill="#ffffff" fill-opacity="${(0.14 + 0.05 * level).toFixed(2)}"/>` : '';
    const star = ([x, y], reach) => {
        const points = Array.from({ length: 8 }, (_, ray) => {
            const angle = (ray * Math.PI) / 4, far = ray % 2 ? reach * 0.16 : reach;
            return [x + far * Math.cos(angle), y + far * Math.sin(angle)];
        });
        return `<path d="${written(points)}" stroke="none" fill="#ffffff" fill-opacity="0.95"/>`;
    };
    const glints = [level > 2 && star(at(sun, 0.74), 6 + level), level > 4 && star(at(0.7, 0.66), 3 + level / 2), level > 6 && star(at(-0.5, 0.8), 6)];
    const edge = `<path d="${written(girdle)}" fill="none" stroke="${mix(colors, 0.86)}" stroke-opacity="0.8" stroke-width="1.2"/>`;
    const aura = level < 6 ? '' : `<defs><radialGradient id="a"><stop offset="55%" stop-color="${colors[3]}" stop-opacity="${level / 12}"/><stop offset="100%" stop-color="${colors[2]}" stop-opacity="0"/></radialGradient></defs><circle cx="50" cy="50" r="49" fill="url(#a)"/>`;
    return `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100" viewBox="0 0 100 100">${aura}${facets.join('')}${shine}${edge}${glints.filter(Boolean).join('')}</svg>\n`;
}

export function make(folder) {
    mkdirSync(`${folder}/gem`, { recursive: true });
    for (const [name, kind] of Object.entries(kinds))
        for (let level = 1; level <= cuts.length; ++level)
            writeFileSync(`${folder}/gem/${name}-${level}.svg`, jewel(kind, level));
}
