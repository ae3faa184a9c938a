/*
 * Sets up what scenes share. Ordinary views go into the root layer, while dialogues and NET views
 * become children of the scene itself, with orders 100000 and 200000. A callback set through
 * changeSceneCompleteCall runs on entering and is dropped on leaving.
 */
#include "game/manager/scene.hpp"

#include "game/common/loading.hpp"
#include "game/common/system.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "platform/engine.hpp"

BaseScene::BaseScene() {
    setSize(engine().screen());
    rootLayer_ = add<Node>();
    rootLayer_->setSize(engine().screen());
}

void BaseScene::addView(std::shared_ptr<BaseView> view, int) {
    constexpr int aboveAll = 200000;  // also above dialogues: without a line nothing else leads on
    // A view that has a parent already stays where it is.
    if (view->parent()) return;
    if (view->showtype == view_show_type::NET) addChild(std::move(view), aboveAll);
    else rootLayer_->addChild(std::move(view));
}

BaseView* BaseScene::addNew(const ViewName& name, int layer) {
    BaseView* view = mgr::ViewMgr().createView(name);
    if (view) addView(std::static_pointer_cast<BaseView>(view->shared_from_this()), layer);
    return view;
}

BaseView* BaseScene::addLoading(bool) { return mgr::ViewMgr().showView(view::LOADING_VIEW, LoadingStyle{}); }

BaseView* BaseScene::addDialogView() {
    BaseView* dialog = mgr::ViewMgr().createView(view::DIALOG_VIEW);
    if (dialog && !dialog->parent()) addChild(dialog->shared_from_this(), 100000);
    return dialog;
}

void BaseScene::changeSceneCompleteCall(std::function<void()> callback) {
    if (callback) changeComplete_ = std::move(callback);
}

void BaseScene::entered() {
    G_ClearTexture____();
    // The copy keeps the callback alive while it runs, even if it sets another or makes the scene
    // leave.
    if (const auto complete = changeComplete_) guarded("scene entered", complete);
}

void BaseScene::left() { changeComplete_ = {}; }
