/*
 * Builds screens from registered makers and keeps a list of them by key. `showView` finds or
 * creates the view, adds it to the current scene and then hands over its data. The list refers to
 * a view weakly and holds it through `kept` only while no scene does, or when `viewSave` is set.
 * Guide calls, announcements and a view's own hooks may close views in the middle of an operation,
 * so entries are looked up again after them.
 */
#include "game/manager/view_mgr.hpp"

#include "game/base/debug.hpp"
#include "game/base/player_events.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/login.hpp"

FEATURE(mgr, ViewMgr, ViewMgr)

namespace {

std::map<std::string_view, ViewMaker>& makers() {
    // Local statics, because the `VIEW` macro registers during static initialization, when a
    // global in this file might not be constructed yet.
    static std::map<std::string_view, ViewMaker> all;
    return all;
}

std::vector<ViewName>& names() {
    static std::vector<ViewName> all;
    return all;
}

// A view without a parent is in no scene and so not in an old one.
bool isInOldScene(const BaseView& view) {
    const Node* top = &view;
    while (top->parent()) top = top->parent();
    return top != &view && mgr::SceneMgr().isOver(*top);
}

}  // namespace

// Inserting can move the stored names, so pointers from `findView` hold only once registration is
// over. The first maker for a name replaces nothing and gives null.
ViewMaker registerView(const ViewName& name, ViewMaker make) {
    // By name: the linker's order is nobody's.
    const auto place = std::ranges::lower_bound(names(), name.constant, {}, &ViewName::constant);
    if (place == names().end() || place->constant != name.constant) names().insert(place, name);
    return std::exchange(makers()[name.constant], make);
}

std::span<const ViewName> allViewNames() { return names(); }

const ViewName* findView(std::string_view constantOrKey) {
    const auto found = std::ranges::find_if(
        names(), [&](const ViewName& name) { return name.constant == constantOrKey || name.key == constantOrKey; });
    return found == names().end() ? nullptr : &*found;
}

// What was open when its scene ended stays listed without a view, until it is opened again.
ViewMgr::ViewMgr() {
    // The counterpart of `BaseView::askAnew`, which skips a view that is off the stage. The mark
    // makes that view ask when it enters again.
    const auto passBy = [this](const auto&) {
        for (auto& [key, open] : views_)
            if (!open.view || !open.view->onStage()) open.isBehind = true;
    };
    hear<DayChanged>(passBy);
    hear<ReconnectReply>(passBy);
    hear<TimeJumped>(passBy);
}

bool ViewMgr::isBuilt(const ViewName& name) const {
    const auto maker = makers().find(name.constant);
    return maker != makers().end() && maker->second;
}

// More than a lookup: a view left in an ended scene counts as not open, unless `viewSave` is set.
// Then it is detached here, and `showView` can add it to the new scene.
BaseView* ViewMgr::find(std::string_view key) const {
    const auto open = views_.find(key);
    BaseView* view = open == views_.end() ? nullptr : open->second.view.get();
    if (!view || !isInOldScene(*view)) return view;
    if (!view->viewSave) return nullptr;
    view->detach();
    return view;
}

BaseView* ViewMgr::get(const ViewName& name) const { return find(name.key); }

BaseView* ViewMgr::createView(const ViewName& name, const ViewOptions& options) {
    std::string key(name.key);
    BaseView* view = find(key);
    if (view && options.duplicate) {
        // With "bag" open, a duplicate gets the key "bag_1". If that is open as well it is used
        // again, so there are never more than two.
        key += "_1";
        view = find(key);
    }
    if (!view) {
        if (!isBuilt(name)) {
            debugprint(text("View:", name.constant, " is not open yet"));
            return nullptr;
        }
        debugprint(text("View:", key, "被创建"));
        std::shared_ptr<BaseView> made = makers().at(name.constant)();
        view = made.get();
        view->viewName_ = &name;
        view->key_ = key;
        view->setName(std::string(name.className));
        view->argument = options.argument;
        // May be an entry that lost its view with its scene. Its `isBehind` is left alone, so the
        // new view still asks anew. Listing the view before `init` lets `init` find or close it by
        // key.
        Open& place = views_[key];
        place.view = view;
        place.kept = made;
        guarded(name.constant, [&] { view->init(); });
    }
    tellGuide(*view);
    return find(key);  // a hook may have closed it
}

