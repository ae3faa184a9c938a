// How long a frame of the main screen takes with the software renderer, with everything that moves in it.
#include <algorithm>
#include <cstdio>

#include "clock.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/app.hpp"
#include "game/manager/scene_mgr.hpp"
#include "platform/window.hpp"

namespace {

// Sorts the list in place, so the times are no longer in the order of the frames afterwards. Of
// 900 it prints entries 450 and 891; an empty list would have neither.
void tell(const char* what, std::vector<double>& times) {
    std::ranges::sort(times);
    std::printf("%-8s median %6.2f ms, slowest of a hundred %6.2f ms\n", what, times[times.size() / 2],
                times[times.size() * 99 / 100]);
}

}  // namespace

int main() {
    Engine engine;
    App app;
    // Set before the scene is opened, so that it is built for a player of this level.
    cache::Player().setRoleInfo({.roleName = "暮色旅人", .roleLevel = 60});
    for (const std::int32_t mark : {40201, 40701, 40703, 40705, 40708, 40715, 40724, 40725, 40753, 40764, 40779})
        cache::Player().updateProperty(mark, 3);
    // Opening is the call and the first step after it, without any drawing.
    const double opening = milliseconds([&] {
        mgr::SceneMgr().LoadingScene(scene::MAIN);
        engine.step();
    });

    Offscreen canvas(engine.screen(), Renderer::Use::frames);
    std::vector<double> steps, draws, frames;
    for (int i = 0; i < 900; ++i) {
        steps.push_back(milliseconds([&] { engine.step(); }));
        draws.push_back(milliseconds([&] { canvas.draw(*engine.scene()); }));
        // Added up while both times still belong to the same frame: the slowest step and the
        // slowest draw may come from different ones.
        frames.push_back(steps.back() + draws.back());
    }
    std::printf("opens in %.0f ms\n", opening);
    tell("step", steps);
    tell("draw", draws);
    tell("frame", frames);
}
