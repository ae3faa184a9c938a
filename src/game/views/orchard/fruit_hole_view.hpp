#pragma once
// One hole of a fruit tree: what grows there, and what it takes.
#include "game/manager/view.hpp"
#include "game/screens/orchard.hpp"
#include "message/rules/orchard.hpp"

class FruitComposeView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // what is held

private:
    void setData(const FruitHole& hole);
    void showGifts(const FruitRow& fruit);
    void press();

    FruitHole hole_;
};
