/*
 * Keeps two stores of gems by index, those in the bag and those in sockets. A pack reply replaces
 * both silently; after that, pushes add or remove single gems, and each change is announced with
 * the gem before and after it. Gems added to the bag are also marked as new and counted in the
 * pack cache.
 */
#include "game/cache/gems_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "message/pack.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/gems.hpp"

FEATURE(cache, stoneSystem, stoneSystemCache)

using item_property::GEM_EXP;

stoneSystemCache::stoneSystemCache() {
    hear<PackReply>([this](const PackReply& reply) {
        init();  // all of them: some may have gone
        for (const auto& gem : reply.gemInfo) stones_[gem->index] = gem;
        for (const auto& gem : reply.gemUsedInfo) used_[gem->index] = gem;
    });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::gems || pushed.band == ItemBand::socketedGems) push(pushed);
    });
}

PackItems stoneSystemCache::getStones(std::int32_t kind) const {
    PackItems found;
    for (const auto& [index, gem] : stones_)
        if (rowOf(*gem).gem_pre == kind) found.push_back(gem);
    // The negated keys sort downwards, by mId and then by experience: (5, 10) comes before (5, 3),
    // and that before (4, 90). Equal gems keep the store's order.
    std::ranges::stable_sort(found, {}, [](const auto& gem) { return std::pair(-gem->mId, -gem->property(GEM_EXP)); });
    return found;
}

std::shared_ptr<PackItem> stoneSystemCache::getStoneAt(GemPlace socket) const {
    const auto gem = used_.find(socket.index());
    return gem == used_.end() ? nullptr : gem->second;
}

void stoneSystemCache::push(const ItemPushed& pushed) {
    if (pushed.opType == PackChange::add) return store(pushed.band, pushed.item);
    PackSlots& slots = pushed.band == ItemBand::gems ? stones_ : used_;
    // Other operations are ignored, and so is the removal of a gem that isn't held, so there is
    // nothing false to announce.
    if (pushed.opType != PackChange::remove || !slots.contains(pushed.item->index)) return;
    // Extracting keeps the gem alive, so that the announcement can still name it.
    const auto gone = slots.extract(pushed.item->index);
    announce(StoreChanged{pushed.band, gone.mapped(), nullptr});
}

void stoneSystemCache::store(ItemBand band, const std::shared_ptr<PackItem>& gem) {
    const bool inBag = band == ItemBand::gems;
    // A missing index gets an empty slot here, hence the null check below. If a socket holds mId 5
    // with experience 10, a push of the same values is dropped, while mId 6 with experience 0
    // passes.
    std::shared_ptr<PackItem>& slot = (inBag ? stones_ : used_)[gem->index];
    // A gem in a socket only grows: what says less of it is old news.
    if (!inBag && slot && gem->mId <= slot->mId && gem->property(GEM_EXP) <= slot->property(GEM_EXP)) return;
    gem->isNew = inBag;
    const std::shared_ptr<PackItem> before = std::exchange(slot, gem);
    announce(StoreChanged{band, before, gem});
    if (inBag) cache::Pack().addNewAmount(new_items::gems, gem->amount);
}
