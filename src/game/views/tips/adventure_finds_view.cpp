// Up to three things that an adventure brought.
#include "game/base/colors.hpp"
#include "game/common/name_color.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tips.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item.hpp"

namespace {

// Takes two kinds of data, each with its own setter: the things themselves, and the words on how
// it went. The words stay a separate step, so things can be shown without them.
class AdvgetItemview : public BaseView {
public:
    void init() override;

private:
    void setData(const ItemEntries& items);
    void setTextbytable(const std::vector<RichText::Run>& words);
};

UNOPENED(ADVGETITEM, []() -> std::any { return ItemEntries{{item_id::GOLD, 100}}; })

}  // namespace

VIEW(ADVGETITEM, AdvgetItemview)

void AdvgetItemview::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    find<Button>("sure")->onTap([this] { onCloseSelfView(); });
    takes(&AdvgetItemview::setData);
    takes(&AdvgetItemview::setTextbytable);
}

void AdvgetItemview::setData(const ItemEntries& items) {
    Node* row = find("items");
    const auto slots = row->children();
    // The layout fixes the number of slots. With three slots and two items the third is hidden,
    // and items beyond the last slot are left out.
    for (std::size_t i = 0; i < slots.size(); ++i) {
        slots[i]->setVisible(i < items.size());
        if (i >= items.size()) continue;
        const ItemEntry& item = items[i];
        showItem(*slots[i]->find("item"), conf::Item().look(item.mId, item.amount, item.propertys));
        auto* name = slots[i]->find<Label>("name");
        name->setText(conf::Item().getName(item.mId, item.propertys));
        name->setColor(nameColor(conf::Item().getItemQuality(item.mId)));
    }
    // Comes after the loop, when it is settled which slots are visible and what their names say.
    placeChildren(*row);
}

// How it went, below the things.
void AdvgetItemview::setTextbytable(const std::vector<RichText::Run>& words) {
    auto* text = find<RichText>("words");
    text->setRuns(words);
    text->setVisible(true);
    // Comes last, so the words already have their text and are visible when the boxes are
    // arranged.
    for (const char* box : {"box", "panel"}) placeChildren(*find(box));
}
