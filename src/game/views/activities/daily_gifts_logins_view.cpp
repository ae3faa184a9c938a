// A gift for each day on which the player has logged in.
#include "game/screens/daily_gifts.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/daily_gifts.hpp"
#include "message/rules/daily_gifts.hpp"

namespace {

ACTIVITY(1035, {view::TEST7DAYS, countOf<property_index::READND_DLYL_REDP>})

class Test7DaysView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&Test7DaysView::setData);
        // The answer concerns a single day, so one sign is set and the rest of the state stays as
        // it was.
        hear<LoginDayReply>([this](const LoginDayReply& reply) {
            state_.signMap[reply.reqType] = reply.reqTypeSign;
            showDays();
        });
        ask(LoginDaysAsk{});
    }

private:
    void setData(const LoginDaysReply& reply) {
        // At the end of the time the page is left, since this handler asks for no new state.
        lasts(reply.leftTime, leaveEnded);
        state_ = reply;
        showDays();
    }
    void showDays() {
        tell(uiText("ACTIVE_TEXT76", {state_.curDay}));
        std::vector<RewardRow> rows;
        // The sign is tested before the day. On day 3, day 2 with sign 1 is taken, day 1 without a
        // sign can still be claimed, day 3 is ready and day 4 waits. Missed claims thus stay open
        // for as long as the page lasts.
        for (const DayGiftRow& gift : dailyGifts().logins)
            rows.push_back({.caption = uiText("DAY_NUMBER", {gift.id}),
                            .note = gift.vip_dec,
                            .items = gift.gifts,
                            .state = valueOf(state_.signMap, gift.id) == 1 ? RewardRow::taken
                                     : gift.id <= state_.curDay            ? RewardRow::ready
                                                                           : RewardRow::waits,
                            .take = [day = gift.id] { request(LoginDayAsk{day}); }});
        showRows(std::move(rows));
    }

    // Kept whole, because a claim changes one sign but redraws each day, which also needs curDay.
    LoginDaysReply state_;
};

}  // namespace

VIEW(TEST7DAYS, Test7DaysView)
