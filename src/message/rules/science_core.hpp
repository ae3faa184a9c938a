#pragma once
// What the cores of the stars take and give. Screens show these numbers, and the server grants them.
#include "message/science_core.hpp"
#include "message/tables.hpp"

struct CoreRow {
    static constexpr auto table = "science_core";
    ItemId id{};                     // the card
    std::vector<std::int32_t> cons;  // by slot: the stage of the copy that it takes
    ItemEntries award;               // in its box
    std::vector<std::vector<std::vector<std::int64_t>>> property, property_before;  // by step, all of it; by slot
    FIELDS(CoreRow, id, cons, award, property, property_before);
};
struct StarRow {
    static constexpr auto table = "science_award";
    std::int32_t id{}, lv{};
    std::string dec;
    std::int64_t total_exp{};
    ItemEntries award;
    FIELDS(StarRow, id, lv, dec, total_exp, award);
};
struct CoreTables {
    Table<CoreRow> cores;
    Table<StarRow> stars;
};
const CoreTables& coreTables();

namespace core {
inline constexpr std::int32_t opened = 5;  // the step of a card whose box is open
}
std::int32_t stepOf(const CoresReply& state, ItemId card);
bool isFull(const CoreRow& core, std::int32_t step);                 // its box can be opened
std::int32_t starOf(const CoreRow& core);                            // by the quality of the card
std::int32_t openStar(const CoresReply& state, std::int64_t level);  // the highest that the player has reached
bool isUsable(const CoresReply& state, std::int32_t star, std::int64_t level);

bool takes(const CoreRow& core, std::int32_t step, const PackItem& copy);  // into its next slot
PropertyMap giftOf(const CoreRow& core, std::int32_t step);

enum class StarReward { waits, ready, taken };
std::int64_t percentOf(const CoresReply& state, const StarRow& star);
StarReward rewardOf(const CoresReply& state, const StarRow& star);
