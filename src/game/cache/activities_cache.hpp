#pragma once
// Which activities are open today.
#include "game/base/cache.hpp"
#include "message/activities.hpp"

class ActiveCache : public BaseCache {
public:
    void init() override { data_ = {}; }

    void keepData(const ActivitiesReply& reply) { data_ = reply; }
    void addData(const ActivitiesReply& reply);  // of a hub, which may tell of its own ones only
    bool isOpen(std::int32_t activity) const;    // by the server's word, or else by our table
    std::optional<std::int64_t> openedAt() const { return data_.openServerTime; }  // the server; none: not told

private:
    ActivitiesReply data_;
};

namespace cache {
ActiveCache& Active();
}
