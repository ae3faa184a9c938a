#pragma once
// The workshop: a door to each of its crafts.
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"

class FeiJieMainView : public BaseView {
public:
    void init() override;

private:
    void enter(std::int32_t craft);
    void nextStep(const NextStep& step);
};
