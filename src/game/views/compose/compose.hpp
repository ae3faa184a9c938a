#pragma once
// What the compose screen hands to its list.
#include <array>
#include <functional>
#include <map>

#include "message/item.hpp"
#include "message/workshop.hpp"

using Five = std::array<std::shared_ptr<PackItem>, FuseAsk::needed>;  // none: the place is free

struct MaterialWanted {  // COMPOSELIST
    std::map<craft::Kind, PackItems> things;
    Five chosen;
    craft::Kind only{};  // 0: any
    std::function<void(const std::shared_ptr<PackItem>&)> done;
};
