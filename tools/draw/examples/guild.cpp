/*
 * Sets the guild screens up for drawing in one of two ways. Most entries call a small function
 * that sends a request and returns an empty value, so whatever the screen shows must come from the
 * reply. The boxes, the ranking and the appointment bring their data with them.
 */
#include "game/screens/guild.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/guild_dungeon.hpp"
#include "tools/draw/draw.hpp"

namespace {

// The screens show what is known of the guild.
std::any atHome() {
    request(GuildInfoAsk{});
    return {};
}

std::any below() {
    request(GuildDungeonAsk{});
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
    {view::GUILD_FB, below, Example::seasoned},
    {view::GUILD_FB_AWARD,
     [] {
         BoxesOfStage boxes{
             .fbId = 500301, .isPass = 1, .leftRestTime = 130'000, .gotCountMap = {{1, 1}, {3, 1}, {4, 2}}};
         // The rows agree with gotCountMap, whose keys are one above the last number of a row: 3
         // stands twice here and the map has {4, 2}, while 0 and 2 match {1, 1} and {3, 1}.
         boxes.gotInfoList = {{2, "不吃辣的水手", 3}, {5, "半勺糖", 0}, {6, "慢慢来", 2}, {9, "veteran", 3}};
         return boxes;
     }},
    {view::GUILD_FB_ENTER, below, Example::seasoned},
    {view::GUILD_FB_REWARD, below, Example::seasoned},
    {view::GUILD_GUILD_RANK,
     [] {
         return ChapterRanks{ChapterRanks::hurts, 5001};
     },
     Example::seasoned},
    {view::GUILD_MEMBER, atHome, Example::seasoned},
    {view::GUIILD_QIFU, atHome, Example::seasoned},
    {view::GUILD_REDBAG, atHome, Example::seasoned},
    {view::GUILD_SCIENCE, atHome, Example::seasoned},
    {view::GUILD_TASK, atHome, Example::seasoned},
    {view::GUILD_RENMING,
     [] { return Appointment{{{.roleIcon = 101000122, .roleName = "不吃辣的水手", .power = 755000}}}; }},
};

}  // namespace
