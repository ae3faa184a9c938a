#pragma once
// Diamonds for money, and how near the next VIP level is.
#include "game/manager/view.hpp"
#include "message/recharge.hpp"

class RachargeView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // the way to the next VIP level

private:
    void showTiers();
    static void fill(Node& cell, const RechargeTier& tier);
    static void pay(const RechargeTier& tier);

    std::vector<RechargeTier> tiers_;
};
