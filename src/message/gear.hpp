#pragma once
// Requests that change equipment. A worn piece is named by its place, others by their slot in the bag; how they have
// changed follows as a push.
#include "message/record.hpp"

struct WearAsk {
    static constexpr int id = 108001;
    std::int32_t index{};    // the place where it is to be worn
    std::int32_t toIndex{};  // the piece
    FIELDS(WearAsk, index, toIndex);
};
struct WearReply {
    static constexpr int id = 508001;
    FIELDS(WearReply);
};

struct StrengthenAsk {
    static constexpr int id = 108002;
    enum Extent : std::int32_t { once = 1, all };
    std::int32_t index{}, flag{once};
    FIELDS(StrengthenAsk, index, flag);
};
struct StrengthenReply {
    static constexpr int id = 508002;
    std::int32_t index{}, lvl{};
    std::map<std::int32_t, std::int32_t> ups;  // levels gained, by step
    FIELDS(StrengthenReply, index, lvl, ups);
};

struct RefineAsk {
    static constexpr int id = 108003;
    enum Type : std::int32_t {
        spare,    // gear takes in another piece
        polish,   // spirit gear is fed `amount` of one thing
        polishes  // or as much of several as it takes
    };
    std::int32_t amount{}, sourceIndex{}, type{};
    std::vector<std::int32_t> costIndexs;  // in the bag
    FIELDS(RefineAsk, amount, sourceIndex, type, costIndexs);
};
struct RefineReply {
    static constexpr int id = 508003;
    std::int32_t index{};
    FIELDS(RefineReply, index);
};

struct BreakThroughAsk {  // spirit gear
    static constexpr int id = 108017;
    std::int32_t index{};
    std::vector<std::int32_t> costIndex;  // the pieces that are used up; a 0 alone: none
    FIELDS(BreakThroughAsk, index, costIndex);
};
struct BreakThroughReply {
    static constexpr int id = 508017;
    std::int32_t index{}, lvl{};
    FIELDS(BreakThroughReply, index, lvl);
};

struct GearRebirthAsk {
    static constexpr int id = 108005;
    enum Extent : std::int32_t { oneStep, all };
    std::int32_t index{}, opType{};
    FIELDS(GearRebirthAsk, index, opType);
};
struct GearRebirthReply {
    static constexpr int id = 508005;
    std::int32_t index{};
    std::int64_t moneyJb{};  // that comes back
    FIELDS(GearRebirthReply, index, moneyJb);
};
