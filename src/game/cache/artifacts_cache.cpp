/*
 * Looks up artifacts in the list that the server sent, and moves the mark of the one in use.
 */
#include "game/cache/artifacts_cache.hpp"

#include <algorithm>

FEATURE(cache, WuQi, WuQiCache)

const Artifact* WuQiCache::getDataById(std::int32_t id) const {
    const auto found = std::ranges::find(data_.artifactList.rbegin(), data_.artifactList.rend(), id, &Artifact::id);
    return found == data_.artifactList.rend() ? nullptr : &*found;
}

const Artifact* WuQiCache::getUseData() const {
    const auto found = std::ranges::find(data_.artifactList, 1, &Artifact::use);
    return found == data_.artifactList.end() ? nullptr : &*found;
}

void WuQiCache::setUseData(const ArtifactUseReply& reply) {
    // Every mark is rewritten, so that the former artifact loses its own. A useType other than 1
    // clears them all.
    for (Artifact& artifact : data_.artifactList) artifact.use = artifact.id == reply.artifactId && reply.useType == 1;
}
