/*
 * Opens the line-up screens, several of them on the cards the player has equipped. first gives a
 * copy of the leading card, so at least one must be equipped for the entries that call it. ownSide
 * turns the whole set into a team record, with the player taking the part of the team being looked
 * at.
 */
#include "game/screens/line_up.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/screens/cards.hpp"
#include "tools/draw/draw.hpp"

namespace {

PackItem first() { return *cache::Pack().getEquipCards().at(0); }

TeamSide ownSide() {
    TeamSide side{cache::Player().getRoleId(), cache::Player().getHead(), cache::Player().getName(),
                  cache::Player().getLevel()};
    // Each card is reduced to its index, mId and propertys, in the order the pack gives them.
    for (const auto& card : cache::Pack().getEquipCards())
        side.tarCards.push_back({card->index, card->mId, card->propertys});
    return side;
}

const Example examples[] = {
    {view::FORMATION, [] { return LineUpSlot{}; }},
    {view::BATTLE_LIST,
     [] {
         return CardWanted{PlaceCardAsk::replace, 1};
     }},
    {view::OTHER_VIEW, [] { return TeamSeen{ownSide()}; }},
    {view::PET_PEO_VALUE,
     [] {
         return ItemSeen{first(), true};
     }},
    {view::POWER_CHANGE,
     [] {
         return PowerChange{12000, 13456};
     }},
    {view::FORMATIONTIP,
     [] {
         return MasterReached{320, 3, first().mId};
     }},
    {view::PETSPECIALVIEW,
     [] {
         return SpiritTalents{first(), 112055001};
     }},
};

}  // namespace
