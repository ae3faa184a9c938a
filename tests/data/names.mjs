// What has two homes. Two types of one name are one to the linker, and the program breaks where it runs, not where it is
// built. A table that is described twice is read twice, and soon in two ways. Two marks of one number show each other's
// value.
import { readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const sources = ['src', 'server', 'tools/draw'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true })
        .filter((name) => /\.[ch]pp$/.test(name))
        .map((name) => ({ file: `${folder}/${name}`, text: readFileSync(`${root}${folder}/${name}`, 'utf8').replace(/\/\/.*/g, '') })),
);

function homesOf(namesIn) {
    const homes = new Map();
    for (const source of sources)
        for (const name of namesIn(source)) homes.set(name, [...(homes.get(name) ?? []), source.file]);
    return homes;
}
const types = ({ file, text }) =>
    file.endsWith('.hpp') ? [...text.matchAll(/^(?:struct|class|enum class) (\w+)(?: [^;{(]*)?\{/gm)].map(([, name]) => name) : [];
const tables = ({ text }) =>
    new Set([...text.matchAll(/Table<\w+>[^;]*;|auto table = [^;]*;/g)].flatMap(([read]) => [...read.matchAll(/[{(=] ?"(\w+)"/g)].map(([, name]) => name)));
const marks = ({ text }) =>
    [...text.matchAll(/^namespace property_index \{([^}]*)\}/gm)].flatMap(([, rows]) => [...rows.matchAll(/= (\d+)/g)].map(([, number]) => number));

const faults = [
    ...[...homesOf(types)].map(([name, files]) => ({ what: `the type ${name}`, files })),
    ...[...homesOf(tables)].map(([name, files]) => ({ what: `the table ${name}`, files })),
    ...[...homesOf(marks)].map(([number, files]) => ({ what: `the mark ${number}`, files })),
].filter(({ files }) => files.length > 1);
for (const { what, files } of faults) console.log(`${what} stands in ${files.join(' and in ')}`);
process.exit(faults.length ? 1 : 0);
