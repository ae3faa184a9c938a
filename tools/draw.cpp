// draw SCREEN OUT.png [WIDTHxHEIGHT] [veteran]: draws a screen as a new player sees it, or one who has played for long:
// PACK, or its key, pack.PackView.
// draw LAYOUT OUT.png [WIDTHxHEIGHT]: draws a layout alone, by its name or as a path to an .xml file. Lists and tables
// show their template a few times.
// Tells what leaves the screen.
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <thread>

#include "game/manager/app.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/sdk/sdk.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"
#include "server/server.hpp"

namespace {

std::shared_ptr<Node> layout(const std::string& name, Size size) {
    if (!name.ends_with(".xml")) return loadLayout(name, size);
    const auto xml = readFile(name);
    if (!xml) fail("there is no ", name);
    return buildLayout(*xml, name, size);
}

// Changes the tree on its way down: a table gets a source of 30 cells whose fill does nothing, so
// the template shows as it was made, and a list that counts no items gets five copies of each
// hidden child.
void showTemplates(Node& node) {
    if (auto* table = dynamic_cast<TableView*>(&node))
        table->setSource({.count = [] { return 30; }, .fill = [](Node&, std::size_t) {}});
    else if (auto* list = dynamic_cast<ListView*>(&node); list && list->count() == 0)
        for (const auto& child : list->children())
            for (int i = 0; !child->visible() && i < 5; ++i) addCopy(*child, *list);
    for (const auto& child : node.children()) showTemplates(*child);
}

// One unit of slack keeps rounding from being told: on a screen 640 wide, a box at 600 that is 50
// wide has 40 in sight, and 50 > 41 is told, while a width of 41 is not. A hidden node ends the
// walk for all below it, and so does a clipping one, after its own box has been compared.
void tellWhatLeaves(const Rect& screen, const Node& node) {
    if (!node.visible()) return;
    const Rect box = node.worldBox(), seen = box.common(screen);
    if (box.width > seen.width + 1 || box.height > seen.height + 1) {
        const auto* label = dynamic_cast<const Label*>(&node);
        print(label ? label->text() : node.name(), " leaves the screen: ", std::round(box.x), ",", std::round(box.y),
              " ", std::round(box.width), "x", std::round(box.height));
    }
    for (const auto& child : node.children())
        if (!node.clips()) tellWhatLeaves(screen, *child);
}

void save(Engine& engine, const char* to) {
    tellWhatLeaves({0, 0, engine.screen().width, engine.screen().height}, *engine.scene());
    if (!writePng(engine.capture(), to)) fail(to, " cannot be written");
}

void drawLayout(const char* name, Size size, const char* to) {
    Engine engine({.screen = size});
    const Texts texts(engine.files());
    // Holds texts by reference, so texts must outlive the loading of layouts. It is set before
    // layout() builds the scene.
    engine.layouts().texts = [&](std::string_view key) { return texts[key].text(); };
    const auto scene = layout(name, size);
    engine.replaceScene(scene);
    engine.step();
    showTemplates(*scene);
    engine.step();
    save(engine, to);
}

// A folder that is gone when the player is.
struct Home {
    // The process id keeps two runs at the same time out of each other's folder.
    std::filesystem::path path = std::filesystem::temp_directory_path() / text("draw-", ::getpid());
    ~Home() {
        // With an error code remove_all doesn't throw for a file system error, which must not
        // leave a destructor.
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

void drawScreen(const ViewName& name, Size size, const char* to, bool seasoned) {
    // Declared first and so destroyed last: the folder goes after the engine that writes to it.
    const Home home;
    Engine engine({.screen = size, .writable = home.path});
    GameServer server;
    App app;
    // The server is polled between frames, so each wait has to go through here; engine steps alone
    // would get no answers. A frame sleeps at least 1 ms, so giving up takes five seconds or more.
    const auto play = [&](auto&& until) {
        for (int frames = 0; !until(); ++frames) {
            if (frames == 5000) fail("the way into the game does not lead on");
            engine.step();
            server.poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    };
    const auto arrive = [&](const char* scene) { play([&] { return mgr::SceneMgr().checkCurScene() == scene; }); };

    vars().server_list_url_name.clear();
    vars().fight_newer_state = false;
    vars().debug_accountId = seasoned ? seasonedAccount : "draw";
    vars().debug_ip = "127.0.0.1";
    vars().debug_port = server.port();
    mgr::sdk()._login();
    // A new account has to pass the role scene and create a role there, while the seasoned one is
    // expected to reach the main scene by itself.
    if (!seasoned) {
        arrive(scene::ROLE);
        proxy::Login().reqCreateRole({.career = 1, .roleSex = 1, .roleName = "提灯人"});
    }
    arrive(scene::MAIN);
    const double entered = engine.realTime().now();
    play([&] { return engine.realTime().now() > entered + 2; });
    if (!mgr::ViewMgr().showView(name)) fail(name.constant, " does not open");
    play([&] { return engine.realTime().now() > entered + 4; });
    save(engine, to);
}

}  // namespace

int main(int count, char** arguments) {
    Size size = Engine::design;
    // Both numbers must convert: 640x960 gives 2, but 640 alone gives 1 and ends in the usage
    // line.
    if (count < 3 || (count > 3 && std::sscanf(arguments[3], "%fx%f", &size.width, &size.height) != 2)) {
        std::puts("draw SCREEN|LAYOUT OUT.png [WIDTHxHEIGHT] [veteran]");
        return EXIT_FAILURE;
    }
    const auto draw = [&] {
        // Screens are looked up before layouts, so a screen wins where both share a name. Any word
        // after the size asks for the seasoned player.
        if (const ViewName* screen = findView(arguments[1])) drawScreen(*screen, size, arguments[2], count > 4);
        else drawLayout(arguments[1], size, arguments[2]);
    };
    return guarded("drawing", draw) ? EXIT_SUCCESS : EXIT_FAILURE;
}
