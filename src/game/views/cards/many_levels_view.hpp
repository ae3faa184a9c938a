#pragma once
// How many levels at once? The screen below shows what becomes of the card.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"

class SpriteOnekeyLvUpView : public BaseView {
public:
    void init() override;

private:
    void setData(const LevelsWanted& wanted);
    void lvUpAndDown(std::int64_t by);
    void show();
    void take();

    LevelsWanted wanted_;
    std::int64_t count_{1};
};
