#pragma once
// An item as all screens show it: its picture in the frame of its quality, and how many there are.
#include <functional>
#include <string>

#include "platform/node.hpp"

struct ItemLook {
    std::int32_t id{};  // 0: an empty place
    std::int32_t quality{1};
    std::string icon{};     // a pictogram; without one, the id chooses
    std::int64_t amount{};  // not written below 2
    std::string badge{};    // in place of the amount: "Lv.12", "+40"
    bool fragment{};        // marked as a part of something
};

// Shows it in the node, in place of what it showed before. A tap opens the item's details, unless it does something
// else.
void showItem(Node& place, const ItemLook& item, std::function<void()> tap = {});
