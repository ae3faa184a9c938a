#pragma once
// Messages about cards.
#include "message/item.hpp"

struct CardBonds {
    std::int32_t mid{};                              // the card's item id
    std::map<std::int32_t, std::int32_t> activeMap;  // its bonds that are active
    std::int32_t feelExtExp{}, feelLev{};            // partner affection
    FIELDS(CardBonds, mid, activeMap, feelExtExp, feelLev);
};

struct SkillLevel {
    std::int32_t skillId{}, level{};
    FIELDS(SkillLevel, skillId, level);
};
struct CardDetail {
    std::int32_t index{}, mId{};
    PropertyMap propertys;
    std::vector<SkillLevel> skillInfo;
    FIELDS(CardDetail, index, mId, propertys, skillInfo);
};
struct CardDetailAsk {
    static constexpr int id = 103004;
    std::int32_t index{};
    FIELDS(CardDetailAsk, index);
};
// Several open screens may hear it: each takes the card that it shows, by its slot.
struct CardDetailReply {
    static constexpr int id = 503004;
    CardDetail itemInfo;
    FIELDS(CardDetailReply, itemInfo);
};

struct ActivateBondAsk {
    static constexpr int id = 103101;
    std::int32_t mid{}, qmId{};
    FIELDS(ActivateBondAsk, mid, qmId);
};
struct ActivateBondReply {
    static constexpr int id = 503101;
    std::int32_t mid{};
    std::map<std::int32_t, std::int32_t> activeMap;
    FIELDS(ActivateBondReply, mid, activeMap);
};

// A card or equipment from its fragments.
struct ComposeAsk {
    static constexpr int id = 104014;
    std::int32_t tarMid{};
    FIELDS(ComposeAsk, tarMid);
};
struct ComposeReply {
    static constexpr int id = 504014;
    std::int32_t tarMid{};
    FIELDS(ComposeReply, tarMid);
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
