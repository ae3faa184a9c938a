/*
 * Fills one reward row, with its texts, items, price and button, and keeps the list of such rows
 * for a table. `show` before `showIn` just stores the rows, for there is no table to reload yet;
 * later calls replace them and reload.
 */
#include "game/widgets/reward_row.hpp"

#include "game/base/ui_text.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/text.hpp"
#include "platform/widgets.hpp"

void showRewardRow(Node& row, const RewardRow& reward) {
    row.find<Label>("caption")->setText(reward.caption);
    showText(row, "note", reward.note);
    showRewards(*row.find("items"), reward.items);
    showIf(reward.price > 0, *row.find("price"));
    row.find<Label>("price_now")->setText(toText(reward.price));
    // An old price counts only above a real new one, so `before` is also above zero in the
    // division below.
    const bool isCheaper = reward.price > 0 && reward.before > reward.price;
    showText(row, "price_before", isCheaper ? toText(reward.before) : "");
    showIf(isCheaper, *row.find("discount"));
    // Tenths of the old price, rounded down: 45 instead of 60 gives 450 / 60 = 7.
    if (isCheaper) row.find<Label>("off")->setText(uiText("LUCKY_DISCOUNT", {10 * reward.price / reward.before}));
    auto* button = row.find<Button>("take");
    const std::string look = reward.leads ? "theme:button-blue" : "theme:button";
    button->setPictures(look, look + "-pressed", look + "-disabled");
    button->setTitle(!reward.button.empty() ? reward.button
                                            : uiText(reward.state == RewardRow::taken ? "HSUI_DESC2" : "HSUI_DESC1"));
    button->setEnabled(reward.state == RewardRow::ready);
    button->onTap(reward.take);
}

void RewardRows::showIn(TableView& table) {
    table_ = &table;
    table.setList(rows_, showRewardRow);
}

void RewardRows::show(std::vector<RewardRow> rows, Order order) {
    rows_ = std::move(rows);
    // The order of the values in `State` is the sort key, so changing it there reorders the lists.
    if (order == readyFirst) std::ranges::stable_sort(rows_, {}, &RewardRow::state);
    if (table_) table_->reload(true);
}
