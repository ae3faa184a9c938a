#pragma once
// The dialogs that refill a counter of the player: with a thing from the bag, or with one that is for sale.
#include "game/common/spending.hpp"
#include "game/manager/view.hpp"
#include "message/item_kinds.hpp"

class RefillView : public BaseView {
protected:
    static ItemId heldThing(Attempts kind);  // the first in the bag that refills it; 0: there is none
    static ItemId firstThing(Attempts kind);

    // What is shown, and how often it can still be bought today. The dialog opens with the first.
    void show(Attempts kind, ItemId thing, std::int64_t purchasesLeft);
    void sayUse();
    void sayBuy(std::int64_t price);
    void say(std::vector<RichText::Run> words);
    void use();  // one of what is shown

private:
    std::string counter() const;
    std::int64_t held() const;
    RichText::Run name() const;

    Attempts kind_{};
    ItemId thing_{};
};
