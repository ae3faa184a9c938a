/*
 * Supplies the data for drawing the dialogue, guide and strategy screens, mostly configuration
 * rows fetched when an entry's lambda runs. The row ids and page places named here must exist,
 * because the lookups are dereferenced at once.
 */
#include "game/screens/guide.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/conf/strategy_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/screens/strategy.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[]{
    {view::DIALOG_VIEW,
     [] {
         return PlotEntry{4001, 2001};
     }},
    {view::GUIDE_VIEW2, [] { return std::function<void()>([] {}); }},
    {view::OPEN_FUNC, [] { return *conf::guide().getOpenFunc().find(3001); }},
    {view::STRATEGY_2, [] { return *conf::strategy().getPageData(1, 0)[1]; }},
    {view::STRATEGY_3, [] { return *conf::strategy().getPageData(2, 2)[0]; }},
    {view::STRATEGY_INTRO, [] { return *conf::strategy().getTopic(1); }},
};

}  // namespace
