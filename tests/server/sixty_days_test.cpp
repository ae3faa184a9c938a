// Sixty days of somebody who comes each day, of one who comes now and then, and of one who returns after a month: a
// badge leads each of them to whatever waits, and it is what the tables promise.
#include <gmock/gmock.h>

#include "message/activities.hpp"
#include "message/collections.hpp"
#include "message/daily_gifts.hpp"
#include "message/daily_goals.hpp"
#include "message/double_eleven.hpp"
#include "message/festival.hpp"
#include "message/god_cards.hpp"
#include "message/homecoming.hpp"
#include "message/lucky_bags.hpp"
#include "message/meals.hpp"
#include "message/opening_week.hpp"
#include "message/red_packet.hpp"
#include "message/rich_ranks.hpp"
#include "message/rules/daily_gifts.hpp"
#include "message/rules/lucky_bags.hpp"
#include "message/rules/prize_days.hpp"
#include "message/sign_in.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "server/deeds.hpp"
#include "server/finds.hpp"
#include "support/caller.hpp"

namespace {

using namespace property_index;

// A player together with his connection. The player belongs to the server and keeps his state
// between visits, while the line exists only from come() to leave(). Whatever asks something needs
// the line, so come() has to be called before.
class Visitor {
public:
    // On the first visit there is no role yet, so come() only logs in the account. The role is
    // created on that line and then lifted to level 60.
    Visitor(GameServer& server, const std::string& name) : player(server.player(name)), server_(server), name_(name) {
        come();
        line_->ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = name});
        player.reachLevel(60);
    }
    void come() {
        // Replaces any earlier connection with a new one, so each visit goes through the whole
        // login.
        line_.emplace(server_);
        line_->replyTo<AccountLoginReply>(AccountLoginAsk{.accountId = name_, .serverId = 1});
        if (player.exists()) line_->replyTo<RoleLoginReply>(RoleLoginAsk{});
    }
    void leave() { line_.reset(); }
    // Turns a refusal into an empty optional, which the takers below read as "nothing waits here".
    template <class Reply, class Ask>
    std::optional<Reply> told(const Ask& ask) {
        const auto heard = line_->replyTo<Reply>(ask);
        if (heard.status != 0) return {};
        return heard.template as<Reply>();
    }
    std::int64_t badge(std::int32_t property) {
        line_->replyTo<HeartbeatReply>(HeartbeatAsk{});  // the last answer is through
        return player.property(property);
    }
    // Sets the mark from which gained() measures. Items can simply be cleared; money stays, so its
    // amounts are copied.
    void emptyBag() {
        player.state<Pack>().items.clear();
        before_ = player.state<Money>();
    }
    std::int64_t gained(ItemId item) {  // since then
        // Some items are a currency and land in the purse instead of the bag. Those are measured
        // as a difference, the others by what the emptied bag now holds.
        const std::int32_t money = moneyOfItem(item);
        return money ? player.money(money) - before_.amountOf(money) : player.held(item);
    }

    Player& player;

private:
    GameServer& server_;
    std::string name_;
    std::optional<Caller> line_;
    Money before_;
};

// Takes one thing that waits there, and gives what it should bring. Nothing: nothing waits.
using Taking = std::optional<ItemEntries> (*)(Visitor&);

// Makes the claim and passes on the expected items if the server accepts it. An empty list is not
// the same as nothing: it says that something was taken whose contents are not compared.
template <class Reply, class Ask>
std::optional<ItemEntries> promised(Visitor& visitor, const Ask& ask, const ItemEntries& items) {
    if (!visitor.told<Reply>(ask)) return {};
    return items;
}

