/*
 * Keeps a circle for each player, with his friends, the stamina passed between them and those he
 * has blocked, and answers the requests that read or change it. A friendship between two players
 * stands in both circles, so making or ending one touches both. An id without a player belongs to
 * an inhabitant, who has no circle: he accepts at once and his gifts are made up here. The number
 * of waiting gifts is also kept as a property, so code that changes a gift or drops a friend has
 * to call tellGifts afterwards. A new day reopens giving and clears what was taken, but leaves
 * waiting gifts where they are.
 */
#include "server/people.hpp"

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"

namespace {

using namespace friendship;

constexpr std::int32_t takenADay = 20;
constexpr std::size_t perPage = 10;

// One side's view of a friendship: given is what the owner sent today, gift what came from the
// friend. A gift goes from none to waits when it arrives, to taken when it is collected, and back
// to none on the next day.
struct Friend {
    enum Gift : std::int32_t { none, waits, taken };
    Id64 who;
    std::int32_t given{};  // 1: stamina, today
    std::int32_t gift{};   // his
    FIELDS(Friend, who, given, gift);
};
struct Circle {
    std::vector<Friend> friends;
    std::vector<Id64> blocked;  // who came last at the end
    std::int32_t taken{};       // gifts, today
    FIELDS(Circle, friends, blocked, taken);
};

Circle& circleOf(Player& player) { return player.state<Circle>(); }

// The pointer leads into the vector, so it holds only until a friend is added or removed. Null
// means that they are not friends.
Friend* friendOf(Player& player, Id64 who) {
    auto& friends = circleOf(player).friends;
    const auto found = std::ranges::find(friends, who, &Friend::who);
    return found == friends.end() ? nullptr : &*found;
}
bool blocks(Player& player, Id64 who) { return std::ranges::count(circleOf(player).blocked, who) > 0; }

// Who lives here without a player comes and goes with the hours.
std::int32_t awayFor(Id64 inhabitant) {
    constexpr std::int64_t hereFor = 4;
    // The id shifts the hours, so that they do not all leave together. With low = 5 in hour 100,
    // (35 + 100) % 12 = 3, which is below 4: he is here. An hour later the turn is 4 and he has
    // been away 1500 seconds; at turn 6 it is 4 hours and 1500 seconds.
    const std::int64_t turn = (inhabitant.low * 7 + GameServer::now() / anHour) % 12;
    return turn < hereFor ? 0 : static_cast<std::int32_t>((turn - hereFor) * (turn - hereFor) * anHour + 1500);
}

// --- the lists ---

std::int32_t waitingGifts(Player& player) {
    return static_cast<std::int32_t>(std::ranges::count(circleOf(player).friends, Friend::waits, &Friend::gift));
}
void tellGifts(Player& player) { player.setProperty(property_index::REAND_HAOYOUTL, waitingGifts(player)); }

void listFriends(Session& s, const FriendListAsk&) {
    Player& player = s.player();
    FriendListReply reply{.tlCount = waitingGifts(player)};
    // A friend whom seen cannot find is left out of the reply but keeps his place in the circle.
    for (const Friend& one : circleOf(player).friends)
        if (auto entry = seen(s.server, one.who)) {
            entry->isTl = one.given;
            reply.friendList.push_back(*entry);
        }
    s.reply(reply);
}

void listGifts(Session& s, const GiftListAsk&) {
    Player& player = s.player();
    GiftListReply reply{.canLingTl = takenADay - circleOf(player).taken};
    for (const Friend& one : circleOf(player).friends)
        if (auto entry = one.gift == Friend::none ? std::nullopt : seen(s.server, one.who)) {
            // The same field means something else here: in the friend list it tells that the
            // player has given, in this one that he has taken.
            entry->isTl = one.gift == Friend::taken;
            reply.friendList.push_back(*entry);
        }
    s.reply(reply);
}

// By a part of the name; without one, some whom he does not know yet.
void recommend(Session& s, const RecommendAsk& ask) {
    constexpr std::size_t most = 8;
    Player& player = s.player();
    std::vector<Id64> found;
    const auto consider = [&](Id64 who, const std::string& name) {
        const bool isNew = !friendOf(player, who) && !blocks(player, who);
        // A search by name also finds friends and blocked people; the test for new faces counts
        // only when no name was given. The player himself is left out either way.
        const bool fits = ask.roleName.empty() ? isNew : name.find(ask.roleName) != name.npos;
        if (fits && who != player.role().roleId) found.push_back(who);
    };
    for (auto& [account, other] : s.server.players())
        if (other.exists()) consider(other.role().roleId, other.role().roleName);
    for (const TeamSide& inhabitant : inhabitants(s.server)) consider(inhabitant.roleId, inhabitant.tarName);

    RecommendReply reply;
    while (!found.empty() && reply.friendList.size() < most) {
        // Without a name the choice is by lot, with one the first found come first. Erasing the
        // place afterwards keeps anybody from being drawn twice.
        const auto place = found.begin() + static_cast<std::ptrdiff_t>(ask.roleName.empty() ? chance(found.size()) : 0);
        reply.friendList.push_back(*seen(s.server, *place));
        found.erase(place);
    }
    s.reply(reply);
}

// --- friends ---

void befriend(Player& player, Id64 who) {
    circleOf(player).friends.push_back({who});
    happened(player, Deed::friendMade);
}

// Gives 0 when the two may become friends. The order decides which reason is told when several
// apply. It is asked when the application is made and again when it is accepted. For an inhabitant
// other is null, so his list cannot be full.
int faultBetween(Player& player, Id64 who) {
    Player* other = playerOf(player.server(), who);
    if (who == player.role().roleId) return yourself;
    if (friendOf(player, who)) return friendAlready;
    if (circleOf(player).friends.size() >= mostFriends) return tooManyFriends;
    if (other && circleOf(*other).friends.size() >= mostFriends) return heHasTooMany;
    if (const int silence = silenceBetween(player, who)) return silence;
    return sideOf(player.server(), who) ? 0 : static_cast<int>(status::notHere);
}

// Players are asked by mail; the doors of the others are open.
void askForFriendship(Session& s, const BefriendAsk& ask) {
    constexpr std::int32_t application = 100002;
    Player& player = s.player();
    if (const int fault = faultBetween(player, ask.roleId)) return s.refuse<BefriendReply>(fault);
    Player* other = playerOf(s.server, ask.roleId);
    // Nobody waits for an answer here, and there is no second circle to write to.
    if (!other) befriend(player, ask.roleId);
    else if (!waitsFor(*other, mail::friendship, player.role().roleId))
        sendMail(*other, application, {{"name", player.role().roleName}}, player.role().roleId);
    s.reply(BefriendReply{});
}

const MailAnswer agreed{mail::friendship, [](Session& s, const MailRecord& mail) {
                            Player& player = s.player();
                            // Lists may have filled, or one may have blocked the other, since the
                            // mail was sent. A fault ends it before either circle is changed.
                            if (const int fault = faultBetween(player, mail.sendRoleId)) return fault;
                            befriend(player, mail.sendRoleId);
                            Player* other = playerOf(s.server, mail.sendRoleId);
                            // The sender may already have this player in his circle; a second
                            // entry would count twice against his limit.
                            if (other && !friendOf(*other, player.role().roleId))
                                befriend(*other, player.role().roleId);
                            return 0;
                        }};

void part(Player& player, Id64 who) {
    std::erase_if(circleOf(player).friends, [who](const Friend& one) { return one.who == who; });
}
void unfriend(Session& s, const UnfriendAsk& ask) {
    part(s.player(), ask.roleId);
    if (Player* other = playerOf(s.server, ask.roleId)) part(*other, s.player().role().roleId);
    // A gift that was still waiting went with the entry, so the number may have dropped.
    tellGifts(s.player());
    s.reply(UnfriendReply{ask.roleId});
}

// --- stamina ---

void receive(Player& player, Id64 from) {
    // Does nothing when the receiver does not have the giver in his own circle. A gift that still
    // waits is not doubled, since only its state is kept.
    Friend* giver = friendOf(player, from);
    if (!giver) return;
    giver->gift = Friend::waits;
    tellGifts(player);
}

// Who lives here returns the favour at once.
void give(Session& s, const GiveStaminaAsk& ask) {
    Player& player = s.player();
    Friend* one = friendOf(player, ask.roleId);
    if (!one) return s.refuse<GiveStaminaReply>(noFriend);
    // Marks and tests in one step: the old value tells whether today's gift had already gone out.
    if (std::exchange(one->given, 1)) return s.refuse<GiveStaminaReply>(givenToday);
    if (Player* other = playerOf(s.server, ask.roleId)) receive(*other, player.role().roleId);
    else if (one->gift == Friend::none) receive(player, ask.roleId);
    happened(player, Deed::staminaGiven);
    s.reply(GiveStaminaReply{ask.roleId});
}

void take(Session& s, const TakeStaminaAsk& ask) {
    Player& player = s.player();
    Circle& circle = circleOf(player);
    const std::int64_t room = player.property(property_index::MAX_TILI) - player.property(property_index::TILI);
    if (room <= 0) return s.refuse<TakeStaminaReply>(staminaFull);
    std::int64_t count = 0;
    // One gift is one stamina, so both limits count in the same unit. With 117 of 120 stamina and
    // 18 taken today there is room for 3 but only 2 are left: two gifts are taken and a third goes
    // on waiting.
    const std::int64_t most = std::min<std::int64_t>(room, takenADay - circle.taken);
    // Without a roleId the whole circle is gone through in its order, until the limit is reached.
    for (Friend& one : circle.friends)
        if (one.gift == Friend::waits && (!ask.roleId || one.who == ask.roleId) && count < most)
            one.gift = Friend::taken, ++count;
    // Reached both when no fitting gift waits and when the day's number is used up.
    if (count == 0) return s.refuse<TakeStaminaReply>(nothingLeftToday);
    circle.taken += static_cast<std::int32_t>(count);
    player.setProperty(property_index::TILI, player.property(property_index::TILI) + count);
    tellGifts(player);
    s.reply(TakeStaminaReply{ask.roleId});
}

const NewDays anotherDay{[](Player& player) {
    Circle& circle = circleOf(player);
    circle.taken = 0;
    for (Friend& one : circle.friends) {
        one.given = 0;
        // Only collected gifts are cleared; one that was not fetched can still be taken today.
        if (one.gift == Friend::taken) one.gift = Friend::none;
        // Inhabitants send something on about half of the days. Players are left out, as theirs
        // come through give.
        if (!playerOf(player.server(), one.who) && chance(2)) one.gift = Friend::waits;
    }
    tellGifts(player);
}};

// --- the black list ---

void listBlocked(Session& s, const BlackListAsk& ask) {
    const auto& blocked = circleOf(s.player()).blocked;
    // Pages count from 1. A lower number would turn into a huge index once it is made unsigned
    // below.
    const std::int32_t page = std::max(1, ask.page);
    BlackListReply reply{.page = page, .total = static_cast<std::int32_t>(blocked.size())};
    // Page 2 starts at index 10. A page past the end gives an empty list with the right total.
    for (std::size_t at = static_cast<std::size_t>(page - 1) * perPage; at < blocked.size(); ++at)
        if (const auto entry = seen(s.server, blocked[at]); entry && reply.blackList.size() < perPage)
            reply.blackList.push_back(*entry);
    s.reply(reply);
}

void block(Session& s, const BlockAsk& ask) {
    Player& player = s.player();
    auto& blocked = circleOf(player).blocked;
    // For a removal this is all the work. For an addition it prevents doubles, moves a known name
    // to the end and frees his place before the limit is tested, so blocking him again on a full
    // list still works.
    std::erase(blocked, ask.roleId);
    if (ask.reqType == BlockAsk::add) {
        const auto most = static_cast<std::size_t>(constant("black_name_list_limit").integer());
        if (blocked.size() >= most) return s.refuse<BlockReply>(blackListFull);
        if (ask.roleId == player.role().roleId || !sideOf(s.server, ask.roleId))
            return s.refuse<BlockReply>(status::notUsable);
        blocked.push_back(ask.roleId);
    }
    s.reply(BlockReply{ask.reqType});
}

void showCard(Session& s, const PlayerCardAsk& ask) {
    // A listTime of 0 stands for being here, which is what isOnline is read from.
    const auto one = seen(s.server, ask.roleId);
    if (!one) return s.refuse<PlayerCardReply>(status::notHere);
    s.reply(PlayerCardReply{.roleId = one->roleId,
                            .roleName = one->roleName,
                            .guildName = one->guildName,
                            .roleLevel = one->roleLevel,
                            .power = one->power,
                            .vipLevel = one->vipLevel,
                            .vipIcon = one->roleIcon,
                            .isOnline = one->listTime == 0,
                            .isFriend = friendOf(s.player(), ask.roleId) != nullptr,
                            .blackName = blocks(s.player(), ask.roleId)});
}

const Handlers people{
    on<FriendListAsk>(listFriends),    on<GiftListAsk>(listGifts),    on<RecommendAsk>(recommend),
    on<BefriendAsk>(askForFriendship), on<UnfriendAsk>(unfriend),     on<GiveStaminaAsk>(give),
    on<TakeStaminaAsk>(take),          on<BlackListAsk>(listBlocked), on<BlockAsk>(block),
    on<PlayerCardAsk>(showCard),
};

const SeasonedPlayers oldFriends{[](Player& player) {
    constexpr std::size_t friends = 12, blocked = 3;
    const auto& others = inhabitants(player.server());
    // Takes every fifth inhabitant, up to place 55, so there must be at least 56 of them.
    for (std::size_t at = 0; at < friends; ++at) {
        befriend(player, others[at * 5].roleId);
        // Places 0, 3, 6 and 9 bring nothing; the other eight friends have a gift waiting.
        circleOf(player).friends.back().gift = at % 3 == 0 ? Friend::none : Friend::waits;
    }
    for (std::size_t at = 0; at < blocked; ++at) circleOf(player).blocked.push_back(others[at * 7 + 1].roleId);
    tellGifts(player);
}};

}  // namespace

