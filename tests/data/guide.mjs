// The guide tells whoever comes new what to use: it must be there.
import { existsSync, readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const words = new Set(
    ['src', 'server', 'res/views', 'res/conf', 'tools/draw', 'tests/support']
        .flatMap((folder) => readdirSync(root + folder, { recursive: true, withFileTypes: true }))
        .filter((entry) => entry.isFile() && /\.(\w+pp|def|xml|json)$/.test(entry.name))
        .flatMap(({ parentPath, path = parentPath, name }) => [name, name.split('.')[0], ...readFileSync(`${path}/${name}`, 'utf8').match(/\w+/g)]),
);
const named = [...readFileSync(`${root}guide.md`, 'utf8').replace(/```[^]*?```/g, '').matchAll(/`([^`]+)`/g)].map(([, code]) => code);
const isThere = (code) =>
    /^[\w.]+\/[\w./]*$/.test(code) && !code.startsWith('./') ? existsSync(root + code) : code.startsWith('./') || code.match(/[A-Za-z_]\w+/g).every((word) => words.has(word));
const lost = named.filter((code) => !isThere(code));
for (const code of lost) console.log(`guide.md names \`${code}\`, which is not there`);
process.exit(lost.length ? 1 : 0);
