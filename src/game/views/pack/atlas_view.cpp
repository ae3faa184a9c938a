// The atlas: all items there are, whether the player owns them or not.
#include <array>

#include "game/base/colors.hpp"
#include "game/common/main_events.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "message/worn.hpp"

namespace {

// Sorts the item table into four lists once, in init, and afterwards only switches between them. A
// tab sets page_ and reloads, and the table reads its count and rows from the list page_ points
// to.
class mapView : public BaseView {
public:
    void init() override;
    // Pages count from 1 outside and from 0 in page_, so what this returns can go back into
    // pageviewChange unchanged.
    std::any asSeen() const override { return AtlasPage{static_cast<int>(page_) + 1}; }
    void pageviewChange(const AtlasPage& page) { tabs_.initClick(page.page); }

private:
    void gather();
    void showPage(int page);
    void fill(Node& cell, const ItemRow& item);

    TableView* table_{};
    PageButton tabs_;
    // Holds pointers to the rows of the item table, not copies, so those rows must stay where they
    // are while the view lives.
    std::array<std::vector<const ItemRow*>, 4> pages_;
    std::size_t page_{};
};

// The first four values are indexes into pages_ and must keep the order of the tabs. none lies
// past the end and must not be used as an index.
enum Page { props, cards, equipment, spiritGear, none };

Page pageOf(const ItemRow& item) {
    if (item.no_tujian == 1) return none;
    switch (item.type) {
        case pack_type::PRO: return props;
        case pack_type::SPRITE: return cards;
        case pack_type::EQUIPMENT: return item.part < firstSpiritPart ? equipment : spiritGear;
        default: return none;
    }
}

// Equipment stands by suits, and what belongs to none comes last.
auto orderOf(const ItemRow* item) {
    // Must be greater than any real suit id, or suitless equipment would stand among the suits.
    constexpr std::int32_t noSuit = 10'000'000;
    const bool worn = item->type == pack_type::EQUIPMENT;
    // Compared from left to right. Color 5, suit 12, part 2 and id 900 give {-5, 12, 2, 900}; the
    // minus puts higher colors first, and the id settles what is otherwise equal.
    return std::array{-item->color,
                      !worn           ? 0
                      : item->suit_id ? item->suit_id
                                      : noSuit,
                      worn ? item->part : 0, item->id};
}

}  // namespace

VIEW(PACK_MAP, mapView)

void mapView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    gather();
    table_ = find<TableView>("ListView");
    table_->setSource({.count = [this] { return pages_[page_].size(); },
                       .fill = [this](Node& cell, std::size_t index) { fill(cell, *pages_[page_][index]); }});
    tabs_.addTabs(*this, uiTexts("PACKE_MAP_TITLE"), "Button_tab_");
    tabs_.setBtnCallBack([this](int page, bool) { return showPage(page), true; });
    takes(&mapView::pageviewChange);
    announce(PageBarWish{});
}

void mapView::gather() {
    for (const ItemRow& item : conf::Item().getall())
        if (const Page page = pageOf(item); page != none) pages_[page].push_back(&item);
    for (auto& items : pages_) std::ranges::sort(items, {}, orderOf);
}

void mapView::showPage(int page) {
    // Set before the reload, because the table's callbacks read page_.
    page_ = static_cast<std::size_t>(page - 1);
    table_->reload();
}

void mapView::fill(Node& cell, const ItemRow& item) {
    const PropertyMap firstStage;
    showItem(*cell.find("Button_frame"), conf::Item().look(item.id), [id = item.id] { G_openItem(id); });
    showItemName(*cell.find<Label>("Text_name"), item.id, firstStage);
}
