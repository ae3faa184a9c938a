#pragma once
// What a card could gain now: for the marks on it, and for the buttons that do it all at once.
#include "message/card.hpp"

struct CanUp {
    bool lv_is{};     // with the experience stones in the bag
    bool color_is{};  // its next step of evolution
};
CanUp G_isCanUp(const PackItem& card);
bool G_isCanSkillUp(const CardDetail& card);

bool G_isJiHuo(std::int32_t bond, ItemId card, std::int32_t slot);  // the bond is active, for that card in that slot

PackItems G_autoSearchEquipment(std::int32_t part);  // in the bag, the best first
