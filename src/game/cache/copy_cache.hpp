#pragma once
// How far the player has come in the campaign.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

namespace difficulty {
enum : std::int32_t { normal = 2, hard = 3 };
}

class CopyCache : public BaseCache {
public:
    CopyCache();
    void init() override { furthest_.clear(); }

    std::int32_t getFbMax(std::int32_t difficulty) const;  // the furthest stage; 0: none
    std::int32_t getBaseFbMax() const { return getFbMax(difficulty::normal); }
    std::int32_t getSuperFbMax() const { return getFbMax(difficulty::hard); }

private:
    std::map<std::int32_t, std::int32_t> furthest_;
    Hearing entering_;
};

namespace cache {
CopyCache& Copy();
}
