#pragma once
// What victory and defeat have in common: a title that falls on its lights, what the mode has to show, and the touch
// that leads back to it.
#include "game/common/battle_mode.hpp"
#include "game/manager/view.hpp"

class BattleEndView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

protected:
    explicit BattleEndView(bool won) : won_(won) {}

    void setData(const FightData& battle);
    virtual void fill() = 0;                   // with `battle_` and `result_`
    virtual void titleFalls(int /*grade*/) {}  // 0: it is just over
    virtual void titleFell() { letLeave(); }

    void say(const std::string& hint);  // at the lower edge
    void letLeave();
    bool canLeave() const;  // not while a new battle is on its way
    void leave();

    FightData battle_;
    BattleResult result_;

private:
    void playLights();
    void PlayWenzi();
    int grade() const;
    std::string title() const;

    bool won_, titleFalls_{}, canLeave_{};
};
