#pragma once
// The equipment that the fighters of the line-up wear. A slot is 400000 + place in the line-up * 1000 + part.
#include "game/base/cache.hpp"
#include "game/base/player_events.hpp"

class EquipmentCache : public BaseCache {
public:
    EquipmentCache();
    void init() override { DataInfo_.clear(); }

    const PackSlots& getEquitpmentDataInfo() const { return DataInfo_; }
    std::shared_ptr<PackItem> isKey(std::int32_t index) const;

    void addEquitpment(const std::shared_ptr<PackItem>& item);
    void removeEquipmentData(std::int32_t index) { DataInfo_.erase(index); }

private:
    void push(const std::shared_ptr<PackItem>& item);

    PackSlots DataInfo_;
};

namespace cache {
EquipmentCache& Equipment();
}
