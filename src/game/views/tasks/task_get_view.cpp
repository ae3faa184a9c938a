// What one of the day's chests holds.
#include "game/manager/view.hpp"
#include "game/proxy/tasks_proxy.hpp"
#include "game/screens/tasks.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/tasks.hpp"

// Shows the rewards of one activity chest and the activity that it needs. Claiming sends the
// number of the chest and closes the view.
class TaskGetView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&TaskGetView::setData);
    }

private:
    void setData(const ChestSeen& seen) {
        // Chests count from 1. Number 0 turns into a huge unsigned value, so the single check
        // below covers both ends.
        const auto place = static_cast<std::size_t>(seen.number - 1);
        if (place >= activityChests().size()) return;
        const ActivityChest& chest = activityChests()[place];
        showRewards(*find("items"), chest.awards);
        find<Label>("Text_needed")->setText(uiText("RES_GG_83", {chest.needed}));
        auto* claim = find<Button>("Button_get");
        claim->setEnabled(seen.state == ChestSeen::waiting);
        if (seen.state == ChestSeen::opened) claim->setTitle(uiText("MAILVIEW_GET_OVER"));
        // Copies seen, since the tap comes after setData() has returned.
        claim->onTap([this, seen] {
            proxy::task().send_113004(seen.number);
            closeSelfView();
        });
    }
};

VIEW(TASK_GET_HY, TaskGetView)
