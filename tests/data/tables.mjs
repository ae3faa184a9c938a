// Walks through all data tables and names every id that points nowhere.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import * as shared from './references.mjs';

const root = new URL('../../', import.meta.url).pathname;

// Features bring their own: references/mail.mjs says the same things as references.mjs.
const own = existsSync(`${root}tests/data/references`) ? readdirSync(`${root}tests/data/references`) : [];
const parts = [shared, ...(await Promise.all(own.map((file) => import(`./references/${file}`))))];
const all = (what) => parts.flatMap((part) => part[what] ?? []);
const [references, slips, awaited, namedItems] = ['references', 'slips', 'awaited', 'namedItems'].map(all);
const faults = [];
const fault = (text) => faults.push(text);

// What is written by hand wins over what is made, as in the client. A folder holds the parts of one table.
function readTables() {
    const files = new Map();
    for (const folder of ['res/made/conf', 'res/conf'].map((name) => root + name).filter(existsSync))
        for (const file of readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.json')))
            files.set(file, readFileSync(`${folder}/${file}`, 'utf8'));
    const tables = new Map();
    for (const [file, json] of files) {
        const name = file.split(/[/.]/)[0];
        const table = tables.get(name) ?? tables.set(name, {}).get(name);
        for (const [key, row] of Object.entries(JSON.parse(json))) {
            if (key in table) fault(`${name} ${key}: two rows have this id`);
            table[key] = row;
        }
    }
    return tables;
}

const tables = readTables();
const views = readdirSync(`${root}src/game/screens`)
    .flatMap((file) => [...readFileSync(`${root}src/game/screens/${file}`, 'utf8').matchAll(/^VIEW_NAME\((\w+), "([^"]+)"(?:, "([^"]+)")?/gm)]);
for (const [at, [, constant, key]] of views.entries())
    if (views.findIndex((view) => view[2] === key) < at) fault(`${constant}: another screen has the key ${key}, too`);
const filesIn = (folder) => new Set(readdirSync(`${root}${folder}`).map((file) => file.split('.')[0]));
const madeIn = (folder) => [...filesIn(`res/made/${folder}`)].map((name) => `${folder}/${name}`);
const texts = readdirSync(`${root}res/text`).flatMap((file) => Object.keys(JSON.parse(readFileSync(`${root}res/text/${file}`, 'utf8'))));
const pictograms = JSON.parse(readFileSync(`${root}node_modules/@iconify-json/game-icons/icons.json`, 'utf8')).icons;
const targets = new Map([
    ['pictogram', new Set([...Object.keys(pictograms), ...['person', 'gem'].flatMap(madeIn)])],
    ['cue', filesIn('res/made/sound')],
    ['effect', new Set([...filesIn('res/effect'), ...filesIn('res/made/effect')])],
    ['landscape', new Set(Object.keys(JSON.parse(readFileSync(`${root}res/theme/landscapes.json`, 'utf8'))))],
    ['action', filesIn('res/action').add('1016').add('1017')], // two motions are built in
    ['text', new Set(texts)],
    ['view', new Set(views.map(([, constant]) => constant))],
    ['screen', new Set([...views.map(([, , key]) => key), 'guide.OpenFuncView1'])], // the last opens without a screen of its own
    ['class', new Set(views.map(([, , key, declared]) => declared ?? key.split('.').at(-1)))],
    ['way', new Set(Object.values(tables.get('role_miaoshu')).map(({ name, page }) => `${name} ${page}`))],
]);
for (const [name, table] of tables) targets.set(name, new Set(Object.keys(table)));

// The values that a column holds: `a.b[][0]` looks into records and lists.
function valuesAt(row, column) {
    let found = [row];
    for (const [, name, at] of column.matchAll(/([\w]+)|\[(\d*)\]/g))
        found = found
            .filter((value) => value !== undefined)
            .flatMap((value) => (name ? [value[name]] : at ? [value[at]] : value));
    return found.filter((value) => value !== undefined);
}

function check([name, column, target]) {
    const known = targets.get(target) ?? new Set();
    const pointing = Object.entries(tables.get(name) ?? {}).flatMap(([key, row]) => {
        const ids = typeof column === 'string' ? valuesAt(row, column) : column(row).filter((id) => id !== undefined);
        return ids.map((id) => ({ key, id }));
    });
    const lost = pointing.filter(({ id }) => !(id <= 0) && !known.has(String(id)));
    if (awaited.includes(target) && lost.length === pointing.length) return;
    for (const { key, id } of lost)
        fault(`${name} ${key}: ${typeof column === 'string' ? column : 'needs'} ${id}, which ${target} lacks`);
    if (!pointing.length) fault(`${name}: nothing stands in ${column}`);
}

for (const [name, table] of tables)
    for (const [key, row] of Object.entries(table))
        if (typeof row === 'object' && String(row.id ?? row.index ?? key) !== key)
            fault(`${name} ${key}: calls itself ${row.id}`);
references.forEach(check);
for (const [name, what, isSlip] of slips)
    for (const [key, row] of Object.entries(tables.get(name))) if (isSlip(row)) fault(`${name} ${key}: ${what}`);
for (const id of namedItems)
    if (!targets.get('item').has(String(id))) fault(`item ${id} is missing, and the program asks for it`);

console.log(
    faults.slice(0, 100).join('\n') || `${tables.size} tables, ${references.length} columns: every id points somewhere`,
);
process.exit(faults.length ? 1 : 0);
