// All that a fighter wears, his runes, too.
#include "game/cache/pack_cache.hpp"
#include "game/cache/runes_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/runes.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/gear_frame.hpp"
#include "game/widgets/growth_show.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item.hpp"
#include "message/pack.hpp"
#include "message/worn.hpp"

namespace {

// Leafs through the cards that getEquipCards returns, with page_ as the index into that list.
// showSlot and leaf just move page_ and then call updateUi, which fetches the cards afresh, brings
// the index back into range and draws the fighter, his pieces and his runes.
class WornView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void showSlot(const LineUpSlot& wish);
    void leaf(std::size_t by);
    void showRunes(const std::shared_ptr<PackItem>& card, std::int32_t slot);

    // May lie beyond the end of the list until updateUi has wrapped it, so it isn't to be used as
    // an index before that.
    std::size_t page_{};
};

}  // namespace

VIEW(WORN, WornView)
ENTRANCE(WORN, {.admits = [] { return !isClosed("runes"); }})

void WornView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    hideWhile(view::RUNE_LV);
    // Going forward by one less than the number of cards is one step back after the wrap: with 5
    // cards, page 3 becomes 7 and then 2. This keeps the unsigned index from having to be lowered.
    find("Button_left")->onTap([this] { leaf(cache::Pack().getEquipCards().size() - 1); });
    find("Button_right")->onTap([this] { leaf(1); });
    find("Button_all")->onTap([] { mgr::ViewMgr().showView(view::RUNE_PRO); });
    takes(&WornView::showSlot);
    redrawOn<StoreChanged, ItemsPushed, PackReply>();
    updateUi();
}

void WornView::showSlot(const LineUpSlot& wish) {
    const PackItems cards = cache::Pack().getEquipCards();
    // The wish names a team slot, not a position in the list, so the card is searched for. If none
    // has that slot, the page stays.
    const auto wearer =
        std::ranges::find(cards, wish.slot, [](const auto& card) { return card->property(item_property::TEAM_SLOT); });
    if (wearer != cards.end()) page_ = static_cast<std::size_t>(wearer - cards.begin());
    updateUi();
}

void WornView::leaf(std::size_t by) {
    page_ += by;
    updateUi();
}

void WornView::updateUi() {
    const PackItems cards = cache::Pack().getEquipCards();
    // Has to come before the wrap, which would otherwise divide by zero.
    if (cards.empty()) return;
    // This also catches a list that has become shorter since the last draw.
    page_ %= cards.size();
    const auto& card = cards[page_];
    const auto slot = static_cast<std::int32_t>(card->property(item_property::TEAM_SLOT));
    showPlace(*find("ground"), conf::Item().getItemQuality(card->mId));
    placeFighter(*find("fighter"), *card);
    showItemName(*find<Label>("Text_name"), *card);
    const auto worn = wornBy(slot);
    // Parts count from 1, like the names of the frames. Frames without a piece are drawn too, with
    // null, since the same frames serve one card after another.
    for (std::int32_t part = 1; part <= wornParts; ++part) {
        const auto piece = worn.find(part);
        showRoleEquipmentFrame(*find(text("frame_", part)), piece == worn.end() ? nullptr : piece->second.get());
    }
    showRunes(card, slot);
}

void WornView::showRunes(const std::shared_ptr<PackItem>& card, std::int32_t slot) {
    for (std::int32_t at = 1; at <= RunePlace::places; ++at) {
        const RunePlace place{slot, at};
        const auto rune = cache::Rune().getRuneAt(place);
        // The tap keeps the place and whether a rune was there when it was drawn: a filled frame
        // opens that rune, an empty one the list to choose from.
        showRuneFrame(*find(text("rune_", at)), {place, rune.get(), card.get()}, [place, worn = rune != nullptr] {
            mgr::ViewMgr().showView(worn ? view::RUNE_MSG : view::RUNE_LIST_VIEW, place);
        });
    }
}
