/*
 * Keeps the rows of a scrolling list in line and the view steady while rows come and go. Each
 * change ends in `arrange`, which lays the rows out anew and then scrolls by as much as the first
 * row in view has moved.
 */
#include "platform/layout.hpp"
#include "platform/placement.hpp"
#include "platform/scrolling.hpp"

// None while the list shows its start.
Node* ListView::firstSeen() const {
    // y grows upwards: with 1000 of content in a view of 400, the start has offset -600, so `past`
    // is 0.
    const bool down = direction() != Direction::horizontal;
    const float past = down ? offset().y + innerSize().height - size().height : -offset().x;
    if (past < 1) return nullptr;
    for (const auto& row : inner()->children()) {
        const Rect box = row->box();
        if (row->visible() && (down ? box.y + offset().y < size().height : box.x + box.width + offset().x > 0))
            return row.get();
    }
    return nullptr;
}

void ListView::arrange() {
    const bool down = direction() != Direction::horizontal;
    const Node* seen = firstSeen();
    const Point before = seen ? seen->position() + offset() : Point();
    auto rule = std::make_shared<Placement>();
    (down ? rule->x : rule->y).size = Length{.part = 1};
    (down ? rule->y : rule->x).fits = true;
    rule->staysPut = true;
    rule->children = {.kind = down ? Arrangement::Kind::column : Arrangement::Kind::row,
                      .gap = gap_,
                      .padding = {padding_, padding_, padding_, padding_}};
    inner()->setPlacement(std::move(rule));
    const Size size = innerSize();
    placeIn(*inner(), {0, 0, this->size().width, this->size().height});
    // A node places its children only when its size changes, so with the same size it has to be
    // asked.
    if (innerSize() == size) placeChildren(*inner());
    if (seen) follow(before - seen->position() - offset());
    refitAround(*this);
}

Node* ListView::append(std::shared_ptr<Node> row) {
    Node* added = row.get();
    added->setVisible(true);
    inner()->addChild(std::move(row));
    placeIn(*added, {0, 0, size().width, size().height});
    arrange();
    return added;
}

// Rows stand in the order of adding, so those behind the new one are added again.
void ListView::insert(std::shared_ptr<Node> row, std::size_t index) {
    // This list stays as it was while the tree changes. Inserting at 1 in A B C gives A B C N,
    // then B and C go behind: A N B C. An index past the end appends. On stage, the rows added
    // again leave it and enter anew.
    const Children rows = inner()->children();
    append(std::move(row));
    for (std::size_t i = index; i < rows.size(); ++i) inner()->addChild(rows[i]);
    arrange();
}

void ListView::removeRow(std::size_t index) {
    if (Node* gone = row(index)) gone->remove();
    arrange();
}

Node* ListView::row(std::size_t index) const {
    const Children rows = inner()->children();
    return index < rows.size() ? rows[index].get() : nullptr;
}
