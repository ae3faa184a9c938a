/*
 * Opens three views on two fixed item ids: the main and the one-key view share key, while the list
 * is opened for lastPiece.
 */
#include "game/screens/plunder.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr ItemId key = 112055001, lastPiece = 810105014;

const Example examples[] = {
    {view::QD_MAIN_VIEW, [] { return SpiritChosen{key}; }},
    {view::QD_QDLIST, [] { return FragmentWanted{lastPiece}; }, Example::seasoned},
    {view::QD_ONYKEY, [] { return SpiritChosen{key}; }, Example::seasoned},
};

}  // namespace
