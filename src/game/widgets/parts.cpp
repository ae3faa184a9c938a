#include "game/widgets/parts.hpp"

#include "platform/layout.hpp"

void showText(Node& in, std::string_view label, const std::string& text) {
    auto* found = in.find<Label>(label);
    found->setVisible(!text.empty());
    found->setText(text);
    rearrangeAround(*found);
}

void showStars(Node& panel, int count) {
    int star = 0;
    for (const auto& child : panel.children()) child->setVisible(star++ < count);
    if (!panel.children().empty()) rearrangeAround(*panel.children().front());
}

void countUp(Label& label, std::int64_t from, std::int64_t to, float wait) {
    label.stopActions();
    label.setText(toText(from));
    if (from == to) return;
    const auto distance = static_cast<double>(to - from);
    label.run(action::sequence(action::delay(wait), action::each(0.6F, [from, distance](Node& node, float part) {
                                   static_cast<Label&>(node).setText(toText(from + std::llround(distance * part)));
                               })));
}

void turnOver(Node& seen, Node& other) {
    constexpr float half = 0.2F;
    using namespace action;
    seen.stopActions();
    seen.setShift({});
    seen.run(sequence(turnTo(half, 0, 90), hide()));
    other.stopActions();
    other.setVisible(false);
    other.run(sequence(delay(half), show(), turnTo(half, 270, 360)));
}
