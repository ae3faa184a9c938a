/*
 * Keeps the bag as slots by kind and index, filled by a whole reply and changed by pushes. A push
 * is stored or removed, compared with what the slot held before, counted as new if it grew, and
 * then announced. A kind is kept if DataInfo_ has an entry for it; init makes these entries, and
 * items that come earlier are dropped. The items are shared and edited in place for time and new
 * marks, so whoever holds a pointer sees those edits.
 */
#include "game/cache/pack_cache.hpp"

#include <numeric>

#include "game/conf/item_conf.hpp"
#include "message/pack.hpp"
#include "platform/console.hpp"

FEATURE(cache, Pack, PackCache)

namespace {

// Also the search order of getItemByIndex: if two kinds use the same index, the earlier kind here
// wins.
constexpr std::int32_t keptKinds[] = {pack_type::EQUIPMENT, pack_type::PRO, pack_type::SPRITE, pack_type::RUNE};
constexpr std::int32_t sortOfUnsorted = 10;

int tabOfKind(std::int32_t kind) {
    switch (kind) {
        case pack_type::EQUIPMENT: return new_items::equipment;
        case pack_type::SPRITE: return new_items::cards;
        case pack_type::RUNE: return new_items::cardFragments;
        default: return new_items::props;
    }
}

// Changes a property that the item already has and adds none. The value stops at 0: 3 left and 5
// seconds passed give 0, not -2.
void count(PropertyMap& propertys, std::int32_t id, std::int64_t change) {
    const auto value = propertys.find(id);
    if (value != propertys.end()) value->second = std::max<std::int64_t>(0, value->second + change);
}

}  // namespace

PackCache::PackCache() {
    hear<PackReply>([this](const PackReply& reply) { setPackInfo(reply.packInfo); });
    hear(&PackCache::push);
    hear(&PackCache::setCardQiminfo);
    hear<AwakeningPush>([this](const AwakeningPush& push) { red_jx_ = push.map; });
    hear(&PackCache::passTime);
}

void PackCache::init() {
    DataInfo_.clear();
    // The bare lookup creates an empty entry, and that entry is what marks the kind as kept.
    for (const std::int32_t kind : keptKinds) DataInfo_[kind];
    DataPro_.clear();
    data_qimi_.clear();
    card_have_.clear();
    newAmounts_ = {};
}

// --- the bag ---

const PackSlots& PackCache::getTypePackInfo(std::int32_t kind) const {
    // Static, so that the returned reference stays valid for a kind without slots.
    static const PackSlots none;
    const auto slots = DataInfo_.find(kind);
    return slots == DataInfo_.end() ? none : slots->second;
}

std::shared_ptr<PackItem> PackCache::isKey(std::int32_t kind, std::int32_t index) const {
    const PackSlots& slots = getTypePackInfo(kind);
    const auto slot = slots.find(index);
    return slot == slots.end() ? nullptr : slot->second;
}

std::shared_ptr<PackItem> PackCache::getItemByIndex(std::int32_t index) const {
    for (const std::int32_t kind : keptKinds)
        if (auto item = isKey(kind, index)) return item;
    return nullptr;
}

PackItems PackCache::getItemAllitemByMid(std::int32_t kind, ItemId id) const {
    PackItems found;
    for (const auto& [index, item] : getTypePackInfo(kind))
        if (item->mId == id) found.push_back(item);
    return found;
}

std::shared_ptr<PackItem> PackCache::getIteminfoByMid(std::int32_t kind, ItemId id) const {
    for (const auto& [index, item] : getTypePackInfo(kind))
        if (item->mId == id) return item;
    return nullptr;
}

std::int64_t PackCache::getItemAmountByMid(std::int32_t kind, ItemId id) const {
    std::int64_t sum = 0;
    for (const auto& item : getItemAllitemByMid(kind, id)) sum += item->amount;
    return sum;
}

std::int64_t PackCache::getNoJLItemAmountByMid(std::int32_t kind, ItemId id) const {
    std::int64_t sum = 0;
    for (const auto& item : getItemAllitemByMid(kind, id))
        if (!item->property(item_property::STRENGTHEN) && !item->property(item_property::REFINE)) sum += item->amount;
    return sum;
}

PackItems PackCache::getEquipCards() const {
    PackItems cards;
    for (const auto& [index, card] : getTypePackInfo(pack_type::SPRITE))
        if (card->property(item_property::TEAM_SLOT) > 0) cards.push_back(card);
    return cards;
}

PackItems PackCache::lineUp() const {
    PackItems cards = getEquipCards();
    std::ranges::sort(cards, {}, [](const auto& card) { return card->property(item_property::TEAM_SLOT); });
    return cards;
}

std::shared_ptr<PackItem> PackCache::cardAt(std::int64_t place) const {
    for (const auto& card : getEquipCards())
        if (card->property(item_property::TEAM_SLOT) == place) return card;
    return nullptr;
}

std::int64_t PackCache::getusenums(ItemId id) const {
    const auto uses = DataPro_.find(id);
    return uses == DataPro_.end() ? 0 : uses->second;
}

// The whole bag: when it comes again after a lost line, something may be gone.
void PackCache::setPackInfo(const PackItems& items) {
    // The slots are emptied but the kinds stay, because store drops an item whose kind has no
    // entry.
    for (auto& [kind, slots] : DataInfo_) slots.clear();
    for (const auto& item : items) addItem(item);
}

