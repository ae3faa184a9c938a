#pragma once
// For the shops of other features, which send the purchase themselves.
#include "game/screens/shop.hpp"
#include "game/views/shop/amount_view.hpp"

class PluralItemTipsView : public AmountView {
public:
    void init() override;

private:
    void setData(const AmountWanted& wanted);
    void step(std::int32_t by) override;
    void sure() override;

    AmountWanted wanted_;
};
