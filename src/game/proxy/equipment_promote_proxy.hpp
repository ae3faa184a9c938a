#pragma once
// Requests about equipment: to wear it, to let it grow and to take its growth back.
#include "game/manager/proxy.hpp"
#include "message/gear.hpp"
#include "message/worn.hpp"

class EquipmentPromoteProxy : public BaseProxy {
public:
    EquipmentPromoteProxy();

    void reqWearEquipment(WornPlace place, std::int32_t piece) { send(WearAsk{place.index(), piece}); }
    void reqQhEquipment(std::int32_t index, StrengthenAsk::Extent extent) { send(StrengthenAsk{index, extent}); }
    void reqTuihua(std::int32_t index, GearRebirthAsk::Extent extent) { sendAndWait(GearRebirthAsk{index, extent}); }
};

namespace proxy {
EquipmentPromoteProxy& Equipment();
}
