#pragma once
// What the screens of the practice islands are opened with. Partners play some of its games, too.
#include <functional>

#include "message/item.hpp"

struct IslandChosen {  // DIG_SET, DIG_CHALLENGE
    std::int32_t number{1};
};
struct FriendsIslands {  // DIG_MIAN
    Id64 roleId;
};
struct CardForIsland {  // DIG_SET_CARD, which announces another one
    PackItem card;
};
struct WayChosen {  // DIG_CHOOSE, which announces another one
    std::int32_t island{}, way{}, duration{};
};

struct PracticeItems {  // DIG_JING: what helps somebody who practises
    enum Kind : std::int32_t { gold = 1, diamonds, badges };
    std::int32_t kind{gold};
    std::function<void(ItemId item, std::int32_t kind)> sure{};
    bool isGuided{};  // the best one is pointed at
};
struct PracticeInHaste {  // DIG_JIASU_SECOND: it ends at once, for diamonds
    std::int32_t island{1};
    ItemId item{};          // that lies there
    std::int64_t reward{};  // of the money that it brings
    std::int64_t price{}, hours{};
};

struct GuessingGame {  // DIG_HELPVIEW: against a partner, or a riot. How it ends is known before it begins
    PackItem partner{};
    bool won{};
    std::int32_t riot{};  // its kind; 0: it is the partner
};
struct RescueResult {  // DIG_HELPOVER
    bool won{};
};
struct PartnerResult {    // DIG_HELPOVER
    std::int32_t game{};  // see `PartnerRoundAsk::Game`
    bool won{};
};
