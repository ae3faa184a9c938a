#pragma once
// Cards that lie face down. The player turns one over, or after a while the middle one turns by itself: it is always
// the one that he gets. The others turn later, and show what he did not get.
#include <functional>
#include <vector>

#include "message/item.hpp"
#include "platform/node.hpp"

class RewardCards {
public:
    // The cards are the children of the row, each with a `back`, a `front` and a `thing` in it. The first reward is the
    // player's. `turned`: all of them are, and he has seen them.
    void deal(Node& row, ItemEntries rewards, std::function<void()> turned);

private:
    void pulse(std::size_t card);
    void choose(std::size_t card);
    void turn(std::size_t card);

    Ref<Node> row_;
    std::vector<Ref<Node>> cards_;
    ItemEntries rewards_;
    std::function<void()> turned_;
    bool chosen_{};
};
