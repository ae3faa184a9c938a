#pragma once
// Fragments of spirit gear: told when somebody has asked for them, and from then on as they change.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

class QiangDuoCache : public BaseCache {
public:
    QiangDuoCache();
    void init() override;

    const PackSlots& getData() const { return fragments_; }
    std::int64_t getAmountBymId(ItemId id) const;  // with what a beginner is lent
    bool lends(ItemId spirit) const;               // some of its pieces
    ItemId wanted() const { return wanted_; }      // the fragment that was last looked for
    std::int64_t peaceLeft() const;                // seconds in which nobody takes anything from the player

private:
    void push(const std::shared_ptr<PackItem>& heap);

    PackSlots fragments_;
    std::vector<ItemId> assembled_;  // with pieces that were lent
    ItemId wanted_{};
    bool isTold_{};
    std::int64_t peaceEnds_{};
};

namespace cache {
QiangDuoCache& QiangDuo();
}
