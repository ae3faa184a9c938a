#pragma once
// The bonds of a card: who belongs to them, what they give, and what it costs to bring the friends together.
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"
#include "message/cards.hpp"
#include "message/rules/growth_tables.hpp"

class PetProAddView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    std::any asSeen() const override { return GrowingItem{card_}; }

private:
    void setCard(const GrowingItem& wish);
    void showCard();
    void initlistView();
    void showBond(Node& row, const BondRow& bond);
    void updateData(const ActivateBondReply& reply);

    enum State { ready, waiting, active };
    State stateOf(const BondRow& bond) const;
    bool isActive(const BondRow& bond) const;

    void playAction(const BondRow& bond);
    void showNews(Node& over, Point middle, const std::string& bonus);
    void settle();

    std::shared_ptr<PackItem> card_;
    std::int32_t slot_{};     // of the line-up
    std::int32_t pressed_{};  // the bond whose button was pressed last
    std::int64_t powerBefore_{}, powerNow_{};
};
