// Crystals that came, and what they have bought.
#include <ranges>

#include "game/common/activities.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "message/crystals.hpp"

namespace {

class CrystalsProxy : public BaseProxy {
public:
    CrystalsProxy() {
        add(&CrystalsProxy::onTiers);
        add(&CrystalsProxy::onPacks);
    }

private:
    void onTiers(const CrystalTiersReply& reply) {
        // One waiting tier is enough: two waiting among seven give true, none gives false, and
        // that goes into the property as 1 or 0.
        const bool waits = std::ranges::count(reply.stateMap | std::views::values, CrystalTiersReply::waiting) > 0;
        cache::Player().updateProperty(property_index::ATT_40797, waits);
        if (reply.type == CrystalTiersAsk::claim) G_TipsOfstr(uiText("ACTIVE_CRYSTALS_12"));
    }
    void onPacks(const CrystalPacksReply& reply) {
        // Only an exchange hands its items on; a reply to any other type changes nothing here.
        if (reply.type == CrystalPacksAsk::exchange) received(reply.itemList);
    }
};

LISTENER(CrystalsProxy)

}  // namespace
