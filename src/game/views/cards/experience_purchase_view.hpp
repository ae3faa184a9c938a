#pragma once
// Experience stones for gold: asks whether it is meant.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"

class SpirteLvUpAutobuyView : public BaseView {
public:
    void init() override;

private:
    void setData(const StonePurchase& purchase);
};
