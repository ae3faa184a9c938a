/*
 * Fills the panel that shows what a battle brought: gains, ranks, words, rows of things and room
 * for cards. showSpoils() hides each part that is empty, builds rows from models in the panel, and
 * arranges everything only at the end, when visibility and sizes are settled.
 */
#include "game/views/campaign/spoils.hpp"

#include "game/common/battle_mode.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

namespace {

using namespace action;

constexpr float begins = 0.5F, thingDelay = 0.09F;

// A part that has nothing to say takes no room.
bool shows(Node& panel, std::string_view part, bool something) {
    // Hands the condition back, so the caller can hide the part and decide in the same `if`
    // whether to fill it.
    panel.find(part)->setVisible(something);
    return something;
}

void showGain(Node& row, const BattleResult::Gain& gain) {
    row.find("sign")->setVisible(!gain.sign.empty());
    // The size is added as a parameter of the picture name: "money:3" becomes "money:3?size=36",
    // while a sign that already has a question mark gets "&size=36".
    if (!gain.sign.empty())
        row.find<Image>("sign")->setPicture(
            text(gain.sign, gain.sign.find('?') == std::string::npos ? "?" : "&", "size=36"));
    showText(row, "caption", gain.caption);
    countUp(*row.find<Label>("amount"), 0, gain.amount, begins);
}

void popIn(Node& thing, float wait) {
    thing.setScale(0.01F);
    thing.run(sequence(delay(wait), scaleTo(0.28F, 1, backOut)));
}

// Rows stand under each other column by column.
void showThings(Node& row, const BattleResult::Things& things, std::size_t columns, float wait) {
    constexpr float room = 560, gap = 6, widest = 132;
    const bool isAlone = columns == 1;  // its name may be a long one
    // Six columns get about 87 each, four would get 134 and are held to 132, and a single column
    // takes the whole 560.
    const float width = isAlone ? room : std::min(widest, room / static_cast<float>(columns) - gap);
    showText(row, "caption", things.caption);
    Node& cells = *row.find("items");
    std::size_t column = 0;
    for (const auto& cell : cells.children()) {
        cell->setSize({width, cell->size().height});
        // Visibility follows the columns, not the items. A row of two under a row of four keeps
        // two empty cells, so the columns stay in line.
        cell->setVisible(column < columns);
        // Items beyond the cells of the model are not shown.
        if (column < things.items.size()) {
            showSpoil(*cell, things.items[column]);
            popIn(*cell, wait + thingDelay * static_cast<float>(column));
        }
        ++column;
    }
    rearrangeAround(*cells.children().front());
}

}  // namespace

void showSpoil(Node& place, const ItemEntry& item) {
    showReward(place, item);
    // What is shown here does not react to touch, so taps are not caught by the reward cells.
    for (const auto& cell : place.children()) cell->setTouchable(false);
}

void showSpoils(Node& panel, const BattleResult& result) {
    if (shows(panel, "gains", !result.gains.empty()))
        for (const Node& model = *panel.find("gain"); const BattleResult::Gain& gain : result.gains)
            showGain(*addCopy(model, *panel.find("gains")), gain);

    if (shows(panel, "ranks", result.ranks.has_value())) {
        panel.find<DigitLabel>("AtlasLabel_2")->setText(toText(result.ranks->before));
        panel.find<DigitLabel>("AtlasLabel_3")->setText(toText(result.ranks->now));
    }
    if (shows(panel, "words", !result.words.empty())) panel.find<RichText>("words")->setRuns(result.words);

    std::size_t columns = 0;
    // The longest row sets the columns for all, six at most: rows of three and eight items give
    // six. It stays 0 if every row is empty, and the whole part is hidden.
    for (const auto& row : result.things) columns = std::max(columns, std::min<std::size_t>(row.items.size(), 6));
    if (shows(panel, "things", columns > 0)) {
        float wait = begins;
        for (const Node& model = *panel.find("row"); const BattleResult::Things& row : result.things) {
            if (row.items.empty()) continue;
            showThings(*addCopy(model, *panel.find("things")), row, columns, wait);
            // The next row starts when this one has had its turn: after four things it begins at
            // 0.86 instead of 0.5. Empty rows are skipped above and cost no time.
            wait += thingDelay * static_cast<float>(row.items.size());
        }
    }
    // Only makes room; the dealing is done elsewhere, by RewardCards.
    shows(panel, "cards", !result.cards.empty());

    panel.setVisible(!result.gains.empty() || result.ranks || !result.words.empty() || columns > 0 ||
                     !result.cards.empty());
    // Has to follow all the changes above, since hidden parts and added rows alter the room that
    // is needed.
    placeChildren(panel);
    rearrangeAround(panel);
}
