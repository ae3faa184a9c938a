#pragma once
// Materials, and the trip on which the player fetches one from a stage.
#include <optional>

#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

// A stage that an item's list of places leads to, and the screen to come back to.
struct GoView {
    enum From : std::int32_t { none, compose, awakening, atlas, island, cardAttributes, bag, cardLevel, lineUp };
    std::int32_t zid{};    // chapter: difficulty * 1000 + its number
    std::int32_t jid{};    // stage, within the chapter
    std::int32_t model{};  // difficulty: 2 normal, 3 hard
    std::int32_t fromView{};
    std::vector<ItemId> list4;  // from `compose`: the chain of materials to show again
};

struct TripWanted {};  // the campaign takes the player to the stage of `getGoView`

class MaterialCache : public BaseCache {
public:
    MaterialCache();
    void init() override;

    const PackSlots& getMaterialData() const { return data_; }
    std::int64_t getAmount(ItemId id) const;
    std::int32_t getItemIdx(ItemId id) const;  // the slot of the first heap; 0: there is none
    PropertyMap getpropty(ItemId id) const;

    void savaData(const PackItems& materials);  // ends the trip
    void addData(const std::shared_ptr<PackItem>& more);
    void reduceData(const PackItem& less);
    void removeData(const PackItem& slot);

    void setGoView(std::optional<GoView> trip) { goview_ = std::move(trip); }
    const std::optional<GoView>& getGoView() const { return goview_; }
    // What the screens there were showing.
    void setCard_pos(std::shared_ptr<PackItem> card) { card_data_ = std::move(card); }
    const std::shared_ptr<PackItem>& getCard_pos() const { return card_data_; }
    void setjxValue(ItemId material) { cl_mId_ = material; }  // 0: none
    ItemId getjxValue() const { return cl_mId_; }

private:
    void push(const ItemPushed& pushed);
    void apply(const ItemPushed& pushed);
    const PackItem* find(ItemId id) const;

    PackSlots data_;
    std::optional<GoView> goview_;
    std::shared_ptr<PackItem> card_data_;
    ItemId cl_mId_{};
};

namespace cache {
MaterialCache& Material();
}
