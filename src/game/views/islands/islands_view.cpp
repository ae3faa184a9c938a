// All practice islands of the player, or of a friend.
#include "game/base/player_events.hpp"
#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/views/islands/island_page.hpp"
#include "game/views/islands/riots.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/islands.hpp"

// Shows the whole set of islands for one owner and leads on to each of them. Everything is drawn
// from the shared islands cache: requests go out for owner_, and IslandsChanged has updateUi draw
// the cache again, while each passing second renews the clocks through showTimes. Visiting a
// friend and going back home both run through visit, which changes owner_ and asks anew.
class DigMainFrame : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        takes(&DigMainFrame::visit);
        for (std::int32_t number = 1; number <= island::count; ++number)
            isle(number).onTap([number] { visitIsland(number); });
        find("friends")->onTap([] { request(IslandFriendsAsk{}); });
        find("back")->onTap([this] { visit({cache::Player().getRoleId()}); });
        // The finished islands are gathered at the touch, not when the view opens, so those that
        // became ready meanwhile are included.
        find("all")->onTap([] { request(IslandCollectAsk{IslandCollectAsk::all, cache::Dig().finished()}); });
        redrawOn<IslandsChanged>();
        hear<SecondPassed>([this](const auto&) { showTimes(); });
        ask([this] { request(IslandsAsk{owner_ ? owner_ : cache::Player().getRoleId()}); });
        // Draws what the cache holds already, without waiting for the answer.
        updateUi();
    }
    void onCloseSelfView() override { backToTrials(*this); }
    // Whoever leaves from a friend's islands is at home again: his own ones go on calling him.
    void onCloseHandler() override {
        if (!cache::Dig().getIsSelf()) mgr::NetMgr().send(IslandsAsk{cache::Player().getRoleId()});
    }

    void updateUi() override {
        const DigCache& islands = cache::Dig();
        const bool isOwn = islands.getIsSelf();
        const std::int32_t open = islands.getOpenDaoId();
        find<Label>("owner")->setText(isOwn ? uiText("DIG_DEC5") : uiText("DIG_DEC8", {islands.getData().roleName}));
        find<Label>("rescues")->setText(toText(islands.getData().myHelpCount));
        find("Button_close")->setVisible(isOwn);
        showIf(!isOwn, *find("back"));
        showIf(isOwn, *find("friends"));
        for (std::int32_t number = 1; number <= island::count; ++number) {
            Node& place = isle(number);
            // isOwn counts as 1 here. With 3 islands open, the player's own island 4 is not
            // locked, since its guard can be challenged, but 5 is; at a friend's, 4 is locked too.
            const bool isLocked = number - isOwn > open;
            place.find<Label>("name")->setText(uiTexts("DIG_DEC12")[number - 1].text());
            placeChildren(*place.find("plate"));
            place.find<Image>("sight")->setFilter(isLocked ? Filter::grey : Filter::none);
            place.find("lock")->setVisible(isLocked);
            // The next island is marked only among the player's own.
            mark(*place.find("mark"), islands.find(number), isOwn && number == open + 1);
        }
        showTimes();
    }

private:
    void visit(const FriendsIslands& whose) {
        // Kept, so that asking again later brings the same owner's islands.
        owner_ = whose.roleId;
        request(IslandsAsk{owner_});
    }
    Node& isle(std::int32_t number) { return *find(text("isle_", number)); }

    // Swords where somebody has to leave first, a cross where there is room, and whoever makes trouble.
    void mark(Node& place, const Island* one, bool isNext) {
        constexpr const char *swords = "404802", *room = "404808", *fire = "404839";
        // Each redraw comes through here, so without this the effects would pile up.
        place.removeChildren();
        const bool hasRiot = one && one->riotState > 0 && !inReview();
        // The first case that fits wins: the guard to be beaten, then trouble, then free room. An
        // island with trouble therefore doesn't show that it has room.
        if (isNext) showEffect(place, swords)->setScale(1.6F);
        else if (hasRiot) {
            showEffect(place, fire)->setScale(1.5F);
            showEffect(place, riotFigure(one->riotState))->setScale(1.8F);
        } else if (one && one->state != island::practising && cache::Dig().getIsSelf()) {
            showEffect(place, room)->setScale(1.5F);
        }
    }

    // Also the last step of updateUi, so a redraw doesn't wait for the next second to show the
    // clocks and the button for all.
    void showTimes() {
        const DigCache& islands = cache::Dig();
        // Read once, so all clocks are measured against the same moment of server time.
        const std::int64_t now = cache::Player().getSeverTime();
        for (std::int32_t number = 1; number <= island::count; ++number) {
            const Island* one = islands.find(number);
            // A friend's islands show no clocks.
            const bool practises = one && one->state == island::practising && islands.getIsSelf();
            Node& clock = *isle(number).find("clock");
            clock.setVisible(practises);
            if (!practises) continue;
            const std::int64_t left = practiceLeft(*one, now);
            // Only less than nothing left counts as over; at exactly 0 the time is still shown.
            clock.find<Label>("time")->setText(left < 0 ? uiText("DIG_DEC9") : formatNumberToTimeString(left));
            placeChildren(clock);
        }
        const auto isHis = [](const Island& one) { return one.state != island::lost; };
        // Counts the islands that are not lost, whether somebody practises there or not.
        const bool isEnough = std::ranges::count_if(islands.getData().islandList, isHis) >= islandSetting("need_count");
        // Three things are needed for collecting all at once: being at home, holding enough
        // islands, and at least one finished practice.
        showIf(islands.getIsSelf() && isEnough && !islands.finished().empty(), *find("all"));
    }

    Id64 owner_;  // none: the player himself
};

VIEW(DIG_MIAN, DigMainFrame)
ENTRANCE(DIG_MIAN, {.below = main_page::trials})
TRIAL(islands, {view::DIG_MIAN, []() -> std::int64_t { return cache::Dig().waiting() > 0 ? -1 : 0; }})
