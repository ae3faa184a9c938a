#pragma once
// Tells of a new master level, for a moment. Touches pass through.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"

class FormationTipView : public BaseView {
public:
    void init() override;

private:
    void setData(const MasterReached& reached);
};
