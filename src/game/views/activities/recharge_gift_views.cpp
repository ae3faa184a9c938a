// Gifts for recharging and for spending within the days of an activity.
#include "game/common/navigation.hpp"
#include "game/screens/recharge_gifts.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/recharge_gifts.hpp"
#include "message/recharge_tiers.hpp"

namespace {

using namespace property_index;

// --- one a day, for any recharge ---

ACTIVITY(1005, {view::CHARGEPERDAY, countOf<REAND_MEIRICHONGZHI>})

class ChargePerDayView : public ActivityPage {
public:
    void init() override {
        open("ChargePerDayView");
        // Hidden until the first reply, as its title and state are not known before.
        find("take")->setVisible(false);
        find("take")->onTap([] { request(DayClaimAsk{RechargeTiers::gift, 1}); });
        hear(&ChargePerDayView::setGiftInfo);
        // The answer to a claim carries nothing that is used here. Asking again brings the new
        // state through setGiftInfo.
        hear<DayClaimReply>([](const auto&) { request(RechargeGiftAsk{}); });
        ask(RechargeGiftAsk{});
    }

private:
    void setGiftInfo(const RechargeGiftReply& reply) {
        lasts(reply.lastTime, [] { request(RechargeGiftAsk{}); });
        showRewards(*find("gifts"), reply.items);
        // One gift alone is drawn larger. The scale is set back to 1 otherwise, because a later
        // reply may bring more.
        find("gifts")->setScale(reply.items.size() == 1 ? 1.5F : 1);
        auto* button = find<Button>("take");
        button->setVisible(true);
        // Ready switches the button on. Taken switches it off and changes its title; any other
        // state leaves it off with the title of a gift still to be claimed.
        button->setEnabled(reply.isGet == RechargeGiftReply::ready);
        button->setTitle(uiText(reply.isGet == RechargeGiftReply::taken ? "HSUI_DESC2" : "HSUI_DESC1"));
    }
};

// --- for what some days come to ---

ACTIVITY(1037, {view::CHARGESEVENDAYS, countOf<CHARGE_SEVEN_DAYS>})

class ChargeSevenDays : public ActivityPage {
public:
    void init() override {
        open();
        hear(&ChargeSevenDays::setGiftInfo);
        hear<DaysSumClaimReply>([](const auto&) { request(DaysSumAsk{}); });
        ask(DaysSumAsk{});
    }

private:
    void setGiftInfo(const DaysSumReply& reply) {
        lasts(reply.leftTime);
        tell(uiText("RECHARGED", {yuan(reply.sumZs)}));
        std::vector<RewardRow> rows;
        // Taken is tested first, because a tier that was claimed also meets its quota. With 300
        // recharged and tiers of 100, 300 and 500, the first of them claimed, the states are
        // taken, ready and waits.
        for (const GiftTierRow& tier : tiers_)
            rows.push_back({.caption = uiText("HSUI_DESC3", {yuan(tier.quota)}),
                            .items = tier.gifts,
                            .state = reply.signMap.contains(tier.id) ? RewardRow::taken
                                     : tier.quota <= reply.sumZs     ? RewardRow::ready
                                                                     : RewardRow::waits,
                            .take = [id = tier.id] { request(DaysSumClaimAsk{id}); }});
        showRows(std::move(rows));
    }

    const Table<GiftTierRow> tiers_ = GiftTiers().sums;
};

// --- for diamonds that are spent ---

ACTIVITY(4001, {view::CUSTOMGIFT, countOf<READND_XFHL_REDP>, nullptr, &view::CONSUMEGIFT})

class SpendingView : public ActivityPage {
public:
    // Serves both CUSTOMGIFT and CONSUMEGIFT, with the same requests and the same tiers.
    void init() override {
        open();
        hear(&SpendingView::setGiftInfo);
        hear<SpendingClaimReply>([](const auto&) { request(SpendingAsk{}); });
        ask(SpendingAsk{});
    }

private:
    void setGiftInfo(const SpendingReply& reply) {
        // Here the end of the time does not ask again but runs leaveEnded.
        lasts(reply.leftTime, leaveEnded);
        tell(uiText("DIAMONDS_SPENT", {reply.dayCostZs}));
        std::vector<RewardRow> rows;
        for (const GiftTierRow& tier : tiers_) {
            // The signs are keyed by the quota of a tier and not by its id. A tier that has no
            // sign waits.
            const auto state = reply.awardSigns.find(tier.quota);
            // The plus turns waits into a plain number, so that both branches have the same type.
            const std::int32_t now = state == reply.awardSigns.end() ? +SpendingReply::waits : state->second;
            // Unlike the signs, a claim goes by id and counts from 0: the tier with id 1 is
            // claimed as 0.
            rows.push_back({.caption = uiText("HSUI_DESC3_0", {tier.quota}),
                            .items = tier.gifts,
                            .state = now == SpendingReply::ready   ? RewardRow::ready
                                     : now == SpendingReply::taken ? RewardRow::taken
                                                                   : RewardRow::waits,
                            .take = [id = tier.id] { request(SpendingClaimAsk{id - 1}); }});
        }
        showRows(std::move(rows));
    }

