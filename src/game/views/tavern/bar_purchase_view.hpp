#pragma once
// How much of one of the bar's goods?
#include "game/manager/view.hpp"
#include "game/screens/tavern.hpp"
#include "game/views/tavern/basket.hpp"

class LuckBuyTipsView : public BaseView {
public:
    void init() override;

private:
    void setData(const GoodsWanted& wanted);
    void step(std::int32_t by);
    void show();
    void buy();

    Basket basket_;
};
