// The arcane trees: points and gold make their lights brighter, and with them the whole line-up.
#include "server/arcane.hpp"

#include "message/rules/arcane.hpp"
#include "message/rules/constants.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "server/offers.hpp"

namespace {

// Keeps each player's arcane trees and turns them into added values for the cards in his team.
// Points and gold raise single nodes, the summed levels of the trees open the door further, and a
// reset gives the points back for diamonds. The points spent are kept by tree beside the node
// levels: they help to open the following tree and are what a reset pays out, so both have to
// change together. In the handlers, reckon follows a change of nodes or door, and tell then builds
// the reply from the new state.
struct ArcaneTrees {
    ArcaneLevels nodes;
    std::map<std::int32_t, std::int64_t> spent;  // points, by tree
    std::int32_t growth{};                       // how far the door is open
    FIELDS(ArcaneTrees, nodes, spent, growth);
};
ArcaneTrees& treesOf(Player& player) { return player.state<ArcaneTrees>(); }

// A tree waits for the player's level, and for what he has learnt from the one before it.
bool isOpen(Player& player, const ArcaneTreeRow& tree) {
    // Looking up a tree without an entry adds it with 0. A tree without a predecessor thus
    // compares against 0 and opens by level alone when its last_used_ml is 0.
    return player.level() >= tree.open_player_lev && treesOf(player).spent[tree.id - 1] >= tree.last_used_ml;
}

// The door is judged by these sums: nodes at 3, 2 and 0 count as 5 for their tree.
ArcaneLevels levelsOfTrees(Player& player) {
    ArcaneLevels levels;
    for (const ArcaneTreeRow& tree : arcaneTables().trees)
        for (const std::int32_t node : tree.up_conf) levels[tree.id] += levelIn(treesOf(player).nodes, node);
    return levels;
}

ArcaneState tell(Player& player, std::int32_t about) {
    ArcaneTrees& trees = treesOf(player);
    ArcaneState state{.growthLev = trees.growth,
                      .mfTreeLevMap = levelsOfTrees(player),
                      .ml = player.money(money::charm),
                      .costMlSum = 0};
    for (const ArcaneTreeRow& tree : arcaneTables().trees) {
        state.mfSignMap[tree.id] = isOpen(player, tree);
        state.typeCostMlMap[tree.id] = trees.spent[tree.id];
        *state.costMlSum += trees.spent[tree.id];
        // Single node levels are sent for the tree asked about alone; the others report only sums.
        if (tree.id == about)
            for (const std::int32_t node : tree.up_conf) state.mfTree[node] = levelIn(trees.nodes, node);
    }
    return state;
}

// --- a light more ---

std::vector<Cost> priceOf(const ArcaneLevelRow& level) {
    return {{money::charm, level.cost_ml}, {money::gold, level.cost_jb}};
}

int growthFault(Player& player, const ArcaneNodeRow& node) {
    const std::int32_t level = levelIn(treesOf(player).nodes, node.id);
    // Asked first, because the row at the current level holds the price of the next step: at level
    // 4 that is row 4, and at max_lev there is no step left to pay for.
    if (level >= node.max_lev) return status::usedUp;
    const ArcaneTreeRow* tree = arcaneTables().trees.find(node.tree_id);
    if (!tree || !isOpen(player, *tree) || !canGrow(node, treesOf(player).nodes, player.level())) return status::notYet;
    return costsFault(player, priceOf(*arcaneLevel(node.id, level)));
}

void grow(Session& s, const ArcaneNodeAsk& ask) {
    Player& player = s.player();
    const ArcaneNodeRow* node = arcaneTables().nodes.find(ask.mfId);
    if (!node) return s.refuse<ArcaneNodeReply>(status::notUsable);
    if (const int fault = growthFault(player, *node)) return s.refuse<ArcaneNodeReply>(fault);
    std::int32_t& level = treesOf(player).nodes[node->id];
    // Has to be taken before level rises, or the cost of the following step would be charged.
    // growthFault has already checked this same price, so the result of charge isn't looked at.
    const ArcaneLevelRow& step = *arcaneLevel(node->id, level);
    charge(player, priceOf(step));
    treesOf(player).spent[node->tree_id] += step.cost_ml;
    ++level;
    reckon(player);
    s.reply(ArcaneNodeReply{tell(player, node->tree_id)});
}

// All points come back; the gold doesn't, and the door stays where it is.
void reset(Session& s, const ArcaneResetAsk& ask) {
    Player& player = s.player();
    const Value& gates = constant("mf_cz_levs");
    // Either gate is enough: he is refused only when both his vip and his level are too low.
    if (player.role().vip < gates[0].integer() && player.level() < gates[1].integer())
        return s.refuse<ArcaneResetReply>(status::notYet);
    std::int64_t points = 0;
    for (const auto& [tree, spent] : treesOf(player).spent) points += spent;
    // Comes before the charge, so nobody pays diamonds to reset nothing.
    if (points == 0) return s.refuse<ArcaneResetReply>(status::notUsable);
    if (const int fault = charge(player, {{money::diamonds, constant("mf_cz_cost").integer()}}))
        return s.refuse<ArcaneResetReply>(fault);
    // Nodes and spent start empty again, which is why points was summed earlier: 300 and 200 spent
    // give 500 back. The old growth is read before the assignment replaces it.
    treesOf(player) = {.growth = treesOf(player).growth};
    player.earn(money::charm, points);
    reckon(player);
    s.reply(ArcaneResetReply{tell(player, ask.mfType)});
}

// --- the door ---

void openFurther(Session& s, const ArcaneDoorAsk&) {
    Player& player = s.player();
    std::int32_t& growth = treesOf(player).growth;
    if (!canOpenFurther(growth, levelsOfTrees(player))) return s.refuse<ArcaneDoorReply>(status::notYet);
    if (const int fault = charge(player, doorAt(growth).cost_money)) return s.refuse<ArcaneDoorReply>(fault);
    // The row of the current door holds the price, the row after it the new lev. canOpenFurther
    // has to hold first, as there must be a next door.
    growth = doorAfter(growth)->lev;
    reckon(player);
    s.reply(ArcaneDoorReply{tell(player, 1)});
}

// --- what it gives ---

bool reaches(const ArcaneNodeRow& node, const PackItem& card) {
    constexpr std::int64_t lastInFront = 3;
    // A node for the front reaches cell 3 but not cell 4; any other non-empty stands works the
    // other way round.
    return node.stands.empty() || (node.stands == "front") == (card.property(item_property::GRID_CELL) <= lastInFront);
}

const Growth learnt{[](Player& player, const PackItem& card, PropertyMap& values) {
    if (card.property(item_property::TEAM_SLOT) <= 0) return;
    for (const auto& [id, level] : treesOf(player).nodes)
        if (const ArcaneNodeRow* node = arcaneTables().nodes.find(id); node && reaches(*node, card))
            addGift(values, arcaneLevel(id, level)->att);
    // The door gives to every card in the team, wherever it stands.
    addGift(values, doorAt(treesOf(player).growth).att);
}};

// --- what waits ---

bool somethingWaits(Player& player) {
    if (!hasOpened(player, "arcane.ArcaneView")) return false;
    if (isDoorReady(treesOf(player).growth, levelsOfTrees(player), player.money(money::gold))) return true;
    // growthFault checks the price too, so a node he can't pay for doesn't count as waiting.
    for (const ArcaneNodeRow& node : arcaneTables().nodes)
        if (growthFault(player, node) == 0) return true;
    return false;
}
const Updates mark{[](Player& player) {
    const std::int64_t waits = somethingWaits(player);
    // Written only on a change, so a check with the same outcome leaves the property untouched.
    if (player.property(property_index::MIFA_RESET) != waits) player.setProperty(property_index::MIFA_RESET, waits);
}};

const SeasonedPlayers wise{[](Player& player) {
    // learn doesn't reckon by itself, so reckon has to follow here.
    learn(player, player.level());
    player.earn(money::charm, 4000);
    reckon(player);
}};

const OpensWithLevel later{"arcane.ArcaneView", {ArcaneNodeAsk::id, ArcaneResetAsk::id, ArcaneDoorAsk::id}};
const Handlers arcane{
    on<ArcaneAsk>([](Session& s, const ArcaneAsk& ask) { s.reply(ArcaneReply{tell(s.player(), ask.mfType)}); }),
    on<ArcaneNodeAsk>(grow),
    on<ArcaneResetAsk>(reset),
    on<ArcaneDoorAsk>(openFurther),
};

}  // namespace

