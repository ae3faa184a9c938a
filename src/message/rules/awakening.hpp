#pragma once
// What the places of the line-up ask for to awaken, and what they give. Screens show these numbers, and the server
// grants them.
#include "message/awakening.hpp"
#include "message/player.hpp"
#include "message/rules/costs.hpp"
#include "message/tables.hpp"

struct HoleRow {
    std::int32_t id{};  // `holeKey` without a place
    ItemEntry fill_id;
    std::vector<Property> props;
    FIELDS(HoleRow, id, fill_id, props);
};
struct AwakeningRow {  // by level
    std::int32_t id{};
    std::int32_t limitelv{};          // that the player needs for the next
    std::vector<Cost> cost_money;     // of the next
    std::optional<Property> prop_qd;  // what this level has added on its own
    std::vector<Property> props;      // all that the levels so far give
    FIELDS(AwakeningRow, id, limitelv, cost_money, prop_qd, props);
};
struct AwakeningTalentRow {  // by the level that wakes it
    std::int32_t id{};
    std::vector<Property> pro_add, props;  // its own gift, and that of all up to it
    FIELDS(AwakeningTalentRow, id, pro_add, props);
};
struct MaterialRow {
    ItemId id{};
    std::int32_t leaf{};  // 1: it is found, not made
    ItemEntries cost_items;
    std::vector<Cost> cost_money;
    FIELDS(MaterialRow, id, leaf, cost_items, cost_money);
};
struct AwakeningTables {
    Table<HoleRow> holes{"awaken_hole"};
    Table<AwakeningRow> levels{"awaken_up"};
    Table<AwakeningTalentRow> talents{"awaken_tf"};
    Table<MaterialRow> materials{"awaken_hc"};
};
const AwakeningTables& awakeningTables();

inline constexpr std::int32_t holesOfLevel = 4;
constexpr std::int64_t holeKey(std::int64_t place, std::int64_t level, std::int64_t hole) {
    return 1'000'000 + place * 10'000 + level * 100 + hole;
}
const HoleRow* holeAt(std::int32_t level, std::int32_t hole);
bool isFilled(const AwakeningReply& state, std::int32_t place, std::int32_t hole);
bool areAllFilled(const AwakeningReply& state, std::int32_t place);

PropertyMap worthOf(const AwakeningReply& state);           // levels and holes, without talents
const AwakeningTalentRow* talentsUpTo(std::int32_t level);  // the last that is awake; none before the first
