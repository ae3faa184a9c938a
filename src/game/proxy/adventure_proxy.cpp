// The adventure, and whom the player meets there.
#include "game/base/player_events.hpp"
#include "game/cache/adventure_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "message/player.hpp"
#include "message/rules/adventure.hpp"
#include "message/status.hpp"

// Keeps the adventure cache in step with the server's replies and opens the encounter screens.
// Where two handlers are added together, the second one takes the failure status.
class AdventureProxy : public BaseProxy {
public:
    AdventureProxy() {
        add(&AdventureProxy::onState, &AdventureProxy::onNoState);
        add(&AdventureProxy::onStruck, &AdventureProxy::onNotStruck);
        askWith<RoleEntering>([this] { send(AdventureAsk{}); });
        hear<RoleInfoReply>([this](const auto&) {  // it need not tell how fast attempts come back
            if (cache::Player().getProperty(property_index::ADVENT_TIMES_RESET) == 0) send(AdventureAsk{});
        });

        add(&AdventureProxy::onMet);
        add(&AdventureProxy::onEncounters, &AdventureProxy::onNobody);
        add(&AdventureProxy::onAnswered, &AdventureProxy::onGone);
        add(&AdventureProxy::onCollected, &AdventureProxy::onGone);
        add(&AdventureProxy::onTraded, &AdventureProxy::onNotTraded);
        add(&AdventureProxy::onPractising, ignored);
        add(&AdventureProxy::onFight, &AdventureProxy::onGone);
        // An encounter met on the way waits in `met` until the player has confirmed the items he
        // got, so its popup does not cover them.
        hear<GotItemsConfirmed>([](const auto&) { announceEncounter(); });
    }

private:
    // --- the adventure ---

    void onState(const AdventureReply& reply) {
        using namespace property_index;
        cache::Adventure().bossId = reply.bossId;
        cache::Adventure().txCount = reply.txCount;
        cache::Player().updateProperty(ADVENT_MAXCOUNT, reply.maxTxCount);
        cache::Player().updateProperty(ADVENT_TIMES_RESET, reply.countTime);
        cache::Player().updateProperty(ADVENT_TIMES, reply.lastTime);
        cache::Player().updateProperty(ADVENT_COUNT, reply.lastCount);
    }
    void onNoState(int) { print("没有返回探险的boss信息"); }
    // A strike tells less than the full state: the maximum and the recovery times keep the values
    // from the last `onState`.
    void onStruck(const AdventureStrikeReply& reply) {
        cache::Adventure().bossId = reply.bossId;
        cache::Adventure().txCount = reply.txCount;
        cache::Player().updateProperty(property_index::ADVENT_COUNT, reply.lastCount);
    }
    // Not every status here is a failure. With `struckAllTheSame` the reply is used like a normal
    // one and announced by hand, so that its hearers learn of the strike too.
    void onNotStruck(int status, const AdventureStrikeReply& reply) {
        constexpr int struckAllTheSame = 20010002;
        if (status == struckAllTheSame) {
            onStruck(reply);
            announce(reply);
        } else if (status == status::bagFull) {
            G_TipsOfstr(uiText("NO_ENOUGH_PACK"));
        } else {
            print("探险失败 ", status);
            send(AdventureAsk{});  // the attempts are not what they seem
        }
    }

    // --- encounters ---

    void onMet(const EncounterPush& push) {
        // Replaces an earlier encounter that has not been announced yet.
        cache::Adventure().met = push.advenInfo;
        countEncounters(1);
    }
    // Only where the player can go and see.
    static void announceEncounter() {
        std::optional<Encounter>& met = cache::Adventure().met;
        // With the encounter screen open, `met` stays for the next confirmation. In the other
        // cases it is cleared below, also when the adventure is not open and no popup appears.
        if (!met || mgr::ViewMgr().get(view::ENCOUNTER)) return;
        if (mgr::ViewMgr().get(view::ADVENTUREVIEW)) mgr::ViewMgr().showView(view::ENCOUNTERENTER, *met);
        met.reset();
    }

