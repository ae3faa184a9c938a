#pragma once
// Lets the player touch one place and nothing else: behind it only presses arrive that begin there and stay. It tells
// of them, too: `onTap`.
#include "platform/node.hpp"

class TouchHole : public Node {
public:
    TouchHole() { setTouchable(true); }
    void open(Point middle, Size size) { middle_ = middle, hole_ = size; }

    void touched(TouchPhase phase, const Touch& touch) override {
        if (phase == TouchPhase::began) setSwallows(!leadsThrough(touch.position));
        if (leadsThrough(touch.start)) Node::touched(phase, touch);
    }
    bool takesOver(const Touch& touch) override { return touch.moved(); }

private:
    bool leadsThrough(Point place) const {
        return std::abs(place.x - middle_.x) < hole_.width / 2 && std::abs(place.y - middle_.y) < hole_.height / 2;
    }

    Point middle_;
    Size hole_;
};
