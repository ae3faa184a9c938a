// A player who touches whatever there is: thousands of times, and never twice in the same way. tools/walk lets him go
// on for as long as you like; a seed makes him repeat himself.
#include <gtest/gtest.h>
#include <malloc.h>

#include <random>

#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/tips.hpp"
#include "message/status.hpp"
#include "platform/chance.hpp"
#include "server/title.hpp"
#include "support/environment.hpp"
#include "support/play.hpp"
#include "tools/draw/example.hpp"

extern "C" std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

std::size_t heldBytes() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

class RandomWalk : public Play {
protected:
    RandomWalk() { dice().seed(seed); }

    const std::uint32_t touches = numberOf("TOUCHES", 640), seed = numberOf("SEED", 1);
    std::minstd_rand random{seed};

    bool chance(float share) { return std::uniform_real_distribution<float>()(random) < share; }
    template <class List>
    auto& oneOf(List&& list) {
        return list[std::uniform_int_distribution<std::size_t>(0, std::size(list) - 1)(random)];
    }

    // --- who walks ---

    enum Walker { newcomer, seasoned, poor, packrat };

    // A newcomer begins at the first window; the others are in the town already.
    void arrive(int leg) {
        static constexpr Size screens[] = {{640, 960}, {640, 1136}, {640, 1040}, {640, 1386}};
        const Walker walker = static_cast<Walker>(leg % 4);
        screenSize = screens[leg / 4 % 4];
        account_ = walker == seasoned ? std::string(seasonedAccount) : text("walker", leg);
        server.trouble = {};
        troubled_ = 0;
        if (walker == newcomer) return start();
        enterGame(account_);
        Player& player = server.player(account_, 1);
        if (walker == poor) {
            player.state<Pack>().items.clear();
            for (std::int32_t type = money::gold; type <= money::last; ++type) player.pay(type, player.money(type));
            for (const std::int32_t attempts : {property_index::TILI, property_index::ADVENT_COUNT})
                player.setProperty(attempts, 0);
            enterGame(account_);
        }
        if (walker != packrat) return;
        player.setProperties({{property_index::LV, 80}, {property_index::VIPLV, 9}});
        player.state<Pack>().items.clear();
        for (const auto& item : server.items)
            if (!item.args.s_arg1.empty() || item.type == pack_type::BAOSHI) player.give(item.id, 3);
        player.give(item_id::RENAMING_CARD, 2);
        winTitle(player, 305001, TitlePush::wonAndShown);
        enterGame(account_);
        mgr::SceneMgr().getMainScene()->changeView(0, &view::PACK);
    }

    // --- what he does ---

    void collect(Node& node, std::vector<Node*>& into) const {
        if (!node.visible()) return;
        if (node.touchable() && node.reachedAt(node.worldBox().centre())) into.push_back(&node);
        for (const auto& child : node.children()) collect(*child, into);
    }
    Point somewhere() {
        const Size screen = engine().screen();
        std::vector<Node*> touchable;
        if (engine().scene()) collect(*engine().scene(), touchable);
        if (touchable.empty() || chance(0.1F))
            return {std::uniform_real_distribution<float>(0, screen.width)(random),
                    std::uniform_real_distribution<float>(0, screen.height)(random)};
        return oneOf(touchable)->worldBox().centre();
    }

    // Not every way is found by chance in this time: he is shown what he has not seen. The examples are about what
    // he owns.
    void showSomethingNew() {
        const bool inTown = mgr::SceneMgr().checkCurScene() == scene::MAIN && !isOpen(view::LOADING_VIEW);
        if (!inTown || cache::Pack().getEquipCards().empty()) return;
        std::vector<const ViewName*> unseen;
        for (const ViewName& name : allViewNames())
            if (!seen.contains(name.constant) && !leadsAway(name) && mgr::ViewMgr().isBuilt(name))
                unseen.push_back(&name);
        if (!unseen.empty()) openExample(*oneOf(unseen));
    }
    void lookAround() {
        for (const ViewName& name : allViewNames())
            if (isOpen(name)) seen.insert(name.constant);
    }

    void step() {
        const Point place = somewhere();
        if (chance(0.1F)) {  // a swipe
            const Point to = somewhere();
            engine().touch(TouchPhase::began, place);
            run(0.05);
            for (const float way : {0.3F, 0.6F, 1.0F}) {
                engine().touch(TouchPhase::moved, place + (to - place) * way);
                run(0.03);
            }
            engine().touch(TouchPhase::ended, to);
        } else {
            engine().tap(place);
        }
        if (TextField* field = engine().typingInto()) {
            static const std::vector<std::string> words{"ann", "暮色旅人", "12",      "<font>6,红</font>",
                                                        "  ",  "%d%s",     "DUSK888", "提灯上路"};
            field->type(oneOf(words));
        }
        if (chance(0.02F) && engine().onBack) engine().onBack();
        if (chance(0.02F)) G_GoToView({std::string(oneOf(getui_Name())->constant), 1});  // as links in texts do
        if (chance(0.02F)) showSomethingNew();
        lookAround();
        run(chance(0.05F) ? 3 : chance(0.5F) ? 0.4 : 0.05);
    }