std::optional<ItemEntries> signIn(Visitor& visitor) {
    if (visitor.badge(REAND_QIAODAO) == 0) return {};  // a longer streak is for who looks in anyway
    const SignInReply page = *visitor.told<SignInReply>(SignInAsk{});
    const std::int32_t vip = visitor.player.role().vip;
    // Only today's page pays twice at once, and only from the VIP level in its row on. The second
    // helping of an earlier page comes alone, so its amounts are not doubled.
    const auto sign = [&](const SignInRow& day) {
        const bool isDouble = day.id == page.currDay && day.vip_lvl > 0 && day.vip_lvl <= vip;
        ItemEntries awards = day.awards;
        for (ItemEntry& award : awards) award.amount *= 1 + isDouble;
        return promised<SignInClaimReply>(visitor, SignInClaimAsk{SignInClaimAsk::ofDay, day.id}, awards);
    };
    // Today's page goes first, then second helpings a higher level has opened, and the streak
    // last. One thing is taken per call, and takeAll() calls again until nothing is left.
    if (page.awardState == SignInReply::waiting) return sign(*signInDays().find(page.currDay));
    for (const std::int32_t day : page.vipNotGetAwardList)
        if (secondHelpingWaits(page, day, vip)) return sign(*signInDays().find(day));
    const ItemEntries streak = signInStreak(page).award;
    return promised<SignInClaimReply>(visitor, SignInClaimAsk{SignInClaimAsk::ofStreak}, streak);
}
std::optional<ItemEntries> levels(Visitor& visitor) {
    const auto waiting = visitor.told<LevelGiftsReply>(LevelGiftsAsk{})->awards;
    if (waiting.empty()) return {};
    // Takes one level per call, the first on the list; the next call asks again and finds the
    // rest.
    const std::int32_t level = waiting.begin()->first;
    return promised<LevelGiftReply>(visitor, LevelGiftAsk{level}, levelGift(level)->gifts);
}
std::optional<ItemEntries> ladder(Visitor& visitor) {
    const auto state = *visitor.told<DayGiftReply>(DayGiftAsk{});
    // The state tells how many gifts were taken, so the next is one further: after five comes the
    // sixth row. It is looked up before the claim, which moves the count on.
    return promised<DayGiftClaimReply>(visitor, DayGiftClaimAsk{}, dailyGifts().ladder.find(state.days + 1)->gifts);
}
std::optional<ItemEntries> logins(Visitor& visitor) {
    // Tries the rows in order and leaves it to the server to refuse those that are taken or not
    // yet due. The first one accepted is the result.
    for (const DayGiftRow& day : dailyGifts().logins)
        if (const auto got = promised<LoginDayReply>(visitor, LoginDayAsk{day.id}, day.gifts)) return got;
    return {};
}
std::optional<ItemEntries> openingDays(Visitor& visitor) {
    for (const SignInRow& day : dailyGifts().opening)
        if (const auto got =
                promised<OpeningDaysReply>(visitor, OpeningDaysAsk{day.id, OpeningDaysAsk::claim}, day.awards))
            return got;
    return {};
}
std::optional<ItemEntries> goals(Visitor& visitor) {
    // Here the server says which steps wait, so just one claim is made, and its awards come from
    // the row of that step.
    const DailyGoalReply goal = *visitor.told<DailyGoalReply>(DailyGoalAsk{});
    for (const auto& [step, state] : goal.awardStateMap)
        if (state == DailyGoalReply::waiting)
            return promised<DailyGoalClaimReply>(visitor, DailyGoalClaimAsk{step},
                                                 Table<DailyGoalRow>().find(step)->awards);
    return {};
}
std::optional<ItemEntries> openingWeek(Visitor& visitor) {
    const auto today = visitor.told<WeekReply>(WeekAsk{});
    // No answer means that the week is not open to this player, which is no failure.
    if (!today) return {};
    for (const auto& [number, waits] : today->redMap) {
        // The map names the days that have something to take; the tasks are asked for only on
        // those.
        if (waits == 0) continue;
        const WeekReply day = *visitor.told<WeekReply>(WeekAsk{number});
        for (const auto& [task, state] : day.taskMap)
            if (state == WeekReply::waiting)
                return promised<WeekTaskReply>(visitor, WeekTaskAsk{task}, Table<WeekTaskRow>().find(task)->awards);
        // A marked day without a waiting task must be marked for its sale, so that is bought. If
        // the purchase is refused, the days behind it are not tried in this call.
        return promised<WeekBuyReply>(visitor, WeekBuyAsk{.regDay = number},
                                      {Table<WeekDayRow>().find(number)->sale().item});
    }
    return {};
}
std::optional<ItemEntries> coupon(Visitor& visitor) {
    // An accepted coupon or meal counts, but the empty list leaves its contents unchecked.
    return promised<GodCardTakeReply>(visitor, GodCardTakeAsk{GodCardTakeAsk::daily, 1045}, {});
}
std::optional<ItemEntries> meal(Visitor& visitor) { return promised<EatReply>(visitor, EatAsk{}, {}); }

