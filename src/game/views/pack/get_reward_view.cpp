// A box of which the player chooses one thing. Also shows what is in it, without opening it.
#include "game/base/colors.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/steps.hpp"

namespace {

// setData loads the choices of a box and clears the last pick. Taps then change argType_ and the
// step buttons change box_.amount, and take sends both to the server. The view closes when a
// UseItemReply is heard.
class GetRewardView : public BaseView {
public:
    void init() override;
    void setData(const ChoiceBox& box);

private:
    void fill(Node& cell, std::size_t index);
    void choose(std::size_t index);
    void addAmount(std::int32_t step);
    void showAmount();
    void take();
    // An amount of 0 marks a mere look into the box. addAmount never goes below 1, so stepping
    // down can't turn a choice into a preview.
    bool isPreview() const { return box_.amount == 0; }

    TableView* table_{};
    ChoiceBox box_;
    // The order matters, as the position in this list plus one is what take sends.
    ItemEntries choices_;
    std::int32_t argType_{};  // the one chosen, from 1; 0: none yet
};

constexpr std::size_t choicesAcross = 3;
constexpr float choicesWidth = 548, gap = 4;

}  // namespace

VIEW(GET_REWARD_VIEW, GetRewardView)

void GetRewardView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    table_ = find<TableView>("ListView_choice");
    table_->setSource({.count = [this] { return choices_.size(); },
                       .fill = [this](Node& cell, std::size_t index) { fill(cell, index); }});
    onSteps(*widget(), 5, [this](std::int32_t by) { addAmount(by); });
    find("Button_get")->onTap([this] { take(); });
    takes(&GetRewardView::setData);
    hear<UseItemReply>([this](const auto&) { closeSelfView(); });
    endWithLine();
}

void GetRewardView::setData(const ChoiceBox& box) {
    box_ = box;
    // A pick left from the last box would mark whatever now stands at that position.
    argType_ = 0;
    choices_ = conf::Item().getS_Arg1(box.mId);
    find<Label>("Text_title")->setText(uiText(isPreview() ? "BOX_LOOK" : "BOX_CHOOSE"));
    find("Panel_amount")->setVisible(!isPreview());
    find("Button_get")->setVisible(!isPreview());
    showAmount();
    table_->reload();
    // Two rows are in sight, the rest is scrolled.
    const float rows = choices_.size() > choicesAcross ? 2 : 1;
    // The gap lies between rows, so one is taken off at the end. With cells 100 high, two rows
    // need 204 and one row 100.
    find("Panel_list")->setSize({choicesWidth, rows * (table_->cellSize().height + gap) - gap});
    rearrangeAround(*find("Panel_list"));
}

void GetRewardView::fill(Node& cell, std::size_t index) {
    const ItemEntry& choice = choices_[index];
    const ItemConf& items = conf::Item();
    showItem(*cell.find("Button_frame"), items.look(choice.mId), [id = choice.mId] { G_openItem(id); });
    auto* name = cell.find<Label>("Text_name");
    name->setText(text(items.getName(choice.mId), "X", choice.amount));
    name->setColor(nameColor(items.getItemQuality(choice.mId)));
    // The third cell has index 2 and is the chosen one when argType_ is 3.
    const bool chosen = argType_ == static_cast<std::int32_t>(index) + 1;
    cell.find("Image_chosen")->setVisible(chosen);
    auto* box = cell.find<CheckBox>("CheckBox");
    box->setVisible(!isPreview());
    box->setChecked(chosen);
    // The new state of the box is ignored, so tapping the chosen one again chooses it once more
    // instead of clearing it.
    box->onChange([this, index](bool) { choose(index); });
}

// By its place: two choices can hold the same item.
void GetRewardView::choose(std::size_t index) {
    argType_ = static_cast<std::int32_t>(index) + 1;
    // Fills the cells in sight again, which takes the mark off the one chosen before.
    table_->refreshVisible();
}

void GetRewardView::addAmount(std::int32_t step) {
    const std::int64_t held = cache::Pack().getItemAmountByMid(pack_type::PRO, box_.mId);
    // Added in 64 bits, so a large amount plus a step can't overflow before it is limited.
    const std::int64_t wanted = std::int64_t{box_.amount} + step;
    if (wanted > held) G_TipsOfstr(uiText("COPY_61"));
    // With 5 set and 7 held, a step of 10 shows the tip and gives 7, and a step of -10 gives 1.
    // The lower limit is applied last, so the result is 1 even when none are held.
    box_.amount = static_cast<std::int32_t>(std::max<std::int64_t>(1, std::min(wanted, held)));
    showAmount();
}

void GetRewardView::showAmount() { find<Label>("Text_amount")->setText(toText(box_.amount)); }

// The box stays open until the server has answered.
void GetRewardView::take() {
    // Without a pick there is nothing to send, so the player gets a tip and the box stays as it
    // is.
    if (argType_ == 0) return G_TipsOfstr(uiText("COPY_54"));
    proxy::pack().reqGetPack({box_.index, box_.amount, box_.mId, argType_});
}
