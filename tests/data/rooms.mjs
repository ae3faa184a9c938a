// The rooms of the source, from the ground up. Nothing includes a room above its own, so each can be read without them.
import { readFileSync, readdirSync } from 'node:fs';

const storeys = [
    ['src/platform'],
    ['src/message'],
    ['src/game/base'],
    ['src/game/screens'],
    ['src/game/conf'],
    ['src/game/cache'],
    ['manager', 'common', 'widgets', 'things', 'sdk', 'utils'].map((name) => `src/game/${name}`),
    ['src/game/proxy'],
    ['src/game/scenes', 'src/game/views'],
];
const ofTheServer = ['src/platform', 'src/message', 'server'];

const root = new URL('../../', import.meta.url).pathname;
const includes = (folder) =>
    readdirSync(root + folder, { recursive: true, withFileTypes: true })
        .filter((entry) => /\.[ch]pp$/.test(entry.name))
        .flatMap(({ parentPath, path = parentPath, name }) =>
            [...readFileSync(`${path}/${name}`, 'utf8').matchAll(/^#include "([^"]+\/[^"]+)"/gm)].map(([, included]) => ({
                file: `${path}/${name}`.slice(root.length),
                included: included.startsWith('server/') ? included : `src/${included}`,
            })),
        );
// Two records of one name, in headers that never meet, would become one in the program without a word.
const records = readdirSync(`${root}src/message`, { recursive: true })
    .filter((file) => file.endsWith('.hpp'))
    .flatMap((file) => [...readFileSync(`${root}src/message/${file}`, 'utf8').matchAll(/^struct (\w+) [:{]/gm)])
    .map(([, name]) => name);
const twins = records.filter((name, at) => records.indexOf(name) !== at);

const isIn = (rooms, file) => rooms.some((room) => file.startsWith(`${room}/`));

const faults = storeys.flatMap((rooms, height) => {
    const reachable = storeys.slice(0, height + 1).flat();
    return rooms.flatMap(includes).filter(({ included }) => !isIn(reachable, included));
});
faults.push(...includes('server').filter(({ included }) => !isIn(ofTheServer, included)));
for (const { file, included } of faults) console.log(`${file} includes ${included}, which stands above it`);
for (const name of twins) console.log(`two headers of src/message describe a ${name}`);
process.exit(faults.length + twins.length > 0 ? 1 : 0);
