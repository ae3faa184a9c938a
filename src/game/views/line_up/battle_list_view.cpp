// The cards that can come into the line-up: to an empty place, or in the place of another.
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/entrances.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/tavern.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"

namespace {

// Lists the cards that may join the line-up and asks the server to place the one picked. The
// CardWanted handed over says what is to be done and where; it is kept in wish_ from setData until
// use puts it into the request. The view closes as soon as the request is out, without waiting for
// the answer.
class BattleListView : public BaseView {
public:
    void init() override;

private:
    void setData(const CardWanted& wish);
    void fill(Node& row, const PackItem& card);
    void use(const PackItem& card);

    CardWanted wish_;
    PackItems candidates_;
};

// The strongest first. Nobody stands beside another of his kind.
PackItems candidates() {
    PackItems found;
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE)) {
        const ItemRow* row = conf::Item().getItemConf(card->mId);
        // Cards without a row in the table, experience cards and those with a team slot of 1 or
        // more are left out.
        if (row && row->isexpcard != 1 && card->property(item_property::TEAM_SLOT) < 1 && !G_CheckFriend_qm(card->mId))
            found.push_back(card);
    }
    // Power is negated so that one ascending order serves both: power 900 with mId 7, 900 with mId
    // 3 and 500 with mId 1 come out as 3, 7, 1.
    std::ranges::stable_sort(found, {},
                             [](const auto& card) { return std::pair(-conf::Item().getPower(*card), card->mId); });
    return found;
}

}  // namespace

VIEW(BATTLE_LIST, BattleListView)

void BattleListView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&BattleListView::setData);
    find("tavern")->onTap([this] {
        closeSelfView();
        goTo(view::LUCKYDRAW);
    });
    find<TableView>("candidates")->setList(candidates_, [this](Node& row, const auto& one) { fill(row, *one); });
}

void BattleListView::setData(const CardWanted& wish) {
    wish_ = wish;
    // The table was given this very list in init, so it is refilled in place and then reloaded.
    candidates_ = candidates();
    find("nobody")->setVisible(candidates_.empty());
    find<TableView>("candidates")->reload();
}

void BattleListView::fill(Node& row, const PackItem& card) {
    showOwn(*row.find("head"), card);
    showItemName(*row.find<Label>("name"), card);
    row.find<Label>("level")->setText(text("Lv.", levelOf(card)));
    std::vector<AttributeLine> values;
    using namespace property_index;
    for (const std::int32_t property : {MAX_HP, ATK, DEF})
        values.push_back(attributeLine(property, card.property(property)));
    showAttributes(*row.find("values"), values);
    // The handler keeps its own copy of the card, as the list may be filled anew before the tap.
    row.find("battle")->onTap([this, card] { use(card); });
}

void BattleListView::use(const PackItem& card) {
    // Place and deed come from the wish, so the same list serves an empty cell and an exchange.
    proxy::card().reqBattle({.toIndex = wish_.to, .index = card.index, .mid = card.mId, .opType = wish_.deed});
    mgr::Guide().continueGuide__("battlewidget");
    closeSelfView();
}
