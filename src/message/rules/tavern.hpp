#pragma once
// What a drink for a stranger costs, and when one is on the house.
#include "message/tavern.hpp"

struct TavernRules {
    ItemId ticket{};
    std::int64_t price{}, priceOfTen{};           // in diamonds
    std::int32_t freeTicketDraws{}, freeDraws{};  // a day: by ticket, by diamonds
    std::int64_t pause{};                         // seconds from one free draw by ticket to the next
};
const TavernRules& tavernRules();

std::int32_t freeTicketDraws(const DrawReply& state);     // left today
std::int64_t nextFreeTicketDraw(const DrawReply& state);  // server time from which the next one can be had
bool isTicketDrawFree(const DrawReply& state, std::int64_t now);
std::int32_t freeDiamondDraws(const DrawReply& state);
