#pragma once
// A sample of a player's figures. No screen leads here.
#include "game/manager/view.hpp"

class FigureView : public BaseView {
public:
    void init() override;
    void setLv(int level);
    void seVip(int level);
    void setExp(int experience);  // within the level

private:
    int level_{1};
};

class GameView : public BaseView {  // an empty one
public:
    void init() override {}
};
