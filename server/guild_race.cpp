// Guilds compared by their power. When it is over, each member of the first ten has a part in it.
#include "message/guild_race.hpp"

#include <ranges>

#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/events.hpp"
#include "server/guild.hpp"
#include "server/mails.hpp"

namespace {

constexpr std::int32_t event = 1010;

struct Tables {
    Table<GuildRaceRow> places;
};
const Table<GuildRaceRow>& places() { return engine().files().kept<Tables>().places; }

void show(Session& s, const GuildRaceAsk&) {
    GuildRaceReply reply{.lastTime = secondsLeft(s.player(), event)};
    for (const auto& [guild, power] : rankedGuilds(s.server) | std::views::take(places().size()))
        reply.actGuildzbList.push_back({static_cast<std::int32_t>(reply.actGuildzbList.size()) + 1, guild->name,
                                        guild->level, entryOf(s.server, guild->leader().who).roleName, guild->stage,
                                        power});
    s.reply(reply);
}

void settle(GameServer& server, const Player* only) {
    constexpr std::int32_t letter = 100062;
    std::int32_t place = 0;
    for (const auto& [guild, power] : rankedGuilds(server))
        if (const GuildRaceRow* row = places().find(++place))
            for (Player* member : playersIn(server, *guild))
                if (!only || member == only)
                    sendMail(*member, letter, {{"guild", guild->name}, {"rank", toText(place)}}, {}, row->gifts);
}
const EventEnd end{event, settle};

const Handlers race{on<GuildRaceAsk>(show)};

}  // namespace
