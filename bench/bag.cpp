// How long a bag of 1,000 things takes to open, and a frame while it scrolls. With the software renderer.
#include <cstdio>

#include "clock.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "message/pack.hpp"
#include "platform/console.hpp"
#include "platform/scrolling.hpp"
#include "platform/window.hpp"
#include "support/running.hpp"

namespace {

// Every kind of prop and card again and again. The first of each is new, so that a screen full of rows has as many
// pictures, and a light around each.
PackReply fullBag(std::size_t count) {
    PackReply reply;
    PackItems& items = reply.packInfo;
    for (bool isNew = true; items.size() < count; isNew = false)
        for (const ItemRow& row : conf::Item().getall())
            if ((row.type == pack_type::PRO || row.type == pack_type::SPRITE) && items.size() < count) {
                items.push_back(std::make_shared<PackItem>(
                    PackItem{.index = static_cast<std::int32_t>(items.size()) + 1, .mId = row.id, .amount = 7}));
                items.back()->isNew = isNew;
            }
    return reply;
}

}  // namespace

int main() {
    const ConsoleTap quiet([](std::string_view) {});
    Running client;
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    client.run(0.1);
    cache::Player().setRoleInfo({.roleLevel = 50});
    Offscreen canvas(client.engine.screen(), Renderer::Use::frames);
    const auto frame = [&] {
        client.engine.step();
        canvas.draw(*client.engine.scene());
    };
    const double empty = milliseconds(frame);
    PictureRef landscape;  // the main page mostly shows it already
    const double painting = milliseconds([&] { landscape = client.engine.pictures().get("background:hub"); });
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
    std::printf("an empty frame %.1f ms\n", empty);
    std::printf("the bag opens in %.1f ms, with its landscape to paint in %.1f, again in %.1f\n", first,
                first + painting, again);
    std::printf("a frame while it scrolls: %.1f ms, one in twenty %.1f, the worst %.1f\n", frames[300], frames[570],
                frames.back());
}
