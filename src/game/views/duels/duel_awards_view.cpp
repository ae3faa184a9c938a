// What so many victories of a season bring.
#include "game/common/got_items.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/duels.hpp"
#include "message/rules/duels.hpp"

namespace {

// Shows how many duels the player has won and a row for each target, with its award, what is still
// lacking and a button to claim it. init asks once, and a claim sends the same ask with the
// target's id, so opening and claiming both end in setData. The reply kept there in awards_ is
// what fill reads for every cell.
class CrossAwardsView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // targets_ borrows the table's rows and owns none, so the rows have to outlive the view.
        for (const DuelTargetRow& target : Table<DuelTargetRow>()) targets_.push_back(&target);
        hear(&CrossAwardsView::setData);
        ask(DuelAwardsAsk{});
    }

private:
    void setData(const DuelAwardsReply& reply) {
        // Stores the reply and tells in one go whether it is the first. This has to come before
        // the list is set, since fill dereferences awards_.
        const bool isFirst = !std::exchange(awards_, reply).has_value();
        find("frame")->setVisible(true);
        auto* table = find<TableView>("targets");
        if (isFirst) table->setList(targets_, [this](Node& cell, const DuelTargetRow* target) { fill(cell, *target); });
        else table->reload(true);
        find<Label>("wins")->setText(uiText("DUEL_WINS", {reply.winTimes}));
        if (!reply.items.empty()) showGotItems({.items = reply.items});
    }
    void fill(Node& cell, const DuelTargetRow& target) const {
        const auto sign = awards_->signMap.find(target.id);
        const bool isTaken = sign != awards_->signMap.end() && sign->second == 1;
        // With a target of 10 and 7 wins, 3 are to go and the button stays hidden; with 12 wins it
        // is -2 and the award can be taken.
        const std::int64_t toGo = std::int64_t{target.winTimes} - awards_->winTimes;
        cell.find<Label>("caption")->setText(uiText("DUEL_TARGET", {target.winTimes}));
        cell.find<Label>("note")->setText(isTaken    ? uiText("HSUI_DESC2")
                                          : toGo > 0 ? uiText("DUEL_TO_GO", {toGo})
                                                     : "");
        // Only the first award is shown, and front() needs the row to have at least one.
        const ItemEntry& award = target.awards.front();
        showItem(*cell.find("item"), conf::Item().look(award.mId, award.amount));
        cell.find("done")->setVisible(isTaken);
        cell.find("take")->setVisible(!isTaken && toGo <= 0);
        cell.find("take")->onTap([id = target.id] { request(DuelAwardsAsk{DuelAwardsAsk::claim, id}); });
    }

    std::vector<const DuelTargetRow*> targets_;
    std::optional<DuelAwardsReply> awards_;
};

VIEW(CROSS_AWARDS, CrossAwardsView)

}  // namespace
