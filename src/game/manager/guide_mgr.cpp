#include "game/manager/guide_mgr.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/view_mgr.hpp"

FEATURE(mgr, Guide, GuideMgr)

int GuideMgr::opensAtLevel(const ViewName& name) const { return cache::Player().opensAtLevel(name.key); }

void GuideMgr::startFightPlot(const GuideEntry& plot) {
    const bool known = conf::guide().getGuideById(plot.id) != nullptr;
    if (known && mgr::ViewMgr().showView(view::GUIDE_VIEW, plot)) return;
    if (plot.endPlotCall) plot.endPlotCall();
}
