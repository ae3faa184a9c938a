#pragma once
// The cards that can come into the line-up: to an empty place, or in the place of another.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"

class BattleListView : public BaseView {
public:
    void init() override;

private:
    void setData(const CardWanted& wish);
    void fill(Node& row, const PackItem& card);
    void use(const PackItem& card);

    CardWanted wish_;
    PackItems candidates_;
};
