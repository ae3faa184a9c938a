/*
 * Sways the two loose parts of a figure endlessly between -5 and 4 degrees, the second one more
 * slowly; a missing part is skipped.
 */
#include "game/widgets/hero.hpp"

#include "platform/node.hpp"

void letWindBlow(Node& hero) {
    float seconds = 1.05F;  // not all in step
    for (const char* part : {"wind_1", "wind_2"}) {
        if (Node* loose = hero.seek(part))
            loose->run(action::forever(action::sequence(action::rotateTo(seconds, -5, action::sineOut),
                                                        action::rotateTo(seconds, 4, action::sineOut))));
        seconds += 0.15F;
    }
}
