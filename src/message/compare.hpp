#pragma once
// The line-ups of two players, for whoever wants to see them side by side.
#include "message/team_side.hpp"
#include "message/title.hpp"

struct CompareAsk {
    static constexpr int id = 101201;
    Id64 tarAId, tarBId;
    FIELDS(CompareAsk, tarAId, tarBId);
};
struct CompareReply {
    static constexpr int id = 501201;
    TeamSide tarA, tarB;
    FIELDS(CompareReply, tarA, tarB);
};

// One of the fighters there, with what he wears.
struct FighterAsk {
    static constexpr int id = 101202;
    enum Where : std::int32_t { arena = 1, anywhere };
    std::int32_t fIndex{};  // his place in the line-up
    Id64 roleId;
    std::int32_t reqType{anywhere};
    FIELDS(FighterAsk, fIndex, roleId, reqType);
};
struct FighterReply {
    static constexpr int id = 501202;
    TeamCard cardInfo;
    std::vector<PackItem> equipInfos;
    std::vector<Title> titleInfos;
    FIELDS(FighterReply, cardInfo, equipInfos, titleInfos);
};
