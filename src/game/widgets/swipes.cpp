/*
 * Turns a long enough sideways drag into a call. The layer claims the touch in `takesOver` and
 * picks the callback when the finger lifts, by the sign of its way. `onLeaf` lays such a layer
 * over an area and gives it the same two steps as the buttons.
 */
#include "game/widgets/swipes.hpp"

#include "platform/renderer.hpp"

ScollLayer::ScollLayer(Swipe swipe) : swipe_(std::move(swipe)) {
    setTouchable(true);
    setSwallows(false);
}

void ScollLayer::touched(TouchPhase phase, const Touch& touch) {
    Node::touched(phase, touch);
    if (phase != TouchPhase::ended) return;
    const auto& swiped = way(touch) < 0 ? swipe_.left : swipe_.right;
    // Measured again at the end: with 40 as the least, a finger that went 50 and came back to 30
    // does nothing.
    if (takesOver(touch) && swiped) guarded("a swipe", swiped);
}

void ScollLayer::draw(Renderer& renderer) const {
    if (!swipe_.shown) return;
    const auto& [x, y, width, height] = swipe_.area;
    const Point low = toOwn({x, y});
    constexpr float line = 2;
    renderer.fill({low.x, low.y, width, height}, {255, 0, 0}, 128);
    for (const float edge : {0.0F, height - line}) renderer.fill({low.x, low.y + edge, width, line}, {0, 0, 255});
    for (const float edge : {0.0F, width - line}) renderer.fill({low.x + edge, low.y, line, height}, {0, 0, 255});
}

void onLeaf(Node& screen, std::string_view area, float minLength, const std::function<void(int way)>& leaf,
            Finger finger) {
    const auto before = [leaf] { leaf(-1); };
    const auto after = [leaf] { leaf(1); };
    screen.find("Button_left")->onTap(before);
    screen.find("Button_right")->onTap(after);
    // The box is read once, so the area does not follow the node if that moves later.
    Swipe swipe{.area = screen.find(area)->worldBox(), .minLength = minLength, .left = before, .right = after};
    if (finger == Finger::draws) std::swap(swipe.left, swipe.right);
    screen.add<ScollLayer>(std::move(swipe));
}
