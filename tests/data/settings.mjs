// A gate or a constant that no table has would read as 0: open to everybody, or free. So whoever asks for one by its name
// finds it there.
import { existsSync, readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const sources = ['src', 'server', 'tools/draw'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true })
        .filter((name) => /\.[ch]pp$/.test(name))
        .map((name) => ({ file: `${folder}/${name}`, code: readFileSync(`${root}${folder}/${name}`, 'utf8').replace(/\/\/.*/g, '') })),
);

const namesIn = (table, column) => {
    const file = ['res/conf', 'res/made/conf'].map((folder) => `${root}${folder}/${table}.json`).find(existsSync);
    return file ? Object.values(JSON.parse(readFileSync(file, 'utf8'))).map((row) => row[column]) : [];
};
const known = new Map();
const has = (table, name) => known.set(table, known.get(table) ?? new Set(namesIn(table, 'name'))).get(table).has(name);
const screens = new Set(namesIn('open_func', 'win_name'));

// `gate(name)` and its like read one table each: those of headers everywhere, the others in their own file.
const readersIn = ({ code }) =>
    [...code.matchAll(/(\w+)\(std::string_view name\) \{ return (?:::)?setting\("(\w+)", name\)/g)].map(([, reader, table]) => [reader, table]);
const shared = sources.filter(({ file }) => file.endsWith('.hpp')).flatMap(readersIn);
const inBrackets = String.raw`\(((?:[^()"]|"[^"]*"|\([^()]*\))*)`;
const literals = (code) => [...code.matchAll(/"(\w[^"]*)"/g)].map(([, name]) => name);

function wantedIn(source) {
    const calls = (name) => [...source.code.matchAll(new RegExp(`\\b${name}${inBrackets}`, 'g'))].map(([, given]) => given.split(','));
    const named = (table, asked) => literals(asked).map((name) => ({ file: source.file, table, name }));
    const features = [
        ...calls('hasOpened').map(([, feature]) => feature ?? ''),
        ...[...source.code.matchAll(/OpensWithLevel \w+\{\s*("[^"]*")/g)].map(([, feature]) => feature),
    ];
    return [
        ...[...shared, ...readersIn(source)].flatMap(([reader, table]) => calls(reader).flatMap(([name]) => named(table, name))),
        ...calls('setting').flatMap(([table, name = '']) => literals(table).flatMap((one) => named(one, name))),
        ...calls('isClosed').flatMap(([gate]) => named('kai', gate)),
        ...features.flatMap((feature) => named('kai', feature)).filter(({ name }) => !screens.has(name)),
    ];
}

const faults = sources.flatMap(wantedIn).filter(({ table, name }) => !has(table, name));
for (const { file, table, name } of faults) console.log(`${file} asks ${table} for ${name}, which is not there`);
process.exit(faults.length ? 1 : 0);
