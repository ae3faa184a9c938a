#pragma once
// One scene runs at a time; this is the one guarded way to change it.
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "game/base/features.hpp"
#include "platform/node.hpp"

class BaseScene;

namespace scene {
inline constexpr const char* PRE = "PreScene";
inline constexpr const char* LOGIN = "LoginScene";
inline constexpr const char* ROLE = "CreateRoleScene";
inline constexpr const char* MAIN = "MainScene";
inline constexpr const char* FIGHT = "FightScene";
}  // namespace scene

struct SceneOptions {
    std::function<void()> completeCallFun{};  // when the new scene has been entered
    bool loadMainView{true};                  // false: the main scene opens without its first page
};

class SceneMgr : public Feature {
public:
    void LoadingScene(const std::string& name, SceneOptions options = {});
    void LoginSceneWithUpdateCheck(std::function<void()> completed = {});
    void joinPreScene() { LoadingScene(scene::PRE); }
    void runNameScene(const std::string& name) { runScene(createScene(name)); }  // without any preparation
    std::shared_ptr<BaseScene> createScene(const std::string& name);  // ahead of its time, or the one that is there
    void updateEnterScene();                                          // the login screen at once, after an update

    BaseScene* getNowShowScene() const { return current_.get(); }
    BaseScene* getMainScene() const;       // none once it is gone
    bool isOver(const Node& scene) const;  // replaced: it is there until its last frame ends
    std::string checkCurScene() const;
    const std::string& lastSceneName() const { return lastSceneName_; }

private:
    void runScene(std::shared_ptr<BaseScene> scene);

    std::map<std::string, Ref<BaseScene>> scenes_;
    Ref<BaseScene> current_;
    bool entering_{};
    Ref<BaseScene> next_;  // while it is being prepared
    std::string lastSceneName_;
};

using SceneMaker = std::shared_ptr<BaseScene> (*)();
SceneMaker registerScene(const char* name, SceneMaker make);  // gives the maker whose place it takes
#define SCENE(constant, Class)         \
    static const bool sceneOf##Class = \
        registerScene(scene::constant, []() -> std::shared_ptr<BaseScene> { return std::make_shared<Class>(); });

namespace mgr {
::SceneMgr& SceneMgr();
}
