#pragma once
// Meals (1002): three times a day there is stamina for whoever comes in time.
#include "message/record.hpp"
#include "message/texts.hpp"

namespace property_index {
enum : std::int32_t { REAND_CHIJI = 40601 };  // claim-stamina activity (1002): 1 claimable, 0 not
}

struct MealRow {
    static constexpr auto table = "eatChicken_conf";
    std::int32_t id{};
    std::vector<std::vector<std::int32_t>> actTime;  // from and to, each an hour and a minute
    FIELDS(MealRow, id, actTime);

    std::string served() const {  // "12:00-14:00"
        const auto &from = actTime.at(0), &to = actTime.at(1);
        return formatText("%02d:%02d-%02d:%02d", {from.at(0), from.at(1), to.at(0), to.at(1)});
    }
};

struct MealAsk {
    static constexpr int id = 116031;
    FIELDS(MealAsk);
};
struct MealReply {
    static constexpr int id = 516031;
    std::int32_t isGet{};     // 1: it can be eaten now
    std::int64_t lastTime{};  // until that changes
    std::string timeTips;     // when the next one is served
    FIELDS(MealReply, isGet, lastTime, timeTips);
};
struct EatAsk {
    static constexpr int id = 116032;
    FIELDS(EatAsk);
};
struct EatReply {
    static constexpr int id = 516032;
    std::int64_t pointValue{};  // stamina
    std::string timeTips;
    std::int32_t isGet{};
    FIELDS(EatReply, pointValue, timeTips, isGet);
};
