/*
 * Follows the player's way up the tower: battles, sweeps, blessings, treasures and elite bosses.
 * Replies are written into the one state of the tower cache, and listeners are then told by
 * TowerChanged or a window is opened. A reset that is refused because rewards wait runs through a
 * chain of requests, carried from step to step by the forReset field of the asks. Some handlers
 * take the server's totals, others count on their own.
 */
#include "game/proxy/tower_proxy.hpp"

#include "game/cache/player_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tower.hpp"
#include "message/stall.hpp"

FEATURE(proxy, Tower, TowerProxy)

namespace {

// Looked up among the pushed properties; a hit has the tower state asked for again while its
// window exists.
constexpr std::int32_t towerHasChanged = 40752;

// Adds up the items of all star rewards that can be claimed. Each state is read as numbers, first
// the row, then its status: 3 followed by claimable adds the items of row 3. States with fewer
// than two numbers, unknown rows and other statuses are passed over.
ItemEntries awardsWaiting(const Joined& states) {
    ItemEntries items;
    for (const std::string& state : states) {
        const auto numbers = numbersIn(state);
        const TowerStarRow* row = numbers.size() > 1 ? getTowerPassStarList().find(numbers[0]) : nullptr;
        if (row && numbers[1] == tower_reward::claimable)
            items.insert(items.end(), row->items.begin(), row->items.end());
    }
    return merged(items);
}

// Takes the list by value, so the caller's rows keep their amounts. An amount of 5 with a count of
// 3 becomes 15.
ItemEntries times(ItemEntries items, std::int64_t count) {
    for (ItemEntry& item : items) item.amount *= count;
    return items;
}

}  // namespace

TowerProxy::TowerProxy() {
    add(&TowerProxy::onRTowerInfo, &TowerProxy::onInfoRefused);
    add(&TowerProxy::onRTowerFight);
    add(&TowerProxy::onEliteFight);
    add(&TowerProxy::onRTowerWipe);
    add(&TowerProxy::onRTowerRankAward);
    // This refusal goes to an empty handler, so that asking for offers in vain shows no error.
    add(&TowerProxy::onRTGetBuffInfo, &TowerProxy::onNothingOffered);
    add(&TowerProxy::onRTChangeBuff, &TowerProxy::onChoiceRefused);
    add(&TowerProxy::onRTTreasuresInfo);
    add(&TowerProxy::onRBuyTreasures);
    add(&TowerProxy::onStars);
    add(&TowerProxy::onStarsClaimed);
    add<TowerFirstsReply>();
    add<TowerFirstsClaimReply>();
    add<TowerTotalReply>();
    add<TowerTotalClaimReply>();
    add(&TowerProxy::onElite);
    add<TowerAwardsReply>();
    add<TowerGoodsReply>();
    add<TowerExchangeReply>();
    add<TowerStall::StallReply>();
    add<TowerStall::StallBuyReply>();
    add<TowerStall::StallRefreshReply>();
    add(&TowerProxy::onShopAward);
    hear<PropertyPush>([](const PropertyPush& push) {
        // Without the tower window the push is let go, as nobody is looking at the state.
        if (push.find(towerHasChanged) && mgr::ViewMgr().get(view::CLIMB_TOWER)) mgr::NetMgr().unasked(TowerAsk{});
    });
}

// --- the way up ---

void TowerProxy::onRTowerInfo(const TowerState& reply, const TowerAsk& asked) {
    // The state is stored before the window is shown, because showAnswer is not given the reply.
    cache::Tower().state = reply;
    // The sound belongs to the opening and is played only when showAnswer returns true.
    if (mgr::ViewMgr().showAnswer(view::CLIMB_TOWER, asked.opens)) mgr::Sound().playViewShenYuan();
    if (asked.isRest) G_TipsOfstr(uiText("CLIMB_TIPS10"));
    announce(TowerChanged{});
    announce(BadgesChanged{});
}

// Rewards for the stars of this way up would be lost: first they are taken.
void TowerProxy::onInfoRefused(int status) {
    // Only awardsWait starts the chain: the stars are asked for, onStars claims them,
    // onStarsClaimed shows them, and its button asks for the reset again.
    if (status != TowerState::awardsWait) return G_TipsError(status);
    request(TowerStarsAsk{.forReset = true});
}

void TowerProxy::onStars(const TowerStarsReply& reply, const TowerStarsAsk& asked) {
    // Within a reset no window of rewards opens. The items are gathered now and travel in the
    // claim, as onStarsClaimed takes them from there.
    if (asked.forReset)
        return request(TowerStarsClaimAsk{.type = 1, .forReset = awardsWaiting(reply.starAwardInfoList)});
    mgr::ViewMgr().showAnswer(view::TOWER_REWARDS, asked.opens);
    // The content of one box is multiplied by the number asked for; a count of 0 shows nothing.
    if (asked.count) showGotItems({.items = times(towerBox().items, asked.count)});
}

void TowerProxy::onStarsClaimed(const TowerStarsClaimReply&, const TowerStarsClaimAsk& asked) {
    // An ordinary claim holds no items and ends here, which also guards the dereference below.
    if (!asked.forReset) return;
    G_TipsOfstr(uiText("CLIMB_TIPS14"));
    // The reset is sent by the button of this window, so the player sees the rewards first.
    showGotItems({.items = *asked.forReset, .sure = [] { request(TowerAsk{.isRest = true}); }});
}