    void onEncounters(const EncounterListReply& reply, const EncounterListAsk& asked) {
        show(reply.advenList, asked.opens);
    }
    // An empty list arrives as a failure. After a fight the screen is still filled, so that the
    // fought encounter can be chosen; otherwise the cache is emptied and the screen closed. The
    // tip appears only if the player wanted to open the screen.
    void onNobody(int, const EncounterListReply&, const EncounterListAsk& asked) {
        if (cache::Adventure().fought) return show({}, asked.opens);
        cache::Adventure().setEncounters({});
        mgr::ViewMgr().closeOpen({view::ENCOUNTER});
        if (asked.opens) G_TipsOfstr(uiText("ENCOUNTER_NOT_ITEM"));
    }
    static void show(const std::vector<Encounter>& listed, bool opens) {
        cache::Adventure().setEncounters(listed);
        // Taken out of the cache, so a fight selects its encounter once. After a fight with
        // encounter 7 the screen gets 7, with the next list 0, which stands for none.
        const std::optional<Encounter> fought = std::exchange(cache::Adventure().fought, {});
        mgr::ViewMgr().showAnswer(view::ENCOUNTER, opens, EncounterChosen{fought ? fought->advenId : 0});
    }

    using Ending = AdventureCache::Ending;
    void onAnswered(const QuizAnswerReply& reply, const QuizAnswerAsk& asked) {
        // The ids come from the question, here and in the handlers below, which is why they take
        // `asked` along.
        cache::Adventure().end(asked.advenId, Ending::used);
        if (!reply.itemList.empty()) showGotItems({.items = reply.itemList});
    }
    void onPractising(const PracticeStartReply& reply, const PracticeStartAsk& asked) {
        cache::Adventure().practise(asked.advenId, reply.stopTime);
    }
    // The reply's content is not used; the awards shown come from the practice table. The
    // encounter is looked up after `end`, so `end` has to leave it in the cache or nothing is
    // shown.
    void onCollected(const PracticeCollectReply&, const PracticeCollectAsk& asked) {
        cache::Adventure().end(asked.advenId, Ending::used);
        const Encounter* practice = cache::Adventure().find(asked.advenId);
        const PracticeRow* row = practice ? adventureTables().practices.find(practice->practiceId) : nullptr;
        if (row) showGotItems({.items = row->awards});
    }
    // Serves both answers to a merchant. Buying ends the encounter as used and shows the goods
    // from the table: a row with `mid` 5 and `amount` 3 gives three of item 5. Declining ends it
    // as missed and shows only a tip. A missing row skips the goods, not the tip.
    void onTraded(const MerchantReply&, const MerchantAsk& asked) {
        const bool isBought = asked.type == MerchantAsk::buy;
        cache::Adventure().end(asked.advenId, isBought ? Ending::used : Ending::missed);
        const Encounter* merchant = cache::Adventure().find(asked.advenId);
        const MerchantRow* row = merchant ? adventureTables().merchants.find(merchant->shopId) : nullptr;
        if (isBought && row) showGotItems({.items = {{row->mid, row->amount}}});
        G_TipsOfstr(uiText(isBought ? "BUY_SUCCESS" : "ENCOUNTER_SHOP_IGNORE_1"));
    }
    // Too few diamonds and a full bag have messages of their own; any other status is told as in
    // `onGone`.
    void onNotTraded(int status) {
        if (status == status::tooFewDiamonds) G_TipsOfstr(uiText("NO_ENOUGH_ZS"));
        else if (status == status::bagFull) G_TipsError(status);
        else onGone(status);
    }
    // Shared by the failures of answering, collecting and fighting. It only tells the player and
    // leaves the cache as it is.
    void onGone(int status) {
        if (status == status::bagFull) G_TipsError(status);
        else G_TipsOfstr(uiText("ENCOUNTER_NOT_ITEM_2"));
    }
    void onFight(const EncounterFightReply& reply, const EncounterFightAsk& asked) {
        // Noted in the cache before the battle takes over, since the battle's reply is handed on
        // without the encounter's id.
        cache::Adventure().fight(asked.advenId);
        battleCame(reply, fight_vs_type::encounter);
    }
};

LISTENER(AdventureProxy)
