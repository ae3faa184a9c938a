#pragma once
// The client as it runs, without a window, in an empty folder of its own.
#include "game/manager/app.hpp"
#include "support/folder.hpp"

struct Running {
    TestFolder folder;
    Engine engine{{.writable = folder.path()}};
    App app;

    void run(double seconds) {
        for (auto frames = std::lround(seconds * Engine::framesPerSecond); frames > 0; --frames) engine.step();
    }
};
