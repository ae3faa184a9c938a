#pragma once
// One partner hands over to another what he has come to feel, for gold.
#include "game/common/partners.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"

class CardFriendChange : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    enum Side : std::size_t { source, target };

    void setData(const PartnerSeen& wish);
    void choose(const PartnerChosen& chosen);
    void showSide(Side side);
    void showPrice();
    Feeling feelingOf(Side side) const;  // of the target as it will be

    void press();
    void svrCallback(const HandOverReply& reply);
    void arrive();

    Node* at(Side side) { return find(side == source ? "source" : "target"); }

    std::optional<PartnerCard> partners_[2];
};