// Expects trees that are still empty: node levels are set, but points are added to spent, so a
// second call would count them twice. The door comes last because it depends on the levels given
// in the loop.
void learn(Player& player, std::int64_t level) {
    ArcaneTrees& trees = treesOf(player);
    for (const ArcaneTreeRow& tree : arcaneTables().trees) {
        // Level 60 in a tree that opens at 30 gives 12; its nodes then get 12, 9, 6 and 3, each
        // capped by max_lev. Less than 3 levels past the opening, the result is below 1 and the
        // tree gets nothing.
        std::int64_t reached = (level - tree.open_player_lev) * 2 / 5;
        for (const std::int32_t id : tree.up_conf) {
            const ArcaneNodeRow& node = *arcaneTables().nodes.find(id);
            // A skipped node takes nothing from reached. canGrow is given the levels set so far,
            // so the order of up_conf can matter.
            if (reached < 1 || !canGrow(node, trees.nodes, level)) continue;
            trees.nodes[id] = static_cast<std::int32_t>(std::min<std::int64_t>(reached, node.max_lev));
            // Sums the points that grow would have charged step by step: for level 3, the costs in
            // rows 0, 1 and 2.
            for (std::int32_t below = 0; below < trees.nodes[id]; ++below)
                trees.spent[tree.id] += arcaneLevel(id, below)->cost_ml;
            reached -= 3;
        }
    }
    while (canOpenFurther(trees.growth, levelsOfTrees(player))) trees.growth = doorAfter(trees.growth)->lev;
}
