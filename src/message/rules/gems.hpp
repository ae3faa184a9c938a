#pragma once
// Gems in the sockets of gear: which one fits, how they grow by being fed with others, and what all of them together
// make of the card that wears the gear. Screens show what stands here, and the server grants it.
#include <optional>

#include "message/gear_tables.hpp"
#include "message/gems.hpp"
#include "message/item_row.hpp"
#include "message/worn.hpp"

struct GemAttRow {  // what it gives
    ItemId id{};
    PropertyMap att;
    std::int32_t exp{};  // that the level below needs to become this one
    FIELDS(GemAttRow, id, att, exp);
};
struct GemSlotRow {  // a socket: part * 100 + its number
    std::int32_t id{};
    std::string des;
    std::int32_t gem_pre{};             // the kind of gem that fits
    std::int32_t color{}, str_level{};  // the quality and the strength that the piece must have
    FIELDS(GemSlotRow, id, des, gem_pre, color, str_level);
};
struct GemTables {
    Table<GemAttRow> gems{"gem_att"};
    Table<GemSlotRow> sockets{"gem_slot"};
    Table<MasterRow> masters{"gem_master"};
};
const GemTables& gemTables();

inline constexpr std::int32_t socketsOfPiece = 6;
const GemSlotRow* socketAt(GemPlace place);
bool hasSockets(const PackItem& piece);  // plain pieces have none
bool fitsSocket(const PackItem& gem, GemPlace place);

// --- growth ---

bool isTopGem(ItemId gem);
std::int64_t gemWorth(const PackItem& gem);  // the experience that it gives to another
std::int64_t gemNeed(const PackItem& gem);   // from the beginning of its level to the next one; 0: there is none
std::int64_t gemRoom(const PackItem& gem);   // what it takes until it is perfect
PackItem gemFedWith(PackItem gem, std::int64_t experience);
bool canFeedGem(const PackItem& food, const PackItem& gem);  // of its kind, and not perfect

// The one that is for sale for this socket: a level below `gem`, and the least without one.
ItemId gemForSale(std::int32_t kind, ItemId gem = 0);

// --- all that one card wears, by socket ---

using Gems = std::map<std::int32_t, const PackItem*>;
std::int64_t gemMasterLevel(const Gems& gems, std::int32_t slot);  // 24 gems that have come so far
const MasterRow* gemMasterRow(std::int64_t level);
PropertyMap worthOfGems(const Gems& gems);  // without what makes a master
