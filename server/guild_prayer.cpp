/*
 * Lets a guild's members pay for one lamp each in a watch, and opens chests to them as the guild's
 * progress of the day grows. What the guild shares is a `DayOfPrayers` in the world; what a player
 * has done is in his own `OwnPrayers`. `prayersOf` and `openedToday` clear what is out of date
 * when they are called, so the shared day and the opened chests should be reached through them.
 * `pray` takes the payment, lights the lamp, hands out the contribution, marks the player and only
 * then builds the reply with `seenBy`.
 */
#include "server/guild_prayer.hpp"

#include "message/guild_prayer.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"

namespace {

struct DayOfPrayers {
    Id64 guild;
    std::int64_t at{};  // when somebody prayed last
    // `level` is the guild's level when the day's entry was started; a rise during the day leaves
    // today's chests as they are.
    std::int32_t level{}, progress{};
    std::int32_t people{};  // in the same watch
    std::vector<std::string> told;
    FIELDS(DayOfPrayers, guild, at, level, progress, people, told);
};
struct AllPrayers {
    std::vector<DayOfPrayers> days;
    FIELDS(AllPrayers, days);
};
const GuildsGone lampsOut{[](GameServer& server, Id64 guild) {
    std::erase_if(server.world.of<AllPrayers>().days, [guild](const DayOfPrayers& one) { return one.guild == guild; });
}};

// Kept with the player and not with the guild, so changing guilds gives him neither a second
// prayer in the same watch nor the same chest again.
struct OwnPrayers {
    std::int64_t at{};
    std::int32_t lamp{};
    std::int64_t openedAt{};
    std::vector<std::int32_t> opened;  // today's chests, by their places: in each guild they are the same
    FIELDS(OwnPrayers, at, lamp, openedAt, opened);
};

DayOfPrayers& prayersOf(GameServer& server, const Guild& guild, std::int64_t at) {
    std::vector<DayOfPrayers>& days = server.world.of<AllPrayers>().days;
    const auto found = std::ranges::find(days, guild.id, &DayOfPrayers::guild);
    DayOfPrayers& day = found == days.end() ? days.emplace_back() : *found;
    // The order counts: both tests need the old `at`, so the new one is stored last. A new entry
    // has `at` 0 and is filled in here like one from an earlier day. Every call moves `at`, also
    // one that only looks.
    if (!sameDay(day.at, at)) day = {.guild = guild.id, .level = guild.level};
    if (!inSameWatch(day.at, at)) day.people = 0;
    day.at = at;
    return day;
}

bool hasPrayed(Player& player) { return inSameWatch(player.state<OwnPrayers>().at, GameServer::now()); }

std::vector<std::int32_t>& openedToday(Player& player) {
    auto& own = player.state<OwnPrayers>();
    if (!isToday(own.openedAt)) own.opened.clear();
    own.openedAt = GameServer::now();
    return own.opened;
}

const std::vector<GuildChest>& chestsOf(const DayOfPrayers& day) {
    return guildTables().levels.find(day.level)->qf_awards;
}

// The place of a chest that the player can open now; 0: there is none.
std::int32_t readyChest(Player& player, const DayOfPrayers& day, std::int32_t progress) {
    const auto& chests = chestsOf(day);
    // The request has to name a chest's mark exactly. With marks at, say, 10, 20 and 30 and a
    // progress of 25, asking for 20 gives place 2, while 25 and 30 give 0.
    const auto chest = std::ranges::find(chests, progress, &GuildChest::progress);
    if (chest == chests.end() || day.progress < progress) return 0;
    const auto place = static_cast<std::int32_t>(chest - chests.begin()) + 1;
    return std::ranges::count(openedToday(player), place) ? 0 : place;
}

Prayers seenBy(Player& player, const Guild& guild) {
    const DayOfPrayers& day = prayersOf(player.server(), guild, GameServer::now());
    Prayers seen{.guildName = guild.name,
                 .guildLevel = guild.level,
                 .guildExp = guild.exp,
                 .guildPoint = player.money(money::guildPoints),
                 .qfJindu = day.progress,
                 .qfAwardId = day.level,
                 .qfRenshu = day.people,
                 .isQf = hasPrayed(player) ? player.state<OwnPrayers>().lamp : 0,
                 .qfInfos = day.told};
    for (const GuildChest& chest : chestsOf(day))
        if (readyChest(player, day, chest.progress)) seen.qfAwards.push_back(chest.progress);
    return seen;
}

void show(Session& s, const PrayersAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<PrayersReply>(guild::noGuild);
    s.reply(PrayersReply{seenBy(s.player(), *guild)});
}

int prayerFault(Player& player, const PrayerRow* lamp) {
    if (!guildOf(player)) return guild::noGuild;
    if (!lamp) return guild::lampUnknown;
    if (hasPrayed(player)) return guild::prayedAlready;
    // Pays as its last test, so 0 means that the lamp has been paid for.
    return player.pay(lamp->type, lamp->cost) ? 0 : static_cast<int>(status::tooFewDiamonds);
}

// Now and then the flame leaps up.
std::int32_t leapOfFlame() {
    constexpr std::size_t oneOf = 10;
    return chance(oneOf) == 0 ? 2 : 1;
}

void pray(Session& s, const PrayAsk& ask) {
    Player& player = s.player();
    const PrayerRow* row = guildTables().prayers.find(ask.qf);
    if (const int fault = prayerFault(player, row)) return s.refuse<PrayReply>(fault);
    Guild& guild = *guildOf(player);
    const std::int32_t times = leapOfFlame();
    // A copy, because the row in the table serves everybody. The leap doubles experience and
    // contribution but not `add_jingdu`: the chests come no nearer for it.
    PrayerRow lamp = *row;
    lamp.add_exp *= times;
    lamp.add_gongxian *= times;
    lightLamp(s.server, guild, player.role().roleName, lamp, GameServer::now());
    contribute(player, lamp.add_gongxian, lamp.add_exp);
    player.state<OwnPrayers>().at = GameServer::now();
    player.state<OwnPrayers>().lamp = lamp.id;
    happened(player, Deed::prayed);
    s.reply(PrayReply{times, seenBy(player, guild)});
}

void openChest(Session& s, const PrayerChestAsk& ask) {
    Player& player = s.player();
    const Guild* guild = guildOf(player);
    if (!guild) return s.refuse<PrayerChestReply>(guild::noGuild);
    const DayOfPrayers& day = prayersOf(s.server, *guild, GameServer::now());
    const std::int32_t place = readyChest(player, day, ask.qfKey);
    if (!place) return s.refuse<PrayerChestReply>(guild::chestNotReady);
    const GuildChest& chest = chestsOf(day)[static_cast<std::size_t>(place - 1)];
    if (!hasRoom(player, {{chest.item, chest.amount}})) return s.refuse<PrayerChestReply>(status::bagFull);
    // Comes after the test for room, so a full bag does not use the chest up.
    openedToday(player).push_back(place);
    player.give(chest.item, chest.amount);
    s.reply(PrayerChestReply{});
}

const OpensWithLevel later{"guild_prayer", {PrayAsk::id}};
const Handlers prayers{on<PrayersAsk>(show), on<PrayAsk>(pray), on<PrayerChestAsk>(openChest)};

}  // namespace

// Calls have to come in order of time: an `at` on another day than the last one starts the guild's
// day over and drops its progress.
void lightLamp(GameServer& server, Guild& guild, const std::string& who, const PrayerRow& lamp, std::int64_t at) {
    constexpr std::string_view names[] = {"铜灯", "银灯", "金灯"};
    constexpr std::size_t remembered = 6;
    // The id minus 1 picks one of three names, so lamp ids must be 1 to 3.
    const std::string name(names[static_cast<std::size_t>(lamp.id - 1)]);
    DayOfPrayers& day = prayersOf(server, guild, at);
    day.progress += static_cast<std::int32_t>(lamp.add_jingdu);
    ++day.people;
    day.told.insert(day.told.begin(), who + "点的" + name + "还亮着");
    if (day.told.size() > remembered) day.told.pop_back();
    note(guild, told(GuildNews::prayed, {who, name, lamp.add_jingdu, lamp.add_exp, lamp.add_gongxian}), at);
}
