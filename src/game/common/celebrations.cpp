/*
 * Decides when good news may appear. Level-ups and power changes show at once unless a battle or a
 * screen already there stands in the way, while VIP levels, month cards and masters are handed to
 * `whenInTown`. What a screen needs travels with the request, so nothing is kept here between
 * calls.
 */
#include "game/common/celebrations.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/in_town.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/role.hpp"
#include "game/screens/vip.hpp"
#include "message/item_kinds.hpp"
#include "message/property_index.hpp"

void showLevelUp(const LevelUp& change) {
    // Dropped, not put off: in a battle, or with the level-up screen there already, this change is
    // not shown from here.
    if (cache::Fight().fightState != 0 || mgr::ViewMgr().get(view::LEVEL_UP)) return;
    if (mgr::ViewMgr().isOpen(view::VIP_TIPS)) whenInTown(view::LEVEL_UP, change);  // not over other good news
    else mgr::ViewMgr().showView(view::LEVEL_UP, change, {.layer = ViewOptions::topmost});
}

// The screens where cards grow show it themselves, after their own animations.
void showPowerChange(PowerChange change) {
    if (!mgr::ViewMgr().get(view::PROMOTE_LV) && !mgr::ViewMgr().get(view::PET_ADD_VIEW)) G_PowerChange(change);
}

void showVip(VipReached reached) { whenInTown(view::VIP_TIPS, reached); }
void showMonthCards(MonthCardsWon won) { whenInTown(view::ACTIVEMONTH_AWARD, won); }

// Not while he loses by what he has changed.
void showMasters(const PackItem& before, const PackItem& now) {
    if (now.property(property_index::POWER) < before.property(property_index::POWER)) return;
    // Each type that has risen asks for its own tip; types that are equal or lower stay silent.
    for (std::int32_t type = item_property::FIRST_MASTER; type <= item_property::LAST_MASTER; ++type)
        if (now.property(type) > before.property(type))
            whenInTown(view::FORMATIONTIP, MasterReached{type, now.property(type), now.mId});
}
