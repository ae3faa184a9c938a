// Battles of the championship, watched again. The way back leads to where they were chosen.
#include "game/cache/championship_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/championship.hpp"

namespace {

void backToTheVideos(const FightData&, bool) {
    backTo(view::CROSS_2_MIAN, [](BaseView&) {
        const auto match = std::exchange(cache::Championship().match, {});
        if (match) mgr::ViewMgr().showView(view::CROSS_VIDEO_TRUE, *match);
        else mgr::ViewMgr().showView(view::CROSS_2_VIEDO);
    });
}

BATTLE(kingVideo, {.land = "star-field", .won = true, .result = justOver, .leave = backToTheVideos})

}  // namespace
