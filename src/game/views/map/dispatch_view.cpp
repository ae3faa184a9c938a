// Where the time machine is to fly, how long that takes, and who flies with it.
#include "game/base/player_events.hpp"
#include "game/cache/map_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/map.hpp"
#include "game/views/map/dialog_parts.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

// Everything shown here is worked out from one target, which arrives through setTarget, and from
// the cached map. A tap on "go" passes the checks in go and ends in setOut, which either offers to
// buy a flight or sends the machine off and closes the view. Changes of map or bag redraw the
// whole, while each second and each bought flight refresh the flight counter alone.
class DWorldToWarView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        addSelfView();
        takes(&DWorldToWarView::setTarget);
        find("go")->onTap([this] { go(); });
        find("order")->onTap([] { mgr::ViewMgr().showView(view::CHANGE_FORMATION); });
        find("upgrade")->onTap([this] {
            // The view closes only if the other one did open.
            if (showOver(view::DWORLD_AIR_MSG, {})) closeSelfView();
        });
        redrawOn<MapChanged, BagChanged>();
        hear<BuyFlightReply>([this](const auto&) { showFlights(); });
        hear<SecondPassed>([this](const auto&) { showFlights(); });
    }

    void updateUi() override {
        // A redraw may be called for before a target is set, and then there is nothing to measure.
        if (!target_) return;
        const BigWorldcache& map = cache::BigWorld();
        const MachineRow& machine = map.getPlan();
        // The way is measured between grid ids, so the target's tile is turned into one first.
        // With the machine's speed it gives the flight time.
        const float way = wayBetween(map.getSelfGrild().gridId, worldGrid().idOf(target_->tile));
        setFact(*this, "target", text(target_->name, "(", placeName(target_->tile), ")"));
        setFact(*this, "time", G_getTimeStr(secondsFor(way, machine.speed)));
        setFact(*this, "model", machine.name);
        setFact(*this, "speed", text(machine.prcent, "%"));
        find<Label>("force")->setText(G_FormatPower(force()) + uiText("RES_BIG_107", {forcePercent(count())}));
        showMachine(*find("machine"), machine);
        showTeam(*this, ownTeam());
        showFlights();
    }

private:
    void setTarget(const MapTarget& target) {
        target_ = target;
        if (!cache::BigWorld().isKnown()) return closeSelfView();
        updateUi();
    }
    // One more than the tasks counted so far, because the flight being planned counts as well:
    // with 2 tasks, the force and the percentage beside it are both worked out for 3.
    static std::int64_t count() { return cache::BigWorld().getCountTask() + 1; }
    static std::int64_t force() { return forcePower(cache::Player().getPower(), count()); }

    void showFlights() {
        const BigWorldcache& map = cache::BigWorld();
        // Below the full number of flights the time until the next is shown; at the full number
        // that text is left empty.
        const bool comesBack = map.getFlyCount() < mapRules().flights;
        find<Label>("charges")->setText(text(map.getFlyCount(), "/", mapRules().flights));
        showText(*this, "next", comesBack ? text("(", formatNumberToTimeString(map.getleftRecTime()), ")") : "");
        placeChildren(*find("flights"));
    }

    void go() {
        if (!target_) return;
        // A boss skips the checks that follow: what is left there, whether the team is free and
        // how strong it is.
        if (target_->isBoss) return setOut();
        if (target_->left <= 0) return G_TipsOfstr(uiText("RES_BIG_85"));
        if (!isTeamFree()) return;
        // Too little power doesn't forbid the flight. The player is told what the target has and
        // may still confirm.
        if (force() >= target_->power) return setOut();
        showTips({.richtext = uiText("RES_BIG_100", {G_FormatPower(target_->power)}),
                  .sure = whileOpen([this] { setOut(); }),
                  .cancels = true});
    }
    void setOut() {
        // Without a flight left nothing is sent out, only the purchase is offered. For an ordinary
        // target the view stays open, so that "go" can be tapped again afterwards.
        if (cache::BigWorld().getFlyCount() < 1) {
            buyFlight();
            if (target_->isBoss) closeSelfView();
            return;
        }
        request(DispatchAsk{target_->tile.x, target_->tile.y, DispatchAsk::go});
        closeSelfView();
    }
    static void buyFlight() {
        // The callback captures nothing of the view, since setOut may close it right after this
        // call.
        offerAttempt(
            Extra::worldMap, cache::BigWorld().getBuyCount(), [] { request(BuyFlightAsk{}); }, 1, "DEC_NEW_32");
    }

    std::optional<MapTarget> target_;
};

VIEW(DWORLD_SELF_TOWAR, DWorldToWarView)
