#pragma once
// Where the client starts and where every logout leads: first the update check, then the login screen.
#include "game/manager/scene.hpp"
#include "game/screens/login.hpp"

class LoginScene : public BaseScene {
public:
    void checkLoginUpdate() override { show(view::UPDATE_VIEW); }
    void createLoginView() override;

private:
    void show(const ViewName& name);

    Ref<BaseView> view_;
};
