#pragma once
// The practice islands of the player, or of the friend whom he visits.
#include "game/base/cache.hpp"
#include "message/islands.hpp"

struct IslandsChanged {};

class DigCache : public BaseCache {
public:
    void init() override;

    const IslandsReply& getData() const { return data_; }
    void setData(IslandsReply reply);
    void setDaodetail(const Island& island);
    void setDaoZero(const std::vector<std::int32_t>& collected);
    void endRiot(std::int32_t island);
    void setHelpCount(std::int32_t count);

    bool getIsSelf() const;                         // before the first reply, too
    std::int32_t getOpenDaoId() const;              // the highest one that is open
    const Island* find(std::int32_t island) const;  // none: it isn't open
    bool isMid(ItemId card) const;                  // whether it practises somewhere
    std::vector<std::int32_t> finished() const;     // where somebody wants to go home
    std::int64_t waiting() const;                   // how many of the player's own islands want something
    void countWaiting() const;

private:
    void changed() const;

    IslandsReply data_;
};

namespace cache {
DigCache& Dig();
}
