/*
 * Declares the view that sets two sides next to each other, keeps the comparison it was given and
 * opens either side's line-up.
 */
#pragma once
// Two line-ups side by side.
#include "game/manager/view.hpp"
#include "game/screens/arena.hpp"

class AthleticsCompareView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void compare(const Compared& compared);
    void showSide(Node& column, const TeamSide& side);
    void seeLineUp(const TeamSide& side, std::int32_t card);  // 0: the first

    Compared compared_;
};
