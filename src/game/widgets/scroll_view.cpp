/*
 * Makes a table over a panel, with copies of one cell as its rows. `over` adds the table and
 * `start` hands the base class its callbacks for counting, making, filling and tapping rows. They
 * read `options_` when called, so a new `maxNum` counts from the next reload. With `animation` on,
 * the first rows filled slide in one after another while touch is off; then the flag is cleared
 * and later rows appear at once.
 */
#include "game/widgets/scroll_view.hpp"

#include "platform/layout.hpp"

namespace {

constexpr float gapInTime = 0.04F, slideTime = 0.25F;

}  // namespace

ScrollView* ScrollView::over(ScrollViewOptions options) {
    Node* panel = options.panel;
    auto* table = panel->add<ScrollView>();
    table->setSize(panel->size());
    table->start(std::move(options));
    return table;
}

void ScrollView::start(ScrollViewOptions options) {
    options_ = std::move(options);
    // Before `setSource`, which is given this size.
    if (options_.cellSize == Size{}) options_.cellSize = options_.cell->size();
    // A negative `maxNum` would turn into a huge unsigned count.
    setSource({.count = [this] { return static_cast<std::size_t>(std::max(0, options_.maxNum)); },
               .fill = [this](Node& row, std::size_t index) { fillRow(row, static_cast<int>(index)); },
               .tapped =
                   [this](Node& row, std::size_t index) {
                       if (options_.cellTouched) options_.cellTouched(*row.children().front(), static_cast<int>(index));
                   },
               .make = [this] { return makeRow(); }},
              options_.cellSize, 1, options_.space);
}

// The cell stands inside its row, for the table gives the row its place and size.
std::shared_ptr<Node> ScrollView::makeRow() const {
    auto row = std::make_shared<Node>();
    row->setSize(options_.cell->size());
    const Point anchor = options_.cell->anchor();
    // Set at its anchor, the copy covers the row exactly: with an anchor of 0.5 each way in a row
    // of 100 by 40, at 50, 20.
    addCopy(*options_.cell, *row, {anchor.x * row->size().width, anchor.y * row->size().height});
    return row;
}

void ScrollView::fillRow(Node& row, int index) {
    Node& cell = *row.children().front();
    if (options_.cellAtIndex) options_.cellAtIndex(cell, index);
    if (options_.animation) slideIn(cell, index);
}

void ScrollView::slideIn(Node& cell, int index) {
    // -1 means that no row has slid yet. The first one filled sets the start and the timer for
    // all.
    if (slidesFrom_ < 0) {
        slidesFrom_ = index;
        setTouchable(false);
        // A height of 400 with rows of 90 and a space of 10 fits 4, so touch comes back after 3 *
        // 0.04 = 0.12 seconds, when the last of them sets out.
        const int fitting = static_cast<int>(std::ceil(size().height / (options_.cellSize.height + options_.space)));
        after(gapInTime * static_cast<float>(std::min(fitting, options_.maxNum) - 1), [this] {
            options_.animation = false;
            setTouchable(true);
        });
    }
    // Counted from the first row filled, which need not be row 0.
    const float wait = gapInTime * static_cast<float>(index - slidesFrom_);
    cell.stopActions();
    cell.setVisible(false);
    cell.run(action::sequence(action::delay(wait), action::show()));
    cell.slideIn({-options_.cellSize.width / 5, 0}, slideTime, wait);
}
