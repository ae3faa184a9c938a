#pragma once
// What awaits the player on a stage, and the two ways to win it: a battle, or a sweep.
#include "game/manager/view.hpp"
#include "game/screens/campaign.hpp"

struct StageRow;

class CopyEnterFightView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void setInfo(const StageOffer& offer);
    void lookAgain();
    void showGain(const StageRow& row);
    void showDrops(const StageRow& row);
    void fight();
    void sweep();

    std::shared_ptr<StageEntry> stage_;
};
