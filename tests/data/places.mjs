// Where a thing is said to be found, it is: itself, a part of it, what it is a part of, or a box with it.
import { existsSync, readFileSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const tableOf = (name) =>
    JSON.parse(readFileSync(['res/conf', 'res/made/conf'].map((folder) => `${root}${folder}/${name}.json`).find(existsSync)));
const rowsOf = (name) => Object.values(tableOf(name));
const constant = (wanted) => rowsOf('sys_conf').find(({ name }) => name === wanted).value;
const idsIn = (entries) => (entries ?? []).map(([id]) => id);

const gold = 221051001; // comes with each victory
const given = new Map([
    ['SHOP_ENTRANCE 1', idsIn(constant('arena_shop_items'))],
    ['SHOP_ENTRANCE 3', ['shop_soul_item', 'shop_vip_soul_item'].flatMap(rowsOf).map(({ mid }) => mid)],
    ['SHOP_ENTRANCE 4', rowsOf('pata_shop').map(({ itemId }) => itemId)],
    ['SHOP_ENTRANCE 5', rowsOf('honour_shop').map(({ item }) => item)],
    ['LUCKYDRAW 1', rowsOf('lucky_item').map(({ mid }) => mid)],
    ['LUCKYDRAW 2', rowsOf('lucky_shop').map(({ itemId }) => itemId)],
    ['FUNBENVIEW 7', rowsOf('daily_fuben').flatMap(({ awards }) => idsIn(awards))],
    ['ADVENTUREVIEW 0', rowsOf('adventure').flatMap(({ awards }) => idsIn(awards))],
    ['COPY 0', [gold, ...rowsOf('base_fuben').flatMap(({ awards }) => idsIn(awards))]],
    ...rowsOf('base_fuben').map(({ id, awards }) => [`stage ${id}`, idsIn(awards)]),
]);

const items = new Map(rowsOf('item').map((item) => [item.id, item]));
const boxed = (id) => idsIn(items.get(id)?.args?.s_arg1);
const faults = [];
for (const { id, name, formView, hc_id: whole, dj_id: part } of items.values())
    for (const [screen, page, chapter, stage] of formView ?? []) {
        const place = screen === 'COPY_CHAPTER' ? `stage ${(page * 1000 + chapter) * 100 + stage}` : `${screen} ${page}`;
        const there = given.get(place);
        if (there && ![id, whole, part].some((one) => one && there.some((thing) => thing === one || boxed(thing).includes(one))))
            faults.push(`${id} ${name}: ${place} doesn't give it`);
    }
for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
