#pragma once
// A player in front of the client, with a local game server of his own:
//
//     TEST_F(Play, TheBagOpens) {
//         enterGame();
//         tapOn("背包");               // by the element's name, or by what is written on it
//         waitFor("PackView");
//         EXPECT_EQ(textOf("count"), "3");
//     }
//
// Nothing is drawn and nobody waits: ten seconds of the game pass in a moment. With SHOTS=folder in the environment,
// `look("bag")` draws what the player sees there to folder/bag.png; with TALL=1 on a screen of 640x1136. With PLAIN=1
// the server tells nothing that the client reckons by itself.
#include <gtest/gtest.h>

#include <deque>
#include <thread>

#include "game/cache/player_cache.hpp"
#include "game/manager/app.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/guide.hpp"
#include "game/sdk/sdk.hpp"
#include "message/guide.hpp"
#include "message/login.hpp"
#include "platform/widgets.hpp"
#include "support/caller.hpp"
#include "support/folder.hpp"
#include "support/stand_in.hpp"

class Play : public ::testing::Test {
protected:
    Play() { server.trouble.plain = std::getenv("PLAIN"); }
    ~Play() override {
        EXPECT_EQ(errors, 0) << "a handler failed";
        for (const std::int32_t id : server.trouble.untold) compareWithServer(id);
    }

    // --- the way in ---

    // The client's first window; again: the player comes back later. `settings` say what differs from the shipped ones.
    void start() {
        open();
        app->run();
    }
    // One that needs no guide. `enterGame` makes it, too: this is for who gives it something before.
    void createRole(const std::string& account = "ann") {
        Caller caller(server);
        caller.ask(AccountLoginAsk{.accountId = account, .serverId = 1});
        caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = account});
        caller.send(GuideSaveAsk{ledTo});
        caller.ask(HeartbeatAsk{});  // it has been heard
    }
    // Straight into the main scene, with a new role.
    void enterGame(const std::string& account = "ann") {
        if (!server.hasRole(account, 1)) createRole(account);
        open();
        vars().debug_accountId = account;
        vars().server_id = 1;
        vars().debug_ip = "127.0.0.1";
        vars().debug_port = serverPort ? serverPort : server.port();
        mgr::sdk()._login();
        waitForScene(scene::MAIN);
    }

    // --- time ---

    // A server in another process needs time of its own.
    void serve() {
        if (serverPort) std::this_thread::sleep_for(std::chrono::milliseconds(3));
        server.poll();
    }

    void run(double seconds) {
        for (double passed = 0; passed < seconds; passed += 1.0 / Engine::framesPerSecond) {
            engine().step();
            serve();
        }
    }
    // Also for what takes real time: the network, an update that is unpacked.
    template <class Condition>
    void waitUntil(Condition holds, std::string_view what = "it") {
        if (!happens(holds, [this] { serve(); })) fail(what, " did not happen\n", lately());
    }
    void waitFor(std::string_view what) {
        waitUntil([&] { return sees(what); }, text("to see ", what));
    }
    void waitForScene(const std::string& name) {
        waitUntil([&] { return engine().scene() && engine().scene()->name() == name; }, name);
    }

    // To its end, and where it leads. He taps on through what is said.
    void watchBattle(const std::string& then = scene::MAIN) {
        const NotBuilt results{&view::FIGHT_WIN, &view::FIGHT_OVER};
        waitForScene(scene::FIGHT);
        for (int seconds = 0; seconds < 300 && mgr::SceneMgr().checkCurScene() == scene::FIGHT; ++seconds) {
            if (mgr::ViewMgr().get(view::GUIDE_VIEW) || sees(uiText("LEVEL_UP_GO_ON")))
                engine().tap({screenSize.width / 2, screenSize.height / 2});
            run(1);
        }
        waitForScene(then);
    }

    // Whoever speaks is heard out, and gets an answer.
    void listen() {
        const auto speaks = [] { return isOpen(view::GUIDE_VIEW) || isOpen(view::DIALOG_VIEW); };
        run(0.5);
        for (int words = 0; words < 60 && speaks(); ++words) {
            engine().tap(sees("answer") ? the("answer").worldBox().centre() : Point{screenSize.width / 2, 300});
            run(0.5);
        }
    }

    // --- eyes ---

    // By its name or by what is written on it. Where several fit, the one that is drawn last.
    Node* seek(std::string_view what) const { return engine().scene() ? seek(*engine().scene(), what) : nullptr; }
    static Node* seek(Node& node, std::string_view what) {
        if (!node.visible()) return nullptr;
        const auto children = node.children();
        for (std::size_t i = children.size(); i-- > 0;)
            if (Node* found = seek(*children[i], what)) return found;
        return node.name() == what || written(node) == what ? &node : nullptr;
    }
    bool sees(std::string_view what) const { return seek(what) != nullptr; }
    template <class T = Node>
    T& the(std::string_view what) {
        waitFor(what);
        T* found = dynamic_cast<T*>(seek(what));
        if (!found) fail("there is no such ", what);
        return *found;
    }
    std::string textOf(std::string_view name) { return written(the(name)); }
    static bool isOpen(const ViewName& name) { return mgr::ViewMgr().isOpen(name); }
    // What stands in the last toast, which is gone then.
    std::string toast() {
        Node* box = engine().scene()->child("tips");
        const std::string said = box ? written(*box->children().front()) : "";
        if (box) box->remove();
        return said;
    }
    std::string badge(std::string_view entry) {  // its number, "dot" or ""
        const Node* mark = the(entry).child("badge");
        if (!mark || !mark->visible()) return "";
        const Node& number = *mark->children().front();
        return number.visible() ? written(number) : "dot";
    }
    void look(const std::string& name) {
        const char* shots = std::getenv("SHOTS");
        if (!shots) return;
        run(0.5);  // what opens has opened
        writePng(engine().capture(), text(shots, "/", name, ".png"));
    }

    std::string lately() const {
        std::string all = "the console said:\n";
        for (const std::string& line : console) all += line + "\n";
        return all;
    }

    // --- fingers ---

    void tapOn(std::string_view what) {
        Point place{-1, -1};
        // Not while it still moves to its place.
        const auto rests = [&] {
            const Node* node = seek(what);
            const Point now = node ? node->worldBox().centre() : Point{-1, -1};
            return std::exchange(place, now) == now &&
                   Rect{0, 0, engine().screen().width, engine().screen().height}.contains(now);
        };
        waitUntil(rests, text("to tap on ", what));
        if (distance(place, engine().lastTouch()) < 60) {  // as the second of two quick touches it would not count
            run(0.3);
            waitUntil(rests, text("to tap on ", what));
        }
        engine().tap(place);
        engine().step();
    }
    void tapTwice(std::string_view what) {  // quickly, once it rests
        waitFor(what);
        run(0.5);
        const Point place = the(what).worldBox().centre();
        engine().tap(place);
        engine().tap(place);
    }
    // The server does as it is asked, but its answer is lost with the line.
    void loseAnswer(const std::function<void()>& press) {
        server.trouble.silent = true;
        press();
        run(0.3);
        server.dropLine();
        server.trouble.silent = false;
        const std::string leadsOn = uiText(mgr::Guide().isGuide() ? "NET_MGR_DESC5" : "NET_MGR_DESC2");
        waitFor(leadsOn);
        tapOn(leadsOn);
    }
    void type(std::string_view field, const std::string& typed) {
        tapOn(field);
        TextField* into = engine().typingInto();
        ASSERT_TRUE(into) << field << " takes no text";
        into->moveCaret(1000);  // the tap has put it into the middle of what stands there
        while (!into->text().empty()) into->erase();
        into->type(typed);
    }

    TestFolder folder;
    Size screenSize{640, std::getenv("TALL") ? 1136.0F : 960.0F};
    std::deque<std::string> console;  // the last lines
    int errors{};                     // handlers that failed
    ConsoleTap tap{[this](std::string_view line) { hear(line); }};
    std::optional<Engine> engine_{EngineOptions{.writable = folder.path()}};
    GameServer server;
    Value settings;
    int serverPort{};          // of somebody else's server, to play there; 0: his own
    std::int32_t ledTo{9999};  // the step of the guide that new roles have come to; 9999: its end
    std::optional<App> app;

