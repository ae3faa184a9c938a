#pragma once
// A ladder of draws: each costs some diamonds and gives them back several times over. The next one takes its time, and
// higher VIP levels get more of it, also afterwards.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t { ATT_40791 = 40791 };  // diamond draw activity (1038): above 0 dot
}

struct DiamondDrawsAsk {
    static constexpr int id = 116196;
    FIELDS(DiamondDrawsAsk);
};
struct DiamondDrawsReply {
    static constexpr int id = 516196;
    std::int32_t count{};         // draws made
    std::int64_t coolDownTime{};  // seconds until the next
    FIELDS(DiamondDrawsReply, count, coolDownTime);
};
struct DiamondDrawAsk {
    static constexpr int id = 116197;
    FIELDS(DiamondDrawAsk);
};
struct DiamondDrawReply {
    static constexpr int id = 516197;
    std::int64_t diamond{}, exDiamond{};  // all of it, and how much of that a VIP gets on top
    std::int32_t multiple{};              // of the price, in hundredths
    std::int64_t coolDownTime{};
    std::int32_t count{};
    FIELDS(DiamondDrawReply, diamond, exDiamond, multiple, coolDownTime, count);
};

struct DiamondRecord {
    enum State : std::int32_t { needsVip = 1, ready, taken };
    std::int32_t count{}, multiple{};
    std::int64_t diamond{}, extDiamond{};
    std::int32_t state{};  // of what a VIP gets on top
    FIELDS(DiamondRecord, count, multiple, diamond, extDiamond, state);
};
struct DiamondRecordsAsk {
    static constexpr int id = 116198;
    std::int32_t type{}, count{};  // 0 and the draws made; 1: takes what that draw has on top
    FIELDS(DiamondRecordsAsk, type, count);
};
struct DiamondRecordsReply {
    static constexpr int id = 516198;
    std::vector<DiamondRecord> recordList;
    FIELDS(DiamondRecordsReply, recordList);
};

struct DiamondDrawRow {
    static constexpr auto table = "act_diamond_lottery";
    struct Chance {
        std::int32_t multiple{}, from{}, to{}, weight{};
        FIELDS(Chance, multiple, from, to, weight);
    };
    std::int32_t id{}, costDiamond{}, coolDownTime{}, vipLevel{}, vipExType{};  // the draw; `vipExType`: times as much
    std::vector<Chance> ratio;
    FIELDS(DiamondDrawRow, id, costDiamond, coolDownTime, vipLevel, vipExType, ratio);
};
