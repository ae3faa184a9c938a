// The first seven days of a server, each with a second helping for a VIP level.
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/daily_gifts.hpp"
#include "message/rules/daily_gifts.hpp"

namespace {

ACTIVITY(1036, {view::ACTIVE_BETA_SIGN, dotOrCountOf<property_index::ACTIVE_SIGN>})

class ActiveBetaSignView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&ActiveBetaSignView::setData);
        // The rows compare the VIP level with the one each day needs, so a rise can turn a
        // recharge button into a claim without a new reply. Other properties do not matter here.
        hear<PropertyChanged>([this](const PropertyChanged& change) {
            if (change.id == property_index::VIPLV) redrawSoon();
        });
        ask(OpeningDaysAsk{ladderDays, OpeningDaysAsk::state});
        lastsAsPlanned();
    }

private:
    void setData(const OpeningDaysReply& reply) {
        state_ = reply;
        updateUi();
    }

    // Draws from state_ and the cached VIP level alone, which is why it can run again without
    // asking the server.
    void updateUi() override {
        std::vector<RewardRow> rows;
        // Goes through the table twice, so the order of days holds within both groups: if day 2 of
        // four has just its second half left, the rows are handed over as 1, 3, 4, 2.
        for (const bool halves : {false, true})  // whole gifts first
            for (const SignInRow& day : dailyGifts().opening)
                if (isHalfLeft(day) == halves) rows.push_back(rowOf(day));
        showRows(std::move(rows));
    }

    // The list names the days whose VIP part is still to be had.
    bool isHalfLeft(const SignInRow& day) const { return std::ranges::count(state_.vipNotGetAwardList, day.id) > 0; }
    // A day that dayStateMap lacks is not open yet; a value above 0 means its gift was taken. A
    // taken day whose VIP part is left still counts as ready, because there is something to get.
    RewardRow rowOf(const SignInRow& day) const {
        const auto state = state_.dayStateMap.find(day.id);
        const bool isOpen = state != state_.dayStateMap.end(), isTaken = isOpen && state->second > 0;
        const bool halfLeft = isHalfLeft(day);
        RewardRow row{.caption = uiText("DAY_NUMBER", {day.id}),
                      .note = uiText("SIGNIN_TEXT4", {day.vip_lvl}),
                      .items = day.awards,
                      .state = !isOpen                ? RewardRow::waits
                               : isTaken && !halfLeft ? RewardRow::taken
                                                      : RewardRow::ready,
                      .take = [id = day.id] {
                          request(OpeningDaysAsk{id, OpeningDaysAsk::claim});
                      }};
        // From here on just the second half is at stake. With enough VIP levels the button keeps
        // the normal claim, as the same request serves both halves.
        if (!halfLeft) return row;
        row.button = uiText("DUI_DEC_100");
        if (cache::Player().getVip() >= day.vip_lvl) return row;
        // Below the level needed, the note names it and the button offers a recharge in place of a
        // claim the player has no right to yet.
        row.note = uiText("ACTIVE_SIGN_DESC_3", {day.vip_lvl});
        row.take = [] { askRecharge(uiText("ACTIVE_SIGN_RECHARGE")); };
        return row;
    }

    OpeningDaysReply state_;
};

}  // namespace

VIEW(ACTIVE_BETA_SIGN, ActiveBetaSignView)
