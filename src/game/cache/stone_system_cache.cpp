/*
 * Keeps two stores of gems by slot index, filled from pack replies and from single pushes of the
 * two gem bands. A reply merges its gems into the stores without a word, while a push also
 * announces the gem that was there before and the one after it.
 */
#include "game/cache/stone_system_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "message/pack.hpp"

FEATURE(cache, stoneSystem, stoneSystemCache)

stoneSystemCache::stoneSystemCache() {
    hearings_.push_back(hear<PackReply>([this](const PackReply& reply) {
        for (const auto& gem : reply.gemInfo) stones_[gem->index] = gem;
        for (const auto& gem : reply.gemUsedInfo) used_[gem->index] = gem;
    }));
    hearings_.push_back(hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::gems || pushed.band == ItemBand::socketedGems) push(pushed);
    }));
}

void stoneSystemCache::push(const ItemPushed& pushed) {
    const auto& gem = pushed.item;
    const bool inBag = pushed.band == ItemBand::gems;
    PackSlots& slots = inBag ? stones_ : used_;
    const auto held = slots.find(gem->index);
    // Fetched before the slot is erased or overwritten, as the store would no longer give it
    // afterwards. It is null when the slot was empty, even for a remove.
    const std::shared_ptr<PackItem> before = held == slots.end() ? nullptr : held->second;
    if (pushed.opType == PackChange::remove) {
        slots.erase(gem->index);
        announce(StoreChanged{pushed.band, before, nullptr});
    } else if (pushed.opType == PackChange::add) {
        gem->isNew = inBag;
        slots[gem->index] = gem;
        announce(StoreChanged{pushed.band, before, gem});
        if (inBag) cache::Pack().addNewAmount(new_items::gems, gem->amount);
    }
}
