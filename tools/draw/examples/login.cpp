#include "game/screens/login.hpp"
#include "game/base/client.hpp"
#include "tools/draw/draw.hpp"

namespace {

// Without an address to ask it leads on at once.
const Example update{view::UPDATE_VIEW, [] {
                         vars().update_url = "http://127.0.0.1:9/";
                         return std::any();
                     }};

}  // namespace
