// The bag.
#include <array>

#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/item_rules.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shared.hpp"
#include "game/views/pack/pack_panel.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/item.hpp"
#include "message/pack.hpp"
#include "message/worn.hpp"

namespace {

// The bag's screen. packSort files the items into lists_, tab_ picks the list on view, and the
// table reads it through shown(). Tabs count from 1 and the arrays from 0, so each access
// subtracts one.
class PackView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void onCloseHandler() override;
    std::any asSeen() const override { return NextStep{tab_}; }

    void selectpage(const NextStep& step) { tabs_.initClick(step.page); }

private:
    static constexpr std::size_t tabCount = 7;

    void packSort();
    void add(int tab, const std::shared_ptr<PackItem>& item);
    void initAllPanle(int tab, bool keepOffset);
    void refresh();
    void passTime();
    void openAtlas();
    const PackItems& shown() const { return lists_[static_cast<std::size_t>(tab_ - 1)]; }

    TableView* table_{};
    PageButton tabs_;
    int tab_{1};
    std::array<PackItems, tabCount> lists_;
    // How many new items each list holds; the count of an opened tab is set back to 0.
    std::array<int, tabCount> newCounts_{};
};

using namespace bag_tab;

// Needs one entry for each tab, as it is read at tab_ - 1: the second tab opens page 3, and the
// fourth hides the button.
constexpr int atlasPages[] = {1, 3, 2, 0, 0, 4, 0};  // by tab; 0: the atlas has none

// Returns the tab an item belongs to, or 0 for none, which add() takes as a sign to drop it.
int tabOf(const ItemRow& row) {
    switch (row.type) {
        case pack_type::EQUIPMENT: return row.part < firstSpiritPart ? equipment : spiritGear;
        case pack_type::SPRITE: return cards;
        case pack_type::RUNE: return cardFragments;
        case pack_type::PRO: break;
        default: return 0;
    }
    // Among props, sp_type 1 marks pieces of something else. They get a place if that something is
    // equipment and are left out otherwise.
    if (row.sp_type != 1) return props;
    return conf::Item().getType(row.hc_id) == pack_type::EQUIPMENT ? equipmentFragments : 0;
}

// Rows stand in the order of these numbers: the first that differs decides.
using Place = std::array<std::int64_t, 5>;

// Smaller numbers stand first, so wishes are turned round: !isNew is 0 for a new item, and quality
// 5 becomes -5 and stands before -3. Places that are not filled in are 0 and decide nothing within
// a tab.
Place placeOf(int tab, const PackItem& item, const ItemRow& row) {
    const bool makesOne = row.hc_cost_count <= item.amount;
    switch (tab) {
        case equipment:
        case spiritGear:
            return {!item.isNew, itemBand(item.index) != ItemBand::wornEquipment, row.part, -row.color, row.id};
        case cards: return {!item.isNew, conf::Item().getBattleProperty(item) == 0, -row.color, row.id};
        case cardFragments: return {!makesOne, -row.color, row.id};
        case gems: return {-row.color};
        default: break;
    }
    if (row.sp_type == 1) return {-1, !makesOne, -row.color, row.id};
    // A plain prop gets -1000 and so stands before sp_type 3 with -3, which stands before sp_type
    // 2 with -2.
    return {row.sp_type ? -row.sp_type : -1000, !item.isNew, item.sort, -row.color, row.id};
}

// Each place is worked out once before the sorting, and items without configuration drop out. The
// pointers are moved away and back, so the list must be cleared in between.
void sortFor(int tab, PackItems& items) {
    std::vector<std::pair<Place, std::shared_ptr<PackItem>>> placed;
    placed.reserve(items.size());
    for (auto& item : items)
        if (const ItemRow* row = conf::Item().getItemConf(item->mId))
            placed.emplace_back(placeOf(tab, *item, *row), std::move(item));
    // Stable, so equals keep the order in which they were filed. That matters for gems, where the
    // quality alone decides.
    std::ranges::stable_sort(placed, {}, [](const auto& one) -> const Place& { return one.first; });
    items.clear();
    for (auto& [place, item] : placed) items.push_back(std::move(item));
}

}  // namespace

