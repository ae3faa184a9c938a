// What partners of a quality give on top, from which level on.
#include "game/base/colors.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "game/views/partners/feeling_panel.hpp"

namespace {

// Lists the targets for the quality of one partner and marks those his level has reached. setData
// does all the work: it clears the list, then copies the model row once per target.
class CardFriendTips : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerFeeling& feeling);
};

}  // namespace

VIEW(CARD_FEIEND_TIPS, CardFriendTips)

void CardFriendTips::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&CardFriendTips::setData);
}

void CardFriendTips::setData(const PartnerFeeling& feeling) {
    find<Label>("Text_level")->setText(text(uiText("CARD_07"), feeling.level));
    auto* list = find<ListView>("ListView");
    const Node* model = find("target");
    list->clear();
    // The sum runs on from row to row, so each row shows the total up to its target. If two
    // targets give 10 and 20 of the same property, the rows show 10 and 30.
    PropertyMap sum;
    for (const FeelingTargetRow* target : targetsOf(conf::Item().getItemQuality(feeling.card))) {
        // The level itself counts: a target at 20 is reached with 20. Rows not yet reached are
        // paler.
        const bool reached = feeling.level >= target->lev;
        for (const auto& [id, value] : target->att) sum[id] += value;
        Node* row = addCopy(*model, *list);
        row->find<Label>("title")->setText(text("[", uiText("CARD_09"), target->lev, "]"));
        row->find<Label>("title")->setColor(COLOR_TEXT(reached ? 6 : 3));
        row->setOpacity(reached ? 255 : 170);
        showGifts(*row->find("gifts"), sum);
    }
}
