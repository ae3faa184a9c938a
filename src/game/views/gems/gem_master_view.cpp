// The page of gems among those of the masters: how far the gems of one card have come.
#include "game/base/colors.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/name_color.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gems_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/gear_tables.hpp"
#include "message/pack.hpp"
#include "message/worn.hpp"

namespace {

// Shows the level of gem mastery that a card has reached, the next one, and for each part how many
// gems already meet the next. The whole page hangs on slot_: setData() changes it and redraws, and
// pushed items or a pack reply draw the same card again.
class GemMasterView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setData(const MasterPage& page);
    void showLevel(std::string_view panel, const MasterRow* row, bool reached);
    void showPart(std::int32_t part, std::int64_t wanted);
    void openSockets(std::int32_t part);

    std::int32_t slot_{1};
};

// Above this there is no next row: updateUi() holds the wanted level here and hides the panel of
// the next.
constexpr std::int64_t topLevel = 7;

// Of the card that stands there, as the server has it.
std::int64_t masterLevelAt(std::int32_t slot) {
    const auto card = cache::Pack().cardAt(slot);
    // An empty place counts as level 0, which shows the panel for beginners.
    return card ? card->property(item_property::GEM_MASTER) : 0;
}

}  // namespace

VIEW(STONE_MOSAIC, GemMasterView)

void GemMasterView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    setTouchable(false);  // the tabs of the masters are beneath
    takes(&GemMasterView::setData);
    // Parts run from 1 up to, but without, firstSpiritPart, so spirit gear has no cell here.
    // updateUi() must keep to the same range.
    for (std::int32_t part = 1; part < firstSpiritPart; ++part)
        find(text("cell_", part))->onTap([this, part] { openSockets(part); });
    redrawOn<ItemsPushed, PackReply>();
}

void GemMasterView::setData(const MasterPage& page) {
    slot_ = page.slot;
    updateUi();
}

void GemMasterView::updateUi() {
    // From level 3 the parts are measured against 4. At level 7 the wanted level stays 7, so the
    // cells still count against the top.
    const std::int64_t level = masterLevelAt(slot_), next = std::min(level + 1, topLevel);
    find("Panel_start")->setVisible(level == 0);
    find<Label>("Text_next")->setText(uiText("STONE_INFO_7", {next}));
    // A null row hides its panel. At level 0 there is no present level to show, and at the top no
    // next one.
    showLevel("Panel_now", level > 0 ? conf::StoneSystem().getMasterInfo(level) : nullptr, true);
    showLevel("Panel_next", level < topLevel ? conf::StoneSystem().getMasterInfo(next) : nullptr, false);
    find("Image_arrow")->setVisible(level < topLevel);
    rearrangeAround(*find("Panel_now"));
    for (std::int32_t part = 1; part < firstSpiritPart; ++part) showPart(part, next);
}

void GemMasterView::showLevel(std::string_view panel, const MasterRow* row, bool reached) {
    Node& shown = *find(panel);
    shown.setVisible(row != nullptr);
    if (!row) return;
    // Only the reached panel can say that the top has come; the same row shown as the next step
    // still lists what it needs.
    const bool isTop = reached && row->lev == topLevel;
    shown.find<Label>("title")->setText(uiText("STONE_INFO_8", {row->lev}));
    shown.find<Label>("needs")->setText(isTop ? uiText("EQUITMENT_STR_14") : uiText("STONE_INFO_9", {row->lev}));
    shown.find<Label>("needs")->setColor(reached ? COLOR(2) : COLOR_TEXT(3));
    showAttributes(*shown.find("gifts"), attributeLines(row->att, 3), true);
}

// So many of its six gems are of the level that the next step wants.
void GemMasterView::showPart(std::int32_t part, std::int64_t wanted) {
    Node& cell = *find(text("cell_", part));
    // The piece may be null. The cell then keeps an empty look and a substitute name, hides its
    // progress and takes no touch.
    const auto piece = cache::Equipment().isKey(WornPlace{slot_, part}.index());
    std::int32_t count = 0;
    for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole)
        if (const auto gem = cache::stoneSystem().getStoneAt({slot_, part, hole})) count += rowOf(*gem).lvl >= wanted;
    ItemLook look = piece ? conf::Item().look(*piece) : ItemLook();
    look.still = true;
    showItem(*cell.find("Button_frame"), look);
    cell.find<Label>("name")->setText(piece ? conf::Item().getName(*piece) : uiText("EQUITMENT_STR_27"));
    cell.find<Label>("name")->setColor(piece ? nameColor(look.quality) : COLOR_TEXT(3));
    cell.find("progress")->setVisible(piece != nullptr);
    cell.find("arrow")->setVisible(false);
    placeChildren(cell);
    cell.find<Label>("level")->setText(text(count, "/", socketsOfPiece));
    // Rounded up, so the first gem is always seen: 2 of 6 is 33.3 and gives 34. The cast keeps the
    // division from being done in whole numbers.
    cell.find<ProgressBar>("bar")->setPercent(std::ceil(100 * static_cast<float>(count) / socketsOfPiece));
    cell.setTouchable(piece != nullptr);
}

void GemMasterView::openSockets(std::int32_t part) {
    const WornPlace place{slot_, part};
    const auto piece = cache::Equipment().isKey(place.index());
    // Looked up anew at the tap, since the gear may have changed after the cell was drawn.
    if (!piece) return;
    if (!hasSockets(*piece)) return G_TipsOfstr(uiText("STONE_INFO_6"));
    // This page closes only if the other one could be opened; otherwise the player stays here.
    if (goTo(view::STONE_SYSTEM, place)) closeSelfView();
}