VIEW(PACK, PackView)
ENTRANCE(PACK, {.admits = G_CheckData})

void PackView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    table_ = find<TableView>("ListView");
    // Both functions ask shown() at the moment they are called, so a reload is enough after tab_
    // or the lists have changed.
    table_->setSource({.count = [this] { return shown().size(); },
                       .fill = [this](Node& row, std::size_t index) { showPackRow(row, packRow(shown()[index])); }});
    find<Label>("Text_1")->setText(text(uiText("PACK_DEC_02"), ":"));
    find("Button")->onTap([this] { openAtlas(); });

    for (int tab = 1; tab <= static_cast<int>(tabCount); ++tab) tabs_.addButton(find<Button>(text("Button_tab_", tab)));
    tabs_.setBtnCallBack([this](int tab, bool) { return initAllPanle(tab, false), true; });

    takes(&PackView::selectpage);
    hear<ItemsPushed>([this](const auto&) { refresh(); });
    hear<PackReply>([this](const auto&) { refresh(); });
    hear<SecondPassed>([this](const auto&) { passTime(); });
    // The lists must be filled before the first tab is chosen, since showing a tab reads its list
    // and counts.
    packSort();
    tabs_.initClick(props);
    after(0.1, [] { app().armatures.load(newItemLight); });
}

void PackView::onCloseSelfView() { G_mainView(); }

// What the player has had before his eyes is no longer new.
void PackView::onCloseHandler() {
    cache::Pack().clearNewMarks();
    cache::stoneSystem().clearNewMarks();
}

// --- the seven lists ---

void PackView::add(int tab, const std::shared_ptr<PackItem>& item) {
    if (tab == 0) return;
    const auto place = static_cast<std::size_t>(tab - 1);
    lists_[place].push_back(item);
    // Adds 1 for a new item and 0 for another.
    newCounts_[place] += item->isNew;
}

// Starts from nothing each time, so no count is added twice. Worn equipment is filed by the same
// rule as the bag and shares its tabs, while gems go straight to theirs.
void PackView::packSort() {
    lists_ = {};
    newCounts_ = {};
    const auto file = [this](const PackSlots& slots) {
        for (const auto& [index, item] : slots)
            if (const ItemRow* row = conf::Item().getItemConf(item->mId)) add(tabOf(*row), item);
    };
    for (const auto& [kind, slots] : cache::Pack().getPackInfo()) file(slots);
    file(cache::Equipment().getEquitpmentDataInfo());
    for (const auto& [index, gem] : cache::stoneSystem().getStoneInfo()) add(gems, gem);
    for (std::size_t place = 0; place < tabCount; ++place) sortFor(static_cast<int>(place) + 1, lists_[place]);
}

// tab_ is set first because shown() depends on it. The count of this tab is cleared before the
// numbers are written, so the open tab carries none.
void PackView::initAllPanle(int tab, bool keepOffset) {
    tab_ = tab;
    find<Label>("Text_Num")->setText(toText(shown().size()));
    showIf(shown().empty(), *find("Panel_empty"));
    table_->reload(keepOffset);
    cache::Pack().clearNewAmount(tab);
    newCounts_[static_cast<std::size_t>(tab - 1)] = 0;
    for (std::size_t place = 0; place < tabCount; ++place)
        tabs_.setNumber(static_cast<int>(place) + 1, newCounts_[place]);
    find("Button")->setVisible(atlasPages[tab - 1] > 0);
}

// Filing again counts the new items afresh, and showing the same tab afterwards keeps the player's
// place in the list.
void PackView::refresh() {
    packSort();
    initAllPanle(tab_, true);
}

// Some messages count down.
void PackView::passTime() {
    for (std::size_t index = 0; index < shown().size(); ++index)
        if (Node* row = table_->cell(index)) {
            // The row is worked out anew, but just its message is drawn, and that only for items
            // with a clock; buttons and light are left as they are. Rows without a cell are
            // skipped.
            const PackRow now = packRow(shown()[index]);
            if (now.runs) showPackMessage(*row, now);
        }
}

void PackView::openAtlas() { mgr::ViewMgr().showView(view::PACK_MAP, AtlasPage{atlasPages[tab_ - 1]}); }
