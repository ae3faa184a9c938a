// The practice islands: what comes back from there, and which screen shows it.
#include "game/base/player_events.hpp"
#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "message/rules/islands.hpp"

// Puts what the islands answer into the Dig cache and picks the screen for it. Starting or
// hastening a practice asks for the island again, so its new state reaches the screens by one way,
// through onIsland.
class DigProxy : public BaseProxy {
public:
    DigProxy() {
        add(&DigProxy::onIslands);
        add(&DigProxy::onIsland);
        add(&DigProxy::onPractising);
        add(&DigProxy::onCollected);
        add(&DigProxy::onHastened);
        add(&DigProxy::onFight, &DigProxy::onNoFight);
        add(&DigProxy::onRescued);
        add(&DigProxy::onFriends);
        askWith<RoleEntering>([this] {  // the open page asks by itself, perhaps for a friend's
            // With the main page closed, the player's own islands are asked for by his role id.
            if (!mgr::ViewMgr().get(view::DIG_MIAN)) send(IslandsAsk{cache::Player().getRoleId()});
        });
        // Moves the waiting times in the cache on by one step each second, whether a page is open
        // or not.
        hear<SecondPassed>([](const auto&) { cache::Dig().countWaiting(); });
    }

private:
    void onIslands(const IslandsReply& reply) { cache::Dig().setData(reply); }
    void onIsland(const IslandReply& reply, const IslandAsk& asked) {
        // Stored before any of the returns below, so the detail is kept even if no screen is
        // shown.
        cache::Dig().setDaodetail(reply.island());
        if (!cache::Dig().getIsSelf() && reply.state != island::practising) {  // the friend has fetched him meanwhile
            mgr::ViewMgr().closeOpen({view::DIG_PROGRESS});
            return G_TipsOfstr(uiText("DIG_DEC2"));
        }
        const ViewMgr& views = mgr::ViewMgr();
        // An answer that was not meant to open anything is shown only if the set-up or progress
        // page is up already; otherwise it ends in the cache.
        if (!asked.opens && !views.isOpen(view::DIG_SET) && !views.isOpen(view::DIG_PROGRESS)) return;
        // Practising leads to the progress page, idle to the set-up, and any other state to the
        // challenge.
        if (reply.state == island::practising) mgr::ViewMgr().showView(view::DIG_PROGRESS, reply);
        else showIsland(reply.state == island::idle ? view::DIG_SET : view::DIG_CHALLENGE, reply.islandId);
    }
    static void showIsland(const ViewName& page, std::int32_t number) {
        mgr::ViewMgr().showView(page, IslandChosen{number});
    }

    // The set-up makes room for what it has begun.
    void onPractising(const IslandPracticeReply&, const IslandPracticeAsk& asked) {
        // The reply is not read. The fresh detail shows the island as practising, and onIsland
        // then puts the progress page up while the set-up is still open.
        request(IslandAsk{cache::Player().getRoleId(), asked.islandId});
    }
    void onCollected(const IslandCollectReply& reply, const IslandCollectAsk& asked) {
        const bool isOne = asked.opType == IslandCollectAsk::one;
        // The islands named in the ask are emptied in the cache at once; after collecting
        // everything, the list is asked for anew.
        if (isOne) takeHome(asked.islandList);
        else send(IslandsAsk{cache::Player().getRoleId()});  // what had no room in the bag is there still
        // Only collecting everything passes tellRest on. It is handed over as a function and
        // counts what is left when it is called, not now.
        showGotItems({.items = merged(reply.items), .sure = isOne ? nullptr : tellRest, .onlyOne = true});
    }
    static void takeHome(const std::vector<std::int32_t>& islands) {
        cache::Dig().setDaoZero(islands);
        // The open progress page belongs to a practice that is over, so the set-up takes its
        // place. The test for an empty list has to come before front().
        if (!islands.empty() && mgr::ViewMgr().get(view::DIG_PROGRESS)) showIsland(view::DIG_SET, islands.front());
    }
    static void tellRest() {
        // Counts the finished islands still in the cache; with none left the player is told
        // nothing.
        const std::size_t left = cache::Dig().finished().size();
        if (left > 0) G_TipsOfstr(uiText("ISLANDS_REST", {left}));
    }

    void onHastened(const IslandHasteReply&, const IslandHasteAsk& asked) {
        // As after starting a practice, the changed time comes with a fresh detail and is not
        // worked out here.
        request(IslandAsk{cache::Player().getRoleId(), asked.daoId});
    }

    void onFight(const IslandFightReply& reply, const IslandFightAsk& asked) {
        IslandFightReply battle = reply;
        // The ask names the stage that was fought, so the island is derived from it and added to a
        // copy of the reply.
        battle.island = islandBehind(asked.fId);
        battleCame(battle, fight_vs_type::dig);
    }
    void onNoFight(int status) {
        if (status == IslandFightReply::tooEarly) G_TipsOfstr(uiText("ISLANDS_IN_TURN"));
        else G_TipsError(status);
    }

    void onRescued(const IslandRescueReply& reply, const IslandRescueAsk& asked) {
        const Island* saved = cache::Dig().find(asked.daoId);
        // Has to be read before endRiot changes the island. One that is not in the cache counts as
        // riot 1.
        const std::int32_t riot = saved ? saved->riotState : 1;
        // Takes one help off without going below zero: 3 becomes 2, while 1 and 0 both give 0.
        cache::Dig().setHelpCount(std::max(1, cache::Dig().getData().myHelpCount) - 1);
        cache::Dig().endRiot(asked.daoId);
        // The game is shown for a win and for a loss alike; only state 1 counts as won.
        mgr::ViewMgr().showView(view::DIG_HELPVIEW, GuessingGame{.won = reply.state == 1, .riot = riot});
    }
    void onFriends(const IslandFriendsReply& reply) {
        // Without friends to show, the tip takes the place of an empty page.
        if (reply.friendList.empty()) G_TipsOfstr(uiText("DIG_DEC54"));
        else mgr::ViewMgr().showView(view::DIG_FRIEND, reply);
    }
};

LISTENER(DigProxy)
