#include "game/cache/plunder_cache.hpp"

#include "message/plunder.hpp"

FEATURE(cache, QiangDuo, QiangDuoCache)

QiangDuoCache::QiangDuoCache() {
    hear<PlunderReply>([this](const PlunderReply& reply) {
        init();
        for (const auto& heap : reply.itemPack) fragments_[heap->index] = heap;
    });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::fragments) push(pushed.item);
    });
}

// Whatever was done with it, the heap comes as it is now.
void QiangDuoCache::push(const std::shared_ptr<PackItem>& heap) {
    const auto slot = fragments_.find(heap->index);
    const std::shared_ptr<PackItem> before = slot == fragments_.end() ? nullptr : slot->second;
    if (heap->amount > 0) fragments_[heap->index] = heap;
    else fragments_.erase(heap->index);
    announce(StoreChanged{ItemBand::fragments, before, heap->amount > 0 ? heap : nullptr});
}

std::int64_t QiangDuoCache::getAmountBymId(ItemId id) const {
    std::int64_t sum = 0;
    for (const auto& [index, heap] : fragments_)
        if (heap->mId == id) sum += heap->amount;
    return sum;
}
