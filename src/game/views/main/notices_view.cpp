/*
 * Lists the notices from the game's tables and, once the player closes them, starts what waited
 * for that. The start button and the usual way to close share onCloseSelfView, so the guide, the
 * reports to the server and the recharge banner follow on either path. setFirstRachange stands
 * apart from the view and works without it.
 */
#include "game/views/main/notices_view.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/common/title_tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/notices_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/campaign_proxy.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/screens/recharge.hpp"
#include "game/sdk/sdk.hpp"
#include "game/utils/user_default.hpp"
#include "message/recharge.hpp"

VIEW(SYS_GONGGAO, NoticesView)

namespace {

UNOPENED(SYS_GONGGAO)

}  // namespace

void NoticesView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    find("start")->onTap([this] { onCloseSelfView(); });
    proxy::Title().reqTitle1();
    showNotices();
}

void NoticesView::showNotices() {
    std::vector<const GonggaoRow*> notices;
    for (const GonggaoRow& notice : conf::Gonggao().getAllItem()) notices.push_back(&notice);
    // Sorts pointers, so the table itself keeps its order. Notices with the same index stay as
    // they stand in the table.
    std::ranges::stable_sort(notices, {}, &GonggaoRow::index);

    auto* list = find<ListView>("list");
    for (const GonggaoRow* notice : notices) {
        Node* row = addCopy(*find("notice"), *list);
        row->find<Label>("title")->setText(notice->title);
        std::string time = notice->timeStr;
        // The table writes times with an equals sign: "10=30" is shown as "10:30".
        std::ranges::replace(time, '=', ':');
        row->find<Label>("time")->setText(time);
        row->find<Label>("content")->setText(notice->contentStr);
    }
    list->arrange();
}

void NoticesView::onCloseSelfView() {
    mgr::Guide().startGuide();
    mgr::sdk().extendInfoSubmit(Sdk::PlayerData::enteredGame);
    proxy::copy().send_107006();
    G_setHonorTipView();
    if (!inReview()) setFirstRachange();
    closeSelfView();
}

void setFirstRachange() {
    using namespace property_index;
    const std::int64_t day = property(CREATE_DAY), gifts = property(FIRST_RED);
    // The banner is for those with no gift waiting: day 2 with FIRST at 1 and 0 gifts is offered
    // it, day 4 is not.
    const bool offered = (day == 2 || day == 3) && property(FIRST) > 0 && (gifts <= 0 || gifts == allGiftsTaken);
    // Also closes a banner that is still open from before, when the offer has ended or was made
    // today.
    if (!offered || MyUserDefault::isToday(user_default_keys::CREATE_DAY))
        return mgr::ViewMgr().closeOpen({view::FIRST_TOP_R});
    // The day is remembered only after the banner has really opened, so a failed attempt can be
    // repeated the same day. One that is open already is left alone.
    if (!mgr::ViewMgr().get(view::FIRST_TOP_R) && mgr::ViewMgr().showView(view::FIRST_TOP_R))
        MyUserDefault::rememberToday(user_default_keys::CREATE_DAY);
}
