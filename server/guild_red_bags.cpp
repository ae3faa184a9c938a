// The guild's red bags, and the chests that many of them open.
#include "message/guild_red_bags.hpp"

#include "message/rules/constants.hpp"
#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/people.hpp"
#include "server/red_bags.hpp"

namespace {

// Lets guild members send bags of money, take one share each from a bag, and open daily chests
// once the guild has sent enough bags. AllGuildBags is shared by the whole world and has a
// BagsOfGuild for each guild looked at so far; OwnGuildBags is what one player did today. Requests
// and marks reach a guild's bags through bagsOf(), which first catches up on what members without
// a player did and drops old bags. Then send() adds a bag by put(), and grab() draws a share by
// take(). Sending and opening a chest are also noted with the player.
struct BagShare {
    Id64 who;
    std::int64_t amount{}, at{};
    FIELDS(BagShare, who, amount, at);
};
// `holds` is the sum at the start and isn't lowered as shares go: what remains is worked out from
// `shares`, so no share may be removed while the bag lives.
struct SentBag {
    Id64 id, from;
    std::int32_t kind{}, count{};
    std::int64_t holds{}, at{};
    std::vector<BagShare> shares;
    FIELDS(SentBag, id, from, kind, count, holds, at, shares);

    bool has(Id64 who) const { return std::ranges::count(shares, who, &BagShare::who) > 0; }
    std::int64_t left() const { return count - std::ssize(shares); }
};
struct BagsOfGuild {
    Id64 guild;
    std::int64_t at{};          // up to which its members have done what they wanted to
    std::vector<SentBag> bags;  // of one day, the newest first
    FIELDS(BagsOfGuild, guild, at, bags);
};
// `made` counts the bags of all guilds together and isn't lowered when bags are dropped, so two
// guilds don't get the same bag id.
struct AllGuildBags {
    std::vector<BagsOfGuild> guilds;
    std::int32_t made{};
    FIELDS(AllGuildBags, guilds, made);
};
// Erasing moves the records behind it, so a reference from bagsOf() must not be kept across the
// end of a guild.
const GuildsGone returned{[](GameServer& server, Id64 guild) {
    std::erase_if(server.world.of<AllGuildBags>().guilds,
                  [guild](const BagsOfGuild& one) { return one.guild == guild; });
}};

// Kept with the player and not with the guild: whoever changes guilds can't send the same kind or
// open the same chest again that day.
struct OwnGuildBags {                        // of this day
    std::vector<std::int32_t> sent, opened;  // kinds, chests: in each guild they are the same
    FIELDS(OwnGuildBags, sent, opened);
};

// Null for an index outside the list of the guild's level; send() checks what the client asked by
// it and also ends its loop on it. The level itself must have a row.
const GuildRedBagKind* kindAt(const Guild& guild, std::int32_t kind) {
    const auto& kinds = guildTables().redBags.find(guild.level)->red_bag_list;
    return kind >= 0 && kind < std::ssize(kinds) ? &kinds[static_cast<std::size_t>(kind)] : nullptr;
}

// The kind must exist at the guild's present level, as the row is used unchecked. Inserting in
// front keeps the newest first, but moves the other bags: pointers to them are void afterwards.
void put(GameServer& server, BagsOfGuild& own, const Guild& guild, Id64 from, std::int32_t kind, std::int64_t at) {
    const GuildRedBagKind& row = *kindAt(guild, kind);
    const Id64 id(5, static_cast<std::uint32_t>(++server.world.of<AllGuildBags>().made));
    own.bags.insert(own.bags.begin(), {id, from, kind, row.shares, row.holds, at});
}

// Needs at least one share left. The share is reckoned before it is added, so it is itself among
// those left: of 10 shares and 100 in money, with 3 taken for 30 together, nextShare() gets 70 and
// 7.
std::int64_t take(SentBag& bag, Id64 who, std::int64_t at) {
    std::int64_t money = bag.holds;
    for (const BagShare& share : bag.shares) money -= share.amount;
    bag.shares.push_back({who, nextShare(money, bag.left()), at});
    return bag.shares.back().amount;
}

// --- members who live here without a player ---

void letSomebodySend(GameServer& server, BagsOfGuild& own, const Guild& guild, std::int64_t at) {
    constexpr std::size_t seats = 44, kinds = 3;
    // The draw goes over 44 seats, not over the members there are, and an empty seat or a player's
    // seat sends nothing. So a guild with 11 members has somebody in 11 of 44 seats, and small
    // guilds get fewer bags.
    const std::size_t who = fated(seats, {guild.id.low, at, 115});
    if (who >= guild.members.size() || playerOf(server, guild.members[who].who)) return;
    const Id64 from = guild.members[who].who;
    const auto kind = static_cast<std::int32_t>(fated(kinds, {at, guild.id.low, 115}));
    // The same rule as for players: one bag of a kind from each sender in a day.
    const auto isAnother = [&](const SentBag& bag) {
        return bag.from == from && bag.kind == kind && sameDay(bag.at, at);
    };
    if (std::ranges::none_of(own.bags, isAnother)) put(server, own, guild, from, kind, at);
}

// They leave a share to each player.
void letSomebodyTake(GameServer& server, SentBag& bag, const Guild& guild, std::int64_t at) {
    std::vector<Id64> others;
    std::int64_t players = 0;
    for (const GuildMember& member : guild.members) {
        if (bag.has(member.who)) continue;
        if (playerOf(server, member.who)) ++players;
        else others.push_back(member.who);
    }
    // Only players without a share in this bag are counted. With 5 left and 4 such players one
    // share may go; with 4 left it stays for them. The count is taken anew at each call, so it
    // follows whoever joins or has taken.
    if (!others.empty() && bag.left() > players) take(bag, others[chance(others.size())], at);
}

// Brings the guild's bags up to now and makes an empty record at the first call. The reference
// holds until a record is added for another guild or one is erased, so use it within the request.
BagsOfGuild& bagsOf(GameServer& server, const Guild& guild) {
    constexpr std::int64_t moment = 1200;
    auto& all = server.world.of<AllGuildBags>().guilds;
    const auto found = std::ranges::find(all, guild.id, &BagsOfGuild::guild);
    BagsOfGuild& own = found == all.end() ? all.emplace_back(BagsOfGuild{guild.id}) : *found;
    const std::int64_t now = GameServer::now();
    // A new record begins at 0, and a guild may have been left alone for long. Older time is
    // skipped, as its bags would be dropped below anyway; this bounds the loop to 72 steps of 1200
    // seconds.
    if (passedSince(own.at, now) > aDay) own.at = now - aDay;
    // `at` moves by whole steps, and the rest waits for the next call: 3000 seconds make two steps
    // and leave 600. In each step somebody may send first, then one member may take from each bag,
    // the new one included. Sending has to come before the loop over the bags, since it inserts
    // into them.
    while (own.at + moment <= now) {
        own.at += moment;
        letSomebodySend(server, own, guild, own.at);
        for (SentBag& bag : own.bags) letSomebodyTake(server, bag, guild, own.at);
    }
    std::erase_if(own.bags, [now](const SentBag& bag) { return now - bag.at > aDay; });
    return own;
}

// --- what the client reads of them ---

GuildBag shown(GameServer& server, const SentBag& bag) {
    const auto sender = seen(server, bag.from);
    return {.redBagId = bag.id,
            .type = bag.kind,
            .sendRedBagPlayerName = sender ? sender->roleName : "",
            .sendRedBagPlayerIcon = sender ? sender->roleIcon : 0,
            .count = bag.count,
            .totalMoney = bag.holds};
}
// `share` has to be the very element in bag.shares, not a copy, since the best one is recognised
// by its address. There is no best before the last share is gone; among equal amounts it is the
// earliest taken.
GuildBagShare shown(GameServer& server, const SentBag& bag, const BagShare& share) {
    const auto who = seen(server, share.who);
    const bool isBest = bag.left() == 0 && &share == &*std::ranges::max_element(bag.shares, {}, &BagShare::amount);
    return {bag.id, who ? who->roleName : "", who ? who->roleIcon : 0, share.amount, bag.kind, isBest};
}
std::vector<GuildBagShare> sharesOf(GameServer& server, const SentBag& bag) {
    std::vector<GuildBagShare> shares;
    for (const BagShare& share : bag.shares) shares.push_back(shown(server, bag, share));
    return shares;
}
// Gathers pointers to the shares of all bags, as the bags are ordered by when they were sent and
// not by when somebody took from them. Sorted by time the newest come first, and only then is the
// list cut to the limit.
std::vector<GuildBagShare> latestShares(GameServer& server, const BagsOfGuild& own) {
    const auto shownAtMost = static_cast<std::size_t>(constant("guild_red_bag_show_limit").integer());
    std::vector<std::pair<const SentBag*, const BagShare*>> all;
    for (const SentBag& bag : own.bags)
        for (const BagShare& share : bag.shares) all.emplace_back(&bag, &share);
    std::ranges::stable_sort(all, std::greater(), [](const auto& one) { return one.second->at; });
    if (all.size() > shownAtMost) all.resize(shownAtMost);
    std::vector<GuildBagShare> latest;
    for (const auto& [bag, share] : all) latest.push_back(shown(server, *bag, *share));
    return latest;
}

// What the player can still take from, his own bags included. The pointers lead into own.bags and
// end with the next bag added or dropped.
std::vector<const SentBag*> bagsFor(Player& player, const BagsOfGuild& own) {
    std::vector<const SentBag*> open;
    for (const SentBag& bag : own.bags)
        if (bag.left() > 0 && !bag.has(player.role().roleId)) open.push_back(&bag);
    return open;
}

// Bags are kept for a day after sending, so some of yesterday's may still be there: these can be
// grabbed but don't count for today's chests.
std::int32_t sentToday(const BagsOfGuild& own) {
    return static_cast<std::int32_t>(
        std::ranges::count_if(own.bags, [](const SentBag& bag) { return isToday(bag.at); }));
}
// By place from 0. A chest that isn't reached yet has no entry, which openChest() takes as its
// refusal. Opened is asked first, so it stays opened even in a guild that has sent fewer bags.
std::map<std::int32_t, std::int32_t> chestsFor(Player& player, const BagsOfGuild& own) {
    std::map<std::int32_t, std::int32_t> states;
    for (std::int32_t place = 0; const WelfareChest& chest : welfareChests()) {
        const bool isOpened = std::ranges::count(player.state<OwnGuildBags>().opened, place) > 0;
        if (isOpened) states[place] = guild::chestOpened;
        else if (sentToday(own) >= chest.needed) states[place] = guild::chestWaits;
        ++place;
    }
    return states;
}

const Updates marks{[](Player& player) {
    using namespace property_index;
    if (!player.exists()) return;
    const Guild* guild = player.role().guildId ? guildOf(player) : nullptr;
    // Both start at 0, so that the marks of a player without a guild go out.
    std::int64_t bags = 0, chests = 0;
    if (guild) {
        const BagsOfGuild& own = bagsOf(player.server(), *guild);
        bags = !bagsFor(player, own).empty();
        for (const auto& [chest, state] : chestsFor(player, own)) chests |= state == guild::chestWaits;
    }
    for (const auto& [id, value] : {std::pair(RED_REDBAG, bags), {RED_WELFARE, chests}})
        if (player.property(id) != value) player.setProperty(id, value);
}};

const NewDays nextDay{[](Player& player) { player.state<OwnGuildBags>() = {}; }};

// --- requests ---

int sendFault(Player& player, const GuildRedBagKind* kind, std::int32_t index) {
    if (!kind) return status::notUsable;
    if (player.level() < constant("guild_red_bag_send_level_limit").integer()) return status::notYet;
    if (std::ranges::count(player.state<OwnGuildBags>().sent, index)) return status::usedUp;
    return player.pay(money::diamonds, kind->price) ? 0 : static_cast<int>(status::tooFewDiamonds);
}

// Any type other than buying just gets the present state. The fields of the reply are read after
// the purchase, so they include it.
void send(Session& s, const SendGuildBagAsk& ask) {
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (!guild) return s.refuse<SendGuildBagReply>(guild::noGuild);
    std::vector<std::int32_t>& sent = player.state<OwnGuildBags>().sent;
    if (ask.type == SendGuildBagAsk::buy) {
        const GuildRedBagKind* kind = kindAt(*guild, ask.index);
        if (const int fault = sendFault(player, kind, ask.index)) return s.refuse<SendGuildBagReply>(fault);
        // put() finds the kind again by the guild's level. It therefore comes before contribute(),
        // so that the bag is of the row that was paid for.
        put(s.server, bagsOf(s.server, *guild), *guild, player.role().roleId, ask.index, GameServer::now());
        sent.push_back(ask.index);
        contribute(player, kind->points, kind->exp);
        happened(player, Deed::redBagSent);
        for (Player* other : playersIn(s.server, *guild))
            if (other != &player) other->setProperty(property_index::RED_BAG_PUSH, 1);
    }
    SendGuildBagReply reply{.guildLevel = guild->level, .guildExp = guild->exp};
    for (std::int32_t kind = 0; kindAt(*guild, kind); ++kind)
        reply.redBagState[kind] = std::ranges::count(sent, kind) > 0;
    s.reply(reply);
}

// Pages count from 0. With 21 open bags there are (21 + 9) / 10 = 3 pages, and the last holds one
// bag; a page outside these is answered with an empty list.
void listBags(Session& s, const GuildBagsAsk& ask) {
    constexpr std::int32_t perPage = 10;
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildBagsReply>(guild::noGuild);
    const auto open = bagsFor(s.player(), bagsOf(s.server, *guild));
    GuildBagsReply reply{.curPage = ask.page,
                         .totalPage = (static_cast<std::int32_t>(open.size()) + perPage - 1) / perPage};
    for (std::size_t place = 0; place < open.size(); ++place)
        if (static_cast<std::int32_t>(place) / perPage == ask.page)
            reply.robRedBagList.push_back(shown(s.server, *open[place]));
    s.reply(reply);
}

// The pointer is void once a bag is added or dropped, so bagsOf() must be called before this and
// not again while it is in use.
SentBag* findBag(BagsOfGuild& own, Id64 id) {
    const auto found = std::ranges::find(own.bags, id, &SentBag::id);
    return found == own.bags.end() ? nullptr : &*found;
}

void grab(Session& s, const GrabGuildBagAsk& ask) {
    Player& player = s.player();
    Guild* guild = guildOf(player);
    if (!guild) return s.refuse<GrabGuildBagReply>(guild::noGuild);
    BagsOfGuild& own = bagsOf(s.server, *guild);
    SentBag* bag = findBag(own, ask.redBagId);
    const Id64 who = player.role().roleId;
    // A bag that is gone, one that is empty and one he already has a share of get the same
    // refusal. This also gives take() the free share it needs.
    if (!bag || bag->left() < 1 || bag->has(who)) return s.refuse<GrabGuildBagReply>(status::notHere);
    player.earn(guild::moneyIn(bag->kind), take(*bag, who, GameServer::now()));
    // Another member may follow at once. The player has his share by now, so none is held back for
    // him, and the reply already shows what the other took.
    letSomebodyTake(s.server, *bag, *guild, GameServer::now());
    s.reply(GrabGuildBagReply{sharesOf(s.server, *bag), shown(s.server, *bag), latestShares(s.server, own)});
}

// Asks for no share of his own and no share left: a finished bag can be looked at until it is
// dropped.
void listShares(Session& s, const GuildBagSharesAsk& ask) {
    const Guild* guild = guildOf(s.player());
    const SentBag* bag = guild ? findBag(bagsOf(s.server, *guild), ask.redBagId) : nullptr;
    if (!bag) return s.refuse<GuildBagSharesReply>(status::notHere);
    s.reply(GuildBagSharesReply{sharesOf(s.server, *bag), shown(s.server, *bag)});
}

void listRecords(Session& s, const GuildBagRecordsAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildBagRecordsReply>(guild::noGuild);
    s.reply(GuildBagRecordsReply{latestShares(s.server, bagsOf(s.server, *guild))});
}

void showWelfare(Session& s, const WelfareAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<WelfareReply>(guild::noGuild);
    const BagsOfGuild& own = bagsOf(s.server, *guild);
    s.reply(WelfareReply{sentToday(own), chestsFor(s.player(), own)});
}

void openChest(Session& s, const WelfareChestAsk& ask) {
    Player& player = s.player();
    const Guild* guild = guildOf(player);
    if (!guild) return s.refuse<WelfareChestReply>(guild::noGuild);
    const BagsOfGuild& own = bagsOf(s.server, *guild);
    const auto states = chestsFor(player, own);
    const auto state = states.find(ask.index);
    // Also catches an index that belongs to no chest, so the lookup in welfareChests() below gets
    // a place that exists.
    if (state == states.end()) return s.refuse<WelfareChestReply>(status::notYet);
    if (state->second == guild::chestOpened) return s.refuse<WelfareChestReply>(status::usedUp);
    const ItemEntries& items = welfareChests()[static_cast<std::size_t>(ask.index)].awards;
    if (!hasRoom(player, items)) return s.refuse<WelfareChestReply>(status::bagFull);
    // Noted after the check for room, so that a full bag doesn't use up the chest, and before the
    // reply, which then shows it as opened.
    player.state<OwnGuildBags>().opened.push_back(ask.index);
    player.give(items);
    s.reply(WelfareChestReply{chestsFor(player, own), items});
}

const Handlers redBags{on<SendGuildBagAsk>(send),
                       on<GuildBagsAsk>(listBags, {property_index::RED_REDBAG}),
                       on<GrabGuildBagAsk>(grab, {property_index::RED_REDBAG}),
                       on<GuildBagSharesAsk>(listShares),
                       on<GuildBagRecordsAsk>(listRecords),
                       on<WelfareAsk>(showWelfare),
                       on<WelfareChestAsk>(openChest, {property_index::RED_WELFARE})};

}  // namespace
