#pragma once
// For those who were away: seven days with tasks, gifts and a shop of their own (3019), and a gift on each day (1022).
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    OLDPLAYER = 40748,       // returning player activity (1022)
    OLDMAN_OPEN = 40907,     // returning player activity (3019) open: 1 open
    OLDMAN_TASK = 40908,     // returning player activity (3019), task page
    OLDMAN_WELFARE = 40909,  // returning player activity (3019), welfare page
    OLDMAN_CZ = 40910,       // returning player activity (3019), recharge page
};
}

struct HomecomingRow {
    std::int32_t id{};
    std::string title;
    std::int32_t type{}, percent{};  // of a task: what counts, and its share of the experience that was missed
    std::int32_t count{};            // how often it has to be done, or can be bought; of a gift: after so many days
    std::int64_t gold{};             // diamonds: what it costs, or what must have been recharged
    ItemEntries awards;
    FIELDS(HomecomingRow, id, title, type, percent, count, gold, awards);
};

template <int request>
struct HomecomingPage {
    struct Ask {
        static constexpr int id = request;
        enum Type : std::int32_t { claim = 1, state };
        std::int32_t reqType{state}, index{}, count{};
        FIELDS(Ask, reqType, index, count);
    };
};
struct HomecomingState {
    std::map<std::int32_t, std::int32_t> signMap;  // by row; see the pages
    std::int32_t loginDay{};                       // days on which he was here since
    ItemEntries items;
    FIELDS(HomecomingState, signMap, loginDay, items);
};
struct HomecomingTasks : HomecomingPage<116219> {
    static constexpr auto table = "act_oldman_task";
    enum Sign : std::int32_t { open, waiting, taken };
    struct Reply : HomecomingState {
        static constexpr int id = 516219;
        std::int32_t offLineDay{};  // for how many days he was away
        FIELDS(Reply, signMap, loginDay, offLineDay, items);
    };
};
struct HomecomingGifts : HomecomingPage<116221> {
    static constexpr auto table = "act_oldman_welfare";
    enum Sign : std::int32_t { open, taken };
    struct Reply : HomecomingState {
        static constexpr int id = 516221;
        FIELDS(Reply, signMap, loginDay, items);
    };
};
struct HomecomingShop : HomecomingPage<116220> {  // its signs: how often each was bought
    static constexpr auto table = "act_oldman_shop";
    struct Reply : HomecomingState {
        static constexpr int id = 516220;
        FIELDS(Reply, signMap, loginDay, items);
    };
};
struct HomecomingRecharge : HomecomingPage<116222> {
    static constexpr auto table = "act_oldman_cz";
    enum Sign : std::int32_t { open, taken };
    struct Reply : HomecomingState {
        static constexpr int id = 516222;
        std::int64_t czZs{};  // diamonds that he has recharged
        FIELDS(Reply, signMap, loginDay, czZs, items);
    };
};

struct OldFriendRow {
    static constexpr auto table = "act_old_player_come_back";
    std::int32_t id{};  // the day
    ItemEntries itemList;
    FIELDS(OldFriendRow, id, itemList);
};
struct OldFriendAsk {
    static constexpr int id = 116167;
    FIELDS(OldFriendAsk);
};
struct OldFriendReply {
    static constexpr int id = 516167;
    std::vector<std::int32_t> itemStateList;  // 1: taken
    std::int32_t comeBackDay{};
    FIELDS(OldFriendReply, itemStateList, comeBackDay);
};
struct OldFriendClaimAsk {
    static constexpr int id = 116168;
    std::int32_t itemIndex{};  // the day
    FIELDS(OldFriendClaimAsk, itemIndex);
};
struct OldFriendClaimReply {
    static constexpr int id = 516168;
    std::vector<std::int32_t> itemStateList;
    std::int32_t comeBackDay{};
    FIELDS(OldFriendClaimReply, itemStateList, comeBackDay);
};
