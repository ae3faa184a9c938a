// Removes what no maker makes any more from the game's folder: node tidy.mjs FOLDER MAKERS...
import { readFileSync, readdirSync, rmSync } from 'node:fs';

const [folder, ...makers] = process.argv.slice(2);
const made = new Set(makers.flatMap((maker) => readFileSync(`${folder}/.lists/${maker}`, 'utf8').split('\n')));
for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    const name = `${entry.parentPath ?? entry.path}/${entry.name}`.slice(folder.length + 1);
    if (entry.isFile() && !name.startsWith('.') && !made.has(name)) rmSync(`${folder}/${name}`);
}
