// Rewards for what was recharged today.
#include "game/views/acitve/activity_page.hpp"
#include "message/recharge_tiers.hpp"

namespace {

ACTIVITY(1007, {view::CHARGECOUNT, countOf<property_index::REAND_LEICHONG>})

class ChargeCountView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&ChargeCountView::setGiftInfo);
        // The count is lowered here instead of asking again: a tier with 2 left shows 1 and stays
        // ready, one with 1 left shows 0 and turns to taken.
        hear<TierClaimReply>([this](const TierClaimReply& reply) { --awards_[reply.index], showTiers(); });
        ask(DayTiersAsk{});
    }

private:
    void setGiftInfo(const DayTiersReply& reply) {
        // Once the time is up the page asks anew, and the reply comes back through here.
        lasts(reply.lastTime, [] { request(DayTiersAsk{}); });
        // Divided as a double to keep the tenth: 65 gives 6.5, where whole numbers would give 6.
        find<Label>("fact")->setText(uiText("HSUI_DESC7_1", {toText(static_cast<double>(reply.sumMoney) / 10)}));
        awards_ = reply.awards;
        showTiers();
    }
    void showTiers() {
        std::vector<RewardRow> rows;
        for (const RechargeTierRow& tier : tiers_) {
            const auto reached = awards_.find(tier.id);
            // A missing entry and a 0 differ: without an entry the tier is not reached and waits
            // with its full count, while 0 means that all was taken. With a count of 3, no entry
            // reads 3/3 and an entry of 1 reads 1/3.
            const std::int32_t left = reached == awards_.end() ? tier.count : reached->second;
            rows.push_back({.caption = uiText("HSUI_DESC3", {tier.quota / 10}),
                            .note = ::text(uiText("ACTIVE_TEXT3"), left, "/", tier.count),
                            .items = tier.gifts,
                            .state = reached == awards_.end() ? RewardRow::waits
                                     : left > 0               ? RewardRow::ready
                                                              : RewardRow::taken,
                            .take = [id = tier.id] {
                                request(TierClaimAsk{TierClaimAsk::sum, id});
                            }});
        }
        showRows(std::move(rows));
    }

    std::map<std::int32_t, std::int32_t> awards_;  // see `DayTiersReply`
    Table<RechargeTierRow> tiers_{"charge_count"};
};

}  // namespace

VIEW(CHARGECOUNT, ChargeCountView)
