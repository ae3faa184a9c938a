/*
 * Puts inhabitants and players into one list, ordered by a number that the caller supplies through
 * two functions, one for each kind. placeIn reads somebody's place from such a list. Beside this
 * stands a registry of named measures: Measure objects fill it as they are constructed, and
 * measured looks them up.
 */
#include "server/ranking.hpp"

#include "server/guild.hpp"
#include "server/inhabitants.hpp"

// Built at the first call, so a Measure in another source file can register before this file's own
// globals exist. The keys are views, so names must live as long as the program, as literals do.
static std::map<std::string_view, Measured>& measures() {
    static std::map<std::string_view, Measured> all;
    return all;
}
Measure::Measure(std::string_view name, Measured measured) { measures()[name] = measured; }
const Measured& measured(std::string_view name) { return measures()[name]; }

static const Measure level{"level",
                           {[](const TeamSide& one) -> std::int64_t { return one.tarLvl; },
                            [](Player& player) -> std::int64_t { return player.level(); }}};
static const Measure power{
    "power", {[](const TeamSide& one) { return one.tarPower; }, [](Player& player) { return player.role().power; }}};

Ranking ranking(GameServer& server, const std::function<std::int64_t(const TeamSide&)>& ofInhabitant,
                const std::function<std::int64_t(Player&)>& ofPlayer) {
    Ranking all;
    auto guilds = guildNames(server);
    for (const TeamSide& one : inhabitants(server))
        all.push_back({one.roleId, one.tarName, guilds[one.roleId], one.vipIcon, ofInhabitant(one)});
    for (auto& [account, player] : server.players())
        if (player.exists()) {
            const RoleInfo& role = player.role();
            all.push_back({role.roleId, role.roleName, role.guildName, role.vipIcon, ofPlayer(player)});
        }
    // Must come before places are read: whoever has 0 would otherwise take one.
    std::erase_if(all, [](const Ranked& one) { return one.value <= 0; });
    // Equal values keep their order of entry, so an inhabitant stands before a player with the
    // same number.
    std::ranges::stable_sort(all, std::greater(), &Ranked::value);
    return all;
}

std::int32_t placeIn(const Ranking& ranking, Id64 who) {
    const auto own = std::ranges::find(ranking, who, &Ranked::who);
    return own == ranking.end() ? 0 : static_cast<std::int32_t>(own - ranking.begin()) + 1;
}
