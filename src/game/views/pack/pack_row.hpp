#pragma once
// What a row of the bag shows and offers: all the rules of using things, and none of the drawing.
#include <functional>

#include "game/common/attributes.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item.hpp"

struct PackRow {
    struct Action {
        std::string title;
        std::function<void()> tap;
        bool possible{true};  // otherwise it is dimmed
    };

    ItemLook look;
    std::string name, describe, message;
    std::string mark;                       // in the line-up, worn
    std::vector<AttributeLine> attributes;  // three at most
    Action use, useTen;                     // without a title: not offered
    std::function<void()> detail;
    bool isNew{}, runs{};  // runs: the message changes with time
};

PackRow packRow(const std::shared_ptr<PackItem>& item);
