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

// The same of players who may be on other servers.
struct CompareAcrossAsk {
    static constexpr int id = 123005;
    enum Type : std::int32_t { players = 1, championship = 3 };  // the latter by their places there
    std::int32_t tarType{players};
    Id64 tarAId, tarBId;
    FIELDS(CompareAcrossAsk, tarType, tarAId, tarBId);
};
struct CompareAcrossReply {
    static constexpr int id = 523005;
    TeamSide tarA, tarB;
    FIELDS(CompareAcrossReply, tarA, tarB);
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
// The same of a player on another server. A card without an id: he has left that place.
struct FighterAcrossAsk {
    static constexpr int id = 123012;
    std::int32_t reqType{1}, fIndex{};
    Id64 roleId;
    FIELDS(FighterAcrossAsk, reqType, fIndex, roleId);
};
struct FighterAcrossReply {
    static constexpr int id = 523012;
    TeamCard cardInfo;
    std::vector<PackItem> equipInfos;
    std::vector<Title> titleInfos;
    FIELDS(FighterAcrossReply, cardInfo, equipInfos, titleInfos);
};
