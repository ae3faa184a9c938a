/*
 * Moves the player between scenes and pages, and shows what a new level brings. G_GoToView and
 * G_GoReCharge turn to the town page first and then let goTo open the target; backToMain loads the
 * main scene if another one is on. G_DelayRoleUp and welcomeLevel follow a gain in level with its
 * screen, plot and new functions.
 */
#include "game/common/navigation.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/reveals.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/role.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/workshop.hpp"
#include "message/worn.hpp"

void backToMain(std::function<void(BaseScene& main)> then) {
    if (mgr::SceneMgr().checkCurScene() == scene::MAIN) return then(*mgr::SceneMgr().getMainScene());
    // Here `then` runs only once the scene is loaded, perhaps after the caller is gone, so it must
    // own what it uses. In the main scene it has run at once.
    mgr::SceneMgr().LoadingScene(scene::MAIN, {.completeCallFun =
                                                   [then = std::move(then)] {
                                                       if (BaseScene* main = mgr::SceneMgr().getMainScene())
                                                           then(*main);
                                                   },
                                               .loadMainView = false});
}

ViewWay ViewWay::from(const Value& cell) { return {cell[0].text(), static_cast<int>(cell[1].integer())}; }

void G_GoToView(const ViewWay& way) {
    if (way.view.empty()) return;
    // Comes before the lookup, so a name that is unknown, or neither a page nor the guild, leaves
    // the player in town.
    G_mainView();
    const ViewName* target = findView(way.view);
    if (target && (main_page::of(*target) || *target == view::GUILD_VIEW)) goTo(*target, way.page);
}

void G_mainView() {
    if (BaseScene* main = mgr::SceneMgr().getMainScene()) main->changePageView(main_page::town);
}

void G_GoReCharge() {
    G_mainView();
    goTo(view::RECHARGEVIEW);
}

void G_MainGuild(int page) {
    BaseScene* main = mgr::SceneMgr().getMainScene();
    // The guild has no number in getui_Name(), so it is opened by name, with 0 for the page.
    BaseView* home = main ? main->changeView(0, &view::GUILD_VIEW) : nullptr;
    if (home && page) home->setData(NextStep{page});
}

void G_setMaintopinit() { announce(PageWanted{0}); }

void G_GoTuihua(Rebirth thing) { goTo(view::FENJIE_TOP, thing); }

void G_GoTuihua(const PackItem& thing) {
    const ItemRow* row = conf::Item().getItemConf(thing.mId);
    if (!row) return;
    // Whatever isn't a card is sorted by its part alone, so only cards and equipment should be
    // passed in.
    const Rebirth::Kind kind = row->type == pack_type::SPRITE ? Rebirth::card
                               : row->part < firstSpiritPart  ? Rebirth::gear
                                                              : Rebirth::spiritGear;
    G_GoTuihua(Rebirth{kind, thing.index});
}

void G_DelayRoleUp() {
    FightCache& fight = cache::Fight();
    if (fight.fightLevelUp > 0 && !mgr::ViewMgr().get(view::LEVEL_UP))
        mgr::ViewMgr().showView(view::LEVEL_UP, fight.fightLevelParams, {.layer = ViewOptions::topmost});
    // Cleared whether or not the screen was shown, so a second call doesn't show the same gain
    // again.
    fight.fightLevelUp = fight.fightState = 0;
}

void welcomeLevel(bool isNew) {
    mgr::Guide().checkPlot(plot_condition::role_level, cache::Player().getLevel(), [isNew] {
        // Comes first, so that the checks below can see a screen it has opened; G_FindEl is left
        // out while a new function or the guide is on show.
        if (isNew) mgr::Guide().openFunc();
        if (!mgr::ViewMgr().get(view::OPEN_FUNC) && !mgr::ViewMgr().get(view::GUIDE_VIEW)) G_FindEl();
    });
}
