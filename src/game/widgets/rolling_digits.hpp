#pragma once
// A number whose digits roll until it is known where they stop: the last one first, the first one last. In a row of
// <RollingDigit>s, among which others may stand.
#include "platform/node.hpp"

class RollingDigits {
public:
    void showIn(Node& row);
    void show(std::int64_t number);  // at rest
    void roll();
    float stopAt(std::int64_t number);  // gives the seconds until all stand still

private:
    struct Place {
        Ref<Node> node;
        float turned{};  // how many digits have gone by
    };
    void turn(Place& place, float to);
    int digitAt(std::int64_t number, std::size_t place) const;

    std::vector<Place> places_;
};
