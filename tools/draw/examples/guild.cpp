#include "game/screens/guild.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The screens show what is known of the guild.
std::any atHome() {
    request(GuildInfoAsk{});
    return {};
}

std::any inTown() {
    request(GuildSearchAsk{});
    return {};
}

const Example examples[] = {
    {view::GUILD_LIST, inTown},
    {view::GUILD_VIEW, atHome, Example::seasoned},
    {view::GUILD_BAR, atHome, Example::seasoned},
    {view::GUILD_CHANGE, atHome, Example::seasoned},
    {view::GUILD_JOB, atHome, Example::seasoned},
    {view::GUILD_DT, atHome, Example::seasoned},
    {view::GUILD_MEMBER, atHome, Example::seasoned},
    {view::GUIILD_QIFU, atHome, Example::seasoned},
    {view::GUILD_REDBAG, atHome, Example::seasoned},
    {view::GUILD_SCIENCE, atHome, Example::seasoned},
    {view::GUILD_TASK, atHome, Example::seasoned},
    {view::GUILD_RENMING,
     [] { return Appointment{{.roleIcon = 101000122, .roleName = "不吃辣的水手", .power = 755000}}; }},
};

}  // namespace
