// The calendar that players sign each day. A page is turned only when it was signed: who stays away for a while loses
// the row of days, and no gift.
#include "message/rules/sign_in.hpp"

#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/server.hpp"

namespace {

struct Calendar {
    SignInReply page;
    std::int64_t signedAt{};
    FIELDS(Calendar, page, signedAt);
};

// The page is brought up to date whenever it is asked for; whoever reads the state directly may
// see yesterday's.
SignInReply& pageOf(Player& player) {
    auto& [page, signedAt] = player.state<Calendar>();
    const std::int64_t now = GameServer::now();
    if (page.awardState == SignInReply::taken && dayNumber(signedAt) != player.today()) {
        page.awardState = SignInReply::waiting;
        // With 30 days, 29 goes on to 30 and 30 back to 1, where the second helpings of the old
        // round lapse.
        page.currDay = page.currDay % static_cast<std::int32_t>(signInDays().size()) + 1;
        if (page.currDay == 1) page.vipNotGetAwardList.clear();
    }
    // Signed on Monday, the row lasts until the midnight that ends Tuesday; from then on both
    // counts are 0.
    const std::int64_t endOfNextDay = nextMidnight(nextMidnight(signedAt));
    if (now >= endOfNextDay) page.seqDay = page.lastGetSeqAwardDay = 0;
    return page;
}

void tellWhatWaits(Player& player) {
    // Set only on a change, since this runs after each answer.
    const bool waits = signInWaits(pageOf(player), player.role().vip);
    if (player.property(property_index::REAND_QIAODAO) != waits)
        player.setProperty(property_index::REAND_QIAODAO, waits);
}

// Callers have to mark the page first: the mark and the reply are both read from it here.
void give(Session& s, const ItemEntries& items, bool isDouble = false) {
    s.player().give(items);
    tellWhatWaits(s.player());
    const SignInReply& page = pageOf(s.player());
    s.reply(SignInClaimReply{isDouble, page.seqDay, page.lastGetSeqAwardDay, items});
}

void claimStreak(Session& s) {
    SignInReply& page = pageOf(s.player());
    if (!streakGiftWaits(page)) return s.refuse<SignInClaimReply>(SignInClaimReply::nothingWaits);
    const ItemEntries& award = signInStreak(page).award;
    if (!hasRoom(s.player(), award)) return s.refuse<SignInClaimReply>(status::bagFull);
    page.lastGetSeqAwardDay = page.seqDay;
    give(s, award);
}

void claimDay(Session& s, std::int32_t day) {
    Player& player = s.player();
    SignInReply& page = pageOf(player);
    const std::int32_t vip = player.role().vip;
    const SignInRow* row = signInDays().find(day);
    const bool isToday = row && day == page.currDay && page.awardState == SignInReply::waiting;
    if (!isToday && !secondHelpingWaits(page, day, vip))
        return s.refuse<SignInClaimReply>(SignInClaimReply::nothingWaits);
    // For a row with `vip_lvl` 3, a VIP of 3 gets double at once; one of 2 gets it once, and the
    // day is kept in `vipNotGetAwardList` for later. With 0 nothing is doubled.
    const bool isDouble = isToday && row->vip_lvl > 0 && row->vip_lvl <= vip;
    const ItemEntries items = repeated(row->awards, isDouble ? 2 : 1);
    // Checked before anything is marked, so a full bag costs neither the day nor the gift.
    if (!hasRoom(player, items)) return s.refuse<SignInClaimReply>(status::bagFull);
    // A second helping crosses the day off the list and leaves `seqDay` and `signedAt` as they
    // are.
    if (!isToday) {
        std::erase(page.vipNotGetAwardList, day);
        return give(s, items);
    }
    page.awardState = SignInReply::taken;
    // After a missed day `pageOf` has already set it to 0, so the new row begins at 1.
    ++page.seqDay;
    player.state<Calendar>().signedAt = GameServer::now();
    if (row->vip_lvl > vip) page.vipNotGetAwardList.push_back(day);
    give(s, items, isDouble);
}

const NewPlayers firstPage{tellWhatWaits};
const NewDays nextPage{tellWhatWaits};
const Updates higherLevel{tellWhatWaits};  // of a VIP, whether he paid for it or not
// He has come each day; two second helpings are from before he was anybody.
const SeasonedPlayers regular{[](Player& player) {
    // With the last signing a day ago, `pageOf` keeps the row of 17.
    player.state<Calendar>() = {{.currDay = 18, .seqDay = 17, .lastGetSeqAwardDay = 16, .vipNotGetAwardList = {5, 12}},
                                GameServer::now() - aDay};
    tellWhatWaits(player);
}};

const Handlers signIn{
    on<SignInAsk>([](Session& s, const SignInAsk&) { s.reply(pageOf(s.player())); }, {property_index::REAND_QIAODAO}),
    on<SignInClaimAsk>(
        [](Session& s, const SignInClaimAsk& ask) {
            if (ask.type == SignInClaimAsk::ofStreak) claimStreak(s);
            else claimDay(s, ask.day);
        },
        {property_index::REAND_QIAODAO}),
};

}  // namespace
