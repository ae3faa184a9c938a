// Attacks on a city. Its walls can fall in a battle that was lost, and nobody may have stood on them.
#include "game/common/battle_mode.hpp"
#include "game/screens/city_war.hpp"
#include "message/city_war.hpp"

namespace {

bool hasFallen(const CityFightReply& reply) { return reply.emptyCity == 1 || reply.tarLeftLl <= 0; }

BattleResult cityWar(const FightData& battle, bool) {
    const auto& reply = replyOf<CityFightReply>(battle);
    return {.grade = 3,
            .title = hasFallen(reply) ? uiText("CITY_FELL") : "",
            .gains = {{.caption = uiText("RESULT_CITY_SPENT"), .amount = reply.costLl},
                      {.caption = uiText("RESULT_CITY_SCORE"), .amount = reply.gotScore},
                      {.caption = uiText("RESULT_CITY_LEFT"), .amount = reply.tarLeftLl}},
            .advice = false};
}

// Each city lies in a land of its own.
void adapt(BattleMode& mode, const FightData& battle) {
    constexpr std::int32_t first = 1001;
    constexpr const char* lands[] = {"arena", "shadow-wood", "grotto", "volcano", "snow", "desert"};
    if (hasFallen(replyOf<CityFightReply>(battle))) mode.won = true;
    const auto city = static_cast<std::size_t>(cache::Fight().curFightIndex - first);
    if (city < std::size(lands)) mode.land = lands[city];
}

BATTLE(cityWar, {.opening = BattleMode::versus,
                 .names = BattleMode::opponent,
                 .result = cityWar,
                 .leave = leadTo<view::KING_MAIN>,
                 .adapt = adapt})

}  // namespace
