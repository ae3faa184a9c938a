#pragma once
// What the screens of the little helper are opened with.
#include <cstdint>

#include "game/base/view_name.hpp"

VIEW_NAME(LITTLEHELPER, "littlehelper.LittleHelperView")
VIEW_NAME(PETHELPERVIEW, "littlehelper.PetHelperView")

struct WhereToGet {  // PETHELPERVIEW
    enum Kind : std::int32_t { card = 1, currency } kind{card};
    std::int32_t id{};  // of the item, or of the helper's row
};
