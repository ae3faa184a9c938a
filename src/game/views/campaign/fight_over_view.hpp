#pragma once
// Every lost battle ends here, and with ways to do better.
#include "game/views/campaign/battle_end_view.hpp"

class FightOverView : public BattleEndView {
public:
    FightOverView() : BattleEndView(false) {}
    void init() override;

private:
    void fill() override;
    void adviseToFeed(const std::shared_ptr<PackItem>& card);
    void fightAgain();
};
