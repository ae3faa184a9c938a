// Battles for the pieces that another player holds.
#include "game/cache/plunder_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/plunder.hpp"
#include "message/plunder.hpp"

namespace {

// Tells the battle system what a fight for a piece brought and where to go afterwards. plunder
// fills cards and things only after a victory, and things only if something dropped;
// backToTheTable shows the table for the wanted piece again.
BattleResult plunder(const FightData& battle, bool won) {
    const auto& reply = replyOf<PlunderFight>(battle);
    if (!won) return {};
    BattleResult result{.cards = reply.flopItems};
    if (!reply.dropItems.empty()) result.things = {{firstOf(reply.dropItems, 1), uiText("RES_TEAM_113")}};
    return result;
}

// To the table, and out again if it was in vain.
void backToTheTable(const FightData&, bool) {
    backTo(view::QD_TOP_LIST, [](BaseView& list) {
        const ItemId wanted = cache::QiangDuo().wanted();
        // The table is set by spirit, not by piece, so getHcid translates first.
        list.setData(SpiritChosen{conf::Item().getHcid(wanted)});
        // The pack decides here, not the outcome: if one is held, the list of owners stays closed
        // even after a defeat.
        if (cache::QiangDuo().getAmountBymId(wanted) == 0)
            mgr::ViewMgr().showView(view::QD_QDLIST, FragmentWanted{wanted});
    });
}

BATTLE(plunder, {.land = "back-alley", .opening = BattleMode::versus, .result = plunder, .leave = backToTheTable})

}  // namespace
