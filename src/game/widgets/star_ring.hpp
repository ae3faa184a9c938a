#pragma once
// Sixteen places around a square. A light runs over them, some laps and then slower and slower to where it stops. In a
// node with `cell_1` to `cell_16` and the `light`.
#include "platform/node.hpp"

class StarRing {
public:
    static constexpr int places = 16;

    void showIn(Node& ring);  // lays the places out, clockwise from the upper left
    // From 1, and on around the ring.
    float runTo(std::int64_t place);  // gives the seconds until it has stopped there
    void stopAt(std::int64_t place);  // at once

private:
    Node& cell(int place) const;
    void light(int place);

    Ref<> ring_;
    int lit_{1};
};
