#pragma once
// Tries out a long list. Nothing switches to it.
#include "game/manager/scene.hpp"

class TestScene : public BaseScene {
public:
    TestScene();
    void entered() override;
    void left() override;
};
