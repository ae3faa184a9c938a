#pragma once
// Runes to choose from, for one place of a card.
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"

class RuneListView : public BaseView {
public:
    void init() override;

private:
    void setWearpos(const RunePlace& place);
    void showRunes(bool onlyBag);
    void fill(Node& row, const PackItem& rune);
    void onHasEquitmentCallBack(const PackItem& rune);
    const PackItems& shown() const { return onlyBag_ ? bag_ : all_; }

    RunePlace place_;
    PackItems all_, bag_;
    bool onlyBag_{true};
};
