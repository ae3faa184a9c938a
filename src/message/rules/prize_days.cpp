/*
 * Builds the prizes that are won one a day: the event selects a configured list, and each entry,
 * holding item, amount and weight in that order, becomes one prize in the order of the list.
 */
#include "message/rules/prize_days.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"

namespace {

struct FestivalSignInRow {
    std::int32_t id{};
    Value signConf;
    FIELDS(FestivalSignInRow, id, signConf);
};

const Value& prizeListOf(std::int32_t event) {
    if (event == FestivalPrizeDays::event) return (*Table<FestivalSignInRow>("double_sign").begin()).signConf;
    return eventValue("yunyingqiandao");
}

}  // namespace

std::vector<DayPrize> dayPrizes(std::int32_t event) {
    std::vector<DayPrize> prizes;
    for (const Value& one : prizeListOf(event).list())
        prizes.push_back({{.mId = static_cast<ItemId>(one[0].integer()), .amount = one[1].integer()},
                          static_cast<std::int32_t>(one[2].integer(1))});
    return prizes;
}
