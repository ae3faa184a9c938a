/*
 * Sends strengthening requests and turns the replies about equipment into guide steps, tips or
 * word to the feeding queue. Every refine answer, granted or refused, must reach feeding.answered
 * with its ask: it takes the front batch off, and one left out would set all later answers against
 * the wrong batch.
 */
#include "game/proxy/gear_proxy.hpp"

#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "message/card_growth.hpp"
#include "platform/console.hpp"

FEATURE(proxy, Equipment, EquipmentPromoteProxy)

EquipmentPromoteProxy::EquipmentPromoteProxy() {
    add(&EquipmentPromoteProxy::onWorn);
    add(&EquipmentPromoteProxy::onStrengthened, &EquipmentPromoteProxy::onStrengtheningRefused);
    add(&EquipmentPromoteProxy::onRefined, &EquipmentPromoteProxy::onRefiningRefused);
    add<BreakThroughReply>();
    add(&EquipmentPromoteProxy::onTakenBack, &EquipmentPromoteProxy::onTakingBackRefused);
}

// Whoever presses quickly wants several steps.
void EquipmentPromoteProxy::reqQhEquipment(std::int32_t index, StrengthenAsk::Extent extent) {
    const StrengthenAsk ask{index, extent};
    if (extent == StrengthenAsk::once) mgr::NetMgr().sendEach(ask);
    else send(ask);
}

void EquipmentPromoteProxy::onWorn(const WearReply&) { mgr::Guide().continueGuide__("equipmentpromoteproxy2"); }

void EquipmentPromoteProxy::onStrengthened(const StrengthenReply&) {
    mgr::Guide().continueGuide__("equipmentpromoteproxy3");
    mgr::Guide().continueGuide__("equipmentpromoteproxy");
}

// Whoever strengthens everything with one key runs into it: it is no news.
void EquipmentPromoteProxy::onStrengtheningRefused(int status) { print("返回：", status); }

void EquipmentPromoteProxy::onRefined(const RefineReply&, const RefineAsk& asked) { feeding.answered(asked, false); }
void EquipmentPromoteProxy::onRefiningRefused(int status, const RefineReply&, const RefineAsk& asked) {
    // The queue hears of it first, with refused set, so later batches of the same piece lower
    // their goals before the error is shown.
    feeding.answered(asked, true);
    G_TipsError(status);
}

void EquipmentPromoteProxy::onTakingBackRefused(int status) {
    // Too few diamonds gets its own text; other statuses go to the common error tip.
    if (status == card_status::tooFewDiamonds) G_TipsOfstr(uiText("NO_ENOUGH_ZS"));
    else G_TipsError(status);
}
