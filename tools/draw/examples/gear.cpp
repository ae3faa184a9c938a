/*
 * Opens the gear screens on two places of the first slot, with the piece worn there or one made
 * up.
 */
#include "game/screens/gear.hpp"
#include "game/cache/worn.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr WornPlace weapon{1, 2}, spirit{1, 5};

PackItem wornAt(WornPlace place) {
    // Returns a copy, so the screens can't change the worn piece through it. When nothing is worn
    // there, a made-up item stands in, which lets the screens for any player open too.
    const auto worn = wornBy(place.slot);
    const auto piece = worn.find(place.part);
    return piece == worn.end() ? PackItem{.mId = 112025001} : *piece->second;
}

const Example examples[] = {
    {view::EQUIPMENT, [] { return spirit; }},
    {view::EQUIPMENT_MESSAGE, [] { return weapon; }, Example::seasoned},
    {view::LINGTIMSG, [] { return spirit; }, Example::seasoned},
    {view::EQUIPMENT_QH,
     [] {
         return GrowingItem{std::make_shared<PackItem>(wornAt(weapon)), 1};
     },
     Example::seasoned},
    {view::SELECT_EQUIPMENT,
     [] {
         return SparesWanted{wornAt(spirit), std::make_shared<PackItems>(), 1};
     }},
    {view::SURPASS_SOULV, [] { return GiftsWanted{wornAt(weapon)}; }},
    {view::EQUITMENT, [] { return MasterPage{}; }},
};

}  // namespace
