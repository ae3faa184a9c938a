#pragma once
// One fighter of a line-up, the player's own or another's: where he stands, what he can do, and who he is fond of.
#include <functional>

#include "message/item.hpp"
#include "platform/scrolling.hpp"

struct Fighter {
    ItemId mId{};
    const PropertyMap& propertys;
    std::int64_t highestLevel{};  // that of his player
};
void showFighter(Node& screen, const Fighter& fighter, const std::function<bool(std::int32_t bond)>& isActive);

Node* addFighter(PageView& pages, ItemId card, const PropertyMap& propertys);  // a page of his own
// Each quality has its own; one fades into the other.
void showPlace(Node& ground, std::int32_t quality);
