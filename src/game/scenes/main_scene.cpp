/*
 * Runs the place between battles by sorting views into layers according to their showtype. A page
 * change closes the UI, TIPS and TOP layers, opens the new page in its own layer and sets the bars
 * by the page's flags. Whenever a view is added or has gone, the layers are searched again to
 * decide whether the head view is seen. Layers must exist before the first view is added, so
 * loading builds them first.
 */
#include "game/scenes/main_scene.hpp"

#include "game/base/debug.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/loading.hpp"
#include "game/common/main_events.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/system.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/debug.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/horn.hpp"
#include "game/screens/main.hpp"
#include "game/screens/welcome.hpp"
#include "platform/engine.hpp"

SCENE(MAIN, MainScene)

namespace {

// A new role finds its first gift, the others go on with the guide.
void welcome() {
    // The gift is tried only for a newly made role. If it can't be shown, the guide starts after
    // all, so nobody is left without either.
    if (!cache::Player().getCreateLogin() || !mgr::ViewMgr().showView(view::ACT_FIRST_CHANGE))
        mgr::Guide().startGuide();
}

}  // namespace

void MainScene::loading(const std::function<void()>& done) {
    buildLayers();
    // One more than the last layer: addView then uses layer 7 whatever the showtype says, and
    // doesn't complain if there is none.
    addNew(view::HORNTIPS, layers + 1);
    mgr::Sound().enterPlace("");
    mgr::Sound().playMainMusic();
    hear<FirstEntry>([](const auto&) { welcome(); });
    hear<ViewGone>([this](const ViewGone& gone) {
        constexpr double leaving = 1;
        // The head view is left out because showHead itself closes it, which would lead back here.
        // Views that go within the same second share one tidying, since a running timer is not
        // started anew.
        if (!onStage() || *gone.name == view::HEAD) return;
        showHead();
        if (!tidying_.running()) tidying_ = engine().realTime().after(leaving, G_ClearTexture____);
    });

    // The page bar selects page 1 while it is built, which opens the main page.
    addNew(view::MAIN_TOP_LAYER);
    if (vars().g_debug_view) addNew(view::DEBUG, layers + 1);
    done();
}

void MainScene::buildLayers() {
    for (int i = 0; i < layers; ++i) {
        Node* layer = getRootLayer()->add<Node>();
        layer->setSize(size());
        layer->setDepth(i + 1);
        listLayer_[static_cast<std::size_t>(i)] = layer;
    }
    // Sees every touch and takes none: screens grow out of the point that was touched last.
    Node* recorder = add<Node>();
    recorder->setSize(size());
    recorder->setDepth(1);
    recorder->setSwallows(false);
    recorder->onTouch([](TouchPhase phase, const Touch& touch) {
        if (phase == TouchPhase::began) vars().g_click = touch.position;
    });
}

Node* MainScene::getLayer(int index) const {
    // Counts from 1 as the showtypes do: 1 gives the first entry of the array, 7 the last, 0 and 8
    // nothing. Callers here go on with the result directly, so what they pass has to be in range.
    if (index < 1 || index > layers) {
        debugprint(text("参数错误！！！", index));
        return nullptr;
    }
    return listLayer_[static_cast<std::size_t>(index - 1)];
}

// The number given matters only above 7; otherwise the showtype chooses, so 3 with a TIPS view
// still leads to the TIPS layer. A view that has a parent is left where it is, and one without a
// showtype counts as UI.
void MainScene::addView(std::shared_ptr<BaseView> view, int layer) {
    if (layer <= layers && view->showtype == view_show_type::none)
        debugprint(text("[Error]:  ", view->getPathName(), "没有初始化showtype"));
    if (view->parent()) return;
    if (view->showtype == view_show_type::NET) return BaseScene::addView(std::move(view));
    const int own = view->showtype == view_show_type::none ? static_cast<int>(view_show_type::UI)
                                                           : static_cast<int>(view->showtype);
    getLayer(layer > layers ? layers : own)->addChild(std::move(view));
    showHead();
}

