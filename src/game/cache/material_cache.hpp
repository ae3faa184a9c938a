#pragma once
// Materials, and the trip on which the player fetches one from a stage.
#include <any>
#include <optional>

#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"
#include "game/base/view_name.hpp"

// A stage that an item's list of places leads to, and the screens to come back to, from the lowest.
struct GoView {
    std::int32_t zid{};    // chapter: difficulty * 1000 + its number
    std::int32_t jid{};    // stage, within the chapter
    std::int32_t model{};  // difficulty: 2 normal, 3 hard

    struct Screen {
        const ViewName* name{};
        std::any shown;  // what it was opened with, or has turned to since
    };
    std::vector<Screen> back;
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

    void savaData(const PackItems& materials);
    void addData(const std::shared_ptr<PackItem>& more);
    void reduceData(const PackItem& less);
    void removeData(const PackItem& slot);

    void setGoView(std::optional<GoView> trip) { goview_ = std::move(trip); }
    const std::optional<GoView>& getGoView() const { return goview_; }

private:
    void push(const ItemPushed& pushed);
    void apply(const ItemPushed& pushed);
    const PackItem* find(ItemId id) const;

    PackSlots data_;
    std::optional<GoView> goview_;
};

namespace cache {
MaterialCache& Material();
}
