/*
 * Fills a ranking row from one record, leaving place, portrait, optional texts and rewards to
 * their own helpers.
 */
#include "game/widgets/rank_row.hpp"

#include "game/base/ui_text.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "game/widgets/rank_place.hpp"

void showRankRow(Node& row, const RankRow& rank) {
    showRank(row, rank.place);
    showIf(rank.head > 0, *row.find("head"));
    // Without a head code the old portrait stays in the row, but hidden.
    if (rank.head > 0) showPortrait(*row.find("head"), rank.head);
    row.find<Label>("name")->setText(rank.name.empty() ? uiText("RES_GG_70") : rank.name);
    showText(row, "below", rank.below);
    showText(row, "value", rank.value);
    // A row may do without `items`.
    if (Node* items = row.seek("items")) showRewards(*items, rank.items);
}
