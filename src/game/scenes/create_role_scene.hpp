#pragma once
// For an account without a role on the chosen server.
#include "game/manager/scene.hpp"

class CreateRoleScene : public BaseScene {
public:
    void loading(const std::function<void()>& done) override;
};
