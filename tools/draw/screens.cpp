// Screens, as a player sees them who has just come to town, or who has lived there for a long time.
#include <unistd.h>

#include <thread>

#include "game/manager/app.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/sdk/sdk.hpp"
#include "platform/widgets.hpp"
#include "platform/window.hpp"
#include "server/server.hpp"
#include "tools/draw/draw.hpp"
#include "tools/draw/sheet.hpp"

namespace {

// A folder that is gone when the player is.
struct Home {
    std::filesystem::path path = std::filesystem::temp_directory_path() / text("draw-", ::getpid());
    ~Home() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

// A client in the town, with a game server of its own.
class Visit {
public:
    explicit Visit(const Order& order) : engine_({.screen = seenOn(order.size), .writable = home_.path}) {
        Settings& settings = vars();
        settings.server_list_url = server_.web.address() + "/serverlist";
        settings.server_list_url_name.clear();
        settings.update_url.clear();
        settings.fight_newer_state = false;
        settings.debug_accountId = order.seasoned ? seasonedAccount : "draw";
        settings.debug_ip = "127.0.0.1";
        settings.debug_port = server_.port();
        mgr::sdk()._login();
        if (!order.seasoned) {
            arrive(scene::ROLE);
            proxy::Login().reqCreateRole({.career = 1, .roleSex = 1, .roleName = "提灯人"});
        }
        arrive(scene::MAIN);
        mgr::Guide().killGuide();
        play(2);
        mgr::ViewMgr().closeOpen({view::HONORVIEWTIP, view::ACT_FIRST_CHANGE});  // for who is new
    }

    Bitmap look(const ViewName& screen) {
        openExample(screen);
        play(0.5);
        if (!mgr::ViewMgr().isOpen(screen)) fail(screen.constant, " does not stay open: does it need an example?");
        const Bitmap early = engine_.capture();  // some are shows that end by themselves
        play(1.5);
        if (errors_ > 0) fail(screen.constant, " failed: ", lastError_);
        return mgr::ViewMgr().isOpen(screen) ? engine_.capture() : early;
    }
    void goHome(const ViewName& from) {
        if (from.key != view::MAIN_TOP_LAYER.key && from.key != view::MAIN.key) mgr::ViewMgr().closeOpen({from});
        mgr::ViewMgr().closeOpen({view::DIALOG_VIEW});  // a story that it began
        mgr::SceneMgr().getMainScene()->changePageView(1);
        play(0.2);
    }
    // The picture's name, for a sheet.
    Bitmap caption(std::string_view words) {
        constexpr float height = 48;
        auto* strip = engine_.scene()->add<ColorLayer>(Color{20, 14, 30}, 255.0F);
        strip->setDepth(2'000'000);
        strip->setSize({engine_.screen().width, height});
        strip->add<Label>(std::string(words), TextStyle{.size = 30})->setPosition({engine_.screen().width / 2, 24});
        const Bitmap all = engine_.capture();
        strip->remove();
        Bitmap cut(all.width, static_cast<int>(height));
        std::copy(all.pixels.end() - static_cast<std::ptrdiff_t>(cut.pixels.size()), all.pixels.end(),
                  cut.pixels.begin());
        return cut;
    }
    // Whatever the player cannot see whole.
    void tellWhatLeaves() { tellWhatLeaves({0, 0, engine_.screen().width, engine_.screen().height}, *engine_.scene()); }

private:
    template <class Condition>
    void playUntil(Condition reached) {
        for (int frames = 0; !reached(); ++frames) {
            if (frames == 20000) fail("the way into the game does not lead on");
            engine_.step();
            server_.poll();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
    }
    void play(double seconds) {
        playUntil([&, end = engine_.realTime().now() + seconds] { return engine_.realTime().now() > end; });
    }
    void arrive(const char* scene) {
        playUntil([&] { return mgr::SceneMgr().checkCurScene() == scene; });
    }
    static void tellWhatLeaves(const Rect& screen, const Node& node) {
        if (!node.visible()) return;
        const Rect box = node.worldBox(), seen = box.common(screen);
        if (box.width > seen.width + 1 || box.height > seen.height + 1) {
            const auto* label = dynamic_cast<const Label*>(&node);
            std::printf("%s leaves the screen: %.0f,%.0f %.0fx%.0f\n", (label ? label->text() : node.name()).c_str(),
                        box.x, box.y, box.width, box.height);
        }
        for (const auto& child : node.children())
            if (!node.clips()) tellWhatLeaves(screen, *child);
    }
    void hear(std::string_view line) {
        if (!line.starts_with("-----") || line.find('\n') == line.npos) return;
        ++errors_;
        lastError_ = line;
    }

    int errors_{};
    std::string lastError_;
    ConsoleTap quiet_{[this](std::string_view line) { hear(line); }};
    Home home_;
    Engine engine_;
    GameServer server_;
    App app_;
};

Bitmap above(const Bitmap& upper, const Bitmap& lower) {
    Bitmap both(upper.width, upper.height + lower.height);
    std::ranges::copy(lower.pixels, std::ranges::copy(upper.pixels, both.pixels.begin()).out);
    return both;
}

}  // namespace

void drawScreen(const Order& order) {
    Bitmap seen;
    {
        Visit visit(order);
        seen = visit.look(*findView(order.what.front()));
        visit.tellWhatLeaves();
    }
    save(seen, order.to);
}

void drawAllScreens(const Order& order) {
    constexpr int columns = 5, onASheet = 10;
    int part = 1, parts = 1, place = 0;
    if (order.what.size() > 1 && std::sscanf(order.what[1].c_str(), "%d/%d", &part, &parts) != 2) fail("which part?");
    std::string faults;
    std::optional<Visit> visit;
    Sheet sheet(columns);
    const auto finish = [&] {
        if (sheet.count() == 0) return;
        std::string to = order.to;
        const int number = (place + onASheet - 1) / onASheet;
        save(std::exchange(sheet, Sheet(columns)).picture(), to.insert(to.size() - 4, text("-", number)));
    };
    for (const ViewName& screen : allViewNames()) {
        if (!visit) visit.emplace(order);
        if (!mgr::ViewMgr().isBuilt(screen) || mgr::Guide().opensAtLevel(screen) > 0) continue;
        if (!order.seasoned && Example::viewerOf(screen) == Example::seasoned) continue;
        if (place++ / onASheet % parts != part - 1) continue;
        bool fine = false;
        try {
            const Bitmap seen = visit->look(screen);
            sheet.add(halved(above(seen, visit->caption(screen.constant))));
            if (!leadsAway(screen)) visit->goHome(screen);
            fine = true;
        } catch (const std::exception& fault) { faults += text("\n", fault.what()); }
        if (!fine || leadsAway(screen)) visit.reset();
        if (place % onASheet == 0) finish();
    }
    visit.reset();
    finish();
    if (!faults.empty()) fail("these cannot be drawn:", faults);
}
