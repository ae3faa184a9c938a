// Three meals a day, each for those who come in time.
#include "message/meals.hpp"

#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t meals = 1002;  // `done` of its page: on which day he had each of them last
constexpr std::int64_t stamina = 50;

const Table<MealRow>& menu() {
    struct Tables {
        Table<MealRow> meals;
    };
    return engine().files().kept<Tables>().meals;
}

struct NextMeal {
    const MealRow& meal;
    bool isServed{};
    std::int64_t changesIn{};  // seconds
};
// Takes the first meal that is neither over nor eaten today, so it relies on the menu being in the
// order of the day.
NextMeal nextMeal(Player& player) {
    const std::int64_t now = GameServer::now(), time = secondOfDay(now);
    const auto secondAt = [](const std::vector<std::int32_t>& clock) {
        return clock.at(0) * anHour + clock.at(1) * aMinute;
    };
    for (const MealRow& meal : menu()) {
        const std::int64_t begins = secondAt(meal.actTime.at(0)), ends = secondAt(meal.actTime.at(1));
        if (time >= ends || pageOf(player, meals).done[meal.id] == player.today()) continue;
        // Counts to the end of a meal being served, else to its beginning. For a meal from 12:00
        // to 14:00, 11:00 gives 3600 seconds of waiting and 13:00 gives 3600 until it is gone.
        return {meal, time >= begins, (time >= begins ? ends : begins) - time};
    }
    const MealRow& first = *menu().begin();
    // The rest of today plus the time of the first meal: at 22:00, with that meal at 12:00, 7200 +
    // 43200 = 50400 seconds.
    return {first, false, nextMidnight(now) - now + secondAt(first.actTime.at(0))};  // tomorrow
}

void eat(Session& s, const EatAsk&) {
    Player& player = s.player();
    const NextMeal next = nextMeal(player);
    if (!next.isServed) return s.refuse<EatReply>(status::notYet);
    // Must be written before nextMeal is asked again for the reply, or the meal just eaten would
    // be named once more.
    pageOf(player, meals).done[next.meal.id] = player.today();
    player.setProperty(property_index::TILI, player.property(property_index::TILI) + stamina);
    s.reply(EatReply{stamina, nextMeal(player).meal.served()});
}

const EventMark mark{meals, property_index::REAND_CHIJI,
                     [](Player& player) -> std::int64_t { return nextMeal(player).isServed; }};

const Handlers kitchen{on<MealAsk>(
                           [](Session& s, const MealAsk&) {
                               const NextMeal next = nextMeal(s.player());
                               s.reply(MealReply{next.isServed, next.changesIn, next.meal.served()});
                           },
                           {property_index::REAND_CHIJI}),
                       on<EatAsk>(eat, {property_index::REAND_CHIJI})};

}  // namespace
