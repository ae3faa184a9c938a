// Whatever a server says, on whatever screen: the client goes on.
#include "game/cache/pack_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "support/mischief.hpp"
#include "support/play.hpp"
#include "tools/draw/example.hpp"

namespace {

bool mgr_built(const ViewName& name) {
    const auto maker = registerView(name, nullptr);
    registerView(name, maker);
    return maker;
}

class Answers : public Play {
protected:
    void say(const Format& format, int status = 0) {
        Session* session = server.player(account, 1).session;
        if (!session) return;
        const auto message = format.make();
        mischief.fill(format, message.get());
        session->push(format, message.get(), status);
    }
    std::string account{seasonedAccount};
    Mischief mischief{1};
};

TEST_F(Answers, OfAnyKindAndWithAnyNumbers) {
    std::vector<const Format*> known;
    for (const int first : {500'000, 800'000})
        for (int id = first; id < first + 100'000; ++id)
            if (const Format* format = findMessage(id)) known.push_back(format);
    std::erase_if(known, [](const Format* one) {
        return one->id == ErrorPush::id || std::ranges::count(one->fields, "fightReport", &Field::name) || one->id == 802001; });
    std::printf("%zu messages\n", known.size());
    const int part = std::atoi(std::getenv("PART") ? std::getenv("PART") : "0");
    int place = 0, entered = 0;
    for (const ViewName& name : allViewNames()) {
        if (!mgr_built(name) || leadsAway(name)) continue;
        if (place++ % 6 != part) continue;
        const auto open = [&] {
            ++entered;
            enterGame(account);
            waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the bag");
            openExample(name);
            run(0.5);
        };
        const auto t = std::chrono::steady_clock::now();
        entered = 0;
        open();
        for (const Format* format : known) {
            if (!mgr::NetMgr().isConnect() || mgr::SceneMgr().checkCurScene() != scene::MAIN || !isOpen(name)) open();
            if (std::getenv("SAY")) std::printf("  %s\n", std::string(format->name).c_str()), std::fflush(stdout);
            const int before = errors;
            say(*format);
            run(0.07);
            if (errors != before) std::printf("^^^ %s on %s\n", std::string(format->name).c_str(), std::string(name.constant).c_str());
        }
        run(2);
        std::printf("%s entered %d took %d ms\n", std::string(name.constant).c_str(), entered, int((std::chrono::steady_clock::now() - t) / std::chrono::milliseconds(1)));
        std::fflush(stdout);
    }
}

}  // namespace
