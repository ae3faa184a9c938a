#pragma once
// What the arcane trees ask for and what they give. Screens show these numbers, and the server grants them.
#include "message/arcane.hpp"
#include "message/item.hpp"
#include "message/player.hpp"
#include "message/rules/costs.hpp"
#include "message/tables.hpp"

struct ArcaneTreeRow {
    static constexpr auto table = "arcane_tree_conf";
    std::int32_t id{};
    std::string icon;
    std::int32_t open_player_lev{}, last_used_ml{};  // the points that must be spent in the tree before it
    std::vector<std::int32_t> up_conf;               // its nodes, from the root to the top
    FIELDS(ArcaneTreeRow, id, icon, open_player_lev, last_used_ml, up_conf);
};
struct ArcaneNodeRow {
    static constexpr auto table = "arcane_up";
    std::int32_t id{}, tree_id{};
    std::string name, desc, icon;
    std::int32_t max_lev{}, player_lev{};
    std::vector<Property> parent_levs;  // other nodes, and the level that each must have
    std::string stands;                 // "front", "back": only who stands there gains
    FIELDS(ArcaneNodeRow, id, tree_id, name, desc, icon, max_lev, player_lev, parent_levs, stands);
};
struct ArcaneLevelRow {
    static constexpr auto table = "arcane_up_attr";
    std::int32_t id{};
    std::int64_t cost_jb{}, cost_ml{};  // of the next level
    std::string d_text, x_text;         // what this level gives, and what the next one will
    PropertyMap att;
    FIELDS(ArcaneLevelRow, id, cost_jb, cost_ml, d_text, x_text, att);
};
struct ArcaneGrowthRow {  // how far the door is open
    static constexpr auto table = "arcane_growth";
    std::int32_t id{}, lev{}, next_id{};
    std::int32_t con_levs{};  // that all trees together need for it
    PropertyMap att;
    std::vector<Cost> cost_money;  // of the next
    FIELDS(ArcaneGrowthRow, id, lev, next_id, con_levs, att, cost_money);
};
struct ArcaneTables {
    Table<ArcaneTreeRow> trees;
    Table<ArcaneNodeRow> nodes;
    Table<ArcaneLevelRow> levels;
    Table<ArcaneGrowthRow> door;
};
const ArcaneTables& arcaneTables();

std::int32_t levelIn(const ArcaneLevels& levels, std::int32_t id);
const ArcaneLevelRow* arcaneLevel(std::int32_t node, std::int32_t level);
// Apart from whether its tree is open.
bool canGrow(const ArcaneNodeRow& node, const ArcaneLevels& nodes, std::int64_t playerLevel);

const ArcaneGrowthRow& doorAt(std::int32_t growth);     // the furthest that our table knows up to there
const ArcaneGrowthRow* doorAfter(std::int32_t growth);  // none: it is wide open
bool canOpenFurther(std::int32_t growth, const ArcaneLevels& trees);
bool isDoorReady(std::int32_t growth, const ArcaneLevels& trees, std::int64_t gold);
