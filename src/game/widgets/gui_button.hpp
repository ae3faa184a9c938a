#pragma once
// A button of a layout with its action and its badge.
#include <functional>
#include <optional>

#include "game/widgets/badge.hpp"
#include "platform/widgets.hpp"

class GUIButton {
public:
    GUIButton() = default;
    GUIButton(Button* button, std::function<void()> tap = {}, std::optional<Badge> badge = {})
        : button_(button), badge_(std::move(badge)) {
        button->setPressZoom(0.1F);
        if (tap) button->onTap(std::move(tap));
    }

    // See `setBadge`. One without a badge shows nothing.
    void setNumber(std::int64_t count) const {
        if (badge_) setBadge(*button_, count, *badge_);
    }
    Button* getInstance() const { return button_.get(); }

private:
    Ref<Button> button_;
    std::optional<Badge> badge_;
};
