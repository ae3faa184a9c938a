/*
 * Keeps the materials by slot index. A full reply refills the map, while a push goes through
 * apply, which adds to, reduces or erases one slot; push then announces the slot as it was before
 * and after. Changed heaps are new copies put in place of the old, so the earlier pointer still
 * shows the earlier amount. Lookups by id walk the slots, since one id may lie in several.
 */
#include "game/cache/material_cache.hpp"

#include "game/cache/pack_cache.hpp"
#include "message/pack.hpp"

FEATURE(cache, Material, MaterialCache)

MaterialCache::MaterialCache() {
    hear<MaterialReply>([this](const MaterialReply& reply) { savaData(reply.caliaoInfo); });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::materials) push(pushed);
    });
}

void MaterialCache::init() {
    data_.clear();
    goview_.reset();
}

void MaterialCache::savaData(const PackItems& materials) {
    data_.clear();
    for (const auto& material : materials) data_[material->index] = material;
}

void MaterialCache::push(const ItemPushed& pushed) {
    const auto at = [this, index = pushed.item->index] {
        const auto slot = data_.find(index);
        return slot == data_.end() ? nullptr : slot->second;
    };
    // The shared pointer keeps the old heap alive even if apply erases its slot.
    const std::shared_ptr<PackItem> before = at();
    apply(pushed);
    announce(StoreChanged{ItemBand::materials, before, at()});
}

// The amount of a pushed material is the change.
void MaterialCache::apply(const ItemPushed& pushed) {
    const auto& item = pushed.item;
    // An amount of 0 empties the slot whatever the opType is.
    if (item->amount == 0) return removeData(*item);
    if (pushed.opType == PackChange::remove) return reduceData(*item);
    if (pushed.opType != PackChange::add) return;
    item->isNew = true;
    addData(item);
    cache::Pack().addNewAmount(new_items::materials, item->amount);
}

void MaterialCache::addData(const std::shared_ptr<PackItem>& more) {
    auto& slot = data_[more->index];
    // An empty slot takes the pushed amount as it is; a filled one adds it, so 5 held and 3 pushed
    // give 8.
    auto sum = std::make_shared<PackItem>(slot ? *slot : *more);
    if (slot) sum->amount += more->amount;
    sum->isNew = more->isNew;
    slot = std::move(sum);
}

void MaterialCache::reduceData(const PackItem& less) {
    const auto slot = data_.find(less.index);
    if (slot == data_.end()) return;
    // Taking 5 or more from a heap of 5 erases the slot, so that no heap of zero or less is left.
    if (slot->second->amount <= less.amount) return removeData(less);
    auto rest = std::make_shared<PackItem>(*slot->second);
    rest->amount -= less.amount;
    slot->second = std::move(rest);
}

void MaterialCache::removeData(const PackItem& slot) { data_.erase(slot.index); }

std::int64_t MaterialCache::getAmount(ItemId id) const {
    std::int64_t sum = 0;
    for (const auto& [index, item] : data_)
        if (item->mId == id) sum += item->amount;
    return sum;
}

const PackItem* MaterialCache::find(ItemId id) const {
    for (const auto& [index, item] : data_)
        if (item->mId == id) return item.get();
    return nullptr;
}

std::int32_t MaterialCache::getItemIdx(ItemId id) const {
    const PackItem* item = find(id);
    return item ? item->index : 0;
}

// Several heaps may share the id; the one with the lowest slot index is read.
PropertyMap MaterialCache::getpropty(ItemId id) const {
    const PackItem* item = find(id);
    return item ? item->propertys : PropertyMap();
}
