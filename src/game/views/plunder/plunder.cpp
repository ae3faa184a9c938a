/*
 * Keeps two checks that the plunder views share: whether peace has to be given up before a
 * robbery, and which piece of a recipe is still short.
 */
#include "game/views/plunder/plunder.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/common/tips.hpp"
#include "message/gear_tables.hpp"

void breakPeace(std::function<void()> rob) {
    if (cache::QiangDuo().peaceLeft() == 0) return rob();
    showTips({.richtext = uiText("RES_TEAM_104"), .sure = std::move(rob), .cancels = true});
}

ItemId missingPiece(ItemId spirit) {
    const AssemblyRow* recipe = gearTables().assemblies.find(spirit);
    // An item without a recipe gives 0 as well, so callers can't tell it from a complete one.
    if (!recipe) return 0;
    // Amounts count, not mere presence: one held where two are needed is still missing.
    const auto missing = std::ranges::find_if(recipe->id_list, [](const ItemEntry& piece) {
        return cache::QiangDuo().getAmountBymId(piece.mId) < piece.amount;
    });
    return missing == recipe->id_list.end() ? 0 : missing->mId;
}
