/*
 * Shows a long list or grid with only as many nodes as fit into view. reload() measures a cell,
 * sizes the content for all of them and releases the cells shown; update() then compares the
 * visible range with shown_, moves cells that left it to spare_ and reuses them for those that
 * come in. The source supplies the count, makes nodes if it can, and fills them. updating_ keeps
 * this from running inside itself while a cell is filled.
 */
#include <ranges>

#include "platform/placement.hpp"
#include "platform/scrolling.hpp"

TableView::TableView() { inner()->setPlacement(childrenPlacedByCode()); }

// With an empty cell size, measure() takes it from the template. Columns and gap stay as they
// were.
void TableView::setSource(Source source) { setSource(std::move(source), {}, columns_, gap_); }

void TableView::setSource(Source source, Size cell, int columns, float gap) {
    source_ = std::move(source);
    givenSize_ = cell;
    setGrid(columns, gap);
    reload();
}

// The template stands beside the content.
Node* TableView::model() const {
    for (const auto& child : children())
        if (child.get() != inner()) return child.get();
    return nullptr;
}

void TableView::measure() {
    cellSize_ = givenSize_;
    Node* cell = model();
    if (cellSize_ != Size{} || !cell) return;
    const auto lines = static_cast<float>(columns_);
    const bool down = direction() != Direction::horizontal;
    // The gaps lie between the columns only: 320 wide with 3 columns and a gap of 10 leaves 100
    // for each.
    const Size room{down ? (size().width - gap_ * (lines - 1)) / lines : size().width,
                    down ? size().height : (size().height - gap_ * (lines - 1)) / lines};
    placeIn(*cell, {0, 0, room.width, room.height});
    cellSize_ = cell->size();
}

void TableView::reload(bool keepOffset) {
    layOut(keepOffset);
    refitAround(*this);
}

void TableView::layOut(bool keepOffset) {
    if (!source_.count) return;
    if (updating_) {  // asked for by a cell that is being filled
        after(0, [this, keepOffset] { reload(keepOffset); });
        return;
    }
    measure();
    count_ = source_.count();
    // Rounded up: 10 cells in 3 columns make 4 lines. The number of columns must not be 0.
    const std::size_t across = static_cast<std::size_t>(columns_), lines = (count_ + across - 1) / across;
    // The last line has no gap after it: 4 lines of 50 with a gap of 10 take 230. Without cells
    // this would be negative, hence the limit.
    const auto length = [&](float cell) { return std::max(0.0F, static_cast<float>(lines) * (cell + gap_) - gap_); };
    for (const Shown& cell : std::views::reverse(shown_)) spare_.push_back(cell.node);  // each finds its place again
    shown_.clear();
    const bool down = direction() != Direction::horizontal;
    // If sizing or scrolling calls update(), it returns at once.
    const bool updating = std::exchange(updating_, true);  // cells are filled where the table comes to rest
    setInnerSize(down ? Size{size().width, length(cellSize_.height)} : Size{length(cellSize_.width), size().height});
    if (!keepOffset) scrollTo(0);
    updating_ = updating;
    update();
}

Rect TableView::slot(std::size_t index) const {
    const auto across = static_cast<float>(columns_);
    const auto line = static_cast<float>(index / static_cast<std::size_t>(columns_));
    const auto place = static_cast<float>(index % static_cast<std::size_t>(columns_));
    const auto [width, height] = cellSize_;
    // Centres the cells across: three of 90 with a gap of 10 take 290 of 320, so 15 stay free on
    // each side.
    const auto margin = [&](float room, float cell) { return (room - across * (cell + gap_) + gap_) / 2; };
    const Size content = innerSize();
    if (direction() == Direction::horizontal)
        return {line * (width + gap_),
                content.height - margin(content.height, height) - place * (height + gap_) - height, width, height};
    // Heights count from below, so the first line is at the upper end of the content.
    return {margin(content.width, width) + place * (width + gap_), content.height - line * (height + gap_) - height,
            width, height};
}

