#pragma once
// What players do, told by the feature where it happened: happened(player, Deed::stageWon, 1, stage). Who counts deeds
// registers: const Deeds tasks{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) { ... }};
#include "server/server.hpp"

enum class Deed {
    loggedIn,
    levelReached,  // `count`: the level
    powerReached,  // likewise
    moneyEarned,   // `which`: its type
    moneySpent,
    itemUsed,  // `which`: the item

    cardLevelled,
    cardEvolved,
    cardBrokenThrough,
    skillRaised,
    bondActivated,
    cardsDrawn,  // `which`: the way
    cardJoined,  // the line-up

    gearWorn,
    gearStrengthened,
    gearRefined,
    spiritBrokenThrough,
    gemSet,
    gemFed,
    runeFed,
    composed,
    takenApart,
    takenBack,  // growth

    slotAwakened,
    partnerRaised,
    helperPlaced,
    deviceUpgraded,

    stageFought,  // `which`: the stage
    stageWon,
    stageSwept,
    boxOpened,
    dailyDungeonFought,
    arenaFought,
    arenaRankReached,  // `count`: the rank
    towerFought,
    towerFloorReached,  // `count`: the floor
    towerEliteFought,

    goodsBought,    // `which`: the shop
    attemptBought,  // `which`: the `Extra`
    recharged,
    chatted,
    friendMade,
    staminaGiven,
    redBagSent,
};

struct Deeds : Hook<Deeds, Player&, Deed, std::int64_t, std::int32_t> {
    using Hook::Hook;
};
inline void happened(Player& player, Deed deed, std::int64_t count = 1, std::int32_t which = 0) {
    Deeds::run(player, deed, count, which);
}
