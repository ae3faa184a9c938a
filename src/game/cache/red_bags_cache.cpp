/*
 * Stores announced red bags and keeps a short queue of ids, the first of which is offered to the
 * player. `addData` stores the record before it offers it, since the queue holds only ids and
 * everything else is looked up in `data_`. `passed` and `forget` shorten the queue and tell
 * whether anything still waits.
 */
#include "game/cache/red_bags_cache.hpp"

#include "game/cache/player_cache.hpp"
#include "message/rules/constants.hpp"

FEATURE(cache, Redbag, RedbagCache)

namespace {
constexpr std::ptrdiff_t maxCount = 30;  // of each channel
constexpr std::size_t maxRedbagCount = 3;
}  // namespace

void RedbagCache::addData(const RedBagRecord& record) {
    const auto isLike = [&](const RedBagRecord& one) { return one.chatType == record.chatType; };
    if (std::ranges::count_if(data_, isLike) >= maxCount) {
        const auto offered = [&](const RedBagRecord& one) {
            return !waiting_.empty() && one.said.ext01 == waiting_.front();
        };
        // New records go to the back, so the first match is the oldest of its channel. The one on
        // offer is spared because its record is still needed.
        data_.erase(std::ranges::find_if(data_, [&](const auto& one) { return isLike(one) && !offered(one); }));
    }
    data_.push_back(record);
    offer(record);
}

RedBagRecord* RedbagCache::getDataById(Id64 redBag) {
    // The pointer leads into the vector: don't keep it across `addData` or `forget`.
    const auto found = std::ranges::find(data_, redBag, [](const RedBagRecord& one) { return one.said.ext01; });
    return found == data_.end() ? nullptr : &*found;
}

// The player's own goes before all others.
void RedbagCache::offer(const RedBagRecord& record) {
    const PlayerCache& player = cache::Player();
    // Below the level, or while red bags are hidden, whatever already waits is dropped too.
    if (player.getLevel() < gate("showMainRedBag").integer() || !player.getShowRedbag()) {
        waiting_.clear();
        return announce(RedBagsWaiting{});
    }
    if (waiting_.size() >= maxRedbagCount) dropOldest();
    const bool own = record.said.roleId == player.getRoleId();
    waiting_.insert(own ? waiting_.begin() : waiting_.end(), record.said.ext01);
    // It pops only if the new one stands first: the player's own, or the only one. Others wait
    // their turn silently.
    if (own || waiting_.size() == 1) announce(RedBagsWaiting{true});
}

// But for the one that is offered.
void RedbagCache::dropOldest() {
    // The age is taken from the order of `data_`, because the player's own bags jump the queue and
    // its order says nothing of age. Skipping the first needs a queue that isn't empty, which
    // `offer` ensures by its limit.
    const auto comesLater = [this](const RedBagRecord& one) {
        return std::find(waiting_.begin() + 1, waiting_.end(), one.said.ext01) != waiting_.end();
    };
    const auto oldest = std::ranges::find_if(data_, comesLater);
    if (oldest != data_.end()) std::erase(waiting_, oldest->said.ext01);
}

void RedbagCache::forget(chat::Channel channel) {
    std::erase_if(data_, [channel](const RedBagRecord& one) { return one.chatType == channel; });
    // The records have to be gone already, as an id is dropped when its record can't be found.
    if (std::erase_if(waiting_, [this](Id64 redBag) { return !getDataById(redBag); }))
        announce(RedBagsWaiting{!waiting_.empty()});
}

void RedbagCache::passed(Id64 redBag) {
    std::erase(waiting_, redBag);
    announce(RedBagsWaiting{!waiting_.empty()});
}
