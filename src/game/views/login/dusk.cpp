/*
 * Starts three effects on the given node, one after another.
 */
#include "game/views/login/dusk.hpp"

#include "game/common/show_effect.hpp"

void enliven(Node& sky) {
    for (const char* effect : {"404884", "404885", "404872"}) showEffect(sky, effect);
}
