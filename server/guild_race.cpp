// Guilds compared by their power. When it is over, each member of the first ten has a part in it.
#include "message/guild_race.hpp"

#include <ranges>

#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/event_ranks.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"

namespace {

constexpr std::int32_t event = 1010;

struct Tables {
    Table<GuildRaceRow> places;
};
const Table<GuildRaceRow>& places() { return engine().files().kept<Tables>().places; }

struct LastGuildRace {
    std::vector<RacingGuild> places;
    FIELDS(LastGuildRace, places);
};

// New guilds are not compared with those that have been there for long: whoever was old in the first week of the race
// counts for nobody, and a guild led by him is only there for the players who have joined it.
std::vector<RankedGuild> racing(GameServer& server, std::int64_t at = GameServer::now()) {
    const std::int64_t weeks = (dayOfServer(server, at) + 6) / 7, keenest = keenestLevel(7 * weeks);
    std::vector<RankedGuild> all = rankedGuilds(server, at);
    for (auto& [guild, power] : all) {
        power = 0;
        bool isNew = false;
        for (const GuildMember& member : guild->members) {
            const bool isPlayer = playerOf(server, member.who);
            const auto side = sideOf(server, member.who);
            if (!side || (!isPlayer && side->tarLvl >= keenest)) continue;
            power += side->tarPower;
            isNew = isNew || isPlayer || member.job == guild::leader;
        }
        if (!isNew) power = 0;
    }
    std::erase_if(all, [](const RankedGuild& one) { return one.power == 0; });
    std::ranges::stable_sort(all, std::greater(), &RankedGuild::power);
    return all;
}

std::vector<RacingGuild> placesOf(GameServer& server, const std::vector<RankedGuild>& all) {
    std::vector<RacingGuild> best;
    for (const auto& [guild, power] : all | std::views::take(places().size()))
        best.push_back({static_cast<std::int32_t>(best.size()) + 1, guild->name, guild->level,
                        entryOf(server, guild->leader().who).roleName, guild->stage, power});
    return best;
}

void show(Session& s, const GuildRaceAsk&) {
    const std::int64_t left = secondsLeft(s.player(), event);
    const auto& last = s.server.world.of<LastGuildRace>().places;
    const bool isOver = left == 0 && !last.empty();
    s.reply(GuildRaceReply{isOver ? last : placesOf(s.server, racing(s.server)), left});
}

void settle(GameServer& server, const Player* only, std::int64_t at) {
    constexpr std::int32_t letter = 100062;
    const std::vector<RankedGuild> all = racing(server, at - 1);  // its last second
    if (!only) server.world.of<LastGuildRace>().places = placesOf(server, all);
    std::int32_t place = 0;
    for (const auto& [guild, power] : all)
        if (const GuildRaceRow* row = places().find(++place))
            for (Player* member : playersIn(server, *guild))
                if (!only || member == only)
                    sendMail(*member, letter, {{"guild", guild->name}, {"rank", toText(place)}}, {}, row->gifts);
}
const EventEnd end{event, settle};

const Handlers race{on<GuildRaceAsk>(show)};

}  // namespace
