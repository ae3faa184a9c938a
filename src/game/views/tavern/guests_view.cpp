// Who may come to the tavern, the best first.
#include "game/conf/item_conf.hpp"
#include "game/conf/tavern_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/tavern.hpp"
#include "game/widgets/item_cell.hpp"

namespace {

// Shows the guests of one pool, which comes with the GuestList handed to setData.
class LuckyListView : public BaseView {
public:
    void init() override;

private:
    void setData(const GuestList& list);

    // A member rather than a local, because the list's callbacks read it after setData has
    // returned.
    std::vector<ItemId> guests_;
};

}  // namespace

VIEW(LUCKYLISTDRAW, LuckyListView)

void LuckyListView::init() {
    showtype = view_show_type::TIPS;
    addSelfView();
    takes(&LuckyListView::setData);
}

void LuckyListView::setData(const GuestList& list) {
    // A second call would otherwise add its guests to the earlier ones.
    guests_.clear();
    for (const GuestRow& guest : conf::Lucky().getAllItem())
        if (conf::Lucky().mayCome(guest.type, list.pool)) guests_.push_back(guest.mid);
    // Stable, so guests of equal quality keep the order of the table: qualities 3, 5, 3 become 5,
    // then both 3s as they stood.
    std::ranges::stable_sort(guests_, std::greater(), [](ItemId id) { return conf::Item().getItemQuality(id); });
    find<TableView>("ListView_1")
        ->setSource({.count = [this] { return guests_.size(); },
                     .fill =
                         [this](Node& cell, std::size_t index) {
                             ItemLook look = conf::Item().look(guests_[index]);
                             look.caption = conf::Item().getName(guests_[index]);
                             showItem(*cell.find("Button_2"), look);
                         }});
}
