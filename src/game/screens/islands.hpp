#pragma once
// What the screens of the practice islands are opened with. Partners play some of its games, too.
#include <functional>

#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(DIG_CHALLENGE, "dig.DigChallengeView")
VIEW_NAME(DIG_CHOOSE, "dig.Dig_SetViewChoose")
VIEW_NAME(DIG_FRIEND, "dig.DigFriend")
VIEW_NAME(DIG_FRIENDLIST, "dig.Dig_FriendList")
VIEW_NAME(DIG_HELPOVER, "dig.Dig_HelpOver")
VIEW_NAME(DIG_HELPTIPS, "dig.DigHelpTips", "Dig_HelpOver")
VIEW_NAME(DIG_HELPVIEW, "dig.DigHelpView")
VIEW_NAME(DIG_JIASU_SECOND, "dig.Dig_JiaSuview")
VIEW_NAME(DIG_JING, "dig.DigOneJingView")
VIEW_NAME(DIG_MIAN, "dig.DigMainFrame")
VIEW_NAME(DIG_PROGRESS, "dig.DigProgressView")
VIEW_NAME(DIG_SEARCH, "dig.Dig_SearchView")
VIEW_NAME(DIG_SET, "dig.DigSetView")
VIEW_NAME(DIG_SET_CARD, "dig.DigOneCardView")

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
