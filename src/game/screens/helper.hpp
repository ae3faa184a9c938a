#pragma once
// What the screens of the little helper are opened with.
#include <cstdint>

struct WhereToGet {  // PETHELPERVIEW
    enum Kind : std::int32_t { card = 1, currency } kind{card};
    std::int32_t id{};  // of the item, or of the helper's row
};
