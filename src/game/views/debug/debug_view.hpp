#pragma once
// The developer's overlay. While it is open, the engine shows its statistics.
#include "game/manager/view.hpp"

class DebugView : public BaseView {
public:
    void init() override;
    void entered() override;
    void left() override;
};
