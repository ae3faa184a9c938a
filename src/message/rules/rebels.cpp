/*
 * Reads the tables of the rebel bosses together with their common rules and answers questions
 * about them. The constructor of the kept object groups the rows by band and unpacks the settings,
 * so the functions below only look things up.
 */
#include "message/rules/rebels.hpp"

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"

namespace {

enum Setting : std::int32_t { level = 1, doubleRewards, attacks = 5, attackTime };

struct Rebels {
    Table<RebelRow> rows{"rebel_boss"};
    Table<RebelRankRow> prizes{"rank_award"};
    Table<RebelChestRow> chests{"rebel_chest"};
    // These point into `rows`, which therefore has to live as long and stay unchanged.
    std::map<std::int32_t, std::vector<const RebelRow*>> byBand;
    RebelRules rules;

    Rebels() {
        for (const RebelRow& row : rows) byBand[row.band()].push_back(&row);
        const auto value = [](Setting id) -> const Value& { return setting("rebel_global", id); };
        rules = {.level = static_cast<std::int32_t>(value(level).integer()),
                 .attacks = static_cast<std::int32_t>(value(attacks).integer()),
                 .attackTime = value(attackTime).integer()};
        for (const Value& window : value(doubleRewards).list())
            rules.doubleRewards.push_back({window[0].integer(), window[1].integer()});
    }
};
const Rebels& rebels() { return engine().files().kept<Rebels>(); }

}  // namespace

// Despite its name the parameter is a whole row id: 302 is a rebel of band 3, whose quality is 4.
const RebelRow* findRebel(std::int32_t color) { return rebels().rows.find(color); }
// Throws for a band without rows, since `at` adds no empty one.
const std::vector<const RebelRow*>& rebelsOf(std::int32_t band) { return rebels().byBand.at(band); }
const Table<RebelChestRow>& rebelChests() { return rebels().chests; }
const RebelRankRow* rebelPrizeAt(std::int32_t rank) {
    for (const RebelRankRow& row : rebels().prizes)
        if (row.rank_range.at(0) <= rank && rank <= row.rank_range.at(1)) return &row;
    return nullptr;
}
const RebelRules& rebelRules() { return rebels().rules; }

bool paysDouble(std::int64_t now) {
    const std::int64_t second = secondOfDay(now);
    // Both ends count here too: a window from 43200 to 50400 pays at noon and still in the second
    // of 14:00.
    return std::ranges::any_of(rebelRules().doubleRewards,
                               [&](const auto& window) { return window[0] <= second && second <= window[1]; });
}
