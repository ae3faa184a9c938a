// The market of the double eleven. It is no page of a hub: the town has a door to it while it lasts.
#include "game/cache/activities_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/screens/double_eleven.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/views/activities/prize_days_ring.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/token_wheel.hpp"
#include "message/double_eleven.hpp"
#include "message/prize_days.hpp"
#include "message/token_wheel.hpp"

namespace {

// Joins up to three events in one view: rewards for recharges, a ring of daily prizes and a wheel
// of fortune. The opening code registers the handlers, builds a tab for each open event and then
// clicks one, which leads through choose to askForPage. The replies fill the page that belongs to
// them, and event_ tells which one is seen. A recharge asks for the current page again. If no
// event is open, the stalls and a notice are shown instead of the tabs.
BADGE(festival, countOf<property_index::REAND_11_REAND>)

class Active_11MianView : public ActivityPage {
    using Days = FestivalPrizeDays;
    using Wheel = FestivalWheel;

public:
    void init() override {
        // The argument arrives as the number of a tab and must be read before the next line
        // replaces it with the id of an event.
        const auto wanted = static_cast<int>(argument.integer());
        argument = std::int32_t{double_eleven::recharge};
        ShowAll = true;
        open("Active_11MianView");
        showEffect(*find("sky"), "404872");
        prizes_.showIn(*find("days"), Days::event, [] { request(Days::DrawAsk{}); });
        wheel_.showIn(*this, {Wheel::event, user_default_keys::GAME_11CHOU_DAY,
                              [](bool many) { request(Wheel::DrawAsk{many}); }});
        hear<ActivityLasts>([this](const ActivityLasts& page) {
            countDown(*find<Label>("time"), {.seconds = page.seconds, .over = page.over, .write = G_getLeftTimeStr});
        });
        hear(&Active_11MianView::severRechage);
        hear(&Active_11MianView::updateSeverRechage);
        hear<Days::Reply>([this](const auto& reply) {
            lasts(reply.leftTime);
            prizes_.show(reply);
        });
        hear<Days::DrawReply>([this](const auto& reply) { prizes_.draw(*this, reply); });
        hear<Wheel::Reply>([this](const auto& reply) {
            lasts(reply.leftTime);
            wheel_.showTokens();
        });
        hear<Wheel::DrawReply>([this](const auto& reply) { wheel_.stopAt(reply.gotIndex, reply.items); });
        addTabs();
        if (events_.empty()) showClosed();
        askAgain([this] { askForPage(); });
        onRecharge([this] { askForPage(); });
        // Tabs count from 1. A number outside the open tabs falls back to the first: with two
        // open, 3 becomes 1.
        tabs_.initClick(wanted >= 1 && wanted <= std::ssize(events_) ? wanted : 1);
    }
    void onCloseSelfView() override { G_mainView(); }

private:
    // --- tabs: those that are open ---

    void addTabs() {
        for (const std::int32_t event : {double_eleven::recharge, double_eleven::days, double_eleven::wheel}) {
            // Tab names count from the recharge event, whose id gives tab_1, so the ids of the
            // others must follow it in the order of the tabs in the layout.
            auto* tab = find<Button>(text("tab_", event - double_eleven::recharge + 1));
            const ActivityRow* row = conf::active().getConfItem(event);
            const bool isOpen = row && cache::Active().isOpen(event);
            showIf(isOpen, *tab);
            if (!isOpen) continue;
            tab->setTitle(row->name);
            // Button and event are added together, so page n stands for events_[n - 1] even if a
            // tab is left out. With the days closed, page 2 is the wheel.
            tabs_.addButton(tab);
            events_.push_back(event);
        }
        tabs_.setBtnCallBack([this](int page, bool) { return choose(events_[static_cast<std::size_t>(page - 1)]); });
    }
    void showClosed() {
        for (const char* part : {"lasting", "title", "frame"}) find(part)->setVisible(false);
        showIf(false, *find("tabs"));
        find("stalls")->setVisible(true);
        argument = 0;  // none, which could end
        find<Label>("says")->setText(uiText("FESTIVAL_CLOSED"));
    }
    bool choose(std::int32_t event) {
        // event_ has to be set before askForPage below, which picks the request by it.
        argument = event_ = event;
        find("frame")->setVisible(event == double_eleven::recharge);
        find("days")->setVisible(event == double_eleven::days);
        find("fortune")->setVisible(event == double_eleven::wheel);
        showHost(event);
        tell("");
        askForPage();
        return true;
    }
    void askForPage() const {
        switch (event_) {
            case double_eleven::recharge: return request(DoubleElevenAsk{});
            case double_eleven::days: return request(Days::Ask{});
            case double_eleven::wheel: return request(Wheel::Ask{});
            // Before the first tab is chosen event_ is 0, and nothing is requested.
            default: return;
        }
    }

    // --- recharges ---

    void severRechage(const DoubleElevenReply& reply) {
        lasts(reply.leftTime);
        // This reply brings the full set of signs and replaces the old one, while the reply to a
        // claim is merged into it.
        signs_ = reply.awardSigns;
        // The answer can come after the player has moved to another tab, whose text must not be
        // overwritten with the recharged sum.
        if (event_ == double_eleven::recharge) tell(uiText("RECHARGED", {yuan(reply.sumMoney)}));
        showTiers();
    }
    void updateSeverRechage(const DoubleElevenClaimReply& reply) {
        // Just the tiers named in the reply change. The others keep their signs, so the list can
        // be drawn again without asking for the whole state.
        for (const auto& [tier, sign] : reply.awardSigns) signs_[tier] = sign;
        showTiers();
    }
    void showTiers() {
        std::vector<RewardRow> rows;
        for (const DoubleElevenRow& tier : Table<DoubleElevenRow>()) {
            const auto sign = signs_.find(tier.id);
            // A tier without a sign is not reached yet, one marked taken is done, and one with a
            // different sign can be claimed. The id is copied into the tap handler because the
            // table is gone after this loop, long before a tap.
            rows.push_back({.caption = uiText("HSUI_DESC3", {yuan(tier.quota)}),
                            .items = tier.gifts,
                            .state = sign == signs_.end()                       ? RewardRow::waits
                                     : sign->second == DoubleElevenReply::taken ? RewardRow::taken
                                                                                : RewardRow::ready,
                            .take = [id = tier.id] { request(DoubleElevenClaimAsk{id}); }});
        }
        showRows(std::move(rows));
    }

    std::vector<std::int32_t> events_;  // by tab
    std::int32_t event_{};              // that is seen
    std::map<std::int32_t, std::int32_t> signs_;
    PageButton tabs_;
    DayPrizes prizes_;
    TokenWheel wheel_;
};

}  // namespace

VIEW(DOUBLE, Active_11MianView)
