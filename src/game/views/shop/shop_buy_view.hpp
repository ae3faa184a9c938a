#pragma once
// Goods of the shop and of the guild's shop. Stays open until the server has agreed.
#include "game/screens/shop.hpp"
#include "game/views/shop/amount_view.hpp"

class ShopBuyView : public AmountView {
public:
    void init() override;

private:
    void setData(const GoodsChosen& goods);
    void step(std::int32_t by) override;
    void sure() override;
    std::int64_t most() const;

    GoodsChosen goods_;
};
