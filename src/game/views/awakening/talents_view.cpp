// The talents of a place, and those that are awake.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"
#include "game/views/awakening/gifts.hpp"
#include "message/rules/awakening.hpp"
#include "platform/tones.hpp"

namespace {

// Everything is drawn from the one level that setData is given. The view keeps no data of its own,
// so another level takes another call.
class JuXinTianFu : public BaseView {
public:
    void init() override;

private:
    void setData(const AwakeningLevel& reached);
};

// Two on a line.
std::string written(const std::vector<Property>& gifts) {
    std::string all;
    // An even place after the first begins a new line and an odd one follows after two spaces: of
    // gifts a, b, c and d, a and b share the first line, c and d the second.
    for (std::size_t place = 0; place < gifts.size(); ++place)
        all += text(place == 0 ? "" : place % 2 ? "  " : "\n", giftText(gifts[place]));
    return all;
}

}  // namespace

VIEW(JX_TF_OPEN, JuXinTianFu)

void JuXinTianFu::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&JuXinTianFu::setData);
}

void JuXinTianFu::setData(const AwakeningLevel& reached) {
    find<Label>("Text_level")->setText(toText(reached.level));
    rearrangeAround(*find("Text_level"));
    auto* list = find<ListView>("ListView");
    const Node* model = find("talent");
    // The rows are copies of the model, so the old ones must go first, or a second call would
    // append the talents again.
    list->clear();
    for (const AwakeningTalentRow& talent : awakeningTables().talents) {
        // The id is compared with the level itself: at level 3 the talents 1 to 3 are awake and 4
        // is faint.
        const bool awake = talent.id <= reached.level;
        Node* row = addCopy(*model, *list);
        row->find("tick")->setVisible(awake);
        row->find<Label>("title")->setText(uiText("RES_TEAM_78", {talent.id}));
        row->find<Label>("gifts")->setText(written(talent.pro_add));
        for (const char* label : {"title", "gifts"})
            row->find<Label>(label)->setColor(awake ? tone::good : tone::faint);
    }
}
