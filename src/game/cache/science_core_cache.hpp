#pragma once
// How far the cores of the stars have come.
#include "game/base/cache.hpp"
#include "message/rules/science_core.hpp"

struct CoresChanged {};

class ScienceCoreCache : public BaseCache {
public:
    ScienceCoreCache();
    void init() override { data_ = {}; }

    const CoresReply& getData() const { return data_; }
    std::int32_t getallStepOneByMid(ItemId card) const { return stepOf(data_, card); }
    PackItems copiesFor(const CoreRow& core) const;  // in the bag, for its next slot
    bool waits(const CoreRow& core) const;           // for the player: to be fed, or to be opened
    bool hasReward() const;                          // of a star, not taken yet

private:
    void set(ItemId card, std::int32_t step);

    CoresReply data_;
};

namespace cache {
ScienceCoreCache& Science();
}
