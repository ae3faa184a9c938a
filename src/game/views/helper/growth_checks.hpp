#pragma once
// What a fighter of the line-up lags behind in, for the level of his player, and where that is mended.
#include <optional>

#include "game/conf/helper_conf.hpp"
#include "message/cards.hpp"

struct LaggingCard {
    std::shared_ptr<PackItem> card;
    PackItems lineUp;
    int place{1};  // in it, from 1
    std::vector<SkillLevel> skills;
    std::optional<std::int64_t> arcane;  // how far the player's trees have grown, all together; none: he has none yet
    std::int32_t awakenLev{};            // of his place

    std::int32_t slot() const;
};

bool isLagging(const HelperStrongRow& check, const LaggingCard& one);
void mend(const HelperStrongRow& check, const LaggingCard& one);
