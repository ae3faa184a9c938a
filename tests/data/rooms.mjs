// The rooms of the source, from the ground up. Nothing includes a room above its own, so each can be read without them.
// No feature's screens include those of another one: what they share are widgets.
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
const isIn = (rooms, file) => rooms.some((room) => file.startsWith(`${room}/`));

const faults = storeys.flatMap((rooms, height) => {
    const reachable = storeys.slice(0, height + 1).flat();
    return rooms.flatMap(includes).filter(({ included }) => !isIn(reachable, included));
});
faults.push(...includes('server').filter(({ included }) => !isIn(ofTheServer, included)));
const featureOf = (file) => /^src\/game\/views\/(\w+)\//.exec(file)?.[1];
const neighbours = includes('src/game/views').filter(
    ({ file, included }) => featureOf(included) && featureOf(included) !== featureOf(file),
);
for (const { file, included } of faults) console.log(`${file} includes ${included}, which stands above it`);
for (const { file, included } of neighbours) console.log(`${file} includes ${included} of another feature: what both need belongs to src/game/widgets`);
process.exit(faults.length + neighbours.length ? 1 : 0);
