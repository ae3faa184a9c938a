#include "game/base/app.hpp"

int main() {
    Engine engine({.window = true});
    App app;
    app.run();
    engine.run();
}
