// The fighters, from head to foot. A file for each, named after the pictogram that stands for it where it is small.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const people = fileURLToPath(new URL('./figures/', import.meta.url));

export async function make(folder) {
    rmSync(`${folder}/figure`, { recursive: true, force: true });
    mkdirSync(`${folder}/figure`, { recursive: true });
    for (const file of readdirSync(people).filter((name) => name !== 'kit.mjs')) {
        const { figures } = await import(people + file);
        for (const [name, svg] of Object.entries(figures)) writeFileSync(`${folder}/figure/${name}.svg`, svg);
    }
}
