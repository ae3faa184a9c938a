// A gift a day.
#include "game/screens/daily_gifts.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/views/activities/ladder_rows.hpp"
#include "message/daily_gifts.hpp"

namespace {

ACTIVITY(1015, {view::EVERYDAYGIFT, dotFor<property_index::READND_TTHL_REDP>})

class EveryDayGiftView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&EveryDayGiftView::setData);
        // The reply is not read: that it came is enough to show the gift as taken, with the days
        // known from before.
        hear<DayGiftClaimReply>([this](const auto&) { showDays(ladder_sign::taken); });
        ask(DayGiftAsk{});
    }

private:
    void setData(const DayGiftReply& reply) {
        // Asks again when the time runs out, so the next day's gift replaces this one on an open
        // page.
        lasts(reply.leftTime, [] { request(DayGiftAsk{}); });
        before_ = reply.days;
        showDays(reply.sign);
    }
    // The sign is passed in and not stored, since it comes from the state in one case and from a
    // claim in the other.
    void showDays(std::int32_t sign) {
        showRows(ladderRows(dailyGifts().ladder, 0, before_, sign, [] { request(DayGiftClaimAsk{}); }));
    }

    std::int32_t before_{};  // days
};

}  // namespace

VIEW(EVERYDAYGIFT, EveryDayGiftView)
