// A player who touches whatever there is: thousands of times, and never twice in the same way. tools/walk lets him go
// on for as long as you like; a seed makes him repeat himself.
#include <gtest/gtest.h>
#include <malloc.h>

#include <random>

#include "game/common/navigation.hpp"
#include "game/manager/view_mgr.hpp"
#include "support/play.hpp"

extern "C" std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

std::size_t heldBytes() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

std::uint32_t number(const char* name, std::uint32_t otherwise) {
    const char* given = std::getenv(name);
    return given ? static_cast<std::uint32_t>(std::strtoul(given, nullptr, 10)) : otherwise;
}

class RandomWalk : public Play {
protected:
    const std::uint32_t touches = number("TOUCHES", 320), seed = number("SEED", 1);
    std::minstd_rand random{seed};

    bool chance(float share) { return std::uniform_real_distribution<float>()(random) < share; }
    template <class List>
    auto& oneOf(List& list) {
        return list[std::uniform_int_distribution<std::size_t>(0, list.size() - 1)(random)];
    }

    // A player who has seen something of the world, so that much is open to him.
    void enrich() {
        Player& player = server.player("ann", 1);
        player.setProperty(304, 80);
        player.setProperty(40301, 9);
        for (std::int32_t type = 1; type <= 16; ++type)
            if (player.state<Money>().ofType(type)) player.earn(type, 5'000'000);
        std::size_t kinds = 0;
        for (const auto& item : server.items)
            if (++kinds % 7 == 0) player.give(item.id, 3);
    }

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
            static const std::vector<std::string> words{"ann", "暮色旅人", "12", "<font>6,红</font>", "  ", "%d%s"};
            field->type(oneOf(words));
        }
        if (chance(0.02F) && engine().onBack) engine().onBack();
        run(chance(0.05F) ? 3 : chance(0.5F) ? 0.4 : 0.05);
    }

    // Home again, with everything closed that a page change closes. What is held then may not become more and more.
    std::size_t rest() {
        if (mgr::SceneMgr().checkCurScene() != scene::MAIN) enterGame();
        run(12);
        EXPECT_FALSE(mgr::ViewMgr().get(view::LOADING_VIEW)) << "an overlay is stuck";
        G_mainView();
        run(1);
        EXPECT_TRUE(sees("Panel_lottery"));
        engine().pictures().purge();
        return heldBytes();
    }
};

TEST_F(RandomWalk, BreaksNothing) {
    constexpr std::uint32_t legs = 16;
    enterGame();
    enrich();
    std::vector<std::size_t> held;
    for (std::uint32_t i = 1; i <= touches; ++i) {
        step();
        ASSERT_EQ(errors, 0) << "touch " << i << " of seed " << seed;
        if (i % std::max(touches / legs, 1U) == 0) held.push_back(rest());
    }
    std::printf("%u touches, seed %u; megabytes held after each leg:", touches, seed);
    for (const std::size_t bytes : held) std::printf(" %.1f", static_cast<double>(bytes) / 1e6);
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
