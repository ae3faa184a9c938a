#pragma once
// Where the main screen leads: its buttons and houses, what each opens, and what marks it.
#include <span>
#include <string_view>

#include "game/common/badges.hpp"

struct MainEntry {
    const char* element;
    Entry mark;
    const ViewName& screen;
    bool (*open)();            // false: it led nowhere
    std::string_view house{};  // of the town
    int cue{};                 // the sound of the way there
};
std::span<const MainEntry> mainEntries();
