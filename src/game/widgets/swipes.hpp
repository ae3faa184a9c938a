#pragma once
// Watches an area for swipes. What lies below gets every touch that does not become one.
#include <functional>

#include "platform/node.hpp"

struct Swipe {
    Rect area;                              // on the screen
    float minLength{40};                    // across; how far up or down does not matter
    std::function<void()> left{}, right{};  // the way of the finger
    bool shown{};                           // draws the area, to see it while building a screen
};

class ScollLayer : public Node {
public:
    explicit ScollLayer(Swipe swipe);
    void draw(Renderer& renderer) const override;
    bool hits(Point world) const override { return swipe_.area.contains(world); }
    void touched(TouchPhase phase, const Touch& touch) override;
    bool takesOver(const Touch& touch) override { return std::abs(way(touch)) >= swipe_.minLength; }

private:
    static float way(const Touch& touch) { return touch.position.x - touch.start.x; }

    Swipe swipe_;
};

// A finger that moves left points at the one before, or draws the one after into sight.
enum class Finger { points, draws };

// Leads to what stands beside the thing that is shown, with `Button_left`, `Button_right` or a finger across the area.
void onLeaf(Node& screen, std::string_view area, float minLength, const std::function<void(int way)>& leaf,
            Finger finger = Finger::points);
