#pragma once
// What the screens of the adventure are opened with.
#include "message/adventure.hpp"

struct EncounterChosen {     // ENCOUNTER shows it first
    std::int32_t advenId{};  // 0: the latest one
};
