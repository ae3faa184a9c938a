/*
 * Answers from a card's properties and the item tables whether it has reached its limits.
 */
#include "game/common/item_rules.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "message/rules/growth.hpp"

bool G_CardisEqualToHero(const PackItem& card) {
    const std::int64_t level = std::max<std::int64_t>(1, conf::Item().getLv(card));
    return level >= cache::Player().getLevel() || level >= conf::Item().getCardMaxlv(card.mId);
}

bool G_CardisMax(const PackItem& card) {
    // Stages count from 0: of 5 stages the last is 4.
    return card.property(item_property::EVOLUTION) >= stepsOfStage &&
           card.property(item_property::STAGE) + 1 == conf::Item().getCardMaxjie(card.mId);
}
