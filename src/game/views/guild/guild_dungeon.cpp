/*
 * Fills the parts that several screens of the guild's dungeon share, from the state kept in the
 * cache. A screen calls wireDungeon() once for its buttons and showDungeon() at each redraw; that
 * one does nothing until there is a state, and leaves the bar to showLife(), which can also be
 * used alone. The last two functions turn seconds into words and need no state.
 */
#include "game/views/guild/guild_dungeon.hpp"

#include "game/cache/guild_dungeon_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "platform/calendar.hpp"

void wireDungeon(Node& screen) {
    constexpr std::int32_t rules = 8;
    screen.find("rules")->onTap([] { showRules(rules); });
    screen.find("rewards")->onTap([] { mgr::ViewMgr().showView(view::GUILD_FB_REWARD); });
}

void showDungeon(Node& screen, std::int32_t chapter) {
    const GuildDungeonReply* state = cache::GuildDungeon().state();
    if (!state) return;
    if (const GuildChapterRow* row = guildTables().chapters.find(chapter))
        screen.find<Label>("chapter")->setText(text(row->title, "  ", row->name));
    showLife(screen, *state, chapter);
    screen.find<Label>("fights")->setText(toText(state->fbCount));
    const auto askAnew = [] { request(GuildDungeonAsk{}); };
    // The callback is given only if there was time left to wait for. With 0 it stays empty, so a
    // state without a running time does not lead to another request from here.
    countDown(*screen.find<Label>("reset"), {cache::GuildDungeon().leftOf(state->dayLeftRestTime),
                                             state->dayLeftRestTime > 0 ? askAnew : std::function<void()>()});
    const bool rewarded = cache::Player().getProperty(property_index::REAND_GONGHUITONGGUOJL) > 0;
    setBadge(*screen.find("rewards"), rewarded ? -1 : 0);
}

// Where nobody stands any more everything is done.
void showLife(Node& in, const GuildDungeonReply& state, std::int32_t chapter) {
    // A chapter other than the one being fought over shows 100, and so does a stage without any
    // life.
    const bool isThrough = chapterOfStage(state.fbId) != chapter || state.maxHp <= 0;
    // The divisor is at least 1, since this is worked out even when maxHp is 0.
    const double life = static_cast<double>(state.currHp) / static_cast<double>(std::max<std::int64_t>(1, state.maxHp));
    // The cast cuts off the fraction: 999 of 1000 shows 99, so 100 is not reached by rounding.
    const auto percent = isThrough ? 100 : static_cast<std::int64_t>(std::clamp(100 * life, 0.0, 100.0));
    in.find<ProgressBar>("life")->setPercent(static_cast<float>(percent));
    in.find<Label>("percent")->setText(text(percent, "%"));
}

std::string leftInWords(std::int64_t seconds) {
    // A day and an hour gives 1 and the time of one hour; an hour alone gives just its time.
    const std::string time = formatNumberToTimeString(seconds % aDay);
    return seconds < aDay ? time : uiText("GUILD_DEC_58", {seconds / aDay, time});
}

std::string momentThrough(std::int64_t seconds) {
    const std::tm at = calendarTime(seconds);
    // tm_mon counts from 0, so January needs the 1 added.
    return seconds > 0 ? uiText("GUILD_DEC66", {at.tm_mon + 1, at.tm_mday, at.tm_hour, at.tm_min})
                       : uiText("GUILD_DEC67");
}