// --- battles ---

void TowerProxy::fight(std::int32_t floor) { startBattle(TowerFightAsk{floor}); }
void TowerProxy::fightElite(std::int32_t floor) { startBattle(TowerEliteFightAsk{floor}); }

// Only a victory leads further, and only then do its stars count.
void TowerProxy::onRTowerFight(const TowerFightReply& reply) {
    TowerState& state = cache::Tower().state;
    // A fight without stars is a defeat; one star or more is a victory.
    const bool won = reply.fightReport.start > 0;
    state.guts = reply.guts;
    state.star = reply.star;
    state.life = reply.life;
    state.treasureFlag = reply.treasureFlag;
    state.todayMaxStar = reply.todayMaxStar;
    state.maxSweepFbId = reply.maxSweepFbId;
    state.bossMaxLevel = reply.bossMaxLevel;
    // The values below zero and zero stand for defeat and victory; the fields above are taken over
    // in both cases.
    state.lastFightResult = won ? 0 : -1;
    const TowerFloorRow* row = towerFloorRow(reply.passFbId);
    // The reply brings no total, so the stars of the floor are added here: 10 with a row worth 3
    // becomes 13. A floor without a row leaves the total alone, and a defeat changes neither floor
    // nor total.
    if (won) {
        state.passFbId = reply.passFbId;
        if (row) state.totalStar += row->star;
    }
    battleCame(reply, fight_vs_type::tower);
}

void TowerProxy::onEliteFight(const TowerEliteFightReply& reply) {
    // Counted here, before the battle is shown and whatever its outcome; onElite later sets the
    // server's number.
    ++cache::Tower().state.bossCount;
    battleCame(reply, fight_vs_type::towerElite);
}

void TowerProxy::onRTowerWipe(const TowerSweepReply& reply) {
    TowerState& state = cache::Tower().state;
    // Must be built before passFbId is overwritten below, for it holds the floor where the sweep
    // began.
    const TowerSwept swept{TowerFloor::at(state.passFbId).floor, reply};
    state.todayMaxStar = reply.todayMaxStar;
    state.star = reply.star;
    // Unlike after a fight, the total comes from the server and replaces the old one.
    state.totalStar = reply.totalStar;
    state.guts = reply.guts;
    state.passFbId = reply.maxSweepFbId;
    state.buffList = reply.buffList;
    announce(TowerChanged{});
    mgr::ViewMgr().showView(view::TOWER_WIPE, swept);
}

void TowerProxy::onRTowerRankAward(const TowerRankReply&) { mgr::ViewMgr().showView(view::TOWER_AWARD); }

// --- blessings ---

void TowerProxy::onRTGetBuffInfo(const TowerOffersReply&) {
    // The offers open only over an open tower; the reply itself is not handed on.
    mgr::ViewMgr().showAnswer(view::TOWER_ADDITION, mgr::ViewMgr().isOpen(view::CLIMB_TOWER));
}

void TowerProxy::onRTChangeBuff(const TowerChoiceReply& reply) {
    cache::Tower().state.buffList = reply.buffList;
    announce(TowerChanged{});
}

// The courage was counted down already: the server knows what is left.
void TowerProxy::onChoiceRefused(int status) {
    G_TipsError(status);
    send(TowerAsk{});
}

// --- treasures ---

// The first ones show themselves; later on, the player opens the list when he likes.
void TowerProxy::onRTTreasuresInfo(const TowerTreasuresReply& reply, const TowerTreasuresAsk& asked) {
    TowerCache& tower = cache::Tower();
    tower.setTreasures(reply.treasureList);
    // isTreasures lets the list open once by itself, and only over an open tower.
    const bool shows = tower.isTreasures && mgr::ViewMgr().isOpen(view::CLIMB_TOWER);
    // An empty list opens nothing, even when asked to, and leaves the flag set. The first list
    // that has treasures can then still show itself.
    if (tower.treasures().empty() || !(asked.opens || shows)) return;
    tower.isTreasures = false;
    mgr::ViewMgr().showView(view::TOWER_TOWERTREASURES);
}
void TowerProxy::onRBuyTreasures(const TowerTreasureReply& reply) { cache::Tower().setTreasures(reply.treasureList); }

// --- elite bosses and the shop ---

void TowerProxy::onElite(const TowerEliteReply& reply, const TowerEliteAsk& asked) {
    // After a purchase the counts of this reply are not used; a look is asked for instead. That
    // reply has another type, so it passes this line and the requests don't go round.
    if (asked.type == TowerEliteAsk::buyAttempt) return send_115021(TowerEliteAsk::look);
    cache::Tower().state.bossCount = reply.bossCount;
    cache::Tower().state.bossVipCount = reply.bossVipCount;
    announce(TowerChanged{});
}

void TowerProxy::onShopAward(const TowerAwardReply&) {
    // Once the award is taken, the badge of the shop goes out.
    cache::Player().updateProperty(property_index::TOWER_SHOP_RP, 0);
    G_TipsOfstr(uiText("RES_TEAM_139"));
}
