// Where a thing is said to be found, it is: itself, a part of it, what it is a part of, a smaller gem, or a box with it.
import { existsSync, readFileSync } from 'node:fs';

const root = new URL('../../', import.meta.url).pathname;
const tableOf = (name) =>
    JSON.parse(readFileSync(['res/conf', 'res/made/conf'].map((folder) => `${root}${folder}/${name}.json`).find(existsSync)));
const rowsOf = (name) => Object.values(tableOf(name));
const constant = (wanted, table = 'sys_conf') => rowsOf(table).find(({ name }) => name === wanted).value;
const idsIn = (entries) => (entries ?? []).map(([id]) => id);

const thingsIn = (value) => (typeof value === 'object' && value ? Object.values(value).flatMap(thingsIn) : [value]);
const allIn = (...tables) => tables.flatMap((table) => thingsIn(tableOf(table)));

// What the server reckons by itself.
const gold = 221051001, badges = 221051003, contribution = 221051004, nodes = 221051007, tools = 221051008, blackStone = 221051009, souls = 221051010,
    fruit = 221051011, honour = 221051012, jade = 221051018;
const isBounty = ({ id }) => id > 100300 && id < 100305;
const shards = rowsOf('item').filter(({ type }) => type === 8).map(({ id }) => id);
const forIslands = rowsOf('item').filter(({ buy_price: price }) => price).map(({ id }) => id);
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
    ['COPY 3', [honour, ...allIn('rebel_chest'), ...rowsOf('mail_template').filter(isBounty).flatMap(({ items }) => idsIn(items))]],
    ['FUNBENVIEW 1', [badges, ...allIn('arena_award'), ...idsIn(constant('arena_shop_items')), ...idsIn(constant('award_shop_items', 'shop_global'))]],
    ['FUNBENVIEW 2', allIn('pata_fuben', 'pata_star_award', 'pata_star_box', 'pata_total_star_award', 'pata_elite_boss', 'pata_common', 'pata_shop')],
    ['FUNBENVIEW 3', allIn('vqnt_awards', 'vqnt_winner', 'vqnt_shopitem')],
    ['FUNBENVIEW 4', [fruit, ...allIn('practice_dao_detail'), ...forIslands]],
    ['FUNBENVIEW 8', [...allIn('soul_global'), ...shards]],
    ['FUNBENVIEW 10', [nodes, tools]],
    ['FUNBENVIEW 11', [honour]],
    ['FUNBENVIEW 13', [jade, ...allIn('wszd_shop', 'wszd_award_shop', 'wszd_rank_awards')]],
    ['GUILD_VIEW 2', allIn('guild_chapter', 'guild_fuben', 'guild_chapter_hurt_rank')],
    ['GUILD_VIEW 3', [contribution, ...allIn('gonghui', 'guild_exchange_shop', 'guild_achieve_shop', 'guild_dayachieve_awards')]],
    ['SHOP_ENTRANCE 2', allIn('guild_exchange_shop')],
    ['FENJIE_MAIN 1', [souls]],
    ['FENJIE_MAIN 2', [blackStone]],
    ['FENJIE_MAIN 3', [honour]],
    ['FENJIE_MAIN 4', allIn('card_equip_hecheng')],
    ...rowsOf('base_fuben').map(({ id, awards }) => [`stage ${id}`, idsIn(awards)]),
]);

const items = new Map(rowsOf('item').map((item) => [item.id, item]));
const smaller = new Map([...items.values()].map(({ id, next_level_id: next }) => [next, id]));
const gemsIn = (id) => (id ? [id, ...gemsIn(smaller.get(id))] : []);
const boxed = (id) => idsIn(items.get(id)?.args?.s_arg1);
const faults = [];
for (const { id, name, formView, hc_id: whole, dj_id: part } of items.values())
    for (const [screen, page, chapter, stage] of formView ?? []) {
        const place = screen === 'COPY_CHAPTER' ? `stage ${(page * 1000 + chapter) * 100 + stage}` : `${screen} ${page}`;
        const there = given.get(place);
        if (there && ![...gemsIn(id), whole, part].some((one) => one && there.some((thing) => thing === one || boxed(thing).includes(one))))
            faults.push(`${id} ${name}: ${place} doesn't give it`);
    }
for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
