#pragma once
// Requests about equipment: to wear it, to let it grow and to take its growth back. What they change comes as pushes,
// before the reply.
#include "game/manager/proxy.hpp"
#include "game/proxy/feeding.hpp"
#include "message/worn.hpp"

class EquipmentPromoteProxy : public BaseProxy {
public:
    EquipmentPromoteProxy();

    void reqWearEquipment(WornPlace place, std::int32_t piece) { send(WearAsk{place.index(), piece}); }
    void reqQhEquipment(std::int32_t index, StrengthenAsk::Extent extent);
    void reqJhEquipment(const RefineAsk& refinement) { send(refinement); }
    void reqSoulQhEquipment(const BreakThroughAsk& breakthrough) { send(breakthrough); }
    void reqTuihua(std::int32_t index, GearRebirthAsk::Extent extent) { request(GearRebirthAsk{index, extent}); }

    Feeding feeding;

private:
    void onWorn(const WearReply& reply);
    void onStrengthened(const StrengthenReply& reply);
    void onStrengtheningRefused(int status);
    void onRefined(const RefineReply& reply, const RefineAsk& asked);
    void onRefiningRefused(int status, const RefineReply& reply, const RefineAsk& asked);
    void onTakenBack(const GearRebirthReply&) {}
    void onTakingBackRefused(int status);
};

namespace proxy {
EquipmentPromoteProxy& Equipment();
}
