/*
 * Decides what can be melted or composed, and looks up what comes of it. The kind that `craftOf`
 * finds, or that a caller names, picks the test in `canMelt` and the table in `meltedInto`;
 * `recipeFor` turns it into a range of recipe ids. `meltedInto` doesn't repeat the test of
 * `canMelt`, so callers have to ask that first.
 */
#include "message/rules/workshop.hpp"

#include "message/item_bands.hpp"
#include "message/item_kinds.hpp"
#include "message/item_row.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

constexpr std::int32_t bestShards = 7, bestComposed = 4;  // qualities

struct MeltedMoney {
    std::int32_t id{};
    std::int64_t got_money{};
    FIELDS(MeltedMoney, id, got_money);
};
struct MeltedThings {
    std::int32_t id{};
    ItemEntries got_items;
    FIELDS(MeltedThings, id, got_items);
};
struct Tables {
    Table<MeltedMoney> shards{"card_fj"}, gear{"equip_fj"};
    Table<MeltedThings> spiritGear{"linti_fj"};
    Table<Recipe> recipes{"card_equip_hecheng"};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// Refining experience is tested besides `hasGrown`, so a piece with any of it is kept from
// melting.
bool isPlainGear(const PackItem& thing) {
    return rowOf(thing).type == pack_type::EQUIPMENT && itemBand(thing.index) == ItemBand::bag && !hasGrown(thing) &&
           thing.property(item_property::REFINE_EXP) == 0;
}

// Pays for the whole stack: 30 for one makes 120 for an amount of 4. A thing without a row gives
// an empty list.
ItemEntries moneyFor(const Table<MeltedMoney>& table, ItemId money, const PackItem& thing) {
    const MeltedMoney* row = table.find(thing.mId);
    return row ? ItemEntries{{money, row->got_money * thing.amount}} : ItemEntries();
}

}  // namespace

craft::Kind craftOf(const PackItem& thing) {
    if (rowOf(thing).type == pack_type::SPRITE) return craft::cards;
    return isSpiritGear(thing) ? craft::spiritGear : craft::gear;
}

// Gear and spirit gear share the test for plain equipment and split it by `isSpiritGear`, so no
// piece of equipment passes for both.
bool canMelt(craft::Kind kind, const PackItem& thing) {
    const ItemRow& row = rowOf(thing);
    switch (kind) {
        case craft::cards: return row.type == pack_type::RUNE && row.color <= bestShards;
        case craft::gear:
            return (row.type == pack_type::PRO && row.sp_type == 1) || (isPlainGear(thing) && !isSpiritGear(thing));
        case craft::spiritGear: return row.type == pack_type::HUNLING || (isPlainGear(thing) && isSpiritGear(thing));
    }
    return false;
}

ItemEntries meltedInto(craft::Kind kind, const PackItem& thing) {
    if (kind == craft::cards) return moneyFor(tables().shards, item_id::SOULS, thing);
    if (kind == craft::gear) return moneyFor(tables().gear, item_id::BLACK_STONES, thing);
    const MeltedThings* row = tables().spiritGear.find(thing.mId);
    ItemEntries all = row ? row->got_items : ItemEntries();
    // `all` is a copy, so the kept table stays as it was.
    for (ItemEntry& one : all) one.amount *= thing.amount;
    return all;
}

bool isForComposing(const PackItem& thing) {
    const ItemRow& row = rowOf(thing);
    if (row.color > bestComposed || itemBand(thing.index) != ItemBand::bag) return false;
    return row.type == pack_type::EQUIPMENT || (row.type == pack_type::SPRITE && isSpare(thing));
}

const Recipe* recipeFor(const PackItem& thing) {
    const craft::Kind kind = craftOf(thing);
    // The quality is added to the base of the kind: gear of quality 3 has recipe 1003, a card of
    // quality 4 has 3004.
    const std::int32_t first = kind == craft::cards ? 3000 : kind == craft::gear ? 1000 : 4000;
    return tables().recipes.find(first + rowOf(thing).color);
}
