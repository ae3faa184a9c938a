/*
 * Turns a red bag item into money that is shared out among those who ask for it, in the whole
 * world or in one guild. Sending uses up the item, stores the bag in the state of the world and
 * announces its id in chat; grabbing finds the bag by that id, draws a share and pays it out. The
 * remainder is not stored: it is reckoned each time from the item's row and the shares already
 * given. After a player's grab an inhabitant may take a share too.
 */
#include "server/red_bags.hpp"

#include "message/item_kinds.hpp"
#include "message/red_bags.hpp"
#include "message/rules/words.hpp"
#include "server/chance.hpp"
#include "server/chat.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"

namespace {

struct RedBag {
    Id64 id;
    ItemId mId{};
    Id64 guild;  // none: for all
    std::vector<RedBagShare> shares;
    FIELDS(RedBag, id, mId, guild, shares);
};
struct RedBags {
    std::vector<RedBag> bags;  // the newest last
    // Counts on even when old bags are dropped, so that ids do not repeat as they would if they
    // came from the size of the list.
    std::int32_t made{};
    FIELDS(RedBags, bags, made);
};

void send(Session& s, const SendRedBagAsk& ask) {
    constexpr std::size_t remembered = 100;
    Player& player = s.player();
    PackItem* bag = player.item(ask.index);
    if (!bag || bag->mId != ask.mId || !isRedBag(ask.mId)) return s.refuse<SendRedBagReply>(status::notUsable);
    const std::string blessing = readable(ask.contentStr);
    if (const int flaw = flawOf(blessing, chat::blessing)) return s.refuse<SendRedBagReply>(flaw);
    const bool forGuild = s.server.items.find(ask.mId)->ext03 == money::guildPoints;
    if (forGuild && !player.role().guildId) return s.refuse<SendRedBagReply>(SendRedBagReply::noGuild);
    // The item goes after the last check, so a refused request costs nothing.
    player.takeFrom(*bag, 1);

    auto& all = s.server.world.of<RedBags>();
    const Id64 id(3, static_cast<std::uint32_t>(++all.made));
    all.bags.push_back({id, ask.mId, forGuild ? player.role().guildId : Id64()});
    // The 101st bag pushes out the oldest, even if shares are left in it; whoever grabs that one
    // is told it is gone.
    if (all.bags.size() > remembered) all.bags.erase(all.bags.begin());
    ChatPush push = spokenBy(player, blessing, forGuild ? chat::guildRedBag : chat::worldRedBag);
    push.ext01 = id;
    if (forGuild) tellGuild(player, push);
    else s.server.pushToAll(push);
    happened(player, Deed::redBagSent);
    s.reply(SendRedBagReply{});
}

void add(const ItemRow& row, RedBag& bag, RedBagShare share) {
    // ext02 is the whole amount and ext01 the number of shares. With 100 for 3 and one share of 30
    // given, the next is drawn from 70 for 2.
    std::int64_t left = row.ext02;
    for (const RedBagShare& one : bag.shares) left -= one.moneyZs;
    share.moneyZs = nextShare(left, row.ext01 - std::ssize(bag.shares));
    bag.shares.push_back(std::move(share));
    if (std::ssize(bag.shares) < row.ext01) return;
    // Runs once, when the last share is given. Of equal shares the earliest is marked.
    std::ranges::max_element(bag.shares, {}, &RedBagShare::moneyZs)->flag = RedBagShare::luckiest;
}

// An inhabitant is quick as well, as long as there is enough for all players.
void letSomebodyElse(GameServer& server, const ItemRow& row, RedBag& bag) {
    // With 5 shares left and 5 players nobody else steps in; with 6 left an inhabitant may. Bags
    // for a guild are left to its members.
    if (row.ext01 - std::ssize(bag.shares) <= std::ssize(server.players()) || bag.guild) return;
    const auto& others = inhabitants(server);
    const TeamSide& one = others[chance(others.size())];
    // If the one drawn already has a share, nothing happens; there is no second draw.
    if (!std::ranges::count(bag.shares, one.roleId, &RedBagShare::roleId))
        add(row, bag, {one.roleId, one.tarName, one.vipIcon});
}

void grab(Session& s, const GrabAsk& ask) {
    Player& player = s.player();
    auto& bags = s.server.world.of<RedBags>().bags;
    const auto bag = std::ranges::find(bags, ask.hbId, &RedBag::id);
    if (bag == bags.end() || (bag->guild && bag->guild != player.role().guildId))
        return s.refuse<GrabReply>(GrabReply::gone);
    const ItemRow& row = *s.server.items.find(bag->mId);
    const RoleInfo& role = player.role();
    GrabReply reply{.hbId = ask.hbId, .flag = GrabReply::got, .mId = bag->mId};
    const auto own = std::ranges::find(bag->shares, role.roleId, &RedBagShare::roleId);
    // Tested before the bag is found empty, so that someone who had a share still sees his amount
    // when all are gone.
    if (own != bag->shares.end()) {
        reply.flag = GrabReply::hadOne;
        reply.moneyZs = own->moneyZs;
    } else if (std::ssize(bag->shares) >= row.ext01) {
        reply.flag = GrabReply::empty;
    } else {
        add(row, *bag, {role.roleId, role.roleName, role.vipIcon});
        // Must be read before letSomebodyElse, which may append another share to the same list.
        reply.moneyZs = bag->shares.back().moneyZs;
        player.earn(row.ext03, reply.moneyZs);
        letSomebodyElse(s.server, row, *bag);
    }
    reply.awards = bag->shares;
    s.reply(reply);
}

const OpensWithLevel later{"redBag", {1183}};
const Handlers redBags{on<SendRedBagAsk>(send), on<GrabAsk>(grab)};

}  // namespace

std::int64_t nextShare(std::int64_t left, std::int64_t people) {
    // The last one gets all that is left. Otherwise the draw stays below twice the average: 100
    // left for 4 gives 1 to 49. It needs at least 1 left per person; with 4 left for 4 the share
    // is exactly 1.
    return people <= 1 ? left : 1 + static_cast<std::int64_t>(chance(static_cast<std::size_t>(2 * left / people - 1)));
}
