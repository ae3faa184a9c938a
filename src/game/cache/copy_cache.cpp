/*
 * Holds the furthest stage per difficulty, replaced as a whole when the role enters.
 */
#include "game/cache/copy_cache.hpp"

FEATURE(cache, Copy, CopyCache)

CopyCache::CopyCache() {
    entering_ = hear<RoleEntering>([this](const RoleEntering& role) { furthest_ = role.reply.fbInfos; });
}

std::int32_t CopyCache::getFbMax(std::int32_t difficulty) const {
    // A plain lookup, so asking about an unknown difficulty adds no entry.
    const auto stage = furthest_.find(difficulty);
    return stage == furthest_.end() ? 0 : stage->second;
}
