// What waits for a player who brings others along.
#include "game/conf/invitations_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/invitations.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/scrolling.hpp"

namespace {

// Lists one row for each invitation threshold, with its rewards and how far the player has come.
// The number of rows is fixed by the thresholds; setData stores the counts and reloads the table
// to fill them in.
class InvitateAwardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&InvitateAwardView::setData);
        find<TableView>("rewards")->setSource({.count = [] { return std::size(InvitateAwardConf::thresholds); },
                                               .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
    }

private:
    void setData(const InvitationRewards& rewards) {
        rewards_ = rewards;
        find<TableView>("rewards")->reload();
    }
    void fill(Node& row, std::size_t at) const {
        // The same index reads the thresholds and getData(), so both must keep the same order.
        const std::int32_t needed = InvitateAwardConf::thresholds[at];
        // The bit is chosen by the threshold and not by the row: for a threshold of 5, bit 5 is
        // tested, so a `got` of 32 marks it as done.
        const bool got = rewards_.got >> needed & 1;
        showRewards(*row.find("items"), conf::Invitate().getData()[at]->items);
        row.find<Label>("needed")->setText(uiText("ACTIVE_TEXT37", {needed}));
        row.find<Label>("count")->setText(got ? "" : text(rewards_.count, "/", needed));
        row.find("done")->setVisible(got);
    }
    InvitationRewards rewards_;
};

}  // namespace

VIEW(INVITATEAWARD, InvitateAwardView)
