// Attacks on a city. Its walls can fall in a battle that was lost.
#include "game/common/battle_mode.hpp"
#include "message/battle_replies.hpp"

namespace {

bool hasFallen(const FightData& battle) { return replyOf<CityFight>(battle).tarLeftLl <= 0; }

BattleResult cityWar(const FightData& battle, bool) {
    const auto& reply = replyOf<CityFight>(battle);
    return {.grade = 3,
            .title = hasFallen(battle) ? uiText("CITY_FELL") : "",
            .gains = {{.caption = uiText("RESULT_CITY_SPENT"), .amount = reply.costLl},
                      {.caption = uiText("RESULT_CITY_SCORE"), .amount = reply.gotScore},
                      {.caption = uiText("RESULT_CITY_LEFT"), .amount = reply.tarLeftLl}},
            .advice = false};
}

void countFallenAsWon(BattleMode& mode, const FightData& battle) {
    if (hasFallen(battle)) mode.won = true;
}

BATTLE(cityWar, {.result = cityWar, .leave = leadTo<view::KING_MAIN>, .adapt = countFallenAsWon})

}  // namespace
