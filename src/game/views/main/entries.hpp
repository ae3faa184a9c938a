#pragma once
// Where the main screen leads: its buttons and houses, what each opens, and what marks it.
#include <span>
#include <string_view>

#include "game/common/badges.hpp"

struct MainEntry {
    const char* element;
    Entry mark;
    const ViewName& screen;
    std::string_view house{};  // of the town
    int cue{};                 // the sound of the way there
    int page{};
};
std::span<const MainEntry> mainEntries();
