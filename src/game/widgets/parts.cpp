#include "game/widgets/parts.hpp"

#include "platform/layout.hpp"
#include "platform/widgets.hpp"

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
