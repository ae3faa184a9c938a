/*
 * Shows a medal or a text, not both: places 1 to 3 empty the label, and other places hide the
 * medal.
 */
#include "game/widgets/rank_place.hpp"

#include "game/base/ui_text.hpp"
#include "platform/widgets.hpp"

void showRank(Node& row, std::int64_t place) {
    constexpr std::int64_t medals = 3;
    const bool hasMedal = place >= 1 && place <= medals;
    auto* medal = row.find<Image>("medal");
    medal->setVisible(hasMedal);
    if (hasMedal) medal->setPicture(text("theme:medal-", place, "?size=52"));
    // Below 1, negative numbers too, it says that there is no rank.
    row.find<Label>("place")->setText(hasMedal ? "" : place > 0 ? toText(place) : uiText("NOT_RANKED"));
}
