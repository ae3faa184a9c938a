#pragma once
// What lies in the bag, and how much of it came since the player looked.
#include <array>
#include <set>

#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "message/cards.hpp"

struct BagChanged {  // one slot, by a push
    std::int32_t kind{};
    std::shared_ptr<const PackItem> before, now;  // none: it was, or is now, empty
};
struct NewItemsChanged {};

// The counters of new items.
namespace new_items {
enum Tab : std::int32_t { props = 1, equipment, cards, cardFragments, gems, materials, last = materials };
}

class PackCache : public BaseCache {
public:
    PackCache();
    void init() override;

    // --- the bag, by kind: equipment, props, cards and their fragments ---
    using Bag = std::map<std::int32_t, PackSlots>;
    const Bag& getPackInfo() const { return DataInfo_; }
    const PackSlots& getTypePackInfo(std::int32_t kind) const;  // a kind that is kept elsewhere has no slots
    std::shared_ptr<PackItem> getItemByIndex(std::int32_t index) const;
    std::shared_ptr<PackItem> isKey(std::int32_t kind, std::int32_t index) const;
    std::int64_t getItemAmountByMid(std::int32_t kind, ItemId id) const;
    std::int64_t getNoJLItemAmountByMid(std::int32_t kind, ItemId id) const;  // neither strengthened nor refined
    std::shared_ptr<PackItem> getIteminfoByMid(std::int32_t kind, ItemId id) const;
    PackItems getItemAllitemByMid(std::int32_t kind, ItemId id) const;
    PackItems getEquipCards() const;                             // those in the line-up
    PackItems lineUp() const;                                    // likewise, by their places
    std::shared_ptr<PackItem> cardAt(std::int64_t place) const;  // in the line-up
    std::int64_t getusenums(ItemId id) const;                    // uses of a prop whose uses are limited
    bool gettjListItemByid(ItemId id) const { return card_have_.contains(id); }  // owned now or at any time

    void setPackInfo(const PackItems& items);
    void addItem(const std::shared_ptr<PackItem>& item);
    void removeData(std::int32_t kind, const PackItem& item);

    // --- new items ---
    std::int64_t getNewAmount(int tab) const;  // 0 for a tab without a counter
    std::int64_t getNewAmount() const;         // of all tabs: materials lie elsewhere
    void addNewAmount(int tab, std::int64_t amount);
    void clearNewAmount(int tab);
    void clearNewMarks();  // the player has seen them all

    // --- about cards ---
    const std::map<std::int32_t, std::int32_t>* getQimiMapByMid(ItemId card) const;  // its active bonds
    void setQimiMap(ItemId card, std::map<std::int32_t, std::int32_t> bonds) { data_qimi_[card] = std::move(bonds); }
    const std::map<std::int32_t, std::int32_t>& getJxPoint() const { return red_jx_; }  // awakenings open, by team slot
    void lowerJxPoint(std::int32_t teamSlot);

private:
    void push(const ItemPushed& pushed);
    void store(std::int32_t kind, const std::shared_ptr<PackItem>& item);
    void countNew(std::int32_t kind, PackItem& item, std::int64_t grown);
    void setCardQiminfo(const CardBondsReply& reply);
    void passTime(const SecondPassed& time);

    Bag DataInfo_;
    std::map<ItemId, std::int64_t> DataPro_;
    std::map<ItemId, std::map<std::int32_t, std::int32_t>> data_qimi_;
    std::set<ItemId> card_have_;
    std::map<std::int32_t, std::int32_t> red_jx_;
    std::array<std::int64_t, new_items::last> newAmounts_{};
};

namespace cache {
PackCache& Pack();
}
