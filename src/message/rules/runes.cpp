/*
 * Works out the level, properties and power of runes and what feeding them leads to. A rune stores
 * its level and the progress within it, while the table holds totals, so growth first turns both
 * into one total, finds the level for it and splits it again. `worthToCard` then converts the
 * result into the card's units.
 */
#include "message/rules/runes.hpp"

#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

using namespace item_property;

// All that a rune can give.
constexpr std::int32_t gifts[] = {102, 103, 105, 106, 107, 108, 109, 110, 116, 119, 120, 121,
                                  122, 123, 124, 125, 202, 203, 205, 206, 208, 209, 210, 216};

struct RuneTables {
    Table<RuneLevelRow> levels{"fuwen_up"};
};

// Wraps the bare id in an otherwise empty item, because the shared lookup asks for one.
const ItemRow& rowOf(ItemId rune) { return ::rowOf(PackItem{.mId = rune}); }

}  // namespace

const RuneLevelRow* runeLevel(ItemId rune, std::int64_t level) {
    // Prefix 12 at level 7 is row 12007. Widening before the multiplication keeps a large prefix
    // from overflowing 32 bits.
    return engine().files().kept<RuneTables>().levels.find(std::int64_t{rowOf(rune).att_pre} * 1000 + level);
}
std::int64_t topRuneLevel(ItemId rune) { return rowOf(rune).max_lvl; }
bool isWearable(ItemId rune) { return rowOf(rune).type == pack_type::FUWEN && topRuneLevel(rune) > 0; }

// --- growth ---

std::int64_t G_ExpofRune(const PackItem& rune) {
    const RuneLevelRow* row = runeLevel(rune.mId, rune.property(RUNE_LEVEL));
    return (row ? row->all_exp : 0) + rune.property(RUNE_EXP);
}

std::int64_t G_CanUptolv(const PackItem& rune, std::int64_t added) {
    const std::int64_t total = G_ExpofRune(rune) + added;
    std::int64_t level = rune.property(RUNE_LEVEL);
    // With totals of 100, 250 and 450 for the levels 1 to 3, a sum of 300 ends at level 2. A
    // missing row stops the climb just as the top level does.
    while (level < topRuneLevel(rune.mId)) {
        const RuneLevelRow* next = runeLevel(rune.mId, level + 1);
        if (!next || next->all_exp > total) break;
        ++level;
    }
    return level;
}

PackItem G_CalculateRunePro(PackItem rune) {
    const ItemRow& item = ::rowOf(rune);
    const RuneLevelRow* row = runeLevel(rune.mId, rune.property(RUNE_LEVEL));
    const PropertyMap grown = row ? row->att : PropertyMap();
    // Values are set from the tables, not added to the old ones, so calling this again changes
    // nothing. Properties that neither source names stay as they are.
    for (const std::int32_t id : gifts)
        if (item.att.contains(id) || grown.contains(id))
            rune.propertys[id] = valueIn(item.att, id) + valueIn(grown, id);
    rune.propertys[property_index::POWER] = item.power + (row ? row->power : 0);
    return rune;
}

std::int64_t runeCap(ItemId rune) {
    const RuneLevelRow* top = runeLevel(rune, topRuneLevel(rune));
    return top ? top->all_exp : 0;
}

std::int64_t runePrice(std::int64_t experience) {
    // The cast cuts off fractions: 333 experience at 0.5 costs 166.
    return static_cast<std::int64_t>(static_cast<double>(experience) * constant("fuwen_up_jb_coef").number());
}

PackItem runeFedWith(const PackItem& rune, std::int64_t experience) {
    PackItem grown = rune;
    const std::int64_t level = G_CanUptolv(rune, experience);
    const RuneLevelRow* row = runeLevel(rune.mId, level);
    grown.propertys[RUNE_LEVEL] = level;
    grown.propertys[RUNE_EXP] =
        row && level < topRuneLevel(rune.mId) ? G_ExpofRune(rune) + experience - row->all_exp : 0;
    // Comes last, since it reads the level that was just set.
    return G_CalculateRunePro(grown);
}

// --- on the card ---

bool isWholePercent(std::int32_t property) { return property > 200 && property < 300; }

PropertyMap worthToCard(const PropertyMap& ofRune) {
    PropertyMap worth;
    for (const std::int32_t id : gifts)
        if (const std::int64_t value = valueIn(ofRune, id)) worth[id] = isWholePercent(id) ? 100 * value : value;
    return worth;
}
