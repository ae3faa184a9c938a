// Gems to choose one from: for a socket, or to feed another with.
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/gem_cell.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Lists the candidates it is handed and gives the chosen one back through the callback in wanted_.
// It knows nothing of sockets or feeding: the one who opens it decides what the choice means.
class GemChoiceView : public BaseView {
public:
    void init() override;

private:
    void setData(const GemWanted& wanted);
    void fill(Node& row, const std::shared_ptr<PackItem>& gem);
    void take(const std::shared_ptr<PackItem>& gem);

    GemWanted wanted_;
};

}  // namespace

VIEW(STONE_SELECT, GemChoiceView)

void GemChoiceView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&GemChoiceView::setData);
    find<TableView>("ListView")->setList(wanted_.candidates, [this](Node& row, const auto& one) { fill(row, one); });
}

void GemChoiceView::setData(const GemWanted& wanted) {
    wanted_ = wanted;
    // The note for an empty list is set with each new set of candidates, as the view may be given
    // others.
    find("Panel_empty")->setVisible(wanted.candidates.empty());
    find<TableView>("ListView")->reload();
}

void GemChoiceView::fill(Node& row, const std::shared_ptr<PackItem>& gem) {
    const ItemRow* about = conf::Item().getItemConf(gem->mId);
    ItemLook look = conf::Item().look(gem->mId);
    // A gem without a row in the tables is shown as Lv.0 rather than read through a null pointer.
    look.badge = text("Lv.", about ? about->lvl : 0);
    showItem(*row.find("Button_frame"), look);
    showItemName(*row.find<Label>("Text_name"), gem->mId);
    showAttributes(*row.find("Panel_Attribute"), gemLines(*gem));
    row.find("Button")->onTap([this, gem] { take(gem); });
}

void GemChoiceView::take(const std::shared_ptr<PackItem>& gem) {
    // The callback is copied out first, as closing may end this view and wanted_ with it. It runs
    // after the closing, so it may open or redraw other views freely.
    const auto taker = wanted_.take;
    closeSelfView();
    if (taker) taker(gem);
}
