// The activity hubs: a strip of tabs, and below it the page of the one that is chosen.
#include "game/cache/activities_cache.hpp"
#include "game/common/activities.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/main_events.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Shows one group of activities as a strip of tabs, with the page of the chosen one as a view of
// its own. Opening sends a request; the HubOpened data handed to the view names the group and the
// wanted activity, from which setSwitch builds the tabs and nextStep picks one. choose closes the
// page before it and opens the next with the activity's id as argument. Pages report their note
// and remaining time through ActivityLasts, which showTime puts into the hub's frame. An activity
// can end while its tab still stands, so choose asks again whether it is open.
class HubView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;
    std::int32_t group() const { return group_; }

private:
    struct Tab {
        const ActivityRow* row;
        const Activity* page;
        Ref<Node> node;
    };

    void setSwitch(const HubOpened& opened);
    void nextStep(std::int32_t activity);
    static void tellNotNow(std::int32_t activity);
    void choose(const Tab& tab);
    void showTime(const ActivityLasts& page);
    bool lists(const ActivityRow& row, const Activity& page) const;

    std::int32_t group_{};
    std::vector<Tab> tabs_;
    Ref<BaseView> page_;
};

using ActiveView = HubView;
using RichRankEntryView = HubView;

constexpr std::int32_t hiddenInReview[] = {1004, 1009, 1013, 1028, 3016};

// The page is an activity, or a group of them: one that is open already stays as it is. Without one, the money tree.
void open(int page) {
    constexpr int moneyTree = 1001;
    const auto* hub = mgr::ViewMgr().get<HubView>(view::ACTIVITY);
    // The group is what is compared, so a number that names a single activity goes on to the
    // request even while its hub is open.
    if (hub && hub->group() == page) return;
    const std::int32_t wanted = page > 0 ? page : moneyTree;
    const bool isLimited = conf::active().groupOf(wanted) == ActivityRow::limited;
    request(ActivitiesAsk{.actType = isLimited ? ActivitiesAsk::limitedHub : ActivitiesAsk::hub, .opens = wanted});
}

}  // namespace

VIEW(ACTIVITY, ActiveView)
ENTRANCE(ACTIVITY, {.ask = open})
VIEW(RANKENTY, RichRankEntryView)
ENTRANCE(RANKENTY, {.ask = [](int) { open(ActivityRow::limited); }})

void HubView::init() {
    showtype = view_show_type::TIPS;
    ShowAll = true;
    addSelfView("ActiveView");
    setTouchable(false);  // its pages lie below it
    takes(&HubView::setSwitch);
    hear(&HubView::showTime);
    redrawOn<BadgesChanged>();
    // Any change of a property redraws the badges. The limited hub also closes once RICHRANK drops
    // below 1; the other groups stay open.
    hear<PropertyChanged>([this](const PropertyChanged& changed) {
        redrawSoon();
        const bool isOver = changed.id == property_index::RICHRANK && changed.now < 1;
        if (isOver && group_ == ActivityRow::limited) onCloseSelfView();
    });
}

void HubView::onCloseSelfView() { G_mainView(); }

// The limited group takes its own rows and those of other groups whose page has a limited screen,
// without a look at the level. Other groups need both: a row of level 20 is left out for a player
// of level 19 and listed from 20 on.
bool HubView::lists(const ActivityRow& row, const Activity& page) const {
    if (inReview() && std::ranges::count(hiddenInReview, row.id)) return false;
    if (page.listed && !page.listed()) return false;
    if (group_ == ActivityRow::limited) return row.active_type == group_ || page.limited;
    return row.active_type == group_ && row.lv <= cache::Player().getLevel();
}

