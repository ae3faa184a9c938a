// The tournament: a week from the call for fighters to the champion. The server has no timer: whatever is due happens
// when somebody asks.
#include "server/tournament.hpp"

#include <numeric>

#include "message/rules/constants.hpp"
#include "message/rules/tournament.hpp"
#include "server/chance.hpp"
#include "server/chat.hpp"
#include "server/inhabitants.hpp"
#include "server/title.hpp"

namespace {

using namespace tournament;

// In the order of the phases, which count from 1: phase 1 is `open`, phase 10 is `decided`.
// `state()` reads it at phase - 1.
constexpr State states[] = {open,       drawing,   groupsFight, betsOnEight, eightFight,
                            betsOnFour, fourFight, betsOnTwo,   twoFight,    decided};
constexpr std::int32_t lastPhase = std::size(states);
constexpr std::int32_t groups = 8, best = groups;

// One length for each phase, in their order: `untilCrowned` looks up phase n at n - 1, so the list
// must not be shorter than the phases it adds up.
std::vector<std::int64_t> lengths() {
    std::vector<std::int64_t> seconds;
    for (const Value& phase : constant("contest_phases").list()) seconds.push_back(phase.integer());
    return seconds;
}

void drawGroups(GameServer& server, Tournament& all) {
    constexpr std::ptrdiff_t least = 48, most = 80;
    all.entrants = contenders(server, all.signedUp, all.season, least, most);
}

// --- matches ---

struct NewsRow {  // by how many were left
    static constexpr auto table = "vqnt_news";
    std::int32_t id{};
    std::vector<std::string> lines;
    FIELDS(NewsRow, id, lines);
};

// The line is picked from the season and the number of the match, and put in front, so the news
// runs from the newest to the oldest. Where there is no row or no line for the round, nothing is
// told.
void report(Tournament& all, const Fought& match) {
    const NewsRow* row = Table<NewsRow>().find(leftIn(match.number));
    if (!row || row->lines.empty()) return;
    const std::string& line = row->lines[fated(row->lines.size(), {all.season, match.number})];
    all.news.insert(all.news.begin(), filled(line, {{"winner", match.winner().name}, {"loser", match.loser().name}}));
}

// One of each group goes on.
void fightInGroups(GameServer& server, Tournament& all) {
    // Group matches are numbered as a round of 16, twice as many as go on. `tellVideos` shows
    // everybody just the rounds of at most 8, and so leaves them out.
    constexpr std::int32_t stage = 2 * groups;
    std::vector<Entrant> winners;
    for (std::int32_t group = 1; group <= groups; ++group) {
        winners.push_back(winnerOf(server, all.entrants, groups, group,
                                   [&](const Entrant& one, const Entrant& other) -> const Fought& {
                                       // Counted through all groups and not anew in each, so that
                                       // no two group matches of a season share a number.
                                       const auto number = static_cast<std::int32_t>(all.fought.size()) + 1;
                                       return fight(server, all, numberOf(stage, number), one, other);
                                   }));
        // Just the last match of each group, the one that settled it, gets into the news.
        report(all, all.fought.back());
    }
    // The order decides who meets whom in the knockout. Winners of equal power stay in the order
    // of their groups, as the sort is stable.
    std::ranges::stable_sort(winners, std::greater(), &Entrant::power);
    all.left = winners;
}

// Halves those who are left. Of eight, indices 0 and 7, 1 and 6, 2 and 5, 3 and 4 meet. Each
// winner takes the place of the better seat in his pair, so in the next round the winner of the
// first match meets that of the fourth.
void fightStage(GameServer& server, Tournament& all) {
    const std::vector<Entrant> before = std::exchange(all.left, {});
    std::vector<Entrant> losers;
    for (std::size_t place = 0; place < before.size() / 2; ++place) {
        const std::int32_t number =
            numberOf(static_cast<std::int32_t>(before.size()), static_cast<std::int32_t>(place) + 1);
        const Fought& match = fight(server, all, number, before[place], before[before.size() - 1 - place]);
        // `oddsOn` counts in tenths: 25 pays 2.5 times the stake. `tellOdds` shows the same number
        // undivided.
        all.guesses.pay(server, number, match.winner().who, oddsOn(match.winner(), match.loser()) / 10.0);
        report(all, match);
        all.left.push_back(match.winner());
        losers.push_back(match.loser());
    }
    // Later losers go before earlier ones: after the final, `out` holds its loser, then the two of
    // the round of four, then the four of the round of eight. `crown` relies on this for the
    // places.
    all.out.insert(all.out.begin(), losers.begin(), losers.end());
}

// --- the end ---

void award(GameServer& server, const Tournament& all) {
    constexpr std::int32_t theEnd = 100030, thanks = 100103, forAllOthers = 16;
    const TournamentAwardRow* consolation = Table<TournamentAwardRow>().find(forAllOthers);
    // This letter goes to everybody who is old enough, whether he signed up or not. What follows
    // is for those who did.
    for (auto& [account, player] : server.players())
        if (player.exists() && canEnter(player)) sendMail(player, theEnd);
    for (const Id64 who : all.signedUp) {
        Player* player = playerOf(server, who);
        if (!player) continue;
        // The reign must already be the new one, since the title comes from his place in it. Who
        // gets no title by his place is thanked with the consolation items, if the table has them.
        if (const std::int32_t title = tournamentTitle(leagueOf(placeOf(all.reign, who)))) awardTitle(*player, title);
        else if (consolation) sendMail(*player, thanks, {}, {}, consolation->items);
    }
}

void crown(GameServer& server, Tournament& all) {
    constexpr std::int32_t proclamation = 300103;
    // Without anybody left there is no champion, and the old reign stays.
    if (all.left.empty()) return;
    const bool isHistory = all.reign.places.empty();  // it was over before the first player came
    // The whole reign is replaced, so the praises and the chosen thanks of the last champion are
    // gone and count from nothing again.
    all.reign = {.places = all.left, .season = all.season, .since = GameServer::now()};
    // The champion is the one in `left`, and `out` follows with the latest loser first: that makes
    // places 1, 2, 3 to 4 and 5 to 8.
    std::ranges::copy(all.out, std::back_inserter(all.reign.places));
    all.reign.places.resize(std::min<std::size_t>(best, all.reign.places.size()));
    // The first champion of a world is crowned silently: no letters, no titles, no proclamation.
    if (isHistory) return;
    award(server, all);
    callOut(server, proclamation, {{"role_name", all.left.front().name}});
}

// --- from phase to phase ---

void enter(GameServer& server, Tournament& all) {
    // Matches are fought when their phase is over, on entering the next one: the groups fight on
    // the way into `betsOnEight`. While a fighting phase lasts, its results do not exist yet. The
    // final must come before `crown`, which reads what it leaves in `left` and `out`.
    switch (all.state()) {
        case groupsFight: return drawGroups(server, all);
        case betsOnEight: return fightInGroups(server, all);
        case betsOnFour:
        case betsOnTwo: return fightStage(server, all);
        case decided: return fightStage(server, all), crown(server, all);
        default: return;
    }
}

// Empties what belongs to one season. The reign, the recorded matches, the guesses and `ahead`
// stay: the champion is still shown while the next tournament is open.
void begin(Tournament& all, std::int64_t season) {
    all.season = season;
    all.phase = 1;
    all.signedUp.clear();
    all.entrants.clear();
    all.left.clear();
    all.out.clear();
    all.fought.clear();
    all.news.clear();
}

// --- what is asked ---

bool hasSignedUp(const Tournament& all, Player& player) {
    return std::ranges::count(all.signedUp, player.role().roleId) > 0;
}
// Both the mark in `invited` and the refusal in `signUp` go by this, so the client is not invited
// to something that is then refused.
bool canSignUp(const Tournament& all, Player& player) {
    return all.state() == open && canEnter(player) && !hasSignedUp(all, player);
}

std::vector<Contestant> contestants(const Tournament& all) {
    std::vector<Entrant> shown = all.left;
    const State state = all.state();
    // `left` is empty from `begin` until the groups have fought. While people sign up, the
    // reigning champion is shown alone; after that nobody is, until the eight are known.
    if (state == open && !all.reign.places.empty()) shown = {all.reign.places.front()};
    std::vector<Contestant> seats;
    for (const Entrant& one : shown)
        seats.push_back({static_cast<std::int32_t>(seats.size()) + 1, one.who, one.name, one.sex(), one.head});
    return seats;
}

void tellState(Session& s, const TournamentAsk&) {
    const Tournament& all = tournamentOf(s.server);
    const State state = all.state();
    // `signedUp` exists for the reply only: it stands in for `open` when this player is on the
    // list. The tournament itself is never in that state.
    s.reply(TournamentReply{.dsState = state == open && hasSignedUp(all, s.player()) ? signedUp : state,
                            .lastTime = all.now().left,
                            .users = contestants(all),
                            .rankStrs = all.news,
                            .isReady = !all.entrants.empty()});
}

void signUp(Session& s, const SignUpAsk&) {
    Tournament& all = tournamentOf(s.server);
    if (!canSignUp(all, s.player())) return s.refuse<SignUpReply>(status::notHere);
    all.signedUp.push_back(s.player().role().roleId);
    s.reply(SignUpReply{});
}

void tellGroup(Session& s, const TournamentGroupAsk& ask) {
    constexpr std::size_t rowsOfPage = 5;
    const Tournament& all = tournamentOf(s.server);
    if (all.entrants.empty()) return s.refuse<TournamentGroupReply>(status::notYet);
    const auto own = std::ranges::find(all.entrants, s.player().role().roleId, &Entrant::who);
    // For somebody who does not take part this is the number of entrants and no valid index, so
    // each use below asks `takesPart` first.
    const auto place = static_cast<std::size_t>(own - all.entrants.begin());
    const bool takesPart = own != all.entrants.end();

    std::vector<TournamentGroupReply::Member> group;
    // Groups are dealt like cards: index 10 belongs to group 10 % 8 = 2, together with 2, 18, 26
    // and so on. Who does not take part is shown the first group.
    for (std::size_t at = takesPart ? place % groups : 0; at < all.entrants.size(); at += groups)
        group.push_back({all.entrants[at].who, all.entrants[at].name, all.entrants[at].power});
    // Rounded up: six members make two pages, the second with one row. The page asked for counts
    // from 1.
    const std::size_t pages = (group.size() + rowsOfPage - 1) / rowsOfPage;
    if (ask.pageIndex < 1 || static_cast<std::size_t>(ask.pageIndex) > pages)
        return s.refuse<TournamentGroupReply>(status::notHere);
    const auto from = group.begin() + static_cast<std::ptrdiff_t>(rowsOfPage) * (ask.pageIndex - 1);
    const auto count = std::min<std::ptrdiff_t>(rowsOfPage, group.end() - from);
    // The second number is his rank within the group: index 10 is 10 / 8 + 1 = 2nd. 0 says that he
    // is not in it.
    s.reply(TournamentGroupReply{static_cast<std::int32_t>(pages),
                                 takesPart ? static_cast<std::int32_t>(place / groups) + 1 : 0,
                                 {from, from + count}});
}

// Of those that are forgotten, the winner is named first.
TournamentMatch shown(const Tournament& all, const Fought& fought) {
    // `fought` keeps the result of a match even when `matches` no longer has its recording. Such a
    // match is sent as `unseen`, so the order of the names has to tell who won.
    const bool isSeen = all.matches.keeps(fought.match.id);
    const Entrant &one = isSeen ? fought.one : fought.winner(), &other = isSeen ? fought.other : fought.loser();
    return {.videoId = fought.match.id,
            .frIndex = fought.number,
            .win = !isSeen            ? TournamentMatch::unseen
                   : fought.match.won ? TournamentMatch::won
                                      : TournamentMatch::lost,
            .roleAName = one.name,
            .roleBName = other.name,
            .aPower = one.power,
            .bPower = other.power};
}

void tellVideos(Session& s, const TournamentVideosAsk& ask) {
    const Tournament& all = tournamentOf(s.server);
    TournamentVideosReply reply;
    for (const Fought& one : all.fought) {
        const TournamentMatch match = shown(all, one);
        // The two lists overlap: a knockout match of the player asked about is in both, while his
        // group matches are in the first only.
        if (one.isOf(ask.roleId)) reply.selfVideo.push_back(match);
        if (leftIn(one.number) <= best) reply.videoArrays.push_back(match);
    }
    s.reply(reply);
}

void replay(Session& s, const TournamentReplayAsk& ask) {
    const auto found = tournamentOf(s.server).matches.replay(s.server, ask.frId);
    if (!found) return s.refuse<TournamentReplayReply>(forgotten);
    s.reply(TournamentReplayReply{found->fightReport});
}

// --- bets ---

struct Pair {
    // The pointers lead into `left`. They hold only until the next round replaces it, so a pair is
    // used at once and not kept.
    std::int32_t number{};
    const Entrant *one{}, *other{};
};
// Nothing: they do not meet now.
std::optional<Pair> pairOf(const Tournament& all, std::int32_t place) {
    const auto size = static_cast<std::int32_t>(all.left.size());
    if (place < 1 || place > size) return {};
    // Both seats of a pair lead to the same match: of eight, places 3 and 6 both give 3, and so
    // indices 2 and 5. This has to mirror the pairing and the numbering in `fightStage`, or bets
    // would be paid on another match.
    const std::int32_t low = std::min(place, size + 1 - place);
    // The fighting phases are included, so that the odds can still be looked at when no more bets
    // are taken. A single one left would otherwise meet himself.
    if (size < 2 || all.state() < betsOnEight || all.state() > twoFight) return {};
    return Pair{numberOf(size, low), &all.left[static_cast<std::size_t>(low - 1)],
                &all.left[static_cast<std::size_t>(size - low)]};
}

void tellOdds(Session& s, const TournamentOddsAsk& ask) {
    const Tournament& all = tournamentOf(s.server);
    const auto pair = pairOf(all, ask.indexA);
    // Both indices must name one pair: of eight, 3 goes with 6 and nothing else.
    if (!pair || ask.indexB != static_cast<std::int32_t>(all.left.size()) + 1 - ask.indexA)
        return s.refuse<TournamentOddsReply>(status::notHere);
    TournamentOddsReply reply{.aPl = oddsOn(*pair->one, *pair->other), .bPl = oddsOn(*pair->other, *pair->one)};
    // In odd states the town's stakes count in full, in even ones by the part that the phase
    // gives.
    const double part = all.state() % 2 ? 1 : all.now().part;
    for (const auto& [sum, on, other] :
         {std::tuple(&reply.aMoney, pair->one, pair->other), std::tuple(&reply.bMoney, pair->other, pair->one)})
        *sum = all.guesses.staked(pair->number, on->who) + stakedByTheTown(*on, *other, part, all.season);
    // Numbered from 1, as `bet` expects the stake in `atype`.
    if (const TournamentStakesRow* stakes = Table<TournamentStakesRow>().find(leftIn(pair->number)))
        for (const std::int64_t gold : stakes->money_jbs)
            reply.awards[static_cast<std::int32_t>(reply.awards.size()) + 1] = gold;
    if (const Guess* own = all.guesses.of(s.player(), pair->number)) {
        // `one` always has the lower place, whichever way round the client asked: for 6 and 3, a
        // bet on `one` gives 3.
        reply.winIndex =
            own->on == pair->one->who ? std::min(ask.indexA, ask.indexB) : std::max(ask.indexA, ask.indexB);
        // A guess keeps its gold and not which stake it was, so the stake is found again by the
        // amount.
        for (const auto& [stake, gold] : reply.awards)
            if (gold == own->gold) reply.atype = stake;
    }
    s.reply(reply);
}

int bet(Player& player, const TournamentBetAsk& ask) {
    Tournament& all = tournamentOf(player.server());
    const State state = all.state();
    const auto on = std::ranges::find(all.left, ask.tarId, &Entrant::who);
    // Somebody who is not in `left` gives a place one beyond the last, for which `pairOf` finds
    // nothing. So `on` is not read before it is checked.
    const auto pair = pairOf(all, static_cast<std::int32_t>(on - all.left.begin()) + 1);
    if (on == all.left.end() || !pair || (state != betsOnEight && state != betsOnFour && state != betsOnTwo))
        return status::notHere;
    const TournamentStakesRow* stakes = Table<TournamentStakesRow>().find(leftIn(pair->number));
    // The client names a position from 1, never a sum; the gold comes from the table of the round.
    if (!stakes || ask.atype < 1 || ask.atype > std::ssize(stakes->money_jbs)) return status::wrongAmount;
    return all.guesses.bet(player, pair->number, ask.tarId, stakes->money_jbs[static_cast<std::size_t>(ask.atype - 1)]);
}

const OpensWithLevel later{"contest.ContestView", {SignUpAsk::id, TournamentBetAsk::id, TournamentBuyAsk::id}};
const Handlers handlers{
    on<TournamentAsk>(tellState),
    on<SignUpAsk>(signUp, {property_index::REAND_XUNSHOUBAOMING}),
    on<TournamentGroupAsk>(tellGroup),
    on<TournamentVideosAsk>(tellVideos),
    on<TournamentReplayAsk>(replay),
    on<TournamentOddsAsk>(tellOdds),
    on<TournamentBetAsk>([](Session& s, const TournamentBetAsk& ask) {
        if (const int fault = bet(s.player(), ask)) return s.refuse<TournamentBetReply>(fault);
        s.reply(TournamentBetReply{});
    }),
};

const Updates invited{[](Player& player) {
    // Who is too young keeps the property as it is, instead of having it set to false.
    if (canEnter(player))
        mark(player, property_index::REAND_XUNSHOUBAOMING, canSignUp(tournamentOf(player.server()), player));
}};

const Commands commands{
    {"tournament", "[PHASES]: it goes on by one phase, or by so many", [](Session& s, std::istream& words) {
         std::int32_t phases = 1;
         // A word that is missing or no number leaves 0 in `phases`, which would do nothing.
         if (!(words >> phases)) phases = 1;
         for (; phases > 0; --phases) {
             // Each round first catches up, so that `left` belongs to the phase that now runs. The
             // call after the loop carries out the last step.
             Tournament& all = tournamentOf(s.server);
             all.ahead += all.now().left;
         }
         tournamentOf(s.server);
     }}};

}  // namespace

