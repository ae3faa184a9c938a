/*
 * Makes scenes by name with their registered makers and puts them on screen through runScene.
 * LoadingScene lets the new scene prepare itself first and runs it from the callback given to
 * loading, whereas updateEnterScene runs the login scene without that. The manager holds scenes by
 * weak references only, so a scene lives as long as somebody else owns it.
 */
#include "game/manager/scene_mgr.hpp"

#include "game/base/client.hpp"
#include "game/base/debug.hpp"
#include "game/manager/scene.hpp"
#include "platform/engine.hpp"

FEATURE(mgr, SceneMgr, SceneMgr)

namespace {

// Built at first use, since the SCENE macro registers from static initialisers, whose order across
// files isn't fixed. The keys are views, so a name must outlive the map, as a literal does.
std::map<std::string_view, SceneMaker>& sceneMakers() {
    static std::map<std::string_view, SceneMaker> all;
    return all;
}

}  // namespace

SceneMaker registerScene(const char* name, SceneMaker make) { return std::exchange(sceneMakers()[name], make); }

std::shared_ptr<BaseScene> SceneMgr::createScene(const std::string& name) {
    if (auto alive = scenes_[name].lock()) return alive;
    const auto maker = sceneMakers().find(name);
    if (maker == sceneMakers().end()) fail("there is no scene ", name);
    debugprint(text("Scene:", name, "被创建"));
    std::shared_ptr<BaseScene> scene = maker->second();
    scene->setName(name);
    scenes_[name] = scene;
    return scene;
}

void SceneMgr::runScene(std::shared_ptr<BaseScene> scene) {
    current_ = scene;
    engine().replaceScene(std::move(scene));
}

void SceneMgr::LoadingScene(const std::string& name, SceneOptions options) {
    // A request for the running scene ends here, and its completeCallFun is not called.
    if (current_ && current_->name() == name) return;
    if (current_) lastSceneName_ = current_->name();
    if (entering_) return;

    entering_ = true;
    vars().load_main_view = options.loadMainView;
    const std::shared_ptr<void> settled(nullptr, [this](void*) {  // whatever happens meanwhile
        entering_ = false;
        next_ = nullptr;
        vars().load_main_view = true;
    });

    if (name != scene::FIGHT) announce(BattleArtUnneeded{});  // the fight scene keeps what was loaded for it
    const std::shared_ptr<BaseScene> next = createScene(name);
    next_ = next;
    next->loading([this, next, completed = std::move(options.completeCallFun)] {
        runScene(next);
        // The scene stores this callback, so a shared_ptr to itself in here would keep it alive.
        // The weak reference is checked after completed, which may have ended the scene.
        next->changeSceneCompleteCall([completed, scene = Ref<BaseScene>(next)] {
            if (completed) guarded("scene switch", completed);
            if (scene) scene->checkLoginUpdate();
        });
    });
}

void SceneMgr::LoginSceneWithUpdateCheck(std::function<void()> completed) {
    LoadingScene(scene::LOGIN, {.completeCallFun = std::move(completed)});
}

void SceneMgr::updateEnterScene() {
    const std::shared_ptr<BaseScene> login = createScene(scene::LOGIN);
    login->changeSceneCompleteCall([scene = Ref<BaseScene>(login)] { scene->createLoginView(); });
    runScene(login);
}

BaseScene* SceneMgr::getMainScene() const {
    const auto main = scenes_.find(scene::MAIN);
    return main == scenes_.end() ? nullptr : main->second.get();
}

bool SceneMgr::isOver(const Node& scene) const { return &scene != current_.get() && &scene != next_.get(); }

std::string SceneMgr::checkCurScene() const { return current_ ? current_->name() : ""; }
