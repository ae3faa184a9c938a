/*
 * Reads island rows by key and turns a start time into seconds left, the number on which the two
 * state checks at the end rest. Times are in seconds and come from the caller.
 */
#include "message/rules/islands.hpp"

#include "platform/engine.hpp"

const IslandTables& islandTables() { return engine().files().kept<IslandTables>(); }

std::int64_t islandSetting(std::string_view name, std::size_t at) {
    const IslandSettingRow* row = islandTables().settings.find(name);
    return row && at < row->value.size() ? row->value[at] : 0;
}

ItemEntries IslandGuardRow::prizes() const {
    ItemEntries items;
    for (const StageAward& award : awards) items.push_back({award.id, award.amount});
    return items;
}

const IslandGuardRow* findGuard(std::int32_t guard, bool isInReview) {
    return (isInReview ? islandTables().guardsInReview : islandTables().guards).find(guard);
}

std::int64_t practiceLeft(const Island& island, std::int64_t now) {
    const IslandPracticeRow* row = islandTables().practices.find(island.islandConfId);
    return row ? row->seconds() - (now - island.startTime) : -1;
}

// Each begun hour costs 10: 1 second gives 10, 3601 seconds give 20, and 0 or less costs nothing.
std::int64_t priceOfHaste(std::int64_t left) {
    constexpr std::int64_t anHour = 3600, ofAnHour = 10;
    return (std::max<std::int64_t>(0, left) + anHour - 1) / anHour * ofAnHour;
}

bool isPracticeOver(const Island& island, std::int64_t now) {
    // Without the row lookup an unknown practice would count as over, as `practiceLeft` gives -1
    // for it. With exactly 0 seconds left it still runs.
    return island.state == island::practising && islandTables().practices.find(island.islandConfId) &&
           practiceLeft(island, now) < 0;
}

bool waitsForPlayer(const Island& island, std::int64_t now) {
    return island.state == island::idle || island.state == island::lost || isPracticeOver(island, now);
}
