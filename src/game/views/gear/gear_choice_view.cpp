// What could be worn at one place of the line-up.
#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "game/screens/gear.hpp"
#include "game/widgets/gear_row.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/gear.hpp"
#include "platform/scrolling.hpp"

namespace {

// Receives a place, gathers the pieces that fit its part into two lists, and shows one of them
// depending on the check box. Choosing a row sends the request to wear that piece and closes the
// view.
class EquitmentListView : public BaseView {
public:
    void init() override;

private:
    void setData(const WornPlace& place);
    void showEquipment(bool onlyBag);
    // The table reads its count and its rows through this, so a change of the flag or of the lists
    // must be followed by a reload.
    const PackItems& shown() const { return onlyBag_ ? bag_ : all_; }
    void fill(Node& row, const PackItem& piece);
    void wear(std::int32_t piece);

    TableView* table_{};
    WornPlace place_;
    PackItems bag_, all_;  // the second one with what is worn
    // Outlives a change of place: setData() shows the new lists with the last choice.
    bool onlyBag_{true};
};

void sort(PackItems& pieces) {
    // Negated values put the highest quality first, then the highest power: quality 5 with power
    // 900 comes before 5 with 800, and both before any of quality 4. Remaining ties go by
    // ascending id.
    std::ranges::sort(pieces, {}, [](const auto& piece) {
        return std::tuple(-conf::Item().getItemQuality(piece->mId), -conf::Item().getPower(*piece), piece->mId);
    });
}

}  // namespace

VIEW(EQUIPMENT, EquitmentListView)

void EquitmentListView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&EquitmentListView::setData);
    table_ = find<TableView>("ListView");
    table_->setSource({.count = [this] { return shown().size(); },
                       .fill = [this](Node& row, std::size_t index) { fill(row, *shown()[index]); }});
    find<CheckBox>("CheckBox")->onChange([this](bool onlyBag) { showEquipment(onlyBag); });
}

void EquitmentListView::setData(const WornPlace& place) {
    place_ = place;
    find<Label>("Text_title")->setText(uiText(place.part >= firstSpiritPart ? "EQUIPMENT_DEC14_1" : "EQUIPMENT_DEC14"));
    const auto collect = [&](const PackSlots& slots) {
        PackItems found;
        for (const auto& [index, piece] : slots)
            if (conf::Item().getItemPart(piece->mId) == place.part) found.push_back(piece);
        sort(found);
        return found;
    };
    bag_ = collect(cache::Pack().getTypePackInfo(pack_type::EQUIPMENT));
    all_ = collect(cache::Equipment().getEquitpmentDataInfo());
    // The two lists are sorted separately and then joined, so worn pieces lead even when the bag
    // holds better ones.
    all_.insert(all_.end(), bag_.begin(), bag_.end());
    showEquipment(onlyBag_);
}

void EquitmentListView::showEquipment(bool onlyBag) {
    // Set before shown() is asked below, as it decides which list that returns.
    onlyBag_ = onlyBag;
    find("Panel_empty")->setVisible(shown().empty());
    table_->reload();
}

void EquitmentListView::fill(Node& row, const PackItem& piece) {
    showGearRow(row, piece);
    // The index of a worn piece also tells its place, and so the card that wears it. For a piece
    // from the bag the text is blanked, since the row may have shown another piece before.
    const auto wearer = isWorn(piece.index) ? cache::Pack().cardAt(WornPlace::at(piece.index).slot) : nullptr;
    showText(row, "Text_worn", wearer ? uiText("GEAR_WORN_BY", {conf::Item().getName(*wearer)}) : "");
    // The bond is checked for the card at the place being filled, not for the present wearer. With
    // no card there, no bond is shown.
    const auto card = cache::Pack().cardAt(place_.slot);
    const bool suits = card && G_CanJiHuoEquipQm(card->mId, piece.mId);
    showText(row, "Text_bond", suits ? uiText(place_.part >= firstSpiritPart ? "GEAR_TALENT" : "GEAR_BOND") : "");
    // Keeps the index rather than the reference to the piece, which is only given for this call.
    row.find("Button")->onTap([this, index = piece.index] { wear(index); });
}

void EquitmentListView::wear(std::int32_t piece) {
    // Does not wait for the reply: the request goes out, then the detail view, if open, and this
    // one close.
    proxy::Equipment().reqWearEquipment(place_, piece);
    mgr::ViewMgr().closeOpen({view::EQUIPMENT_MESSAGE});
    closeSelfView();
}
