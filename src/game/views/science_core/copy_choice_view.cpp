// Which copy is sent up to the stars.
#include "game/cache/science_core_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/science_core.hpp"
#include "game/screens/tavern.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "platform/scrolling.hpp"

namespace {

// show looks up which copies suit the card it is given, and the table lists them. Choosing one
// sends the request and closes the view.
class DevourViewChoos : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DevourViewChoos::show);
        find("tavern")->onTap([this] {
            closeSelfView();
            goTo(view::LUCKYDRAW);
        });
        // The list is set once; show later changes copies_ and just calls reload, so the member
        // has to remain the table's source.
        find<TableView>("copies")->setList(copies_, [this](Node& row, const auto& copy) { fill(row, *copy); });
    }

private:
    void show(const CoreChosen& chosen) {
        const CoreRow* core = coreTables().cores.find(chosen.card);
        // A card that isn't in the tables counts as one without copies, so the "nobody" node
        // appears.
        copies_ = core ? cache::Science().copiesFor(*core) : PackItems();
        showIf(copies_.empty(), *find("nobody"));
        find<TableView>("copies")->reload();
    }
    void fill(Node& row, const PackItem& copy) {
        showThingRow(row, copy);
        // Id and index are captured by value, so the tap doesn't depend on copies_ staying
        // unchanged.
        row.find("choose")->onTap([this, id = copy.mId, index = copy.index] {
            request(CoreFeedAsk{id, index});
            closeSelfView();
        });
    }

    PackItems copies_;
};

VIEW(DEVOUR_CHOOSE, DevourViewChoos)

}  // namespace