private:
    void compareWithServer(std::int32_t property) {
        for (auto& [account, player] : server.players()) {
            if (!player.session || player.role().roleId != cache::Player().getRoleId()) continue;
            EXPECT_EQ(cache::Player().getProperty(property), player.property(property))
                << "is what the client makes of property " << property;
        }
    }
    void open() {
        const std::string pages = server.web.address();
        settings.set("server_list_url", pages + "/serverlist");
        settings.set("server_list_url_name", pages + "/RecordAccSer/index?");
        settings.set("version_status_url", pages);
        settings.set("update_url", pages + "/update/");
        settings.set("update_public_key", server.web.publicKey());
        writeFileSafely(folder / "settings.json", writeJson(settings));
        app.reset();
        const double now = engine_->wallTime();
        engine_.reset();
        engine_.emplace(EngineOptions{.screen = screenSize, .writable = folder.path()});
        if (now > engine_->wallTime() + 60)
            engine_->setWallTime(now);  // who comes back later doesn't come back earlier
        app.emplace();
    }
    void hear(std::string_view line) {
        if (line.starts_with("-----") && line.find('\n') != line.npos)
            ++errors, std::fprintf(stderr, "%s\n", std::string(line).c_str());
        console.emplace_back(line);
        if (console.size() > 400) console.pop_front();
    }
    static std::string written(const Node& node) {
        if (const auto* label = dynamic_cast<const Label*>(&node)) return label->text();
        if (const auto* button = dynamic_cast<const Button*>(&node)) return button->title();
        if (const auto* field = dynamic_cast<const TextField*>(&node)) return field->text();
        return "";
    }
};
