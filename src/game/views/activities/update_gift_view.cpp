// Two gifts after an update. A recharge opens them.
#include "game/common/navigation.hpp"
#include "game/screens/update_gift.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/update_gift.hpp"

namespace {

// Shows the gifts of a fixed table, each in the state the server reports for it. One message
// serves both purposes: an empty UpdateGiftAsk fetches the states, and one with an id and claim
// takes a gift. Recharging or reaching the end of the countdown fetches them again.
ACTIVITY(1042, {view::UPDATEGIFT, countOf<property_index::UPDATE_GIFT_RP>})

class UpdateGift : public ActivityPage {
public:
    void init() override {
        open();
        hear(&UpdateGift::showGifts);
        onRecharge([] { request(UpdateGiftAsk{}); });
        ask(UpdateGiftAsk{});
    }

private:
    void showGifts(const UpdateGiftReply& reply) {
        lasts(reply.remainTime, [] { request(UpdateGiftAsk{}); });
        std::vector<RewardRow> rows;
        // The table decides which rows appear and in what order; the reply contributes their
        // states.
        for (const UpdateGiftRow& gift : gifts_) rows.push_back(rowOf(gift, reply.signMap));
        showRows(std::move(rows), RewardRows::asGiven);
    }

    static RewardRow rowOf(const UpdateGiftRow& gift, const std::map<std::int32_t, std::int32_t>& states) {
        // A state that is neither taken nor ready falls through to the last branch, where the
        // button leads to the recharge.
        const std::int32_t state = valueOf(states, gift.id);
        RewardRow row{.caption = uiText("HSUI_DESC3", {yuan(gift.quota)}), .items = gift.gifts};
        if (state == UpdateGiftReply::taken) row.state = RewardRow::taken;
        else if (state == UpdateGiftReply::ready)
            row.take = [id = gift.id] { request(UpdateGiftAsk{id, UpdateGiftAsk::claim}); };
        else {
            row.leads = true;
            row.button = uiText("RECHARGE");
            row.take = G_GoReCharge;
        }
        return row;
    }

    Table<UpdateGiftRow> gifts_;
};

}  // namespace

VIEW(UPDATEGIFT, UpdateGift)
