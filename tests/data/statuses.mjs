// A refusal always says why: each status that the server can send has a row in status_codes, or a feature of the client
// knows it by name. What any feature may be refused with needs the row.
import { readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const filesIn = (folder) => readdirSync(root + folder, { recursive: true }).filter((name) => /\.[a-z]+$/.test(name)).map((name) => `${folder}/${name}`);
const read = (file) => readFileSync(root + file, 'utf8').replace(/\/\/.*/g, '');

const told = new Set(['res/conf/status_codes.json', ...filesIn('res/conf/status_codes')].flatMap((file) => Object.keys(JSON.parse(read(file)))));
const client = new Set(filesIn('src/game').flatMap((file) => read(file).match(/(?<=::)\w+/g) ?? []));
const ofTheLine = read('src/game/manager/net_mgr.cpp');

// `one = 20010001, next`: what has no number follows the one before.
function* statusesIn(code) {
    for (const [, list, constants] of code.matchAll(/\benum\b[^{;]*\{([^}]*)\}|\bconstexpr int ([^;]*);/g)) {
        let number;
        for (const [, name, given] of (list ?? constants).matchAll(/(\w+)(?:\s*=\s*([^,]+))?/g)) {
            number = given ? Number(given) : number + 1;
            if (number === 1 || (number >= 20_000_000 && number < 23_000_000)) yield { name, number };
        }
    }
}

const faults = ['src/message', 'server'].flatMap(filesIn).flatMap((file) => {
    const isShared = file === 'src/message/status.hpp';
    const isKnown = ({ name, number }) => told.has(String(number)) || (isShared ? ofTheLine.includes(`status::${name}`) : client.has(name));
    return [...statusesIn(read(file))].filter(({ number }) => number !== 1
        || isShared).filter((status) => !isKnown(status)).map(({ name, number }) => `${file}: nobody tells the player of ${name}, ${number}`);
});
for (const fault of faults) console.log(fault);
process.exit(faults.length ? 1 : 0);
