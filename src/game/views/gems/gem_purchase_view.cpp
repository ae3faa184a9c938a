// Gems for diamonds: as many as the player wants.
#include "game/cache/fortune_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/gems_proxy.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/steps.hpp"

namespace {

// Holds one purchase and changes its count by steps. Every change goes through
// setChangeStoneNum(), so the count, the price and the experience on the screen belong together,
// and buy() uses that same count.
class GemPurchaseView : public BaseView {
public:
    void init() override;

private:
    void setData(const GemPurchase& purchase);
    void setChangeStoneNum(std::int32_t count);
    void step(std::int32_t by);
    void buy();
    std::int64_t price(std::int32_t count) const;

    GemPurchase purchase_;
    // Read once when the view opens; step() measures against this sum, while buy() leaves the
    // decision to G_BuyAnything().
    std::int64_t diamonds_{};
    bool isFirstStep_{true};
};

}  // namespace

VIEW(STONE_BUYINFO, GemPurchaseView)

void GemPurchaseView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&GemPurchaseView::setData);
    diamonds_ = cache::Fortune().getMoneyByType(money::diamonds);
    onSteps(*widget(), 5, [this](std::int32_t by) { step(by); });
    find("Button_buy")->onTap([this] { buy(); });
}

void GemPurchaseView::setData(const GemPurchase& purchase) {
    purchase_ = purchase;
    const ItemLook look = conf::Item().look(purchase.gem);
    showItem(*find("item"), look);
    showItemName(*find<Label>("Text_name"), purchase.gem);
    find<Label>("Text_gift")->setText(conf::Item().getItemDescribe(purchase.gem));
    setChangeStoneNum(purchase.count);
}

void GemPurchaseView::setChangeStoneNum(std::int32_t count) {
    purchase_.count = count;
    find<Label>("Text_count")->setText(toText(count));
    find<Label>("Text_price")->setText(toText(price(count)));
    find<Label>("Text_exp")
        ->setText(text(uiText("STONE_INFO_16"), std::int64_t{conf::Item().getExp(purchase_.gem)} * count));
}

std::int64_t GemPurchaseView::price(std::int32_t count) const {
    // Widened before the multiplication, so that a high price times a large count does not
    // overflow 32 bits.
    return std::int64_t{conf::Item().getPrice(purchase_.gem)} * count;
}

// The first five lead from one to five, not to six.
void GemPurchaseView::step(std::int32_t by) {
    const std::int32_t now = purchase_.count;
    // Never below one: from 3 a step of -5 gives 1.
    std::int32_t count = std::max(1, now + by);
    if (count >= BuyGemsAsk::most) {
        G_TipsOfstr(uiText("EQUITMENT_STR_34"));
        count = BuyGemsAsk::most;
    }
    // A step that costs too much is refused whole, and the count stays as it was.
    if (price(count) > diamonds_) return G_TipsOfstr(uiText("EQUITMENT_STR_33"));
    // From 1 a step of 5 gives 6, taken back to 5 the first time. The flag is tested last, so
    // other steps do not use it up; a later step from 1 does reach 6.
    if (by == 5 && now == 1 && std::exchange(isFirstStep_, false)) --count;
    setChangeStoneNum(count);
}

void GemPurchaseView::buy() {
    if (G_BuyAnything(money::diamonds, price(purchase_.count)))
        proxy::StoneSystem().sendBuyStoneMsg(purchase_.gem, purchase_.count);
    // The view closes whether or not the purchase went through.
    closeSelfView();
}
