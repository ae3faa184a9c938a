#pragma once
// Refills stamina, at the prices of the table of purchases. Of other attempts it only uses what is in the bag.
#include "game/views/tips/refill_view.hpp"

class BuyTiliView : public RefillView {
public:
    void init() override;

private:
    void chooseshow(const Attempts& kind);
    void offerPurchase();
    void offerRecharge();
    void offer(const char* label, std::function<void()> action);
};
