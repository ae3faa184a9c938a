#pragma once
// What a stage asks for and brings: the server grants what the screens show.
#include <functional>

#include "message/stage_row.hpp"

constexpr std::int64_t staminaFor(std::int32_t stage) {
    return difficultyOf(chapterOf(stage)) == difficulty::normal ? 1 : 2;
}

struct StageGain {
    double exp{}, gold{};
};
StageGain gainOf(const StageRow& stage, const StageGainRow* level);  // a level without a row counts once

// What a stage can drop, each item once: the best first.
std::vector<ItemId> dropsOf(const StageRow& stage, const std::function<std::int32_t(ItemId)>& quality);
