#pragma once
// A choice of three fighters to begin with. No screen leads here.
#include <array>

#include "game/manager/view.hpp"
#include "message/item.hpp"

class CreatePetView : public BaseView {
public:
    void init() override;

private:
    static constexpr int count = 3;

    void choose(int starter);  // from 0, going round
    Point pedestal(int place, float above);
    void arrange(float seconds);
    void showInfo();
    void showStages(ItemId id);

    int chosen_{1};
    std::array<Node*, count> models_{};
};
