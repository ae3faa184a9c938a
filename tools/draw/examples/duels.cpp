/*
 * Enters the duel screens for a seasoned player; they are handed no data when they open.
 */
#include "game/screens/duels.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::CROSS_WAR, [] { return std::any(); }, Example::seasoned},  // from level 40 on
    {view::CROSS_AWARDS, [] { return std::any(); }, Example::seasoned},
    {view::CROSS_RANK, [] { return std::any(); }, Example::seasoned},
    {view::CROSS_RECORD, [] { return std::any(); }, Example::seasoned},
};

}  // namespace
