#include "game/cache/stone_system_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "message/pack.hpp"

FEATURE(cache, stoneSystem, stoneSystemCache)

stoneSystemCache::stoneSystemCache() {
    hearings_.push_back(hear<PackReply>([this](const PackReply& reply) {
        for (const auto& gem : reply.gemInfo) stones_[gem->index] = gem;
    }));
    hearings_.push_back(hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::gems) push(pushed);
    }));
}

void stoneSystemCache::push(const ItemPushed& pushed) {
    const auto& gem = pushed.item;
    const auto held = stones_.find(gem->index);
    const std::shared_ptr<PackItem> before = held == stones_.end() ? nullptr : held->second;
    if (pushed.opType == PackChange::remove) {
        stones_.erase(gem->index);
        announce(StoreChanged{ItemBand::gems, before, nullptr});
    } else if (pushed.opType == PackChange::add) {
        gem->isNew = true;
        stones_[gem->index] = gem;
        announce(StoreChanged{ItemBand::gems, before, gem});
        cache::Pack().addNewAmount(new_items::gems, gem->amount);
    }
}
