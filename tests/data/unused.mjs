// Names what nothing reads any more: texts, elements of the shared layouts, and functions. Also texts that are read and
// missing.
import { readFileSync, readdirSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const filesIn = (folder) =>
    readdirSync(root + folder, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map(({ parentPath, path = parentPath, name }) => readFileSync(`${path}/${name}`, 'utf8'));
const readers = ['src', 'server', 'res/views', 'res/conf', 'tools/make'].flatMap(filesIn).join('\n');

const words = new Set(readers.match(/\w+/g));
// Of a series like `TIPS_1`, `TIPS_2` only the stem is named: "TIPS_" in the program, @TIPS_{which} in a layout.
const stems = new Set([...readers.matchAll(/["@](\w+)["{]/g)].map(([, stem]) => stem));
const isRead = (key) => {
    for (let stem = key; /\d$/.test(stem); ) if (stems.has((stem = stem.slice(0, -1)))) return true;
    return words.has(key);
};

const texts = filesIn('res/text').flatMap((json) => Object.keys(JSON.parse(json)));
const styles = filesIn('res/views/styles').flatMap((xml) => [...xml.matchAll(/<(\w+) is="/g)].map(([, name]) => name));
// Every name in the brackets of `uiText`, which may choose one of several or begin a series.
const wanted = [...readers.matchAll(/\buiTexts?(\((?:[^()"]|"[^"]*"|\((?:[^()"]|"[^"]*"|\([^()]*\))*\))*\))/g)]
    .flatMap(([, brackets]) => [...brackets.matchAll(/"([A-Z][A-Z_0-9]+)"/g)].map(([, key]) => key));
const isThere = (key) => texts.some((text) => text === key || (text.startsWith(key) && /^\d/.test(text.slice(key.length))));

// Functions that a header offers, and whose name stands only where they are declared.
const declared = /^[ \t]*(?!(?:return|else|throw|delete|new|case|default)\b|co_)(?:template <.*> )?(?:[\w:]+(?:<[^()\n]*>)?[ &*]+)+(?:\w+::)*(\w+)\(/gm;
const uses = new Map(), offered = new Set();
const count = (name, by) => uses.set(name, (uses.get(name) ?? 0) + by);
for (const folder of ['src', 'server', 'tools', 'tests', 'bench'])
    for (const file of readdirSync(root + folder, { recursive: true }).filter((name) => /\.[ch]pp$/.test(name))) {
        const code = readFileSync(`${root}${folder}/${file}`, 'utf8').replace(/\/\/.*|"(?:[^"\\\n]|\\.)*"/g, '');
        for (const [word] of code.matchAll(/\w+/g)) count(word, 1);
        for (const [, name] of code.matchAll(declared)) {
            count(name, -1);
            if (file.endsWith('.hpp')) offered.add(name);
        }
    }
// What the client offers by agreement, although none of its screens needs it yet.
const agreed = new Set(`
    addButtonByTags addGuideView clearPool closeAllView COLOR_BUTTON_FONT createSpine G_COLOR_FOR G_GardChange G_GotoPack G_TipsForColorEquipEnough
    getAtt getChildByTableTag getconf getConfig getGonggao getInstance getIsRechargeFirst getItemJh getItemJlPre getItemQhLV getJb getProadd
    getProaddBy getpropty getResult getSkillDesc getSkillIcon gettodayCount getTypeandmidShopInfo isColl isReConnet pauseSound plateVisible
    reqInvitationInfo runNameScene setallLayerCansee setExp setLv setMaxNums setSoundVolume seVip
`.match(/\w+/g));
const isAgreed = (name) => agreed.has(name) || /^play[A-Z]/.test(name); // cues

const faults = [
    ...[...offered].filter((name) => uses.get(name) === 0 && !isAgreed(name)).map((name) => `nobody calls ${name}`),
    ...new Set(wanted.filter((key) => !isThere(key)).map((key) => `text ${key} is read and missing`)),
    ...texts.filter((key) => !isRead(key)).map((key) => `nothing reads the text ${key}`),
    ...styles.filter((name) => !new RegExp(`<${name}\\b(?! is=)|is="${name}"`).test(readers)).map((name) => `nothing reads the style ${name}`),
];
for (const fault of faults) console.log(fault);
process.exit(faults.length ? 1 : 0);
