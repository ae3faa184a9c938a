// The fighters and the players, from head to foot: a file for each.
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const people = fileURLToPath(new URL('./figures/', import.meta.url));

export async function make(folder) {
    mkdirSync(`${folder}/person`, { recursive: true });
    for (const file of readdirSync(people).filter((name) => name !== 'kit.mjs')) {
        const { figures } = await import(people + file);
        for (const [name, svg] of Object.entries(figures)) writeFileSync(`${folder}/person/${name}.svg`, svg);
    }
}
