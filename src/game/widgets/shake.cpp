/*
 * Shakes by the node's shift, leaving its position alone, in three legs of 0.16 seconds together.
 * The tag lets a new shake replace the old one without stopping other actions.
 */
#include "game/widgets/shake.hpp"

void shake(Node& node, float strength) {
    constexpr int shakeTag = 7301;
    const auto to = [strength](float seconds, Point from, Point way) {
        return action::each(seconds,
                            [=](Node& shaken, float part) { shaken.setShift((from + way * part) * strength); });
    };
    node.stopActions(shakeTag);
    // Each leg starts where the one before ended, and the last ends at zero.
    node.run(action::sequence(to(0.03F, {}, {-3, 8}), to(0.05F, {-3, 8}, {6, -3}), to(0.08F, {3, 5}, {-3, -5})),
             shakeTag);
}
