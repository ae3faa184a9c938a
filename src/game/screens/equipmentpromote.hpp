#pragma once
// What the screens about worn equipment are opened with: EQUIPMENT, to choose what is worn there, EQUIPMENT_MESSAGE and
// LINGTIMSG, to read about what is, take a `WornPlace`. EQUIPMENT_QH takes a `GrowingItem`.
#include "game/screens/shared.hpp"
#include "message/worn.hpp"

struct MasterPage {  // EQUITMENT, and STONE_MOSAIC inside it
    static constexpr int gems = 5;
    std::int32_t slot{1};  // of the line-up
    int page{1};
};
