#pragma once
// An engine with an empty scene, and a finger.
#include "platform/engine.hpp"

class Stage {
public:
    Stage() {
        engine.replaceScene(std::make_shared<Node>());
        engine.step(0);
        engine.scene()->setSize(engine.screen());
    }

    Node& scene() { return *engine.scene(); }
    void run(double seconds) {
        for (int frames = static_cast<int>(std::lround(seconds * Engine::framesPerSecond)); frames > 0; --frames)
            engine.step();
    }
    void tap(const Node& node) { engine.tap(node.worldBox().centre()); }
    // One move in each frame; the finger stays down.
    void press(Point from, Point way, int frames = 5) {
        engine.touch(TouchPhase::began, from);
        for (int i = 1; i <= frames; ++i) {
            engine.step();
            engine.touch(TouchPhase::moved, from + way * (static_cast<float>(i) / static_cast<float>(frames)));
        }
    }
    void release() { engine.touch(TouchPhase::ended, engine.lastTouch()); }
    void swipe(Point from, Point way, int frames = 5) {
        press(from, way, frames);
        release();
    }
    // Without the speed that would let the content glide on.
    void drag(Point from, Point way) {
        press(from, way);
        run(0.2);
        release();
    }

    Engine engine;
};
