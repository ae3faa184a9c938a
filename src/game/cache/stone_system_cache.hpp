#pragma once
// Gems: those in the bag, where each heap is one gem that can be fed and set, and those in the sockets of equipment.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

class stoneSystemCache : public BaseCache {
public:
    stoneSystemCache();
    void init() override {
        stones_.clear();
        used_.clear();
    }

    const PackSlots& getStoneInfo() const { return stones_; }
    const PackSlots& getStoneUseInfo() const { return used_; }  // by `GemPlace`
    void clearNewMarks() {
        for (const auto& [index, gem] : stones_) gem->isNew = false;
    }

private:
    void push(const ItemPushed& pushed);

    PackSlots stones_, used_;
    std::vector<Hearing> hearings_;
};

namespace cache {
stoneSystemCache& stoneSystem();
}
