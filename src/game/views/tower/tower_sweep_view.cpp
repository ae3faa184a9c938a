// How far a sweep has led, and what it has brought.
#include "game/cache/tower_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/item_cell.hpp"

namespace {

class TowerWipe : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&TowerWipe::rTowerWipeUpdata);
        find("Button_done")->onTap([this] { onCloseSelfView(); });
    }
    // The blessings that were chosen on the way follow.
    void onCloseSelfView() override {
        closeSelfView();
        mgr::ViewMgr().showView(view::TOWER_BUFFINFO, BlessingsOfSweep{});
    }

private:
    void rTowerWipeUpdata(const TowerSwept& swept) {
        const std::int32_t to = TowerFloor::at(swept.reply.maxSweepFbId).floor;
        const TowerFloorRow* row = towerFloorRow(swept.reply.maxSweepFbId);
        find<Label>("Text_floor")->setText(uiText("CLIMB_SWEPT_TO", {to}));
        find<Label>("Text_stars")->setText(text("+", (to - swept.from) * (row ? row->star : 0)));
        showRewards(*find("items"), merged(swept.reply.items));
    }
};

}  // namespace

VIEW(TOWER_WIPE, TowerWipe)
