#pragma once
// The line-ups of two players, for whoever wants to see them side by side.
#include "message/team_side.hpp"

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
