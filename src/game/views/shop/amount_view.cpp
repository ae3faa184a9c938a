/*
 * Lets the player set a count and shows the total for it. The step and confirm buttons lead to the
 * subclass, which decides how far the count may go; ask stores the prices of one, shows the item
 * and starts at one. Each new count passes through choose, which redraws the total from the stored
 * prices.
 */
#include "game/views/shop/amount_view.hpp"

#include "game/common/format.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/steps.hpp"
#include "platform/tones.hpp"

void AmountView::init() {
    showtype = view_show_type::TOP;
    addSelfView("AmountView");
    onSteps(*widget(), 10, [this](std::int32_t by) { step(by); });
    find("Button_sure")->onTap([this] { sure(); });
}

void AmountView::ask(ItemId mId, std::int64_t amount, std::vector<Price> prices) {
    prices_ = std::move(prices);
    const ItemLook look = conf::Item().look(mId);
    showItem(*find("item"), look);
    showItemName(*find<Label>("Text_name"), mId);
    find<Label>("Text_amount")->setText(G_transFormMoney_w(amount));
    choose(1);
}

// Checks no bounds, so the caller clamps first. Two prices of 30 and 5 at a count of 4 show as 120
// and 20.
void AmountView::choose(std::int64_t count) {
    count_ = count;
    find<Label>("Text_count")->setText(toText(count));
    std::vector<RichText::Run> total;
    for (const Price& price : prices_) {
        total.push_back({.picture = price.picture});
        total.push_back({.text = text(" ", price.amount * count, "  "), .color = tone::marked, .outline = 1});
    }
    find<RichText>("total")->setRuns(total);
}
