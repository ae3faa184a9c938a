/*
 * Keeps the cache of rebels in step with the server and leads the player from a found boss to its
 * fight. Replies and pushes go into cache::XiangFu(). On BossMoment reveal() shows the find, and
 * its fight button asks for the whole state, whose reply opens the boss's tips if no rebel screen
 * is up. Each SecondPassed restores attacks and compares Hunt::now() with shown_, so that
 * listeners also hear of changes that come with time alone.
 */
#include "game/proxy/rebels_proxy.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/rebels_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/main_events.hpp"
#include "game/common/reveals.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/rebels.hpp"
#include "game/things/fighter_card.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/rebels.hpp"

FEATURE(proxy, XiangFu, XiangFuProxy)

XiangFuProxy::XiangFuProxy() {
    add(&XiangFuProxy::onState);
    add(&XiangFuProxy::onOwn, ignored);
    add(&XiangFuProxy::onFound, ignored);
    add(&XiangFuProxy::onShared);
    add(&XiangFuProxy::onFight);
    add(&XiangFuProxy::onScore);
    add<RebelRankReply>();
    askWith<RoleEntering>([this] { send(OwnRebelAsk{cache::Player().getRoleId()}); });
    hear<BossMoment>([this](const auto&) { reveal(); });
    hear<SecondPassed>([this](const SecondPassed& time) {
        rest(time.elapsed);
        // shown_ is not set here but by the listener of RebelsChanged below. So an announcement
        // made elsewhere refreshes it too, and the same change is not announced again with the
        // next second.
        if (shown_ != Hunt::now()) announce(RebelsChanged{});
    });
    hear<RebelsChanged>([this](const auto&) {
        shown_ = Hunt::now();
        announce(BadgesChanged{});
    });
    hear<ItemUsed>([this](const ItemUsed& used) {
        const ViewMgr& views = mgr::ViewMgr();
        // The state is asked for anew only while one of the two screens is there to show it.
        if (checkMid(used.mId, PRO_USE_XF) && (views.get(view::XF_MAIN) || views.get(view::XF_TIPS))) askState();
    });
    hear<PageChosen>([this](const auto&) {
        if (mgr::ViewMgr().get(view::XF_MAIN)) send(RebelCampVisit{RebelCampVisit::leave});
    });
}

XiangFuProxy::Hunt XiangFuProxy::Hunt::now() {
    const XiangFuCache& rebels = cache::XiangFu();
    // The double time is judged by getSeverTime(), not by the device's own clock.
    return {rebels.getMyData() != nullptr, paysDouble(cache::Player().getSeverTime()), rebels.countThere()};
}

// --- what is known of them ---

// Open screens hear of it. Without one the player has asked for his own.
void XiangFuProxy::onState(const RebelsReply& reply) {
    cache::XiangFu().setData(reply);
    // Read after setData(), so that whatever the reply changes about the player's own boss already
    // counts.
    const RebelBoss* own = cache::XiangFu().getMyData();
    if (own && !mgr::ViewMgr().get(view::XF_MAIN) && !mgr::ViewMgr().get(view::XF_TIPS))
        mgr::ViewMgr().showView(view::XF_TIPS, *own);
}

void XiangFuProxy::onOwn(const OwnRebelReply& reply) { cache::XiangFu().setMyData(reply.bossInfo); }
void XiangFuProxy::onFound(const RebelPush& push) { cache::XiangFu().find(push.bossInfo); }

void XiangFuProxy::reveal() {
    // The find is taken even if nothing can be shown for it. Without an own boss, or without a row
    // for its colour, the moment passes silently.
    const RebelBoss* boss = cache::XiangFu().takeFind() ? cache::XiangFu().getMyData() : nullptr;
    const RebelRow* row = boss ? findRebel(boss->bossColor) : nullptr;
    if (row) revealBoss({.picture = portraitOf(row->icon), .speak = row->speak, .fight = [this] { askState(); }});
}

void XiangFuProxy::rest(std::int64_t seconds) {
    // Until the server has told the state there are no attacks to count on from.
    if (!cache::XiangFu().isTold()) return;
    const RebelsReply& data = cache::XiangFu().getData();
    Regeneration attacks{data.xlfNum, rebelRules().attacks, data.leftRecoveryTime, rebelRules().attackTime};
    attacks.pass(seconds);
    // The countdown is stored along with the count, so that time which did not fill a whole attack
    // carries over to the next call.
    cache::XiangFu().setAttacks(static_cast<std::int32_t>(attacks.count), attacks.countdown);
}

// --- calls for help ---

void XiangFuProxy::offerToShare() {
    const RebelBoss* own = cache::XiangFu().getMyData();
    if (own && !own->share)
        showTips({.richtext = uiText("COPY_47"),
                  .sure = [this, id = own->bossId] { request(ShareRebelAsk{id}); },
                  .cancels = true});
}

void XiangFuProxy::onShared(const ShareRebelReply& reply) {
    G_TipsOfstr(uiText("XF_SHARED"));
    cache::XiangFu().setFightBoss(reply.bossInfo);
}

// --- fights ---

void XiangFuProxy::fight(const RebelBoss& boss, RebelFightAsk::Cost cost) {
    // The cost is itself a number of attacks: with 1 left and a cost of 2, the purchase of
    // attempts is offered and no battle starts.
    if (cache::XiangFu().getData().xlfNum < cost) return G_Buy_byinex(Attempts::rebels);
    // Noted before the battle starts, while it can still be seen whether the main screen is open.
    cache::XiangFu().isFromRoad = !mgr::ViewMgr().get(view::XF_MAIN);
    startBattle(RebelFightAsk{cost, boss.bossId});
}

void XiangFuProxy::onFight(const RebelFightReply& reply) {
    // The boss is stored before battleCame(), so that what follows the battle finds its new state.
    cache::XiangFu().setFightBoss(reply.bossInfo);
    battleCame(reply, fight_vs_type::rebels);
}

void XiangFuProxy::onScore(const RebelScoreReply&, const RebelScoreAsk& asked) {
    // The items come from the rules by the index that was asked for, not from the reply. An
    // unknown index shows nothing.
    if (const RebelChestRow* chest = rebelChests().find(asked.index)) showGotItems({.items = chest->items});
}
