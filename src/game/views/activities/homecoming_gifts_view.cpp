// A gift on each of seven days for those who come back.
#include "game/screens/homecoming.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/homecoming.hpp"
#include "platform/calendar.hpp"

namespace {

ACTIVITY(1022, {view::OLDPLAY, countOf<property_index::OLDPLAYER>})

class OldPlayView : public ActivityPage {
public:
    void init() override {
        open("OldPlayView");
        tell(uiText("ACT_OLDPLAY_DESC1"));
        hear<OldFriendReply>([this](const auto& reply) { showDays(reply); });
        hear<OldFriendClaimReply>([this](const auto& reply) { showDays(reply); });
        ask(OldFriendAsk{});
    }

private:
    // Serves both the first answer and the answer to a claim, which is why the type is left open:
    // each has comeBackDay and itemStateList, so a claim needs no second request.
    void showDays(const auto& reply) {
        if (reply.comeBackDay == 0) return leaveEnded();
        // Today is counted as a whole day and its past seconds are taken off below. With seven
        // rows on day 3, 7 + 1 - 3 = 5 days less the time since midnight, which ends at the
        // midnight after day 7.
        const std::int64_t daysLeft = std::ssize(days_) + 1 - reply.comeBackDay;
        lasts(daysLeft * aDay - secondOfDay(cache::Player().getSeverTime()), [] { request(OldFriendAsk{}); });
        std::vector<RewardRow> rows;
        for (const OldFriendRow& day : days_) {
            const auto place = static_cast<std::size_t>(day.id - 1);
            // Ids start at 1 and the states at 0. A day for which the server sent no state is left
            // out, both as a row and as a footprint.
            if (place >= reply.itemStateList.size()) continue;
            // Missed means earlier than today and not taken. Such a row keeps the state that waits
            // and differs only by the words on its button.
            const bool isTaken = reply.itemStateList[place] == 1, isMissed = !isTaken && day.id < reply.comeBackDay;
            const bool isToday = day.id == reply.comeBackDay;
            showStep(day.id, isTaken ? "ffcf6e" : isToday ? "ff9a4a" : isMissed ? "7d8aa8" : "e8f4ff", isToday);
            // Only today's row can be ready, so the claim may send comeBackDay for every row:
            // where it can be taken, that is the row's own day.
            rows.push_back({.caption = uiTexts("ACT_OLDPLAY_DESC3")[place].text(),
                            .items = day.itemList,
                            .state = isTaken   ? RewardRow::taken
                                     : isToday ? RewardRow::ready
                                               : RewardRow::waits,
                            .button = isMissed ? uiText("ACT_OLDPLAY_MISSED") : "",
                            .take = [day = reply.comeBackDay] { request(OldFriendClaimAsk{day}); }});
        }
        showRows(std::move(rows));
    }
    // Left and right, left and right.
    void showStep(std::int32_t day, std::string_view color, bool isToday) {
        Node* step = find(text("step_", day));
        auto* print = step->find<Image>("print");
        print->setPicture(text("sign:footprint?size=", isToday ? 70 : 54, "&color=", color));
        // Even days get the picture mirrored and moved the other way, so one image serves for both
        // feet.
        print->setScale(day % 2 == 1 ? 1.0F : -1.0F, 1);
        print->setShift({0, day % 2 == 1 ? 9.0F : -9.0F});
    }

    Table<OldFriendRow> days_;
};

}  // namespace

VIEW(OLDPLAY, OldPlayView)
