/*
 * Shows or hides optional pieces of a layout, mostly rearranging what stands around them, and runs
 * two short animations: a counting number and a turning over. Both stop the earlier actions of
 * their nodes first, so a second call starts afresh instead of mixing with the first.
 */
#include "game/widgets/parts.hpp"

#include "platform/layout.hpp"

void showIf(bool shown, Node& part) {
    part.setVisible(shown);
    rearrangeAround(part);
    refitAround(part);
}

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

void showAttributes(Node& panel, const std::vector<AttributeLine>& lines, bool named) {
    panel.setVisible(!lines.empty());
    std::size_t next = 0;
    for (const auto& place : panel.children()) {
        // Children beyond the last line are hidden; lines beyond the last child are dropped.
        place->setVisible(next < lines.size());
        if (!place->visible()) continue;
        const AttributeLine& line = lines[next++];
        place->find<Image>("icon")->setPicture(text("sign:", line.icon, "?list=attributes&size=22"));
        place->find<Label>("value")->setText(named ? text(line.name, "+", line.value) : line.value);
    }
}

void countUp(Label& label, std::int64_t from, std::int64_t to, float wait) {
    label.stopActions();
    label.setText(toText(from));
    if (from == to) return;
    const auto distance = static_cast<double>(to - from);
    // The steps are reckoned from the start, not added up, so no rounding error gathers: from 100
    // to 250, a part of 0.5 gives 175.
    label.run(action::sequence(action::delay(wait), action::each(0.6F, [from, distance](Node& node, float part) {
                                   static_cast<Label&>(node).setText(toText(from + std::llround(distance * part)));
                               })));
}

void turnOver(Node& seen, Node& other) {
    constexpr float half = 0.2F;
    using namespace action;
    seen.stopActions();
    // An action stopped midway can leave a shift behind, as `shake` would.
    seen.setShift({});
    seen.run(sequence(turnTo(half, 0, 90), hide()));
    other.stopActions();
    other.setVisible(false);
    // Waits the 0.2 seconds in which the first side turns edge-on, then opens from its own edge at
    // 270 to 360, which is upright again.
    other.run(sequence(delay(half), show(), turnTo(half, 270, 360)));
}
