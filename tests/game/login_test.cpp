#include <gmock/gmock.h>

#include "support/play.hpp"

namespace {

using Login = Play;

TEST_F(Login, ANewPlayerComesInByTouchAlone) {
    start();
    waitFor("LableAccount");
    run(1);
    look("login");
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::ROLE);
    run(1);
    look("role");
    tapOn("random");
    tapOn("create");
    waitForScene(scene::MAIN);
}

}  // namespace
