#pragma once
// Runes in the bag, to be ticked for another one's growth.
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"

class RuneDevourListView : public BaseView {
public:
    void init() override;

private:
    void setData(const RunesToDevour& wanted);
    void fill(Node& row, const std::shared_ptr<PackItem>& rune);
    void tick(CheckBox& box, const std::shared_ptr<PackItem>& rune);
    bool isChosen(const PackItem& rune) const;

    RunesToDevour wanted_;
    PackItems runes_;
};
