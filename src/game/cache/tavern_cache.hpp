#pragma once
// How often the player was served at the tavern today, and when the next drink is on the house.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/tavern.hpp"

struct DrawsChanged {};  // also when a free one has become ready

class LuckydrawCache : public BaseCache {
public:
    LuckydrawCache();
    void init() override;

    void setDatainfo(const DrawReply& state);
    const DrawReply* getDataInfo() const { return DataInfo_ ? &*DataInfo_ : nullptr; }  // none before the server's word
    bool getLuckyDrawRedNum() const;  // there is something to be had without diamonds

private:
    void passTime(const SecondPassed& time);

    std::optional<DrawReply> DataInfo_;
    std::optional<std::int64_t> totalTime_;  // server time at which a free draw becomes ready
};

namespace cache {
LuckydrawCache& Lucky();
}
