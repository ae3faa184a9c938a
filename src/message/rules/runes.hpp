#pragma once
// How runes grow by devouring others, and what they give at each level. Screens show what stands here, and the server
// grants it.
#include "message/item.hpp"
#include "message/runes.hpp"
#include "message/tables.hpp"

struct RuneLevelRow {  // by an item's `att_pre` and three digits of its level
    std::int32_t id{};
    std::int64_t all_exp{};   // that a rune of this level is worth
    std::int64_t need_exp{};  // from the level before
    std::int64_t power{};
    PropertyMap att;
    FIELDS(RuneLevelRow, id, all_exp, need_exp, power, att);
};
const RuneLevelRow* runeLevel(ItemId rune, std::int64_t level);  // none beyond the last
std::int64_t topRuneLevel(ItemId rune);
bool isWearable(ItemId rune);  // there is dust that only feeds others

std::int64_t G_ExpofRune(const PackItem& rune);                       // all the experience that is in it
std::int64_t G_CanUptolv(const PackItem& rune, std::int64_t added);   // the level that this leads to
PackItem G_CalculateRunePro(PackItem rune);                           // with what it gives at its level
std::int64_t runeCap(ItemId rune);                                    // the experience of its last level
std::int64_t runePrice(std::int64_t experience);                      // in gold
PackItem runeFedWith(const PackItem& rune, std::int64_t experience);  // what is too much is lost

bool isWholePercent(std::int32_t property);          // runes hold some rates in per cent, cards in hundredths of it
PropertyMap worthToCard(const PropertyMap& ofRune);  // as the card counts it, without the power
