/*
 * Describes the messages for sending and grabbing red bags, plus the share record that a grab's
 * reply lists. Each reply's id is its ask's plus 400000, so 118302 goes with 518302. The order
 * inside FIELDS matters, since values given as a list are read by position.
 */
#pragma once
// Red bags: money for whoever is quick.
#include "message/record.hpp"

struct RedBagShare {
    static constexpr std::int32_t luckiest = 2;
    Id64 roleId;
    std::string roleName;
    std::int32_t roleIcon{};
    std::int64_t moneyZs{};
    std::int32_t flag{};
    FIELDS(RedBagShare, roleId, roleName, roleIcon, moneyZs, flag);
};

struct SendRedBagAsk {
    static constexpr int id = 118301;
    std::int32_t mId{}, index{};
    std::string contentStr;
    FIELDS(SendRedBagAsk, mId, index, contentStr);
};
struct SendRedBagReply {
    static constexpr int id = 518301;
    enum Refusal : int { noGuild = 22100009 };
    FIELDS(SendRedBagReply);
};

struct GrabAsk {
    static constexpr int id = 118302;
    Id64 hbId;
    FIELDS(GrabAsk, hbId);
};
struct GrabReply {
    static constexpr int id = 518302;
    // Counts on from 1, so got is 4; a value inserted earlier would shift those behind it.
    enum Outcome : std::int32_t { hadOne = 1, empty, nothing, got };
    enum Refusal : int { gone = 20010114 };
    Id64 hbId;
    std::int32_t flag{}, mId{};
    std::int64_t moneyZs{};
    std::vector<RedBagShare> awards;
    FIELDS(GrabReply, hbId, flag, mId, moneyZs, awards);
};
