/*
 * Keeps the server's last word on the cores and patches it with the reply to each action,
 * announcing `CoresChanged` every time. From this state, the bag and the player's level it works
 * out which cores wait for him and whether a star has a reward ready. The rules themselves are
 * functions from `science_core.hpp`, given the state as an argument.
 */
#include "game/cache/science_core_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "message/item_kinds.hpp"

FEATURE(cache, Science, ScienceCoreCache)

ScienceCoreCache::ScienceCoreCache() {
    hear<CoresReply>([this](const CoresReply& reply) {
        data_ = reply;
        announce(CoresChanged{});
    });
    // The first copy of all fills the first slot, whatever is said.
    hear<CoreFeedReply>(
        [this](const CoreFeedReply& reply) { set(reply.mid, data_.allStep.contains(reply.mid) ? reply.step : 1); });
    hear<CoreTakeBackReply>([this](const CoreTakeBackReply& reply) { set(reply.mid, reply.step); });
    hear<CoreBoxReply>([this](const CoreBoxReply& reply) {
        // Written before `set`, which announces: listeners then find experience and step both new.
        data_.starExp[reply.starIndex] = reply.starExp;
        set(reply.mid, reply.step);
    });
    hear<StarRewardReply>([this](const StarRewardReply& reply) {
        data_.starSign[reply.starIndex] = reply.awardSign;
        announce(CoresChanged{});
    });
}

void ScienceCoreCache::set(ItemId card, std::int32_t step) {
    // Adds the card if it wasn't there. After a first feeding is stored as 1, the card is known,
    // and later feedings take the step from the reply.
    data_.allStep[card] = step;
    announce(CoresChanged{});
}

PackItems ScienceCoreCache::copiesFor(const CoreRow& core) const {
    PackItems copies;
    // Each heap is tested against the step the core has now, so the result is out of date once
    // that step changes.
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
        if (takes(core, stepOf(data_, core.id), *card)) copies.push_back(card);
    return copies;
}

bool ScienceCoreCache::waits(const CoreRow& core) const {
    // The star has to be usable at this level in either case. A full core waits to be opened and
    // needs no copies, so the bag is searched only for the others.
    return isUsable(data_, starOf(core), cache::Player().getLevel()) &&
           (isFull(core, stepOf(data_, core.id)) || !copiesFor(core).empty());
}

bool ScienceCoreCache::hasReward() const {
    for (const StarRow& star : coreTables().stars)
        if (rewardOf(data_, star) == StarReward::ready) return true;
    return false;
}
