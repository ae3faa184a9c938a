/*
 * Callers buy an attempt or start a stage's battle here, and the private handlers take the
 * replies. Two of them also get the ask, which tells the dungeon bought or whether the screen
 * should open.
 */
#pragma once
// The daily dungeons: their list, their battles, and further attempts.
#include "game/manager/proxy.hpp"
#include "message/dungeons.hpp"

class DayFubenProxy : public BaseProxy {
public:
    DayFubenProxy();

    void send121002(std::int32_t dungeon) { request(DungeonAttemptAsk{dungeon}); }
    void fight(std::int32_t stage);

private:
    void onList(const DailyDungeonsReply& reply, const DailyDungeonsAsk& asked);
    void onBought(const DungeonAttemptReply& reply, const DungeonAttemptAsk& asked);
    void onFight(const DungeonFightReply& reply);
};

namespace proxy {
DayFubenProxy& DayFuben();
}
