/*
 * Sends a letter drifting up to the left, growing and then fading, until it removes itself, so the
 * caller has nothing to keep.
 */
#include "game/widgets/snore.hpp"

#include "platform/chance.hpp"
#include "platform/widgets.hpp"

void snore(Node& where, Point from, float size) {
    const std::size_t letter = 26 + chance(3) * 6;
    auto* breath = where.add<Image>(text("word:Z?look=blue&font=brush&size=", letter));
    breath->setPosition(from);
    breath->setScale(0.3F * size);
    // The fade ends with the movement, 1.3 + 0.7 = 2 seconds, and the removal waits for both.
    breath->run(
        action::sequence(action::spawn(action::moveBy(2, Point{-60, 110} * size), action::scaleTo(2, 1.1F * size),
                                       action::sequence(action::delay(1.3F), action::fadeOut(0.7F))),
                         action::removeSelf()));
}
