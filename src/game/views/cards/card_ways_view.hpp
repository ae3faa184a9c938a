#pragma once
// Where more cards come from.
#include "game/manager/view.hpp"
#include "game/widgets/way_rows.hpp"

class PetTips6 : public BaseView {
public:
    void init() override;

private:
    WayRows ways_;
};
