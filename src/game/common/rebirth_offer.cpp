/*
 * Asks whether the growth of a thing should be taken back, and on consent replaces the asking
 * screen with the one that does it.
 */
#include "game/common/rebirth_offer.hpp"

#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/workshop.hpp"
#include "message/rules/workshop.hpp"
#include "platform/tones.hpp"

// `where` is held by reference until the player answers, so pass a view constant that outlives the
// dialog, never a temporary.
void offerRebirth(BaseView& screen, const PackItem& thing, const ViewName& where) {
    const craft::Kind kind = craftOf(thing);
    const bool card = kind == craft::cards;
    const char* end = card ? "PROMOTEN_DEC5" : kind == craft::gear ? "COMPOSE_EQUIP_DEC2" : "COMPOSE_EQUIP_DEC3";
    showTips({.pieces = {{uiText("PROMOTEN_DEC1")},
                         {uiText(card ? "PROMOTEN_DEC2" : "PACK_STRENG"), tone::bad},
                         {uiText("PROMOTEN_DEC3")},
                         {uiText(card ? "PROMOTEN_DEC4" : "PACK_REFINING"), tone::bad},
                         {uiText(end)}},
              .sure = {[open = Ref<BaseView>(&screen), &where,
                        wish = Rebirth{static_cast<Rebirth::Kind>(kind), thing.index}] {
                  // The screen may be gone by the time of the answer; the target opens all the
                  // same.
                  if (open) open->closeSelfView();
                  mgr::ViewMgr().showView(where, wish);
              }},
              .cancels = true,
              .surestr = uiText(card ? "COMPOSE_CARD_SURE" : "COMPOSE_EQUIP_SURE")});
}
