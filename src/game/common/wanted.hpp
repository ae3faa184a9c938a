#pragma once
// Screens that open with the server's answer. Their feature hears that one is wanted, asks, and opens it with the
// reply:
//     hear<Wanted<view::SINGNIN>>([this](const auto&) { ask(); });
#include "game/base/client.hpp"
#include "game/common/navigation.hpp"

template <const ViewName& screen>
struct Wanted {};

template <const ViewName& screen>
void want() {
    if (isOpenYet(screen)) announce(Wanted<screen>{});
}