template <class Days>
std::optional<ItemEntries> prize(Visitor& visitor) {
    // The draw decides the prize, so the promise can be known only afterwards: the last number in
    // the answer is the place of the prize in the list, counted from zero.
    const auto drawn = visitor.told<typename Days::DrawReply>(typename Days::DrawAsk{});
    if (!drawn) return {};
    return ItemEntries{dayPrizes(Days::event)[static_cast<std::size_t>(drawn->gotGoods.back())].item};
}
std::optional<ItemEntries> redPacket(Visitor& visitor) {
    const auto opened = visitor.told<RedPacketOpenReply>(RedPacketOpenAsk{});
    if (!opened) return {};
    // No table fixes this amount. What is checked is that the diamonds the answer names really
    // reach the purse.
    return ItemEntries{{.mId = item_id::DIAMONDS, .amount = opened->diamond}};
}
std::optional<ItemEntries> luckyBag(Visitor& visitor) {
    const auto bags = visitor.told<LuckyBagsReply>(LuckyBagsAsk{});
    // Stops at the last free bag, so that none is opened for payment.
    if (!bags || bags->freeLotteryTimes >= freeBags()) return {};
    // Finds the first bag that is still closed, which is one with status 0. The next line relies
    // on there being one as long as free bags are left.
    const auto closed = std::ranges::find(bags->gotStatus, 0, [](const auto& bag) { return bag.second; });
    return visitor.told<LuckyBagOpenReply>(LuckyBagOpenAsk{closed->first})->items;
}
// Serves the tasks and the gifts after coming back alike: the page names its own table, request
// and answer.
template <class Page>
std::optional<ItemEntries> back(Visitor& visitor) {
    for (const HomecomingRow& row : Table<HomecomingRow>(Page::table))
        if (const auto got =
                promised<typename Page::Reply>(visitor, typename Page::Ask{Page::Ask::claim, row.id, 1}, row.awards))
            return got;
    return {};
}
std::optional<ItemEntries> oldFriend(Visitor& visitor) {
    // The day is 0 for a player who has not been away, and then there is no row to look up.
    const std::int32_t day = visitor.told<OldFriendReply>(OldFriendAsk{})->comeBackDay;
    if (day == 0) return {};
    return promised<OldFriendClaimReply>(visitor, OldFriendClaimAsk{day}, Table<OldFriendRow>().find(day)->itemList);
}
// The claim's number is a parameter of its own, since the tasks and the days each define theirs.
template <class Page, std::int32_t claim>
std::optional<ItemEntries> festivity(Visitor& visitor) {
    for (const FestivalRow& row : Table<FestivalRow>(Page::table))
        if (const auto got = promised<typename Page::Reply>(visitor, typename Page::Ask{claim, row.id}, row.awardList))
            return got;
    return {};
}

template <class Ranks>
std::optional<ItemEntries> applause(Visitor& visitor) {
    // Tries the six places in order; the first one that accepts applause says how many diamonds it
    // gave.
    for (std::int32_t place = 1; place <= 6; ++place)
        if (const auto thanks = visitor.told<typename Ranks::PraiseReply>(typename Ranks::PraiseAsk{place}))
            return ItemEntries{{.mId = item_id::DIAMONDS, .amount = thanks->awardZs}};
    return {};
}
std::optional<ItemEntries> dolls(Visitor& visitor) {
    for (const CollectionGiftRow& row : Table<CollectionGiftRow>())
        if (const auto got = promised<CollectionGiftReply>(visitor, CollectionGiftAsk{row.id}, row.itemList))
            return got;
    return {};
}

// A place where things wait: the badge that should lead there, the function that takes one thing,
// and how often that should succeed in sixty days.
struct Door {
    const char* name;
    std::int32_t badge;
    Taking take;
    // The three numbers are in the order of the visitors: daily, sometimes, returns. Where none
    // are given, the count is not checked but the contents of each gift still are.
    std::optional<std::array<int, 3>> times{};  // for each of the three; none: as far as the diamonds last
};
// The doors are visited in this order each day. Several share one badge, so it may stay lit after
// the first of them and goes out when the last is empty.
constexpr Door doors[] = {
    {"gifts for levels", REAND_DENGJIJL, levels, {{11, 11, 11}}},
    {"a gift a day", READND_TTHL_REDP, ladder, {{60, 25, 30}}},
    {"days with a login", READND_DLYL_REDP, logins, {{14, 6, 7}}},
    {"opening days", ACTIVE_SIGN, openingDays, {{7, 7, 7}}},
    {"the goal of the day", RED_EVERY_DAY, goals, {{60, 25, 30}}},
    {"the opening week", NEWBIE_RED, openingWeek},
    {"coupons", OPEN_CARD_1, coupon, {{60, 25, 30}}},
    {"lunch", REAND_CHIJI, meal, {{60, 25, 30}}},
    {"gifts for dolls", RED_SJ_GET, dolls},
    {"applause in the first week", OPEN_ACT_PRAISE, applause<OpeningRichRank>},
    {"applause for the rich", RICHRANKNUM, applause<LimitedRichRank>},
    {"seven prizes", RICHRANKNUM, prize<LimitedPrizeDays>, {{28, 12, 12}}},
    {"a red packet", RICHRANKNUM, redPacket, {{5, 5, 3}}},
    {"a lucky bag", RICHRANKNUM, luckyBag, {{12, 7, 5}}},
    {"tasks after coming back", OLDMAN_TASK, back<HomecomingTasks>, {{0, 0, 14}}},
    {"gifts after coming back", OLDMAN_WELFARE, back<HomecomingGifts>, {{0, 0, 7}}},
    {"an old friend", OLDPLAYER, oldFriend, {{0, 0, 7}}},
    {"the festival's tasks", YEAR_TASK, festivity<FestivalTasks, FestivalTasks::claim>, {{14, 11, 0}}},
    {"the festival's days", YEAR_LOGIN, festivity<FestivalDays, FestivalDays::claim>, {{12, 4, 0}}},
    {"the double eleven", REAND_11_REAND, prize<FestivalPrizeDays>, {{14, 6, 5}}},
    {"sign-in", REAND_QIAODAO, signIn, {{62, 25, 33}}},  // behind what makes a VIP
};

