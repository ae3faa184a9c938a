#pragma once
// The guild's game of cups: nine prizes lie on a table, and cups come down over them.
#include "message/joined.hpp"

namespace property_index {
enum : std::int32_t { SCIENCE_RESET = 40778 };  // guild research resets
}

struct ResearchAsk {
    static constexpr int id = 117701;
    enum Type : std::int32_t { look, reset, uncover };
    std::int32_t type{}, index{};  // index: the cup, from 1; -1 for a reset
    FIELDS(ResearchAsk, type, index);
};
struct ResearchReply {
    static constexpr int id = 517701;
    std::int32_t freeResetCount{};  // used today
    Joined itemList;                // by cup: the prize, and 1 when it is uncovered
    FIELDS(ResearchReply, freeResetCount, itemList);
};

struct ResearchRecord {
    std::int32_t round{};  // the player's first table, second, ...
    Joined itemList;       // what he won there, and how much
    FIELDS(ResearchRecord, round, itemList);
};
struct ResearchRecordsAsk {
    static constexpr int id = 117702;
    FIELDS(ResearchRecordsAsk);
};
struct ResearchRecordsReply {
    static constexpr int id = 517702;
    std::vector<ResearchRecord> guildRecords;
    FIELDS(ResearchRecordsReply, guildRecords);
};
