#pragma once
// Two coordinates, typed on a pad of keys: <Coordinate axis="X"/>, <Coordinate axis="Y"/> and <CoordinatePad/> in the
// layout.
#include <array>
#include <functional>
#include <optional>

#include "message/rules/map.hpp"
#include "platform/node.hpp"

class CoordinatePad {
public:
    using Typed = std::array<std::optional<std::int32_t>, 2>;  // x and y

    // `done`: the pad was closed. It lives as long as the screen.
    void showIn(Node& screen, std::function<void()> done);
    void set(const Typed& typed);
    const Typed& typed() const { return typed_; }
    std::optional<Tile> tile() const;  // none, until both are there

private:
    void open(std::size_t axis);
    void type(std::int32_t digit);
    void show();

    Node* screen_{};
    Typed typed_;
    std::size_t axis_{};
};
