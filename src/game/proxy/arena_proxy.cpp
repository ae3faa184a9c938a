/*
 * Sends the arena's questions and files the answers: ladder and badges go to the arena cache,
 * attempts and times into the player's properties. A fight first notes its opponent in the fight
 * cache, then starts from there, so that it can be repeated without asking who it was. Comparisons
 * of two line-ups, whether by ladder, by id or across servers, all end in the same screen. The
 * free functions near the end let other code ask for a comparison without holding the proxy.
 */
#include "game/proxy/arena_proxy.hpp"

#include "game/cache/arena_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/battles.hpp"
#include "game/common/compare.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/arena.hpp"
#include "game/utils/user_default.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/line_up.hpp"
#include "message/stall.hpp"
#include "message/status.hpp"

FEATURE(proxy, Arena, ArenaProxy)

namespace {

void setAttempts(std::int64_t count) { cache::Player().updateProperty(property_index::ATHLETICS_COUT, count); }

// The answer to a ladder comparison brings only the opponent, so the player's own side is built
// from the caches.
TeamSide ownSide() {
    const PlayerCache& player = cache::Player();
    TeamSide side{player.getRoleId(), player.getHead(), player.getName(), player.getLevel(), player.getPower()};
    for (const auto& card : cache::Pack().getEquipCards())
        side.tarCards.push_back({card->index, card->mId, card->propertys});
    tellInitiative(side);
    return side;
}

// The server tells names, and not always in the order of the question.
Compared inOrder(const TeamSide& one, const TeamSide& other, Id64 left, Id64 right) {
    const PlayerCache& player = cache::Player();
    // Turned when the player was asked for on the left but his name comes second: asked (he, Ann),
    // answered (Ann, he), the two are swapped. Otherwise the server's order stays, also when the
    // player is not on the left.
    const bool isTurned = left == player.getRoleId() && partsOf(other.tarName).name == player.getName();
    Compared compared{isTurned ? other : one, isTurned ? one : other};
    // The ids come from the question, and are set after the swap so that each lands on its own
    // side.
    compared.left.roleId = left;
    compared.right.roleId = right;
    return compared;
}

// Tells the player when he has picked himself, so callers need only stop on false.
bool isAnother(Id64 who) {
    const bool isOwn = who == cache::Player().getRoleId();
    if (isOwn) G_TipsOfstr(uiText("CONTEST_DEC27"));
    return !isOwn;
}

}  // namespace

ArenaProxy::ArenaProxy() {
    add(&ArenaProxy::onRAthleticsInfo);
    // Fights and sweeps share one refusal, so a sweep refused because the ranks have changed
    // reloads the ladder too.
    add(&ArenaProxy::onRAthleticsFight, &ArenaProxy::onFightRefused);
    add(&ArenaProxy::onRAthleticsWipe, &ArenaProxy::onFightRefused);
    add(&ArenaProxy::onReward, &ArenaProxy::onNoReward);
    add(&ArenaProxy::onRAthleticsCompare);
    add(&ArenaProxy::onCompare);
    add(&ArenaProxy::onCompareAcross);
    add<ArenaGoodsReply>();
    add<ArenaExchangeReply>();
    add<ArenaAwardsReply>();
    add<ArenaStall::StallReply>();
    add<ArenaStall::StallBuyReply>();
    add<ArenaStall::StallRefreshReply>();
    add(&ArenaProxy::onAward);
}

// --- the ladder ---

void ArenaProxy::onRAthleticsInfo(const ArenaReply& reply, const ArenaAsk& asked) {
    cache::Arena().ladder = reply.arenaList;
    cache::Arena().badges = reply.money_hz;
    cache::Player().updateProperty(property_index::ATHLETICS_TIMES_LAST, reply.lastTime);
    setAttempts(reply.aCount);
    // The sound is played only if showAnswer() returns true.
    if (mgr::ViewMgr().showAnswer(view::ATHLETICS, asked.opens)) mgr::Sound().playViewJJC();
}

// --- fights and sweeps ---

void ArenaProxy::fight(const LadderEntry& opponent) {
    // These fields must be filled before fightAgain(), which reads the rank back from the cache;
    // they also serve a later repeat.
    FightCache& fight = cache::Fight();
    fight.curFightId = opponent.uId;
    fight.curFightName = opponent.uName;
    fight.curFightSex = opponent.uSex;
    fight.curFightRank = opponent.uRank;
    fight.curFightIndex = opponent.index;
    fightAgain();
}

void ArenaProxy::fightAgain() {
    // The opponent is named by rank, not by his own id: rank 57 is sent as Id64(0, 57).
    const auto rank = static_cast<std::uint32_t>(cache::Fight().curFightRank);
    startBattle(ArenaFightAsk{Id64(0, rank)}, battle_state::arena);
}

