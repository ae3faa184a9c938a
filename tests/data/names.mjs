// Two types of one name would be taken for one by the linker, and the program breaks where it runs, not where it is
// built. So each has a name of its own, wherever its header stands.
import { readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const headers = ['src', 'server', 'tools/draw'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true })
        .filter((name) => name.endsWith('.hpp'))
        .map((name) => `${folder}/${name}`),
);

const homes = new Map();
for (const header of headers)
    for (const [, name] of readFileSync(root + header, 'utf8').matchAll(/^(?:struct|class|enum class) (\w+)(?: [^;{(]*)?\{/gm))
        homes.set(name, [...(homes.get(name) ?? []), header]);

const faults = [...homes].filter(([, where]) => where.length > 1);
for (const [name, where] of faults) console.log(`${name} stands in ${where.join(' and in ')}`);
process.exit(faults.length ? 1 : 0);
