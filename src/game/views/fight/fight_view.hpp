#pragma once
// What lies over a battle: its intro, the turns, the combo, its speed and the way out.
#include "game/common/battle_mode.hpp"
#include "game/manager/view.hpp"

class FightView : public BaseView {
public:
    void init() override;

    void initFightUI();  // for the battle that the fight cache holds
    void fightBeganDh(const FightReport& report, std::function<void()> endCallFunc);
    void jumpDh();  // the intro is over
    void updateHuiHe(std::int32_t bout);
    void multiHit(int hits, std::optional<std::int64_t> damage);  // the damage ends the combo
    void setSchedulerScale(float scale);
    void holdBreath();  // time nearly stands still, as long as a blow is felt

private:
    void setFastBtn(int step);
    void changeView();
    void showNames(const BattleMode& mode);
    void onJumpClick();
    void onFastClick();

    void playBanner();
    void playVersus(const FightReport& report);
    void fillVersus(const FightReport& report);
    void introEnded();

    void countUp(int hits);
    void slideInTotal(std::int64_t damage);

    Node *jump_{}, *speed_{}, *bouts_{}, *intro_{}, *versus_{}, *combo_{}, *total_{};
    Image* speedStep_{};
    Label *targetName_{}, *selfName_{};
    DigitLabel *bout_{}, *hits_{}, *damage_{};
    std::function<void()> began_;  // what follows the intro
    int step_{3};
    int shownHits_{1};
    bool comboEnded_{};
    Timer breath_;
};
