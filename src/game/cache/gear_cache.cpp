/*
 * Mirrors the worn equipment by slot index, replaced by pack replies that carry any and changed by
 * single pushes, which are announced.
 */
#include "game/cache/gear_cache.hpp"

#include "game/conf/item_conf.hpp"
#include "message/pack.hpp"

FEATURE(cache, Equipment, EquipmentCache)

EquipmentCache::EquipmentCache() {
    hear<PackReply>([this](const PackReply& reply) {
        if (!reply.equipInfo.empty()) init();  // all of it: something may have been taken off
        for (const auto& item : reply.equipInfo) addEquitpment(item);
    });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::wornEquipment) push(pushed.item);
    });
}

std::shared_ptr<PackItem> EquipmentCache::isKey(std::int32_t index) const {
    const auto slot = DataInfo_.find(index);
    return slot == DataInfo_.end() ? nullptr : slot->second;
}

void EquipmentCache::addEquitpment(const std::shared_ptr<PackItem>& item) {
    // This writes into the shared item itself, so whoever else holds it sees the sort too.
    item->sort = conf::Item().getSort(item->mId);
    DataInfo_[item->index] = item;
}

void EquipmentCache::push(const std::shared_ptr<PackItem>& item) {
    // Fetched before the slot changes, because the announcement names both the old and the new
    // item; after a removal the new one is null.
    const std::shared_ptr<PackItem> before = isKey(item->index);
    if (item->amount > 0 || !before) addEquitpment(item);
    else removeEquipmentData(item->index);
    announce(StoreChanged{ItemBand::wornEquipment, before, isKey(item->index)});
}
