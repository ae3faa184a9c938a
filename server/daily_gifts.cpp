// What the activity hub gives for levels, and for coming back day after day.
#include "message/daily_gifts.hpp"

#include "message/rules/daily_gifts.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"
#include "server/recharge.hpp"

namespace {

using namespace property_index;

// Serves five kinds of gifts: for levels, a ladder of days that begins again, several ladders
// opened by recharging, days of login and the first days of the server. Each has an event page per
// player, where `taken` counts what was given by row and, for ladders, `done` keeps the day of the
// last climb. Levels, logins and opening days register lists of gifts that claim goes by, while
// ladders work out the row themselves and claim it directly. The marks at the end repeat the same
// checks to show what waits.
std::int64_t leftOfToday() { return nextMidnight(GameServer::now()) - GameServer::now(); }
bool isTaken(Player& player, std::int32_t event, std::int32_t row) { return pageOf(player, event).taken[row] > 0; }

// --- for levels ---

constexpr std::int32_t levelGifts = 1003;

const EventGifts forLevels{levelGifts, [](Player& player, EventPage&) {
                               std::vector<EventGift> all;
                               // Every level is listed, reached or not, so that a claim can tell a
                               // gift that is still out of reach from one that does not exist.
                               for (const LevelGiftRow& gift : dailyGifts().levels)
                                   all.push_back({gift.id, player.level() >= gift.level, gift.gifts});
                               return all;
                           }};

std::map<std::int32_t, std::int32_t> levelsWaiting(Player& player) {
    std::map<std::int32_t, std::int32_t> waiting;
    // The page counts by the id of the gift, but the map that is sent goes by level.
    for (const LevelGiftRow& gift : dailyGifts().levels)
        if (player.level() >= gift.level && !isTaken(player, levelGifts, gift.id))
            waiting[gift.level] = LevelGiftsReply::waiting;
    return waiting;
}

void giveForLevel(Session& s, const LevelGiftAsk& ask) {
    const LevelGiftRow* gift = levelGift(ask.level);
    if (!gift) return s.refuse<LevelGiftReply>(status::notHere);
    // The general faults are turned into the two that this reply has of its own; others pass
    // through unchanged.
    switch (const int fault = claim(s.player(), levelGifts, gift->id)) {
        case 0: return s.reply(LevelGiftReply{ask.level});
        case status::usedUp: return s.refuse<LevelGiftReply>(LevelGiftReply::alreadyTaken);
        case status::notUsable: return s.refuse<LevelGiftReply>(LevelGiftReply::notReached);
        default: return s.refuse<LevelGiftReply>(fault);
    }
}

// --- ladders of seven days ---

// Climbed one day at a time: who stays away finds it as he left it. Its rows count from `rows`; below that number the
// page keeps the day on which he came last.
struct Ladder {
    // A reference to the player's own page, so a Ladder is made for the moment and what it writes
    // stays with the player.
    EventPage& page;
    std::int64_t today{};
    // With `rows` at 20, the days are rows 21 to 27 of `taken`, and `done` has the last day in 20.
    // Ladders on one page need ranges that do not overlap.
    std::int32_t rows{};

