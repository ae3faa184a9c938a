/*
 * Registers the replies about wearing, strengthening and rebirth, without handlers of its own.
 */
#include "game/proxy/equipment_promote_proxy.hpp"

FEATURE(proxy, Equipment, EquipmentPromoteProxy)

EquipmentPromoteProxy::EquipmentPromoteProxy() {
    add<WearReply>();
    add<StrengthenReply>();
    add<GearRebirthReply>();
}
