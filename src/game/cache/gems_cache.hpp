#pragma once
// Gems: those in the bag, where each heap is one gem that can be fed and set, and those in the sockets of equipment.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/worn.hpp"

class stoneSystemCache : public BaseCache {
public:
    stoneSystemCache();
    void init() override {
        stones_.clear();
        used_.clear();
    }

    const PackSlots& getStoneInfo() const { return stones_; }
    PackItems getStones(std::int32_t kind) const;               // those in the bag that fit a socket, the best first
    const PackSlots& getStoneUseInfo() const { return used_; }  // by `GemPlace`
    std::shared_ptr<PackItem> getStoneAt(GemPlace socket) const;
    void clearNewMarks() {
        for (const auto& [index, gem] : stones_) gem->isNew = false;
    }

private:
    void push(const ItemPushed& pushed);
    void store(ItemBand band, const std::shared_ptr<PackItem>& gem);

    PackSlots stones_, used_;
};

namespace cache {
stoneSystemCache& stoneSystem();
}
