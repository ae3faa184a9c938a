// The got-items popup.
#include "game/base/colors.hpp"
#include "game/common/got_items.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/things/pet_ui.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/skin.hpp"

namespace {

// setData keeps a copy of the items, arrange sizes the list to their number, fill draws a cell and
// popIn brings it in. The open popup can be given another batch: the cells then come in anew, but
// the entrance of the whole isn't repeated. Both buttons close the view before they pass anything
// on.
class GetItemView : public BaseView {
public:
    void init() override;
    void setData(const GotItems& got);

private:
    void arrange();
    void appear();
    void fill(Node& cell, std::size_t index);
    void popIn(Node& cell, std::size_t index);
    void confirm();
    void takeSecond();

    TableView* table_{};
    GotItems got_;
    // Also the index of the first cell still to be animated. Cells below it that are filled again
    // while scrolling appear without the pop.
    std::size_t popped_{};  // so many cells have come in
    // The size at which popIn leaves a cell's body. arrange must set it before cells are filled.
    float scale_{1};
    bool opened_{};
};

constexpr std::size_t columns = 3;
constexpr std::int32_t precious = 5;  // from this quality on things shine
constexpr Size cellSize{190, 196};
constexpr float listWidth = 600, cellDelay = 0.07F;

void writeName(Node& cell, const std::string& name, std::int32_t quality) {
    auto* label = cell.find<Label>("Text_name");
    label->setText(name);
    label->setColor(nameColor(quality));
}

void showFighter(Node& cell, const ItemEntry& entry, bool comes) {
    Node* place = cell.find("Panel_pet");
    // Cells are used again, so the fighter of an earlier item has to go first, even if the new
    // item has none.
    place->removeChildren();
    place->setTouchable(false);
    cell.find("Button_frame")->setVisible(!comes);
    if (!comes) return;
    auto* fighter = place->add<PetUi>(entry.mId, entry.propertys);
    // Fits the fighter to the height of its place: one 300 high in a place of 150 gets a scale of
    // 0.5.
    fighter->setScale(place->size().height / fighter->size().height);
    fighter->setPosition({place->size().width / 2, place->size().height / 2});
    place->onTap([id = entry.mId] { G_openItem(id); });
}

}  // namespace

VIEW(PACKGETITEM, GetItemView)

void GetItemView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&GetItemView::setData);
    table_ = find<TableView>("ListView_1");
    find("Button_sure")->onTap([this] {
        mgr::Guide().continueGuide__("getitemview");
        confirm();
    });
    find("Button_buy_more")->onTap([this] { takeSecond(); });
}

void GetItemView::setData(const GotItems& got) {
    mgr::Sound().playGetGood();
    got_ = got;
    // Reset before arrange, so that the new cells count as not yet come in.
    popped_ = 0;
    arrange();
    // opened_ turns true only after arrange, so cells filled during the first arrange come one
    // after another and later ones without a wait.
    if (!std::exchange(opened_, true)) appear();
}

void GetItemView::arrange() {
    using Second = GotItems::Second;
    showText(*this, "Text_2", got_.note);
    showText(*this, "Text_vip", got_.hint);
    find<Button>("Button_sure")->setTitle(got_.surestr.empty() ? uiText("HSUI_DESC12") : got_.surestr);
    find("Button_buy_more")->setVisible(got_.second != Second::none);
    find<Button>("Button_buy_more")->setTitle(uiText(got_.second == Second::recharge ? "CLIMB_DESC50" : "PACK_DEC_08"));

    // Up to three stand in one row, the others in rows of three. What is below the third looks out a little. A dozen
    // come closer together, so that all are in sight.
    constexpr float most = 3.2F;
    const std::size_t count = got_.items.size();
    // True for 10 to 12 items, which then stand four across instead of three.
    const bool dozen = count > 3 * columns && count <= 3 * (columns + 1);
    // At least 1, so that an empty list doesn't divide by zero in the next line.
    const std::size_t across = std::clamp<std::size_t>(count, 1, dozen ? columns + 1 : columns);
    // Rounds up, then limits. 7 items make 3 rows of three, 10 make 3 rows of four, and 13 make 5
    // rows of three, of which 3.2 are in sight. No items still take the height of one row.
    const float rows = std::clamp(static_cast<float>((count + across - 1) / across), 1.0F, most);
    scale_ = got_.grand && count == 1 ? 1.7F : dozen ? 0.79F : 1;
    find<Label>("title")->setText(got_.title.empty() ? uiText("PACK_GOT") : got_.title);
    const bool single = count <= columns;
    // A compact single row has cells of 161.5. Otherwise the width is shared out, such as 150 each
    // for four across.
    const float width = single && got_.compact ? cellSize.width * 0.85F : listWidth / static_cast<float>(across);
    find("Panel_list")->setSize({listWidth, rows * scale_ * cellSize.height});
    for (const char* changed : {"Button_buy_more", "Panel_list", "Image_bg"}) rearrangeAround(*find(changed));
    table_->setScrolling(!single);
    table_->setSource({.count = [this] { return got_.items.size(); },
                       .fill = [this](Node& node, std::size_t index) { fill(node, index); }},
                      {width, scale_ * cellSize.height}, static_cast<int>(across), 0);
}

