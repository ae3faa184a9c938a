// Runs one maker for the game's folder: node make.mjs MAKER FOLDER DEPFILE
// A maker exports `make(folder)` and writes its files below that folder, which is empty at first. What took long is kept
// in the user's cache by what it was made from, so that it is made once for all checkouts. A game that runs meanwhile
// finds each file whole: what has changed is replaced, all else isn't touched.
import { createHash } from 'node:crypto';
import { copyFileSync, existsSync, mkdirSync, readFileSync, readdirSync, renameSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { basename, dirname, resolve } from 'node:path';

const long = 2000; // milliseconds
const month = 30 * 24 * 3600 * 1000; // what wasn't used for so long isn't kept

export const filesIn = (folder) =>
    readdirSync(folder, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ parentPath, path = parentPath, name }) => `${path}/${name}`);

// A source and all that it names by a path that starts from itself: what it imports or reads, or folders full of that.
function sourcesOf(path, found = new Set()) {
    if (found.has(path) || !existsSync(path)) return found;
    if (statSync(path).isDirectory()) filesIn(path).forEach((file) => sourcesOf(file, found));
    else found.add(path);
    if (path.endsWith('.mjs'))
        for (const [, named] of readFileSync(path, 'utf8').matchAll(/['"](\.\.?\/[^'"\n]+)['"]/g)) sourcesOf(resolve(dirname(path), named), found);
    return found;
}

function forgetOld(cache) {
    for (const entry of readdirSync(cache).map((name) => `${cache}/${name}`))
        if (Date.now() - statSync(entry, { throwIfNoEntry: false })?.mtimeMs > month) rmSync(entry, { recursive: true, force: true });
}

// Gives the folder where its files lie, and whether they stay there.
async function made(maker, sources) {
    const version = sources.reduce((hash, file) => hash.update(readFileSync(file)), createHash('sha1')).digest('hex');
    const cache = `${process.env.XDG_CACHE_HOME || `${homedir()}/.cache`}/card-battle/made`;
    const kept = `${cache}/${basename(maker, '.mjs')}-${version}`, fresh = `${kept}.${process.pid}`;
    if (existsSync(kept)) {
        utimesSync(kept, new Date(), new Date());
        return [kept, true];
    }
    mkdirSync(fresh, { recursive: true });
    forgetOld(cache);
    const began = performance.now();
    await (await import(maker)).make(fresh);
    if (performance.now() - began < long) return [fresh, false];
    try { renameSync(fresh, kept); } catch { return [fresh, false]; } // somebody else was faster
    return [kept, true];
}

// Gives the names of its files.
function deliver(from, folder) {
    const passing = `${folder}/.new/${process.pid}`, names = filesIn(from).map((file) => file.slice(from.length + 1)).sort();
    mkdirSync(dirname(passing), { recursive: true });
    for (const name of names) {
        const target = `${folder}/${name}`;
        if (existsSync(target) && readFileSync(target).equals(readFileSync(`${from}/${name}`))) continue;
        mkdirSync(dirname(target), { recursive: true });
        copyFileSync(`${from}/${name}`, passing);
        renameSync(passing, target);
    }
    return names;
}

const [maker, folder, depfile] = process.argv.slice(2).map((path) => resolve(path));
const sources = [...sourcesOf(maker)].sort(), [files, stay] = await made(maker, sources), list = `${folder}/.lists/${basename(maker, '.mjs')}`;
const names = deliver(files, folder);
if (!stay) rmSync(files, { recursive: true });
mkdirSync(dirname(list), { recursive: true });
writeFileSync(list, names.join('\n'));
const escaped = (path) => path.replace(/[ #]/g, '\\$&').replaceAll('$', '$$$$');
writeFileSync(depfile, `${escaped(list)}: ${sources.map(escaped).join(' ')}\n`);
