/*
 * Tells the server that the player leaves the rebel camp when a page is chosen while XF_MAIN is
 * open.
 */
#include "game/proxy/xiang_fu_proxy.hpp"

#include "game/common/main_events.hpp"
#include "game/manager/view_mgr.hpp"
#include "message/rebels.hpp"

FEATURE(proxy, XiangFu, XiangFuProxy)

XiangFuProxy::XiangFuProxy() {
    pageChosen_ = hear<PageChosen>([this](const auto&) {
        if (mgr::ViewMgr().get(view::XF_MAIN)) send(RebelCampVisit{RebelCampVisit::leave});
    });
}
