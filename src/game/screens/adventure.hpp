#pragma once
// What the screens of the adventure are opened with.
#include "game/base/view_name.hpp"
#include "message/adventure.hpp"

VIEW_NAME(ADVENTUREVIEW, "adventure.AdventureView")
VIEW_NAME(ENCOUNTER, "adventure.EncounterView")
VIEW_NAME(ENCOUNTERANSWERVIEW, "adventure.EncounterAnswerView")
VIEW_NAME(ENCOUNTERENTER, "adventure.EncounterEnterView")

struct EncounterChosen {     // ENCOUNTER shows it first
    std::int32_t advenId{};  // 0: the latest one
};
