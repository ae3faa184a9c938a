/*
 * Lets a button be dragged after a long press and keeps the place where it was left. letFloat
 * first puts the button at its stored place, then sets a touch handler that tells a short touch,
 * which runs the action, from a long one, which moves the button and stores its place at the end.
 */
#include "game/widgets/floating.hpp"

#include "game/utils/user_default.hpp"
#include "platform/engine.hpp"

namespace {

// At least a quarter of it away from each edge.
bool fits(const Node& button, Point centre) {
    const Size screen = engine().screen(), edge{button.size().width / 4, button.size().height / 4};
    return centre.x > edge.width && centre.x < screen.width - edge.width && centre.y > edge.height &&
           centre.y < screen.height - edge.height;
}

// The screen may have been a larger one then.
void restorePlace(Node& button, const std::string& placeKey) {
    const std::string stored = MyUserDefault::getStringForKey(placeKey);
    Point place;
    // Both numbers must parse and the place must fit the present screen; otherwise the button
    // stays where it was.
    if (std::sscanf(stored.c_str(), "%f_%f", &place.x, &place.y) == 2 && fits(button, place)) button.setPosition(place);
}

void storePlace(const Node& button, const std::string& placeKey) {
    MyUserDefault::setStringForKey(placeKey, text(button.position().x, "_", button.position().y));
}

}  // namespace

void letFloat(Node& button, const std::string& placeKey, double heldLong, std::function<void()> tapped) {
    restorePlace(button, placeKey);
    // Shared, as the handler cannot change a double captured by value, and the start must last
    // from one phase to the next.
    const auto began = std::make_shared<double>();
    button.onTouch(
        [&button, placeKey, heldLong, tapped = std::move(tapped), began](TouchPhase phase, const Touch& touch) {
            const double now = engine().realTime().now();
            if (phase == TouchPhase::began) *began = now;
            const bool held = now - *began >= heldLong;
            if (phase == TouchPhase::moved && held && fits(button, touch.position)) button.setPosition(touch.position);
            if (phase != TouchPhase::ended && phase != TouchPhase::cancelled) return;
            // A cancelled hold still stores the place reached so far; a cancelled short touch does
            // nothing.
            if (held) storePlace(button, placeKey);
            else if (phase == TouchPhase::ended) tapped();
        });
}
