// The championship of all towns. Monday and Tuesday belong to the groups. Then a round is fought each evening, and bets
// are taken until six. Whatever is due happens when somebody asks.
#include "server/championship.hpp"

#include <ranges>

#include "message/championship.hpp"
#include "message/rules/championship.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/chat.hpp"
#include "server/entrants.hpp"
#include "server/guesses.hpp"
#include "server/season.hpp"
#include "server/towns.hpp"

namespace {

using namespace championship;

// Each group sends one winner to one seat, so there are as many groups as seats. Group fights are
// numbered as if 32 were left, twice the 16 seats, which keeps them apart from the first knockout
// round.
constexpr std::int32_t groupCount = seats, lastPhase = 10, groupsLeft = 2 * seats;
constexpr std::int64_t aWeek = 7 * aDay, groupDays = 44 * anHour;

// Numbers of matches: how many were left, and which of theirs. In the groups, a group.
constexpr std::int32_t numberOf(std::int32_t left, std::int32_t match) { return left * 100 + match; }
// Undoes `numberOf`: match 3 among 16 is 1603 and gives 16, group 7 is 3207 and gives 32. This
// works as long as a match or group stays below 100.
constexpr std::int32_t leftIn(std::int32_t number) { return number / 100; }

// A finalist and how far he came. Only a winner's `reached` is halved, so a loser keeps the size
// of the round he lost: the loser of the final stays at 2.
struct Seat {
    Entrant one;
    std::int32_t reached{seats};  // how many were left in his last round; 1: he is the champion
    std::string words;
    FIELDS(Seat, one, reached, words);
};
// One object holds the running season and what outlives it. `begin` empties the finalists and the
// fights but leaves `champion` and `worships`, so the last champion stays until `crown` replaces
// him.
struct Championship {
    std::int64_t season{}, ahead{};  // `ahead`: seconds by which somebody moved it on, to see how it ends
    std::int32_t phase{};
    std::vector<Entrant> entrants;  // the strongest first: every sixteenth is in the same group
    std::vector<Seat> finalists;    // by their seats
    std::vector<Fought> fought;
    Matches matches;
    Guesses guesses;
    Entrant champion;  // the last one
    std::int32_t worships{};
    FIELDS(Championship, season, ahead, phase, entrants, finalists, fought, matches, guesses, champion, worships);

