#pragma once
// The process: what outlives a client. It starts the first one and builds anew at will.
#include <memory>
#include <string>

#include "game/base/client.hpp"
#include "platform/armature.hpp"
#include "platform/audio.hpp"
#include "platform/bridge.hpp"
#include "platform/engine.hpp"
#include "platform/net.hpp"
#include "platform/store.hpp"

// Facts of this start, which the login road fills and a new client finds unchanged.
struct Nous {
    bool isVoide{};   // the intro video has been shown
    int iosState{1};  // 0: store review
    int areaId{};     // of the server list's request, like the next
    std::string openId{"0"};
    int bitCode{32};
    bool hasSound{true};     // false: the phone itself is muted
    std::string whyAtLogin;  // what brought the player back to the login screen, which tells it
};

class App {
public:
    App();
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    static App& current();

    void run();      // up to the first scene; the engine's frames do the rest
    void restart();  // with the next frame: a new client with fresh tables and settings, and its login screen
    void enterForeground();

    Nous nous;
    KeyValueStore store;
    Audio audio;
    Armatures armatures;
    GameSdkHelper sdkHelper;

private:
    void build();
    void initVerState();

    std::string updateKey_;
    std::unique_ptr<Client> client_;
    HttpRequest verState_;
    Timer retry_, restart_;
};

inline App& app() { return App::current(); }
