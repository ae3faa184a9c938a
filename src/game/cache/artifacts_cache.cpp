#include "game/cache/artifacts_cache.hpp"

#include <algorithm>

FEATURE(cache, WuQi, WuQiCache)

namespace {

template <class Value>
const Artifact* find(const std::vector<Artifact>& artifacts, Value Artifact::*field, Value value) {
    const auto found = std::ranges::find(artifacts, value, field);
    return found == artifacts.end() ? nullptr : &*found;
}

}  // namespace

const Artifact* WuQiCache::getDataById(std::int32_t id) const { return find(data_.artifactList, &Artifact::id, id); }

const Artifact* WuQiCache::getUseData() const { return find(data_.artifactList, &Artifact::use, 1); }

void WuQiCache::setUseData(const ArtifactUseReply& reply) {
    for (Artifact& artifact : data_.artifactList) artifact.use = artifact.id == reply.artifactId && reply.useType == 1;
}