    // The ten lengths stand in the order of the phases and add up to 44 + 4 * 24 + 28 = 168 hours,
    // exactly a week. Change one and another has to give way, or the phases drift away from their
    // weekdays. `ahead` is added to the clock here, so a command can move the whole calendar.
    Phase now() const {
        constexpr std::int64_t betting = 22 * anHour, fighting = 2 * anHour, glory = 28 * anHour;
        return phaseAt({groupDays, betting, fighting, betting, fighting, betting, fighting, betting, fighting, glory},
                       GameServer::now() + ahead);
    }
    // Phases 2, 4, 6 and 8 are for bets, 3, 5, 7 and 9 for fights. Phase 1 is odd and phase 10
    // even, so both must be sorted out before the parity is asked.
    State state() const { return phase <= 1 ? groups : phase == lastPhase ? decided : phase % 2 ? fights : bets; }
    // Two phases share a round: 2 and 3 give 16, 4 and 5 give 8, and so on down to 16 >> 4 = 1 in
    // phase 10. Whoever has `reached` equal to this is still in. It is 0 as long as nobody is
    // seated.
    std::int32_t left() const {  // in the round that is fought now
        return phase <= 1 || finalists.empty() ? 0 : seats >> (phase / 2 - 1);
    }
    // The group follows from the place in `entrants` and is stored nowhere: index 17 gives 17 % 16
    // + 1 = 2. Reordering the entrants during a season would therefore change the groups.
    std::size_t groupOf(Id64 who) const {  // from 1; 0: he doesn't take part
        const auto own = std::ranges::find(entrants, who, &Entrant::who);
        return own == entrants.end() ? 0 : static_cast<std::size_t>(own - entrants.begin()) % groupCount + 1;
    }
};

struct Worship {
    std::int64_t at{};  // the last time
    FIELDS(Worship, at);
};

// --- the groups ---

// Who is old enough and has been here lately takes part, but nobody who came when the groups had fought.
bool takesPart(Player& player, std::int64_t groupsEnd) {
    // Being here lately is measured by the real clock, without `ahead`: somebody last seen seven
    // days ago is out, however far the championship was moved on.
    return player.exists() && player.level() >= gate("cross_war").integer() &&
           GameServer::now() - player.seenAt() < aWeek && player.property(property_index::ATT_40788) < groupsEnd;
}

// The order that `contenders` returns decides the groups. With 128 entrants each group has eight,
// with 200 the first eight groups have thirteen and the others twelve.
void drawGroups(GameServer& server, Championship& all) {
    constexpr std::ptrdiff_t least = 128, most = 200;
    const Phase now = all.now();
    // The season being drawn may lie behind the present one when nobody asked for a while. Each
    // season between takes off a week, so for last week's groups the end falls seven days earlier
    // than for this week's.
    const std::int64_t groupsEnd = now.began - (now.season - all.season) * aWeek + groupDays;
    std::vector<Id64> players;
    for (auto& [account, player] : server.players())
        if (takesPart(player, groupsEnd)) players.push_back(player.role().roleId);
    all.entrants = contenders(server, players, all.season, least, most);
}

// The first groups meet the last ones, and the first two each other in the end.
void seatWinners(GameServer& server, Championship& all) {
    // The place in this list is the seat. Neighbours add up to 17, as 1 and 16 or 8 and 9. Group 1
    // is in the first half and group 2 in the second, which keeps them apart until the final. The
    // winners are appended in this order, so `finalists` must be empty before.
    constexpr std::int32_t groupsBySeat[] = {1, 16, 8, 9, 5, 12, 4, 13, 2, 15, 7, 10, 6, 11, 3, 14};
    for (const std::int32_t group : groupsBySeat)
        all.finalists.push_back({winnerOf(server, all.entrants, groupCount, group,
                                          [&](const Entrant& one, const Entrant& other) -> const Fought& {
                                              return fight(server, all, numberOf(groupsLeft, group), one, other);
                                          })});
}

// --- the knockout ---

std::vector<Seat*> pairOf(Championship& all, std::int32_t left, std::int32_t match) {
    // Gathers those of a match who are still in, the lower seat first. With 8 left, a loser of the
    // first round still has 16 and is passed over, while winners have 8. The pointers lead into
    // `finalists` and hold only until that list changes.
    std::vector<Seat*> pair;
    // Every seat is read without asking whether it is filled, so this may only be called after
    // `seatWinners`. `bet` makes sure of it by finding its own seat first.
    for (std::int32_t seat = 1; seat <= seats; ++seat)
        if (Seat& one = all.finalists[static_cast<std::size_t>(seat - 1)];
            one.reached <= left && matchOf(seat, left) == match)
            pair.push_back(&one);
    return pair;
}

// Who wins twice goes on.
void fightRound(GameServer& server, Championship& all, std::int32_t left) {
    // `left` is the size of the round before it is fought: 16 means eight matches, and their
    // winners are the 8 who remain.
    constexpr Guesses::Letters letters{100053, 100054};
    for (std::int32_t match = 1; match <= left / 2; ++match) {
        const std::vector<Seat*> pair = pairOf(all, left, match);
        const std::int32_t number = numberOf(left, match);
        // A match takes two or three fights, all under the same number, which is how `tellMatch`
        // can show several for one pair.
        int wins[2]{};
        while (std::max(wins[0], wins[1]) < 2)
            ++wins[fight(server, all, number, pair[0]->one, pair[1]->one).winner().who == pair[0]->one.who ? 0 : 1];
        // Only the winner moves on, from 16 to 8 and at last from 2 to 1. The loser is left as he
        // is, and `crown` reads his place from that.
        Seat& winner = *pair[wins[0] == 2 ? 0 : 1];
        winner.reached = left / 2;
        // Bets were laid under this number and on this id. `bet` builds both in the same way, and
        // a change on one side alone would leave the bets unmatched.
        all.guesses.pay(server, number, winner.one.who, ChampionshipStakesRow::odds, letters);
    }
}

void crown(GameServer& server, Championship& all) {
    constexpr std::int32_t letter = 100051, thanks = 100052, proclamation = 300104;
    // This must be read before the next line puts the new champion in place. It is true only for
    // the first championship ever decided, which names a champion but sends no letters and calls
    // nothing out.
    const bool isHistory = !all.champion.who;  // it was over before the first player came
    // Somebody has 1 here because `enter` fights the final just before. Without that there would
    // be nobody to take.
    all.champion = std::ranges::find(all.finalists, 1, &Seat::reached)->one;
    all.worships = 0;
    if (isHistory) return;
    // Two tables with the same kind of row: one is searched by the place reached, the other goes
    // to everybody who took part.
    const Table<ChampionshipAwardRow> awards, forAll{ChampionshipAwardRow::forAll};
    // Entrants without a player behind them are passed over. Finalists are entrants too, so they
    // get this letter as well as the one for their place.
    for (const Entrant& one : all.entrants)
        if (Player* player = playerOf(server, one.who))
            for (const ChampionshipAwardRow& row : forAll) sendMail(*player, thanks, {}, {}, row.items);
    // `reached` is the key of the award: 1 for the champion, 2 for the loser of the final, 16 for
    // those who lost at once. A place without a row gets no letter.
    for (const Seat& seat : all.finalists)
        if (Player* player = playerOf(server, seat.one.who))
            if (const ChampionshipAwardRow* row = awards.find(seat.reached))
                sendMail(*player, letter, {{"place", row->name}}, {}, row->items);
    callOut(server, proclamation, {{"town", townOf(server, all.champion.who)}, {"role_name", all.champion.name}});
}

// --- from phase to phase ---

void begin(GameServer& server, Championship& all, std::int64_t season) {
    // The season has to be set first, because `drawGroups` reads it to find out when the groups
    // end.
    all.season = season;
    all.phase = 1;
    all.finalists.clear();
    all.fought.clear();
    drawGroups(server, all);
}

// Expects `phase` to be the one just entered. Odd phases only change what `state` says: a round is
// fought when its evening is over, on entering the next even phase.
void enter(GameServer& server, Championship& all) {
    constexpr std::int32_t firstBets = 2;
    // In phase 4 `left` is already 8, so the round to be fought is the one of 16. In phase 10 it
    // is 1, and the final of 2 is fought.
    if (all.phase == firstBets) seatWinners(server, all);
    else if (all.phase % 2 == 0) fightRound(server, all, 2 * all.left());
    // This comes after the final, since only that leaves a finalist with 1.
    if (all.phase == lastPhase) crown(server, all);
    server.changed();
}

// Each handler below gets the championship from here, so overdue phases are played before anything
// is read. Reading the state directly would show rounds as open that should long be over.
Championship& championshipOf(GameServer& server) {
    auto& all = server.world.of<Championship>();
    catchUp(
        all, all.now(), lastPhase, [&](Championship&, std::int64_t season) { begin(server, all, season); },
        [&](Championship&) { enter(server, all); });
    return all;
}

// --- what is asked ---

std::string nameOf(GameServer& server, const Entrant& one) { return text(townOf(server, one.who), ".", one.name); }

void tellState(Session& s, const ChampionshipAsk&) {
    const Championship& all = championshipOf(s.server);
    ChampionshipReply reply{.state = all.state(),
                            .day = weekday(GameServer::now() + all.ahead),
                            .nextTime = all.now().left,
                            .arrId = static_cast<std::int32_t>(all.groupOf(s.player().role().roleId))};
    // The size before the row is added, plus one, is the seat. Clients send these numbers back as
    // `tarA`, `tarB` or `aorb`, and `seatAt` resolves them.
    for (const Seat& seat : all.finalists)
        reply.rankUkings.push_back({static_cast<std::int32_t>(reply.rankUkings.size()) + 1,
                                    townOf(s.server, seat.one.who), seat.one.name, seat.one.head, seat.reached});
    s.reply(reply);
}

// The rows of one page, and how many pages there are. Nothing: there is no such page.
template <class Row>
std::optional<std::vector<Row>> pageOf(const std::vector<Row>& rows, std::int32_t page, std::int32_t& pages) {
    constexpr std::size_t perPage = 10;
    // No rows still make one empty page, so page 1 is never refused. 21 rows make (21 + 9) / 10 =
    // 3 pages.
    pages = std::max(1, static_cast<std::int32_t>((rows.size() + perPage - 1) / perPage));
    if (page < 1 || page > pages) return {};
    const auto from = rows.begin() + static_cast<std::ptrdiff_t>(perPage) * (page - 1);
    // The last page may be short: of 21 rows, page 3 starts at row 20 and takes only one.
    return std::vector<Row>(from, from + std::min<std::ptrdiff_t>(perPage, rows.end() - from));
}

void tellGroups(Session& s, const ChampionshipGroupAsk& ask) {
    const Championship& all = championshipOf(s.server);
    const Id64 self = s.player().role().roleId;
    ChampionshipGroupReply reply{.groupId = static_cast<std::int32_t>(all.groupOf(self))};
    std::vector<ChampionshipGroupReply::Member> members;
    for (std::int32_t group = 1; group <= groupCount; ++group) {
        // Groups count from 1, so somebody who takes no part has 0 here, matches no group and gets
        // an empty page.
        if (ask.isSelf && group != reply.groupId) continue;
        // Walks one group in steps of 16: group 3 is at 2, 18, 34 and so on.
        for (auto at = static_cast<std::size_t>(group - 1); at < all.entrants.size(); at += groupCount) {
            const Entrant& one = all.entrants[at];
            members.push_back({group, nameOf(s.server, one), one.power, one.who, one.head});
            // Found while gathering, before the page is cut, so the rank is right even if his row
            // is on another page. Index 18 gives 18 / 16 + 1 = 2, the second of group 3.
            if (one.who == self) reply.selfRank = static_cast<std::int32_t>(at / groupCount) + 1;
        }
    }
    const auto page = pageOf(members, ask.page, reply.maxPage);
    if (!page) return s.refuse<ChampionshipGroupReply>(status::notHere);
    reply.vqntArrays = *page;
    s.reply(reply);
}

// Puts round and result into one number: a win among 16 is 161, a defeat 160, a win in the groups
// 321. The group itself is told only for group fights, and the id stays empty once the fight can't
// be watched any more.
ChampionshipVideo shown(GameServer& server, const Championship& all, const Fought& one) {
    const std::int32_t left = leftIn(one.number);
    return {.arrayId = left == groupsLeft ? one.number % 100 : 0,
            .frId = all.matches.keeps(one.match.id) ? one.match.id : Id64(),
            .preRoleNameA = nameOf(server, one.one),
            .preRoleNameB = nameOf(server, one.other),
            .aWin = 10 * left + (one.match.won ? 1 : 0)};
}

// Those that can still be watched, the newest first.
void tellVideos(Session& s, const ChampionshipVideosAsk& ask) {
    const Championship& all = championshipOf(s.server);
    std::vector<ChampionshipVideo> videos;
    for (const Fought& one : all.fought | std::views::reverse)
        if (all.matches.keeps(one.match.id) && (!ask.isSelf || one.isOf(s.player().role().roleId)))
            videos.push_back(shown(s.server, all, one));
    ChampionshipVideosReply reply;
    const auto page = pageOf(videos, ask.page, reply.maxPage);
    if (!page) return s.refuse<ChampionshipVideosReply>(status::notHere);
    reply.videoArrays = *page;
    s.reply(reply);
}

void tellMatch(Session& s, const MatchVideosAsk& ask) {
    // These are copies of the ids and not pointers to seats, so they stay good when the
    // championship is asked for again below.
    const auto one = finalistAt(s.server, ask.tarA), other = finalistAt(s.server, ask.tarB);
    if (!one || !other) return s.refuse<MatchVideosReply>(status::notHere);
    const Championship& all = championshipOf(s.server);
    MatchVideosReply reply;
    // Two finalists may have met in the groups' numbering only under 32, which this leaves out:
    // just knockout fights are listed.
    for (const Fought& match : all.fought)
        if (leftIn(match.number) <= seats && match.isOf(*one) && match.isOf(*other))
            reply.videoArrays.push_back(shown(s.server, all, match));
    s.reply(reply);
}

void replay(Session& s, const ChampionshipReplayAsk& ask) {
    const auto found = championshipOf(s.server).matches.replay(s.server, ask.frId);
    if (!found) return s.refuse<ChampionshipReplayReply>(forgotten);
    s.reply(ChampionshipReplayReply{found->fightReport, found->atkRoleName, found->defRoleName});
}

// --- bets ---

Seat* seatAt(Championship& all, std::int32_t seat) {
    // Seats count from 1. During the groups nobody is seated and every number gives null, which
    // the callers turn into a refusal.
    return seat >= 1 && seat <= std::ssize(all.finalists) ? &all.finalists[static_cast<std::size_t>(seat - 1)]
                                                          : nullptr;
}

// The match that they fight next. 0: they don't meet now.
std::int32_t numberOf(Championship& all, std::int32_t one, std::int32_t other) {
    // Both must still be in and belong to the same match of this round. When all is decided the
    // champion's 1 equals `left`, so that state is ruled out separately. While the fights are on,
    // the match still counts as coming, since it is fought when the phase ends.
    const std::int32_t left = all.left();
    for (const std::int32_t seat : {one, other})
        if (!seatAt(all, seat) || seatAt(all, seat)->reached != left || all.state() == decided) return 0;
    return one != other && matchOf(one, left) == matchOf(other, left) ? numberOf(left, matchOf(one, left)) : 0;
}

void tellPair(Session& s, const PairAsk& ask) {
    Championship& all = championshipOf(s.server);
    const std::int32_t match = numberOf(all, ask.tarA, ask.tarB);
    if (!match) return s.refuse<PairReply>(status::notHere);
    const Seat &one = *seatAt(all, ask.tarA), &other = *seatAt(all, ask.tarB);
    // Once betting is closed the town's stakes count in full. Before that they depend on how far
    // the phase has come.
    const double part = all.state() == fights ? 1 : all.now().part;
    // What players staked on one side, plus what the town is said to have staked on him against
    // the other.
    const auto staked = [&](const Seat& on, const Seat& against) {
        return all.guesses.staked(match, on.one.who) + stakedByTheTown(on.one, against.one, part, all.season);
    };
    const Id64 self = s.player().role().roleId;
    PairReply reply{.tarAstr = one.words,
                    .tarBstr = other.words,
                    .tarAsj = staked(one, other),
                    .tarBsj = staked(other, one),
                    .selfAb = one.one.who == self     ? 1
                              : other.one.who == self ? 2
                                                      : 0};
    if (const Guess* own = all.guesses.of(s.player(), match)) {
        reply.jcAb = own->on == one.one.who ? ask.tarA : ask.tarB;
        reply.moneyJb = own->gold;
    }
    s.reply(reply);
}

void bet(Session& s, const ChampionshipBetAsk& ask) {
    Championship& all = championshipOf(s.server);
    const Seat* on = seatAt(all, ask.aorb);
    const std::int32_t left = all.left();
    const ChampionshipStakesRow* stakes = Table<ChampionshipStakesRow>().find(left);
    // Betting needs the right phase as well as a finalist who is still in: the pair stays the same
    // during the fights, when bets are closed.
    if (!on || on->reached != left || all.state() != bets || !stakes)
        return s.refuse<ChampionshipBetReply>(status::notHere);
    // The client sends which of the offered amounts it wants, counted from 1, and never the amount
    // itself.
    if (ask.jbIndex < 1 || ask.jbIndex > std::ssize(stakes->moneys))
        return s.refuse<ChampionshipBetReply>(status::wrongAmount);
    const std::int32_t match = matchOf(ask.aorb, left);
    // Neither of the two who fight may bet on their match, not even on themselves.
    for (const Seat* one : pairOf(all, left, match))
        if (one->one.who == s.player().role().roleId) return s.refuse<ChampionshipBetReply>(status::notUsable);
    const std::int64_t gold = stakes->moneys[static_cast<std::size_t>(ask.jbIndex - 1)];
    if (const int fault = all.guesses.bet(s.player(), numberOf(left, match), on->one.who, gold))
        return s.refuse<ChampionshipBetReply>(fault);
    s.reply(ChampionshipBetReply{ask.aorb, gold});
}

void declare(Session& s, const DeclareAsk& ask) {
    Championship& all = championshipOf(s.server);
    const auto own =
        std::ranges::find(all.finalists, s.player().role().roleId, [](const Seat& one) { return one.one.who; });
    // Whoever lost has a `reached` above `left` and can't declare any more. The end has to be
    // tested first, as there is no seat to look at otherwise.
    if (own == all.finalists.end() || own->reached != all.left() || all.state() == decided)
        return s.refuse<DeclareReply>(status::notHere);
    if (const int flaw = flawOf(ask.bbStr, declaration)) return s.refuse<DeclareReply>(flaw);
    own->words = ask.bbStr;
    s.reply(DeclareReply{});
}

// --- the champion ---

bool hasWorshipped(Player& player) { return dayNumber(player.state<Worship>().at) == player.today(); }

void tellChampion(Session& s, const WorshippedAsk&) {
    const Championship& all = championshipOf(s.server);
    s.reply(WorshippedReply{.tzzzName = all.champion.who ? nameOf(s.server, all.champion) : "",
                            .mbrs = all.worships,
                            .sex = all.champion.sex(),
                            .todayMb = hasWorshipped(s.player())});
}

void worship(Session& s, const WorshipAsk&) {
    Championship& all = championshipOf(s.server);
    if (!all.champion.who) return s.refuse<WorshipReply>(status::notHere);
    if (hasWorshipped(s.player())) return s.refuse<WorshipReply>(status::usedUp);
    // Uses the real clock, not the one moved by `ahead`, so moving the championship on gives
    // nobody a second worship on the same day.
    s.player().state<Worship>().at = GameServer::now();
    const std::int64_t gold = constant("cross_tzzz_today_mb_award").integer();
    s.player().earn(money::gold, gold);
    s.reply(WorshipReply{gold, ++all.worships, 1});
}

// The same gate whose level `takesPart` asks for.
const OpensWithLevel abroad{"cross_war", {ChampionshipAsk::id, ChampionshipBetAsk::id, WorshipAsk::id}};
const Handlers handlers{on<ChampionshipAsk>(tellState),        on<ChampionshipGroupAsk>(tellGroups),
                        on<ChampionshipVideosAsk>(tellVideos), on<MatchVideosAsk>(tellMatch),
                        on<ChampionshipReplayAsk>(replay),     on<PairAsk>(tellPair),
                        on<ChampionshipBetAsk>(bet),           on<DeclareAsk>(declare),
                        on<WorshippedAsk>(tellChampion),       on<WorshipAsk>(worship)};

const Commands commands{
    {"championship", "[PHASES]: it goes on by one phase, or by so many", [](Session& s, std::istream& words) {
         std::int32_t phases = 1;
         // A failed read can leave a 0 behind, so the default is set again.
         if (!(words >> phases)) phases = 1;
         // Adding what is left of a phase lands exactly on the start of the next. Asking anew in
         // each turn plays that phase before the following one is measured, and the call after the
         // loop plays the last. With 0 or less nothing is moved.
         for (; phases > 0; --phases) {
             Championship& all = championshipOf(s.server);
             all.ahead += all.now().left;
         }
         championshipOf(s.server);
     }}};

}  // namespace

// Gives the id and not the seat, whose type is known only here. Nothing comes back for a number
// outside the seats or while the groups still fight.
std::optional<Id64> finalistAt(GameServer& server, std::int32_t seat) {
    const Seat* one = seatAt(championshipOf(server), seat);
    return one ? std::optional(one->one.who) : std::nullopt;
}
