#pragma once
// The tower: three of its floors, one of them the next to be fought for.
#include "game/cache/tower_cache.hpp"
#include "game/manager/view.hpp"

class ClimbTowerView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

private:
    void askSoon();
    void askWhatWaits() const;
    void showFloors();
    void showFloor(Node& place, int floor);
    void showBlessings();
    void showTreasures();
    void updateMarks();
    void onReset() const;

    bool asking_{};
};
