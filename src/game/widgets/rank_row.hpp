#pragma once
// A place of a ranking, in a <RankRow>: who stands there, and what counts. With a row "items" also what it is worth.
#include "message/item.hpp"
#include "platform/node.hpp"

struct RankRow {
    std::int64_t place{};  // 0: not ranked
    std::int64_t head{};   // its head code
    std::string name{};    // "": nobody yet
    std::string below{};   // a guild
    std::string value{};
    ItemEntries items{};
};
void showRankRow(Node& row, const RankRow& rank);