    bool isTakenToday() const { return page.done[rows] == today; }
    // Counts from the first day up to the first row not taken, and stops at ladderDays so that it
    // does not run into the rows of the next ladder.
    std::int32_t climbed() const {
        std::int32_t days = 0;
        while (days < ladderDays && page.taken[rows + days + 1] > 0) ++days;
        return days;
    }
    // Days climbed before today. With three rows taken it is 3, but 2 if the third was taken
    // today, so the number holds still for the whole day.
    std::int32_t before() const { return climbed() - isTakenToday(); }
    std::int32_t sign(bool isOpen = true) const {
        // Asked first, so that a ladder climbed today shows as taken even when it is full or not
        // open.
        if (isTakenToday()) return ladder_sign::taken;
        return isOpen && climbed() < ladderDays ? ladder_sign::waiting : ladder_sign::closed;
    }
    // Gives the row of today.
    int climb(Player& player, const Table<DayGiftRow>& gifts, const DayGiftRow*& got) const {
        // With `rows` at 20 and three days climbed before, this finds row 24. A full ladder leads
        // past its last day, so the table must have no gift in that row.
        got = gifts.find(rows + before() + 1);
        // After today's climb the row found is the one just taken, so the day has to be checked as
        // well. A caller may use `got` only when 0 comes back.
        if (isTakenToday() || !got) return status::usedUp;
        if (const int fault = claim(player, {page.event, got->id, 1, got->gifts})) return fault;
        // Written only after the claim went through: a refused claim must not use up the day. The
        // method is const, yet this reaches the page through the reference.
        page.done[rows] = today;
        return 0;
    }
};

// The packs for crystals count on page 1041 too, in rows from 100 up; the ladders must keep below
// them.
constexpr std::int32_t dayGifts = 1015, ladderPages = 1041;

// After the seventh day it begins again.
Ladder ladderOf(Player& player) {
    EventPage& page = pageOf(player, dayGifts);
    // Cleared only on the day after the seventh climb. On the seventh day itself before() is still
    // 6, so the full ladder stays to be seen as taken. Clearing empties the whole page's `taken`,
    // which is why this ladder needs a page to itself.
    if (const Ladder ladder{page, player.today()}; ladder.before() == ladderDays) page.taken.clear();
    return {page, player.today()};
}

void climb(Session& s, const DayGiftClaimAsk&) {
    const DayGiftRow* got = nullptr;
    // Going through ladderOf starts a finished ladder again before the climb looks for its row.
    if (const int fault = ladderOf(s.player()).climb(s.player(), dailyGifts().ladder, got))
        return s.refuse<DayGiftClaimReply>(fault);
    s.reply(DayGiftClaimReply{got->gifts});
}

std::int32_t signOf(Player& player, const LadderRule& rule) {
    EventPage& page = pageOf(player, ladderPages);
    // Recharging opens the ladder. Unlike the ladder above, these are not cleared here, so after
    // seven days the sign is closed from the next day on.
    return Ladder{page, player.today(), rule.rows}.sign(page.recharged() >= rule.recharged);
}
std::map<std::int32_t, std::int32_t> signsOf(Player& player) {
    std::map<std::int32_t, std::int32_t> signs;
    // Clients number ladders from 1, in the order of ladderRules.
    for (std::int32_t number = 0; const LadderRule& rule : ladderRules) signs[++number] = signOf(player, rule);
    return signs;
}

void listLadders(Session& s, const LaddersAsk&) {
    // The time left ends at midnight or with the event, whichever comes first.
    LaddersReply reply{.signMap = signsOf(s.player()),
                       .leftTime = std::min(leftOfToday(), secondsLeft(s.player(), ladderPages))};
    for (std::int32_t number = 0; const LadderRule& rule : ladderRules)
        reply.daysMap[++number] = Ladder{pageOf(s.player(), ladderPages), s.player().today(), rule.rows}.before();
    s.reply(reply);
}

void climbOne(Session& s, const LadderClaimAsk& ask) {
    Player& player = s.player();
    // The index counts from 1 and comes from the client, so it is checked before it picks a rule.
    if (ask.index < 1 || ask.index > std::ssize(ladderRules)) return s.refuse<LadderClaimReply>(status::notHere);
    const LadderRule& rule = ladderRules[ask.index - 1];
    // A ladder already climbed today is not closed; it passes here and climb answers that it is
    // used up.
    if (signOf(player, rule) == ladder_sign::closed) return s.refuse<LadderClaimReply>(status::notUsable);
    const DayGiftRow* got = nullptr;
    if (const int fault =
            Ladder{pageOf(player, ladderPages), player.today(), rule.rows}.climb(player, dailyGifts().ladders, got))
        return s.refuse<LadderClaimReply>(fault);
    s.reply(LadderClaimReply{signsOf(player), got->gifts});
}

// --- for days on which he has logged in ---

constexpr std::int32_t loginDays = 1035, vipOfLastLogin = 2;

const EventGifts forLogins{loginDays, [](Player& player, EventPage& page) {
                               std::vector<EventGift> all;
                               for (const DayGiftRow& gift : dailyGifts().logins) {
                                   // The id of a gift is also the number of login days it takes:
                                   // gift 3 is earned from the third day on.
                                   all.push_back({gift.id, daysHere(player, page) >= gift.id, gift.gifts});
                                   // The gift of the last day also brings the player to VIP level
                                   // 2, by way of a step hung on this one entry.
                                   if (gift.id == ladderDays)
                                       all.back().onTop = [](Player& one) { reachVip(one, vipOfLastLogin); };
                               }
                               return all;
                           }};

void listLogins(Session& s, const LoginDaysAsk&) {
    if (!runOf(s.player(), loginDays)) return s.refuse<LoginDaysReply>(status::notHere);
    LoginDaysReply reply{.curDay = daysHere(s.player(), pageOf(s.player(), loginDays)),
                         .leftTime = secondsLeft(s.player(), loginDays)};
    // Only days already taken are in the map; the client tells the others by curDay.
    for (const DayGiftRow& gift : dailyGifts().logins)
        if (isTaken(s.player(), loginDays, gift.id)) reply.signMap[gift.id] = 1;
    s.reply(reply);
}

void giveForLogin(Session& s, const LoginDayAsk& ask) {
    if (const int fault = claim(s.player(), loginDays, ask.reqType)) return s.refuse<LoginDayReply>(fault);
    // The request type is the number of the day, and with it the row of the gift. It is looked up
    // only once the claim has accepted it.
    s.reply(LoginDayReply{ask.reqType, 1, dailyGifts().logins.find(ask.reqType)->gifts});
}

// --- for the first days of the server ---

constexpr std::int32_t openingDays = 1036;

// Of each day there are two helpings; the second takes a VIP level, and waits for it.
std::int64_t helpings(Player& player, const EventPage& page, const SignInRow& day) {
    // The comparison adds 0 or 1. On day 3 the row of day 2 gives 2 helpings to a player with the
    // VIP level and 1 to one without; the row of day 4 gives 0.
    return dayIn(player, page) >= day.id ? 1 + (player.role().vip >= day.vip_lvl) : 0;
}
const EventGifts forOpening{openingDays, [](Player& player, EventPage& page) {
                                std::vector<EventGift> all;
                                for (const SignInRow& day : dailyGifts().opening)
                                    all.push_back({day.id, helpings(player, page, day), day.awards});
                                return all;
                            }};

OpeningDaysReply openingState(Player& player, const OpeningDaysAsk& ask) {
    const auto run = runOf(player, openingDays);
    // Without a run the day is 0, and the loop below then skips the rows of all later days.
    OpeningDaysReply reply{.type = ask.type, .index = ask.index, .day = run ? run->day() : 0};
    for (const SignInRow& day : dailyGifts().opening) {
        if (day.id > reply.day) continue;
        const std::int32_t taken = pageOf(player, openingDays).taken[day.id];
        reply.dayStateMap[day.id] = taken > 0;
        // One taken means that the second helping is still open, whether or not the VIP level has
        // been reached.
        if (taken == 1) reply.vipNotGetAwardList.push_back(day.id);
    }
    return reply;
}

void openingDay(Session& s, const OpeningDaysAsk& ask) {
    Player& player = s.player();
    if (ask.type == OpeningDaysAsk::state) return s.reply(openingState(player, ask));
    const SignInRow* day = dailyGifts().opening.find(ask.index);
    if (!day) return s.refuse<OpeningDaysReply>(status::notHere);
    EventPage& page = pageOf(player, openingDays);
    // Both helpings go at once only if neither was taken. Who took one and reached the VIP level
    // later gets just the second. This has to be read before the claim, which changes the count.
    const bool both = helpings(player, page, *day) == 2 && page.taken[day->id] == 0;
    if (const int fault = claim(player, openingDays, day->id, both ? 2 : 1)) return s.refuse<OpeningDaysReply>(fault);
    // Built after the claim, so that the day already shows as taken.
    OpeningDaysReply reply = openingState(player, ask);
    reply.isDoubleAward = both;
    // The table lists one helping; for two the reply repeats it, to match what was claimed.
    reply.itemList = repeated(day->awards, both ? 2 : 1);
    s.reply(reply);
}

// --- what waits ---

const EventMark marks[] = {
    {levelGifts, REAND_DENGJIJL},
    {dayGifts, READND_TTHL_REDP,
     [](Player& player) { return std::int64_t{ladderOf(player).sign() == ladder_sign::waiting}; }},
    {ladderPages, READND_TTHL_NEW,
     [](Player& player) {
         // One ladder that waits is enough: the mark is 1 or 0, not a count.
         return std::int64_t{std::ranges::any_of(
             signsOf(player), [](const auto& ladder) { return ladder.second == ladder_sign::waiting; })};
     }},
    {loginDays, READND_DLYL_REDP},
    {openingDays, ACTIVE_SIGN},
};

const Handlers gifts{
    on<LevelGiftsAsk>([](Session& s, const LevelGiftsAsk&) { s.reply(LevelGiftsReply{levelsWaiting(s.player())}); },
                      {REAND_DENGJIJL}),
    on<LevelGiftAsk>(giveForLevel),
    on<DayGiftAsk>([](Session& s, const DayGiftAsk&) {
        // Asking for the state may also clear a finished ladder, since ladderOf does both.
        const Ladder ladder = ladderOf(s.player());
        s.reply(DayGiftReply{ladder.sign(), ladder.before(), leftOfToday()});
    }),
    on<DayGiftClaimAsk>(climb, {READND_TTHL_REDP}),
    on<LaddersAsk>(listLadders),
    on<LadderClaimAsk>(climbOne, {READND_TTHL_NEW}),
    on<LoginDaysAsk>(listLogins),
    on<LoginDayAsk>(giveForLogin),
    on<OpeningDaysAsk>(openingDay, {ACTIVE_SIGN}),
};

}  // namespace
