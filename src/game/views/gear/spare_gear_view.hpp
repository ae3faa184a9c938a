#pragma once
// The spare pieces that a step of growth uses up.
#include "game/screens/gear.hpp"
#include "game/widgets/devour_card_view.hpp"

class EquitmentJhListView : public DevourCardView {
public:
    void init() override;

private:
    void offer(const SparesWanted& wanted);
};
