/*
 * Opens the screens for reading, raising and giving away cards. Most take real cards from the
 * player's pack, read at the moment of opening; a few are given invented values.
 */
#include "game/screens/cards.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/screens/workshop.hpp"
#include "message/item_kinds.hpp"
#include "tools/draw/draw.hpp"

namespace {

PackItems lineUp() { return cache::Pack().getEquipCards(); }

std::shared_ptr<PackItem> grown() {
    // Kept in a variable because the iterator found below points into it. The line-up must hold a
    // card with an id above 231004000.
    const PackItems cards = lineUp();
    const auto fits = [](const auto& card) { return card->mId > 231004000; };
    return *std::ranges::find_if(cards, fits);
}

PackItems spares() {
    PackItems found;
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
        if (card->property(item_property::TEAM_SLOT) <= 0) found.push_back(card);
    return found;
}

const Example examples[]{
    {view::PETDETAIL, [] { return CardsToRead{lineUp()}; }},
    {view::PETSKILL, [] { return CardsToRead{lineUp()}; }},
    {view::PET_ADD_VIEW, [] { return GrowingItem{lineUp().at(0)}; }},
    {view::TUIVIEW,
     [] {
         return Rebirth{Rebirth::card, lineUp().at(0)->index};
     }},
    {view::PROMOTE_LV,
     [] {
         return GrowingItem{grown(), 2};
     }},
    {view::DEVOUR_MATERIAL, [] { return FoodWanted{.card = *grown()}; }},
    {view::PET_COLOR_SELECT,
     [] {
         return SparesToGive{spares(), std::make_shared<PackItems>(), 2};
     }},
    {view::ONEKEYLVUP,
     [] { return LevelsWanted{.now = 1, .most = 9, .look = [](std::int64_t) {}, .take = [](std::int64_t) {}}; }},
    {view::ONEKEYLVUP_BUY,
     [] {
         return StonePurchase{EXP_STONE_ID[1], 12};
     }},
    {view::SPRITE7SCAD,
     [] {
         return LastForm{{.mId = 231007001, .propertys = {{item_property::STAGE, 3}, {item_property::EVOLUTION, 10}}}};
     }},
};

}  // namespace
