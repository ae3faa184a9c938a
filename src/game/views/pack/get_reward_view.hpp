#pragma once
// A box of which the player chooses one thing. Also shows what is in it, without opening it.
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"

class GetRewardView : public BaseView {
public:
    void init() override;
    void setData(const ChoiceBox& box);

private:
    void fill(Node& cell, std::size_t index);
    void choose(std::size_t index);
    void addAmount(std::int32_t step);
    void showAmount();
    void take();
    bool isPreview() const { return box_.amount == 0; }

    TableView* table_{};
    ChoiceBox box_;
    ItemEntries choices_;
    std::int32_t argType_{};  // the one chosen, from 1; 0: none yet
};
