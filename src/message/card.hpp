#pragma once
// Messages about cards.
#include "message/record.hpp"

struct CardBonds {
    std::int32_t mid{};                              // the card's item id
    std::map<std::int32_t, std::int32_t> activeMap;  // its bonds that are active
    std::int32_t feelExtExp{}, feelLev{};            // partner affection
    FIELDS(CardBonds, mid, activeMap, feelExtExp, feelLev);
};
struct CardBondsAsk {
    static constexpr int id = 101401;
    FIELDS(CardBondsAsk);
};
struct CardBondsReply {
    static constexpr int id = 501401;
    std::vector<CardBonds> qmInfos;
    std::vector<std::int32_t> tjList;  // every card the role has owned
    FIELDS(CardBondsReply, qmInfos, tjList);
};
