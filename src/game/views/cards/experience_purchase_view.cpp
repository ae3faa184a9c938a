// Experience stones for gold: asks whether it is meant.
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/constants.hpp"

namespace {

// Asks the player to confirm a purchase of stones and hands the decision, with the state of the
// check box, to the `sure` callback.
class SpirteLvUpAutobuyView : public BaseView {
public:
    void init() override;

private:
    void setData(const StonePurchase& purchase);
};

UNOPENED(ONEKEYLVUP_BUY)

// Of one. The stones stand in the table with their price in the third column.
std::int64_t priceOf(ItemId stone) {
    // Walks the rows until the first column matches the stone. A stone without a row costs 0, so
    // the total shown is 0 too.
    for (const Value& row : constant("card_jinjie_tuihui_exp_items").list())
        if (row[0].integer() == stone) return row[2].integer();
    return 0;
}

}  // namespace

VIEW(ONEKEYLVUP_BUY, SpirteLvUpAutobuyView)

void SpirteLvUpAutobuyView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&SpirteLvUpAutobuyView::setData);
    // Fills the labels at once with a purchase that has no callback, which is why the button tests
    // `sure` first.
    setData(StonePurchase{.mId = EXP_STONE_ID[1], .amount = 1});
}

void SpirteLvUpAutobuyView::setData(const StonePurchase& purchase) {
    showItem(*find("item"), conf::Item().look(purchase.mId));
    find<Label>("Text_name")->setText(conf::Item().getName(purchase.mId));
    find<Label>("Text_amount")->setText(toText(purchase.amount));
    // The price is for one stone: at 20 gold and an amount of 3 it shows 60.
    find<Label>("Text_cost")->setText(toText(priceOf(purchase.mId) * purchase.amount));
    // The callback is copied because `purchase` is only a reference; the box is read at the tap.
    find("Button_sure")->onTap([this, sure = purchase.sure] {
        if (sure) sure(find<CheckBox>("CheckBox")->checked());
    });
}
