/*
 * Answers what arcane nodes and the door need, from the tables that the engine's files keep and
 * the levels that the caller passes in.
 */
#include "message/rules/arcane.hpp"

#include "platform/engine.hpp"

const ArcaneTables& arcaneTables() { return engine().files().kept<ArcaneTables>(); }

std::int32_t levelIn(const ArcaneLevels& levels, std::int32_t id) {
    const auto found = levels.find(id);
    return found == levels.end() ? 0 : found->second;
}

const ArcaneLevelRow* arcaneLevel(std::int32_t node, std::int32_t level) {
    // Node 12 at level 3 is row 1203, so levels must stay below 100 to keep nodes apart.
    return arcaneTables().levels.find(std::int64_t{node} * 100 + level);
}

// A parent's type is a node id and its value the level needed; without parents, the player's level
// alone decides.
bool canGrow(const ArcaneNodeRow& node, const ArcaneLevels& nodes, std::int64_t playerLevel) {
    return playerLevel >= node.player_lev && std::ranges::all_of(node.parent_levs, [&](const Property& parent) {
               return levelIn(nodes, parent.type) >= parent.value;
           });
}

// Relies on rows ascending by lev, and on at least one: with 0, 10 and 20, growth 15 gives 10. The
// first row holds even below its own lev.
const ArcaneGrowthRow& doorAt(std::int32_t growth) {
    const ArcaneGrowthRow* last = nullptr;
    for (const ArcaneGrowthRow& row : arcaneTables().door)
        if (!last || row.lev <= growth) last = &row;
    return *last;
}

const ArcaneGrowthRow* doorAfter(std::int32_t growth) { return arcaneTables().door.find(doorAt(growth).next_id); }

bool canOpenFurther(std::int32_t growth, const ArcaneLevels& trees) {
    std::int64_t total = 0;
    for (const auto& [tree, level] : trees) total += level;
    const ArcaneGrowthRow* next = doorAfter(growth);
    return next && total >= next->con_levs;
}

bool isDoorReady(std::int32_t growth, const ArcaneLevels& trees, std::int64_t gold) {
    // The levels needed stand in the next row, but the price of reaching it stands in the current
    // one.
    return canOpenFurther(growth, trees) &&
           std::ranges::all_of(doorAt(growth).cost_money, [=](const Cost& cost) { return cost.amount <= gold; });
}
