#pragma once
// What there is to know about a rune. A worn one leads on to others, to its growth, and off the card.
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"

class RuneMsgView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setSelectIndex(const RunePlace& place);
    void setOnlySee(const ItemSeen& seen);
    void updateinfo(const PackItem& rune);
    void addSuit(const PackItem& rune);
    void leaf(int way);
    void takeOff();
    void grow();

    std::optional<RunePlace> place_;  // none: it can only be looked at
};
