#pragma once
// Fragments of spirit gear: told when somebody has asked for them, and from then on as they change.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

class QiangDuoCache : public BaseCache {
public:
    QiangDuoCache();
    void init() override { fragments_.clear(); }

    const PackSlots& getData() const { return fragments_; }
    std::int64_t getAmountBymId(ItemId id) const;

private:
    void push(const std::shared_ptr<PackItem>& heap);

    PackSlots fragments_;
};

namespace cache {
QiangDuoCache& QiangDuo();
}
