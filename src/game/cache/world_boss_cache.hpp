#pragma once
// The world boss, as the server described it last.
#include "game/base/cache.hpp"
#include "message/world_boss.hpp"

struct BossChanged {};

class BossCache : public BaseCache {
public:
    void init() override { data_ = {}; }

    const BossStateReply& getData() const { return data_; }
    void setData(const BossStateReply& state);
    void setBossValue(const BossFightReply& fight);
    bool pass(std::int64_t seconds);  // true: a time has run out, and only the server knows what follows

    std::int32_t attacksLeft() const;
    std::int32_t getBuycount() const { return data_.vipBuyCount; }

private:
    BossStateReply data_;
};

namespace cache {
BossCache& Boss();
}
