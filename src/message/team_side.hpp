#pragma once
// A player as others see him: his line-up, and how strong it is.
#include "message/item.hpp"

struct TeamCard {
    std::int32_t index{}, mId{};
    PropertyMap propertys;
    std::vector<std::int32_t> qmList;  // its active bonds
    FIELDS(TeamCard, index, mId, propertys, qmList);
};

struct TeamSide {
    // These don't travel: who is meant knows whoever has asked.
    Id64 roleId;
    std::int32_t vipIcon{};  // the head code

    std::string tarName;
    std::int32_t tarLvl{};
    std::int64_t tarPower{};
    std::vector<TeamCard> tarCards;  // in the order of their slots
    std::vector<TeamCard> tarXhbs;   // those that help
    FIELDS(TeamSide, tarName, tarLvl, tarPower, tarCards, tarXhbs);
};
