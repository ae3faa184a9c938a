#pragma once
// The shopping street: a door for each shop.
#include "game/common/shop_doors.hpp"
#include "game/manager/view.hpp"

struct NextStep;

class ShopEntranceView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void addDoor(const ShopDoor& door);
    void nextStep(const NextStep& step);

    std::vector<std::pair<const ShopDoor*, Node*>> doors_;
};
