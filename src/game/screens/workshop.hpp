#pragma once
// What the screens where things are taken apart are opened with.
#include <cstdint>

struct Rebirth {  // FENJIE_TOP, TUIVIEW
    enum Kind : std::int32_t { card = 1, gear, spiritGear } kind{};
    std::int32_t index{};  // the slot of the thing
};
