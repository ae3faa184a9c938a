// Rewards for recharging, in tiers: for what a day or an event comes to, and for single payments.
#include "game/screens/recharge_tiers.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/recharge_tiers.hpp"
#include "message/tables.hpp"

namespace {

using namespace property_index;

ACTIVITY(1006, {view::CRAZYFEEDBACK, countOf<REAND_DANCHONG>})
ACTIVITY(1007, {view::CHARGECOUNT, countOf<REAND_LEICHONG>})
ACTIVITY(3004, {view::ACT2CHARGECOUNT})
ACTIVITY(3005, {view::ACT2CHARGESINGLE})

template <class Activity>
class TierView : public ActivityPage {
    using Reply = typename Activity::Reply;
    // Known when compiling, so the fields that only one kind of reply has, such as sumMoney or
    // canAwards, are never asked of the other.
    static constexpr bool isSum = Activity::kind == RechargeTiers::sum;

public:
    void init() override {
        open();
        hear(&TierView::setGiftInfo);
        // The new counts come with a fresh Reply, so whatever the claim returned is not read.
        hear<typename Activity::ClaimReply>([](const auto&) { askAgain(); });
        ask(typename Activity::Ask{});
    }

private:
    static void askAgain() { request(typename Activity::Ask{}); }

    void setGiftInfo(const Reply& reply) {
        // A reply with actTime gives two times: the event's end there and the day's in lastTime.
        // Without it lastTime is the only one. In both cases askAgain goes with lastTime, when the
        // counts may start afresh.
        if constexpr (requires { reply.actTime; }) {
            lasts(reply.actTime);
            dayLasts(reply.lastTime, askAgain);
        } else lasts(reply.lastTime, askAgain);
        if constexpr (isSum) tell(uiText("RECHARGED", {yuan(reply.sumMoney)}));
        std::vector<RewardRow> rows;
        for (const RechargeTierRow& tier : tiers_) {
            // A tier that the reply leaves out has its full count. With a count of 3 the note says
            // 3/3, and with an entry of 1 it says 1/3.
            const std::int32_t left = leftOf(reply.awards, tier.id).value_or(tier.count);
            rows.push_back({.caption = uiText(isSum ? "HSUI_DESC3" : "HSUI_DESC8", {yuan(tier.quota)}),
                            .note = text(uiText("ACTIVE_TEXT3"), left, "/", tier.count),
                            .items = tier.gifts,
                            .state = stateOf(reply, tier),
                            .take = [id = tier.id] {
                                // The kind goes along with the id, so the claim tells sums from
                                // single payments.
                                request(typename Activity::ClaimAsk{Activity::kind, id});
                            }});
        }
        showRows(std::move(rows));
    }

    // Keeps a missing entry apart from a 0, as the two mean different things to stateOf.
    static std::optional<std::int32_t> leftOf(const std::map<std::int32_t, std::int32_t>& awards, std::int32_t tier) {
        const auto told = awards.find(tier);
        if (told == awards.end()) return {};
        return told->second;
    }
    // For sums, no entry means that the tier is not reached, more than 0 that it can be claimed,
    // and 0 that it is used up. For single payments canAwards decides first: 2 is ready and 0 is
    // taken.
    static RewardRow::State stateOf(const Reply& reply, const RechargeTierRow& tier) {
        if constexpr (isSum) {
            const auto left = leftOf(reply.awards, tier.id);
            return !left ? RewardRow::waits : *left > 0 ? RewardRow::ready : RewardRow::taken;
        } else {
            if (const auto now = leftOf(reply.canAwards, tier.id))
                return *now > 0 ? RewardRow::ready : RewardRow::taken;
            // Without a payment to claim for, the tier is taken only if awards says that none are
            // left. No entry counts as 1, so the tier waits.
            return leftOf(reply.awards, tier.id).value_or(1) > 0 ? RewardRow::waits : RewardRow::taken;
        }
    }

    Table<RechargeTierRow> tiers_{Activity::tiers};
};

using ChargeCountView = TierView<DaySum>;
using CrazyFeedBackView = TierView<DaySingles>;
using Act2ChargCountView = TierView<EventSum>;
using Act2ChargeSingleView = TierView<EventSingles>;

}  // namespace

VIEW(CHARGECOUNT, ChargeCountView)
VIEW(CRAZYFEEDBACK, CrazyFeedBackView)
VIEW(ACT2CHARGECOUNT, Act2ChargCountView)
VIEW(ACT2CHARGESINGLE, Act2ChargeSingleView)
