#include "game/manager/guide_mgr.hpp"

#include "game/cache/player_cache.hpp"
#include "game/manager/view_mgr.hpp"

FEATURE(mgr, Guide, GuideMgr)

int GuideMgr::opensAtLevel(const ViewName& name) const { return cache::Player().opensAtLevel(name.key); }

void GuideMgr::startFightPlot(const GuidePlot& plot) {
    if (!mgr::ViewMgr().showView(view::GUIDE_VIEW, plot)) plot.endPlotCall();
}
