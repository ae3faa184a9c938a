#pragma once
// A talent that wakes in a card by its spirit gear: that it has woken, or which pieces it takes and where one is got.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/way_rows.hpp"

class PetSpecialView : public BaseView {
public:
    void init() override;

private:
    void setData(const SpiritTalents& talents);

    WayRows ways_;
};
