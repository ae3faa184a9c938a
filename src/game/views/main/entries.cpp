#include "game/views/main/entries.hpp"

#include "game/base/scene.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/tips.hpp"
#include "game/common/wanted.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"

namespace {

constexpr std::int32_t taskLevel = 31, guildRewardLevel = 30;

std::int64_t property(std::int32_t id) { return cache::Player().getProperty(id); }
std::int64_t dotIf(bool something) { return something ? -1 : 0; }
template <std::int32_t... ids>
std::int64_t dotFor() {
    return dotIf(((property(ids) > 0) || ...));
}

// --- ways ---

// In place of the main page.
template <const ViewName& screen>
void goTo() {
    BaseScene* main = mgr::SceneMgr().getMainScene();
    if (main && main->changeView(0, &screen)) G_setMaintopinit();
}
// Over it.
template <const ViewName& screen>
void open() {
    if (!isOpenYet(screen)) return;
    G_setMaintopinit();
    mgr::ViewMgr().showView(screen);
}
template <const ViewName& screen>
void ask() {
    if (!isOpenYet(screen)) return;
    G_setMaintopinit();
    want<screen>();
}
void openTavern() {
    goTo<view::LUCKYDRAW>();
    mgr::Guide().continueGuide__("mainview");
    G_PlaySoundByid(1);
}
void openCorps() {
    goTo<view::CORPSVIEW>();
    G_PlaySoundByid(10);
}

void openRecharge() {
    open<view::RECHARGEVIEW>();
    mgr::Sound().playViewCZ();
}
void openVipShop() {
    open<view::SHOP>();
    mgr::Sound().playViewVip();
}
void openTasks() {
    if (cache::Player().getLevel() < taskLevel) G_TipsOfstr(uiText("CARD_91", {taskLevel}));
    else open<view::TASK>();
}
void openBag() {
    if (G_CheckData()) goTo<view::PACK>();
}
void openFriends() {
    if (vars().stop) return G_TipsOfstr(uiText("ROLE_GONGHUI"));
    mgr::Sound().playViewHY();
    goTo<view::FRIEND>();
}
void openFestival() {
    if (!isOpenYet(view::ACTIVITY)) return;
    G_setMaintopinit();
    announce(ActivitiesWanted{2});
}
void openGuild() {
    G_PlaySoundByid(5);
    if (!isOpenYet(view::GUILD_VIEW)) return;
    G_setMaintopinit();
    announce(GuildWanted{});
}
void openContest() {
    G_PlaySoundByid(11);
    ask<view::CONTEST_WIN_MIAN>();
}
void openShops() {
    G_PlaySoundByid(4);
    open<view::SHOP_ENTRANCE>();
}

// --- marks that follow from the player's properties and the bag ---

using namespace property_index;

BADGE(bag, [] { return cache::Pack().getNewAmount(); })
BADGE(tasks,
      [] { return cache::Player().getLevel() >= taskLevel ? property(REAND_TASK) + property(REAND_TASK_GET) : 0; })
BADGE(vipShop, [] { return dotIf(property(DAY_AWARD) != 0); })
BADGE(signIn, dotFor<REAND_QIAODAO>)
BADGE(friends, [] { return property(REAND_HAOYOUTL); })
BADGE(recharge, [] { return dotIf(property(FIRST) == 1); })
BADGE(mail, dotFor<REAND_YOUJIAN>)
BADGE(guild, [] {
    return dotIf(property(REAND_GONGHUIFUBENJL) > 0 && cache::Player().getLevel() >= guildRewardLevel) +
           dotFor<REAND_GONGHUITONGGUOJL, RED_REDBAG, RED_WELFARE, SCIENCE_RESET, GUILD_TASK_RP>();
})
BADGE(contest, dotFor<REAND_XUNSHOUWANG, REAND_XUNSHOUWANGSET>)
BADGE(compose, [] { return dotIf(G_IsCompose()); })
BADGE(corps, dotFor<MIFA_RESET>)
BADGE(firstRecharge, [] {
    constexpr std::int64_t allTaken = 999;
    return dotIf(property(FIRST_RED) > 0 && property(FIRST_RED) != allTaken);
})
BADGE(limitedEvents, dotFor<RICHRANKNUM, READND_XFHL_REDP>)

constexpr MainEntry entries[] = {
    {"Button_recharge", Entry::recharge, openRecharge},
    {"Button_9_3", Entry::vipShop, openVipShop},
    {"Button_activity", Entry::signIn, ask<view::SINGNIN>},
    {"Button_task", Entry::tasks, openTasks},
    {"Button_bag", Entry::bag, openBag},
    {"Button_friends", Entry::friends, openFriends},
    {"firstRecharge", Entry::firstRecharge, want<view::FIRST_CHARGE>},
    {"limitedEvents", Entry::limitedEvents, ask<view::RANKENTY>},
    {"Panel_mail", Entry::mail, goTo<view::MAILVIEW>, "post"},
    {"Panel_activity", Entry::activity, openFestival, "festival"},
    {"Panel_lottery", Entry::lottery, openTavern, "tavern"},
    {"Panel_compose", Entry::compose, open<view::FENJIE_MAIN>, "forge"},
    {"Panel_guild", Entry::guild, openGuild, "castle"},
    {"Panel_contest", Entry::contest, openContest, "arena"},
    {"Panel_shop", Entry::shop, openShops, "shops"},
    {"Panel_corps", Entry::corps, openCorps, "barracks"},
    {"Panel_artifacts", Entry::artifacts, goTo<view::WUQI_SYS>, "shrine"},
};

}  // namespace

std::span<const MainEntry> mainEntries() { return entries; }
