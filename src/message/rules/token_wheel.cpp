/*
 * Turns the settings of the wheels into fields and token costs. The festival wheel has a table of
 * its own, while all other events share one setting.
 */
#include "message/rules/token_wheel.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"

namespace {

struct FestivalWheelRow {
    std::int32_t id{};
    Value lotteryConf;
    FIELDS(FestivalWheelRow, id, lotteryConf);
};

const Value& fieldsOf(std::int32_t event) {
    if (event == FestivalWheel::event) return (*Table<FestivalWheelRow>("double_chou").begin()).lotteryConf;
    return eventValue("lotteryConf");
}

}  // namespace

std::vector<WheelField> wheelFields(std::int32_t event) {
    constexpr int weight = 4;
    std::vector<WheelField> fields;
    // An entry holds the item first, its amount second and its weight fifth: 7, 3, 0, 0, 50 is
    // three of item 7 with weight 50.
    for (const Value& one : fieldsOf(event).list())
        fields.push_back({{.mId = static_cast<ItemId>(one[0].integer()), .amount = one[1].integer()},
                          static_cast<std::int32_t>(one[weight].integer())});
    return fields;
}

std::vector<ItemId> wheelTokens() {
    std::vector<ItemId> tokens;
    for (const Value& token : eventValue("lotteyCost").list()) tokens.push_back(static_cast<ItemId>(token.integer()));
    return tokens;
}
