/*
 * Asks the player first, and on consent closes the screen and passes the card to G_GoTuihua().
 */
#include "game/views/promote/grown.hpp"

#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"

void offerRebirth(BaseView& screen, const PackItem& card) {
    constexpr Color red{255, 90, 72};
    showTips({.pieces = {{uiText("PROMOTEN_DEC1")},
                         {uiText("PROMOTEN_DEC2"), red},
                         {uiText("PROMOTEN_DEC3")},
                         {uiText("PROMOTEN_DEC4"), red},
                         {uiText("PROMOTEN_DEC5")}},
              .sure = {[open = Ref<BaseView>(&screen), card] {
                  // The screen may be gone by the time of the answer, so it is tested; the card is
                  // a copy.
                  if (open) open->closeSelfView();
                  G_GoTuihua(card);
              }},
              .cancels = true,
              .surestr = uiText("COMPOSE_CARD_SURE")});
}
