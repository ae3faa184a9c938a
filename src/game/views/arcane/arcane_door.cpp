// The door below the arcane trees: the more they have grown together, the further it opens.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arcane.hpp"
#include "game/widgets/growth_lines.hpp"
#include "message/property_index.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the level of the shared door, the level of each tree, and what the door gives now and at
// its next step. Everything is read from the caches in updateUi(), which runs on init and whenever
// the trees or the money change. open() only sends the request; the reply brings a tip, and new
// levels arrive through the redraw.
class ArcaneDoor : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void showGifts(const ArcaneGrowthRow& now, const ArcaneGrowthRow* next);
    void open();
};

VIEW(ARCANE_DOOR, ArcaneDoor)

std::int64_t priceOf(const ArcaneGrowthRow& row) { return row.cost_money.empty() ? 0 : row.cost_money.front().amount; }
const ArcaneGrowthRow& current() { return doorAt(cache::Arcane().getData().growthLev); }
// The price stands in the row of the present level: it is what leaving that level costs, not what
// reaching it did.
bool canPay() { return cache::Fortune().getMoneyByType(money::gold) >= priceOf(current()); }

void ArcaneDoor::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    find("Button_open")->onTap([this] { open(); });
    hear<ArcaneDoorReply>([](const auto&) { G_TipsOfstr(uiText("DEC_ARCDOOR_4")); });
    redrawOn<ArcaneChanged, MoneyChanged>();
    updateUi();
}

void ArcaneDoor::updateUi() {
    const ArcaneGrowthRow& now = current();
    const ArcaneGrowthRow* next = doorAfter(now.lev);
    const ArcaneLevels& trees = cache::Arcane().getData().mfTreeLevMap;
    for (const ArcaneTreeRow& tree : arcaneTables().trees) {
        Node& grown = *find(text("tree_", tree.id));
        grown.find<Image>("icon")->setPicture(text("sign:", tree.icon, "?size=46"));
        grown.find<Label>("level")->setText(uiText("DEC_ARCDOOR_1", {levelIn(trees, tree.id)}));
    }
    // No next row means the door is fully open. The level gives way to a closing line, and the
    // cost is hidden before anything reads next.
    find<Label>("Text_now")->setText(next ? uiText("DEC_ARCDOOR_1", {now.lev}) : uiText("DEC_ARCDOOR_3"));
    find<Label>("Text_next")->setText(next ? uiText("DEC_ARCDOOR_1", {next->lev}) : "");
    showGifts(now, next);
    find("cost")->setVisible(next != nullptr);
    if (!next) return;
    find<Label>("Text_needs")->setText(uiText("ARCANE_DOOR_NEEDS", {next->con_levs}));
    find<Label>("Text_gold")->setText(G_transFormMoney_w(priceOf(now)));
    find<Label>("Text_gold")->setColor(canPay() ? tone::good : tone::bad);
    // The button depends on the levels of the trees, not on gold. Missing gold only colours the
    // price, and open() explains it with a tip when pressed.
    find<Button>("Button_open")->setEnabled(canOpenFurther(now.lev, trees));
}

void ArcaneDoor::showGifts(const ArcaneGrowthRow& now, const ArcaneGrowthRow* next) {
    std::vector<GrowthLine> lines;
    const auto gift = [](const ArcaneGrowthRow& row, std::int32_t property) {
        return text("+", valueIn(row.att, property));
    };
    // One line per attribute with its value now and at the next level; the second value stays
    // empty at the last level.
    for (const std::int32_t property : {property_index::ATK, property_index::MAX_HP, property_index::DEF})
        lines.push_back({text("sign:", property, "?list=attributes&size=22"),
                         uiTexts("DEC_NEW_03")[toText(property)].text(), gift(now, property),
                         next ? gift(*next, property) : ""});
    showGrowth(*find("lines"), lines);
}

void ArcaneDoor::open() {
    if (canPay()) request(ArcaneDoorAsk{});
    else G_TipsOfstr(uiText("DEC_ARCDOOR_6"));
}

}  // namespace
