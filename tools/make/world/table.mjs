// One table of the game's data: conf/<name>.json, keyed by id, one row a line, only the columns that a row has.
import { mkdirSync, writeFileSync } from 'node:fs';

export function writeTable(folder, name, rows, key = 'id') {
    const taken = new Set();
    const lines = rows.map((row) => {
        if (row[key] === undefined || taken.has(row[key])) throw new Error(`${name}: no or doubled id ${row[key]}`);
        taken.add(row[key]);
        return `${JSON.stringify(String(row[key]))}: ${JSON.stringify(row)}`;
    });
    mkdirSync(`${folder}/conf`, { recursive: true });
    writeFileSync(`${folder}/conf/${name}.json`, `{\n${lines.join(',\n')}\n}\n`);
}

// The whole numbers from first to last.
export const range = (first, last) => Array.from({ length: last - first + 1 }, (_, step) => first + step);

// A text with a count of days, percent signs and so on reads best when its numbers have no needless digits.
export const percent = (hundredths) => `${Number((hundredths / 100).toFixed(2))}%`;

// Reads a curve that is known at some points: straight lines between them.
export function between(points, at) {
    const next = Math.max(
        1,
        points.findIndex(([x]) => x >= at),
    );
    const [[x1, y1], [x2, y2]] = [points[next - 1], points[next]];
    return y1 + ((at - x1) / (x2 - x1)) * (y2 - y1);
}
