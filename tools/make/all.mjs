// Runs every maker of this folder. A maker exports `make(folder)` and writes its files below that folder.
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
const folder = process.argv[2];
mkdirSync(`${folder}/conf`, { recursive: true });
for (const file of readdirSync(here).sort())
    if (file.endsWith('.mjs') && file !== 'all.mjs') await (await import(`${here}/${file}`)).make(folder);