void ArenaProxy::onRAthleticsFight(const ArenaFightReply& reply) {
    // Ladder and attempts are brought up to date before battleCame() takes the reply.
    cache::Arena().ladder = reply.arenaList;
    setAttempts(reply.jjcCount);
    battleCame(reply, fight_vs_type::athletics);
}

void ArenaProxy::onFightRefused(int status) {
    G_TipsError(status);
    // The question was built on a rank from the old ladder, so a fresh one is fetched.
    if (status == ArenaFightReply::ranksHaveChanged) send(ArenaAsk{});
}

// A new level is shown when the sweeps are over.
void ArenaProxy::sweep(const ArenaSweepAsk& opponent) { startSweep(opponent, battle_state::arena); }

void ArenaProxy::onRAthleticsWipe(const ArenaSweepReply& reply, const ArenaSweepAsk& asked) {
    setAttempts(reply.jjcCount);
    mgr::ViewMgr().showAnswer(view::ATHLETICS_WIPE, asked.opens);
}

// --- the day's reward ---

bool ArenaProxy::rewardWaits() const { return !MyUserDefault::isToday(user_default_keys::ARENA_REWARD); }

// The balance before the claim travels with the question, for onReward() to subtract.
void ArenaProxy::claimReward() { request(ArenaRewardAsk{.held = cache::Fortune().getMoneyByType(money::badges)}); }

void ArenaProxy::onReward(const ArenaRewardReply&, const ArenaRewardAsk& asked) {
    MyUserDefault::rememberToday(user_default_keys::ARENA_REWARD);
    // The reply itself is not read: the gain is the balance now less the one held at the claim,
    // 120 - 100 = 20. This needs the balance to be updated before the reply is handled; with no
    // difference nothing is shown.
    const std::int64_t gained = cache::Fortune().getMoneyByType(money::badges) - asked.held;
    if (gained > 0) showGotItems({.items = {{item_id::BADGES, gained}}});
}

// He may have taken it on another device.
void ArenaProxy::onNoReward(int status) {
    // Only a used-up reward closes the day; after another refusal rewardWaits() stays true and he
    // can try again.
    if (status == status::usedUp) MyUserDefault::rememberToday(user_default_keys::ARENA_REWARD);
    G_TipsError(status);
}

// --- line-ups side by side ---

// After a defeat he is still on the battlefield; from there the way leads back to the ladder.
void ArenaProxy::onRAthleticsCompare(const ArenaCompareReply& reply, const ArenaCompareAsk& asked) {
    Compared compared{.left = ownSide(), .right = reply.target, .ofArena = true};
    compared.right.roleId = asked.tarId;
    // On the main scene the screen can open at once, and no way back to a battle is needed.
    if (mgr::SceneMgr().checkCurScene() == scene::MAIN) {
        mgr::ViewMgr().showView(view::ATHLETICS_COMPARE, compared);
        return;
    }
    // Must be set before the lambda below copies compared, or the screen would get it without a
    // way back.
    compared.then = [] { leaveBattle(); };
    // Captured by value, as the local may be gone by the time the main scene calls this.
    backToMain([compared](BaseScene& main) {
        if (BaseView* screen = main.changeView(0, &view::ATHLETICS_COMPARE)) screen->setData(compared);
        G_DelayRoleUp();
    });
}

void ArenaProxy::onCompare(const CompareReply& reply, const CompareAsk& asked) {
    mgr::ViewMgr().showView(view::ATHLETICS_COMPARE, inOrder(reply.tarA, reply.tarB, asked.tarAId, asked.tarBId));
}

void ArenaProxy::onCompareAcross(const CompareAcrossReply& reply, const CompareAcrossAsk& asked) {
    Compared compared = inOrder(reply.tarA, reply.tarB, asked.tarAId, asked.tarBId);
    compared.acrossServers = true;
    mgr::ViewMgr().showView(view::ATHLETICS_COMPARE, compared);
}

// Does not check for the player himself, unlike the two functions below.
void compareLineUps(Id64 left, Id64 right) { proxy::Arena().compare(left, right); }
void compareWith(Id64 other) {
    if (isAnother(other)) compareLineUps(cache::Player().getRoleId(), other);
}
void compareAcross(Id64 other) {
    if (isAnother(other)) request(CompareAcrossAsk{.tarAId = cache::Player().getRoleId(), .tarBId = other});
}

// --- the shop ---

void ArenaProxy::onAward(const ArenaAwardReply&) {
    // The property is set to 0 outright, whichever award was taken.
    cache::Player().updateProperty(property_index::ATHLETICS_SHOP_RP, 0);
}
