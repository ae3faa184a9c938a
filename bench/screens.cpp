// How long each screen keeps the player waiting when it is opened for the first time, and for the first time after a
// battle: the longest of its frames, with the software renderer.
#include <cstdio>

#include "clock.hpp"
#include "game/common/system.hpp"
#include "tools/draw/example.hpp"
#include "tools/draw/visit.hpp"

namespace {

struct Opened {
    double longest;
    std::string_view screen;
};

void tell(const char* when, std::vector<Opened>& all) {
    std::ranges::sort(all, std::greater(), &Opened::longest);
    const auto slow = std::ranges::count_if(all, [](const Opened& one) { return one.longest > 50; });
    std::printf("%s: %td of %zu screens take over 50 ms;", when, slow, all.size());
    for (std::size_t i = 0; i < std::min<std::size_t>(all.size(), 12); ++i)
        std::printf(" %.*s %.0f", static_cast<int>(all[i].screen.size()), all[i].screen.data(), all[i].longest);
    std::puts("");
}

}  // namespace

int main() {
    Visit visit(true);
    Offscreen canvas(engine().screen(), Renderer::Use::frames);
    const auto frame = [&] {
        visit.step();
        canvas.draw(*engine().scene());
    };
    for (int i = 0; i < 30; ++i) frame();
    const auto open = [&](const ViewName& screen) {
        double longest = milliseconds([&] {
            openExample(screen);
            frame();
        });
        for (int i = 0; i < 20; ++i) longest = std::max(longest, milliseconds(frame));
        visit.goHome(screen);
        return longest;
    };
    for (const char* when : {"for the first time", "after a battle"}) {
        std::vector<Opened> all;
        for (const ViewName& screen : allViewNames()) {
            if (leadsAway(screen) || !mgr::ViewMgr().isBuilt(screen) || mgr::Guide().opensAtLevel(screen) > 0) continue;
            all.push_back({open(screen), screen.constant});
            G_ClearTexture____();
        }
        tell(when, all);
    }
}
