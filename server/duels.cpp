// Duels with players of other towns. A season begins on Monday and is over on Sunday evening, two hours before
// midnight. Nobody waits for that moment: places are paid when somebody asks after it.
#include "message/duels.hpp"

#include <ranges>

#include "message/lines.hpp"
#include "message/rules/duels.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/purchases.hpp"
#include "server/ranking.hpp"
#include "server/recovery.hpp"
#include "server/season.hpp"
#include "server/towns.hpp"

namespace {

using namespace duels;

// Players duel with inhabitants and with one another for a weekly score, within groups divided by
// power. Requests reach the state through duellistOf, which first pays the places of finished
// seasons and then replaces a state left from an earlier season; cameBy also assigns the group.
// Standings are computed anew on each call from the scores of inhabitants, which follow from their
// level, their id and the time, and from the stored scores of players. Opponents are picked around
// the player's place in them, and a victory raises his score and picks new ones. The last season
// paid is kept once for the world, not for each player.
struct Duellist {  // a player in the last season that he has looked at
    std::int32_t season{}, wins{};
    std::int32_t group{};  // by his strength when he first comes; 0: he has not
    std::int64_t score{}, refreshedAt{};
    Recovery challenges;
    std::vector<Id64> opponents;  // the one far ahead stands first
    std::vector<std::int32_t> claimed;
    std::vector<std::string> records;
    FIELDS(Duellist, season, wins, group, score, refreshedAt, challenges, opponents, claimed, records);
};
struct DuelSeasons {
    std::int32_t paid{};  // the last one
    FIELDS(DuelSeasons, paid);
};

// --- when ---

constexpr std::int64_t pause = 2 * anHour, fought = 7 * aDay - pause;

struct Season {
    std::int32_t number{};
    bool isOn{};
    std::int64_t left{};
    // The default stands for a finished season, so payPlace can give the number alone and get the
    // final standings.
    double part{1};  // of it that has passed
};
Season seasonNow() {
    const Phase phase = phaseAt({fought, pause}, GameServer::now());
    const bool isOn = phase.number == 1;
    // In the pause the number is still that of the season just fought, with no time left and the
    // whole of it passed.
    return {static_cast<std::int32_t>(phase.season), isOn, isOn ? phase.left : 0, isOn ? phase.part : 1};
}

// --- who fights where, and how they stand ---

std::int32_t fromLevel() { return static_cast<std::int32_t>(gate("cross_war").integer()); }

// As many belong to each.
class Groups {
public:
    // The list of inhabitants is taken to run from the strongest down. With 100 of them and 4
    // groups the borders would be the powers at indices 25, 50 and 75. At least one inhabitant
    // must have reached the level, or there is nothing to index.
    explicit Groups(GameServer& server) {
        std::vector<std::int64_t> powers;
        for (const TeamSide& one : inhabitants(server))
            if (one.tarLvl >= fromLevel()) powers.push_back(one.tarPower);
        for (std::size_t group = 1; group < groups; ++group) weakest_.push_back(powers[group * powers.size() / groups]);
    }
    // Counts the borders above the given power, so the result lies between 1 and the number of
    // groups. With borders 900, 600 and 300, a power of 700 is in group 2, and so is 600 itself:
    // whoever equals a border belongs to the stronger side.
    std::int32_t of(std::int64_t power) const {
        const auto stronger = [power](std::int64_t weakest) { return weakest > power; };
        return 1 + static_cast<std::int32_t>(std::ranges::count_if(weakest_, stronger));
    }

private:
    std::vector<std::int64_t> weakest_;  // in the first, the second, ...
};

// The stronger ones win more often, and each has his lucky days.
std::int64_t scoreOf(const TeamSide& one, const Season& season) {
    constexpr std::int64_t least = 12, byStrength = 60;
    constexpr std::size_t byLuck = 25;
    // Grows with the levels above the entry level and stops at a hundred of them: 50 levels above
    // give 30. Callers let in nobody below the entry level, so it is not negative.
    const std::int64_t strength = byStrength * std::min(one.tarLvl - fromLevel(), 100) / 100;
    // Drawn from the id and the season number, so that nothing about an inhabitant's luck has to
    // be stored.
    const auto luck = static_cast<std::int64_t>(fated(byLuck, {one.roleId.low, season.number}));
    // The wins of a whole season are scaled by the part that has passed: 12 + 30 + 10 are 52, and
    // 26 at half time.
    const auto wins = static_cast<std::int64_t>(static_cast<double>(least + strength + luck) * season.part);
    // The extra one keeps the score above zero when the season has just begun; zero is what
    // standings gives those who do not belong.
    return (1 + wins) * duelRule("score_gdz").integer();
}

// Reads the players' states directly and not through duellistOf. That would pay places and start
// new seasons while the old scores are still being compared, and payPlace, which calls this, would
// lead back into itself.
Ranking standings(GameServer& server, std::int32_t group, const Season& season) {
    const Groups all(server);
    return ranking(
        server,
        [&](const TeamSide& one) {
            return one.tarLvl >= fromLevel() && all.of(one.tarPower) == group ? scoreOf(one, season) : 0;
        },
        [&](Player& player) {
            const auto& own = player.state<Duellist>();
            return own.season == season.number && own.group == group ? own.score : 0;
        });
}

std::vector<DuelLeader> leadersOf(GameServer& server, const Ranking& all) {
    constexpr std::size_t shown = 10;
    std::vector<DuelLeader> leaders;
    for (const Ranked& one : all | std::views::take(shown))
        if (const auto side = sideOf(server, one.who))
            leaders.push_back({nameAbroad(server, *side), one.value, side->tarLvl});
    return leaders;
}

// --- from season to season ---

void payPlace(Player& player, const Duellist& own) {
    constexpr std::int32_t letter = 100050;
    const std::int32_t rank =
        placeIn(standings(player.server(), own.group, {.number = own.season}), player.role().roleId);
    if (const DuelRankRow* award = duelRankAward(rank))
        sendMail(player, letter, {{"rank", toText(rank)}}, {}, award->awards);
}
void payPlaces(GameServer& server) {
    const Season now = seasonNow();
    // While season 7 is on, 6 is the last one over; in the pause after it, 7 is.
    const std::int32_t over = now.isOn ? now.number - 1 : now.number;
    std::int32_t& paid = server.world.of<DuelSeasons>().paid;
    if (paid >= over) return;
    // A state holds one season, so a player is paid at most once here. If 4 was paid and 6 is
    // over, those last seen in 5 or 6 get a letter. A fresh state has season 0 and is passed over.
    for (auto& [account, player] : server.players())
        if (const auto& own = player.state<Duellist>(); own.season > paid && own.season <= over) payPlace(player, own);
    // Set after the loop, because the condition above compares with the old value through this
    // reference.
    paid = over;
    server.changed();
}

std::int32_t most() { return static_cast<std::int32_t>(duelRule("chalenge_count_max").integer()); }
std::int64_t recovery() { return duelRule("recovery_cd").integer(); }
std::int32_t challengesLeft(Duellist& own) { return own.challenges.left(most(), GameServer::now(), recovery()); }

bool canClaim(const Duellist& own, const DuelTargetRow& target) {
    return own.wins >= target.winTimes && std::ranges::count(own.claimed, target.id) == 0;
}
// Gathers the rewards of all targets reached but not claimed into one letter; equal items are
// merged, and without rewards no letter is sent.
void sendUnclaimed(Player& player, const Duellist& before) {
    constexpr std::int32_t letter = 100066;
    ItemEntries awards;
    for (const DuelTargetRow& target : Table<DuelTargetRow>())
        if (canClaim(before, target)) awards.insert(awards.end(), target.awards.begin(), target.awards.end());
    if (!awards.empty()) sendMail(player, letter, {{"wins", toText(before.wins)}}, {}, merged(awards));
}

Duellist& duellistOf(Player& player) {
    // Places come first: the exchange below wipes the group and the score from which they are
    // computed.
    payPlaces(player.server());
    auto& own = player.state<Duellist>();
    // The exchange puts the empty state in place and hands the old one over for its unclaimed
    // rewards. Opponents, claims, records, spent challenges and the group all start again.
    if (const std::int32_t season = seasonNow().number; own.season != season)
        sendUnclaimed(player, std::exchange(own, {.season = season}));
    return own;
}
Duellist& cameBy(Player& player) {
    Duellist& own = duellistOf(player);
    // The group is fixed at the first visit of a season; power gained later does not move him
    // until the next.
    if (!own.group) own.group = Groups(player.server()).of(player.role().power);
    return own;
}

// --- opponents ---

// So many places behind the player; before him, if it is less than 0. Whoever stands there already is passed over.
void choose(std::vector<Id64>& chosen, const Ranking& others, std::int64_t from, std::int64_t to) {
    const auto last = std::ssize(others) - 1;
    // Both ends are pulled into the list, and `to` not below `from`. With 50 others, 45 to 60
    // becomes 45 to 49, a draw among five. The list must hold somebody not chosen yet, or the
    // search below would not end.
    from = std::clamp<std::int64_t>(from, 0, last);
    to = std::clamp<std::int64_t>(to, from, last);
    std::size_t place = static_cast<std::size_t>(from) + chance(static_cast<std::size_t>(to - from + 1));
    while (std::ranges::count(chosen, others[place].who) > 0) place = (place + 1) % others.size();
    chosen.push_back(others[place].who);
}

void findOpponents(Player& player, Duellist& own) {
    Ranking others = standings(player.server(), own.group, seasonNow());
    // The number of those ahead is also the index at which the player would stand among the
    // others, once he himself is taken out.
    const std::int64_t place = std::ranges::count_if(others, [&](const Ranked& one) { return one.value > own.score; });
    std::erase_if(others, [&](const Ranked& one) { return one.who == player.role().roleId; });
    const auto range = [](std::string_view name, std::size_t end) { return duelRule(name)[end].integer(); };
    own.opponents.clear();
    // This range counts upwards from the player, so it is subtracted and its ends change places:
    // 20 and 40 at place 60 give the places from 20 to 40. It must be chosen first, since position
    // decides who counts as far ahead.
    choose(own.opponents, others, place - range("hight_score_range", 1), place - range("hight_score_range", 0));
    for (const char* near : {"left_range", "mid_range", "right_range"})
        choose(own.opponents, others, place + range(near, 0), place + range(near, 1));
    // A victory passes here too, so it also restarts the waiting time that refresh checks.
    own.refreshedAt = GameServer::now();
}

std::vector<DuelOpponent> opponentsOf(Player& player, Duellist& own) {
    // A new season leaves the list empty, so the first look at it does the choosing.
    if (own.opponents.empty()) findOpponents(player, own);
    std::vector<DuelOpponent> list;
    for (const Id64 who : own.opponents)
        if (const auto side = sideOf(player.server(), who))
            list.push_back({static_cast<std::int32_t>(list.size()) + 1, list.empty() ? far : near, who,
                            nameAbroad(player.server(), *side), side->tarLvl, side->vipIcon});
    return list;
}

// --- what is asked ---

DuelSelf selfOf(Player& player, const Duellist& own) {
    return {own.group, placeIn(standings(player.server(), own.group, seasonNow()), player.role().roleId),
            player.level(), nameAbroad(player.server(), sideOf(player)), own.score};
}

template <class Reply>
void tellChallenges(Player& player, Duellist& own, Reply& reply) {
    reply.chalengeCount = challengesLeft(own);
    reply.nextRecTime = own.challenges.toNext(GameServer::now(), recovery());
    reply.chalengeBuyCount = boughtToday(player, Extra::duel);
}

// A group out of range, such as 0, means the player's own.
std::int32_t groupShown(std::int32_t asked, const Duellist& own) {
    return asked >= 1 && asked <= groups ? asked : own.group;
}

void tellSeason(Session& s, const DuelSeasonAsk& ask) {
    Player& player = s.player();
    // Has to be read before cameBy, which assigns a group and so ends the state of being new.
    const bool isNew = !duellistOf(player).group;
    Duellist& own = cameBy(player);
    DuelSeasonReply reply{.calcLeftTime = seasonNow().left,
                          .group = groupShown(ask.group, own),
                          .myInfo = selfOf(player, own),
                          .tip = isNew,
                          .vsList = opponentsOf(player, own)};
    // Set after the reply is built, because opponentsOf may just have chosen and changed this
    // time.
    reply.lastRefreshTime = own.refreshedAt;
    reply.groupTopList = leadersOf(s.server, standings(s.server, reply.group, seasonNow()));
    tellChallenges(player, own, reply);
    s.reply(reply);
}

void tellRank(Session& s, const DuelRankAsk& ask) {
    const Duellist& own = cameBy(s.player());
    const std::int32_t group = groupShown(ask.group, own);
    // The leaders may be those of another group, but the player's own place is still counted in
    // his.
    s.reply(
        DuelRankReply{group, leadersOf(s.server, standings(s.server, group, seasonNow())), selfOf(s.player(), own)});
}

void refresh(Session& s, const DuelOpponentsAsk&) {
    Duellist& own = cameBy(s.player());
    if (GameServer::now() - own.refreshedAt < duelRule("refresh_cd").integer())
        return s.refuse<DuelOpponentsReply>(status::notYet);
    findOpponents(s.player(), own);
    s.reply(DuelOpponentsReply{own.refreshedAt, opponentsOf(s.player(), own)});
}

// --- fights ---

void write(Duellist& into, const std::string& one, const std::string& other, bool won, std::int64_t score) {
    constexpr std::size_t remembered = 30;
    into.records.push_back(lineOf({toText(GameServer::now()), one, other, won ? "1" : "0", toText(score)}));
    if (into.records.size() > remembered) into.records.erase(into.records.begin());
}

void fight(Session& s, const DuelFightAsk& ask) {
    constexpr std::int64_t forWinning = 300, forTrying = 100;
    Player& player = s.player();
    // Without a visit this season the list of opponents is empty, so the check of the index
    // refuses the fight and no group is needed here.
    Duellist& own = duellistOf(player);
    if (!seasonNow().isOn || ask.vsIndex < 1 || ask.vsIndex > std::ssize(own.opponents))
        return s.refuse<DuelFightReply>(status::notHere);
    if (challengesLeft(own) < 1) return s.refuse<DuelFightReply>(status::usedUp);
    // Spent before the battle, whatever its outcome.
    ++own.challenges.spent;

    const Id64 whom = own.opponents[static_cast<std::size_t>(ask.vsIndex - 1)];
    // If the opponent can no longer be found, an empty side takes his place.
    const TeamSide side = sideOf(player), other = sideOf(s.server, whom).value_or(TeamSide{});
    DuelFightReply reply{
        .fightReport = s.server.fights.resolve(lineUpOf(s.server, 1, side), lineUpOf(s.server, 2, other), dice()())};
    const bool won = reply.fightReport.start > 0;
    if (won) {
        const bool isFar = ask.vsIndex == 1;
        // The coefficient is in percent, and dividing last keeps the fraction: 20 with a
        // coefficient of 150 gives 30, while the nearer three give 20.
        reply.gotDuelScore = duelRule("score_gdz").integer() * (isFar ? duelRule("score_coef").integer() : 100) / 100;
        reply.dshu = 1;
        own.score += reply.gotDuelScore;
        ++own.wins;
    }
    reply.gotRy = won ? forWinning : forTrying;
    player.earn(money::honour, reply.gotRy);

    const std::string name = nameAbroad(s.server, side), his = nameAbroad(s.server, other);
    write(own, name, his, won, reply.gotDuelScore);
    // Inhabitants keep no records. For a player, duellistOf may start his new season and send his
    // letters first, so that the entry is not lost with the old state. His score stays as it is.
    if (Player* attacked = playerOf(s.server, whom)) write(duellistOf(*attacked), name, his, won, 0);
    // Comes after the score has risen, so the new four suit the new place. After a defeat the same
    // opponents remain.
    if (won) findOpponents(player, own);
    s.reply(reply);
}

void buyChallenge(Session& s, const BuyChallengeAsk&) {
    Player& player = s.player();
    Duellist& own = duellistOf(player);
    // Checked before paying. It also means that something has been spent, so the decrement below
    // cannot go under zero.
    if (challengesLeft(own) >= most()) return s.refuse<BuyChallengeReply>(status::notUsable);
    if (const int fault = buyAttempt(player, Extra::duel)) return s.refuse<BuyChallengeReply>(fault);
    --own.challenges.spent;
    BuyChallengeReply reply;
    tellChallenges(player, own, reply);
    s.reply(reply);
}

// --- what victories bring ---

void awards(Session& s, const DuelAwardsAsk& ask) {
    Duellist& own = duellistOf(s.player());
    DuelAwardsReply reply{.winTimes = own.wins};
    if (ask.reqType == DuelAwardsAsk::claim) {
        const DuelTargetRow* target = Table<DuelTargetRow>().find(ask.awardIndex);
        if (!target || !canClaim(own, *target)) return s.refuse<DuelAwardsReply>(status::notHere);
        // Room is checked before the claim is recorded, so a refusal leaves the target claimable.
        if (!hasRoom(s.player(), target->awards)) return s.refuse<DuelAwardsReply>(status::bagFull);
        own.claimed.push_back(target->id);
        s.player().give(target->awards);
        reply.items = target->awards;
    }
    for (const std::int32_t id : own.claimed) reply.signMap[id] = 1;
    s.reply(reply);
}

void tellRecords(Session& s, const DuelRecordsAsk&) { s.reply(DuelRecordsReply{duellistOf(s.player()).records}); }

// He has been here since Monday.
const SeasonedPlayers travelled{[](Player& player) {
    constexpr std::int32_t wins = 23, told = 8;
    Duellist& own = duellistOf(player);
    own.wins = wins;
    own.score = wins * duelRule("score_gdz").integer();
    const std::string name = nameAbroad(player.server(), sideOf(player));
    for (std::int32_t number = 0; number < told; ++number) {
        // Takes the inhabitants at 3, 10 and so on up to 52, so the list must be longer than that.
        // Of the eight fights, numbers 1, 4 and 7 are lost.
        const TeamSide& other = inhabitants(player.server())[static_cast<std::size_t>(7 * number + 3)];
        const bool won = number % 3 != 1;
        write(own, name, nameAbroad(player.server(), other), won, won ? duelRule("score_gdz").integer() : 0);
    }
}};

// A challenge that cannot come back is one that is lost.
const Updates marks{[](Player& player) {
    using namespace property_index;
    // Leaves before duellistOf, so that players below the level do not get a season's state.
    if (!player.exists() || player.level() < fromLevel()) return;
    Duellist& own = duellistOf(player);
    std::int64_t waiting = 0;
    for (const DuelTargetRow& target : Table<DuelTargetRow>()) waiting += canClaim(own, target);
    // Shown while the season is on and no challenge is missing, since nothing more can come back
    // then.
    const std::int64_t rested = seasonNow().isOn && challengesLeft(own) >= most();
    if (player.property(CROSS_AWARDS) != waiting) player.setProperty(CROSS_AWARDS, waiting);
    if (player.property(CROSS_WAR) != rested) player.setProperty(CROSS_WAR, rested);
}};

const OpensWithLevel abroad{"cross_war", {1298}};
const Handlers handlers{on<DuelSeasonAsk>(tellSeason),    on<DuelFightAsk>(fight),
                        on<DuelOpponentsAsk>(refresh),    on<DuelAwardsAsk>(awards),
                        on<DuelRecordsAsk>(tellRecords),  on<DuelRankAsk>(tellRank),
                        on<BuyChallengeAsk>(buyChallenge)};

}  // namespace
