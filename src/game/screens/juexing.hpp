#pragma once
// What the screens where cards awaken are opened with.
#include <memory>
#include <vector>

#include "message/item.hpp"

struct CardToAwaken {  // JX_MAIN
    std::shared_ptr<PackItem> card;
    ItemId material{};  // the one that was fetched; 0: none in particular
};
struct MaterialChain {  // JX_CL_HC: a material, and those that it is made of
    std::vector<ItemId> ids;
};
