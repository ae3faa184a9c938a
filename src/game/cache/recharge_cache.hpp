#pragma once
// What is sold for money, as the server last told it.
#include "game/base/cache.hpp"
#include "message/recharge.hpp"

struct RechargeListChanged {};

class RechargeCache : public BaseCache {
public:
    void init() override { recharge_ = {}; }

    void keepRechargeList(const RechargeListReply& reply);
    const std::vector<RechargeTier>& getRechargeList() const { return recharge_.czList; }
    bool getIsRechargeFirst() const { return recharge_.isFirst == 1; }  // nothing was bought yet
    void updateListinfo(std::int64_t yuan);                             // a tier of this price was bought

private:
    void changed() const;

    RechargeListReply recharge_;
};

namespace cache {
RechargeCache& Recharge();
}