std::pair<std::size_t, std::size_t> TableView::visible() const {
    const bool down = direction() != Direction::horizontal;
    const float passed = down ? innerSize().height + offset().y - size().height : -offset().x;
    const float line = (down ? cellSize_.height : cellSize_.width) + gap_;
    // Cells without a size would all be visible, or divide by zero.
    if (line <= gap_) return {};
    const auto upTo = [&](float lines) {
        // Both ends are limited, as the content may be pulled beyond its edges.
        return std::min(count_, static_cast<std::size_t>(std::max(0.0F, lines)) * static_cast<std::size_t>(columns_));
    };
    return {upTo(std::floor(passed / line)), upTo(std::ceil((passed + (down ? size().height : size().width)) / line))};
}

// Cells that left the visible part are free for those that come in.
void TableView::update() {
    if (updating_ || !source_.fill) return;
    updating_ = true;
    const auto [first, end] = visible();
    const auto leaves = [first, end](const Shown& cell) { return cell.index < first || cell.index >= end; };
    for (const Shown& cell : shown_)
        if (leaves(cell)) spare_.push_back(cell.node);
    std::erase_if(shown_, leaves);
    for (std::size_t index = first; index < end; ++index)
        if (!cell(index)) show(index);
    // What was not needed again stays a child, but hidden, until show() takes it.
    for (const auto& cell : spare_)
        if (cell) cell->setVisible(false);
    updating_ = false;
}

void TableView::show(std::size_t index) {
    std::shared_ptr<Node> node;
    // Taken from the back, where layOut() has put the first cell last. Nodes that are gone by now
    // are skipped.
    while (!node && !spare_.empty()) {
        node = spare_.back().lock();
        spare_.pop_back();
    }
    if (!node) {
        node = source_.make ? source_.make() : model() ? model()->clone() : std::make_shared<Node>();
        inner()->addChild(node);
    }
    node->setVisible(true);
    if (!node->placement()) node->setSize(cellSize_);
    placeIn(*node, slot(index));
    // Entered before it is filled, so that cell() finds it if the source asks for it.
    shown_.push_back({index, node});
    fill(*node, index);
}

void TableView::fill(Node& cell, std::size_t index) {
    guarded("filling a table cell", [&] { source_.fill(cell, index); });
}

Node* TableView::cell(std::size_t index) const {
    const auto found = std::ranges::find(shown_, index, &Shown::index);
    return found == shown_.end() ? nullptr : found->node.get();
}

void TableView::refresh(std::size_t index) {
    if (Node* shown = cell(index)) fill(*shown, index);
}

void TableView::refreshVisible() {
    // A copy, since filling may change shown_. refresh() looks each index up again and passes over
    // cells that have left.
    const auto cells = shown_;
    for (const Shown& shown : cells) refresh(shown.index);
}

// `part` 0 puts the cell at the start of the view, 1 at its end. In a view of 300, a cell of 50 at
// height 400 needs the offset -150 for the top and -400 for the bottom.
void TableView::scrollToCell(std::size_t index, float part) {
    const Rect cell = slot(index);
    const Point low{-cell.x, -cell.y};  // the cell's lower left corner at that of the table
    const Point high{low.x + size().width - cell.width, low.y + size().height - cell.height};
    const bool down = direction() != Direction::horizontal;
    setOffset(down ? Point{offset().x, high.y + (low.y - high.y) * part} : Point{low.x + (high.x - low.x) * part, 0});
}

void TableView::tapped(Point world) {
    if (!source_.tapped) return;
    // A copy, as the source may reload the table during the tap.
    const auto cells = shown_;
    for (const Shown& cell : cells)
        if (cell.node && cell.node->hits(world))
            return void(guarded("a tap on a table cell", [&] { source_.tapped(*cell.node, cell.index); }));
}

void TableView::resized() {
    ScrollArea::resized();
    layOut(true);
}

// The copy keeps the template, which is not inside inner(), but shows no cells until it gets a
// source of its own.
void TableView::cloned() {
    ScrollArea::cloned();
    inner()->removeChildren();
    source_ = {};
    shown_.clear();
    spare_.clear();
}
