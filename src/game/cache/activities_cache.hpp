#pragma once
// Which activities are open today.
#include "game/base/cache.hpp"
#include "message/activities.hpp"

class ActiveCache : public BaseCache {
public:
    void init() override { data_ = {}; }

    void keepData(const ActivitiesReply& reply) { data_ = reply; }
    bool isKey(std::int32_t activity) const;                                       // it is not closed
    std::optional<std::int64_t> openedAt() const { return data_.openServerTime; }  // the server; none: not told

private:
    ActivitiesReply data_;
};

namespace cache {
ActiveCache& Active();
}
