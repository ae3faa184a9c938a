// The goal of the day: everybody gets one that is open to him, and keeps it until midnight.
#include "message/daily_goals.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

using namespace property_index;

// Gives each player one kind of goal for the day and rewards its steps as his count grows. The
// kind is chosen the first time something needs it and kept in `done` of the event page; from then
// on the count, the list of gifts, the mark and the replies all go by it. Reading is therefore
// enough to fix the goal.
constexpr std::int32_t dailyGoals = 1034, goalToday = 0;  // `done` of its page

const Table<DailyGoalRow>& steps() {
    // A struct inside a function is a type of its own, so it does not clash with those of the same
    // name elsewhere.
    struct Tables {
        Table<DailyGoalRow> steps;
    };
    return engine().files().kept<Tables>().steps;
}

// --- which ---

constexpr std::int32_t arena = 101, sealing = 103, tower = 104, plunder = 105;  // kinds; the campaign is always open

// Names the view that has to be open for a kind; a kind not listed counts as campaign.
std::string_view featureOf(std::int32_t kind) {
    switch (kind) {
        case arena: return "athletics.AthleticsView";
        case sealing: return "adventure.AdventureView";
        case tower: return "climbtower.ClimbTowerView";
        case plunder: return "qiangduo.QdTopListView";
        default: return "copy.CopyView";
    }
}

std::int32_t chooseGoal(Player& player) {
    std::vector<std::int32_t> kinds;
    // A kind has several steps but enters the choice once, in the order of the table.
    for (const DailyGoalRow& step : steps())
        if (std::ranges::count(kinds, step.type) == 0 && hasOpened(player, featureOf(step.type)))
            kinds.push_back(step.type);
    // The day number goes round the open kinds: with 4 of them, day 20002 leaves 2 and takes the
    // third. At least one must be open, or there is nothing to divide by.
    return kinds[static_cast<std::size_t>(dayNumber(GameServer::now())) % kinds.size()];
}

std::int32_t goalOf(Player& player, EventPage& page) {
    std::int64_t& goal = page.done[goalToday];
    // 0 means not chosen yet, so no kind may be numbered 0. Without keeping it, a feature opened
    // during the day would lengthen the list and could change the goal.
    if (goal == 0) goal = chooseGoal(player);
    return static_cast<std::int32_t>(goal);
}

// --- and how far ---

std::int64_t countOf(Player& player, EventPage& page) {
    // The progress is that of today's kind only; asking for it chooses the goal if need be.
    return progressIn(page, goalOf(player, page), std::numeric_limits<std::int32_t>::max());
}

const EventGifts gifts{dailyGoals, [](Player& player, EventPage& page) {
                           const std::int32_t goal = goalOf(player, page);
                           const std::int64_t count = countOf(player, page);
                           std::vector<EventGift> all;
                           // Steps of other kinds are not offered, so they cannot be claimed today
                           // even if their targets are met.
                           for (const DailyGoalRow& step : steps())
                               if (step.type == goal) all.push_back({step.id, count >= step.cons, step.awards});
                           return all;
                       }};
const EventMark mark{dailyGoals, RED_EVERY_DAY};

std::map<std::int32_t, std::int32_t> statesOf(Player& player) {
    return giftStates(player, dailyGoals, DailyGoalReply::waiting, DailyGoalReply::taken);
}

void take(Session& s, const DailyGoalClaimAsk& ask) {
    Player& player = s.player();
    if (const int fault = claim(player, dailyGoals, ask.index)) return s.refuse<DailyGoalClaimReply>(fault);
    // The states are gathered after the claim and show the step as taken.
    s.reply(DailyGoalClaimReply{steps().find(ask.index)->awards, statesOf(player)});
}

const Handlers goals{on<DailyGoalAsk>(
                         [](Session& s, const DailyGoalAsk&) {
                             Player& player = s.player();
                             EventPage& page = pageOf(player, dailyGoals);
                             s.reply(DailyGoalReply{goalOf(player, page), countOf(player, page), statesOf(player),
                                                    secondsLeft(player, dailyGoals)});
                         },
                         {RED_EVERY_DAY}),
                     on<DailyGoalClaimAsk>(take, {RED_EVERY_DAY})};

}  // namespace
