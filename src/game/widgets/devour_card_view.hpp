#pragma once
// Things that a step of growth uses up: the player ticks them, in the list of who asks.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"

class DevourCardView : public BaseView {
public:
    void init() override;

protected:
    void setData(const SparesToGive& wanted);

private:
    void fill(Node& row, const std::shared_ptr<PackItem>& thing);
    void tick(CheckBox& box, const std::shared_ptr<PackItem>& thing);
    void showCount();
    bool isChosen(const PackItem& thing) const;

    SparesToGive wanted_;
};
