#pragma once
// The talents of a place, and those that are awake.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"

class JuXinTianFu : public BaseView {
public:
    void init() override;

private:
    void setData(const AwakeningLevel& reached);
};