void ViewMgr::tellGuide(BaseView& view) {
    // Completing a guide step may destroy the view, hence the weak reference and the copied class
    // name.
    const Ref<BaseView> alive(&view);
    const std::string className(view.getClassName());
    mgr::Guide().completeGuide(className, true);
    if (alive) mgr::Guide().triggerGuide(className, &view);
}

BaseView* ViewMgr::showView(const ViewName& name, const std::any& data, const ViewOptions& options) {
    BaseView* view = createView(name, options);
    if (!view) return nullptr;
    announce(ViewShown{&name});
    // A view that already has a parent stays where it is, and `options.layer` has no effect on it.
    if (BaseScene* scene = mgr::SceneMgr().getNowShowScene(); scene && !view->parent())
        scene->addView(std::static_pointer_cast<BaseView>(view->shared_from_this()), options.layer);
    // Taking the data may close the view; the caller then gets null and no dangling pointer.
    const Ref<BaseView> shown(view);
    if (data.has_value()) guarded(name.constant, [&] { view->setData(data); });
    return shown.get();
}

BaseView* ViewMgr::showAnswer(const ViewName& name, bool opens, const std::any& data) {
    const BaseView* open = get(name);
    // A hidden view has no parent, so a reply does not bring it back unasked.
    return opens || (open && open->parent()) ? showView(name, data) : nullptr;
}

BaseView* ViewMgr::showTipsView(const ViewName& name, const std::any& data) {
    const BaseView* open = get(name);
    if (open && open->mustBeAnswered) return showView(name, data, {.duplicate = true});
    // Closing takes the old view off the list, so `showView` builds a new one even while the old
    // one plays its closing action.
    if (open) closeView(name);
    return showView(name, data);
}

BaseView* ViewMgr::showNamed(std::string_view name, const std::any& data) {
    const ViewName* found = findView(name);
    if (!found) {
        debugprint(text(name, "不存在"));
        return nullptr;
    }
    return showView(*found, data);
}

bool ViewMgr::entered(BaseView& view) {
    const auto open = views_.find(view.getPathName());
    if (open == views_.end()) return false;
    // The scene owns the view from now on. Were `kept` to stay, the view would outlive its scene.
    if (!view.viewSave) open->second.kept.reset();
    return std::exchange(open->second.isBehind, false);
}

void ViewMgr::hideView(std::string_view key) {
    const auto open = views_.find(key);
    if (open == views_.end()) return debugprint(text(key, "不存在"));
    if (auto view = open->second.view.lock()) {
        // Has to precede `onHide`, which detaches the view and so ends the scene's hold on it.
        open->second.kept = view;
        view->onHide();
    }
}

void ViewMgr::closeView(std::string_view key) {
    const auto open = views_.find(key);
    if (open == views_.end()) return debugprint(text(key, "不存在"));
    // Keeps the view alive throughout, and with it `key`, which may be the view's own `key_`.
    const std::shared_ptr<BaseView> view = open->second.view.lock();
    if (view) mgr::Guide().completeGuide(std::string(view->getClassName()));
    if (view && find(key) == view.get()) {  // the guide may have closed or replaced it
        // Off the list before `close` runs, so its handler and those who hear `ViewGone` no longer
        // find it and may open the same key again.
        views_.erase(views_.find(key));
        view->close();
    } else if (!view) {
        views_.erase(open);
    }
}

void ViewMgr::closeOpen(std::initializer_list<ViewName> names) {
    for (const ViewName& name : names)
        if (get(name)) closeView(name);
}

void ViewMgr::setallLayerCansee(bool visible, const ViewName& spared) {
    for (const auto& [key, open] : views_)
        if (open.view && key != spared.key && key != view::LOGIN.key && key != view::GUIDE_VIEW.key)
            open.view->setVisible(visible);
}

void ViewMgr::closeAllView() {
    // The list is emptied first, so handlers can open or close views without disturbing this loop.
    // What they open stays open.
    for (auto& [key, open] : std::exchange(views_, {}))
        if (auto view = open.view.lock()) view->close();
}
