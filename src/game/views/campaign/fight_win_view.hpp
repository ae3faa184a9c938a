/*
 * Shows the end of a won battle: heroes on a stage, one star after another, and reward cards that
 * must be turned before the player may leave.
 */
#pragma once
// Every battle that counts as won ends here.
#include "game/views/campaign/battle_end_view.hpp"
#include "game/views/campaign/reward_cards.hpp"

class FightWinView : public BattleEndView {
public:
    FightWinView() : BattleEndView(true) {}
    void init() override;

private:
    void fill() override;
    void titleFalls(int grade) override;
    void titleFell() override;
    void addStar(int number, int count);
    void showHeroes();
    void addHero(std::int32_t model, float place, bool first);

    RewardCards cards_;
};
