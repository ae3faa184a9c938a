// How long a bag of 1,000 things takes to open, and a frame while it scrolls. With the software renderer.
#include <cstdio>

#include "clock.hpp"
#include "game/base/app.hpp"
#include "game/base/view.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "platform/console.hpp"
#include "platform/scrolling.hpp"
#include "support/running.hpp"

namespace {

// Every kind of prop and card again and again.
PackReply fullBag(int count) {
    PackReply reply;
    while (static_cast<int>(reply.packInfo.size()) < count)
        for (const ItemRow& row : conf::Item().getall())
            if ((row.type == pack_type::PRO || row.type == pack_type::SPRITE) &&
                static_cast<int>(reply.packInfo.size()) < count)
                reply.packInfo.push_back(std::make_shared<PackItem>(PackItem{
                    .index = static_cast<std::int32_t>(reply.packInfo.size()) + 1, .mId = row.id, .amount = 7}));
    return reply;
}

}  // namespace

int main() {
    const ConsoleTap quiet([](std::string_view) {});
    Running client;
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    client.run(0.1);
    cache::Player().setRoleInfo({.roleLevel = 50});
    const auto frame = [&] {
        client.engine.step();
        client.engine.capture();
    };
    const PictureRef landscape = client.engine.pictures().get("background:hub");  // the main page shows it all the time
    const double empty = milliseconds(frame);
    const auto open = [&] {
        mgr::ViewMgr().showView(view::PACK);
        frame();
    };
    announce(fullBag(1000));
    const double first = milliseconds(open);
    mgr::ViewMgr().closeView(view::PACK);
    frame();
    const double again = milliseconds(open);

    auto* table = mgr::ViewMgr().get(view::PACK)->find<TableView>("ListView");
    std::vector<double> frames;
    for (int i = 0; i < 600; ++i)
        frames.push_back(milliseconds([&] {
            table->setOffset(table->offset() + Point{0, 40});
            frame();
        }));
    std::ranges::sort(frames);
    std::printf("an empty frame %.1f ms\nthe bag opens in %.1f ms, again in %.1f ms\n", empty, first, again);
    std::printf("a frame while it scrolls: %.1f ms, one in twenty %.1f, the worst %.1f\n", frames[300], frames[570],
                frames.back());
}
