// The goal of the day: everybody gets one that is open to him, and keeps it until midnight.
#include "message/daily_goals.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

using namespace property_index;

constexpr std::int32_t dailyGoals = 1034, goalToday = 0;  // `done` of its page

const Table<DailyGoalRow>& steps() {
    struct Tables {
        Table<DailyGoalRow> steps;
    };
    return engine().files().kept<Tables>().steps;
}

// --- which ---

constexpr std::int32_t arena = 101, sealing = 103, tower = 104, plunder = 105;  // kinds; the campaign is always open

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
    for (const DailyGoalRow& step : steps())
        if (std::ranges::count(kinds, step.type) == 0 && hasOpened(player, featureOf(step.type)))
            kinds.push_back(step.type);
    return kinds[static_cast<std::size_t>(dayNumber(GameServer::now())) % kinds.size()];
}

std::int32_t goalOf(Player& player) {
    std::int64_t& goal = pageOf(player, dailyGoals).done[goalToday];
    if (goal == 0) goal = chooseGoal(player);
    return static_cast<std::int32_t>(goal);
}

// --- and how far ---

std::int64_t countOf(Player& player) {
    return progressIn(player, dailyGoals, goalOf(player), std::numeric_limits<std::int32_t>::max());
}

std::map<std::int32_t, std::int32_t> statesOf(Player& player) {
    std::map<std::int32_t, std::int32_t> states;
    const std::int32_t goal = goalOf(player);
    const std::int64_t count = countOf(player);
    EventPage& page = pageOf(player, dailyGoals);
    for (const DailyGoalRow& step : steps())
        if (step.type == goal && step.cons <= count)
            states[step.id] = page.taken[step.id] > 0 ? DailyGoalReply::taken : DailyGoalReply::waiting;
    return states;
}

void take(Session& s, const DailyGoalClaimAsk& ask) {
    Player& player = s.player();
    const DailyGoalRow* step = steps().find(ask.index);
    if (!step || step->type != goalOf(player)) return s.refuse<DailyGoalClaimReply>(status::notHere);
    const std::int64_t earned = countOf(player) >= step->cons;
    if (const int fault = claim(player, {dailyGoals, step->id, earned, step->awards}))
        return s.refuse<DailyGoalClaimReply>(fault);
    s.reply(DailyGoalClaimReply{step->awards, statesOf(player)});
}

const EventMark mark{dailyGoals, RED_EVERY_DAY, [](Player& player) -> std::int64_t {
                         return std::ranges::count(statesOf(player), DailyGoalReply::waiting,
                                                   [](const auto& step) { return step.second; });
                     }};

const Handlers goals{
    on<DailyGoalAsk>(
        [](Session& s, const DailyGoalAsk&) {
            Player& player = s.player();
            s.reply(DailyGoalReply{goalOf(player), countOf(player), statesOf(player), secondsLeft(player, dailyGoals)});
        },
        {RED_EVERY_DAY}),
    on<DailyGoalClaimAsk>(take, {RED_EVERY_DAY})};

}  // namespace
