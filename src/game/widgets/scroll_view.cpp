#include "game/widgets/scroll_view.hpp"

namespace {

constexpr float gapInTime = 0.04F, slideTime = 0.25F;

Point home(const Node& cell) { return {cell.anchor().x * cell.size().width, cell.anchor().y * cell.size().height}; }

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
    if (options_.cellSize == Size{}) options_.cellSize = options_.cell->size();
    setSource({.count = [this] { return static_cast<std::size_t>(std::max(0, options_.maxNum)); },
               .fill = [this](Node& row, std::size_t index) { fillRow(row, static_cast<int>(index)); },
               .tapped =
                   [this](Node& row, std::size_t index) {
                       if (options_.cellTouched) options_.cellTouched(*row.children().front(), static_cast<int>(index));
                   },
               .make = [this] { return makeRow(); }},
              options_.cellSize, 1, options_.space);
}

// The cell moves inside its row, for the table places the row itself.
std::shared_ptr<Node> ScrollView::makeRow() const {
    auto row = std::make_shared<Node>();
    auto cell = options_.cell->clone();
    cell->setVisible(true);
    cell->setPosition(home(*cell));
    row->addChild(std::move(cell));
    return row;
}

void ScrollView::fillRow(Node& row, int index) {
    Node& cell = *row.children().front();
    if (options_.cellAtIndex) options_.cellAtIndex(cell, index);
    if (options_.animation) slideIn(cell, index);
}

void ScrollView::slideIn(Node& cell, int index) {
    if (slidesFrom_ < 0) {
        slidesFrom_ = index;
        setTouchable(false);
        const int fitting = static_cast<int>(std::ceil(size().height / (options_.cellSize.height + options_.space)));
        after(gapInTime * static_cast<float>(std::min(fitting, options_.maxNum) - 1), [this] {
            options_.animation = false;
            setTouchable(true);
        });
    }
    const Point there = home(cell);
    cell.stopActions();
    cell.setVisible(false);
    cell.setPosition({there.x - options_.cellSize.width / 5, there.y});
    cell.run(action::sequence(action::delay(gapInTime * static_cast<float>(index - slidesFrom_)), action::show(),
                              action::moveTo(slideTime, there, action::backOut)));
}
