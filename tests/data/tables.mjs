// Walks through all data tables and names every id that points nowhere.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { awaited, namedItems, references } from './references.mjs';

const root = new URL('../../', import.meta.url).pathname;
const faults = [];
const fault = (text) => faults.push(text);

// What is written by hand wins over what is made, as in the client.
function readTables() {
    const tables = new Map();
    for (const folder of ['res/made/conf', 'res/conf'].map((name) => root + name).filter(existsSync))
        for (const file of readdirSync(folder).filter((name) => name.endsWith('.json')))
            tables.set(file.slice(0, -5), JSON.parse(readFileSync(`${folder}/${file}`, 'utf8')));
    return tables;
}

const tables = readTables();
const views = [...readFileSync(`${root}src/game/base/view_names.def`, 'utf8').matchAll(/^VIEW\((\w+), "([^"]+)"/gm)];
const filesIn = (folder) => new Set(readdirSync(`${root}${folder}`).map((file) => file.split('.')[0]));
const texts = readdirSync(`${root}res/text`).flatMap((file) => Object.keys(JSON.parse(readFileSync(`${root}res/text/${file}`, 'utf8'))));
const pictograms = JSON.parse(readFileSync(`${root}node_modules/@iconify-json/game-icons/icons.json`, 'utf8')).icons;
const targets = new Map([
    ['pictogram', new Set(Object.keys(pictograms))],
    ['cue', filesIn('res/made/sound')],
    ['effect', filesIn('res/effect')],
    ['action', filesIn('res/action').add('1016').add('1017')], // two motions are built in
    ['text', new Set(texts)],
    ['view', new Set(views.map(([, constant]) => constant))],
    ['screen', new Set([...views.map(([, , key]) => key), 'guide.OpenFuncView1'])], // the last opens without a screen of its own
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
    if (!targets.has(target))
        return awaited.includes(target) || fault(`there is no table ${target}, which ${name} points into`);
    const known = targets.get(target);
    let count = 0;
    for (const [key, row] of Object.entries(tables.get(name) ?? {})) {
        const ids = typeof column === 'string' ? valuesAt(row, column) : column(row).filter((id) => id !== undefined);
        count += ids.length;
        for (const id of ids)
            if (!(id <= 0) && !known.has(String(id)))
                fault(`${name} ${key}: ${typeof column === 'string' ? column : 'needs'} ${id}, which ${target} lacks`);
    }
    if (!count) fault(`${name}: nothing stands in ${column}`);
}

for (const [name, table] of tables)
    for (const [key, row] of Object.entries(table))
        if (typeof row === 'object' && String(row.id ?? row.index ?? key) !== key)
            fault(`${name} ${key}: calls itself ${row.id}`);
references.forEach(check);
for (const id of namedItems)
    if (!targets.get('item').has(String(id))) fault(`item ${id} is missing, and the program asks for it`);

console.log(
    faults.slice(0, 100).join('\n') || `${tables.size} tables, ${references.length} columns: every id points somewhere`,
);
process.exit(faults.length ? 1 : 0);
