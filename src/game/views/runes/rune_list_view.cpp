// Runes to choose from, for one place of a card.
#include "game/cache/runes_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/runes_proxy.hpp"
#include "game/screens/runes.hpp"
#include "game/views/runes/rune_parts.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Lists runes for one place of a card and asks the server to put the chosen one there. init
// collects the bag and the worn runes into two sorted lists, and the check box switches between
// them through showRunes. The table reads whichever list shown() returns. The button of a row
// sends the request for place_ and closes the view without waiting for the reply.
class RuneListView : public BaseView {
public:
    void init() override;

private:
    void setWearpos(const RunePlace& place);
    void showRunes(bool onlyBag);
    void fill(Node& row, const PackItem& rune);
    void onHasEquitmentCallBack(const PackItem& rune);
    const PackItems& shown() const { return onlyBag_ ? bag_ : all_; }

    RunePlace place_;
    PackItems all_, bag_;
    bool onlyBag_{true};
};

// Whether a rune is worn is read from its index alone, as worn runes have a band of their own.
bool isWorn(const PackItem& rune) { return itemBand(rune.index) == ItemBand::wornRunes; }

// What there is to be filled, when nobody says where: the first fighter's next place.
RunePlace firstFree() {
    const auto worn = cache::Rune().getUseinfoOf(1);
    // With places 1 and 2 taken the result is 3. When all are taken the search stops at the last
    // place, and the chosen rune will then replace the one there.
    std::int32_t place = 1;
    while (worn.contains(place) && place < RunePlace::places) ++place;
    return {1, place};
}

}  // namespace

VIEW(RUNE_LIST_VIEW, RuneListView)

void RuneListView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&RuneListView::setWearpos);
    const auto collect = [](PackItems& into, const PackSlots& runes) {
        for (const auto& [index, rune] : runes) into.push_back(rune);
    };
    collect(bag_, cache::Rune().getPackinfo());
    // The full list starts as a copy of the bag, so the worn runes must be added only after the
    // bag is collected.
    all_ = bag_;
    collect(all_, cache::Rune().getUseinfo());
    for (PackItems* list : {&bag_, &all_})
        std::ranges::sort(*list, {}, [](const auto& rune) {
            // False sorts before true, so !isWorn puts worn runes first. The minus signs turn the
            // order round: higher quality and greater power come first. mId and index settle ties.
            return std::tuple(!isWorn(*rune), -conf::Item().getItemQuality(rune->mId), -conf::Item().getPower(*rune),
                              rune->mId, rune->index);
        });
    auto* table = find<TableView>("ListView");
    // Count and content ask shown() at each call, so changing onlyBag_ and reloading is enough to
    // switch lists.
    table->setSource({.count = [this] { return shown().size(); },
                      .fill = [this](Node& row, std::size_t index) { fill(row, *shown()[index]); }});
    find<CheckBox>("CheckBox")->onChange([this](bool onlyBag) { showRunes(onlyBag); });
    leadToShop(*this);
    // A place to start with; one handed over through takes replaces it.
    setWearpos(firstFree());
    showRunes(true);
}

void RuneListView::setWearpos(const RunePlace& place) { place_ = place; }

void RuneListView::showRunes(bool onlyBag) {
    onlyBag_ = onlyBag;
    showIf(shown().empty(), *find("Panel_empty"));
    find<TableView>("ListView")->reload();
}

void RuneListView::fill(Node& row, const PackItem& rune) {
    showRune(*row.find("Button_frame"), rune);
    showItemName(*row.find<Label>("Text_name"), rune);
    showAttributes(*row.find("Panel_Attribute"), runeLines(rune, 3));
    showText(row, "Text_worn", isWorn(rune) ? uiText("RUNE_WORN") : "");
    auto* button = row.find<Button>("Button");
    // A rune that is already worn can be looked at but not chosen.
    button->setEnabled(!isWorn(rune));
    // The handler holds its own copy of the rune, so it does not depend on the reference passed to
    // fill.
    button->onTap([this, rune] { onHasEquitmentCallBack(rune); });
}

void RuneListView::onHasEquitmentCallBack(const PackItem& rune) {
    // Looked up at the moment of the tap, since it decides between replacing a rune and filling an
    // empty place.
    const bool isTaken = cache::Rune().getRuneAt(place_) != nullptr;
    proxy::Rune().send120201(
        {.opType = isTaken ? WearRuneAsk::replace : WearRuneAsk::wear, .index = place_.index(), .toIndex = rune.index});
    mgr::ViewMgr().closeOpen({view::RUNE_MSG});
    closeSelfView();
}
