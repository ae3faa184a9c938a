#pragma once
// What the tournament hands out and sells, and how long each of its phases takes.
#include "message/item.hpp"
#include "message/tables.hpp"
#include "platform/value.hpp"

struct TournamentAwardRow {  // by the lowest place that has it; 16: everybody else who took part
    static constexpr auto table = "vqnt_awards";
    std::int32_t id{};
    Value name;
    ItemEntries items;
    FIELDS(TournamentAwardRow, id, name, items);
};
struct TournamentStakesRow {  // by how many are left
    static constexpr auto table = "vqnt_jingcai";
    std::int32_t id{};
    std::vector<std::int64_t> money_jbs;
    FIELDS(TournamentStakesRow, id, money_jbs);
};
struct TournamentShopRow {
    static constexpr auto table = "vqnt_shop";
    std::int32_t id{};
    std::string dec, src;
    FIELDS(TournamentShopRow, id, dec, src);
};
struct TournamentGoodsRow {
    static constexpr auto table = "vqnt_shopitem";
    std::int32_t id{}, shopid{}, sort{};
    ItemId itemid{};
    std::int32_t type{};
    std::int64_t buyprice{}, oldprice{};
    FIELDS(TournamentGoodsRow, id, shopid, sort, itemid, type, buyprice, oldprice);
};
struct ThanksRow {  // how those are thanked who praise the champion, and what that brings him
    static constexpr auto table = "vqnt_winner";
    std::int32_t id{};
    std::int64_t cost{};
    std::int32_t type{};
    std::int64_t zan_jb{};
    ItemEntries reward;
    FIELDS(ThanksRow, id, cost, type, zan_jb, reward);
};

// Places share shops and titles: the first, the second, 3 and 4, 5 to 8, and all others. From 1.
std::int32_t leagueOf(std::int32_t place);
inline constexpr std::int32_t lastLeague = 5;
std::int32_t tournamentTitle(std::int32_t league);  // 0: none