    const Table<GiftTierRow> tiers_ = GiftTiers().spending;
};
using CustomGiftView = SpendingView;
using ConsumeGiftView = SpendingView;

// --- one, once ---

template <std::int32_t property>
bool isOffered() {
    const auto state = static_cast<OneGiftState>(cache::Player().getProperty(property));
    // Relies on the order of OneGiftState: a value below waits or above taken means that there is
    // no offer.
    return state >= OneGiftState::waits && state <= OneGiftState::taken;
}
// Gives 1 or 0, because it stands in the place where other activities have a count.
template <std::int32_t property>
std::int64_t isReady() {
    return static_cast<OneGiftState>(cache::Player().getProperty(property)) == OneGiftState::ready;
}
ACTIVITY(1018, {view::ACTIVE100, isReady<REAND_100>, isOffered<REAND_100>})
ACTIVITY(3009, {view::ACTIVE100_1, isReady<REAND_100_limit>, isOffered<REAND_100_limit>})
ACTIVITY(3010, {view::ACTIVE100_1, nullptr, isOffered<REAND_100_limit_3010>})

class OneGiftView : public ActivityPage {
public:
    void init() override {
        open("OneGiftView");
        // The activity number is the id of the row, so the table needs one for each activity that
        // opens this view; the pointer is used unchecked.
        const GiftTierRow* row = gifts_.find(activity());
        find<Label>("condition")->setText(uiText("RES_RES_78", {yuan(row->quota)}));
        showReward(*find("gift"), row->gifts.front());
        find("take")->setVisible(false);
        hear(&OneGiftView::setData);
        // Both a claim and the first request end in setData, which is the one place that sets the
        // button.
        hear<OneGiftClaimReply>([this](const auto&) { askAgain(); });
        ask([this] { askAgain(); });
    }

private:
    void askAgain() { request(OneGiftAsk{activity()}); }

    void setData(const OneGiftReply& reply) {
        // Only for new roles does the end of the time bring another request. The others just count
        // down.
        if (activity() == OneGiftAsk::forNewRoles) lasts(reply.todayLeftTime, [this] { askAgain(); });
        else lasts(reply.todayLeftTime);
        // awardSign counts only once the gift is earned. With activeSign 0 and awardSign 1 the
        // button still reads RECHARGE and can be tapped.
        const bool isEarned = reply.activeSign > 0, isTaken = isEarned && reply.awardSign > 0;
        auto* button = find<Button>("take");
        button->setVisible(true);
        button->setEnabled(!isTaken);
        button->setTitle(uiText(!isEarned ? "RECHARGE" : isTaken ? "MAILVIEW_GET_OVER" : "HSUI_DESC1"));
        // Set anew with each reply, with isEarned copied in, so that the tap does what the title
        // says at that moment.
        button->onTap([this, isEarned] {
            if (isEarned) request(OneGiftClaimAsk{activity()});
            else G_GoReCharge();
        });
    }

    const Table<GiftTierRow> gifts_ = GiftTiers().single;
};
using Active_100_recharge = OneGiftView;
using Active_100_recharge_1 = OneGiftView;

}  // namespace

VIEW(CHARGEPERDAY, ChargePerDayView)
VIEW(CHARGESEVENDAYS, ChargeSevenDays)
VIEW(CUSTOMGIFT, CustomGiftView)
VIEW(CONSUMEGIFT, ConsumeGiftView)
VIEW(ACTIVE100, Active_100_recharge)
VIEW(ACTIVE100_1, Active_100_recharge_1)
