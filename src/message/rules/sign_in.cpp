/*
 * Tells from a player's sign-in page which gifts of the calendar wait for him. signInStreak picks
 * the streak gift in question, and both the check for that gift and the mark on the button measure
 * the streak against its id.
 */
#include "message/rules/sign_in.hpp"

#include "platform/engine.hpp"

namespace {

struct Tables {
    Table<SignInRow> days{"qiandao"};
    Table<SignInStreakRow> streaks{"qiandao_seq"};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

}  // namespace

const Table<SignInRow>& signInDays() { return tables().days; }

const SignInStreakRow& signInStreak(const SignInReply& page) {
    // After a gap seqDay falls below the day of the last gift, and the smaller number starts the
    // search over: last 7 and streak 2 search from 2.
    const std::int32_t taken = std::min(page.lastGetSeqAwardDay, page.seqDay);
    for (const SignInStreakRow& gift : tables().streaks)
        if (gift.id >= taken) return gift;
    // Past the longest streak the first row stands in, so the table must not be empty.
    return *tables().streaks.begin();
}

bool streakGiftWaits(const SignInReply& page) {
    return page.seqDay >= signInStreak(page).id && page.seqDay != page.lastGetSeqAwardDay;
}

bool secondHelpingWaits(const SignInReply& page, std::int32_t day, std::int32_t vip) {
    const SignInRow* row = signInDays().find(day);
    return row && row->vip_lvl <= vip && std::ranges::count(page.vipNotGetAwardList, day) > 0;
}

bool signInWaits(const SignInReply& page, std::int32_t vip) {
    // The gift of a longer streak is for who looks in anyway: it marks nothing.
    const std::int32_t needed = signInStreak(page).id;
    return page.awardState == SignInReply::waiting || (page.seqDay >= needed && page.lastGetSeqAwardDay < needed) ||
           std::ranges::any_of(page.vipNotGetAwardList,
                               [&](std::int32_t day) { return secondHelpingWaits(page, day, vip); });
}
