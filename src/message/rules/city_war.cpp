/*
 * Answers questions about the city war from its tables and settings: how fast a city scores, how
 * long it stays at peace, what veins yield and hold, which award a rank gets. Vein sums go through
 * one lookup that turns a vein and a level into a row, and leave out veins that are not active.
 * Battles are turned into a line of text and back, so both directions must agree on the order of
 * the parts.
 */
#include "message/rules/city_war.hpp"

#include <ranges>

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"

const CityWarTables& cityWarTables() { return engine().files().kept<CityWarTables>(); }
const Value& cityWarRule(std::string_view name) { return setting("wszd_global", name); }

CityWarHours cityWarHours() {
    const Value& hours = cityWarRule("time_conf");
    return {hours[0].integer(), hours[1].integer()};
}

std::int64_t scoreSpeed(std::int32_t city, std::int64_t held) {
    const CityRow* row = cityWarTables().cities.find(city);
    const auto& percents = cityWarRule("citys_score_coef").list();
    // Holding nothing must end here, or the index below would be -1.
    if (!row || held < 1 || percents.empty()) return 0;
    // The list goes by the number of cities held, and its last percentage serves for all beyond:
    // with {100, 80}, holding 3 takes 80. A speed of 500 then gives 400; fractions are cut off.
    return row->score_speed * percents[static_cast<std::size_t>(std::min(held, std::ssize(percents)) - 1)].integer() /
           100;
}

std::int64_t peaceLeft(std::int32_t city, std::int64_t takenAt, std::int64_t now) {
    const CityRow* row = cityWarTables().cities.find(city);
    return row ? leftUntil(takenAt + row->time, row->time, now) : 0;
}

// --- veins ---

namespace {

template <class Level>
const Level* levelOf(const Table<Level>& levels, std::int32_t VeinRow::*first, std::int32_t vein, std::int32_t level) {
    // Levels of a vein lie in a row from its first id on: if that is 201, level 3 is 203. The
    // bound keeps a level above 100 from reaching rows past the vein's own hundred.
    constexpr std::int32_t idsOfOne = 100;
    const VeinRow* row = cityWarTables().veins.find(vein);
    return row && level >= 1 && level <= idsOfOne ? levels.find(row->*first + level - 1) : nullptr;
}

template <class Level, class Sum>
Sum sumOf(const std::vector<Vein>& veins, const Level* (*levelOfVein)(std::int32_t, std::int32_t),
          std::int32_t Vein::*level, Sum Level::*value) {
    Sum sum{};
    for (const Vein& vein : veins)
        if (const Level* row = vein.active ? levelOfVein(vein.lmId, vein.*level) : nullptr) sum += row->*value;
    return sum;
}

}  // namespace

const VeinSpeedRow* veinSpeed(std::int32_t vein, std::int32_t level) {
    return levelOf(cityWarTables().speeds, &VeinRow::speed_conf, vein, level);
}
const VeinStoreRow* veinStore(std::int32_t vein, std::int32_t level) {
    return levelOf(cityWarTables().stores, &VeinRow::store_conf, vein, level);
}
std::int64_t powerSpeed(const std::vector<Vein>& veins) {
    return sumOf(veins, veinSpeed, &Vein::speedLev, &VeinSpeedRow::speed);
}
std::int64_t storeOf(const std::vector<Vein>& veins) {
    return sumOf(veins, veinStore, &Vein::storeLev, &VeinStoreRow::max);
}

// --- ranks ---

const CityRankRow* cityRankAward(std::int32_t rank) {
    for (const CityRankRow& award : cityWarTables().ranks)
        if (award.holds(rank)) return &award;
    return nullptr;
}

std::int32_t nextRankTarget(std::int32_t rank) {
    const CityRankRow* award = cityRankAward(rank);
    if (!award) return 0;
    if (!cityRankAward(rank + 1)) return rank;  // the last one is glad to be there at all
    // The place just ahead of the band: from 11 to 20 the target is 10. In the top band this would
    // be 0, so it stays at 1.
    return std::max(1, award->rank_range.front() - 1);
}

// --- battles ---

std::string CityBattle::written() const {
    const auto side = [](const Side& one) {
        std::string name = one.name;
        // A '#' within a name would add a part, and `read` turns down any line that does not have
        // exactly ten.
        std::ranges::replace(name, '#', ' ');
        return text("#", name, "#", one.before, "#", one.after);
    };
    return text("1#", time, "#", cityId, side(attacker), side(defender), "#", won ? 1 : 0);
}

std::optional<CityBattle> CityBattle::read(std::string_view event) {
    constexpr std::size_t all = 10;
    std::vector<std::string> parts;
    for (const auto part : event | std::views::split('#')) parts.emplace_back(part.begin(), part.end());
    if (parts.size() != all) return {};
    const auto number = [&](std::size_t part) { return parseInteger(parts[part]).value_or(0); };
    const auto side = [&](std::size_t first) { return Side{parts[first], number(first + 1), number(first + 2)}; };
    // Part 0 is the leading 1 and is not looked at; each side takes three parts, from 3 and from
    // 6. A number that cannot be parsed becomes 0 and does not reject the line.
    return CityBattle{number(1), static_cast<std::int32_t>(number(2)), side(3), side(6), number(9) > 0};
}
