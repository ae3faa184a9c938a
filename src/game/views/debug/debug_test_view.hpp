#pragma once
// Sends test commands to the game server.
#include "game/manager/view.hpp"

class DebugTestView : public BaseView {
public:
    void init() override;

private:
    void sendCommand();
};
