// The first scene: phones play the intro film, everywhere else the login scene follows at once.
#include "game/common/intro.hpp"
#include "game/manager/app.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "platform/video.hpp"

namespace {

class PreScene : public BaseScene {
public:
    void entered() override;

private:
    void playVoide() { playMp4("gamestart"); }
    void fromBackAgain();
    void playMp4(const std::string& name);
    void playOver();

    Ref<VideoPlayer> film_;
};

}  // namespace

SCENE(PRE, PreScene)

void PreScene::entered() {
    BaseScene::entered();
    hear<IntroWanted>([this](const auto&) { playVoide(); });
    hear<CameToForeground>([this](const auto&) { fromBackAgain(); });
    playVoide();
}

void PreScene::playMp4(const std::string& name) {
    const std::string& platform = vars().platform;
    if (platform == "win32") return playOver();
    app().nous.isVoide = true;

    if (film_) film_->remove();
    film_ = getRootLayer()->add<VideoPlayer>();
    film_->setSize(size());
    // One kind of phone lets the player tap the film away, the other ends it when the client goes to the background.
    const bool ios = platform == "ios";
    film_->onTap([this, ios] {
        if (ios) playOver();
    });
    film_->onEvent([this, ios](VideoPlayer::Event event) {
        if (event == VideoPlayer::Event::completed || (event == VideoPlayer::Event::paused && !ios)) playOver();
    });
    film_->play(text("video/", name, ".mp4"));
}

void PreScene::playOver() {
    if (film_) film_->remove();
    mgr::SceneMgr().LoginSceneWithUpdateCheck();
}

void PreScene::fromBackAgain() {
    if (app().nous.isVoide) playOver();
}
