// What there is to know about a rune. A worn one leads on to others, to its growth, and off the card.
#include "game/base/colors.hpp"
#include "game/cache/runes_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/runes_proxy.hpp"
#include "game/screens/runes.hpp"
#include "game/views/runes/rune_parts.hpp"
#include "game/widgets/gear_section.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/swipes.hpp"
#include "message/pack.hpp"

namespace {

// Shows either a worn rune, found through place_, or one that was handed over to be looked at.
// place_ holds a position and not the rune, so updateUi looks the rune up in the cache again at
// each redraw and notices when it is gone.
class RuneMsgView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setSelectIndex(const RunePlace& place);
    void setOnlySee(const ItemSeen& seen);
    void updateinfo(const PackItem& rune);
    void addSuit(const PackItem& rune);
    void leaf(int way);
    void takeOff();
    void grow();

    std::optional<RunePlace> place_;  // none: it can only be looked at
};

}  // namespace

VIEW(RUNE_MSG, RuneMsgView)

// Whoever opens it without a rune sees the first one that is worn.
void RuneMsgView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&RuneMsgView::setSelectIndex);
    takes(&RuneMsgView::setOnlySee);
    proxy::card().setToindx(-1);
    onLeaf(*this, "forge", 30, [this](int way) { leaf(way); });
    find("Button_change")->onTap([this] {
        if (place_) mgr::ViewMgr().showView(view::RUNE_LIST_VIEW, *place_);
    });
    find<Button>("Button_change")->setTitle(uiText("DEC_NEW_13"));
    find("Button_off")->onTap([this] { takeOff(); });
    // Changes in other bands of the store don't touch what is shown here.
    hear<StoreChanged>([this](const StoreChanged& change) {
        if (change.band == ItemBand::wornRunes) redrawSoon();
    });
    redrawOn<PackReply>();
    // This is a mere start: if no rune sits at {1, 1}, updateUi asks the cache for another place,
    // and both setSelectIndex and setOnlySee replace it.
    place_ = RunePlace{1, 1};
    redrawSoon();
}

// A place without a rune is ignored, and the view keeps the place it had.
void RuneMsgView::setSelectIndex(const RunePlace& place) {
    if (!cache::Rune().getRuneAt(place)) return;
    place_ = place;
    updateUi();
}

// Dropping the place makes updateUi return at once, so later redraws don't replace the rune that
// was handed over.
void RuneMsgView::setOnlySee(const ItemSeen& seen) {
    place_.reset();
    updateinfo(seen.item);
}

// Where the rune is gone, the one before it takes its turn.
void RuneMsgView::updateUi() {
    if (!place_) return;
    // next may find nothing, which leaves place_ empty; then the tip is shown and the view closes.
    if (!cache::Rune().getRuneAt(*place_)) place_ = cache::Rune().next(*place_, -1);
    if (place_) return updateinfo(*cache::Rune().getRuneAt(*place_));
    G_TipsOfstr(uiText("RUNE_NONE_WORN"));
    closeSelfView();
}

// Draws worn and handed-over runes alike. Whether place_ is set decides if the buttons for
// leafing, changing and taking off appear.
void RuneMsgView::updateinfo(const PackItem& rune) {
    const ItemLook look = conf::Item().look(rune);
    showRune(*find("Button_frame"), rune);
    showItemName(*find<Label>("Text_piece"), rune);
    find<Image>("halo")->setTint(COLOR(look.quality));
    showStars(*find("Panel_star"), look.quality);
    for (const char* way : {"Button_left", "Button_right", "Button_change", "Button_off"})
        find(way)->setVisible(place_.has_value());
    // Sections are added below, not overwritten, so without this a redraw would put a second set
    // under the first.
    find<ListView>("ListView")->clear();
    GearSection about{.title = uiText("RUNE_ABOUT"), .button = uiText("PET_DEC_22"), .tap = [this] { grow(); }};
    about.lines = {{uiText("RUNE_LEVEL"),
                    text(rune.property(item_property::RUNE_LEVEL), "/", conf::Item().getCardMaxlv(rune.mId))}};
    // At most two attribute lines go between the level and the power.
    for (const AttributeLine& line : runeLines(rune, 2)) about.lines.emplace_back(line.name, line.value);
    about.lines.emplace_back(uiText("RUNE_POWER"), toText(conf::Item().getPower(G_CalculateRunePro(rune))));
    about.about = conf::Item().getItemDescribe(rune.mId);
    addSection(*this, about, place_.has_value());
    addSuit(rune);
    find<ListView>("ListView")->arrange();
    find<ListView>("ListView")->scrollTo(0);
}

void RuneMsgView::addSuit(const PackItem& rune) {
    const std::int32_t id = conf::Item().getItemSuitId(rune.mId);
    // A suit id of 0 means that the rune belongs to none, and then no section is added.
    const SuitRow* suit = id ? conf::Suit().getFw(id) : nullptr;
    if (!suit) return;
    // A rune without a place is compared with an empty map, so its suit shows a count of 0 and no
    // member as worn.
    const auto worn =
        place_ ? cache::Rune().getUseinfoOf(place_->slot) : std::map<std::int32_t, std::shared_ptr<PackItem>>();
    // The count goes by suit and isWorn by item id: two worn runes with the same id would count as
    // 2 but mark a single member.
    const auto counts = [id](const auto& one) { return conf::Item().getItemSuitId(one.second->mId) == id; };
    const auto isWorn = [&](ItemId member) {
        return std::ranges::any_of(worn, [member](const auto& one) { return one.second->mId == member; });
    };
    showSuit(addSection(*this, {.title = suit->name}, false), *suit,
             {.isWorn = isWorn,
              .count = static_cast<std::size_t>(std::ranges::count_if(worn, counts)),
              .label = [](std::size_t members) { return uiText("DEC_NEW_14", {static_cast<std::int64_t>(members)}); },
              .lit = {255, 104, 22}});
}

void RuneMsgView::leaf(int way) {
    if (!place_) return;
    // When next finds no other place, the present one is kept and drawn again.
    place_ = cache::Rune().next(*place_, way).value_or(*place_);
    updateUi();
}

// --- away from it ---

void RuneMsgView::takeOff() {
    if (!place_) return;
    // The view closes without waiting for an answer to the request.
    proxy::Rune().send120201({.opType = WearRuneAsk::takeOff, .index = place_->index()});
    closeSelfView();
}

// Reads place_ without a check, so a place has to be set. updateinfo passes place_.has_value()
// along with the section that carries this tap.
void RuneMsgView::grow() {
    mgr::ViewMgr().showView(view::RUNE_LV, *place_);
    closeSelfView();
}
