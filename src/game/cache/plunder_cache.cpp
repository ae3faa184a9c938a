/*
 * Keeps the heaps of fragments by index, the spirits assembled with lent pieces, and the time at
 * which the player's peace ends. The constructor subscribes to the messages that change them: a
 * `PlunderReply` replaces nearly everything, and later pushes and replies alter single parts. What
 * is lent counts only once that first reply has come, which `isTold_` records.
 */
#include "game/cache/plunder_cache.hpp"

#include "game/cache/player_cache.hpp"
#include "message/plunder.hpp"
#include "message/rules/plunder.hpp"

FEATURE(cache, QiangDuo, QiangDuoCache)

QiangDuoCache::QiangDuoCache() {
    hear<PlunderReply>([this](const PlunderReply& reply) {
        // Heaps that the new reply doesn't name must go. `wanted_` is not touched by this.
        init();
        for (const auto& heap : reply.itemPack) fragments_[heap->index] = heap;
        assembled_ = reply.firstSpcHc;
        peaceEnds_ = reply.peaceEndTime;
        isTold_ = true;
    });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::fragments) push(pushed.item);
    });
    hear<AssembleReply>([this](const AssembleReply& made) {
        // Nothing is added before the first full reply, as `lends` is false until then.
        if (lends(made.mid)) assembled_.push_back(made.mid);
    });
    hear<PlunderTargetsReply>([this](const PlunderTargetsReply& reply) { wanted_ = reply.spMid; });
    hear<PeaceReply>([this](const PeaceReply& peace) { peaceEnds_ = peace.peaceEndTime; });
    // Whoever robs others is at peace no longer.
    hear<PlunderFight>([this](const auto&) { peaceEnds_ = 0; });
    hear<QuickPlunderReply>([this](const auto&) { peaceEnds_ = 0; });
}

void QiangDuoCache::init() {
    fragments_.clear();
    assembled_.clear();
    isTold_ = false;
    peaceEnds_ = 0;
}

// Whatever was done with it, the heap comes as it is now.
void QiangDuoCache::push(const std::shared_ptr<PackItem>& heap) {
    const auto slot = fragments_.find(heap->index);
    // The old heap is held here because the slot is overwritten or erased next, and listeners get
    // both.
    const std::shared_ptr<PackItem> before = slot == fragments_.end() ? nullptr : slot->second;
    if (heap->amount > 0) fragments_[heap->index] = heap;
    else fragments_.erase(heap->index);
    announce(StoreChanged{ItemBand::fragments, before, heap->amount > 0 ? heap : nullptr});
}

std::int64_t QiangDuoCache::getAmountBymId(ItemId id) const {
    // The yes or no becomes 1 or 0: a lent piece with heaps of 2 and 3 gives 6.
    std::int64_t sum = isTold_ && isLent(assembled_, id);
    for (const auto& [index, heap] : fragments_)
        if (heap->mId == id) sum += heap->amount;
    return sum;
}

bool QiangDuoCache::lends(ItemId spirit) const { return isTold_ && !lentPieces(assembled_, spirit).empty(); }

std::int64_t QiangDuoCache::peaceLeft() const {
    // An end of 1000 at server time 940 leaves 60 seconds; an end that has passed, or 0, leaves 0.
    return std::max<std::int64_t>(0, peaceEnds_ - cache::Player().getSeverTime());
}
