// The war between two camps. It begins each evening, and its horn is blown in the next one: then the flags rest for
// half an hour. Whatever was fought meanwhile is reckoned when somebody asks.
#include "message/faction_war.hpp"

#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/matches.hpp"
#include "server/ranking.hpp"
#include "server/season.hpp"

namespace {

using namespace faction_war;

// Keeps a daily war between sun and moon going without a timer of its own: whoever asks goes
// through `soldierOf`, which fights the player's matches that have come due, pays him once his war
// is over and hands back his record. The inhabitants' camps and scores are computed from the
// season and their ids, so only what players earn is stored, in `FactionWar`, beside the recent
// matches. `warNow` gives the season and the times by which all this is reckoned. Call `soldierOf`
// before a record is replaced, or matches and pay still due to him are lost.
constexpr std::int64_t pause = 30 * aMinute, betweenMatches = anHour;

// A blank record has camp 0, which means that he has not joined. `isPaid` marks a war as settled,
// while camp and score stay readable until the next season begins.
struct Soldier {  // a player in the last war that he has joined
    std::int32_t season{}, camp{}, score{}, wins{}, streak{};
    std::int64_t next{};  // when he fights again
    bool isPaid{};
    FIELDS(Soldier, season, camp, score, wins, streak, next, isPaid);
};
struct Fought {
    Match match;  // the one fights below the sun
    std::int64_t at{};
    Id64 whose;  // the player's who has got the badges; none: nobody's
    std::int64_t badges{};
    std::int32_t streak{}, ended{};  // of the winner, and of the loser until then
    FIELDS(Fought, match, at, whose, badges, streak, ended);

