#pragma once
// Prizes of which one is won at a time: a light runs over those that are left, and stops at it. In a node with a
// <RingPrize> for each, `prize_1` and so on.
#include "message/item.hpp"
#include "platform/node.hpp"

class PrizeRing {
public:
    void showIn(Node& ring, ItemEntries prizes);
    void show(const std::vector<std::int32_t>& won);  // their places, from 0
    // The last of them is new. Gives the seconds until the light is there; `stopAt` puts it there at once.
    float run(const std::vector<std::int32_t>& won);
    void stopAt(const std::vector<std::int32_t>& won);

private:
    Node& place(std::int32_t prize) const;
    void light(std::int32_t prize);

    Ref<Node> ring_, light_;
    ItemEntries prizes_;
    std::vector<std::int32_t> left_;
};
