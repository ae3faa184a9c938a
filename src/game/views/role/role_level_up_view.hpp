#pragma once
// A new level is celebrated. Where the player goes from here depends on where it came: in a battle, or elsewhere.
#include "game/base/player_events.hpp"
#include "game/manager/view.hpp"

struct RoleLvUpRow;

class RoleLevelUpView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void show(const LevelUp& change);
    void initlistView();
    void showOpening(Node& line, const RoleLvUpRow& row);
    void onbtnGoto(const RoleLvUpRow& row);
    void lightUp();
    void playAnimation();
    void shootFirework();
    void PlayWenzi();
    void letClose();
    void goOn();

    bool titleFell_{};
};
