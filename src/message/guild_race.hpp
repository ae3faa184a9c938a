#pragma once
// Guilds compared by the power of all their members.
#include "message/item.hpp"

struct GuildRaceRow {
    static constexpr auto table = "guild_cmp_conf";
    std::int32_t id{};  // the place
    ItemEntries gifts;  // for each member
    FIELDS(GuildRaceRow, id, gifts);
};
struct GuildRaceAsk {
    static constexpr int id = 116103;
    FIELDS(GuildRaceAsk);
};
struct RacingGuild {
    std::int32_t rank{};
    std::string gName;
    std::int32_t gLevel{};
    std::string roleName;    // who leads it
    std::int32_t fbJindu{};  // the stage of its dungeon
    std::int64_t gPower{};
    FIELDS(RacingGuild, rank, gName, gLevel, roleName, fbJindu, gPower);
};
struct GuildRaceReply {
    static constexpr int id = 516103;
    std::vector<RacingGuild> actGuildzbList;
    std::int64_t lastTime{};
    FIELDS(GuildRaceReply, actGuildzbList, lastTime);
};
