#pragma once
// An introduction of the strategy book: sections of short lines.
#include "game/conf/strategy_conf.hpp"
#include "game/manager/view.hpp"

class StrategyIntroView : public BaseView {
public:
    void init() override;

private:
    void setData(const StrategyRow& topic);
};
