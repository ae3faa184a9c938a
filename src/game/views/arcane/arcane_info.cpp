// One light of an arcane tree: what it gives, and what its next level takes or waits for.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arcane.hpp"
#include "message/texts.hpp"
#include "platform/tones.hpp"

namespace {

// Shows one light of a tree with its level, its present and next effect, and either the price of
// growing it or the conditions that still block it. setInfo() picks the row by id, and updateUi()
// reads the level from the cache on every redraw, so a successful request shows up once the cache
// changes. conditionsOf() builds lines with a met flag, which showConditions() writes into three
// labels. grow() checks the money before it asks.
struct Condition {
    std::string words;
    bool met{};
};

class ArcaneInfo : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setInfo(const ArcaneNodeSeen& seen);
    void showConditions(const std::vector<Condition>& conditions);
    void showPrice(std::string_view label, std::int64_t held, std::int64_t price);
    void grow();

    std::int32_t level() const { return levelIn(cache::Arcane().getData().mfTree, node_->id); }

    // A row in the static tables, null until setInfo() has found one; updateUi() and grow() check
    // for that.
    const ArcaneNodeRow* node_{};
};

VIEW(ARCANE_INFO, ArcaneInfo)

// Of a tree that is still closed.
std::vector<Condition> conditionsOf(const ArcaneTreeRow& tree) {
    const Value& lines = uiTexts(tree.id == 2 ? "DEC_ARCANE_3" : "DEC_ARCANE_4");
    const std::int64_t level = cache::Player().getLevel();
    // What counts is the amount spent on the tree before this one: tree 2 looks up the entry of
    // tree 1.
    const std::int64_t spent = valueIn(cache::Arcane().getData().typeCostMlMap, tree.id - 1);
    // Adds the count behind the words: 12 held of 20 needed ends in "(12/20)" and is not met,
    // while 20 of 20 is.
    const auto line = [&](std::size_t place, std::int64_t held, std::int64_t needed) {
        return Condition{text(formatText(lines[place].text(), {needed}), "(", held, "/", needed, ")"), held >= needed};
    };
    return {line(0, level, tree.open_player_lev), line(1, spent, tree.last_used_ml)};
}

std::vector<Condition> conditionsOf(const ArcaneNodeRow& node) {
    const ArcaneTreeRow* tree = arcaneTables().trees.find(node.tree_id);
    // Only a light without parents stands for its closed tree and lists the tree's conditions.
    // Lights further up list the player's level and then the levels of their parents, whether the
    // tree is open or not.
    if (tree && node.parent_levs.empty() && !cache::Arcane().isOpen(tree->id)) return conditionsOf(*tree);
    const std::int64_t own = cache::Player().getLevel();
    std::vector<Condition> all{
        {uiText("DEC_ARCINFO_14", {node.player_lev, own, node.player_lev}), own >= node.player_lev}};
    for (const Property& parent : node.parent_levs) {
        const std::int32_t level = levelIn(cache::Arcane().getData().mfTree, parent.type);
        const ArcaneNodeRow* row = arcaneTables().nodes.find(parent.type);
        // If the parent has no row in the table, only its name is left out; the condition still
        // counts.
        all.push_back({(row ? row->name : "") + uiText("DEC_ARCINFO_15", {parent.value, level, parent.value}),
                       level >= parent.value});
    }
    return all;
}

void ArcaneInfo::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&ArcaneInfo::setInfo);
    find("Button_up")->onTap([this] { grow(); });
    hear<ArcaneNodeReply>([](const auto&) { G_TipsOfstr(uiText("RES_BIG_17")); });
    redrawOn<ArcaneChanged, MoneyChanged>();
}

void ArcaneInfo::setInfo(const ArcaneNodeSeen& seen) {
    node_ = arcaneTables().nodes.find(seen.node);
    if (!node_) return closeSelfView();
    find<Image>("icon")->setPicture(text("sign:", node_->icon, "?size=96"));
    find<Label>("Text_name")->setText(node_->name);
    find<Label>("Text_title")->setText(node_->desc);
    updateUi();
}

void ArcaneInfo::updateUi() {
    // A change of money or trees may ask for a redraw before a light has been set. Then there is
    // no row and nothing to draw.
    const ArcaneLevelRow* row = node_ ? arcaneLevel(node_->id, level()) : nullptr;
    if (!row) return;
    const bool goesOn = level() < node_->max_lev, isFree = cache::Arcane().isFree(*node_);
    find<Label>("Text_level")->setText(text(uiText("DEC_ARCINFO_1"), " ", level(), "/", node_->max_lev));
    find<Label>("Text_now")->setText(level() > 0 ? row->d_text : uiText("ARCANE_NOT_YET"));
    find<Label>("Text_next")->setText(row->x_text);
    find("next")->setVisible(goesOn);
    find("top")->setVisible(!goesOn);
    // At most one of price and conditions is seen: the price when the light is free to grow, the
    // conditions when it is not. At the highest level both are hidden and "top" takes their place.
    find("cost")->setVisible(goesOn && isFree);
    find("conditions")->setVisible(goesOn && !isFree);
    if (!isFree) showConditions(conditionsOf(*node_));
    showPrice("Text_points", cache::Fortune().getMoneyByType(money::charm), row->cost_ml);
    showPrice("Text_gold", cache::Fortune().getMoneyByType(money::gold), row->cost_jb);
}

void ArcaneInfo::showConditions(const std::vector<Condition>& conditions) {
    // There are three labels; unused ones are emptied, and conditions past the third are not
    // shown.
    for (std::size_t place = 0; place < 3; ++place) {
        auto* line = find<Label>(text("condition_", place + 1));
        line->setText(place < conditions.size() ? conditions[place].words : "");
        if (place < conditions.size()) line->setColor(conditions[place].met ? tone::good : tone::faint);
    }
}

void ArcaneInfo::showPrice(std::string_view label, std::int64_t held, std::int64_t price) {
    find<Label>(label)->setText(toText(price));
    find<Label>(label)->setColor(held >= price ? tone::good : tone::bad);
}

void ArcaneInfo::grow() {
    const ArcaneLevelRow* row = node_ ? arcaneLevel(node_->id, level()) : nullptr;
    if (!row) return;
    // Charm is checked before gold, so a player short of both is led to the charm item first. The
    // request goes out only when both suffice.
    if (cache::Fortune().getMoneyByType(money::charm) < row->cost_ml) return G_openItem(item_id::CHARM);
    if (cache::Fortune().getMoneyByType(money::gold) < row->cost_jb) return G_TipsOfstr(uiText("DEC_ARCINFO_17"));
    request(ArcaneNodeAsk{node_->id});
}

}  // namespace
