#pragma once
// The guild's shop: what is there by chance, and what can always be had.
#include "message/joined.hpp"

struct GuildStallAsk {
    static constexpr int id = 117201;
    enum Type : std::int32_t { look, others };
    std::int32_t type{};
    std::int32_t amount{};  // without a meaning
    FIELDS(GuildStallAsk, type, amount);
};
struct GuildStallReply {
    static constexpr int id = 517201;
    Joined itemStateList;                                   // row of the goods, 1: it is sold
    std::int64_t remainTime{};                              // seconds until one of the free refreshes comes back
    std::int32_t freeRefreshCount{}, manualRefreshCount{};  // used
    std::int64_t money_gx{};
    FIELDS(GuildStallReply, itemStateList, remainTime, freeRefreshCount, manualRefreshCount, money_gx);
};

struct GuildStallBuyAsk {
    static constexpr int id = 117202;
    std::int32_t index{};  // the goods' row
    std::int32_t amount{1};
    FIELDS(GuildStallBuyAsk, index, amount);
};
struct GuildStallBuyReply {
    static constexpr int id = 517202;
    Joined itemStateList;
    std::int64_t guildPoint{};
    FIELDS(GuildStallBuyReply, itemStateList, guildPoint);
};

struct GuildExchangeAsk {
    static constexpr int id = 117203;
    enum Type : std::int32_t { look, exchange };
    std::int32_t type{}, index{}, amount{};  // index: the goods' row
    FIELDS(GuildExchangeAsk, type, index, amount);
};
struct GuildExchangeReply {
    static constexpr int id = 517203;
    std::map<std::int32_t, std::int32_t> itemStateList;  // how often today, by row
    FIELDS(GuildExchangeReply, itemStateList);
};
