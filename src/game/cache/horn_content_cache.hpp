#pragma once
// Horns are heard once: nothing of them is kept.
#include "game/base/cache.hpp"

class HornContentCache : public BaseCache {
public:
    void init() override {}
};

namespace cache {
HornContentCache& Horn();
}
