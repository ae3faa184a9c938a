#pragma once
// Gems that lie in the bag. Each heap is one gem that can be fed and set.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

class stoneSystemCache : public BaseCache {
public:
    stoneSystemCache();
    void init() override { stones_.clear(); }

    const PackSlots& getStoneInfo() const { return stones_; }
    void clearNewMarks() {
        for (const auto& [index, gem] : stones_) gem->isNew = false;
    }

private:
    void push(const ItemPushed& pushed);

    PackSlots stones_;
    std::vector<Hearing> hearings_;
};

namespace cache {
stoneSystemCache& stoneSystem();
}
