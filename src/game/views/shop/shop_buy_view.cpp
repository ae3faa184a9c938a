// Goods of the shop and of the guild's shop. Stays open until the server has agreed.
#include "game/cache/fortune_cache.hpp"
#include "game/common/spending.hpp"
#include "game/screens/shop.hpp"
#include "game/views/shop/amount_view.hpp"

namespace {

// Buys a number of one kind of goods, which may cost several kinds of money. setData turns the
// costs into prices for ask, step keeps the count between 1 and most, and sure passes it to the
// caller's buy. The view closes when GoodsBought is heard, not on the tap.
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

}  // namespace

VIEW(SHOP_BUY, ShopBuyView)

void ShopBuyView::init() {
    AmountView::init();
    takes(&ShopBuyView::setData);
    find<Button>("Button_sure")->setTitle(uiText("SHOP_DEC_01"));
    find<Button>("Button_cancel")->setTitle(uiText("SHOP_DEC_02"));
    hear<GoodsBought>([this](const auto&) { closeSelfView(); });
    endWithLine();
}

void ShopBuyView::setData(const GoodsChosen& goods) {
    goods_ = goods;
    std::vector<Price> prices;
    for (const Cost& price : goods.prices) prices.push_back({text("money:", price.type, "?size=28"), price.amount});
    ask(goods.mId, 1, std::move(prices));
}

// The tightest limit wins: with 20 left, 500 in hand and a price of 30, the most is 16. A left of
// 0 or less sets no limit but 99, and a price of zero is passed over, since it cannot divide.
std::int64_t ShopBuyView::most() const {
    std::int64_t most = goods_.left > 0 ? std::min<std::int64_t>(99, goods_.left) : 99;
    for (const Cost& price : goods_.prices)
        if (price.amount > 0) most = std::min(most, cache::Fortune().getMoneyByType(price.type) / price.amount);
    // At least 1, even without the money, because clamp in step needs an upper bound not below its
    // lower one.
    return std::max<std::int64_t>(1, most);
}

// Ten more than a few are ten, unless that is all but the most.
void ShopBuyView::step(std::int32_t by) {
    // From 4, ten more make 10 if the most is 20. If the most is 12, 14 would pass it, so the
    // clamp gives 12.
    const bool isRound = by == 10 && count() < 10 && count() + by < most();
    choose(std::clamp<std::int64_t>(isRound ? 10 : count() + by, 1, most()));
}

// Money is checked for the full count at this moment, as it may have changed since the count was
// chosen.
void ShopBuyView::sure() {
    if (G_BuyAll(goods_.prices, count()) && goods_.buy) goods_.buy(static_cast<std::int32_t>(count()));
}