void HubView::setSwitch(const HubOpened& opened) {
    // Has to be set before the loop below, as lists() reads it.
    group_ = opened.group;
    if (group_ == ActivityRow::daily) announce(PageShown{6});
    find(text("group_", group_))->setVisible(true);
    auto& strip = *find<ListView>("tabs");
    for (const ActivityRow* row : conf::active().getallactive()) {
        const Activity* page = findActivity(row->id);
        if (!page || !cache::Active().isOpen(row->id) || !lists(*row, *page)) continue;
        Node* tab = addCopy(*find("tab"), strip);
        tab->find<Label>("caption")->setText(row->name);
        tab->find<Image>("icon")->setPicture(pictureOf(*row, 64));
        // The tap keeps the place and not a reference to the Tab, since tabs_ still grows here and
        // may move its elements.
        tab->onTap([this, place = tabs_.size()] { choose(tabs_[place]); });
        tabs_.push_back({row, page, tab});
    }
    updateUi();
    nextStep(opened.activity);
}

void HubView::nextStep(std::int32_t activity) {
    if (tabs_.empty()) {
        G_mainView();
        return G_TipsOfstr(uiText(group_ == ActivityRow::daily ? "ACTIVE_RC" : "ACTIVE_XS"));
    }
    const auto wanted = std::ranges::find(tabs_, activity, [](const Tab& tab) { return tab.row->id; });
    const bool isThere = wanted != tabs_.end();
    // front() is valid because an empty strip has already returned above.
    const Tab& tab = isThere ? *wanted : tabs_.front();
    find<ListView>("tabs")->setOffset({-tab.node->position().x, 0});
    choose(tab);
    if (!isThere) tellNotNow(activity);
}

// Links and things in the bag lead to some outside their days.
void HubView::tellNotNow(std::int32_t activity) {
    constexpr std::int32_t secondStar = 1040;
    const ActivityRow* row = conf::active().getConfItem(activity);
    // No tip for an id without a row, nor while closedUntil holds for its level.
    if (row && !closedUntil(row->lv))
        G_TipsOfstr(uiText(activity == secondStar ? "RICH_RANK_DESC43" : "ACTIVITY_NOT_NOW", {row->name}));
}

void HubView::choose(const Tab& tab) {
    if (closedUntil(tab.row->lv)) return;
    if (!cache::Active().isOpen(tab.row->id)) return leaveEnded();  // at midnight, while the hub was open
    // Addresses are compared, so `tab` must be an element of tabs_ and not a copy. The chosen tab
    // takes no touches, which keeps a second tap from opening its page again.
    for (const Tab& one : tabs_) {
        one.node->find("chosen")->setVisible(&one == &tab);
        one.node->setTouchable(&one != &tab);
    }
    Node* chosen = tab.node->find("chosen");
    if (chosen->children().empty()) showEffect(*chosen, "404835")->setScale(0.78F);
    // The old page goes and the frame is emptied before the new page is shown; the other way
    // round, a time reported by the new page could be wiped.
    if (page_) page_->closeSelfView();
    stopCountDown(*find<Label>("time"));
    showIf(false, *find("lasts"));
    const bool isLimited = group_ == ActivityRow::limited && tab.page->limited;
    page_ = mgr::ViewMgr().showView(isLimited ? *tab.page->limited : tab.page->screen, {}, {.argument = tab.row->id});
}

void HubView::showTime(const ActivityLasts& page) {
    showIf(true, *find("lasts"));
    showText(*this, "note", page.note);
    auto& time = *find<Label>("time");
    showIf(page.over != nullptr, time);
    // `over` doubles as the sign that there is a time to count: without it only the note is shown.
    if (!page.over) return stopCountDown(time);
    // `over` is copied because `page` is a reference and the countdown outlives this call.
    const auto end = [this, over = page.over] {
        showIf(false, *find("lasts"));  // until its page knows what follows
        over();
    };
    countDown(time, {.seconds = page.seconds, .over = end, .write = G_getLeftTimeStr});
}

void HubView::updateUi() {
    for (const Tab& tab : tabs_) setBadge(*tab.node, tab.page->mark ? tab.page->mark() : 0);
}
