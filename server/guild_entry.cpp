// How somebody comes into a guild: he finds one, is asked in, or founds his own. And what its leaders say about that.
#include "message/rules/constants.hpp"
#include "server/chat.hpp"
#include "server/deeds.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"

namespace {

// --- which there are ---

bool hasApplied(const Guild& guild, Id64 who) { return std::ranges::count(guild.applicants, who, &Applicant::who) > 0; }

// Says nothing about whether the guild is open: one that is closed can still be applied to, and
// its leaders decide.
bool takesIn(Guild& guild, Player& player) { return !guild.isFull() && player.role().power >= guild.minPower; }

// Those that he could join come first.
std::vector<RankedGuild> guildsFor(Player& player) {
    std::vector<RankedGuild> all = rankedGuilds(player.server());
    // Stable, so both halves keep their ranking: if only B and D would take him, the ranked A, B,
    // C, D become B, D, A, C.
    std::ranges::stable_partition(all, [&](const RankedGuild& one) { return takesIn(*one.guild, player); });
    return all;
}

constexpr std::int32_t perPage = 10;
// Rounds up: 21 rows give 30 / 10 = 3 pages, none give 0. With a place in the ranking instead of a
// number of rows it tells the page of that place: 10 is on page 1, 11 on page 2.
std::int32_t pagesFor(std::int32_t rows) { return (rows + perPage - 1) / perPage; }

void search(Session& s, const GuildSearchAsk& ask) {
    Player& player = s.player();
    const std::int32_t page = std::max(1, ask.pageIndex);
    GuildSearchReply reply;
    std::int32_t found = 0;
    for (const auto& [guild, power] : guildsFor(player)) {
        // The name is tested first, so `found` counts matches alone, and it counts those on other
        // pages too, since `maxPage` is made from it. The twelfth match sees 11 / 10 = 1 and
        // belongs to page 2. An empty name matches every guild.
        if (guild->name.find(ask.guildName) == std::string::npos || found++ / perPage != page - 1) continue;
        reply.guildList.push_back({.guildId = guild->id,
                                   .guildIcon = guild->icon,
                                   .guildLevel = guild->level,
                                   .guildName = guild->name,
                                   .adminName = sideOf(s.server, guild->leader().who)->tarName,
                                   .fbId = guild->stage,
                                   .guildPower = power,
                                   .count = static_cast<std::int32_t>(guild->members.size()),
                                   .isShenqing = hasApplied(*guild, player.role().roleId),
                                   .minPower = guild->minPower});
    }
    reply.maxPage = pagesFor(found);
    s.reply(reply);
}

void rank(Session& s, const GuildRankAsk& ask) {
    const auto all = rankedGuilds(s.server);
    const Guild* own = guildOf(s.player());
    GuildRankReply reply{.pageMax = pagesFor(static_cast<std::int32_t>(all.size()))};
    for (std::int32_t place = 1; const auto& [guild, power] : all) {
        if (guild == own) reply.selfRank = place;
        if (pagesFor(place) == std::max(1, ask.pageIndex))
            reply.rankInfos.push_back({.rank = place,
                                       .guildId = guild->id,
                                       .guildIcon = guild->icon,
                                       .guildLevel = guild->level,
                                       .adminName = sideOf(s.server, guild->leader().who)->tarName,
                                       .guildName = guild->name,
                                       .guildCount = static_cast<std::int32_t>(guild->members.size()),
                                       .guildPower = power});
        ++place;
    }
    s.reply(reply);
}

// --- to found one ---

int foundingFault(Player& player, const FoundGuildAsk& ask) {
    if (guildOf(player)) return guild::memberAlready;
    if (ask.icon < 1 || ask.icon > guild::icons) return status::notUsable;
    if (const int fault = guildNameFault(player.server(), ask.guildName)) return fault;
    if (player.level() < constant("guild_lv_limit").integer()) return status::notYet;
    // Paying comes last because it takes the diamonds: a fault found after it would cost the
    // player his money. A result of 0 means that he has paid, so this must be called once for each
    // founding.
    return player.pay(money::diamonds, guild::founding) ? 0 : static_cast<int>(status::tooFewDiamonds);
}

void found(Session& s, const FoundGuildAsk& ask) {
    if (const int fault = foundingFault(s.player(), ask)) return s.refuse<FoundGuildReply>(fault);
    foundGuild(s.player(), ask.guildName, ask.icon);
    s.reply(FoundGuildReply{});
}

// --- to join one ---

int joinFault(Player& player, const Guild* guild) {
    // Null is ruled out first, so a caller that gets 0 may use the guild.
    if (!guild) return status::notHere;
    if (guildOf(player)) return guild::memberAlready;
    return hasJustLeft(player) ? guild::leftLately : 0;
}
int applyFault(Player& player, Guild* guild) {
    if (const int fault = joinFault(player, guild)) return fault;
    return takesIn(*guild, player) ? 0 : guild::noRoom;
}

void apply(Session& s, const ApplyAsk& ask) {
    Player& player = s.player();
    const Id64 who = player.role().roleId;
    Guild* guild = findGuild(s.server, ask.guildId);
    // Taking an application back needs no more than a guild that exists, so it also works for
    // somebody who has joined another one or whose power is now too low.
    const int fault = ask.isOk ? applyFault(player, guild) : guild ? 0 : static_cast<int>(status::notHere);
    if (fault) return s.refuse<ApplyReply>(fault);
    // Done in either case: it takes an application back, keeps a repeated one from standing twice,
    // and leaves none behind when an open guild admits the player at once. A repeated one goes to
    // the end with a new time.
    std::erase_if(guild->applicants, [who](const Applicant& one) { return one.who == who; });
    if (ask.isOk && guild->isOpen) admit(s.server, *guild, who);
    else if (ask.isOk) guild->applicants.push_back({who, GameServer::now()});
    countApplicants(s.server, *guild);
    s.reply(ApplyReply{ask.guildId, ask.isOk, guild->isOpen});
}

// --- to be asked in ---

const Deeds noticed{[](Player& player, Deed deed, std::int64_t level, std::int32_t) {
    constexpr std::int64_t wellKnown = 12;
    constexpr std::int32_t invitation = 100013;
    // Tests for the level itself and not for at least that much, so a later level sends no second
    // mail.
    if (deed != Deed::levelReached || level != wellKnown || guildOf(player)) return;
    // The first fit gets the only mail: `guildsFor` keeps the ranking among those he could join,
    // so it is the highest-ranked open one. The leader is the sender because `accepted` finds the
    // guild through him.
    for (const auto& [guild, power] : guildsFor(player))
        if (guild->isOpen && takesIn(*guild, player))
            return sendMail(player, invitation, {{"guild_name", guild->name}}, guild->leader().who);
}};

const MailAnswer accepted{mail::membership, [](Session& s, const MailRecord& mail) {
                              // The guild is the one that the sender is in now, not the one that
                              // the mail named. When none is found, `joinFault` answers `notHere`.
                              Guild* guild = guildOf(s.server, mail.sendRoleId);
                              if (const int fault = joinFault(s.player(), guild)) return fault;
                              return admit(s.server, *guild, s.player().role().roleId);
                          }};

// --- what leaders say ---

void writeNotice(Session& s, const GuildNoticeAsk& ask) {
    constexpr chat::Limits limits{.characters = guild::longestNotice, .mayBeBlank = true};
    Guild* guild = guildOf(s.player());
    // `guild` is used below without a test for null, so `isLeading` has to be false for a player
    // without a guild.
    if (!isLeading(s.player())) return s.refuse<GuildNoticeReply>(guild::noRight);
    if (const int flaw = flawOf(ask.gonggaoStr, limits)) return s.refuse<GuildNoticeReply>(flaw);
    guild->notice = ask.gonggaoStr;
    s.reply(GuildNoticeReply{});
}

void tellLog(Session& s, const GuildLogAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<GuildLogReply>(guild::noGuild);
    s.reply(GuildLogReply{guild->log});
}

void tellAdmission(Session& s, const AdmissionAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<AdmissionReply>(guild::noGuild);
    s.reply(AdmissionReply{guild->isOpen, guild->minPower});
}

void setAdmission(Session& s, const SetAdmissionAsk& ask) {
    Guild* guild = guildOf(s.player());
    if (!guild || guild->leader().who != s.player().role().roleId) return s.refuse<SetAdmissionReply>(guild::noRight);
    guild->isOpen = ask.autoJoinFlag != 0;
    // A negative minimum is stored as 0.
    guild->minPower = std::max<std::int64_t>(0, ask.lastPower);
    s.reply(SetAdmissionReply{});
}

const Handlers entry{on<GuildSearchAsk>(search),      on<GuildRankAsk>(rank),
                     on<FoundGuildAsk>(found),        on<ApplyAsk>(apply),
                     on<GuildNoticeAsk>(writeNotice), on<GuildLogAsk>(tellLog),
                     on<AdmissionAsk>(tellAdmission), on<SetAdmissionAsk>(setAdmission)};

}  // namespace
