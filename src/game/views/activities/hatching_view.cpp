// A warm nest with room for one egg, and four that want to lie in it.
#include "game/cache/pack_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/hatching.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "message/item_kinds.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"

namespace {

ACTIVITY(1020, {view::ACTIVITYHATCH})

std::int64_t held(const HatchRow& egg) {
    // Counts only the first cost item. A free egg gives 0, so callers must test for an empty cost
    // themselves, as canStart does.
    return egg.cost_item.empty() ? 0 : cache::Pack().getItemAmountByMid(pack_type::PRO, egg.cost_item.front().mId);
}
bool canStart(const HatchRow& egg) { return egg.cost_item.empty() || egg.cost_item.front().amount <= held(egg); }

class HatchView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 25;
        open("HatchView");
        tell(uiText("ACT_HATCH_DESC6"));
        for (const HatchRow& egg : eggs_) {
            slot(egg).find<Label>("time")->setText(formatNumberToTimeString(egg.hatch_time));
            slot(egg).onTap([this, id = egg.id] { look(id); });
        }
        find("nest")->onTap([this] {
            // Does nothing before the first reply or while the nest is empty, since eggId names an
            // egg inside only in the other states.
            if (state_ && state_->state != HatchingReply::idle) look(state_->eggId);
        });
        find("rules")->onTap([] { showRules(rules); });
        find("recharge")->onTap(G_GoReCharge);
        hear(&HatchView::onHatchingView);
        // The reply only says that something has changed; the state itself is fetched anew, so
        // onHatchingView remains the one place that sets it.
        hear<HatchStartReply>([](const auto&) { request(HatchingAsk{}); });
        hear<HatchClaimReply>([](const HatchClaimReply& reply) {
            mgr::ViewMgr().showView(view::ACTIVITYHATCHAWARD, reply);
            request(HatchingAsk{});
        });
        ask(HatchingAsk{});
        lastsAsPlanned();
    }

private:
    Node& slot(const HatchRow& egg) { return *find(text("egg_", egg.id)); }

    void look(std::int32_t egg) const {
        if (!state_) return;
        HatchEgg chosen{egg, *state_};
        // The stored finishTime is as old as the last reply, so the copy gets what is left now. If
        // the reply said 600 seconds and 200 have passed, the window starts at 400; it never
        // starts below 0.
        chosen.now.finishTime = std::max<std::int64_t>(0, readyAt_ - cache::Player().getSeverTime());
        mgr::ViewMgr().showView(view::ACTIVITYHATCHSTART, chosen);
    }

    void onHatchingView(const HatchingReply& reply) {
        state_ = reply;
        // Turns the seconds left into a moment on the server's clock, which stays valid however
        // late it is read. The clamp takes negative values as 0 and allows at most one day.
        readyAt_ = cache::Player().getSeverTime() + std::clamp<std::int64_t>(reply.finishTime, 0, aDay);
        // Null when the nest is idle, and also when the table has no such egg; everything below
        // then treats the nest as empty.
        const HatchRow* inside = reply.state == HatchingReply::idle ? nullptr : eggs_.find(reply.eggId);
        for (const HatchRow& egg : eggs_) {
            Node& place = slot(egg);
            // An egg is marked as ready only if the nest is free and its cost can be paid.
            place.find("ready")->setVisible(!inside && canStart(egg));
            place.find<Label>("held")->setText(egg.cost_item.empty() ? uiText("ACT_HATCH_FREE") : text("×", held(egg)));
        }
        find("empty")->setVisible(!inside);
        find("warm")->setVisible(inside != nullptr);
        if (inside) showNest(*inside);
    }

    // The egg rocks while it waits, and shakes when somebody wants to get out.
    void showNest(const HatchRow& egg) {
        const bool isHatched = state_->state == HatchingReply::hatched;
        auto* inside = find<Image>("inside");
        inside->setPicture(text("theme:egg?quality=", egg.id + 1, "&size=170"));
        // Every reply comes through here, so the endless movement of the last one has to stop
        // first. The rotation is reset because it may have stopped at an angle.
        inside->stopActions();
        inside->setRotation(0);
        const float beat = isHatched ? 0.09F : 0.8F, angle = isHatched ? 9.0F : 5.0F;
        using namespace action;
        // Out to one side, twice as long across to the other, and back. A waiting egg takes 0.8 +
        // 1.6 + 0.8 = 3.2 seconds for a round; a hatched one takes 0.36 and then rests for half a
        // second.
        inside->run(forever(sequence(rotateTo(beat, angle), rotateTo(2 * beat, -angle), rotateTo(beat, 0),
                                     delay(isHatched ? 0.5F : 0))));
        auto& label = *find<Label>("left");
        auto* bar = find<ProgressBar>("progress");
        bar->setVisible(!isHatched);
        if (isHatched) {
            // Without this the countdown of the waiting egg could still write over the words set
            // next.
            stopCountDown(label);
            return label.setText(uiText("ACT_HATCH_DESC1"));
        }
        // At zero the server is asked again, and its reply, not the clock here, turns the egg into
        // a hatched one.
        countDown(label, {.seconds = readyAt_ - cache::Player().getSeverTime(),
                          .over = [] { request(HatchingAsk{}); },
                          .write =
                              [bar, all = static_cast<float>(egg.hatch_time)](std::int64_t seconds) {
                                  // The bar shows the time that is left, so it runs empty: with
                                  // 900 of 3600 seconds to go it stands at 25.
                                  bar->setPercent(100 * static_cast<float>(seconds) / all);
                                  return G_getTimeStr(seconds);
                              }});
    }

    const Table<HatchRow> eggs_;
    std::optional<HatchingReply> state_;
    std::int64_t readyAt_{};
};

}  // namespace

VIEW(ACTIVITYHATCH, HatchView)
