/*
 * Draws one picture at full opacity, or nothing if there is no picture.
 */
#include "game/things/figure.hpp"

#include "platform/engine.hpp"
#include "platform/renderer.hpp"

Figure::Figure(const std::string& picture) : picture_(engine().pictures().get(picture)) {}

void Figure::draw(Renderer& renderer) const {
    if (picture_) renderer.sprite(*picture_, {}, 1);
}
