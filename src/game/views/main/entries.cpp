/*
 * Holds the table of the main screen's ways out and the rules for many of their marks. Each row
 * ties a named element to an Entry, under which BADGE registers the mark, and to the screen it
 * opens. The rules are functions over the current properties, the bag and the player's level, so
 * they keep no state of their own. Rows whose element starts with Panel_ also name a house in the
 * town; the others leave it empty.
 */
#include "game/views/main/entries.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/corps.hpp"
#include "game/screens/double_eleven.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/people.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/sign_in.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tavern.hpp"
#include "game/screens/tournament.hpp"
#include "game/screens/workshop.hpp"
#include "message/activities.hpp"
#include "message/arcane.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_red_bags.hpp"
#include "message/guild_research.hpp"
#include "message/guild_tasks.hpp"
#include "message/mail.hpp"
#include "message/people.hpp"
#include "message/recharge.hpp"
#include "message/recharge_gifts.hpp"
#include "message/shop.hpp"
#include "message/sign_in.hpp"
#include "message/tournament.hpp"

namespace {

// Below this level the guild dungeon's reward does not light the guild's mark.
constexpr std::int32_t guildRewardLevel = 30;

// A mark's value is either an amount, as for the bag and friends, or this: -1 when there is
// something, 0 when there is nothing.
std::int64_t dotIf(bool something) { return something ? -1 : 0; }
// One mark for several properties. The fold stops at the first one above zero and does not add
// them up: values 0 and 3 give -1, and so do 2 and 3, while 0 and 0 give 0.
template <std::int32_t... ids>
std::int64_t dotFor() {
    return dotIf(((property(ids) > 0) || ...));
}

// --- marks that follow from the player's properties and the bag ---

using namespace property_index;

// The tests differ on purpose of the property: vipShop takes anything but 0, recharge exactly 1,
// dotFor values above 0. firstRecharge also goes dark once the property equals allGiftsTaken.
BADGE(bag, [] { return cache::Pack().getNewAmount(); })
BADGE(vipShop, [] { return dotIf(property(DAY_AWARD) != 0); })
BADGE(signIn, dotFor<REAND_QIAODAO>)
BADGE(friends, [] { return property(REAND_HAOYOUTL); })
BADGE(recharge, [] { return dotIf(property(FIRST) == 1); })
BADGE(mail, dotFor<REAND_YOUJIAN>)
BADGE(guild, [] {
    // Only this reward depends on the level; the properties in dotFor count at any level. Both
    // parts together give -2, one of them -1.
    return dotIf(property(REAND_GONGHUIFUBENJL) > 0 && cache::Player().getLevel() >= guildRewardLevel) +
           dotFor<REAND_GONGHUITONGGUOJL, RED_REDBAG, RED_WELFARE, SCIENCE_RESET, GUILD_TASK_RP>();
})
BADGE(contest, dotFor<REAND_XUNSHOUWANG, REAND_XUNSHOUWANGSET>)
BADGE(compose, [] { return dotIf(G_IsCompose()); })
BADGE(corps, dotFor<MIFA_RESET>)
BADGE(firstRecharge, [] { return dotIf(property(FIRST_RED) > 0 && property(FIRST_RED) != allGiftsTaken); })
BADGE(limitedEvents, dotFor<RICHRANKNUM, READND_XFHL_REDP>)

constexpr MainEntry entries[] = {
    {"Button_recharge", Entry::recharge, view::RECHARGEVIEW},
    {"Button_9_3", Entry::vipShop, view::SHOP},
    {"Button_activity", Entry::signIn, view::SINGNIN},
    {"Button_task", Entry::tasks, view::TASK},
    {"Button_bag", Entry::bag, view::PACK},
    {"Button_friends", Entry::friends, view::FRIEND},
    {"firstRecharge", Entry::firstRecharge, view::FIRST_CHARGE},
    {"limitedEvents", Entry::limitedEvents, view::RANKENTY},
    {"festival", Entry::festival, view::DOUBLE},
    {"Panel_mail", Entry::mail, view::MAILVIEW, "post"},
    {"Panel_activity", Entry::activity, view::ACTIVITY, "festival", 0, ActivityRow::events},
    {"Panel_lottery", Entry::lottery, view::LUCKYDRAW, "tavern", 1},
    {"Panel_compose", Entry::compose, view::FENJIE_MAIN, "forge"},
    {"Panel_guild", Entry::guild, view::GUILD_VIEW, "castle", 5},
    {"Panel_contest", Entry::contest, view::CONTEST_WIN_MIAN, "arena", 11},
    {"Panel_shop", Entry::shop, view::SHOP_ENTRANCE, "shops", 4},
    {"Panel_corps", Entry::corps, view::CORPSVIEW, "barracks", 10},
    {"Panel_artifacts", Entry::artifacts, view::WUQI_SYS, "shrine"},
};

}  // namespace

// The table lives as long as the program, so the span may be kept.
std::span<const MainEntry> mainEntries() { return entries; }
