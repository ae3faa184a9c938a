// What a piece has from certain levels on, and which of it it has already.
#include "game/base/colors.hpp"
#include "game/common/attributes.hpp"
#include "game/manager/view.hpp"
#include "game/screens/gear.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/gear.hpp"

namespace {

// Fills one row for each milestone of the piece it is given, either those of refinement or those
// of breakthrough. The same flag picks the level, the texts and the list, so these always belong
// together.
class surpassSoulView : public BaseView {
public:
    void init() override;

private:
    void setData(const GiftsWanted& wanted);
};

}  // namespace

VIEW(SURPASS_SOULV, surpassSoulView)

void surpassSoulView::init() {
    showtype = view_show_type::UI;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&surpassSoulView::setData);
}

void surpassSoulView::setData(const GiftsWanted& wanted) {
    const auto& [piece, ofBreakthrough] = wanted;
    // A breakthrough level is kept under the property that other gear uses for strengthening.
    const std::int64_t level = piece.property(ofBreakthrough ? item_property::STRENGTHEN : item_property::REFINE);
    const Value& words = uiTexts("EQUIPMENT_DEC29");
    find<Label>("Text_title")->setText(uiText(ofBreakthrough ? "EQUIPMENT_DEC32" : "EQUIPMENT_DEC31"));
    find<Label>("Text_level")->setText(text(words[ofBreakthrough ? 2 : 0].text(), level, words[1].text()));

    auto* list = find<ListView>("ListView");
    const Node* model = find("Panel_row");
    // Rows are added as copies, so those of an earlier piece have to go first.
    list->clear();
    for (const Milestone& one : ofBreakthrough ? breakthroughMilestones(piece.mId) : refineMilestones(piece.mId)) {
        // Reaching the level exactly is enough: at level 5 the milestone of 5 is ticked and that
        // of 6 is not.
        const bool reached = one.level <= level;
        std::string gifts;
        for (const AttributeLine& line : attributeLines(one.gift)) gifts += text(line.name, "+", line.value, "  ");
        Node* row = addCopy(*model, *list);
        row->find("tick")->setVisible(reached);
        // Worded like the heading above, with the milestone's level in place of the piece's.
        row->find<Label>("level")->setText(text(words[ofBreakthrough ? 2 : 0].text(), one.level, words[1].text()));
        row->find<Label>("gifts")->setText(gifts);
        for (const char* label : {"level", "gifts"}) row->find<Label>(label)->setColor(COLOR_TEXT(reached ? 6 : 3));
    }
}