BaseView* MainScene::addLoading(bool quiet) { return mgr::ViewMgr().showView(view::LOADING_VIEW, LoadingStyle{quiet}); }

BaseView* MainScene::addGuideView() { return mgr::ViewMgr().showView(view::GUIDE_VIEW); }

void MainScene::changePageView(int page) {
    announce(PageWanted{page});
    if (page != 1) addUi();  // after a battle nothing is open yet, and the page may turn out to be closed
}

// Pages count from 1; with a name given, the number is only passed on as argument. A page that
// isn't open yet is refused before anything is closed, so the current one stays. The view is
// checked again after addView, as it may be gone by then.
BaseView* MainScene::changeView(int page, const ViewName* name) {
    const auto pages = getui_Name();
    if (!name) {
        if (page < 1 || page > static_cast<int>(pages.size())) return nullptr;
        name = pages[static_cast<std::size_t>(page - 1)];
    }
    if (!isOpenYet(*name)) return nullptr;
    closeLayer(view_show_type::UI);
    closeLayer(view_show_type::TIPS);
    closeLayer(view_show_type::TOP);

    const Ref<BaseView> opened = mgr::ViewMgr().createView(*name, {.argument = page});
    if (!opened) return nullptr;
    addView(opened.lock());
    if (opened) showBars(*opened);
    return opened.get();
}

// ShowBottom and ShowAll work in reverse: set, they hide the bar and the notice. Type 1 hides the
// buttons, type 2 does so too and brings the guild bar instead.
void MainScene::showBars(const BaseView& page) {
    announce(PageBarWish{.shown = !page.ShowBottom,
                         .buttons = page.bottomType != 1 && page.bottomType != 2,
                         .notice = !page.ShowAll,
                         .chatButton = page.viewName().key == view::MAIN.key});
    showBar(view::GUILD_BAR, page.bottomType == 2);
}

// Leaves a bar alone that is already as wanted, so repeated calls neither build it twice nor close
// it twice.
void MainScene::showBar(const ViewName& name, bool shown) {
    if (shown == (mgr::ViewMgr().get(name) != nullptr)) return;
    if (shown) addNew(name);
    else mgr::ViewMgr().closeView(name);
}

// The topmost screen that says something about the head view decides. A page that says nothing is seen with it.
// Bars, which lie among the others, are no pages.
void MainScene::showHead() {
    // Layers are walked from bottom to top and later finds replace earlier ones, so the last one
    // decides. If a screen with ShowAll lies over a silent page, the head is closed; when that
    // screen has gone, the page decides again and the head returns.
    const BaseView* decides = nullptr;
    for (const auto layer : {view_show_type::UI, view_show_type::TIPS, view_show_type::OTHER, view_show_type::TOP})
        for (const auto& child : getLayer(static_cast<int>(layer))->children()) {
            const auto* view = dynamic_cast<const BaseView*>(child.get());
            const bool isOpen = view && mgr::ViewMgr().get(view->viewName()) == view;  // not on its way out
            const bool isFirstPage = !decides && layer != view_show_type::OTHER;
            if (isOpen && view->viewName() != view::HEAD && (isFirstPage || view->ShowAll || view->withHead))
                decides = view;
        }
    // With no page open the head stays as it is.
    if (decides) showBar(view::HEAD, !decides->ShowAll);
}

void MainScene::addUi() {
    if (getLayer(static_cast<int>(view_show_type::UI))->children().empty()) announce(PageWanted{1});
}

// The head view is spared, as showHead alone decides about it.
void MainScene::closeLayer(view_show_type layer) {
    const auto children = getLayer(static_cast<int>(layer))->children();  // a copy: closing changes the list
    for (const auto& child : children)
        if (auto* view = dynamic_cast<BaseView*>(child.get()); view && view->viewName() != view::HEAD)
            mgr::ViewMgr().closeView(view->getPathName());
}

void MainScene::entered() {
    BaseScene::entered();
    announce(MainSceneEntered{});
    mgr::NetMgr().showNetTips();
}
