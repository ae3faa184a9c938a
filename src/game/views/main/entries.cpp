#include "game/views/main/entries.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/tips.hpp"
#include "game/common/wanted.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/main.hpp"
#include "message/item_kinds.hpp"

namespace {

constexpr std::int32_t taskLevel = 31, guildRewardLevel = 30;

std::int64_t property(std::int32_t id) { return cache::Player().getProperty(id); }
std::int64_t dotIf(bool something) { return something ? -1 : 0; }
template <std::int32_t... ids>
std::int64_t dotFor() {
    return dotIf(((property(ids) > 0) || ...));
}

// --- ways: each tells whether it led anywhere ---

// In place of the main page.
template <const ViewName& screen>
bool goTo() {
    BaseScene* main = mgr::SceneMgr().getMainScene();
    if (!main || !main->changeView(0, &screen)) return false;
    G_setMaintopinit();
    return true;
}
// Over it, so that any page button leads back.
template <const ViewName& screen>
bool open() {
    if (!isOpenYet(screen)) return false;
    G_setMaintopinit();
    return mgr::ViewMgr().showView(screen);
}
// When the server has told what is there.
template <const ViewName& screen, class Wish = Wanted<screen>>
bool ask() {
    if (!isOpenYet(screen)) return false;
    G_setMaintopinit();
    announce(Wish{});
    return true;
}

bool openRecharge() {
    if (!open<view::RECHARGEVIEW>()) return false;
    mgr::Sound().playViewCZ();
    return true;
}
// In builds for some publishers these two are closed.
bool isUnderRepair() {
    if (vars().stop) G_TipsOfstr(uiText("ROLE_GONGHUI"));
    return vars().stop;
}
bool openVipShop() {
    if (isUnderRepair() || !open<view::SHOP>()) return false;
    mgr::Sound().playViewVip();
    return true;
}
bool openTasks() {
    if (cache::Player().getLevel() >= taskLevel) return open<view::TASK>();
    G_TipsOfstr(uiText("CARD_91", {taskLevel}));
    return false;
}
bool openFriends() {
    if (isUnderRepair() || !goTo<view::FRIEND>()) return false;
    mgr::Sound().playViewHY();
    return true;
}
bool openFirstRecharge() {
    want<view::FIRST_CHARGE>();
    return true;
}
bool openTavern() {
    if (!goTo<view::LUCKYDRAW>()) return false;
    mgr::Guide().continueGuide__("mainview");
    return true;
}
bool openShrine() {
    const ArtifactGlobalRow* level = conf::WuQi().getValue(WuQiConf::open_lev);
    if (level && level->value > cache::Player().getLevel()) {
        G_TipsOfstr(uiText("SYS_OPNE_LV", {level->value}));
        return false;
    }
    if (!goTo<view::WUQI_SYS>()) return false;
    mgr::ViewMgr().get(view::WUQI_SYS)->setData(ArtifactInUse{});
    return true;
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
    {"Button_recharge", Entry::recharge, view::RECHARGEVIEW, openRecharge},
    {"Button_9_3", Entry::vipShop, view::SHOP, openVipShop},
    {"Button_activity", Entry::signIn, view::SINGNIN, ask<view::SINGNIN>},
    {"Button_task", Entry::tasks, view::TASK, openTasks},
    {"Button_bag", Entry::bag, view::PACK, [] { return G_CheckData() && goTo<view::PACK>(); }},
    {"Button_friends", Entry::friends, view::FRIEND, openFriends},
    {"firstRecharge", Entry::firstRecharge, view::FIRST_CHARGE, openFirstRecharge},
    {"limitedEvents", Entry::limitedEvents, view::RANKENTY, ask<view::RANKENTY>},
    {"Panel_mail", Entry::mail, view::MAILVIEW, goTo<view::MAILVIEW>, "post"},
    {"Panel_activity", Entry::activity, view::ACTIVITY, ask<view::ACTIVITY, FestivalWanted>, "festival"},
    {"Panel_lottery", Entry::lottery, view::LUCKYDRAW, openTavern, "tavern", 1},
    {"Panel_compose", Entry::compose, view::FENJIE_MAIN, open<view::FENJIE_MAIN>, "forge"},
    {"Panel_guild", Entry::guild, view::GUILD_VIEW, ask<view::GUILD_VIEW, GuildWanted>, "castle", 5},
    {"Panel_contest", Entry::contest, view::CONTEST_WIN_MIAN, ask<view::CONTEST_WIN_MIAN>, "arena", 11},
    {"Panel_shop", Entry::shop, view::SHOP_ENTRANCE, open<view::SHOP_ENTRANCE>, "shops", 4},
    {"Panel_corps", Entry::corps, view::CORPSVIEW, goTo<view::CORPSVIEW>, "barracks", 10},
    {"Panel_artifacts", Entry::artifacts, view::WUQI_SYS, openShrine, "shrine"},
};

}  // namespace

std::span<const MainEntry> mainEntries() { return entries; }
