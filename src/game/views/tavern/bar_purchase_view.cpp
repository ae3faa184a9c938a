// How much of one of the bar's goods?
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tavern_proxy.hpp"
#include "game/screens/tavern.hpp"
#include "game/views/tavern/basket.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/steps.hpp"

namespace {

// Asks for an amount before anything is sent. setData fills basket_ from the goods it is handed,
// step changes the count within its limits, and buy sends the count that show last wrote.
class LuckBuyTipsView : public BaseView {
public:
    void init() override;

private:
    void setData(const GoodsWanted& wanted);
    void step(std::int32_t by);
    void show();
    void buy();

    Basket basket_;
};

}  // namespace

VIEW(BUY_ITEM_TIPS_VIEW, LuckBuyTipsView)

void LuckBuyTipsView::init() {
    showtype = view_show_type::TIPS;
    addSelfView();
    takes(&LuckBuyTipsView::setData);
    onSteps(*widget(), 10, [this](std::int32_t by) { step(by); });
    find("Button_Sure")->onTap([this] { buy(); });
}

// A fresh Basket replaces the old one, so the count starts at 1 again. With a limit of 5 and 2
// bought, 3 are left.
void LuckBuyTipsView::setData(const GoodsWanted& wanted) {
    const LuckyShopRow& goods = *wanted.goods;
    basket_ = {.goods = &goods,
               .bought = wanted.bought,
               .left = goods.limitAt(cache::Player().getVip()) - wanted.bought,
               .diamonds = cache::Fortune().getMoneyByType(money::diamonds)};
    showItem(*find("Image_1"), conf::Item().look(goods.itemId));
    showItemName(*find<Label>("Text_1"), goods.itemId);
    find<Label>("Text_num")->setText(toText(goods.amount));
    show();
}

void LuckBuyTipsView::step(std::int32_t by) {
    // From 1, a step of ten aims at 10. With 6 left it stops at 6 and names the day's limit, or
    // stays at 1 if the diamonds don't cover all 6.
    const Basket::Limit limit = basket_.step(by);
    if (limit != Basket::Limit::none)
        G_TipsOfstr(uiText(limit == Basket::Limit::diamonds ? "HORN_TIPS3" : "HORN_TIPS4"));
    show();
}

void LuckBuyTipsView::show() {
    find<Label>("Text_count")->setText(toText(basket_.count));
    find<Label>("Text_5")->setText(toText(basket_.price()));
}

void LuckBuyTipsView::buy() {
    // The request goes out only if the spending check agrees; the view closes either way.
    if (G_BuyAnything(money::diamonds, basket_.price()))
        proxy::lucky().send_msg(
            LuckyShopAsk{.type = LuckyShopAsk::purchase, .index = basket_.goods->id, .amount = basket_.count});
    closeSelfView();
}
