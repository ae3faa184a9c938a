#include "game/common/navigation.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/level_task.hpp"
#include "game/common/main_events.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/reveals.hpp"
#include "game/common/tips.hpp"
#include "game/common/title_tips.hpp"
#include "game/common/trips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/acitve.hpp"
#include "game/screens/guild.hpp"

namespace {

constexpr int pagesOfBar = 5;
constexpr int campaignPage = 3, trialsPage = 5;
constexpr int firstActivity = 1001;

int pageOf(const ViewName& name) {
    const auto pages = getui_Name();
    const auto place = std::ranges::find_if(pages, [&](const ViewName* page) { return *page == name; });
    return place == pages.end() ? 0 : static_cast<int>(place - pages.begin()) + 1;
}

void takeStep(BaseView* view, std::optional<int> page) {
    if (view && page) view->setData(NextStep{*page});
}

// From the main page to the target.
void goOn(BaseScene& main, const ViewName& target, std::optional<int> page) {
    ViewMgr& views = mgr::ViewMgr();
    const int place = pageOf(target);
    if (place == 0 && target != view::GUILD_VIEW) return;
    if (place >= 1 && place <= pagesOfBar) {
        main.changePageView(place);
        if (target == view::COPY || target == view::FUNBENVIEW) takeStep(views.get(target), page);
        return;
    }
    if (!isOpenYet(target)) return;
    if (target == view::GUILD_VIEW) announce(GuildWanted{page.value_or(0)});
    else if (target == view::ACTIVITY) announce(ActivityWanted{page.value_or(0) > 0 ? *page : firstActivity});
    else if (target == view::RECHARGEVIEW) G_GoReCharge();
    else if (target == view::TASK) views.showView(target);
    else if (target == view::SHOP_ENTRANCE || target == view::FENJIE_MAIN) takeStep(views.showView(target), page);
    else if (BaseView* opened = main.changeView(page.value_or(0), &target); target == view::LUCKYDRAW)
        takeStep(opened, page);
}

void afterStage(BaseScene& main, const FightEnd& end) {
    main.changePageView(campaignPage);
    if (BaseView* campaign = mgr::ViewMgr().get(view::COPY)) campaign->setData(end);
    showTitleOfFight();
    // A plot may come first: until it has ended, the new level must not be forgotten.
    const bool newLevel = std::exchange(cache::Fight().fightLevelUp, 0) > 0;
    welcomeLevel(newLevel);
    if (end.levelTask) showLevelTask();
}

void afterArena(BaseScene& main, const FightEnd& end) {
    main.changePageView(trialsPage);
    if (BaseView* arena = main.changeView(0, &view::ATHLETICS)) arena->setData(end);
    if (std::exchange(cache::Fight().fightLevelUp, 0) > 0) mgr::Guide().openFunc();
    showTitleOfFight();
    if (end.levelTask) showLevelTask();
}

}  // namespace

void backToMain(std::function<void(BaseScene& main)> then) {
    if (mgr::SceneMgr().checkCurScene() == scene::MAIN) return then(*mgr::SceneMgr().getMainScene());
    mgr::SceneMgr().LoadingScene(scene::MAIN, {.completeCallFun =
                                                   [then = std::move(then)] {
                                                       if (BaseScene* main = mgr::SceneMgr().getMainScene())
                                                           then(*main);
                                                   },
                                               .loadMainView = false});
}

bool isOpenYet(const ViewName& name) {
    if (mgr::ViewMgr().isBuilt(name)) return true;
    G_TipsOfstr(uiText("FUNCTION_NOT_OPEN"));
    return false;
}

ViewWay ViewWay::from(const Value& cell) {
    ViewWay way{cell[0].text()};
    if (cell[1]) way.page = static_cast<int>(cell[1].integer());
    return way;
}

void G_GoToView(const ViewWay& way) {
    if (way.view.empty()) return;
    G_mainView();
    const ViewName* target = findView(way.view);
    if (BaseScene* main = mgr::SceneMgr().getMainScene(); main && target) goOn(*main, *target, way.page);
}

void G_mainView() {
    if (BaseScene* main = mgr::SceneMgr().getMainScene()) main->changePageView(1);
}

void G_GoReCharge() {
    mgr::ViewMgr().closeOpen({view::CONTEST_WIN_SET, view::MYSTERIUOUSSHOP, view::CONTEST_WIN_SET_SECOND});
    G_mainView();
    mgr::ViewMgr().closeOpen({view::BUY_FUNCK_VIEW});
    if (isOpenYet(view::RECHARGEVIEW)) mgr::ViewMgr().showView(view::RECHARGEVIEW);
}

void G_MainGuild() {
    if (BaseScene* main = mgr::SceneMgr().getMainScene()) main->changeView(0, &view::GUILD_VIEW);
}

void G_setMaintopinit() { announce(PageWanted{0}); }

void leaveGear() {
    const ViewMgr& views = mgr::ViewMgr();
    for (const ViewName* withHead : {&view::EQUITMENT, &view::SPRITE7SCAD, &view::FENJIE_TOP})
        if (views.isOpen(*withHead)) return;
    if (views.isOpen(view::FORMATION) || views.isOpen(view::PACK)) announce(HeadViewUnwanted{});
}

void G_GoTuihua(Rebirth thing) { mgr::ViewMgr().showView(view::FENJIE_TOP, thing); }

void G_GoTuihua(const PackItem& thing) {
    constexpr std::int32_t lastGearPart = 4;
    const ItemRow* row = conf::Item().getItemConf(thing.mId);
    if (!row) return;
    const Rebirth::Kind kind = row->type == pack_type::SPRITE ? Rebirth::card
                               : row->part <= lastGearPart    ? Rebirth::gear
                                                              : Rebirth::spiritGear;
    G_GoTuihua(Rebirth{kind, thing.index});
}

void G_FightFromEnd(FightEnd end) {
    switch (end.type) {
        case FightEnd::stage:
        case FightEnd::artifact:
            return backToMain([end](BaseScene& main) {
                if (G_BackToMaterial()) cache::Fight().fightLevelUp = 0;
                else afterStage(main, end);
            });
        case FightEnd::arena: return backToMain([end](BaseScene& main) { afterArena(main, end); });
        default: break;
    }
}

void G_DelayRoleUp() {
    FightCache& fight = cache::Fight();
    if (fight.fightLevelUp > 0 && !mgr::ViewMgr().get(view::LEVEL_UP))
        mgr::ViewMgr().showView(view::LEVEL_UP, fight.fightLevelParams);
    fight.fightLevelUp = fight.fightState = 0;
}

void welcomeLevel(bool isNew) {
    mgr::Guide().checkPlot(plot_condition::role_level, cache::Player().getLevel(), [isNew] {
        if (isNew) mgr::Guide().openFunc();
        if (!mgr::ViewMgr().get(view::OPEN_FUNC) && !mgr::ViewMgr().get(view::GUIDE_VIEW)) G_FindEl();
    });
}
