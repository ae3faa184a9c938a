/*
 * Lets the player type X and Y on one shared pad of digit keys. A tap on a field chooses the axis
 * and opens the pad, the keys change that axis in typed_, and show() writes both fields again.
 * showIn() must come before set(), because show() needs the screen.
 */
#include "game/widgets/coordinate_pad.hpp"

#include "platform/text.hpp"
#include "platform/widgets.hpp"

void CoordinatePad::showIn(Node& screen, std::function<void()> done) {
    screen_ = &screen;
    screen.find("field_X")->onTap([this] { open(0); });
    screen.find("field_Y")->onTap([this] { open(1); });
    for (std::int32_t digit = 0; digit <= 9; ++digit)
        screen.find(text("key_", digit))->onTap([this, digit] { type(digit); });
    screen.find("key_clear")->onTap([this] {
        // Clearing leaves a 0 and not an empty coordinate, so tile() counts it as typed.
        typed_[axis_] = 0;
        show();
    });
    screen.find("key_close")->onTap([this, done = std::move(done)] {
        screen_->find("pad")->setVisible(false);
        done();
    });
    show();
}

void CoordinatePad::set(const Typed& typed) {
    typed_ = typed;
    show();
}

std::optional<Tile> CoordinatePad::tile() const {
    if (!typed_[0] || !typed_[1]) return {};
    return Tile{*typed_[0], *typed_[1]};
}

void CoordinatePad::open(std::size_t axis) {
    // While the pad is open the axis stays; the other field can be chosen only after closing it.
    if (screen_->find("pad")->visible()) return;
    axis_ = axis;
    screen_->find("pad")->setVisible(true);
}

// A fourth digit takes the place of the third.
void CoordinatePad::type(std::int32_t digit) {
    std::int32_t value = typed_[axis_].value_or(0);
    if (value > 100) value /= 10;
    typed_[axis_] = 10 * value + digit;
    show();
}

void CoordinatePad::show() {
    const auto write = [this](const std::string& axis, const std::optional<std::int32_t>& value) {
        screen_->find<Label>("text_" + axis)->setText(text(axis, ":", value ? toText(*value) : ""));
    };
    write("X", typed_[0]);
    write("Y", typed_[1]);
}