// --- a cell ---

void GetItemView::fill(Node& cell, std::size_t index) {
    const ItemEntry& entry = got_.items[index];
    const ItemConf& items = conf::Item();
    const bool compact = got_.compact && got_.items.size() <= columns;
    // 2 puts the double card in the place of the item, with its own name and quality. 1 keeps the
    // item and shows Image_double on it.
    const bool isDoubleCard = entry.isDoubleFlag == 2;  // whatever item it came with
    const std::int32_t quality = isDoubleCard ? 7 : items.getItemQuality(entry.mId);
    const std::int32_t kind = isDoubleCard ? 0 : items.getType(entry.mId);

    ItemLook look = items.look(isDoubleCard ? ItemTips::doubleCard : entry.mId, entry.amount, entry.propertys);
    // The name below already carries the amount, so only equipment keeps it in the look, and not
    // even that when hideCount is set.
    if (got_.hideCount || kind != pack_type::EQUIPMENT) look.amount = 0;
    showItem(*cell.find("Button_frame"), look);
    showFighter(cell, entry, kind == pack_type::SPRITE);  // comes in person
    for (const char* picture : {"Button_frame", "Panel_pet"}) cell.find(picture)->setScale(compact ? 0.7F : 1);

    if (isDoubleCard) writeName(cell, uiText("ACTIVE_LUCK_STAR_21"), quality);
    else if (const std::string name = items.getName(entry.mId, entry.propertys); !name.empty())
        writeName(cell, text(name, "x", entry.amount), quality);
    else writeName(cell, "", quality);
    showStars(*cell.find("Panel_star"), compact ? 0 : quality);
    cell.find("glow")->setVisible(quality >= precious);
    // Makes up for the shrinking of the body: at 0.79 the font is set about 1.27 times as large
    // and ends at leastSize again. A body scaled up to 1.7 lets its letters grow with it.
    for (const char* words : {"Text_name", "Text_desc"})
        cell.find<Label>(words)->setFontSize(leastSize / std::min(scale_, 1.0F));
    placeChildren(*cell.find("thing"));
    cell.find<Label>("Text_desc")->setText(entry.desc);
    cell.find("Image_double")->setVisible(entry.isDoubleFlag == 1);
    cell.find("Image_1")->setVisible(entry.bj > 0);
    // Must come after the rest of the cell is filled in or at least be skipped for cells that have
    // already popped, or each scroll back would play it again.
    if (index >= popped_) popIn(cell, index);
}

void GetItemView::popIn(Node& cell, std::size_t index) {
    // In the first batch cell 0 waits 0.2 seconds and cell 3 waits 0.41.
    const float wait = opened_ ? 0.0F : 0.2F + cellDelay * static_cast<float>(index);
    popped_ = index + 1;
    Node* body = cell.find("thing");
    // A cell that is used again may still be in the middle of its last pop, which would pull
    // against the new scale.
    body->stopActions();
    body->setScale(0.01F);
    body->run(action::sequence(action::delay(wait), action::scaleTo(0.3F, scale_, action::backOut)));
    Node* flash = cell.find("flash");
    flash->stopActions();
    flash->setScale(0.3F);
    flash->setOpacity(0);
    // Starts a tenth of a second after the body, lights up quickly, then grows and fades at the
    // same time.
    flash->run(action::sequence(action::delay(wait + 0.1F), action::fadeTo(0.05F, 255),
                                action::spawn(action::scaleTo(0.35F, 1.5F, action::sineOut), action::fadeOut(0.35F))));
}

// --- the whole ---

void GetItemView::appear() {
    // Runs once for the view, on the first setData. Another batch finds the shade and the lights
    // already there.
    find("shade")->run(action::fadeTo(0.2F, 200));
    for (const char* light : {"rays", "halo"}) {
        find(light)->setOpacity(0);
        find(light)->run(action::fadeTo(0.5F, 200));
    }
    find("rays")->run(action::forever(action::rotateBy(24, 360)));
    Node* ribbon = find("ribbon");
    ribbon->setScale(2, 0.2F);
    ribbon->run(action::scaleTo(0.3F, 1, action::backOut));
    Node* buttons = find("buttons");
    buttons->setOpacity(0);
    buttons->run(action::sequence(action::delay(0.3F), action::fadeIn(0.3F)));
}

// What follows may show the next things here.
void GetItemView::confirm() {
    // Copied before closing, because the last two steps need the data when the view may be gone or
    // may hold the next batch.
    const GotItems got = got_;
    closeSelfView();
    announce(GotItemsConfirmed{got.firstCharge});
    // sure is optional. It runs last, after the view has closed and the listeners have been told.
    if (got.sure) guarded("after got items", got.sure);
}

void GetItemView::takeSecond() {
    // Read before closing, for the same reason as in confirm. With none, the view just closes.
    const GotItems::Second second = got_.second;
    closeSelfView();
    if (second == GotItems::Second::drawAgain) announce(DrawAgainWanted{});
    if (second == GotItems::Second::recharge) G_GoReCharge();
}
