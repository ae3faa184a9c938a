// The stairs beyond the sea. Fights come back with the VIP level, by invitations or for diamonds.
#include "message/duel_ladder.hpp"

#include "message/rules/constants.hpp"
#include "message/rules/vip.hpp"
#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"
#include "server/purchases.hpp"
#include "server/season.hpp"

namespace {

using namespace duel_ladder;

// Players climb a ladder in series of fights against inhabitants of comparable strength. Both
// requests pass through climberOf, which begins a fresh state when the season has changed, and
// then through fightsOf, which adds the fights that time has brought back. The stock of fights is
// a player property while its clock is kept in Climber, so the two have to stay in step. A fight
// spends one from the stock, and the last result of a series moves the step.
constexpr std::int32_t fightsProperty = property_index::READND_CROSS_COUNT, aWelcome = 5;

struct Climber {
    std::int32_t season{}, step{1};
    std::vector<std::int32_t> results;  // of the series that he fights now
    std::int64_t souls{}, since{};      // `since`: when the last fight came back
    std::int32_t points{}, fights{}, wins{};
    FIELDS(Climber, season, step, results, souls, since, points, fights, wins);

    // Whole percent, rounded down: 2 of 3 gives 66. Without fights it is 0, which also avoids the
    // division.
    std::int32_t winRate() const { return fights ? 100 * wins / fights : 0; }
};

Phase seasonNow() { return phaseAt({28 * aDay}, GameServer::now()); }

// Whoever has come far begins the next season half way down.
Climber& climberOf(Player& player) {
    auto& own = player.state<Climber>();
    const auto season = static_cast<std::int32_t>(seasonNow().season);
    // Season 0 marks a player who has not been here before. This must come before the next line,
    // which stores a season number.
    if (!own.season) player.setProperty(fightsProperty, player.property(fightsProperty) + aWelcome);
    // Fields not named here return to their defaults, so souls, points, results and wins are lost.
    // Step 7 becomes 4 and step 1 stays 1; the stock of fights is kept.
    if (own.season != season) own = {.season = season, .step = (own.step + 1) / 2, .since = GameServer::now()};
    return own;
}

std::int64_t mostFights(Player& player) { return vipLimit(player.role().vip, fightsBack); }
std::int64_t interval() { return constant("cross_time_back").integer(); }

// Those that have come back meanwhile count. Gives how many there are.
std::int64_t fightsOf(Player& player, Climber& own) {
    const std::int64_t most = mostFights(player), now = GameServer::now(), held = player.property(fightsProperty);
    // Whole intervals count, as far as there is room. With 10 at most, 5 held, an interval of 3600
    // and 9000 passed, 2 come back.
    const std::int64_t back =
        std::min(passedSince(own.since, now) / interval(), std::max<std::int64_t>(0, most - held));
    if (back > 0) player.setProperty(fightsProperty, held + back);
    // A full stock restarts the clock, so waiting is not saved up. Otherwise the begun interval is
    // kept, 1800 in that example.
    own.since = held + back >= most ? now : own.since + back * interval();
    return held + back;
}

void tell(Session& s, const DuelLadderAsk&) {
    Player& player = s.player();
    Climber& own = climberOf(player);
    if (own.results.size() == series) own.results.clear();
    const std::int64_t fights = fightsOf(player, own);
    DuelLadderReply reply{
        .roleDw = own.step,
        .shenhuen = own.souls,
        .pointShu = own.points,
        .winRate = own.winRate(),
        .figthCount = static_cast<std::int32_t>(fights),
        .nextFightCountTime = fights < mostFights(player) ? own.since + interval() - GameServer::now() : 0,
        .nextTime = seasonNow().left};
    reply.canBuyCount =
        s.server.items.find(invitations[0])->exp *
        static_cast<std::int32_t>(mostOf(Extra::ladder, player.role().vip) - boughtToday(player, Extra::ladder));
    for (std::int32_t slot = 1; slot <= series; ++slot)
        reply.djs[slot] = slot <= std::ssize(own.results) ? own.results[static_cast<std::size_t>(slot - 1)] : open;
    s.reply(reply);
}

// The higher one stands, the stronger are those who come down the stairs.
const TeamSide& opponentOf(Player& player, std::int32_t step) {
    constexpr std::size_t near = 12;
    // Step 1 looks for 0.57 of the player's power, step 10 for 1.2. The draw is among the twelve
    // nearest, so at least that many inhabitants are needed.
    const double wanted = static_cast<double>(player.role().power) * (0.5 + 0.07 * step);
    std::vector<const TeamSide*> others;
    for (const TeamSide& one : inhabitants(player.server())) others.push_back(&one);
    std::ranges::sort(others, {},
                      [&](const TeamSide* one) { return std::abs(static_cast<double>(one->tarPower) - wanted); });
    return *others[chance(near)];
}

// Three victories of five lead up, and less than two lead down.
void endSeries(Climber& own) {
    const auto wins = std::ranges::count(own.results, won);
    // Exactly two victories change nothing, and the clamp holds him between the first step and the
    // last.
    own.step = std::clamp(own.step + (wins >= 3 ? 1 : wins < 2 ? -1 : 0), 1, steps);
}

void fight(Session& s, const DuelLadderFightAsk&) {
    constexpr std::int32_t forWinning = 10, forLosing = 2;
    Player& player = s.player();
    Climber& own = climberOf(player);
    const std::int64_t fights = fightsOf(player, own);
    if (fights < 1) return s.refuse<DuelLadderFightReply>(status::usedUp);
    player.setProperty(fightsProperty, fights - 1);
    // A finished series is kept until the next request; it has to go before another result is
    // added.
    if (own.results.size() == series) own.results.clear();

    const TeamSide& other = opponentOf(player, own.step);
    // The reward follows the step held before this fight: 18 on step 4, and 54 for a victory.
    DuelLadderFightReply reply{.fightReport = s.server.fights.resolve(lineUpOf(s.server, 1, sideOf(player)),
                                                                      lineUpOf(s.server, 2, other), dice()()),
                               .shVal = 10 + 2 * own.step,
                               .pwCount = static_cast<std::int32_t>(fights - 1)};
    const bool hasWon = reply.fightReport.start > 0;
    if (hasWon) reply.shVal *= 3;
    own.souls += reply.shVal;
    player.earn(money::warCoins, reply.shVal);
    own.points += hasWon ? forWinning : forLosing;
    ++own.fights;
    own.wins += hasWon;
    own.results.push_back(hasWon ? won : lost);
    if (own.results.size() == series) endSeries(own);
    reply.roleDw = own.step;
    reply.pointShu = own.points;
    reply.winRate = own.winRate();
    s.reply(reply);
}

const OpensWithLevel abroad{"cross_war", {DuelLadderAsk::id, DuelLadderFightAsk::id}};
const Handlers handlers{on<DuelLadderAsk>(tell), on<DuelLadderFightAsk>(fight)};

}  // namespace
