#pragma once
// A place of the line-up awakens: whoever stands there, the four holes of its level, and what all that gives.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"
#include "message/rules/awakening.hpp"

class JueXingMian : public BaseView {
public:
    void init() override;
    void updateUi() override;  // holes and price, as the stores have it
    std::any asSeen() const override;

private:
    void setData(const CardToAwaken& wish);
    void checkget(ItemId fetched);
    void setSvrData(const AwakeningReply& state);

    void showTotals();
    void showNext();
    void showPrice();
    void showHole(std::int32_t hole);
    HoleState stateOf(std::int32_t hole) const;
    void openHole(std::int32_t hole);
    void checkAndOpenByMid(const MaterialAtHand& at);

    void awaken();
    void onFilled(const FillHoleReply& reply);
    void onAwake(const AwakenReply& reply);
    void rise(const Property& gift);

    std::int32_t place() const;

    std::shared_ptr<PackItem> card_;
    std::optional<AwakeningReply> state_;
    std::int32_t asked_{};  // the hole that is being filled
    ItemId sought_{};       // for that hole, or for the one that it was fetched for
    ItemId pending_{};      // fills its hole as soon as that is known
};
