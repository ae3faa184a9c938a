// The arena: who wins against somebody above him takes his place.
#include "server/arena.hpp"

#include "message/arena.hpp"
#include "message/rules/arena.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/title.hpp"

namespace {

// Runs a ladder shared by the whole server, on which ranks belong to places and only the people in
// them move. It is filled from the inhabitants when found empty, and a player is added at its end
// when his place is asked for and he has none. Asks to fight or sweep name a rank, which
// opponentOf looks up in the list the player would see now; spendAttempt then takes an attempt,
// and reward pays by the rank held afterwards. Winning a fight against a better rank swaps the
// two. Pointers into the places hold only as long as nobody is added.
struct LadderPlace {
    std::int32_t rank{};
    Id64 who;
    FIELDS(LadderPlace, rank, who);
};
struct Ladder {
    std::vector<LadderPlace> places;  // from the top. Ranks far down are not all taken
    FIELDS(Ladder, places);
};

struct ArenaDay {
    bool rewarded{};
    FIELDS(ArenaDay, rewarded);
};
// Clears the flag, so that rewardRank pays once more.
const NewDays fresh{[](Player& player) { player.state<ArenaDay>() = {}; }};

constexpr std::size_t shown = 22, top = 10, below = 2;
constexpr std::int32_t mayMeetTheTop = 20;  // from this rank on

// --- who stands where ---

std::int32_t nextRank(const Ladder& ladder) {
    // Ranks and places drift apart here: with a distance of 5 at the last rank 100, the next rank
    // is 105.
    return ladder.places.empty() ? 1 : ladder.places.back().rank + arenaDistanceAt(ladder.places.back().rank);
}

Ladder& ladderOf(GameServer& server) {
    Ladder& ladder = server.world.of<Ladder>();
    if (ladder.places.empty())
        for (const TeamSide& one : inhabitants(server)) ladder.places.push_back({nextRank(ladder), one.roleId});
    return ladder;
}

std::size_t placeOf(GameServer& server, const RoleInfo& role) {
    Ladder& ladder = ladderOf(server);
    const auto own = std::ranges::find(ladder.places, role.roleId, &LadderPlace::who);
    const auto place = static_cast<std::size_t>(own - ladder.places.begin());
    // place was counted before the push, so it is the index of the new entry as well.
    if (place == ladder.places.size()) ladder.places.push_back({nextRank(ladder), role.roleId});
    return place;
}

// Everybody from there on steps back.
void stepIn(Ladder& ladder, std::size_t place, Id64 who) {
    // Only the who moves, the ranks stay put. With A, B, C and place 1, X is added last and
    // swapped upwards: A, X, B, C. He mustn't be on the ladder yet, or he would stand there twice.
    ladder.places.push_back({nextRank(ladder), who});
    for (std::size_t at = ladder.places.size() - 1; at > place; --at)
        std::swap(ladder.places[at].who, ladder.places[at - 1].who);
}

// The first ten, those whom the player can reach, himself, and the two behind him.
std::vector<std::size_t> seenFrom(std::size_t own, std::size_t all) {
    // Places count from 0. At own 50 of 1000, last is 53 and nearest 41, so he sees 0 to 9 and 41
    // to 52: nine above him, himself and two behind. Up to own 19 both parts join into places 0 to
    // 21. At the very end, more from above make up for the missing two behind.
    const std::size_t last = std::min(all, std::max(shown, own + 1 + below));
    const std::size_t nearest = last > shown ? last - (shown - top) : top;
    std::vector<std::size_t> seen;
    for (std::size_t place = 0; place < last; ++place)
        if (place < top || place >= nearest) seen.push_back(place);
    return seen;
}

LadderList listFor(GameServer& server, Player& player) {
    // Comes before the size of places is read, since it may add the player.
    const std::size_t own = placeOf(server, player.role());
    const auto& places = ladderOf(server).places;
    // Whoever has no side is left out, and the last field numbers only those listed, without gaps.
    LadderList list;
    for (const std::size_t place : seenFrom(own, places.size()))
        if (const auto side = sideOf(server, places[place].who))
            list.push_back({side->roleId, places[place].rank, side->tarName, side->tarPower,
                            side->vipIcon / 100'000'000, static_cast<std::int32_t>(list.size()) + 1});
    return list;
}

void show(Session& s, const ArenaAsk&) {
    using namespace property_index;
    Player& player = s.player();
    // A countdown that has run out is sent as a full interval.
    const std::int64_t interval = player.property(ATHLETICS_TIMES_RESET), left = player.property(ATHLETICS_TIMES_LAST);
    s.reply(ArenaReply{listFor(s.server, player), static_cast<std::int32_t>(player.property(ATHLETICS_COUT)), interval,
                       left > 0 ? left : interval, arenaPayAt(arenaRankOf(s.server, player)).badges});
}

// A place on the ladder feeds its owner, too: each day with as much as a few victories.
void rewardRank(Session& s, const ArenaRewardAsk&) {
    constexpr std::int64_t victories = 3;
    // exchange sets the flag and returns what it was: false on the first ask of the day, which
    // pays, and true after that.
    if (std::exchange(s.player().state<ArenaDay>().rewarded, true)) return s.refuse<ArenaRewardReply>(status::usedUp);
    s.player().earn(money::badges, victories * arenaPayAt(arenaRankOf(s.server, s.player())).badges);
    s.reply(ArenaRewardReply{});
}

// --- fights and sweeps ---

// Three of what the audience throws; the first is won.
std::vector<ArenaPrize> throwPrizes(const ArenaPay& pay) {
    std::vector<ArenaPrize> thrown;
    // A copy, so that each drawn entry can be taken out and isn't drawn again. The weights are
    // built anew each round because positions shift; with fewer than three entries, all of them
    // are thrown.
    std::vector<ArenaPay::Prize> left = pay.prizes;
    while (thrown.size() < 3 && !left.empty()) {
        std::vector<std::int32_t> weights;
        for (const auto& prize : left) weights.push_back(prize.weight);
        const auto chosen = left.begin() + static_cast<std::ptrdiff_t>(chance(weights));
        thrown.push_back({static_cast<std::int32_t>(thrown.size()) + 1, chosen->item, chosen->amount});
        left.erase(chosen);
    }
    return thrown;
}

struct Winnings {
    std::int64_t badges{}, experience{};
    std::vector<ArenaPrize> prizes;
};
Winnings reward(Player& player, std::int32_t rank, bool won) {
    const ArenaPay pay = arenaPayAt(rank);
    const std::int64_t level = player.level();
    // At level 31 and 50 badges, a victory gives 50 badges and 62 experience, a defeat 16 and 15,
    // rounded down.
    Winnings winnings{won ? pay.badges : pay.badges / 3, won ? 2 * level : level / 2};
    player.earn(money::badges, winnings.badges);
    player.learn(winnings.experience);
    if (!won) return winnings;
    winnings.prizes = throwPrizes(pay);
    // All thrown prizes go back to the caller, but only the first is given to the player.
    if (!winnings.prizes.empty()) player.give(winnings.prizes[0].mId, winnings.prizes[0].amount);
    return winnings;
}

void climbTo(Player& player, std::int32_t rank) {
    if (rank == 1) winTitle(player, title_id::ownerOfTheArena);
    happened(player, Deed::arenaRankReached, rank);
}

// A status; 0: he can try.
int spendAttempt(Player& player) {
    // Callers ask this after their own checks, so a refusal costs no attempt. Once taken, the
    // attempt is gone whatever the outcome.
    const std::int64_t left = player.property(property_index::ATHLETICS_COUT);
    if (left < 1) return status::usedUp;
    if (!hasRoom(player)) return status::bagFull;
    player.setProperty(property_index::ATHLETICS_COUT, left - 1);
    return 0;
}

// An opponent is named by his rank. None: somebody else was faster, and the ranks are no longer those that were seen.
LadderPlace* opponentOf(Session& s, Id64 named) {
    // The low part of the id holds the rank. It has to be on the list as built now, and the
    // player's own entry doesn't count.
    const LadderList list = listFor(s.server, s.player());
    const auto seen = std::ranges::find(list, static_cast<std::int32_t>(named.low), &LadderEntry::uRank);
    if (seen == list.end() || seen->uId == s.player().role().roleId) return nullptr;
    return &*std::ranges::find(ladderOf(s.server).places, seen->uRank, &LadderPlace::rank);
}

// Who was attacked reads about it.
void report(Session& s, Id64 attacked, bool won, std::int32_t rankLost) {
    // held: the attack failed. dropped: he loses his place, and rankLost is the rank he falls to,
    // the attacker's old one. beaten: he lost but keeps his place, for which rankLost is 0.
    constexpr std::int32_t held = 100005, dropped = 100006, beaten = 100007;
    if (Player* player = playerOf(s.server, attacked))
        sendMail(*player,
                 !won       ? held
                 : rankLost ? dropped
                            : beaten,
                 {{"name", s.player().role().roleName}, {"rank", std::to_string(rankLost)}});
}

void fight(Session& s, const ArenaFightAsk& ask) {
    Player& player = s.player();
    LadderPlace* target = opponentOf(s, ask.uId);
    if (!target) return s.refuse<ArenaFightReply>(ArenaFightReply::ranksHaveChanged);
    // opponentOf has already put the player on the ladder by way of listFor, so placeOf adds
    // nobody here and target stays valid.
    LadderPlace& own = ladderOf(s.server).places[placeOf(s.server, player.role())];
    // Smaller ranks are better: the first ten can be attacked from rank 20, but not from 21.
    if (target->rank <= static_cast<std::int32_t>(top) && own.rank > mayMeetTheTop)
        return s.refuse<ArenaFightReply>(status::notYet);
    if (const int fault = spendAttempt(player)) return s.refuse<ArenaFightReply>(fault);

    ArenaFightReply reply;
    reply.fightReport = s.server.fights.resolve(lineUpOf(s.server, 1, sideOf(player)),
                                                lineUpOf(s.server, 2, *sideOf(s.server, target->who)), dice()());
    // Opponents behind the player can be fought too; winning there pays but moves nobody.
    const bool won = reply.fightReport.start > 0, climbs = won && target->rank < own.rank;
    // Has to come before the swap, after which target->who is the player himself.
    report(s, target->who, won, climbs ? own.rank : 0);
    if (climbs) {
        // The ranks stay where they are: if 15 beats 12, the player now stands in target's place
        // with 12, and the other holds 15.
        std::swap(target->who, own.who);
        climbTo(player, target->rank);
    }
    happened(player, Deed::arenaFought);
    // The rank is asked for after the climb, so a victory pays by the new place.
    auto [badges, experience, prizes] = reward(player, arenaRankOf(s.server, player), won);
    reply.money_hz = badges;
    reply.exp = experience;
    reply.items = std::move(prizes);
    reply.arenaList = listFor(s.server, player);
    reply.jjcCount = static_cast<std::int32_t>(player.property(property_index::ATHLETICS_COUT));
    s.reply(reply);
}

// Whoever stands below the player has lost already.
void sweep(Session& s, const ArenaSweepAsk& ask) {
    Player& player = s.player();
    const LadderPlace* target = opponentOf(s, ask.uId);
    if (!target) return s.refuse<ArenaSweepReply>(ArenaFightReply::ranksHaveChanged);
    if (target->rank < arenaRankOf(s.server, player)) return s.refuse<ArenaSweepReply>(status::notYet);
    if (const int fault = spendAttempt(player)) return s.refuse<ArenaSweepReply>(fault);
    happened(player, Deed::arenaFought);
    // No fight is resolved and no place changes: it pays like a victory at the present rank.
    auto [badges, experience, prizes] = reward(player, arenaRankOf(s.server, player), true);
    // Leaves the one prize that reward has given. min keeps an empty list empty, where a plain
    // resize to 1 would add a blank prize.
    prizes.resize(std::min<std::size_t>(1, prizes.size()));
    s.reply(ArenaSweepReply{ask.uId, static_cast<std::int32_t>(player.property(property_index::ATHLETICS_COUT)), badges,
                            experience, prizes});
}

void compare(Session& s, const ArenaCompareAsk& ask) {
    if (const auto side = sideOf(s.server, ask.tarId)) s.reply(ArenaCompareReply{*side});
    else s.refuse<ArenaCompareReply>(status::notHere);
}

// Among his peers, with some of them still above him.
const SeasonedPlayers wellKnown{[](Player& player) {
    constexpr std::size_t othersAbove = 11;
    // Place 11 counts from 0, so eleven stay above him; on a shorter ladder he stands last.
    stepIn(ladderOf(player.server()), othersAbove, player.role().roleId);
}};

const OpensWithLevel later{"athletics.AthleticsView", {114, ArenaFightAsk::id, ArenaAwardsAsk::id, ArenaAwardAsk::id}};
const Handlers arena{on<ArenaAsk>(show), on<ArenaFightAsk>(fight), on<ArenaSweepAsk>(sweep),
                     on<ArenaCompareAsk>(compare), on<ArenaRewardAsk>(rewardRank)};

}  // namespace

std::int32_t arenaRankOf(GameServer& server, Player& player) {
    // placeOf may add the player first, so whoever asks has a rank. The index is applied only
    // after it has returned.
    return ladderOf(server).places[placeOf(server, player.role())].rank;
}