Phase Tournament::now() const { return phaseAt(lengths(), GameServer::now() + ahead); }
// Adds the rest of this phase and all full phases before the last. From phase 8 that is the rest
// of 8 and all of 9. In phase 10 the champion is known already, so it counts through phases 1 to 9
// to the next one.
std::int64_t Tournament::untilCrowned() const {
    const auto after = [](std::int32_t number) { return number % lastPhase + 1; };
    const std::vector<std::int64_t> seconds = lengths();
    std::int64_t wait = now().left;
    for (std::int32_t next = after(now().number); next != lastPhase; next = after(next))
        wait += seconds[static_cast<std::size_t>(next - 1)];
    return wait;
}
// A tournament that has not begun yet has phase 0 and reads as `open`.
State Tournament::state() const { return states[std::clamp(phase, 1, lastPhase) - 1]; }

Tournament& tournamentOf(GameServer& server) {
    Tournament& all = server.world.of<Tournament>();
    // `now` follows the clock, `phase` what has been carried out. Here the second catches up with
    // the first, and the server is told of a change after each phase entered. Handlers must come
    // through here, or they would see an old state.
    catchUp(all, all.now(), lastPhase, begin, [&](Tournament&) {
        enter(server, all);
        server.changed();
    });
    return all;
}

std::int32_t placeOf(const Reign& reign, Id64 who) {
    const auto own = std::ranges::find(reign.places, who, &Entrant::who);
    return own == reign.places.end() ? 0 : static_cast<std::int32_t>(own - reign.places.begin()) + 1;
}

bool canEnter(Player& player) { return hasOpened(player, "contest.ContestView"); }

void mark(Player& player, std::int32_t property, bool waits) {
    if (player.property(property) != waits) player.setProperty(property, waits);
}
