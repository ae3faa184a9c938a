#pragma once
// What the screens of the city war are opened with.
#include <cstdint>

struct CityChosen {  // KING_AREA, KING_BATTLE_FIELD
    std::int32_t cityId{1001};
};
struct VeinGrowth {  // PET_UP_DIAMOND
    std::int32_t lmId{1001};
    bool isStore{};  // otherwise its speed
    std::int32_t level{1};
};
