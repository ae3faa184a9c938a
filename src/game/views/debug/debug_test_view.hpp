#pragma once
// Sends test commands to the game server.
#include "game/base/view.hpp"

class DebugTestView : public BaseView {
public:
    void init() override;

private:
    void sendCommand();
};
