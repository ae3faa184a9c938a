#include "game/common/system.hpp"

#include "game/manager/game_clock.hpp"
#include "game/manager/view.hpp"
#include "platform/engine.hpp"

float G_FitScreen(BaseView& view, std::string_view child) {
    const Size screen = engine().screen();
    const float scale = std::max(screen.height / Engine::design.height, screen.width / Engine::design.width);
    view.find(child)->setScale(scale);
    return scale;
}

void G_RestGame() {
    Client::current().clearCaches();
    mgr::Clock().stop();
}

void G_ClearTexture____() {
    constexpr std::size_t town = 16'000'000;  // what its screens show: a battle would make them slow to open again
    engine().pictures().purge(town);
}
