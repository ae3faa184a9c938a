// All spirit gear that the player has pieces of, above the table where they are put together.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/got_items.hpp"
#include "game/common/item_details.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/trials.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/plunder.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/swipes.hpp"
#include "message/gear_tables.hpp"
#include "message/plunder.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/plunder.hpp"

namespace {

// The list is rebuilt from the caches on every refresh. A tap, a swipe, a SpiritChosen handed in
// and the fallback in updateUi() all end in choose(). The two methods call each other: choose()
// sets chosen_ and has updateUi() draw it, while updateUi() calls choose() when the chosen spirit
// is no longer listed. That ends after one turn, because choose() accepts only what the list
// holds.
class QdTopListView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override { backToTrials(*this); }
    void onCloseHandler() override { mgr::ViewMgr().closeOpen({view::QD_MAIN_VIEW}); }
    std::any asSeen() const override { return SpiritChosen{chosen_}; }

private:
    void showCell(Node& cell, ItemId spirit);
    void choose(const SpiritChosen& wanted);
    void leaf(int way);
    void showMoney();

    std::vector<ItemId> spirits_;
    ItemId chosen_{};
    // Kept when the chosen spirit vanishes, so that its neighbour can take over.
    std::size_t place_{};  // of the chosen one
};

VIEW(QD_TOP_LIST, QdTopListView)
ENTRANCE(QD_TOP_LIST, {.below = main_page::trials})
TRIAL(plunder, {view::QD_TOP_LIST})

constexpr money::Type purse[] = {money::badges, money::gold, money::diamonds, money::arenaAttempts};
constexpr ItemId badgeItem = 221051003;
constexpr int firstChoice = 112055001;  // so guides call it

// Counts the kinds of pieces held, not their amounts: a recipe of four pieces held 3, 0, 1 and 2
// times gives 3. A spirit without a recipe gives 0.
std::int64_t piecesHeld(ItemId spirit) {
    const AssemblyRow* recipe = gearTables().assemblies.find(spirit);
    return !recipe ? 0 : std::ranges::count_if(recipe->id_list, [](const ItemEntry& piece) {
        return cache::QiangDuo().getAmountBymId(piece.mId) > 0;
    });
}

std::vector<ItemId> spiritsToMake() {
    constexpr std::int32_t always = 1;
    std::vector<ItemId> spirits;
    // Keeps out zero ids and spirits that an earlier source already brought.
    const auto add = [&](ItemId spirit) {
        if (spirit && !std::ranges::count(spirits, spirit)) spirits.push_back(spirit);
    };
    for (const Value& one : setting("soul_global", always).list()) add(static_cast<ItemId>(one.integer()));
    for (const auto& [index, heap] : cache::QiangDuo().getData()) add(conf::Item().getHcid(heap->mId));
    for (const ItemId lent : spiritsForBeginners())
        if (cache::QiangDuo().lends(lent)) add(lent);
    // First where help is waiting, then the best.
    std::ranges::sort(spirits, {}, [](ItemId spirit) {
        // The tuple sorts upwards: false comes before true, and the negated quality puts high
        // before low. A lent spirit of quality 3 thus precedes an unlent one of 5, which precedes
        // an unlent 4. The id settles ties, so the order does not depend on the sources.
        return std::tuple(!cache::QiangDuo().lends(spirit), -conf::Item().getItemQuality(spirit), spirit);
    });
    return spirits;
}

void QdTopListView::init() {
    showtype = view_show_type::TIPS;
    ShowAll = true;
    addSelfView();
    setTouchable(false);  // the table is below
    find<TableView>("spirits")->setList(spirits_, [this](Node& cell, ItemId spirit) { showCell(cell, spirit); });
    onLeaf(
        *this, "sight", 40, [this](int way) { leaf(way); }, Finger::draws);
    find("Button_list_1")->onTap([] { G_openItem(badgeItem); });
    find("Button_list_2")->onTap(buyGold);
    find("Button_list_3")->onTap(G_GoReCharge);
    find("Button_list_4")->onTap(buyArenaAttempts);
    // Slot n, here and in the labels of showMoney(), belongs to entry n-1 of purse, so the buttons
    // must keep its order.
    for (int slot = 1; slot <= std::ssize(purse); ++slot) find(text("Button_list_", slot))->setVisible(!inReview());

    takes(&QdTopListView::choose);
    redrawOn<PlunderReply>();
    hear<StoreChanged>([this](const auto&) {
        // A store change during an assembly is passed over; GotItemsConfirmed brings the redraw
        // then.
        if (!mgr::NetMgr().isAsked<AssembleAsk>()) redrawSoon();
    });
    redrawOn<GotItemsConfirmed>();  // of what was just put together
    hear<MoneyChanged>([this](const auto&) { showMoney(); });
    ask(PlunderAsk{});
    showMoney();
}

// What nothing is left of gives its place to the next.
void QdTopListView::updateUi() {
    spirits_ = spiritsToMake();
    const auto chosen = std::ranges::find(spirits_, chosen_);
    // chosen_ starts at zero, which the list never holds, so the first pass picks place 0. Later,
    // if the last of five goes, place 4 is cut to 3. The nested call has drawn everything, hence
    // the return.
    if (chosen == spirits_.end()) return choose({spirits_[std::min(place_, spirits_.size() - 1)]});
    place_ = static_cast<std::size_t>(chosen - spirits_.begin());
    find<TableView>("spirits")->reload(true);
    find("Button_left")->setVisible(place_ > 0);
    find("Button_right")->setVisible(place_ + 1 < spirits_.size());
}

void QdTopListView::showCell(Node& cell, ItemId spirit) {
    ItemLook look = conf::Item().look(spirit);
    look.still = true;
    showItem(*cell.find("spirit"), look);
    cell.find("chosen")->setVisible(spirit == chosen_);
    setBadge(cell, piecesHeld(spirit), {.inset = {16, 14}});
    cell.onTap([this, spirit] { choose({spirit}); });
}

void QdTopListView::choose(const SpiritChosen& wanted) {
    // Checked against a fresh list, since spirits_ may be older than the cache or still empty.
    if (!std::ranges::count(spiritsToMake(), wanted.spirit)) return;
    chosen_ = wanted.spirit;
    // Needs chosen_ set already, and puts place_ right for the scrolling below.
    updateUi();
    find<TableView>("spirits")->scrollToCell(place_, 0.5F);
    mgr::ViewMgr().showView(view::QD_MAIN_VIEW, wanted);
    mgr::Guide().completeGuide(firstChoice);
}

void QdTopListView::leaf(int way) {
    // At place 0 a way of -1 wraps round to the largest size_t, so the one comparison below covers
    // both ends.
    const std::size_t next = place_ + static_cast<std::size_t>(way);  // beyond both ends there is nobody
    if (next < spirits_.size()) choose({spirits_[next]});
}

void QdTopListView::showMoney() {
    for (int slot = 1; const money::Type type : purse)
        find<Label>(text("Text_moeny_", slot++))->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(type)));
}

}  // namespace
