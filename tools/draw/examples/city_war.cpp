/*
 * Opens the city war's screens for a seasoned player, two on a chosen city and one on a vein's
 * level.
 */
#include "game/screens/city_war.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::KING_AREA, [] { return std::any(CityChosen{1002}); }, Example::seasoned},
    {view::PET_UP_DIAMOND, [] { return std::any(VeinGrowth{.level = 2}); }, Example::seasoned},
    {view::KING_BATTLE_FIELD, [] { return std::any(CityChosen{1004}); }, Example::seasoned},
};

}  // namespace
