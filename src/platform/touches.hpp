#pragma once
// Who gets which touch. Part of the engine.
#include <optional>
#include <vector>

#include "platform/node.hpp"

class Touches {
public:
    void handle(Node& scene, TouchPhase phase, Point position, int id);
    void endUnreachable();  // a node that was hidden, removed or switched off ends its part
    Point last() const { return last_; }

    // Whom a touch would reach there, if `without` and all that is in it were not.
    static Node* taker(Node& scene, Point position, const Node& without);

private:
    struct Finger {
        Touch touch;
        std::vector<Ref<>> takers{};  // front first
        bool owned{};
    };

    // Fingers often come down twice. What the first touch has brought under them gets nothing of the second.
    struct Tap {
        Ref<> taker;
        std::uint32_t task{};
        Point place;
        double at{};
    };

    void begin(Node& scene, const Touch& touch);
    static Node* takerOf(const std::vector<Ref<>>& hit);
    bool isSecond(const Node& taker, Point place) const;
    static void offer(Finger& finger);
    void end(const Finger& finger, TouchPhase phase);
    static void collect(Node& node, Point position, std::vector<Ref<>>& hit);

    std::vector<Finger> fingers_;
    std::optional<Tap> tap_;  // the last one
    Point last_;
};