// How often there was something.
int takeAll(Visitor& visitor, const Door& door) {
    for (int times = 0;; ++times) {
        // The badge is read before anything is taken, since taking the last thing puts it out. The
        // bag is emptied after that, so that just this one gift is measured.
        const std::int64_t badge = visitor.badge(door.badge);
        visitor.emptyBag();
        const auto promised = door.take(visitor);
        // Ends the loop before the badge is checked: it may still be lit for another door that
        // shares it.
        if (!promised) return times;
        EXPECT_GT(badge, 0) << "nobody finds it";
        // The same item can stand on a list twice, but gained() knows only the sum. Two entries of
        // 5 have to be compared as one of 10.
        for (const ItemEntry& item : merged(*promised)) EXPECT_EQ(visitor.gained(item.mId), item.amount) << item.mId;
    }
}

TEST(SixtyDays, KeepWhatTheTablesPromise) {
    Engine engine{};
    const ConsoleTap quiet{[](std::string_view) {}};
    GameServer server;
    // These come on 60, 25 and 30 days. For the second, 20 days leave a remainder of 1 by three
    // and 8 are multiples of seven, with 7, 28 and 49 in both. Doors that give one thing per visit
    // have the same three numbers.
    bool (*const comes[])(int) = {[](int) { return true; }, [](int day) { return day % 3 == 1 || day % 7 == 0; },
                                  [](int day) { return day <= 10 || day > 40; }};
    Visitor visitors[] = {{server, "daily"}, {server, "sometimes"}, {server, "returns"}};
    std::map<std::string, std::array<int, 3>> times;
    for (int day = 1; day <= 60; ++day) {
        const std::int64_t now = GameServer::now();
        // Goes to half past twelve on the next day, however long the last round took. Lunch has to
        // be served at this hour on each visit.
        engine.setWallTime(static_cast<double>(nextMidnight(now) + 12 * anHour + 30 * aMinute));
        for (std::size_t who = 0; who < std::size(visitors); ++who) {
            if (!comes[who](day)) continue;
            Visitor& visitor = visitors[who];
            visitor.come();
            // Reports the deeds of a busy day directly, without playing the battles, so that goals
            // and tasks have something to give.
            happened(visitor.player, Deed::stageWon, 12, 200101);
            ItemEntries spoils;
            for (int battle = 0; battle < 12; ++battle) Finds::run(visitor.player, Ground::stage, spoils);
            happened(visitor.player, Deed::arenaFought, 5);
            happened(visitor.player, Deed::monsterSealed, 120);
            happened(visitor.player, Deed::towerStarsWon, 10);
            happened(visitor.player, Deed::plundered, 5);
            for (const Door& door : doors) {
                SCOPED_TRACE(text(door.name, " on day ", day, " for ", who));
                // A new entry of the map starts with three zeros, so nothing has to be set up
                // before the first addition.
                times[door.name][who] += takeAll(visitor, door);
            }
            // Checked in a second round, after all doors: one door can light the badge of another,
            // and shared badges go out late.
            for (const Door& door : doors)
                EXPECT_EQ(visitor.badge(door.badge), 0) << door.name << " " << day << " " << who;
            visitor.leave();
        }
    }
    // A door without numbers is compared with its own count and so always passes.
    for (const Door& door : doors) EXPECT_EQ(times[door.name], door.times.value_or(times[door.name])) << door.name;
}

}  // namespace
