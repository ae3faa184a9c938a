/*
 * Keeps the dungeon cache and one property of the player in step with the replies. A bought
 * attempt adds one to the property, and a fight that counts takes one off. The battle itself is
 * handed on last, when the counts are settled.
 */
#include "game/proxy/dungeons_proxy.hpp"

#include "game/cache/dungeons_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/conf/dungeons_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/dungeons.hpp"

FEATURE(proxy, DayFuben, DayFubenProxy)

DayFubenProxy::DayFubenProxy() {
    add(&DayFubenProxy::onList, ignored);
    add(&DayFubenProxy::onBought, ignored);
    add(&DayFubenProxy::onFight);
}

// An open screen hears of it.
void DayFubenProxy::onList(const DailyDungeonsReply& reply, const DailyDungeonsAsk& asked) {
    cache::DayFuben().keepData(reply);
    // The data is kept first, so the screen finds it when it opens; with no open dungeon it stays
    // closed, even if asked for.
    if (asked.opens && !reply.openFuben.empty()) mgr::ViewMgr().showView(view::FUBEN_DAY);
}

void DayFubenProxy::onBought(const DungeonAttemptReply& reply, const DungeonAttemptAsk& asked) {
    cache::Player().addToProperty(property_index::REAND_DAYFUBEN, 1);
    cache::DayFuben().setVipBuyCount(asked.fbType, reply.vipBuyCount);
}

void DayFubenProxy::fight(std::int32_t stage) { startBattle(DungeonFightAsk{stage}); }

// Where damage counts, every battle does, and nobody loses.
void DayFubenProxy::onFight(const DungeonFightReply& reply) {
    const DungeonRow* dungeon = conf::DayFuben().getDungeon(dungeonOf(reply.sId));
    const bool isBoss = dungeon && dungeon->ext_award == 1;
    // A boss battle with start 0 still takes one off, any other battle with start 0 doesn't. A
    // stage whose dungeon has no row counts as no boss.
    if (isBoss || reply.fightReport.start > 0) cache::Player().addToProperty(property_index::REAND_DAYFUBEN, -1);
    cache::DayFuben().setplayCount(dungeonOf(reply.sId), reply.playCount);
    battleCame(reply, fight_vs_type::dayFuben);
}
