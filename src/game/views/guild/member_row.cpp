/*
 * Fills one row of the guild list and, once the player agrees, sends a member away. The same row
 * serves applicants: a job above 0 marks a member, and the parts that concern members alone are
 * blanked or hidden for the rest. canDismiss decides from the cached guild and player; dismiss
 * does not check again, so its caller has to ask canDismiss first.
 */
#include "game/views/guild/member_row.hpp"

#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/proxy/chat_proxy.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "platform/tones.hpp"

namespace {

void showCard(Id64 who) {
    if (who == cache::Player().getRoleId()) G_TipsOfstr(uiText("COPY_67"));
    else proxy::Chat().reqFriendInfo(who);
}

}  // namespace

// The job number ends the text key: job 3 reads GUILD_DEC_POSTION_3.
std::string jobName(std::int32_t job) { return uiText(text("GUILD_DEC_POSTION_", job)); }

void showMember(Node& row, const GuildMemberEntry& one) {
    const bool isMember = one.job > 0;
    showPortrait(*row.find("head"), one.roleIcon, one.vipLevel, one.power);
    row.find("head")->onTap([who = one.roleId] { showCard(who); });
    row.find<Label>("name")->setText(one.roleName);
    row.find<Label>("level")->setText(text("Lv.", one.roleLevel));
    row.find<Label>("power")->setText(G_FormatPower(one.power));
    showText(row, "seen", isMember ? lastSeen(one.lastTime) : "");
    row.find<Label>("seen")->setColor(one.lastTime == 0 ? tone::good : tone::faint);
    showText(row, "job", isMember ? jobName(one.job) : "");
    showIf(isMember, *row.find("given"));
    row.find<Label>("today")->setText(toText(one.todayPoint));
    row.find<Label>("total")->setText(toText(one.totalPoint));
}

bool canDismiss(const GuildMemberEntry& one) {
    const GuildInfo* guild = cache::Guild().info();
    // Smaller job numbers rank higher: provided guild::leads accepts his job, a player with job 2
    // passes for a member with 3, but not for one with 2. Without a cached guild the answer is no.
    return guild && one.roleId != cache::Player().getRoleId() && guild::leads(guild->job) && guild->job < one.job;
}

void dismiss(const GuildMemberEntry& one) {
    showTips({.richtext = uiText("GUILD_DEC10", {one.roleName}),
              .sure = [who = one.roleId] { request(DismissAsk{who}); },
              .cancels = true,
              .surestr = uiText("SURE")});
}
