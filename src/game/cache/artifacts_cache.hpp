#pragma once
// The artifacts that the player owns.
#include "game/base/cache.hpp"
#include "message/artifacts.hpp"

class WuQiCache : public BaseCache {
public:
    void init() override { data_ = {}; }

    void setData(const ArtifactListReply& reply) { data_ = reply; }
    void setUseData(const ArtifactUseReply& reply);
    const ArtifactListReply& getData() const { return data_; }
    const Artifact* getDataById(std::int32_t id) const;  // one that came twice: as it came last
    const Artifact* getUseData() const;                  // the one in use

private:
    ArtifactListReply data_;
};

namespace cache {
WuQiCache& WuQi();
}
