// Whatever the server says, on whatever screen: the client goes on.
#include "game/cache/pack_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "support/environment.hpp"
#include "support/mischief.hpp"
#include "support/play.hpp"
#include "tools/draw/example.hpp"

namespace {

class AnyAnswer : public Play {
protected:
    void open(const ViewName& screen) {
        enterGame(account);
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the bag");
        openExample(screen);
        run(0.5);
    }
    void say(const Format& format) {
        const auto message = format.make();
        mischief.fill(format, message.get());
        if (Session* session = server.player(account, 1).session) session->push(format, message.get());
        run(0.07);
    }
    // Replies and pushes; battles and the end of the line lead elsewhere.
    static std::vector<const Format*> messages() {
        std::vector<const Format*> all;
        for (const int first : {500'000, 800'000})
            for (int id = first; id < first + 100'000; ++id)
                if (const Format* format = findMessage(id);
                    format && id != ErrorPush::id && !std::ranges::count(format->fields, "fightReport", &Field::name))
                    all.push_back(format);
        return all;
    }

    const std::string account{seasonedAccount};
    Mischief mischief{numberOf("SEED", 1)};
};

TEST_F(AnyAnswer, WithAnyNumbers) {
    enterGame(account);
    std::vector<const ViewName*> built;
    for (const ViewName& name : allViewNames())
        if (mgr::ViewMgr().isBuilt(name) && !leadsAway(name)) built.push_back(&name);
    std::vector<const ViewName*> screens{&view::RUNE_MSG};  // keeps what the server says about places
    while (screens.size() < numberOf("SCREENS", 2)) screens.push_back(mischief.oneOf(built));
    for (const ViewName* screen : screens) {
        open(*screen);
        for (const Format* format : messages()) {
            SCOPED_TRACE(text(format->name, " on ", screen->constant));
            if (!mgr::NetMgr().isConnect() || mgr::SceneMgr().checkCurScene() != scene::MAIN || !isOpen(*screen))
                open(*screen);
            say(*format);
            ASSERT_EQ(errors, 0);
        }
    }
}

}  // namespace