    // `won` is told from the side of `match.one`, and `fight` puts the sun there, whichever camp
    // the player belongs to.
    std::int32_t winner() const { return match.won ? sun : moon; }
};
struct FactionWar {
    std::map<std::int32_t, std::int64_t> earned;  // by players, in the last wars: by season * 10 + camp
    std::vector<Fought> fought;                   // the newest first
    Matches matches;
    FIELDS(FactionWar, earned, fought, matches);
};

// --- when ---

struct War {
    std::int32_t season{};
    bool isOn{};
    std::int64_t left{}, end{};  // seconds until it is over, or the next one begins; the time at which it was over
    double part{1};              // of it that has passed
};
// Adding three and a half hours to the clock moves 20:30 onto midnight, so a season runs from
// 20:30 to 20:30: first 23.5 hours of war, then the pause from 20:00. During the pause the season
// is still that of the war just fought, and `end` lies in the past: the start of the next war less
// the pause. With 42,300 of the 84,600 seconds left, `part` is 0.5.
War warNow() {
    constexpr std::int64_t afterTheHorn = 3 * anHour + 30 * aMinute;  // until midnight
    const std::int64_t now = GameServer::now();
    const Phase phase = phaseAt({aDay - pause, pause}, now + afterTheHorn);
    const bool isOn = phase.number == 1;
    return {static_cast<std::int32_t>(phase.season), isOn, phase.left, now + phase.left - (isOn ? 0 : pause),
            isOn ? 1 - static_cast<double>(phase.left) / static_cast<double>(aDay - pause) : 1};
}

// --- who fights for whom, and what the camps have won ---

std::int32_t campOf(const TeamSide& inhabitant, std::int32_t season) {
    // Nothing is stored for an inhabitant. The season is among the ingredients, so that he can
    // change sides from one war to the next.
    return fated(2, {season, inhabitant.roleId.low}) ? sun : moon;
}
// His wins for the whole war are fixed by id and season, from 4 to 18, and come in evenly as it
// passes. The cast drops the unfinished win before the multiplication, so the score grows in tens:
// 7 wins at half time are 3, which gives 30.
std::int64_t scoreOf(const TeamSide& inhabitant, std::int32_t season, double part) {
    constexpr std::size_t most = 15;
    constexpr std::int64_t least = 4, each = 10;
    const auto wins = least + static_cast<std::int64_t>(fated(most, {inhabitant.roleId.low, season, 16}));
    return each * static_cast<std::int64_t>(static_cast<double>(wins) * part);
}

// Forgets old wars on the way. In season 20, keys below 130 go, so season 13 (131 and 132) is the
// oldest that stays. A camp without an entry gets one with 0, and the reference can be added to
// directly.
std::int64_t& earnedBy(GameServer& server, std::int32_t season, std::int32_t camp) {
    constexpr std::int32_t camps = 10, remembered = 7;
    auto& earned = server.world.of<FactionWar>().earned;
    std::erase_if(earned, [season](const auto& war) { return war.first < (season - remembered) * camps; });
    return earned[season * camps + camp];
}
// The stored points of players plus the computed ones of the inhabitants. Pass 1 as `part` for a
// war that is over, so that its result is the full one.
std::int64_t scoreOf(GameServer& server, std::int32_t camp, std::int32_t season, double part) {
    std::int64_t score = earnedBy(server, season, camp);
    for (const TeamSide& one : inhabitants(server))
        if (campOf(one, season) == camp) score += scoreOf(one, season, part);
    return score;
}

// --- matches ---

void keep(FactionWar& war, Fought fought) {
    // New entries go to the front in the order in which they are reckoned. That can differ from
    // the order of their times, as a player's matches are fought late, when he asks; `stateFor`
    // therefore sorts them again.
    constexpr std::size_t most = 30;
    war.fought.insert(war.fought.begin(), std::move(fought));
    if (war.fought.size() > most) war.fought.resize(most);
}

// The sun has to be the first side, since `Fought::winner` reads the result that way. What is left
// unset here suits a match between inhabitants: no owner, no badges, and a streak of 1.
// `meetSomebody` fills in the rest for a player.
Fought fight(GameServer& server, std::int32_t camp, Id64 own, Id64 opponent, std::int64_t at) {
    return {.match = server.world.of<FactionWar>().matches.fight(server, camp == sun ? own : opponent,
                                                                 camp == sun ? opponent : own),
            .at = at,
            .streak = 1};
}

// Somebody of the other camp who is about as strong.
const TeamSide& opponentOf(Player& player, const Soldier& soldier) {
    // Sorted by the distance in power, the ten nearest share the chance equally; where there are
    // fewer, `min` keeps the draw inside the list.
    constexpr std::size_t near = 10;
    std::vector<const TeamSide*> others;
    for (const TeamSide& one : inhabitants(player.server()))
        if (campOf(one, soldier.season) != soldier.camp) others.push_back(&one);
    const std::int64_t power = player.role().power;
    std::ranges::sort(others, {}, [power](const TeamSide* one) { return std::abs(one->tarPower - power); });
    return *others[chance(std::min(near, others.size()))];
}

// Fights one due match and books it everywhere: in his record, for his camp, in his purse and in
// the list. A third win in a row over somebody with a streak of 2 is worth 10 + 2 * (3 - 1 + 2) =
// 18 points and 54 badges; a defeat brings 3 points and 9 badges.
void meetSomebody(Player& player, Soldier& soldier, std::int64_t at) {
    constexpr std::int32_t forWinning = 10, forTrying = 3, forEach = 2, mostInARow = 6;
    constexpr std::int64_t badgesEach = 3;
    const TeamSide& opponent = opponentOf(player, soldier);
    Fought fought = fight(player.server(), soldier.camp, player.role().roleId, opponent.roleId, at);
    // The opponent's streak before this match, 0 to 5. It is made up from his id and the time, as
    // none is kept for inhabitants.
    const auto his = static_cast<std::int32_t>(fated(mostInARow, {opponent.roleId.low, at}));
    std::int32_t worth = forTrying;
    if (fought.winner() == soldier.camp) {
        ++soldier.wins;
        ++soldier.streak;
        fought.ended = his;
        worth = forWinning + forEach * (std::min(soldier.streak, mostInARow) - 1 + his);
    } else {
        // The list shows which streak was broken, so the old value must be taken before it is
        // reset.
        fought.ended = std::exchange(soldier.streak, 0);
    }
    fought.streak = fought.winner() == soldier.camp ? soldier.streak : his + 1;
    fought.whose = player.role().roleId;
    fought.badges = badgesEach * worth;
    soldier.score += worth;
    // Booked under the soldier's own season and not the current one, because the match may belong
    // to a war that is already over.
    earnedBy(player.server(), soldier.season, soldier.camp) += worth;
    player.earn(money::badges, fought.badges);
    keep(player.server().world.of<FactionWar>(), fought);
}

// Now and then two of the strongest settle it in front of everybody.
void letOthersFight(GameServer& server, const War& war) {
    constexpr std::int64_t every = 20 * aMinute, shown = 6;
    constexpr std::size_t strongest = 60;
    auto& all = server.world.of<FactionWar>();
    // This is the beginning of the war: its end less 23.5 hours. Matches of an earlier war
    // therefore do not count as the last one.
    std::int64_t last = war.end - aDay + pause;
    for (const Fought& one : all.fought)
        if (!one.whose) last = std::max(last, one.at);
    const std::int64_t now = std::min(GameServer::now(), war.end);
    // Makes up for the matches missed since the last one, every 20 minutes, but no more than the
    // six of the last two hours, however long nobody has asked. In the pause `now` stands still at
    // the end of the war.
    for (std::int64_t at = std::max(last, now - shown * every) + every; at <= now; at += every) {
        const TeamSide* sides[2]{};
        // Draws until both camps have somebody; a second one of the same camp replaces the first.
        // `tries` is among the ingredients, as otherwise each draw would ask the same question.
        // The index relies on sun being 1 and moon 2.
        for (std::int64_t tries = 0; !sides[0] || !sides[1]; ++tries) {
            const TeamSide& one = inhabitants(server)[fated(strongest, {at, tries})];
            sides[campOf(one, war.season) - 1] = &one;
        }
        keep(all, fight(server, sun, sides[0]->roleId, sides[1]->roleId, at));
    }
}

// --- a player's war ---

// By the victory of his camp, and by what he did for it.
void pay(Player& player, Soldier& soldier) {
    // The score must be final here, so `soldierOf` fights the last matches first. The camp needs
    // more points than the other to win, and a draw counts as a defeat for both. A score of 40
    // brings 120 badges after a victory and 80 otherwise. `isPaid` keeps the letter from being
    // sent again.
    constexpr std::int32_t letter = 100015;
    constexpr ItemId badge = 221051003;
    constexpr std::int64_t afterVictory = 3, afterDefeat = 2;
    GameServer& server = player.server();
    const bool won =
        scoreOf(server, soldier.camp, soldier.season, 1) > scoreOf(server, other(soldier.camp), soldier.season, 1);
    sendMail(player, letter, {{"outcome", won ? "赢了" : "输了"}, {"score", toText(soldier.score)}}, {},
             {{badge, soldier.score * (won ? afterVictory : afterDefeat)}});
    soldier.isPaid = true;
}

// Brings the record up to date and returns it. Somebody who joined at 21:00 and asks at 23:10 gets
// the matches of 21:00, 22:00 and 23:00, and `next` becomes midnight. Once his war is over he is
// paid, and the second call ends at once because `isPaid` is set: it keeps the record during the
// pause and blanks it in a new season.
Soldier& soldierOf(Player& player) {
    auto& soldier = player.state<Soldier>();
    const War war = warNow();
    if (!soldier.camp || soldier.isPaid) {
        if (soldier.season != war.season) soldier = {.season = war.season};
        return soldier;
    }
    // The end of the war in which he fought, one day earlier for each season since. It stops the
    // loop below, so that a long absence brings no matches after that war.
    const std::int64_t end = war.end - (war.season - soldier.season) * aDay, now = GameServer::now();
    for (; soldier.next <= std::min(now, end); soldier.next += betweenMatches)
        meetSomebody(player, soldier, soldier.next);
    if (now < end) return soldier;
    pay(player, soldier);
    return soldierOf(player);
}

// Counts heads, not strength; at a tie the sun gets him. Records are read as they stand, without
// `soldierOf`, since those of other seasons are skipped anyway and nobody's matches need to be
// fought for this.
std::int32_t smallerCamp(GameServer& server, std::int32_t season) {
    std::int64_t difference = 0;
    for (const TeamSide& one : inhabitants(server)) difference += campOf(one, season) == sun ? 1 : -1;
    for (auto& [account, player] : server.players()) {
        const auto& soldier = player.state<Soldier>();
        if (soldier.season == season && soldier.camp) difference += soldier.camp == sun ? 1 : -1;
    }
    return difference > 0 ? moon : sun;
}

// --- requests ---

CampMatch shown(GameServer& server, const Fought& fought, Id64 viewer) {
    // A side that can no longer be found leaves an empty name, sex 1 and no power, so that the
    // match itself still shows. Badges are told only to the player who got them.
    const auto one = sideOf(server, fought.match.one), other = sideOf(server, fought.match.other);
    const bool isOwn = fought.whose == viewer;
    return {.rId = fought.match.id,
            .time = fought.at,
            .sunName = one ? one->tarName : "",
            .moonName = other ? other->tarName : "",
            .sunSex = one ? one->vipIcon / 100'000'000 : 1,
            .moonSex = other ? other->vipIcon / 100'000'000 : 1,
            .sunPower = one ? one->tarPower : 0,
            .moonPower = other ? other->tarPower : 0,
            .winner = fought.winner(),
            .isOwn = isOwn,
            .badges = isOwn ? fought.badges : 0,
            .streak = fought.streak,
            .endedStreak = fought.ended};
}

CampState stateFor(Player& player) {
    GameServer& server = player.server();
    // This comes first, because it may add matches to the list and points to the camps, which are
    // read below.
    const Soldier& soldier = soldierOf(player);
    const War war = warNow();
    letOthersFight(server, war);
    CampState state{.selfUserInfo = {soldier.camp, soldier.score, soldier.wins, soldier.streak,
                                     std::max<std::int64_t>(0, soldier.next - GameServer::now())},
                    .timeStatu = war.isOn,
                    .leftTime = war.left,
                    .sunScore = scoreOf(server, sun, war.season, war.part),
                    .moonScore = scoreOf(server, moon, war.season, war.part)};
    for (const Fought& one : server.world.of<FactionWar>().fought)
        state.matches.push_back(shown(server, one, player.role().roleId));
    // The newest first, and of those at the same second his own before the others.
    std::ranges::stable_sort(state.matches, std::greater(),
                             [](const CampMatch& one) { return std::pair(one.time, one.isOwn); });
    return state;
}

void join(Session& s, const CampJoinAsk&) {
    Player& player = s.player();
    // Settles his previous war before the record is overwritten below.
    Soldier& soldier = soldierOf(player);
    const War war = warNow();
    if (!war.isOn || soldier.camp) return s.refuse<CampJoinReply>(status::notHere);
    // As `next` is now, `stateFor` fights his first match at once, and the reply already shows it.
    soldier = {.season = war.season, .camp = smallerCamp(s.server, war.season), .next = GameServer::now()};
    s.reply(CampJoinReply{stateFor(player)});
}

void rank(Session& s, const CampRankAsk&) {
    constexpr std::size_t best = 50;
    const War war = warNow();
    // Asking each player through `soldierOf` fights his due matches too, so that those who have
    // been away stand here with their present score.
    const Ranking all = ranking(
        s.server, [&](const TeamSide& one) { return scoreOf(one, war.season, war.part); },
        [](Player& player) { return std::int64_t{soldierOf(player).score}; });
    // The place is looked up in the whole ranking, so he learns it even when he is not among the
    // best 50.
    CampRankReply reply{.selfRank = placeIn(all, s.player().role().roleId)};
    for (const Ranked& one : all) {
        if (reply.ranks.size() == best) break;
        Player* player = playerOf(s.server, one.who);
        // Inhabitants have no record, so their camp is computed from their side.
        const auto side = player ? std::nullopt : sideOf(s.server, one.who);
        reply.ranks.push_back({static_cast<std::int32_t>(reply.ranks.size()) + 1, one.who, one.name, one.head,
                               player ? soldierOf(*player).camp : campOf(*side, war.season), one.value});
    }
    s.reply(reply);
}

void replay(Session& s, const CampReplayAsk& ask) {
    const auto battle = s.server.world.of<FactionWar>().matches.replay(s.server, ask.rId);
    if (!battle) return s.refuse<CampReplayReply>(forgotten);
    s.reply(CampReplayReply{battle->fightReport});
}

// The property is 1 while a war is on that he has not joined, and 0 otherwise. It is set only when
// it changes. The call to `soldierOf` also fights and pays what is due.
const Updates horn{[](Player& player) {
    if (!player.exists() || !hasOpened(player, "faction_war")) return;
    const std::int64_t calls = soldierOf(player).camp == none && warNow().isOn;
    if (player.property(property_index::REAND_CAMP) != calls) player.setProperty(property_index::REAND_CAMP, calls);
}};

const OpensWithLevel later{"faction_war", {CampJoinAsk::id}};
const Handlers camps{on<CampAsk>([](Session& s, const CampAsk&) { s.reply(CampReply{stateFor(s.player())}); }),
                     on<CampJoinAsk>(join), on<CampRankAsk>(rank), on<CampReplayAsk>(replay)};

}  // namespace
