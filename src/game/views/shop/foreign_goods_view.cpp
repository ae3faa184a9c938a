// For the shops of other features, which send the purchase themselves.
#include "game/common/tips.hpp"
#include "game/screens/shop.hpp"
#include "game/views/shop/amount_view.hpp"

namespace {

// The caller's AmountWanted brings texts, prices, limit and the callback that buys. setData keeps
// it and starts the dialog through ask; step holds the count within money and limit, and sure
// closes the view before it hands the count back.
class PluralItemTipsView : public AmountView {
public:
    void init() override;

private:
    void setData(const AmountWanted& wanted);
    void step(std::int32_t by) override;
    void sure() override;

    AmountWanted wanted_;
};

}  // namespace

VIEW(PLURAL_BUY_TIPSVIEW, PluralItemTipsView)

void PluralItemTipsView::init() {
    AmountView::init();
    takes(&PluralItemTipsView::setData);
}

void PluralItemTipsView::setData(const AmountWanted& wanted) {
    wanted_ = wanted;
    if (!wanted.text.empty()) find<Label>("Text_total")->setText(wanted.text);
    if (!wanted.surestr.empty()) find<Button>("Button_sure")->setTitle(wanted.surestr);
    ask(wanted.mId, wanted.amount, {{wanted.figure_icon, wanted.price}});
}

// Ten more than one are ten.
void PluralItemTipsView::step(std::int32_t by) {
    const std::int64_t wish = (count() == 1 && std::abs(by) == 10 ? 0 : count()) + by;
    // With 250 in hand and a price of 40 the most is 6. A price of zero must not be divided by, so
    // the limit alone counts then.
    const std::int64_t affordable = wanted_.price > 0 ? wanted_.myprices / wanted_.price : wanted_.maxcount;
    if (wish > affordable) G_TipsOfstr(uiText("SHOP_DEC_37"));
    else if (wish > wanted_.maxcount) G_TipsOfstr(uiText("SHOP_DEC_38"));
    // The lower bound is applied last, so the count stays at 1 even when not one can be paid for.
    choose(std::max<std::int64_t>(1, std::min({wish, affordable, wanted_.maxcount})));
}

void PluralItemTipsView::sure() {
    // Callback and count are copied out first, so nothing of this view is needed once it has
    // closed.
    const auto buy = wanted_.sure;
    const auto times = static_cast<std::int32_t>(count());
    closeSelfView();
    if (buy) buy(times);
}