std::vector<Id64> friendsOf(Player& player) {
    std::vector<Id64> all;
    for (const Friend& one : circleOf(player).friends) all.push_back(one.who);
    return all;
}

// Fills in what players and inhabitants have in common, then corrects it for players. Nothing
// comes back for an id that sideOf does not know.
std::optional<Acquaintance> seen(GameServer& server, Id64 who) {
    const auto side = sideOf(server, who);
    if (!side) return {};
    Acquaintance one{.roleId = who,
                     .roleName = side->tarName,
                     .guildName = guildNames(server)[who],
                     .roleLevel = side->tarLvl,
                     .lev = side->tarLvl,
                     .power = side->tarPower,
                     .roleIcon = side->vipIcon,
                     .listTime = awayFor(who)};
    if (Player* player = playerOf(server, who)) {
        one.vipLevel = player->role().vip;
        // Somebody who left ten seconds ago is told as 60 seconds away, because a small number
        // could be 0, and that means here.
        const std::int64_t away = std::max<std::int64_t>(60, GameServer::now() - player->seenAt());
        one.listTime = player->session ? 0 : static_cast<std::int32_t>(away);
    }
    return one;
}

int silenceBetween(Player& player, Id64 other) {
    Player* person = playerOf(player.server(), other);
    // An inhabitant has no black list, so only the player's own side can count with him.
    const bool his = blocks(player, other), theirs = person && blocks(*person, player.role().roleId);
    return his && theirs ? bothBlock : his ? youBlockHim : theirs ? heBlocksYou : 0;
}
