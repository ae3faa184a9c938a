#pragma once
// The anvil of the strengthen screen: the piece that lies on it, the hammer, and what flies up when it strikes.
#include "game/base/colors.hpp"
#include "message/item.hpp"
#include "platform/widgets.hpp"

class Forge {
public:
    Forge() = default;
    explicit Forge(Node& place);

    void show(const PackItem& piece);
    void strike();
    void say(const std::string& word, float speed);    // jumps up from the piece, and is gone in 1.05 s / speed
    void rise(const std::vector<std::string>& gains);  // one above the other, until they fade
    Node& shows() const { return *shows_; }            // for what belongs to a result
    Point above() const;                               // the piece, in the space of the shows
    void clear() const;                                // ends them all

private:
    Ref<> place_, shows_;
    Ref<Image> piece_, halo_;
    ItemId shown_{};
};