void PackCache::addItem(const std::shared_ptr<PackItem>& item) {
    const ItemRow* row = conf::Item().getItemConf(item->mId);
    // Without a row, a type or a sort the item is reported and not stored.
    if (!row || !row->type) return print("配置表中不存在该物品！！！！");
    if (!row->sort) return print("配置表中不存在该物品！！！！没有区分装备 是谁的 ");
    store(row->type, item);
}

void PackCache::store(std::int32_t kind, const std::shared_ptr<PackItem>& item) {
    const auto slots = DataInfo_.find(kind);
    if (slots == DataInfo_.end()) return;
    const ItemRow* row = conf::Item().getItemConf(item->mId);
    // Items from addItem have a sort by now; the fallback serves a push into a filled slot, which
    // comes here directly.
    item->sort = row ? row->sort.value_or(sortOfUnsorted) : sortOfUnsorted;
    // Uses are kept by item id, not by slot, so the item stored last sets them for all heaps of
    // that id.
    DataPro_[item->mId] = item->property(item_property::USED);
    slots->second[item->index] = item;
}

void PackCache::removeData(std::int32_t kind, const PackItem& item) {
    const auto slots = DataInfo_.find(kind);
    if (slots != DataInfo_.end()) slots->second.erase(item.index);
    // The uses stay on record after the item has gone, so getusenums can still answer.
    DataPro_[item.mId] = item.property(item_property::USED);
}

// The amount of a pushed item is the new total of its slot.
void PackCache::push(const ItemPushed& pushed) {
    const auto& item = pushed.item;
    // Comes before the test of the band, so an item of another store also counts as once owned.
    card_have_.insert(item->mId);
    if (pushed.band != ItemBand::bag) return;
    const std::int32_t kind = conf::Item().getType(item->mId);
    if (!DataInfo_.contains(kind)) return;
    // Has to be read before the slot changes; it is needed for the growth and for the
    // announcement.
    const std::shared_ptr<PackItem> before = isKey(kind, item->index);
    if (item->amount <= 0) removeData(kind, *item);
    else if (before) store(kind, item);
    else addItem(item);
    const std::shared_ptr<PackItem> now = isKey(kind, item->index);
    // A slot going from 10 to 14 counts 4 as new, and an empty one filled with 14 counts all 14.
    // From 10 to 7 gives -3, which countNew ignores.
    if (now) countNew(kind, *now, now->amount - (before ? before->amount : 0));
    announce(BagChanged{kind, before, now});
}

// Time that an item has been held, and until it can be used.
void PackCache::passTime(const SecondPassed& time) {
    // Only props are aged, and nothing is announced for it.
    for (const auto& [index, item] : getTypePackInfo(pack_type::PRO)) {
        count(item->propertys, item_property::HELD, time.elapsed);
        count(item->propertys, item_property::LEFT, -time.elapsed);
        count(item->propertys, item_property::LEFT_TOO, -time.elapsed);
    }
}

// --- new items ---

void PackCache::countNew(std::int32_t kind, PackItem& item, std::int64_t grown) {
    if (grown <= 0) return;
    item.isNew = true;
    addNewAmount(tabOfKind(kind), grown);
}

std::int64_t PackCache::getNewAmount(int tab) const {
    return tab >= 1 && tab <= new_items::last ? newAmounts_[static_cast<std::size_t>(tab - 1)] : 0;
}

std::int64_t PackCache::getNewAmount() const {
    // The sum starts at minus the materials, which cancels them out: 2 props and 5 materials give
    // -5 + 7 = 2.
    return std::accumulate(newAmounts_.begin(), newAmounts_.end(), -getNewAmount(new_items::materials));
}

void PackCache::addNewAmount(int tab, std::int64_t amount) {
    // The zero test also keeps the clearing of an empty counter from being announced.
    if (tab < 1 || tab > new_items::last || amount == 0) return;
    newAmounts_[static_cast<std::size_t>(tab - 1)] += amount;
    announce(NewItemsChanged{});
}

void PackCache::clearNewAmount(int tab) { addNewAmount(tab, -getNewAmount(tab)); }

void PackCache::clearNewMarks() {
    // The marks go before the counters, so a listener to NewItemsChanged already finds the bag's
    // items unmarked.
    for (const auto& [kind, slots] : DataInfo_)
        for (const auto& [index, item] : slots) item->isNew = false;
    for (int tab = 1; tab <= new_items::last; ++tab) clearNewAmount(tab);
}

// --- about cards ---

void PackCache::setCardQiminfo(const CardBondsReply& reply) {
    // Only the cards named in the reply get new bonds; the others keep theirs.
    for (const CardBonds& card : reply.qmInfos) data_qimi_[card.mid] = card.activeMap;
    card_have_.insert(reply.tjList.begin(), reply.tjList.end());
}

const std::map<std::int32_t, std::int32_t>* PackCache::getQimiMapByMid(ItemId card) const {
    const auto bonds = data_qimi_.find(card);
    return bonds == data_qimi_.end() ? nullptr : &bonds->second;
}

void PackCache::lowerJxPoint(std::int32_t teamSlot) {
    const auto open = red_jx_.find(teamSlot);
    // Stops at 0, so lowering once too often does no harm to the count.
    if (open != red_jx_.end()) open->second = std::max(0, open->second - 1);
}
