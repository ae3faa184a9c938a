#include "game/screens/cards.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/screens/workshop.hpp"
#include "tools/draw/draw.hpp"

namespace {

PackItems lineUp() { return cache::Pack().getEquipCards(); }

const Example examples[]{
    {view::PETDETAIL, [] { return CardsToRead{lineUp()}; }},
    {view::PETSKILL, [] { return CardsToRead{lineUp()}; }},
    {view::PET_ADD_VIEW, [] { return GrowingItem{lineUp().at(0)}; }},
    {view::TUIVIEW,
     [] {
         return Rebirth{Rebirth::card, lineUp().at(0)->index};
     }},
};

}  // namespace
