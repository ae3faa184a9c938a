#include "platform/layout.hpp"
#include "platform/placement.hpp"
#include "platform/scrolling.hpp"

void ListView::arrange() {
    const bool down = direction() != Direction::horizontal;
    auto rule = std::make_shared<Placement>();
    (down ? rule->x : rule->y).size = Length{.part = 1};
    (down ? rule->y : rule->x).fits = true;
    rule->staysPut = true;
    rule->children = {.kind = down ? Arrangement::Kind::column : Arrangement::Kind::row,
                      .gap = gap_,
                      .padding = {padding_, padding_, padding_, padding_}};
    inner()->setPlacement(std::move(rule));
    const Size before = innerSize();
    placeIn(*inner(), {0, 0, size().width, size().height});
    if (innerSize() == before) placeChildren(*inner());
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
