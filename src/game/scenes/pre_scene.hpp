#pragma once
// The first scene: phones play the intro film, everywhere else the login scene follows at once.
#include "game/manager/scene.hpp"

class VideoPlayer;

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