    // The line is cut, or for some touches the server refuses everything or says nothing.
    void makeTrouble() {
        if (troubled_ > 0 && --troubled_ == 0) server.trouble = {};
        if (troubled_ > 0 || !chance(0.04F)) return;
        if (chance(0.4F)) return server.dropLine();
        static constexpr int refusals[] = {status::notUsable, status::tooFewDiamonds, status::noRole, 12345};
        server.trouble = chance(0.5F) ? Trouble{.silent = true} : Trouble{.refuseAll = oneOf(refusals)};
        troubled_ = 12;
    }

    // Whatever has happened: somebody who reads what stands there gets home.
    void findHome() {
        server.trouble = {};
        troubled_ = 0;
        server.dropLine();  // what was kept from him comes with a new line
        run(1);
        const std::string forward[] = {
            uiText("NET_MGR_DESC2"), uiText("NET_MGR_DESC5"), uiText("SURE"), uiText("UPDATE_DEC9"), "start", "create"};
        const auto isHome = [this] { return sees("Panel_lottery") && !isOpen(view::NET_REST_TIPS); };
        const auto patience = std::chrono::steady_clock::now() +
                              std::chrono::seconds(20);  // the network takes its time, however fast we are
        for (int tries = 0; (tries < 300 || std::chrono::steady_clock::now() < patience) && !isHome(); ++tries) {
            if (mgr::SceneMgr().checkCurScene() == scene::MAIN && !isOpen(view::NET_REST_TIPS)) G_mainView();
            if (sees("LableAccount") && textOf("LableAccount").empty()) type("LableAccount", account_);
            if (mgr::SceneMgr().checkCurScene() == scene::ROLE && sees("random") && textOf("label").empty())
                tapOn("random");
            if (sees("LableAccount") && !sees("serverPanel") && tries % 20 == 19)
                tapOn("server");  // this one is closed
            const auto* known = std::ranges::find_if(forward, [this](const std::string& way) { return sees(way); });
            if (known != std::end(forward) && chance(0.7F)) engine().tap(seek(*known)->worldBox().centre());
            else step();
            run(1);
        }
        if (!isHome()) look("stuck");
        ASSERT_TRUE(isHome()) << "no way on from " << mgr::SceneMgr().checkCurScene() << lately();
    }

    // Whatever went wrong on the way: he holds what the server keeps for him.
    void compareBags() {
        const auto own = std::ranges::find_if(
            server.players(), [](auto& one) { return one.second.role().roleId == cache::Player().getRoleId(); });
        const auto compare = [&](const PackSlots& slots) {
            for (const auto& [index, held] : slots) {
                const PackItem* kept = own->second.item(index);
                EXPECT_TRUE(kept && kept->mId == held->mId && kept->amount == held->amount)
                    << held->amount << " of " << held->mId << " in slot " << index;
            }
        };
        for (const std::int32_t kind : {pack_type::EQUIPMENT, pack_type::PRO, pack_type::SPRITE, pack_type::RUNE})
            compare(cache::Pack().getTypePackInfo(kind));
        compare(cache::Equipment().getEquitpmentDataInfo());
    }

    // Home again, with everything closed that a page change closes. What is held then may not become more and more.
    std::size_t rest() {
        run(12);
        EXPECT_FALSE(isOpen(view::LOADING_VIEW)) << "an overlay is stuck";
        engine().pictures().purge();
        return heldBytes();
    }

    std::set<std::string_view> seen;  // screens
    std::string account_;
    int troubled_{};  // touches until the server is itself again
};

TEST_F(RandomWalk, BreaksNothing) {
    constexpr int legs = 16;
    std::vector<std::size_t> held;
    for (int leg = 0; leg < legs; ++leg) {
        SCOPED_TRACE(text("leg ", leg, " of seed ", seed));
        arrive(leg);
        for (std::uint32_t i = 0; i < touches / legs; ++i) {
            makeTrouble();
            step();
            ASSERT_EQ(errors, 0) << "touch " << i;
        }
        findHome();
        if (HasFatalFailure()) return;
        held.push_back(rest());
        compareBags();
    }
    std::printf("%u touches, seed %u; megabytes held after each leg:", touches, seed);
    for (const std::size_t bytes : held) std::printf(" %.1f", static_cast<double>(bytes) / 1e6);
    std::printf("\nbuilt, and not seen:");
    for (const ViewName& name : allViewNames())
        if (mgr::ViewMgr().isBuilt(name) && !seen.contains(name.constant))
            std::printf(" %s", std::string(name.constant).c_str());
    std::puts("");
    // What is held goes up and down with the screens that were seen, but not up for good. The first quarter does not
    // count: tables are read when they are needed.
    const auto lowest = [&](std::size_t from, std::size_t to) {
        return *std::min_element(held.begin() + static_cast<std::ptrdiff_t>(from),
                                 held.begin() + static_cast<std::ptrdiff_t>(to));
    };
    const std::size_t half = held.size() / 2, first = lowest(half / 2, half), later = lowest(half, held.size());
    EXPECT_LT(later, first + first / 4) << "memory grows";
}

}  // namespace
